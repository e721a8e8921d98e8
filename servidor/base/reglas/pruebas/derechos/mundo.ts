/*
 * Describes the small world in which permissions are tried out: its paths, its builders and its
 * starting documents. The builders only return plain data, whether a write made with `pone`,
 * `cambia` or `borra`, a search, or fields to place inside a write. `mundo` joins such writes into
 * the starting state, and a judge stores them by path, so a later entry replaces an earlier one
 * with the same path. Many builders accept an object that is spread over their defaults, which
 * lets an attempt vary one field and leave the rest valid.
 */
import { EMOJIS_REACCION, FRASES_REACCION, REACCION_CUMPLE } from '../../../../../src/salas/etiquetas.ts'
import type { Datos } from '../../../../tipos.ts'
import { borra, cambia, type Intento, LA_HORA, pone } from '../intentos.ts'

/**
 * Read once, when the module loads. `idDe` builds ids from it, so a fresh time in each builder
 * would leave attempts pointing at petitions that `mundo` does not have.
 */
export const AHORA = Date.now()
/**
 * 5 × 3,600,000 = 18,000,000 ms before `AHORA`. It is the `desde` of `salas/olvidada`, a room that
 * is still marked open.
 */
const HACE_CINCO_HORAS = AHORA - 5 * 3_600_000
export const MADRUGADA = 'salas/devocional-madrugada'
/**
 * A group's path is its parent room's path plus `~` and a suffix. `mundo` creates this one with
 * `parte`, which takes the parent as a bare id, without `salas/`.
 */
export const GRUPO = `${MADRUGADA}~ayw3v28`
export const ACABANDO = 'salas/oracion-semanal'
export const DIA = 'devocionales/caminemos-2026/dias'
export const ORDEN = 'comunidad/voz/lectura/orden'
/**
 * `mundo` creates this document through `cuenta`, and `comenta` hangs its comments below it, so
 * the id here and the one passed there must stay equal.
 */
export const GUSTA = 'actividad/ana_gusta-JOH-3-16'
export const VIGILIA = 'vigilias/2026-10-30'
export const SIN_LLAMADA = 'comunidad/voz/sinLlamada'
export const PRESENTES = 'comunidad/voz/presencia/sala'

export const perfil = (usuario: string) => ({
  nombre: usuario,
  usuario,
  busca: usuario,
  desde: AHORA,
  muestraRachas: true,
})
/**
 * `mas` goes last and wins: `sala('luz', { abierta: false })` is a closed room. The merge is
 * shallow, so a nested value is replaced whole.
 */
export const sala = (anfitrion: string, mas?: Datos) => ({
  nombre: 'Devocional',
  anfitrion,
  abierta: true,
  desde: AHORA,
  tipo: 'devocional',
  micLibre: true,
  ...mas,
})
/**
 * March 1 is day 60 of 2026 (31 + 28 + 1), and `mundo` stores it under `${DIA}/60`. Number, date
 * and id have to move together.
 */
export const dia = {
  dia: 60,
  fecha: '2026-03-01',
  tema: 'Fe',
  capitulos: ['Isaías 16'],
  trozos: [],
  subido: AHORA,
}
export const lectura = {
  dia: 60,
  trozo: 1,
  total: 9,
  puesto: 0,
  lector: 'e1',
  lectorUid: 'ana',
  desde: AHORA,
}
/**
 * The turn after `lectura`: piece 1 becomes 2 and the reader changes in both `lector` and
 * `lectorUid`, while the day, the total and the start stay the same.
 */
export const turnoDeEva = { ...lectura, trozo: 2, lector: 'e2', lectorUid: 'eva' }
/**
 * Here `trozo` reaches `total`, 9 of 9, and nobody is left as reader.
 */
export const fin = { ...lectura, trozo: 9, lector: '', lectorUid: '' }

/**
 * Keyed by username and holding the uid, the reverse of `seLlama`. They are separate writes, so
 * one can exist without the other: in `mundo` Leo has a profile but no reservation.
 */
export const reserva = (usuario: string, uid: string) => pone(`handles/${usuario}`, { uid })
export const seLlama = (uid: string, usuario: string) => pone(`usuarios/${uid}`, perfil(usuario))
/**
 * Without `mas` there is no `permisos` field at all, which is not the same as the empty map that
 * Max gets.
 */
export const nombra = (uid: string, mas?: Datos) =>
  pone(`moderadores/${uid}`, { nombre: uid, usuario: uid, puestoPor: 'duena', desde: AHORA, ...mas })
export const seUne = (uid: string, comunidad: string) =>
  pone(`comunidad/${comunidad}/miembros/${uid}`, { nombre: uid, usuario: uid, desde: AHORA })
export const quita = (uid: string, comunidad: string) =>
  pone(`comunidad/${comunidad}/quitados/${uid}`, { en: AHORA })
export const invita = (uid: string) =>
  pone(`comunidad/semanal/invitados/${uid}`, { nombre: uid, usuario: uid, en: AHORA })
/**
 * `mas` can claim the hand or the floor from the start, or add fields such as the 99,000-character
 * `foto` that Eva carries in `salas/oracion-ayuno`.
 */
export const entra = (uid: string, canal: string, mas?: Datos) =>
  pone(`${canal}/dentro/${uid}`, {
    nombre: uid,
    usuario: uid,
    entro: AHORA,
    mano: false,
    palabra: false,
    ...mas,
  })
/** Ana, con el micrófono cerrado por quien dirige. */
export const CALLADA = `${MADRUGADA}/callados/ana`
/**
 * `reunion` defaults to `AHORA`, the value that `sala` puts in `desde`, so the two coincide. Pass
 * another number for a silence that does not match the start of the room.
 */
export const calla = (uid: string, reunion = AHORA, donde = MADRUGADA) =>
  pone(`${donde}/callados/${uid}`, { reunion })
export const expulsa = (uid: string) => pone(`${MADRUGADA}/expulsados/${uid}`, { cuando: AHORA })
/**
 * `LA_HORA` is a symbol that each judge turns into the time of the request. It has to stay at the
 * top level of the document, because `juezDeGoogle` looks for it only there.
 */
export const reacciona = (uid: string, l = ['🙏']) =>
  pone(`${MADRUGADA}/reacciones/${uid}`, { l, n: uid, t: LA_HORA })
export const TODAS = [...EMOJIS_REACCION, ...FRASES_REACCION, REACCION_CUMPLE]
/**
 * The id comes from the two people, so `leGusta('ana', 'luz')` writes `gustos/ana_luz` and
 * repeating it lands on the same document. Passing `id` allows one that disagrees with the fields.
 */
export const leGusta = (de: string, a: string, id = `${de}_${a}`) =>
  pone(`${MADRUGADA}/gustos/${id}`, { de, a, cuando: AHORA, sesion: AHORA })
export const TALLER = 'tallerSala/devocional-madrugada'
/**
 * `mas` replaces `reloj` whole; `mundo` passes `reloj: null` to have a workshop without a clock.
 */
export const llevaElTaller = (quien: string, mas?: Datos) =>
  pone(TALLER, {
    actividad: 3,
    desde: AHORA,
    quien,
    reloj: { hasta: AHORA, seg: 120, cambio: true },
    ...mas,
  })
/**
 * `padre` is passed apart and not derived from `canal`, so an attempt can name a parent that its
 * path does not.
 */
export const parte = (canal: string, padre: string) =>
  pone(canal, sala('luz', { tipo: 'subgrupo', padre, miembros: ['ana', 'cain'] }))
/** Lo que la sala dice de los grupos en que está partida. */
export const partida = (...miembros: string[]) => ({
  desde: AHORA,
  hasta: 0,
  grupos: [{ letra: 'B', canal: 'devocional-madrugada~byw3v28', miembros }],
  nombres: { ana: 'Ana' },
})
/** Con los cinco grupos y toda la gente que caben, y cada dato que puede llevar. */
export const LLENA_DE_TODO = 'salas/llena'
/**
 * 300 distinct ids of 128 characters each. The number goes first and `u` fills the rest, so 1 and
 * 10 stay different.
 */
const MUCHA_GENTE = Array.from({ length: 300 }, (_, n) => `${n}`.padEnd(128, 'u'))
/**
 * Each of the five groups lists all 300 people, so the member ids alone take 5 × 300 × 128 =
 * 192,000 characters, and `nombres` adds 300 × (128 + 80) = 62,400. The letters give channels from
 * `llena~ayw3v28` to `llena~eyw3v28`, named after the room in `LLENA_DE_TODO`.
 */
export const CINCO_GRUPOS = {
  desde: AHORA,
  hasta: AHORA,
  grupos: [...'ABCDE'].map(letra => ({
    letra,
    canal: `llena~${letra.toLowerCase()}yw3v28`,
    miembros: MUCHA_GENTE,
  })),
  nombres: Object.fromEntries(MUCHA_GENTE.map(uid => [uid, 'n'.repeat(80)])),
}
/**
 * 5 × 8 + 11 = 51 characters, with two hyphens in a row before the year because both pieces bring
 * one.
 */
export const LARGO = `${'vigilia-'.repeat(5)}-2026-10-21`
export const parteSuLlamada = (canal: string) =>
  pone(canal, sala('ana', { tipo: 'subgrupo', padre: 'celula', miembros: [] }))
/**
 * `id` is independent of `uid`, so an attempt can write as one person under an id that begins with
 * another's name.
 */
export const cuenta = (uid: string, id: string, mas?: Datos) =>
  pone(`actividad/${id}`, {
    uid,
    nombre: uid,
    usuario: uid,
    tipo: 'gusta',
    cuando: AHORA,
    gustan: [],
    ...mas,
  })
/**
 * This is one side only. A relationship is two documents, one below each person, each naming the
 * other.
 */
export const vinculo = (uid: string, otro: string, estado: string, usuario = otro) =>
  pone(`usuarios/${uid}/amigos/${otro}`, { estado, cuando: AHORA, nombre: otro, usuario })
/**
 * Returns both mirrored sides, so it has to be spread into a list of writes; otherwise the batch
 * would hold an array where a write belongs.
 */
export const hermanos = (uno: string, otro: string) => [
  vinculo(uno, otro, 'aceptada'),
  vinculo(otro, uno, 'aceptada'),
]
/**
 * The sides differ: whoever asks gets `enviada` and the other gets `recibida`, so the order of the
 * arguments matters.
 */
export const pideSerHermano = (uno: string, otro: string) => [
  vinculo(uno, otro, 'enviada'),
  vinculo(otro, uno, 'recibida'),
]
/**
 * For `acepta('ana', 'leo')`, index 0 gives `usuarios/ana/amigos/leo` and index 1 gives
 * `usuarios/leo/amigos/ana`. Both writes are partial, so they keep the `cuando`, `nombre` and
 * `usuario` of the request.
 */
export const acepta = (uno: string, otro: string) =>
  [uno, otro].map((de, i) => cambia(`usuarios/${de}/amigos/${[otro, uno][i]}`, { estado: 'aceptada' }))
/**
 * `mas` comes after the identity, so it can also replace `uid` or `nombre` and describe someone
 * signing as another person.
 */
export const suscrito = (uid: string, mas?: Datos) => ({ uid, nombre: uid, usuario: uid, ...mas })
export const anota = (uid: string, id: string, mas?: Datos) =>
  pone(`notas/${id}`, suscrito(uid, { texto: 'Gracias', momento: AHORA, ...mas }))
export const comenta = (uid: string, id: string, mas?: Datos) =>
  pone(`${GUSTA}/comentarios/${id}`, suscrito(uid, { texto: 'Amén', cuando: AHORA, ...mas }))
/**
 * `lista` changes the collection and keeps the record. The counters fit its single day: `racha`
 * and `mejor` are 1, and `ultimo` is that same day.
 */
export const viene = (uid: string, comunidad: string, mas?: Datos, lista = 'asistencia') =>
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
export const pideEntrar = (uid: string, estado = 'pendiente') =>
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
export const PROBADOR = {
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
export const FALLO = { texto: 'No se abrió', parte: 'Pradelo 9.09', cuando: AHORA }
export const VERSION = { persona: 'Ana', version: '9.09', nativo: 122, cuando: AHORA, origen: 'web' }
export const ALARMA = 'alarmasCompartidas/AAAAAAAAAAAAAAAA'
export const acepto = (uid: string, mas?: Datos) =>
  pone(`${ALARMA}/personas/${uid}`, { estado: 'aceptada', motivo: '', nombre: uid, respondio: AHORA, ...mas })
/**
 * 23 characters repeated three times make a `motivo` of 69. The document id is fixed to Ana and
 * `voz`, so changing `uid` or `com` through `mas` makes the fields disagree with it.
 */
export const pideRestaurar = (mas?: Datos) =>
  pone('solicitudesRacha/ana_voz', {
    ...suscrito('ana', { com: 'voz', motivo: 'Estuve en el hospital. '.repeat(3), dias: ['2026-03-08'] }),
    cuando: AHORA,
    estado: 'pendiente',
    ...mas,
  })
/**
 * A partial write replaces `dias` whole, so the earlier days must be passed in and spread back, or
 * they would be erased. With '2026-03-09' and `{}`, the result is that one day marked and `toca`
 * naming it.
 */
export const apunta = (uid: string, dia: string, dias: Datos) =>
  cambia(`${ALARMA}/personas/${uid}`, { dias: { ...dias, [dia]: { cumplido: AHORA } }, toca: [dia] })
/**
 * The leader is also in `miembros`, and every member has an entry in `nombres`; `desde` has one
 * only for Ana.
 */
export const CELULA = {
  nombre: 'Jóvenes',
  com: 'voz',
  lider: 'leo',
  miembros: ['leo', 'ana', 'eva'],
  nombres: { leo: 'Leo', ana: 'Ana', eva: 'Eva' },
  desde: { ana: AHORA },
  creada: AHORA,
}
/** De ella sólo queda lo que se dijeron. */
export const BORRADA = `${AHORA}abcde9`
/** De la reunión por invitación. */
export const CELULA_PRIVADA = { ...CELULA, com: 'semanal', lider: 'eva', miembros: ['eva', 'max'] }
/** Lo que leen los de la célula cuando alguien cambia quién está o quién la lidera. */
export const cuentaEnLaCelula = (celula: string, por: string, cambio: Datos, linea = 'l1') =>
  pone(`celulas/${celula}/mensajes/${linea}`, {
    cuando: AHORA,
    cambio: { por, lider: 'leo', entran: [], salen: [], ...cambio },
  })
/**
 * `semana` and `valor` repeat the single entry of `historial`. Changing one through `mas` leaves
 * the other as it was.
 */
export const diceComoEsta = (uid: string, mas?: Datos) =>
  pone(`celulas/c1/animo/${uid}`, {
    semana: '2026-W10',
    valor: 1,
    historial: [{ s: '2026-W10', v: 1 }],
    visto: AHORA,
    ...mas,
  })
/**
 * The id joins `celula-` with the `c1` of `celulas/c1`. `mundo` has no room there, so this is a
 * creation.
 */
export const abreSuSala = (lider: string, mas?: Datos) =>
  pone('salas/celula-c1', sala(lider, { tipo: 'llamada', miembros: CELULA.miembros, ...mas }))
export const PAREJA = {
  mentor: 'ana',
  discipulo: 'leo',
  personas: ['ana', 'leo'],
  nombres: { ana: 'Ana', leo: 'Leo' },
  creado: AHORA,
  pasos: [0],
}
export const RETO = { titulo: 'Orar', detalle: '', inicio: '2026-03-01', dias: 21, creado: AHORA }
export const cumple = (uid: string, dias: number[] = [1]) =>
  pone(`retos/r1/marcas/${uid}`, { nombre: uid, dias, cuando: AHORA })
/**
 * Under `comentariosPlan`, `mundo` has only `c1` in `paz_1`, so `c2` is a new document whichever
 * `hilo` is given.
 */
export const comentaElPlan = (uid: string, hilo = 'paz_7', mas?: Datos) =>
  pone(`comentariosPlan/${hilo}/c/c2`, { uid, nombre: uid, texto: 'Amén', cuando: AHORA, ...mas })
export const EVENTO = { titulo: 'Vigilia', cuando: AHORA, lugar: '', detalle: '', van: {}, creado: AHORA }
/**
 * The first argument is creator as well as member. With no arguments `miembros[0]` is undefined,
 * and `aCampos` leaves the `creador` field out.
 */
export const familia = (...miembros: string[]) => ({
  nombre: 'Pérez',
  creador: miembros[0],
  miembros,
  nombres: Object.fromEntries(miembros.map(uid => [uid, uid])),
  zonas: Object.fromEntries(miembros.map(uid => [uid, 'America/Caracas'])),
  creada: AHORA,
})
export const SU_FAMILIA = 'familias/ABCDEFGH'
export const SU_GRUPO = `${ACABANDO}~ayw3v28`
export const grupoDeLaSemanal = (mas?: Datos) =>
  sala('max', { tipo: 'subgrupo', padre: 'oracion-semanal', miembros: [], ...mas })
/**
 * Twenty ids, `p0` to `p19`, which fill `familias/LLENALLE`; its creator is therefore `p0`.
 */
export const LLENA = Array.from({ length: 20 }, (_, n) => `p${n}`)
/**
 * Keys `d0` to `d199`, each with an empty map. Eva starts with these 200 entries in the shared
 * alarm.
 */
export const MUCHOS_DIAS = Object.fromEntries(Array.from({ length: 200 }, (_, n) => [`d${n}`, {}]))
export const CHAT = 'chats/voz/mensajes'
/**
 * In the default chat `mundo` has only `m1`, so this adds a message. In the chats of `celulas/c2`,
 * `discipulados/d2` and `familias/f1` there is already an `m2`, so the same call is an update.
 */
export const dice = (uid: string, mas?: Datos, chat = CHAT) =>
  pone(`${chat}/m2`, { uid, nombre: uid, cuando: AHORA, texto: 'Amén', ...mas })
export const ENCUESTA = { pregunta: '¿Qué leemos?', opciones: ['Juan 2', 'Salmos 23'], varias: false }
/**
 * Repeats the id, name and text of the message `m1` that `mundo` puts in `CHAT`; if that message
 * changes, this quotation no longer matches it.
 */
export const CITA = { id: 'm1', nombre: 'Ana', texto: 'Hola' }
export const fija = pone('chats/voz/fijado/actual', { ...CITA, en: AHORA })
export const ora = pone('comunidad/oracion/motivos/2026-03-06', {
  lista: [{ texto: 'Por Ana' }],
  actualizado: AHORA,
})
export const PRIVADO = 'privados/ana_eva'
/**
 * Sends the summary of the conversation and the message in one batch, which passes only if both
 * writes are allowed. `mas` alters the first and `mensaje` the second, so each can be varied on
 * its own.
 */
export const escribe = (uid: string, par: string, mas?: Datos, mensaje?: Datos) => {
  // The people come from the id, in its order: `ana_eva` gives `['ana', 'eva']`.
  const personas = par.split('_')
  const ultimo = { uid, texto: 'Hola', cuando: AHORA }
  // `nombres` and `leido` carry just the writer. A partial write merges by top-level field, so in
  // an existing conversation these maps replace the stored ones unless `mas` brings fuller ones.
  const resumen = { personas, nombres: { [uid]: uid }, ultimo, cuando: AHORA, leido: { [uid]: AHORA } }
  return [
    cambia(`privados/${par}`, { ...resumen, ...mas }),
    pone(`privados/${par}/mensajes/m2`, { uid, nombre: uid, texto: 'Hola', cuando: AHORA, ...mensaje }),
  ]
}
/**
 * Subtracting makes later petitions get smaller numbers, so ascending ids go from newest to
 * oldest. A `cuando` of 1,770,000,000,000 gives 8229999999999, followed by `abcde` and `n`, which
 * tells apart petitions of the same instant.
 */
export const idDe = (n: number, cuando = AHORA) => `${9_999_999_999_999 - cuando}abcde${n}`
/**
 * Returns two writes under the same id: the record of who asked, then the petition. An anonymous
 * petition has no `uid` and starts as `pendiente`, so only the first document ties it to its
 * author. `mas` is spread last and can still put a `uid` back or force another `estado`.
 */
export const pide = (uid: string, n: number, mas?: Datos) => [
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
/**
 * Three of Ana's petitions in `mundo`: 1 is plain, 2 is anonymous, and 3 has `riesgo` and is
 * visible to `lideres`. The numbers must follow the calls to `pide` there.
 */
export const [PUBLICADA, ANONIMA, DELICADA] = [1, 2, 3].map(n => `peticiones/${idDe(n)}`)
/**
 * Publishes the anonymous petition by moving it to a new id in four writes: the public copy, its
 * owner record pointing back through `antes`, and the removal of both old documents. Index 1 picks
 * the petition out of the pair that `pide` returns. `AHORA + 1` makes the number in the id one
 * lower than before, so the copy sorts ahead of the original. `uid` goes only into the owner
 * record.
 */
export const aprueba = (mas?: Datos, uid = 'ana') => [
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
/**
 * Each argument is one filter, and `aConsulta` joins them with AND. With no arguments the search
 * keeps only its limit of 60.
 */
export const buscaPeticiones = (...donde: [string, 'EQUAL' | 'IN', unknown][]): Intento => ({
  busca: 'peticiones',
  donde,
  limite: 60,
})
/**
 * `as const` keeps 'EQUAL' as a literal type but makes the tuple readonly, hence the copy
 * `[...DE_VOZ]` where a mutable one is expected.
 */
export const DE_VOZ = ['com', 'EQUAL', 'voz'] as const
export const COMO_MIEMBRO = buscaPeticiones(
  [...DE_VOZ],
  ['visible', 'EQUAL', 'comunidad'],
  ['estado', 'IN', ['publicada', 'respondida']],
)
export const AYUDA = { guardia: {}, lineas: [{ nombre: 'Línea', telefono: '911' }], actualizado: AHORA }
export const CUMPLES = 'comunidad/voz/lectura/cumpleanos'
export const DIRECTORIO = 'comunidad/voz/lectura/directorio'
export const LUISA = 'comunidad/voz/cumplesNuevos/luisa'
export const cumpleLuisa = (por: string, mas?: Datos) =>
  pone(LUISA, { nombre: 'Luisa', dia: 9, mes: 3, por, en: AHORA, ...mas })
export const FELICIDADES = 'felicitaciones/luisa-2026'
/**
 * The two arguments tell the same thing from both ends: in `mundo`, `[3, 7]` goes with Luz at 3
 * and the owner at 7. This replaces the document, so both must be passed complete.
 */
export const felicita = (usados: number[], porQuien: Datos) => pone(FELICIDADES, { usados, porQuien })
export const sePostula = (uid: string, mas?: Datos) =>
  pone(`postulaciones/${uid}`, {
    nombre: uid,
    pastorTelefono: '+584121234567',
    compromisos: true,
    en: AHORA,
    estado: 'pendiente',
    ...mas,
  })
/** El que se ve en una sala. */
export const EN_LA_SALA = { id: 'dQ-aa_bb123', estado: 'play', pos: 0, en: AHORA }
/**
 * Ends in the id of `EN_LA_SALA`, which `paraLuego` also repeats, so the room, the library and the
 * saved list speak of one video.
 */
export const VIDEO = 'videoteca/dQ-aa_bb123'
export const enLista = (id: string, mas?: Datos) =>
  pone(`videoteca/${id}`, { titulo: 'Cómo orar', etiquetas: ['oración'], cuando: AHORA, ...mas })
export const paraLuego = (uid: string, mas?: Datos) =>
  pone(`usuarios/${uid}/verLuego/dQ-aa_bb123`, { titulo: 'Cómo orar', cuando: AHORA, ...mas })
/** Para quien quiere atascar a los que lo lean. */
export const UN_LIBRO = 'Amén '.repeat(50_000)

/**
 * La dueña; Luz, que dirige la sala; Sol, que sólo puede dirigir salas; Max, que modera sin ningún permiso; Iris, con
 * los informes; Fe, que cuida las peticiones; Rut, que crea los grupos; Paz, que limpia y llama, invitada a la
 * semanal; Ana, de la comunidad de madrugada y amiga de Eva; Eva, invitada a la semanal; Leo, con la solicitud
 * aprobada; Caín, al que expulsaron; Noé, que acaba de llegar; e Ida, a la que quitaron de las dos comunidades
 * abiertas.
 */
export const mundo = [
  pone('menores/teo', { en: AHORA }),
  seLlama('teo', 'teo'),
  reserva('teo', 'teo'),
  pideEntrar('teo', 'aprobada'),
  pone('moderadores/duena', { dueno: true }),
  cuenta('ana', 'ana_gusta-JOH-3-16', { gustan: ['eva'] }),
  nombra('luz', { permisos: { sala: true, llamar: true, micros: true, miembros: true } }),
  nombra('sol', { permisos: { sala: true } }),
  nombra('max', { permisos: {} }),
  nombra('iris', { permisos: { informes: true } }),
  nombra('fe', { permisos: { peticiones: true } }),
  nombra('rut', { permisos: { crear: true } }),
  pone('celulas/c1', CELULA),
  cuentaEnLaCelula('c1', 'rut', {}, 'l0'),
  pone('celulas/s1', CELULA_PRIVADA),
  cuentaEnLaCelula(BORRADA, 'rut', {}, BORRADA),
  pone('celulas/s2', { ...CELULA, miembros: ['leo', 'ida'] }),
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
  pone('familias/SINIDAAA', { ...familia('ana'), quitados: ['ida'] }),
  pone('familias/VACIAVAC', { ...familia('ana'), miembros: [], quitados: ['ida'] }),
  pone('familias/LLENALLE', familia(...LLENA)),
  pone('fallos/f1', FALLO),
  pone('versiones/eva', VERSION),
  ...['duena', 'sol', 'ana', 'leo', 'cain', 'ida'].map(uid => seLlama(uid, uid)),
  reserva('ana', 'ana'),
  seUne('ana', 'voz'),
  viene('ana', 'voz'),
  viene('eva', 'semanal'),
  viene('sol', 'voz'),
  pone('usuarios/sol', { ...perfil('sol'), muestraRachas: false }),
  pone('discipulados/rut_sol', { ...PAREJA, personas: ['rut', 'sol'] }),
  pone('usuarios/ana/privado/contacto', { whatsapp: '+58 412 000 0000' }),
  pone('usuarios/eva', { ...perfil('eva'), amigosOcultos: true }),
  // Quedó a medias en una versión anterior.
  pone('usuarios/max', { nombre: 'Max', desde: 1 }),
  ...hermanos('ana', 'eva'),
  ...hermanos('ana', 'luz'),
  ...pideSerHermano('leo', 'ana'),
  anota('ana', 'n1'),
  pone('retiradas/cain', { nota: 'n0', textos: ['Fea'] }),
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
  pideEntrar('ida', 'aprobada'),
  quita('ida', 'voz'),
  quita('ida', 'oracion'),
  pone(PRESENTES, { eva: { n: 'Eva', t: 1, l: false } }),
  pone(ORDEN, { lista: [], ancla: { fecha: '2026-03-01', puesto: 0 }, actualizado: 1 }),
  pone(`${DIA}/60`, dia),
  pone(MADRUGADA, sala('luz', { lectura, video: EN_LA_SALA })),
  enLista('dQ-aa_bb123'),
  paraLuego('ana'),
  calla('ana'),
  entra('luz', MADRUGADA),
  entra('ana', MADRUGADA),
  entra('cain', MADRUGADA),
  expulsa('cain'),
  leGusta('ana', 'luz'),
  llevaElTaller('duena', { reloj: null }),
  parte(GRUPO, 'devocional-madrugada'),
  pone('salas/otra', sala('sol')),
  pone(`salas/${LARGO}`, sala('luz')),
  pone('salas/otra/expulsados/sol', { cuando: AHORA }),
  pone('salas/cerrada', sala('luz', { abierta: false })),
  pone('salas/acabada', sala('ana', { abierta: false })),
  entra('eva', 'salas/acabada'),
  // Noé dejó la célula con la llamada abierta.
  pone('salas/celula-c2', sala('ana', { tipo: 'llamada', miembros: ['ana', 'eva', 'noe'] })),
  pone(SU_GRUPO, grupoDeLaSemanal()),
  pone(`${SU_GRUPO}/reparto/gente`, { miembros: ['eva'] }),
  pone(
    LLENA_DE_TODO,
    sala('luz', {
      lectura,
      subgrupos: CINCO_GRUPOS,
      campana: { cuando: AHORA, activa: true },
      prorroga: { lectura: AHORA, minutos: 5, desde: AHORA },
      pasaje: { ref: 'Juan 3', texto: '', desde: AHORA, quien: 'duena' },
      video: EN_LA_SALA,
      toque: { para: 'ana', en: AHORA },
      grabando: true,
    }),
  ),
  pone('salas/olvidada', sala('luz', { desde: HACE_CINCO_HORAS })),
  entra('luz', 'salas/olvidada'),
  pone(ACABANDO, sala('max', { lectura: { ...turnoDeEva, trozo: 8 } })),
  pone(ALARMA, { creador: 'ana', invitados: ['eva', 'leo', 'noe'] }),
  acepto('noe', { estado: 'salio' }),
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
  nombra('paz', { permisos: { borrar: true, llamar: true } }),
  invita('paz'),
  pone('celulas/c2', { miembros: ['ana', 'eva'] }),
  dice('ana', {}, 'celulas/c2/mensajes'),
  pone('discipulados/d2', { personas: ['ana', 'eva'] }),
  dice('ana', {}, 'discipulados/d2/mensajes'),
  pone('familias/f1', { miembros: ['ana', 'eva'] }),
  dice('ana', {}, 'familias/f1/mensajes'),
  pone('salas/oracion-ayuno', sala('sol')),
  entra('eva', 'salas/oracion-ayuno', { foto: 'x'.repeat(99_000) }),
  pone(PRIVADO, {
    personas: ['ana', 'eva'],
    nombres: { ana: 'Ana', eva: 'Eva' },
    ultimo: { uid: 'ana', texto: 'Paz', cuando: 1 },
    cuando: 1,
    leido: { ana: 1 },
  }),
  pone(`${PRIVADO}/mensajes/m1`, { uid: 'ana', nombre: 'Ana', texto: 'Paz', cuando: 1 }),
  ...hermanos('cain', 'ana'),
  pone('salas/celula', sala('ana', { tipo: 'llamada', miembros: ['ana', 'eva'] })),
  seUne('cain', 'voz'),
  ...pide('ana', 1),
  ...pide('ana', 2, { anonima: true }),
  ...pide('ana', 3, { riesgo: true, visible: 'lideres' }),
  ...pide('ida', 4),
  ...pide('leo', 6),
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

/**
 * `quien` and `intento` have the types that a `Juez` takes, and `permitido` the type of its
 * answer.
 */
export type Derecho = [quien: string, que: string, intento: Intento, permitido: boolean]
