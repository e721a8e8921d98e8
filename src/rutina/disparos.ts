import { claveDeFecha, fechaDeClave } from '../shell/fechas.ts'
import { horaDeMinutos, minutoDelDia } from '../shell/minutos.ts'
import { agendaDelDia, momentosDeSuceso } from './agenda.ts'
import type { AlarmaEnCola, EntradaDiarioAlarma, EstadoDespertador } from './despertador.ts'
import type { Pospuesta } from './pospuestas.ts'
import type { DatosLocales, Disparo, SucesoAgenda } from './tipos.ts'

/** Lo que tocaba mientras el aparato dormía suena igual, si no pasaron más minutos que éstos. */
const VENTANA_DISPARO_MIN = 3

/** Un disparo con el momento, en milisegundos, en que toca. */
type Cita = Omit<Disparo, 'clave'> & { momento: number }

/**
 * Lo que toca que suene ahora, por orden, y aún no sonó. A quien está escribiendo una tarea no se le interrumpe
 * hasta el final de la ventana: quien se durmió con el editor abierto también se despierta.
 */
export function disparosDeAhora(
  datos: DatosLocales,
  ahora: Date,
  disparadas: Set<string>,
  pospuestas: Pospuesta[],
  escribiendo = false,
): Disparo[] {
  const hoy = claveDeFecha(ahora)
  const previstas = agendaDelDia(datos, hoy)
    .flatMap(momentosDeSuceso)
    .map(({ suceso, minuto, tipo }): Cita => ({ suceso, tipo, fecha: hoy, momento: momentoDe(hoy, minuto) }))
  return [...pospuestas.flatMap(pospuesta => citaPospuesta(datos, pospuesta)), ...previstas]
    .filter(({ momento }) => estaEnVentana(momento, ahora, escribiendo ? VENTANA_DISPARO_MIN : 0))
    .map(({ momento, ...disparo }) => ({ ...disparo, clave: claveDeDisparo(disparo, new Date(momento)) }))
    .filter(disparo => !disparadas.has(disparo.clave) && sigueEnPie(disparo, datos, ahora))
}

/** Falso si ya no hay por qué sonar: se apuntó o se borró mientras tanto, o al aviso previo le llegó su hora. */
export function sigueEnPie(disparo: Disparo, datos: DatosLocales, ahora: Date): boolean {
  if (disparo.esPrueba || disparo.soloParar) return true
  const suceso = sucesoDe(datos, disparo.fecha, disparo.suceso.id)
  if (!suceso || suceso.minuto === null || suceso.registro) return false
  return disparo.tipo === 'inicio' || ahora.getTime() < momentoDe(disparo.fecha, suceso.minuto)
}

/** Lo que el despertador del teléfono ya está haciendo sonar, para contestarlo al abrir la aplicación. */
export function disparoDelDespertador(
  { diario, cola }: EstadoDespertador,
  datos: DatosLocales,
  ahora: Date,
): Disparo | null {
  const sonadas: EntradaDiarioAlarma[] = JSON.parse(diario)
  const ultima = sonadas.sort((una, otra) => otra.real - una.real)[0]
  if (!ultima?.real || ahora.getTime() - ultima.real > 30 * 60_000) return null
  const enCola: AlarmaEnCola[] = JSON.parse(cola)
  const { idSuceso = 'sonando', titulo = 'Alarma' } =
    enCola.find(({ cuando }) => cuando === ultima.prevista) ?? {}
  if (idSuceso.startsWith('sala:')) return null

  const cuando = new Date(ultima.prevista)
  const fecha = claveDeFecha(cuando)
  const suceso = sucesoDe(datos, fecha, idSuceso)
  if (suceso && suceso.minuto !== null && !suceso.registro) {
    const tipo = ultima.prevista < momentoDe(fecha, suceso.minuto) ? 'previo' : 'inicio'
    return { suceso, tipo, fecha, clave: claveDeDisparo({ suceso, tipo, fecha }, cuando) }
  }
  const inventado = sucesoInventado(idSuceso, titulo, cuando)
  return { suceso: inventado, tipo: 'inicio', fecha, clave: `sonando-${ultima.prevista}`, soloParar: true }
}

export function disparoDePrueba(ahora: Date): Disparo {
  const suceso: SucesoAgenda = {
    ...sucesoInventado('prueba', 'Prueba de alarma', ahora),
    duracionMin: 1,
    categoria: 'cuerpo',
    porque: 'Si ves esta pantalla y la oyes sonar, la alarma funciona.',
    timbre: 'diana',
  }
  return { suceso, tipo: 'inicio', fecha: claveDeFecha(ahora), clave: 'prueba', esPrueba: true }
}

/** Algo que suena sin estar en la agenda. */
function sucesoInventado(id: string, nombre: string, cuando: Date): SucesoAgenda {
  const minuto = minutoDelDia(cuando)
  return {
    id,
    origen: 'rutina',
    nombre,
    hora: horaDeMinutos(minuto),
    minuto,
    duracionMin: 0,
    categoria: 'fe',
    porque: '',
    timbre: 'campana',
    avisoPrevioMin: 0,
    registro: null,
  }
}

/** Lleva la hora, para que lo que se cambia de hora o se pospone vuelva a sonar. */
function claveDeDisparo({ fecha, suceso, tipo }: Omit<Disparo, 'clave'>, cuando: Date): string {
  return `${fecha}|${suceso.id}|${tipo}|${horaDeMinutos(minutoDelDia(cuando))}`
}

function estaEnVentana(momento: number, ahora: Date, desdeMin: number): boolean {
  const tarde = (ahora.getTime() - momento) / 60_000
  return tarde >= desdeMin && tarde < VENTANA_DISPARO_MIN + 1
}

function citaPospuesta(datos: DatosLocales, { id, tipo, fecha, momento }: Pospuesta): Cita[] {
  const suceso = sucesoDe(datos, fecha, id)
  return suceso ? [{ suceso, tipo, fecha, momento, pospuesto: true }] : []
}

function sucesoDe(datos: DatosLocales, fecha: string, idBuscado: string): SucesoAgenda | undefined {
  return agendaDelDia(datos, fecha).find(({ id }) => id === idBuscado)
}

/** La hora que el cambio de hora se salta cae en la siguiente que existe. */
function momentoDe(fecha: string, minuto: number): number {
  return fechaDeClave(fecha).setHours(0, minuto)
}
