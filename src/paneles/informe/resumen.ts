/*
 * Builds the opening summary: a headline on how things stand, today's figures, missing
 * permissions, limits with their history, and what uses the most. The headline takes the worst of
 * two sources, limits and permissions, and veredicto then combines it with what is waiting. The
 * small card that opens the panel uses the same headline and the same comparison with yesterday,
 * so both tell the same story. Blocks with nothing to show return an empty list and disappear when
 * spread into the report.
 */
import type { DatosPanel, LimitePanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../shell/fechas.ts'
import { cifraCompacta, cuantos, diaCorto } from '../cifras/formatos.ts'
import { tonoDePorcentaje } from '../cifras/tonos.ts'
import {
  NOMBRES_COLECCION,
  NOMBRES_LIMITE,
  nombresDePermisos,
  permisosImportantes,
} from '../cifras/vocabulario.ts'
import type { AnilloInforme, Bloque, BloqueInforme, OpcionesInforme, Tono } from './bloques.ts'
import { type Titular, veredicto } from './veredicto.ts'

/** De menos a más. */
const GRAVEDAD: Tono[] = ['neutro', 'bien', 'cuidado', 'mal']

/** Cómo va hoy lo que se gasta y los permisos. Habla de lo peor que hay debajo: nunca hay calma encima de una marca roja. */
export function titularDelConsumo(
  { limites, permisos }: Pick<DatosPanel, 'limites' | 'permisos'>,
  enCasa = false,
): Titular {
  const delLimite = titularDelLimite(limites, enCasa)
  const filas = filasDePermisos(permisos)
  // With no rows this still gives «cuidado», but the next line leaves before using it.
  const tono = filas.some(fila => fila.tono === 'mal') ? 'mal' : 'cuidado'
  // On a tie the limit wins. With a limit at 75 % and someone missing a lesser permission, both
  // are «cuidado» and the limit is named; a missing microphone is «mal» and takes the headline.
  if (!filas.length || GRAVEDAD.indexOf(tono) <= GRAVEDAD.indexOf(delLimite.tono)) return delLimite
  return {
    texto: `A ${cuantos(filas.length, 'persona')} le${filas.length === 1 ? '' : 's'} faltan permisos`,
    detalle: 'Sin ellos puede que no suene una alarma o que no se oiga a alguien en la sala.',
    tono,
  }
}

function titularDelLimite(limites: LimitePanel[], enCasa: boolean): Titular {
  if (!limites.length)
    return { texto: 'Todo en calma', detalle: 'Todavía no hay consumo medido hoy.', tono: 'bien' }
  // Finds the highest percentage; between equals the first one stays. With no starting value
  // reduce throws on an empty list, so the check above must come first.
  const { nombre, pct, area, por } = limites.reduce((peor, limite) => (limite.pct > peor.pct ? limite : peor))
  // The steps go from worst to mildest, and the first that fits decides: 104 stops here, 95 at the
  // next one, 89 at «Ojo con».
  if (pct >= 100)
    return {
      texto: `${nombre}: se acabó el cupo`,
      detalle: `Llegó al 100 %${por ? ` del ${por}` : ''}. ${area}.`,
      tono: 'mal',
    }
  if (pct >= 90)
    return {
      texto: `${nombre} casi al tope`,
      detalle: `Va por el ${pct} %${por ? ': hoy se podría cortar' : ''}. ${area}.`,
      tono: 'mal',
    }
  if (pct >= 70)
    return {
      // «Memoria» va en minúscula y «MB» se queda como está.
      texto: `Ojo con ${nombre.replace(/\p{Lu}(?=\p{Ll})/gu, letra => letra.toLowerCase())}`,
      detalle: `Va por el ${pct} % del cupo. Nada se corta todavía.`,
      tono: 'cuidado',
    }
  return {
    texto: 'Todo en calma',
    detalle: `Lo que más gasta va por el ${pct} % de su límite${enCasa ? '' : ' gratuito'}.`,
    tono: 'bien',
  }
}

function comparadoConAyer({ hoy, producto }: DatosPanel): string {
  // The last point of the series is today, so yesterday is the one before it. With fewer than two
  // points there is nothing to compare and the answer is an empty text.
  const ayer = producto.serieDau.at(-2)?.n
  if (ayer === undefined) return ''
  // 43 today against 38 yesterday gives 5, «5 más que ayer»; the sign only chooses the word.
  const diferencia = hoy.activos - ayer
  if (!diferencia) return 'igual que ayer'
  return `${Math.abs(diferencia)} ${diferencia > 0 ? 'más' : 'menos'} que ayer`
}

export const reportesNuevos = ({ reportes = [] }: Pick<DatosPanel, 'reportes'>) =>
  reportes.filter(({ estado }) => estado === 'nuevo').length

export type ResumenPanel = ReturnType<typeof resumenDelPanel>

/** Lo que cabe en la tarjeta que abre el panel. */
export function resumenDelPanel(datos: DatosPanel) {
  // Called without enCasa because that only changes the detail, which the card does not use.
  const { texto, tono } = titularDelConsumo(datos)
  return {
    texto,
    tono,
    personas: datos.hoy.activos,
    comparado: comparadoConAyer(datos),
    serie: datos.producto.serieDau.slice(-14).map(({ n }) => n),
    reportesNuevos: reportesNuevos(datos),
  }
}

/** Los 14 últimos días, hoy el último. */
export function ultimosDias(ahora = Date.now()): string[] {
  const hoy = claveEnCaracas(new Date(ahora))
  // Counts from 13 days back (i = 0) up to today (i = 13), so it always gives 14 keys, oldest
  // first.
  return Array.from({ length: 14 }, (_, i) => sumarDiasAClave(hoy, i - 13))
}

export function informeResumen(
  datos: DatosPanel,
  { enCasa, ahora, esperan, pide }: OpcionesInforme,
): BloqueInforme[] {
  const { personas, comparado, serie } = resumenDelPanel(datos)
  // The last 14 recorded days, which can be fewer than 14. The movements below go by the calendar
  // instead.
  const catorce = datos.dias.slice(-14)
  // Adds up the events of each date, with 0 for a day that had none. Since there are always 14
  // days, the last one exists and is today's total.
  const movimientos = ultimosDias(ahora).map(dia =>
    datos.eventosPorDia.reduce((suma, evento) => suma + (evento.dia === dia ? evento.n : 0), 0),
  )
  const quienes = datos.personasConMovimientoHoy
  // An empty comparison with yesterday gives way to a plain explanation. «hechos por» appears only
  // when there are both people and movements, so it never credits someone with zero.
  return [
    { t: 'titular', ...veredicto(titularDelConsumo(datos, enCasa), esperan, pide) },
    {
      t: 'cifras',
      items: [
        {
          valor: cifraCompacta(personas),
          etiqueta: 'conectados hoy',
          nota: comparado || 'abrieron la app, para lo que sea',
          serie,
          ir: { vista: 'personas' },
        },
        {
          valor: cifraCompacta(movimientos.at(-1)!),
          etiqueta: 'movimientos hoy',
          nota:
            quienes && movimientos.at(-1) ? `hechos por ${cuantos(quienes, 'persona')}` : 'toca para verlos',
          serie: movimientos,
          ir: { vista: 'movimiento', filtro: 'todo' },
        },
        {
          valor: cifraCompacta(datos.hoy.campos.minutosVoz ?? 0),
          etiqueta: 'minutos de voz',
          nota: `hoy, entre todos · ${enCasa ? 'toca para verlos' : 'toca para el gasto'}`,
          serie: catorce.map(({ campos }) => campos.minutosVoz ?? 0),
          ir: { vista: 'voz' },
        },
      ],
    },
    ...bloqueDePermisos(datos.permisos),
    {
      t: 'anillos',
      titulo: enCasa ? 'Límites de este servidor' : 'Límites gratuitos de hoy',
      nota: enCasa
        ? 'Toca un anillo para ver su detalle.'
        : 'Se revisan cada 4 horas (los de Cloudflare, cada media hora y con sus cifras oficiales). Te llega una alerta al 70, 90 y 100 %. Toca un anillo para ver su detalle.',
      items: datos.limites.map(limite => ({ ...anilloDeLimite(limite), filas: diaADia(limite, catorce) })),
    },
    ...loQueMasGasta(datos.hoy.campos),
    ...serieDeDias(
      'Lecturas por día',
      'lecturas',
      catorce.map(({ dia, campos }) => ({ dia, n: campos.lecturas ?? 0 })),
    ),
  ]
}

/**
 * 11 used out of 50 per day reads «11 de 50 al día»; without a period the ending is dropped. An
 * unknown key keeps the name that came with the limit.
 */
export const anilloDeLimite = ({ clave, nombre, pct, usado, tope, por }: LimitePanel): AnilloInforme => ({
  nombre: NOMBRES_LIMITE[clave] ?? nombre,
  pct,
  nota: `${cifraCompacta(usado)} de ${cifraCompacta(tope)}${por ? ` al ${por}` : ''}`,
})

/**
 * The rows behind a ring: today first, then the earlier days. Today's row uses the limit's own
 * percentage, not one worked out from the daily counts.
 */
function diaADia(limite: LimitePanel, ultimos: DatosPanel['dias']) {
  const { clave, pct, tope, por, area } = limite
  // Lo que vale para ahora no se cuenta por días: sólo se sabe de ellos si el límite trae los suyos.
  const contados = por ? ultimos.map(({ dia, campos }) => ({ dia, n: campos[clave] ?? 0 })) : []
  // The limit's own days win over the counted ones. Today is removed by its date because it gets
  // its own row, and would otherwise appear twice.
  const antes = (limite.dias ?? contados).filter(({ dia }) => dia !== ultimos.at(-1)?.dia)
  const filas = antes.map(({ dia, n }) => {
    const fila = { nombre: diaCorto(dia), valor: cifraCompacta(n), tono: 'neutro' as Tono }
    // A past day gets a percentage only against a daily quota, and a quota of 0 would divide by
    // zero. Other rows stay neutral.
    if (por !== 'día' || !tope) return fila
    // 30,000 out of 50,000 gives 60.
    const delTope = Math.round((n / tope) * 100)
    return { ...fila, nota: `${delTope} % del tope diario`, tono: tonoDePorcentaje(delTope) }
  })
  const hoy = {
    nombre: `Hoy: ${anilloDeLimite(limite).nota}`,
    valor: `${pct} %`,
    nota: area,
    tono: tonoDePorcentaje(pct),
  }
  // The days arrive oldest first, so reversing them puts yesterday right under today.
  return [hoy, ...filas.reverse()]
}

function loQueMasGasta(campos: Record<string, number>): BloqueInforme[] {
  // Only the keys that start with «l:» count here, and the six largest stay. The prefix is cut off
  // later to look up the name.
  const mayores = Object.entries(campos)
    .filter(([clave]) => clave.startsWith('l:'))
    .sort(([, a], [, b]) => b - a)
    .slice(0, 6)
  // The total covers only those six, so each percentage is a share of what is shown: 30 and 10
  // give 75 % and 25 %. With a total of 0 there is no block, which also avoids dividing by zero.
  const total = mayores.reduce((suma, [, n]) => suma + n, 0)
  if (!total) return []
  const items = mayores.map(([clave, n]) => {
    const coleccion = clave.slice(2)
    return {
      nombre: NOMBRES_COLECCION[coleccion] ?? coleccion,
      valor: n,
      texto: `${Math.round((n / total) * 100)} %`,
    }
  })
  return [{ t: 'barras', titulo: 'Lo que más gasta hoy', items }]
}

/** Hasta que dos días tienen algo, no hay nada que comparar. */
export const serieDeDias = (
  titulo: string,
  unidad: string,
  puntos: Bloque<'serie'>['puntos'],
): BloqueInforme[] =>
  puntos.filter(({ n }) => n > 0).length > 1 ? [{ t: 'serie', titulo, unidad, puntos }] : []

/** A quién le falta algo sin lo que la aplicación no funciona bien: primero, los que no pueden hablar en la sala. */
function filasDePermisos(permisos: DatosPanel['permisos']) {
  // The value counts only the important permissions, while the note names all that are missing.
  // Worst colour goes first, then whoever lacks more; cuantos exists just for that order and is
  // removed at the end so it does not reach the row.
  return (permisos?.lista ?? [])
    .map(alguien => ({ ...alguien, importantes: permisosImportantes(alguien.faltan) }))
    .filter(({ importantes }) => importantes.length > 0)
    .map(({ uid, nombre, faltan, importantes }) => ({
      nombre: nombre || 'Sin nombre',
      uid,
      valor: `${importantes.length === 1 ? 'falta' : 'faltan'} ${importantes.length}`,
      nota: nombresDePermisos(faltan),
      tono: (importantes.includes('microfono') ? 'mal' : 'cuidado') as Tono,
      cuantos: importantes.length,
    }))
    .sort((a, b) => GRAVEDAD.indexOf(b.tono) - GRAVEDAD.indexOf(a.tono) || b.cuantos - a.cuantos)
    .map(({ cuantos: _, ...fila }) => fila)
}

/**
 * Three outcomes: nothing if no phone was checked, a reassuring note if nobody lacks anything
 * important, or the list of people.
 */
function bloqueDePermisos(permisos: DatosPanel['permisos']): BloqueInforme[] {
  // Sin ningún teléfono revisado no se sabe nada.
  if (!permisos?.revisadas) return []
  const { revisadas } = permisos
  const items = filasDePermisos(permisos)
  if (!items.length) {
    const quien =
      revisadas === 1 ? 'el teléfono revisado tiene' : `los ${revisadas} teléfonos revisados tienen`
    return [{ t: 'nota', texto: `✓ Permisos: ${quien} todo lo importante aceptado.` }]
  }
  // The number of phones checked is not the number of rows: the title counts the people missing
  // something, this the phones looked at.
  const revisados = revisadas === 1 ? '1 teléfono que se revisó' : `${revisadas} teléfonos que se revisaron`
  return [
    {
      t: 'filas',
      titulo: `⚠️ Les faltan permisos (${items.length})`,
      nota: `De ${revisados} en 30 días. Díselo con su nombre: en Ajustes del teléfono → Aplicaciones → Pradelo → Permisos.`,
      items,
    },
  ]
}
