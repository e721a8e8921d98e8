import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_8: ModuloEscrito = {
  titulo: 'Trabajo y dinero',
  emoji: '🔨',
  versiculoClave: 'Salmos 90:17',
  lecciones: [
    {
      id: '8.1',
      titulo: 'Lo que nadie revisa',
      gancho: 'Lo hiciste bien, y nadie se dio cuenta.',
      versiculos: ['Colosenses 3:23', 'Proverbios 11:1'],
      lectura: [
        'Mira por dentro la ropa que llevas puesta. Hay una costura larga, de arriba abajo. La hizo alguien a quien no conoces, quizá con otras cien por hacer antes de volver a su casa. Pablo escribió una carta a una iglesia donde había esclavos. Trabajaban para un dueño, y no podían irse. «De ánimo» quiere decir con ganas. Busca para quién les dice que trabajan.',
        'Para el Señor, que ve también lo que el dueño no mira. Unas líneas después, Pablo les recuerda a los dueños que ellos también tienen a alguien por encima, y que sean justos. El otro versículo, mucho más antiguo, viene del mercado. Se pesaba con piedras, y algunos llevaban dos en la bolsa: una grande para comprar, y otra chica para vender. «Cabal» quiere decir completa. ¿Qué le parece a Dios ese truco?',
        'No lo soporta. Y con las horas se puede hacer la misma trampa: trabajas diez, y te pagan ocho. La carta les pedía a aquellos esclavos que obedecieran. Tú no tienes dueño, y un empleo se paga. Puedes reclamar lo que falta, con alguien que conozca las leyes. Si te quitaron los documentos, o no te dejan salir, eso es un delito. Díselo a alguien de fuera, o llama a emergencias.',
        'Lavar, cuidar a quien no se levanta de la cama y buscar empleo también son trabajo, aunque nadie pase a revisarlo. ¿Qué haces tú que no ve nadie? Vuelve a mirar la costura, y busca dónde termina. Quizá ahí alguien se acercó la tela a la cara, y cortó con los dientes el hilo que sobraba.',
      ],
      ideaClave: 'Dios ve el trabajo que nadie revisa.',
      paraHoy: { texto: 'Haz bien una cosa que nadie va a notar.' },
      preguntas: [
        {
          texto: 'En Colosenses 3:23, Pablo les habla a unos esclavos. ¿Para quién les dice que trabajen?',
          opciones: ['Para Dios', 'Para su dueño', 'Para sus hijos'],
          correcta: 0,
          explicacion:
            'Por uno de ellos, Onésimo, pidió algo más: que su dueño lo recibiera como a un hermano.',
          cita: 'Filemón 1:16',
        },
        {
          texto: 'Proverbios 11:1 habla de quien engaña con el peso al vender. ¿Qué piensa Dios?',
          opciones: ['Que en los negocios es normal', 'Que no lo soporta', 'Que depende de la ganancia'],
          correcta: 1,
          explicacion:
            'La ley prohibía hasta guardar en casa dos medidas distintas, una grande y otra pequeña.',
          cita: 'Deuteronomio 25:14',
        },
        {
          texto:
            'A quien limpia una casa le deben dos meses. Le dicen: «Dios te lo pagará». ¿Qué dice la Biblia?',
          opciones: ['Que espere con paciencia', 'Que lo haga por amor a Dios', 'Que le paguen, y a tiempo'],
          correcta: 2,
          explicacion:
            'La ley pedía pagar el mismo día, antes de que se pusiera el sol: esa persona vive de su trabajo.',
          cita: 'Deuteronomio 24:15',
        },
      ],
    },
    { id: '8.2', titulo: 'También el burro descansa', versiculos: ['Deuteronomio 5:14 :2', 'Marcos 2:27'] },
    { id: '8.3', titulo: 'La viuda y los vecinos', versiculos: ['2 Reyes 4:2', '2 Reyes 4:3'] },
    { id: '8.4', titulo: 'Un puño lleno', versiculos: ['Proverbios 30:8 .2', 'Eclesiastés 4:6'] },
    { id: '8.5', titulo: '¿Cuántos panes tienes?', versiculos: ['Marcos 6:38', '2 Corintios 9:7'] },
  ],
}
