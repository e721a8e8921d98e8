/*
 * Shows incoming friend requests, each with an action to accept it, and opens the requester's
 * profile when a row asks for it. Accepting does not remove the row here; it goes once `amigos` no
 * longer carries that person as 'recibida'.
 */
import { useState } from 'react'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { PerfilDeHermano } from '../../actividad/PerfilDeHermano.tsx'
import { agregarOAceptar } from '../../cuenta/amigos.ts'
import { usarBloqueados } from '../../muro/convivencia.ts'
import { ActoConPersona } from './ActoConPersona.tsx'
import { FilaHermano } from './FilaHermano.tsx'
import type { MisHermanos } from './usarMisHermanos.ts'

/** Quien espera respuesta va delante de todo lo demás. Si no hay nadie, no ocupa; a quien bloqueó no se le ve. */
export function TeHanPedido({ yo, amigos, enComun }: MisHermanos) {
  // The profile is rendered beside the section and depends only on this uid, so it stays open even
  // if the list empties meanwhile.
  const [abierto, setAbierto] = useState<string>()
  const bloqueados = usarBloqueados()
  // The heading depends on this filtered list, so a single request from a blocked person leaves no
  // trace of the section.
  const esperan = amigos.filter(({ uid, estado }) => estado === 'recibida' && !bloqueados.includes(uid))
  return (
    <>
      {esperan.length > 0 && (
        <section className="mb-6">
          <Etiqueta como="h2">te han pedido</Etiqueta>
          <ul className="lista [--spacing-margen:60px]">
            {esperan.map(amigo => (
              <FilaHermano key={amigo.uid} amigo={amigo} enComun={enComun[amigo.uid]} onAbrir={setAbierto}>
                <ActoConPersona
                  className="acto ahora"
                  nombre={amigo.nombre}
                  hacer={() => agregarOAceptar(yo, amigo)}
                >
                  Aceptar
                </ActoConPersona>
              </FilaHermano>
            ))}
          </ul>
        </section>
      )}
      {abierto && <PerfilDeHermano uid={abierto} onCerrar={() => setAbierto(undefined)} />}
    </>
  )
}
