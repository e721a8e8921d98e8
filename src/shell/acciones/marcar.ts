import type { SucesoAgenda } from '../../rutina/tipos.ts'

/** Apunta lo que pasó ese día con algo de la agenda, y dice la frase que toca. */
export function marcarSuceso(
  _suceso: SucesoAgenda,
  _estado: 'cumplido' | 'saltado',
  _fecha: string,
  _excusa?: string,
) {}

export function deshacerMarca(_suceso: SucesoAgenda, _fecha: string) {}
