/*
 * Sums up the room in very little space: its name, a face, who is speaking and one's own
 * situation. Each piece comes from its own selector over the room state, and the texts are worked
 * out by plain functions below.
 */
import Headphones from 'lucide-react/icons/headphones'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { type EnSala, losQueHablan, miPersona, usarEnSala } from '../../salas/enSala/estado.ts'
import { microAbierto } from '../../salas/voz/reglasMicro.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { nombreDeSala } from '../nombres.ts'

/** La sala del tamaño de un sello: quién habla, y cómo estoy yo. */
export function SalaMinimizada() {
  const nombre = usarEnSala(nombreDeSala)
  // The first of the same list quienesHablan uses, so face and name belong to the same person;
  // with nobody speaking, headphones take its place.
  const habla = usarEnSala(sala => losQueHablan(sala)[0])
  const quienes = usarEnSala(quienesHablan)
  const { texto, clase } = usarEnSala(comoEstoy)
  return (
    <>
      <small className="una-linea">{nombre}</small>
      {habla ? <CaraConFoto {...habla} habla /> : <Headphones className="nadie-habla" />}
      <b className="una-linea">{quienes}</b>
      <small className={clase}>{texto}</small>
    </>
  )
}

/**
 * With three speaking it gives the first and «y 2 más»; with none, how many are inside.
 */
function quienesHablan(sala: EnSala): string {
  const [primero, ...otros] = losQueHablan(sala)
  if (!primero) return `${sala.gente.length} dentro`
  const quien = primero.uid === sala.yo.uid ? 'Tú' : primerNombre(primero.nombre)
  return otros.length > 0 ? `${quien} y ${otros.length} más` : quien
}

/**
 * Being able to speak comes first: a raised hand is only mentioned while sala.habla is false.
 */
function comoEstoy(sala: EnSala): { texto: string; clase?: string } {
  if (sala.habla) {
    return microAbierto(sala)
      ? { texto: 'Tu micro está abierto', clase: 'vivo' }
      : { texto: 'Tu micro está cerrado', clase: 'perdido' }
  }
  return miPersona(sala)?.mano ? { texto: '✋ Pediste la palabra', clase: 'ahora' } : { texto: 'Escuchando' }
}
