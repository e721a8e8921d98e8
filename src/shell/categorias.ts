/**
 * Lists the categories with their label and colour; `as const` keeps the ids literal, so
 * `IdCategoria` follows whatever rows are here.
 */
export const CATEGORIAS = [
  { id: 'fe', nombre: 'Fe', color: '#8a6a1e' },
  { id: 'cuerpo', nombre: 'Cuerpo', color: '#a8432c' },
  { id: 'mente', nombre: 'Mente', color: '#2f5fa8' },
  { id: 'trabajo', nombre: 'Trabajo', color: '#277a63' },
  { id: 'familia', nombre: 'Familia', color: '#7a4bb0' },
  { id: 'descanso', nombre: 'Descanso', color: '#5a6785' },
] as const

export type IdCategoria = (typeof CATEGORIAS)[number]['id']
