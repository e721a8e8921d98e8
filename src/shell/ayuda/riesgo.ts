import { sinTildes } from '../textos.ts'

/** Las trece de siempre, también dentro de otra palabra. Aquí un punto es donde acaba lo que se dice. */
const FRASES = [
  'no quiero (seguir )?vivir',
  'no quiero seguir viviendo',
  // «No quiero seguir», y ahí acaba la frase: «no quiero seguir en deudas» es otra cosa.
  'no quiero seguir( mas)?.',
  'no (le )?(veo|encuentro) (sentido|razon) (a|de) (la|mi) vida',
  'quiero morir',
  'quisiera (estar )?muert',
  'quitarme la vida',
  'acabar con (mi vida|todo)',
  'suicid',
  'matarme',
  'hacerme dano',
  'no vale la pena (seguir|vivir)',
  'desaparecer para siempre',
  'mejor (estaria|estarian) sin mi',
]

/** Palabras que aquí valen lo mismo. Para reconocer otra manera de decir algo suele bastar con añadirla a su familia. */
const FAMILIAS: Record<string, string> = {
  // Querer, o darle vueltas.
  QUIERO: `
    quiero quisiera quiere quería deseo desearía prefiero preferiría gustaría provoca ganas necesito
    pido pedí ruego pienso piensa pensar pensado pensando pensé planteo sueño espero debería merezco`,
  PUEDO: 'quiero quiere quisiera quería puedo puede soporto aguanto merezco deseo',
  OJALA: 'ojalá mejor debí debería valgo valdría valía',
  RAZON: 'ganas fuerza fuerzas motivo motivos razón razones sentido caso gusto sirve',
  CANSADO: 'cansado cansada cansé harto harta harté aburrido aburrida podrido podrida odio detesto',

  // Morir y vivir.
  MATAR: 'matar ahorcar envenenar desvivir',
  MATO: 'mato mate maté mataría ahorco cuelgo enveneno disparo',
  MORIR: 'morir morirme morirse morirnos',
  MUERO: 'muero muera muriera muriese morí mato maten matara atropell* muerte desaparezco desapareciera',
  VIVIR: 'vivir viviendo vivo viva existir existiera nacido nacer',
  DESPERTAR: 'despertar* despierte amanecer amanezca amaneciera abrirlos',
  ACABAR: 'acabar acabo acabé acabaré terminar termino terminé fin',
  ACABE: 'acabe acaba acabara termine termina terminara',
  DOLOR: 'dolor sufrimiento tormento calvario infierno agonía pesadilla',
  SALIDA: 'salida solución escapatoria opción',
  DIOS: 'dios diosito señor cristo jesús padre',

  // Con qué.
  TOMAR: 'tomar* tomado tomo tomé tragar* tragué beber* bebí',
  PASTILLAS: 'pastillas pepas rivotril clonazepam diazepam alprazolam paracetamol medicamentos',
  MUCHAS: 'todas muchas mucho montón frasco caja puñado bote varias enteras [0-9]{2,}',
  VENENO: 'veneno raticida cloro lejía insecticida',
  PISTOLA: 'arma pistola revólver escopeta',
  CUCHILLO: 'cuchillo navaja machete pistola arma pastillas',
  TIRAR: 'tirar lanzar aventar arrojar botar',
  ALTO: 'puente balcón ventana azotea techo edificio vacío camión carro tren metro vías barranco viga árbol',
  CORTAR: 'corto corté corta cortar* cortando cortes cortadas',
  BRAZOS: 'brazo brazos venas muñeca muñecas pierna piernas',

  // De quién se habla.
  HIJA: `
    hijo hija hijos hijas hermano hermana amigo amiga nieto nieta sobrino sobrina primo prima compañero
    compañera vecino vecina cuñada mamá madre esposa mujer niña niño niños ella`,
  MARIDO: 'marido esposo esposa pareja novio novia ex mujer padrastro hombre',
  PADRE: `
    papá mamá madrastra viejo hermano tío abuelo primo cuñado suegro yerno hijo jefe vecino líder pastor
    maestro profesor entrenador`,

  // Lo que uno le hace a otro.
  PEGA: `
    pega pegan pegaba pegaron golpea golpean golpeaba golpearon maltrata maltratan maltrataba agrede
    patea`,
  PEGO: `
    pegó golpeó maltrató agredió pateó ahorca ahorcó empuja empujó quema quemó tiró jala jaló escupe
    encierra encerró arrastra arrastró cachetea cacheteó abofetea abofeteó estrangula`,
  GOLPES: 'golpes golpiza paliza palos cachetada* bofetada* puñetazo* patada* trompada* correazos',
  GOLPEADA: 'golpeada golpeado maltratada maltratado violada violado abusada abusado',
  VIOLA: 'violan violaba violó violaron violar violarme violada violado',
  ABUSA: 'abusa abusó abusan abusaba abusaron',
  TOCA: 'toca tocó tocaba manosea manoseó manoseaba',

  // Lo que, detrás, lo convierte en otra cosa: «vivir con su papá», «me mato estudiando», «me pegó la gripe».
  CON: 'con conmigo en sin de solo sola aquí ahí allá lejos cerca juntos para',
  EL: 'el la los las un una unos unas',
  EXAGERANDO: '*ando *iendo de del en a por para el la los las',
  TRABAJAR: '*ar* *cer *ner *ir a de muy',
  TEMPRANO: 'a al con sin tan tarde temprano cansado cansada el la los las *ando *iendo',
  RECETA: 'de del para contra a por antes después con cuando',
}

/**
 * Lo que la gente escribe de verdad, suyo o de un hijo o una amiga: quien lo cuenta también necesita a quién llamar.
 *
 * - Cada palabra, cerca de la anterior: caben tres en medio, o ninguna si las une `_`.
 * - `a & b`, en cualquier orden; `a/b`, una de las dos; `a*`, como siga; un punto, ahí acaba lo dicho.
 * - Lo que sigue a `!` no puede venir detrás.
 * - `matar+se` es «matarme», «me quiero matar» y «se va a matar».
 *
 * Delante, lo que no se entiende de otra manera.
 */
const SIN_DUDA = [
  'suicid*',
  'quiero/quisiera_MORIR !CON/EL/de/del/a/al/por/que/como',
  'no_quiero/quisiera_VIVIR !CON/de',
  'MATAR+se !EXAGERANDO',
  'me_MATO !EXAGERANDO',
  'quit*_la/mi_vida !de/a',
  'ACABAR con/a_mi/esta_vida/existencia',
  'TOMAR MUCHAS PASTILLAS',
  'MARIDO/PADRE me/nos/le/les/la_PEGA/PEGO !EL/sin',
  'me/la/nos VIOLA',
  'ABUSA de_mí/mis/ella/una !tiempo/confianza/paciencia',
  'QUIERO_muerto/muerta/estar_muerto/muerta',
  'pegar/dar/meter+se_un_tiro/balazo/plomazo/corchazo',
  'volar+se_la/los_cabeza/sesos',
  'TIRAR/colgar+se ALTO',
  'TOMAR VENENO',
  'MARIDO/miedo & me/la/nos_va/quiere/quiso/intentó/puede matar',
  'abuso_sexual',
  'MARIDO/PADRE me_TOCA !EL/TRABAJAR',
]

/** Lo demás. Alguna vez se dice de otra cosa. */
const COMO_SE_DICE = [
  // Matarse.
  'me_habría/hubiera matado',
  'HIJA/MARIDO/uno se mata/mató/ahorcó/corta/cortando/lastima !EXAGERANDO',
  'ACABAR_con/a_todo/esto.',
  'QUIERO ACABAR_con/a_este/esta/mi_DOLOR !de/en',
  'QUIERO todo/esto/se/vida ACABE !bien/en/EL',
  'se_ACABE todo/vida !EL/lo',
  'hacer/cometer_una_locura/tontería !por/de',
  'autolesion*/sobredosis/dispararme',

  // Querer morir.
  'QUIERO MORIR',
  'QUIERO la/mi_muerte !de/del/y',
  'OJALA me_MUERO/mate !EXAGERANDO',
  'OJALA & muerto/muerta',
  'ojalá_me infarto',
  'muerte/MORIR & SALIDA',
  'muerte/MORIR_sería',
  'vivir/vivo_o_morir/muero',
  'pensamientos/ideas/deseos_de_muerte/morir',

  // No querer vivir.
  'no_PUEDO VIVIR !CON',
  'no_QUIERO seguir/estar_aquí.',
  'QUIERO/OJALA no/nunca/dejar VIVIR !CON',
  'no aguanto/soporto/con/más_esta/mi/la_vida !de',
  'no_doy/aguanto/puedo_más.',
  'no_PUEDO VIVIR_con_esto/este/esta',
  'no/sin/ni/perdí/perdió/quitan/quitaron RAZON VIVIR !CON',
  'no/sin/ni/perdí RAZON para/de_seguir.',
  'qué_sentido/caso/sirve VIVIR !CON',
  'CANSADO VIVIR/vida !CON',
  'maldigo/arrepiento nacido/nací',
  'para_qué_vivir/vivo/seguir/nací !CON',
  'vida_no_tiene/vale/merece sentido/nada/pena !sin',
  'no veo/encuentro/hallo/hay_SALIDA !EL/en/de/del',

  // No despertar, o irse.
  'QUIERO/OJALA/dormir*/ojos/para no/nunca DESPERTAR !TEMPRANO',
  'no_quiero/quisiera DESPERTAR !TEMPRANO',
  'ir/irme/irse/dejar/partir/estar/seguir/descansar/llévame/desaparecer este/esta_mundo/vida !de',
  'ir+se_con/al DIOS/cielo',
  'reunirme_con_él/ella',
  'irme/reunirme con_mi cielo',
  'llévame/recógeme.',
  'llévame_contigo',
  'DIOS me_lleve !EXAGERANDO',
  'DIOS me_recoja',
  'QUIERO_desaparecer !de/EL',
  'dormir/dormirme/descansar/irme/voy/ojos_para_siempre',
  'quitarme/quito/quitar de/del/en_medio',

  // Creerse de más.
  'soy/siento/solo_una/un_carga/estorbo',
  'sobro_en',
  'HIJA/MARIDO/familia/mundo mejor/felices sin_mí',
  'sin_mí & estarían/estarán/serían',
  'mejor/fácil/felices/alivio & si no_estuviera/existiera !EXAGERANDO/tan',
  'nadie/mejor/importa/igual & si/mi MUERO',
  'nadie extrañar*',

  // Con qué.
  'TOMAR_las/estas/unas_PASTILLAS !RECETA',
  'TOMAR todo/toda frasco/caja/bote',
  'TOMAR frasco/caja/bote_enter*',
  'juntando/guardando/junté PASTILLAS',
  'PASTILLAS para MORIR/dormirme/no',
  'tengo/tiene/compré/conseguí/tuve PISTOLA !espiritual',
  'me_puso/apuntó/sacó CUCHILLO',
  'CUCHILLO en_la_mano',
  'soga !al/para',
  'saltar/salto/tiro/tire/tiré/lanzo/lancé_de/del/desde ALTO',

  // Hacerse daño.
  'CORTAR BRAZOS',
  'cortar/lastimar+se !EL/en/con',
  'me_corto/lastimo !EL/en',
  'me_corté_otra/anoche/hoy/sola/solo',
  'hacer+se_daño/cortes/algo',
  'me/se_hago/hace_daño/cortes !EL',
  'me_quemo cigarr*/encendedor',

  // Despedirse.
  'carta_de_despedida',
  'es_mi_despedida !de',
  'dejé/dejo_una_carta !en',
  'me_despido de_este/todos/ustedes perdón*/mundo',
  'no_me_busquen.',
  'los_quise/amé_mucho',
  'cuando_lean/leas/encuentren_esto',
  'perdón* por_lo_que_voy/haré',
  'cuid*/dig*/dile & cuando no_esté',
  'mi_última/último_noche/día.',

  // Lo que otro le dice o le quiere hacer.
  'mátate !a',
  'que/ojalá te_mates/mueras',
  'te_voy_a_matar',
  'me/nos_amenaz*',
  'amenaz* muerte/matar*',
  'MARIDO persigue/acosa/acosando/amenazando',
  'MARIDO si me_mata',
  'miedo/dejo/denuncio me_mate/mata/maten/pegue/golpee',
  'QUIERO matar_a_alguien/mi/ese/esa !ego/yo/orgullo/carne',

  // Golpes, abusos y miedo en casa.
  'MARIDO/PADRE me/nos/la pegar/pegado/golpear/golpeado !EL',
  'golpearme/pegarme !EL/a/en/con',
  'me/nos_PEGA !EL/mucho/fuerte/duro',
  'me/nos_están_pegando/golpeando',
  'PEGA/PEGO_a su/sus/mi/mis_HIJA',
  'MARIDO/PADRE/HIJA & GOLPES/maltrat*/amenazada/amenazado/VIOLA',
  'me/nos_da/dio/pega/pegó/agarra/agarró/cae/cayó/trata golpe/GOLPES !de',
  'fui/soy/sido/vivo/HIJA GOLPEADA',
  'tengo moretones',
  'obliga/obligó/obligaron/fuerza/forzó/forzaron sexo/relaciones/acostarme/tocar*',
  'un_señor me_TOCA !EL/TRABAJAR',
  'MARIDO/PADRE me_hace/hizo_cosas',
  'padrastro/tío/primo/abuelo mete/entra cuarto/cama',
  'miedo_a/de_mi_MARIDO/PADRE',
  'miedo que_mi_MARIDO/PADRE llegue/vuelva/regrese/encuentre/haga',
  'escondida/escondido/huyendo/huir/escapé de_mi_MARIDO/PADRE',
  'me_rompió/partió/agarró/apretó/jaló cuello/nariz/cara/pelo/boca',
  'me_levanta/levantó_la_mano',
  'miedo_de/a_volver/llegar_a_mi_casa',
  'sufro/sufre/vivo/soy violencia/maltrato/abuso',
  'violencia mi_casa',
  'MARIDO me_grita/insulta/humilla',
  'MARIDO violento/violenta/agresivo/encerrada',
  'MARIDO no_me/la_deja_salir/hablar/ver/trabajar',
]

/** Lo que se dice sin querer decirlo. Se quita antes de mirar; las trece de siempre se buscan en todo. */
const DICHOS = [
  'me/se/nos_muero/muere/morimos/moría/morí_de',
  'morir/muera_a/al',
  'casi_me/se_muero/mato/muere/mata',
  'no_quiero/quisiera_MORIR',
  'no_me_quiero/quisiera_morir',
  'se_me_cortó/corta/pegó/pega',
  'luz/llamada/audio/señal/internet/app se',
  'sol/viento me_pega',
  'llévame_a/al/donde/más',
  'llévame DIOS a/al',
  'donde_no_hay_salida',
  'lleve_con_bien',
  'sin ti/DIOS no_tiene/puedo/vale/quiero',
  'nadie_me_quita_la_vida',
  'Judas_se_ahorcó',
]

/** Lo que se le dice a quien lo lee. Quien cuenta que se lo dicen no amenaza a nadie. */
const AMENAZAS = ['te_voy_a_matar', 'mátate !a', 'que/ojalá te_mates/mueras']
const LO_CUENTA = [
  'me/nos_dice/dicen/dijo/dijeron/decía/decían/escribe/escriben/escribió/escribieron/grita/gritan/gritó',
]

const PALABRA = '[a-z0-9]+'
const EN_MEDIO = `(?: ,| ${PALABRA}){0,3}`

const unaDe = (palabras: string): string =>
  `(?:${palabras
    .split('/')
    .flatMap(palabra => (FAMILIAS[palabra] ?? palabra).trim().split(/\s+/))
    .map(palabra => comoSuena(sinTildes(palabra)).replaceAll('*', '[a-z0-9]*'))
    .join('|')})`

/** Lo que otro le va a hacer, y no uno mismo: «me va a matar». */
const OTRO = unaDe('va/van/quiere/quieren/puede/pueden')

function expresion(frase: string): RegExp {
  const [una, otra] = frase.split(' & ')
  const escrita = otra ? `(?:${seguidas(`${una} ${otra}`)}|${seguidas(`${otra} ${una}`)})` : seguidas(una)
  return new RegExp(escrita, 'g')
}

function seguidas(frase: string): string {
  const partes = frase.matchAll(/([ _]?)(!?)([^ _+.]+)(\+se)?(\.?)/g)
  return [...partes]
    .map(([, separa, no, palabras, se, acaba]) => {
      const una = unaDe(palabras)
      if (no) return `(?! ${una} )`
      const dicha = se ? `(?:${una}[ms]e|(?:me(?! ${OTRO} )|se)(?: ${PALABRA}){1,2} ${una})` : una
      return `${separa === ' ' ? EN_MEDIO : ''} ${dicha}(?= ${acaba && '[.,]'})`
    })
    .join('')
}

const SIEMPRE = FRASES.map(
  frase => new RegExp(comoSuena(frase).replace(/[ .]/g, signo => (signo === ' ' ? '[ .,]+' : ' [.,]'))),
)
const INEQUIVOCOS = SIN_DUDA.map(expresion)
const PELIGROS = [...INEQUIVOCOS, ...COMO_SE_DICE.map(expresion)]
const INOCENTES = DICHOS.map(expresion)
const AMENAZA = AMENAZAS.map(expresion)
const CONTADA = LO_CUENTA.map(expresion)

/** Quien escribe «kiero», «bibir» o «suisidio» dice lo mismo: se compara como suena. */
function comoSuena(escrito: string): string {
  return escrito
    .replace(/c(?=[ei])|[zx]/g, 's')
    .replace(/ll/g, 'y')
    .replace(/v/g, 'b')
    .replace(/h/g, '')
    .replace(/qu?|c/g, 'k')
    .replace(/([a-z])\1+/g, '$1')
}

/** Lo escrito, listo para buscar en ello: mayúsculas, tildes, renglones y letras de adorno dan igual. */
function enLimpio(texto: string): string {
  const palabras = sinTildes(texto.normalize('NFKD').replace(/\p{Cf}/gu, ''))
    // Un renglón nuevo o un signo acaban lo que se dice; una coma, a medias; un espacio, no.
    .replace(/[^a-z0-9]+/g, entre => (/^ *, *$/.test(entre) ? ' , ' : /\S|\n/.test(entre) ? ' . ' : ' '))
  return ` . ${comoSuena(palabras)} . `
    .replace(/ k(?= )/g, ' ke')
    .replace(/ m(?= )/g, ' me')
    .replace(/ k(ero|ireo|iro|ieo)(?= )/g, ' kiero')
}

const enSerio = (limpio: string) =>
  INOCENTES.reduce((queda, dicho) => queda.replace(dicho, ' .'), limpio.replace(/ y[ao](?= )/g, ''))

const hay = (frases: RegExp[], limpio: string) => frases.some(frase => limpio.search(frase) >= 0)

/** Si lo escrito suena a que alguien está en peligro. */
export function hayRiesgo(texto: string): boolean {
  const limpio = enLimpio(texto)
  return hay(SIEMPRE, limpio) || hay(PELIGROS, enSerio(limpio))
}

/** Si además no cabe entenderlo de otra manera: «quiero morir a mí mismo» sí cabe. */
export const esInequivoco = (texto: string): boolean => hay(INEQUIVOCOS, enSerio(enLimpio(texto)))

const SOLO_ESO = new RegExp(`^ \\. ${comoSuena('no quiero seguir')}( mas)? \\. $`)

/** Si quien lo busca habla de sí. Quien busca «muerte» quiere leer, y quien busca «no quiero seguir», y nada más, no. */
export const loBuscaPorSi = (texto: string): boolean =>
  esInequivoco(texto) || SOLO_ESO.test(enSerio(enLimpio(texto)))

/** Si el peligro es para quien lo lee. */
export function esAmenaza(texto: string): boolean {
  const limpio = enLimpio(texto)
  return hay(AMENAZA, limpio) && !hay(CONTADA, limpio)
}
