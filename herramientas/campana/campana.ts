/*
 * Serves the campaign's catalogue and calendar as JSON through a Vite plugin. In development they
 * are built again on each request; in a build they are emitted as files under the same names. Both
 * start from `PIEZAS`: the catalogue adds the quoted verse to each piece that has one, and the
 * calendar is made from that catalogue, so its texts carry the verse too.
 */
import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import type { CalendarioRedes } from '../../src/paneles/campana/calendario.ts'
import { type CatalogoCampana, textoDePieza } from '../../src/paneles/campana/catalogo.ts'
import { citar } from '../biblia/citas.ts'
import { PLAN } from './calendario.ts'
import { CATEGORIAS, PIEZAS, type Pieza } from './piezas.ts'

/** Lo que la página lee junto a las láminas de publico/campana. */
const ARCHIVOS: Record<string, () => object> = { 'catalogo.json': catalogo, 'calendario.json': calendario }

export function campana(): Plugin {
  return {
    name: 'campana',
    configureServer({ middlewares }) {
      middlewares.use('/campana', (peticion, respuesta, seguir) => {
        // The middleware receives the address without `/campana`, so removing the first slash and
        // the query leaves `catalogo.json`.
        const nombre = peticion.url?.replace(/^\/|\?.*$/g, '') ?? ''
        // Asks for own keys, so a name such as `toString` isn't taken for a file. Other requests,
        // like those for the images, go on their way.
        if (!Object.hasOwn(ARCHIVOS, nombre)) return seguir()
        respuesta
          .setHeader('Content-Type', 'application/json; charset=utf-8')
          .end(JSON.stringify(ARCHIVOS[nombre]()))
      })
    },
    generateBundle() {
      for (const [nombre, hacer] of Object.entries(ARCHIVOS))
        this.emitFile({ type: 'asset', fileName: `campana/${nombre}`, source: JSON.stringify(hacer()) })
    },
  }
}

/** Lo que se lee en la lámina. De la Biblia, copiado de ella. */
export function enLamina({ lamina }: Pieza): { palabras: string; cita?: string } {
  // A piece with its own words is returned untouched; one with a Bible reference is looked up in
  // the prepared books, which must exist by then.
  if ('palabras' in lamina) return lamina
  const { texto, fuente } = citar(
    lamina.cita,
    cod => JSON.parse(readFileSync(`publico/biblia/${cod}.json`, 'utf8')).c,
  )
  return { palabras: texto, cita: fuente }
}

function catalogo(): CatalogoCampana {
  const piezas = PIEZAS.map(pieza => {
    // The scene and the words of the image serve to draw it and stay out of the catalogue.
    const { escena: _, lamina: __, ...resto } = pieza
    const { palabras, cita } = enLamina(pieza)
    // Quien no ve la imagen también lee el versículo.
    return cita ? { ...resto, organico: `«${palabras}»\n${cita}\n\n${resto.organico}` } : resto
  })
  return { piezas, categorias: CATEGORIAS }
}

/**
 * Keyed by `serie`; the cast below hides a missing key from the compiler, so a new series needs
 * its entry here.
 */
const PILARES = { lucha: 'Lo que cuesta', beneficio: 'Lo que hace la app', versiculo: 'La Palabra' }

/** La página le pone las fechas: la semana vuelve siempre. */
function calendario(): CalendarioRedes {
  // Image paths are relative, and date and hour go out empty.
  const publicaciones = catalogo().piezas.map(pieza => ({
    id: pieza.id,
    titulo: pieza.titulo,
    pilar: PILARES[pieza.serie as keyof typeof PILARES],
    formato: 'Imagen',
    medios: [{ tipo: 'imagen', url: `historia/${pieza.id}.jpg`, mini: `mini/${pieza.id}.jpg` }],
    fecha: '',
    hora: '',
    texto: textoDePieza(pieza),
  }))
  return {
    semanas: [
      {
        id: 'cada-semana',
        titulo: 'Los próximos siete días',
        tema: 'Un día con Dios, de la mañana a la noche',
        vuelve: true,
        publicaciones,
      },
    ],
    plan: PLAN,
  }
}
