/** Las zonas horarias de cada país donde hay comunidades nuestras. */
const ZONAS = {
  Argentina:
    'Buenos_Aires Catamarca Cordoba Jujuy La_Rioja Mendoza Rio_Gallegos Rosario Salta San_Juan San_Luis Tucuman Ushuaia',
  Bolivia: 'La_Paz',
  Brasil:
    'Araguaina Bahia Belem Boa_Vista Campo_Grande Cuiaba Eirunepe Fortaleza Maceio Manaus Noronha Porto_Velho Recife Rio_Branco Santarem Sao_Paulo',
  Canadá:
    'Calgary Edmonton Halifax Moncton Montreal Regina St_Johns Toronto Vancouver Whitehorse Winnipeg Yellowknife',
  Chile: 'Coyhaique Easter Punta_Arenas Santiago',
  Colombia: 'Bogota',
  'Costa Rica': 'Costa_Rica',
  Cuba: 'Havana',
  Ecuador: 'Galapagos Guayaquil',
  'El Salvador': 'El_Salvador',
  España: 'Canary Ceuta Madrid',
  'Estados Unidos':
    'Anchorage Boise Chicago Denver Detroit Honolulu Indianapolis Juneau Los_Angeles Louisville New_York Phoenix',
  Guatemala: 'Guatemala',
  Honduras: 'Tegucigalpa',
  México:
    'Bahia_Banderas Cancun Chihuahua Ciudad_Juarez Ensenada Hermosillo Matamoros Mazatlan Merida Mexico_City Monterrey Ojinaga Tijuana',
  Nicaragua: 'Managua',
  Panamá: 'Panama',
  Paraguay: 'Asuncion',
  Perú: 'Lima',
  'Puerto Rico': 'Puerto_Rico',
  'República Dominicana': 'Santo_Domingo',
  Uruguay: 'Montevideo',
  Venezuela: 'Caracas',
}

export type PaisNuestro = keyof typeof ZONAS

/** En qué país está un teléfono con esa zona; falta si no es uno de ésos, o si la zona no lo dice. */
export function paisDeZona(zona: string): PaisNuestro | undefined {
  const lugar = zona.split('/').at(-1)!
  const paises = Object.keys(ZONAS) as PaisNuestro[]
  return paises.find(pais => ZONAS[pais].split(' ').includes(lugar))
}
