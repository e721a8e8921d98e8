/*
 * Shows members of the early morning community whether the devotional call will ring for them and
 * what their phone lacks. Their saved choice decides whether the card appears at all, and together
 * with the phone's state it picks the summary and the longer explanation. The test button and the
 * settings steps appear only once a phone state is available. Finishing a step reads that state
 * again, which refreshes the texts above.
 */
import { useState } from 'react'
import { hayInicioAutomatico } from '../../rutina/telefono/permisos.ts'
import { usarEstadoDespertador } from '../../rutina/telefono/usarEstadoDespertador.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { AjustesDelTimbre, puedeSonar } from './AjustesDelTimbre.tsx'
import { miLlamada5 } from './llamada5.ts'
import { PreguntaLlamada5 } from './PreguntaLlamada5.tsx'
import { probarMiTimbre } from './probar.ts'
import { hayTimbre } from './telefono.ts'

/** Para los de la comunidad de madrugada: si les suena la llamada, dónde, y qué le falta a su teléfono. */
export function ComunidadDeVoz() {
  const { valor: mia } = usarPregunta(miLlamada5)
  const [telefono, releer] = usarEstadoDespertador()
  // Sólo los suyos tienen algo que elegir.
  if (!mia) return null
  // No phone state is not the same as a silent phone, so the warning waits until there is
  // something to judge.
  const mudo = telefono !== null && !puedeSonar(telefono)
  return (
    <section className="grupo">
      <Desplegable
        id="timbre-devocional"
        titulo="🔔 La llamada del devocional"
        resumen={resumen(mia.valor === 'no', mudo)}
      >
        <p className="mb-4">{queHara(mia.valor === 'no', mudo)}</p>
        <PreguntaLlamada5 />
        {telefono && (
          <>
            <ProbarMiTimbre />
            <AjustesConMarca telefono={telefono} alVolver={releer} />
          </>
        )}
      </Desplegable>
    </section>
  )
}

/**
 * The person's refusal is looked at before the phone, because someone who does not want the call
 * needs no warning about notifications. queHara follows the same order, so the title and the text
 * below it agree.
 */
function resumen(noQuiere: boolean, mudo: boolean): string {
  if (noQuiere) return 'A las 5 no te suena'
  if (mudo) return '⚠️ Tu teléfono todavía no puede sonar'
  return 'Te suena con Pradelo abierto'
}

function queHara(noQuiere: boolean, mudo: boolean): string {
  if (noQuiere)
    return 'Entre las 3 y las 9 de la mañana, hora de Caracas, no se te llama; sólo si alguien te llama a ti por tu nombre.'
  if (mudo) return 'Tu móvil todavía no puede sonar: tiene los avisos de Pradelo apagados. Actívalos abajo.'
  return 'Cuando quien dirige abra el devocional y llame, te sonará aquí si tienes Pradelo abierto, y entrarás con un toque.'
}

/**
 * A component of its own so that the automatic start is looked up only when the settings are
 * shown. Until the answer comes, that step is simply absent from the list.
 */
function AjustesConMarca(props: Omit<Parameters<typeof AjustesDelTimbre>[0], 'inicioAuto'>) {
  const { valor: inicioAuto } = usarCarga(hayInicioAutomatico, [])
  return <AjustesDelTimbre {...props} inicioAuto={inicioAuto} />
}

function ProbarMiTimbre() {
  const [pidiendo, setPidiendo] = useState(false)
  const [dicho, setDicho] = useState('')
  async function probar() {
    setPidiendo(true)
    // The reply is already a sentence for the person, and it goes into a status region so that
    // screen readers announce it.
    setDicho(await probarMiTimbre())
    setPidiendo(false)
  }
  // It has to come after the hooks, which React needs to run in the same order on each render.
  if (!hayTimbre()) return null
  return (
    <>
      <Boton ancho className="mt-6" deshabilitado={pidiendo} onClick={probar}>
        {pidiendo ? 'Pidiendo la prueba…' : 'Probar mi timbre'}
      </Boton>
      <p className="mt-2" role="status">
        {dicho}
      </p>
    </>
  )
}
