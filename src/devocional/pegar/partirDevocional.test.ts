/*
 * Feeds sample chat messages to partirDevocional and checks the day, theme, chapters and reading
 * turns it finds. The first test uses a whole message and then sends the result through
 * rehacerMensaje and back, so the two functions must stay inverses. The tables below take one
 * parsing rule at a time with the shortest text that shows it.
 */
import { expect, test } from 'vitest'
import { partirDevocional, rehacerMensaje } from './partirDevocional.ts'

const refs = (texto: string) => partirDevocional(texto).trozos.map(({ ref }) => ref)
const textos = (texto: string) => partirDevocional(texto).trozos.map(({ texto }) => texto)

test('del mensaje entero salen los turnos, el día, el tema y lo aprendido', () => {
  // The message is sent with CRLF line ends, so it also proves that line breaks are normalised
  // before the text is split. The bare «30-31:» has no book and relies on the last chapter seen,
  // Juan 1.
  const mensaje = `¡Buenos días, familia!
🚶‍♂️ *LEYENDO TODA LA BIBLIA EN UN AÑO: DÍA 4 DE 365* 🚶‍♂️

✨ *EL TEMA:* La luz que no se apaga ✨

Juan 1:1-3:
1 Uno
2 Dos
30-31:
30 Treinta
31 Treinta y uno
1 Corintios 13:1:
1 Amor
Cantar de los Cantares 2:1
1 Rosa

1. Primer punto
sigue
2. Segundo punto

✍🏼 *PARA REFLEXIONAR HOY:* esto se pierde
1. ¿Qué?
🙏 ORACIÓN DEL DÍA
Padre

Amén
🔥 ¡COMPARTE ESTE MENSAJE!
Con alguien
*BLOQUE 2*
No se lee
BLOQUE 3
👉 *Lo que aprendí hoy:*
A esperar
BLOQUE 4
Fin`.replaceAll('\n', '\r\n')
  expect(partirDevocional(mensaje)).toMatchObject({
    dia: 4,
    cabeceras: 1,
    tema: 'La luz que no se apaga',
    capitulos: ['Juan 1', '1 Corintios 13', 'Cantar de los Cantares 2'],
    aprendi: 'Lo que aprendí hoy:\nA esperar',
  })
  // Passage refs come from the verses present, not from the heading: «Juan 1:1-3» carries only
  // verses 1 and 2, so it becomes «Juan 1:1-2».
  expect(refs(mensaje)).toEqual([
    'Juan 1:1-2',
    'Juan 1:30-31',
    '1 Corintios 13:1',
    'Cantar de los Cantares 2:1',
    'Reflexión · 1',
    'Reflexión · 2',
    'Para reflexionar hoy · 1',
    'Oración del día · 1',
    'Oración del día · 2',
    'Comparte este mensaje',
  ])
  expect(textos(mensaje)[4]).toBe('1. Primer punto\nsigue')

  // Quien corrige un día tiene delante un mensaje del que vuelve a salir lo mismo.
  const { aprendi: _, cabeceras, ...puesto } = partirDevocional(mensaje.replace('1. Primer', 'Isaías 16\n$&'))
  // The remade message does not carry aprendi, so it is set aside before comparing. Isaías 16 has
  // no verses under it: it survives only because rehacerMensaje writes such chapters back ahead of
  // the passages.
  const dia = { ...puesto, dia: 4, fecha: '2026-01-04' }
  expect(partirDevocional(rehacerMensaje(dia))).toEqual({ ...puesto, cabeceras })
})

// Each row gives the text, the chapters expected and the refs expected. A chapter without verses
// is announced but yields no turn; «Salmos 5» followed by verses 1 and 2 yields both. Inside an
// open section a chapter name stays plain text unless verses follow it.
test.each([
  ['un capítulo anunciado sin sus versículos', 'Isaías 16:1-5:\nhoy no', ['Isaías 16'], []],
  ['un capítulo entero', 'Salmos 5\n1 Escucha\n2 Atento', ['Salmos 5'], ['Salmos 5:1-2']],
  ['lo que no es un libro no abre pasaje', 'Enero 5\n1 Uno', [], []],
  [
    'un capítulo que sólo se recuerda leer',
    'RECORDATORIO DE LECTURA\nMañana:\nSalmos 6\nTemprano',
    [],
    ['Recordatorio de lectura'],
  ],
  ['un libro en minúscula no abre pasaje', 'isaías 16:1-5:\n1 Uno', [], []],
  ['1.5 no es un punto', 'Isaías 16:1:\n1 Uno\n1.5 litros', ['Isaías 16'], ['Isaías 16:1']],
  [
    'lo de antes del primer punto va aparte',
    'REFLEXIÓN\nAntes\n1. Uno',
    [],
    ['Reflexión · 1', 'Reflexión · 2'],
  ],
  ['una oración de un párrafo', 'Oracion del dia\nPadre\nAmén', [], ['Oración del día']],
  [
    'lo aprendido corta aunque falte el rótulo',
    'REFLEXIÓN\nAsí\nLo que aprendi hoy\nNo',
    [],
    ['Reflexión · 1'],
  ],
  ['lo que no es un devocional', 'Hola a todos', [], []],
])('%s', (_caso, texto, capitulos, esperados) => {
  expect([partirDevocional(texto).capitulos, refs(texto)]).toEqual([capitulos, esperados])
})

// The first header decides the day, so days 4 and 5 together give 4 with a count of 2. The alert
// is used just when there is no header, and it leaves the count at 0.
test.each([
  [
    'dos días',
    'LEYENDO TODA LA BIBLIA EN UN ANO: DIA 4 DE 365\nLEYENDO TODA LA BIBLIA EN UN AÑO: DÍA 5 DE 365',
    4,
    2,
  ],
  ['una alerta', 'ALERTA DÍA 12\nREFLEXIÓN\nAsí', 12, 0],
  ['ninguno', 'REFLEXIÓN\nAsí', null, 0],
])('de qué día es: %s', (_caso, texto, dia, cabeceras) => {
  expect(partirDevocional(texto)).toMatchObject({ dia, cabeceras })
})
