import { create } from 'zustand'
import type { Disparo } from '../../documento/tipos.ts'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { pararTimbre, sonarTimbre } from '../../shell/sonido/timbre.ts'
import { avisoWebDeDisparo } from './avisoWeb.ts'
import { estadoDespertador, hayDespertador, pararDespertador } from './despertador.ts'
import { apuntarDisparada, disparadas, olvidarDisparadas } from './disparadas.ts'
import {
  disparoDelDespertador,
  disparoDePrueba,
  disparosDeAhora,
  sigueEnPie,
  VENTANA_DISPARO_MIN,
} from './disparos.ts'
import { leerPospuestas, posponerDisparo } from './pospuestas.ts'

/** Lo que suena. Quien lo contesta en una pestaña lo calla en todas. */
export const usarDisparos = create<{
  disparo: Disparo | null
  /** Lo que sonará cuando se conteste, por orden. */
  cola: Disparo[]
  cerrar: () => void
  posponer: (minutos: number) => void
  /** Suena ya una alarma de prueba. */
  probar: () => void
}>((_, leer) => ({
  disparo: null,
  cola: [],
  cerrar() {
    const { disparo } = leer()
    if (!disparo) return
    pararDespertador()
    callar(disparo.clave)
    pestanas?.postMessage(disparo.clave)
  },
  posponer(minutos) {
    const { disparo, cerrar } = leer()
    if (disparo) posponerDisparo(disparo, minutos, new Date())
    cerrar()
  },
  probar() {
    const ahora = new Date()
    llamar([disparoDePrueba(ahora)], ahora)
  },
}))

let pestanas: BroadcastChannel | undefined
try {
  pestanas = new BroadcastChannel('pradelo.timbre')
  pestanas.onmessage = ({ data }) => callar(data)
} catch {
  // Firefox lo niega a quien no deja guardar nada a la página. La alarma suena igual.
}

/** Lo que nadie contesta en este rato deja paso a lo que toca ahora, y se contesta en la lista de su día. */
const SIN_RESPUESTA_MS = 3_600_000

/**
 * Lo que sonaba o esperaba su turno cuando se cerró la página. Si nadie lo contestó, vuelve con ella: lo que ya se oyó,
 * sólo recién recargada; lo que aún no había sonado, mientras valga.
 */
const CLAVE_SONANDO = 'pradelo.sonando'
let sinContestar = leerLocalJson<Disparo[]>(CLAVE_SONANDO, [])

/** Hace sonar lo que toca y calla lo que ya no. Se llama cuando cambia el minuto o el documento. */
export function revisarAlarmas(ahora: Date, escribiendo: boolean) {
  const datos = leerDocumento()
  olvidarDisparadas(ahora)
  const deAntes = sinContestar.filter(({ clave, momento }) => {
    const plazo = disparadas.has(clave) ? VENTANA_DISPARO_MIN * 60_000 : SIN_RESPUESTA_MS
    return Math.abs(ahora.getTime() - momento) < plazo
  })
  sinContestar = []
  const fila = [...enFila(), ...deAntes].filter(disparo => sigueEnPie(disparo, datos, ahora))
  const conocidas = new Set([...disparadas, ...fila.map(({ clave }) => clave)])
  const nuevos = disparosDeAhora(datos, ahora, conocidas, leerPospuestas(), escribiendo)
  ponerEnFila(fila)
  if (nuevos.length > 0) llamar(nuevos, ahora)
}

/** Quien abre la aplicación con el despertador del teléfono sonando lo contesta en ella. */
export async function atenderDespertador() {
  const estado = await estadoDespertador()
  if (!estado?.sonandoAhora || document.hidden || usarDisparos.getState().disparo) return
  const ahora = new Date()
  const disparo = disparoDelDespertador(estado, leerDocumento(), ahora)
  if (disparo) llamar([disparo], ahora)
}

function llamar(nuevos: Disparo[], ahora: Date) {
  const esperan = enFila().filter(({ momento }) => ahora.getTime() - momento < SIN_RESPUESTA_MS)
  ponerEnFila([...esperan, ...nuevos])
  if (esperan.length === 0) avisoWebDeDisparo(nuevos[0])
}

function callar(contestada: string) {
  // Otra pestaña pudo contestarla antes de que ésta se enterase de que tocaba.
  apuntarDisparada(contestada)
  ponerEnFila(enFila().filter(({ clave }) => clave !== contestada))
}

function enFila(): Disparo[] {
  const { disparo, cola } = usarDisparos.getState()
  return disparo ? [disparo, ...cola] : []
}

function ponerEnFila(fila: Disparo[]) {
  const antes = enFila()
  const [disparo = null, ...cola] = fila
  usarDisparos.setState({ disparo, cola })
  if (fila.length !== antes.length || disparo !== antes[0]) {
    const quedan = fila.filter(({ esPrueba, soloParar }) => !esPrueba && !soloParar)
    guardarLocal(CLAVE_SONANDO, quedan.length ? JSON.stringify(quedan) : null)
  }
  // Lo que espera su turno aún no sonó: si la página se cierra, sonará al abrirla.
  if (disparo && disparo !== antes[0]) apuntarDisparada(disparo.clave)

  const oida = laQueSeOye(fila)
  if (oida === laQueSeOye(antes)) return
  pararTimbre()
  if (oida) sonar(oida)
}

/** La primera con timbre, aunque espere detrás de una que sólo vibra. Si todas vibran, la última en llegar. */
function laQueSeOye(fila: Disparo[]): Disparo | undefined {
  return fila.find(({ tipo, suceso }) => tipo === 'inicio' && suceso.timbre !== 'ninguno') ?? fila.at(-1)
}

function sonar({ suceso, tipo, esPrueba, pospuesto }: Disparo) {
  // En el teléfono ya suena su despertador, que no sabe de pruebas ni de lo pospuesto.
  if (hayDespertador() && !esPrueba && !pospuesto) return
  const { volumen } = leerDocumento().ajustes
  if (tipo === 'inicio') sonarTimbre(suceso.timbre, volumen)
  else sonarTimbre('pulso', volumen * 0.6)
}
