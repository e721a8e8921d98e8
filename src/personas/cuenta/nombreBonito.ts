import { type Campo, mapaDe, texto } from '../../shell/forma.ts'
import { legible, recortar } from '../../shell/textos.ts'

const PARTICULAS = ['de', 'del', 'la', 'las', 'los', 'y', 'e', 'da', 'do', 'dos', 'van', 'von']

/** Lo que lleva detrás el nombre de quien responde por Pradelo. */
const SELLOS = /[✓✔✅☑√🗸🗹]\uFE0F?/gu
/** Tildes sobre tildes, que taparían los renglones de al lado. */
const DE_MAS = /(\p{M}{2})\p{M}+/gu

/** El nombre de una persona como se enseña y se guarda: «maría JOSÉ DE LA cruz» es «María José de la Cruz». */
export function nombreBonito(valor: unknown): string {
  const escrito = typeof valor === 'string' || typeof valor === 'number' ? String(valor) : ''
  return legible(escrito.replace(SELLOS, ' '))
    .replace(DE_MAS, '$1')
    .trim()
    .split(/\s+/)
    .map(palabraBonita)
    .join(' ')
}

/** El nombre, en la forma de un documento. */
export const nombreDePersona = (largo: number): Campo<string> => ({ ...texto(largo), leer: nombreBonito })

/** Cómo se llama cada uno de un grupo, por su uid. */
export const nombresDePersonas = (cuantos: number): Campo<Record<string, string>> => ({
  leer: valor =>
    typeof valor === 'object' && valor !== null && !Array.isArray(valor)
      ? mapaDe(Object.entries(valor).map(([uid, nombre]) => [uid, nombreBonito(nombre)]))
      : {},
  escribir: valor =>
    Object.fromEntries(Object.entries(valor).map(([uid, nombre]) => [uid, recortar(nombre, 40)])),
  lleno: Object.fromEntries(
    Array.from({ length: cuantos }, (_, i) => [`${i}`.padStart(128, 'u'), '€'.repeat(40)]),
  ),
})

/** «Rosa» de «Rosa Méndez»; vacío si no tiene nombre. */
export const primerNombre = (nombre: string): string => nombre.trim().split(/\s+/)[0]

function palabraBonita(palabra: string, puesto: number): string {
  const letras = palabra.replace(/\P{L}/gu, '')
  const minuscula = palabra.toLocaleLowerCase('es')
  if (!letras) return palabra
  if (puesto > 0 && PARTICULAS.includes(minuscula)) return minuscula

  const todoMinusculas = letras === letras.toLocaleLowerCase('es')
  const todoMayusculas = [...letras].length > 1 && letras === letras.toLocaleUpperCase('es')
  // «McDonald» o una inicial suelta ya están como su dueño quiere.
  if (!todoMinusculas && !todoMayusculas) return palabra
  return minuscula.replace(/(^|[-'’(])(\p{L})/gu, (_, antes, letra) => antes + letra.toLocaleUpperCase('es'))
}
