import { existsSync, readdirSync, readFileSync } from 'node:fs'
import type { Configuracion } from '../../src/shell/configuracion.ts'

/** Lo que sólo necesitan las páginas sueltas. Lo que falta no se promete en ellas. */
export interface AjustesDelSitio {
  /** El correo de quien lleva esta instalación. */
  contacto?: string
  /** La prueba cerrada de la tienda: su página, y el grupo donde se apuntan quienes prueban. */
  pruebaEnLaTienda?: string
  grupoDePrueba?: string
  /** El identificador de Android de Mundo Pradelo, y de dónde se baja. */
  mundo?: { paquete: string; descarga: string }
}

export type Ajustes = Partial<Configuracion> & { paginas?: AjustesDelSitio }

/** Los de esta instalación: `configuracion.json`, junto a package.json. Sin él, todo es de este servidor. */
export function leerAjustes(): Ajustes {
  const escritos = existsSync('configuracion.json')
    ? JSON.parse(readFileSync('configuracion.json', 'utf8'))
    : {}
  const tutoriales = existsSync(TUTORIALES) ? tutorialesEn(readdirSync(TUTORIALES)) : {}
  return Object.keys(tutoriales).length ? { ...escritos, tutoriales } : escritos
}

const TUTORIALES = 'publico/tutorial'

/** «tutorial-sala-3.mp4» es el de la sala, grabado por tercera vez. Vale la última. */
export function tutorialesEn(archivos: string[]): Record<string, string> {
  const versiones = archivos.flatMap(archivo => {
    const [, nombre, version] = /^tutorial-([a-z]+)-(\d+)\.mp4$/.exec(archivo) ?? []
    return nombre ? [[nombre, version]] : []
  })
  return Object.fromEntries(versiones.sort(([, una], [, otra]) => Number(una) - Number(otra)))
}
