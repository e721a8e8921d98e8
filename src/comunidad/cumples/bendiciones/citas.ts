/**
 * Lo que se le desea a quien cumple años, con el versículo que lo acompaña. En la nube consta por su número cuál se envió
 * ya a cada uno: ni se cambian de orden, ni se quitan, ni se añaden.
 */
export const CITAS = {
  bendiciones: [
    {
      cita: 'Salmos 65:11',
      frase: 'Que al mirar atrás, este año que empiezas te parezca lleno de la bondad de Dios.',
    },
    {
      cita: 'Números 6:24-26',
      frase: 'Hoy te bendigo con las palabras más antiguas que conozco, y las digo despacio.',
    },
    {
      cita: 'Santiago 1:17',
      frase: 'Tú también eres un regalo: gracias a Dios por el día en que llegaste.',
    },
    {
      cita: 'Salmos 118:24',
      frase: 'Que hoy rías con ganas, comas algo rico y le des gracias a Dios por este día.',
    },
    {
      cita: 'Filipenses 1:3',
      frase: 'Cada vez que me acuerdo de ti le doy gracias a Dios. Hoy, con más motivo.',
    },
    {
      cita: '1 Samuel 7:12',
      frase: 'Mira hasta dónde has llegado, y quién te ha traído de la mano hasta aquí.',
    },
    {
      cita: 'Salmos 139:14',
      frase: 'Dios te pensó con cuidado: tu risa, tu voz y esa manera tuya de querer.',
    },
    {
      cita: 'Romanos 15:13',
      frase: 'Que este año te sobre esperanza, y te alcance para dársela a quien no tiene.',
    },
    {
      cita: 'Lamentaciones 3:22-23',
      frase: 'Que cada mañana de este año te despierte la misericordia antes que la prisa.',
    },
    {
      cita: 'Salmos 90:12',
      frase: 'Que este año cuentes los días por lo que amaste, y no sólo por lo que hiciste.',
    },
    {
      cita: 'Proverbios 4:18',
      frase: 'Que el año que estrenas sea como el amanecer: un poco más de luz cada día.',
    },
    {
      cita: 'Mateo 5:16',
      frase: 'Tu luz se nota más de lo que crees. Que este año siga alumbrando en tu casa.',
    },
    {
      cita: 'Salmos 16:11',
      frase: 'Que encuentres ratos a solas con Dios, y que salgas de ellos con alegría.',
    },
    {
      cita: 'Isaías 46:4',
      frase: 'Quien te sostuvo al nacer te sostiene hoy. Descansa un rato en sus brazos.',
    },
    {
      cita: 'Efesios 2:10',
      frase: 'Hay cosas buenas que esperan por ti. Que este año las encuentres y las hagas.',
    },
    {
      cita: 'Salmos 103:2',
      frase: 'Cuenta hoy tus regalos, también los pequeños, y dale las gracias a quien los dio.',
    },
    {
      cita: 'Juan 15:11',
      frase: 'Que la alegría de Jesús te acompañe hoy, también cuando se apaguen las velas.',
    },
    {
      cita: 'Job 33:4',
      frase: 'Sopla las velas con gusto: el aliento con que lo haces te lo dio Dios.',
    },
    {
      cita: 'Salmos 20:4',
      frase: 'Que Dios mire lo que llevas en el corazón y te dé lo que de verdad te hace bien.',
    },
    {
      cita: 'Colosenses 3:15',
      frase: 'Que en tu mesa de hoy haya pan, gente que te quiere y mucha paz.',
    },
    {
      cita: 'Rut 2:12',
      frase: 'Que Dios te pague lo que haces por otros cuando nadie te está mirando.',
    },
    {
      cita: 'Salmos 121:7-8',
      frase: 'Que al salir de casa y al volver te acuerdes de quién está cuidando de ti.',
    },
    {
      cita: '1 Pedro 5:7',
      frase: 'Lo que te preocupa, déjaselo hoy a Dios: para algo es tu cumpleaños.',
    },
    {
      cita: 'Filipenses 1:6',
      frase: 'Dios no ha terminado contigo, y lo que lleva hecho ya es hermoso.',
    },
    {
      cita: 'Salmos 126:3',
      frase: 'Piensa en tres cosas buenas que Dios hizo contigo este año, y cuéntaselas a alguien.',
    },
    {
      cita: '2 Timoteo 1:7',
      frase: 'Que este año te atrevas a eso que llevas tiempo queriendo hacer para Dios.',
    },
    {
      cita: 'Lucas 2:52',
      frase: 'Que este año crezcas también por dentro, y que los tuyos lo noten en cómo los tratas.',
    },
    {
      cita: 'Salmos 90:14',
      frase: 'Que tu primer pensamiento de cada mañana sea que Dios te quiere.',
    },
    {
      cita: '1 Juan 3:1 :1',
      frase: 'Lo más grande que se puede decir de ti es de quién eres. Hoy lo celebramos.',
    },
    {
      cita: 'Isaías 40:31',
      frase: 'Si llegas a este día con cansancio, que Dios te renueve las fuerzas poco a poco.',
    },
    {
      cita: 'Salmos 92:14',
      frase: 'Que los años no te quiten las ganas de aprender, de servir ni de dar fruto.',
    },
    {
      cita: 'Filipenses 4:4',
      frase: 'Hoy pon música, abraza a los tuyos y alégrate en el Señor sin pedir permiso.',
    },
    {
      cita: 'Hebreos 10:23',
      frase: 'Que este año te sostenga más lo que Dios ha dicho que lo que digan los demás.',
    },
    {
      cita: 'Salmos 34:8',
      frase: 'Que saborees la bondad de Dios hasta en un café tranquilo por la mañana.',
    },
    {
      cita: 'Gálatas 6:9',
      frase: 'Gracias por no cansarte de hacer el bien. Hoy te toca a ti recibir un poco.',
    },
    {
      cita: 'Juan 10:10 :2',
      frase: 'Que tengas un año vivido de verdad: con fe, con amigos y con la puerta abierta.',
    },
    {
      cita: 'Salmos 28:7',
      frase: 'Que cuando te falten las fuerzas encuentres las de Dios, y después una canción.',
    },
    {
      cita: '2 Tesalonicenses 3:16',
      frase: 'Te deseo paz: en tu casa, en tu trabajo y en lo que piensas antes de dormir.',
    },
    {
      cita: '1 Corintios 1:4',
      frase: 'Gracias a Dios por ti, por tu fe y por todo lo que nos enseñas sin darte cuenta.',
    },
    {
      cita: 'Salmos 143:8',
      frase: 'Que en cada amanecer de este año oigas primero la voz que más te quiere.',
    },
    {
      cita: 'Proverbios 3:5-6',
      frase: 'Si este año no sabes por dónde ir, que sepas al menos a quién preguntarle.',
    },
    {
      cita: 'Juan 1:16',
      frase: 'Que en cada mes de este año encuentres una gracia nueva que agradecer.',
    },
    {
      cita: 'Salmos 139:16',
      frase: 'Antes de que nadie supiera tu nombre, Dios ya te estaba mirando. Feliz día.',
    },
    {
      cita: 'Mateo 6:26',
      frase: 'Que hoy veas un pájaro en tu ventana y recuerdes cuánto le importas a Dios.',
    },
    {
      cita: 'Filemón 1:7',
      frase: 'Has sido descanso para muchos. Que hoy haya quien lo sea para ti.',
    },
    {
      cita: 'Salmos 145:2',
      frase: 'Que no pase un día de este año sin algo por lo que darle gracias a Dios.',
    },
    {
      cita: '3 Juan 1:2',
      frase: 'Te deseo salud, un trabajo que te guste y un alma en calma para disfrutarlos.',
    },
    {
      cita: 'Colosenses 3:17',
      frase: 'Que hasta lo más pequeño que hagas este año lleve el cariño de Jesús.',
    },
    {
      cita: 'Salmos 128:5',
      frase: 'Que veas el bien en tu casa y en tu calle, y que tú seas parte de él.',
    },
    {
      cita: 'Mateo 11:28',
      frase: 'Hoy no tienes que demostrar nada. Siéntate, y deja que Jesús te dé descanso.',
    },
    {
      cita: 'Proverbios 17:17',
      frase: 'Que tengas siempre a quien llamar a medianoche. Para empezar, cuenta conmigo.',
    },
    {
      cita: 'Salmos 138:8',
      frase: 'Eres obra de las manos de Dios, y se nota. Que hoy te lo digan muchas veces.',
    },
    {
      cita: '2 Corintios 4:16 ,3',
      frase: 'Un año más por fuera, y por dentro algo que Dios va renovando cada día.',
    },
    {
      cita: 'Eclesiastés 11:7',
      frase: 'Sal hoy un momento al sol y da gracias: estás aquí, y eso nos alegra.',
    },
    {
      cita: 'Salmos 36:7',
      frase: 'Que en los días de mucho viento encuentres dónde abrigarte: bajo sus alas.',
    },
    {
      cita: 'Juan 14:27',
      frase: 'Que la paz de Jesús llegue hoy a tu casa antes que las visitas, y se quede.',
    },
    {
      cita: 'Hebreos 6:10',
      frase: 'Dios no olvida lo que has hecho por los hermanos, y nosotros tampoco.',
    },
    {
      cita: 'Salmos 94:19',
      frase: 'Si hoy tienes muchas cosas en la cabeza, que Dios te dé un consuelo para cada una.',
    },
    {
      cita: 'Lucas 10:20 ;2',
      frase: 'Hoy decimos tu nombre con alegría, y Dios lo conoce mejor que nadie.',
    },
    {
      cita: 'Filipenses 1:9',
      frase: 'Que este año quieras mejor: con más paciencia, con más tiempo y con menos miedo.',
    },
    {
      cita: 'Salmos 68:19 .1',
      frase: 'Que hoy notes los regalos de Dios desde el desayuno, que es cuando empiezan.',
    },
    {
      cita: 'Isaías 64:8',
      frase: 'Sigues en las manos del mejor alfarero. Que este año te dejes hacer por él.',
    },
    {
      cita: '1 Pedro 4:10',
      frase: 'Tienes un don que a otros les hace bien. Que este año lo uses sin vergüenza.',
    },
    {
      cita: 'Salmos 40:5',
      frase: 'Intenta contar hoy las veces que Dios ha pensado en ti: no vas a terminar.',
    },
    {
      cita: 'Romanos 12:12',
      frase: 'Que este año te encuentre cantando mientras esperas y orando en lo difícil.',
    },
    {
      cita: 'Proverbios 27:9',
      frase: 'Gracias por tu amistad: le pone buen olor a la vida de quienes estamos cerca.',
    },
    {
      cita: 'Salmos 100:5',
      frase: 'Lo mejor de tus años no es cuántos son, sino quién ha sido fiel en todos.',
    },
    {
      cita: '2 Pedro 3:18',
      frase: 'Que al próximo cumpleaños llegues conociendo un poco más a Jesús.',
    },
    {
      cita: 'Judas 1:2',
      frase: 'Te deseo tres cosas, y de las tres en abundancia: misericordia, paz y amor.',
    },
    {
      cita: 'Salmos 4:8',
      frase: 'Que esta noche, cuando acabe la fiesta, te duermas en paz y sin pendientes.',
    },
    {
      cita: 'Habacuc 3:18',
      frase: 'Si este año trae días grises, que la alegría de Dios te encuentre también en ellos.',
    },
    {
      cita: 'Sofonías 3:17',
      frase: 'Hoy te cantamos nosotros. Y piensa que Dios también canta por los suyos.',
    },
    {
      cita: 'Salmos 90:17',
      frase: 'Que lo que hagan tus manos este año sirva, dure y lleve algo de la luz de Dios.',
    },
    {
      cita: 'Efesios 3:20',
      frase: 'Pide hoy en grande: se lo pides a quien puede más de lo que imaginas.',
    },
    {
      cita: '1 Reyes 8:57',
      frase: 'Que el Dios que acompañó a quienes te criaron te acompañe también a ti.',
    },
    {
      cita: 'Salmos 119:105 .2',
      frase: 'Que este año tengas luz para el paso que toca, aunque no veas el camino entero.',
    },
  ],
}
