import { completarDatos } from '../../../documento/completar.ts'
import type { NotaDiario } from '../../../documento/tipos.ts'
import { sinConexion } from '../../../nube/conexion.ts'
import { type Nube, nube } from '../../../nube/nube.ts'
import { miUid } from '../../../nube/sesion.ts'
import { anotarFallo, esDeFuera } from '../../../shell/fallos.ts'
import { cifrar, descifrar, ITERACIONES_DIARIO, llaveDe, salNueva, VERSION_DIARIO } from './cifrar.ts'
import { apuntarOcupado, notasBorradas, olvidarBorradas, ponerEstado } from './estado.ts'
import { comoEstan, juntarNotas, porMomento } from './juntarNotas.ts'
import { guardarLlave, type Llave, leerLlave, tirarLlave } from './llavero.ts'

/** Lo que hay en la nube. Sin la palabra clave de la persona no dice nada a nadie, tampoco a quien lleva el servidor. */
export interface CopiaDiario {
  v: number
  sal: string
  iter: number
  iv: string
  cifrado: string
  notas: number
  guardado: number
}

/** Lo que cabe en un documento de la base. */
export const MAX_CIFRADO = 900_000

/** La guardó una aplicación más nueva: aquí no se sabe leer, y no se toca. */
export const esMasNueva = ({ v }: CopiaDiario) => v > VERSION_DIARIO

/** La copia que hay ahora; null si no hay ninguna. Falla si no se pudo saber: no es lo mismo. */
export async function leerCopia(): Promise<CopiaDiario | null> {
  const uid = await miUid()
  return uid ? leer(uid) : null
}

export async function activadaAqui(): Promise<boolean> {
  const uid = await miUid()
  return uid !== null && (await leerLlave(uid)) !== null
}

/** La primera copia. Si ya hay una no se toca: «ya-hay». */
export async function activar(
  palabra: string,
  notas: NotaDiario[],
): Promise<'ok' | 'grande' | 'ya-hay' | 'fallo'> {
  return sinFallar(async () => {
    const uid = await miUid()
    if (!uid) return 'fallo'
    const [sal, iter] = [salNueva(), ITERACIONES_DIARIO]
    const llave: Llave = { uid, llave: await llaveDe(palabra, sal, iter), sal, iter, vistas: {} }
    const respuesta = await subir(llave, null, notas)
    if (respuesta === 'otra') return 'ya-hay'
    if (respuesta === 'ok') await recordar(llave, notas)
    return respuesta
  })
}

/** Las notas de aquí con las que había en la copia. Las de aquí se quedan como están. */
export async function traer(
  palabra: string,
  notasLocales: NotaDiario[],
): Promise<{ notas: NotaDiario[]; nuevas: number } | 'sin-copia' | 'palabra' | 'fallo'> {
  return sinFallar(async () => {
    const uid = await miUid()
    const copia = uid && (await leer(uid))
    if (!copia) return 'sin-copia'
    if (esMasNueva(copia)) return 'fallo'
    const { sal, iter } = copia
    const llave = await llaveDe(palabra, sal, iter)
    const texto = await descifrar(copia, llave).catch(() => null)
    if (texto === null) return 'palabra'

    const guardadas = notasDe(texto)
    const deAqui = new Set(notasLocales.map(({ id }) => id))
    const nuevas = guardadas.filter(({ id }) => !deAqui.has(id))
    await recordar({ uid, llave, sal, iter, vistas: {} }, nuevas)
    // Lo que sólo estaba aquí aún no está en la copia.
    ponerEstado('por-subir')
    return { notas: [...notasLocales, ...nuevas].sort(porMomento), nuevas: nuevas.length }
  })
}

/** Pone al día la copia con la llave de este aparato. Antes mira lo que hay en ella, y sin poder verlo no escribe nada. */
export async function subirSiToca(notas: NotaDiario[]): Promise<'ok' | 'grande' | 'fallo' | 'no-activada'> {
  return sinFallar(async () => {
    const uid = await miUid()
    const llave = uid && (await leerLlave(uid))
    if (!llave) return 'no-activada'
    // Otro aparato puede subir la suya mientras tanto: se mira otra vez.
    for (let intentos = 0; intentos < 3; intentos++) {
      const copia = await leer(uid)
      if (copia && copia.sal !== llave.sal) {
        // La hizo otra palabra clave: con ésta no se puede leer, ni se debe tapar.
        await olvidarAqui()
        return 'no-activada'
      }
      if (copia && esMasNueva(copia)) return 'fallo'
      const guardadas = copia ? notasDe(await descifrar(copia, llave.llave)) : []
      const borradas = notasBorradas()
      const juntas = juntarNotas(notas, guardadas, llave.vistas, borradas)
      const igual = copia !== null && JSON.stringify(juntas) === JSON.stringify(guardadas)
      const respuesta = igual ? 'ok' : await subir(llave, copia, juntas)
      if (respuesta === 'otra') continue
      if (respuesta === 'ok') {
        await recordar(llave, notas)
        olvidarBorradas(borradas)
      }
      return respuesta
    }
    return 'fallo'
  })
}

/** Olvida la llave con la que este aparato cifra el diario. */
export async function olvidarAqui() {
  ponerEstado(null)
  apuntarOcupado(0)
  olvidarBorradas()
  await tirarLlave()
}

async function recordar(llave: Llave, notas: NotaDiario[]) {
  await guardarLlave({ ...llave, vistas: comoEstan(notas) })
  ponerEstado('al-dia')
}

/** Guarda esas notas en el sitio de la copia que se vio. Si ya hay otra, no la toca y responde «otra». */
async function subir(
  { uid, llave, sal, iter }: Llave,
  vista: CopiaDiario | null,
  notas: NotaDiario[],
): Promise<'ok' | 'grande' | 'otra'> {
  const lacrado = await cifrar(notas, llave)
  const ocupa = lacrado.cifrado.length / MAX_CIFRADO
  if (vista) apuntarOcupado(ocupa)
  if (ocupa > 1) return 'grande'
  const copia: CopiaDiario = { ...lacrado, sal, iter, notas: notas.length, guardado: Date.now() }
  const operaciones = await nube()
  return operaciones.runTransaction(operaciones.bd, async transaccion => {
    const sitio = suCopia(operaciones, uid)
    const hay = (await transaccion.get(sitio)).data()
    if (hay?.iv !== vista?.iv) return 'otra'
    transaccion.set(sitio, copia)
    return 'ok'
  })
}

async function leer(uid: string): Promise<CopiaDiario | null> {
  const operaciones = await nube()
  const foto = await operaciones.getDoc(suCopia(operaciones, uid))
  // Lo que el aparato recuerda, o no recuerda, no dice lo que hay.
  if (foto.metadata.fromCache) throw sinConexion()
  return (foto.data() as CopiaDiario | undefined) ?? null
}

const suCopia = ({ bd, doc }: Nube, uid: string) => doc(bd, 'usuarios', uid, 'diarioCifrado', 'copia')

function notasDe(texto: string): NotaDiario[] {
  const notas: NotaDiario[] = JSON.parse(texto)
  return completarDatos({ notas: notas.filter(({ id }) => id) }).notas ?? []
}

async function sinFallar<T>(hacer: () => Promise<T>): Promise<T | 'fallo'> {
  try {
    return await hacer()
  } catch (error) {
    if (!esDeFuera(error)) anotarFallo(error, 'diario-cifrado')
    return 'fallo'
  }
}
