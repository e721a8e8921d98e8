/*
 * Works out how the application does with its people: visitors, retention, voice joins, failures
 * and versions. medirProducto loads 30 days of visits into one set of uids per day, and the visit
 * figures come from combining those sets; voice, phone counters and devices have their own
 * queries. Percentages go through porciento, which gives null while there is too little history or
 * nobody to divide by.
 */
import type { Producto } from '../../../../src/mantenimiento/metricas/datosPanel.ts'
import { compararVersiones } from '../../../../src/mantenimiento/version/vigente.ts'
import { COMUNIDADES } from '../../../../src/shell/comunidades.ts'
import { diasEntre, sumarDiasAClave } from '../../../../src/shell/fechas.ts'
import type { Libro } from './libro.ts'

/** Con menos días, «el 100 %» sería una persona. */
const DIAS_PARA_JUZGAR = 7
/**
 * Looked up on import, so without a community whose id is voz the module fails to load.
 */
const MADRUGADA = COMUNIDADES.find(({ id }) => id === 'voz')!.canal

/** Cómo le va a la aplicación con su gente. `miembros`, los de la madrugada; `vigente`, la última versión, si se sabe. */
export function medirProducto(libro: Libro, miembros: Set<string>, vigente?: string): Producto {
  const { filas, hoy, primero, cuentas, ultimos, conocidos } = libro
  const yaSeSabe = diasEntre(primero, hoy) >= DIAS_PARA_JUZGAR
  const porciento = (parte: number, todo: number, decimales = 0) =>
    yaSeSabe && todo > 0 ? Math.min(100, Number(((parte / todo) * 100).toFixed(decimales))) : null

  const visitas = filas<{ dia: string; uid: string }>('SELECT * FROM visitas WHERE dia >= ?', ultimos(30)[0])
  const vinieron = new Map(
    [...Map.groupBy(visitas, ({ dia }) => dia)].map(([dia, suyas]) => [
      dia,
      new Set(suyas.map(({ uid }) => uid)),
    ]),
  )
  const quienes = (dias: string[]) => new Set(dias.flatMap(dia => [...(vinieron.get(dia) ?? [])]))
  const serieDau = conocidos(30).map(dia => ({ dia, n: vinieron.get(dia)?.size ?? 0 }))
  const media = (dias: typeof serieDau) => dias.reduce((suma, { n }) => suma + n, 0) / dias.length
  // Today is still under way, so the mean takes up to seven finished days before it; dauMedio is
  // left out if there are none.
  const enteros = serieDau.slice(0, -1).slice(-7)
  const deLaSemana = quienes(ultimos(7))
  const mau = quienes(ultimos(30)).size

  /** De las cuentas que se hicieron entre tantos días atrás y un mes más, las que vinieron ese día suyo. */
  function siguen(dias: number) {
    const suDia = (creada: string) => sumarDiasAClave(creada, dias)
    const suyas = cuentas.filter(({ creada }) => deHace(creada, dias) && suDia(creada) >= primero)
    const vuelven = suyas.filter(({ uid, creada }) => vinieron.get(suDia(creada))?.has(uid))
    return { pct: porciento(vuelven.length, suyas.length), base: suyas.length }
  }
  function deHace(creada: string, dias: number) {
    const hace = diasEntre(creada, hoy)
    // For dias = 7 this takes accounts made 8 to 36 days ago. Their seventh day then falls 1 to 29
    // days ago: already finished, and inside the 30 days loaded in vinieron.
    return hace > dias && hace < dias + 30
  }

  const antes = quienes(ultimos(7, sumarDiasAClave(hoy, -14)))
  // fieles came both in the week 20 to 14 days ago and in the one 13 to 7 days ago; curr is the
  // share of them who also came in the last seven days.
  const fieles = [...quienes(ultimos(7, sumarDiasAClave(hoy, -7)))].filter(uid => antes.has(uid))

  const enMadrugada = filas<{ dia: string; uid: string }>(
    'SELECT dia, uid FROM vozGente WHERE sala = ? AND dia >= ?',
    MADRUGADA,
    ultimos(37)[0],
  )
  const suMadrugada = Map.groupBy(enMadrugada, ({ uid }) => uid)
  const nuevas = cuentas.filter(({ creada }) => deHace(creada, 7) && creada >= primero)
  // Members who were in the room before their seventh day. The query above covers 37 days because
  // the oldest of nuevas signed up 36 days ago.
  const enganchadas = nuevas.filter(
    ({ uid, creada }) =>
      miembros.has(uid) && suMadrugada.get(uid)?.some(({ dia }) => dia < sumarDiasAClave(creada, 7)),
  )

  // Sin cuenta no se entra en ninguna sala: lo que diga de ellas quien no la tiene no cuenta.
  const deTelefonos = filas<{ uid: string; nombre: string; valor: number }>(
    `SELECT uid, nombre, sum(valor) AS valor FROM cifras
    WHERE dia >= ? AND uid != '' AND nombre IN ('vozUnionOk', 'vozUnionFallo', 'vozUnionMs', 'vozSalidaTemprana', 'fallosApp')
    GROUP BY uid, nombre`,
    ultimos(7)[0],
  )
  const suma = (cual: string) =>
    deTelefonos.reduce((suma, { nombre, valor }) => suma + (nombre === cual ? valor : 0), 0)
  const entradas = suma('vozUnionOk')
  // The GROUP BY leaves one row per person, and those who didn't visit this week are dropped, so
  // the subtraction in sinFallos can't go below zero.
  const conFallos = deTelefonos.filter(({ uid, nombre }) => nombre === 'fallosApp' && deLaSemana.has(uid))

  // Beside max(dia), SQLite takes datos from that same row, so each person counts with their
  // latest device record.
  const llevan = filas<{ datos: string }>(
    'SELECT datos, max(dia) FROM aparatos WHERE dia >= ? GROUP BY uid',
    ultimos(30)[0],
  )
    .map(({ datos }) => nombreDeVersion(JSON.parse(datos).version))
    .filter(version => /^\d/.test(version))
  // Without vigente, the highest version seen on the phones takes its place.
  const masNueva = vigente ?? llevan.toSorted(compararVersiones).at(-1)
  const alDia = llevan.filter(version => masNueva && compararVersiones(version, masNueva) >= 0)

  return {
    serieDau,
    dau: serieDau.at(-1)!.n,
    wau: deLaSemana.size,
    mau,
    ...(enteros.length > 0 && { dauMedio: media(enteros) }),
    stickiness: porciento(media(serieDau), mau),
    retencion: { d1: siguen(1), d7: siguen(7), d30: siguen(30) },
    curr: porciento(fieles.filter(uid => deLaSemana.has(uid)).length, fieles.length),
    activacion: porciento(enganchadas.length, nuevas.length),
    voz: {
      exito: porciento(entradas, entradas + suma('vozUnionFallo')),
      msMedio: yaSeSabe && entradas > 0 ? Math.round(suma('vozUnionMs') / entradas) : null,
      abandono: porciento(suma('vozSalidaTemprana'), entradas),
    },
    sinFallos: porciento(deLaSemana.size - conFallos.length, deLaSemana.size, 1),
    enUltima: porciento(alDia.length, llevan.length),
    ...(masNueva && { masNueva }),
    asistenciaPorDia: conocidos(30).map(dia => ({
      dia,
      personas: enMadrugada.filter(fila => fila.dia === dia).length,
    })),
  }
}

/** De «9.09-563fcad-1b2c3d», que es una compilación, el nombre con que se publicó. */
export const nombreDeVersion = (version: string) => version.split('-')[0]
