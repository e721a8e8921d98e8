/*
 * Settings panel for the streak shown on the app icon and in the home-screen widget. Its controls
 * write straight to the shared document through one helper, and the selector and the line with the
 * current number both subscribe to that document, so they follow each change. The widget button
 * keeps local state instead: the phone's answer to the pin request decides whether a prompt or
 * manual steps appear, and a new answer also triggers a fresh count of placed widgets. Outside a
 * native platform a sentence replaces the button.
 */
import { Capacitor } from '@capacitor/core'
import { useState } from 'react'
import { datosRachaDevocional } from '../../devocional/racha.ts'
import type { Ajustes } from '../../documento/tipos.ts'
import { cambiarDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { usarVueltas } from '../../rutina/telefono/usarVueltas.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { ConEtiqueta, Selector } from '../../shell/kit/campos.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { contarWidgets, fuentesDeRacha, pedirWidget, rachaParaElWidget } from './icono.ts'

/**
 * Copies both the document and its settings before applying the change, so the other settings
 * survive and the previous document is not mutated.
 */
const cambiar = (cambio: Partial<Ajustes>) =>
  cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, ...cambio } }))

/** Qué racha se ve en el icono de Pradelo y en la pantalla de inicio del teléfono. */
export function RachaEnElInicio() {
  const datos = usarDocumento(datos => datos)
  // The defaults fill in settings that were never chosen and are not stored by being shown;
  // nothing is written until a control changes.
  const { numeroEnIcono = true, rachaDelWidget = 'biblia' } = datos.ajustes
  const fuentes = fuentesDeRacha(datos)
  return (
    <>
      <p>Un icono de Pradelo con tu racha de cada día. Ponlo donde tenías el icono: se abre igual.</p>
      <Interruptor encendido={numeroEnIcono} alCambiar={si => cambiar({ numeroEnIcono: si })}>
        <b>El número de tu racha en el icono</b>
        <small>
          Sale en el globito del icono de Pradelo, como los mensajes sin leer de WhatsApp. Para eso queda un
          aviso silencioso con tu racha (sin sonido). Desde la versión 6.91 de la app.
        </small>
      </Interruptor>
      <Widget />
      <div className="arriba">
        <ConEtiqueta etiqueta="La racha que enseña">
          <Selector
            // La de un plan que ya no está deja su sitio a la de la Biblia.
            value={fuentes.some(({ id }) => id === rachaDelWidget) ? rachaDelWidget : 'biblia'}
            onChange={({ currentTarget }) => cambiar({ rachaDelWidget: currentTarget.value })}
          >
            {fuentes.map(({ id, nombre }) => (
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
      <Ahora />
    </>
  )
}

/** El número de ahora mismo, para no tener que salir a mirarlo. */
function Ahora() {
  const datos = usarDocumento(datos => datos)
  const ahora = usarMinuto(ahora => ahora)
  // Only the devotional streak needs data from outside the document. For the others the loader
  // resolves to undefined, which is why a missing value below matters only when this flag is true.
  const esElDevocional = datos.ajustes.rachaDelWidget === 'devocional'
  const { fase, valor } = usarCarga(
    async () => (esElDevocional ? datosRachaDevocional() : undefined),
    [esElDevocional],
  )
  // Sin red no se sabe, y no es lo mismo que cero.
  if (fase !== 'lista' || (esElDevocional && !valor)) return null
  // A Bible streak of 1 comes back as racha 1 and etiqueta «día con la Biblia», so the line reads
  // «Ahora: 🔥 1 día con la Biblia.»
  const { racha, etiqueta } = rachaParaElWidget(datos, ahora, valor)
  // Comparing with false makes an unset value count as on, the same rule ponerWidget applies when
  // it sends the flag to the phone.
  const seVe = Capacitor.isNativePlatform() && datos.ajustes.numeroEnIcono !== false
  return (
    <p className="nota mt-2">
      {racha > 0
        ? `Ahora: 🔥 ${racha} ${etiqueta}.${seVe ? ' Ese es el número del icono.' : ''}`
        : 'Ahora esta racha está en 0, y con 0 el icono no lleva número. Elige arriba otra que estés cumpliendo, o empieza hoy.'}
    </p>
  )
}

const PEDIDO =
  'Toca «Añadir» en el aviso del teléfono. Luego déjalo donde estaba el icono de Pradelo: hace lo mismo, y además te enseña tu racha cada día.'

/**
 * pedirWidget answers «manual» both when the phone declines and when the call fails, so a failure
 * ends in the written steps and not in an error.
 */
function Widget() {
  const [respuesta, setRespuesta] = useState<'pedido' | 'manual'>()
  // vueltas and respuesta only say when to count again. Two «pedido» answers in a row leave
  // respuesta unchanged, so the second does not cause a recount by itself.
  const vueltas = usarVueltas()
  // biome-ignore lint/correctness/useExhaustiveDependencies: se pone fuera, en la pantalla de inicio.
  const { valor: puestos } = usarCarga(contarWidgets, [respuesta, vueltas])
  // Must stay below the hooks, which React needs to run in the same order on each render.
  if (!Capacitor.isNativePlatform())
    return <p className="nota">Desde la app del teléfono puedes poner tu racha en la pantalla de inicio.</p>
  // A count that is null or still loading is treated like zero: no tick, and the button offers the
  // first widget.
  return (
    <>
      {Boolean(puestos) && <p className="vivo">✓ Ya tienes tu racha en la pantalla de inicio.</p>}
      <Boton ancho className="mt-3" onClick={async () => setRespuesta(await pedirWidget())}>
        {puestos ? '🔥 Poner otra en la pantalla de inicio' : '🔥 Poner mi racha en la pantalla de inicio'}
      </Boton>
      {respuesta === 'pedido' && <p className="nota mt-2">{PEDIDO}</p>}
      <Anuncio>{respuesta === 'pedido' && PEDIDO}</Anuncio>
      {respuesta === 'manual' && (
        <ol className="mt-3 list-decimal pl-6">
          <li>Mantén el dedo en un espacio vacío de tu pantalla de inicio.</li>
          <li>Toca «Widgets» y busca Pradelo.</li>
          <li>Arrástralo donde estaba el icono de Pradelo.</li>
        </ol>
      )}
    </>
  )
}
