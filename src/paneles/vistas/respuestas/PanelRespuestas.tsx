/*
 * Shows the proposed replies split into pending and resolved, and saves each change of state. The
 * list comes from a module-level query, while the panel holds the chosen tab and the corrected
 * texts and hands each card its text and callbacks. A card calls ponerEstado, which changes the
 * shared list while the request is under way, and the tabs and counts are worked out again from
 * that list.
 */
import RefreshCw from 'lucide-react/icons/refresh-cw'
import { useState } from 'react'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { pregunta, usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Opciones } from '../../../shell/kit/Opciones.tsx'
import { cuantos } from '../../cifras/formatos.ts'
import { pedirParaElPanel } from '../../pedir.ts'
import { Llegada } from '../Llegada.tsx'
import type { EstadoRespuesta, RespuestaPropuesta } from './pedir.ts'
import { TarjetaRespuesta } from './TarjetaRespuesta.tsx'

/**
 * It is kept outside the component so that ponerEstado, also outside, works on the same list the
 * panel is reading.
 */
const lasRespuestas = pregunta(async () => (await pedirParaElPanel('/respuestas/lista', {})).tarjetas, {
  dura: 1000,
})

/** Se ve ya como queda. Si no se pudo guardar, vuelve a estar como estaba ella sola. */
async function ponerEstado(id: string, estado: EstadoRespuesta, propuesta?: string) {
  // The propuesta key is left out when there is no new text. Spreading an undefined one over the
  // card would wipe the proposal it already has.
  const cambio = { estado, ...(propuesta !== undefined && { propuesta }) }
  try {
    // The request is already running when it is handed over. The function beside it gives the list
    // as it should look meanwhile, touching the card with this id and leaving the others as they
    // are.
    await lasRespuestas.mientras(pedirParaElPanel('/respuestas/estado', { id, ...cambio }), todas =>
      todas.map(una => (una.id === id ? { ...una, ...cambio } : una)),
    )
  } catch (fallo) {
    // The failure ends here as a notice, so cards can call this without awaiting or catching.
    mostrarAviso((fallo as Error).message)
  }
}

/** Lo que escriben a las cuentas de quien lleva la aplicación, con una respuesta propuesta. Desde aquí no sale nada solo. */
export function PanelRespuestas() {
  const respuestas = usarPregunta(lasRespuestas)
  const [ver, setVer] = useState<'pendientes' | 'resueltas'>('pendientes')
  /** Lo corregido espera aquí aunque su tarjeta no se esté viendo. */
  const [textos, setTextos] = useState<Record<string, string>>({})
  // There is no list until the first answer arrives, and until then Llegada takes up the whole
  // panel. Once there is one, Llegada sits above the tabs instead.
  const { valor: todas, trayendo, repetir } = respuestas
  if (!todas)
    return (
      <div className="mt-5">
        <Llegada de={respuestas} />
      </div>
    )

  // Resolved means whatever is not pending, so sent and discarded replies share the second tab.
  const esPendiente = ({ estado }: RespuestaPropuesta) => estado === 'pendiente'
  const pendientes = todas.filter(esPendiente)
  const resueltas = todas.filter(una => !esPendiente(una))
  const aLaVista = { pendientes, resueltas }[ver]
  // A card gets its corrected text if there is one, otherwise the proposal. The ?? matters: a
  // field emptied on purpose is '' and stays empty, where || would bring the proposal back. Texts
  // are stored by id, so changing tabs, which unmounts cards, loses none of them.
  return (
    <>
      <section className="mt-5">
        <Etiqueta>Por responder</Etiqueta>
        <div className="flex items-center justify-between gap-3">
          <h2 className="nombre">{cuantos(pendientes.length, 'mensaje')}</h2>
          <button
            type="button"
            className="solo toque -mr-3"
            aria-label="Actualizar"
            aria-disabled={trayendo}
            onClick={repetir}
          >
            <RefreshCw className={trayendo ? 'animate-spin' : undefined} />
          </button>
        </div>
        <p className="nota mt-2">
          Revisa la propuesta, corrígela si quieres y envíala tú desde tu WhatsApp. O dime en el chat «envía
          la 3». Desde aquí no sale nada solo.
        </p>
        <Llegada de={respuestas} />
        <Opciones
          nombre="Cuáles se ven"
          opciones={[
            { valor: 'pendientes', texto: `Pendientes · ${pendientes.length}` },
            { valor: 'resueltas', texto: `Resueltas · ${resueltas.length}` },
          ]}
          valor={ver}
          alElegir={setVer}
        />
      </section>
      {aLaVista.length === 0 && (
        <p className="arriba">
          {ver === 'pendientes' ? 'Nada pendiente. ¡Todo respondido! 🙌' : 'Aún no hay respuestas resueltas.'}
        </p>
      )}
      {aLaVista.map((respuesta, i) => (
        <TarjetaRespuesta
          key={respuesta.id}
          respuesta={respuesta}
          esLaPrimera={i === 0}
          texto={textos[respuesta.id] ?? respuesta.propuesta}
          alCorregir={texto => setTextos(textos => ({ ...textos, [respuesta.id]: texto }))}
          ponerEstado={ponerEstado}
        />
      ))}
    </>
  )
}
