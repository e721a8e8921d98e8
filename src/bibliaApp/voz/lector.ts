import { enSilencio } from '../../shell/fallos.ts'
import { usarFuncion } from '../../shell/uso.ts'
import { type IdVersion, versionBiblia, versionServida } from '../versiones.ts'
import { apagarEstado } from './cambios.ts'
import { estadoLector, usarLector } from './estado.ts'
import { guardarVelocidad, guardarVoz } from './guardados.ts'
import { instalarVocesDelTelefono, ponerseAlDia } from './lectorNativo.ts'
import { enTelefono, motor } from './motor.ts'
import { soltarMarca } from './ritmo.ts'

const FRASE_DE_MUESTRA = 'El Señor es mi pastor, nada me falta.'

/** Si este aparato sabe leer en voz alta. Donde no, no se ofrece. */
export const sabeLeer = () => enTelefono || 'speechSynthesis' in globalThis

let ordenes = 0

/** Cada orden deja sin efecto la anterior que aún no llegó a cumplirse: devuelve si ésta sigue siendo la última. */
function nuevaOrden() {
  const esta = ++ordenes
  return () => esta === ordenes
}

/** Lee en voz alta desde ahí, un capítulo tras otro; el versículo 0 es el título del capítulo. */
export async function reproducir(cod: string, cap: number, verso = 0, version: IdVersion = versionBiblia()) {
  if (!sabeLeer()) throw new Error('Este aparato no sabe leer en voz alta.')
  const vigente = nuevaOrden()
  soltarMarca()
  usarFuncion('accion:biblia_oir')
  await motor.reproducir({ cod, cap, verso, version: versionServida(version) }, vigente)
}

export async function pausar() {
  nuevaOrden()
  await motor.pausar()
}

export async function seguir() {
  const vigente = nuevaOrden()
  if ((await motor.seguir()) || !vigente()) return
  // El teléfono pudo cerrar su lector para ahorrar memoria.
  const { cod, cap, verso } = estadoLector()
  if (cod) await reproducir(cod, cap, verso)
  else apagarEstado()
}

export async function parar() {
  const vigente = nuevaOrden()
  await motor.parar()
  if (vigente()) apagarEstado()
}

export async function irAVerso(verso: number) {
  soltarMarca()
  await motor.irAVerso(verso)
}

export async function cambiarVelocidad(velocidad: number) {
  guardarVelocidad(velocidad)
  ajustar({ velocidad })
  if (estadoLector().activo) await motor.ponerVelocidad(velocidad)
}

export async function cambiarVoz(voz: string) {
  guardarVoz(voz)
  ajustar({ voz })
  if (estadoLector().activo) await motor.ponerVoz(voz)
}

/** Sin lectura, vale para la próxima. */
function ajustar(cambio: { velocidad: number } | { voz: string }) {
  soltarMarca()
  usarLector.setState(({ estado }) => ({ estado: { ...estado, ...cambio } }))
}

/** Deja oír una voz. Lo que se leía queda en pausa. */
export async function muestra(nombre: string, velocidad: number) {
  if (estadoLector().leyendo) await pausar()
  await motor.muestra(FRASE_DE_MUESTRA, nombre, velocidad).catch(() => {})
}

export async function instalarVoces() {
  if (enTelefono) await enSilencio(instalarVocesDelTelefono(), 'voces')
}

/** Pone lo que se enseña de acuerdo con lo que el teléfono lee. En el navegador no hace falta. */
export async function sincronizarLector() {
  if (enTelefono) await enSilencio(ponerseAlDia(), 'voces')
}
