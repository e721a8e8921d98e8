/*
 * Lets the person in charge work through entry requests one at a time, with the remaining ones
 * listed below and the latest decisions folded away. The panel reads the whole list from one
 * shared question and derives the pending, decided and current entries on each render, keeping
 * only the tapped uid as state. PideEntrar saves a decision and hands the updated request back;
 * the panel then patches the list in place and asks for it again. A change in the session's count
 * of entries also triggers a reread.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useEffect, useState } from 'react'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { tiempoRelativo } from '../../shell/hace.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Selector } from '../../shell/kit/campos.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import {
  decidirSolicitud,
  listarSolicitudesSala,
  lugarDe,
  MOTIVOS_DE_RECHAZO,
  type SolicitudDeEntrada,
} from './solicitudes.ts'

/**
 * Lives at module level because reading it with usarPregunta and patching it with poner must act
 * on the same stored answer.
 */
const lasSolicitudes = pregunta(listarSolicitudesSala, { dura: 2000 })

/** Donde quien lleva la aplicación decide quién entra en la comunidad de madrugada: una persona primero, y las demás debajo. */
export function PanelSolicitudes() {
  // The empty default lets the filters below run while nothing has been loaded.
  const { fase, valor: todas = [], repetir } = usarPregunta(lasSolicitudes)
  const [elegida, setElegida] = useState<string>()
  const pendientes = todas.filter(({ estado }) => estado === 'pendiente')
  // The cut comes after the filter, so pending requests take none of the twelve places.
  const decididas = todas.filter(({ estado }) => estado !== 'pendiente').slice(0, 12)
  // The tapped person may no longer be pending, so the choice is looked up again each time and
  // falls back to the first in the list. With Ana and Luis waiting and nobody tapped, Ana is
  // shown; once she is decided, Luis takes her place.
  const actual = pendientes.find(({ uid }) => uid === elegida) ?? pendientes[0]

  // Llegó otra, o alguien contestó desde otro aparato.
  useEffect(
    () =>
      usarSesion.subscribe(
        ({ porAtender }, antes) => porAtender.entradas !== antes.porAtender.entradas && repetir(),
      ),
    [repetir],
  )

  // Runs only after the write has succeeded. Swapping the entry with the same uid is enough to
  // move it from the pending group to the decided one, since both are derived from its estado.
  function alDecidir(decidida: SolicitudDeEntrada) {
    // Sale ya de las que esperan; lo demás que haya pasado llega con la lista nueva.
    lasSolicitudes.poner(todas.map(otra => (otra.uid === decidida.uid ? decidida : otra)))
    repetir()
  }

  // PideEntrar is keyed by uid so that moving to another person mounts it afresh. Without the key,
  // a motive picked for one applicant or a failure message would carry over to the next.
  return (
    <div className="arriba">
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudieron leer las solicitudes.
        </Perdido>
      )}
      {fase === 'lista' && !actual && (
        <>
          <p className="mt-2">No hay solicitudes esperando.</p>
          <p className="nota mt-1">
            Sin tu aprobación nadie es de Devocionales 5&nbsp;a.&nbsp;m.: puede venir a escuchar, y habla si
            le dan la palabra. Al aprobar, su Pradelo lo apunta solo en cuanto lo abra, con la alarma como la
            pidió.
          </p>
        </>
      )}
      {actual && <PideEntrar key={actual.uid} solicitud={actual} alDecidir={alDecidir} />}
      {pendientes.length > 1 && (
        <section className="mt-6">
          <Etiqueta como="h3">esperan también</Etiqueta>
          <div className="lista [--spacing-margen:60px]">
            {pendientes
              .filter(otra => otra !== actual)
              .map(otra => (
                <Fila
                  key={otra.uid}
                  margen={<Cara uid={otra.uid} nombre={otra.nombre} apagada />}
                  nombre={otra.nombre}
                  detalle={`${deDonde(otra)} · ${tiempoRelativo(otra.en)}`}
                  acto={<ChevronRight className="flecha" />}
                  onClick={() => setElegida(otra.uid)}
                />
              ))}
          </div>
        </section>
      )}
      {decididas.length > 0 && (
        <div className="mt-6">
          <Desplegable id="solicitudes-decididas" titulo={`Últimas decididas (${decididas.length})`}>
            <ul className="grid gap-3">
              {decididas.map(solicitud => (
                <li key={solicitud.uid}>{resumen(solicitud)}</li>
              ))}
            </ul>
          </Desplegable>
        </div>
      )}
    </div>
  )
}

interface PropsPendiente {
  solicitud: SolicitudDeEntrada
  /** Hay algo que hacer antes: la luz es de eso. */
  despues?: boolean
  /**
   * Optional, so the card also works where nobody needs to hear about the result.
   */
  alDecidir?: (decidida: SolicitudDeEntrada) => void
}

/** Alguien que espera que le dejen entrar. */
export function PideEntrar({ solicitud, despues, alDecidir }: PropsPendiente) {
  const { nombre, usuario, en, alarma } = solicitud
  /** Por qué no entra, cuando ya se dijo que no. */
  const [motivo, setMotivo] = useState<string>()
  // Disables every button of the card while a decision is being saved, so approve and reject
  // cannot both be sent.
  const [decidiendo, setDecidiendo] = useState(false)
  const [fallo, setFallo] = useState(false)

  // The motive travels only with a refusal; an approval sends an empty one even if the form had
  // been opened and cancelled before.
  async function decidir(estado: 'aprobada' | 'rechazada') {
    setDecidiendo(true)
    setFallo(false)
    try {
      const decidida = await decidirSolicitud(solicitud, estado, estado === 'rechazada' ? (motivo ?? '') : '')
      alDecidir?.(decidida)
    } catch {
      // The motive stays as it was, so the form remains open and the same choice can be sent
      // again.
      setFallo(true)
    }
    // Needed after success too: a parent that keeps the card mounted would otherwise be left with
    // dead buttons.
    setDecidiendo(false)
  }

  // The comparison with undefined matters: undefined shows the two first buttons, while an empty
  // string means the form is open with no motive chosen. A plain truthiness test would never let
  // the form open, because «Todavía no» sets the empty string.
  return (
    <article aria-label={nombre}>
      <p className="etiqueta ahora">Pide entrar · {tiempoRelativo(en)}</p>
      <h2 className="nombre">{nombre}</h2>
      <p className="nota">
        @{usuario} · {deDonde(solicitud)} · acepta las reglas ·{' '}
        {alarma === 'si' ? 'quiere que le suene' : 'no quiere que le suene'}
      </p>
      {motivo === undefined ? (
        <div className="con-palabra mt-5">
          <Boton
            variante={despues ? 'normal' : 'fuerte'}
            deshabilitado={decidiendo}
            onClick={() => decidir('aprobada')}
          >
            Dejar entrar
          </Boton>
          <Boton variante="fantasma" deshabilitado={decidiendo} onClick={() => setMotivo('')}>
            Todavía no
          </Boton>
        </div>
      ) : (
        <>
          <Selector
            className="mt-5"
            aria-label="Motivo del rechazo"
            value={motivo}
            onChange={({ currentTarget }) => setMotivo(currentTarget.value)}
          >
            {MOTIVOS_DE_RECHAZO.map(motivo => (
              <option key={motivo} value={motivo}>
                {motivo || 'Sin motivo'}
              </option>
            ))}
          </Selector>
          <Boton
            variante="fallo"
            ancho
            className="mt-3"
            deshabilitado={decidiendo}
            onClick={() => decidir('rechazada')}
          >
            Rechazar
          </Boton>
          <Boton variante="fantasma" ancho deshabilitado={decidiendo} onClick={() => setMotivo(undefined)}>
            Cancelar
          </Boton>
        </>
      )}
      {fallo && <Perdido>No se pudo guardar la decisión.</Perdido>}
    </article>
  )
}

/**
 * lugarDe can come back empty, and the lines that use this put a separator next to it, so there is
 * always some text.
 */
const deDonde = (solicitud: SolicitudDeEntrada) => lugarDe(solicitud) || 'sin país ni ciudad'

function resumen(solicitud: SolicitudDeEntrada): string {
  const { estado, nombre, decididaEn, motivo } = solicitud
  // Missing pieces are filtered out before joining, so no separator is left dangling. A refusal of
  // Ana from Lima with no decision time and the motive «Todavía no» reads "✕ Ana · Lima · «Todavía
  // no»".
  const partes = [
    nombre,
    lugarDe(solicitud),
    decididaEn && tiempoRelativo(decididaEn),
    motivo && `«${motivo}»`,
  ]
  // Anything not approved gets the cross, which holds because the panel passes in only requests
  // that are no longer pending.
  return `${estado === 'aprobada' ? '✓' : '✕'} ${partes.filter(Boolean).join(' · ')}`
}
