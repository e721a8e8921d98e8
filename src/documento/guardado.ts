import { mostrarAviso } from '../shell/avisos/avisos.ts'
import { irAPantalla } from '../shell/estado/navegacion.ts'
import { anotarFallo } from '../shell/fallos.ts'
import { claveDeFecha } from '../shell/fechas.ts'
import { abrirDesplegable } from '../shell/kit/abrirDesplegable.ts'
import { guardarLocal, leerLocal } from '../shell/local.ts'
import { completarDatos, objetoDeTexto } from './completar.ts'
import { datosIniciales } from './documento.ts'
import { conParche, parcheEntre } from './parche.ts'
import { plegar } from './plegar.ts'
import type { DatosLocales } from './tipos.ts'
import { VERSION_DATOS, versionDe } from './versiones.ts'

export const CLAVE_DATOS = 'brisel.datos'
/** Lo que cambió desde que se escribió ese documento. */
export const CLAVE_APUNTES = 'brisel.datos.apuntes'
/** El documento como quedó el último día que se usó la aplicación. */
export const CLAVE_COPIA_AYER = 'brisel.datos.ayer'
const CLAVE_DIA_DE_LA_COPIA = `${CLAVE_COPIA_AYER}.dia`
/** El último texto que no se pudo leer, o que se quedó de golpe sin notas o sin registros. */
export const CLAVE_DATOS_ROTOS = 'brisel.datos.roto'
/** El documento que había antes de la última importación. */
export const CLAVE_ANTES_DE_IMPORTAR = 'brisel.datos.antesDeImportar'

/**
 * La última escritura de la copia de la nube (rutina/copia) que dice lo mismo que este documento. Mientras nadie haga
 * otra, se puede sustituir por lo que diga él. Con otro documento no vale.
 */
export const CLAVE_SUBIDA = 'pradelo.copia.subida'

/** El documento que esta pestaña leyó o escribió entero, y los apuntes que conoce de lo que cambió desde entonces. */
let entero: { texto: string; datos: DatosLocales } | null = null
let apuntes: string | null = null

/** Lo que no se puede leer se aparta, y vale la copia del último día. */
export function cargarDatos(ahora = new Date()): DatosLocales {
  const texto = leerLocal(CLAVE_DATOS)
  const guardado = leerTodo(texto)
  if (guardado) return hayApuntes() ? completarDatos(guardado) : guardado

  guardarLocal(CLAVE_SUBIDA, null)
  const textoDeCopia = leerLocal(CLAVE_COPIA_AYER)
  const copia = objetoDeTexto(textoDeCopia)
  if (texto) {
    // Primero se quita: dos veces el mismo texto quizá no quepan.
    guardarLocal(CLAVE_DATOS, null)
    guardarLocal(CLAVE_DATOS_ROTOS, texto)
  }
  if (!copia) {
    if (texto || textoDeCopia) anotarPerdida('los datos no se pudieron leer y no había copia')
    return datosIniciales(ahora)
  }
  anotarPerdida(
    texto
      ? 'los datos no se pudieron leer; se recuperó la copia del día anterior'
      : 'se recuperó de la copia del día anterior (no había datos)',
  )
  return completarDatos(conApuntes(copia))
}

/** Lo que guardó otra pestaña y ésta aún no conoce; null si no hay nada así. */
export function leerLoNuevo(): DatosLocales | null {
  const texto = leerLocal(CLAVE_DATOS)
  if (entero?.texto !== texto) return leerTodo(texto)
  return leerLocal(CLAVE_APUNTES) === apuntes ? null : conApuntes(entero.datos)
}

function leerTodo(texto: string | null): DatosLocales | null {
  const guardado = objetoDeTexto(texto)
  entero = null
  if (!texto || !guardado) return null
  // Los apuntes son de la misma versión que el documento: se ponen antes de cambiarlo de forma, y se escribirá entero.
  if (versionDe(guardado) !== VERSION_DATOS) return completarDatos(conApuntes(guardado))
  entero = { texto, datos: completarDatos(guardado) }
  return conApuntes(entero.datos)
}

function conApuntes<T extends Partial<DatosLocales>>(datos: T): T {
  apuntes = leerLocal(CLAVE_APUNTES)
  return conParche(datos, objetoDeTexto(apuntes) ?? {})
}

/** Si en el teléfono hay algo que todavía no está en el documento entero. */
export const hayApuntes = () => apuntes !== null

/** Más largos, escribirlos cuesta como escribirlo todo. */
const APUNTES_LARGOS = 100_000

/**
 * Deja en el teléfono sólo lo que cambió: escribir un mega con cada toque detendría el dedo. Responde false si hay
 * que guardar el documento entero.
 */
export function apuntarCambios(datos: DatosLocales, tope = APUNTES_LARGOS): boolean {
  if (!entero) return false
  const texto = JSON.stringify(parcheEntre(entero.datos, datos))
  if (texto.length > tope || !guardarLocal(CLAVE_APUNTES, texto)) return false
  apuntes = texto
  return true
}

function anotarPerdida(motivo: string) {
  anotarFallo(new Error(`Datos del teléfono: ${motivo}`), 'datos')
}

function irAMisDatos() {
  abrirDesplegable('cuenta-datos')
  irAPantalla('cuenta')
}

let avisadoSinSitio = false
const SIN_SITIO =
  'En este teléfono no queda sitio para guardar lo nuevo. En Mi cuenta puedes llevarte tus datos en un archivo.'

/** Dice si el documento ya está en el teléfono. Va primero y solo: si no cabe, le dejan sitio las copias. */
export function guardarDatos(datos: DatosLocales, ahora = new Date()): boolean {
  const anterior = leerLocal(CLAVE_DATOS)
  const texto = JSON.stringify(plegar(datos, ahora))
  const guardado =
    guardarLocal(CLAVE_DATOS, texto) ||
    [CLAVE_DATOS_ROTOS, CLAVE_ANTES_DE_IMPORTAR, CLAVE_COPIA_AYER].some(copia => {
      guardarLocal(copia, null)
      return guardarLocal(CLAVE_DATOS, texto)
    })
  if (guardado) {
    // Si la página muriera entre las dos cosas, aplicarlos otra vez no cambia nada.
    guardarLocal(CLAVE_APUNTES, null)
    apuntes = null
    entero = { texto, datos }
    if (anterior) guardarCopias(anterior, datos, claveDeFecha(ahora))
  } else if (!avisadoSinSitio) {
    avisadoSinSitio = true
    anotarFallo(new Error('No se pudo guardar en el teléfono (¿sin espacio?)'), 'datos')
    mostrarAviso(SIN_SITIO, { accion: 'Ir', hacer: irAMisDatos, ms: 60_000 })
  }
  return guardado
}

function guardarCopias(anterior: string, datos: DatosLocales, hoy: string) {
  const tocaCopia = leerLocal(CLAVE_DIA_DE_LA_COPIA) !== hoy
  // Leer un mega cuesta: sólo una vez al día, o si el texto anterior tenía algo de lo que ahora no hay nada.
  const notasIdas = !datos.notas?.length && anterior.includes('"notas":[{')
  const registrosIdos = !cuantos(datos.registros) && anterior.includes('"registros":{"')
  const antes = tocaCopia || notasIdas || registrosIdos ? objetoDeTexto(anterior) : null
  if (!antes) return

  if ((notasIdas && cuantos(antes.notas) >= 3) || (registrosIdos && cuantos(antes.registros) >= 10))
    guardarLocal(CLAVE_DATOS_ROTOS, anterior)
  if (!tocaCopia) return
  // Si no cabe se queda la que hubiera, y no se vuelve a leer todo hasta mañana.
  guardarLocal(CLAVE_COPIA_AYER, anterior)
  guardarLocal(CLAVE_DIA_DE_LA_COPIA, hoy)
}

function cuantos(lista: unknown): number {
  return Object.keys(lista ?? {}).length
}
