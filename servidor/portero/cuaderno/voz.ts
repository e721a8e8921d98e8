import type { Cuaderno } from './cuaderno.ts'

/** Quién está en las salas de voz: cada ronda se cuenta en memoria, y de vez en cuando se apunta junto. */
export function contarVoz() {
  let salas = new Map<string, { segundos: number; pico: number; gente: Set<string> }>()
  let aLaVez = 0

  return {
    /** Cada persona cuenta una vez por sala, lleve los aparatos que lleve. Un grupo es de la sala de la que salió. */
    ronda(plazas: Iterable<{ uid: string; canal: string }>, ms: number) {
      let todas = 0
      for (const [sala, suyas] of Map.groupBy(plazas, ({ canal }) => canal.split('~')[0])) {
        todas += suyas.length
        const dentro = new Set(suyas.map(({ uid }) => uid))
        const suya = salas.get(sala) ?? { segundos: 0, pico: 0, gente: new Set() }
        suya.segundos += (dentro.size * ms) / 1000
        suya.pico = Math.max(suya.pico, dentro.size)
        for (const uid of dentro) suya.gente.add(uid)
        salas.set(sala, suya)
      }
      aLaVez = Math.max(aLaVez, todas)
    },

    apuntar(cuaderno: Cuaderno, dia: string) {
      for (const [sala, hablado] of salas) {
        cuaderno.hablaron(dia, sala, hablado)
        // Si entretanto borró su cuenta, así se sabe que aún hay algo suyo.
        for (const uid of hablado.gente) cuaderno.vino(uid)
      }
      if (aLaVez > 0) cuaderno.alcanzar(dia, 'vozALaVez', aLaVez)
      salas = new Map()
      aLaVez = 0
    },
  }
}
