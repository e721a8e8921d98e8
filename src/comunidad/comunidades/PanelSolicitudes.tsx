import { useEffect, useState } from 'react'
import { usarFoto } from '../../personas/cuenta/fotos.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { tiempoRelativo } from '../../shell/hace.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Selector } from '../../shell/kit/campos.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import {
  decidirSolicitud,
  listarSolicitudesSala,
  lugarDe,
  MOTIVOS_DE_RECHAZO,
  type SolicitudDeEntrada,
} from './solicitudes.ts'

const TITULO = 'Solicitudes para entrar a la sala'

/** Donde quien lleva la aplicación decide quién entra en la comunidad de madrugada. */
export function PanelSolicitudes() {
  const { repetir, cambiar, ...solicitudes } = usarCarga(listarSolicitudesSala, [])
  const pendientes = solicitudes.valor?.filter(({ estado }) => estado === 'pendiente') ?? []
  const decididas = solicitudes.valor?.filter(({ estado }) => estado !== 'pendiente').slice(0, 12) ?? []

  // Llegó otra, o alguien contestó desde otro aparato.
  const porAtender = usarSesion(({ porAtender }) => porAtender)
  // biome-ignore lint/correctness/useExhaustiveDependencies: `repetir` hace lo mismo cada vez que se pinta.
  useEffect(() => {
    if (solicitudes.fase === 'lista') repetir()
  }, [porAtender])

  function alDecidir(decidida: SolicitudDeEntrada) {
    // Sale ya de las que esperan; lo demás que haya pasado llega con la lista nueva.
    cambiar(todas => todas.map(otra => (otra.uid === decidida.uid ? decidida : otra)))
    repetir()
  }

  return (
    <Tarjeta aria-label={TITULO}>
      <div className="flex min-h-7 items-center justify-between gap-3">
        <Etiqueta como="h2">{TITULO}</Etiqueta>
        {solicitudes.fase === 'lista' && (
          <span className="nota flex-none">
            {pendientes.length > 0 ? <Insignia>{cuantas(pendientes)}</Insignia> : cuantas([])}
          </span>
        )}
      </div>
      <p className="nota mt-2">
        Nadie entra a Devocionales 5&nbsp;a.&nbsp;m. sin tu aprobación. Al aprobar, su Pradelo lo apunta solo
        en cuanto lo abra, con la alarma como la pidió.
      </p>
      {solicitudes.fase === 'cargando' && <Espera />}
      {solicitudes.fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudieron leer las solicitudes.
        </Perdido>
      )}
      {solicitudes.fase === 'lista' && pendientes.length === 0 && (
        <p className="mt-4">No hay solicitudes esperando.</p>
      )}
      {pendientes.map(solicitud => (
        <Pendiente key={solicitud.uid} solicitud={solicitud} alDecidir={alDecidir} />
      ))}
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
    </Tarjeta>
  )
}

interface PropsPendiente {
  solicitud: SolicitudDeEntrada
  alDecidir: (decidida: SolicitudDeEntrada) => void
}

function Pendiente({ solicitud, alDecidir }: PropsPendiente) {
  const { uid, nombre, usuario, en, alarma } = solicitud
  const [motivo, setMotivo] = useState('')
  const [decidiendo, setDecidiendo] = useState(false)
  const [fallo, setFallo] = useState(false)
  const foto = usarFoto(uid)

  async function decidir(estado: 'aprobada' | 'rechazada') {
    setDecidiendo(true)
    setFallo(false)
    try {
      alDecidir(await decidirSolicitud(solicitud, estado, estado === 'rechazada' ? motivo : ''))
    } catch {
      setFallo(true)
    }
    setDecidiendo(false)
  }

  return (
    <article className="mt-6" aria-label={nombre}>
      <Fila
        className="[--spacing-margen:60px]"
        margen={<Cara uid={uid} nombre={nombre} foto={foto} />}
        nombre={nombre}
        detalle={
          <>
            @{usuario} · {lugarDe(solicitud) || 'sin país ni ciudad'} ·{' '}
            <span className="whitespace-nowrap">{tiempoRelativo(en)}</span>
          </>
        }
      />
      <p className="nota">
        Se compromete a las 5 · Acepta las reglas ·{' '}
        {alarma === 'si' ? 'Quiere que le suene' : 'No quiere que le suene'}
      </p>
      <Selector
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
      <div className="dos mt-3">
        <Boton
          variante="fallo"
          className="px-2"
          deshabilitado={decidiendo}
          onClick={() => decidir('rechazada')}
        >
          ✕ Rechazar
        </Boton>
        <Boton className="px-2" deshabilitado={decidiendo} onClick={() => decidir('aprobada')}>
          ✓ Aprobar
        </Boton>
      </div>
      {fallo && <Perdido>No se pudo guardar la decisión.</Perdido>}
    </article>
  )
}

function cuantas({ length }: SolicitudDeEntrada[]): string {
  return length === 1 ? '1 pendiente' : `${length} pendientes`
}

function resumen(solicitud: SolicitudDeEntrada): string {
  const { estado, nombre, decididaEn, motivo } = solicitud
  const partes = [
    nombre,
    lugarDe(solicitud),
    decididaEn && tiempoRelativo(decididaEn),
    motivo && `«${motivo}»`,
  ]
  return `${estado === 'aprobada' ? '✓' : '✕'} ${partes.filter(Boolean).join(' · ')}`
}
