import { Capacitor } from '@capacitor/core'
import type { IdVersion } from '../versiones.ts'
import type { VozLectora } from './catalogo.ts'
import { lectorNativo } from './lectorNativo.ts'
import { lectorWeb } from './lectorWeb.ts'

export interface Sitio {
  cod: string
  cap: number
  /** 0 es el título del capítulo. */
  verso: number
  version: IdVersion
}

/** Quien lee. La velocidad y la voz las toma del estado, y en él cuenta por dónde va. */
export interface Motor {
  /** `vigente` dice si aún se quiere: mientras llega el texto, alguien pudo parar o pedir otra cosa. */
  reproducir(sitio: Sitio, vigente: () => boolean): Promise<void>
  pausar(): Promise<void>
  /** Falso si ya no tiene nada que seguir. */
  seguir(): Promise<boolean>
  parar(): Promise<void>
  irAVerso(verso: number): Promise<void>
  ponerVelocidad(velocidad: number): Promise<void>
  ponerVoz(nombre: string): Promise<void>
  muestra(texto: string, nombre: string, velocidad: number): Promise<void>
  voces(): Promise<Omit<VozLectora, 'genero'>[]>
}

export const enTelefono = Capacitor.isNativePlatform()
export const motor: Motor = enTelefono ? lectorNativo : lectorWeb
