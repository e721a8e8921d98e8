import { citaDeTema } from '../../bibliaApp/citas/citas.ts'
import { LIBROS } from '../../bibliaApp/libros.ts'
import { TEMAS_BIBLIA } from '../../bibliaApp/temas/temas.ts'
import { sinTildes } from '../../shell/textos.ts'

// Qué versículos se pueden mandar solos, sin el resto de su capítulo.

export interface Verso {
  libro: string
  cap: number
  v: number
  texto: string
}

/** Fuera de su pasaje no se sabe quién habla: «Muchos dicen de mi vida: No hay para él salud en Dios». */
export function seEntiendeSolo(verso: string): boolean {
  const llano = sinTildes(verso).replace(DICE_DIOS, '')
  return !/\b(dic[ei]|deci|dijo|dijer|digan|dira|respondi|no ha(y|bia)\b|acabado\b)/.test(llano)
}
const DICE_DIOS =
  /\b(jehova|dios|jesus|senor) ((me|les?|os) )?(dic|dij)\w+|\b(dic|dij)\w+ (jehova|dios|jesus|el senor)\b/g

/** De las historias y los profetas, un versículo suelto sólo dice algo si es de los que se buscan por su tema. */
const DICE_ALGO = new Set(
  LIBROS.filter(({ cod, testamento }) => testamento === 'NT' || cod === 'PSA').map(({ nombre }) =>
    sinTildes(nombre),
  ),
)
const DE_UN_TEMA = new Set(
  TEMAS_BIBLIA.flatMap(({ r }) => r)
    .flatMap(cita => citaDeTema(cita) ?? [])
    .flatMap(({ libro, cap, versos }) => versos.map(v => `${sinTildes(libro.nombre)} ${cap}:${v}`)),
)

/** Castigos y quejas, y las notas para los músicos. «No te dejaré» y «no te desampararé» no lo son. */
const SIN_ANIMO = new RegExp(
  `\\b(${`abatida, abomina, aborrec, acongoj, airad, avergonz, averguenz, ay de, castig, corte de, degoll, derrib, desech,
  despedaz, destru, embriag, enemig, enojo, espada, espiritu malo, furor, gehenna, guerra, hasta cuando, impi, infierno,
  inicu, iniqu, ira\\b, mald, malos?\\b, matar, mato\\b, muri, musico principal, necio, ningun, no ver, odio, os alcanzara,
  perec, perezc, persig, pleito, por que\\b, quiebr, quitare tu, quitole, ramera, rebel, repudio, reprend, satan, sepul,
  tiembl, venga, verguenza`
    .split(/,\s+/)
    .join('|')})`,
)

/** Vale para el que lo elige la aplicación: el que nombra quien comenta el pasaje, lo eligió una persona. */
export const anima = (verso: Verso) =>
  (DICE_ALGO.has(sinTildes(verso.libro)) || esDeUnTema(verso)) && !SIN_ANIMO.test(sinTildes(verso.texto))

export const esDeUnTema = ({ libro, cap, v }: Verso) => DE_UN_TEMA.has(`${sinTildes(libro)} ${cap}:${v}`)
