import { COMUNIDADES, comunidadDe, type IdComunidad } from '../../shell/comunidades.ts'

/**
 * Lo que alguien iba a hacer y tuvo que dejar para crear antes su cuenta o su perfil. `cita`: ya tiene la alarma de esa
 * comunidad, y a su hora vendrá a escuchar; ser parte lo pide quien quiera leer o hablar.
 */
export type AQueVenia = { unirse: IdComunidad } | { cita: IdComunidad } | InvitadoASala

/** Llegó por el enlace de una sala. `de`: cómo se llama quien se lo mandó, según el propio enlace. */
export interface InvitadoASala {
  sala: string
  de?: string
  /** Tocó entrar en la llamada, y no sólo verla. */
  conVoz?: boolean
}

const CLAVE = 'pradelo.a-que-venia'

/** Vale mientras la pestaña siga abierta. */
export function recordarAQueVenia(que: AQueVenia) {
  try {
    sessionStorage.setItem(CLAVE, JSON.stringify(que))
  } catch {
    // Sin sitio donde apuntarlo, tendrá que volver por su pie.
  }
}

export function aQueVenia(): AQueVenia | null {
  try {
    return JSON.parse(sessionStorage.getItem(CLAVE) ?? 'null')
  } catch {
    return null
  }
}

export function olvidarAQueVenia() {
  try {
    sessionStorage.removeItem(CLAVE)
  } catch {
    // Tampoco se pudo apuntar.
  }
}

/** La comunidad a la que iba a unirse. */
export function veniaAUnirse(): IdComunidad | undefined {
  const que = aQueVenia()
  return que && 'unirse' in que ? que.unirse : undefined
}

/** El sitio al que iba: «Oración y ayuno», o la sala, si no es de ninguna comunidad. */
export function adondeIba(): string | undefined {
  const que = aQueVenia()
  if (!que) return undefined
  if ('cita' in que) return 'Hoy, con tu alarma'
  const comunidad =
    'unirse' in que ? comunidadDe(que.unirse) : COMUNIDADES.find(({ canal }) => canal === que.sala)
  return comunidad ? `«${comunidad.nombre}»` : 'la sala'
}
