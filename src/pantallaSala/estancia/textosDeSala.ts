/*
 * Holds the sentences the room shows and builds those that depend on a failure, a streak or who is
 * present. Some constants are more than text: the state steps store them in `error` or `aviso`,
 * and other code compares against them to know what happened. The functions keep no state and
 * return an empty string when there is nothing to say.
 */
import { Capacitor } from '@capacitor/core'
import type { Presente } from '../../comunidad/comunidades/presencia.ts'
import type { EntradaSala, PersonaEnSala } from '../../salas/tipos.ts'
import { fraseDeFallo, leerFallo } from '../../shell/errores.ts'
import { nombreCorto } from './nombres.ts'

/**
 * This and the next reasons for being out are compared by value in `salidaDe`, which picks title
 * and buttons from them. Two reasons must therefore never share the same wording.
 */
export const TERMINO = 'El anfitrión terminó el devocional. Gracias por venir.'
export const TE_SACO = 'El anfitrión te sacó de la sala.'
export const DESDE_OTRA_PANTALLA = 'Entraste en esta sala desde otra pantalla.'
export const SE_CORTO = 'Se perdió la conexión con la sala. Vuelve a entrar.'
export const SIN_TU_CUENTA = 'Saliste de tu cuenta, y con ella de la sala.'
/**
 * The next `ficha` that arrives clears this error, recognising it by its text.
 */
export const NO_SE_SIGUE = 'No se pudo seguir la sala. Sal y vuelve a entrar.'
export const NO_SE_ABRIO = 'No se pudo abrir la sala. Mira tu conexión.'
export const NO_SE_CERRO = 'No se pudo cerrar la sala. Mira tu conexión.'
/**
 * `llegoGente` removes this notice as soon as the list brings a moderator.
 */
export const LA_EMPIEZA_UN_MODERADOR =
  '📞 La llamada la empieza un moderador. En cuanto entre uno, podrás unirte.'
export const SIN_MODERADOR =
  '📞 La llamada terminó: no había ningún moderador. Puedes seguir aquí en la sala.'
export const SEGUIA_GRABANDO =
  '⏹ Tu teléfono seguía grabando desde antes, sin que lo pidieras. Ya la paré: quedó guardada en tus grabaciones.'
export const ACABO_EL_TIEMPO = '🔔 Se acabó el tiempo. Cierra tu comentario, por favor.'

export function textoSinMicrofono() {
  const donde = Capacitor.isNativePlatform()
    ? 'en los ajustes de Pradelo → Permisos → Micrófono'
    : 'en el navegador, en los permisos de esta página'
  return `Sin permiso del micrófono puedes escuchar, pero no hablar. Dáselo ${donde}.`
}

export function textoDeErrorAlMirar(fallo: unknown): string {
  return fraseDeFallo(
    fallo,
    {
      'permission-denied':
        'La app no tiene permiso para mirar esta sala. Avisa a quien lleva la app: es cosa del servidor, no tuya.',
    },
    'No se pudo mirar la sala. Mira tu conexión.',
  )
}

const SIN_PERMISO =
  'La app no tiene permiso para esta sala. Avisa a quien lleva la app: es cosa del servidor, no tuya.'
const SIN_CONEXION = 'No se pudo conectar con la sala. Mira tu conexión y vuelve a probar.'

export function textoDeErrorAlEntrar(fallo: unknown): string {
  // De la red el navegador habla en inglés; el portero, cuando se niega, trae escrito su porqué.
  if (fallo instanceof TypeError || fallo instanceof DOMException) return SIN_CONEXION
  return fraseDeFallo(
    fallo,
    {
      'sin-microfono': textoSinMicrofono(),
      'permission-denied': SIN_PERMISO,
      'insufficient permissions': SIN_PERMISO,
      'solo-en-la-app': 'Las salas funcionan en la app de Android.',
      'sin-cuenta': 'Hace falta entrar con tu cuenta.',
      'no-se-pudo-entrar': SIN_CONEXION,
      'sin-conexion': SIN_CONEXION,
    },
    leerFallo(fallo).mensaje || 'No se pudo entrar.',
  )
}

/** Lo que el protector hizo hoy por la racha; vacío si nada. */
export function textoDelEscudo(escudo: EntradaSala['escudo']): string {
  if (!escudo) return ''
  const { usados, ganado, escudos, racha } = escudo
  // A streak that was saved wins over a protector earned: if both come together, only the first is
  // told. With `usados` 2 it says «2 días quedaron cubiertos».
  if (usados > 0) {
    const cubierto = usados === 1 ? 'el día que faltaste quedó cubierto' : `${usados} días quedaron cubiertos`
    return `🛡️ Tu protector salvó tu racha: ${cubierto}. Sigues con ${racha} 🔥`
  }
  return ganado ? `🛡️ ¡Ganaste un protector de racha por ${racha} días seguidos! Ahora tienes ${escudos}.` : ''
}

interface QuienHay {
  gente: PersonaEnSala[]
  listaCargada: boolean
  listaAlDia: boolean
  enSala: Presente[]
  mirando: number
}

export function lineaDeLlamada({ gente, listaCargada, listaAlDia, enSala, mirando }: QuienHay): string {
  const enLlamada = `${gente.length} en la llamada`
  // A stale list is flagged before anything else, even with a count of 0, so an old number is not
  // taken for a current one.
  if (!listaAlDia) return `⚠️ ${enLlamada} · sin actualizar`
  // With 3 in the call and 2 watching it gives «📞 3 en la llamada · 👀 2»; with nobody watching,
  // the second part is dropped.
  if (gente.length > 0) return `📞 ${enLlamada}${mirando > 0 ? ` · 👀 ${mirando}` : ''}`
  if (enSala.length > 0) return `👀 ${enSala.length} en la sala`
  // Until the list has loaded, an empty one proves nothing, so it stays silent.
  return listaCargada ? '📞 La llamada aún no empieza' : ''
}

export function resumenDePresencia(enSala: Presente[], yo: string): string {
  if (enSala.length === 0) return ''
  const nombres = enSala.slice(0, 4).map(persona => nombreCorto(persona, yo))
  // With exactly four present all are named and nothing is added.
  const mas = enSala.length > 4 ? ` y ${enSala.length - 4} más` : ''
  return `👀 En la sala: ${enSala.length} · ${nombres.join(', ')}${mas}`
}
