/*
 * Gathers everything the owner's panel shows into one object. The slow sources are read first and
 * together; the figures are then worked out from the same libro, which supplies the queries, the
 * names and the list of days, so every section agrees on what today is. The requested day changes
 * only the daily report: the rest always looks back from today.
 */
import type {
  DatosPanel,
  EstadoReporte,
  ReporteBuzon,
} from '../../../src/mantenimiento/metricas/datosPanel.ts'
import type { BaseDelPortero } from '../base.ts'
import type { Cuaderno } from './cuaderno.ts'
import { leerFallos } from './fallos.ts'
import { camposDe, leerVoz, limitesDe, medirPorPersona } from './panel/consumo.ts'
import { type Evento, funcionesDe, reporteDe } from './panel/dia.ts'
import { abrirLibro, type Libro } from './panel/libro.ts'
import { leerListas } from './panel/listas.ts'
import { medirMaquina } from './panel/maquina.ts'
import { medirProducto } from './panel/producto.ts'

export interface DeDondeSale {
  cuaderno: Cuaderno
  base: Pick<BaseDelPortero, 'listar' | 'ultimos' | 'cuentas'>
  /** La de los datos: su disco, y las listas de quien lleva la aplicación. */
  carpeta: string
  /** Con qué nombre se publicó la última versión, si se sabe. */
  versionVigente(): Promise<string | undefined>
}

/** Lo que quien lleva la aplicación ve de ella. Sin `dia`, el reporte es el de hoy. */
export async function leerPanel(
  { cuaderno, base, carpeta, versionVigente }: DeDondeSale,
  dia?: string,
): Promise<DatosPanel> {
  // None of these needs another's result, so they run at once. If one fails, the whole panel
  // fails.
  const [libro, miembros, fallos, vigente, maquina, listas] = await Promise.all([
    abrirLibro(cuaderno, base),
    base.listar('comunidad/voz/miembros'),
    leerFallos(base, cuaderno),
    versionVigente(),
    medirMaquina(carpeta),
    leerListas(carpeta),
  ])
  const { filas, hoy, alguien, ultimos } = libro
  // Oldest first, with today last; that is why the first item of such a list serves as the lower
  // bound in the queries.
  const dias = ultimos(30)
  const deCadaDia = camposDe(libro, dias)
  const limites = limitesDe(libro, deCadaDia, maquina)
  const producto = medirProducto(libro, new Set(miembros.map(({ id }) => id)), vigente)

  // The technical `parte` is taken out here and does not reach the panel. The name is looked up
  // with the original uid, before an empty one becomes 'sin-cuenta'.
  const reportes = fallos.map(
    ({ uid, estado, parte: _, ...reporte }): ReporteBuzon => ({
      ...reporte,
      estado: estado as EstadoReporte,
      uid: uid || 'sin-cuenta',
      nombre: alguien({ uid }).nombre,
    }),
  )
  // Quien tiene dos aparatos lo cuenta de uno: en el otro, que es un navegador, no hay permisos que mirar.
  const permisos = filas<{ uid: string; permisos: string }>(
    'SELECT uid, permisos, max(en) FROM telefonos WHERE permisos IS NOT NULL GROUP BY uid',
  ).map(({ uid, permisos }) => ({
    ...alguien({ uid }),
    faltan: Object.entries(JSON.parse(permisos)).flatMap(([permiso, tiene]) => (tiene ? [] : [permiso])),
  }))

  // The lists are spread first, so a computed section wins over a list of the same name. With no
  // permissions known, the spread of `false` adds no key at all. Alarm events go out with an empty
  // name and without the person.
  return {
    ...listas,
    producto,
    limites,
    preguntas: [],
    proyeccion: medirPorPersona(libro, deCadaDia, producto.serieDau),
    voz: leerVoz(libro),
    hoy: { activos: producto.dau, campos: deCadaDia(hoy) },
    dias: dias.map(dia => ({ dia, campos: deCadaDia(dia) })),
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
    ...(permisos.length > 0 && {
      permisos: { revisadas: permisos.length, lista: permisos.filter(({ faltan }) => faltan.length > 0) },
    }),
    personas: personasDe(libro),
    reporteDia: reporteDe(libro, dia ?? hoy, { reportes, permisos, limites }),
  }
}

/**
 * Someone with no visit in the last 14 days does not appear at all.
 */
function personasDe(libro: Libro): DatosPanel['personas'] {
  const { filas, hoy, alguien, ultimos } = libro
  const dias = ultimos(14)
  const visitas = filas<{ uid: string; dia: string }>('SELECT uid, dia FROM visitas WHERE dia >= ?', dias[0])
  const lista = [...Map.groupBy(visitas, ({ uid }) => uid)].map(([uid, suyas]) => {
    // Having come today and three days ago gives `usados` 2, with positions 13 and 10 of `dias`
    // true.
    const vino = new Set(suyas.map(({ dia }) => dia))
    return {
      ...alguien({ uid }),
      hoy: vino.has(hoy),
      dias: dias.map(dia => vino.has(dia)),
      usados: vino.size,
    }
  })
  // Leaves out how many times each function was used and keeps only how many people used it.
  const sinVeces = (desde: string) =>
    funcionesDe(libro, desde, hoy).map(({ funcion, personas }) => ({ funcion, personas }))
  // `sort` reorders `lista` in place, which does not affect the count of those who came on all 14
  // days.
  return {
    lista: lista.sort((a, b) => b.usados - a.usados || a.nombre.localeCompare(b.nombre, 'es')),
    funcionesHoy: sinVeces(hoy),
    funciones7: sinVeces(ultimos(7)[0]),
    con14: lista.filter(({ usados }) => usados === 14).length,
  }
}
