/*
 * Finds a setting by what is typed and takes the person to it. Each keystroke recomputes the
 * matches with buscarAjustes, so only the text is state. Choosing a match empties the search and
 * calls irAlAjuste, which opens the section if there is one, waits for the paint and then scrolls,
 * focuses and highlights.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { abrirDesplegable } from '../../shell/kit/abrirDesplegable.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { llevarALaVista } from '../../shell/movimiento/aLaVista.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import { buscarAjustes, type Hallazgo } from './buscar.ts'

export function BuscadorAjustes() {
  const [escrito, setEscrito] = useState('')
  const hallazgos = buscarAjustes(escrito)
  // Ends up as a message or a falsy value that draws nothing. Spaces alone do not count as a
  // search, so they give no message.
  const nada = escrito.trim() && hallazgos.length === 0 && `Nada con «${escrito}». Prueba con otra palabra.`
  return (
    <search>
      <Entrada
        type="search"
        placeholder="Buscar un ajuste"
        aria-label="Buscar un ajuste"
        value={escrito}
        onInput={({ currentTarget }) => setEscrito(currentTarget.value)}
      />
      <div className="lista corta">
        {nada && <p className="nota arriba">{nada}</p>}
        <Anuncio>{nada}</Anuncio>
        {hallazgos.map(hallazgo => (
          <Fila
            key={hallazgo.titulo}
            nombre={hallazgo.titulo}
            acto={<ChevronRight />}
            onClick={() => {
              setEscrito('')
              irAlAjuste(hallazgo)
            }}
          />
        ))}
      </div>
    </search>
  )
}

const SENALADO_MS = 2200

/** Abre su sección y lo pone arriba, señalado un momento. */
function irAlAjuste({ ajuste, seccion }: Hallazgo) {
  if (seccion) abrirDesplegable(seccion)
  // The section has just been told to open and the results are going away, so the position is
  // measured after painting.
  trasPintar(() => {
    const sitio = document.getElementById(`ajuste-${ajuste.id}`)
    if (!sitio) return
    llevarALaVista(sitio, 'start')
    // Focus would scroll by its own rules and disturb the movement just asked for, hence
    // preventScroll.
    sitio.focus({ preventScroll: true })
    sitio.classList.add('senalado')
    setTimeout(() => sitio.classList.remove('senalado'), SENALADO_MS)
  })
}
