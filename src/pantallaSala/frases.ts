/*
 * Turns the room's state, failures and decisions into the short sentences people read. Notices go
 * through fraseDe, which finds in one of two tables a fixed sentence or a function of the room; a
 * decision made by the user goes on from there to loQueDecidi. Once someone is out, porQueSali
 * gives the reason and salidaDe the title, the ways back and the closing label, both starting from
 * the same salida. The last functions count who is in the call and who is in the room. An empty
 * string means there is nothing to say.
 */
import { Capacitor } from '@capacitor/core'
import { primerNombre } from '../personas/cuenta/nombreBonito.ts'
import { comentoYo, limiteDeHoy } from '../salas/comentario/quien.ts'
import type { Decision } from '../salas/direccion/decidir.ts'
import type { Aviso, Fallo, Noticia, Salida } from '../salas/enSala/avisos.ts'
import { type EnSala, esAnfitrion, padreDe } from '../salas/enSala/estado.ts'
import { quienesMiran } from '../salas/enSala/presencia.ts'
import { soyLector } from '../salas/lectura/quien.ts'
import type { EntradaSala } from '../salas/tipos.ts'
import { microAbierto } from '../salas/voz/reglasMicro.ts'
import { fraseDeFallo, leerFallo } from '../shell/errores.ts'
import { nombreCorto } from './nombres.ts'

/** Lo que la sala dice con palabras. */

type Frase = string | ((sala: EnSala) => string)

/** A quien se lo cerraron, mientras siga así. */
export const MICRO_CERRADO = 'El anfitrión cerró tu micrófono. Cuando te lo abra, podrás hablar.'

const SIN_PASO = 'Tu red no deja pasar la voz. Prueba con otra, o con tus datos.'

/**
 * Record makes the compiler ask for a sentence for each Fallo, and esFallo relies on these same
 * keys at run time. textoSinMicrofono is stored without calling it, so the platform is looked at
 * when the sentence is needed; being a function declaration, it can be used here before its place
 * in the code.
 */
const FALLOS: Record<Fallo, Frase> = {
  'no-se-sigue': 'No se pudo seguir la sala. Sal y vuelve a entrar.',
  'no-se-abrio': 'No se pudo abrir la sala. Mira tu conexión.',
  'no-se-cerro': 'No se pudo cerrar la sala. Mira tu conexión.',
  reconectando: 'Reconectando…',
  'voz-sin-paso': SIN_PASO,
  'sin-permiso': 'Se perdió el permiso de la sala. Vuelve a entrar.',
  'sin-microfono': textoSinMicrofono,
  'micro-sin-abrir': 'No se pudo abrir el micrófono. Vuelve a tocarlo.',
  'micro-sin-cerrar': 'No se pudo cerrar el micrófono: te pasé a oyente para que no se te oiga.',
  silenciado: 'El anfitrión cerró tu micrófono. Levanta la mano si quieres hablar.',
  'papel-sin-cambiar': sala =>
    soyLector(sala)
      ? 'No se pudo darte el micrófono para leer. Sal y vuelve a entrar.'
      : 'No se pudo cambiar tu turno. Sal y vuelve a entrar.',
  mano: 'No se pudo. Mira tu conexión.',
  'altavoz-viejo':
    'Para pasar al auricular hace falta la app nueva: toca «Actualizar» cuando te salga. Mientras, conecta audífonos: el sonido se pasa a ellos solo.',
  'palabra-sin-dar': 'No se pudo dar la palabra. Mira tu conexión.',
  'sin-decidir': 'No se pudo. Mira tu conexión.',
  'tiempo-sin-dar': 'No se pudo dar más tiempo. Mira tu conexión.',
  'comentarista-sin-cambiar': 'No se pudo cambiar quién comenta. Mira tu conexión.',
  'gusto-sin-dar': 'No se pudo dar el «me gusta». Mira tu conexión.',
  'grabacion-sin-empezar': 'No se pudo empezar a grabar.',
  'grabacion-sin-parar': 'No se pudo parar. Al salir de la sala se para sola.',
  'campana-sin-poner': 'No se pudo poner la campana. Mira tu conexión.',
  'lectura-sin-empezar': 'No se pudo empezar la lectura.',
  'turno-sin-pasar': 'No se pudo pasar el turno. Mira tu conexión.',
  'turno-sin-pasar-solo':
    'No se pudo pasar el turno solo. Vuelve a probar en unos segundos, o toca «Otro lee».',
  'lectura-sin-mover': 'No se pudo mover la lectura. Mira tu conexión.',
  'lectura-sin-quitar': 'No se pudo quitar la lectura. Mira tu conexión.',
  'micros-sin-soltar': 'No se pudieron soltar los micrófonos.',
  'escucha-sin-cambiar': 'No se pudo cambiar. Mira tu conexión.',
  'campanita-sin-tocar': 'No se pudo tocar la campanita.',
  'orden-sin-vincular': 'No se pudo vincular. Mira tu conexión.',
}

/**
 * Entries that depend on the moment are functions and receive the whole room. The bell, for
 * instance, asks for the comment to be closed only if the microphone is open, or if there is a
 * limit today and the viewer is the one commenting; the rest just hear that time is up.
 */
const NOTICIAS: Record<Noticia, Frase> = {
  termino: comoTermino,
  admitido: ({ dia }) =>
    `🙌 ¡Aprobaron tu entrada! Ya eres parte. ${dia ? 'Aquí tienes el texto de hoy.' : 'El texto de hoy aún no está: en cuanto lo pongan, lo ves aquí.'}`,
  'falta-moderador': '📞 La llamada la empieza un moderador. En cuanto entre uno, podrás unirte.',
  'ya-hay-moderador': '📞 Ya llegó quien empieza la llamada. Toca «Unirme a la llamada».',
  'acabo-sin-moderador': '📞 La llamada terminó: no había ningún moderador. Puedes seguir aquí en la sala.',
  // Before entrada exists the optional chaining passes undefined, which textoDelEscudo answers
  // with an empty string.
  escudo: ({ entrada }) => textoDelEscudo(entrada?.escudo),
  'seguia-grabando':
    '⏹ Tu teléfono seguía grabando desde antes, sin que lo pidieras. Ya la paré: quedó guardada en tus grabaciones.',
  // A quien sólo escucha no se le pide que cierre nada.
  campana: sala =>
    microAbierto(sala) || (limiteDeHoy(sala) && comentoYo(sala))
      ? '🔔 Se acabó el tiempo. Cierra tu comentario, por favor.'
      : '🔔 Se acabó el tiempo.',
  'mi-tiempo': '⏰ Se cumplió tu tiempo. Cierra tu comentario, por favor.',
  'te-callaron': '🔇 Quien dirige cerró tu micrófono. Puedes volver a abrirlo cuando te toque.',
  'suena-video': 'Suena el video: para hablar, espera a que termine o pide a quien dirige que lo quite.',
  'te-llaman': '🔔 Te están llamando: lee cuando quieras',
  'turno-sin-orden': 'Pasó el turno, pero sin el orden de lectura: el anfitrión elige quién sigue.',
  // Both gaps end in «alguien»: ?? covers a missing name and || covers a short name that comes out
  // empty.
  gusto: ({ leGusto }) => `❤️ A ${primerNombre(leGusto ?? '') || 'alguien'} le gustó lo que dijiste`,
  'desde-el-navegador': '📱 Deja esta pantalla abierta, o se puede cortar el audio.',
  decidido: ({ decidido }) => (decidido ? loQueDecidi(decidido) : ''),
}

/**
 * Membership in the FALLOS table is what makes a notice a failure. A key placed in both tables
 * would therefore be read as a failure, and its NOTICIAS sentence would not be reached.
 */
const esFallo = (aviso: Aviso): aviso is Fallo => aviso in FALLOS

export function fraseDe(aviso: Aviso, sala: EnSala): string {
  // Once esFallo has narrowed the type, whatever remains must be a key of NOTICIAS; a new kind of
  // notice without a sentence fails to compile.
  const frase = esFallo(aviso) ? FALLOS[aviso] : NOTICIAS[aviso]
  return typeof frase === 'string' ? frase : frase(sala)
}

/** Lo último que no salió bien, para donde sólo cabe una frase. */
export function ultimoFallo(sala: EnSala): string {
  // Searches from the end and skips plain news: with ['mano', 'campana'] the answer is the
  // sentence for 'mano'.
  const fallo = sala.avisos.findLast(esFallo)
  return fallo ? fraseDe(fallo, sala) : ''
}

const CALLADOS = {
  todos: '🔇 Silenciaste a todos. Cada uno puede volver a abrir su micrófono cuando le toque.',
  'menos-quien-lee':
    '🔇 Silenciaste a todos menos a quien lee. Cada uno puede volver a abrir su micrófono cuando le toque.',
  'con-candado': '🔒 Micrófonos cerrados. Para que vuelvan a hablar: «Permitir a todos».',
}

/**
 * All three are functions so that loQueDecidi can call whichever applies in the same way, handing
 * over a name that two of them ignore.
 */
const SIN_GRABAR = {
  guardada: () => '⏹ Grabación parada. Quedó guardada en tus grabaciones.',
  'no-era-mia': () => 'Listo: ya no dice que se graba. Tu teléfono no estaba grabando.',
  ajena: (nombre: string) => `Graba el teléfono de ${nombre || 'quien dirige'}: sólo él puede pararla.`,
}

/** Lo que pasó con alguien por decisión mía. */
export function loQueDecidi(decision: Decision): string {
  // The kinds that concern nobody in particular, or may lack a name, leave first. That also
  // narrows decision, so the table further down has to cover only the kinds about one person, and
  // the compiler notices if one is missing.
  if (decision.que === 'callados') return CALLADOS[decision.como]
  if (decision.que === 'permitidos') return '🔓 Ya pueden abrir su micrófono.'
  if (decision.que === 'sin-grabar') return SIN_GRABAR[decision.como](primerNombre(decision.nombre ?? ''))
  if (decision.que === 'a-medias') {
    // With fallaron 2 and eran 5 it reads «No se pudo con 2 de 5».
    return `No se pudo con ${decision.fallaron} de ${decision.eran}. Mira tu conexión y vuelve a tocar.`
  }
  // An empty short name would leave a hole in the middle of the sentence, hence the fallback.
  const nombre = primerNombre(decision.nombre) || 'esta persona'
  const frases: Record<typeof decision.que, string> = {
    callado: `🔇 Le cerraste el micrófono a ${nombre}. Puede volver a abrirlo cuando le toque.`,
    'con-candado': `🔒 ${nombre} quedó con el micrófono cerrado. Para que vuelva a hablar: «Permitir su micrófono».`,
    sacado: `Sacaste a ${nombre} de la sala. Puede volver a entrar.`,
    expulsado: `Sacaste a ${nombre} de la sala, y no puede volver. Si fue sin querer, toca «Dejar que vuelva», al final de «Hermanos».`,
    'puede-volver': `${nombre} ya puede volver a entrar.`,
    modera: `🛡️ ${nombre} ya es moderador (líder de sala). Desde ahora puede llevar la lectura.`,
    'ya-moderaba': `${nombre} ya es moderador.`,
    'ya-no-modera': `${nombre} ya no es moderador.`,
    'sin-usuario': 'Todavía no tiene su @usuario en la app; no se puede nombrar.',
  }
  return frases[decision.que]
}

function textoSinMicrofono() {
  // True inside the installed app, where the permission lives in the phone's settings; in a
  // browser it belongs to the page.
  const donde = Capacitor.isNativePlatform()
    ? 'en los ajustes de Pradelo → Permisos → Micrófono'
    : 'en el navegador, en los permisos de esta página'
  return `Sin permiso del micrófono puedes escuchar, pero no hablar. Dáselo ${donde}.`
}

/** Lo que el protector hizo hoy por la racha; vacío si nada. */
function textoDelEscudo(escudo: EntradaSala['escudo']): string {
  if (!escudo) return ''
  const { usados, ganado, escudos, racha } = escudo
  // Days covered come before a protector earned: if both happened, only the rescue is told. With
  // usados 2 and racha 30 it says «2 días quedaron cubiertos» and «Sigues con 30»; with usados 1
  // the wording is singular.
  if (usados > 0) {
    const cubierto = usados === 1 ? 'el día que faltaste quedó cubierto' : `${usados} días quedaron cubiertos`
    return `🛡️ Tu protector salvó tu racha: ${cubierto}. Sigues con ${racha} 🔥`
  }
  // Neither used nor earned gives an empty string, even though escudo exists.
  return ganado ? `🛡️ ¡Ganaste un protector de racha por ${racha} días seguidos! Ahora tienes ${escudos}.` : ''
}

const NO_ES_COSA_TUYA = 'Avisa a quien lleva la app: es cosa del servidor, no tuya.'

/** También la puede terminar quien modera, y entonces el anfitrión se entera así. */
function comoTermino(sala: Pick<EnSala, 'ficha' | 'yo'>): string {
  return `${esAnfitrion(sala) ? 'Terminó' : 'El anfitrión terminó'} el devocional. Gracias por venir.`
}

/** Por qué ya no se está en la sala. */
export function porQueSali(sala: Pick<EnSala, 'salida' | 'fallo' | 'ficha' | 'yo'>): string {
  const { salida, fallo } = sala
  // Functions, not ready-made strings, so only the sentence for the actual salida is worked out;
  // fallo is read by just three of them and means nothing to the others.
  const frases: Record<Salida, () => string> = {
    termino: () => comoTermino(sala),
    'te-sacaron': () => 'Quien dirige te sacó de la sala. En Juntos ves si puedes volver.',
    'otra-pantalla': () => 'Entraste en esta sala desde otra pantalla.',
    'se-corto': () =>
      fallo === 'voz-sin-paso' ? SIN_PASO : 'Se perdió la conexión con la sala. Vuelve a entrar.',
    'sin-cuenta': () => 'Saliste de tu cuenta, y con ella de la sala.',
    'no-se-miro': () =>
      fraseDeFallo(
        fallo,
        { 'permission-denied': `La app no tiene permiso para mirar esta sala. ${NO_ES_COSA_TUYA}` },
        'No se pudo mirar la sala. Mira tu conexión.',
      ),
    'no-se-entro': () => porQueNoSeEntro(fallo),
  }
  // Without a salida there is no reason to give, whereas salidaDe treats that same gap as
  // 'termino'.
  return salida ? frases[salida]() : ''
}

const SIN_PERMISO = `La app no tiene permiso para esta sala. ${NO_ES_COSA_TUYA}`
const SIN_CONEXION = 'No se pudo conectar con la sala. Mira tu conexión y vuelve a probar.'

/**
 * Order matters: the class of the error is checked before its text, otherwise the browser's own
 * message, such as «Failed to fetch», could reach the last fallback and be shown as it is.
 */
function porQueNoSeEntro(fallo: unknown): string {
  // De la red el navegador habla en inglés; el portero, cuando se niega, trae escrito su porqué.
  if (fallo instanceof TypeError || fallo instanceof DOMException) return SIN_CONEXION
  // Known keys win over the raw message: 'agora: no-se-pudo-entrar 17' becomes the connection
  // sentence. An unknown error shows its own message, which is how the refusal «Esta reunión es
  // por invitación.» gets through, and an empty message ends in «No se pudo entrar.».
  return fraseDeFallo(
    fallo,
    {
      'sin-microfono': textoSinMicrofono(),
      'permission-denied': SIN_PERMISO,
      'insufficient permissions': SIN_PERMISO,
      'solo-en-la-app': 'Este navegador no deja hablar desde esta página. Prueba con otro, o por https.',
      'sin-cuenta': 'Hace falta entrar con tu cuenta.',
      'no-se-pudo-entrar': SIN_CONEXION,
      'sin-conexion': SIN_CONEXION,
    },
    leerFallo(fallo).mensaje || 'No se pudo entrar.',
  )
}

/** Lo que se le puede ofrecer a quien ya no está, además de cerrar. */
export type Vuelta = 'a-la-principal' | 'entrar' | 'mirar'

/**
 * Reasons left out offer no way back of their own: 'termino', 'te-sacaron' and 'sin-cuenta'.
 * tituloDe also reads this table, so adding an entry may change a title as well as a button.
 */
const VUELTAS: Partial<Record<Salida, Vuelta>> = {
  'otra-pantalla': 'entrar',
  'se-corto': 'entrar',
  'no-se-miro': 'mirar',
  'no-se-entro': 'mirar',
}

/** Lo que se enseña a quien ya no está en la sala, además del porqué. De las vueltas, la primera es lo que toca hacer. */
export function salidaDe(sala: Pick<EnSala, 'salida' | 'ficha' | 'padre'>) {
  const { salida = 'termino' } = sala
  // When the meeting has ended, a group no longer counts as one: the main room is not offered and
  // the closing label is «Volver».
  const enGrupo = padreDe(sala) !== undefined && salida !== 'termino'
  const vuelta = VUELTAS[salida]
  // The main room goes in first because the order of vueltas carries meaning. In a group,
  // 'se-corto' gives ['a-la-principal', 'entrar'] and 'te-sacaron' only ['a-la-principal'];
  // outside a group the latter gives an empty list.
  return {
    titulo: tituloDe(salida, enGrupo),
    vueltas: [...(enGrupo ? (['a-la-principal'] as const) : []), ...(vuelta ? [vuelta] : [])] as Vuelta[],
    cerrar: enGrupo ? 'Salir del devocional' : 'Volver',
  }
}

/**
 * The order of the checks decides the title: a lost connection says «fuera de la sala» even in a
 * group, because it is answered before enGrupo is looked at.
 */
function tituloDe(salida: Salida, enGrupo: boolean): string {
  if (salida === 'termino') return 'la reunión terminó'
  if (salida === 'otra-pantalla') return 'estás en otra pantalla'
  if (salida === 'se-corto') return 'fuera de la sala'
  if (enGrupo) return 'fuera del grupo'
  // Four reasons can get this far. 'no-se-miro' and 'no-se-entro' have an entry in VUELTAS and so
  // could not get in; 'te-sacaron' and 'sin-cuenta' have none.
  return VUELTAS[salida] ? 'no se pudo entrar' : 'fuera de la sala'
}

/** «12 en la llamada · 3 mirando»; lo que hay, y si se sabe de ahora. */
export function lineaDeLlamada(sala: EnSala): string {
  const { gente, listaCargada, listaAlDia, enSala } = sala
  const enLlamada = `${gente.length} en la llamada`
  // Goes first so that an old count is not passed off as current, even when it is 0.
  if (!listaAlDia) return `⚠️ ${enLlamada} · sin actualizar`
  const miran = quienesMiran(sala).length
  // With one person in the call and four only watching: «📞 1 en la llamada · 👀 4». With no
  // watchers the second half disappears.
  if (gente.length > 0) return `📞 ${enLlamada}${miran > 0 ? ` · 👀 ${miran}` : ''}`
  if (enSala.length > 0) return `👀 ${enSala.length} en la sala`
  // Until the list has loaded, an empty gente proves nothing, so nothing is said rather than that
  // the call has not begun.
  return listaCargada ? '📞 La llamada aún no empieza' : ''
}

/** «👀 En la sala: 4 · tú, Ana, Luis y 1 más»; vacío si no hay nadie. */
export function resumenDePresencia({ enSala, yo }: Pick<EnSala, 'enSala' | 'yo'>): string {
  if (enSala.length === 0) return ''
  const nombres = enSala.slice(0, 4).map(persona => nombreCorto(persona, yo.uid))
  // The count beyond the four names: 5 people give « y 1 más», and exactly 4 give nothing.
  const mas = enSala.length > 4 ? ` y ${enSala.length - 4} más` : ''
  return `👀 En la sala: ${enSala.length} · ${nombres.join(', ')}${mas}`
}
