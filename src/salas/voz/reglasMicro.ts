import { type EnSala, esAnfitrion, estaDentro, miPersona } from '../enSala/estado.ts'
import { seLee, soyLector } from '../lectura/quien.ts'

/** Lo que decide si puedo hablar y si mi micrófono sigue abierto. */
export interface Situacion {
  llamada: boolean
  anfitrion: boolean
  /** Modero los micrófonos. */
  micros: boolean
  /** Aún no soy de la comunidad que se reúne: sólo escucho. */
  deFuera: boolean
  micLibre: boolean
  palabra: boolean
  /** Hay una lectura en marcha. */
  leyendo: boolean
  /** Me toca leer. */
  leo: boolean
  silenciado: boolean
  /** Me lo cerraron hasta que me toque. */
  callado: boolean
  /** Suena un vídeo, y el mío no puede sonar encima. */
  video: boolean
  /** El teléfono no dio micrófono. */
  sinMicro: boolean
  /** Cuándo me pidieron por última vez que lo cerrara. */
  callar: number
  habla: boolean
}

/**
 * «ser-oyente» es dejar de poder hablar; «pedir-papel», preguntar al portero si puedo, y «repasar-papel», lo mismo sin
 * decir nada si no contesta.
 */
export type Orden = 'cerrar' | 'ser-oyente' | 'pedir-papel' | 'repasar-papel'

/** Se oye lo que digo. */
export const microAbierto = (sala: EnSala) =>
  estaDentro(sala) && sala.habla && sala.quiereMicro && !microCerrado(sala)

/** Cerrado, y así se queda: lo cerró quien dirige, o suena un vídeo. */
export const microCerrado = (sala: EnSala) =>
  estoySilenciado(sala) || callaElVideo(sala) || acabanDeCallarme(sala)

/** Mientras se dice que me lo cerraron y que espere mi turno, no lo abro otra vez. A quien le toca, o pone orden, le hace falta. */
export const acabanDeCallarme = (sala: EnSala) =>
  sala.avisos.includes('te-callaron') && !soyLector(sala) && !esAnfitrion(sala) && !sala.derechos.micros

export const estoySilenciado = (sala: EnSala) => miPersona(sala)?.silenciado === true

/** Con un vídeo puesto, cada micrófono abierto lo repite como un eco. Habla sólo quien dirige la reunión. */
export const callaElVideo = (sala: EnSala) =>
  sala.suenaVideo === true && !esAnfitrion(sala) && !sala.derechos.dueno && !soyLector(sala)

/** Falta mientras no se me ve en la lista: entonces no se sabe si tengo la palabra. */
export function situacionDe(sala: EnSala): Situacion | undefined {
  const persona = miPersona(sala)
  if (!persona) return undefined
  return {
    llamada: sala.ficha?.tipo === 'llamada',
    anfitrion: esAnfitrion(sala),
    micros: sala.derechos.micros,
    deFuera: sala.faltaDia === 'permiso',
    micLibre: sala.ficha?.micLibre ?? false,
    palabra: persona.palabra,
    leyendo: seLee(sala),
    leo: soyLector(sala),
    silenciado: persona.silenciado ?? false,
    callado: persona.callado ?? false,
    video: callaElVideo(sala),
    sinMicro: persona.sinMicro ?? false,
    callar: persona.callar ?? 0,
    habla: sala.habla,
  }
}

/**
 * Con qué se compara lo primero que se ve al entrar. Si ya me toca leer, es una novedad; lo que me pidieran antes de
 * entrar, no. Y si puedo hablar es como si me soltaran ahora: quizá entré sin voz porque el portero miró un momento antes,
 * cuando aún no podía.
 */
export function alEntrar(ultima: Situacion): Situacion {
  const silenciado = tengoDerecho(ultima) && !ultima.sinMicro
  return { ...ultima, leo: false, callar: Infinity, silenciado }
}

export function meMandanCallar(antes: Situacion, ahora: Situacion): boolean {
  return ahora.callar > antes.callar
}

/** Lo que hay que hacer con mi micrófono porque la sala cambió. */
export function ordenesDelMicro(antes: Situacion, ahora: Situacion): Orden[] {
  const empieza = (que: 'leo' | 'silenciado' | 'callado' | 'video' | 'micros') => ahora[que] && !antes[que]
  const acaba = (que: 'leo' | 'silenciado' | 'callado' | 'micros' | 'deFuera') => antes[que] && !ahora[que]

  const cambiaMiTurno =
    ahora.palabra !== antes.palabra || (ahora.micLibre !== antes.micLibre && !ahora.anfitrion)
  const cambiaLaLectura = ahora.leyendo !== antes.leyendo && !ahora.anfitrion && !ahora.llamada
  const pierdoLaVoz =
    (cambiaMiTurno || cambiaLaLectura || empieza('callado') || acaba('leo') || acaba('micros')) &&
    !tengoDerecho(ahora)

  const ordenes: Orden[] = []
  if (
    pierdoLaVoz ||
    cambiaMiTurno ||
    ahora.leo !== antes.leo ||
    empieza('silenciado') ||
    empieza('video') ||
    meMandanCallar(antes, ahora)
  ) {
    ordenes.push('cerrar')
  }
  if (pierdoLaVoz) ordenes.push('ser-oyente')
  // Mientras estuve silenciado el portero pudo quitarme la voz.
  const seMePermite = acaba('silenciado') || acaba('callado')
  if (cambiaMiTurno || ((empieza('leo') || seMePermite) && !ahora.habla)) ordenes.push('pedir-papel')
  else if (cambiaLaLectura || ((empieza('micros') || acaba('deFuera')) && !ahora.habla)) {
    ordenes.push('repasar-papel')
  }
  return ordenes
}

function tengoDerecho({ anfitrion, micros, micLibre, callado, palabra, leo }: Situacion) {
  return anfitrion || micros || (micLibre && !callado) || palabra || leo
}
