/*
 * Answers a question typed in the person's own words with a fixed text and, where there is one,
 * the screen to open for it. One table holds the suggestions offered before typing; a second,
 * ordered table mixes those same objects with the rest, and the lookup returns its first entry
 * whose pattern matches the normalised text. A reverse lookup finds the entry from a text already
 * said, by its ending. No state changes between calls, but the texts that depend on the device,
 * the configuration or the meeting time are built once, when the module loads.
 */
import BellOff from 'lucide-react/icons/bell-off'
import HandHeart from 'lucide-react/icons/hand-heart'
import Plus from 'lucide-react/icons/plus'
import RefreshCw from 'lucide-react/icons/refresh-cw'
import Smartphone from 'lucide-react/icons/smartphone'
import Users from 'lucide-react/icons/users'
import type { ComponentType } from 'react'
import { AVISO_NBV } from '../../bibliaApp/versiones.ts'
import { horaDelDevocional } from '../../comunidad/comunidades/horarios.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import type { IdPantalla } from '../../shell/estado/navegacion.ts'
import { sinTildes } from '../../shell/textos.ts'

/**
 * Both lookups hand back the table entry itself, not a copy, so changing a result would change the
 * table for later questions. An answer without ir has no screen to offer, as with the iPhone one,
 * whose steps happen in Safari. The type of acompana admits just true, so an ordinary answer
 * leaves it out instead of setting it to false.
 */
interface Respuesta {
  /**
   * Doubles as the key for respuestaDicha, which compares the end of what was said with this exact
   * text. Rewording an answer therefore cuts the link with anything said in the old wording, and
   * no entry should end with the whole text of another, or the one higher in POR_ORDEN would be
   * returned for both. Template texts are evaluated at load: if enTelefono() or
   * horaDelDevocional() later gave another result, the text would stay as it was.
   */
  respuesta: string
  /** Adónde ir a hacerlo. */
  ir?: [texto: string, pantalla: IdPantalla]
  /** No es una duda, o no sólo: con ella se enseña con quién hablar. */
  acompana?: true
  /** Cómo lo pregunta la gente, en minúsculas, sin tildes ni signos. */
  si: RegExp
}

/**
 * Extends Respuesta so that one object can sit in both tables. Seen through POR_ORDEN it is typed
 * as a plain Respuesta, so icono and pregunta are still there at run time but callers of the
 * lookups can't reach them without narrowing the type.
 */
interface Sugerida extends Respuesta {
  /**
   * Holds the component itself, not a rendered element, so whoever draws the suggestion creates
   * it. Being declared without props, passing it a size or a colour would not type-check.
   */
  icono: ComponentType
  /**
   * This is wording to show, and nothing here ties it to si. When changing either, check that the
   * question typed by hand still reaches its own entry: «¿Cómo pido oración?» becomes "como pido
   * oracion", no earlier pattern takes it, and PEDIR_ORACION matches on "pido oracion".
   */
  pregunta: string
}

/**
 * The annotation keeps the pair as a tuple of text and screen; without it the array would widen to
 * string[] and would not fit ir. It also makes the compiler reject a screen that isn't in
 * IdPantalla. The same array is shared by its entries, so it must not be modified.
 */
const CUENTA: Respuesta['ir'] = ['Abrir Mi cuenta', 'cuenta']
/**
 * The diary privacy answer comes here and not to the diary, because the code that locks it is set
 * in Ajustes.
 */
const AJUSTES: Respuesta['ir'] = ['Abrir Ajustes', 'ajustes']
/**
 * Also the destination of the answer about how an alarm sounds, though that one mentions Ajustes
 * for the volume: its first steps, tapping the alarm and choosing «Timbre», are done in Hoy.
 */
const HOY: Respuesta['ir'] = ['Abrir Hoy', 'hoy']
/**
 * The label and the identifier differ here, «Juntos» against 'comunidad'. Neither is derived from
 * the other, so renaming what people read means changing the label by hand.
 */
const JUNTOS: Respuesta['ir'] = ['Abrir Juntos', 'comunidad']
/**
 * The answer about games uses it too, since the weekly verse it offers instead is reached from the
 * Bible.
 */
const BIBLIA: Respuesta['ir'] = ['Abrir la Biblia', 'biblia']
/**
 * Less frequent destinations, such as 'fallo', 'diario' and 'planes', are written out inside their
 * entries instead of having a constant.
 */
const MAS: Respuesta['ir'] = ['Abrir Más', 'mas']

/** Lo que más se pregunta, que se ofrece antes de escribir. Lo que aquí se dice de una pantalla ha de estar en ella. */
export const RESPUESTAS: Sugerida[] = [
  {
    icono: RefreshCw,
    pregunta: '¿Cómo actualizo la app?',
    respuesta:
      'Casi siempre se pone al día sola: la versión nueva se abre la próxima vez que entres. Si no quieres esperar, toca «Buscar» junto al número de versión, en Ajustes.',
    ir: AJUSTES,
    si: /\bactualiz|version nueva|ultima version|nueva version/,
  },
  {
    icono: BellOff,
    pregunta: 'Mi alarma no sonó',
    respuesta: `${
      enTelefono()
        ? 'Suele ser un permiso que falta, el volumen o el ahorro de batería.'
        : 'Aquí las alarmas suenan con Pradelo abierto y la pantalla encendida. De noche, en Hoy, toca «Dejarla velando», y no se apagará.'
    } En Ajustes, «Comprobar la alarma» te dice qué falla en este aparato.`,
    ir: AJUSTES,
    si: /\b(no|nunca|ni) (me |se )?(ha )?(sono|sonaba|sonado|suenan?|desperto|despierta|oi|escuche)\b|\balarma.*\b(muda|callada|falla|fallo)\b/,
  },
  {
    icono: Users,
    pregunta: '¿Cómo entro al devocional de las 5?',
    respuesta:
      'Está en Juntos, en «Devocionales 5 a. m.». A su hora, toca «Entrar». Para leer y hablar con ellos, toca antes «Pedir entrar a la sala» y espera a que te acepten.',
    ir: JUNTOS,
    si: /\b(devocional|sala|reunion|madrugada)/,
  },
  {
    icono: Plus,
    pregunta: '¿Cómo creo una tarea con alarma?',
    respuesta: 'En Hoy toca «+ Alarma»: escribe qué vas a hacer y elige la hora. También puedes dictarla.',
    ir: HOY,
    si: /\b(alarma|tarea|recordatorio|despert)/,
  },
  {
    icono: HandHeart,
    pregunta: '¿Cómo pido oración?',
    respuesta:
      'En Juntos, elige «Oración» y toca «Pedir oración». Hace falta tu cuenta, pero puedes pedirla sin que salga tu nombre.',
    ir: JUNTOS,
    si: /\b(oren|peticion|(pid|ped)\w* (una )?oracion|oracion por|ore alguien)/,
  },
  {
    icono: Smartphone,
    pregunta: '¿Cómo la uso en iPhone?',
    respuesta: `Abre ${new URL(configuracion.sitio).host} en Safari, toca el botón de compartir y elige «Agregar a pantalla de inicio». Hazlo antes de escribir nada, porque ahí empieza vacía. Las alarmas suenan con la pantalla encendida: de noche, en Hoy, toca «Dejarla velando», y pon la misma hora en el Reloj del iPhone.`,
    si: /\b(iphone|ipad|apple|safari)\b/,
  },
]
/**
 * Names are given by position, so they depend on the order of RESPUESTAS. Swapping its first two
 * entries would still compile, because the types are equal, but ACTUALIZAR and NO_SONO would trade
 * places in POR_ORDEN and with them their priority. A suggestion added at the end needs a name
 * here and a place in POR_ORDEN; otherwise neither lookup can find it. CREAR_ALARMA goes last
 * because its pattern accepts any mention of "alarma": "como borro una alarma" has to reach the
 * answer about editing first.
 */
const [ACTUALIZAR, NO_SONO, DEVOCIONAL, CREAR_ALARMA, PEDIR_ORACION, IPHONE] = RESPUESTAS

/** De lo más concreto a lo más general: vale la primera que lo reconozca, y «alarma» a secas llega al final. */
const POR_ORDEN: Respuesta[] = [
  {
    respuesta:
      'Siento que estés pasando por esto. Yo sólo sé de la aplicación, pero aquí abajo hay con quién hablar, también ahora.',
    acompana: true,
    si: /\b(triste|tristeza|deprimid|depresion|llorando|lloro|angusti|ansiedad|desesperad|tengo miedo|estoy (muy )?mal|me siento (muy )?(mal|sol[oa])|(murio|fallecio|perdi a) mi|mi \w+ (se )?(murio|fallecio))|^estoy (muy )?sol[oa]$/,
  },
  {
    respuesta:
      'Hay días así, y eso también se le puede decir a Dios. Prueba con dos palabras: «aquí estoy». Si prefieres que hoy oren por ti, en Juntos está «Pedir oración».',
    ir: JUNTOS,
    acompana: true,
    si: /\b(no tengo|sin|no me dan) (ganas|fuerzas|animo)\b|\bme cuesta orar\b|\bno (puedo|quiero) orar\b/,
  },
  {
    respuesta:
      'Si es algo de la aplicación, cuéntalo en «Avisar de un fallo»: lo lee quien lleva Pradelo. Si necesitas hablar con alguien, toca «Necesito ayuda ahora», aquí abajo.',
    ir: ['Avisar de un fallo', 'fallo'],
    acompana: true,
    si: /\b(persona|gente) (de verdad|real)\b|\b(humano|soporte|contacto|contactar)\b|\bhablar con (alguien|una persona|ustedes)\b/,
  },
  {
    respuesta:
      'En Mi cuenta, abre «cerrar» y toca «Borrar mi cuenta». Antes de borrar nada te dice qué se va.',
    ir: CUENTA,
    si: /\b(borr|elimin|cerrar|quit|dar de baja)\w* (de )?(mi |la |una )?(cuenta|perfil)\b/,
  },
  IPHONE,
  {
    respuesta:
      'Protegen tu racha de las reuniones. Cada 7 seguidas ganas uno, y guardas hasta 2. Si un día faltas, se usa solo y tu racha sigue.',
    ir: JUNTOS,
    si: /\b(escudo|protector)|\bfalt(o|e|ar|aba) (un|a un) dia/,
  },
  {
    respuesta:
      'Si faltaste a una reunión por un motivo de peso, en Mi cuenta, en «tus rachas», puedes pedir que te la restauren. Las demás vuelven a empezar hoy, con una sola cosa cumplida.',
    ir: CUENTA,
    si: /\b(perd|recuper|restaur|romp|rota)\w*.*\bracha|\bracha.*\b(perd|recuper|restaur|romp|rota|cero)/,
  },
  {
    respuesta:
      'Son los días seguidos que llevas cumpliendo algo: tus alarmas, la Biblia o una reunión. Están en Hoy, y al tocar una vas a donde se cumple.',
    ir: HOY,
    si: /\brachas?\b|\bdias seguidos\b/,
  },
  {
    respuesta:
      'En Ajustes, «aspecto» empieza por la letra: puedes agrandar la de toda la aplicación, o sólo la de la Biblia.',
    ir: AJUSTES,
    si: /\bletras?\b|\bno veo bien\b|\btexto mas grande\b/,
  },
  {
    respuesta: AVISO_NBV.length
      ? 'Están la Reina-Valera 1909 y la Nueva Biblia Viva. Para cambiar, abre la Biblia, toca los tres puntos y elige en «Traducción».'
      : 'Es la Reina-Valera de 1909, escrita con la ortografía de hoy. Por ahora no hay otra.',
    ir: BIBLIA,
    si: /\b(reina|valera|nvi|tla|dhh|traduccion)\b|\bversion\w* .*\bbiblia|\bbiblia .*\bversion/,
  },
  {
    respuesta: 'Abre un capítulo de la Biblia y toca «Escuchar». Lo lee una voz de tu propio aparato.',
    ir: BIBLIA,
    si: /\b(escuch|oir|audio|leame|me lea)\w*.*\bbiblia|\bbiblia.*\b(escuch|oir|audio|hablada)|\ben voz alta\b/,
  },
  {
    respuesta:
      'En la Biblia, toca los tres puntos. Ahí está «La Biblia en un año», con lo que toca cada día.',
    ir: BIBLIA,
    si: /\bbiblia.*\b(un ano|365|entera|completa|plan)\b|\bplan de (lectura|la biblia)\b/,
  },
  {
    respuesta:
      'Toca el versículo y elige un color. Los que marcas se guardan en los tres puntos de la Biblia.',
    ir: BIBLIA,
    si: /\b(subray|resalt|marc)\w*.*\b(versiculo|biblia|texto)/,
  },
  {
    respuesta:
      'En Juntos, en Reuniones, está el devocional de hoy: toca «Iniciar lectura». Lo ven quienes son de la comunidad.',
    ir: JUNTOS,
    si: /\b(toca|leen|leer|lectura|lee)\b.*\bhoy\b|\bhoy\b.*\b(toca|leen|leer|lectura|lee)\b|\bdevocional de hoy\b/,
  },
  {
    respuesta:
      'En la sala, toca «Abrir micro», y si el navegador te pide permiso, dile que sí. Si pone «Cerrado», los cerró quien dirige: toca «Pedir palabra».',
    si: /\bmicro|\bno me (escuchan|oyen)\b|\bque me (escuchen|oigan)\b/,
  },
  NO_SONO,
  {
    respuesta:
      'Sube el volumen con la sala abierta y toca una vez la pantalla: hay navegadores que no suenan hasta entonces. Si sigue en silencio, sal y vuelve a entrar.',
    si: /\bno (se |los |les )?(oigo|oye|escucho|escucha)\b/,
  },
  {
    respuesta: `El devocional es a las ${horaDelDevocional()}. La hora de cada reunión está en Juntos, en su tarjeta.`,
    ir: JUNTOS,
    si: /\b(a que hora|cuando es|cuando empieza|horarios?)\b/,
  },
  {
    respuesta:
      'En Más, «Alarmas compartidas»: eliges con quién, y les suena a todos a la misma hora. Cada uno ve quién cumplió.',
    ir: MAS,
    si: /\balarma.*\b(compart|junt|con mi|con un)|\bcompart\w*.*\balarma/,
  },
  {
    respuesta:
      'En Más, toca «Compartir la app»: mandas el enlace, o enseñas el código para que lo lean con la cámara.',
    ir: MAS,
    si: /\b(invit|recomend)\w*|\b(compart|mand|envi|pas)\w* .*\b(app|aplicacion|pradelo)\b/,
  },
  {
    respuesta:
      'En Mi cuenta, abre «tus hermanos» y busca por su nombre o su usuario. Cuando acepte, ya pueden escribirse.',
    ir: CUENTA,
    si: /\b(agreg|anad|busc|encontr)\w* .*\b(amig|herman)|\bamig[oa]s\b/,
  },
  {
    respuesta:
      'Si es un teléfono nuevo, entra en Mi cuenta con el mismo correo y, en «copia y datos», toca «Traer mi copia a este teléfono». Vuelven tu rutina y tus rachas. El diario sólo vuelve si activaste su copia cifrada.',
    ir: CUENTA,
    si: /\b(otro|nuevo|cambi\w*( de| mi)?) (celular|telefono|movil|aparato)\b|\bperdi (todo|mis datos)\b|\bcopia\b|\bmis datos\b/,
  },
  {
    respuesta:
      'Aquí no hay contraseña. En Mi cuenta, toca «Entrar con Google» y elige el mismo correo de la primera vez.',
    ir: CUENTA,
    si: /\b(contrasena|iniciar sesion|correo)\b|\bentr\w* (a|en|con) mi cuenta\b/,
  },
  {
    respuesta: 'Es gratis, entera. Para las alarmas, la Biblia y el diario no hace falta ni cuenta.',
    si: /\bgratis\b|\bcuanto (cuesta|vale)\b|\bque pagar\b|\b(cobran|suscripcion|de pago)\b/,
  },
  {
    respuesta: `Sin internet siguen tus alarmas, tu diario y ${
      enTelefono() ? 'la Biblia' : 'los libros de la Biblia que ya abriste'
    }. Las salas y los chats sí lo necesitan.`,
    si: /\bsin (internet|conexion|wifi|datos|senal|red)\b/,
  },
  {
    respuesta:
      'La voz de una sala gasta poco; lo que más gasta son los vídeos. En Ajustes, «datos y sin conexión» tiene «Gastar menos datos».',
    ir: AJUSTES,
    si: /\b(gast|consum|ahorr)\w*.*\b(datos|megas|internet)\b|\bmegas\b/,
  },
  PEDIR_ORACION,
  {
    respuesta:
      'Sólo tú, salvo la nota que publiques a propósito. Está en este aparato: si alguien más lo usa, ponle un código en Ajustes, en «seguridad y datos».',
    ir: AJUSTES,
    si: /\b(quien|alguien|puede[n]?|nadie|privad\w*|lee[n]?)\b.*\b(diario|que escribo|mis notas)\b|\bdiario.*\b(privad|segur|secret)/,
  },
  {
    respuesta: 'Abajo, en «Diario». Lo que escribes ahí es tuyo y de nadie más.',
    ir: ['Abrir el diario', 'diario'],
    si: /\bdiario\b/,
  },
  {
    respuesta: 'En Ajustes, en «aspecto», están los colores: claro, oscuro, o según la hora.',
    ir: AJUSTES,
    si: /\b(oscur|claro\b|colores\b|modo (noche|dia)\b|tema\b)/,
  },
  {
    respuesta:
      'Toca el nombre de la alarma en Hoy. En «¿cuántos días?», elige «Cada semana» y marca los que quieras.',
    ir: HOY,
    si: /\b(lunes|martes|miercoles|jueves|viernes|sabados?|domingos?|fines? de semana|que dias)\b/,
  },
  {
    respuesta:
      'Toca el nombre de la alarma en Hoy. En «Timbre» eliges cómo suena, o «Solo vibrar». El volumen está en Ajustes, en «alarma y avisos».',
    ir: HOY,
    si: /\b(sonido|tono|timbre|volumen|musica|cancion|vibr\w*|mas fuerte|mas alto|mas bajo)\b/,
  },
  {
    respuesta: 'Toca su nombre en Hoy: ahí la cambias, y abajo está «Borrar».',
    ir: HOY,
    si: /\b(borr|quit|elimin|cambi|edit|modific|apag)\w* .*\b(alarma|tarea|recordatorio)/,
  },
  {
    respuesta:
      'Las comunidades las abre quien lleva Pradelo. Si es para tu iglesia o tu grupo, mira «Salas para congregaciones», en Más.',
    ir: MAS,
    si: /\b(crear?|creo|abr\w*|hacer|hago|form\w*) .*\b(comunidad|grupo|iglesia)|\bpara mi (iglesia|grupo|congregacion)\b/,
  },
  {
    respuesta:
      'En Juntos, elige una comunidad y toca «Unirme». Donde se entra con permiso, pídelo ahí mismo.',
    ir: JUNTOS,
    si: /\b(comunidad|grupo)/,
  },
  {
    respuesta:
      'Es un grupo pequeño de hermanos que leen la Biblia juntos cada día, con alguien que los guía. Está contado en el «Manual de las Células Pradelas», en Más.',
    ir: MAS,
    si: /\bcelulas?\b/,
  },
  {
    respuesta:
      'En Más, toca «Postularme como moderador». Son unas preguntas, y después hablan contigo y con tu pastor.',
    ir: MAS,
    si: /\b(moderador|postul|ser lider)/,
  },
  {
    respuesta: 'En Mi cuenta, toca «Editar mi perfil». Ahí están tu nombre, tu foto y tu ciudad.',
    ir: CUENTA,
    si: /\b(mi|de) (nombre|foto|usuario|perfil|ciudad)\b/,
  },
  {
    respuesta: enTelefono()
      ? 'Mantén el dedo sobre el aviso que te sobra y tu teléfono te deja callar los de su clase. Los de la alarma déjalos: son los que te despiertan.'
      : 'Los avisos los apaga tu navegador, en los permisos de esta página. Si los quitas, la alarma sigue sonando con Pradelo abierto, pero no la verás desde otra pestaña.',
    si: /\bnotificacion|\bavisos\b/,
  },
  {
    respuesta:
      'Toca su nombre y después «No ver nada de…». Deja de poder escribirte, y no se le avisa. Una nota del muro también se puede denunciar.',
    ir: JUNTOS,
    acompana: true,
    si: /\b(bloque|molest|acos|insult|denunci)/,
  },
  {
    respuesta:
      'Juegos todavía no hay. Está el versículo de la semana, para memorizarlo poco a poco, en los tres puntos de la Biblia.',
    ir: BIBLIA,
    si: /\bjueg/,
  },
  {
    respuesta:
      'Un plan es algo que te propones, con su hora y unas preguntas para la noche: madrugar a orar, ayunar, cuidar lo que dices. Empieza por uno solo.',
    ir: ['Abrir Planes', 'planes'],
    si: /\bplan(es)?\b/,
  },
  {
    respuesta:
      'Cierra Pradelo y ábrelo otra vez. Si sigue igual, cuéntalo en «Avisar de un fallo»: lo lee quien lleva Pradelo.',
    ir: ['Avisar de un fallo', 'fallo'],
    si: /\b(en blanco|errores|error|falla|se (cierra|cuelga|traba|congela)|no (abre|carga|funciona))\b/,
  },
  ACTUALIZAR,
  DEVOCIONAL,
  CREAR_ALARMA,
]

/** La que contesta a algo escrito de otro modo, si alguna lo hace. */
export function respuestaParecida(texto: string): Respuesta | undefined {
  // Leaves the text as the patterns expect it: words of a-z and digits with single spaces between
  // them. «¡Estoy sola!» ends as "estoy sola"; without the trim, the spaces left by the signs
  // would defeat the pattern anchored with ^ and $. It relies on sinTildes returning lower case
  // and n for ñ, since anything outside a-z0-9 turns into a space here and the patterns are
  // spelled "contrasena" or "senal". A text made of signs or emoji alone ends up empty.
  const llano = sinTildes(texto)
    .replace(/[^a-z0-9]+/g, ' ')
    .trim()
  // Order decides when several patterns match: "como cambio el tono de la alarma" fits the answers
  // about sound, editing and creating, and gets the one about sound because it comes first. An
  // empty text matches none, and the result is undefined, which the caller has to handle. The
  // patterns carry no g flag, and must not: test() would then remember its position and the same
  // question could fail the second time.
  return POR_ORDEN.find(({ si }) => si.test(llano))
}

/** De qué respuesta salió algo que ya se dijo. */
export const respuestaDicha = (dicho: string) => POR_ORDEN.find(({ respuesta }) => dicho.endsWith(respuesta))
