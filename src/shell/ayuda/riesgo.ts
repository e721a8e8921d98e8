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
  // Como más se dice.
  '(familia|hij[oa]s?|espos[oa]|todos|ellos|mundo) (estaria|estarian) mejor sin mi',
  'me (quiero|voy a|quisiera|quise|intente) matar',
  '(ganas de|prefiero|preferiria) (morir|(estar )?muert|matarme|desaparecer)',
  '(no tengo|perdi|sin) (las )?ganas de (seguir )?vivir',
  'dormir(me)? y no (volver a )?despertar',
  'ojala (que )?(ya )?no (me )?(despertara|amaneciera|despierte|amanezca)',
  '(quiero|quisiera) (desaparecer|quitarme de en medio|que todo (se )?(termine|acabe))',
  'tomarme (todas )?las pastillas',
  'me (hago dano|corto los brazos)',
  // De un hijo, de una amiga: quien lo pide también necesita a quién llamar.
  'matarse',
  'quitar(se)? la vida',
].map(frase => new RegExp(frase.replaceAll(' ', '[^a-z0-9]+')))

/** Si en lo escrito hay alguna de ellas, se escriba como se escriba: mayúsculas, tildes, renglones, letras de adorno. */
export function hayRiesgo(texto: string): boolean {
  const limpio = sinTildes(texto.normalize('NFKD').replace(/\p{Cf}/gu, ''))
  return FRASES.some(frase => frase.test(limpio))
}
