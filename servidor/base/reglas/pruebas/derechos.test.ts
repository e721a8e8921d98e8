import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { borra, cambia, type Intento, LA_HORA, pone } from './intentos.ts'
import { crearJuez, type Mundo } from './juez.ts'

const AHORA = Date.now()
const HORA = 3_600_000

const perfil = (usuario: string, mas = {}) => ({
  nombre: usuario,
  usuario,
  busca: usuario,
  desde: AHORA,
  muestraRachas: true,
  amigosOcultos: false,
  ...mas,
})
const sala = (anfitrion: string, mas = {}) => ({
  nombre: 'Devocional',
  anfitrion,
  abierta: true,
  desde: AHORA,
  tipo: 'devocional',
  micLibre: true,
  ...mas,
})
const persona = (nombre: string, mas = {}) => ({
  nombre,
  usuario: nombre,
  entro: AHORA,
  mano: false,
  palabra: false,
  ...mas,
})
const dia = { dia: 60, fecha: '2026-03-01', tema: 'Fe', capitulos: ['Isaías 16'], trozos: [], subido: AHORA }
const lectura = {
  plan: 'x',
  dia: 60,
  trozo: 1,
  total: 9,
  puesto: 0,
  lector: 'e1',
  lectorUid: 'ana',
  desde: AHORA,
}
const siguiente = { ...lectura, trozo: 2, lector: 'e2', lectorUid: 'eva', desde: AHORA + 1 }

/**
 * La dueña; Luz, que dirige la sala; Max, moderador sin ningún permiso; Ana, de la comunidad de madrugada y
 * amiga de Eva; Eva, invitada a la semanal; Leo, con la solicitud aprobada; y Caín, al que expulsaron.
 */
const mundo: Mundo = {
  'moderadores/duena': { dueno: true },
  'moderadores/luz': { nombre: 'Luz', permisos: { sala: true, llamar: true, micros: true, miembros: true } },
  'moderadores/max': { nombre: 'Max', permisos: {} },
  'usuarios/ana': perfil('ana', { racha: 3 }),
  'usuarios/ana/privado/contacto': { whatsapp: '+58 412 000 0000' },
  'usuarios/ana/amigos/eva': { estado: 'aceptada' },
  'usuarios/ana/amigos/leo': { estado: 'recibida' },
  'handles/ana': { uid: 'ana' },
  'usuarios/eva': perfil('eva'),
  'handles/eva': { uid: 'eva' },
  'comunidad/voz/miembros/ana': { nombre: 'ana', usuario: 'ana', desde: 1 },
  'comunidad/voz/solicitudes/leo': { estado: 'aprobada' },
  'comunidad/voz/solicitudes/eva': { estado: 'pendiente' },
  'comunidad/semanal/invitados/eva': { nombre: 'eva', usuario: 'eva', en: 1 },
  'comunidad/voz/presencia/sala': { eva: { n: 'Eva', t: 1, l: false } },
  'comunidad/voz/lectura/orden': { lista: [], ancla: { fecha: '2026-03-01', puesto: 0 }, actualizado: 1 },
  'devocionales/caminemos-2026/dias/60': dia,
  'salas/devocional-madrugada': sala('luz', { lectura }),
  'salas/devocional-madrugada/dentro/luz': persona('luz', { modera: 'mod' }),
  'salas/devocional-madrugada/dentro/ana': persona('ana'),
  'salas/devocional-madrugada/expulsados/cain': { cuando: 1 },
  'salas/olvidada': sala('luz', { desde: AHORA - 5 * HORA }),
  'salas/olvidada/dentro/luz': persona('luz'),
  'salas/oracion-semanal': sala('luz'),
  'salas/celula-1': sala('ana', { tipo: 'llamada', miembros: ['ana', 'eva'] }),
}

const MADRUGADA = 'salas/devocional-madrugada'
const NADIE = undefined

const derechos: [quien: string | undefined, que: string, intento: Intento, permitido: boolean][] = [
  [NADIE, 'lee un perfil', { lee: 'usuarios/ana' }, false],
  ['leo', 'lee un perfil', { lee: 'usuarios/ana' }, true],
  [
    'leo',
    'busca a alguien',
    { busca: 'usuarios', donde: [['usuario', 'GREATER_THAN_OR_EQUAL', 'an']], limite: 8 },
    true,
  ],
  ['leo', 'se lleva a todos', { busca: 'usuarios' }, false],
  [
    'leo',
    'estrena perfil y nombre',
    [pone('handles/leo', { uid: 'leo' }), pone('usuarios/leo', perfil('leo'))],
    true,
  ],
  ['leo', 'estrena perfil sin reservar el nombre', [pone('usuarios/leo', perfil('leo'))], false],
  ['leo', 'reserva un nombre que no lleva', [pone('handles/leo', { uid: 'leo' })], false],
  ['leo', 'se pone el nombre de otra', [pone('usuarios/leo', perfil('ana'))], false],
  [
    'leo',
    'le quita el nombre a otra',
    [pone('handles/ana', { uid: 'leo' }), pone('usuarios/leo', perfil('ana'))],
    false,
  ],
  [
    'ana',
    'cambia de nombre y suelta el viejo',
    [
      pone('handles/ana.maria', { uid: 'ana' }),
      borra('handles/ana'),
      pone('usuarios/ana', perfil('ana.maria')),
    ],
    true,
  ],
  ['ana', 'suelta el nombre que lleva', [borra('handles/ana')], false],
  ['ana', 'publica sus cifras', [cambia('usuarios/ana', { racha: 4, diasEnPie: 9, cumplidos: 30 })], true],
  ['ana', 'publica una cifra que no es un número', [cambia('usuarios/ana', { racha: '4' })], false],
  ['eva', 'cambia el perfil de otra', [cambia('usuarios/ana', { racha: 0 })], false],
  [
    'ana',
    'borra su cuenta',
    [borra('usuarios/ana/privado/contacto'), borra('handles/ana'), borra('usuarios/ana')],
    true,
  ],
  ['eva', 'lee el teléfono de su amiga', { lee: 'usuarios/ana/privado/contacto' }, true],
  ['leo', 'lee el teléfono de quien aún no lo aceptó', { lee: 'usuarios/ana/privado/contacto' }, false],
  ['ana', 'repasa lo suyo privado', { busca: 'usuarios/ana/privado' }, true],
  ['eva', 'repasa lo privado de su amiga', { busca: 'usuarios/ana/privado' }, false],

  [
    'duena',
    'nombra a alguien',
    [pone('moderadores/ana', { nombre: 'Ana', usuario: 'ana', puestoPor: 'duena', desde: 1 })],
    true,
  ],
  [
    'duena',
    'nombra a otra dueña',
    [pone('moderadores/ana', { nombre: 'Ana', usuario: 'ana', puestoPor: 'duena', dueno: true })],
    false,
  ],
  [
    'duena',
    'cambia unos permisos',
    [cambia('moderadores/luz', { permisos: { sala: true }, rol: 'personal' })],
    true,
  ],
  ['duena', 'se quita de dueña', [borra('moderadores/duena')], false],
  ['luz', 'se da permisos', [cambia('moderadores/luz', { permisos: { terminar: true } })], false],
  [
    'ana',
    'se nombra a sí misma',
    [pone('moderadores/ana', { nombre: 'Ana', usuario: 'ana', puestoPor: 'ana' })],
    false,
  ],
  ['ana', 'mira si modera', { lee: 'moderadores/ana' }, true],
  ['ana', 'mira quiénes moderan', { busca: 'moderadores' }, false],
  ['duena', 'mira quiénes moderan', { busca: 'moderadores' }, true],

  [
    'leo',
    'entra en la de madrugada, aprobado',
    [pone('comunidad/voz/miembros/leo', { nombre: 'leo', usuario: 'leo', desde: 1 })],
    true,
  ],
  [
    'eva',
    'entra en la de madrugada sin respuesta',
    [pone('comunidad/voz/miembros/eva', { nombre: 'eva', usuario: 'eva', desde: 1 })],
    false,
  ],
  [
    'leo',
    'entra en la de los viernes',
    [pone('comunidad/oracion/miembros/leo', { nombre: 'leo', usuario: 'leo', desde: 1 })],
    true,
  ],
  [
    'eva',
    'entra en la semanal, invitada',
    [pone('comunidad/semanal/miembros/eva', { nombre: 'eva', usuario: 'eva', desde: 1 })],
    true,
  ],
  [
    'leo',
    'entra en la semanal sin invitación',
    [pone('comunidad/semanal/miembros/leo', { nombre: 'leo', usuario: 'leo', desde: 1 })],
    false,
  ],
  [
    'leo',
    'se invita a la semanal',
    [pone('comunidad/semanal/invitados/leo', { nombre: 'leo', usuario: 'leo', en: 1 })],
    false,
  ],
  [
    'duena',
    'invita a la semanal',
    [pone('comunidad/semanal/invitados/leo', { nombre: 'leo', usuario: 'leo', en: 1 })],
    true,
  ],
  [
    'ana',
    'dice que no le suene',
    [cambia('comunidad/voz/miembros/ana', { llamada5: 'no', motivo5: 'Trabajo de noche' })],
    true,
  ],
  ['ana', 'mira quién está apuntado', { busca: 'comunidad/voz/miembros' }, false],
  ['luz', 'mira quién está apuntado', { busca: 'comunidad/voz/miembros' }, true],
  ['max', 'mira quién está apuntado', { busca: 'comunidad/voz/miembros' }, false],

  [
    'ana',
    'dice que está en la sala',
    [cambia('comunidad/voz/presencia/sala', { ana: { n: 'Ana', t: 2, l: true } })],
    true,
  ],
  [
    'ana',
    'estrena la lista de presentes',
    [cambia('comunidad/oracion/presencia/sala', { ana: { n: 'Ana', t: 2, l: true } })],
    true,
  ],
  ['eva', 'se borra de la sala', [cambia('comunidad/voz/presencia/sala', { eva: undefined })], true],
  ['ana', 'borra a otra de la sala', [cambia('comunidad/voz/presencia/sala', { eva: undefined })], false],
  ['leo', 'mira quién está en la semanal', { lee: 'comunidad/semanal/presencia/sala' }, false],

  ['ana', 'lee el día', { lee: 'devocionales/caminemos-2026/dias/60' }, true],
  ['eva', 'lee el día sin ser de la comunidad', { lee: 'devocionales/caminemos-2026/dias/60' }, false],
  ['luz', 'pega el día', [pone('devocionales/caminemos-2026/dias/60', dia)], true],
  ['luz', 'pega un día en el sitio de otro', [pone('devocionales/caminemos-2026/dias/61', dia)], false],
  ['ana', 'pega el día', [pone('devocionales/caminemos-2026/dias/60', dia)], false],
  ['ana', 'lee el orden de lectura', { lee: 'comunidad/voz/lectura/orden' }, true],
  [
    'luz',
    'cambia quién comenta',
    [cambia('comunidad/voz/lectura/orden', { cambio: { fecha: '', id: '', nombre: 'Ana' } })],
    true,
  ],
  [
    'ana',
    'cambia quién comenta',
    [cambia('comunidad/voz/lectura/orden', { cambio: { fecha: '', id: '', nombre: 'Ana' } })],
    false,
  ],

  [
    'eva',
    'busca salas abiertas',
    { busca: 'salas', donde: [['desde', 'GREATER_THAN', 1]], limite: 40 },
    true,
  ],
  ['luz', 'abre una sala', [pone('salas/vigilia-2026-03-01', sala('luz'))], true],
  ['ana', 'abre una sala', [pone('salas/vigilia-2026-03-01', sala('ana'))], false],
  ['luz', 'abre una sala a nombre de otra', [pone('salas/vigilia-2026-03-01', sala('ana'))], false],
  ['ana', 'se hace anfitriona', [cambia(MADRUGADA, { anfitrion: 'ana' })], false],
  ['duena', 'se queda con una sala en marcha', [pone(MADRUGADA, sala('duena'))], false],
  ['duena', 'reabre una sala olvidada', [pone('salas/olvidada', sala('duena'))], true],
  ['duena', 'termina una reunión ajena', [cambia(MADRUGADA, { abierta: false })], true],
  ['max', 'termina una reunión ajena', [cambia(MADRUGADA, { abierta: false })], false],
  [
    'luz',
    'parte su sala en grupos',
    [
      pone(
        'salas/devocional-madrugada~ayw3v28',
        sala('luz', { tipo: 'subgrupo', padre: 'devocional-madrugada', miembros: ['ana'], hasta: 0 }),
      ),
      cambia(MADRUGADA, { subgrupos: {} }),
    ],
    true,
  ],
  [
    'ana',
    'toma una sala haciéndola grupo de su llamada',
    [pone('salas/oracion-ayuno', sala('ana', { tipo: 'subgrupo', padre: 'celula-1' }))],
    false,
  ],

  ['ana', 'pasa su turno de leer', [cambia(MADRUGADA, { lectura: siguiente })], true],
  ['eva', 'pasa el turno de otra', [cambia(MADRUGADA, { lectura: siguiente })], false],
  ['ana', 'cambia el texto que se lee', [cambia(MADRUGADA, { lectura: { ...siguiente, dia: 61 } })], false],
  ['luz', 'cierra los micrófonos libres', [cambia(MADRUGADA, { micLibre: false })], true],
  ['ana', 'abre los micrófonos', [cambia(MADRUGADA, { micLibre: true, campana: {} })], false],
  ['luz', 'proyecta en la de madrugada sin ese permiso', [cambia(MADRUGADA, { video: { id: 'x' } })], false],
  ['luz', 'proyecta en otra sala', [cambia('salas/oracion-semanal', { video: { id: 'x' } })], true],

  ['eva', 'entra en la sala', [pone(`${MADRUGADA}/dentro/eva`, persona('eva'))], true],
  [
    'eva',
    'entra dándose la palabra',
    [pone(`${MADRUGADA}/dentro/eva`, persona('eva', { palabra: true }))],
    false,
  ],
  [
    'eva',
    'entra diciendo que modera',
    [pone(`${MADRUGADA}/dentro/eva`, persona('eva', { modera: 'admin' }))],
    false,
  ],
  [
    'duena',
    'entra como dueña',
    [pone(`${MADRUGADA}/dentro/duena`, persona('duena', { modera: 'admin' }))],
    true,
  ],
  ['cain', 'vuelve después de expulsado', [pone(`${MADRUGADA}/dentro/cain`, persona('cain'))], false],
  ['cain', 'se perdona', [borra(`${MADRUGADA}/expulsados/cain`)], false],
  [
    'leo',
    'entra en la semanal sin invitación',
    [pone('salas/oracion-semanal/dentro/leo', persona('leo'))],
    false,
  ],
  ['leo', 'entra en la llamada de otros', [pone('salas/celula-1/dentro/leo', persona('leo'))], false],
  ['eva', 'entra en su llamada', [pone('salas/celula-1/dentro/eva', persona('eva'))], true],
  ['ana', 'levanta la mano', [cambia(`${MADRUGADA}/dentro/ana`, { mano: true })], true],
  ['ana', 'se da la palabra', [cambia(`${MADRUGADA}/dentro/ana`, { palabra: true })], false],
  [
    'luz',
    'da la palabra',
    [cambia(`${MADRUGADA}/dentro/ana`, { palabra: true, mano: false, silenciado: false })],
    true,
  ],
  ['ana', 'le cierra el micrófono a otra', [cambia(`${MADRUGADA}/dentro/luz`, { silenciado: true })], false],
  [
    'luz',
    'expulsa',
    [pone(`${MADRUGADA}/expulsados/ana`, { cuando: 1 }), borra(`${MADRUGADA}/dentro/ana`)],
    true,
  ],
  ['luz', 'expulsa a la dueña', [pone(`${MADRUGADA}/expulsados/duena`, { cuando: 1 })], false],
  ['ana', 'expulsa', [pone(`${MADRUGADA}/expulsados/eva`, { cuando: 1 })], false],
  ['eva', 'reacciona', [pone(`${MADRUGADA}/reacciones/eva`, { l: ['🙏'], n: 'Eva', t: LA_HORA })], true],
  [
    'cain',
    'reacciona después de expulsado',
    [pone(`${MADRUGADA}/reacciones/cain`, { l: ['🙏'], n: 'Caín', t: LA_HORA })],
    false,
  ],

  ['duena', 'escribe donde ninguna regla lo admite', [pone('otra/cosa', {})], false],
]

const juez = crearJuez(readFileSync('firestore.rules', 'utf8'), mundo)

test.each(derechos)('%s %s', async (quien, _que, intento, permitido) => {
  expect(await juez(quien, intento)).toBe(permitido)
})
