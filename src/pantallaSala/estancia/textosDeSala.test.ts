/*
 * Pins the exact sentences and exits that people get when they cannot enter, when they are out,
 * and when they look at who is present. The functions under test only turn arguments into text or
 * data, so tables of cases are enough and nothing is rendered.
 */
import { expect, test } from 'vitest'
import { salidaDe } from './fuera.ts'
import {
  DESDE_OTRA_PANTALLA,
  lineaDeLlamada,
  resumenDePresencia,
  SE_CORTO,
  TE_SACO,
  TERMINO,
  textoDeErrorAlEntrar,
} from './textosDeSala.ts'

/**
 * Written out again because the module keeps its own constant private; changing the sentence means
 * changing both.
 */
const SIN_CONEXION = 'No se pudo conectar con la sala. Mira tu conexión y vuelve a probar.'

// `toMatch` accepts a fragment or a pattern, so a string passes if the result contains it.
test.each([
  ['el portero se explica', new Error('Esta reunión es por invitación.'), 'Esta reunión es por invitación.'],
  [
    'la base no deja',
    Object.assign(new Error('nope'), { code: 'permission-denied' }),
    /es cosa del servidor/,
  ],
  ['el motor no llegó', new Error('agora: no-se-pudo-entrar 17'), SIN_CONEXION],
  ['la petición no llegó', new TypeError('Failed to fetch'), SIN_CONEXION],
  ['la petición tardó', new DOMException('signal timed out', 'TimeoutError'), SIN_CONEXION],
  ['nadie dice nada', new Error(''), 'No se pudo entrar.'],
])('al no poder entrar porque %s', (_caso, fallo, texto) =>
  expect(textoDeErrorAlEntrar(fallo)).toMatch(texto),
)

const PADRE = 'madrugada'

// With a parent room the way back to it comes first, except after `TERMINO`, where only closing is
// left. The last row stands for any reason `casoDe` does not recognise.
test.each([
  [TERMINO, undefined, 'la reunión terminó', ['cerrar']],
  [TERMINO, PADRE, 'la reunión terminó', ['cerrar']],
  [TE_SACO, undefined, 'fuera de la sala', ['cerrar']],
  [TE_SACO, PADRE, 'fuera del grupo', ['ir-a-la-principal', 'cerrar']],
  [SE_CORTO, undefined, 'fuera de la sala', ['entrar', 'cerrar']],
  [SE_CORTO, PADRE, 'fuera de la sala', ['ir-a-la-principal', 'entrar', 'cerrar']],
  [DESDE_OTRA_PANTALLA, undefined, 'estás en otra pantalla', ['entrar', 'cerrar']],
  ['Hoy la sala está llena.', undefined, 'no se pudo entrar', ['mirar', 'cerrar']],
])('a quien está fuera por «%s», con la principal %s', (error, padre, titulo, acciones) => {
  const salida = salidaDe({ error, padre })
  expect([salida.titulo, salida.acciones.map(({ hace }) => hace)]).toEqual([titulo, acciones])
})

const presentes = ['Ana', 'Luz', 'Eva', 'Sara', 'Pablo'].map(nombre => ({
  uid: nombre,
  nombre: `${nombre} Ríos`,
  enLlamada: false,
}))
/**
 * The list counts as loaded and current here, so each case below changes only what it is about.
 */
const nadie = { gente: [], listaCargada: true, listaAlDia: true, enSala: [], mirando: 0 }

test.each([
  ['nadie', nadie, '📞 La llamada aún no empieza'],
  ['aún no se sabe', { ...nadie, listaCargada: false }, ''],
  ['sólo quien mira', { ...nadie, enSala: presentes, mirando: 5 }, '👀 5 en la sala'],
  ['la lista se cortó', { ...nadie, listaAlDia: false }, '⚠️ 0 en la llamada · sin actualizar'],
])('quién hay: %s', (_caso, hay, linea) => expect(lineaDeLlamada(hay)).toBe(linea))

test('de los que están se nombra a cuatro', () => {
  // Five present minus the four named leaves «1 más», and Luz, being the reader, becomes «tú».
  expect(resumenDePresencia(presentes, 'Luz')).toBe('👀 En la sala: 5 · Ana, tú, Eva, Sara y 1 más')
  expect(resumenDePresencia([], 'Luz')).toBe('')
})
