/**
 * Names four highlight colours and their meanings; the id type follows the table, but a new colour
 * must also be added to the order list by hand.
 */
export const COLORES_SUBRAYADO = {
  oro: { nombre: 'Oro', significa: 'Promesas de Dios' },
  cielo: { nombre: 'Cielo', significa: 'Quién es Dios' },
  esmeralda: { nombre: 'Verde', significa: 'Muy importante' },
  morado: { nombre: 'Morado', significa: 'Misericordia' },
}

export type IdSubrayado = keyof typeof COLORES_SUBRAYADO

export const ORDEN_COLORES_SUBRAYADO: readonly IdSubrayado[] = ['oro', 'cielo', 'esmeralda', 'morado']
