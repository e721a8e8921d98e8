import type { IdCategoria } from '../../shell/categorias.ts'
import type { Ajustes } from '../tipos.ts'

export interface FraseDeBanco {
  texto: string
  /** La cita bíblica, el autor o «Refrán». */
  fuente?: string
  banco: 'casa' | 'versiculos' | 'estoicos'
  /** La categoría a la que mejor le va. */
  categoria?: IdCategoria
}

export type NombreDeBanco = 'empuje' | 'victoria' | 'caida' | 'repaso'

/** La misma semilla da siempre la misma frase. */
export function fraseDelBanco(
  _banco: NombreDeBanco,
  _ajustes: Ajustes,
  _semilla: string,
  _categoria?: IdCategoria,
): FraseDeBanco {
  return { texto: 'Empieza sin ganas. Las ganas llegan después.', banco: 'casa' }
}
