/*
 * Shows one tutorial a step at a time, with its drawing, text, progress dots and buttons. The step
 * number is the only state, and everything drawn follows from it. Finishing or skipping goes
 * through acabar, which notes the tutorial as seen before leaving; closing by way of PaginaEncima
 * calls onCerrar directly and notes nothing.
 */
import './tutoriales.css'
import Share from 'lucide-react/icons/share'
import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { compartirTexto } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Escena } from './Escena.tsx'
import { TUTORIALES, textoDeTutorial } from './tutoriales.ts'
import { apuntarTutorialVisto } from './vistos.ts'

interface Props {
  id: string
  onCerrar: () => void
  /** Lleva a crear la primera alarma, al acabar el que la explica. */
  onCrearTarea?: () => void
}

export function VisorTutorial({ id, onCerrar, onCrearTarea }: Props) {
  // An id that matches nothing shows the first tutorial, so TUTORIALES must not be empty.
  const tutorial = TUTORIALES.find(tutorial => tutorial.id === id) ?? TUTORIALES[0]
  const { icono, titulo, pasos } = tutorial
  // Counts from zero: the seven steps of the alarm go from 0 to 6 and are announced as 1 to 7. The
  // buttons keep it in range, since «Atrás» is missing on the first step and «Siguiente» on the
  // last.
  const [numero, setNumero] = useState(0)
  const paso = pasos[numero]
  const esElUltimo = numero === pasos.length - 1

  // The buttons call this inside an arrow function. Passed directly to onClick, it would receive
  // the click event as despues and try to call it.
  function acabar(despues = onCerrar) {
    // Uses the id of the tutorial shown, not the one asked for, which may have matched nothing.
    apuntarTutorialVisto(tutorial.id)
    despues()
  }
  async function compartir() {
    const resultado = await compartirTexto(textoDeTutorial(tutorial), titulo)
    // Says nothing after 'compartido'. 'copiado' asks the person to paste it, and any other result
    // counts as not shared.
    if (resultado !== 'compartido')
      mostrarAviso(resultado === 'copiado' ? 'Copiado: pégalo en WhatsApp.' : 'No se pudo compartir.')
  }

  // The key on the drawing gives each step a fresh node instead of reusing the previous one.
  // Screen readers skip the drawing and are told the title and text through the status role.
  return (
    <PaginaEncima nombre={`Tutorial: ${titulo}`} alCerrar={onCerrar}>
      <div className="pagina leccion">
        <header className="flex items-center">
          <p className="nota flex-1">
            {icono} {titulo}
          </p>
          <button
            type="button"
            className="solo toque"
            aria-label="Compartir este tutorial"
            onClick={compartir}
          >
            <Share />
          </button>
          <button type="button" className="palabra toque" onClick={() => acabar()}>
            {esElUltimo ? 'Cerrar' : 'Saltar'}
          </button>
        </header>
        <div key={numero} className="asoma escena" aria-hidden="true">
          <Escena {...paso.escena} />
        </div>
        <div role="status">
          <h1 className="nombre">{paso.titulo}</h1>
          <p className="mt-2">{paso.texto}</p>
        </div>
      </div>
      <footer className="pie border-0">
        <p className="pasos" role="img" aria-label={`Paso ${numero + 1} de ${pasos.length}`}>
          {pasos.map(({ titulo }, i) => (
            <i key={titulo} className={i === numero ? 'este' : undefined} />
          ))}
        </p>
        <div className={numero > 0 ? 'grid grid-cols-[auto_1fr] gap-3' : 'grid'}>
          {numero > 0 && (
            <Boton variante="fantasma" onClick={() => setNumero(numero - 1)}>
              Atrás
            </Boton>
          )}
          {!esElUltimo ? (
            <Boton variante="fuerte" onClick={() => setNumero(numero + 1)}>
              Siguiente
            </Boton>
          ) : tutorial.id === 'alarma' && onCrearTarea ? (
            <Boton variante="fuerte" onClick={() => acabar(onCrearTarea)}>
              ⏰ Crear mi primera alarma
            </Boton>
          ) : (
            <Boton variante="fuerte" onClick={() => acabar()}>
              ¡Listo!
            </Boton>
          )}
        </div>
      </footer>
    </PaginaEncima>
  )
}
