import type { Ajustes } from '../../documento/tipos.ts'
import type { IdCategoria } from '../../shell/categorias.ts'
import { huella } from '../../shell/huella.ts'
import { FRASES_CAIDA, FRASES_EMPUJE, FRASES_REPASO, FRASES_VICTORIA } from './bancos.ts'

export interface FraseDeBanco {
  texto: string
  /** La cita bíblica, el autor o «Refrán». */
  fuente?: string
  banco: 'casa' | 'versiculos' | 'estoicos'
  /** La categoría a la que mejor le va. */
  categoria?: IdCategoria
}

export const BANCOS_DE_FRASES = {
  empuje: FRASES_EMPUJE,
  victoria: FRASES_VICTORIA,
  caida: FRASES_CAIDA,
  repaso: FRASES_REPASO,
}

export type NombreDeBanco = keyof typeof BANCOS_DE_FRASES

/** La misma semilla da siempre la misma frase: no cambia cada vez que se pinta la pantalla. */
export function fraseDelBanco(
  banco: NombreDeBanco,
  ajustes: Ajustes,
  semilla: string,
  categoria?: IdCategoria,
): FraseDeBanco {
  const admitidas = BANCOS_DE_FRASES[banco].filter(
    frase => fraseAdmitida(ajustes, frase) && (!frase.categoria || frase.categoria === categoria),
  )
  const propias = ajustes.frasesPropias
    .map(texto => texto.trim())
    .filter(Boolean)
    .map((texto): FraseDeBanco => ({ texto, banco: 'casa' }))

  // Lo que está dos veces sale el doble: lo de su categoría, lo propio y, tras una victoria, la Biblia.
  const bombo = [
    ...admitidas,
    ...admitidas.filter(frase => banco === 'victoria' && frase.banco === 'versiculos'),
    ...admitidas.filter(frase => frase.categoria === categoria),
    ...propias,
    ...propias,
  ]
  return bombo[hashDeSemilla(semilla) % bombo.length]
}

export function fraseAdmitida(ajustes: Ajustes, { banco }: FraseDeBanco): boolean {
  if (banco === 'versiculos') return ajustes.usarVersiculos
  if (banco === 'estoicos') return ajustes.usarEstoicos
  return true
}

export function hashDeSemilla(texto: string): number {
  return Math.abs(huella(texto))
}
