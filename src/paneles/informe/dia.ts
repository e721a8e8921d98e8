/*
 * Tells one day whole: who came in, who was missing, what they did, which phones failed and what
 * people wrote. A list of blocks starts with the headline, the figures and the chart, and the rest
 * is pushed onto it in reading order, so moving a step moves it on screen. Some lists vanish when
 * empty, while others stay to say that nothing happened. People keep their `uid` in the rows so
 * that their name can open their profile; alarms are the exception and name nobody.
 */
import type { DatosPanel, ReporteDelDia } from '../../mantenimiento/metricas/datosPanel.ts'
import { conMayuscula, recortar } from '../../shell/textos.ts'
import { cuantos, diaCorto, fechaLargaDelDia, horaDe } from '../cifras/formatos.ts'
import {
  nombreDeFuncion,
  nombresDePermisos,
  permisosImportantes,
  TIPOS_EVENTO,
} from '../cifras/vocabulario.ts'
import { agrupar } from './agrupar.ts'
import type { BloqueInforme, FilaInforme, OpcionesInforme, Tono } from './bloques.ts'
import { preguntaYRespuesta } from './buzon.ts'
import { comoSeLlama } from './personas.ts'
import { anilloDeLimite } from './resumen.ts'

/**
 * These two helpers share their name with fields of the data. Where both are needed, the field is
 * renamed when destructured (`veces: suyas`, `personas: cuantas`) so that it does not hide the
 * helper.
 */
const veces = (n: number) => cuantos(n, 'vez', 'veces')
const personas = (n: number) => cuantos(n, 'persona')

export function informeDia({ reporteDia, voz }: DatosPanel, { enCasa }: OpcionesInforme): BloqueInforme[] {
  // Without a report there is just one note, and everything below can count on having it.
  if (!reporteDia)
    return [
      {
        t: 'nota',
        texto: enCasa
          ? 'De ese día no hay nada apuntado.'
          : 'El portero todavía no da el reporte del día: se activa al publicar la versión nueva del portero.',
      },
    ]
  const { semana, entraron, nuevas, faltaron, conFallos, reportes, preguntas, consumo } = reporteDia
  // People who came in that day; the same number closes the series of the week, the chart and the
  // title of the list.
  const n = entraron.length
  // Las mismas personas de las que son los minutos: lo que cuentan los teléfonos puede tardar horas en llegar.
  const enSalas =
    voz?.dias.find(({ dia }) => dia === reporteDia.dia)?.personas ??
    reporteDia.movimientos.find(({ tipo }) => tipo === 'conexion')?.personas ??
    0
  // Indexed by `uid` to find each person's phone without going through the list again; if a `uid`
  // came twice, the last one would stay.
  const telefonos = new Map(reporteDia.moviles.map(movil => [movil.uid, movil]))
  // With `||`, an empty model also falls back to the text, not just a person without a phone in
  // the list.
  const telefonoDe = (uid: string) => telefonos.get(uid)?.telefono || 'teléfono sin dato'

  // `semana` brings the earlier days, so this day is added at the end of both series: seven days
  // before give eight points.
  const bloques: BloqueInforme[] = [
    titular(reporteDia, enSalas),
    {
      t: 'cifras',
      items: [
        { valor: `${n}`, etiqueta: 'entraron', serie: [...semana.map(({ personas }) => personas), n] },
        { valor: `${nuevas.length}`, etiqueta: nuevas.length === 1 ? 'nuevo' : 'nuevos' },
        { valor: `${enSalas}`, etiqueta: 'en salas' },
        { valor: `${faltaron.length}`, etiqueta: 'no entraron' },
        { valor: `${conFallos.length}`, etiqueta: 'con fallos' },
        { valor: `${reportes.length}`, etiqueta: reportes.length === 1 ? 'reporte' : 'reportes' },
      ],
    },
    {
      t: 'serie',
      titulo: 'Personas cada día (la semana anterior y este día)',
      unidad: 'personas',
      puntos: [...semana.map(({ dia, personas }) => ({ dia, n: personas })), { dia: reporteDia.dia, n }],
    },
  ]
  /** Una lista que sin nadie no se enseña. */
  const siHay = (titulo: string, items: FilaInforme[], nota?: string) =>
    items.length && bloques.push({ t: 'filas', titulo, nota, items })

  // Each call pushes its block at once, or nothing if the list is empty.
  siHay(
    '🆕 Nuevos',
    nuevas.map(({ uid, nombre }) => ({
      nombre: comoSeLlama(nombre),
      valor: 'se registró',
      tono: 'bien',
      uid,
    })),
  )
  // Shown even with nobody, as «Entraron (0)», unlike the lists that go through `siHay`.
  bloques.push({
    t: 'filas',
    titulo: `🟢 Entraron (${n})`,
    items: entraron.map(({ uid, nombre }) => {
      const movil = telefonos.get(uid)
      // Without a known phone the note stays `undefined` and the row does without it.
      const nota = movil && `Android ${movil.android} · APK ${movil.apk}`
      return { nombre: comoSeLlama(nombre), valor: telefonoDe(uid), nota, uid }
    }),
  })
  siHay(
    '💤 No entraron (sí venían en los 14 días anteriores)',
    faltaron.map(({ uid, nombre, ultimo }) => ({
      nombre: comoSeLlama(nombre),
      valor: `última vez ${diaCorto(ultimo)}`,
      tono: 'cuidado',
      uid,
    })),
    'Para escribirles con cariño: tocar el nombre abre su ficha.',
  )
  bloques.push(...loQueHicieron(reporteDia))
  // With failures, one row per person; without them, one row that says so. That row changes its
  // words if there are reports, so as not to claim that nobody had trouble.
  bloques.push(
    conFallos.length
      ? {
          t: 'filas',
          titulo: `⚠️ Con algún fallo (${conFallos.length})`,
          nota: 'El detalle técnico de cada uno está en el registro de fallos.',
          items: conFallos.map(({ uid, nombre }) => {
            return { nombre: comoSeLlama(nombre), valor: telefonoDe(uid), tono: 'cuidado', uid }
          }),
        }
      : {
          t: 'filas',
          titulo: '⚠️ Fallos',
          items: [
            {
              // Lo que cuenta la gente sale más abajo.
              nombre: reportes.length
                ? 'La app no falló sola en ningún teléfono'
                : 'Ningún teléfono avisó de un fallo',
              valor: '✓',
              tono: 'bien',
            },
          ],
        },
  )
  // Lacking an important permission is what puts someone on the list; once there, the row counts
  // everything they lack, important or not.
  const sinPermisos = reporteDia.permisos.lista.filter(({ faltan }) => permisosImportantes(faltan).length)
  siHay(
    `🔐 Les faltan permisos (${sinPermisos.length})`,
    sinPermisos.map(({ uid, nombre, faltan }) => ({
      nombre: comoSeLlama(nombre),
      valor: `faltan ${faltan.length}`,
      nota: nombresDePermisos(faltan),
      tono: 'cuidado',
      uid,
    })),
  )
  // Versions go in descending text order. The comparison has no case for equals because `agrupar`
  // gives each version just once.
  siHay(
    '📲 Versiones que usaron',
    agrupar(reporteDia.versiones, ({ version }) => version)
      .sort(([una], [otra]) => (una < otra ? 1 : -1))
      .map(([version, gente]) => {
        const nota = gente.map(({ nombre }) => comoSeLlama(nombre)).join(', ')
        return { nombre: version, valor: `${gente.length}`, nota }
      }),
  )
  // `escrito` is what `paraUnChat` looks at to leave the block out when several sections go
  // together. It is only set when there are reports, so the row saying that nobody wrote can still
  // travel. A report with the uid 'sin-cuenta' loses it, since it has no profile to open.
  bloques.push({
    t: 'filas',
    titulo: `📝 Reportes (${reportes.length})`,
    escrito: reportes.length > 0,
    items: reportes.length
      ? reportes.map(({ uid, nombre, automatico, en, texto }) => ({
          nombre: comoSeLlama(nombre, 'Alguien') + (automatico ? ' · automático' : ''),
          valor: horaDe(en),
          nota: `«${recortar(texto, 240)}»`,
          tono: 'cuidado',
          uid: uid === 'sin-cuenta' ? undefined : uid,
        }))
      : [{ nombre: 'Nadie avisó de un fallo ni pidió una mejora', valor: '✓', tono: 'bien' }],
  })
  // Here `escrito` needs no condition: the block exists only when there are questions.
  if (preguntas.length)
    bloques.push({
      t: 'filas',
      titulo: `🤖 Preguntas al asistente (${preguntas.length})`,
      escrito: true,
      items: preguntas.map(({ uid, nombre, en, pregunta, respuesta }) => ({
        nombre: comoSeLlama(nombre, 'Alguien'),
        valor: horaDe(en),
        nota: preguntaYRespuesta(pregunta, respuesta, 200),
        uid,
      })),
    })
  if (consumo.limites.length)
    bloques.push({
      t: 'anillos',
      titulo: '💡 Consumo del día',
      nota: enCasa
        ? 'Cuánto se usó de lo que cabe en este servidor.'
        : 'Cuánto se gastó de los cupos gratuitos.',
      items: consumo.limites.map(anilloDeLimite),
    })
  return bloques
}

/**
 * Compares the day with the average of the days before it and picks the tone for the whole report.
 */
function titular(reporte: ReporteDelDia, enSalas: number): BloqueInforme {
  const { dia, registradas, semana, entraron, nuevas, conFallos, consumo } = reporte
  const n = entraron.length
  // The `|| 1` avoids dividing 0 by 0: without earlier days the average is 0, and the sentence
  // about the week is not shown.
  const media = semana.reduce((suma, { personas }) => suma + personas, 0) / (semana.length || 1)
  // Rounded to whole people. With 70 over 7 days the average is 10, and 12 people give «2 más».
  // With an average of 10.4, 10 people read as «igual», though the tone, which uses the exact
  // average, stays 'neutro'.
  const diferencia = Math.round(n - media)
  const comparado = diferencia ? `${Math.abs(diferencia)} ${diferencia > 0 ? 'más' : 'menos'}` : 'igual'
  const tono = (): Tono => {
    // Three people with failures, or one limit at 90 % or more, outweigh a day with good
    // attendance.
    if (conFallos.length > 2 || consumo.limites.some(({ pct }) => pct >= 90)) return 'cuidado'
    return n >= media ? 'bien' : 'neutro'
  }
  // The pieces that do not apply are `0`, and `filter(Boolean)` removes them so that no loose zero
  // gets into the text.
  return {
    t: 'titular',
    texto: `${conMayuscula(fechaLargaDelDia(dia))}: entraron ${n} de ${registradas}`,
    detalle: [
      semana.length && `La semana iba en ${Math.round(media)} al día (${comparado}).`,
      nuevas.length && `${cuantos(nuevas.length, 'persona nueva', 'personas nuevas')}.`,
      enSalas
        ? `${cuantos(enSalas, 'persona entró', 'personas entraron')} a una sala.`
        : 'Nadie entró a una sala.',
      conFallos.length ? `${conFallos.length} con algún fallo.` : 'Sin fallos.',
    ]
      .filter(Boolean)
      .join(' '),
    tono: tono(),
  }
}

/**
 * One block for each kind of movement, in the order they arrive, and then the bars with the first
 * 12 functions at most. Without functions it adds no bars.
 */
const loQueHicieron = ({ movimientos, funciones }: ReporteDelDia): BloqueInforme[] => [
  ...movimientos
    // Un portero más nuevo puede contar algo que aquí aún no tiene nombre.
    .filter(({ tipo }) => Object.hasOwn(TIPOS_EVENTO, tipo))
    .map((movimiento): BloqueInforme => {
      // The filter above guarantees this entry; without it, an unknown type would break the
      // destructuring.
      const { emoji, varios } = TIPOS_EVENTO[movimiento.tipo]
      const cuanto = [veces(movimiento.veces), personas(movimiento.personas)]
      // Leaves before `quienes` is read: for alarms only the totals come out, with no names, hours
      // or details.
      if (movimiento.tipo === 'alarma')
        return {
          t: 'filas',
          titulo: `${emoji} ${varios}`,
          nota: 'Privado: sin nombres ni títulos.',
          items: [{ nombre: 'Movimientos en alarmas', valor: cuanto.join(' · ') }],
        }
      // Someone who did it several times shows how many; someone who did it once shows the hour.
      // Without details the note is `undefined` and not an empty text.
      return {
        t: 'filas',
        titulo: `${emoji} ${varios} · ${cuanto.join(', ')}`,
        items: movimiento.quienes.map(({ uid, nombre, veces: suyas, primera, detalles }) => ({
          nombre: comoSeLlama(nombre),
          valor: suyas > 1 ? veces(suyas) : horaDe(primera),
          nota: detalles.join(' · ') || undefined,
          uid,
        })),
      }
    }),
  ...(funciones.length
    ? [
        {
          t: 'barras' as const,
          titulo: 'Lo más usado (personas distintas)',
          items: funciones.slice(0, 12).map(({ funcion, personas: cuantas, veces: n }) => ({
            nombre: nombreDeFuncion(funcion),
            valor: cuantas,
            texto: `${personas(cuantas)} · ${veces(n)}`,
          })),
        },
      ]
    : []),
]
