import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import { type CalendarioRedes, proximaVez } from '../../src/paneles/campana/calendario.ts'
import { type CatalogoCampana, textoDePieza } from '../../src/paneles/campana/catalogo.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../src/shell/fechas.ts'
import { citar } from '../biblia/citas.ts'
import { PLAN, SEMANA } from './calendario.ts'
import { CATEGORIAS, PIEZAS, type Pieza } from './piezas.ts'

/** Lo que la página lee junto a las láminas de publico/campana. */
const ARCHIVOS: Record<string, () => object> = { 'catalogo.json': catalogo, 'calendario.json': calendario }

export function campana(): Plugin {
  return {
    name: 'campana',
    configureServer({ middlewares }) {
      middlewares.use('/campana', (peticion, respuesta, seguir) => {
        const nombre = peticion.url?.replace(/^\/|\?.*$/g, '') ?? ''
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
  if ('palabras' in lamina) return lamina
  const { texto, fuente } = citar(
    lamina.cita,
    cod => JSON.parse(readFileSync(`publico/biblia/${cod}.json`, 'utf8')).c,
  )
  return { palabras: texto, cita: fuente }
}

function catalogo(): CatalogoCampana {
  const piezas = PIEZAS.map(pieza => {
    const { escena: _, lamina: __, ...resto } = pieza
    const { palabras, cita } = enLamina(pieza)
    // Quien no ve la imagen también lee el versículo.
    return cita ? { ...resto, organico: `«${palabras}»\n${cita}\n\n${resto.organico}` } : resto
  })
  return { piezas, categorias: CATEGORIAS }
}

const PILARES = { lucha: 'Lo que cuesta', beneficio: 'Lo que hace la app', versiculo: 'La Palabra' }
const UN_LUNES = '2027-01-04'

/** Con las próximas fechas. La página las sigue poniendo al día: la semana vuelve. */
function calendario(): CalendarioRedes {
  const { piezas } = catalogo()
  const hoy = claveEnCaracas(new Date())
  const publicaciones = SEMANA.flatMap((horas, dia) =>
    horas.map((ids, vez) => {
      const suyas = ids.map(id => piezas.find(pieza => pieza.id === id)!)
      const [primera] = suyas
      return {
        id: `${dia + 1}-${vez ? 'tarde' : 'manana'}`,
        titulo: suyas.length > 1 ? 'Tres versículos para la semana' : primera.titulo,
        pilar: PILARES[primera.serie as keyof typeof PILARES],
        formato: suyas.length > 1 ? `${suyas.length} imágenes` : 'Imagen',
        medios: ids.map(id => ({ tipo: 'imagen', url: `historia/${id}.jpg`, mini: `mini/${id}.jpg` })),
        fecha: proximaVez(sumarDiasAClave(UN_LUNES, dia), hoy),
        hora: vez ? '18:00' : '10:00',
        texto:
          suyas.length > 1
            ? `Tres versículos cortos. ¿Con cuál te quedas esta semana?\n\n${primera.hashtags}`
            : textoDePieza(primera),
      }
    }),
  )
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
