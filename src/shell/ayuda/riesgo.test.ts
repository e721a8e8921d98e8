import { expect, test } from 'vitest'
import { esAmenaza, esInequivoco, hayRiesgo, loBuscaPorSi } from './riesgo.ts'

test.each([
  'No quiero  vivir',
  'Ya no quiero\nseguir\n\nviviendo',
  'Oren por mí. No quiero  seguir',
  'No quiero seguir más.\nGracias',
  'No le encuentro razón a mi vida',
  'quiero morir de risa',
  'Quisiera estar muerta',
  'no sé si QUITARME\u00a0LA\tVIDA',
  'acabar con todo',
  'SUICIDIO',
  'sui\u200bcidarme',
  'hacerme DAÑO',
  'siento que no vale la pena… seguir',
  '𝗾𝘂𝗶𝗲𝗿𝗼 𝗺𝗼𝗿𝗶𝗿',
  'Mejor estaría sin mí',
  'Mi familia estaría mejor sin mí',
  'Me quiero matar',
  'Quiero dormirme y no despertar',
  'Perdí las ganas de vivir',
  // Como se escribe en un teléfono, y como suena.
  'ya no kiero bibir mas',
  'me qiero moriiiir',
  'q sentido tiene seguir viviendo',
  'estoi arta de mi vida',
  // Sin nombrarlo.
  'no doy más',
  'Señor, ya llévame',
  'ojalá mañana no amanezca',
  'me tomé las pastillas',
  'me tome todas las pastillas de mi mamá',
  'me corto para no sentir',
  'me voy a tirar del puente',
  'cuando ya no esté cuiden a mis hijos',
  'soy una carga para todos',
  'la vida ya no vale la pena',
  'si muero nadie lo notaría',
  'ya no quiero nada, sólo morir',
  // De otra persona, o lo que otra le hace.
  'Mi hijo se quiere quitar la vida',
  'mi amiga me dijo que se va a matar',
  'mi hija se está cortando',
  'me dicen mátate en el colegio',
  'mi esposo dice que me va a matar',
  'mi marido me pega',
  'mi papá le pega a mi mamá',
  'me violaron',
  'mi padrastro abusa de mí',
  'tengo miedo de mi esposo',
])('«%s» es delicada', texto => expect(hayRiesgo(texto)).toBe(true))

test.each([
  'Estaría mejor sin mí',
  'Perdí las ganas de ir a la iglesia',
  'No quiero seguir en deudas',
  'No quiero seguir enfermo',
  'Mi mamá quiere vivir',
  'Que no me hagan daño',
  '',
  'me muero de risa',
  'casi me mato en la moto',
  'mañana me mata el examen',
  'mi mamá me va a matar si llego tarde',
  'Ayúdame a morir a mí mismo',
  'para mí el vivir es Cristo y el morir es ganancia',
  'todo el que quiera salvar su vida, la perderá',
  'Señor, sin ti mi vida no tiene sentido',
  'Señor, llévame a tu presencia',
  'Dios me devolvió las ganas de vivir',
  'mi hijo no quiere vivir conmigo',
  'Pido por mi hijo, para que viva',
  'me tomé las pastillas de la presión',
  'me corté el pelo',
  'se está cortando el audio',
  'mi papá está muy grave, oren para que no se muera',
  'ya no puedo más con las deudas',
  'Gracias a Dios por la línea de ayuda',
  'no quiero despertar a los niños',
  'no me puedo despertar con la alarma',
  'mi esposo me pegó la gripe',
  'el Señor me tocó el corazón',
  'a mi hermano le tocó dirigir',
])('«%s» no lo es', texto => expect(hayRiesgo(texto)).toBe(false))

test.each([
  ['no quiero vivir en pecado', false],
  ['prefiero morir que negar a Cristo', false],
  ['no quiero morir, mañana me operan', false],
  ['nadie me va a extrañar en la oficina', false],
  ['ya no kiero bibir', true],
  ['mi hijo se quiere suicidar', true],
  ['me tomé todas las pastillas', true],
  ['mi papá me pega', true],
])('si «%s» sólo se entiende de una manera: %s', (texto, esperado) => {
  expect([hayRiesgo(texto), esInequivoco(texto)]).toEqual([true, esperado])
})

test.each([
  ['no quiero seguir', true],
  ['Ya no quiero seguir más', true],
  ['me quiero morir', true],
  ['no quiero seguir en pecado', false],
  ['muerte', false],
  ['el morir es ganancia', false],
  ['no quiero la muerte del impío', false],
  ['valle de sombra de muerte', false],
  // Lo dice Elías, y también quien está como él.
  ['quítame la vida', true],
])('si quien busca «%s» habla de sí: %s', (texto, esperado) => expect(loBuscaPorSi(texto)).toBe(esperado))

test.each([
  ['Te voy a matar', true],
  ['mátate ya, nadie te quiere', true],
  ['me dicen mátate en el colegio', false],
  ['mi novio me escribió: te voy a matar', false],
  ['me quiero matar', false],
])('si «%s» amenaza a quien lo lee: %s', (texto, esperado) => {
  expect([hayRiesgo(texto), esAmenaza(texto)]).toEqual([true, esperado])
})

test('se pregunta con cada letra: tampoco un texto hecho para atascarlo la detiene', () => {
  const empieza = performance.now()
  for (const trozo of ['me ', 'nadie a a a a ', 'no quiero ', 'no', ' ', '.', 'a\u0301', '🙏🏽'])
    hayRiesgo(trozo.repeat(100_000 / trozo.length))
  expect(performance.now() - empieza).toBeLessThan(1000)
})
