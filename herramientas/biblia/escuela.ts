import { existsSync, mkdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { estaEscrita, type ModuloEscrito, type NivelEscrito } from '../../src/escuela/contenido/escrito.ts'
import type {
  IndiceEscuela,
  ModuloDelIndice,
  ModuloEscuela,
  Versiculo,
} from '../../src/escuela/contenido/formas.ts'
import { NIVELES } from '../../src/escuela/contenido/temario.ts'
import { citar, ponerModulo } from './citas.ts'
import { leerDibujo } from './dibujos.ts'

/** Lo que se tarda en una lección. */
const MINUTOS = 4
/** Lo más que cabe en el certificado. */
export const CABEN_EN_EL_CERTIFICADO = 190

type Copiar = (cita: string, caben?: number) => Versiculo
/** La película de una lección, si está grabada. */
type Pelicula = (id: string) => string | undefined

/**
 * Deja lo que la Escuela pide al abrirse: el índice, y de cada módulo su archivo, con las palabras de los versículos, y
 * su dibujo, que es la imagen de las lecciones que no traen otra. La película de la lección 3.2 es la que haya ahí con el
 * nombre «escuela-3-2.mp4».
 */
export function prepararEscuela({
  biblia,
  destino,
  niveles = NIVELES,
}: {
  biblia: string
  destino: string
  niveles?: NivelEscrito[]
}) {
  const leerLibro = (cod: string) => JSON.parse(readFileSync(join(biblia, `${cod}.json`), 'utf8')).c
  const copiar: Copiar = (cita, caben) => {
    const { texto, fuente } = citar(cita, leerLibro, caben)
    return { cita: fuente, texto }
  }
  const pelicula: Pelicula = id => {
    const archivo = `escuela-${id.replace('.', '-')}.mp4`
    return existsSync(join(destino, archivo)) ? `/escuela/${archivo}` : undefined
  }
  const poner = (archivo: string, datos: IndiceEscuela | ModuloEscuela) =>
    ponerModulo(join(destino, archivo), JSON.stringify(datos))

  mkdirSync(destino, { recursive: true })
  const modulos = niveles
    .flatMap((nivel, i) => nivel.modulos.map(modulo => ({ modulo, nivel: i + 1 })))
    .map(({ modulo, nivel }, i) => ({
      n: i + 1,
      nivel,
      modulo: conImagen(modulo, `/escuela/modulo-${i + 1}.svg`),
    }))
  poner('indice.json', {
    niveles: niveles.map(({ titulo }, i) => ({ n: i + 1, titulo })),
    modulos: modulos.map(({ n, nivel, modulo }) => ({ n, nivel, ...enElIndice(modulo, copiar, pelicula) })),
  })
  for (const { n, modulo } of modulos) {
    poner(`modulo-${n}.json`, enSuArchivo(modulo, copiar, pelicula))
    ponerModulo(join(destino, `modulo-${n}.svg`), leerDibujo(n))
  }
}

const conImagen = (modulo: ModuloEscrito, imagen: string): ModuloEscrito => ({
  ...modulo,
  lecciones: modulo.lecciones.map(leccion => (estaEscrita(leccion) ? { imagen, ...leccion } : leccion)),
})

function enElIndice(
  modulo: ModuloEscrito,
  copiar: Copiar,
  pelicula: Pelicula,
): Omit<ModuloDelIndice, 'n' | 'nivel'> {
  const { titulo, emoji, lecciones } = modulo
  return {
    titulo,
    emoji,
    listo: lecciones.every(estaEscrita),
    lecciones: lecciones.map(leccion => {
      const { id, titulo, versiculos } = leccion
      const { nota, imagen } = estaEscrita(leccion) ? leccion : {}
      return {
        id,
        titulo,
        lista: estaEscrita(leccion),
        minutos: MINUTOS,
        citas: versiculos.map(cita => copiar(cita).cita),
        ...(imagen && { imagen }),
        ...(nota && { sensible: true }),
        ...(pelicula(id) && { conVideo: true }),
      }
    }),
  }
}

const enSuArchivo = (
  { titulo, versiculoClave, lecciones }: ModuloEscrito,
  copiar: Copiar,
  pelicula: Pelicula,
): ModuloEscuela => ({
  titulo,
  versiculoClave: copiar(versiculoClave, CABEN_EN_EL_CERTIFICADO),
  lecciones: lecciones.filter(estaEscrita).map(leccion => {
    const video = pelicula(leccion.id)
    const versiculos = leccion.versiculos.map(cita => copiar(cita))
    return { ...leccion, ...(video && { video }), versiculos }
  }),
})
