import { conMayuscula } from '../../shell/textos.ts'
import { plano } from './versos.ts'

/** De dónde es un versículo: algunos cambios dependen de ello. */
export interface Lugar {
  cod: string
  cap: number
  verso: number
}

const MAYUSCULAS = 'A-ZÁÉÍÓÚÑÜÂÊÎÔÛ'
const MINUSCULAS = 'a-záéíóúñüâêîôû'
const LETRAS = MAYUSCULAS + MINUSCULAS
const PALABRA = new RegExp(`[${LETRAS}]+`, 'g')

/** El texto de 1909 con la ortografía de hoy; las palabras son las mismas. */
export function modernizar(verso: string, lugar?: Lugar): string {
  const abierto = minusculasIniciales(verso, lugar)
  const llano = CIRCUNFLEJO.test(abierto) ? abierto.replace(PALABRA, sinCircunflejo) : abierto
  const actual = deHoy(llano).replace(PARTICIPIOS, 'uid$1')
  return lugar && VERSOS_CREAR.has(`${lugar.cod} ${lugar.cap}:${lugar.verso}`)
    ? deCriarACrear(actual)
    : actual
}

// ── Las mayúsculas con que se abría cada capítulo ─────────────

const EN_MAYUSCULAS = new RegExp(`(?:[${MAYUSCULAS}]+(?![${MINUSCULAS}])[ ,;:.!?[]*)+`, 'g')
const DOS_MAYUSCULAS = new RegExp(`[${MAYUSCULAS}]{2}`)

const PALABRAS_EN_MAYUSCULAS = new Set(['jah', 'mene', 'tekel', 'peres', 'upharsin'])
const NOMBRES_PROPIOS = new Set(
  `abraham achab adam aleluya anna athalia balaam benjamin booz core david dios ezechias festo hiram jacob
  jacobo jehova jesus joram josaphat josue jose josias judas moises naaman nabucodonosor pablo pashur pedro
  roboam salomon samuel sarai saulo simon`.split(/\s+/),
)

function minusculasIniciales(verso: string, lugar?: Lugar): string {
  // El salmo 119 pone en mayúsculas la letra hebrea de cada estrofa.
  if (lugar?.cod === 'PSA' && lugar.cap === 119) return verso
  if (!DOS_MAYUSCULAS.test(verso)) return verso

  const apertura = [...verso.matchAll(EN_MAYUSCULAS)].find(([palabras]) => DOS_MAYUSCULAS.test(palabras))
  if (!apertura) return verso
  const antes = verso.slice(0, apertura.index)
  // Los salmos llevan su título dentro del primer versículo, delante de las mayúsculas. En los demás
  // versículos, las que no están al principio son del texto: «Yo soy JEHOVÁ».
  if (lugar?.verso !== 1 && !/^[[(¿¡«"]*$/.test(antes)) return verso

  const [palabras] = apertura
  const despues = verso.slice(antes.length + palabras.length)
  return antes + conMayuscula(palabras.replace(PALABRA, enMinusculas)) + despues
}

function enMinusculas(palabra: string): string {
  const llana = plano(palabra)
  if (PALABRAS_EN_MAYUSCULAS.has(llana)) return palabra
  if (NOMBRES_PROPIOS.has(llana)) return palabra[0] + palabra.slice(1).toLowerCase()
  return palabra.toLowerCase()
}

// ── Palabras ──────────────────────────────────────────────────

const CIRCUNFLEJO = /[âêîôû]/i

/** Nombres como «Achâico» o «Chûs»: el circunflejo decía que la «ch» suena como «k». */
function sinCircunflejo(palabra: string): string {
  if (!CIRCUNFLEJO.test(palabra)) return palabra
  return palabra
    .replace(/(c)h(?=[eiêî])/gi, (_, c) => (c === 'C' ? 'Qu' : 'qu'))
    .replace(/(c)h(?=[aouâôû])/gi, '$1')
    .replace(/[îû](?=[aeoáéó])/gi, vocal => AGUDAS[vocal])
    .replace(/[âêîôû]/gi, vocal => vocal.normalize('NFD')[0])
}
const AGUDAS: Record<string, string> = { î: 'í', û: 'ú', Î: 'Í', Û: 'Ú' }

function conSusMayusculas(tabla: Record<string, string>): Record<string, string> {
  const pares = Object.entries(tabla)
  return Object.fromEntries([...pares, ...pares.map(par => par.map(conMayuscula))])
}

/**
 * Cambia palabras enteras. Busca todas a la vez: preguntar palabra por palabra en una tabla cuesta el doble, y la
 * Biblia tiene setecientas mil.
 */
function cambiarPalabras(tabla: Record<string, string>) {
  const alguna = new RegExp(`(^|[^${LETRAS}])(${Object.keys(tabla).join('|')})(?![${LETRAS}])`, 'g')
  return (texto: string) => texto.replace(alguna, (_, antes, palabra) => antes + tabla[palabra])
}

const deHoy = cambiarPalabras(
  conSusMayusculas({
    á: 'a',
    é: 'e',
    ó: 'o',
    ú: 'u',
    fué: 'fue',
    fuí: 'fui',
    dió: 'dio',
    vió: 'vio',
    ví: 'vi',
    pié: 'pie',
    piés: 'pies',
    dí: 'di',
    dínos: 'dinos',
    díte: 'dite',
    díla: 'dila',
    díles: 'diles',
    tí: 'ti',
    há: 'ha',
    hé: 'he',
    criador: 'creador',
    concluímos: 'concluimos',
    judáica: 'judaica',
    estóicos: 'estoicos',
    décimotercio: 'decimotercio',
    décimocuarto: 'decimocuarto',
    décimoquinto: 'decimoquinto',
    // Erratas de esa edición.
    sereís: 'seréis',
    pusó: 'puso',
    deshechó: 'desechó',
    carcel: 'cárcel',
    raices: 'raíces',
    ...conTilde(
      `oír oírle oírlos oírte oírse oíd oídme oíste oísteis oímos reír caíste creíste creísteis poseíste aíra aíran aúlla
      reúne rehúsa rehúsas rehúso rehúses prohíbe búho búhos vahído transeúnte transeúntes judaísmo ónique ángel árabe
      árabes etíope etíopes áfrica óyeme óyenos óyelos ábreme échame échalo átalos`,
    ),
  }),
)

/** Las que se escribían sin ella, o en mayúscula no la llevaban. */
function conTilde(palabras: string): Record<string, string> {
  return Object.fromEntries(palabras.split(/\s+/).map(palabra => [plano(palabra), palabra]))
}

const PARTICIPIOS = new RegExp(`uíd([oa]s?)(?![${LETRAS}])`, 'g')

// «Criar» era también «crear»; sólo lo dice así donde habla de la creación.
const deCriarACrear = cambiarPalabras({
  ...conSusMayusculas({ crió: 'creó', crié: 'creé', criaste: 'creaste', criará: 'creará' }),
  criado: 'creado',
  criada: 'creada',
})
const VERSOS_CREAR = new Set(
  `GEN 1:1, GEN 1:21, GEN 1:27, GEN 2:3, GEN 5:1, GEN 5:2, GEN 6:7, DEU 4:32, DEU 32:18, JOB 26:13, PSA 89:12,
  PSA 89:47, PSA 102:18, ISA 4:5, ISA 40:26, ISA 40:28, ISA 41:20, ISA 43:21, ISA 45:8, ISA 45:12, ISA 45:18,
  ISA 54:16, ISA 57:16, JER 31:22, EZE 28:15, MAL 2:10, MAR 13:19, 1CO 11:9, EPH 3:9, EPH 4:24, COL 1:16,
  COL 3:10, 1TI 4:3, 1TI 4:4, HEB 3:4, HEB 4:13, REV 4:11, REV 10:6`.split(/,\s+/),
)
