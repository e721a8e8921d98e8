/*
 * Builds four fixed report sections that push the PDF layout to its limits: text far too long, a
 * hundred people, percentages over 100, emoji and empty lists. The same long name, list of people
 * and run of days feed several blocks, so changing one of them moves many pages at once. The order
 * of the sections matters: the PDF tests take the first as the mould for their own sections and
 * the fourth, made only of empty blocks, as the short one. Everything is worked out on import from
 * constants, so each run lays out the same content.
 */
import { sumarDiasAClave } from '../../../../shell/fechas.ts'
import type { BloqueInforme, SeccionInforme } from '../../bloques.ts'

/**
 * 66 characters with their spaces. On the test canvas, where a letter is half its font size wide,
 * that is 660 at 20px, and the margins there leave 1073. One copy fits on a line at that size, but
 * the four copies in the detail of «Ruta» have to wrap or be cut.
 */
const LARGO = 'María de los Ángeles Hernández de Rodríguez y Santamaría del Valle'
/**
 * Multiples of 9 leave remainder 0 and take the long name: 0, 9, 18 and so on up to 99, twelve in
 * all. The rest get a short one, so long and short names meet in the same list. The number at the
 * end keeps all hundred different. The bars use only the first twelve people, which still brings
 * in two long names, 0 and 9. In the strips, people with an even index have all their days filled,
 * while number 1 misses days 1, 5, 9 and 13.
 */
const GENTE = Array.from({ length: 100 }, (_, i) => (i % 9 ? `Hermana Número ${i}` : `${LARGO} ${i}`))
/**
 * Fourteen days in a row, oldest first. The last one is 3 February 2027, the day the PDF tests
 * take as now, so the series ends on today; moving one date means moving the other. The values
 * climb from 12,000 to 36,700 (12,000 + 13 × 1,900), which gives the chart five-figure numbers and
 * a maximum on its last point.
 */
const DIAS = Array.from({ length: 14 }, (_, i) => ({
  dia: sumarDiasAClave('2027-01-21', i),
  n: 12_000 + i * 1900,
}))

/**
 * One of each block that carries a list, with nothing in it. «titular» and «nota» are absent
 * because they hold text and no list. They make up the whole «Buzón» section, so drawing it goes
 * through the empty case of all seven, where a maximum or an average over no items would come out
 * as Infinity or NaN.
 */
const VACIOS: BloqueInforme[] = [
  { t: 'cifras', items: [] },
  { t: 'anillos', titulo: 'Sin anillos', items: [] },
  { t: 'barras', titulo: 'Sin barras', items: [] },
  { t: 'serie', titulo: 'Sin días', unidad: 'lecturas', puntos: [] },
  { t: 'filas', titulo: 'Sin filas', items: [] },
  { t: 'nombres', titulo: 'Sin nombres', nombres: [] },
  { t: 'tiras', titulo: 'Sin personas', items: [] },
]

/** Los nueve bloques, con lo que peor les sienta: nombres que no caben, cien personas y nada. */
export const DE_MUESTRA: SeccionInforme[] = [
  {
    id: 'resumen',
    titulo: 'Resumen de hoy',
    emoji: '✨',
    bloques: [
      {
        t: 'titular',
        texto: 'Todo en calma',
        detalle: 'Lo que más gasta va por el 42 % de su límite.',
        tono: 'bien',
      },
      {
        t: 'cifras',
        items: [
          { valor: '43', etiqueta: 'conectados hoy', nota: '5 más que ayer', serie: [3, 4, 8, 30, 38, 43] },
          {
            valor: '71',
            etiqueta: 'movimientos hoy',
            nota: 'hechos por 39 personas',
            serie: [1, 9, 20, 8, 12, 71],
          },
          {
            valor: '946',
            etiqueta: 'minutos de voz',
            nota: 'hoy, entre todos · toca para el gasto',
            serie: [0, 0],
          },
        ],
      },
      {
        t: 'filas',
        titulo: '⚠️ Les faltan permisos (2)',
        nota: 'De 31 teléfonos que se revisaron en 30 días. Díselo con su nombre: en Ajustes del teléfono → Aplicaciones → Pradelo → Permisos.',
        items: [
          { nombre: 'Yusbelis Chacón', valor: 'falta 1', nota: 'Micrófono (hablar en la sala)', tono: 'mal' },
          {
            nombre: 'Tomás Quispe',
            valor: 'faltan 2',
            nota: 'Avisos · Fuera del ahorro de batería',
            tono: 'cuidado',
          },
        ],
      },
      {
        t: 'anillos',
        titulo: 'Límites de este servidor',
        nota: 'Toca un anillo para ver su detalle.',
        items: [
          { nombre: 'Disco (GB)', pct: 22, nota: '11 de 50' },
          { nombre: 'Memoria (MB)', pct: 72, nota: '712 de 980' },
          { nombre: 'Voz a la vez', pct: 104, nota: '208 de 200' },
        ],
      },
      {
        t: 'barras',
        titulo: 'Lo que más gasta hoy',
        items: [
          { nombre: 'Sala: quién está en la llamada', valor: 41, texto: '41 %' },
          { nombre: 'Chat de las comunidades', valor: 22, texto: '22 %' },
          { nombre: 'Perfiles y amigos', valor: 0, texto: '0 %' },
        ],
      },
      { t: 'serie', titulo: 'Lecturas por día', unidad: 'lecturas', puntos: DIAS },
    ],
  },
  {
    id: 'personas',
    titulo: 'Personas',
    emoji: '👥',
    bloques: [
      { t: 'titular', texto: `${LARGO} y otras 99 personas se conectaron hoy`, tono: 'cuidado' },
      { t: 'nombres', titulo: 'Entraron hoy · 100', nombres: GENTE, tono: 'bien' },
      {
        t: 'nombres',
        titulo: 'No han entrado hoy · 2',
        nombres: ['Daniel Ugarte', 'Tomás Quispe'],
        tono: 'neutro',
      },
      {
        t: 'tiras',
        titulo: 'Los últimos 14 días',
        nota: 'Cada cuadrito es un día; el último es hoy. Lleno: abrió la app ese día.',
        items: GENTE.map((nombre, i) => ({
          nombre,
          dias: DIAS.map((_, dia) => (dia * i) % 4 !== 1),
          texto: `${i % 15}/14`,
          tono: i % 2 ? 'bien' : 'cuidado',
        })),
      },
      {
        t: 'barras',
        titulo: 'Lo más usado (personas distintas)',
        items: GENTE.slice(0, 12).map((nombre, i) => ({
          nombre,
          valor: 12 - i,
          texto: `${12 - i} personas · 118 veces`,
        })),
      },
    ],
  },
  {
    id: 'ruta',
    titulo: 'Ruta',
    emoji: '🗺️',
    bloques: [
      { t: 'titular', texto: '4 por hacer · 2 hechas', detalle: `${LARGO} `.repeat(4), tono: 'mal' },
      {
        t: 'cifras',
        items: ['1.234.567,89 $', '1', '2', '<1', '0'].map(valor => ({
          valor,
          etiqueta: 'días de media de pedido a hecho',
        })),
      },
      {
        t: 'cifras',
        items: ['875', '42 min', '3', '4'].map(valor => ({ valor, etiqueta: 'de voz', serie: [1, 2, 3] })),
      },
      {
        t: 'anillos',
        titulo: 'Avance por área',
        avance: true,
        items: [
          { nombre: 'Juntos', pct: 15, nota: '3 de 20' },
          { nombre: `Biblia ${LARGO}`, pct: 60, nota: '6 de 10' },
        ],
      },
      {
        t: 'filas',
        titulo: '⏳ Juntos',
        items: [
          {
            nombre: `1. Enviar audios en el chat sin que ${LARGO} los pierda`,
            valor: 'en curso · desde 5 oct · 12 d',
            nota: `Falta: probarlo en iPhone. ${LARGO} ${LARGO}`,
            tono: 'neutro',
          },
          { nombre: '2. Otra', valor: 'desde 5 oct · 12 d', tono: 'cuidado' },
          {
            nombre: '📖 Ánimo y devocional 🙏🏽',
            valor: '✅ ya',
            nota: '🎬 vídeo · 🎙️ ánimo · 📖 devocional',
            tono: 'bien',
          },
          { nombre: LARGO, valor: LARGO },
          { nombre: '«Sin valor»', valor: '', tono: 'cuidado' },
        ],
      },
      { t: 'nota', texto: `⚠️ ${LARGO} `.repeat(6) },
    ],
  },
  { id: 'buzon', titulo: 'Buzón', emoji: '📬', bloques: VACIOS },
]
