import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_3: ModuloEscrito = {
  titulo: 'Hablar con Dios',
  emoji: '🙏',
  versiculoClave: 'Salmos 145:18',
  lecciones: [
    {
      id: '3.1',
      titulo: 'Una sola frase',
      gancho: 'Alguien pregunta quién quiere orar, y todo el mundo mira la sopa.',
      versiculos: ['Lucas 18:13', 'Mateo 6:8 ;2'],
      lectura: [
        'Te toca a ti, y de pronto no te acuerdas de ninguna palabra bonita. Jesús contó que dos hombres fueron al templo a orar. Uno era fariseo: se esforzaba por cumplir todo lo que Dios manda. El otro era publicano: cobraba impuestos para los romanos, y casi nadie lo quería cerca. El publicano se quedó lejos y se daba golpes en el pecho, de pena. Cuenta las palabras que le dice a Dios.',
        'Seis. «Sé propicio» quiere decir «ten compasión». El fariseo habló bastante más. Dio gracias por no ser como otros, y le contó a Dios cuántos días a la semana pasaba sin comer por Él. Hasta se acordó del publicano, que estaba allá atrás. Otro día, Jesús explicó por qué no hace falta usar tantas palabras. Mira qué sabe Dios, y desde cuándo.',
        'Lo sabe antes de que abras la boca. Entonces, ¿para qué decírselo? Piensa en alguien que te conoce bien. Entras, te ve la cara y ya sabe qué día tuviste. Aun así baja la radio y te pregunta. Y a veces, a la mitad de contarlo, tú también entiendes lo que te pasa.',
        'El publicano volvió a su casa en paz con Dios. Lo dijo Jesús. ¿Qué frase te saldría a ti ahora mismo? Puede ser «ayúdame», o «perdón», o «qué día tan largo, Señor». Y si un día te toca orar en la mesa, con una así basta. La sopa todavía estará caliente.',
      ],
      ideaClave: 'Una frase sincera ya es una oración.',
      paraHoy: { texto: 'Ora con una frase, la que te salga, y sigue con lo tuyo.' },
      preguntas: [
        {
          texto: 'En Lucas 18, un publicano ora desde lejos, con una sola frase. ¿Qué le pide a Dios?',
          opciones: ['Que le dé tiempo para cambiar', 'Que la gente lo perdone', 'Que tenga compasión de él'],
          correcta: 2,
          explicacion:
            'Cobraba impuestos para los romanos. Jesús dijo que aquel día volvió a su casa en paz con Dios.',
          cita: 'Lucas 18:14',
        },
        {
          texto: 'En Lucas 18, un fariseo ora en el templo y da gracias. ¿Por qué las da?',
          opciones: [
            'Por no ser como los demás',
            'Por la comida que tiene en casa',
            'Por haber llegado con salud',
          ],
          correcta: 0,
          explicacion:
            'Jesús contó esta historia a unos que se creían muy buenos y miraban a los demás por encima del hombro.',
          cita: 'Lucas 18:9',
        },
        {
          texto: 'Mateo 6:8 dice que Dios sabe lo que necesitas. ¿Desde cuándo lo sabe?',
          opciones: [
            'Desde que se lo explicas bien',
            'Desde antes de que se lo pidas',
            'Desde que se lo pides muchas veces',
          ],
          correcta: 1,
          explicacion:
            'También se puede orar largo. Una vez, Jesús se fue a un monte y habló con Dios la noche entera.',
          cita: 'Lucas 6:12',
        },
      ],
    },
    {
      id: '3.2',
      titulo: 'El padre que corre',
      gancho: 'Vienes de vuelta, y por el camino ensayas lo que vas a decir.',
      versiculos: ['Mateo 6:9 :2', 'Lucas 15:20 .2'],
      lectura: [
        'Una persona mayor echa a correr por la calle, y los vecinos se asoman: algo ha pasado. En una historia de Jesús, el que corre así es un padre. Enseguida lo vas a ver. Antes va el comienzo de una oración que Jesús enseñó a sus amigos y que hoy se dice en casi todas las iglesias. «Santificado» quiere decir tratado con respeto. Mira cómo empieza.',
        'Con la palabra «Padre». A mucha gente le gusta. A otra le duele, porque el suyo pegaba, o nunca estuvo, o murió hace poco. Si es tu caso, deja la palabra a un lado y quédate con la historia. Un hijo se fue lejos con su herencia y la gastó toda. Acabó cuidando puercos, con hambre. Decidió volver, y preparó lo que iba a decir: que lo dejaran trabajar allí, como un empleado. Mira quién se adelanta.',
        'El padre. Lo ve de lejos, corre y lo abraza, quizá con el olor a puercos todavía encima. El hijo empieza a decir lo que traía preparado. La última parte, la de trabajar como empleado, no llega a decirla: su padre ya está pidiendo ropa y zapatos para él. Esa noche hay música en la casa. Así es el Padre del que hablaba Jesús.',
        'Aquel hijo volvió a una casa donde lo querían. Si en la tuya te pegan, o te hacen otro daño, no tienes que volver, ni que quedarte. Cuéntaselo a alguien que te crea y, si hay peligro, llama a emergencias. Dios no se parece a quien te hizo eso. Puedes hablarle sin llamarlo Padre.',
        '¿Quién corre cuando te ve llegar? Puede ser una sobrina, o el perro, que conoce tus pasos desde la esquina. Puede que ahora mismo no corra nadie. El hijo de la historia tampoco lo esperaba. Quizá venía mirando al suelo, repasando su frase, y lo primero que oyó fueron unos pasos.',
      ],
      ideaClave: 'Jesús contó cómo es su Padre: te ve de lejos y corre a abrazarte.',
      paraHoy: { texto: 'Di despacio «Padre nuestro». Si esa palabra te duele, di «Dios».' },
      preguntas: [
        {
          texto: 'En Lucas 15, un hijo vuelve a casa después de gastarlo todo. ¿Qué hace su padre al verlo?',
          opciones: ['Corre a abrazarlo', 'Lo espera en la puerta', 'Le pregunta por el dinero'],
          correcta: 0,
          explicacion:
            'Ese mismo día salió otra vez de la casa, a buscar al hermano mayor, que no quería entrar a la fiesta.',
          cita: 'Lucas 15:28',
        },
        {
          texto: 'El hijo de Lucas 15 preparó lo que iba a decirle a su padre. ¿Qué pensaba pedirle?',
          opciones: ['Otra parte de la herencia', 'Una cama por esa noche', 'Trabajo, como un empleado'],
          correcta: 2,
          explicacion:
            'No llegó a pedirlo. Su padre ya había mandado traer la mejor ropa de la casa, y un anillo.',
          cita: 'Lucas 15:22',
        },
        {
          texto:
            'En Mateo 6:9, Jesús llama «Padre» a Dios. Si a alguien le duele esa palabra, ¿qué puede hacer?',
          opciones: [
            'Esperar a que ya no le duela',
            'Hablar con Dios usando otra',
            'Repetirla hasta acostumbrarse',
          ],
          correcta: 1,
          explicacion:
            'La Biblia lo llama de muchas maneras. En Isaías, Dios dice que consuela como una madre.',
          cita: 'Isaías 66:13',
        },
      ],
    },
    { id: '3.3', titulo: 'Un rato y un rincón', versiculos: ['Marcos 1:35', 'Mateo 6:6 ;1'] },
    { id: '3.4', titulo: 'Cuando no salen palabras', versiculos: ['Romanos 8:26', '1 Samuel 1:13'] },
    { id: '3.5', titulo: '¿Qué quieres que te haga?', versiculos: ['Marcos 10:51', 'Mateo 6:11'] },
  ],
}
