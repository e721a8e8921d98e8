import type { OrdenLectura } from '../../devocional/orden.ts'
import { nombreBonito, primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { quienComenta } from '../../salas/comentario/quien.ts'
import { type EnSala, entroDe, esAnfitrion, miPersona } from '../../salas/enSala/estado.ts'
import { totalDeTrozos } from '../../salas/lectura/quien.ts'
import { miTurno } from '../../salas/turnos/misTurnos.ts'

/** «menos de 1 min», «~7 min», «~1 h 5 min». */
export function cuantoFalta(segundos: number): string {
  if (segundos < 45) return 'menos de 1 min'
  const minutos = Math.round(segundos / 60)
  return minutos < 60 ? `~${minutos} min` : `~${Math.floor(minutos / 60)} h ${minutos % 60} min`
}

export interface MiLugar {
  texto: string
  /** En cuánto. */
  cuando?: string
  /** Soy el siguiente. */
  yaCasi?: boolean
  /** Lo que puedo decir: que hoy sí leo. */
  escucho?: boolean
}

/** Qué me toca en la lectura mientras lee otro. */
export function miLugar(sala: EnSala): MiLugar {
  const { faltan, turno } = miTurno(sala)
  if (faltan === 1 && turno) {
    const cuando = turno.empiezaEn < 45 ? 'en un momento' : cuantoFalta(turno.empiezaEn)
    return { texto: '¡Ya casi! Falta 1 turno', cuando, yaCasi: true }
  }
  if (faltan > 1 && turno)
    return { texto: `Te toca en ${faltan} turnos`, cuando: cuantoFalta(turno.empiezaEn) }
  if (miPersona(sala)?.escucha && !esAnfitrion(sala)) return { texto: 'Hoy sólo escuchas', escucho: true }
  const estoy = sala.orden?.lista.some(({ uid }) => uid === sala.yo.uid)
  return { texto: estoy ? 'Hoy ya no te toca leer' : 'Escuchas la lectura' }
}

/** «Trozo 2 de 9 · 12 conectados · 3 no conectados · hoy comenta María». */
export function resumenDeTurnos(sala: EnSala): string {
  const { orden, gente, ficha } = sala
  const total = totalDeTrozos(sala)
  const lista = orden?.lista ?? []
  // Sin el orden no se sabe a quién se espera, pero sí quién está.
  const estan = orden
    ? lista.filter(({ uid = '' }) => entroDe(uid, gente) !== undefined).length
    : gente.length
  const comenta = quienComenta(sala)
  return [
    `Trozo ${Math.min((ficha?.lectura?.trozo ?? 0) + 1, total)} de ${total}`,
    estan === 1 ? '1 conectado' : `${estan} conectados`,
    estan < lista.length && `${lista.length - estan} no`,
    comenta && `hoy comenta ${comenta.uid === sala.yo.uid ? 'tú' : primerNombre(comenta.nombre)}`,
  ]
    .filter(Boolean)
    .join(' · ')
}

/** «🔟», «1️⃣2️⃣». */
const enTecla = (numero: number) =>
  numero === 10 ? '🔟' : [...String(numero)].map(cifra => `${cifra}\uFE0F\u20E3`).join('')

/** El orden de lectura como se manda al grupo. */
export function ordenParaCompartir(
  lista: OrdenLectura['lista'],
  estaDentro: (uid?: string) => boolean,
  comenta?: string,
): string {
  const dentro = lista.filter(({ uid }) => estaDentro(uid)).length
  return [
    ...(comenta ? ['🍥 *Hoy continúa el comentario de:*', `📌 *${nombreBonito(comenta)}*`, ''] : []),
    '📖 *ORDEN DE LECTURA BÍBLICA DE HOY*',
    '',
    ...lista.map(
      ({ uid, nombre }, i) => `${enTecla(i + 1)} ${nombreBonito(nombre)} ${estaDentro(uid) ? '🟢' : '⚪'}`,
    ),
    '',
    `🟢 conectados: ${dentro} · ⚪ no conectados: ${lista.length - dentro}`,
  ].join('\n')
}
