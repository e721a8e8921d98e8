/*
 * Draws the fold that tells whether the next alarm will sound, with a button to try one at once.
 * The measuring hook gathers the document, the clock, the snoozed alarms, the sound state and
 * either the phone's answer or the browser's permissions into one Medido. revisar turns that into
 * rows, and the rows alone decide the mark, the summary and whether the fold starts open. Nothing
 * measured is kept here beyond the notification permission, which is read again when the browser
 * announces a change.
 */
import Check from 'lucide-react/icons/check'
import X from 'lucide-react/icons/x'
import { useEffect, useState } from 'react'
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { estadoDespertador, hayDespertador } from '../../../rutina/alarmas/despertador.ts'
import { usarDisparos } from '../../../rutina/alarmas/memoria.ts'
import { proximaAlarma } from '../../../rutina/alarmas/porSonar.ts'
import { probarAlarma } from '../../../rutina/alarmas/sonar.ts'
import { usarVueltas } from '../../../rutina/telefono/usarVueltas.ts'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Desplegable } from '../../../shell/kit/Desplegable.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { puedeBorrarse } from '../../../shell/quedarse.ts'
import { probarSonido, usarSonido } from '../../../shell/sonido/audio.ts'
import { instalar, usarOfertaDeInstalar } from './instalar.ts'
import { type Comprobacion, type Medido, type Permiso, resumirRevision, revisar } from './revisar.ts'

/** Si mañana sonará, y qué hacer si no. Cada línea se mide al pintarla. */
export function ComprobarAlarma() {
  const medido = usarMedido()
  const lista = revisar(medido)
  // While telefono is still undefined its rows are missing, so this can be true for a moment and
  // false once the phone answers. The key below changes at that same moment and mounts the fold
  // anew, so abierta is taken from the full list.
  const todoBien = lista.every(({ bien }) => bien)
  return (
    <Desplegable
      // Si empieza abierta depende también de lo que diga el teléfono.
      key={medido.telefono === undefined ? 'midiendo' : 'medido'}
      id="ajustes-comprobar"
      titulo={`${todoBien ? '✔' : '⚠'} comprobar la alarma`}
      resumen={<span className={todoBien ? 'vivo' : undefined}>{resumirRevision(lista, medido)}</span>}
      abierta={!todoBien}
    >
      {medido.pagina && (
        <p className="mb-4">
          Si no sonó, casi siempre es que la pantalla se apagó: el teléfono dormido calla a esta página. De
          noche, en Hoy, toca «Dejarla velando».
        </p>
      )}
      <div className="lista corta">
        {lista.map(comprobacion => (
          <FilaComprobacion
            key={comprobacion.titulo}
            {...comprobacion}
            sePuedePedir={comprobacion.id === 'permiso' && medido.pagina?.permiso === 'default'}
          />
        ))}
      </div>
      {medido.pagina && puedeBorrarse() && (
        <p className="nota mt-3">
          Si pasas siete días sin abrir esta página, Safari puede borrar tus alarmas. En tu pantalla de inicio
          no las borra, pero allí empieza vacía.
        </p>
      )}
      <Boton variante="fuerte" ancho className="my-4" onClick={probarAlarma}>
        Probar la alarma ahora
      </Boton>
      <p className="nota">
        Debe llenarse la pantalla y sonar el timbre.
        {!medido.pagina &&
          ' Si suena aquí pero no te sonó a su hora, el problema es la programación, no la alarma.'}
      </p>
    </Desplegable>
  )
}

/**
 * The same ahora picks the next alarm here and later gives the time left in revisar, so both speak
 * of one instant. pagina is present just where hayDespertador() is false, and that choice selects
 * which checks are made.
 */
function usarMedido(): Medido {
  const datos = usarDocumento(datos => datos)
  const pospuestas = usarDisparos(({ pospuestas }) => pospuestas)
  const ahora = usarMinuto(ahora => ahora)
  const seOye = usarSonido(({ seOye }) => seOye)
  const permiso = usarPermiso()
  const vueltas = usarVueltas()
  // biome-ignore lint/correctness/useExhaustiveDependencies: los permisos se dan fuera, en los ajustes del teléfono.
  const { valor: telefono } = usarCarga(estadoDespertador, [vueltas, datos])
  // Runs once, after the first paint. React takes whatever an effect returns as its cleanup, so
  // probarSonido must return nothing or a function.
  useEffect(probarSonido, [])
  return {
    ahora,
    proxima: proximaAlarma(datos, ahora, pospuestas),
    volumen: datos.ajustes.volumen,
    telefono,
    pagina: hayDespertador()
      ? undefined
      : { permiso, seOye, instalada: matchMedia('(display-mode: standalone)').matches },
  }
}

/**
 * The test comes first because naming Notification where the browser lacks it would throw.
 */
const leerPermiso = (): Permiso => ('Notification' in window ? Notification.permission : 'no-soportado')

/** Se puede cambiar también desde el navegador, con los ajustes delante. */
function usarPermiso() {
  const [permiso, setPermiso] = useState(leerPermiso)
  useEffect(() => {
    // leerPermiso is handed over uncalled: React runs it as an updater, and it ignores the
    // previous value and reads the current one.
    const releer = () => setPermiso(leerPermiso)
    // Without the Permissions API escucha is undefined, and a rejected query resolves to
    // undefined. In both cases the first reading simply stays.
    const escucha = navigator.permissions?.query({ name: 'notifications' }).catch(() => undefined)
    escucha?.then(estado => estado?.addEventListener('change', releer))
    // Chained to the same promise as the listener above, so it runs after it. If the fold goes
    // away before the query answers, the listener is added and then removed, and none is left
    // behind.
    return () => void escucha?.then(estado => estado?.removeEventListener('change', releer))
  }, [])
  return permiso
}

interface PropsFila extends Comprobacion {
  /** El navegador aún no ha preguntado. */
  sePuedePedir: boolean
}

/**
 * The id ties a row to its button: only 'permiso' and 'instalada' can have one, and rows without
 * id just inform.
 */
function FilaComprobacion({ id, bien, titulo, detalle, sePuedePedir }: PropsFila) {
  // Selecting a boolean repaints the row only when an offer appears or is spent. instalar clears
  // the offer, so the button leaves after one tap.
  const sePuedeInstalar = usarOfertaDeInstalar(({ oferta }) => oferta !== undefined)
  return (
    <Fila
      margen={
        bien ? <Check className="vivo" aria-label="Bien" /> : <X className="perdido" aria-label="Falta" />
      }
      nombre={titulo}
      detalle={detalle}
      acto={
        <>
          {sePuedePedir && (
            <button type="button" className="palabra toque" onClick={() => Notification.requestPermission()}>
              Activar
            </button>
          )}
          {id === 'instalada' && !bien && sePuedeInstalar && (
            <button type="button" className="palabra toque" onClick={instalar}>
              Instalar
            </button>
          )}
        </>
      }
    />
  )
}
