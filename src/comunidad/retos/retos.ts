import { borrarDocumentos } from '../../nube/borrar.ts'
import { nube } from '../../nube/nube.ts'
import { conCuenta, miUid } from '../../nube/sesion.ts'
import { nombreDePersona } from '../../personas/cuenta/nombreBonito.ts'
import { miNombre } from '../../personas/cuenta/perfil.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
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

/** Los días que cumplió cada uno, desde el 1. Quien la tiene, está dentro. */
export const MARCA_RETO = forma({ nombre: nombreDePersona(40), dias: numeros(MAX_DIAS_RETO), cuando: numero })

/** Los que hay a la vista, por su comienzo; sin cuenta, ninguno. */
export const listarRetos = pregunta(
  async (): Promise<Reto[]> => {
    if (!(await miUid())) return []
    const { bd, collection, getDocs, query, where } = await nube()
    const hoy = claveDeFecha(new Date())
    // De los que acabaron hace mucho no hace falta saber nada.
    const desde = sumarDiasAClave(hoy, -(MAX_DIAS_RETO + DIAS_DE_MAS))
    const { docs } = await getDocs(query(collection(bd, 'retos'), where('inicio', '>=', desde)))
    return docs
      .map(documento => ({ id: documento.id, ...RETO.leer(documento.data()) }))
      .filter(reto => sumarDiasAClave(reto.inicio, reto.dias + DIAS_DE_MAS) > hoy)
      .sort((uno, otro) => (uno.inicio < otro.inicio ? -1 : 1))
  },
  { dura: 2000 },
)

export async function crearReto({
  titulo,
  detalle,
  inicio,
  dias,
}: Pick<Reto, 'titulo' | 'detalle' | 'inicio' | 'dias'>) {
  const { addDoc, bd, collection } = await nube()
  const reto = {
    titulo: titulo.trim(),
    detalle: detalle.trim(),
    inicio,
    dias: Math.min(Math.max(Math.round(dias), 1), MAX_DIAS_RETO),
    creado: Date.now(),
  }
  await addDoc(collection(bd, 'retos'), RETO.escribir(reto))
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
export const leerMarcas = pregunta(
  async (id: string, dia: string): Promise<MarcasDeReto> => {
    const uid = (await miUid()) ?? ''
    const { bd, collection, doc, getCountFromServer, getDoc, query, where } = await nube()
    const marcas = collection(bd, 'retos', id, 'marcas')
    const [mia, todas, deHoy] = await Promise.all([
      getDoc(doc(marcas, uid)),
      getCountFromServer(marcas),
      getCountFromServer(query(marcas, where('dias', 'array-contains', Number(dia)))),
    ])
    return {
      mias: mia.exists() ? MARCA_RETO.leer(mia.data()).dias : undefined,
      cuantos: todas.data().count,
      hoy: deHoy.data().count,
    }
  },
  { dura: 2000 },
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
    const { bd, doc, runTransaction } = await nube()
    const documento = doc(bd, 'retos', id, 'marcas', yo)
    return runTransaction(bd, async transaccion => {
      const hay = await transaccion.get(documento)
      const antes = MARCA_RETO.leer(hay.data())
      const otros = antes.dias.filter(otro => otro !== dia)
      const dias = (dia && marcar ? [...otros, dia] : otros)
        .filter(uno => uno >= 1 && uno <= total)
        .sort((uno, otro) => uno - otro)
      const marca = { nombre: hay.exists() ? antes.nombre : nombre, dias, cuando: Date.now() }
      transaccion.set(documento, MARCA_RETO.escribir(marca))
      return dias
    })
  },
)

/** Por qué día va: 0 si no ha empezado, y uno más de los que dura si ya acabó. */
export function diaDelReto({ inicio, dias }: Pick<Reto, 'inicio' | 'dias'>, fecha = new Date()): number {
  return Math.min(Math.max(diasEntre(inicio, claveDeFecha(fecha)) + 1, 0), dias + 1)
}

export function diasParaEmpezar({ inicio }: Pick<Reto, 'inicio'>, fecha = new Date()): number {
  return Math.max(diasEntre(claveDeFecha(fecha), inicio), 0)
}
