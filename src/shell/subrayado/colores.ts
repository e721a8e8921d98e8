/** Cómo se ve cada uno lo dice marcas.css. */
export const COLORES_SUBRAYADO = {
  oro: { nombre: 'Oro', significa: 'Promesas de Dios' },
  cielo: { nombre: 'Cielo', significa: 'Quién es Dios' },
  esmeralda: { nombre: 'Verde', significa: 'Muy importante' },
  morado: { nombre: 'Morado', significa: 'Misericordia' },
}

export type IdSubrayado = keyof typeof COLORES_SUBRAYADO

export const ORDEN_COLORES_SUBRAYADO: readonly IdSubrayado[] = ['oro', 'cielo', 'esmeralda', 'morado']

/** Lo que no es uno de los cuatro se ve en oro. */
export const colorDeSubrayado = (id?: string): IdSubrayado =>
  ORDEN_COLORES_SUBRAYADO.find(color => color === id) ?? 'oro'
