import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { DE_JUEGOS } from '../../salas/canales.ts'
import { limpiarCodigo } from '../../shell/compartir/salaDeJuegos.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { type IdDeJuego, NOMBRES_JUEGOS } from './catalogo.ts'

/** Los juegos que se eligen dentro de una sala de juegos. Sin elegir ninguno se juega al Reto. */
const DE_SALA = ['frase', 'dibujo', 'peregrina'] satisfies IdDeJuego[]
export type JuegoDeSala = (typeof DE_SALA)[number]

export const esJuegoDeSala = (valor: unknown): valor is JuegoDeSala => DE_SALA.includes(valor as JuegoDeSala)

/** Sin I, L, O, 0 ni 1, que a mano se confunden. */
const LETRAS = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789'

export const codigoNuevo = () =>
  Array.from({ length: 4 }, () => LETRAS[Math.floor(Math.random() * LETRAS.length)]).join('')

/** Dónde están en la base los documentos de una sala. */
export const canalDeJuego = (codigo: string) => `${DE_JUEGOS}${limpiarCodigo(codigo).toLowerCase()}`

export const enlaceDeJuego = (codigo: string, juego?: JuegoDeSala) =>
  `${configuracion.sitio}/app?juego=${limpiarCodigo(codigo)}${juego ? `&j=${juego}` : ''}`

export function juegoEnTexto(texto: string): JuegoDeSala | undefined {
  const juego = /[?&]j=([a-z]{4,12})/.exec(texto)?.[1]
  return esJuegoDeSala(juego) ? juego : undefined
}

/** Para mandar fuera de Pradelo: los asteriscos son negrita en las aplicaciones de mensajes. */
export function textoInvitacion(nombre: string, codigo: string, juego?: JuegoDeSala): string {
  const quien = primerNombre(nombre)
  const invita = quien ? `${quien} te invita` : 'Te invitan'
  const aQue = juego
    ? `a jugar *${NOMBRES_JUEGOS[juego]}* en Pradelo`
    : 'a los *Juegos de la Palabra* en Pradelo: el Reto (preguntas de la Biblia), La frase escondida, Dibuja y adivina y La peregrina'
  return `🏆 ${invita} ${aQue}.\n\nEntra con el código *${limpiarCodigo(codigo)}* o con este enlace:\n${enlaceDeJuego(codigo, juego)}`
}

/** Para el chat privado, que de cada mensaje enseña sólo el principio: el enlace tiene que caber en él. */
export const textoInvitacionApp = (codigo: string, juego?: JuegoDeSala) =>
  `🏆 ¡Te invito a jugar ${juego ? `${NOMBRES_JUEGOS[juego]} ` : ''}en Pradelo! Sala ${limpiarCodigo(codigo)}: ${enlaceDeJuego(codigo, juego)}`
