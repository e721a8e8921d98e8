/*
 * Adjusts how loud the others are heard and, in the native app, whether they sound through the
 * loudspeaker or the earpiece. puedeVolumenPropio decides between two ways: a slider that sets the
 * level of the voices, or buttons that move the volume of the phone one step at a time. A help
 * video, when there is one, takes the place of the whole sheet.
 */
import { Capacitor } from '@capacitor/core'
import Play from 'lucide-react/icons/play'
import { useState } from 'react'
import { ReproductorVideo } from '../../peliculas/ReproductorVideo.tsx'
import { videoDeSeccion } from '../../peliculas/tutoriales.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { puedeVolumenPropio, volumenDeLaSala, volumenSala } from '../../salas/motor/motorSala.ts'
import { ponerAltavoz, porAltavoz } from '../../salas/voz/micro.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { HojaSala } from './HojaSala.tsx'
import { cerrarHoja } from './hojas.ts'

/**
 * Fractions of full volume. The first two are multiples of 0.05, like 1, so the slider can land
 * exactly on each of them.
 */
const NIVELES = [
  { valor: 0.25, texto: 'Bajito' },
  { valor: 0.55, texto: 'Medio' },
  { valor: 1, texto: 'Normal' },
]

/** Lo alto que se oye a los demás, y por dónde. */
export function HojaVolumen() {
  const altavoz = usarEnSala(porAltavoz)
  const video = videoDeSeccion('volumen')
  const [viendo, setViendo] = useState(false)
  // The player replaces the sheet, and closing it closes the sheet too instead of coming back to
  // the volume. It stays below the hooks so that they run on each render.
  if (video && viendo) return <ReproductorVideo video={video} onCerrar={cerrarHoja} />
  return (
    <HojaSala nombre="Volumen de la sala">
      <h2 className="titulo">Volumen</h2>
      {puedeVolumenPropio() ? <VolumenPropio /> : <VolumenDelTelefono />}
      {/* En un navegador el sonido sale por donde diga el aparato. */}
      {Capacitor.isNativePlatform() && (
        <Opciones
          nombre="Por dónde suena"
          reparto="todo"
          valor={altavoz ? 'altavoz' : 'auricular'}
          alElegir={donde => {
            darTacto()
            ponerAltavoz(donde === 'altavoz')
          }}
          opciones={[
            { valor: 'altavoz', texto: 'Altavoz' },
            { valor: 'auricular', texto: 'Auricular' },
          ]}
        />
      )}
      {!Capacitor.isNativePlatform() && (
        <p className="nota">
          Estás en la sala desde el navegador. <b>Deja esta pantalla abierta</b>: si bloqueas el teléfono o te
          vas a otra app, se te puede cortar el audio. Si pasa, vuelve aquí y entra otra vez.
        </p>
      )}
      {video && (
        <div className="corta">
          <Fila margen={<Play />} nombre="Ver el vídeo de cómo se hace" onClick={() => setViendo(true)} />
        </div>
      )}
      <Boton ancho className="mt-5" onClick={cerrarHoja}>
        Listo
      </Boton>
    </HojaSala>
  )
}

function VolumenPropio() {
  // The function form reads the current level only when this is first mounted.
  const [nivel, setNivel] = useState(() => volumenDeLaSala())
  // The same function reads without an argument and sets with one. What it returns is kept, so the
  // bar shows the level it reports and not merely the one requested.
  const poner = (nuevo: number) => setNivel(volumenDeLaSala(nuevo))
  // The margin absorbs decimal error but is smaller than the slider's step of 0.05. At 55 % the
  // level is 0.55 and «Medio» is marked; at 60 % the difference is 0.05, nothing matches, and
  // Opciones gets 0, which is none of its values.
  const elegido = NIVELES.find(({ valor }) => Math.abs(valor - nivel) <= 0.03)
  // The bar works in whole percentages and the state in fractions: moving it to 40 stores 0.4, and
  // rounding brings it back to 40. Its minimum is 5, so it cannot reach silence. The level as key
  // makes React recreate the last note whenever it changes.
  return (
    <>
      <p className="nota">Mueve la barra: se oye en el momento.</p>
      <p className="volumen">
        <input
          type="range"
          aria-label="Volumen de las voces"
          min={5}
          max={100}
          step={5}
          value={Math.round(nivel * 100)}
          onInput={({ currentTarget }) => poner(Number(currentTarget.value) / 100)}
        />
        <b>{Math.round(nivel * 100)} %</b>
      </p>
      <Opciones
        nombre="Volumen de las voces"
        reparto="tres"
        valor={elegido?.valor ?? 0}
        alElegir={valor => {
          darTacto()
          poner(valor)
        }}
        opciones={NIVELES}
      />
      {/* Con cada cambio vuelve a decirlo. */}
      <p key={nivel} className="nota vivo asoma mb-5">
        ✓ Queda guardado en este teléfono
      </p>
    </>
  )
}

const SE_LEE_MS = 4000
/**
 * Used twice: as the only content in a browser, and in the app as the notice after a failed step.
 */
const CON_LOS_BOTONES = 'Usa los botones de volumen del costado del teléfono.'

/** Donde la página no puede cambiar lo que se oye, se cambia el del aparato. */
function VolumenDelTelefono() {
  const [noSePudo, setNoSePudo] = usarUnRato(false, SE_LEE_MS)
  // Outside the native app there are no buttons to offer, only the instruction.
  if (!Capacitor.isNativePlatform()) return <p className="my-4">{CON_LOS_BOTONES}</p>
  const mover = async (paso: 1 | -1) => {
    darTacto()
    // A falsy result from volumenSala puts up the notice about the side buttons; a later step that
    // works takes it down without waiting for the time to run out.
    setNoSePudo(!(await volumenSala(paso)))
  }
  return (
    <>
      <p className="nota" role="status">
        {noSePudo ? CON_LOS_BOTONES : 'Sube o baja el volumen del teléfono.'}
      </p>
      <div className="dos my-4">
        <Boton onClick={() => mover(-1)}>Bajar</Boton>
        <Boton onClick={() => mover(1)}>Subir</Boton>
      </div>
    </>
  )
}
