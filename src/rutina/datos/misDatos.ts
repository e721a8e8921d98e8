import { Capacitor } from '@capacitor/core'
import { leerDatosDeTexto, textoDeDatos } from '../../documento/completar.ts'
import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import { CLAVE_ANTES_DE_IMPORTAR } from '../../documento/guardado.ts'
import { plegar } from '../../documento/plegar.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { descargar, Filesystem } from '../../shell/compartir/archivos.ts'
import { Share } from '../../shell/compartir/compartir.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { guardarLocal } from '../../shell/local.ts'
import { diasRegistrados } from '../resultados.ts'

/** Lo que otras partes de la aplicación guardan de la persona, cada una en su sitio: también va en el archivo. */
export interface Aparte {
  leer: () => Record<string, unknown>
  poner: (guardado: Record<string, unknown>) => void
}

type Archivo = DatosLocales & { aparte?: Record<string, unknown> }

const archivoDe = (datos: DatosLocales, aparte: Aparte): Archivo => ({ ...datos, aparte: aparte.leer() })

export const textoDeArchivo = (datos: DatosLocales, aparte: Aparte) => textoDeDatos(archivoDe(datos, aparte))

/** Lo que hay en un documento, en una línea: así se ve si es el que se buscaba. */
export function resumenDeDatos({ notas = [], rutina, tareas, planes, registros }: DatosLocales): string {
  const suyas = tareas.filter(({ id }) => id !== ID_ALARMA_PRUEBA)
  const dias = diasRegistrados(registros)
  const contados = (cuantos: number, uno: string, varios: string) =>
    `${cuantos} ${cuantos === 1 ? uno : varios}`
  return [
    contados(notas.length, 'nota del diario', 'notas del diario'),
    contados(rutina.length, 'bloque de rutina', 'bloques de rutina'),
    contados(suyas.length, 'tarea o alarma', 'tareas y alarmas'),
    contados(planes.length, 'plan', 'planes'),
    contados(dias, 'día de historial', 'días de historial'),
  ].join(', ')
}

/** Con la fecha que es en Caracas. */
export function nombreArchivoDeDatos(): string {
  return `pradelo-mis-datos-${claveEnCaracas(new Date())}.json`
}

/** Hasta que no se manda a otro sitio, no está guardado: el que se deja aquí lo borra el teléfono cuando quiere. */
export async function guardarArchivoDeDatos(
  texto: string,
  nombre: string,
): Promise<'ok' | 'cancelado' | 'fallo'> {
  try {
    if (!Capacitor.isNativePlatform()) {
      descargar(new Blob([texto], { type: 'application/json' }), nombre)
      return 'ok'
    }
    const { uri } = await Filesystem.writeFile({
      path: nombre,
      data: texto,
      directory: 'CACHE',
      encoding: 'utf8',
      recursive: true,
    })
    await Share.share({
      title: 'Mis datos de Pradelo',
      dialogTitle: 'Guardar mis datos de Pradelo',
      files: [uri],
    })
    return 'ok'
  } catch (error) {
    return /cancel/i.test(`${error}`) ? 'cancelado' : 'fallo'
  }
}

/** Ningún documento llega a tanto: no cabría en el teléfono. Leer un vídeo elegido sin querer lo dejaría sin memoria. */
const TOPE_ARCHIVO = 30_000_000

interface Leido {
  datos: DatosLocales
  /** Los archivos de antes no lo llevan. */
  aparte?: Record<string, unknown>
}

/** Null si no es una copia de la aplicación. */
export async function leerArchivoDeDatos(archivo: File): Promise<Leido | null> {
  const leido: Archivo | null = archivo.size > TOPE_ARCHIVO ? null : leerDatosDeTexto(await archivo.text())
  if (!leido) return null
  const { aparte, ...datos } = leido
  return { datos, ...(aparte instanceof Object && { aparte }) }
}

/** Deja aparte lo que se va a reemplazar; si tal cual no cabe, plegado. Dice si cupo. */
export function apartarDatos(datos: DatosLocales, aparte: Aparte): boolean {
  const archivo = archivoDe(datos, aparte)
  return (
    guardarLocal(CLAVE_ANTES_DE_IMPORTAR, textoDeDatos(archivo)) ||
    guardarLocal(CLAVE_ANTES_DE_IMPORTAR, JSON.stringify(plegar(archivo, new Date())))
  )
}
