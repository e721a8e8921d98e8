import { create } from 'zustand'
import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { agendaDeCadaDia, agendaDelDia, estaContestado } from '../agenda.ts'
import {
  type Disparo,
  esLaMisma,
  type Pospuesta,
  porSonar,
  primeraDeCadaTarea,
  seRetraso,
  suHora,
} from './porSonar.ts'

/** Lo que la aplicación recuerda de las alarmas, también después de cerrarse. */
export interface Memoria {
  /** Lo que suena y, detrás, lo que espera su turno. */
  fila: Disparo[]
  /** Las claves de lo que ya se contestó o se calló: no suena otra vez. */
  calladas: string[]
  pospuestas: Pospuesta[]
}

const MINUTO = 60_000
const UN_DIA = 1440 * MINUTO

/** Lo que tocaba mientras el aparato dormía suena igual, si no pasaron más de tres minutos. */
const VENTANA = 4 * MINUTO

/** Lo que nadie contesta en este rato deja paso a lo que toca ahora, y se contesta en la lista de su día. */
const SIN_RESPUESTA = 60 * MINUTO

/**
 * Lo que tocaba en el mismo minuto es un solo timbre, y una respuesta vale para todo. Delante va lo que más pide: la
 * reunión, que tiene puerta, y al final los avisos previos.
 */
export function loQueSuena(fila: Disparo[]): Disparo[] {
  const [primero] = fila
  if (!primero || vaSola(primero)) return fila.slice(0, 1)
  const minuto = Math.floor(primero.momento / MINUTO)
  return fila
    .filter(disparo => !vaSola(disparo) && Math.floor(disparo.momento / MINUTO) === minuto)
    .sort((uno, otro) => espera(uno) - espera(otro))
}
const vaSola = ({ esPrueba, soloParar }: Disparo) => esPrueba || soloParar
function espera({ tipo, suceso: { sala, compartir, id } }: Disparo): number {
  if (tipo === 'previo') return 4
  if (id === ID_ALARMA_PRUEBA) return 3
  return sala ? 0 : compartir ? 1 : 2
}

/**
 * Pone en la fila lo que acaba de cumplirse y quita lo que ya no ha de sonar. `espera` son los minutos que se le
 * concede a quien está tecleando.
 */
export function alMirar(memoria: Memoria, datos: DatosLocales, ahora: number, espera = 0): Memoria {
  const { calladas, pospuestas } = memoria
  const siguen = memoria.fila.flatMap(disparo => comoEstaAhora(disparo, datos, pospuestas, ahora))
  const nuevos = porSonar(datos, pospuestas, ahora - VENTANA, ahora - espera * MINUTO).filter(
    nuevo =>
      !calladas.includes(nuevo.clave) &&
      !siguen.some(otro => otro.clave === nuevo.clave) &&
      comoEstaAhora(nuevo, datos, pospuestas, ahora).length > 0,
  )
  return conFila(memoria, nuevos.length ? conNuevos(siguen, nuevos, ahora) : siguen, ahora)
}

/** Lo mismo a otra hora ocupa el sitio de lo de antes. */
function conNuevos(fila: Disparo[], nuevos: Disparo[], ahora: number): Disparo[] {
  const esperan = fila.filter(
    disparo => ahora - disparo.momento < SIN_RESPUESTA && !nuevos.some(nuevo => esLaMisma(nuevo, disparo)),
  )
  return [...esperan, ...nuevos]
}

/** Suena ya, aunque no esté en la agenda. */
export function alLlamar(memoria: Memoria, disparo: Disparo, ahora: number): Memoria {
  return conFila(memoria, conNuevos(memoria.fila, [disparo], ahora), ahora)
}

export function alCallar(memoria: Memoria, clave: string, ahora: number): Memoria {
  const calladas = [...memoria.calladas.filter(esReciente(ahora)), clave]
  return conFila(
    { ...memoria, calladas },
    memoria.fila.filter(disparo => disparo.clave !== clave),
    ahora,
  )
}

/** Cuenta minutos enteros, como los relojes: pedidos a las 7:00:25, diez minutos son las 7:10:00. */
export function alPosponer(memoria: Memoria, disparo: Disparo, minutos: number, ahora: number): Memoria {
  const { suceso, tipo, fecha } = disparo
  const otras = memoria.pospuestas.filter(({ momento }) => momento > ahora - UN_DIA)
  const pospuesta: Pospuesta = {
    id: suceso.id,
    tipo,
    fecha,
    minuto: suceso.minuto,
    momento: Math.floor(ahora / MINUTO + minutos) * MINUTO,
    pedida: ahora,
  }
  return { ...memoria, pospuestas: [...otras, pospuesta] }
}

/** Al abrir la página vuelve lo que nadie contestó: lo que ya se oía, sólo si acababa de empezar. */
function alAbrir(memoria: Memoria, ahora: number): Memoria {
  const vuelven = memoria.fila.filter(({ desde, momento }) =>
    desde === undefined ? ahora - momento < SIN_RESPUESTA : ahora - desde < VENTANA,
  )
  return conFila(memoria, vuelven, ahora)
}

/** Lo primero de la fila empieza a sonar, con lo que tocaba en su mismo minuto. */
function conFila(memoria: Memoria, fila: Disparo[], ahora: number): Memoria {
  const empiezan = loQueSuena(fila).filter(({ desde }) => desde === undefined)
  if (empiezan.length > 0) {
    const suena = (disparo: Disparo) => (empiezan.includes(disparo) ? { ...disparo, desde: ahora } : disparo)
    return { ...memoria, fila: fila.map(suena) }
  }
  const igual = fila.length === memoria.fila.length && fila.every((disparo, i) => disparo === memoria.fila[i])
  return igual ? memoria : { ...memoria, fila }
}

/** Nada, si ya no hay por qué sonar: se apuntó, se borró, se retrasó o se pospuso, o al aviso previo le llegó su hora. */
function comoEstaAhora(
  disparo: Disparo,
  datos: DatosLocales,
  pospuestas: Pospuesta[],
  ahora: number,
): Disparo[] {
  if (disparo.esPrueba || disparo.soloParar) return [disparo]
  const { fecha, momento, tipo } = disparo
  const primeraDe = primeraDeCadaTarea(datos.tareas)
  const esEsta = ({ id }: { id: string }) => primeraDe(id) === primeraDe(disparo.suceso.id)
  const suceso = agendaDelDia(datos, fecha).find(esEsta)
  if (!suceso || suceso.minuto === null || estaContestado(suceso) || seRetraso(suceso, disparo.suceso.minuto))
    return []
  if (tipo === 'previo' && ahora >= suHora({ suceso, fecha })) return []
  const volvera = pospuestas.some(
    otra =>
      otra.fecha === fecha &&
      otra.tipo === tipo &&
      otra.momento > momento &&
      esEsta(otra) &&
      !seRetraso(suceso, otra.minuto),
  )
  if (volvera) return []
  return [JSON.stringify(suceso) === JSON.stringify(disparo.suceso) ? disparo : { ...disparo, suceso }]
}

/**
 * Lo que aún no ha llegado lo hizo alguien que probaba la alarma con el reloj adelantado. Más de dos días no los
 * adelanta nadie: es el reloj de ahora el que está mal.
 */
const deUnaPrueba = (momento: number, ahora: number) =>
  momento > ahora + 3 * MINUTO && momento < ahora + 2 * UN_DIA

/** El momento en que tocaba; 0 en lo que no está en la agenda. */
const momentoDe = (clave: string) => Number(clave.split('|')[3]) || 0

const esReciente = (ahora: number) => (clave: string) => momentoDe(clave) > ahora - 2 * UN_DIA

/** Lo que sonó en una prueba así ha de sonar de verdad. */
export function sinPruebas(memoria: Memoria, ahora: number): Memoria {
  const { fila, calladas, pospuestas } = memoria
  const vale = (momento = 0) => !deUnaPrueba(momento, ahora)
  const limpia = {
    fila: fila.filter(({ momento }) => vale(momento)),
    calladas: calladas.filter(clave => vale(momentoDe(clave))),
    pospuestas: pospuestas.filter(({ pedida }) => vale(pedida)),
  }
  const cuantas = (una: Memoria) => una.fila.length + una.calladas.length + una.pospuestas.length
  return cuantas(limpia) === cuantas(memoria) ? memoria : limpia
}

/**
 * … aunque se contestara o se marcara en ella. No se borra nada: quizá es el reloj de ahora el que va atrasado, y cuando
 * se corrija ha de estar lo que se vivió. Lo que ya tuvo su hora no vuelve a sonar: quien viaja y atrasa el reloj a mano
 * sí lo hizo. Ni lo que se quitó antes de su día.
 */
export function conDudas(datos: DatosLocales, memoria: Memoria, ahora: number): DatosLocales {
  const primeraDe = primeraDeCadaTarea(datos.tareas)
  const agendaDe = agendaDeCadaDia(datos)
  const hoy = claveDeFecha(new Date(ahora))
  const contestadas = memoria.calladas.filter(clave => deUnaPrueba(momentoDe(clave), ahora))
  const volveran = sinPruebas(memoria, ahora).pospuestas.filter(({ momento }) => momento > ahora)
  const dudas: DatosLocales['registros'] = {}
  for (const fecha of [-1, 0, 1, 2].map(dias => sumarDiasAClave(hoy, dias))) {
    for (const suceso of agendaDe(fecha)) {
      const { id, registro } = suceso
      if (!registro || registro.enDuda || !deUnaPrueba(registro.momento, ahora)) continue
      if (fecha > claveDeFecha(new Date(registro.momento))) continue
      const cosa = `${fecha}|${primeraDe(id)}`
      const haDeSonar =
        suHora({ suceso, fecha }) > ahora ||
        volveran.some(otra => `${otra.fecha}|${primeraDe(otra.id)}` === cosa) ||
        contestadas.some(clave => clave.startsWith(`${cosa}|`))
      if (haDeSonar) dudas[`${fecha}|${id}`] = { ...registro, enDuda: true }
    }
  }
  return Object.keys(dudas).length ? { ...datos, registros: { ...datos.registros, ...dudas } } : datos
}

const CLAVE_FILA = 'pradelo.sonando'
const CLAVE_POSPUESTAS = 'pradelo.pospuestas'
/** Con el día detrás: sólo queda la lista del último. */
const CLAVE_CALLADAS = 'brisel.disparadas.'

function leerMemoria(): Memoria {
  const calladas = sinRepetir(
    listasDeCalladas().flatMap(clave => leer<string>(clave)),
    String,
  )
  const fila = sinRepetir(leer<Disparo>(CLAVE_FILA), ({ clave }) => clave)
  return {
    fila: fila.filter(({ clave }) => !calladas.includes(clave)),
    calladas,
    pospuestas: sinRepetir(leer<Pospuesta>(CLAVE_POSPUESTAS), ({ id, momento }) => `${id}|${momento}`),
  }
}

function sinRepetir<T>(lista: T[], nombreDe: (uno: T) => string): T[] {
  return [...new Map(lista.map(uno => [nombreDe(uno), uno])).values()]
}

export function guardarMemoria(memoria: Memoria, antes: Memoria, ahora: number) {
  const { fila, calladas, pospuestas } = memoria
  const enLaAgenda = (disparos: Disparo[]) =>
    disparos.filter(({ esPrueba, soloParar }) => !esPrueba && !soloParar)
  if (fila !== antes.fila) guardar(CLAVE_FILA, enLaAgenda(fila))
  if (pospuestas !== antes.pospuestas) guardar(CLAVE_POSPUESTAS, pospuestas)
  if (calladas === antes.calladas) return
  for (const vieja of listasDeCalladas()) guardar(vieja, [])
  guardar(CLAVE_CALLADAS + claveDeFecha(new Date(ahora)), calladas)
}

function listasDeCalladas(): string[] {
  try {
    const claves = [...Object.keys(localStorage), ...Object.keys(sessionStorage)]
    return [...new Set(claves.filter(clave => clave.startsWith(CLAVE_CALLADAS)))]
  } catch {
    return []
  }
}

/** Sin sitio en el teléfono se queda en la pestaña: al recargarla no suena otra vez lo que ya se contestó. */
function guardar(clave: string, lista: unknown[]) {
  const texto = lista.length ? JSON.stringify(lista) : null
  const cabe = guardarLocal(clave, texto)
  try {
    if (cabe || !texto) sessionStorage.removeItem(clave)
    else sessionStorage.setItem(clave, texto)
  } catch {}
}

/** Lo del teléfono y lo de la pestaña: cada uno puede tener lo que no cupo en el otro. */
function leer<T>(clave: string): T[] {
  try {
    return [...leerLocalJson<T[]>(clave, []), ...JSON.parse(sessionStorage.getItem(clave) ?? '[]')]
  } catch {
    return leerLocalJson(clave, [])
  }
}

export function abrirMemoria(ahora: number): Memoria {
  const guardada = leerMemoria()
  const memoria = alAbrir(guardada, ahora)
  guardarMemoria(memoria, guardada, ahora)
  return memoria
}

/** Lo que suena y lo que se recuerda de ello: `usarDisparos(({ fila }) => fila[0])` es la alarma que hay delante. */
export const usarDisparos = create<Memoria>(() => abrirMemoria(Date.now()))

export function cambiarMemoria(cambio: (memoria: Memoria, ahora: number) => Memoria, ahora = Date.now()) {
  const antes = usarDisparos.getState()
  const memoria = cambio(antes, ahora)
  if (memoria === antes) return
  usarDisparos.setState(memoria, true)
  guardarMemoria(memoria, antes, ahora)
  const { fila, calladas, pospuestas } = memoria
  if (calladas !== antes.calladas) pestanas?.postMessage({ fila, calladas, pospuestas })
}

/** Quien contesta en una pestaña calla todas. */
export function conLaDeOtra(memoria: Memoria, otra: Memoria, ahora: number): Memoria {
  const calladas = [...new Set([...memoria.calladas, ...otra.calladas])].filter(esReciente(ahora))
  const fila = memoria.fila.filter(({ clave }) => !calladas.includes(clave))
  return conFila({ ...memoria, calladas, pospuestas: otra.pospuestas }, fila, ahora)
}

let pestanas: BroadcastChannel | undefined
try {
  pestanas = new BroadcastChannel('pradelo.timbre')
  pestanas.onmessage = ({ data }: MessageEvent<Memoria>) =>
    usarDisparos.setState(conLaDeOtra(usarDisparos.getState(), data, Date.now()), true)
} catch {
  // Firefox lo niega a quien no deja guardar nada a la página. La alarma suena igual.
}
