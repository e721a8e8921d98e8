import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_2: ModuloEscrito = {
  titulo: 'Jesús, de cerca',
  emoji: '👣',
  versiculoClave: 'Marcos 10:45',
  lecciones: [
    {
      id: '2.1',
      titulo: 'Él también se cansó',
      gancho: 'Mediodía, calor, y la botella vacía.',
      versiculos: ['Juan 4:6 .2', 'Hebreos 2:18'],
      lectura: [
        '«¿Me da un vaso de agua?». Quien reparte paquetes o vende de puerta en puerta lo ha pedido alguna vez, con la camisa pegada a la espalda. Un mediodía, Jesús también tuvo que pedirlo. Venía a pie desde lejos, y llegó a un pozo. El versículo lo llama «fuente». Mira qué palabra pone justo antes de «se sentó».',
        '«Así». Tal como venía, con la sed y el camino encima. El pozo era hondo, y Él no tenía con qué sacar el agua. Llegó una mujer, y Jesús le pidió un poco. A ella le extrañó: sus dos pueblos no se trataban. Años después, una carta de la Biblia explicó por qué nos importa que Él pasara por cosas así. «Tentado» quiere decir puesto a prueba. Busca una palabra que se parece a un grito.',
        '«Socorrer». De ahí viene «¡socorro!», que es lo que se grita cuando a solas ya no se puede. La carta dice que Jesús sufrió y pasó por la prueba, y que por eso puede ayudar a quien está en ella. Si un día sólo te sale decirle «no puedo más», con eso basta. Él también tuvo que sentarse.',
        '¿Te cuesta pedir ayuda? Hay quien prefiere cargar con todo antes que molestar. Jesús le pidió agua a una desconocida. La Biblia no cuenta si llegó a beber. Cuenta que se pusieron a hablar, que ella fue a avisar a su pueblo, y que aquella gente, la que no se trataba con la suya, le rogó que no se fuera. Se quedó dos días.',
      ],
      ideaClave: 'Jesús sabe lo que es llegar sin fuerzas y pedir un poco de agua.',
      paraHoy: { texto: 'Toma un vaso de agua y, mientras, cuéntale a Jesús cómo te fue.' },
      preguntas: [
        {
          texto: 'En Juan 4, Jesús llega cansado a un pozo. ¿Qué le pide a una mujer?',
          opciones: ['Un lugar donde dormir', 'Agua para beber', 'Que le enseñe el camino'],
          correcta: 1,
          explicacion:
            'Sus amigos habían ido a comprar comida. Al volver, les extrañó verlo hablar con una mujer.',
          cita: 'Juan 4:27',
        },
        {
          texto: 'En Juan 4, Jesús habla con gente que no se trataba con la suya. ¿Qué le piden a Él?',
          opciones: ['Que se quede con ellos', 'Que les pague el agua', 'Que vuelva a su tierra'],
          correcta: 0,
          explicacion:
            'Se quedó dos días. Todo empezó con una mujer que fue a buscar agua y volvió con una noticia.',
          cita: 'Juan 4:40',
        },
        {
          texto: 'Hebreos 2:18 dice que Jesús pasó por la prueba. ¿Qué puede hacer por eso?',
          opciones: [
            'Decir quién aguanta más',
            'Quitarnos todos los problemas',
            'Ayudar a quien la pasa ahora',
          ],
          correcta: 2,
          explicacion: 'Unas líneas antes, la carta dice que a Jesús no le da vergüenza llamarnos hermanos.',
          cita: 'Hebreos 2:11',
        },
      ],
    },
    {
      id: '2.2',
      titulo: 'Lo tocó primero',
      gancho: 'En la cocina hay una cuchara que nadie más usa.',
      versiculos: ['Marcos 1:41', 'Mateo 9:12 :2'],
      lectura: [
        'Una cuchara y un plato, guardados aparte. Son de alguien de la casa que tiene una enfermedad larga, y los demás no los tocan. En tiempos de Jesús, quien tenía lepra debía vivir fuera, lejos de la gente. Un hombre con lepra se arrodilló delante de Él. Le dijo que podía curarlo, si quería. Fíjate en qué hace Jesús antes de contestar. Aquí «limpio» quiere decir sano.',
        'Lo toca. La lepra todavía está ahí; se va un momento después. A otras personas Jesús las curó de lejos, sin verlas siquiera, así que para curar no le hacía falta la mano. Quizá era para otra cosa. Quizá a aquel hombre no lo tocaba nadie desde hacía años. Otro día, a Jesús le reprocharon la gente con la que comía. Él contestó hablando de un trabajo. Mira cuál.',
        'El de médico, que se acerca a quien está mal. Aquel hombre se curó. Puede que tú lleves años pidiéndolo, para ti o para alguien a quien quieres, y la enfermedad siga ahí. Eso no quiere decir que te falte fe. Sigue con tu tratamiento, y sigue hablando con Dios, aunque sea con enojo. Jesús no esperó a que aquella piel estuviera sana para tocarla.',
        '¿Recuerdas una mano en la frente, una noche de fiebre? A lo mejor era de alguien de tu casa, o de una enfermera con veinte camas más por atender. O quizá la mano era la tuya, y la frente, de otra persona. La fiebre no bajaba por eso. La mano se quedaba ahí un momento, fresca, y al rato llegaba el sueño.',
      ],
      ideaClave: 'Jesús tocó al enfermo antes de curarlo.',
      paraHoy: { texto: 'Si conoces a alguien con una enfermedad larga, mándale un saludo.' },
      preguntas: [
        {
          texto: 'En Marcos 1, un hombre con lepra le pide a Jesús que lo cure. ¿Qué hace Jesús primero?',
          opciones: ['Le pregunta qué hizo mal', 'Lo manda a lavarse al río', 'Lo toca con la mano'],
          correcta: 2,
          explicacion:
            'Ese hombre tenía que vivir fuera. Al final es Jesús quien se queda fuera de la ciudad: lo busca demasiada gente.',
          cita: 'Marcos 1:45',
        },
        {
          texto:
            'En Mateo 9, Jesús come con gente de mala fama y alguien se queja. ¿Con quién se compara Él?',
          opciones: ['Con un médico', 'Con un juez', 'Con un soldado'],
          correcta: 0,
          explicacion:
            'En aquella mesa estaba Mateo, que cobraba impuestos. Jesús acababa de pedirle que fuera con Él.',
          cita: 'Mateo 9:9',
        },
        {
          texto: 'En Marcos 1, Jesús cura a un enfermo. Si alguien ora y no se cura, ¿es que le falta fe?',
          opciones: [
            'Sí, tendría que orar con mucha más fuerza',
            'No, y le conviene seguir con su médico',
            'Sí, o esconde algo malo',
          ],
          correcta: 1,
          explicacion:
            'Pablo tuvo que seguir su viaje y dejar enfermo a un amigo. Lo cuenta en una carta, y no habla de falta de fe.',
          cita: '2 Timoteo 4:20',
        },
      ],
    },
    { id: '2.3', titulo: 'Perdónalos', versiculos: ['Lucas 23:34 .1', 'Romanos 5:8'] },
    { id: '2.4', titulo: 'No les creyeron', versiculos: ['Lucas 24:6 :1', 'Lucas 24:11'] },
    { id: '2.5', titulo: '¿Quién dices que soy?', versiculos: ['Mateo 16:15', 'Juan 14:9 ;1'] },
  ],
}
