/*
 * Sends a pasted week to be split into days and tells which ones were stored. The text belongs to
 * the parent: typing goes up through `alEscribir` and comes back as `texto`, so unmounting this
 * form loses nothing. `usarGuardar` holds the busy state and the error, and `alGuardar` is called
 * only when at least one day came back.
 */
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { usarGuardar } from '../../../shell/cargar/usarGuardar.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../../shell/kit/campos.tsx'
import { Perdido } from '../../../shell/kit/estados.tsx'
import { pedirParaElPanel } from '../../pedir.ts'
import { tituloDe } from './tituloDe.ts'

/** Menos no es ni un mensaje. */
const MINIMO = 40
/**
 * How long the success notice is given, since it can name a whole week of days.
 */
const SE_LEE_MS = 4000

interface Props {
  texto: string
  alEscribir: (texto: string) => void
  /** Ya está guardada. */
  alGuardar: () => void
  alCancelar: () => void
}

/** Siete mensajes copiados de un chat, que el portero reparte por días. Hasta que están guardados no se pierden. */
export function PegarSemana({ texto, alEscribir, alGuardar, alCancelar }: Props) {
  const { guardando, fallo, setFallo, guardar } = usarGuardar()

  // Nothing before the final call touches the text, so whichever step throws, the week is still in
  // the field for another try.
  const guardarSemana = () =>
    guardar(
      async () => {
        const { dias } = await pedirParaElPanel('/motivos/pegar', { texto })
        // A reply with no days is not a failed request. Throwing turns it into one, so it shows as
        // an error and the parent doesn't clear the draft.
        if (dias.length === 0) throw new Error(SIN_DIAS)
        const cuales = dias.map(tituloDe).join(' · ')
        // One day reads «Guardado 1 día: Lunes 5 de Octubre»; two read «Guardados 2 días», with
        // the titles joined by dots.
        const cuantos = dias.length === 1 ? 'Guardado 1 día' : `Guardados ${dias.length} días`
        mostrarAviso(`✓ ${cuantos}: ${cuales}`, { ms: SE_LEE_MS })
        alGuardar()
      },
      fallo => (fallo as Error).message,
    )

  return (
    <section className="asoma mt-7">
      <h3 className="titulo">Pegar los motivos de la semana</h3>
      <p className="nota mt-2" id="como-pegar">
        En WhatsApp, selecciona los 7 mensajes (de lunes a domingo), cópialos y pégalos aquí todos juntos. Se
        separan por día y se les quita la línea del nombre; el resto queda exactamente igual.
      </p>
      <AreaTexto
        className="gente arriba text-normal"
        aria-label="Los motivos de la semana"
        aria-describedby="como-pegar"
        rows={8}
        placeholder="Pega aquí los mensajes de la semana…"
        readOnly={guardando}
        value={texto}
        onChange={({ currentTarget }) => {
          alEscribir(currentTarget.value)
          // The error spoke of the previous text, so it goes with the first edit.
          setFallo('')
        }}
      />
      {fallo && <Perdido>{fallo}</Perdido>}
      <Boton
        variante="fuerte"
        ancho
        className="arriba"
        deshabilitado={guardando || texto.trim().length < MINIMO}
        onClick={guardarSemana}
      >
        {guardando ? 'Guardando…' : 'Guardar la semana'}
      </Boton>
      <Boton variante="fantasma" ancho onClick={alCancelar}>
        Cancelar
      </Boton>
    </section>
  )
}

/**
 * Declared below its use without trouble: it is read only when a save runs, long after the module
 * has loaded.
 */
const SIN_DIAS =
  'No encontré los días. Cada mensaje tiene que decir el día, por ejemplo «(Lunes 5 de Octubre)».'
