import type { ReactNode } from 'react'
import { pedirConfirmacion } from '../../../shell/avisos/avisos.ts'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Vacio } from '../../../shell/kit/estados.tsx'
import { type Amigo, type Persona, quitarAmistad } from '../../cuenta/amigos.ts'
import { ActoConPersona } from './ActoConPersona.tsx'
import { FilaHermano } from './FilaHermano.tsx'
import type { MisHermanos } from './usarMisHermanos.ts'

/** Los que se ven hasta que se pide la lista entera: debajo de ella hay más cosas. */
const PRIMEROS = 12

interface Props extends Pick<MisHermanos, 'yo' | 'amigos' | 'enComun'> {
  /** La lista entera, por larga que sea. */
  todos: boolean
  alVerTodos: () => void
  onAbrir: (uid: string) => void
}

export function GruposDeHermanos({ yo, amigos, enComun, todos, alVerTodos, onAbrir }: Props) {
  const con = (estado: Amigo['estado']) => amigos.filter(amigo => amigo.estado === estado)
  const aceptados = con('aceptada')
  const seVen = todos ? aceptados : aceptados.slice(0, PRIMEROS)

  // Received requests count here too: if they are the only entries, this is skipped and both
  // groups below come out empty.
  if (amigos.length === 0) {
    return (
      <Vacio>
        Todavía no tienes a nadie. Pásale tu nombre de usuario — <b className="ahora">@{yo.usuario}</b> — a un
        hermano y que te busque.
      </Vacio>
    )
  }
  return (
    <>
      <Grupo nombre="tus hermanos">
        {seVen.map(amigo => (
          <FilaHermano key={amigo.uid} amigo={amigo} onAbrir={onAbrir}>
            <ActoConPersona nombre={amigo.nombre} hacer={() => quitar(yo, amigo)}>
              quitar
            </ActoConPersona>
          </FilaHermano>
        ))}
      </Grupo>
      {seVen.length < aceptados.length && (
        <button type="button" className="palabra toque" onClick={alVerTodos}>
          Ver los {aceptados.length}
        </button>
      )}
      <Grupo nombre="esperando respuesta">
        {con('enviada').map(amigo => (
          <FilaHermano key={amigo.uid} amigo={amigo} enComun={enComun[amigo.uid]} onAbrir={onAbrir}>
            <ActoConPersona nombre={amigo.nombre} hacer={() => quitarAmistad(yo.uid, amigo.uid)}>
              deshacer
            </ActoConPersona>
          </FilaHermano>
        ))}
      </Grupo>
    </>
  )
}

function Grupo({ nombre, children }: { nombre: string; children: ReactNode[] }) {
  // `children` is the array made by `map`, so a group without people loses its heading as well.
  if (children.length === 0) return null
  return (
    <section className="arriba">
      <Etiqueta como="h3">{nombre}</Etiqueta>
      <ul className="lista [--spacing-margen:60px]">{children}</ul>
    </section>
  )
}

/** Una solicitud se vuelve a mandar; una amistad tendría que aceptarla otra vez el otro. */
async function quitar(yo: Persona, { uid, nombre }: Amigo) {
  if (await pedirConfirmacion(`¿Quitar a ${nombre} de tus hermanos?`, { si: 'Quitar' }))
    await quitarAmistad(yo.uid, uid)
}
