import type { CSSProperties } from 'react'
import { SITIO_DESCARGA } from '../../shell/compartir/firma.ts'
import { COLORES } from '../../shell/compartir/lienzo.ts'
import { Llama, Vela } from '../../shell/kit/luz.tsx'
import { comoTarjeta, type Tono } from './dibujarEnsenanza.ts'
import type { TarjetaEnsenanza } from './tarjetas.ts'

/**
 * Cómo va a quedar la imagen, que hace `shell/compartir/dibujarTarjeta.ts`: si cambia una, cambia la otra. Ésta la dibuja la
 * página: hacer veinte imágenes para mandar una cansaría al teléfono.
 */
export function VistaEnsenanza({ tarjeta, tono }: { tarjeta: TarjetaEnsenanza; tono: Tono }) {
  const { etiqueta, titulo, texto, cita, escritura, fuente } = comoTarjeta(tarjeta)
  const { cuerpo, centro, queda } = medir(tarjeta)
  return (
    <li className="marco-ensenanza">
      <article
        className="ensenanza"
        style={
          { ...coloresDe(tono), '--cuerpo': cuerpo, '--centro': centro, '--queda': queda } as CSSProperties
        }
      >
        <header>
          <Llama />
          Pradelo
          <span>{etiqueta}</span>
        </header>
        <div>
          {titulo && <h3>{titulo}</h3>}
          <p className={escritura ? 'escritura' : undefined}>{cita ? `«${texto}»` : texto}</p>
          {fuente && <cite>{fuente}</cite>}
        </div>
        <Vela queda={queda} />
        <footer aria-hidden="true">
          ¿Quieres vivir devocionales así cada mañana?
          <br />
          Descarga Pradelo: <b>{SITIO_DESCARGA}</b>
        </footer>
      </article>
    </li>
  )
}

/** Los de la imagen, sea cual sea el tema de la aplicación. */
function coloresDe(tono: Tono) {
  const { fondo, texto, tenue, oro, luz, llama, clara, honda, cera, sombra } =
    COLORES[tono === 'claro' ? 'dia' : 'noche']
  return {
    '--color-fondo': fondo,
    '--color-texto': texto,
    '--color-tenue': tenue,
    '--color-acento-tinta': oro,
    '--color-luz': luz,
    '--color-llama': llama,
    '--color-llama-clara': clara,
    '--color-llama-honda': honda,
    '--color-cera': cera,
    '--color-cera-sombra': sombra,
  }
}

/** Con cuántas letras se pasa a un cuerpo menor, en píxeles de la imagen. */
const CUERPOS = [
  [90, 76],
  [160, 66],
  [240, 58],
  [340, 50],
  [460, 44],
]
const ANCHO = 888
const SUELO = 1150

/** Lo que ocuparán las palabras, a ojo: la vela se queda con lo que sobre, como en la imagen. */
function medir({ texto, titulo, ref }: TarjetaEnsenanza) {
  const [, mayor = 38] = CUERPOS.find(([letras]) => texto.length < letras) ?? []
  const cuerpo = titulo ? Math.min(44, mayor) : mayor
  const ocupan = (palabras: string, px: number, interlinea: number) =>
    Math.ceil((palabras.length * px * 0.48) / ANCHO + 0.3) * px * interlinea
  const alto = ocupan(texto, cuerpo, 1.36) + (titulo ? ocupan(titulo, 72, 1.12) + 36 : 0) + (ref ? 88 : 0)
  const arriba = Math.max(200, Math.min(SUELO / 2 + 62 - alto / 2, SUELO - 165 - alto))
  const queda = (SUELO - 160 - arriba - alto) / 256
  return { cuerpo, centro: arriba + alto / 2, queda: Math.min(0.8, Math.max(0, queda)) }
}
