import type { Presente } from '../comunidad/comunidades/presencia.ts'
import { enchufarse } from './enchufe.ts'
import { personaDe, verQuienEsta } from './gente.ts'
import type { PersonaEnSala } from './tipos.ts'

/** Lo que se espera al portero. No todos saben decir quién hay, y de ninguno depende que se vea a los demás. */
const PLAZO_MS = 5000

export interface Avisos {
  /** `miran`, quienes la tienen abierta sin estar en la llamada; sólo los conoce el portero. */
  avisar(gente: PersonaEnSala[], miran?: Presente[]): void
  fallar(error: unknown): void
  /** Ni el portero ni la base contestan. */
  alNoSaber(): void
}

/**
 * Sigue a los de una sala. Lo cuenta el portero, que los oye a todos: en una sala grande, un documento por persona sería un
 * aviso a cada una por cada cosa que haga otra. Mientras él no lo cuente, se mira en la base con `verEnLaBase`.
 */
export function seguirALosDeLaSala(
  canal: string,
  { avisar, fallar, alNoSaber }: Avisos,
  verEnLaBase = verQuienEsta,
): () => void {
  const fichas = new Map<string, Record<string, unknown>>()
  let dejarLaBase: (() => void) | undefined
  let espera: ReturnType<typeof setTimeout>

  function esperarAlPortero() {
    clearTimeout(espera)
    espera = setTimeout(mirarEnLaBase, PLAZO_MS)
  }

  function mirarEnLaBase() {
    const porLaBase = (gente: PersonaEnSala[]) => {
      clearTimeout(espera)
      avisar(gente)
    }
    dejarLaBase ??= verEnLaBase(canal, porLaBase, fallar)
    espera = setTimeout(alNoSaber, PLAZO_MS)
  }

  function yaLoCuenta() {
    clearTimeout(espera)
    dejarLaBase?.()
    dejarLaBase = undefined
  }

  const enchufe = enchufarse(canal, {
    alAbrir: () => enchufe.decir({ q: 1 }),
    alCortarse: esperarAlPortero,
    alOir({ todos, g, x }) {
      if (!Array.isArray(g)) return
      yaLoCuenta()
      if (todos) fichas.clear()
      for (const { uid, ...cambios } of g) fichas.set(uid, { ...fichas.get(uid), ...cambios })
      for (const uid of Array.isArray(x) ? x : []) fichas.delete(uid)
      contar()
    },
  })

  function contar() {
    const gente: PersonaEnSala[] = []
    const miran: Presente[] = []
    for (const [uid, ficha] of fichas) {
      const persona = personaDe(uid, ficha)
      const sinRed = ficha.sinRed === true
      if (persona.entro > 0) gente.push(persona)
      else miran.push({ uid, nombre: persona.nombre || 'Alguien', enLlamada: false, sinRed })
    }
    // Por orden de llegada: los que se ven primero son siempre los mismos, y el mismo orden lo ven todos.
    gente.sort((una, otra) => una.entro - otra.entro || (una.uid < otra.uid ? -1 : 1))
    avisar(gente, miran)
  }

  esperarAlPortero()
  return () => {
    yaLoCuenta()
    enchufe.cerrar()
  }
}
