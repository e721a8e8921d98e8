/*
 * Asks the person to join the devotional and turns the outcome of unirmeA into one of three paths:
 * alUnirse, the request sheet when approval is missing, or an error text that leaves the question
 * open for another try. The request sheet is rendered beside the invitation, not in its place, so
 * closing it leads back to the question. What comes after each path is left to the parent's
 * callbacks.
 */
import { useState } from 'react'
import { horaDelDevocional } from '../../comunidad/comunidades/horarios.ts'
import { unirmeA } from '../../comunidad/comunidades/membresia.ts'
import { SolicitudSala } from '../../comunidad/comunidades/SolicitudSala.tsx'
import type { SolicitudDeEntrada } from '../../comunidad/comunidades/solicitudes.ts'
import type { PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { leerFallo } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Paso } from './Paso.tsx'

interface Props {
  perfil: PerfilUsuario
  /** Lo que pidió en su solicitud, si ya se la aprobaron. */
  alarma?: SolicitudDeEntrada['alarma']
  alUnirse: () => void
  /** Envió su solicitud: ahora le toca responder a quien lleva la comunidad. */
  alPedir: () => void
  alIrACuenta: () => void
  alAplazar: () => void
}

export function PasoDevocional({ perfil, alarma, alUnirse, alPedir, alIrACuenta, alAplazar }: Props) {
  const [uniendo, setUniendo] = useState(false)
  const [pidiendo, setPidiendo] = useState(false)
  const [fallo, setFallo] = useState('')
  // Takes the first word: 'Ana Torres' greets 'Ana'. An empty name gives '' and the greeting goes
  // without one.
  const [nombre] = perfil.nombre.split(' ')

  async function unirme() {
    // aria-busy alone blocks no clicks, so a second tap during the request has to be dropped here.
    if (uniendo) return
    setUniendo(true)
    setFallo('')
    try {
      await unirmeA(DEVOCIONAL.id, perfil, { alarma })
      // uniendo stays true on success, so no second request can start while the parent changes the
      // step.
      alUnirse()
    } catch (error) {
      const { mensaje } = leerFallo(error)
      // Ya está dentro, aunque a este teléfono no se le pueda llamar.
      if (mensaje.includes('sin-avisos-de-google')) return alUnirse()
      // Compared with includes because the code may carry a detail behind it, as in
      // 'sin-avisos-de-google:sin servicios'.
      if (mensaje.includes('sin-aprobacion')) setPidiendo(true)
      else setFallo('No se pudo. Mira tu conexión y vuelve a intentarlo.')
      // Reached after a missing approval as well as after a plain failure, so the button works
      // again in both cases.
      setUniendo(false)
    }
  }

  return (
    <>
      <Paso
        antetitulo={'Devocionales 5\u00a0a.\u00a0m.'}
        titulo="¿Te unes al devocional?"
        lema={nombre ? `¡Bienvenido, ${nombre}!` : '¡Bienvenido!'}
        alAplazar={alAplazar}
        acto={
          <>
            {fallo && <Perdido>{fallo}</Perdido>}
            <Boton variante="fuerte" aria-busy={uniendo} onClick={unirme}>
              {uniendo ? 'Uniéndote…' : 'Sí, quiero unirme'}
            </Boton>
            <p className="nota text-center">Sólo si lo deseas. Puedes salirte cuando quieras desde Juntos.</p>
          </>
        }
      >
        <p className="mt-3">
          Cada día a las <b className="font-fuerte">{horaDelDevocional()}</b> leemos juntos la Palabra y
          oramos, por turnos y en voz alta.
        </p>
      </Paso>
      {pidiendo && (
        <SolicitudSala onCerrar={() => setPidiendo(false)} onEnviada={alPedir} onIrACuenta={alIrACuenta} />
      )}
    </>
  )
}
