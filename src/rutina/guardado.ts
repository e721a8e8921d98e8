import { anotarFallo } from '../mantenimiento/fallos.ts'
import { mostrarAviso } from '../shell/avisos/avisos.ts'
import { claveDeFecha } from '../shell/fechas.ts'
import { guardarLocal, leerLocal } from '../shell/local.ts'
import { completarDatos, objetoDeTexto } from './completar.ts'
import { datosIniciales } from './documento.ts'
import type { DatosLocales } from './tipos.ts'

export const CLAVE_DATOS = 'brisel.datos'
/** El documento como quedó el último día que se usó la aplicación. */
export const CLAVE_COPIA_AYER = 'brisel.datos.ayer'
const CLAVE_DIA_DE_LA_COPIA = `${CLAVE_COPIA_AYER}.dia`
/** El último texto que no se pudo leer, o que se quedó de golpe sin notas o sin registros. */
export const CLAVE_DATOS_ROTOS = 'brisel.datos.roto'
/** El documento que había antes de la última importación. */
export const CLAVE_ANTES_DE_IMPORTAR = 'brisel.datos.antesDeImportar'

/** Lo último que esta pestaña leyó o escribió: si en el teléfono hay otra cosa, la guardó otra. */
let conocido: string | null = null

/** Lo que no se puede leer se aparta, y vale la copia del último día. */
export function cargarDatos(ahora = new Date()): DatosLocales {
  const texto = leerLocal(CLAVE_DATOS)
  conocido = texto
  const guardado = objetoDeTexto(texto)
  if (guardado) return completarDatos(guardado)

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
  return completarDatos(copia)
}

/** Lo que guardó otra pestaña y ésta aún no conoce; null si no hay nada así. */
export function leerLoNuevo(): DatosLocales | null {
  const texto = leerLocal(CLAVE_DATOS)
  if (texto === conocido) return null
  conocido = texto
  const guardado = objetoDeTexto(texto)
  return guardado && completarDatos(guardado)
}

function anotarPerdida(motivo: string) {
  anotarFallo(new Error(`Datos del teléfono: ${motivo}`), 'datos')
}

let avisadoSinSitio = false

/** Dice si el documento ya está en el teléfono. Va primero y solo: si no cabe, le dejan sitio las copias. */
export function guardarDatos(datos: DatosLocales, ahora = new Date()): boolean {
  const anterior = leerLocal(CLAVE_DATOS)
  const texto = JSON.stringify(datos)
  const guardado =
    guardarLocal(CLAVE_DATOS, texto) ||
    [CLAVE_DATOS_ROTOS, CLAVE_ANTES_DE_IMPORTAR].some(copia => {
      guardarLocal(copia, null)
      return guardarLocal(CLAVE_DATOS, texto)
    })
  if (guardado) {
    conocido = texto
    if (anterior) guardarCopias(anterior, datos, claveDeFecha(ahora))
  } else if (!avisadoSinSitio) {
    avisadoSinSitio = true
    const aviso = 'No se pudo guardar en el teléfono (¿sin espacio?)'
    anotarFallo(new Error(aviso), 'datos')
    mostrarAviso(aviso)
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
  if (tocaCopia && guardarLocal(CLAVE_COPIA_AYER, anterior)) guardarLocal(CLAVE_DIA_DE_LA_COPIA, hoy)
}

function cuantos(lista: unknown): number {
  return Object.keys(lista ?? {}).length
}
