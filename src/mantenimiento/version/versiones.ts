import { Capacitor } from '@capacitor/core'
import { miUid } from '../../nube/sesion.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { leerFallo } from '../../shell/errores.ts'
import { anotarFallo } from '../../shell/fallos.ts'
import { guardarLocal, leerLocal, leerLocalJson } from '../../shell/local.ts'
import { hayTextoAMedias } from '../../shell/pantallas/aMedias.ts'
import { recortar } from '../../shell/textos.ts'
import { sumarConsumo } from '../../shell/uso.ts'
import { codigoNativo, fechaWeb, nombreInstalado, versionWeb } from '../identidad.ts'
import { type Decision, decidir, type Puesto, sirve, sobran, yaFallo } from './decidir.ts'
import { estaFirmado } from './firma.ts'
import { FICHA_PLAY, vieneDePlay } from './instalador.ts'
import { type CodigoPublicado, type ManifiestoVersion, textosDe, ultimaPublicada } from './manifiesto.ts'
import { paquetes } from './paquetes.ts'

const CONSULTA = 'brisel.version.consulta'
/** La versión que se está poniendo: si al volver a arrancar corre otra, es que no arrancó. */
const PROBANDO = 'brisel.codigo.probando'
const FALLIDAS = 'brisel.codigo.fallidas'
const INSTALADA = 'pradelo.actualizacion.instalada'

const ENTRE_CONSULTAS_MS = 30_000
const RECARGA_MS = 10_000
const HASTA_LIMPIAR_MS = 20_000
/** Lo que pesa, más o menos, el código que se baja. */
const MEGAS = 4.3

export type ActualizacionDisponible =
  (Extract<Decision, { tipo: 'codigo' }> & { bundleId: string }) | Extract<Decision, { tipo: 'apk' }>

let enCurso: Promise<ActualizacionDisponible | null> | undefined
let motivo: string | null = null
let ofrecida: string | undefined

/** Por qué la última consulta no encontró nada que poner; nada, si es que no lo hay. */
export const porQueNoSeActualizo = () => motivo

/** Lo que este teléfono puede ponerse ya. Quien pregunta mientras se mira comparte la respuesta. */
export async function hayVersionNueva(forzar = false): Promise<ActualizacionDisponible | null> {
  if (!Capacitor.isNativePlatform()) return null
  const reciente = Date.now() - Number(leerLocal(CONSULTA)) <= ENTRE_CONSULTAS_MS
  if (!enCurso && reciente && !forzar) return null
  enCurso ??= comprobar().finally(() => {
    enCurso = undefined
  })
  return enCurso
}

async function comprobar(): Promise<ActualizacionDisponible | null> {
  motivo = null
  try {
    const manifiesto = await ultimaPublicada()
    if (!manifiesto) {
      motivo = 'No se pudo preguntar si hay versión nueva (sin conexión).'
      return null
    }
    guardarLocal(CONSULTA, `${Date.now()}`)
    const puesto = await loPuesto()
    const { web } = manifiesto
    if (web && yaFallo(web, puesto))
      motivo = `La ${web.nombre} se intentó poner y no arrancó en este teléfono, así que volvió sola a la anterior.`

    const decision = decidir(manifiesto, puesto, FICHA_PLAY)
    if (!decision) return null
    const obligado = await meObliga(manifiesto.obligarA)
    if (decision.tipo === 'apk') {
      const version = { ...decision.version, importante: decision.version.importante || obligado }
      return { tipo: 'apk', version }
    }
    const codigo = { ...decision.codigo, importante: decision.codigo.importante || obligado }
    return await bajar(codigo)
  } catch (error) {
    motivo = `No se pudo comprobar: ${enBreve(error)}`
    return null
  }
}

async function bajar(codigo: CodigoPublicado): Promise<ActualizacionDisponible | null> {
  try {
    const bundleId = await bajarCodigo(codigo)
    ofrecida = codigo.version
    return { tipo: 'codigo', codigo, bundleId }
  } catch (error) {
    motivo = `Hay una versión nueva (la ${codigo.nombre}), pero no se pudo bajar: ${enBreve(error)}`
    anotarFallo(error, `actualizar a ${codigo.version}`)
    return null
  }
}

async function bajarCodigo(codigo: CodigoPublicado): Promise<string> {
  const { url, version, checksum, firma } = codigo
  if (URL.parse(url)?.protocol !== 'https:' || !checksum) throw new Error('no dice de dónde')
  if (!(await estaFirmado(codigo, firma, configuracion.claveDeVersiones)))
    throw new Error('no lleva nuestra firma')

  const guardado = (await paquetes.guardados()).find(otro => otro.version === version)
  if (guardado?.listo) return guardado.id
  if (guardado) await paquetes.quitar(guardado.id).catch(() => {})
  await limpiar(version)
  const id = await paquetes.bajar({ url, version, checksum })
  sumarConsumo({ mbCodigo: MEGAS })
  return id
}

async function limpiar(conservar?: string) {
  if (leerLocal(PROBANDO) !== null) return
  try {
    const [guardados, enMarcha] = await Promise.all([paquetes.guardados(), paquetes.enMarcha()])
    const otros = guardados.filter(({ id }) => id !== enMarcha)
    for (const { id } of sobran(otros, versionWeb, conservar)) await paquetes.quitar(id).catch(() => {})
  } catch {
    // Ocupan sitio hasta la próxima vez.
  }
}

/** Cambia el código de la aplicación. Si sale bien, no vuelve: la página se recarga. */
export async function aplicarCodigo(bundleId: string, version: string): Promise<void> {
  guardarLocal(PROBANDO, version)
  try {
    await paquetes.poner(bundleId)
    await new Promise(seguir => setTimeout(seguir, RECARGA_MS))
    throw new Error('La app no se recargó con el código nuevo.')
  } catch (error) {
    guardarLocal(PROBANDO, null)
    throw error
  }
}

/** Lo llama la aplicación en cuanto pinta algo, aunque sea la cerradura: desde ahí, el código nuevo vale. */
export function darPorArrancado() {
  if (Capacitor.isNativePlatform()) paquetes.arranco().catch(() => {})
}

export function confirmarArranque() {
  if (!Capacitor.isNativePlatform()) return
  const probando = leerLocal(PROBANDO)
  if (probando && probando !== versionWeb) {
    guardarLocal(FALLIDAS, JSON.stringify([...versionesFallidas(), probando].slice(-10)))
    anotarFallo(new Error(`La ${probando} no arrancó y volvió sola a la ${versionWeb}`), 'actualizar')
  }
  guardarLocal(PROBANDO, null)
  darPorArrancado()
  setTimeout(() => limpiar(ofrecida), HASTA_LIMPIAR_MS)
}

function versionesFallidas(): string[] {
  return textosDe(leerLocalJson<unknown>(FALLIDAS, []))
}

/** Para volver a intentar la que no arrancó. */
export const olvidarFallidas = () => guardarLocal(FALLIDAS, null)

export function apuntarInstalada(version: string, nombre: string, novedades: string[]) {
  const instalada = { version, nombre, novedades: novedades.slice(0, 6), en: Date.now() }
  guardarLocal(INSTALADA, JSON.stringify(instalada))
}

/** Lo que se apuntó al poner la versión que corre; nada, si llegó de otra manera. */
export function leerInstalada(): { novedades: string[]; en: number } | null {
  const { version, novedades, en } = leerLocalJson<Record<string, unknown>>(INSTALADA, {})
  return version === versionWeb ? { novedades: textosDe(novedades), en: Number(en) || 0 } : null
}

export interface VersionEnUso {
  nombre: string
  novedades: string[]
  /** Cuándo llegó, en milisegundos; 0 si no se sabe. */
  cuando: number
  /** La que ya se puede poner. */
  nueva?: string
  /** Se pudo preguntar: sin eso, que no conste otra no significa que no la haya. */
  seSabe: boolean
}

export async function versionActual(): Promise<VersionEnUso> {
  const { novedades, en } = leerInstalada() ?? { novedades: [], en: 0 }
  const esta: VersionEnUso = { nombre: nombreInstalado, novedades, cuando: en, seSabe: false }
  const manifiesto = await ultimaPublicada()
  if (manifiesto) {
    esta.seSabe = true
    const publicada = loPublicado(manifiesto)
    if (publicada?.version === versionWeb) {
      const contadas = textosDe(publicada.novedades)
      if (contadas.length > 0) esta.novedades = contadas
      esta.cuando = Date.parse(publicada.publicado) || esta.cuando
    } else if (publicada && publicada.nombre !== nombreInstalado && sirve(publicada, await loPuesto()))
      esta.nueva = publicada.nombre
  }
  esta.novedades = esta.novedades.slice(0, 6)
  return esta
}

/** Al navegador le llega la página entera, que sirve en cualquiera; al teléfono, un código para su paquete. */
export function loPublicado({ web, historial }: ManifiestoVersion): CodigoPublicado | undefined {
  if (Capacitor.isNativePlatform()) return web
  const ultima = Array.isArray(historial) ? historial[0] : undefined
  return (
    ultima && { version: '', url: '', checksum: '', nativo_minimo: 0, nativo: Number.MAX_VALUE, ...ultima }
  )
}

async function loPuesto(): Promise<Puesto> {
  const [nativo, dePlay] = await Promise.all([codigoNativo(), vieneDePlay()])
  return { version: versionWeb, fecha: fechaWeb, nativo, dePlay, fallidas: versionesFallidas() }
}

async function meObliga(aQuienes: unknown): Promise<boolean> {
  const obligados = textosDe(aQuienes)
  if (obligados.length === 0) return false
  return obligados.includes((await miUid().catch(() => null)) ?? '')
}

/** No hay una sala ni nada escrito que recargar se llevaría. */
export async function puedoRecargarAhora(): Promise<boolean> {
  try {
    const { salaNativaQuizas } = await import('../../salas/sesion.ts')
    return !salaNativaQuizas() && !hayTextoAMedias()
  } catch {
    return false
  }
}

const enBreve = (error: unknown) => recortar(leerFallo(error).mensaje, 160)
