import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { EMOJIS_REACCION, FRASES_REACCION, REACCION_CUMPLE } from '../../../../src/salas/etiquetas.ts'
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
const GUSTA = 'actividad/ana_gusta-JOH-3-16'
const VIGILIA = 'vigilias/2026-10-30'
const SIN_LLAMADA = 'comunidad/voz/sinLlamada'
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
const TODAS = [...EMOJIS_REACCION, ...FRASES_REACCION, REACCION_CUMPLE]
const leGusta = (de: string, a: string, id = `${de}_${a}`) =>
  pone(`${MADRUGADA}/gustos/${id}`, { de, a, cuando: AHORA, sesion: AHORA })
const parte = (canal: string, padre: string) =>
  pone(canal, sala('luz', { tipo: 'subgrupo', padre, miembros: ['ana', 'cain'] }))
const parteSuLlamada = (canal: string) =>
  pone(canal, sala('ana', { tipo: 'subgrupo', padre: 'celula', miembros: [] }))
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
const vinculo = (uid: string, otro: string, estado: string, usuario = otro) =>
  pone(`usuarios/${uid}/amigos/${otro}`, { estado, cuando: AHORA, nombre: otro, usuario })
const hermanos = (uno: string, otro: string) => [
  vinculo(uno, otro, 'aceptada'),
  vinculo(otro, uno, 'aceptada'),
]
const pideSerHermano = (uno: string, otro: string) => [
  vinculo(uno, otro, 'enviada'),
  vinculo(otro, uno, 'recibida'),
]
const acepta = (uno: string, otro: string) =>
  [uno, otro].map((de, i) => cambia(`usuarios/${de}/amigos/${[otro, uno][i]}`, { estado: 'aceptada' }))
const suscrito = (uid: string, mas?: Datos) => ({ uid, nombre: uid, usuario: uid, ...mas })
const anota = (uid: string, id: string, mas?: Datos) =>
  pone(`notas/${id}`, suscrito(uid, { texto: 'Gracias', momento: AHORA, ...mas }))
const comenta = (uid: string, id: string, mas?: Datos) =>
  pone(`${GUSTA}/comentarios/${id}`, suscrito(uid, { texto: 'Amén', cuando: AHORA, ...mas }))
const viene = (uid: string, comunidad: string, mas?: Datos, lista = 'asistencia') =>
  pone(`comunidad/${comunidad}/${lista}/${uid}`, {
    nombre: uid,
    usuario: uid,
    dias: ['2026-03-09'],
    racha: 1,
    faltas: 0,
    mejor: 1,
    ultimo: '2026-03-09',
    ...mas,
  })
const pideEntrar = (uid: string, estado = 'pendiente') =>
  pone(`comunidad/voz/solicitudes/${uid}`, {
    nombre: uid,
    usuario: uid,
    pais: '',
    ciudad: '',
    compromiso: true,
    reglas: true,
    alarma: 'si',
    en: AHORA,
    estado,
  })
const PROBADOR = {
  nombre: 'Ana Ruiz',
  whatsapp: '+584121234567',
  correo: 'ana@gmail.com',
  telefono: 'android',
  modelo: '',
  disponible: 'casi',
  instalada: '',
  ciudad: '',
  comentario: '',
  en: AHORA,
}
const FALLO = { texto: 'No se abrió', parte: 'Pradelo 9.09', cuando: AHORA }
const VERSION = { persona: 'Ana', version: '9.09', nativo: 122, cuando: AHORA, origen: 'web' }
const ALARMA = 'alarmasCompartidas/AAAAAAAAAAAAAAAA'
const acepto = (uid: string, mas?: Datos) =>
  pone(`${ALARMA}/personas/${uid}`, { estado: 'aceptada', motivo: '', nombre: uid, respondio: AHORA, ...mas })
const pideRestaurar = (mas?: Datos) =>
  pone('solicitudesRacha/ana_voz', {
    ...suscrito('ana', { com: 'voz', motivo: 'Estuve en el hospital. '.repeat(3), dias: ['2026-03-08'] }),
    cuando: AHORA,
    estado: 'pendiente',
    ...mas,
  })
const apunta = (uid: string, dia: string, dias: Datos) =>
  cambia(`${ALARMA}/personas/${uid}`, { dias: { ...dias, [dia]: { cumplido: AHORA } }, toca: [dia] })
const CELULA = {
  nombre: 'Jóvenes',
  com: 'voz',
  lider: 'leo',
  miembros: ['leo', 'ana', 'eva'],
  nombres: { leo: 'Leo', ana: 'Ana', eva: 'Eva' },
  desde: { ana: AHORA },
  creada: AHORA,
}
const diceComoEsta = (uid: string, mas?: Datos) =>
  pone(`celulas/c1/animo/${uid}`, {
    semana: '2026-W10',
    valor: 1,
    historial: [{ s: '2026-W10', v: 1 }],
    visto: AHORA,
    ...mas,
  })
const abreSuSala = (lider: string, mas?: Datos) =>
  pone('salas/celula-c1', sala(lider, { tipo: 'llamada', miembros: CELULA.miembros, ...mas }))
const PAREJA = {
  mentor: 'ana',
  discipulo: 'leo',
  personas: ['ana', 'leo'],
  nombres: { ana: 'Ana', leo: 'Leo' },
  creado: AHORA,
  pasos: [0],
}
const RETO = { titulo: 'Orar', detalle: '', inicio: '2026-03-01', dias: 21, creado: AHORA }
const cumple = (uid: string, dias: number[] = [1]) =>
  pone(`retos/r1/marcas/${uid}`, { nombre: uid, dias, cuando: AHORA })
const comentaElPlan = (uid: string, hilo = 'paz_7', mas?: Datos) =>
  pone(`comentariosPlan/${hilo}/c/c2`, { uid, nombre: uid, texto: 'Amén', cuando: AHORA, ...mas })
const EVENTO = { titulo: 'Vigilia', cuando: AHORA, lugar: '', detalle: '', van: {}, creado: AHORA }
const familia = (...miembros: string[]) => ({
  nombre: 'Pérez',
  creador: miembros[0],
  miembros,
  nombres: Object.fromEntries(miembros.map(uid => [uid, uid])),
  zonas: Object.fromEntries(miembros.map(uid => [uid, 'America/Caracas'])),
  creada: AHORA,
})
const SU_FAMILIA = 'familias/ABCDEFGH'
const LLENA = Array.from({ length: 20 }, (_, n) => `p${n}`)
const MUCHOS_DIAS = Object.fromEntries(Array.from({ length: 200 }, (_, n) => [`d${n}`, {}]))
const CHAT = 'chats/voz/mensajes'
const dice = (uid: string, mas?: Datos, chat = CHAT) =>
  pone(`${chat}/m2`, { uid, nombre: uid, cuando: AHORA, texto: 'Amén', ...mas })
const ENCUESTA = { pregunta: '¿Qué leemos?', opciones: ['Juan 2', 'Salmos 23'], varias: false }
const CITA = { id: 'm1', nombre: 'Ana', texto: 'Hola' }
const fija = pone('chats/voz/fijado/actual', { ...CITA, en: AHORA })
const ora = pone('comunidad/oracion/motivos/2026-03-06', {
  lista: [{ texto: 'Por Ana' }],
  actualizado: AHORA,
})
const PRIVADO = 'privados/ana_eva'
const escribe = (uid: string, par: string, mas?: Datos, mensaje?: Datos) => {
  const personas = par.split('_')
  const ultimo = { uid, texto: 'Hola', cuando: AHORA }
  const resumen = { personas, nombres: { [uid]: uid }, ultimo, cuando: AHORA, leido: { [uid]: AHORA } }
  return [
    cambia(`privados/${par}`, { ...resumen, ...mas }),
    pone(`privados/${par}/mensajes/m2`, { uid, nombre: uid, texto: 'Hola', cuando: AHORA, ...mensaje }),
  ]
}
const idDe = (n: number, cuando = AHORA) => `${9_999_999_999_999 - cuando}abcde${n}`
const pide = (uid: string, n: number, mas?: Datos) => [
  pone(`peticionesDuenos/${idDe(n)}`, { uid, com: 'voz', cuando: AHORA }),
  pone(`peticiones/${idDe(n)}`, {
    ...(mas?.anonima ? { nombre: '', usuario: '' } : { uid, nombre: uid, usuario: uid }),
    com: 'voz',
    texto: 'Por mi hijo',
    anonima: false,
    visible: 'comunidad',
    estado: mas?.anonima ? 'pendiente' : 'publicada',
    riesgo: false,
    cuando: AHORA,
    oraron: {},
    ...mas,
  }),
]
const [PUBLICADA, ANONIMA, DELICADA] = [1, 2, 3].map(n => `peticiones/${idDe(n)}`)
const aprueba = (mas?: Datos, uid = 'ana') => [
  pone(`peticiones/${idDe(7, AHORA + 1)}`, {
    ...pide('ana', 2, { anonima: true })[1].datos,
    estado: 'publicada',
    cuando: AHORA + 1,
    ...mas,
  }),
  pone(`peticionesDuenos/${idDe(7, AHORA + 1)}`, { uid, com: 'voz', cuando: AHORA, antes: idDe(2) }),
  borra(`peticionesDuenos/${idDe(2)}`),
  borra(ANONIMA),
]
const buscaPeticiones = (...donde: [string, 'EQUAL' | 'IN', unknown][]): Intento => ({
  busca: 'peticiones',
  donde,
  limite: 60,
})
const DE_VOZ = ['com', 'EQUAL', 'voz'] as const
const COMO_MIEMBRO = buscaPeticiones(
  [...DE_VOZ],
  ['visible', 'EQUAL', 'comunidad'],
  ['estado', 'IN', ['publicada', 'respondida']],
)
const AYUDA = { guardia: {}, lineas: [{ nombre: 'Línea', telefono: '911' }], actualizado: AHORA }
const CUMPLES = 'comunidad/voz/lectura/cumpleanos'
const DIRECTORIO = 'comunidad/voz/lectura/directorio'
const LUISA = 'comunidad/voz/cumplesNuevos/luisa'
const cumpleLuisa = (por: string, mas?: Datos) =>
  pone(LUISA, { nombre: 'Luisa', dia: 9, mes: 3, por, en: AHORA, ...mas })
const FELICIDADES = 'felicitaciones/luisa-2026'
const felicita = (usados: number[], porQuien: Datos) => pone(FELICIDADES, { usados, porQuien })
const sePostula = (uid: string, mas?: Datos) =>
  pone(`postulaciones/${uid}`, {
    nombre: uid,
    pastorTelefono: '+584121234567',
    compromisos: true,
    en: AHORA,
    estado: 'pendiente',
    ...mas,
  })
/** Para quien quiere atascar a los que lo lean. */
const UN_LIBRO = 'Amén '.repeat(50_000)

/**
 * La dueña; Luz, que dirige la sala; Sol, que sólo puede dirigir salas; Max, que modera sin ningún permiso; Iris, con los informes; Fe, que cuida
 * las peticiones; Rut, que crea los grupos; Ana, de la comunidad de madrugada y amiga de Eva; Eva, invitada a la semanal; Leo, con la solicitud
 * aprobada; Caín, al que expulsaron; y Noé, que acaba de llegar.
 */
const mundo = [
  pone('moderadores/duena', { dueno: true }),
  cuenta('ana', 'ana_gusta-JOH-3-16', { gustan: ['eva'] }),
  nombra('luz', { permisos: { sala: true, llamar: true, micros: true, miembros: true } }),
  nombra('sol', { permisos: { sala: true } }),
  nombra('max', { permisos: {} }),
  nombra('iris', { permisos: { informes: true } }),
  nombra('fe', { permisos: { peticiones: true } }),
  nombra('rut', { permisos: { crear: true } }),
  pone('celulas/c1', CELULA),
  diceComoEsta('ana'),
  pone('discipulados/d1', PAREJA),
  pone('retos/r1', RETO),
  pone('comentariosPlan/paz_1/c/c1', { uid: 'ana', nombre: 'Ana', texto: 'Amén', cuando: AHORA }),
  cumple('ana'),
  pone('eventos/e1', { ...EVENTO, van: { ana: 'Ana' } }),
  pone(VIGILIA, { van: { ana: 'Ana' } }),
  pone(`${SIN_LLAMADA}/ana`, { nombre: 'Ana', en: AHORA }),
  pone('llamadas/ana', { llamada: 'x' }),
  pone(SU_FAMILIA, familia('ana', 'eva')),
  pone('familias/LLENALLE', familia(...LLENA)),
  pone('fallos/f1', FALLO),
  pone('versiones/eva', VERSION),
  ...['duena', 'sol', 'ana', 'leo', 'cain'].map(uid => seLlama(uid, uid)),
  reserva('ana', 'ana'),
  seUne('ana', 'voz'),
  viene('ana', 'voz'),
  viene('eva', 'semanal'),
  pone('usuarios/ana/privado/contacto', { whatsapp: '+58 412 000 0000' }),
  pone('usuarios/eva', { ...perfil('eva'), amigosOcultos: true }),
  // Quedó a medias en una versión anterior.
  pone('usuarios/max', { nombre: 'Max', desde: 1 }),
  ...hermanos('ana', 'eva'),
  ...hermanos('ana', 'luz'),
  ...pideSerHermano('leo', 'ana'),
  anota('ana', 'n1'),
  pone('frases/ana.f1', suscrito('ana', { texto: 'Firme', cuando: AHORA })),
  comenta('eva', 'c1'),
  pone('usuarios/ana/bloqueados/cain', { cuando: AHORA }),
  pone('usuarios/ana/respaldo/rutina', { version: 1 }),
  invita('eva'),
  invita('max'),
  seUne('max', 'semanal'),
  seUne('ana', 'semanal'),
  pideEntrar('eva'),
  pideEntrar('leo', 'aprobada'),
  pone(PRESENTES, { eva: { n: 'Eva', t: 1, l: false } }),
  pone(ORDEN, { lista: [], ancla: { fecha: '2026-03-01', puesto: 0 }, actualizado: 1 }),
  pone(`${DIA}/60`, dia),
  pone(MADRUGADA, sala('luz', { lectura, video: { id: 'x' } })),
  entra('luz', MADRUGADA),
  entra('ana', MADRUGADA),
  expulsa('cain'),
  leGusta('ana', 'luz'),
  parte(GRUPO, 'devocional-madrugada'),
  pone('salas/otra', sala('sol')),
  pone('salas/otra/expulsados/sol', { cuando: AHORA }),
  pone('salas/cerrada', sala('luz', { abierta: false })),
  pone('salas/olvidada', sala('luz', { desde: HACE_CINCO_HORAS })),
  entra('luz', 'salas/olvidada'),
  pone(ACABANDO, sala('luz', { lectura: { ...turnoDeEva, trozo: 8 } })),
  pone(ALARMA, { creador: 'ana', invitados: ['eva', 'leo'] }),
  acepto('eva', { dias: MUCHOS_DIAS }),
  acepto('leo', { dias: {} }),
  pone(`${CHAT}/m1`, {
    uid: 'ana',
    nombre: 'Ana',
    cuando: AHORA,
    texto: 'Hola',
    encuesta: ENCUESTA,
    votos: { luz: [0] },
    reacciones: { luz: '🙏' },
  }),
  seUne('luz', 'voz'),
  nombra('paz', { permisos: { borrar: true } }),
  pone('celulas/c2', { miembros: ['ana', 'eva'] }),
  dice('ana', {}, 'celulas/c2/mensajes'),
  pone('discipulados/d2', { personas: ['ana', 'eva'] }),
  dice('ana', {}, 'discipulados/d2/mensajes'),
  pone('familias/f1', { miembros: ['ana', 'eva'] }),
  dice('ana', {}, 'familias/f1/mensajes'),
  pone('salas/oracion-ayuno', sala('sol')),
  pone(PRIVADO, {
    personas: ['ana', 'eva'],
    nombres: { ana: 'Ana', eva: 'Eva' },
    ultimo: { uid: 'ana', texto: 'Paz', cuando: 1 },
    cuando: 1,
    leido: { ana: 1 },
  }),
  pone(`${PRIVADO}/mensajes/m1`, { uid: 'ana', nombre: 'Ana', texto: 'Paz', cuando: 1 }),
  vinculo('cain', 'ana', 'aceptada'),
  pone('salas/celula', sala('ana', { tipo: 'llamada', miembros: ['ana', 'eva'] })),
  seUne('cain', 'voz'),
  ...pide('ana', 1),
  ...pide('ana', 2, { anonima: true }),
  ...pide('ana', 3, { riesgo: true, visible: 'lideres' }),
  pone('ayuda/contactos', AYUDA),
  pone(CUMPLES, { lista: [], actualizado: 1 }),
  pone(DIRECTORIO, { lista: [], actualizado: 1 }),
  cumpleLuisa('ana'),
  felicita([3, 7], { luz: 3, duena: 7 }),
  sePostula('ana'),
  sePostula('leo', { estado: 'entrevista', entrevistaEn: AHORA }),
  sePostula('eva', { estado: 'aprobada', decididaEn: AHORA }),
  sePostula('cain', { estado: 'rechazada', nota: 'Todavía no' }),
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
  ['noe', 'estrena perfil y nombre', [reserva('noe', 'noe'), seLlama('noe', 'noe')], true],
  ['noe', 'estrena perfil sin reservar el nombre', [seLlama('noe', 'noe')], false],
  ['noe', 'reserva un nombre que no lleva', [reserva('noe', 'noe')], false],
  ['noe', 'toma el nombre de otra', [reserva('ana', 'noe'), seLlama('noe', 'ana')], false],
  ['ana', 'cambia de nombre', [reserva('ani', 'ana'), borra('handles/ana'), seLlama('ana', 'ani')], true],
  ['ana', 'suelta el nombre que lleva', [borra('handles/ana')], false],
  ['ana', 'se queda con dos nombres', [reserva('ani', 'ana'), seLlama('ana', 'ani')], false],
  ['ana', 'borra su perfil y conserva el nombre', [borra('usuarios/ana')], false],
  ['ana', 'llena de texto su perfil', [cambia('usuarios/ana', { desde: UN_LIBRO })], false],
  ['ana', 'publica sus cifras', [cambia('usuarios/ana', { racha: 4 })], true],
  ['eva', 'publica las cifras de otra', [cambia('usuarios/ana', { racha: 4 })], false],
  ['ana', 'borra su cuenta', [borra('handles/ana'), borra('usuarios/ana')], true],
  [
    'max',
    'acaba un perfil que quedó sin nombre de usuario',
    [reserva('max', 'max'), seLlama('max', 'max')],
    true,
  ],
  ['max', 'borra un perfil que quedó sin nombre de usuario', [borra('usuarios/max')], true],
  [
    'noe',
    'acaba de borrar una cuenta que se quedó a medias',
    [borra('handles/noe'), borra('usuarios/noe')],
    true,
  ],
  ['eva', 'lee el teléfono de su amiga', { lee: 'usuarios/ana/privado/contacto' }, true],
  ['leo', 'lee el teléfono de quien no lo aceptó', { lee: 'usuarios/ana/privado/contacto' }, false],
  ['ana', 'repasa lo suyo privado', { busca: 'usuarios/ana/privado' }, true],
  ['eva', 'repasa lo privado de su amiga', { busca: 'usuarios/ana/privado' }, false],

  ['eva', 'pide a alguien ser hermanos', pideSerHermano('eva', 'leo'), true],
  [
    'eva',
    'pide con el nombre de usuario de otra',
    [vinculo('eva', 'leo', 'enviada'), vinculo('leo', 'eva', 'recibida', 'ana')],
    false,
  ],
  ['leo', 'se hace hermano de quien no le contestó', hermanos('leo', 'eva'), false],
  ['cain', 'pide a quien lo bloqueó', pideSerHermano('cain', 'ana'), false],
  ['leo', 'deja una petición sin constar en su lista', [vinculo('eva', 'leo', 'recibida')], false],
  ['eva', 'pide en nombre de otro', pideSerHermano('leo', 'eva'), false],
  ['ana', 'acepta a quien se lo pidió', acepta('ana', 'leo'), true],
  ['leo', 'se acepta a sí mismo', acepta('ana', 'leo'), false],
  ['leo', 'se acepta sólo en la lista de la otra', acepta('ana', 'leo').slice(0, 1), false],
  [
    'ana',
    'acepta y le cambia el nombre',
    [...acepta('ana', 'leo'), cambia('usuarios/leo/amigos/ana', { nombre: 'x' })],
    false,
  ],
  ['ana', 'deja una amistad', [borra('usuarios/ana/amigos/eva'), borra('usuarios/eva/amigos/ana')], true],
  ['leo', 'deshace una amistad de otras', [borra('usuarios/ana/amigos/eva')], false],
  ['ana', 'mira todo lo que hay en su lista', { busca: 'usuarios/ana/amigos' }, true],
  ['leo', 'mira las peticiones que tiene otra', { busca: 'usuarios/ana/amigos' }, false],
  [
    'leo',
    'mira los hermanos de otra',
    { busca: 'usuarios/ana/amigos', donde: [['estado', 'EQUAL', 'aceptada']] },
    true,
  ],
  [
    'leo',
    'mira los que tiene ocultos',
    { busca: 'usuarios/eva/amigos', donde: [['estado', 'EQUAL', 'aceptada']] },
    false,
  ],
  ['', 'mira si dos son hermanas', { lee: 'usuarios/ana/amigos/luz' }, false],
  ['luz', 'mira si tienen una hermana en común', { lee: 'usuarios/eva/amigos/ana' }, true],
  ['leo', 'mira si quien los oculta tiene a otra', { lee: 'usuarios/eva/amigos/ana' }, false],
  ['ana', 'bloquea', [pone('usuarios/ana/bloqueados/leo', { cuando: AHORA })], true],
  ['cain', 'mira si lo bloquearon', { lee: 'usuarios/ana/bloqueados/cain' }, false],
  ['ana', 'guarda su rutina', [pone('usuarios/ana/respaldo/rutina', { version: 1, planes: [] })], true],
  ['eva', 'lee la rutina de su amiga', { lee: 'usuarios/ana/respaldo/rutina' }, false],

  ['eva', 'escribe a su hermana', escribe('eva', 'ana_eva', { leido: { ana: 1, eva: AHORA } }), true],
  ['ana', 'escribe la primera a otra', escribe('ana', 'ana_luz'), true],
  ['leo', 'escribe a quien aún no lo aceptó', escribe('leo', 'ana_leo'), false],
  ['cain', 'escribe a quien lo bloqueó', escribe('cain', 'ana_cain'), false],
  ['leo', 'se mete en lo que hablan otras', escribe('leo', 'ana_eva'), false],
  ['eva', 'escribe con la firma de su hermana', escribe('eva', 'ana_eva', {}, { uid: 'ana' }), false],
  ['eva', 'abre otra conversación con la misma', escribe('eva', 'eva_ana'), false],
  ['eva', 'dice que su hermana ya lo leyó', escribe('eva', 'ana_eva', { leido: { ana: AHORA } }), false],
  ['eva', 'escribe un libro', escribe('eva', 'ana_eva', {}, { texto: UN_LIBRO }), false],
  ['eva', 'deja un mensaje que no consta en la lista', escribe('ana', 'ana_luz').slice(1), false],
  ['eva', 'ya lo leyó', [cambia(PRIVADO, { leido: { ana: 1, eva: AHORA } })], true],
  ['leo', 'lee lo que hablan otras', { busca: `${PRIVADO}/mensajes` }, false],
  ['luz', 'espera a que le escriban', { busca: 'privados/ana_luz/mensajes' }, true],
  [
    'eva',
    'mira con quiénes se escribe',
    { busca: 'privados', donde: [['personas', 'ARRAY_CONTAINS', 'eva']] },
    true,
  ],
  [
    'leo',
    'mira con quiénes se escribe otra',
    { busca: 'privados', donde: [['personas', 'ARRAY_CONTAINS', 'eva']] },
    false,
  ],
  ['ana', 'borra lo que escribió', [borra(`${PRIVADO}/mensajes/m1`)], true],
  ['eva', 'borra lo que escribió su hermana', [borra(`${PRIVADO}/mensajes/m1`)], false],
  ['ana', 'quita su nombre al irse', [cambia(PRIVADO, { nombres: { eva: 'Eva' }, ultimo: undefined })], true],
  [
    'eva',
    'quita lo último que dijo su hermana',
    [cambia(PRIVADO, { nombres: { ana: 'Ana' }, ultimo: undefined })],
    false,
  ],
  ['eva', 'borra la conversación', [borra(PRIVADO)], false],

  ['', 'lee el muro', { busca: 'notas', limite: 40 }, true],
  ['', 'se lleva el muro entero', { busca: 'notas' }, false],
  [
    'ana',
    'lo mismo, con el campo entre tildes',
    { busca: 'notas', donde: [['`uid`', 'EQUAL', 'ana']] },
    true,
  ],
  ['ana', 'repasa todas sus notas', { busca: 'notas', donde: [['uid', 'EQUAL', 'ana']] }, true],
  ['leo', 'publica una nota', [anota('leo', 'n2')], true],
  ['', 'publica una nota', [anota('', 'n2')], false],
  ['leo', 'publica en nombre de otra', [anota('ana', 'n2')], false],
  ['leo', 'publica encima de la de otra', [anota('leo', 'n1')], false],
  ['leo', 'publica un libro', [anota('leo', 'n2', { texto: UN_LIBRO })], false],
  ['leo', 'publica por delante de todos', [anota('leo', 'n2', { momento: AHORA + 9e9 })], false],
  ['leo', 'publica con el nombre de usuario de otra', [anota('leo', 'n2', { usuario: 'ana' })], false],
  ['noe', 'publica sin perfil ni nombre de usuario', [anota('noe', 'n2', { usuario: '' })], true],
  ['ana', 'corrige su nota', [anota('ana', 'n1', { texto: 'Gracias, Señor' })], true],
  ['ana', 'retira una que ya no está', [borra('notas/n2')], true],
  ['duena', 'retira la nota de otra', [borra('notas/n1')], true],
  ['luz', 'retira la nota de otra sin ese permiso', [borra('notas/n1')], false],
  ['leo', 'enseña una frase', [pone('frases/leo.f1', suscrito('leo', { texto: 'Sí', cuando: AHORA }))], true],
  [
    'leo',
    'pone una frase en el perfil de otra',
    [pone('frases/ana.f2', suscrito('leo', { texto: 'Sí', cuando: AHORA }))],
    false,
  ],
  ['leo', 'quita la frase de otra', [borra('frases/ana.f1')], false],
  [
    'leo',
    'denuncia una nota',
    [pone('denuncias/d1', { nota: 'n1', de: 'leo', motivo: 'x', cuando: LA_HORA })],
    true,
  ],
  [
    'leo',
    'denuncia en nombre de otra',
    [pone('denuncias/d1', { nota: 'n1', de: 'ana', motivo: 'x', cuando: LA_HORA })],
    false,
  ],
  ...['', 'n1/x', 'n9'].map((nota): (typeof derechos)[number] => [
    'leo',
    `denuncia «${nota}», que no es una nota`,
    [pone('denuncias/d1', { nota, de: 'leo', motivo: 'x', cuando: LA_HORA })],
    false,
  ]),
  ['duena', 'lee las denuncias', { busca: 'denuncias' }, true],
  ['ana', 'lee las denuncias', { busca: 'denuncias' }, false],

  ['', 'se apunta a probar', [pone('probadores/p1', PROBADOR)], true],
  ['', 'se apunta con algo más', [pone('probadores/p1', { ...PROBADOR, otro: 1 })], false],
  ['ana', 'lee quién se apuntó', { busca: 'probadores' }, false],
  ['', 'cuenta un fallo', [pone('fallos/f2', FALLO)], true],
  ['', 'cuenta un fallo enorme', [pone('fallos/f2', { ...FALLO, parte: UN_LIBRO })], false],
  ['', 'cuenta un fallo por delante de todos', [pone('fallos/f2', { ...FALLO, cuando: 9e15 })], false],
  ['', 'cuenta algo más que un fallo', [pone('fallos/f2', { ...FALLO, otro: 1 })], false],
  ['ana', 'cambia un fallo', [pone('fallos/f1', { ...FALLO, texto: 'Otro' })], false],
  ['ana', 'lee los fallos', { busca: 'fallos' }, false],
  ['', 'añade una captura', [pone('fallos/f1/capturas/0', { imagen: 'data:image/jpeg;base64,AA' })], true],
  ['', 'añade otra cosa', [pone('fallos/f1/capturas/0', { imagen: 'javascript:alert(1)' })], false],
  ['', 'añade más de tres', [pone('fallos/f1/capturas/3', { imagen: 'data:image/png;base64,AA' })], false],
  ['', 'la añade a nada', [pone('fallos/f9/capturas/0', { imagen: 'data:image/png;base64,AA' })], false],
  ['ana', 'dice qué versión tiene', [pone('versiones/ana', VERSION)], true],
  ['ana', 'dice la de otra', [pone('versiones/eva', VERSION)], false],
  ['ana', 'dice mucho más', [pone('versiones/ana', { ...VERSION, nativo: UN_LIBRO })], false],
  ['ana', 'la borra con su cuenta', [borra('versiones/eva')], false],
  ['eva', 'la borra con su cuenta', [borra('versiones/eva')], true],
  ['ana', 'mira las de todos', { busca: 'versiones' }, false],
  ['iris', 'mira las de todos, porque lleva los informes', { busca: 'versiones' }, true],
  ['luz', 'mira la de otra sin llevar los informes', { lee: 'versiones/eva' }, false],

  ['leo', 'dice a su grupo que se levantó', [apunta('leo', '2027-01-01', {})], true],
  ['leo', 'dice que se levantó otra', [apunta('eva', '2027-01-01', {})], false],
  ['eva', 'hace cargar a su grupo con más días cada vez', [apunta('eva', 'x', MUCHOS_DIAS)], false],
  ['ana', 'acepta la alarma que creó', [acepto('ana')], true],
  ['ana', 'la acepta con un libro detrás', [acepto('ana', { toca: UN_LIBRO })], false],
  ['ana', 'pide que le restauren los días que faltó', [pideRestaurar()], true],
  ['ana', 'lo pide con un libro detrás', [pideRestaurar({ tipo: UN_LIBRO })], false],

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
  ['leo', 'cuenta algo por delante de todos', [cuenta('leo', 'leo_plan-1', { cuando: AHORA + 9e9 })], false],
  ['leo', 'cuenta una cifra que no acaba', [cuenta('leo', 'leo_plan-1', { total: Infinity })], false],
  ['leo', 'cuenta una cifra que no lo es', [cuenta('leo', 'leo_plan-1', { valor: NaN })], false],
  ['leo', 'cuenta un libro', [cuenta('leo', 'leo_plan-1', { texto: UN_LIBRO })], false],
  ['ana', 'cuenta otra vez lo mismo', [cuenta('ana', 'ana_gusta-JOH-3-16')], false],
  ['leo', 'dice que le gusta', [cambia(GUSTA, { gustan: ['eva', 'leo'] })], true],
  ['eva', 'dice otra vez que le gusta', [cambia(GUSTA, { gustan: ['eva'] })], true],
  ['eva', 'deja de decirlo', [cambia(GUSTA, { gustan: [] })], true],
  ['leo', 'quita a quien le gusta', [cambia(GUSTA, { gustan: ['leo'] })], false],
  ['leo', 'dice que le gusta a otra', [cambia(GUSTA, { gustan: ['eva', 'luz'] })], false],
  ['leo', 'cuenta dos veces a quien le gusta', [cambia(GUSTA, { gustan: ['eva', 'eva'] })], false],
  [
    'leo',
    'dice mil veces que le gusta',
    [cambia(GUSTA, { gustan: ['eva', ...Array(1000).fill('leo')] })],
    false,
  ],
  ['', 'cuenta un comentario', [cambia(GUSTA, { comentarios: 1 })], false],
  ['leo', 'cuenta un comentario', [cambia(GUSTA, { comentarios: 1 })], true],
  ['leo', 'descuenta un comentario de ninguno', [cambia(GUSTA, { comentarios: -1 })], false],
  ['leo', 'cuenta mil comentarios', [cambia(GUSTA, { comentarios: 1000 })], false],
  ['leo', 'cambia lo que contó otra', [cambia(GUSTA, { texto: 'Otra cosa' })], false],
  ['eva', 'comenta', [comenta('eva', 'c2')], true],
  ['cain', 'comenta lo de quien lo bloqueó', [comenta('cain', 'c2')], false],
  ['leo', 'lee los comentarios', { busca: `${GUSTA}/comentarios` }, true],
  ['leo', 'lee los de algo que se retiró', { busca: 'actividad/ana_x/comentarios' }, false],
  ['noe', 'comenta sin tener perfil', [comenta('noe', 'c2')], false],
  [
    'eva',
    'comenta lo que ya no está',
    [{ ...comenta('eva', 'c2'), ruta: 'actividad/ana_x/comentarios/c2' }],
    false,
  ],
  ['eva', 'comenta en nombre de otra', [comenta('ana', 'c2')], false],
  ['ana', 'quita un comentario de lo que contó', [borra(`${GUSTA}/comentarios/c1`)], true],
  ['leo', 'quita el comentario de otra', [borra(`${GUSTA}/comentarios/c1`)], false],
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
  ['cain', 'pide entrar en la de madrugada', [pideEntrar('cain')], true],
  ['cain', 'se aprueba', [pideEntrar('cain', 'aprobada')], false],
  ['eva', 'aprueba su solicitud', [cambia('comunidad/voz/solicitudes/eva', { estado: 'aprobada' })], false],
  [
    'duena',
    'aprueba una solicitud',
    [cambia('comunidad/voz/solicitudes/eva', { estado: 'aprobada', decididaEn: AHORA })],
    true,
  ],
  ['luz', 'mira las solicitudes', { busca: 'comunidad/voz/solicitudes' }, false],
  ['duena', 'mira las solicitudes', { busca: 'comunidad/voz/solicitudes' }, true],
  [
    'leo',
    'deja la comunidad y su solicitud',
    [borra('comunidad/voz/miembros/leo'), borra('comunidad/voz/solicitudes/leo')],
    true,
  ],
  ...[CUMPLES, DIRECTORIO, LUISA, FELICIDADES].flatMap((ruta): typeof derechos => [
    ['ana', `lee ${ruta}, que es de la comunidad`, { lee: ruta }, true],
    ['luz', `lee ${ruta}, que cuida de los miembros`, { lee: ruta }, true],
    ['iris', `lee ${ruta}, que les ayuda a ponerse al día`, { lee: ruta }, true],
    ['sol', `lee ${ruta}, que sólo dirige salas`, { lee: ruta }, false],
    ['eva', `lee ${ruta} sin ser de la comunidad`, { lee: ruta }, false],
    ['', `lee ${ruta} sin cuenta`, { lee: ruta }, false],
  ]),
  ['duena', 'cambia los cumpleaños', [cambia(CUMPLES, { lista: [{ nombre: 'Ana' }] })], true],
  ['luz', 'cambia los teléfonos', [cambia(DIRECTORIO, { lista: [] })], false],
  ['ana', 'dice cuándo cumple alguien', [cumpleLuisa('ana', { dia: 10 })], true],
  ['ana', 'lo dice en nombre de otra', [cumpleLuisa('eva')], false],
  ['ana', 'pone un día que no existe', [cumpleLuisa('ana', { dia: 32 })], false],
  ['eva', 'dice cuándo cumple alguien de donde no está', [cumpleLuisa('eva')], false],
  ['ana', 'quita un cumpleaños', [borra(LUISA)], false],
  ['duena', 'quita un cumpleaños', [borra(LUISA)], true],
  ['ana', 'apunta la bendición que envía', [felicita([3, 7, 8], { luz: 3, duena: 7, ana: 8 })], true],
  ['luz', 'envía otra', [felicita([3, 7, 9], { luz: 9, duena: 7 })], true],
  ['ana', 'olvida la que envió otra', [felicita([7, 8], { duena: 7, ana: 8 })], false],
  ['ana', 'apunta la de otra', [felicita([3, 7, 8], { luz: 8, duena: 7, ana: 8 })], false],
  ['ana', 'las gasta todas', [felicita([3, 7, 8, 9, 10], { luz: 3, duena: 7, ana: 8 })], false],
  ['ana', 'borra lo que se envió', [borra(FELICIDADES)], false],

  ['noe', 'se ofrece a guiar una célula', [sePostula('noe')], true],
  ['noe', 'se aprueba', [sePostula('noe', { estado: 'aprobada' })], false],
  ['noe', 'da por bueno a su pastor', [sePostula('noe', { pastorVerificado: true })], false],
  ['ana', 'corrige lo que mandó', [sePostula('ana', { nombre: 'Ana' })], true],
  ['cain', 'lo intenta otra vez', [sePostula('cain')], true],
  ['leo', 'borra su entrevista mandándola otra vez', [sePostula('leo')], false],
  ['eva', 'borra su aprobación mandándola otra vez', [sePostula('eva')], false],
  ['ana', 'lee la suya', { lee: 'postulaciones/ana' }, true],
  ['luz', 'lee la de otra, con el teléfono de su pastor', { lee: 'postulaciones/ana' }, false],
  ['duena', 'las lee todas', { busca: 'postulaciones' }, true],
  ['luz', 'las lee todas', { busca: 'postulaciones' }, false],
  [
    'duena',
    'aprueba a alguien',
    [cambia('postulaciones/leo', { estado: 'aprobada', decididaEn: AHORA })],
    true,
  ],
  ['duena', 'cambia lo que alguien contó', [cambia('postulaciones/leo', { testimonio: 'Otro' })], false],
  ['luz', 'aprueba a alguien', [cambia('postulaciones/leo', { estado: 'aprobada' })], false],

  ['leo', 'se invita', [invita('leo')], false],
  ['duena', 'invita', [invita('leo')], true],
  [
    'duena',
    'retira una invitación',
    [borra('comunidad/semanal/invitados/eva'), borra('comunidad/semanal/miembros/eva')],
    true,
  ],
  ['luz', 'retira una invitación', [borra('comunidad/semanal/invitados/eva')], false],
  ['ana', 'pide que no le suene', [cambia('comunidad/voz/miembros/ana', { llamada5: 'no' })], true],
  ['ana', 'apunta su teléfono', [cambia('comunidad/voz/miembros/ana', { moviles: { a: { en: 1 } } })], true],
  [
    'ana',
    'llena de texto la lista de miembros',
    [cambia('comunidad/voz/miembros/ana', { moviles: { a: { token: UN_LIBRO } } })],
    false,
  ],
  [
    'ana',
    'guarda otras cosas entre los datos de su teléfono',
    [cambia('comunidad/voz/miembros/ana', { moviles: { a: { otra: '' } } })],
    false,
  ],
  ['ana', 'mira quién está apuntado', { busca: 'comunidad/voz/miembros' }, false],
  ['max', 'mira quién está apuntado', { busca: 'comunidad/voz/miembros' }, false],
  ['luz', 'mira quién está apuntado', { busca: 'comunidad/voz/miembros' }, true],

  ['ana', 'anota que vino', [viene('ana', 'voz', { protegidos: [], escudos: 1, escudoDia: '' })], true],
  ['luz', 'anota que vino a la que dirige', [viene('luz', 'oracion')], true],
  ['leo', 'anota que vino sin ser de la comunidad', [viene('leo', 'voz')], false],
  ['leo', 'anota que vino a escuchar', [viene('leo', 'voz', {}, 'oyentes')], true],
  ['duena', 'anota que vino otra', [viene('ana', 'voz', { racha: 9 })], false],
  ['ana', 'anota una racha sin fin', [viene('ana', 'voz', { racha: Infinity })], false],
  ['ana', 'anota un libro', [viene('ana', 'voz', { dias: [UN_LIBRO] })], false],
  ['leo', 'mira la racha de una hermana', { lee: 'comunidad/voz/asistencia/ana' }, true],
  ['', 'mira la racha de una hermana', { lee: 'comunidad/voz/asistencia/ana' }, false],
  ['leo', 'mira a qué semanales fue otra', { lee: 'comunidad/semanal/asistencia/eva' }, false],
  ['leo', 'mira las rachas de todos', { busca: 'comunidad/voz/asistencia' }, false],
  ['luz', 'mira las rachas de todos', { busca: 'comunidad/voz/asistencia' }, true],
  ['luz', 'mira quién va a la semanal', { busca: 'comunidad/semanal/asistencia' }, false],
  ['duena', 'mira quién va a la semanal', { busca: 'comunidad/semanal/asistencia' }, true],
  ['luz', 'borra la racha de otra', [borra('comunidad/voz/asistencia/ana')], false],
  ['duena', 'borra la racha de otra', [borra('comunidad/voz/asistencia/ana')], true],
  ['max', 'anota que vino a la semanal', [viene('max', 'semanal')], true],
  ['ana', 'anota que vino a la semanal, sin invitación ya', [viene('ana', 'semanal')], false],
  [
    'ana',
    'borra sus rachas',
    [borra('comunidad/voz/asistencia/ana'), borra('comunidad/voz/oyentes/ana')],
    true,
  ],

  ['ana', 'dice que está en la sala', [cambia(PRESENTES, { ana: { n: 'Ana', t: 2, l: true } })], true],
  ['ana', 'dice que está con otra forma', [cambia(PRESENTES, { ana: { n: 'Ana', t: 'hoy' } })], false],
  ['ana', 'dice que estará siempre', [cambia(PRESENTES, { ana: { n: 'Ana', t: 9e15, l: true } })], false],
  ['eva', 'se borra de los presentes', [cambia(PRESENTES, { eva: undefined })], true],
  ['ana', 'borra a otra de los presentes', [cambia(PRESENTES, { eva: undefined })], false],
  ['leo', 'mira quién está en la semanal', { lee: 'comunidad/semanal/presencia/sala' }, false],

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
  ...(['celulas/c2', 'discipulados/d2', 'familias/f1'] as const).flatMap((grupo): typeof derechos => {
    const chat = `${grupo}/mensajes`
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

  ['ana', 'lee el día', { lee: `${DIA}/60` }, true],
  ['eva', 'lee el día sin ser de la comunidad', { lee: `${DIA}/60` }, false],
  ['max', 'lee el día que otros dirigen', { lee: `${DIA}/60` }, true],
  ['luz', 'pega el día', [pone(`${DIA}/60`, dia)], true],
  ['luz', 'pega un día en el sitio de otro', [pone(`${DIA}/61`, dia)], false],
  ['ana', 'pega el día', [pone(`${DIA}/60`, dia)], false],
  ['ana', 'lee el orden de lectura', { lee: ORDEN }, true],
  ['luz', 'cambia quién comenta', [cambia(ORDEN, { cambio: { nombre: 'Ana' } })], true],
  ['ana', 'cambia quién comenta', [cambia(ORDEN, { cambio: { nombre: 'Ana' } })], false],
  [
    'cain',
    'pide entrar con el nombre de otra',
    [{ ...pideEntrar('ana'), ruta: 'comunidad/voz/solicitudes/cain' }],
    false,
  ],
  ['sol', 'cambia el orden sin ser la anfitriona', [cambia(ORDEN, { lista: [] })], false],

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
  ['ana', 'llama a un grupo como los de otra sala', [parteSuLlamada('salas/oracion-semanal~byw3v28')], false],
  ['ana', 'parte su llamada en grupos', [parteSuLlamada('salas/celula~byw3v28')], true],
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
  [
    'ana',
    'pasa el turno a un sitio que no hay',
    [cambia(MADRUGADA, { lectura: { ...turnoDeEva, puesto: 0.5 } })],
    false,
  ],
  [
    'ana',
    'pasa el turno a cualquier hora',
    [cambia(MADRUGADA, { lectura: { ...turnoDeEva, desde: NaN } })],
    false,
  ],
  ['ana', 'cambia el texto que se lee', [cambia(MADRUGADA, { lectura: { ...turnoDeEva, dia: 61 } })], false],
  ['luz', 'cierra los micrófonos libres', [cambia(MADRUGADA, { micLibre: false })], true],
  ['ana', 'cierra los micrófonos libres', [cambia(MADRUGADA, { micLibre: false })], false],
  ['luz', 'pone un vídeo de madrugada sin ese permiso', [cambia(MADRUGADA, { video: { id: 'y' } })], false],
  ['luz', 'quita el vídeo para que se lea', [cambia(MADRUGADA, { video: undefined })], true],
  ['luz', 'pone un vídeo en otra sala', [cambia('salas/oracion-semanal', { video: { id: 'y' } })], true],

  ['eva', 'entra en la sala', [entra('eva', MADRUGADA)], true],
  ['eva', 'entra con el nombre de otra', [entra('eva', MADRUGADA, { usuario: 'ana' })], false],
  ['eva', 'entra con la palabra', [entra('eva', MADRUGADA, { palabra: true })], false],
  ['eva', 'entra para siempre', [entra('eva', MADRUGADA, { entro: 9e15 })], false],
  ['eva', 'entra diciendo que modera', [entra('eva', MADRUGADA, { modera: 'mod' })], false],
  ['duena', 'entra como dueña', [entra('duena', MADRUGADA, { modera: 'admin' })], true],
  ['leo', 'entra en la semanal sin invitación', [entra('leo', 'salas/oracion-semanal')], false],
  ['sol', 'entra en la semanal sin invitación', [entra('sol', 'salas/oracion-semanal')], false],
  ['leo', 'entra en la llamada de otros', [entra('leo', 'salas/celula')], false],
  ['max', 'entra en la llamada de otros', [entra('max', 'salas/celula')], false],
  ['sol', 'entra en la llamada de otros, porque dirige', [entra('sol', 'salas/celula')], true],
  ['eva', 'entra en la llamada de los suyos', [entra('eva', 'salas/celula')], true],
  ['ana', 'levanta la mano', [cambia(`${MADRUGADA}/dentro/ana`, { mano: true, manoEn: AHORA })], true],
  ['ana', 'levanta un libro', [cambia(`${MADRUGADA}/dentro/ana`, { mano: UN_LIBRO })], false],
  ['ana', 'se da la palabra', [cambia(`${MADRUGADA}/dentro/ana`, { palabra: true })], false],
  ['luz', 'da la palabra', [cambia(`${MADRUGADA}/dentro/ana`, { palabra: true, mano: false })], true],
  ['ana', 'le cierra el micrófono a otra', [cambia(`${MADRUGADA}/dentro/luz`, { silenciado: true })], false],
  ...[0, 6, 12, 18].map((n): (typeof derechos)[number] => {
    const algunas = TODAS.slice(n, n + 6)
    return ['eva', `reacciona con ${algunas.join(' ')}`, [reacciona('eva', algunas)], true]
  }),
  ['eva', 'reacciona con otra cosa', [reacciona('eva', ['🙏', 'Cómprame'])], false],
  ['eva', 'reacciona sin nada', [reacciona('eva', [])], false],
  ['eva', 'dice que le gusta lo que dice otra', [leGusta('eva', 'ana')], true],
  ['ana', 'lo dice de sí misma', [leGusta('ana', 'ana')], false],
  ['eva', 'lo dice de quien no está', [leGusta('eva', 'leo')], false],
  ['eva', 'lo dice en nombre de otra', [leGusta('luz', 'ana')], false],
  ['eva', 'lo dice muchas veces', [leGusta('eva', 'ana', 'otra-vez')], false],
  ['ana', 'deja de decirlo', [borra(`${MADRUGADA}/gustos/ana_luz`)], true],
  ['eva', 'quita el de otra', [borra(`${MADRUGADA}/gustos/ana_luz`)], false],
  ['luz', 'quita los de la vez anterior', [borra(`${MADRUGADA}/gustos/ana_luz`)], true],

  ['luz', 'expulsa', [expulsa('ana'), borra(`${MADRUGADA}/dentro/ana`)], true],
  [
    'luz',
    'expulsa de la reunión que ya terminó',
    [pone('salas/cerrada/expulsados/ana', { cuando: AHORA })],
    false,
  ],
  ['duena', 'deja volver a quien sacaron', [borra(`${MADRUGADA}/expulsados/cain`)], true],
  ['luz', 'deja volver a quien sacó', [borra(`${MADRUGADA}/expulsados/cain`)], true],
  ['sol', 'se deja volver a sí misma, abriendo ella la sala', [borra('salas/otra/expulsados/sol')], false],
  ['luz', 'mira a quiénes sacaron', { busca: `${MADRUGADA}/expulsados` }, true],
  ['ana', 'mira a quiénes sacaron', { busca: `${MADRUGADA}/expulsados` }, false],
  ['luz', 'expulsa a la dueña', [expulsa('duena')], false],
  ['ana', 'expulsa', [expulsa('eva')], false],
  ['cain', 'vuelve a entrar', [entra('cain', MADRUGADA)], false],
  ['cain', 'vuelve por un grupo', [entra('cain', GRUPO)], false],
  ['ana', 'entra en su grupo', [entra('ana', GRUPO)], true],
  ['cain', 'reacciona', [reacciona('cain')], false],
  ['cain', 'se perdona', [borra(`${MADRUGADA}/expulsados/cain`)], false],

  ['ana', 'pide oración', pide('ana', 5), true],
  ['ana', 'pide oración sin decir quién es', pide('ana', 5, { anonima: true }), true],
  ['ana', 'publica ella misma una anónima', pide('ana', 5, { anonima: true, estado: 'publicada' }), false],
  ['ana', 'deja su nombre en una anónima', pide('ana', 5, { anonima: true, uid: 'ana' }), false],
  ['ana', 'enseña a todos una delicada', pide('ana', 5, { riesgo: true }), false],
  ['ana', 'pide en nombre de otra', pide('eva', 5), false],
  ['ana', 'pide sin que conste de quién es', [pide('ana', 5)[1]], false],
  ['ana', 'pide con un id que tapa a los demás', pide('ana', 5, { cuando: AHORA - 1 }), false],
  ['leo', 'pide en una comunidad que no es la suya', pide('leo', 5), false],
  ['fe', 'pide en una comunidad que cuida', pide('fe', 5, { anonima: true }), true],

  ['cain', 've las peticiones de su comunidad', COMO_MIEMBRO, true],
  ['leo', 've las de otra', COMO_MIEMBRO, false],
  ['cain', 'las busca todas', buscaPeticiones([...DE_VOZ]), false],
  ['fe', 'busca las que hay por aprobar', buscaPeticiones([...DE_VOZ], ['riesgo', 'EQUAL', false]), true],
  ['fe', 'busca también las delicadas', buscaPeticiones([...DE_VOZ]), false],
  ['fe', 'lee una delicada', { lee: DELICADA }, false],
  ['duena', 'las busca todas', buscaPeticiones([...DE_VOZ]), true],
  ['ana', 'lee la suya, anónima', { lee: ANONIMA }, true],
  ['cain', 'lee una anónima sin aprobar', { lee: ANONIMA }, false],

  ['cain', 'mira de quién es una', { lee: `peticionesDuenos/${idDe(1)}` }, false],
  ['cain', 'busca las de otra', { busca: 'peticionesDuenos', donde: [['uid', 'EQUAL', 'ana']] }, false],
  ['ana', 'busca las suyas', { busca: 'peticionesDuenos', donde: [['uid', 'EQUAL', 'ana']] }, true],
  ['fe', 'mira de quién es una anónima', { lee: `peticionesDuenos/${idDe(2)}` }, true],
  ['fe', 'mira de quién es una delicada', { lee: `peticionesDuenos/${idDe(3)}` }, false],
  ['cain', 'se queda con la petición de otra', [pone(`peticionesDuenos/${idDe(1)}`, { uid: 'cain' })], false],

  ['cain', 'ora por otra', [cambia(PUBLICADA, { oraron: { cain: AHORA } })], true],
  ['cain', 'dice que otro oró', [cambia(PUBLICADA, { oraron: { leo: AHORA } })], false],
  ['leo', 'ora por lo que no ve', [cambia(PUBLICADA, { oraron: { leo: AHORA } })], false],
  [
    'ana',
    'cuenta que Dios respondió',
    [cambia(PUBLICADA, { estado: 'respondida', respondida: AHORA })],
    true,
  ],
  ['cain', 'lo cuenta por otra', [cambia(PUBLICADA, { estado: 'respondida', respondida: AHORA })], false],
  ['ana', 'da por respondida una sin aprobar', [cambia(ANONIMA, { estado: 'respondida' })], false],
  ['ana', 'cambia lo que pidió', [cambia(PUBLICADA, { texto: 'Otra cosa' })], false],
  ['ana', 'abre a todos una delicada', [cambia(DELICADA, { visible: 'comunidad' })], false],
  ['ana', 'quita el cuidado a la suya', [cambia(DELICADA, { riesgo: false })], false],
  ['fe', 'da por atendida una delicada', [cambia(DELICADA, { riesgo: false })], false],
  ['duena', 'da por atendida una delicada', [cambia(DELICADA, { riesgo: false, visible: 'lideres' })], true],

  ['fe', 'aprueba una anónima', aprueba(), true],
  ['fe', 'la aprueba cambiando lo que dice', aprueba({ texto: 'Otra cosa' }), false],
  ['fe', 'la aprueba poniéndosela a otra', aprueba({}, 'cain'), false],
  ['fe', 'la aprueba y deja la de antes', aprueba().slice(0, 2), false],
  ['cain', 'aprueba una anónima', aprueba(), false],
  ['ana', 'aprueba la suya', aprueba(), false],
  ['ana', 'borra la suya', [borra(PUBLICADA), borra(`peticionesDuenos/${idDe(1)}`)], true],
  ['ana', 'borra sólo de quién es', [borra(`peticionesDuenos/${idDe(1)}`)], false],
  ['fe', 'borra la de otra', [borra(ANONIMA), borra(`peticionesDuenos/${idDe(2)}`)], true],
  ['cain', 'borra la de otra', [borra(PUBLICADA)], false],

  ['', 'mira a quién llamar en una necesidad', { lee: 'ayuda/contactos' }, true],
  ['duena', 'cambia a quién llamar', [pone('ayuda/contactos', AYUDA)], true],
  ['luz', 'cambia a quién llamar', [pone('ayuda/contactos', AYUDA)], false],

  ['ana', 'mira sus células', { busca: 'celulas', donde: [['miembros', 'ARRAY_CONTAINS', 'ana']] }, true],
  ['ana', 'mira todas las células', { busca: 'celulas' }, false],
  ['rut', 'mira todas las células', { busca: 'celulas' }, true],
  ['luz', 'mira todas las células, porque cuida de los miembros', { busca: 'celulas' }, true],
  ['cain', 'lee una célula que no es la suya', { lee: 'celulas/c1' }, false],
  ['rut', 'crea una célula', [pone('celulas/c2', CELULA)], true],
  ['leo', 'crea una célula', [pone('celulas/c2', CELULA)], false],
  [
    'leo',
    'suma a alguien a la célula que lidera',
    [cambia('celulas/c1', { miembros: ['leo', 'cain'] })],
    false,
  ],
  ['leo', 'deja dicho cómo avisarle', [cambia('celulas/c1', { sobreLider: 'x' })], true],
  ['ana', 'deja dicho cómo avisar a su líder', [cambia('celulas/c1', { sobreLider: 'x' })], false],
  [
    'eva',
    'se va de la célula',
    [cambia('celulas/c1', { miembros: ['leo', 'ana'], nombres: { leo: 'Leo', ana: 'Ana' } })],
    true,
  ],
  [
    'eva',
    'echa a otra de la célula',
    [cambia('celulas/c1', { miembros: ['leo', 'eva'], nombres: { leo: 'Leo', eva: 'Eva' } })],
    false,
  ],
  ['ana', 'dice cómo está', [diceComoEsta('ana')], true],
  ['ana', 'sólo dice que entró', [cambia('celulas/c1/animo/ana', { visto: AHORA })], true],
  ['ana', 'lee lo que dijo', { lee: 'celulas/c1/animo/ana' }, true],
  ['ana', 'llena de texto lo que dijo', [diceComoEsta('ana', { historial: [{ s: UN_LIBRO, v: 1 }] })], false],
  ['eva', 'dice cómo está otra', [diceComoEsta('ana')], false],
  ['cain', 'dice cómo está en una célula que no es la suya', [diceComoEsta('cain')], false],
  ['eva', 'lee cómo está otra de su célula', { lee: 'celulas/c1/animo/ana' }, false],
  ['eva', 'lee cómo están los de su célula', { busca: 'celulas/c1/animo' }, false],
  ['rut', 'lee cómo están los de una célula que creó', { busca: 'celulas/c1/animo' }, false],
  ['leo', 'lee cómo están los suyos', { busca: 'celulas/c1/animo' }, true],
  ['luz', 'lee cómo están, porque cuida de los miembros', { busca: 'celulas/c1/animo' }, true],
  ['leo', 'abre la sala de su célula', [abreSuSala('leo')], true],
  ['leo', 'abre la sala de su célula a otros', [abreSuSala('leo', { miembros: ['leo', 'cain'] })], false],
  ['ana', 'abre la sala de su célula sin ser su líder', [abreSuSala('ana')], false],

  [
    'leo',
    'lee su discipulado',
    { busca: 'discipulados', donde: [['personas', 'ARRAY_CONTAINS', 'leo']] },
    true,
  ],
  ['eva', 'lee el discipulado de otros', { lee: 'discipulados/d1' }, false],
  ['rut', 'empareja', [pone('discipulados/ana_leo', PAREJA)], true],
  ['ana', 'empareja', [pone('discipulados/ana_leo', PAREJA)], false],
  ['rut', 'empareja a otros donde se escribieron dos', [pone('discipulados/ana_eva', PAREJA)], false],
  ['ana', 'marca la semana que ya hablaron', [cambia('discipulados/d1', { pasos: [0, 1] })], true],
  ['leo', 'marca él la semana', [cambia('discipulados/d1', { pasos: [0, 1] })], false],
  ['ana', 'cambia de discípulo', [cambia('discipulados/d1', { discipulo: 'eva' })], false],

  ['eva', 'comenta un día de un plan', [comentaElPlan('eva')], true],
  ['eva', 'comenta en nombre de otra', [comentaElPlan('ana')], false],
  ['eva', 'comenta un día que no existe', [comentaElPlan('eva', 'paz_8')], false],
  ['eva', 'comenta con fecha de otro año', [comentaElPlan('eva', 'paz_1', { cuando: AHORA * 2 })], false],
  ['eva', 'comenta mil palabras', [comentaElPlan('eva', 'paz_1', { texto: 'amén '.repeat(1000) })], false],
  ['eva', 'lee lo que comentan otros', { busca: 'comentariosPlan/paz_1/c', limite: 50 }, true],
  ['', 'lee sin cuenta lo que comentan', { busca: 'comentariosPlan/paz_1/c', limite: 50 }, false],
  ['ana', 'corrige lo que comentó', [cambia('comentariosPlan/paz_1/c/c1', { texto: 'Otra cosa' })], false],
  ['ana', 'borra lo que comentó', [borra('comentariosPlan/paz_1/c/c1')], true],
  ['eva', 'borra lo que comentó otra', [borra('comentariosPlan/paz_1/c/c1')], false],
  ['paz', 'borra lo que comentó otra, porque modera', [borra('comentariosPlan/paz_1/c/c1')], true],

  ['rut', 'pone un reto', [pone('retos/r2', RETO)], true],
  ['ana', 'pone un reto', [pone('retos/r2', RETO)], false],
  ['rut', 'pone un reto de un año', [pone('retos/r2', { ...RETO, dias: 365 })], false],
  ['eva', 'se une a un reto', [cumple('eva', [])], true],
  ['eva', 'marca el día de otra', [cumple('ana', [1, 2])], false],

  ['rut', 'anuncia un evento', [pone('eventos/e2', EVENTO)], true],
  ['ana', 'anuncia un evento', [pone('eventos/e2', EVENTO)], false],
  ['eva', 'dice que va', [cambia('eventos/e1', { van: { ana: 'Ana', eva: 'Eva' } })], true],
  ['ana', 'dice que ya no va', [cambia('eventos/e1', { van: {} })], true],
  ['eva', 'dice que otra no va', [cambia('eventos/e1', { van: { eva: 'Eva' } })], false],

  [
    'eva',
    'se inscribe la primera en una vigilia',
    [pone('vigilias/2026-12-27', { van: { eva: 'Eva' } })],
    true,
  ],
  ['eva', 'se inscribe con otros', [cambia(VIGILIA, { van: { ana: 'Ana', eva: 'Eva' } })], true],
  ['ana', 'ya no va a la vigilia', [cambia(VIGILIA, { van: {} })], true],
  ['eva', 'borra a otra de la vigilia', [cambia(VIGILIA, { van: { eva: 'Eva' } })], false],
  ['eva', 'inscribe a otra', [pone('vigilias/2026-12-27', { van: { ana: 'Ana' } })], false],
  ['eva', 'se inventa una vigilia', [pone('vigilias/otra', { van: { eva: 'Eva' } })], false],
  ['', 'mira sin cuenta quién va', { lee: VIGILIA }, false],

  [
    'luz',
    'no deja que despierten a alguien',
    [pone(`${SIN_LLAMADA}/eva`, { nombre: 'Eva', en: AHORA })],
    true,
  ],
  ['luz', 'lee a quiénes no se despierta', { busca: SIN_LLAMADA }, true],
  ['ana', 'lee a quiénes no se despierta', { busca: SIN_LLAMADA }, false],
  ['ana', 'mira si le quitaron la llamada', { lee: `${SIN_LLAMADA}/ana` }, true],
  ['ana', 'se devuelve ella la llamada', [borra(`${SIN_LLAMADA}/ana`)], false],
  ['sol', 'le quita la llamada a alguien', [pone(`${SIN_LLAMADA}/eva`, { nombre: 'Eva', en: AHORA })], false],

  ['ana', 'escucha si la llaman', { lee: 'llamadas/ana' }, true],
  ['ana', 'contesta', [borra('llamadas/ana')], true],
  ['eva', 'escucha si llaman a otra', { lee: 'llamadas/ana' }, false],
  ['luz', 'llama a alguien sin el portero', [pone('llamadas/eva', { llamada: 'x' })], false],

  ['leo', 'crea una familia', [pone('familias/FAMXAAAA', familia('leo'))], true],
  ['leo', 'crea una encima de otra', [pone(SU_FAMILIA, familia('leo'))], false],
  [
    'leo',
    'crea una con un libro por zona',
    [pone('familias/FAMXAAAA', { ...familia('leo'), zonas: { [UN_LIBRO]: '' } })],
    false,
  ],
  ['leo', 'mira si existe un código', { lee: SU_FAMILIA }, false],
  ['leo', 'entra con el código', [pone(SU_FAMILIA, { ...familia('ana', 'eva', 'leo') })], true],
  ['leo', 'entra y echa a otra', [pone(SU_FAMILIA, familia('ana', 'leo'))], false],
  ['leo', 'entra en una que está llena', [pone('familias/LLENALLE', familia(...LLENA, 'leo'))], false],
  ['eva', 'pone la hora de orar', [cambia(SU_FAMILIA, { oracion: { hora: '20:00', zona: 'UTC' } })], true],
  [
    'leo',
    'pone la hora de otra familia',
    [cambia(SU_FAMILIA, { oracion: { hora: '20:00', zona: 'UTC' } })],
    false,
  ],
  ['eva', 'se va de la familia', [pone(SU_FAMILIA, familia('ana'))], true],
  ['eva', 'borra una familia en la que hay otra', [borra(SU_FAMILIA)], false],

  ['duena', 'escribe donde ninguna regla lo admite', [pone('otra/cosa', {})], false],
]

const juez = crearJuez(readFileSync('firestore.rules', 'utf8'), mundo)

test.each(derechos)('%s %s', async (quien, _que, intento, permitido) => {
  expect(await juez(quien, intento)).toBe(permitido)
})
