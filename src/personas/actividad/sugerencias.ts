import { pregunta } from '../../shell/cargar/pregunta.ts'
import { type Amigo, listarAmigos } from '../cuenta/amigos.ts'
import { amigosEnComun } from '../cuenta/amigosEnComun.ts'
import { leerPerfil, type PerfilUsuario } from '../cuenta/perfil.ts'
import { leerBloqueados } from '../muro/convivencia.ts'
import { type EntradaActividad, leerActividadReciente } from './leer.ts'

export interface Sugerencia {
  perfil: PerfilUsuario
  /** Cuántos hermanos suyos lo son también míos. */
  comunes: number
}

const MAX_CANDIDATOS = 12

const sugeridosA = pregunta(
  async (yo: string) => calcularSugerencias(yo, await listarAmigos(yo), await leerActividadReciente()),
  { dura: 30 * 60_000 },
)

/** A quiénes puede conocer. Durante media hora son los mismos, menos con quienes ya haya algo y los bloqueados. */
export async function sugerirHermanos(yo: string): Promise<Sugerencia[]> {
  const [lista, amigos, bloqueados] = await Promise.all([sugeridosA(yo), listarAmigos(yo), leerBloqueados()])
  const sobran = new Set([...amigos.map(({ uid }) => uid), ...bloqueados])
  return lista.filter(({ perfil }) => !sobran.has(perfil.uid))
}

/** Salen de quienes han contado algo hace poco: las listas de miembros no las ve cualquiera. */
export async function calcularSugerencias(
  yo: string,
  amigos: Amigo[],
  recientes: EntradaActividad[],
): Promise<Sugerencia[]> {
  const conocidos = new Set([yo, ...amigos.map(({ uid }) => uid)])
  const autores = new Set(recientes.map(({ uid }) => uid))
  const candidatos = [...autores].filter(uid => !conocidos.has(uid)).slice(0, MAX_CANDIDATOS)

  const examinados = await Promise.all(
    candidatos.map(async uid => {
      const [perfil, comunes] = await Promise.all([
        leerPerfil(uid).catch(() => null),
        amigosEnComun(uid, amigos, false).catch(() => []),
      ])
      return { perfil, comunes: comunes.length }
    }),
  )
  return examinados
    .filter((uno): uno is Sugerencia => Boolean(uno.perfil?.usuario))
    .sort(
      (una, otra) => otra.comunes - una.comunes || una.perfil.nombre.localeCompare(otra.perfil.nombre, 'es'),
    )
}
