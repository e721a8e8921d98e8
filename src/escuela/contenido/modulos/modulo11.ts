import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_11: ModuloEscrito = {
  titulo: 'La persona de al lado',
  emoji: '🤝',
  versiculoClave: 'Miqueas 6:8',
  lecciones: [
    {
      id: '11.1',
      titulo: 'Siete días sin hablar',
      gancho: 'Escribes «lo siento mucho», y lo borras.',
      versiculos: ['Job 2:13', 'Romanos 12:15'],
      lectura: [
        'A los velorios de algunos pueblos, cada vecino lleva su silla. No hay dos iguales. En la Biblia, a Job se le murieron los diez hijos en un solo día. Después enfermó, y se sentó en la ceniza. Tres amigos se pusieron de acuerdo para ir a verlo. Desde lejos no lo reconocieron, y se echaron a llorar. Mira dónde se sientan, y de qué hablan.',
        'En el suelo, con él, y no hablan de nada. Pasan siete días. El primero que dice algo es Job: que ojalá no hubiera nacido. Entonces ellos se ponen a explicarle por qué sufre. Uno reconoce que no puede aguantarse las palabras. Algunas son bonitas, y a Job no le sirven. Siglos después, Pablo dio un consejo más corto. «Gozarse» es alegrarse. ¿Qué se hace con quien llora?',
        'Se llora. Y si no te salen las lágrimas, te quedas ahí. El versículo empieza por la alegría, y en un luto también cabe: alguien cuenta cómo bailaba el abuelo, y se ríe la cocina entera. Ríete tú también. Si no sabes qué decir, puedes decir justo eso: «No sé qué decirte. Aquí estoy». Y si un día dijiste una tontería en un entierro, todavía puedes llamar.',
        'Si el luto es tuyo, puedes pedir compañía sin conversación: «Ven, y no hablemos». A veces la gente no llama por miedo a equivocarse, y así le abres la puerta. Si alguien te dice que quiere morirse, no te vayas: llama a emergencias, y quédate hasta que lleguen. Si lo piensas tú, llama ahora, y no pases la noche a solas.',
        'El día del entierro no alcanzan las sillas. Un mes después, sobran todas. ¿Quién se acordó de ti cuando los demás ya habían vuelto a lo suyo? Quizá nadie, y por eso sabes lo larga que es esa tarde. Una vecina llama a la puerta. Viene por su silla, que se quedó allí desde el velorio. La encuentra en la cocina, y se sienta.',
      ],
      ideaClave: 'Los amigos de Job lo ayudaron más cuando estaban callados.',
      paraHoy: { texto: 'Llama a alguien que esté de luto, aunque haga meses. Basta con «aquí estoy».' },
      preguntas: [
        {
          texto:
            'En Job 2, tres amigos visitan a Job, que lo ha perdido todo. ¿Qué hacen los primeros siete días?',
          opciones: ['Le buscan un buen médico', 'Se sientan con él, callados', 'Oran por él en voz alta'],
          correcta: 1,
          explicacion:
            'Venían de lugares distintos, y se habían puesto de acuerdo. Lloraron en cuanto lo vieron de lejos.',
          cita: 'Job 2:11-12',
        },
        {
          texto: 'Los amigos de Job le explican por qué sufre. En Job 13, ¿qué les contesta él?',
          opciones: ['Que ojalá se callaran', 'Que ya se lo imaginaba', 'Que se lo expliquen otra vez'],
          correcta: 0,
          explicacion:
            'Dice que sería lo más sabio que podrían hacer. También los llama médicos que no curan.',
          cita: 'Job 13:4-5',
        },
        {
          texto: 'A un compañero se le murió la madre. Según Romanos 12:15, ¿qué puedes hacer por él?',
          opciones: [
            'Recordarle que otros están peor',
            'Explicarle por qué pasó',
            'Acompañarlo mientras llora',
          ],
          correcta: 2,
          explicacion:
            'Cuando murió Lázaro, su hermana María salió de la casa. Quienes la acompañaban creyeron que iba a llorar, y la siguieron.',
          cita: 'Juan 11:31',
        },
      ],
    },
    { id: '11.2', titulo: 'Un niño en tierra ajena', versiculos: ['Mateo 2:14', 'Levítico 19:34'] },
    { id: '11.3', titulo: 'Alguien que te cae mal', versiculos: ['Mateo 5:44', 'Mateo 5:45 :2'] },
    { id: '11.4', titulo: 'Hablar por quien no puede', versiculos: ['Proverbios 31:8', 'Ester 4:14 .2'] },
    { id: '11.5', titulo: '¿Quién fue el prójimo?', versiculos: ['Lucas 10:34', 'Lucas 10:36'] },
  ],
}
