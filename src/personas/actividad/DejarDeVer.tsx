/*
 * Toggles whether the viewer sees anything from a person. The current block list decides both the
 * label and whether a tap blocks or unblocks, so the two cannot disagree.
 */
import { nombreBonito } from '../cuenta/nombreBonito.ts'
import { bloquear, desbloquear, usarBloqueados } from '../muro/convivencia.ts'
import { ActoConPersona } from '../pantallaCuenta/hermanos/ActoConPersona.tsx'

/** Bloquear se puede a cualquiera, también a quien sólo comenta. */
export function DejarDeVer({ uid, nombre }: { uid: string; nombre: string }) {
  const bloqueado = usarBloqueados().includes(uid)
  return (
    <ActoConPersona
      className="palabra nota arriba"
      nombre={nombre}
      hacer={() => (bloqueado ? desbloquear(uid) : bloquear(uid))}
    >
      {bloqueado ? 'Volver a verle' : `No ver nada de ${nombreBonito(nombre)}`}
    </ActoConPersona>
  )
}
