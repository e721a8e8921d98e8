import type { VozLectora } from './catalogo.ts'

/** «0,75×». */
export const textoVelocidad = (velocidad: number) => `${String(velocidad).replace('.', ',')}×`

const REGIONES_VOZ: Record<string, string> = {
  US: 'latina · EE. UU.',
  MX: 'México',
  419: 'Latinoamérica',
  AR: 'Argentina',
  CO: 'Colombia',
  VE: 'Venezuela',
  CL: 'Chile',
  PE: 'Perú',
  ES: 'España',
}

/** De dónde es una voz, por su idioma: «es-MX». El que no se conoce se dice tal cual. */
export function regionDeVoz(idioma: string): string {
  const region = idioma.split('-')[1]?.toUpperCase() ?? ''
  return REGIONES_VOZ[region] ?? idioma
}

const GENEROS = { mujer: 'Mujer', hombre: 'Hombre' }

/** El nombre que le da el teléfono no dice nada a nadie: se la conoce por su puesto en la lista. */
export const tituloDeVoz = ({ genero }: VozLectora, puesto: number) =>
  `${genero ? GENEROS[genero] : 'Voz'} ${puesto}`

export function disponibilidadDeVoz({ instalada, red }: VozLectora): string {
  if (!instalada) return 'sin descargar'
  return red ? 'necesita internet' : 'sin internet ✓'
}
