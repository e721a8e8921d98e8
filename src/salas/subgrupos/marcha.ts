import type { SubgruposEnMarcha } from '../tipos.ts'

/** Pasada su hora ya no cuentan, aunque el teléfono que los abrió no los cerrara. Sin hora, duran hasta que los cierre. */
export const siguenEnMarcha = (
  grupos: SubgruposEnMarcha | undefined,
  ahora: number,
): grupos is SubgruposEnMarcha => grupos !== undefined && (!grupos.hasta || ahora < grupos.hasta)
