/*
 * Asks for a name, opens a room under it and tells the parent which one to enter. The typed text
 * is trimmed before being measured or used, the channel is derived from it, and the saving hook
 * supplies the busy state and the failure message shown in the form.
 */
import { useState } from 'react'
import { canalDesdeNombre } from '../../salas/canales.ts'
import { abrirSala } from '../../salas/ficha.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'

const LETRAS_MINIMAS = 3

interface Props {
  alAbrir: (canal: string, nombre: string) => void
  alCerrar: () => void
}

/** Abre una sala que no es de ninguna comunidad. */
export function AbrirDevocional({ alAbrir, alCerrar }: Props) {
  const [escrito, setEscrito] = useState('')
  const { guardando, fallo, guardar } = usarGuardar()
  // Outer spaces don't count towards the minimum: « ab » is two letters long and is still too
  // short.
  const nombre = escrito.trim()
  const esCorto = nombre.length < LETRAS_MINIMAS

  function abrir() {
    // The form's submit event lands here, so a short name or a second submission during saving is
    // refused whatever the button shows.
    if (esCorto || guardando) return
    guardar(async () => {
      const canal = canalDesdeNombre(nombre)
      // The parent hears about the room only once it has been opened. If this rejects, alAbrir is
      // skipped and the typed name stays in place for another try.
      await abrirSala(canal, nombre)
      alAbrir(canal, nombre)
    }, 'No se pudo abrir la sala. Mira tu conexión.')
  }

  return (
    <Hoja nombre="Abrir un devocional" alCerrar={alCerrar}>
      <form
        className="grid gap-4"
        onSubmit={evento => {
          evento.preventDefault()
          abrir()
        }}
      >
        <h2 className="titulo">Abrir un devocional</h2>
        <ConEtiqueta etiqueta="¿Cómo se llama? Los demás lo verán aquí en cuanto lo abras.">
          <Entrada
            autoFocus
            maxLength={60}
            placeholder="Devocional de la mañana"
            enterKeyHint="go"
            value={escrito}
            onInput={({ currentTarget }) => setEscrito(currentTarget.value)}
          />
        </ConEtiqueta>
        <p className="nota">
          Todos entran con el micrófono cerrado, y cada uno abre el suyo. Si prefieres dar tú la palabra,
          elige «Con permiso» en los micrófonos de la sala.
        </p>
        {fallo && <Perdido>{fallo}</Perdido>}
        <Boton
          variante="fuerte"
          ancho
          tipo="submit"
          deshabilitado={guardando || (esCorto && 'Ponle un nombre de tres letras o más.')}
        >
          {guardando ? 'Abriendo…' : 'Abrir y entrar'}
        </Boton>
        <Boton variante="fantasma" ancho onClick={alCerrar}>
          Dejarlo
        </Boton>
      </form>
    </Hoja>
  )
}
