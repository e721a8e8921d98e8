/*
 * Chooses which streak is shown outside the app, whether its number appears on the icon, and helps
 * place the widget on the home screen. The switch and the selector write to the document's
 * settings. Because the component reads the whole document, such a change comes back as new datos
 * and the current streak is worked out again. PonerWidget keeps its own state and only deals with
 * requesting and counting widgets.
 */
import { useState } from 'react'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { ConEtiqueta, Selector } from '../../shell/kit/campos.tsx'
import { contarWidgets, fuentesDeRacha, pedirWidget, rachaDelIcono } from '../rachas/icono.ts'
import { InterruptorAjuste } from './InterruptorAjuste.tsx'
import { cambiarAjustes } from './usarAjustes.ts'

/** La racha que se ve sin abrir Pradelo, en su icono y en la pantalla de inicio del teléfono. */
export function IconoConRacha() {
  const datos = usarDocumento(datos => datos)
  // These defaults cover documents where the setting has not been stored; a saved false stays
  // false.
  const { numeroEnIcono = true, rachaDelWidget = 'biblia' } = datos.ajustes
  // Depends on datos, so a new document or another chosen streak reloads the figure. While there
  // is no value the line is left out, and a streak of 0 gets an explanation in place of a number.
  const { valor: ahora } = usarCarga(() => rachaDelIcono(datos, new Date()), [datos])
  return (
    <>
      <p>Un icono de Pradelo con tu racha de cada día. Ponlo donde tenías el icono: se abre igual.</p>
      <InterruptorAjuste
        titulo="El número de tu racha en el icono"
        detalle="Sale en el globito del icono de Pradelo, como los mensajes sin leer de WhatsApp. Para eso queda un aviso silencioso con tu racha (sin sonido). Desde la versión 6.91 de la app."
        valor={numeroEnIcono}
        onCambiar={si => cambiarAjustes({ numeroEnIcono: si })}
      />
      <PonerWidget />
      <div className="arriba">
        <ConEtiqueta etiqueta="La racha que enseña">
          <Selector
            value={rachaDelWidget}
            onChange={({ currentTarget }) => cambiarAjustes({ rachaDelWidget: currentTarget.value })}
          >
            {fuentesDeRacha(datos).map(({ id, nombre }) => (
              <option key={id} value={id}>
                {nombre}
              </option>
            ))}
          </Selector>
        </ConEtiqueta>
      </div>
      <p className="nota mt-2">
        El número que se ve junto al icono en tu pantalla de inicio. Por defecto, los días seguidos que lees o
        escuchas la Biblia.
      </p>
      {ahora && (
        <p className="mt-3">
          {ahora.racha > 0
            ? `Ahora: 🔥 ${ahora.racha} ${ahora.etiqueta}.${numeroEnIcono ? ' Ese es el número del icono.' : ''}`
            : 'Ahora esta racha está en 0, y con 0 el icono no lleva número. Elige arriba otra que estés cumpliendo, o empieza hoy.'}
        </p>
      )}
    </>
  )
}

function PonerWidget() {
  const [pedido, setPedido] = useState<'pedido' | 'manual'>()
  // The count decides the confirmation and the button's wording. The ternary with null matters:
  // with && a count of 0 would be printed as a "0".
  const { valor: cuantos, repetir } = usarCarga(contarWidgets, [])
  return (
    <>
      {cuantos ? <p className="vivo mt-3">✓ Ya tienes tu racha en la pantalla de inicio.</p> : null}
      <Boton
        ancho
        className="mt-3"
        onClick={async () => {
          // The answer selects the help below: "pedido" tells the person to accept the phone's
          // prompt, "manual" lists the steps to do it by hand.
          setPedido(await pedirWidget())
          // Counts again after the request, since the figure loaded on mount may have changed.
          repetir()
        }}
      >
        {cuantos ? '🔥 Poner otra en la pantalla de inicio' : '🔥 Poner mi racha en la pantalla de inicio'}
      </Boton>
      <div role="status" className="mt-3 empty:hidden">
        {pedido === 'pedido' &&
          'Toca «Añadir» en el aviso del teléfono. Luego déjalo donde estaba el icono de Pradelo: hace lo mismo, y además te enseña tu racha cada día.'}
        {pedido === 'manual' && (
          <ol className="list-decimal pl-5">
            <li>Mantén el dedo en un espacio vacío de tu pantalla de inicio.</li>
            <li>Toca «Widgets» y busca Pradelo.</li>
            <li>Arrástralo donde estaba el icono de Pradelo.</li>
          </ol>
        )}
      </div>
    </>
  )
}
