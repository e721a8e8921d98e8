import { ahoraServidor } from '../../nube/reloj.ts'
import { llevaElVideo } from '../../salas/direccion/quien.ts'
import { enSala, poner } from '../../salas/enSala/estado.ts'
import { cada, tras } from '../../salas/enSala/mientras.ts'
import { posicionDelVideo, videoAcabado } from '../../salas/enSala/video.ts'
import { ponerVideo } from '../../salas/ficha.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'
import { idDeYoutube } from '../../salas/videos/youtube.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { elDeLaSala } from './elDeLaSala.ts'
import type { ApiDeVideo, Reproductor } from './reproductor.ts'
import { seVe } from './seVe.ts'
import {
  cambioParaLaSala,
  decidirSincronia,
  enMarcha,
  latenciaDe,
  loMovieron,
  type Paso,
  TOLERANCIA_VIDEO_S,
  VIDEO_REPRODUCIENDO,
  VIDEO_TERMINADO,
} from './sincronia.ts'

/** Lo que se dice de un vídeo, además de enseñarlo. */
export interface Vista {
  nota?: string
  /** Por qué no se ve. */
  fallo?: string
  /** El navegador no deja que empiece solo: falta un toque. */
  faltaUnToque?: boolean
}

interface Opciones {
  /** Lo que se ve: el reproductor con lo que lleve encima. */
  caja: HTMLElement
  /** Donde va el reproductor. */
  sitio: HTMLElement
  volumen: () => number
  decir: (vista: Vista) => void
}

const SEGUIR_MS = 4000
const DIRIGIR_MS = 2000
const SALTOS_MS = 60_000
const AFINADOS = 3
const AFINADO_S = 0.25
/** Un salto en lo que ya está cargado. */
const LO_QUE_TARDA_S = 0.1
const DIRECTO = 'Los directos no se pueden ver juntos: elige un video normal.'

/**
 * Lleva un reproductor a la par de la sala. Quien dirige, además, lleva la sala a la par del suyo: lo que hace en él lo hacen todos.
 * Vale para un solo vídeo; devuelve cómo mandarlo y cómo dejarlo.
 */
export function seguirLaSala({ Player }: ApiDeVideo, { caja, sitio, volumen, decir }: Opciones) {
  const dirijo = llevaElVideo(enSala.getState())

  let listo = false
  let latencia = 1.5
  /** Cuándo saltó, si aún no ha seguido. */
  let saltoDesde: number | undefined
  let saltos: number[] = []
  /** Se paró solo, porque no se veía. */
  let oculto = false
  /** Lo que le pasa lo hice yo por seguir a la sala, y no quien dirige con su dedo. */
  let loLlevoYo = false
  /** Las veces que aún se puede mirar si, al ponerse en marcha o saltar, cayó donde debía. */
  let porAfinar = 0
  let antes: Paso | undefined
  let movido = false
  let duraba = 0
  let enDirecto = false

  const {
    id,
    ver: elVideo,
    mandar: mandarlo,
    decirLoQueDura,
  } = elDeLaSala(() => decir({ nota: 'No se pudo avisar a los demás. Mira tu conexión.' }))
  let atendido = elVideo()?.en

  const reproductor: Reproductor = new Player(sitio, {
    videoId: id,
    width: '100%',
    height: '100%',
    playerVars: {
      playsinline: 1,
      rel: 0,
      controls: dirijo ? 1 : 0,
      disablekb: dirijo ? 0 : 1,
      cc_load_policy: 0,
      iv_load_policy: 3,
      fs: 1,
      origin: location.origin,
      start: Math.floor(debeIr()),
    },
    events: {
      onReady() {
        listo = true
        reproductor.setVolume(volumen())
        contarLoQueDura()
        sincronizar(true)
        if (dirijo) dirigir()
      },
      onStateChange: ({ data }) => alCambiarEstado(data),
      onPlaybackRateChange({ data }) {
        if (data === 1) return
        reproductor.setPlaybackRate(1)
        if (dirijo) decir({ nota: 'La velocidad se queda en 1x: así todos van a la par.' })
      },
      onError: ({ data }) =>
        decir({
          fallo: [101, 150].includes(data)
            ? 'Este video no deja verse fuera de YouTube. Elige otro.'
            : `No se pudo cargar el video (código ${data}).`,
        }),
    },
  })

  function debeIr(): number {
    const video = elVideo()
    return video ? posicionDelVideo(video, ahoraServidor()) : 0
  }

  /** Tocando una sugerencia, en el de YouTube se puede acabar en otro. */
  const esOtro = () => ![id, undefined].includes(idDeYoutube(reproductor.getVideoUrl?.() ?? ''))

  /** Un mp4 salta sin cortarse, y así se le puede poner a la par de verdad. Con YouTube se oiría. */
  function afinar() {
    const suena = reproductor.getPlayerState() === VIDEO_REPRODUCIENDO
    if (porAfinar === 0 || !suena || reproductor.getVideoUrl) return
    const debe = debeIr()
    const cayoBien = Math.abs(reproductor.getCurrentTime() - debe) <= AFINADO_S
    porAfinar = cayoBien ? 0 : porAfinar - 1
    if (!cayoBien) irA(debe + LO_QUE_TARDA_S)
  }

  /** Mientras nadie que dirija lo sepa, cada teléfono cuenta con lo que dice su reproductor. */
  function contarLoQueDura() {
    const duraVideo = listo && reproductor.getDuration()
    if (duraVideo && duraVideo !== enSala.getState().duraVideo) poner({ duraVideo })
  }

  function pausar(porOculto = false) {
    if (porOculto) oculto = true
    saltoDesde = undefined
    porAfinar = 0
    reproductor.pauseVideo()
  }

  function saltar(a: number) {
    irA(a)
    saltoDesde = Date.now()
    saltos.push(saltoDesde)
    porAfinar = AFINADOS
  }

  function irA(a: number) {
    reproductor.seekTo(a, true)
    antes = { va: a, cuando: Date.now() }
    movido = false
  }

  function reproducir() {
    porAfinar = AFINADOS
    reproductor.playVideo()
    esperar(2500, () => {
      const video = elVideo()
      const faltaUnToque =
        video?.estado === 'play' &&
        !videoAcabado(video, ahoraServidor()) &&
        !enMarcha(reproductor.getPlayerState()) &&
        seVe(caja)
      if (faltaUnToque) decir({ faltaUnToque })
    })
  }

  /** Sólo quien dirige puede ir más de cerca. */
  function sincronizar(estricto = false) {
    const video = elVideo()
    if (!listo || !video || (dirijo && !estricto)) return
    if (esOtro()) {
      reproductor.cueVideoById?.({ videoId: id, startSeconds: Math.floor(debeIr()) })
      if (dirijo) decir({ nota: 'Para poner otro video, quita éste y pega su enlace: así lo ven todos.' })
      return
    }
    const ahoraLocal = Date.now()
    saltos = saltos.filter(cuando => ahoraLocal - cuando < SALTOS_MS)
    const visible = seVe(caja)
    const decision = decidirSincronia({
      estado: reproductor.getPlayerState(),
      va: reproductor.getCurrentTime(),
      dur: reproductor.getDuration(),
      visible,
      sala: video,
      ahora: ahoraServidor(),
      ahoraLocal,
      saltoDesde,
      latencia,
      saltosRecientes: saltos.length,
      estricto: estricto && dirijo,
    })
    if (visible) oculto = false
    if (decision.tipo === 'nada') return afinar()
    if (decision.tipo === 'pausar') return pausar(decision.porOculto)
    const luego = decision.tipo === 'saltar' ? decision.luego : 'play'
    if (dirijo && luego !== 'pausar') loLlevoYo = true
    if (decision.tipo === 'saltar') saltar(decision.a)
    if (luego === 'pausar') pausar()
    else if (luego === 'play') reproducir()
  }

  function alCambiarEstado(estado: number) {
    const suena = estado === VIDEO_REPRODUCIENDO
    if (suena && !seVe(caja)) return pausar(true)
    if (suena) {
      decir({ faltaUnToque: false })
      latencia = latenciaDe(saltoDesde, Date.now()) ?? latencia
    }
    if (suena && (!dirijo || loLlevoYo)) afinar()
    if (!enMarcha(estado)) loLlevoYo = false
    if (suena || !enMarcha(estado)) saltoDesde = undefined

    const video = elVideo()
    if (!dirijo || !listo || oculto || document.hidden || !video) return
    if (esOtro()) return sincronizar(true)
    const va = estado === VIDEO_TERMINADO ? reproductor.getDuration() : reproductor.getCurrentTime()
    anotarPaso()
    const orden = cambioParaLaSala(estado, va, video, ahoraServidor())
    if (!orden) {
      if (suena) loLlevoYo = false
      return
    }
    // Quien se quedó atrás porque la red no daba alcanza a los demás, y no se los trae.
    const seRetraso = suena && video.estado === 'play' && !movido
    if (suena && (loLlevoYo || seRetraso)) sincronizar(true)
    else ordenar(orden, va)
  }

  function anotarPaso() {
    const ahora = { va: reproductor.getCurrentTime(), cuando: Date.now() }
    movido ||= loMovieron(antes, ahora)
    antes = ahora
  }

  /** Lo que quien dirige hizo en su reproductor, para todos; y cuánto dura, en cuanto se sabe. */
  function dirigir() {
    const video = elVideo()
    if (!listo || !video) return
    const estado = reproductor.getPlayerState()
    if (!seVe(caja)) {
      if (enMarcha(estado)) pausar(true)
      return
    }
    if (oculto) return sincronizar(true)
    if (esOtro()) return
    anotarPaso()
    const suena = estado === VIDEO_REPRODUCIENDO
    const dur = reproductor.getDuration()
    // Un mp4 también crece mientras carga; en YouTube, sólo un directo.
    if (suena && reproductor.getVideoUrl && duraba > 0 && dur > duraba + 1) return quitarElDirecto()
    duraba = dur

    const ahora = ahoraServidor()
    const va = reproductor.getCurrentTime()
    const debe = posicionDelVideo(video, ahora)
    const seSigue = video.estado === 'play'
    const lejos = Math.abs(va - debe) > TOLERANCIA_VIDEO_S
    if (seSigue && suena && lejos) {
      if (loLlevoYo || !movido) sincronizar(true)
      else ordenar('play', va)
      return
    }
    if (!lejos) movido = false
    const dura = dur || video.dur
    if (seSigue && !enMarcha(estado) && videoAcabado(video, ahora, dura)) mandar('pausa', dura ?? video.pos)
    else if (!video.dur && dur) decirLoQueDura(dur)
  }

  function quitarElDirecto() {
    enDirecto = true
    mostrarMensaje(DIRECTO)
    enSilencio(ponerVideo(enSala.getState().canal, null), 'vídeo')
  }

  /** Lo movió quien dirige: son los demás quienes han de ponerse a la par. */
  function ordenar(estado: VideoDeSala['estado'], pos: number) {
    porAfinar = 0
    mandar(estado, pos)
  }

  function mandar(estado: VideoDeSala['estado'], pos: number) {
    if (enDirecto) return
    decir({ nota: undefined })
    atendido = mandarlo(estado, pos, reproductor.getDuration())
    movido = false
  }

  /** Lo que espera, hasta que se deja el vídeo. */
  const soltar = new Set<() => void>()
  const esperar = (ms: number, hacer: () => void) => soltar.add(tras(ms, hacer))

  soltar.add(
    cada(SEGUIR_MS, () => {
      contarLoQueDura()
      sincronizar()
    }),
  )
  if (dirijo) soltar.add(cada(DIRIGIR_MS, dirigir))
  soltar.add(
    enSala.subscribe(() => {
      const video = elVideo()
      if (!video || video.en === atendido) return
      atendido = video.en
      if (video.estado === 'pausa') decir({ faltaUnToque: false })
      sincronizar(true)
    }),
  )

  let alVolver = () => {}
  function alEsconderse() {
    alVolver()
    if (!listo) return
    if (document.hidden) {
      if (enMarcha(reproductor.getPlayerState())) pausar(true)
    } else alVolver = tras(300, () => sincronizar(true))
  }
  document.addEventListener('visibilitychange', alEsconderse)
  soltar.add(() => {
    alVolver()
    document.removeEventListener('visibilitychange', alEsconderse)
  })

  return {
    /** Con un toque se puede poner en marcha lo que el navegador no dejó. Dice si hacía falta. */
    empezar(): boolean {
      const video = elVideo()
      const falta = listo && video?.estado === 'play' && reproductor.getPlayerState() !== VIDEO_REPRODUCIENDO
      if (!falta) return false
      decir({ faltaUnToque: false })
      reproducir()
      esperar(500, () => sincronizar(true))
      return true
    },
    /** Ha dejado de verse, o se ve otra vez. */
    mirar: dirijo ? dirigir : () => sincronizar(),
    ponerVolumen: (deCien: number) => listo && reproductor.setVolume(deCien),
    soltar() {
      for (const uno of soltar) uno()
      reproductor.destroy()
      poner({ duraVideo: undefined })
    },
  }
}
