/*
 * Holds the campaign's texts as plain data: the categories, the networks each series goes to and
 * the pieces themselves, with no function to run. A piece points to a category by its id, to a
 * series by name and to a drawing by its scene, and takes its redes from one of three shared
 * objects. Those three start from one common base and then state where they differ. What is in
 * lamina is for the picture, while organico, hashtags and pagado are kept apart from it as text.
 * Nothing is computed here, so a change in a shared object reaches each piece that names it.
 */
import type { CategoriaCampana, PiezaCampana } from '../../src/paneles/campana/catalogo.ts'
import type { NombreEscena } from './escenas.ts'

/**
 * Lo que sale al mundo en nombre de Pradelo. Cada palabra ha de ser verdad el día que alguien la lea: nada de cuántos somos, ni
 * de una alarma que despierte donde no puede. Tras cambiar lo que va en una lámina, `npx node herramientas/campana/dibujar.ts`.
 *
 * De «lucha» y de «beneficio» ha de haber un número que no sea múltiplo de tres: si no, algunas no tocan nunca.
 */
export interface Pieza extends Omit<PiezaCampana, 'serie'> {
  /**
   * Omit drops the catalogue's own serie so that it can be declared again with just these three
   * values, and a misspelt one fails the type check. In PIEZAS each value goes with the shared
   * object of the same name in capitals: a lucha piece carries LUCHA in redes. They are two
   * separate fields, so moving a piece to another series means changing both.
   */
  serie: 'lucha' | 'beneficio' | 'versiculo'
  /**
   * A name of this type is what lamina.ts passes to escena() to get the SVG behind the words. The
   * type comes from escenas.ts, so a new scene has to exist there before a piece can name it.
   */
  escena: NombreEscena
  /** Lo que se lee en la lámina, ya en líneas. Un versículo se copia de la Biblia, por su cita. */
  lamina: { palabras: string } | { cita: string }
}

/**
 * PIEZAS refers to these entries by id, so renaming one means changing each piece that uses it.
 * This sorting is independent of serie: cuarenta-minutos is palabra here and lucha there. Mind the
 * plural: beneficios is a category, beneficio a series.
 */
export const CATEGORIAS: CategoriaCampana[] = [
  { id: 'beneficios', nombre: 'Lo que hace la app', emoji: '🕯' },
  { id: 'comunidad', nombre: 'Comunidad', emoji: '👥' },
  { id: 'oracion', nombre: 'Oración', emoji: '🙏' },
  { id: 'palabra', nombre: 'La Palabra', emoji: '📖' },
]

/**
 * There is no anuncio here, so each of the three objects below states its own. A network added
 * here as true opens in all three at once, unless one of them overrides it after the spread.
 */
const EN_TODAS = { estado: true, instagram: true, facebook: true, tiktok: true }
/**
 * The networks stay as in EN_TODAS and just anuncio is closed. The four lucha pieces hold this
 * same object, not copies, so writing to it through one piece would change the other three.
 */
const LUCHA = {
  ...EN_TODAS,
  anuncio: false,
  porQue: 'Cuenta algo que cuesta: se recibe bien de alguien conocido, y mal de un anuncio.',
}
/**
 * The one of the three with anuncio open. The four pieces that use it each bring a pagado, with
 * its titular and texto.
 */
const BENEFICIO = {
  ...EN_TODAS,
  anuncio: true,
  porQue: 'Dice lo que hace la aplicación y no pregunta nada a quien la ve: vale también como anuncio.',
}
/**
 * The order matters: the last value written wins, so with the spread below it tiktok would be true
 * again. What results is estado, instagram and facebook true, tiktok and anuncio false.
 */
const VERSICULO = {
  ...EN_TODAS,
  tiktok: false,
  anuncio: false,
  porQue: 'Se lee despacio: mejor en un estado o en una página que entre vídeos.',
}

/**
 * The first twelve go round as lucha, beneficio, versiculo, and the thirteenth is one more
 * versiculo: four, four and five. Taking out one lucha would leave three, which the rule above
 * Pieza forbids. In palabras each line break is a line of the picture: componer splits there and
 * keeps the letter size fixed, so a long line is neither wrapped nor shrunk. In HISTORIA, with 116
 * px letters, the four lines of manana-si have their baselines 134.56 px apart, from 446 to about
 * 850.
 */
export const PIEZAS: Pieza[] = [
  {
    id: 'manana-si',
    titulo: 'Anoche dije «mañana sí»',
    categoria: 'oracion',
    serie: 'lucha',
    escena: 'cama',
    lamina: { palabras: 'Anoche dije\n«mañana sí».\nAnteanoche\ntambién.' },
    redes: LUCHA,
    organico:
      'Si te suena, no eres la única persona. Esta noche escoge una hora y algo pequeño: leer un salmo, dar gracias por la cena, decirle a Dios cómo estás. Y si mañana tampoco sale, la hora sigue ahí.',
    hashtags: '#Pradelo #Oración #VidaCristiana',
    pagado: {
      titular: 'Una hora para orar',
      texto: 'Elige la hora, escribe para qué y empieza por algo pequeño. Pradelo es gratis.',
    },
  },
  {
    id: 'alarma-con-porque',
    titulo: 'Una alarma con su porqué',
    categoria: 'beneficios',
    serie: 'beneficio',
    escena: 'alarma',
    lamina: { palabras: 'Una alarma\nque recuerda\npara qué\nla pusiste.' },
    redes: BENEFICIO,
    organico:
      'En Pradelo escribes para qué quieres esa hora, y cuando suena es lo que lees. Si la instalas desde el navegador, suena con la aplicación abierta y la pantalla encendida: por la noche, toca «Dejarla velando».',
    hashtags: '#Pradelo #Oración #Rutina',
    pagado: {
      titular: 'Una alarma con su porqué',
      texto: 'Escribe para qué quieres esa hora, y léelo cuando suene. Gratis.',
    },
  },
  {
    id: 'en-paz',
    titulo: 'Para apagar la luz',
    categoria: 'palabra',
    serie: 'versiculo',
    escena: 'descanso',
    lamina: { cita: 'Salmos 4:8 ;1' },
    redes: VERSICULO,
    organico:
      'David lo dijo mientras otros hablaban mal de él. Si el sueño tarda, repítelo despacio, una palabra con cada respiración.',
    hashtags: '#Pradelo #Salmos #BuenasNoches',
  },
  {
    id: 'las-cuentas',
    titulo: 'Orar con la cabeza en otra parte',
    categoria: 'oracion',
    serie: 'lucha',
    escena: 'cuentas',
    lamina: { palabras: 'Empecé a orar\ny acabé\npensando en\nlas cuentas.' },
    redes: LUCHA,
    organico:
      'Le pasa a mucha gente. Cuando te des cuenta, díselo a Dios tal cual: «Me preocupa el recibo de la luz». Ya estás orando otra vez.',
    hashtags: '#Pradelo #Oración #Fe',
  },
  {
    id: 'sala-de-las-cinco',
    titulo: 'Devocionales 5 a. m.',
    categoria: 'comunidad',
    serie: 'beneficio',
    escena: 'casas',
    lamina: { palabras: 'A las 05:00\nleemos juntos,\ncada quien\nen su casa.' },
    redes: BENEFICIO,
    organico:
      'Los devocionales de Pradelo son cada día a las 05:00, hora de Venezuela. Se lee un pasaje por turnos y se ora. Es una sala de voz: puedes ir en pijama, y sólo a escuchar.',
    hashtags: '#Pradelo #Devocional #Comunidad',
    pagado: {
      titular: 'Leer la Biblia juntos, a las 05:00',
      texto: 'Una sala de voz cada madrugada, a las 05:00 de Venezuela. Se lee por turnos y se ora. Gratis.',
    },
  },
  {
    id: 'quien-te-guarda',
    titulo: 'Alguien queda despierto',
    categoria: 'palabra',
    serie: 'versiculo',
    escena: 'pastor',
    lamina: { cita: 'Salmos 121:4' },
    redes: VERSICULO,
    organico:
      'Si esta noche trabajas, o cuidas a alguien, hay Quien tampoco duerme. El salmo entero son ocho versículos: cabe en un descanso.',
    hashtags: '#Pradelo #Salmos #Esperanza',
  },
  {
    id: 'cuarenta-minutos',
    titulo: 'Sólo iba a mirar la hora',
    categoria: 'palabra',
    serie: 'lucha',
    escena: 'telefono',
    lamina: { palabras: 'Sólo iba a\nmirar la hora.\nPasaron\n40 minutos.' },
    redes: LUCHA,
    organico:
      'Mañana, antes de abrir lo demás, prueba con el Salmo 23. Se lee en un minuto. Todo lo otro te estará esperando igual.',
    hashtags: '#Pradelo #Salmos #VidaCristiana',
  },
  {
    id: 'leer-o-escuchar',
    titulo: 'La Biblia, mientras llega el bus',
    categoria: 'beneficios',
    serie: 'beneficio',
    escena: 'parada',
    lamina: { palabras: 'La Biblia entera,\npara leer\no escuchar.' },
    redes: BENEFICIO,
    organico:
      'En una parada cabe un capítulo corto. Lo lees tú, o te lo lee la voz de tu teléfono. Los libros que ya abriste quedan guardados y se leen también sin internet.',
    hashtags: '#Pradelo #Biblia #LecturaBíblica',
    pagado: {
      titular: 'La Biblia, para leer o escuchar',
      texto:
        'La Reina-Valera de 1909, con la ortografía de hoy. Lo que ya abriste se lee sin internet. Gratis.',
    },
  },
  {
    id: 'lampara',
    titulo: 'Luz para el paso que sigue',
    categoria: 'palabra',
    serie: 'versiculo',
    escena: 'camino',
    lamina: { cita: 'Salmos 119:105 .2' },
    redes: VERSICULO,
    organico:
      'Una lámpara de aceite alumbra unos pocos pasos. ¿Cuál es el siguiente tuyo? Cuéntaselo a Dios antes de dormir.',
    hashtags: '#Pradelo #Salmos #Biblia',
  },
  {
    id: 'la-cinta',
    titulo: 'La cinta sigue en su página',
    categoria: 'palabra',
    serie: 'lucha',
    escena: 'cinta',
    lamina: { palabras: 'Semanas\nsin abrirla.\nLa cinta sigue\nen su página.' },
    redes: LUCHA,
    organico:
      'Si hace tiempo que no abres la Biblia, no hace falta ponerse al día. Empieza donde quedó la cinta, o en Marcos 1, y lee hasta que algo te llame la atención. Ahí puedes parar.',
    hashtags: '#Pradelo #Biblia #VolverAEmpezar',
  },
  {
    id: 'un-diario',
    titulo: 'Un diario para ti',
    categoria: 'beneficios',
    serie: 'beneficio',
    escena: 'diario',
    lamina: { palabras: 'Un diario\nque se queda\nen tu teléfono.' },
    redes: BENEFICIO,
    organico:
      'Hay cosas que se le escriben a Dios y a nadie más. Del diario de Pradelo sólo sale la nota que tú publiques y, si la activas, una copia cifrada.',
    hashtags: '#Pradelo #Diario #Oración',
    pagado: {
      titular: 'Un diario que es tuyo',
      texto: 'Lo que escribes se queda en tu teléfono, salvo lo que tú publiques. Gratis y sin cuenta.',
    },
  },
  {
    id: 'cada-manana',
    titulo: 'Nuevas cada mañana',
    categoria: 'palabra',
    serie: 'versiculo',
    escena: 'alba',
    lamina: { cita: 'Lamentaciones 3:22-23 ,2-' },
    redes: VERSICULO,
    organico:
      'Quien escribió esto tenía delante su ciudad en ruinas. Si el día fue malo, puedes decir las dos cosas en la misma oración: lo que se rompió y lo que esperas.',
    hashtags: '#Pradelo #Biblia #Esperanza',
  },
  {
    id: 'dos-o-tres',
    titulo: 'Con dos alcanza',
    categoria: 'comunidad',
    serie: 'versiculo',
    escena: 'tres',
    lamina: { cita: 'Mateo 18:20' },
    redes: VERSICULO,
    organico:
      'Dos o tres caben en una cocina, o en una llamada. Piensa en alguien con quien orar cinco minutos esta semana, y escríbele.',
    hashtags: '#Pradelo #Oración #Comunidad',
  },
]
