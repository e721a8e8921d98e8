/*
 * Lets the person calling pick who to ring by name among those not yet in the room. The community
 * list is loaded once per community, then narrowed by who is inside and by the search text. Ticks
 * are kept by uid apart from both filters, so searching for another name does not lose them. The
 * button passes on only ticked people who are still absent, and it stays disabled with none or
 * with more than the allowed number.
 */
import { useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { DEVOCIONAL, type IdComunidad } from '../../shell/comunidades.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Casilla } from '../../shell/kit/encender.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { sinTildes } from '../../shell/textos.ts'
import { listarMiembros } from '../comunidades/membresia.ts'
import { listarLlamada5, type MiembroLlamada5 } from './llamada5.ts'
import { esDeMadrugada, POR_SU_NOMBRE_MAX, sinLlamada5 } from './quien.ts'

interface Props {
  comunidad: IdComunidad
  /** Los que ya están en la sala, y quien llama. */
  dentro: string[]
  /**
   * While true the button is blocked, so the same call cannot be sent twice from here.
   */
  llamando: boolean
  onLlamar: (solo: string[]) => void
}

/** Los que faltan, uno por uno: a quien se llama por su nombre le suena a cualquier hora. */
export function LlamarAAlgunos({ comunidad, dentro, llamando, onLlamar }: Props) {
  const { valor, fase, repetir } = usarCarga(() => traer(comunidad), [comunidad])
  const [busca, setBusca] = useState('')
  const [marcados, setMarcados] = useState<string[]>([])
  // The selector returns a yes or no, and the note under the names depends on it: outside the
  // early hours nobody is marked.
  const deMadrugada = usarMinuto(ahora => esDeMadrugada(ahora.getTime()))

  if (fase === 'cargando') return <Espera>Cargando la comunidad…</Espera>
  // Reached once loading is over, so having no value here means that the list could not be read.
  if (!valor)
    return (
      <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
        No se pudo cargar la lista. Mira tu conexión.
      </Perdido>
    )

  // Worked out on each render, so someone who enters the room leaves the list without loading it
  // again.
  const faltan = valor.filter(({ uid }) => !dentro.includes(uid))
  // Accents are removed from both sides, so «maria» finds «María». An empty search matches
  // everyone.
  const buscado = sinTildes(busca.trim())
  // The name and the username are searched as one text, which also finds people who have no name.
  const visibles = faltan.filter(({ nombre, usuario }) => sinTildes(`${nombre} ${usuario}`).includes(buscado))
  // Puede haber entrado después de marcarlo.
  const solo = marcados.filter(uid => faltan.some(uno => uno.uid === uid))
  // Works on all the ticks, not on solo. With a and b ticked and b already inside, the button says
  // «Llamar a 1», but b is still ticked if they leave the room.
  const marcar = (uid: string) =>
    setMarcados(marcados.includes(uid) ? marcados.filter(otro => otro !== uid) : [...marcados, uid])

  // Judged before the search, so an empty community list is not confused with a name that was not
  // found.
  if (faltan.length === 0) return <p className="nota">No falta nadie.</p>
  return (
    <>
      <Entrada
        type="search"
        aria-label="Buscar un nombre"
        placeholder="Buscar un nombre…"
        value={busca}
        onInput={({ currentTarget }) => setBusca(currentTarget.value)}
      />
      {visibles.length === 0 && <p className="nota mt-3">Nadie con ese nombre.</p>}
      {visibles.map(uno => (
        <Casilla key={uno.uid} checked={marcados.includes(uno.uid)} onChange={() => marcar(uno.uid)}>
          {uno.nombre || `@${uno.usuario}`}
          {deMadrugada && sinLlamada5(uno) && <small>{porQueNoLeSuena(uno)}</small>}
        </Casilla>
      ))}
      <Boton
        ancho
        className="mt-4"
        deshabilitado={
          llamando ||
          (solo.length === 0 && 'Marca a quién llamar.') ||
          (solo.length > POR_SU_NOMBRE_MAX && `De una vez, ${POR_SU_NOMBRE_MAX} como mucho.`)
        }
        onClick={() => onLlamar(solo)}
      >
        {llamando ? 'Llamando…' : solo.length > 0 ? `Llamar a ${solo.length}` : 'Marca a quién llamar'}
      </Boton>
    </>
  )
}

type Integrante = Pick<MiembroLlamada5, 'uid' | 'nombre' | 'usuario' | 'llamada5' | 'motivo5' | 'excluido'>

/**
 * Only the devotional community has choices about the early call. For the others, excluido is set
 * to false and llamada5 and motivo5 are left out, so both sources fit the same type.
 */
const traer = async (comunidad: IdComunidad): Promise<Integrante[]> =>
  comunidad === DEVOCIONAL.id
    ? listarLlamada5()
    : (await listarMiembros(comunidad)).map(({ uid, nombre, usuario }) => ({
        ...{ uid, nombre, usuario },
        excluido: false,
      }))

function porQueNoLeSuena({ llamada5, motivo5 }: Integrante): string {
  // Called only for people whom sinLlamada5 has picked out, so anyone who did not refuse is taken
  // to have had the call removed.
  if (llamada5 !== 'no') return 'A las 5 no le suena: se le quitó'
  return `A las 5 eligió que no${motivo5 ? `: «${motivo5}»` : ''}`
}
