import { esApple } from '../../shell/aparato.ts'
import type { EstadoDeVentanita, VozActiva } from './contrato.ts'
import {
  enTelefono,
  entrarPorElTelefono,
  escucharEnTodos,
  oir,
  Sala,
  type Soltar,
  sePudo,
  tiempoReal,
} from './motores.ts'
import { MICRO_PERDIDO } from './tiempoReal/estancia.ts'

/** La calidad a partir de la cual una conexión se nota mala. */
export const SENAL_MALA = 4
/** Una grabación que ya estaba en marcha la dejó así la aplicación al cerrarse. */
export const ARRANQUE_DE_LA_APP = Date.now()

/** Sólo cambia antes de entrar: una sesión acaba en el motor en que empezó. */
let enTiempoReal = false
let porAltavoz = true

const DE_LA_SESION: PropertyKey[] = ['salir', 'micro', 'rol', 'renovar', 'modoTransmision']

/** Lleva cada operación a quien la atiende: la voz, al motor de la sala en curso; lo demás, siempre al teléfono. */
export const motorSala = new Proxy(Sala, {
  get(_, operacion) {
    if (operacion === 'addListener') return escucharEnTodos
    if (operacion === 'entrar') return enTiempoReal ? tiempoReal.motor.entrar : entrarPorElTelefono
    return Reflect.get(enTiempoReal && DE_LA_SESION.includes(operacion) ? tiempoReal.motor : Sala, operacion)
  },
})

/** Desde la próxima entrada, la voz va por el portero; si no, por el motor del teléfono. */
export function hablarPorElPortero(si: boolean) {
  enTiempoReal = si
}

export function hayVoz(): boolean {
  return enTelefono || ('RTCPeerConnection' in globalThis && !!navigator.mediaDevices?.getUserMedia)
}

/** `null` si no se sabe. */
export async function microfonoPermitido(): Promise<boolean | null> {
  const dicho = enTelefono ? await Sala.disponible().catch(() => null) : null
  return dicho && dicho.microfono === true
}

export async function miMicro(abierto: boolean) {
  await motorSala.micro({ abierto })
  // Al tocar el micrófono, el teléfono puede devolver el sonido a la oreja.
  if (enTiempoReal) aplicarAltavoz()
}

/** Sin micrófono: ni aunque no se deje cerrar se me oye. */
export async function callarme() {
  try {
    await motorSala.micro({ abierto: false })
  } finally {
    await motorSala.rol({ habla: false })
  }
}

/** Por dónde suena la sala en la que se acaba de entrar: el altavoz o, como en una llamada, la oreja. */
export async function ponerAltavozAlEntrar(puesto: boolean) {
  porAltavoz = puesto
  if (!enTiempoReal) return Sala.altavoz({ puesto })
  aplicarAltavoz()
  // Otra vez cuando el teléfono ya ha acabado de tomar el micrófono.
  setTimeout(aplicarAltavoz, 1500)
}

export async function porElAltavoz(puesto: boolean) {
  porAltavoz = puesto
  if (!enTiempoReal) return Sala.altavoz({ puesto })
  if (!(await aplicarAltavoz())) throw new Error('altavoz-sin-apk')
}

/** La voz que lleva la página también sale por donde diga el teléfono, si su versión sabe. */
async function aplicarAltavoz(): Promise<boolean> {
  return !enTelefono || sePudo(Sala.altavoz({ puesto: porAltavoz }))
}

/** De 0,05 a 1; sin nivel, sólo lo lee. */
export function volumenDeLaSala(nivel?: number): number {
  return tiempoReal.volumen(nivel)
}

export function puedeVolumenPropio(): boolean {
  return enTiempoReal && !esApple
}

/** El del teléfono, un paso. */
export async function volumenSala(paso: 1 | -1): Promise<boolean> {
  return enTelefono && sePudo(Sala.volumenSala({ paso }))
}

/** Sólo se oirá a éstos; con null, a todos. Vale también para las salas siguientes. */
export function recibirSoloA(cuentas: string[] | null) {
  tiempoReal.oirSoloA(cuentas)
}

export async function ponerFlotante(estado: EstadoDeVentanita) {
  await sePudo(Sala.flotante(estado))
}

export async function cerrarVentanita() {
  await sePudo(Sala.cerrarVentanita())
}

export async function estoyGrabando(): Promise<{ grabando: boolean; desde?: number }> {
  const { grabando, desde } = await listarGrabaciones()
  return { grabando, desde }
}

export async function listarGrabaciones(): ReturnType<typeof Sala.grabaciones> {
  const ninguna = { lista: [], grabando: false }
  return enTelefono ? Sala.grabaciones().catch(() => ninguna) : ninguna
}

export function verQuienHabla(avisar: (quienes: VozActiva[]) => void): Soltar {
  return oir('hablando', ({ quienes }) => avisar(quienes ?? []))
}

/** El aparato lo quitó a media llamada: se retiró el permiso, o se desenchufó. */
export function alPerderElMicro(avisar: () => void): Soltar {
  return oir('problema', ({ codigo }) => codigo === MICRO_PERDIDO && avisar())
}

export function alCaducarElToken(avisar: () => void): Soltar {
  return oir('tokenPorCaducar', avisar)
}

export function alCambiarLaCalidad(avisar: (subida: number, bajada: number) => void): Soltar {
  return oir('calidad', ({ subida, bajada }) => avisar(Number(subida) || 0, Number(bajada) || 0))
}

export function alCambiarLaRed(avisar: (estado: number, motivo: number) => void): Soltar {
  return oir('estadoDeRed', ({ estado = 0, motivo = 0 }) => avisar(estado, motivo))
}

/** Quien vuelve, o se presenta más tarde, puede entrar dos veces. Quedarse a escuchar no es salir. */
export function verLlegadasYSalidas({
  alEntrar,
  alSalir,
}: Record<'alEntrar' | 'alSalir', (uid: string) => void>): Soltar {
  /** El motor del teléfono llama a cada uno por un número, y a veces tarda en saber de quién es. */
  const cuentas = new Map<string, string>()
  function llega({ uid, cuenta }: { uid: number | string; cuenta?: string }) {
    if (cuenta) cuentas.set(String(uid), cuenta)
    const quien = cuentas.get(String(uid))
    if (quien) alEntrar(quien)
  }
  const escuchas = [
    oir('alguienEntro', llega),
    oir('seSupoQuienEs', llega),
    oir('alguienSalio', ({ uid, cuenta, motivo }) => {
      const quien = cuenta || cuentas.get(String(uid))
      if (quien && motivo !== 2) alSalir(quien)
    }),
  ]
  return () => {
    for (const soltar of escuchas) soltar()
  }
}
