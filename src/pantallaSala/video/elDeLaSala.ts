import { ahoraServidor } from '../../nube/reloj.ts'
import { enSala } from '../../salas/enSala/estado.ts'
import { moverVideo } from '../../salas/ficha.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'

/**
 * El vídeo que hay ahora en la sala, mientras siga siendo ése. Lo que manda este teléfono cuenta desde ya, aunque la sala aún no lo
 * diga: si no, dos órdenes seguidas se pisarían.
 */
export function elDeLaSala(alFallar: () => void) {
  const { canal, ficha } = enSala.getState()
  const { id = '' } = ficha?.video ?? {}
  /** `tras` son los momentos (`en`) que la sala puede contar todavía hasta que llegue. */
  let mandado: { video: VideoDeSala; tras: number[] } | undefined
  let cola: Promise<unknown> = Promise.resolve()

  function ver(): VideoDeSala | undefined {
    const { video } = enSala.getState().ficha ?? {}
    if (video?.id !== id) return undefined
    return mandado?.tras.includes(video.en) ? mandado.video : video
  }

  /** Devuelve su momento. */
  function mandar(estado: VideoDeSala['estado'], pos: number, dura: number): number | undefined {
    const visto = ver()
    if (!visto) return undefined
    const dur = dura || visto.dur
    const en = ahoraServidor()
    return cambiar(visto, { estado, pos: Math.max(0, Math.min(pos, dur ?? Infinity)), en, dur })
  }

  /** Sin moverlo: no es enseñarlo otra vez. */
  function decirLoQueDura(dur: number) {
    const visto = ver()
    if (visto) cambiar(visto, { dur })
  }

  /** De una en una: cada orden cuenta con que la anterior ya llegó. */
  function cambiar(visto: VideoDeSala, cambio: Partial<VideoDeSala>): number {
    const video = { ...visto, ...cambio }
    const este = { video, tras: [...(mandado?.tras ?? []), visto.en] }
    mandado = este
    const olvidar = () => {
      if (mandado === este) mandado = undefined
    }
    cola = cola
      .then(() => moverVideo(canal, visto, video))
      .then(
        seMovio => seMovio || olvidar(),
        () => {
          olvidar()
          alFallar()
        },
      )
    return video.en
  }

  return { id, ver, mandar, decirLoQueDura }
}
