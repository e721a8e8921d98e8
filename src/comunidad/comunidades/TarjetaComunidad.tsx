import AlarmClock from 'lucide-react/icons/alarm-clock'
import Phone from 'lucide-react/icons/phone'
import { useState } from 'react'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { mostrarMensaje, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { anclaDe, DEVOCIONAL } from '../../shell/comunidades.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { cuandoSeReune, horaSinCortes } from './horarios.ts'
import { salirDe } from './membresia.ts'
import { ERES_PARTE } from './miSitio.ts'
import { QuienEstaEnSala } from './QuienEstaEnSala.tsx'
import type { Reunion } from './reuniones.ts'
import type { SolicitudDeEntrada } from './solicitudes.ts'
import { hayTimbre } from './timbre.ts'
import { type PropsComunidad, usarLoQueToca } from './usarLoQueToca.ts'
import './comunidades.css'

interface Props extends PropsComunidad {
  onPonerEnRutina: (reunion: Reunion) => void
}

/** Una comunidad entera: cuándo se reúne, si eres parte y lo que puedes hacer en ella. */
export function TarjetaComunidad(props: Props) {
  const { comunidad, reunion, sitio, ahora, enSala, onPonerEnRutina } = props
  const toca = usarLoQueToca(props)
  const { enVivo, cuando } = cuandoSeReune(comunidad, reunion, ahora, enSala)
  const dentro = sitio?.es === 'dentro'

  return (
    <section className="comunidad" id={anclaDe(comunidad.id)}>
      {comunidad === DEVOCIONAL && <p className="nota">★ La principal · cada mañana</p>}
      <h2 className="nombre">{horaSinCortes(comunidad.nombre)}</h2>
      <p className="flex flex-wrap items-center gap-x-3">
        <span className={enVivo ? 'vivo reunidos' : undefined}>{cuando}</span>
        {dentro && <span className="nota">{ERES_PARTE}</span>}
      </p>
      {toca?.llama && dentro && !toca.esVolver && <QuienEstaEnSala enSala={enSala} enVivo={enVivo} />}
      {toca && (
        <Boton variante="fuerte" ancho vivo={enVivo} deshabilitado={toca.ocupado} onClick={toca.hacer}>
          {toca.texto} {toca.llama && <Phone />}
        </Boton>
      )}
      {!sitio && <div className="min-h-mayor" />}
      {dentro && reunion && !enVivo && (
        <Boton ancho onClick={() => onPonerEnRutina(reunion)}>
          <AlarmClock /> Que me suene a su hora
        </Boton>
      )}
      {sitio?.es === 'por-admitir' && <Admision solicitud={sitio.solicitud} />}
      {dentro && <Salirme {...props} />}
    </section>
  )
}

function Admision({ solicitud }: { solicitud: SolicitudDeEntrada | null }) {
  if (!solicitud) {
    return (
      <p className="nota">
        Grupo íntimo: se entra con la aprobación del equipo de Pradelo. Tres toques y te avisamos aquí.
      </p>
    )
  }
  const { estado, alarma, motivo } = solicitud
  if (estado === 'rechazada') {
    return (
      <p className="nota">
        Tu solicitud anterior no fue aprobada{motivo && `: «${motivo}»`}. Puedes volver a pedir cuando
        quieras.
      </p>
    )
  }
  return (
    <p>
      <b className="font-fuerte">Solicitud enviada.</b> El equipo de Pradelo la está revisando; cuando la
      apruebe, aquí mismo verás «eres parte»
      {alarma === 'si' && hayTimbre() && ' y a las 5 te sonará el teléfono'}.
    </p>
  )
}

function Salirme({ comunidad: { id, nombre, canal, entrada } }: Props) {
  const [saliendo, setSaliendo] = useState(false)
  const esDueno = usarSesion(({ esDueno }) => esDueno)

  async function salirme() {
    const paraVolver = entrada === 'solicitud' && !esDueno ? ' Para volver tendrás que pedirlo otra vez.' : ''
    if (!(await pedirConfirmacion(`¿Salirte de «${nombre}»?${paraVolver}`, { si: 'Salirme' }))) return
    setSaliendo(true)
    try {
      await salirDe(id)
      const sigueSonando = leerDocumento().rutina.some(({ sala }) => sala === canal)
      mostrarMensaje(`Ya no eres parte.${sigueSonando ? ' Su alarma sigue en tu rutina.' : ''}`)
    } catch {
      mostrarMensaje('No se pudo. Mira tu conexión y vuelve a probar.')
      setSaliendo(false)
    }
  }

  return (
    <button
      type="button"
      className="palabra nota toque justify-self-start"
      disabled={saliendo}
      onClick={salirme}
    >
      {saliendo ? 'Un momento…' : 'Salirme de la comunidad'}
    </button>
  )
}
