import type {
  DatosPanel,
  EstadoReporte,
  Producto,
  ReporteBuzon,
  ReporteDelDia,
} from '../../../src/mantenimiento/metricas/datosPanel.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../../src/shell/fechas.ts'
import type { TipoDeEvento } from '../../../src/shell/uso.ts'
import { nombreEn } from '../admision.ts'
import type { BaseDelPortero } from '../base.ts'
import type { Cuaderno, Telefono } from './cuaderno.ts'
import { leerFallos } from './fallos.ts'

interface Evento {
  uid: string
  tipo: TipoDeEvento
  detalle: string
  en: number
}

const sinMedir: Producto = {
  serieDau: [],
  dau: 0,
  wau: 0,
  mau: 0,
  stickiness: null,
  retencion: { d1: { pct: null, base: 0 }, d7: { pct: null, base: 0 }, d30: { pct: null, base: 0 } },
  curr: null,
  activacion: null,
  voz: { exito: null, msMedio: null, abandono: null },
  sinFallos: null,
  enUltima: null,
  asistenciaPorDia: [],
}

const DIA = /^\d{4}-\d\d-\d\d$/
/** En el orden en que los enseña el panel. */
const TIPOS: TipoDeEvento[] = ['registro', 'conexion', 'actualizacion', 'union', 'alarma', 'biblia']

/** Lo que quien lleva la aplicación ve de ella. Sin `dia`, el reporte es el de hoy. */
export async function leerPanel(
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'listar' | 'ultimos'>,
  dia: string,
): Promise<DatosPanel> {
  const { filas } = cuaderno
  const [usuarios, fallos] = await Promise.all([base.listar('usuarios'), leerFallos(base, cuaderno)])
  const nombres = new Map(usuarios.map(({ id, datos }) => [id, nombreEn(datos, '')]))
  const nombreDe = (uid: string) => nombres.get(uid) ?? ''
  const hoy = claveEnCaracas(new Date())
  const ultimos = (cuantos: number, hasta = hoy) =>
    Array.from({ length: cuantos }, (_, i) => sumarDiasAClave(hasta, i + 1 - cuantos))
  const alguien = ({ uid }: { uid: string }) => ({ uid, nombre: nombreDe(uid) })

  const vinieron = (dia: string) => filas<{ uid: string }>('SELECT uid FROM visitas WHERE dia = ?', dia)
  const camposDe = (dia: string) =>
    Object.fromEntries(
      filas<{ nombre: string; total: number }>(
        "SELECT nombre, sum(valor) AS total FROM cifras WHERE dia = ? AND nombre NOT GLOB '[uv]:*' GROUP BY nombre",
        dia,
      ).map(({ nombre, total }) => [nombre, Math.round(total)]),
    )
  const funciones = (desde: string, hasta: string) =>
    filas<{ funcion: string; personas: number; veces: number }>(
      `SELECT substr(nombre, 3) AS funcion, count(DISTINCT uid) AS personas, sum(valor) AS veces FROM cifras
      WHERE dia BETWEEN ? AND ? AND nombre GLOB 'u:*' GROUP BY nombre ORDER BY personas DESC, veces DESC LIMIT 60`,
      desde,
      hasta,
    )

  const permisos = filas<{ uid: string; permisos: string }>(
    'SELECT uid, permisos FROM telefonos WHERE permisos IS NOT NULL ORDER BY en DESC',
  ).map(({ uid, permisos }) => ({
    ...alguien({ uid }),
    faltan: Object.entries(JSON.parse(permisos)).flatMap(([permiso, tiene]) => (tiene ? [] : [permiso])),
  }))

  const reportes = fallos.map(
    ({ uid, estado, parte: _, ...reporte }): ReporteBuzon => ({
      ...reporte,
      estado: estado as EstadoReporte,
      uid: uid || 'sin-cuenta',
      nombre: nombreDe(uid),
    }),
  )

  function personas(): DatosPanel['personas'] {
    const dias = ultimos(14)
    const visitas = Map.groupBy(
      filas<{ uid: string; dia: string }>('SELECT uid, dia FROM visitas WHERE dia >= ?', dias[0]),
      ({ uid }) => uid,
    )
    const lista = [...visitas].map(([uid, suyas]) => {
      const vino = new Set(suyas.map(({ dia }) => dia))
      return {
        ...alguien({ uid }),
        hoy: vino.has(hoy),
        dias: dias.map(dia => vino.has(dia)),
        usados: vino.size,
      }
    })
    const sinVeces = (desde: string) =>
      funciones(desde, hoy).map(({ funcion, personas }) => ({ funcion, personas }))
    return {
      lista,
      funcionesHoy: sinVeces(hoy),
      funciones7: sinVeces(ultimos(7)[0]),
      con14: lista.filter(({ usados }) => usados === 14).length,
    }
  }

  function reporteDe(dia: string): ReporteDelDia | undefined {
    const [primero] = filas<{ dia: string | null }>('SELECT min(dia) AS dia FROM visitas')
    if (!primero.dia || dia < primero.dia || dia > hoy) return undefined
    const entraron = vinieron(dia)
    const estan = new Set(entraron.map(({ uid }) => uid))
    const eventos = Map.groupBy(
      filas<Evento>('SELECT * FROM eventos WHERE dia = ? ORDER BY en', dia),
      ({ tipo }) => tipo,
    )
    const telefonos = filas<{ uid: string; datos: string }>("SELECT * FROM telefonos WHERE uid != ''")
      .filter(({ uid }) => estan.has(uid))
      .map(({ uid, datos }) => ({ uid, ...(JSON.parse(datos) as Telefono) }))
    return {
      dia,
      registradas: usuarios.length,
      semana: ultimos(8, dia)
        .slice(0, 7)
        .map(dia => ({ dia, personas: vinieron(dia).length })),
      entraron: entraron.map(alguien),
      nuevas: [...new Set(eventos.get('registro')?.map(({ uid }) => uid))].map(uid => alguien({ uid })),
      faltaron: filas<{ uid: string; ultimo: string }>(
        'SELECT uid, max(dia) AS ultimo FROM visitas WHERE dia BETWEEN ? AND ? GROUP BY uid',
        sumarDiasAClave(dia, -14),
        sumarDiasAClave(dia, -1),
      )
        .filter(({ uid }) => !estan.has(uid))
        .map(({ uid, ultimo }) => ({ ...alguien({ uid }), ultimo })),
      moviles: telefonos.map(({ uid, marca, modelo, android, codigo }) => {
        return { uid, telefono: `${marca} ${modelo}`.trim(), android, apk: codigo }
      }),
      movimientos: TIPOS.flatMap(tipo => {
        const suyos = eventos.get(tipo)
        if (!suyos) return []
        const porPersona = Map.groupBy(suyos, ({ uid }) => uid)
        const quienes = [...porPersona].map(([uid, suyos]) => ({
          ...alguien({ uid }),
          veces: suyos.length,
          primera: suyos[0].en,
          detalles: [...new Set(suyos.map(({ detalle }) => detalle).filter(Boolean))].slice(0, 5),
        }))
        const deCadaUno = tipo === 'alarma'
        return { tipo, veces: suyos.length, personas: porPersona.size, quienes: deCadaUno ? [] : quienes }
      }),
      funciones: funciones(dia, dia),
      conFallos: filas<{ uid: string }>(
        "SELECT uid FROM cifras WHERE dia = ? AND nombre = 'fallosApp' AND uid != ''",
        dia,
      ).map(alguien),
      permisos: { lista: permisos.filter(({ uid }) => estan.has(uid)) },
      versiones: telefonos.map(({ uid, version }) => ({ version, nombre: nombreDe(uid) })),
      reportes: reportes.filter(({ en }) => claveEnCaracas(new Date(en)) === dia),
      preguntas: [],
      consumo: { limites: [] },
    }
  }

  return {
    producto: sinMedir,
    limites: [],
    preguntas: [],
    proyeccion: { dias: 0 },
    hoy: { activos: vinieron(hoy).length, campos: camposDe(hoy) },
    dias: ultimos(30).map(dia => ({ dia, campos: camposDe(dia) })),
    eventos: filas<Evento>('SELECT * FROM eventos ORDER BY en DESC LIMIT 200').map(
      ({ uid, tipo, detalle, en }) =>
        tipo === 'alarma' ? { tipo, en, detalle, nombre: '' } : { tipo, en, detalle, ...alguien({ uid }) },
    ),
    eventosPorDia: filas(
      `SELECT dia, tipo, count(*) AS n, count(DISTINCT uid) AS personas FROM eventos
      WHERE dia >= ? GROUP BY dia, tipo ORDER BY dia`,
      ultimos(14)[0],
    ),
    personasConMovimientoHoy: filas<{ n: number }>(
      'SELECT count(DISTINCT uid) AS n FROM eventos WHERE dia = ?',
      hoy,
    )[0].n,
    reportes,
    permisos: { revisadas: permisos.length, lista: permisos.filter(({ faltan }) => faltan.length > 0) },
    personas: personas(),
    reporteDia: reporteDe(DIA.test(dia) ? dia : hoy),
  }
}
