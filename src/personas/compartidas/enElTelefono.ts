import type { DatosLocales, Tarea } from '../../documento/tipos.ts'
import { recordar } from '../../nube/sesion.ts'
import { tocaEnFecha } from '../../rutina/agenda.ts'
import { type EntradaDiarioAlarma, estadoDespertador } from '../../rutina/alarmas/despertador.ts'
import type { Disparo } from '../../rutina/alarmas/porSonar.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { minutosDeHora } from '../../shell/minutos.ts'
import { recortar } from '../../shell/textos.ts'
import { apuntarDia, guardarApuntado, leerApuntado, quitarDia } from './marcas.ts'
import { idDeTarea, idTarea, type MisRespuestas, PREFIJO, usarMisAlarmas } from './misAlarmas.ts'
import type { AlarmaCompartida, Marca } from './registros.ts'
import { tipoDeAlarma } from './tipos.ts'

const CLAVE_RELOJ = 'pradelo.compartidas.reloj'
const CLAVE_COLA = 'pradelo.compartidas.cola'
const CLAVE_PUESTAS = 'pradelo.compartidas.puestas'

function leerMapa<T>(clave: string): Record<string, T> {
  const mapa = leerLocalJson<Record<string, T>>(clave, {})
  return typeof mapa === 'object' && !Array.isArray(mapa) ? mapa : {}
}

/** Si esta persona la quiere también en el reloj de este teléfono. */
export const quiereReloj = (id: string) => leerMapa<boolean>(CLAVE_RELOJ)[id] === true

export function ponerReloj(id: string, quiere: boolean) {
  recordar(CLAVE_RELOJ, JSON.stringify({ ...leerMapa(CLAVE_RELOJ), [id]: quiere }))
  // La misma lista otra vez: su tarea cambia con ello.
  usarMisAlarmas.setState(({ alarmas }) => ({ alarmas: alarmas && [...alarmas] }))
}

export function tareaDe({ id, fecha, icono, titulo, hora, tipo, dias }: AlarmaCompartida): Tarea {
  return {
    id: idTarea(id),
    fecha,
    nombre: recortar(`${icono} ${titulo}`, 80),
    hora,
    duracionMin: 30,
    categoria: tipoDeAlarma(tipo).categoria,
    timbre: 'diana',
    ...(dias.length > 0 && { repiteHasta: 'siempre', diasSemana: dias }),
    ...(quiereReloj(id) && { enReloj: true }),
  }
}

/**
 * El documento con una tarea por cada alarma en marcha que esa persona creó o aceptó; el mismo, si ya estaban así. De la
 * que no se sabe qué contestó, se queda lo que haya: nadie deja de despertarse porque falle la red.
 */
export function sincronizar(
  datos: DatosLocales,
  alarmas: AlarmaCompartida[],
  uid: string,
  respuestas: MisRespuestas,
  /** Las que ya sonaron, con el día. */
  sonaron: Record<string, string> = {},
): DatosLocales {
  const estaban = datos.tareas.filter(({ id }) => id.startsWith(PREFIJO))
  const tocan = alarmas.flatMap(alarma => {
    const puesta = estaban.find(({ id }) => id === idTarea(alarma.id))
    const mia = respuestas[alarma.id]
    if (alarma.creador !== uid && mia === undefined) return puesta ?? []
    if (!alarma.activa || (alarma.creador !== uid && mia?.estado !== 'aceptada')) return []
    // Quien la creó cambia su hora cuando quiera: a él le suena otra vez, y a los demás, una vez al día.
    const yaSono = alarma.creador === uid ? undefined : sonaron[alarma.id]
    const tarea = { ...tareaDe(alarma), ...(yaSono && { yaSono }) }
    return puesta && huellaDeTarea(puesta) === huellaDeTarea(tarea) ? puesta : tarea
  })
  const igual = tocan.length === estaban.length && tocan.every(tarea => estaban.includes(tarea))
  if (igual) return datos
  return { ...datos, tareas: [...datos.tareas.filter(({ id }) => !id.startsWith(PREFIJO)), ...tocan] }
}

const huellaDeTarea = ({ fecha, nombre, hora, repiteHasta, diasSemana, categoria, timbre, enReloj }: Tarea) =>
  JSON.stringify([
    fecha,
    nombre,
    hora,
    repiteHasta ?? '',
    diasSemana ?? [],
    categoria,
    timbre,
    enReloj === true,
  ])

/** Desde cuándo está una en este aparato a la hora que tiene, y el día que sonó. */
interface Puesta {
  desde: number
  sono?: string
  /** El día que sonó a la hora de antes porque el cambio, hecho a tiempo, llegó aquí tarde: ése suena también a la nueva. */
  tarde?: string
}
export type Puestas = Record<string, Puesta>

/** Las que hoy ya sonaron, estando puestas cuando llegó su hora. También las que luego se pausaron. */
function lasQueSonaron(tareas: Tarea[], puestas: Puestas, ahora: number): Record<string, string> {
  const hoy = claveDeFecha(new Date(ahora))
  const suena = (tarea: Tarea, desde = 0) => {
    const suHora = horaDeHoy(tarea, hoy)
    return tocaEnFecha(tarea, hoy) && desde < suHora && suHora <= ahora
  }
  const ids = [
    ...Object.keys(puestas).filter(id => puestas[id].sono === hoy),
    ...tareas.flatMap(tarea => {
      const id = idDeTarea(tarea.id)
      return id && suena(tarea, puestas[id]?.desde) ? id : []
    }),
  ]
  return Object.fromEntries(ids.map(id => [id, hoy]))
}

const horaDeHoy = ({ hora }: Tarea, hoy: string) =>
  hora ? fechaDeClave(hoy).setHours(0, minutosDeHora(hora)) : 0

/** Pone al día las tareas, y lo que se recuerda de ellas: quien creó una no hace sonar un teléfono sin fin. */
export function alSincronizar(
  datos: DatosLocales,
  puestas: Puestas,
  alarmas: AlarmaCompartida[],
  uid: string,
  respuestas: MisRespuestas,
  ahora: number,
): [DatosLocales, Puestas] {
  const hoy = claveDeFecha(new Date(ahora))
  const sonaron = lasQueSonaron(datos.tareas, puestas, ahora)
  const tarde = new Map(Object.entries(puestas).map(([id, puesta]) => [id, puesta.tarde]))
  for (const { id, hora, cambiada } of alarmas) {
    const puesta = datos.tareas.find(tarea => tarea.id === idTarea(id))
    // Cuándo se cambió lo dice quien la creó: sólo se le cree una vez al día.
    if (!puesta || puesta.yaSono === hoy || puesta.hora === hora || tarde.get(id) === hoy) continue
    if (!sonaron[id] || cambiada >= horaDeHoy(puesta, hoy)) continue
    delete sonaron[id]
    tarde.set(id, hoy)
  }
  const nuevos = sincronizar(datos, alarmas, uid, respuestas, sonaron)
  const estan = nuevos.tareas.flatMap((tarea): [string, Puesta][] => {
    const id = idDeTarea(tarea.id)
    if (!id) return []
    const desde = datos.tareas.includes(tarea) ? (puestas[id]?.desde ?? 0) : ahora
    return [[id, { desde, sono: sonaron[id], tarde: tarde.get(id) }]]
  })
  const seFueron = Object.entries(sonaron).map(([id, sono]): [string, Puesta] => [
    id,
    { desde: ahora, sono, tarde: tarde.get(id) },
  ])
  return [nuevos, Object.fromEntries([...seFueron, ...estan])]
}

export const leerPuestas = () => leerMapa<Puesta>(CLAVE_PUESTAS)
export const guardarPuestas = (puestas: Puestas) => recordar(CLAVE_PUESTAS, JSON.stringify(puestas))

/** Cuántos días atrás se cuenta lo que se marcó sin red o en otro momento. */
const DIAS_PENDIENTES = 14

/**
 * Lo que aquí se marcó de las alarmas compartidas y los demás aún no saben. Sale del documento, así que también está lo
 * que se marcó sin conexión.
 */
export function porContar(
  registros: DatosLocales['registros'],
  alarmas: string[],
  apuntado: string[],
  hoy: string,
): { id: string; fecha: string; marca?: 'cumplido' | 'saltado'; cuando?: number }[] {
  const ayer = sumarDiasAClave(hoy, -1)
  const dias = Array.from({ length: DIAS_PENDIENTES }, (_, i) => sumarDiasAClave(hoy, -i))
  return alarmas.flatMap(id =>
    dias.flatMap(fecha => {
      const registro = registros[`${fecha}|${idTarea(id)}`]
      const seDijo = (marca: string) => apuntado.includes(`${id}|${fecha}|${marca}`)
      if (registro)
        return seDijo(registro.estado) ? [] : { id, fecha, marca: registro.estado, cuando: registro.momento }
      // Se arrepintió. De más atrás, es que este aparato ya no lo recuerda.
      return fecha >= ayer && (seDijo('cumplido') || seDijo('saltado')) ? { id, fecha } : []
    }),
  )
}

let contando: Promise<void> | undefined
/** Lo que se marcó mientras se contaba lo anterior. */
let despues: (() => void) | undefined

/** Cuenta a los demás lo que falte. Lo que no salga se intenta la próxima vez. */
export function contarLoMio(uid: string, registros: DatosLocales['registros'], alarmas: string[]) {
  const hoy = claveDeFecha(new Date())
  let apuntado = leerApuntado()
  if (!apuntado) {
    // Lo que ya había en este aparato lo contó otro, o es de otra persona.
    apuntado = porContar(registros, alarmas, [], hoy).map(({ id, fecha, marca }) => `${id}|${fecha}|${marca}`)
    guardarApuntado(apuntado)
  }
  const pendiente = porContar(registros, alarmas, apuntado, hoy)
  if (contando) {
    despues = () => contarLoMio(uid, registros, alarmas)
    return
  }
  if (pendiente.length === 0) return
  const contar = async () => {
    for (const { id, fecha, marca, cuando } of pendiente)
      await (marca ? apuntarDia(id, uid, fecha, marca, cuando) : quitarDia(id, uid, fecha))
  }
  contando = contar()
    .catch(() => {})
    .finally(() => {
      const seguir = despues
      contando = despues = undefined
      seguir?.()
    })
}

const TRES_DIAS = 3 * 86_400_000

/** Recuerda a qué hora tiene que sonar cada una en el despertador del teléfono, para saber luego si sonó. */
export function apuntarCola(disparos: Pick<Disparo, 'momento' | 'suceso'>[]) {
  const reciente = Date.now() - TRES_DIAS
  const cola = Object.entries(leerMapa<string>(CLAVE_COLA)).filter(([cuando]) => Number(cuando) > reciente)
  const nuevas = disparos
    .filter(({ suceso }) => suceso.id.startsWith(PREFIJO))
    .map(({ momento, suceso }) => [String(momento), suceso.id])
  recordar(CLAVE_COLA, JSON.stringify(Object.fromEntries([...cola, ...nuevas])))
}

/** Cuenta a los demás qué hizo el despertador de este teléfono: si sonó, si no le dejaron, si se pospuso. */
export async function revisarSonidos(uid: string) {
  const cola = leerMapa<string>(CLAVE_COLA)
  if (Object.keys(cola).length === 0) return
  const diario: EntradaDiarioAlarma[] = JSON.parse((await estadoDespertador())?.diario || '[]')
  for (const { prevista, real, noLlego, sono, pospuesto } of diario) {
    const id = idDeTarea(cola[prevista] ?? '')
    if (!id) continue
    const dia = claveDeFecha(new Date(prevista))
    const apuntar = (marca: Marca, cuando: number) => apuntarDia(id, uid, dia, marca, cuando).catch(() => {})
    if (noLlego) await apuntar('noLlego', prevista)
    else if (real > 0 && sono !== false) await apuntar('sono', real)
    if (pospuesto) await apuntar('pospuesto', pospuesto)
  }
}
