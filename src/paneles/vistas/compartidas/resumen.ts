/*
 * Turns the list of shared alarms into what the panel and the chat message need: people grouped by
 * answer, overall counts, and a plain text. It is all pure computation over the same records, with
 * the day key passed in by the caller, and the message reuses the counts so both places agree.
 */
import type { todasLasAlarmas } from '../../../personas/compartidas/alarmas.ts'
import { cuandoBonito, type PersonaAlarma } from '../../../personas/compartidas/registros.ts'
import { conFirma } from '../../../shell/compartir/firma.ts'

/**
 * Taken from what todasLasAlarmas resolves to, so a change in that reader shows up here as a type
 * error and there is no second definition to keep in step.
 */
export type Compartida = Awaited<ReturnType<typeof todasLasAlarmas>>[number]

/**
 * Only this one state counts as being in. Any other value, known or new, lands in the fuera group.
 */
const acepto = ({ estado }: PersonaAlarma) => estado === 'aceptada'
const cuantosDistintos = (lista: string[]) => new Set(lista).size

/** Quién está dentro, quién no quiso o se fue, y quién no ha contestado. */
export const grupoDe = ({ a, personas }: Compartida) => ({
  dentro: personas.filter(acepto),
  fuera: personas.filter(persona => !acepto(persona)),
  sinResponder: a.invitados
    .filter(uid => !personas.some(persona => persona.uid === uid))
    .map(uid => ({ uid, nombre: a.nombres[uid] || 'Hermano' })),
})

/**
 * The people of all alarms are put in one flat list, where someone in two alarms appears twice.
 * dentro removes that repetition by uid; cumplidasHoy keeps it, because completing two alarms is
 * two completions, and it does not look at estado either.
 */
export function cuentasDe(alarmas: Compartida[], hoy: string) {
  const personas = alarmas.flatMap(({ personas }) => personas)
  return {
    creadas: alarmas.length,
    activas: alarmas.filter(({ a }) => a.activa).length,
    creadores: cuantosDistintos(alarmas.map(({ a }) => a.creador)),
    dentro: cuantosDistintos(personas.filter(acepto).map(({ uid }) => uid)),
    cumplidasHoy: personas.filter(({ dias }) => dias[hoy]?.cumplido).length,
  }
}

/** Para mandarlo a un chat. */
export function textoDeCompartidas(alarmas: Compartida[], hoy: string): string {
  const { creadas, activas, creadores, dentro, cumplidasHoy } = cuentasDe(alarmas, hoy)
  // Each alarm gives two lines, which flatMap leaves at the same level as the heading so that a
  // single join builds the whole message.
  const deCadaUna = alarmas.flatMap(({ a, personas }) => {
    const nombres = personas.filter(acepto).map(({ nombre }) => nombre)
    return [
      `${a.icono} *${a.titulo}* — de ${a.nombre} · ${cuandoBonito(a)}`,
      `   Dentro: ${nombres.join(', ') || 'nadie aún'}`,
    ]
  })
  return conFirma(
    [
      '*⏰ Alarmas compartidas en Pradelo*',
      `${creadas} alarmas (${activas} activas) · ${creadores} las crearon · ${dentro} hermanos dentro · hoy ${cumplidasHoy} cumplidas`,
      '',
      ...deCadaUna,
    ].join('\n'),
  )
}
