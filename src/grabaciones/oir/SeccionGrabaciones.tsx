/*
 * Shows the recorded meetings a signed-in person can listen to, and renders nothing without an
 * account. Two loads feed the list: the recordings known from the cloud and those kept on the
 * phone. Crossing them tells each row whether it is already stored. The list also holds which
 * single row is playing, so starting one row takes the mark from the other.
 */
import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { guardadas } from '../guardadas.ts'
import { FilaGrabacion } from './FilaGrabacion.tsx'
import { lasQueOigo } from './lasQueOigo.ts'
import './oir.css'

/** Las reuniones grabadas, para quien no pudo ir. */
export function SeccionGrabaciones() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  // Returning here keeps Lista unmounted, so neither of its loads is asked for without a uid.
  if (!yo) return null
  return (
    <section className="grupo">
      <Desplegable
        id="grabaciones-oir"
        titulo="🎧 escuchar lo que te perdiste"
        resumen="Los devocionales grabados, para oírlos cuando puedas"
      >
        <Lista />
      </Desplegable>
    </section>
  )
}

function Lista() {
  const { valor, repetir } = usarPregunta(lasQueOigo)
  // Until this second load answers, the empty default makes every row count as not stored.
  const { valor: enTelefono = [] } = usarPregunta(guardadas)
  const modero = usarPuedoModerar('sala')
  /** Suena una cada vez. */
  const [puesta, setPuesta] = useState<string>()
  if (!valor) return <Espera>Buscando…</Espera>

  const { lista, sinRed, deFuera } = valor
  // Both id and cuando must match: a phone copy with the same id but another upload time does not
  // count as stored.
  const estaGuardada = (id: string, cuando: number) =>
    enTelefono.some(una => una.id === id && una.cuando === cuando)
  // The first row in list order still to be downloaded. Rows compare it by identity, so at most
  // one gets avisaDelPeso, and none does when everything is stored (undefined).
  const porBajar = lista.find(({ id, cuando }) => !estaGuardada(id, cuando))
  return (
    <>
      {sinRed && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo ver la lista. Revisa la conexión.
        </Perdido>
      )}
      {lista.length === 0 && !sinRed && (
        <p className="nota">
          {deFuera
            ? 'Las grabaciones son para la comunidad, como el grupo. Cuando seas parte, aparecerán aquí.'
            : 'Todavía no hay grabaciones. Cuando quien dirige grabe un devocional y lo suba, saldrá aquí.'}
        </p>
      )}
      <ul className="lista corta">
        {lista.map(grabacion => (
          <FilaGrabacion
            key={grabacion.id}
            grabacion={grabacion}
            guardada={estaGuardada(grabacion.id, grabacion.cuando)}
            avisaDelPeso={grabacion === porBajar}
            modero={modero}
            puesta={puesta === grabacion.id}
            alPoner={() => setPuesta(grabacion.id)}
          />
        ))}
      </ul>
      {lista.length > 0 && (
        <p className="nota mt-3">
          La última que escuches de cada comunidad queda guardada en tu teléfono: la puedes volver a oír sin
          conexión.
        </p>
      )}
    </>
  )
}
