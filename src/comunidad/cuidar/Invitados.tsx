/*
 * Manages who is invited to the weekly meeting: a search to add people and, below it, the current
 * list to remove them from. Both parts read the same loaded list, so a successful change updates
 * the search results, the rows and the count in the header together. Each change is sent first and
 * applied to the list on screen only after it succeeds.
 */
import type { PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import { ActoConPersona } from '../../personas/pantallaCuenta/hermanos/ActoConPersona.tsx'
import { FilaHermano } from '../../personas/pantallaCuenta/hermanos/FilaHermano.tsx'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { type Invitado, invitar, listarInvitados, quitarInvitado } from '../comunidades/membresia.ts'
import { BuscarPersona } from './BuscarPersona.tsx'

/** Quién puede entrar en la reunión semanal. */
export function Invitados({ onCerrar }: { onCerrar: () => void }) {
  // `cambiar` edits the list already on screen, while `repetir` asks for it again.
  const { valor: invitados, fase, repetir, cambiar } = usarCarga(listarInvitados, [])

  // The row is added at once with this device's clock as `en`, and the list is then requested
  // again to bring the stored data. If `invitar` fails, the list is untouched and only the notice
  // appears.
  async function invitarA({ uid, nombre, usuario }: PerfilUsuario) {
    try {
      await invitar({ uid, nombre, usuario })
      cambiar(lista => [...lista, { uid, nombre, usuario, en: Date.now() }])
      repetir()
      mostrarAviso(`${nombre} ya está invitado: verá la reunión en Juntos.`)
    } catch {
      mostrarAviso('No se pudo invitar. Mira tu conexión.')
    }
  }

  // Declining the question ends here with nothing sent. After a successful removal the row is
  // filtered out by uid, without loading the list again.
  async function quitar({ uid, nombre }: Invitado) {
    const texto = `¿Quitar la invitación a ${nombre}? Ya no podrá entrar a la reunión, y sale de sus células.`
    if (!(await pedirConfirmacion(texto, { si: 'Quitar' }))) return
    try {
      await quitarInvitado(uid)
      cambiar(lista => lista.filter(otro => otro.uid !== uid))
    } catch {
      mostrarAviso('No se pudo. Mira tu conexión y vuelve a probar.')
    }
  }

  // Search results are matched against the list by uid, so a person just invited changes from the
  // button to "✓ invitado" without searching again.
  return (
    <PaginaConVuelta
      titulo="Invitados a la reunión semanal"
      nota={invitados && `${cuantos(invitados.length)} · sólo ellos la ven y entran`}
      volverA="Juntos"
      alCerrar={onCerrar}
    >
      <BuscarPersona
        nombre="Buscar a quién invitar"
        acto={persona =>
          invitados?.some(({ uid }) => uid === persona.uid) ? (
            <span className="acto nota">✓ invitado</span>
          ) : (
            <ActoConPersona className="acto" nombre={persona.nombre} hacer={() => invitarA(persona)}>
              Invitar
            </ActoConPersona>
          )
        }
      />
      <section className="grupo">
        <Etiqueta como="h2">invitados</Etiqueta>
        {fase === 'cargando' && <Espera />}
        {fase === 'fallo' && (
          <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudo cargar.</Perdido>
        )}
        {invitados?.length === 0 && <p className="mt-3">Todavía no has invitado a nadie.</p>}
        <ul className="lista [--spacing-margen:60px]">
          {invitados?.map(invitado => (
            <FilaHermano key={invitado.uid} amigo={invitado}>
              <ActoConPersona nombre={invitado.nombre} hacer={() => quitar(invitado)}>
                Quitar
              </ActoConPersona>
            </FilaHermano>
          ))}
        </ul>
      </section>
    </PaginaConVuelta>
  )
}

/**
 * Singular for exactly one; zero takes the plural, "0 invitados".
 */
const cuantos = (total: number) => (total === 1 ? '1 invitado' : `${total} invitados`)
