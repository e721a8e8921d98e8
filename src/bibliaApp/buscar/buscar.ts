import { enOtroTurno } from '../../shell/movimiento/enOtroTurno.ts'
import { LIBROS, type Libro } from '../libros.ts'
import { cargarLibroCompleto, type LibroCargado } from '../texto/cargar.ts'
import { hastaDe, plano } from '../texto/versos.ts'
import { type IdVersion, versionBiblia } from '../versiones.ts'

export interface Hallazgo {
  libro: Libro
  cap: number
  v: number
  /** El último del grupo que empieza en `v`, donde la traducción los une. */
  hasta: number
  texto: string
}

export interface ResultadoBusqueda {
  hallazgos: readonly Hallazgo[]
  hayMas: boolean
}

interface Opciones {
  version?: IdVersion
  maximo?: number
  /** Tras cada libro: cuántos van, de cuántos, y todo lo hallado hasta ahí. */
  alAvanzar?: (hechos: number, total: number, hallazgos: readonly Hallazgo[]) => void
  /** Se pregunta antes de cada libro: a quien ya no espera la respuesta no se le sigue buscando. */
  cancelada?: () => boolean
}

/** Mientras se mira un libro, ya vienen los siguientes. */
const VIENEN_A_LA_VEZ = 6
/** Lo que se busca de un tirón, en milisegundos: entre tirones, la página atiende a quien la toca. */
const TIRON = 8

/** Los versículos que tienen todas las palabras, en cualquier orden y también dentro de otras, en el orden de la Biblia. */
export async function buscar(
  consulta: string,
  { version = versionBiblia(), maximo = 150, alAvanzar, cancelada = () => false }: Opciones = {},
): Promise<ResultadoBusqueda> {
  const hallazgos: Hallazgo[] = []
  const palabras = palabrasDe(consulta)
  if (palabras.length === 0) return { hallazgos, hayMas: false }

  const ceder = porTirones()
  for (const [i, libro] of LIBROS.entries()) {
    if (cancelada()) break
    const [carga] = LIBROS.slice(i, i + VIENEN_A_LA_VEZ).map(({ cod }) => cargarLibroCompleto(cod, version))
    const cargado = await carga
    let hayMas = false
    for (let cap = 1; cap <= cargado.c.length && !hayMas; cap++) {
      const deEste = versosCon(palabras, cargado, cap)
      const caben = maximo - hallazgos.length
      hayMas = deEste.length > caben
      for (const v of deEste.slice(0, caben)) {
        hallazgos.push({ libro, cap, v, hasta: hastaDe(cargado.r, cap, v), texto: cargado.c[cap - 1][v - 1] })
      }
      await ceder()
    }
    alAvanzar?.(i + 1, LIBROS.length, hallazgos)
    if (hayMas) return { hallazgos, hayMas }
  }
  return { hallazgos, hayMas: false }
}

/** Deja pasar a quien toca la página si ya se lleva un rato sin parar. */
function porTirones(): () => Promise<void> | undefined {
  let empieza = performance.now()
  return () => {
    if (performance.now() - empieza < TIRON) return
    return new Promise(seguir =>
      enOtroTurno(() => {
        empieza = performance.now()
        seguir()
      }),
    )
  }
}

/** Las que se buscan; de una sola letra, ninguna. */
export const palabrasDe = (consulta: string) =>
  plano(consulta)
    .split(/\s+/)
    .filter(palabra => palabra.length > 1)

function versosCon(palabras: string[], libro: LibroCargado, cap: number): number[] {
  const estan = (texto: string) => palabras.every(palabra => texto.includes(palabra))
  const capitulo = capituloLlano(libro, cap)
  if (!estan(capitulo)) return []
  return capitulo.split('\n').flatMap((verso, i) => (estan(verso) ? i + 1 : []))
}

const llanos = new WeakMap<LibroCargado, string[]>()

/** Sin tildes ni mayúsculas, con un versículo por línea. Se hace la primera vez que se busca en él. */
function capituloLlano(libro: LibroCargado, cap: number): string {
  if (!llanos.has(libro)) llanos.set(libro, [])
  const capitulos = llanos.get(libro)!
  capitulos[cap] ??= plano(libro.c[cap - 1].join('\n'))
  return capitulos[cap]
}
