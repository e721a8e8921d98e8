/*
 * Stores the OpenRouter key and the model used to write new messages. The saved key is read on
 * mount and kept here only as a mask, while nueva holds what is typed, with undefined meaning that
 * the key was not touched. The field shows nueva when it exists and the mask otherwise. Saving
 * writes the key only if it changed, then the model, and reports a failure as a notice.
 */
import { useEffect, useState } from 'react'
import {
  guardarModeloOpenRouter,
  leerModeloOpenRouter,
  MODELO_POR_DEFECTO,
} from '../../devocional/mensaje/generar.ts'
import { guardarClaveOpenRouter, leerClaveOpenRouter } from '../../devocional/mensaje/openRouter.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'

/**
 * Besides covering the key, this mark lets alEscribir recognise remains of the mask in the typed
 * text.
 */
const TAPADA = '•'

/** De la clave guardada sólo se enseña cómo acaba. */
const taparClave = (clave: string) => TAPADA.repeat(Math.max(0, clave.length - 4)) + clave.slice(-4)

/** La clave con la que la persona paga los mensajes que pide escribir. */
export function MensajesPorInternet() {
  const [mascara, setMascara] = useState('')
  /** Lo que se ha escrito ahora; sin valor, vale la que hay. */
  const [nueva, setNueva] = useState<string>()
  const [modelo, setModelo] = useState(leerModeloOpenRouter)
  const [aLaVista, setALaVista] = useState(false)
  const [guardada, setGuardada] = usarUnRato(false, 2200)
  // Until the key is read the mask is empty. The void matters because an effect must not return a
  // promise where React expects a cleanup function.
  useEffect(() => void leerClaveOpenRouter().then(clave => setMascara(taparClave(clave))), [])

  // On the first change the field still contains the mask, so it is taken out: "••••wxyz" followed
  // by "a" leaves "a". From then on nueva is defined and the text is used as it comes.
  function alEscribir(texto: string) {
    // La que hay no se corrige, porque no se ve: lo que se escribe la cambia entera.
    const escrito = nueva === undefined ? texto.replace(mascara, '') : texto
    // Deleting one character from the mask gives "••••wxy", which no longer matches it whole. The
    // marks that remain turn the text into an empty string, so a piece of the mask is not saved as
    // a key.
    setNueva(escrito.includes(TAPADA) ? '' : escrito)
  }

  async function guardar() {
    try {
      // The key goes first: if it cannot be stored, the jump to catch leaves the model unsaved and
      // the button without its confirmation.
      if (nueva !== undefined) await guardarClaveOpenRouter(nueva)
      guardarModeloOpenRouter(modelo)
      // Reads the model back so the field shows what was really kept, not just what was typed.
      setModelo(leerModeloOpenRouter())
      setGuardada(true)
    } catch {
      mostrarAviso('Este navegador no deja guardar la clave con seguridad, así que no se guardó.')
    }
  }

  return (
    <div className="grid gap-5">
      <p>
        Opcional. Sin clave, el banco de mensajes funciona entero y sin conexión; la clave solo hace falta
        para escribir uno nuevo sobre un tema que no esté y, en el teléfono, para resumir una reunión grabada.
      </p>
      <div className="con-palabra items-end">
        <ConEtiqueta etiqueta="Clave de OpenRouter">
          <Entrada
            type={aLaVista ? 'text' : 'password'}
            autoComplete="off"
            spellCheck={false}
            placeholder="sk-or-…"
            value={nueva ?? mascara}
            onInput={({ currentTarget }) => alEscribir(currentTarget.value)}
          />
        </ConEtiqueta>
        <button type="button" className="palabra toque" onClick={() => setALaVista(!aLaVista)}>
          {aLaVista ? 'ocultar' : 'ver'}
        </button>
      </div>
      <ConEtiqueta etiqueta="Modelo">
        <Entrada
          autoComplete="off"
          spellCheck={false}
          placeholder={MODELO_POR_DEFECTO}
          value={modelo}
          onInput={({ currentTarget }) => setModelo(currentTarget.value)}
        />
      </ConEtiqueta>
      <p className="nota">El de por defecto cuesta unos nueve céntimos por cada mil mensajes.</p>
      <Boton ancho onClick={guardar}>
        {guardada ? 'Guardada ✓' : 'Guardar'}
      </Boton>
      <p className="nota">
        ⚠️ Usa una clave aparte, con su propio límite de crédito en OpenRouter. Si compartes la del agente de
        WhatsApp, un descuido aquí puede dejarlo sin saldo y mudo.
      </p>
    </div>
  )
}
