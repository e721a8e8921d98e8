import { create } from 'zustand'
import { nombraAlguno } from '../../personas/actividad/publicar.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { claveDe, type Versos } from './subrayar.ts'

const CLAVE = 'pradelo.biblia.gustan'

/** Lo que le gustó, como se cuenta a los hermanos: «JOH-3-16_17». Sin cuenta también, y sólo en este teléfono. */
export const usarGustados = create<{ claves: readonly string[] }>(() => {
  const guardadas = leerLocalJson<unknown>(CLAVE, [])
  return { claves: Array.isArray(guardadas) ? guardadas.filter(clave => typeof clave === 'string') : [] }
})

function poner(claves: readonly string[]) {
  usarGustados.setState({ claves })
  guardarLocal(CLAVE, JSON.stringify(claves))
}

type Cuales = Pick<Versos, 'cod' | 'cap' | 'versos'>

const nombra = (clave: string, { cod, cap, versos }: Cuales) => {
  const capitulo = `${cod}-${cap}-`
  return clave.startsWith(capitulo) && nombraAlguno(clave.slice(capitulo.length), versos)
}

/** Si le gustan todos esos. */
export const gustan = (claves: readonly string[], cuales: Cuales) =>
  cuales.versos.every(v => claves.some(clave => nombra(clave, { ...cuales, versos: [v] })))

export const guardarGustado = (versos: Cuales) => poner([...usarGustados.getState().claves, claveDe(versos)])

/** Devuelve las que se quitaron. */
export function olvidarGustados(cuales: Cuales): string[] {
  const { claves } = usarGustados.getState()
  poner(claves.filter(clave => !nombra(clave, cuales)))
  return claves.filter(clave => nombra(clave, cuales))
}
