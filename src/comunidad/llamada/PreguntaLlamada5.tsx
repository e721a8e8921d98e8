/*
 * Shows whether the 5 a.m. call rings for the current member and lets them change it. The outer
 * component reads the answer from `miLlamada5` and picks between nothing, the chooser and a
 * one-line summary. The chooser saves through `guardarMiLlamada5`, which also puts the new answer
 * into `miLlamada5`, and then tells its parent through `alGuardar`.
 */
import { useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { guardarMiLlamada5, MOTIVO5_MAX, miLlamada5 } from './llamada5.ts'

/** Lo que cada uno eligió sobre la llamada de las 5, y cómo cambiarlo. Sin saberlo de cierto, no se pregunta. */
export function PreguntaLlamada5() {
  const { valor: mia } = usarPregunta(miLlamada5)
  const [cambiando, setCambiando] = useState(false)
  // `miLlamada5` answers null for a non-member, a reply served from cache and a failed read alike,
  // so none of them shows the question.
  if (!mia) return null
  // A first answer leaves this branch because saving sets `respondida`; a changed one also needs
  // `alGuardar` to clear `cambiando`.
  if (!mia.respondida || cambiando)
    return (
      <>
        <p className="font-medio">¿Quieres que te suene la llamada de las 5&nbsp;a.&nbsp;m.?</p>
        <ElegirLlamada5 motivo={mia.motivo} alGuardar={() => setCambiando(false)} />
      </>
    )
  return (
    <div className="flex items-center justify-between gap-4">
      <p>
        {mia.valor === 'si'
          ? '🔔 Te suena.'
          : `🔕 A las 5 no te suena${mia.motivo ? ` (${mia.motivo})` : ''}.`}
      </p>
      <button type="button" className="palabra toque shrink-0" onClick={() => setCambiando(true)}>
        Cambiar
      </button>
    </div>
  )
}

/** Que suene o no, y el motivo de quien quiera darlo. */
export function ElegirLlamada5({ motivo = '', alGuardar }: { motivo?: string; alGuardar?: () => void }) {
  // The prop only seeds the draft. Kept above both branches, the text survives Volver and
  // reopening the reason form.
  const [porque, setPorque] = useState(motivo)
  const [diceQueNo, setDiceQueNo] = useState(false)
  const [guardando, setGuardando] = useState(false)
  const [fallo, setFallo] = useState(false)

  // The draft goes along with 'si' too; `guardarMiLlamada5` then ignores it and deletes the stored
  // reason.
  async function guardar(valor: 'si' | 'no') {
    setGuardando(true)
    setFallo(false)
    try {
      await guardarMiLlamada5(valor, porque)
      // Reached only after the write succeeds, so on failure the chooser stays open with its text
      // intact.
      alGuardar?.()
    } catch {
      setFallo(true)
    }
    // The catch swallows the error, so this runs on both outcomes and the buttons can be used for
    // a retry.
    setGuardando(false)
  }

  return (
    <div className="mt-4">
      {diceQueNo ? (
        <div ref={aLaVista}>
          <ConEtiqueta etiqueta="¿Por qué? Lo ven quienes cuidan de la comunidad.">
            <AreaTexto
              rows={3}
              maxLength={MOTIVO5_MAX}
              placeholder="Por ejemplo: trabajo de noche y a esa hora duermo"
              value={porque}
              onInput={({ currentTarget }) => setPorque(currentTarget.value)}
            />
          </ConEtiqueta>
          <AyudaSi texto={porque} />
          <div className="dos mt-4">
            <Boton deshabilitado={guardando} onClick={() => setDiceQueNo(false)}>
              Volver
            </Boton>
            <Boton deshabilitado={guardando} onClick={() => guardar('no')}>
              {guardando ? 'Guardando…' : 'Guardar'}
            </Boton>
          </div>
        </div>
      ) : (
        <div className="grid gap-3">
          <Boton deshabilitado={guardando} onClick={() => guardar('si')}>
            🔔 Sí, que me suene
          </Boton>
          <Boton deshabilitado={guardando} onClick={() => setDiceQueNo(true)}>
            🔕 No me llamen a las 5
          </Boton>
        </div>
      )}
      {fallo && <Perdido>No se pudo guardar. Mira tu conexión y vuelve a probar.</Perdido>}
    </div>
  )
}
