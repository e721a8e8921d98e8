import type { DocumentData } from 'firebase/firestore'
import { nombresDePersonas } from '../../personas/cuenta/nombreBonito.ts'
import { IDS_DE_COMUNIDADES } from '../../shell/comunidades.ts'
import { type Campo, type De, forma, numero, numeroSiHay, texto, textos, unoDe } from '../../shell/forma.ts'
import { deCadaUno } from '../../shell/formaDeDentro.ts'

/** Los que caben en una célula, con su líder. */
export const MAX_MIEMBROS = 30

/** Un grupo pequeño de una de las comunidades, con alguien que se fija en quién falta. */
export const CELULA = forma({
  nombre: texto(40),
  com: unoDe(...IDS_DE_COMUNIDADES),
  lider: texto(128),
  /** El líder, el primero. */
  miembros: textos(MAX_MIEMBROS, 128),
  nombres: nombresDePersonas(MAX_MIEMBROS),
  /** Desde cuándo está cada uno, por su uid. Falta de quien está desde que se creó. */
  desde: deCadaUno(numeroSiHay),
  creada: numero,
})
export type Celula = De<typeof CELULA> & { id: string }

export const celulaDeDoc = (id: string, datos: DocumentData): Celula => {
  const celula = CELULA.leer(datos)
  return { ...celula, id, nombre: celula.nombre || SIN_NOMBRE }
}
export const SIN_NOMBRE = 'Célula'

/** Cómo está alguien: 3 bien, 2 más o menos, 1 difícil. */
export type Valor = 1 | 2 | 3
const esValor = (valor: unknown): valor is Valor => valor === 1 || valor === 2 || valor === 3

/** Las semanas que se recuerdan de cada uno. */
const SEMANAS_GUARDADAS = 10

const valorSiHay: Campo<Valor | undefined> = {
  leer: valor => (esValor(valor) ? valor : undefined),
  escribir: valor => valor,
  lleno: 3,
}

const historial: Campo<{ s: string; v: Valor }[]> = {
  leer: valor =>
    (Array.isArray(valor) ? valor : []).flatMap(una => {
      const { s, v } = Object(una)
      return typeof s === 'string' && esValor(v) ? [{ s, v }] : []
    }),
  escribir: valor => valor.slice(-SEMANAS_GUARDADAS),
  lleno: Array.from({ length: SEMANAS_GUARDADAS }, () => ({ s: '2026-W53', v: 3 })),
}

/** Lo que uno de la célula contesta cada semana, y cuándo entró por última vez. Sólo lo escribe él. */
export const ANIMO = forma({
  /** La semana de la última respuesta; vacía, si sólo ha entrado. */
  semana: texto(8),
  valor: valorSiHay,
  historial,
  visto: numero,
})
export type AnimoSemanal = De<typeof ANIMO> & { uid: string }

export const animoDeDoc = (uid: string, datos?: DocumentData): AnimoSemanal => ({ uid, ...ANIMO.leer(datos) })
