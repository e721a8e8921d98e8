import { useState } from 'react'
import { FilaAyuda } from '../../shell/ayuda/FilaAyuda.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { semanaDe } from '../../shell/fechas.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { miAnimo, responderAnimo } from './celulas.ts'
import type { Celula, Valor } from './registros.ts'
import { CARAS, caraDe } from './reglas.ts'

const GRACIAS = '🙏 Gracias. Nos alegra saber de ti.'
const NO_ESTAS_SOLO =
  '💛 Gracias por decirlo. No estás solo: tu líder y tus hermanos están contigo. Si lo necesitas ya, escríbele.'

/** La pregunta de cada semana; contestada, lo que se contestó. */
export function ComoEstas({ celula, soyLider }: { celula: Celula; soyLider: boolean }) {
  const { fase, valor: animo } = usarPregunta(miAnimo, celula.id)
  const [guardando, setGuardando] = useState(false)
  const [mensaje, setMensaje] = useState('')
  if (fase === 'cargando') return null

  async function responder(valor: Valor) {
    if (guardando) return
    darTacto('suave')
    setGuardando(true)
    setMensaje('')
    try {
      await responderAnimo(celula, valor)
      setMensaje(valor === 1 && !soyLider ? NO_ESTAS_SOLO : GRACIAS)
    } catch {
      setMensaje('No se pudo guardar. Revisa la conexión.')
    }
    setGuardando(false)
  }

  const contestado = animo?.semana === semanaDe() && animo.valor ? caraDe(animo.valor) : undefined
  return (
    <section className="grupo">
      {contestado ? (
        <p>
          Esta semana: <span className="signo">{contestado.cara}</span> {contestado.texto}
        </p>
      ) : (
        <>
          <h2 className="nombre">¿Cómo estás esta semana?</h2>
          {/* biome-ignore lint/a11y/useSemanticElements: un `fieldset` no se deja repartir en columnas en todos los teléfonos. */}
          <div role="group" aria-label="¿Cómo estás esta semana?" className="animo" aria-busy={guardando}>
            {CARAS.map(({ valor, cara, texto }) => (
              <button key={valor} type="button" className="toque" onClick={() => responder(valor)}>
                <i aria-hidden="true">{cara}</i>
                {texto}
              </button>
            ))}
          </div>
          {!soyLider && <p className="nota">Lo ven tu líder y quienes cuidan de la comunidad.</p>}
        </>
      )}
      <p className="ahora mt-2" role="status">
        {mensaje}
      </p>
      {contestado?.valor === 1 && <FilaAyuda />}
    </section>
  )
}
