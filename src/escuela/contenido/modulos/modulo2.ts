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
    { id: '2.2', titulo: 'Lo tocó primero', versiculos: ['Marcos 1:41', 'Mateo 9:12 :2'] },
    { id: '2.3', titulo: 'Perdónalos', versiculos: ['Lucas 23:34 .1', 'Romanos 5:8'] },
    { id: '2.4', titulo: 'No les creyeron', versiculos: ['Lucas 24:6 :1', 'Lucas 24:11'] },
    { id: '2.5', titulo: '¿Quién dices que soy?', versiculos: ['Mateo 16:15', 'Juan 14:9 ;1'] },
  ],
}
