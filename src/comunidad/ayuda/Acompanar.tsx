/*
 * Builds the page for someone who wants to help a person in danger: what to do now, whom to call,
 * and how to bring in whoever runs the community. The caller passes the contact card as children;
 * when that is empty, an emergency call card takes its place, so the page is never left without a
 * call section. The person's name is woven into the texts.
 */
import type { ReactNode } from 'react'
import { FilaAyuda } from '../../shell/ayuda/FilaAyuda.tsx'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { FilaDecirselo } from './ConQuienHablar.tsx'
import { LlamarAEmergencias } from './LlamarAEmergencias.tsx'

interface Props {
  nombre: string
  onCerrar: () => void
  /** A quién llamar, si la comunidad tiene a alguien. */
  children: ReactNode
}

/** Qué hacer ahora por alguien que está en peligro, para quien acaba de leerlo en un chat. */
export function Acompanar({ nombre, onCerrar, children }: Props) {
  // FilaDecirselo renders nothing for the owner, so the note explaining what that notice says is
  // left out for them too.
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  return (
    <PaginaConVuelta titulo={`Cómo acompañar a ${nombre}`} volverA="Chat" alCerrar={onCerrar}>
      <div className="arriba grid gap-4 wrap-anywhere">
        <p>Llama o escribe a {nombre} ahora, y escucha sin regañar.</p>
        <p>
          Pregúntale sin rodeos si corre peligro o piensa en quitarse la vida. Preguntarlo no le da la idea.
        </p>
        <p>
          Que no se quede a solas. Cuéntaselo hoy a un adulto de confianza, aunque te pida que no lo digas.
        </p>
      </div>
      {children || (
        <section className="turno guardia" data-area="fe">
          <LlamarAEmergencias fuerte />
        </section>
      )}
      <p className="nota arriba">
        Si ya se hizo daño, o puede pasar en cualquier momento, llama a emergencias. El número es el de donde
        estás tú: si está lejos, busca también a alguien que pueda ir.
      </p>
      <div className="corta grupo">
        <FilaDecirselo />
        {!esDueno && (
          <p className="nota mb-5">
            El aviso sólo dice que necesitas hablar. Lo de {nombre} se lo cuentas tú.
          </p>
        )}
        <FilaAyuda />
      </div>
    </PaginaConVuelta>
  )
}
