/*
 * Puts the listening controls at the foot of an open chapter. ReproductorCapitulo decides whether
 * they appear, and Reproductor joins the shared reading state with the orders to the reader. When
 * the reading belongs to this chapter it shows verse, time left and progress; otherwise it offers
 * to start and estimates the length from the text size it was given. Speed and voice open from
 * here, and both act on the shared reader.
 */
import './voz.css'
import X from 'lucide-react/icons/x'
import { useEffect, useRef, useState } from 'react'
import { AlPie } from '../../shell/capas/AlPie.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { olvidarFallo } from './cambios.ts'
import { usarLector } from './estado.ts'
import { VELOCIDADES } from './guardados.ts'
import { HojaVoces } from './HojaVoces.tsx'
import { cambiarVelocidad, parar, pausar, reproducir, seguir } from './lector.ts'
import { Avance, BotonOir } from './piezas.tsx'
import { reloj, segundosPara } from './ritmo.ts'
import { textoVelocidad } from './textos.ts'
import { parteLeida, usarLectura } from './usarLectura.ts'
import { usarOcultarMiniLector } from './usarOcultarMiniLector.ts'
import { usarPedir } from './usarPedir.ts'
import { usarSePuedeOir } from './usarSePuedeOir.ts'

interface PropsReproductor {
  cod: string
  cap: number
  /** Lo que mide el capítulo, para decir cuánto dura antes de oírlo. */
  caracteresCapitulo: number
}

/** El que está al pie del capítulo abierto. Durante una reunión ese sitio es de la sala, que dice cuándo toca leer. */
export function ReproductorCapitulo(props: PropsReproductor) {
  const sePuedeOir = usarSePuedeOir()
  // El teléfono puede seguir leyendo por su cuenta, y callarlo se tiene que poder siempre.
  const suena = usarLector(({ estado }) => estado.leyendo)
  // Kept as a separate component so that the mini player is hidden only while these controls are
  // really mounted.
  return sePuedeOir || suena ? <Reproductor {...props} /> : null
}

function Reproductor({ cod, cap, caracteresCapitulo }: PropsReproductor) {
  usarOcultarMiniLector()
  // The effect does nothing on mounting: it returns olvidarFallo as its cleanup, which runs on
  // leaving the chapter and keeps the failure if a reading is still active.
  useEffect(() => olvidarFallo, [])
  const { estado, suya, suena } = usarLectura(cod, cap)
  const { pedir, fallo } = usarPedir()
  // A single value for both panels, so opening one closes the other.
  const [abierto, setAbierto] = useState<'velocidad' | 'voz'>()
  const botonVelocidad = useRef<HTMLButtonElement>(null)

  const { velocidad } = estado
  const aSuVelocidad = textoVelocidad(velocidad)
  // Once the reading is this chapter's, the total comes from the reader, the same source as the
  // characters left, so both times in 'quedan … de …' agree.
  const dura = reloj(segundosPara(suya ? estado.caracteresTotal : caracteresCapitulo, velocidad))
  const quedan = reloj(segundosPara(estado.caracteresQuedan, velocidad))

  function tocar() {
    // Pausing is checked first; a paused reading of this chapter resumes where it was, and
    // anything else starts from verse 0, the title.
    if (suena) pedir(pausar)
    else if (suya) pedir(seguir)
    else pedir(() => reproducir(cod, cap, 0))
  }

  // The bar gets at least 0.02, so a reading that has just begun already shows a sliver of
  // progress.
  return (
    <AlPie
      nombre="Escuchar el capítulo"
      className={`lectura capitulo-en-voz ${suya || estado.leyendo || fallo ? '' : 'callada'}`}
    >
      <BotonOir suena={suena} nombre={suena ? 'Pausar' : 'Escuchar'} onClick={tocar} />
      <p className="que">{queSuena(suya, estado.verso, Boolean(fallo))}</p>
      <button
        type="button"
        className="palabra toque"
        aria-expanded={abierto === 'velocidad'}
        ref={botonVelocidad}
        onClick={() => setAbierto(abierto === 'velocidad' ? undefined : 'velocidad')}
      >
        <span className="oculto">Velocidad: </span>
        {aSuVelocidad}
        <span className="oculto">. Cambiar</span>
      </button>
      {abierto === 'velocidad' && (
        <Opciones
          nombre="Velocidad"
          opciones={VELOCIDADES.map(valor => ({ valor, texto: textoVelocidad(valor) }))}
          valor={velocidad}
          alElegir={elegida => {
            cambiarVelocidad(elegida)
            setAbierto(undefined)
            // The chosen option disappears with its panel, so the focus returns to the button that
            // opened it and keyboard users don't lose their place.
            botonVelocidad.current?.focus()
          }}
        />
      )}
      <button type="button" className="palabra toque" onClick={() => setAbierto('voz')}>
        Voz
      </button>
      {/* Aquí no se ven los mandos de otro capítulo, y callarlo se tiene que poder siempre. */}
      {(suya || estado.leyendo) && (
        <button type="button" className="solo toque" aria-label="Parar la lectura" onClick={parar}>
          <X />
        </button>
      )}
      {fallo ? (
        <p className="nota perdido" role="alert">
          {fallo}
        </p>
      ) : (
        <p className="nota">
          {suya ? `quedan ${quedan} de ${dura}` : `dura ${dura}`} · a {aSuVelocidad}
        </p>
      )}
      {suya && <Avance parte={Math.max(0.02, parteLeida(estado))} />}
      {abierto === 'voz' && <HojaVoces vel={velocidad} alCerrar={() => setAbierto(undefined)} />}
    </AlPie>
  )
}

function queSuena(suya: boolean, verso: number, fallo: boolean): string {
  // Verse 0 is the chapter title. So (true, 7, false) gives 'Versículo 7', (true, 0, false) gives
  // 'Empezando', and (true, 0, true) goes back to the invitation, since nothing is starting.
  if (suya && verso > 0) return `Versículo ${verso}`
  return suya && !fallo ? 'Empezando' : 'Escuchar el capítulo'
}
