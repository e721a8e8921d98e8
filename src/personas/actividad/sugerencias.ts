import type { Amigo } from '../cuenta/amigos.ts'
import { amigosEnComun } from '../cuenta/amigosEnComun.ts'
import { leerPerfil, type PerfilUsuario } from '../cuenta/perfil.ts'
import { leerBloqueados } from '../muro/convivencia.ts'
import type { EntradaActividad } from './leer.ts'

export interface Sugerencia {
  perfil: PerfilUsuario
  /** Cuántos hermanos suyos lo son también míos. */
  comunes: number
}

const VIGENCIA_SUGERENCIAS = 30 * 60_000
const MAX_CANDIDATOS = 12
let memoria: { yo: string; en: number; lista: Sugerencia[] } | undefined

/** A quiénes puede conocer. Durante media hora son los mismos, menos con quienes ya haya algo y los bloqueados. */
export async function sugerirHermanos(
  yo: string,
  amigos: Amigo[],
  recientes: EntradaActividad[],
): Promise<Sugerencia[]> {
  const bloqueados = leerBloqueados()
  if (memoria?.yo !== yo || Date.now() - memoria.en >= VIGENCIA_SUGERENCIAS) {
    memoria = { yo, en: Date.now(), lista: await calcularSugerencias(yo, amigos, recientes) }
  }
  const { lista } = memoria
  const sobran = new Set([...amigos.map(({ uid }) => uid), ...(await bloqueados)])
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
