const enRadianes = (grados: number) => (grados * Math.PI) / 180

/**
 * Adónde mira la pantalla: 0, al frente; 90, al cielo; −90, al suelo. De pie o de lado es lo mismo, y no tiembla donde los
 * ángulos del teléfono, por separado, saltan.
 */
export const miraHacia = (beta: number, gamma: number) =>
  (Math.asin(Math.cos(enRadianes(beta)) * Math.cos(enRadianes(gamma))) * 180) / Math.PI

/** Más allá de esto, el teléfono se ha inclinado para contestar. */
const SE_INCLINA = 40
/** Más cerca, ya volvió a la frente. */
const HA_VUELTO = 20

export interface Postura {
  /** Adónde miraba al empezar. */
  alEmpezar: number
  /** Contestó, y aún no ha vuelto a la frente. */
  inclinado: boolean
  /** Lo que acaba de contestar. */
  respuesta?: 'adivinada' | 'pasada'
}

/** Hacia abajo, se adivinó; hacia arriba, se pasa. Cada vez que se inclina contesta una sola tarjeta. */
export function seguirPostura(antes: Postura | undefined, mira: number): Postura {
  if (!antes) {
    // Quien tarda en ponérselo en la frente no contesta por el camino.
    const enLaFrente = Math.abs(mira) <= SE_INCLINA
    return { alEmpezar: enLaFrente ? mira : 0, inclinado: !enLaFrente }
  }
  const { alEmpezar, inclinado } = antes
  const giro = mira - alEmpezar
  if (inclinado) return { alEmpezar, inclinado: Math.abs(giro) > HA_VUELTO }
  if (Math.abs(giro) <= SE_INCLINA) return { alEmpezar, inclinado }
  return { alEmpezar, inclinado: true, respuesta: giro < 0 ? 'adivinada' : 'pasada' }
}
