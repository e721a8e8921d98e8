import { create } from 'zustand'
import { type SolicitudDeEntrada, usarPendientes } from '../../comunidad/comunidades/solicitudes.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { comunidadDe, usarEnSala } from '../../salas/enSala/estado.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { abrirHoja } from '../hojas/hojas.ts'

const NADIE: SolicitudDeEntrada[] = []

/** Quienes piden entrar en la comunidad de esta sala. Sólo lo ve quien puede decidirlo. */
export function usarEsperan(): SolicitudDeEntrada[] {
  const decido = usarEnSala(sala => sala.derechos.dueno && comunidadDe(sala).id === DEVOCIONAL.id)
  const pendientes = usarPendientes(({ pendientes }) => pendientes)
  return decido ? pendientes : NADIE
}

/** De qué momento es la última que se miró: a quien la dejó para luego no se le quita el renglón de la reunión. */
const usarMirado = create<{ hasta: number }>(() => ({ hasta: 0 }))

export const usarPideEntrar = () => {
  const hasta = usarMirado(({ hasta }) => hasta)
  return usarEsperan().some(({ en }) => en > hasta)
}

export function PideEntrar() {
  const esperan = usarEsperan()
  const quien =
    esperan.length === 1
      ? `${primerNombre(esperan[0].nombre) || 'Alguien'} pide entrar`
      : `${esperan.length} piden entrar`

  function mirar() {
    usarMirado.setState({ hasta: Math.max(...esperan.map(({ en }) => en)) })
    abrirHoja('entradas')
  }

  return (
    <div className="entre">
      <b>{quien}</b>
      <Anuncio>{`${quien} en la comunidad`}</Anuncio>
      <button type="button" className="palabra toque" onClick={mirar}>
        Decidir
      </button>
    </div>
  )
}
