import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import type { Datos } from '../../../tipos.ts'
import { borra, cambia, type Intento, LA_HORA, pone } from './intentos.ts'
import { crearJuez } from './juez.ts'

const AHORA = Date.now()
const HACE_CINCO_HORAS = AHORA - 5 * 3_600_000
const MADRUGADA = 'salas/devocional-madrugada'
const GRUPO = `${MADRUGADA}~ayw3v28`
const ACABANDO = 'salas/oracion-semanal'
const DIA = 'devocionales/caminemos-2026/dias'
const ORDEN = 'comunidad/voz/lectura/orden'
const PRESENTES = 'comunidad/voz/presencia/sala'

const perfil = (usuario: string) => ({
  nombre: usuario,
  usuario,
  busca: usuario,
  desde: AHORA,
  muestraRachas: true,
})
const sala = (anfitrion: string, mas?: Datos) => ({
  nombre: 'Devocional',
  anfitrion,
  abierta: true,
  desde: AHORA,
  tipo: 'devocional',
  micLibre: true,
  ...mas,
})
const dia = { dia: 60, fecha: '2026-03-01', tema: 'Fe', capitulos: ['Isaías 16'], trozos: [], subido: AHORA }
const lectura = { dia: 60, trozo: 1, total: 9, puesto: 0, lector: 'e1', lectorUid: 'ana', desde: AHORA }
const turnoDeEva = { ...lectura, trozo: 2, lector: 'e2', lectorUid: 'eva' }
const fin = { ...lectura, trozo: 9, lector: '', lectorUid: '' }

const reserva = (usuario: string, uid: string) => pone(`handles/${usuario}`, { uid })
const seLlama = (uid: string, usuario: string) => pone(`usuarios/${uid}`, perfil(usuario))
const nombra = (uid: string, mas?: Datos) =>
  pone(`moderadores/${uid}`, { nombre: uid, usuario: uid, puestoPor: 'duena', desde: AHORA, ...mas })
const seUne = (uid: string, comunidad: string) =>
  pone(`comunidad/${comunidad}/miembros/${uid}`, { nombre: uid, usuario: uid, desde: AHORA })
const invita = (uid: string) =>
  pone(`comunidad/semanal/invitados/${uid}`, { nombre: uid, usuario: uid, en: AHORA })
const entra = (uid: string, canal: string, mas?: Datos) =>
  pone(`${canal}/dentro/${uid}`, {
    nombre: uid,
    usuario: uid,
    entro: AHORA,
    mano: false,
    palabra: false,
    ...mas,
  })
const expulsa = (uid: string) => pone(`${MADRUGADA}/expulsados/${uid}`, { cuando: AHORA })
const reacciona = (uid: string, l = ['🙏']) =>
  pone(`${MADRUGADA}/reacciones/${uid}`, { l, n: uid, t: LA_HORA })
const parte = (canal: string, padre: string) =>
  pone(canal, sala('luz', { tipo: 'subgrupo', padre, miembros: ['ana', 'cain'] }))
const cuenta = (uid: string, id: string, mas?: Datos) =>
  pone(`actividad/${id}`, {
    uid,
    nombre: uid,
    usuario: uid,
    tipo: 'gusta',
    cuando: AHORA,
    gustan: [],
    ...mas,
  })
/** Para quien quiere atascar a los que lo lean. */
const UN_LIBRO = 'Amén '.repeat(50_000)

/**
 * La dueña; Luz, que dirige la sala; Max, que modera sin ningún permiso; Ana, de la comunidad de madrugada y
 * amiga de Eva; Eva, invitada a la semanal; Leo, con la solicitud aprobada; y Caín, al que expulsaron.
 */
const mundo = [
  pone('moderadores/duena', { dueno: true }),
  cuenta('ana', 'ana_gusta-JOH-3-16', { gustan: ['eva'] }),
  nombra('luz', { permisos: { sala: true, llamar: true, micros: true, miembros: true } }),
  nombra('max', { permisos: {} }),
  seLlama('ana', 'ana'),
  reserva('ana', 'ana'),
  seUne('ana', 'voz'),
  pone('usuarios/ana/privado/contacto', { whatsapp: '+58 412 000 0000' }),
  pone('usuarios/ana/amigos/eva', { estado: 'aceptada' }),
  pone('usuarios/ana/amigos/leo', { estado: 'recibida' }),
  invita('eva'),
  pone('comunidad/voz/solicitudes/eva', { estado: 'pendiente' }),
  pone('comunidad/voz/solicitudes/leo', { estado: 'aprobada' }),
  pone(PRESENTES, { eva: { n: 'Eva', t: 1, l: false } }),
  pone(ORDEN, { lista: [], ancla: { fecha: '2026-03-01', puesto: 0 }, actualizado: 1 }),
  pone(`${DIA}/60`, dia),
  pone(MADRUGADA, sala('luz', { lectura, video: { id: 'x' } })),
  entra('luz', MADRUGADA),
  entra('ana', MADRUGADA),
  expulsa('cain'),
  parte(GRUPO, 'devocional-madrugada'),
  pone('salas/cerrada', sala('luz', { abierta: false })),
  pone('salas/olvidada', sala('luz', { desde: HACE_CINCO_HORAS })),
  entra('luz', 'salas/olvidada'),
  pone(ACABANDO, sala('luz', { lectura: { ...turnoDeEva, trozo: 8 } })),
  pone('salas/celula', sala('ana', { tipo: 'llamada', miembros: ['ana', 'eva'] })),
]

const derechos: [quien: string, que: string, intento: Intento, permitido: boolean][] = [
  ['', 'lee un perfil', { lee: 'usuarios/ana' }, false],
  ['leo', 'lee un perfil', { lee: 'usuarios/ana' }, true],
  [
    'leo',
    'busca a alguien',
    { busca: 'usuarios', donde: [['usuario', 'GREATER_THAN', 'an']], limite: 8 },
    true,
  ],
  ['leo', 'se lleva a todos', { busca: 'usuarios' }, false],
  ['leo', 'estrena perfil y nombre', [reserva('leo', 'leo'), seLlama('leo', 'leo')], true],
  ['leo', 'estrena perfil sin reservar el nombre', [seLlama('leo', 'leo')], false],
  ['leo', 'reserva un nombre que no lleva', [reserva('leo', 'leo')], false],
  ['leo', 'toma el nombre de otra', [reserva('ana', 'leo'), seLlama('leo', 'ana')], false],
  ['ana', 'cambia de nombre', [reserva('ani', 'ana'), borra('handles/ana'), seLlama('ana', 'ani')], true],
  ['ana', 'suelta el nombre que lleva', [borra('handles/ana')], false],
  ['ana', 'se queda con dos nombres', [reserva('ani', 'ana'), seLlama('ana', 'ani')], false],
  ['ana', 'borra su perfil y conserva el nombre', [borra('usuarios/ana')], false],
  ['ana', 'llena de texto su perfil', [cambia('usuarios/ana', { desde: UN_LIBRO })], false],
  ['ana', 'publica sus cifras', [cambia('usuarios/ana', { racha: 4 })], true],
  ['eva', 'publica las cifras de otra', [cambia('usuarios/ana', { racha: 4 })], false],
  ['ana', 'borra su cuenta', [borra('handles/ana'), borra('usuarios/ana')], true],
  ['eva', 'lee el teléfono de su amiga', { lee: 'usuarios/ana/privado/contacto' }, true],
  ['leo', 'lee el teléfono de quien no lo aceptó', { lee: 'usuarios/ana/privado/contacto' }, false],
  ['ana', 'repasa lo suyo privado', { busca: 'usuarios/ana/privado' }, true],
  ['eva', 'repasa lo privado de su amiga', { busca: 'usuarios/ana/privado' }, false],

  ['', 'mira lo que viven los hermanos', { busca: 'actividad', limite: 80 }, false],
  ['leo', 'mira lo que viven los hermanos', { busca: 'actividad', limite: 80 }, true],
  [
    'leo',
    'cuenta algo suyo',
    [cuenta('leo', 'leo_plan-1', { ref: 'La Biblia', valor: 1, total: 365 })],
    true,
  ],
  ['leo', 'cuenta algo en nombre de otra', [cuenta('ana', 'leo_plan-1')], false],
  ['leo', 'cuenta algo en el sitio de otra', [cuenta('leo', 'ana_plan-1')], false],
  ['leo', 'cuenta algo que ya gusta', [cuenta('leo', 'leo_plan-1', { gustan: ['eva'] })], false],
  ['leo', 'cuenta un libro', [cuenta('leo', 'leo_plan-1', { texto: UN_LIBRO })], false],
  ['ana', 'cuenta otra vez lo mismo', [cuenta('ana', 'ana_gusta-JOH-3-16')], false],
  ['ana', 'retira lo que contó', [borra('actividad/ana_gusta-JOH-3-16')], true],
  ['ana', 'retira lo que ya no está', [borra('actividad/ana_plan-1')], true],
  ['leo', 'retira lo que contó otra', [borra('actividad/ana_gusta-JOH-3-16')], false],

  ['duena', 'nombra a alguien', [nombra('ana')], true],
  ['duena', 'nombra a otra dueña', [nombra('ana', { dueno: true })], false],
  ['duena', 'cambia unos permisos', [cambia('moderadores/luz', { permisos: {}, rol: 'basico' })], true],
  ['duena', 'deja de ser la dueña', [borra('moderadores/duena')], false],
  ['luz', 'se da permisos', [cambia('moderadores/luz', { permisos: { terminar: true } })], false],
  ['luz', 'nombra a alguien', [nombra('ana', { puestoPor: 'luz' })], false],
  ['ana', 'mira si modera', { lee: 'moderadores/ana' }, true],
  ['ana', 'mira quiénes moderan', { busca: 'moderadores' }, false],

  ['leo', 'se une a la de madrugada, aprobado', [seUne('leo', 'voz')], true],
  ['eva', 'se une a la de madrugada sin respuesta', [seUne('eva', 'voz')], false],
  ['leo', 'se une a la de los viernes', [seUne('leo', 'oracion')], true],
  ['eva', 'se une a la semanal, invitada', [seUne('eva', 'semanal')], true],
  ['leo', 'se une a la semanal sin invitación', [seUne('leo', 'semanal')], false],
  ['leo', 'se invita', [invita('leo')], false],
  ['duena', 'invita', [invita('leo')], true],
  ['ana', 'pide que no le suene', [cambia('comunidad/voz/miembros/ana', { llamada5: 'no' })], true],
  ['ana', 'apunta su teléfono', [cambia('comunidad/voz/miembros/ana', { moviles: { a: { en: 1 } } })], true],
  [
    'ana',
    'llena de texto la lista de miembros',
    [cambia('comunidad/voz/miembros/ana', { moviles: { a: { token: UN_LIBRO } } })],
    false,
  ],
  ['ana', 'mira quién está apuntado', { busca: 'comunidad/voz/miembros' }, false],
  ['max', 'mira quién está apuntado', { busca: 'comunidad/voz/miembros' }, false],
  ['luz', 'mira quién está apuntado', { busca: 'comunidad/voz/miembros' }, true],

  ['ana', 'dice que está en la sala', [cambia(PRESENTES, { ana: { n: 'Ana', t: 2, l: true } })], true],
  ['ana', 'dice que está con otra forma', [cambia(PRESENTES, { ana: { n: 'Ana', t: 'hoy' } })], false],
  ['eva', 'se borra de los presentes', [cambia(PRESENTES, { eva: undefined })], true],
  ['ana', 'borra a otra de los presentes', [cambia(PRESENTES, { eva: undefined })], false],
  ['leo', 'mira quién está en la semanal', { lee: 'comunidad/semanal/presencia/sala' }, false],

  ['ana', 'lee el día', { lee: `${DIA}/60` }, true],
  ['eva', 'lee el día sin ser de la comunidad', { lee: `${DIA}/60` }, false],
  ['luz', 'pega el día', [pone(`${DIA}/60`, dia)], true],
  ['luz', 'pega un día en el sitio de otro', [pone(`${DIA}/61`, dia)], false],
  ['ana', 'pega el día', [pone(`${DIA}/60`, dia)], false],
  ['ana', 'lee el orden de lectura', { lee: ORDEN }, true],
  ['luz', 'cambia quién comenta', [cambia(ORDEN, { cambio: { nombre: 'Ana' } })], true],
  ['ana', 'cambia quién comenta', [cambia(ORDEN, { cambio: { nombre: 'Ana' } })], false],

  [
    'eva',
    'busca salas abiertas',
    { busca: 'salas', donde: [['desde', 'GREATER_THAN', 1]], limite: 40 },
    true,
  ],
  ['luz', 'abre una sala', [pone('salas/Vigilia_2.a', sala('luz'))], true],
  ['luz', 'abre una sala a nombre de otra', [pone('salas/vigilia', sala('ana'))], false],
  ['ana', 'abre una sala', [pone('salas/vigilia', sala('ana'))], false],
  ['ana', 'se hace anfitriona', [cambia(MADRUGADA, { anfitrion: 'ana' })], false],
  ['duena', 'se queda una sala en marcha', [pone(MADRUGADA, sala('duena'))], false],
  ['duena', 'reabre una sala olvidada', [pone('salas/olvidada', sala('duena'))], true],
  ['duena', 'termina una reunión ajena', [cambia(MADRUGADA, { abierta: false })], true],
  ['max', 'termina una reunión ajena', [cambia(MADRUGADA, { abierta: false })], false],
  [
    'luz',
    'parte su sala en grupos',
    [parte(`${MADRUGADA}~byw3v28`, 'devocional-madrugada'), cambia(MADRUGADA, { subgrupos: { grupos: [] } })],
    true,
  ],
  ['luz', 'abre grupos de una sala que cerró', [parte('salas/cerrada~byw3v28', 'cerrada')], false],
  ['duena', 'busca a quién sacar de un grupo en que no está', { busca: `${GRUPO}/dentro` }, true],
  ['eva', 'mira quién está en un grupo ajeno', { busca: `${GRUPO}/dentro` }, false],
  [
    'ana',
    'toma una sala como grupo de su llamada',
    [pone('salas/oracion-ayuno', sala('ana', { tipo: 'subgrupo', padre: 'celula', miembros: [] }))],
    false,
  ],

  ['ana', 'pasa su turno de leer', [cambia(MADRUGADA, { lectura: turnoDeEva })], true],
  ['eva', 'pasa el turno de otra', [cambia(MADRUGADA, { lectura: turnoDeEva })], false],
  [
    'ana',
    'pasa el turno con un libro dentro',
    [cambia(MADRUGADA, { lectura: { ...turnoDeEva, lector: UN_LIBRO } })],
    false,
  ],
  [
    'eva',
    'se queda el turno al acabar',
    [cambia(ACABANDO, { lectura: { ...fin, lectorUid: 'eva' } })],
    false,
  ],
  [
    'ana',
    'estropea la sala al pasar el turno',
    [cambia(MADRUGADA, { lectura: turnoDeEva, desde: NaN })],
    false,
  ],
  ['eva', 'acaba la lectura', [cambia(ACABANDO, { lectura: fin })], true],
  ['ana', 'cambia el texto que se lee', [cambia(MADRUGADA, { lectura: { ...turnoDeEva, dia: 61 } })], false],
  ['luz', 'cierra los micrófonos libres', [cambia(MADRUGADA, { micLibre: false })], true],
  ['ana', 'cierra los micrófonos libres', [cambia(MADRUGADA, { micLibre: false })], false],
  ['luz', 'pone un vídeo de madrugada sin ese permiso', [cambia(MADRUGADA, { video: { id: 'y' } })], false],
  ['luz', 'quita el vídeo para que se lea', [cambia(MADRUGADA, { video: undefined })], true],
  ['luz', 'pone un vídeo en otra sala', [cambia('salas/oracion-semanal', { video: { id: 'y' } })], true],

  ['eva', 'entra en la sala', [entra('eva', MADRUGADA)], true],
  ['eva', 'entra con la palabra', [entra('eva', MADRUGADA, { palabra: true })], false],
  ['eva', 'entra diciendo que modera', [entra('eva', MADRUGADA, { modera: 'mod' })], false],
  ['duena', 'entra como dueña', [entra('duena', MADRUGADA, { modera: 'admin' })], true],
  ['leo', 'entra en la semanal sin invitación', [entra('leo', 'salas/oracion-semanal')], false],
  ['leo', 'entra en la llamada de otros', [entra('leo', 'salas/celula')], false],
  ['eva', 'entra en la llamada de los suyos', [entra('eva', 'salas/celula')], true],
  ['ana', 'levanta la mano', [cambia(`${MADRUGADA}/dentro/ana`, { mano: true })], true],
  ['ana', 'levanta un libro', [cambia(`${MADRUGADA}/dentro/ana`, { mano: UN_LIBRO })], false],
  ['ana', 'se da la palabra', [cambia(`${MADRUGADA}/dentro/ana`, { palabra: true })], false],
  ['luz', 'da la palabra', [cambia(`${MADRUGADA}/dentro/ana`, { palabra: true, mano: false })], true],
  ['ana', 'le cierra el micrófono a otra', [cambia(`${MADRUGADA}/dentro/luz`, { silenciado: true })], false],
  ['eva', 'reacciona', [reacciona('eva')], true],
  ['eva', 'reacciona con un libro', [reacciona('eva', [UN_LIBRO])], false],

  ['luz', 'expulsa', [expulsa('ana'), borra(`${MADRUGADA}/dentro/ana`)], true],
  ['luz', 'expulsa a la dueña', [expulsa('duena')], false],
  ['ana', 'expulsa', [expulsa('eva')], false],
  ['cain', 'vuelve a entrar', [entra('cain', MADRUGADA)], false],
  ['cain', 'vuelve por un grupo', [entra('cain', GRUPO)], false],
  ['ana', 'entra en su grupo', [entra('ana', GRUPO)], true],
  ['cain', 'reacciona', [reacciona('cain')], false],
  ['cain', 'se perdona', [borra(`${MADRUGADA}/expulsados/cain`)], false],

  ['duena', 'escribe donde ninguna regla lo admite', [pone('otra/cosa', {})], false],
]

const juez = crearJuez(readFileSync('firestore.rules', 'utf8'), mundo)

test.each(derechos)('%s %s', async (quien, _que, intento, permitido) => {
  expect(await juez(quien, intento)).toBe(permitido)
})
