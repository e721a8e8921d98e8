import { motor } from './motor.ts'

export interface VozLectora {
  nombre: string
  /** «es-MX». */
  idioma: string
  /** De América. */
  latina: boolean
  /** Necesita internet. */
  red: boolean
  instalada: boolean
  genero?: 'mujer' | 'hombre'
}

// Ningún aparato dice de quién es la voz, pero el nombre suele delatarla. Se mira antes si es de mujer: «female»
// también contiene «male».
const VOCES_DE_MUJER =
  /female|mujer|SMTf|sabina|helena|laura|paulina|m[oó]nica|dalia|elena|lupe|penelope|mia|lucia|conchita|marisol|esperanza/i
const VOCES_DE_HOMBRE =
  /male|hombre|SMTm|ra[uú]l|pablo|jorge|[aá]lvaro|diego|gonzalo|miguel|enrique|andr[eé]s|carlos|juan/i

function generoDe(nombre: string): VozLectora['genero'] {
  if (VOCES_DE_MUJER.test(nombre)) return 'mujer'
  return VOCES_DE_HOMBRE.test(nombre) ? 'hombre' : undefined
}

/** Las que hablan español: primero las de América, y entre ellas las que no necesitan internet. */
export async function voces(): Promise<VozLectora[]> {
  const lista = await motor.voces().catch(() => [])
  return lista
    .map(voz => ({ ...voz, genero: generoDe(voz.nombre) }))
    .sort(
      (a, b) =>
        Number(b.latina) - Number(a.latina) ||
        Number(a.red) - Number(b.red) ||
        a.nombre.localeCompare(b.nombre),
    )
}
