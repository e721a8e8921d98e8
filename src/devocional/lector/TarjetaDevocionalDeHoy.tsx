/*
 * Shows today's reading as a card for signed-in people and opens the full reader over it. The date
 * follows the clock, so the card moves to the next plan day when the date key changes. Whether the
 * reader is open is decided by the store in sitio.ts: the button sets a place, and closing clears
 * it. What the card says depends on how the load ended: a text, null for a day nobody has
 * published, or an error.
 */
import { useEffect } from 'react'
import { CAMBIO_DE_COMUNIDAD } from '../../comunidad/comunidades/membresia.ts'
import { diaCompleto, diaDeUnAnio } from '../../documento/devocionalLeido.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveEnCaracas, fechaDeClave } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { escucharDia, leerDia } from '../dias.ts'
import { DIAS_DEL_PLAN, diaDelPlan, NOMBRE_PLAN } from '../plan.ts'
import { comentaristaDe } from '../rueda.ts'
import { usarOrden } from '../usarOrden.ts'
import { abrirDia, cerrarLector, usarSitio } from './sitio.ts'

const LectorDevocional = aparte(async () => (await import('./LectorDevocional.tsx')).LectorDevocional)

/** Lo que el grupo lee hoy, para leerlo también fuera de la sala. Sin cuenta no se enseña. */
export function TarjetaDevocionalDeHoy() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  // The uid is the key, so a change of account mounts a new card and no state of the previous one
  // carries over.
  return yo ? <DeHoy key={yo} /> : null
}

function DeHoy() {
  const fecha = usarMinuto(claveEnCaracas)
  const dia = diaDelPlan(fechaDeClave(fecha))
  const { fase, valor, error, repetir } = usarTexto(dia)
  const modera = usarPuedoModerar('sala')
  const abierto = usarSitio(({ sitio }) => sitio !== undefined)
  // Stays hidden during a load, except with the reader open: the reader is rendered inside this
  // card, and returning null would unmount it halfway through reading.
  if (fase === 'cargando' && !abierto) return null

  const esDeFuera = sinPermiso(error)
  const leido = diaCompleto(diaDeUnAnio(dia, Number(fecha.slice(0, 4))))
  // Strictly null, which means unpublished. An undefined value from a failed load does not count,
  // so after a network error the button still offers the reading; for an unpublished day only a
  // moderator gets a button.
  const falta = valor === null
  return (
    <section className="grupo">
      <p className="nota">
        La Biblia en un año, «{NOMBRE_PLAN}» · día {dia} de {DIAS_DEL_PLAN}
        {leido && <span className="vivo"> · ✓&nbsp;leído</span>}
      </p>
      <h2 className="titulo">{valor?.tema || 'El devocional de hoy'}</h2>
      {esDeFuera && (
        <p>
          El devocional de cada día es para la comunidad, como el grupo. Únete en <b>{DEVOCIONAL.nombre}</b> y
          aparecerá aquí.
        </p>
      )}
      {falta && (
        <p>
          El devocional de hoy todavía no está.{' '}
          {modera
            ? 'Pégalo —el mismo Bloque 1 que mandas al grupo— y la sala lo reparte al momento.'
            : 'Aparecerá aquí en cuanto se publique.'}
        </p>
      )}
      {valor && <QuienComenta fecha={fecha} />}
      {!esDeFuera && (!falta || modera) && (
        <Boton ancho className="mt-4" onClick={() => abrirDia(dia)}>
          {falta ? 'Pegar el devocional de hoy' : leido ? 'Abrir el devocional' : 'Iniciar lectura'}
        </Boton>
      )}
      {abierto && (
        <LectorDevocional
          onCerrar={() => {
            cerrarLector()
            // The day may have been pasted or corrected inside the reader, which loads its text
            // separately, so the card asks for its own copy again.
            repetir()
          }}
        />
      )}
    </section>
  )
}

/** Mientras nadie lo ha puesto se escucha: se prometió que aparecerá aquí, y puede llegar desde la sala. */
function usarTexto(dia: number) {
  const carga = usarCarga(() => leerDia(dia), [dia])
  const { repetir } = carga
  const falta = carga.valor === null
  useEffect(() => {
    // Subscribes only while the day is unpublished. The return value of escucharDia goes back to
    // React as the effect's cleanup, and empty notifications are ignored, so only a real text
    // triggers a reload.
    if (falta) return escucharDia(dia, texto => texto && repetir())
  }, [dia, falta, repetir])
  useEffect(() => {
    // Joining or leaving a community can change who may read the day, so the load is repeated.
    // Removal needs the same function reference, hence repetir is passed directly.
    addEventListener(CAMBIO_DE_COMUNIDAD, repetir)
    return () => removeEventListener(CAMBIO_DE_COMUNIDAD, repetir)
  }, [repetir])
  // The default comes before the spread, so error can be read in every phase and a real one still
  // replaces it.
  return { error: undefined, ...carga }
}

function QuienComenta({ fecha }: { fecha: string }) {
  const orden = usarOrden()
  const comenta = orden && comentaristaDe(orden, fecha)
  // The blank line holds the space only while the order is undefined; once it has loaded without a
  // commentator, nothing is drawn.
  if (!comenta) return orden === undefined && <p className="nota">&nbsp;</p>
  return <p className="nota">Comenta hoy: {comenta.nombre}</p>
}
