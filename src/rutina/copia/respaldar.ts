import { diasCompletos, marcarDiaCompleto } from '../../documento/devocionalLeido.ts'
import { CLAVE_SUBIDA } from '../../documento/guardado.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { miUid } from '../../nube/sesion.ts'
import { anotarFallo, esDeFuera } from '../../shell/fallos.ts'
import { leerLocal } from '../../shell/local.ts'
import { apuntarCuenta, constaDe, esDeEstaCuenta } from './deQuien.ts'
import { copiaConLoGanado, type DeMas, hoyGanado, juntarHistoria, traeMas } from './juntar.ts'
import { type CopiaVista, copiaVista, guardarCopia, leerCopia } from './nube.ts'
import { estaVacio, type RespaldoRutina, sinCambios, soloLoBasico } from './respaldo.ts'

type Respuesta = 'sin-cuenta' | 'igual' | 'quizá-de-otro' | 'la-nube-trae-más' | 'subido' | 'falló'

/** Lo que tenía este teléfono la última vez que se miró si había que subirlo. */
let mirado: { uid: string; datos: DatosLocales } | undefined

/** La cuenta que se está borrando: lo que se le subiera ahora se quedaría en la nube para siempre. */
let borrandose: string | undefined

export async function sinRespaldar(uid: string, borrar: () => Promise<void>) {
  borrandose = uid
  await borrar().finally(() => (borrandose = undefined))
}

/**
 * Lo que la copia trae de más que este teléfono, que por eso no la sustituye sola. Nada, si la dejó él y nadie la ha
 * cambiado: entonces es que aquí se borró algo.
 */
export function loQueTraeDeMas({ copia, cambio }: CopiaVista, datos: DatosLocales): DeMas | null {
  return copia && !(esDeAqui(cambio) && !estaVacio(datos)) ? traeMas(copia, datos) : null
}

const esDeAqui = (cambio?: string) => cambio !== undefined && cambio === leerLocal(CLAVE_SUBIDA)

/**
 * Sube la rutina, si cambió. De dos aparatos vale la del último que subió la suya, y lo ganado en cada uno cuenta en
 * los dos. Una copia con más historial que este teléfono no se sustituye, salvo con `forzar`: sólo recibe lo ganado
 * aquí. Lo que puede ser de otra persona no la toca, salvo con `forzar`. Y sin saber qué hay en la nube no se sube nada.
 */
export async function respaldarSiToca(datos: DatosLocales, { forzar = false } = {}): Promise<Respuesta> {
  try {
    const uid = await miUid()
    if (!uid || uid === borrandose) return 'sin-cuenta'
    if (!forzar && mirado?.uid === uid && sinCambios(mirado.datos, datos)) return 'igual'

    const vista = copiaVista(uid) ?? (await leerCopia(uid))
    const { copia, cambio } = vista
    if (!forzar && !esDeEstaCuenta(uid, datos, copia)) return 'quizá-de-otro'
    const deOtro = esDeAqui(cambio) && !estaVacio(datos) ? null : copia
    const juntos = deOtro ? traerLoGanado(datos, deOtro) : datos
    const leidos = new Set([...(copia?.devocionales ?? []), ...diasCompletos()])
    const devocionales = [...leidos].sort((uno, otro) => uno - otro)
    const deAqui = await soloLoBasico(juntos, devocionales, copia)
    const seQueda = !forzar && copia !== null && loQueTraeDeMas(vista, datos) !== null
    const nueva = seQueda ? copiaConLoGanado(copia, deAqui) : deAqui
    const historialDias = { ...nueva.historialDias, ...hoyGanado(copia, seQueda ? deAqui : deOtro) }
    const guardada = await guardarCopia(vista, { ...nueva, historialDias })
    // Otro aparato la cambió mientras tanto: se mira otra vez.
    if (!guardada) return respaldarSiToca(juntos, { forzar })

    mirado = { uid, datos: juntos }
    if (seQueda) return 'la-nube-trae-más'
    apuntarCuenta(uid, guardada.cambio)
    return 'subido'
  } catch (error) {
    // Sin red es lo normal, y se intenta otra vez; lo demás podría fallar un año sin que nadie lo supiera.
    if (!esDeFuera(error)) anotarFallo(error, 'copia')
    return 'falló'
  }
}

/** Lo ganado y lo leído en otro aparato cuenta también en éste. Devuelve `datos` con ello. */
export function traerLoGanado(datos: DatosLocales, copia: RespaldoRutina): DatosLocales {
  const ahora = new Date()
  const completos = diasCompletos()
  for (const dia of copia.devocionales ?? []) if (!completos.has(dia)) marcarDiaCompleto(dia)
  const juntos = juntarHistoria(datos, copia, ahora)
  if (juntos !== datos) cambiarDocumento(actual => juntarHistoria(actual, copia, ahora))
  return juntos
}

/** La copia de quien está dentro; null si no hay cuenta. Falla si no se pudo leer. */
export async function miRespaldo(): Promise<CopiaVista | null> {
  const uid = await miUid()
  return uid ? leerCopia(uid) : null
}

/** Si lo que hay en este teléfono es de esa cuenta. Falla si hacía falta mirar su copia y no se pudo. */
export async function loDeAquiEsDe(uid: string): Promise<boolean> {
  const copia = async () => (copiaVista(uid) ?? (await leerCopia(uid))).copia
  return constaDe(uid) ?? esDeEstaCuenta(uid, leerDocumento(), await copia())
}
