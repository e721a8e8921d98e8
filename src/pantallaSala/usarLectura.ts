/*
 * Signature only: room, presence, voice and the verse callback go in; a LecturaViva comes out.
 */
import type { LecturaViva, PresenciaDeSala, PropsSala, SalaViva, VozDeSala } from './tipos.ts'

export declare function usarLectura(
  sala: SalaViva,
  presencia: PresenciaDeSala,
  voz: VozDeSala,
  onMarcarVerso: PropsSala['onMarcarVerso'],
): LecturaViva
