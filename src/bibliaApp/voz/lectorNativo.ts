/*
 * Carries reading orders to the phone's plugin and brings what it reports back into the shared
 * reader state. Orders go out as plugin calls; news returns through the `estado` and `rango`
 * events, or by asking for the current state when the app needs to catch up. Starting a reading
 * writes the state before the phone answers, and undoes it if the phone refuses.
 */
import { registerPlugin } from '@capacitor/core'
import { porCodigo } from '../libros.ts'
import { VERSIONES } from '../versiones.ts'
import { apagarEstado, aplicarEstado, ponerRango } from './cambios.ts'
import type { VozLectora } from './catalogo.ts'
import { type EstadoDeLectura, estadoLector, type RangoLeido, usarLector } from './estado.ts'
import type { Motor, Sitio } from './motor.ts'

/** El lector del teléfono: sigue de un capítulo a otro aunque la aplicación no esté delante. */
const Lector = registerPlugin<{
  /** Sin `cod` no tiene nada cargado. */
  estadoActual(): Promise<Partial<EstadoDeLectura>>
  reproducir(
    lectura: Sitio & {
      /** El del libro, para el título. */
      nombre: string
      velocidad: number
      voz: string
      /** Al acabar un capítulo, el siguiente. */
      continuo: boolean
    },
  ): Promise<void>
  pausar(): Promise<void>
  seguir(): Promise<void>
  parar(): Promise<void>
  irAVerso(cual: { verso: number }): Promise<void>
  velocidad(cual: { velocidad: number }): Promise<void>
  voz(cual: { voz: string }): Promise<void>
  voces(): Promise<{ voces: Omit<VozLectora, 'genero'>[] }>
  muestra(cual: { voz: string; velocidad: number; texto: string }): Promise<void>
  instalarVoces(): Promise<void>
  addListener(evento: 'estado', avisar: (estado: Partial<EstadoDeLectura>) => void): Promise<unknown>
  addListener(evento: 'rango', avisar: (rango: RangoLeido) => void): Promise<unknown>
}>('Lector')

/**
 * Holds the promise, not a flag, so callers that arrive while registration is pending wait for the
 * same one.
 */
let escuchas: Promise<unknown> | undefined

function escuchar() {
  escuchas ??= Promise.all([Lector.addListener('estado', adoptar), Lector.addListener('rango', ponerRango)])
  return escuchas
}

function adoptar(estado: Partial<EstadoDeLectura>) {
  const { version } = estado
  aplicarEstado({ ...estado, version: version && version in VERSIONES ? version : undefined })
}

/**
 * A missing or empty `cod` means there is no reading, and callers get undefined.
 */
async function loQueTiene(): Promise<Partial<EstadoDeLectura> | undefined> {
  const estado = await Lector.estadoActual()
  return estado.cod ? estado : undefined
}

export const lectorNativo: Motor = {
  async reproducir(sitio, vigente) {
    // Listening comes before starting, or the first events could be missed. The order may be
    // replaced during this wait, hence the check that follows.
    await escuchar()
    if (!vigente()) return
    const antes = estadoLector()
    aplicarEstado({ ...sitio, leyendo: true })
    // Kept to compare by identity later: if an event has replaced the state object by the time the
    // start fails, the newer one stays.
    const empezando = estadoLector()
    const { velocidad, voz } = empezando
    const nombre = porCodigo(sitio.cod)?.nombre ?? ''
    try {
      await Lector.reproducir({ ...sitio, nombre, velocidad, voz, continuo: true })
    } catch (error) {
      // Si ya dice otra cosa, lo de antes tampoco vale.
      if (estadoLector() === empezando) usarLector.setState({ estado: antes })
      throw error
    }
  },
  pausar: () => Lector.pausar(),
  async seguir() {
    await Lector.seguir()
    // The plugin's resume returns nothing, so its state is asked for afterwards. A failed query
    // counts as nothing loaded, which makes the caller start again from the last known place; a
    // failed resume still rejects.
    return (await loQueTiene().catch(() => undefined)) !== undefined
  },
  parar: () => Lector.parar(),
  irAVerso: verso => Lector.irAVerso({ verso }),
  ponerVelocidad: velocidad => Lector.velocidad({ velocidad }),
  ponerVoz: voz => Lector.voz({ voz }),
  muestra: (texto, voz, velocidad) => Lector.muestra({ texto, voz, velocidad }),
  voces: async () => (await Lector.voces()).voces,
}

export const instalarVocesDelTelefono = () => Lector.instalarVoces()

/** Pudo seguir leyendo, o perder la lectura, mientras nadie miraba la aplicación. */
export async function ponerseAlDia() {
  await escuchar()
  const estado = await loQueTiene()
  if (estado) adoptar(estado)
  else if (estadoLector().activo) apagarEstado()
}
