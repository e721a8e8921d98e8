import type { IdTimbre } from './timbres.ts'

/** Suena hasta que se para. */
export function sonarTimbre(_timbre: IdTimbre, _volumen = 0.7) {}

export function pararTimbre() {}

/** Vuelve a intentarlo si el navegador no dejó sonar. */
export function reanudarTimbre() {}

/** Debería estar sonando, y el navegador no deja. */
export function timbreMudo(): boolean {
  return false
}
