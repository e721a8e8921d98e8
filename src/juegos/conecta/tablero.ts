import { azarConSemilla, barajar, unoDe } from '../../shell/azar.ts'
import { diaDeHoy } from '../nucleo/dias.ts'

interface Grupo {
  nombre: string
  /** De 0, el más fácil, a 3. */
  nivel: number
  palabras: string[]
}

/**
 * De aquí salen los tableros de todos los días: el orden de los grupos y el de sus palabras no se tocan. Ninguna palabra
 * está en dos.
 */
const GRUPOS_CONECTA = [
  '0 Frutos del Espíritu: Amor, Gozo, Paz, Paciencia, Benignidad, Bondad, Fidelidad, Humildad, Dominio propio',
  '1 Plagas de Egipto: Sangre, Ranas, Piojos, Moscas, Granizo, Langostas, Tinieblas, Úlceras',
  '1 Árboles de la Biblia: Higuera, Olivo, Cedro, Sicómoro, Acacia, Palmera, Almendro',
  '2 Lugares de la vida de Jesús: Belén, Nazaret, Capernaúm, Caná, Betania, Getsemaní, Gólgota',
  '0 Ríos y mares: Jordán, Nilo, Éufrates, Tigris, Mar Rojo, Mar Muerto, Mar de Galilea',
  '2 Jesús dijo «Yo soy…»: El pan que da vida, La luz del mundo, La puerta, El buen pastor, La resurrección, El camino, La vid verdadera',
  '3 En el tabernáculo: Arca del pacto, Candelabro, Altar del incienso, Mesa de los panes, Lavamanos de bronce, Velo',
  '2 Montes de la Biblia: Sinaí, Carmelo, Moria, Sion, Nebo, Hermón, Ararat, Monte de los Olivos',
  '1 Cartas de Pablo (a quién): Romanos, Corintios, Gálatas, Efesios, Filipenses, Colosenses, Tesalonicenses',
  '3 Iglesias del Apocalipsis: Éfeso, Esmirna, Pérgamo, Tiatira, Sardis, Filadelfia, Laodicea',
  '1 Libros de poesía: Job, Salmos, Proverbios, Eclesiastés, Cantares',
  '3 Instrumentos de música: Arpa, Lira, Trompeta, Címbalo, Pandereta, Flauta, Cuerno',
].map((renglon): Grupo => {
  const [titulo, palabras] = renglon.split(': ')
  return { nombre: titulo.slice(2), nivel: Number(titulo[0]), palabras: palabras.split(', ') }
})

export interface TableroConecta {
  numero: number
  /** Uno de cada nivel, con cuatro palabras. */
  grupos: Grupo[]
  /** Las dieciséis, como se enseñan. */
  orden: string[]
}

/** El de ese día, el mismo en todos los teléfonos. */
export function tableroConecta(dia = diaDeHoy()): TableroConecta {
  // Así el producto es exacto: como número pasaría de lo que cabe.
  const azar = azarConSemilla(Math.imul(dia, 2_654_435_761) + 97 || 1)
  const grupos = [0, 1, 2, 3].map(nivel => {
    const grupo = unoDe(
      GRUPOS_CONECTA.filter(grupo => grupo.nivel === nivel),
      azar,
    )
    return { ...grupo, palabras: barajar(grupo.palabras, azar).slice(0, 4) }
  })
  const palabras = grupos.flatMap(({ palabras }) => palabras)
  return { numero: dia, grupos, orden: barajar(palabras, azar) }
}

export const grupoDePalabra = ({ grupos }: TableroConecta, palabra: string) =>
  grupos.findIndex(({ palabras }) => palabras.includes(palabra))

/** Cuántas de esas cuatro van juntas, y en qué grupo. */
export function juzgarSeleccion(
  tablero: TableroConecta,
  cuatro: string[],
): { r: 'bien' | 'casi' | 'no'; grupo: number } {
  const deCadaUna = cuatro.map(palabra => grupoDePalabra(tablero, palabra))
  const cuantas = (grupo: number) => deCadaUna.filter(otro => otro === grupo).length
  const grupo = deCadaUna.reduce((mejor, otro) => (cuantas(otro) > cuantas(mejor) ? otro : mejor))
  return { r: cuantas(grupo) === 4 ? 'bien' : cuantas(grupo) === 3 ? 'casi' : 'no', grupo }
}
