import { expect, test } from 'vitest'
import { alEntrar, type Orden, ordenesDelMicro, type Situacion } from './reglasMicro.ts'

const OYENTE: Situacion = {
  llamada: false,
  anfitrion: false,
  micros: false,
  deFuera: false,
  micLibre: false,
  palabra: false,
  leyendo: false,
  leo: false,
  silenciado: false,
  callado: false,
  video: false,
  sinMicro: false,
  callar: 0,
  habla: false,
}
const LIBRE = { micLibre: true, habla: true }
const LIBRE_SIN_VOZ = { micLibre: true }
const LEO = { leyendo: true, leo: true }
const PIERDE: Orden[] = ['cerrar', 'ser-oyente']

type Caso = [string, Partial<Situacion>, Partial<Situacion>, Orden[]]

test.each<Caso>([
  ['nada cambia', LIBRE, {}, []],
  ['me dan la palabra', {}, { palabra: true }, ['cerrar', 'pedir-papel']],
  ['me la quitan', { palabra: true, habla: true }, { palabra: false }, [...PIERDE, 'pedir-papel']],
  [
    'me la quitan con los micrófonos libres',
    { ...LIBRE, palabra: true },
    { palabra: false },
    ['cerrar', 'pedir-papel'],
  ],
  ['dejan de ser libres', LIBRE, { micLibre: false }, [...PIERDE, 'pedir-papel']],
  [
    'dejan de ser libres y tengo la palabra',
    { ...LIBRE, palabra: true },
    { micLibre: false },
    ['cerrar', 'pedir-papel'],
  ],
  ['dejan de ser libres y dirijo yo', { ...LIBRE, anfitrion: true }, { micLibre: false }, []],

  ['empieza la lectura, con los micrófonos libres', LIBRE, { leyendo: true }, ['repasar-papel']],
  [
    'empieza la lectura y hablaba sin derecho',
    { habla: true },
    { leyendo: true },
    [...PIERDE, 'repasar-papel'],
  ],
  [
    'empieza la lectura y modero los micrófonos',
    { micros: true, habla: true },
    { leyendo: true },
    ['repasar-papel'],
  ],
  ['empieza la lectura en una llamada', { habla: true, llamada: true }, { leyendo: true }, []],
  ['empieza la lectura y dirijo yo', { habla: true, anfitrion: true }, { leyendo: true }, []],

  ['me toca leer, sin voz', { leyendo: true }, LEO, ['cerrar', 'pedir-papel']],
  ['me toca leer, con el micrófono quizá abierto', { ...LIBRE, leyendo: true }, LEO, ['cerrar']],
  ['termino mi turno', { ...LEO, habla: true }, { leo: false }, PIERDE],
  ['termino mi turno, con los micrófonos libres', { ...LEO, ...LIBRE }, { leo: false }, ['cerrar']],

  ['me dejan moderar los micrófonos', {}, { micros: true }, ['repasar-papel']],
  ['dejo de moderarlos', { micros: true, habla: true }, { micros: false }, PIERDE],
  ['me admiten en la comunidad', { micLibre: true, deFuera: true }, { deFuera: false }, ['repasar-papel']],

  ['quien dirige me silencia', LIBRE, { silenciado: true }, ['cerrar']],
  ['me deja hablar otra vez, y aún tenía voz', { ...LIBRE, silenciado: true }, { silenciado: false }, []],
  [
    'me deja, y el portero me la había quitado',
    { micLibre: true, silenciado: true },
    { silenciado: false },
    ['pedir-papel'],
  ],
  ['me callan hasta que me toque', LIBRE, { callado: true, callar: 6 }, PIERDE],
  [
    'me callan, y modero los micrófonos',
    { ...LIBRE, micros: true },
    { callado: true, callar: 6 },
    ['cerrar'],
  ],
  ['me toca leer', { micLibre: true, callado: true, leyendo: true }, LEO, ['cerrar', 'pedir-papel']],
  ['termino, y sigo callado', { ...LIBRE, ...LEO, callado: true }, { leo: false }, PIERDE],
  ['me lo permiten otra vez', { micLibre: true, callado: true }, { callado: false }, ['pedir-papel']],
  ['se pone en marcha un vídeo', LIBRE, { video: true }, ['cerrar']],
  ['el vídeo acaba', { ...LIBRE, video: true }, { video: false }, []],
  ['me pide que lo cierre', { ...LIBRE, callar: 5 }, { callar: 6 }, ['cerrar']],
])('%s', (_caso, antes, cambio, ordenes) => {
  const era = { ...OYENTE, ...antes }
  expect(ordenesDelMicro(era, { ...era, ...cambio })).toEqual(ordenes)
})

const VETERANA = { palabra: true, leyendo: true, callar: 9 }
test.each<[string, Partial<Situacion>, Orden[]]>([
  ['lo que ya estaba así no manda nada', { ...VETERANA, habla: true }, []],
  ['si me toca leer, es nuevo', { ...VETERANA, leo: true }, ['cerrar', 'pedir-papel']],
  ['si puedo hablar y entré sin voz, se pide', LIBRE_SIN_VOZ, ['pedir-papel']],
  ['salvo que el teléfono no dé micrófono', { ...LIBRE_SIN_VOZ, sinMicro: true }, []],
  ['o que me hayan silenciado', { ...LIBRE_SIN_VOZ, silenciado: true }, []],
  ['o callado hasta que me toque', { ...LIBRE_SIN_VOZ, callado: true }, []],
])('al entrar, %s', (_caso, como, ordenes) => {
  const ahora = { ...OYENTE, ...como }
  expect(ordenesDelMicro(alEntrar(ahora), ahora)).toEqual(ordenes)
})
