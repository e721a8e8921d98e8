import { soyMiembroDe } from '../comunidad/comunidades/membresia.ts'
import { conPlazo } from '../nube/conexion.ts'
import { leerMiAsistencia, marcarAsistencia } from '../personas/asistencia/asistencia.ts'
import { puedoModerar, soyDueno } from '../personas/cuenta/moderar.ts'
import { cumplirReunion } from '../rutina/marcar.ts'
import { comunidadDeCanal } from '../shell/comunidades.ts'
import type { EntradaSala, FichaSala, PersonaEnSala, QuienSoy } from './tipos.ts'

/**
 * Lo que la lista de la sala dirá de quien llega, y cómo quedaron sus escudos. Si hay reunión, anota que vino. No falla:
 * lo que no se pueda saber, falta.
 */
export async function llegarA(sala: FichaSala | null, quien: QuienSoy) {
  const [{ ficha, escudo }, modera] = await Promise.all([asistirA(sala, quien), aTiempo(comoModero())])
  const { nombre, usuario, foto } = quien
  return {
    ficha: { nombre, usuario, foto: foto || undefined, mano: false, palabra: false, modera, ...ficha },
    escudo,
  }
}

interface Asistente {
  ficha: Racha & Pick<PersonaEnSala, 'oyente'>
  escudo?: EntradaSala['escudo']
}

async function asistirA(sala: FichaSala | null, quien: QuienSoy): Promise<Asistente> {
  if (sala?.tipo === 'subgrupo') {
    // A la reunión ya vino por la sala principal.
    const { id } = comunidadDeCanal(sala.padre ?? '')
    return { ficha: rachaDe(await aTiempo(leerMiAsistencia(id))) }
  }
  if (sala?.tipo !== 'devocional') return { ficha: {} }

  cumplirReunion(sala.canal)
  const { id } = comunidadDeCanal(sala.canal)
  // Mientras no conste que no es de la comunidad, cuenta como uno más de ella.
  const oyente = sala.anfitrion !== quien.uid && (await soyMiembroDe(id)) === false
  const asistencia = await aTiempo(marcarAsistencia(quien, id, oyente ? 'oyentes' : 'asistencia'))
  const ficha = { ...rachaDe(asistencia), ...(oyente && { oyente }) }
  if (!asistencia) return { ficha }
  const { usados, ganado, escudos, racha } = asistencia
  return { ficha, escudo: { usados, ganado, escudos, racha } }
}

type Racha = Pick<PersonaEnSala, 'racha' | 'faltas' | 'mejor'>
const rachaDe = (asistencia?: Racha | null): Racha => ({
  racha: asistencia?.racha,
  faltas: asistencia?.faltas,
  mejor: asistencia?.mejor,
})

async function comoModero(): Promise<PersonaEnSala['modera']> {
  if (await soyDueno()) return 'admin'
  return (await puedoModerar()) ? 'mod' : undefined
}

/** Nadie espera fuera por su racha: lo que tarde más se queda sin saber. */
function aTiempo<T>(espera: Promise<T>): Promise<T | undefined> {
  return conPlazo(espera, 8000).catch(() => undefined)
}
