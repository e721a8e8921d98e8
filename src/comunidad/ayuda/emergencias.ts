/**
 * El número de emergencias de cada país donde hay comunidades nuestras, con sus zonas horarias. Donde no hay uno para
 * todo es el de las ambulancias; en Bolivia, Brasil y Perú, el de la policía, que es el que contesta en todo el país.
 * Ninguno entra aquí sin estar seguros: uno equivocado, en el peor momento de alguien, es peor que el 112.
 */
const PAISES: Record<string, [numero: string, zonas: string]> = {
  Argentina: [
    '911',
    'Buenos_Aires Catamarca Cordoba Jujuy La_Rioja Mendoza Rio_Gallegos Rosario Salta San_Juan San_Luis Tucuman Ushuaia',
  ],
  Bolivia: ['110', 'La_Paz'],
  Brasil: [
    '190',
    'Araguaina Bahia Belem Boa_Vista Campo_Grande Cuiaba Eirunepe Fortaleza Maceio Manaus Noronha Porto_Velho Recife Rio_Branco Santarem Sao_Paulo',
  ],
  Canadá: [
    '911',
    'Calgary Edmonton Halifax Moncton Montreal Regina St_Johns Toronto Vancouver Whitehorse Winnipeg Yellowknife',
  ],
  Chile: ['131', 'Coyhaique Easter Punta_Arenas Santiago'],
  Colombia: ['123', 'Bogota'],
  'Costa Rica': ['911', 'Costa_Rica'],
  Cuba: ['104', 'Havana'],
  Ecuador: ['911', 'Galapagos Guayaquil'],
  'El Salvador': ['911', 'El_Salvador'],
  España: ['112', 'Canary Ceuta Madrid'],
  'Estados Unidos': [
    '911',
    'Anchorage Boise Chicago Denver Detroit Honolulu Indianapolis Juneau Los_Angeles Louisville New_York Phoenix',
  ],
  Guatemala: ['122', 'Guatemala'],
  Honduras: ['911', 'Tegucigalpa'],
  México: [
    '911',
    'Bahia_Banderas Cancun Chihuahua Ciudad_Juarez Ensenada Hermosillo Matamoros Mazatlan Merida Mexico_City Monterrey Ojinaga Tijuana',
  ],
  Nicaragua: ['128', 'Managua'],
  Panamá: ['911', 'Panama'],
  Paraguay: ['911', 'Asuncion'],
  Perú: ['105', 'Lima'],
  'Puerto Rico': ['911', 'Puerto_Rico'],
  'República Dominicana': ['911', 'Santo_Domingo'],
  Uruguay: ['911', 'Montevideo'],
  Venezuela: ['911', 'Caracas'],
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
  const lugar = zona.split('/').at(-1)!
  const aqui = Object.keys(PAISES).find(pais => PAISES[pais][1].split(' ').includes(lugar))
  const pais =
    aqui ?? (/^(Etc\/.*|UTC|GMT|)$/.test(zona) && Object.hasOwn(PAISES, delPerfil) ? delPerfil : undefined)
  return pais ? { numero: PAISES[pais][0], pais } : { numero: DE_TODOS }
}
