import { sinTildes } from '../../shell/textos.ts'

/** Lo que escribe quien piensa en morir o en hacerse daño; cada espacio vale por lo que separe las palabras. */
const FRASES = [
  'no quiero (seguir )?vivir',
  'no quiero seguir viviendo',
  // «No quiero seguir», y ahí acaba la frase: «no quiero seguir en deudas» es otra cosa.
  'no quiero seguir( mas)?(?=[^\\S\\n]*($|\\n|[^\\sa-z0-9]))',
  'no (le )?(veo|encuentro) (sentido|razon) (a|de) (la|mi) vida',
  'quiero morir',
  'quisiera (estar )?muert',
  'quitarme la vida',
  'acabar con (mi vida|todo)',
  'suicid',
  'matarme',
  'hacerme dano',
  'no vale la pena (seguir|vivir)',
  'desaparecer para siempre',
  'mejor (estaria|estarian) sin mi',
].map(frase => new RegExp(frase.replaceAll(' ', '[^a-z0-9]+')))

/** Si en lo escrito hay alguna de ellas, se escriba como se escriba: mayúsculas, tildes, renglones, letras de adorno. */
export function hayRiesgo(texto: string): boolean {
  const limpio = sinTildes(texto.normalize('NFKD').replace(/\p{Cf}/gu, ''))
  return FRASES.some(frase => frase.test(limpio))
}
