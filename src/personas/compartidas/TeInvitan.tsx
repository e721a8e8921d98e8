import { Fila } from '../../shell/kit/Fila.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { primerNombre } from '../cuenta/nombreBonito.ts'
import { usarNombre } from '../cuenta/nombres.ts'
import { abrirCompartidas, usarMisAlarmas } from './misAlarmas.ts'
import { invitacionesDe } from './respuestas.ts'

/** En Hoy: alguien espera que se le conteste. */
export function TeInvitan() {
  const invitaciones = invitacionesDe(usarMisAlarmas())
  const quien = primerNombre(usarNombre(invitaciones[0]?.creador, invitaciones[0]?.nombre ?? ''))
  if (invitaciones.length === 0) return null
  const [{ icono, titulo }] = invitaciones
  return (
    <Fila
      breve
      className="corta"
      margen={
        <span className="signo" aria-hidden="true">
          {apartarSigno(icono)[0]}
        </span>
      }
      nombre={
        invitaciones.length === 1
          ? `${quien || 'Un hermano'} te invita a una alarma`
          : `${invitaciones.length} invitaciones a alarmas compartidas`
      }
      detalle={`${invitaciones.length === 1 ? `${titulo} · ` : ''}Toca para aceptar o decir por qué no.`}
      onClick={() => abrirCompartidas()}
    />
  )
}
