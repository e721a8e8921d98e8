import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { minutoDelDia } from '../../shell/minutos.ts'
import { pararTimbre, sonarTimbre } from '../../shell/sonido/timbre.ts'
import { timbreDeAqui } from '../../shell/sonido/timbres.ts'
import { finDeItem } from '../fases.ts'
import { estadoDespertador, hayDespertador, pararDespertador } from './despertador.ts'
import {
  disparoDelDespertador,
  disparoDePrueba,
  loHizoSonar,
  pospuestasEnElTelefono,
} from './fueraDeAgenda.ts'
import {
  alCallar,
  alLlamar,
  alMirar,
  alPosponer,
  cambiarMemoria,
  conDudas,
  loQueSuena,
  sinPruebas,
  usarDisparos,
} from './memoria.ts'
import { type Disparo, textoDeAlarma } from './porSonar.ts'

interface Alrededor {
  /** A quien teclea se le espera, y nunca más de un minuto. */
  tecleando: boolean
  /** En una sala no suena la alarma de prueba. */
  enSala: boolean
  /** El minuto en que empieza la reunión a la que acaba de entrar: lo que tocaba a esa hora ya no la despierta de nada. */
  seReunen?: number
}

/** Hace sonar lo que toca y calla lo que ya no. Se llama cuando cambia el minuto, el documento o lo que hay alrededor. */
export function revisarAlarmas(ahora: Date, { tecleando, enSala, seReunen }: Alrededor) {
  const momento = ahora.getTime()
  const antes = usarDisparos.getState()
  cambiarDocumento(datos => conDudas(datos, antes, momento))

  cambiarMemoria(memoria => {
    const mirada = alMirar(sinPruebas(memoria, momento), leerDocumento(), momento, tecleando ? 1 : 0)
    const sobran = mirada.fila.filter(({ suceso: { id, minuto } }) =>
      id === ID_ALARMA_PRUEBA ? enSala : minuto !== null && minuto === seReunen,
    )
    // El del teléfono arranca por su cuenta a la misma hora.
    if (sobran.some(({ suceso }) => suceso.minuto === seReunen)) setTimeout(pararDespertador, ARRANQUE_MS)
    return sobran.reduce((queda, { clave }) => alCallar(queda, clave, momento), mirada)
  }, momento)
  const [disparo] = usarDisparos.getState().fila
  if (disparo && antes.fila.length === 0) avisarDeDisparo(disparo)
  sonarLoQueToca()
}

/** Calla lo que hay delante, en todas las pestañas, y deja sonar lo siguiente. */
export function cerrarAlarma() {
  callar(loQueSuena(usarDisparos.getState().fila))
}

/** Quien entra en una reunión ya contestó: nada de lo que sonaba la tapa. */
export function callarTodo() {
  callar(usarDisparos.getState().fila)
}

function callar(disparos: Disparo[]) {
  if (disparos.length === 0) return
  pararDespertador()
  cambiarMemoria((memoria, ahora) =>
    disparos.reduce((queda, { clave }) => alCallar(queda, clave, ahora), memoria),
  )
}

export function posponerAlarma(minutos: number) {
  const suenan = loQueSuena(usarDisparos.getState().fila)
  cambiarMemoria((memoria, ahora) =>
    suenan.reduce((queda, disparo) => alPosponer(queda, disparo, minutos, ahora), memoria),
  )
  cerrarAlarma()
}

/** Alguien deshizo su «Hoy no puedo»: si su rato aún no ha pasado, vuelve a sonar con el minuto siguiente. */
export function sonarOtraVez(disparo: Disparo) {
  const ahora = new Date()
  const esDeHoy = disparo.fecha === claveDeFecha(ahora)
  if (esDeHoy && minutoDelDia(ahora) + 1 < finDeItem(disparo.suceso))
    cambiarMemoria((memoria, momento) => alPosponer(memoria, disparo, 1, momento))
}

/** Suena ya una alarma de prueba. */
export function probarAlarma() {
  llamar(disparoDePrueba(new Date()))
}

/** Quien abre la aplicación con el despertador del teléfono sonando lo contesta en ella. */
export async function atenderDespertador() {
  const estado = await estadoDespertador()
  if (!estado?.sonandoAhora || document.hidden || usarDisparos.getState().fila.length > 0) return
  const disparo = disparoDelDespertador(estado, leerDocumento(), new Date())
  if (disparo) llamar(disparo)
}

/** Los minutos de más que alguien pidió en la notificación del teléfono valen también aquí. */
export async function tomarLoPospuesto() {
  const estado = await estadoDespertador()
  if (!estado) return
  const { posponerMin = 10 } = leerDocumento().ajustes
  for (const { disparo, pedida } of pospuestasEnElTelefono(
    estado,
    leerDocumento(),
    usarDisparos.getState(),
  )) {
    cambiarMemoria((memoria, ahora) =>
      alCallar(alPosponer(memoria, disparo, posponerMin, pedida), disparo.clave, ahora),
    )
  }
}

function llamar(disparo: Disparo) {
  if (usarDisparos.getState().fila.length === 0) avisarDeDisparo(disparo)
  cambiarMemoria((memoria, ahora) => alLlamar(memoria, disparo, ahora))
}

/** La que se oye ahora. */
let oida: string | undefined

function sonarLoQueToca() {
  const disparo = laQueSeOye(usarDisparos.getState().fila)
  if (disparo?.clave === oida) return
  oida = disparo?.clave
  pararTimbre()
  if (disparo) sonar(disparo)
}
usarDisparos.subscribe(sonarLoQueToca)

/** La primera con timbre, aunque espere detrás de una que sólo vibra. Si todas vibran, la última en llegar. */
function laQueSeOye(fila: Disparo[]): Disparo | undefined {
  return (
    fila.find(({ tipo, suceso }) => tipo === 'inicio' && timbreDeAqui(suceso.timbre) !== 'ninguno') ??
    fila.at(-1)
  )
}

/** Lo que tarda el teléfono en arrancar su despertador. */
const ARRANQUE_MS = 1500

/** En el teléfono suena su despertador, y si no lo hace, por lo que sea, suena la aplicación. */
async function sonar(disparo: Disparo) {
  const { suceso, tipo, esPrueba, clave } = disparo
  if (hayDespertador() && !esPrueba) {
    await new Promise(seguir => setTimeout(seguir, ARRANQUE_MS))
    const estado = await estadoDespertador()
    if ((estado && loHizoSonar(estado, disparo)) || oida !== clave) return
  }
  const { volumen } = leerDocumento().ajustes
  if (tipo === 'inicio') sonarTimbre(suceso.timbre, volumen)
  else sonarTimbre('pulso', volumen * 0.6)
}

function avisarDeDisparo({ clave, suceso, tipo }: Disparo) {
  // Con la aplicación cerrada con código no se enseña fuera lo que la persona escribió para sí.
  const porque = usarCapas.getState().cerradura ? '' : suceso.porque
  return avisarFuera({ ...textoDeAlarma({ tipo, suceso: { ...suceso, porque } }), clave })
}

interface AvisoDeFuera {
  titulo: string
  cuerpo: string
  /** Otro con la misma lo sustituye. */
  clave: string
}

/** Avisa fuera de la página, en los navegadores a los que la persona se lo permitió. */
export async function avisarFuera({ titulo, cuerpo, clave }: AvisoDeFuera) {
  if (!('Notification' in window) || Notification.permission !== 'granted') return
  const opciones: NotificationOptions = {
    body: cuerpo,
    tag: clave,
    icon: '/icono-192.png',
    badge: '/icono-192.png',
    requireInteraction: true,
    silent: false,
    data: { clave },
  }
  try {
    const registro = await navigator.serviceWorker?.getRegistration()
    if (registro) await registro.showNotification(titulo, opciones)
    else new Notification(titulo, opciones).onclick = () => focus()
  } catch {}
}
