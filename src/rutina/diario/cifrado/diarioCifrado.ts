import { completarDatos } from '../../../documento/completar.ts'
import type { NotaDiario } from '../../../documento/tipos.ts'
import { coleccion } from '../../../nube/coleccion.ts'
import { miUid } from '../../../nube/sesion.ts'
import { anotarFallo, esDeFuera } from '../../../shell/fallos.ts'
import { type De, forma, numero, texto } from '../../../shell/forma.ts'
import { cifrar, descifrar, ITERACIONES_DIARIO, llaveDe, salNueva, VERSION_DIARIO } from './cifrar.ts'
import { apuntarOcupado, notasBorradas, olvidarBorradas, ponerEstado } from './estado.ts'
import { comoEstan, juntarNotas, porMomento } from './juntarNotas.ts'
import { guardarLlave, type Llave, leerLlave, tirarLlave } from './llavero.ts'

/** Lo que cabe en un documento de la base. */
export const MAX_CIFRADO = 900_000

/** Lo que hay en la nube. Sin la palabra clave de la persona no dice nada a nadie, tampoco a quien lleva el servidor. */
export const COPIA_DIARIO = forma({
  v: numero,
  sal: texto(200),
  iter: numero,
  iv: texto(200),
  cifrado: texto(MAX_CIFRADO),
  notas: numero,
  guardado: numero,
})
export type CopiaDiario = De<typeof COPIA_DIARIO>

/** Lo que el aparato recuerda de ella, o no recuerda, no dice lo que hay. */
const suyas = (uid: string) => coleccion(COPIA_DIARIO, `usuarios/${uid}/diarioCifrado`, { alDia: true })
const leer = (uid: string) => suyas(uid).uno('copia')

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
    const copia = await lacrar(llave, notas)
    if (ocupa(copia) > 1) return 'grande'
    if (!(await suyas(uid).cambiar('copia', hay => (hay ? undefined : copia)))) return 'ya-hay'
    await recordar(llave, notas)
    return 'ok'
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

type Respuesta = 'ok' | 'grande' | 'fallo' | 'no-activada'

/** Pone al día la copia con la llave de este aparato. Antes mira lo que hay en ella, y sin poder verlo no escribe nada. */
export async function subirSiToca(notas: NotaDiario[]): Promise<Respuesta> {
  return sinFallar(async () => {
    const uid = await miUid()
    const llave = uid && (await leerLlave(uid))
    if (!llave) return 'no-activada'
    const borradas = notasBorradas()
    let respuesta = 'ok' as Respuesta
    await suyas(uid).cambiar('copia', async copia => {
      respuesta = 'ok'
      // La hizo otra palabra clave, o una aplicación más nueva: aquí no se puede leer, ni se debe tapar.
      if (copia && copia.sal !== llave.sal) respuesta = 'no-activada'
      else if (copia && esMasNueva(copia)) respuesta = 'fallo'
      if (respuesta !== 'ok') return undefined

      const guardadas = copia ? notasDe(await descifrar(copia, llave.llave)) : []
      const juntas = juntarNotas(notas, guardadas, llave.vistas, borradas)
      if (copia && JSON.stringify(juntas) === JSON.stringify(guardadas)) return undefined
      const nueva = await lacrar(llave, juntas)
      apuntarOcupado(ocupa(nueva))
      if (ocupa(nueva) <= 1) return nueva
      respuesta = 'grande'
      return undefined
    })
    if (respuesta === 'no-activada') await olvidarAqui()
    if (respuesta === 'ok') {
      await recordar(llave, notas)
      olvidarBorradas(borradas)
    }
    return respuesta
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

async function lacrar({ llave, sal, iter }: Llave, notas: NotaDiario[]): Promise<CopiaDiario> {
  return { ...(await cifrar(notas, llave)), sal, iter, notas: notas.length, guardado: Date.now() }
}

/** Qué parte de lo que cabe; más de 1 no se puede guardar. */
const ocupa = ({ cifrado }: CopiaDiario) => cifrado.length / MAX_CIFRADO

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
