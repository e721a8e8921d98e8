/*
 * Puts together what happened on one day, joining rows queried from the notebook with the lists
 * the caller passes in loDemas. reporteDe gives undefined for days before the first one recorded;
 * otherwise it loads visits, events and devices first and derives much of the report from them.
 * The set estan, those who came, decides who was missing and whose permissions are shown.
 * funcionesDe takes a range of days, and the report calls it with the same day at both ends.
 */
import type {
  DatosPanel,
  LimitePanel,
  ReporteBuzon,
  ReporteDelDia,
} from '../../../../src/mantenimiento/metricas/datosPanel.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../../../src/shell/fechas.ts'
import type { TipoDeEvento } from '../../../../src/shell/uso.ts'
import type { Telefono } from '../cuaderno.ts'
import type { Libro } from './libro.ts'
import { nombreDeVersion } from './producto.ts'

export interface Evento {
  uid: string
  tipo: TipoDeEvento
  detalle: string
  en: number
}

/** En el orden en que los enseña el panel. */
const TIPOS: TipoDeEvento[] = ['registro', 'conexion', 'actualizacion', 'union', 'alarma', 'biblia']

/** Lo que se usó esos días, lo de más gente delante. */
export const funcionesDe = ({ filas }: Libro, desde: string, hasta: string) =>
  filas<{ funcion: string; personas: number; veces: number }>(
    `SELECT substr(nombre, 3) AS funcion, count(DISTINCT uid) AS personas, sum(valor) AS veces FROM cifras
    WHERE dia BETWEEN ? AND ? AND nombre GLOB 'u:*' GROUP BY nombre ORDER BY personas DESC, veces DESC LIMIT 60`,
    desde,
    hasta,
  )

interface LoDemas {
  reportes: ReporteBuzon[]
  permisos: NonNullable<DatosPanel['permisos']>['lista']
  /** Los de ahora: de otro día no se guardan. */
  limites: LimitePanel[]
}

/** Lo que pasó un día; nada, si entonces aún no se apuntaba. */
export function reporteDe(libro: Libro, dia: string, loDemas: LoDemas): ReporteDelDia | undefined {
  const { filas, hoy, primero, cuentas, alguien, ultimos } = libro
  if (dia < primero) return undefined
  // Its own dia hides the outer one, because the week below asks for other days.
  const vinieron = (dia: string) => filas<{ uid: string }>('SELECT uid FROM visitas WHERE dia = ?', dia)
  const entraron = vinieron(dia)
  const estan = new Set(entraron.map(({ uid }) => uid))
  // Sorted by en before grouping, so the first event of each group is the earliest; primera relies
  // on it.
  const eventos = Map.groupBy(
    filas<Evento>('SELECT * FROM eventos WHERE dia = ? ORDER BY en', dia),
    ({ tipo }) => tipo,
  )
  const aparatos = filas<{ uid: string; datos: string }>(
    'SELECT uid, datos FROM aparatos WHERE dia = ?',
    dia,
  ).map(({ uid, datos }) => ({ uid, ...(JSON.parse(datos) as Telefono) }))

  // Day keys compare as text in date order. For semana, the eight days ending on 2027-01-10 start
  // on the 3rd, and cutting the last leaves the 3rd to the 9th. faltaron takes whoever came in the
  // fourteen days before but not on this one.
  return {
    dia,
    registradas: cuentas.filter(({ creada }) => creada <= dia).length,
    semana: ultimos(8, dia)
      .slice(0, 7)
      .filter(dia => dia >= primero)
      .map(dia => ({ dia, personas: vinieron(dia).length })),
    entraron: entraron.map(alguien),
    nuevas: cuentas.filter(({ creada }) => creada === dia).map(alguien),
    faltaron: filas<{ uid: string; ultimo: string }>(
      'SELECT uid, max(dia) AS ultimo FROM visitas WHERE dia BETWEEN ? AND ? GROUP BY uid',
      sumarDiasAClave(dia, -14),
      sumarDiasAClave(dia, -1),
    )
      .filter(({ uid }) => !estan.has(uid))
      .map(({ uid, ultimo }) => ({ ...alguien({ uid }), ultimo })),
    // En un navegador no hay paquete de Android del que hablar.
    moviles: aparatos
      .filter(({ codigo }) => codigo > 0)
      .map(({ uid, marca, modelo, android, codigo }) => {
        return { uid, telefono: `${marca} ${modelo}`.trim(), android, apk: codigo }
      }),
    movimientos: TIPOS.flatMap(tipo => {
      const suyos = eventos.get(tipo)
      // A type without events is left out of the list instead of showing a zero.
      if (!suyos) return []
      const porPersona = Map.groupBy(suyos, ({ uid }) => uid)
      // Each person carries up to five different details, without the blank ones.
      const quienes = [...porPersona].map(([uid, suyos]) => ({
        ...alguien({ uid }),
        veces: suyos.length,
        primera: suyos[0].en,
        detalles: [...new Set(suyos.map(({ detalle }) => detalle).filter(Boolean))].slice(0, 5),
      }))
      // For alarms the totals are given, but not whose they are.
      const deCadaUno = tipo === 'alarma'
      return { tipo, veces: suyos.length, personas: porPersona.size, quienes: deCadaUno ? [] : quienes }
    }),
    funciones: funcionesDe(libro, dia, dia),
    conFallos: filas<{ uid: string }>(
      "SELECT uid FROM cifras WHERE dia = ? AND nombre = 'fallosApp' AND uid != ''",
      dia,
    ).map(alguien),
    permisos: { lista: loDemas.permisos.filter(({ uid }) => estan.has(uid)) },
    versiones: aparatos.map(({ uid, version }) => ({
      version: nombreDeVersion(version),
      nombre: alguien({ uid }).nombre,
    })),
    reportes: loDemas.reportes.filter(({ en }) => claveEnCaracas(new Date(en)) === dia),
    preguntas: [],
    consumo: { limites: dia === hoy ? loDemas.limites : [] },
  }
}
