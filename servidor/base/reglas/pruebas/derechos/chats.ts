/*
 * Lists cases for group chats and prayer requests as rows of person, description, attempt and
 * expected answer, which the test runner feeds to the judge one by one. An attempt is either an
 * object that reads (`lee`) or searches (`busca`), or an array of writes. Many rows differ from a
 * neighbour in one thing, the person or one field, so that a wrong answer points to the condition
 * that failed: an image as embedded data is allowed and one with a web address is not. Vote rows
 * send the whole map, where changing someone else's entry is refused.
 */
import { borra, cambia } from '../intentos.ts'
import { AHORA, CHAT, CITA, type Derecho, dice, ENCUESTA, fija, ora, UN_LIBRO } from './mundo.ts'

/** Los chats de los grupos y los motivos de oración. */
export const CHATS: Derecho[] = [
  ['ana', 'lee el chat de su comunidad', { busca: CHAT, limite: 40 }, true],
  ['eva', 'lee el chat de una comunidad que no es la suya', { busca: CHAT, limite: 40 }, false],
  ['luz', 'escribe en el chat', [dice('luz', { responde: CITA })], true],
  ['eva', 'escribe sin ser de la comunidad', [dice('eva')], false],
  ['luz', 'escribe en nombre de otra', [dice('ana')], false],
  ['luz', 'escribe por delante de todos', [dice('luz', { cuando: 9e15 })], false],
  ['luz', 'escribe un libro', [dice('luz', { texto: UN_LIBRO })], false],
  ['luz', 'cita un libro', [dice('luz', { responde: { ...CITA, texto: UN_LIBRO } })], false],
  ['luz', 'lo esconde en la cita', [dice('luz', { responde: { ...CITA, en: UN_LIBRO } })], false],
  ['luz', 'pregunta a todos', [dice('luz', { encuesta: ENCUESTA, votos: {} })], true],
  [
    'luz',
    'pregunta con los votos ya puestos',
    [dice('luz', { encuesta: ENCUESTA, votos: { ana: [0] } })],
    false,
  ],
  ['luz', 'envía una foto', [dice('luz', { imagen: 'data:image/jpeg;base64,/9j/4A==' })], true],
  [
    'luz',
    'envía una foto que avisa de quién la mira',
    [dice('luz', { imagen: 'https://x.test/a.jpg' })],
    false,
  ],
  ['luz', 'envía una nota de voz', [dice('luz', { audio: 'data:audio/webm;codecs=opus;base64,GkX=' })], true],
  ['luz', 'envía como voz otra cosa', [dice('luz', { audio: 'data:text/html;base64,GkX=' })], false],
  ['ana', 'corrige lo que escribió', [cambia(`${CHAT}/m1`, { texto: 'Adiós', editado: AHORA })], true],
  ['luz', 'corrige lo de otra', [cambia(`${CHAT}/m1`, { texto: 'Adiós', editado: AHORA })], false],
  ['ana', 'cambia lo que preguntó ya votado', [cambia(`${CHAT}/m1`, { encuesta: {} })], false],
  ['ana', 'vota', [cambia(`${CHAT}/m1`, { votos: { luz: [0], ana: [1] } })], true],
  ['luz', 'quita su voto', [cambia(`${CHAT}/m1`, { votos: {} })], true],
  ['ana', 'cambia el voto de otra', [cambia(`${CHAT}/m1`, { votos: { luz: [1] } })], false],
  ['ana', 'vota un libro', [cambia(`${CHAT}/m1`, { votos: { luz: [0], ana: [UN_LIBRO] } })], false],
  ['ana', 'reacciona a un mensaje', [cambia(`${CHAT}/m1`, { reacciones: { luz: '🙏', ana: '🔥' } })], true],
  ['ana', 'quita la reacción de otra', [cambia(`${CHAT}/m1`, { reacciones: {} })], false],
  [
    'eva',
    'reacciona sin ser de la comunidad',
    [cambia(`${CHAT}/m1`, { reacciones: { luz: '🙏', eva: '🔥' } })],
    false,
  ],
  ['ana', 'borra lo que escribió', [borra(`${CHAT}/m1`)], true],
  ['luz', 'borra lo de otra', [borra(`${CHAT}/m1`)], false],
  ['paz', 'borra lo de otra, porque modera', [borra(`${CHAT}/m1`)], true],
  ['duena', 'fija un mensaje', [fija], true],
  ['paz', 'fija un mensaje', [fija], false],
  ['ana', 'lee lo fijado', { lee: fija.ruta }, true],
  ['eva', 'lee lo fijado en otra comunidad', { lee: fija.ruta }, false],
  // Quien modera borra en una célula. En lo que hablan dos, o una familia, no entra nadie más.
  ...(['celulas/c2', 'discipulados/d2', 'familias/f1'] as const).flatMap((grupo): Derecho[] => {
    // With `celulas/c2` this gives `celulas/c2/mensajes`. New messages go to `m3`, while reactions
    // and deletions go to `m2`. In the rows that write, `ruta` comes after the spread because it
    // has to replace the path that `dice` brings; placed before, the attempt would go to the wrong
    // chat.
    const chat = `${grupo}/mensajes`
    // Nine rows for each of the three groups. Eight expect the same answer everywhere, and in the
    // last one it is computed: deleting someone else's message as moderator gives true for
    // `celulas/c2` and false for the other two. A group added to the list gets that refusal unless
    // the comparison changes as well. The two rows where the same member writes, with and without
    // a quote, show that quoting alone makes the write fail here, although the community chat
    // accepts it.
    return [
      ['eva', `lee el chat de ${grupo}`, { busca: chat }, true],
      ['leo', `lee el chat de ${grupo}`, { busca: chat }, false],
      ['leo', `escribe en ${grupo}`, [{ ...dice('leo'), ruta: `${chat}/m3` }], false],
      [
        'ana',
        `escribe en ${grupo} citando`,
        [{ ...dice('ana', { responde: CITA }), ruta: `${chat}/m3` }],
        false,
      ],
      ['ana', `escribe en ${grupo}`, [{ ...dice('ana'), ruta: `${chat}/m3` }], true],
      ['eva', `reacciona en ${grupo}`, [cambia(`${chat}/m2`, { reacciones: { eva: '🙏' } })], true],
      ['leo', `reacciona en ${grupo}`, [cambia(`${chat}/m2`, { reacciones: { leo: '🙏' } })], false],
      ['ana', `borra lo suyo en ${grupo}`, [borra(`${chat}/m2`)], true],
      ['paz', `borra en ${grupo} lo de otra`, [borra(`${chat}/m2`)], grupo === 'celulas/c2'],
    ]
  }),
  ['luz', 'escribe los motivos del viernes', [ora], true],
  ['sol', 'los escribe en la sala que abrió', [ora], true],
  ['ana', 'los escribe sin cuidar de nadie', [ora], false],
  ['ana', 'los lee sin ser de esa comunidad', { lee: ora.ruta }, false],
  ['paz', 'los lee sin ser de esa comunidad', { lee: ora.ruta }, false],
  ['luz', 'los lee, porque cuida de los miembros', { lee: ora.ruta }, true],
]
