import { apuntarLeido, esDeHacePoco, TODO_EL_DIA } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { leerPublico } from '../../nube/publico.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { enlaceLlamada } from '../../shell/compartir/whatsapp.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { recortar } from '../../shell/textos.ts'

/** Alguien a quien llamar en una necesidad. */
export interface ContactoAyuda {
  nombre: string
  telefono: string
  /** Horario, país. */
  nota?: string
}

export interface ContactosAyuda {
  /** Quien está de guardia: sale el primero. */
  guardia: ContactoAyuda | null
  lineas: ContactoAyuda[]
  actualizado: number
}

const CONTACTOS = 'ayuda/contactos'
export const LINEAS_MAX = 12
/** Se queda en el teléfono aunque se salga de la cuenta: son los mismos para todos, y hacen falta sin red. */
const CLAVE_AYUDA = 'pradelo.ayuda'

/** Uno al que se puede llamar, o null. */
export function limpiarContacto(valor: unknown): ContactoAyuda | null {
  if (typeof valor !== 'object' || valor === null) return null
  const campos = valor as Record<string, unknown>
  const texto = (campo: string, largo: number) => recortar(String(campos[campo] ?? '').trim(), largo)
  const nombre = texto('nombre', 60)
  const telefono = texto('telefono', 30)
  if (!nombre || cifrasDe(telefono).length < 3) return null
  const nota = texto('nota', 120)
  return { nombre, telefono, ...(nota && { nota }) }
}

const limpiarLineas = (lineas: unknown): ContactoAyuda[] =>
  Array.isArray(lineas) ? lineas.flatMap(linea => limpiarContacto(linea) ?? []) : []

/** Los que se leyeron la última vez. */
export function ayudaGuardada(): ContactosAyuda | null {
  const guardada = leerLocalJson<ContactosAyuda | null>(CLAVE_AYUDA, null)
  return Array.isArray(guardada?.lineas) ? guardada : null
}

/** Los de ahora, o los guardados si no se puede preguntar. `alDia` dice si son los de ahora. */
export async function cargarAyuda(): Promise<{ ayuda: ContactosAyuda | null; alDia: boolean }> {
  try {
    const datos = await leerPublico(CONTACTOS)
    if (!datos) return { ayuda: ayudaGuardada(), alDia: true }
    const ayuda = {
      guardia: limpiarContacto(datos.guardia),
      lineas: limpiarLineas(datos.lineas),
      actualizado: Number(datos.actualizado) || 0,
    }
    guardarLocal(CLAVE_AYUDA, JSON.stringify(ayuda))
    return { ayuda, alDia: true }
  } catch {
    return { ayuda: ayudaGuardada(), alDia: false }
  }
}

/** Se sabe que nadie ha puesto ninguno. */
export const faltanTelefonos = pregunta(
  async (_yo: string) => {
    const { ayuda, alDia } = await cargarAyuda()
    return alDia && !ayuda?.guardia && !ayuda?.lineas.length
  },
  { dura: 2000 },
)

/** Que estén en el teléfono para cuando no haya red. Quien abre la ayuda los pregunta otra vez. */
export async function tenerAyuda() {
  if (ayudaGuardada() && esDeHacePoco(CONTACTOS, TODO_EL_DIA)) return
  if ((await cargarAyuda()).alDia) apuntarLeido(CONTACTOS)
}

/** Sustituye a los que hubiera. Lo hace quien lleva la aplicación. */
export async function guardarAyuda(guardia: unknown, lineas: unknown[]): Promise<ContactosAyuda> {
  const ayuda = {
    guardia: limpiarContacto(guardia),
    lineas: limpiarLineas(lineas).slice(0, LINEAS_MAX),
    actualizado: Date.now(),
  }
  const { bd, doc, escribirAhora } = await nube()
  const contactos = doc(bd, 'ayuda', 'contactos')
  // Lo que se dice que no se pudo guardar no debe llegar luego.
  await escribirAhora(contactos, transaccion =>
    transaccion.set(contactos, { ...ayuda, guardia: ayuda.guardia ?? {} }),
  )
  guardarLocal(CLAVE_AYUDA, JSON.stringify(ayuda))
  return ayuda
}

const cifrasDe = (telefono: string) => telefono.replace(/\D/g, '')

/**
 * La llamada a ese número. Las líneas de ayuda se escriben como se marcan en su país («911», «800 911 2000»), y un «+»
 * delante las llevaría a otro; sólo lo llevan las que traen el del país.
 */
export function llamadaDeAyuda(telefono: string): string | null {
  const cifras = cifrasDe(telefono)
  const esDelPais = !/^\s*(\+|00)/.test(telefono) && cifras.length < 11
  if (esDelPais) return cifras.length < 3 ? null : `tel:${cifras}`
  return enlaceLlamada(telefono)
}
