import { nombreDePersona } from '../../personas/cuenta/nombreBonito.ts'
import { IDS_DE_COMUNIDADES } from '../../shell/comunidades.ts'
import {
  type Campo,
  type De,
  forma,
  mapaDe,
  numero,
  numeroSiHay,
  siNo,
  texto,
  textoSiHay,
  unoDe,
} from '../../shell/forma.ts'
import { recortar } from '../../shell/textos.ts'

export const TEXTO_MIN = 3
export const TEXTO_MAX = 1000
export const TESTIMONIO_MAX = 1500

/** Quién oró y cuándo. */
const oraron: Campo<Record<string, number>> = {
  leer: valor =>
    mapaDe(Object.entries<number>(Object(valor)).filter(([, cuando]) => Number.isFinite(cuando))),
  escribir: valor => valor,
  lleno: {},
}

/** Alguien pide que oren. De las anónimas no dice quién: eso está en `peticionesDuenos`, que sólo ve quien las aprueba. */
export const PETICION = forma({
  uid: textoSiHay(128),
  nombre: nombreDePersona(40),
  usuario: texto(20),
  com: unoDe(...IDS_DE_COMUNIDADES),
  texto: texto(TEXTO_MAX),
  anonima: siNo(false),
  visible: unoDe('comunidad', 'lideres'),
  estado: unoDe('publicada', 'pendiente', 'respondida'),
  /** Dice algo que hace temer por quien la escribió. */
  riesgo: siNo(false),
  cuando: numero,
  oraron,
  testimonio: textoSiHay(TESTIMONIO_MAX),
  respondida: numeroSiHay,
})
export type Peticion = De<typeof PETICION> & { id: string }
export type QuienLaVe = Peticion['visible']

/** Ya se habló con quien la escribió. Desde entonces la leen también quienes aprueban peticiones, y nadie más. */
export const ATENDIDA = { riesgo: false, visible: 'lideres' } as const
/** Se dio por atendida sin querer. */
export const SIN_ATENDER = { riesgo: true, visible: 'lideres' } as const

export const peticionDeDoc = (id: string, datos: Record<string, unknown> | undefined): Peticion => ({
  id,
  ...PETICION.leer(datos),
})

/** En el orden de las letras, la más nueva va delante: así una lista con tope trae las últimas sin pedir orden. */
export function nuevoId(momento = Date.now()): string {
  const cola = Array.from({ length: 6 }, () => Math.floor(Math.random() * 36).toString(36))
  return String(9_999_999_999_999 - momento).padStart(13, '0') + cola.join('')
}

/** Lo que alguien escribió, sin lo que sobra. */
export const limpiar = (escrito: string, largo: number) => recortar(escrito.trim(), largo).trim()
