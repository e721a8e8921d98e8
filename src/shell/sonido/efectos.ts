import { despertarAudio, type Sonido, tocarNotas } from './audio.ts'
import { timbreEnMarcha } from './timbre.ts'

const EFECTOS = {
  tic: { onda: 'square', notas: [[1250, 0.05, 0]] },
  bien: {
    onda: 'sine',
    notas: [
      [784, 0.14, 0],
      [988, 0.14, 0.1],
      [1318, 0.34, 0.2],
    ],
  },
  mal: {
    onda: 'triangle',
    notas: [
      [330, 0.2, 0],
      [247, 0.36, 0.15],
    ],
  },
  palabra: {
    onda: 'sine',
    notas: [
      [1046, 0.08, 0],
      [1568, 0.18, 0.06],
    ],
  },
} satisfies Record<string, Sonido>

const CUMPLIDO: Sonido = {
  onda: 'sine',
  notas: [
    [784, 0.35, 0],
    [1175, 0.35, 0.09],
  ],
}

/** Cuatro notas que suben. El metal suena en dos alturas: la suya y otra más débil, que se apaga antes. */
const SUBIDA: Sonido['notas'] = [
  [1046.5, 0.9, 0],
  [1318.5, 0.9, 0.11],
  [1568, 0.9, 0.22],
  [2093, 1.5, 0.33],
]
const METAL = 2.76
const BRILLO = SUBIDA.map(([frecuencia, duracion, inicio]): Sonido['notas'][number] => [
  frecuencia * METAL,
  duracion / METAL,
  inicio,
])

let logroEncendido = false

/** Los toques de la aplicación. Mientras suena una alarma, callan. */
export function sonarEfecto(efecto: keyof typeof EFECTOS, volumen = 0.22) {
  if (timbreEnMarcha() || volumen <= 0) return
  despertarAudio(audio => tocarNotas(audio, EFECTOS[efecto], efecto === 'tic' ? volumen / 2 : volumen))
}

export function sonarCumplido(volumen = 0.4) {
  despertarAudio(audio => tocarNotas(audio, CUMPLIDO, volumen))
}

/** La campanilla del día ganado; callada hasta que la persona la enciende en los ajustes. */
export function sonarLogro(volumen = 0.7) {
  if (logroEncendido && !timbreEnMarcha() && volumen > 0) sonarLogroSiempre(volumen)
}

export function activarSonidoLogro(encendido: boolean) {
  logroEncendido = encendido
}

/** La misma campanilla, la haya encendido o no. */
export function sonarLogroSiempre(volumen = 0.8) {
  const fuerza = 0.09 * Math.min(1, volumen)
  despertarAudio(audio => {
    tocarNotas(audio, { onda: 'sine', notas: SUBIDA }, fuerza)
    tocarNotas(audio, { onda: 'sine', notas: BRILLO }, fuerza * 0.35)
  })
}
