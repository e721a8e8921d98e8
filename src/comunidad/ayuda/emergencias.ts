import { type PaisNuestro, paisDeZona } from '../../shell/paisDeZona.ts'

/**
 * El número de emergencias de cada país donde hay comunidades nuestras. Donde no hay uno para todo es el de las
 * ambulancias; en Bolivia, Brasil y Perú, el de la policía, que es el que contesta en todo el país. Ninguno entra aquí
 * sin estar seguros: uno equivocado, en el peor momento de alguien, es peor que el 112.
 */
const NUMEROS: Record<PaisNuestro, string> = {
  Argentina: '911',
  Bolivia: '110',
  Brasil: '190',
  Canadá: '911',
  Chile: '131',
  Colombia: '123',
  'Costa Rica': '911',
  Cuba: '104',
  Ecuador: '911',
  'El Salvador': '911',
  España: '112',
  'Estados Unidos': '911',
  Guatemala: '122',
  Honduras: '911',
  México: '911',
  Nicaragua: '128',
  Panamá: '911',
  Paraguay: '911',
  Perú: '105',
  'Puerto Rico': '911',
  'República Dominicana': '911',
  Uruguay: '911',
  Venezuela: '911',
}

/** El que vale en toda Europa, y al que muchos teléfonos saben llamar en cualquier parte. */
const DE_TODOS = '112'

export interface Emergencias {
  numero: string
  /** Falta si no se sabe de qué país es. */
  pais?: string
}

/**
 * A qué número llamar desde aquí. Manda la zona del teléfono: quien emigró puede tener aún en su perfil el país del que
 * salió, y allí no contestan. Sin una zona que diga dónde está, vale el del perfil.
 */
export function emergenciasDe(zona = '', delPerfil = ''): Emergencias {
  const pais = paisDeZona(zona) ?? (/^(Etc\/.*|UTC|GMT|)$/.test(zona) && esNuestro(delPerfil) && delPerfil)
  return pais ? { numero: NUMEROS[pais], pais } : { numero: DE_TODOS }
}

const esNuestro = (pais: string): pais is PaisNuestro => Object.hasOwn(NUMEROS, pais)
