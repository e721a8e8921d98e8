import type { ResultadoDeUno, ResultadoLlamada } from './llamar.ts'

/** Qué pasó con la llamada en el teléfono de cada uno. */

/** Lo que se espera a que un teléfono diga si sonó. */
export const ESPERA_ACUSE_MS = 60_000

export type ComoFue =
  'sono' | 'frenado' | 'esperando' | 'sin-respuesta' | 'app-vieja' | 'no-esta' | 'fallo' | 'sin-confirmar'

const SIN_ACUSE: Record<string, ComoFue> = {
  'sin-token': 'app-vieja',
  'no-registrado': 'no-esta',
  fallo: 'fallo',
  'solo-tema': 'sin-confirmar',
}

type Enviada = Extract<ResultadoLlamada, { enviado: true }>

export function comoFue(
  { estado }: Pick<ResultadoDeUno, 'estado'>,
  { vuelta, en }: Pick<Enviada, 'vuelta' | 'en'>,
  ahora: number,
): ComoFue {
  const sinEsperar = SIN_ACUSE[estado] ?? (vuelta ? undefined : 'sin-confirmar')
  return sinEsperar ?? (ahora - en < ESPERA_ACUSE_MS ? 'esperando' : 'sin-respuesta')
}

export const QUE_PASO: Record<ComoFue, string> = {
  sono: 'Le sonó',
  frenado: 'Le llegó, pero su móvil frenó el timbre',
  esperando: 'Esperando a que su móvil conteste…',
  'sin-respuesta': 'No contestó en un minuto',
  'app-vieja': 'No le suena: su teléfono no está apuntado',
  'no-esta': 'No le suena: cambió de teléfono',
  fallo: 'No le sonó: el aviso no salió',
  'sin-confirmar': 'Enviada, sin confirmación',
}

const A_NADIE: ComoFue[] = ['app-vieja', 'no-esta', 'fallo']

/** Lo que hay que saber antes de mirar uno por uno. */
export function resumenDeLlamada(como: ComoFue[]): string {
  if (como.length === 0) return 'Ya están todos: no falta nadie a quien llamar.'
  if (como.every(uno => A_NADIE.includes(uno))) return 'No le sonó a nadie. Mándales el enlace de la sala.'
  const faltan = como.filter(uno => A_NADIE.includes(uno)).length
  return faltan === 0 ? 'Llamada enviada.' : `Llamada enviada. A ${faltan} de ${como.length} no les suena.`
}
