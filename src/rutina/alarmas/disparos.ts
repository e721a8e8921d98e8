import type { DatosLocales, Disparo, SucesoAgenda } from '../../documento/tipos.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { horaDeMinutos, minutoDelDia } from '../../shell/minutos.ts'
import { agendaDelDia, momentosDeSuceso } from '../agenda.ts'
import type { AlarmaEnCola, EntradaDiarioAlarma, EstadoDespertador } from './despertador.ts'
import { type Pospuesta, seRetraso, sucesoPospuesto } from './pospuestas.ts'

/** Lo que tocaba mientras el aparato dormía suena igual, si no pasaron más minutos que éstos. */
export const VENTANA_DISPARO_MIN = 3

/**
 * Lo que toca que suene ahora, por orden, y aún no sonó. A quien está escribiendo una tarea no se le interrumpe
 * hasta el final de la ventana: quien se durmió con el editor abierto también se despierta.
 */
export function disparosDeAhora(
  datos: DatosLocales,
  ahora: Date,
  sonaron: Set<string>,
  pospuestas: Pospuesta[],
  escribiendo = false,
): Disparo[] {
  const toca = ({ momento }: { momento: number }) => {
    const tarde = (ahora.getTime() - momento) / 60_000
    return tarde >= (escribiendo ? VENTANA_DISPARO_MIN : 0) && tarde < VENTANA_DISPARO_MIN + 1
  }
  // Recién pasada la medianoche aún suena lo último de ayer.
  const haceUnaVentana = new Date(ahora.getTime() - VENTANA_DISPARO_MIN * 60_000)
  const dias = new Set([claveDeFecha(haceUnaVentana), claveDeFecha(ahora)])
  return [
    ...pospuestas.filter(toca).flatMap(pospuesta => disparoPospuesto(datos, pospuesta)),
    ...[...dias].flatMap(dia => disparosDelDia(datos, dia)).filter(toca),
  ].filter(disparo => !yaSono(disparo, datos, sonaron) && sigueEnPie(disparo, datos, ahora))
}

/** También si sonó la tarea que ésta continúa, porque alguien cambió sus días mientras tanto. */
function yaSono({ clave, suceso }: Disparo, { tareas }: DatosLocales, sonaron: Set<string>): boolean {
  if (sonaron.has(clave)) return true
  const anterior = suceso.origen === 'tarea' && tareas.find(({ sigue }) => sigue === suceso.id)
  return anterior ? sonaron.has(clave.replace(`|${suceso.id}|`, `|${anterior.id}|`)) : false
}

/** Una marca de un momento que aún no llegó la hizo alguien que probaba la alarma con el reloj adelantado. */
function yaContestado({ registro }: SucesoAgenda, ahora: Date): boolean {
  return registro !== null && registro.momento <= ahora.getTime()
}

/** Falso si ya no hay por qué sonar: se apuntó, se borró o se retrasó, o al aviso previo le llegó su hora. */
export function sigueEnPie(disparo: Disparo, datos: DatosLocales, ahora: Date): boolean {
  if (disparo.esPrueba || disparo.soloParar) return true
  const suceso = sucesoDe(datos, disparo.fecha, disparo.suceso.id)
  if (!suceso || suceso.minuto === null || yaContestado(suceso, ahora)) return false
  if (seRetraso(suceso, disparo.suceso.minuto)) return false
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
    return conClave({ suceso, tipo, fecha, momento: ultima.prevista })
  }
  return {
    suceso: sucesoInventado(idSuceso, titulo, cuando),
    tipo: 'inicio',
    fecha,
    momento: ultima.prevista,
    clave: `sonando-${ultima.prevista}`,
    soloParar: true,
  }
}

export function disparoDePrueba(ahora: Date): Disparo {
  const suceso: SucesoAgenda = {
    ...sucesoInventado('prueba', 'Prueba de alarma', ahora),
    duracionMin: 1,
    categoria: 'cuerpo',
    porque: 'Si ves esta pantalla y la oyes sonar, la alarma funciona.',
    timbre: 'diana',
  }
  const fecha = claveDeFecha(ahora)
  return { suceso, tipo: 'inicio', fecha, momento: ahora.getTime(), clave: 'prueba', esPrueba: true }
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

function disparosDelDia(datos: DatosLocales, fecha: string): Disparo[] {
  return agendaDelDia(datos, fecha)
    .flatMap(momentosDeSuceso)
    .map(({ suceso, tipo }) => {
      const momento =
        momentoDe(fecha, suceso.minuto!) - (tipo === 'previo' ? suceso.avisoPrevioMin * 60_000 : 0)
      return conClave({ suceso, tipo, fecha, momento })
    })
}

function disparoPospuesto(datos: DatosLocales, pospuesta: Pospuesta): Disparo[] {
  const suceso = sucesoPospuesto(datos, pospuesta)
  const { tipo, fecha, momento } = pospuesta
  return suceso ? [conClave({ suceso, tipo, fecha, momento, pospuesto: true })] : []
}

/**
 * La clave lleva la hora, para que lo que se cambia de hora vuelva a sonar. Lo pospuesto lleva su momento: la noche en
 * que se atrasa el reloj hay dos veces la misma hora.
 */
function conClave(disparo: Omit<Disparo, 'clave'>): Disparo {
  const { fecha, suceso, tipo, momento } = disparo
  const hora = disparo.pospuesto ? momento : horaDeMinutos(minutoDelDia(new Date(momento)))
  return { ...disparo, clave: `${fecha}|${suceso.id}|${tipo}|${hora}` }
}

function sucesoDe(datos: DatosLocales, fecha: string, idBuscado: string): SucesoAgenda | undefined {
  return agendaDelDia(datos, fecha).find(({ id }) => id === idBuscado)
}

/** La hora que el cambio de hora se salta cae en la siguiente que existe. */
function momentoDe(fecha: string, minuto: number): number {
  return fechaDeClave(fecha).setHours(0, minuto)
}
