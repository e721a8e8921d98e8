/*
 * Shows the form where a person tells that something failed, and a thank-you once the report is
 * stored. PantallaFallo holds the whole state: the text, the captures, the phase and the error
 * message. Chosen files go through encoger before they join the captures, and sending hands
 * everything to avisarDeUnFallo. The phase moves from 'escribiendo' to 'mandando' and then to
 * 'enviado', or back to 'escribiendo' when sending fails. Capturas and Gracias only draw and call
 * back.
 */
import X from 'lucide-react/icons/x'
import { useRef, useState } from 'react'
import type { DatosLocales } from '../../documento/tipos.ts'
import { huboSesion, usarCuenta } from '../../nube/sesion.ts'
import { BotonDictar } from '../../rutina/dictado/BotonDictar.tsx'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { encoger } from './encoger.ts'
import { avisarDeUnFallo, MAX_CAPTURAS } from './reporte.ts'

const SIN_PREPARAR = 'Una de las imágenes no se pudo preparar. Prueba con otra.'
/**
 * What this text promises depends on mandar leaving texto and capturas untouched when it fails.
 */
const SIN_MANDAR = 'No se pudo mandar. Mira tu conexión y prueba otra vez; lo que escribiste sigue aquí.'

/** Alguien cuenta que algo no funciona, con capturas si quiere. */
export function PantallaFallo({ datos }: { datos: DatosLocales }) {
  const [texto, setTexto] = useState('')
  // Data URLs already shrunk by encoger, at most MAX_CAPTURAS. Their position here is also the
  // number under which avisarDeUnFallo stores each one.
  const [capturas, setCapturas] = useState<string[]>([])
  const [fase, setFase] = useState<'escribiendo' | 'mandando' | 'enviado'>('escribiendo')
  const [mensaje, setMensaje] = useState('')
  // Only null counts as having no account; with any other value the captures block is shown.
  const sinCuenta = usarCuenta(cuenta => cuenta === null)

  // Prepares the chosen files in order, one at a time, and adds them together at the end. A file
  // that can't be prepared leaves a message but does not stop the others.
  async function anadir(archivos: File[]) {
    setMensaje('')
    const preparadas: string[] = []
    // Takes just the free places: with MAX_CAPTURAS at 3 and two captures already there, choosing
    // four files prepares only the first.
    for (const archivo of archivos.slice(0, MAX_CAPTURAS - capturas.length)) {
      const captura = await encoger(archivo)
      if (captura) preparadas.push(captura)
      else setMensaje(SIN_PREPARAR)
    }
    // The limit is applied again on the latest list, because capturas.length above belongs to the
    // render in which the files were chosen and another selection may have finished during the
    // awaits.
    setCapturas(antes => [...antes, ...preparadas].slice(0, MAX_CAPTURAS))
  }

  // The button that calls this stays disabled while the phase is 'mandando' and until the trimmed
  // text has 5 characters, so neither is checked again here.
  async function mandar() {
    setFase('mandando')
    setMensaje('')
    try {
      // Captures added before the account became null remain in the state, so they are left out
      // here and not just hidden. The await lasts until the report and its captures are stored,
      // which is what lets Gracias say that it arrived.
      await avisarDeUnFallo(texto, sinCuenta ? [] : capturas, datos)
      setFase('enviado')
    } catch {
      setMensaje(SIN_MANDAR)
      // Going back to 'escribiendo' enables the button again, with the same text and captures
      // ready for another try.
      setFase('escribiendo')
    }
  }

  // Gracias takes the place of the form, but the state lives in PantallaFallo and survives, so the
  // text and captures already sent have to be emptied by hand.
  function empezarOtro() {
    setTexto('')
    setCapturas([])
    setFase('escribiendo')
  }

  // This return must stay below the hooks: React needs the same ones to run in the same order on
  // each render.
  if (fase === 'enviado') return <Gracias onOtro={empezarOtro} />
  return (
    <>
      <h1 className="titulo">Avisar de un fallo</h1>
      <p className="nota">
        Si algo no hace lo que debería, cuéntalo aquí. No hace falta que sepas explicarlo bien.
      </p>
      <Tarjeta>
        <ConEtiqueta etiqueta="qué pasó">
          <AreaTexto
            rows={5}
            placeholder="Toqué el nombre de un hermano y no se abrió nada..."
            value={texto}
            onInput={({ currentTarget }) => setTexto(currentTarget.value)}
          />
        </ConEtiqueta>
        <BotonDictar etiqueta="Dictarlo" valor={texto} onTexto={setTexto} />
        <AyudaSi texto={texto} />
        <p className="nota mt-3">
          Lo que más ayuda: <b className="font-medio text-texto">qué esperabas</b> y{' '}
          <b className="font-medio text-texto">qué pasó en su lugar</b>.
        </p>
      </Tarjeta>
      {sinCuenta ? (
        <Tarjeta>
          <Etiqueta como="h2">capturas</Etiqueta>
          <p className="nota">
            Con tu cuenta puedes añadir fotos de la pantalla. Sin ella, basta con contarlo.
          </p>
        </Tarjeta>
      ) : (
        <Capturas
          capturas={capturas}
          onAnadir={anadir}
          onQuitar={puesto => setCapturas(antes => antes.toSpliced(puesto, 1))}
        />
      )}
      <Tarjeta>
        <Etiqueta como="h2">qué se manda</Etiqueta>
        <ul className="mt-2 grid list-disc gap-2 pl-5">
          <li>Lo que escribas y las capturas que añadas.</li>
          <li>
            La versión de la app, tu modelo de teléfono y <b className="font-medio">cuántos</b> planes, tareas
            y notas tienes.
          </li>
          {huboSesion() && <li>Tu nombre, para poder contestarte.</li>}
        </ul>
        <div className="mt-5">
          <Etiqueta como="h3">del resto de Pradelo</Etiqueta>
          <p className="mt-2">
            <b className="font-medio">Nada de lo que escribes.</b> Ni el diario, ni las notas, ni los repasos.
            Sólo los números.
          </p>
        </div>
      </Tarjeta>
      <div className="grupo grid gap-3">
        {mensaje && <Perdido>{mensaje}</Perdido>}
        <Boton
          variante="fuerte"
          ancho
          deshabilitado={fase === 'mandando' || (texto.trim().length < 5 && 'Cuenta antes qué pasó.')}
          onClick={mandar}
        >
          {fase === 'mandando' ? 'Mandando…' : 'Mandar el aviso'}
        </Boton>
      </div>
    </>
  )
}

interface PropsCapturas {
  capturas: string[]
  /**
   * Gets the files as chosen, possibly none or more than fit; the receiver trims them.
   */
  onAnadir: (archivos: File[]) => void
  /**
   * Receives the position in capturas, counted from 0, although the labels on screen count from 1.
   */
  onQuitar: (puesto: number) => void
}

/**
 * The file input is hidden and the visible button clicks it through the ref. Both disappear when
 * the list is full and return when a capture is removed.
 */
function Capturas({ capturas, onAnadir, onQuitar }: PropsCapturas) {
  const archivo = useRef<HTMLInputElement>(null)
  return (
    <Tarjeta>
      <Etiqueta como="h2">
        capturas · {capturas.length} de {MAX_CAPTURAS}
      </Etiqueta>
      <p className="nota">
        Una foto de la pantalla vale más que un párrafo. Puedes añadir hasta {MAX_CAPTURAS}.
      </p>
      {capturas.length > 0 && (
        <ul className="mt-3 flex gap-3">
          {capturas.map((captura, puesto) => (
            <li key={captura} className="relative">
              <img
                src={captura}
                alt={`Captura ${puesto + 1}`}
                className="h-32 w-20 rounded-lg object-cover"
              />
              <button
                type="button"
                className="solo toque absolute -top-3 -right-3 bg-superficie-alta"
                aria-label={`Quitar la captura ${puesto + 1}`}
                onClick={() => onQuitar(puesto)}
              >
                <X />
              </button>
            </li>
          ))}
        </ul>
      )}
      {capturas.length < MAX_CAPTURAS && (
        <>
          <input
            ref={archivo}
            type="file"
            accept="image/*"
            multiple
            hidden
            aria-label="Añadir una captura"
            onChange={({ currentTarget }) => {
              // The files are copied into an array before the value is emptied, since that also
              // clears the input's selection. A null list becomes an empty array.
              onAnadir([...(currentTarget.files ?? [])])
              // Para que la misma se pueda elegir otra vez.
              currentTarget.value = ''
            }}
          />
          <Boton ancho className="mt-4" onClick={() => archivo.current?.click()}>
            Añadir una captura
          </Boton>
        </>
      )}
    </Tarjeta>
  )
}

function Gracias({ onOtro }: { onOtro: () => void }) {
  return (
    <>
      <h1 className="titulo">Gracias</h1>
      <p className="arriba">
        Tu aviso llegó. Casi todo lo que funciona bien en esta app está así porque alguien se molestó en
        contar lo que no funcionaba.
      </p>
      <Boton ancho className="grupo" onClick={onOtro}>
        Avisar de otra cosa
      </Boton>
    </>
  )
}
