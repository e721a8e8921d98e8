/*
 * Runs one review sitting: takes the keys due today, loads their questions, asks them one at a
 * time and ends with the tally. SesionRepaso fixes the list and handles waiting and failure;
 * Preguntas holds the position, the chosen answer and the hits, and writes answers to the stored
 * progress; Final closes the sitting. The sitting advances by its own position, because the stored
 * progress changes under it as answers come in.
 */
import Repeat from 'lucide-react/icons/repeat'
import { useEffect, useState } from 'react'
import { celebrarBloque } from '../../rutina/frases/celebrar.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Horizonte } from '../../shell/kit/luz.tsx'
import { barajar } from '../contenido/cargar.ts'
import { CabezaClase, Clase, Paso, PieDeClase } from '../leccion/Clase.tsx'
import { Minipregunta } from '../leccion/Minipregunta.tsx'
import { PieDePregunta } from '../leccion/PieDePregunta.tsx'
import type { PropsVista } from '../pantalla/props.ts'
import { alInicio } from '../pantalla/vista.ts'
import { cambiarProgreso } from '../progreso/progreso.ts'
import { POR_SESION, pendientes, responderRepaso } from '../progreso/reglas.ts'
import { type PreguntaDelRepaso, traerPreguntas } from './preguntas.ts'

/** Las preguntas que hoy vuelven, hasta cinco. Cada respuesta queda guardada al momento: se puede dejar a medias. */
export function SesionRepaso({ progreso, hoy }: PropsVista) {
  // Picked once, on mount. An answered question gets a later date or leaves `repaso`, so picking
  // again on each render would drop it from the list and shift the rest under `sitio`.
  const [claves] = useState(() => pendientes(progreso, hoy).slice(0, POR_SESION))
  const carga = usarCarga(() => traerPreguntas(claves), [claves])
  return (
    <Clase nombre="Repaso">
      {carga.fase === 'lista' ? (
        <Preguntas preguntas={carga.valor} hoy={hoy} />
      ) : (
        <>
          <CabezaClase cerrar="Cerrar el repaso" titulo="Repaso" />
          <div className="pagina">
            {carga.fase === 'fallo' ? (
              <Perdido accion={{ texto: 'Intentar de nuevo', hacer: carga.repetir }}>
                No se pudo abrir el repaso. Revisa tu conexión y vuelve a intentarlo.
              </Perdido>
            ) : (
              <Espera />
            )}
          </div>
        </>
      )}
    </Clase>
  )
}

function Preguntas({ preguntas, hoy }: { preguntas: PreguntaDelRepaso[]; hoy: string }) {
  const [enOrden] = useState(() => preguntas.map(({ pregunta }) => barajar(pregunta)))
  const [sitio, setSitio] = useState(0)
  const [elegida, setElegida] = useState<number>()
  const [aciertos, setAciertos] = useState(0)
  // Questions found, not keys asked: if one of five due keys no longer has its question, `de` is
  // 4.
  const de = preguntas.length
  // Also the way out for an empty session, where 0 === 0. It must come before `preguntas[sitio]`
  // is destructured, since past the end that is undefined.
  if (sitio === de) return <Final aciertos={aciertos} de={de} />

  const { clave, leccion, pregunta } = preguntas[sitio]
  const vaPor = `Repaso · ${sitio + 1} de ${de} · de la lección ${leccion}`
  return (
    <>
      <CabezaClase cerrar="Cerrar el repaso" titulo={vaPor} />
      <Paso
        key={clave}
        nombre={vaPor}
        direccion={sitio > 0 ? 1 : undefined}
        className="pagina pagina-pregunta"
      >
        <Minipregunta
          pregunta={pregunta}
          empezada={{ ...enOrden[sitio], elegida }}
          alElegir={(elegida, bien) => {
            setElegida(elegida)
            if (bien) setAciertos(aciertos + 1)
            // Applied to the progress stored now, not to the prop. With `hoy` 2025-03-10, a right
            // answer in box 1 moves to box 2 and returns on 2025-03-17; a wrong one returns on
            // 2025-03-13, whatever its box.
            cambiarProgreso(ahora => responderRepaso(ahora, clave, bien, hoy))
          }}
        />
      </Paso>
      <PieDeClase nombre={`Pregunta ${sitio + 1} de ${de}`} va={sitio + 1} de={de}>
        <PieDePregunta
          contestada={elegida !== undefined}
          onSeguir={() => {
            // Cleared together with the move, or the next question would open as already answered.
            setElegida(undefined)
            setSitio(sitio + 1)
          }}
        >
          {sitio + 1 < de ? 'Siguiente' : 'Terminar'}
        </PieDePregunta>
      </PieDeClase>
    </>
  )
}

/**
 * The 3 days in the text repeat by hand the wait of box 1 in `ESPERA`: change both together.
 */
function Final({ aciertos, de }: { aciertos: number; de: number }) {
  useEffect(() => {
    if (de > 0) celebrarBloque()
  }, [de])
  return (
    <>
      <Paso nombre="Fin del repaso" direccion={1} className="pagina fin-de-clase">
        <Horizonte encendido />
        <p className="vivo">
          <Repeat />
        </p>
        <h1 className="nombre">{de > 0 ? '¡Repaso hecho!' : 'Nada que repasar'}</h1>
        <p className="text-fila mt-2">
          {de > 0
            ? `${aciertos} de ${de} bien. Lo que acertaste vuelve más tarde; lo que no, en 3 días.`
            : 'Las preguntas vuelven solas cuando les toca.'}
        </p>
      </Paso>
      <footer className="pie">
        <Boton variante="fuerte" ancho onClick={alInicio}>
          Volver a la Escuela
        </Boton>
      </footer>
    </>
  )
}
