import type { ManifiestoVersion } from './manifiesto.ts'

/** La última publicada, con la que se comparan. */
export interface VersionVigente {
  version: string
  apk: number
  apkMinimo: number
}

export function vigenteDe({ web, nombre, codigo = 0, historial }: ManifiestoVersion): VersionVigente | null {
  // Sin código para teléfonos, la última es la que se sirve en la web.
  const version = web?.nombre ?? nombre ?? (Array.isArray(historial) ? historial[0]?.nombre : undefined)
  return typeof version === 'string'
    ? { version, apk: codigo, apkMinimo: web?.nativo_minimo ?? codigo }
    : null
}

/** 9.10 va después de 9.09, y 9.09 después de 9.1. */
export function compararVersiones(una: string, otra: string): number {
  const [de, con] = [una, otra].map(texto => texto.split(/[.-]/).map(trozo => Number(trozo) || 0))
  for (let i = 0; i < Math.max(de.length, con.length); i++) {
    const diferencia = (de[i] ?? 0) - (con[i] ?? 0)
    if (diferencia !== 0) return diferencia
  }
  return 0
}
