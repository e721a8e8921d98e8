/*
 * Shows one recording from the cloud as a row that can be downloaded, played and, for moderators,
 * removed for everyone. Pressing the button tells the parent through `alPoner`, downloads with
 * `audioDe` while showing progress, and then swaps the button for a player. The row owns the blob
 * address it receives and has to revoke it, whether it was played or arrived too late.
 */
import Play from 'lucide-react/icons/play'
import Trash2 from 'lucide-react/icons/trash-2'
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { comunidadDe } from '../../shell/comunidades.ts'
import { fechaDeClave, NOMBRES_DIAS } from '../../shell/fechas.ts'
import { fechaCorta } from '../../shell/hace.ts'
import { Progreso } from '../../shell/kit/avance.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { audioDe, borrarDeLaNube } from '../enLaNube.ts'
import { medidaDeGrabacion, pesoDeGrabacion } from '../grabacion.ts'
import type { GrabacionEnLaNube } from '../porPartes.ts'
import { type LasQueOigo, lasQueOigo } from './lasQueOigo.ts'

/**
 * `alPoner` and `puesta` work as a pair: the row announces that it was chosen, and the parent must
 * answer by setting `puesta`, or the sound is discarded on arrival.
 */
interface Props {
  grabacion: GrabacionEnLaNube
  /** Está en este teléfono. */
  guardada: boolean
  /** Dice lo que cuesta bajarla. */
  avisaDelPeso: boolean
  /** Se la puede quitar a todos. */
  modero: boolean
  /** Es la que se está oyendo. */
  puesta: boolean
  alPoner: () => void
}

export function FilaGrabacion({ grabacion, guardada, avisaDelPeso, modero, puesta, alPoner }: Props) {
  const [sonido, setSonido] = useState<string>()
  const [avance, setAvance] = useState<number>()
  const [fallo, setFallo] = useState('')
  const { com, fecha } = grabacion
  const { nombre, signo } = comunidadDe(com)
  const cuando = diaCorto(fecha)
  // Compared with undefined because 0 is a real value: the download has just begun.
  const bajando = avance !== undefined

  useEffect(() => {
    // Runs when the sound changes or the row goes away, so the address does not keep the Blob in
    // memory.
    if (sonido) return () => URL.revokeObjectURL(sonido)
  }, [sonido])
  // Al poner otra, ésta se suelta; la que llega cuando ya no se espera, también.
  if (sonido && !puesta) setSonido(undefined)
  // `escuchar` keeps the `puesta` of the render in which it was pressed; after the long wait, only
  // a ref tells the current one.
  const seEspera = useRef(false)
  useLayoutEffect(() => {
    seEspera.current = puesta
    // Also runs on unmounting, so a download that ends after the row has gone is revoked in
    // `escuchar`.
    return () => {
      seEspera.current = false
    }
  }, [puesta])

  async function escuchar() {
    // Goes before the download so that `puesta` is already true when the sound arrives.
    alPoner()
    setFallo('')
    setAvance(0)
    try {
      // A copy kept on the phone arrives without calling `setAvance`, so the percentage stays at 0
      // until it plays.
      const llegada = await audioDe(grabacion, setAvance)
      if (seEspera.current) setSonido(llegada)
      else URL.revokeObjectURL(llegada)
    } catch {
      setFallo('No se pudo bajar. Prueba con wifi.')
    }
    // Reached after success and failure alike; otherwise the button would stay blocked.
    setAvance(undefined)
  }

  async function quitar() {
    if (!(await pedirConfirmacion('¿Quitar esta grabación de la app para todos?', { si: 'Quitar' }))) return
    setFallo('')
    // Takes out just this recording by its id and leaves the other fields of the list as they
    // were.
    const sinElla = ({ lista, ...resto }: LasQueOigo) => ({
      ...resto,
      lista: lista.filter(({ id }) => id !== grabacion.id),
    })
    await lasQueOigo
      .mientras(borrarDeLaNube(grabacion.id), sinElla)
      .catch(() => setFallo('No se pudo quitar.'))
  }

  // While downloading, the button loses its handler, so a second press cannot start another
  // download; `aria-disabled`, unlike `disabled`, lets it keep the focus.
  return (
    <li className="para-oir">
      <Fila
        nombre={`${signo} ${nombre}`}
        detalle={`${cuando} · ${medidaDeGrabacion(grabacion)}${guardada ? ' · 💾 en tu teléfono' : ''}`}
        acto={
          <>
            {!sonido && (
              <button
                type="button"
                className="palabra ahora toque"
                aria-disabled={bajando}
                onClick={bajando ? undefined : escuchar}
              >
                {bajando ? (
                  `${Math.round(avance * 100)} %`
                ) : (
                  <>
                    <Play /> Escuchar
                    <span className="oculto">
                      {' '}
                      {nombre}, {cuando}
                    </span>
                  </>
                )}
              </button>
            )}
            {modero && (
              <button type="button" className="solo toque" aria-label="Quitar para todos" onClick={quitar}>
                <Trash2 />
              </button>
            )}
          </>
        }
      />
      {bajando && <Progreso parte={avance} nombre="Bajando" />}
      {/* biome-ignore lint/a11y/useMediaCaption: nadie escribe lo que se dice en una reunión. */}
      {sonido && <audio controls autoPlay aria-label={`${nombre}, ${cuando}`} src={sonido} />}
      {fallo && <Perdido>{fallo}</Perdido>}
      {avisaDelPeso && !sonido && !bajando && (
        <p className="nota">Se baja una vez ({pesoDeGrabacion(grabacion)}): mejor con wifi.</p>
      )}
    </li>
  )
}

/** «lunes 5 ene» */
function diaCorto(clave: string): string {
  // `getDay()` counts from Sunday as 0, so the names must start there: '2026-01-05' gives 1,
  // Monday.
  const fecha = fechaDeClave(clave)
  return `${NOMBRES_DIAS[fecha.getDay()]} ${fechaCorta(fecha.getTime())}`
}
