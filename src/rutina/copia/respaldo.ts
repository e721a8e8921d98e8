import { ID_ALARMA_PRUEBA, ID_COMPARTIR_NOCHE } from '../../documento/documento.ts'
import { dicenLoMismo } from '../../documento/parche.ts'
import type { DatosLocales, RegistroPlan, Tarea } from '../../documento/tipos.ts'
import { sellarHistorial } from '../resultados.ts'
import { pasarARatos } from './aRatos.ts'

/** Lo que va a la nube. Del diario no va nada, ni de por qué se saltó algo, ni de en qué se cayó. */
export interface RespaldoRutina extends Omit<DatosLocales, 'notas'> {
  /** Cuándo se guardó, en milisegundos. */
  guardado: number
  /** Los días del plan del grupo leídos enteros, por su número. */
  devocionales?: number[]
}

/** Hasta dónde se sella el historial cuando viaja. */
export const DIAS_SELLADOS = 400

/** Lo que el documento pone en la copia. De lo que ya estaba igual en `anterior` se queda el mismo objeto. */
export async function soloLoBasico(
  datos: DatosLocales,
  devocionales: number[] = [],
  anterior: RespaldoRutina | null = null,
  ahora = new Date(),
): Promise<RespaldoRutina> {
  const { version, planes, rutina, tareas, motivos, ajustes, biblia } = datos
  const { historialDias = {}, tocaban = {} } = sellarHistorial(datos, ahora, DIAS_SELLADOS)
  return {
    version,
    planes: planes.map(plan => (plan.modoExamen === 'unSoloCheck' ? { ...plan, debilidades: [] } : plan)),
    planesRegistros: await pasarARatos(datos.planesRegistros, sinDecirDonde),
    rutina,
    tareas,
    registros: await pasarARatos(datos.registros, ({ estado, momento }, clave) => {
      const antes = anterior?.registros?.[clave]
      return antes?.momento === momento && antes.estado === estado ? antes : { estado, momento }
    }),
    motivos,
    ajustes,
    guardado: ahora.getTime(),
    historialDias,
    tocaban,
    ...(biblia && { biblia }),
    ...(devocionales.length > 0 && { devocionales }),
  }
}

/** De un repaso de santidad se guarda cómo acabó el día, y no en qué se cayó: eso no sale del teléfono. */
function sinDecirDonde({ caidas, ...repaso }: RegistroPlan): RegistroPlan {
  if (!caidas) return repaso
  const puntos = Object.keys(repaso.puntos)
  const cayo = repaso.cayo || caidas.length > 0 || puntos.some(punto => !repaso.puntos[punto])
  return {
    ...repaso,
    puntos: Object.fromEntries(puntos.map(punto => [punto, true])),
    ...(cayo && { cayo: true }),
  }
}

/** Si lo que va a la copia sigue como estaba. */
export function sinCambios(antes: DatosLocales, ahora: DatosLocales): boolean {
  const { notas: _, ...unos } = antes
  const { notas: __, ...otros } = ahora
  return dicenLoMismo(unos, otros)
}

/** La puso la persona: ni es la de prueba ni la comparte otro con ella. */
const esPropia = (id: string) => id !== ID_ALARMA_PRUEBA && !id.startsWith('compartida-')

export function tareasPropias(tareas: Tarea[] = []): Tarea[] {
  return tareas.filter(({ id }) => esPropia(id))
}

type ConCosas = Partial<Pick<DatosLocales, 'rutina' | 'planes' | 'tareas'>>

/** Sus alarmas, sus tareas y sus planes. */
export function cosasDe({ rutina = [], planes = [], tareas }: ConCosas): { id: string }[] {
  return [...rutina, ...planes, ...tareasPropias(tareas)]
}

/** Sin las reuniones ni lo que se pone solo: con eso, de un toque, un teléfono nuevo no deja de serlo. */
export function cosasPropias({ rutina = [], ...otras }: ConCosas): { id: string }[] {
  return cosasDe({ ...otras, rutina: rutina.filter(({ sala, compartir }) => !sala && !compartir) })
}

const esDeReunion = (id: string) => id.startsWith('sala-') || id === ID_COMPARTIR_NOCHE

/** Más madrugadas que éstas ya son la historia de alguien. */
const DIAS_DE_ESTRENO = 7

export function estaVacio(datos: DatosLocales): boolean {
  if (cosasPropias(datos).length > 0) return false
  for (const clave in datos.registros) {
    const id = clave.slice(11)
    if (esPropia(id) && !esDeReunion(id)) return false
  }
  return diasConHistoria(datos) <= DIAS_DE_ESTRENO
}

export const traeAlgo = (copia: RespaldoRutina | null) => copia !== null && cosasDe(copia).length > 0

/** Aunque ya no le quede ninguna alarma, lo vivido y lo leído también es algo. */
export function guardaAlgo(copia: RespaldoRutina | null): copia is RespaldoRutina {
  return traeAlgo(copia) || Boolean(copia && (diasConHistoria(copia) || copia.biblia || copia.devocionales))
}

/** Cuántos días tienen algo apuntado: una marca, o el repaso de un plan. */
export function diasConHistoria({
  registros,
  planesRegistros,
}: Partial<Pick<DatosLocales, 'registros' | 'planesRegistros'>>): number {
  const dias = new Set<string>()
  for (const mapa of [registros, planesRegistros]) for (const clave in mapa) dias.add(clave.slice(0, 10))
  return dias.size
}
