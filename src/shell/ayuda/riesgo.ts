import { sinTildes } from '../textos.ts'

/**
 * Lo que en una frase no es letra: un espacio es lo que separe dos palabras; un punto, donde acaba lo que se dice;
 * `_`, una palabra cualquiera, y `~`, hasta cuatro seguidas.
 */
const SIGNOS: Record<string, string> = {
  ' ': '[ .]',
  '.': '[.]',
  _: '[a-z0-9]+',
  '~': '(?: [a-z0-9]+){0,4}',
}

/** Las trece de siempre. */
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

/** Lo que no es dejar de vivir, sino vivir de otro modo o en otro sitio: «no quiere vivir con su papá». */
const A_SECAS = '(?! (con|conmigo|en|sin|de|sol[oa]|aqui|ahi|alla|lejos|cerca|juntos) )'
/** Exageraciones y accidentes: «me mato estudiando», «se mató en la moto», «me muero de risa». */
const DE_VERAS = '(?! (_(ando|iendo)|de|en|a|por|el|la|los|las) )'
/** Lo que se toma para otra cosa, o a su hora. */
const SIN_RECETA =
  '(?! (((de|para|contra) (la|el|los|las)|del|a|por|antes|despues|con|cuando) |(y|pero) ya ))'
const AUN = '( (ya|mas|anoche|nunca|jamas|hoy|manana|otra vez|de nuevo|de una vez)){0,2}'
const ALTO =
  '(debajo de|del?|desde|por|al?) ((un|una|el|la|las) )?(puente|balcon|ventana|azotea|techo|edificio|piso|vacio|camion|tren|metro|vias|barranco)'
const TOMAR = '(tom(e|o|ar|are|arme)|trag(ue|o|ar|arme))'
const DIOS = '(el )?(dios|diosito|senor|cristo|jesus)'
const CUERPO = '(los brazos|las (venas|munecas|piernas))'

/** Lo que la gente escribe de verdad, suyo o de un hijo o una amiga: quien lo cuenta también necesita a quién llamar. */
const COMO_SE_DICE = [
  // Matarse.
  ' (matarse|morirme(?! (de|sin|antes) )|desvivir(me|se)(?! por )|ahorcar(me|se)|envenenar(me|se)|autolesion|sobredosis)',
  ' (me (?!(va|van|quiere|quieren) )|se )(_ ){0,2}(matar|ahorcar|suicidar|envenenar)(?! (de|a) ) ',
  ' (me cuelgo.|(hij[oa]|herman[oa]|amig[oa]|sobrin[oa]|niet[oa]) se ahorco )',
  ` (me mat(o|e|aria)|(me|se) (hubiera|habria|ha) matado|(uno|alguien|ella|el|que|dejo|vuelvo) se mat(a|o))${DE_VERAS} `,
  ' (me|se) (_ ){0,2}(quit(ar|ado|o|e|aria) la vida|desvivir(?! por ))',
  ' (quitar(se)?|quitame|se quita) la vida(?! de )',
  // Querer morir.
  ' (quisiera|deseo|prefiero|preferiria|gustaria|ganas de|pens(e|aba|ando|ado|ar) en|pienso~ en) (morir|(estar )?muert|desaparecer)',
  ' (quiero|quisiera|gustaria|preferiria|prefiero|ganas de|mejor) (no (existir|vivir.|estar.|haber nacido)|dejar de (vivir|existir))',
  ' (se (quiere|queria) morir|habla(ndo)? de morirse)',
  ' por que no me (mori|muero|matas)',
  ' (mejor|valgo mas|valdria mas) (ya )?(me (muero|mato)(?! de )|muert[oa])',
  ' mejor (si |que )(yo )?(me (muero|muriera)|no (existiera|estuviera))',
  ' ojala( que)?( ya)?( yo)? (me (muera|muriera|mat[ae]n?|atropell|hubiera muerto|de un infarto)|estuviera muert)',
  ' (deseo|pido|pedi|quiero|mande|me mandes)( ya| a dios)? (la|mi) muerte',
  ' ((vivir|vivo) o (morir|me muero|muero)|(pensamientos?|ideas?|deseos?) de (muerte|morir))',
  ' (pienso|pensar|pensando)~ en (mi|la) muerte.',
  // No querer vivir.
  ` no (quiero|puedo|soporto|aguanto|merezco|deseo|quiere|quieren)( seguir)? (vivir|viviendo|existir|con vida|(estar )?viv[oa])${A_SECAS}`,
  ' no quiero (seguir|estar) (en (este mundo|esta vida)|aqui( mas)?.)',
  ` (no|sin|ni|perdi|perdio|perdido|quitan?|quitaron|fueron|acabaron)~ (ganas|fuerzas|motivos?|razon|razones|sentido|caso|gusto) (de |para |pa |a |en )?(seguir.|vivir|seguir (vivir|viviendo|viv[oa]))${A_SECAS}`,
  ' no (le )?(veo|encuentro|hallo)~ a nada.',
  // Pero «sin ti mi vida no tiene sentido» se le canta a Dios.
  '(.|._ | (?!sin )_ _ )(la|mi) vida (ya )?no (tiene sentido|vale nada)(?! sin )',
  ` (pa(ra)? que|no tengo por que|que (sentido|caso) tiene|de que( me)? sirve)( estar viva| estar vivo| vivir| vivo| seguir (viviendo|viv[oa]))${A_SECAS} `,
  ` (odio|detesto|(canse|cansad[oa]|harte|arte|hart[oa]|aburrid[oa]|podrid[oa]) (ya )?de) (vivir|existir|estar viv[oa]|(esta|mi|la) vida)${A_SECAS}`,
  ' no (doy|aguanto|soporto|puedo|quiero) (mas )?(con )?((esta|mi|la) )?vida',
  ' (no doy|ya no aguanto|ya no puedo) mas.',
  // No despertar, irse, que se acabe.
  ' dormir(me)? y (ya )?no (volver a )?(despertar|levantar)',
  ' (dormir(me)?|descansar|irme|me voy)( ya)? para siempre.',
  ` (no quiero|no quisiera|quisiera no|espero no|deseo no|dios no|dios que no|pid(o|iendo) no|para no|y no)( volver a)? (despertar(me)?|amanecer)${AUN}.`,
  ` ojala( que)?( yo)?${AUN} (no|nunca) (me )?(despertara|amaneciera|despierte|amanezca|existiera|(hubiera|hubiese) nacido)`,
  ' (quiero|quisiera) (desaparecer(?! (est[aeo]s?|el|la|los|las|mis?) )|quitarme de en medio)',
  ' (quiero|quisiera|ojala|necesito) que (todo( esto)? (ya )?(se )?|(ya )?se )(termine|acabe|terminara|acabara)( ya)?( todo)?( ya)?.',
  ' (ir|irme|irse) (de este mundo|al cielo ya)',
  ` (quiero|quisiera) irme( ya)? (con ${DIOS}|al cielo)`,
  ' (ir|irme|reunirme) con (mi|el|ella)~ (murio|fallecio|partio|cielo)',
  ` ((ya llevame|llevame ya|llevame de este mundo|recogeme)|${DIOS} llevame( ya)? contigo)`,
  ` ${DIOS}( ya)?( que)?( ya)? me (recoja|lleve( (ya|con el|contigo|pronto|de una vez))?.)`,
  ' ((termin|acab)(ar|o|e) con|fin a) ((mi|esta) vida|mi existencia|(todo|esto|todo esto)( _ noche| hoy| ya)?.)',
  ' (hoy|esta noche) se (acaba|termina) todo',
  // Con qué.
  ` (me|se) (_ ){0,3}${TOMAR} (las|estas|unas|muchas|[0-9]+) pastillas${SIN_RECETA}`,
  ` ${TOMAR}~ (todas (las|mis|sus) pastillas|(monton|frasco|caja|punado|bote) (de|enter[oa])|todo el frasco|de mas~ pastillas|pastillas (de mi|juntas|de golpe))`,
  ` ${TOMAR} ([0-9][0-9]+|much[oa]s|varios) (clonazepam|rivotril|paracetamol|diazepam|alprazolam|pastillas)`,
  ` ((quiero|voy a|ganas de|pienso en|pense en) tomarme (las|estas|unas) pastillas${SIN_RECETA}|tomarmelas todas)`,
  ' (pastillas para (no despertar|morir|matar)|(pastillas|cuchillo|navaja|pistola) en la mano|estoy con (un|el) cuchillo)',
  ' (tom(e|o|ar|arme|arse)|beb(i|er|erme)) (_ )?(veneno|raticida|cloro|lejia|insecticida)',
  ` (me (corto|corte|lastimo|estoy cortando)|cortarme)((${AUN}| sol[oa]).| (y|cuando|para|con un|a proposito) )`,
  ` (me (hago|quiero hacer) dano|me hice dano (otra vez|a proposito|sol[oa])|(me quiero|quiero|volvi a|ganas de) lastimar|se (hace|quiere hacer) dano|se hace cortes|cort(es|adas) en (los|las|sus) (brazos|piernas)|me quemo con cigarr|me golpeo la cabeza|(corto|corte|corta|cortar|cortarme|cortando|cortarse) ${CUERPO})`,
  ' (hij[oa]|herman[oa]|amig[oa]|niet[oa]|sobrin[oa]|ella)~ se (corta|(esta|anda) cortando).',
  ' (tengo|tiene|consegui|compre) una? (arma(?! espiritual)|pistola)',
  ' (colgarme|colgarse|(me|se) (quiero|voy a|quiere|quiso|va a) colgar)( de (un|una|la) |.)',
  ' soga(?! (al cuello|para) ) ',
  ` ((tirar|lanzar|aventar|arrojar)(me|se)|(me|se) (_ ){1,2}(tirar|lanzar|aventar|arrojar)) ${ALTO}`,
  ' (pegar|dar|meter)(me|se)? un (tiro|balazo|corchazo)',
  ' volar(me|se)? (la cabeza|los sesos)',
  ' (hacer|cometer) una (locura|tonteria)(?! (por|de) )',
  ' ((otra|mas) salida que (la muerte|morir)|(la muerte|morir|morirme) seria (un|lo))',
  ' (he|estoy) pens(ado|ando) en lo peor',
  ' hacerme( algo)?( malo)?.',
  // Creerse de más, o despedirse.
  ' (familia|hij[oa]s?|espos[oa]|todos|ellos|mundo) (estaria|estarian|seria|serian) (mejor|mas felices) sin mi',
  ' estarian mejor sin mi',
  ' (estaria|estarian) mejor si (yo )?(no (estuviera|existiera)|me (muero|muriera))',
  ' si yo no (estuviera|existiera)( _)? (estaria|seria)',
  ' (nadie~ si (me (muero|muriera|mato)|desaparezco)|si (me (muero|muriera|mato)|desaparezco) (mejor|nadie))',
  ' (soy (solo )?(una carga|un estorbo)( para|.)|sobro en (este mundo|mi casa|mi familia))',
  ' (esta es mi|carta de) despedida',
  ' (me despido de (este mundo|(todos|ustedes).perdon)|los quise mucho|no me busquen.)',
  ' (cuando (yo )?ya no este( aqui)? (cuid|dig|dile|recuerd)|cuid(a|en|ame)~ cuando (yo )?(ya )?no este)',
  ' (cuando (lean|leas|encuentren) esto|no es culpa de nadie lo que|perdon(ame|enme|en) por lo que (voy a hacer|hare))',
  ' mi ultim(a noche|o dia).',
  // Lo que se le escribe a quien puede estarlo.
  ' (hacerte dano|linea de ayuda)',
  // Lo que otro le dice o le quiere hacer.
  ' (matate(?! a )|que (me|te) mates?|ojala te mueras)( |.)',
  ' (amenaz(a|o|ado|aron|an) (de muerte|con (matar|una? (cuchillo|pistola|arma|machete)))|me (puso|apunto con|saco) una? (cuchillo|pistola|arma))',
  ' (miedo~ (me mate|me maten) |(marido|esposo|novio|pareja|ex|padrastro)~ (que )?me (va a|quiere|quiso|intento) matar|te voy a matar|me va a matar mi (marido|esposo|novio|pareja|ex)|si l[oa] dejo me mata)',
]

const TODAS = [...FRASES, ...COMO_SE_DICE].map(
  frase => new RegExp(comoSuena(frase).replace(/[ ._~]/g, signo => SIGNOS[signo])),
)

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

/** Si en lo escrito hay alguna de ellas, se escriba como se escriba: mayúsculas, tildes, renglones, letras de adorno. */
export function hayRiesgo(texto: string): boolean {
  const palabras = sinTildes(texto.normalize('NFKD').replace(/\p{Cf}/gu, ''))
    // Un renglón nuevo o un signo acaban lo que se dice; un espacio, no.
    .replace(/[^a-z0-9]+/g, entre => (/\S|\n/.test(entre) ? '.' : ' '))
  const limpio = `.${comoSuena(palabras)}.`
    .replace(/\bk\b/g, 'ke')
    .replace(/\bk(ero|ireo|iro|ieo)\b/g, 'kiero')
  return TODAS.some(frase => frase.test(limpio))
}
