import { borrarDocumentos } from '../../nube/borrar.ts'
import { coleccion } from '../../nube/coleccion.ts'
import { nube } from '../../nube/nube.ts'
import { preguntaMia } from '../../nube/preguntaMia.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { nombreDePersona } from '../../personas/cuenta/nombreBonito.ts'
import { miNombre } from '../../personas/cuenta/perfil.ts'
import { claveDeFecha, diasEntre, sumarDiasAClave } from '../../shell/fechas.ts'
import { type De, forma, numero, numeros, texto } from '../../shell/forma.ts'

export const MAX_DIAS_RETO = 60
/** Los que sigue a la vista después de acabar. */
const DIAS_DE_MAS = 7

/** Algo que todos hacen los mismos días, como veintiuno de oración. */
export const RETO = forma({
  titulo: texto(80),
  /** Qué hay que hacer cada día. */
  detalle: texto(600),
  /** El primer día, en el calendario de cada uno. */
  inicio: texto(10),
  dias: numero,
  creado: numero,
})
export type Reto = De<typeof RETO> & { id: string }
const RETOS = coleccion(RETO, 'retos')

/** Los días que cumplió cada uno, desde el 1. Quien la tiene, está dentro. */
export const MARCA_RETO = forma({ nombre: nombreDePersona(40), dias: numeros(MAX_DIAS_RETO), cuando: numero })
const marcasDe = (reto: string) => coleccion(MARCA_RETO, `retos/${reto}/marcas`)

/** Los que hay a la vista, por su comienzo; sin cuenta, ninguno. */
export const listarRetos = preguntaMia(
  async () => {
    const hoy = claveDeFecha(new Date())
    // De los que acabaron hace mucho no hace falta saber nada.
    const desde = sumarDiasAClave(hoy, -(MAX_DIAS_RETO + DIAS_DE_MAS))
    const retos = await RETOS.lista(({ orderBy, where }) => [where('inicio', '>=', desde), orderBy('inicio')])
    return retos.filter(reto => sumarDiasAClave(reto.inicio, reto.dias + DIAS_DE_MAS) > hoy)
  },
  { sinCuenta: [] },
)

export async function crearReto({
  titulo,
  detalle,
  inicio,
  dias,
}: Pick<Reto, 'titulo' | 'detalle' | 'inicio' | 'dias'>) {
  await RETOS.anadir({
    titulo: titulo.trim(),
    detalle: detalle.trim(),
    inicio,
    dias: Math.min(Math.max(Math.round(dias), 1), MAX_DIAS_RETO),
    creado: Date.now(),
  })
  listarRetos.olvidar()
}

/** Con él se va lo que marcó cada uno. */
export async function borrarReto(id: string) {
  const borrar = async () => {
    const { bd, collection, doc, getDocs } = await nube()
    const { docs } = await getDocs(collection(bd, 'retos', id, 'marcas'), { delServidor: true })
    // El reto, el último: si se corta antes, sigue ahí para borrarlo otra vez.
    await borrarDocumentos([...docs.map(({ ref }) => ref), doc(bd, 'retos', id)])
  }
  await listarRetos.mientras(borrar(), retos => retos.filter(otro => otro.id !== id))
}

export interface MarcasDeReto {
  /** Los días que cumplí; sin ellos, no estoy dentro. */
  mias?: number[]
  /** Cuántos están dentro, y cuántos cumplieron ya el día de hoy. */
  cuantos: number
  hoy: number
}

/** Cómo va un reto ese día. Se cuentan en el servidor: en uno de toda la comunidad hay miles. */
export const leerMarcas = preguntaMia(
  async (yo, id: string, dia: string): Promise<MarcasDeReto> => {
    const marcas = marcasDe(id)
    const [mia, cuantos, hoy] = await Promise.all([
      marcas.uno(yo),
      marcas.cuantos(),
      marcas.cuantos(({ where }) => [where('dias', 'array-contains', Number(dia))]),
    ])
    return { mias: mia?.dias, cuantos, hoy }
  },
  { sinCuenta: { cuantos: 0, hoy: 0 } },
)

/** Las mismas, después de guardar los míos. */
export function conMisDias({ mias, cuantos, hoy }: MarcasDeReto, dias: number[], dia: number): MarcasDeReto {
  const cuenta = (lista?: number[]) => (lista?.includes(dia) ? 1 : 0)
  return { mias: dias, cuantos: cuantos + (mias ? 0 : 1), hoy: hoy + cuenta(dias) - cuenta(mias) }
}

/** «3 hermanos en el reto · hoy ya cumplieron 2» */
export function cuantosVan({ cuantos, hoy }: MarcasDeReto, enMarcha: boolean): string {
  const estan = `${cuantos} ${cuantos === 1 ? 'hermano' : 'hermanos'} en el reto`
  return enMarcha && cuantos > 0 ? `${estan} · hoy ya cumplieron ${hoy}` : estan
}

/** Me apunta al reto y, si se dice un día, lo marca o lo desmarca. Responde los que llevo. */
export const marcarDiaDeReto = conCuenta(
  async (yo, { id, dias: total }: Reto, dia?: number, marcar = true): Promise<number[]> => {
    const nombre = await miNombre(yo)
    const { dias } = await marcasDe(id).cambiar(yo, antes => {
      const otros = (antes?.dias ?? []).filter(otro => otro !== dia)
      const dias = (dia && marcar ? [...otros, dia] : otros)
        .filter(uno => uno >= 1 && uno <= total)
        .sort((uno, otro) => uno - otro)
      return { nombre: antes?.nombre ?? nombre, dias, cuando: Date.now() }
    })
    return dias
  },
)

/** Por qué día va: 0 si no ha empezado, y uno más de los que dura si ya acabó. */
export function diaDelReto({ inicio, dias }: Pick<Reto, 'inicio' | 'dias'>, fecha = new Date()): number {
  return Math.min(Math.max(diasEntre(inicio, claveDeFecha(fecha)) + 1, 0), dias + 1)
}

export function diasParaEmpezar({ inicio }: Pick<Reto, 'inicio'>, fecha = new Date()): number {
  return Math.max(diasEntre(claveDeFecha(fecha), inicio), 0)
}
