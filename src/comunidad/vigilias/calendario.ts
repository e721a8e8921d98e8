import { conFirma } from '../../shell/compartir/firma.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { claveEnCaracas, diasEntre, fechaEnPalabras, sumarDiasAClave } from '../../shell/fechas.ts'
import { dosCifras } from '../../shell/minutos.ts'
import { conMayuscula } from '../../shell/textos.ts'
import { horaEnZona, momentoEnZona } from '../../shell/zonas.ts'
import { CITADOS } from './citados.ts'

/**
 * Las vigilias no se guardan: se calculan. Son el último viernes de cada dos meses, de noche en Caracas, y cada uno las ve en
 * el día y la hora de donde está. Los días son textos, `2026-10-30`.
 */
export const VIGILIA = {
  com: COMUNIDADES.find(({ vela }) => vela)!.id,
  titulo: 'Vigilia de oración',
  hora: '21:00',
  duracionMin: 180,
  zona: 'America/Caracas',
  primerAnio: 2026,
  /** Octubre: los meses empiezan en 0. */
  primerMes: 9,
  cadaMeses: 2,
  /** A qué hora se recuerda, en el reloj de cada uno. */
  horaRecordatorio: '09:00',
} as const

/** En diciembre, después de Navidad. */
export const EXCEPCIONES: Record<string, string> = {
  '2026-12': '2026-12-27',
  '2027-12': '2027-12-26',
}

export const HORARIO = 'de 9:00 p. m. a 12:00 de la medianoche'

export interface CitaVigilia {
  /** Su día en Caracas. */
  id: string
  /** La primera es la 0. */
  n: number
  inicio: number
  fin: number
}

const VIERNES = 5
const MINUTO_MS = 60_000

/** El mes empieza en 0. */
export function ultimoViernes(anio: number, mes: number): string {
  const ultimo = new Date(Date.UTC(anio, mes + 1, 0))
  ultimo.setUTCDate(ultimo.getUTCDate() - ((ultimo.getUTCDay() - VIERNES + 7) % 7))
  return ultimo.toISOString().slice(0, 10)
}

/** El mediodía de Caracas, que es ese mismo día también en Greenwich. */
const anclaDe = (dia: string) => new Date(`${dia}T16:00Z`)

export function vigiliaNumero(n: number): CitaVigilia {
  const meses = VIGILIA.primerMes + n * VIGILIA.cadaMeses
  const anio = VIGILIA.primerAnio + Math.floor(meses / 12)
  const mes = meses % 12
  const id = EXCEPCIONES[`${anio}-${dosCifras(mes + 1)}`] ?? ultimoViernes(anio, mes)
  const inicio = momentoEnZona(VIGILIA.hora, VIGILIA.zona, anclaDe(id))
  return { id, n, inicio, fin: inicio + VIGILIA.duracionMin * MINUTO_MS }
}

/** La que está en marcha también cuenta. */
export function proximasVigilias(desde = Date.now(), cuantas = 3): CitaVigilia[] {
  const vigilias: CitaVigilia[] = []
  for (let n = 0; vigilias.length < cuantas && n < 600; n++) {
    const vigilia = vigiliaNumero(n)
    if (vigilia.fin > desde) vigilias.push(vigilia)
  }
  return vigilias
}

/** Desde el lunes de esa semana hasta el mismo día. */
export function diasDeRecordatorio({ id }: CitaVigilia): string[] {
  const desdeElLunes = (anclaDe(id).getUTCDay() + 6) % 7
  return Array.from({ length: desdeElLunes + 1 }, (_, dia) => sumarDiasAClave(id, dia - desdeElLunes))
}

export const hoyEnLaZona = (momento = Date.now()) => claveEnCaracas(new Date(momento))

/** Los días que faltan desde ése; el mismo día, 0. */
export const diasQueFaltan = ({ id }: Pick<CitaVigilia, 'id'>, dia: string) => diasEntre(dia, id)

/** «viernes 30 de octubre» */
export const fechaBonita = fechaEnPalabras

export function cuentaAtras(dias: number): string {
  if (dias <= 0) return '¡Es hoy!'
  return dias === 1 ? 'Es mañana' : `Faltan ${dias} días`
}

/** Cuándo es para quien está en esa zona: puede caerle otro día. */
export function enLaZona({ inicio, fin }: Pick<CitaVigilia, 'inicio' | 'fin'>, zona: string) {
  const dia = new Date(inicio).toLocaleDateString('sv', { timeZone: zona })
  return { dia, horario: `de ${horaEnZona(inicio, zona)} a ${horaEnZona(fin, zona)}` }
}

/** Lo que dice el recordatorio de ese día en un teléfono de esa zona. */
export function avisoDelDia(vigilia: CitaVigilia, hoy: string, zona: string = VIGILIA.zona) {
  const alli = enLaZona(vigilia, zona)
  const horario = horaEnZona(vigilia.inicio, zona) === VIGILIA.hora ? HORARIO : alli.horario
  const faltan = diasEntre(hoy, alli.dia)
  if (faltan <= 0)
    return {
      titulo: '🔥 ¡Hoy es la vigilia de oración!',
      cuerpo: `${conMayuscula(horario)}. Prepara tu corazón.`,
    }
  return {
    titulo: `🔥 Vigilia de oración · ${cuentaAtras(faltan).toLowerCase()}`,
    cuerpo: `El ${fechaBonita(alli.dia)}, ${horario}. ¿Ya te inscribiste?`,
  }
}

/** Con su nombre, para uno; sin él, para el grupo. Quien lo lee puede estar en cualquier país. */
export function mensajeDeWhatsApp(vigilia: CitaVigilia, hoy: string, nombre = ''): string {
  const faltan = diasQueFaltan(vigilia, hoy)
  const [primero] = nombre.trim().split(/\s+/)
  const horario = `${HORARIO} (hora de Caracas), en la sala de Oración y ayuno de la app Pradelo.`
  const [, deNoche] = CITADOS.velar
  const parrafos =
    faltan <= 0
      ? [
          `*¡Hoy es la Vigilia de oración!* ${conMayuscula(horario)}`,
          `Te esperamos. Prepara tu corazón: «${deNoche.texto}» (${deNoche.fuente}).`,
        ]
      : [
          `${cuentaAtras(faltan)} para la *Vigilia de oración*: el ${fechaBonita(vigilia.id)}, ${horario}`,
          'Inscríbete en la app (Juntos → Reuniones → Vigilia) y anima a otro hermano a velar contigo. 🔥',
        ]
  return conFirma([`¡Hola, ${primero || 'hermanos'}! 🙏`, ...parrafos].join('\n\n'))
}
