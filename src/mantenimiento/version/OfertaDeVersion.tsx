/*
 * Asks in a sheet whether to put on the new version, and follows its progress. The parent holds
 * the state and passes it in; actualizar and dejarParaLuego are the ways back. An offer is either
 * code, which needs no installing, or an Android package, and that difference changes the names,
 * the texts and the help after a failure. As estado moves on, rotulo renames the button and
 * EnQueVa explains what the person has to do next.
 */
import { useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { copiar } from '../../shell/compartir/compartir.ts'
import { Progreso } from '../../shell/kit/avance.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { nombreInstalado } from '../identidad.ts'
import { novedadesPara } from '../novedades.ts'
import { textosDe } from './manifiesto.ts'
import type { EstadoDeActualizacion } from './usarActualizacion.ts'
import type { ActualizacionDisponible } from './versiones.ts'

interface Props {
  oferta: ActualizacionDisponible
  estado: EstadoDeActualizacion
  /** De 0 a 100. */
  bajado: number
  /**
   * Undefined while it isn't known; the sheet then filters as for someone who doesn't moderate.
   */
  modera?: boolean
  /** Cómo se llama el paquete que instaló Android. */
  base: string | null
  actualizar: () => void
  dejarParaLuego: () => void
}

/** Pregunta si se pone ya la versión nueva, y acompaña mientras se pone. */
export function OfertaDeVersion({ oferta, estado, bajado, modera, base, actualizar, dejarParaLuego }: Props) {
  const esPaquete = oferta.tipo === 'apk'
  const { nombre = '', novedades, importante } = esPaquete ? oferta.version : oferta.codigo
  const enMarcha = estado === 'poniendo' || estado === 'bajando'
  // An important version, or one already under way, can't be put off: the «Ahora no» button
  // disappears and closing the sheet does nothing.
  const sePuedeDejar = !importante && !enMarcha
  // An unknown base gives null, and the line isn't drawn. It is also left out when the offered
  // name equals the one already there.
  const puesta = esPaquete ? base && `tu base es la ${base}` : `tienes la ${nombreInstalado}`
  // The bar never gets less than 0.03: with bajado at 0 it already shows a little, while the
  // button says «Bajando… 0 %».
  return (
    <Hoja
      nombre="Hay una versión nueva de Pradelo"
      rol="alertdialog"
      alCerrar={() => {
        if (sePuedeDejar) dejarParaLuego()
      }}
    >
      <Etiqueta>{esPaquete ? 'hay una base nueva para tu teléfono' : 'hay una versión nueva'}</Etiqueta>
      <h2 className="titulo">Pradelo {nombre}</h2>
      {nombre !== (esPaquete ? base : nombreInstalado) && puesta && <p className="nota">{puesta}</p>}
      {esPaquete && (
        <p className="arriba">
          Es la parte de Pradelo que instala Android, la que sale en sus ajustes. Se pone encima, sin perder
          nada.
        </p>
      )}
      <ul className="arriba grid gap-1">
        {novedadesPara(textosDe(novedades), modera === true)
          .slice(0, 4)
          .map(novedad => (
            <li key={novedad}>· {novedad}</li>
          ))}
      </ul>
      <Boton variante="fuerte" ancho className="arriba" deshabilitado={enMarcha} onClick={actualizar}>
        {rotulo(estado, bajado)}
      </Boton>
      {sePuedeDejar && (
        <Boton variante="fantasma" ancho onClick={dejarParaLuego}>
          Ahora no
        </Boton>
      )}
      {estado === 'bajando' && <Progreso parte={Math.max(3, bajado) / 100} nombre="Descarga" />}
      <div className="arriba grid gap-2" role="status">
        <EnQueVa estado={estado} nombre={nombre} enlace={esPaquete ? oferta.version.enlace : undefined} />
      </div>
      <p className="nota arriba">
        {esPaquete
          ? 'Se instala encima sin perder tus datos. Abre la app después, que es cuando vuelve a programar las alarmas.'
          : 'Tarda unos segundos y no hay que instalar nada. Tu rutina, tus rachas y tus alarmas se quedan como están.'}
      </p>
    </Hoja>
  )
}

function rotulo(estado: EstadoDeActualizacion, bajado: number): string {
  if (estado === 'poniendo') return 'Actualizando…'
  if (estado === 'bajando') return `Bajando… ${Math.round(bajado)} %`
  // After permiso a new tap has to start again, since instalar returned before downloading
  // anything.
  if (estado === 'permiso') return 'Ya lo permití: actualizar'
  // «Actualizar» also covers tienda, abierto and fallo, so the button stays there to try again.
  return estado === 'instalando' ? 'Abrir el instalador otra vez' : 'Actualizar'
}

function EnQueVa({
  estado,
  nombre,
  enlace,
}: {
  estado: EstadoDeActualizacion
  nombre: string
  enlace?: string
}) {
  const [copiado, setCopiado] = useState(false)
  switch (estado) {
    case 'permiso':
      return (
        <p>
          Sólo esta vez: Android te pide permitir que Pradelo instale sus actualizaciones. Activa{' '}
          <b className="font-fuerte">«Permitir de esta fuente»</b>, vuelve aquí y toca el botón otra vez.
        </p>
      )
    case 'instalando':
      return (
        <p>
          Toca <b className="font-fuerte">«Instalar»</b> en la ventana de Android. Se instala encima, sin
          perder nada, y la app vuelve a abrirse con lo nuevo.
        </p>
      )
    // instalar gives this when the link has the same origin as FICHA_PLAY and could be opened.
    case 'tienda':
      return (
        <p>
          Se abrió <b className="font-fuerte">Google Play</b>: toca <b className="font-fuerte">Actualizar</b>{' '}
          ahí. Si todavía no sale, la versión nueva está llegando y aparece en unas horas.
        </p>
      )
    // Comes when puedeInstalar answers null: the app can't tell whether it may install, so the
    // browser takes the link.
    case 'abierto':
      return (
        <>
          <p>
            Se está descargando en tu navegador. Cuando termine,{' '}
            <b className="font-fuerte">baja la barra de notificaciones y toca el archivo</b> — o búscalo en{' '}
            <b className="font-fuerte">Descargas</b>, se llama Pradelo-{nombre}.apk.
          </p>
          <p className="nota">
            La primera vez, Android te pedirá permiso para instalar desde el navegador. Es normal: dáselo y
            vuelve a tocar el archivo.
          </p>
        </>
      )
    case 'fallo':
      // enlace is passed only for a package. Without it there is no address to copy, just the
      // advice to try later.
      if (enlace === undefined)
        return (
          <p>
            No se pudo poner la versión nueva. Sigues con la que tenías, sin perder nada; vuelve a intentarlo
            en un rato.
          </p>
        )
      return (
        <>
          <p>No se pudo abrir el navegador. Copia esta dirección y ábrela a mano:</p>
          <p className="nota break-all">{enlace}</p>
          <Boton ancho onClick={async () => setCopiado((await copiar(enlace)) === 'copiado')}>
            {copiado ? 'Copiado ✓' : 'Copiar el enlace'}
          </Boton>
        </>
      )
    // poniendo and bajando need no text here, as the button already tells it.
    default:
      return null
  }
}
