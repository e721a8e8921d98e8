/*
 * Lets a person choose which activity their brothers see. Each switch writes its change to the
 * document's settings and then asks for what is no longer shared to be deleted, telling the result
 * in a status line. The switches are drawn from the document, not from local state, which holds
 * only that message.
 */
import { useState } from 'react'
import type { PrivacidadActividad } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { borrarMiActividad } from './dejarDeCompartir.ts'

/**
 * Each id is also the key of its setting in PrivacidadActividad; as const keeps them literal so
 * they can index it.
 */
const GRUPOS = [
  {
    id: 'versiculos',
    titulo: 'Versículos que resalto y me gustan',
    detalle: 'De la Biblia y del devocional.',
  },
  {
    id: 'logros',
    titulo: 'Mis insignias y rachas',
    detalle: 'Cuando ganas una insignia o tu racha llega a 7, 14, 30… días.',
  },
  {
    id: 'avances',
    titulo: 'Mis avances',
    detalle: 'El devocional completado, el plan de la Biblia y las comunidades a las que te unes.',
  },
] as const

/** Qué ven los hermanos de lo que uno hace. Lo que se deja de compartir se borra también de donde ya estaba. */
export function QueComparto() {
  // A missing setting counts as shared: only privada turned on, or a group set to false, switches
  // it off. Going private shows the groups off and disabled but leaves their own values alone, so
  // they return as they were.
  const privacidad = usarDocumento(({ ajustes }) => ajustes.actividad) ?? {}
  const [mensaje, setMensaje] = useState('')

  async function cambiar(cambio: PrivacidadActividad) {
    cambiarDocumento(datos => {
      // Merges over the current settings: { logros: false } on top of { versiculos: false } keeps
      // both.
      const actividad = { ...datos.ajustes.actividad, ...cambio }
      return { ...datos, ajustes: { ...datos.ajustes, actividad } }
    })
    // Runs after the document has changed, since the deletion works from the settings just
    // written. If it fails, the new setting stays and only the message differs. A count of 0
    // clears any earlier message.
    setMensaje(
      await borrarMiActividad(leerDocumento().ajustes.actividad ?? {}).then(
        cuantas => (cuantas ? `Se borró lo que ya habías compartido (${cuantas}).` : ''),
        () => 'Sin conexión: se borrará lo compartido cuando vuelvas a cambiarlo con internet.',
      ),
    )
  }

  return (
    <>
      <p className="nota">
        Tus hermanos ven en Juntos y en tu perfil lo que compartes, para animarse unos a otros. Tú decides
        qué.
      </p>
      <Interruptor encendido={!privacidad.privada} alCambiar={comparte => cambiar({ privada: !comparte })}>
        <b>Compartir mi actividad</b>
        <small>
          {privacidad.privada
            ? 'Ahora no se comparte nada de lo que haces.'
            : 'Apágalo para que sea totalmente privada.'}
        </small>
      </Interruptor>
      {GRUPOS.map(({ id, titulo, detalle }) => (
        <Interruptor
          key={id}
          encendido={!privacidad.privada && privacidad[id] !== false}
          deshabilitado={privacidad.privada}
          alCambiar={comparte => cambiar({ [id]: comparte })}
        >
          <b>{titulo}</b>
          <small>{detalle}</small>
        </Interruptor>
      ))}
      <p role="status" className="nota empty:hidden">
        {mensaje}
      </p>
    </>
  )
}
