import { create } from 'zustand'
import { leerDocumento } from '../shell/estado/documento.ts'
import { claveDeFecha } from '../shell/fechas.ts'
import { avisoWebDeDisparo } from './avisoWeb.ts'
import { estadoDespertador, hayDespertador, pararDespertador } from './despertador.ts'
import { apuntarDisparadas, disparadas } from './disparadas.ts'
import { disparoDelDespertador, disparoDePrueba, disparosDeAhora, sigueEnPie } from './disparos.ts'
import { leerPospuestas, posponerDisparo } from './pospuestas.ts'
import { pararTimbre, sonarTimbre } from './sonido/timbre.ts'
import type { Disparo } from './tipos.ts'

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
    pestanas.postMessage(disparo.clave)
  },
  posponer(minutos) {
    const { disparo, cerrar } = leer()
    if (disparo) posponerDisparo(disparo, minutos, new Date())
    cerrar()
  },
  probar: () => llamar([disparoDePrueba(new Date())]),
}))

const pestanas = new BroadcastChannel('pradelo.timbre')
pestanas.onmessage = ({ data }) => callar(data)

/** Hace sonar lo que toca y calla lo que ya no. Se llama cuando cambia el minuto o el documento. */
export function revisarAlarmas(ahora: Date, escribiendo: boolean) {
  const datos = leerDocumento()
  const sonando = enFila()
  const siguen = sonando.filter(disparo => sigueEnPie(disparo, datos, ahora))
  if (siguen.length < sonando.length) ponerEnFila(siguen)
  const nuevos = disparosDeAhora(datos, ahora, disparadas, leerPospuestas(), escribiendo)
  if (nuevos.length === 0) return
  apuntarDisparadas(nuevos, claveDeFecha(ahora))
  llamar(nuevos)
}

/** Quien abre la aplicación con el despertador del teléfono sonando lo contesta en ella. */
export async function atenderDespertador() {
  const estado = await estadoDespertador()
  if (!estado?.sonandoAhora || document.hidden || usarDisparos.getState().disparo) return
  const ahora = new Date()
  const disparo = disparoDelDespertador(estado, leerDocumento(), ahora)
  if (!disparo) return
  apuntarDisparadas([disparo], claveDeFecha(ahora))
  llamar([disparo])
}

function llamar(nuevos: Disparo[]) {
  const sonando = enFila()
  ponerEnFila([...sonando, ...nuevos])
  if (sonando.length === 0) avisoWebDeDisparo(nuevos[0])
}

function callar(clave: string) {
  ponerEnFila(enFila().filter(disparo => disparo.clave !== clave))
}

function enFila(): Disparo[] {
  const { disparo, cola } = usarDisparos.getState()
  return disparo ? [disparo, ...cola] : []
}

function ponerEnFila([disparo, ...cola]: Disparo[]) {
  const antes = usarDisparos.getState().disparo
  usarDisparos.setState({ disparo: disparo ?? null, cola })
  if (disparo === (antes ?? undefined)) return
  pararTimbre()
  if (disparo) sonar(disparo)
}

function sonar({ suceso, tipo, esPrueba, pospuesto }: Disparo) {
  // En el teléfono ya suena su despertador, que no sabe de pruebas ni de lo pospuesto.
  if (hayDespertador() && !esPrueba && !pospuesto) return
  const { volumen } = leerDocumento().ajustes
  if (tipo === 'inicio') sonarTimbre(suceso.timbre, volumen)
  else sonarTimbre('pulso', volumen * 0.6)
}
