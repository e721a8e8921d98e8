/**
 * Builds the list of countries once, when the module loads, from two-letter codes: Intl gives the
 * Spanish name and arithmetic on the letters gives the flag. The preferred codes keep their
 * written order, and the rest follow sorted by name. Lookup compares whole names, so accents and
 * capitals count.
 */
interface Pais {
  codigo: string
  /** Por él se guarda en el perfil. */
  nombre: string
  bandera: string
}

/** Donde más se usa Pradelo. */
const PAISES_PRIMERO = 'VE CO MX ES AR PE CL EC US PA DO GT CR BO HN SV NI PY UY CU PR'.split(' ')

/** Los de la norma ISO 3166-1. */
const CODIGOS_PAIS = `
  AD AE AF AG AI AL AM AO AQ AR AS AT AU AW AX AZ BA BB BD BE BF BG BH BI BJ BL BM BN BO BQ BR BS BT
  BV BW BY BZ CA CC CD CF CG CH CI CK CL CM CN CO CR CU CV CW CX CY CZ DE DJ DK DM DO DZ EC EE EG EH
  ER ES ET FI FJ FK FM FO FR GA GB GD GE GF GG GH GI GL GM GN GP GQ GR GS GT GU GW GY HK HM HN HR HT
  HU ID IE IL IM IN IO IQ IR IS IT JE JM JO JP KE KG KH KI KM KN KP KR KW KY KZ LA LB LC LI LK LR LS
  LT LU LV LY MA MC MD ME MF MG MH MK ML MM MN MO MP MQ MR MS MT MU MV MW MX MY MZ NA NC NE NF NG NI
  NL NO NP NR NU NZ OM PA PE PF PG PH PK PL PM PN PR PS PT PW PY QA RE RO RS RU RW SA SB SC SD SE SG
  SH SI SJ SK SL SM SN SO SR SS ST SV SX SY SZ TC TD TF TG TH TJ TK TL TM TN TO TR TT TV TW TZ UA UG
  UM US UY UZ VA VC VE VG VI VN VU WF WS YE YT ZA ZM ZW
`
  .trim()
  .split(/\s+/)

const alfabeto = new Intl.Collator('es')
/**
 * Where Intl.DisplayNames does not exist this is undefined, and aPais falls back to the code as
 * the name.
 */
const nombres = Intl.DisplayNames && new Intl.DisplayNames('es', { type: 'region' })

const aPais = (codigo: string): Pais => ({
  codigo,
  nombre: nombres?.of(codigo) ?? codigo,
  bandera: banderaDe(codigo),
})

/**
 * The filter keeps the 21 preferred codes from appearing twice: 21 + 228 = 249.
 */
export const PAISES: Pais[] = [
  ...PAISES_PRIMERO.map(aPais),
  ...CODIGOS_PAIS.filter(codigo => !PAISES_PRIMERO.includes(codigo))
    .map(aPais)
    .sort((uno, otro) => alfabeto.compare(uno.nombre, otro.nombre)),
]

export function paisPorNombre(nombre = ''): Pais | null {
  return PAISES.find(pais => pais.nombre === nombre) ?? null
}

/** Una bandera son las dos letras de su país, escritas con las que Unicode guarda para eso. */
function banderaDe(codigo: string): string {
  // For 'ES' the offsets from 65 are 4 and 18, giving 0x1f1ea and 0x1f1f8, drawn together as 🇪🇸.
  const LETRA_A = 0x1f1e6
  return String.fromCodePoint(...[...codigo.toUpperCase()].map(letra => LETRA_A + letra.charCodeAt(0) - 65))
}
