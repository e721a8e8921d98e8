/*
 * Lays out the meetings section: the person's communities, the other live meetings, whatever the
 * parent inserts, and the groups and networks. Invalid addresses are filtered out before listing.
 * Taps on the other meetings and on the links meet in abrir, which enters a room inside the app or
 * hands the address to the phone. When the phone does not open it, the address is kept in state
 * and a sheet offers it for copying.
 */
import { type ReactNode, useState } from 'react'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Vacio } from '../../shell/kit/estados.tsx'
import { type ConfigComunidad, enlaceValido } from '../comunidades/configuracion.ts'
import { horaDeFinLocal, ordenarReuniones, type Reunion, salaDeEnlace } from '../comunidades/reuniones.ts'
import { TusComunidades } from '../comunidades/TusComunidades.tsx'
import { EnlaceSinAbrir } from './EnlaceSinAbrir.tsx'
import { GruposYRedes } from './GruposYRedes.tsx'
import { TarjetaReunion } from './TarjetaReunion.tsx'

export interface PropsReuniones {
  comunidad: ConfigComunidad
  /** Se están pidiendo las novedades. */
  buscando: boolean
  ahora: Date
  onIrACuenta: () => void
  onPonerEnRutina: (reunion: Reunion) => void
  /** Abre lo que hoy se leyó en la de madrugada, si ya está. */
  onLeer?: () => void
  /** Sin él no se ofrece entrar en ninguna sala. */
  onEntrarEnSala?: (canal: string, nombre?: string, fin?: string) => void
  /** Entre lo demás hay salas abiertas, o se puede abrir una. */
  haySalas?: boolean
  /** Lo demás que hay en común, entre las reuniones y los grupos. */
  children?: ReactNode
}

export function SeccionReuniones({
  comunidad,
  buscando,
  ahora,
  onEntrarEnSala,
  haySalas,
  children,
  ...acciones
}: PropsReuniones) {
  // The address that failed to open; while it is empty the sheet is not shown.
  const [sinAbrir, setSinAbrir] = useState('')
  // An ordinary link passes; a room passes only when the parent gave a way to enter rooms.
  const seAbre = (url: string) => !salaDeEnlace(url) || onEntrarEnSala !== undefined

  const reuniones = comunidad.reuniones.filter(({ url }) => enlaceValido(url))
  // Meetings held in a community's own room are left out of this list. TusComunidades receives the
  // whole list of meetings, these included.
  const otras = reuniones.filter(({ url }) => !CANALES.includes(salaDeEnlace(url)))
  // A room that cannot be entered disappears from the links, whereas a meeting in such a room
  // stays listed without an action, since its hour is still of use.
  const enlaces = comunidad.enlaces.filter(({ url }) => enlaceValido(url) && seAbre(url))

  // Links from GruposYRedes arrive without a meeting, so their room is entered with neither name
  // nor end time. A room without onEntrarEnSala does not get here, because seAbre has already held
  // it back in both lists.
  async function abrir(url: string, reunion?: Reunion) {
    const sala = salaDeEnlace(url)
    if (sala && onEntrarEnSala) {
      onEntrarEnSala(sala, reunion?.nombre, reunion && horaDeFinLocal(reunion, ahora))
    } else if (!(await abrirEnlace(url))) setSinAbrir(url)
  }

  // The empty notice counts all valid meetings and not just otras, so a meeting in a community's
  // room is enough to silence it, as is haySalas. While the search runs it says so instead of
  // declaring the place empty.
  return (
    <>
      <TusComunidades reuniones={comunidad.reuniones} ahora={ahora} onEntrar={onEntrarEnSala} {...acciones} />
      {otras.length > 0 && (
        <section className="grupo">
          <Etiqueta como="h2">reuniones en vivo</Etiqueta>
          <div className="lista corta">
            {ordenarReuniones(otras, ahora).map(reunion => (
              <TarjetaReunion
                key={reunion.id}
                reunion={reunion}
                ahora={ahora}
                onEntrar={seAbre(reunion.url) ? () => abrir(reunion.url, reunion) : undefined}
                onPonerEnRutina={
                  salaDeEnlace(reunion.url) ? () => acciones.onPonerEnRutina(reunion) : undefined
                }
              />
            ))}
          </div>
        </section>
      )}
      {children}
      {reuniones.length + enlaces.length === 0 && !haySalas && (
        <div className="grupo">
          <Vacio>
            {buscando
              ? 'Buscando…'
              : 'Todavía no hay grupos ni reuniones publicados. Vuelve a mirar en un rato.'}
          </Vacio>
        </div>
      )}
      {enlaces.length > 0 && <GruposYRedes enlaces={enlaces} onAbrir={abrir} />}
      {sinAbrir && <EnlaceSinAbrir url={sinAbrir} alCerrar={() => setSinAbrir('')} />}
    </>
  )
}

/**
 * Typed with null so that includes accepts what salaDeEnlace gives for a link that is not a room.
 * It can sit below the component because it is read at render time, once the module has loaded.
 */
const CANALES: (string | null)[] = COMUNIDADES.map(({ canal }) => canal)
