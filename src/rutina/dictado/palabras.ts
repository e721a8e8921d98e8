import type { IdCategoria } from '../../shell/categorias.ts'

/** En minúsculas y sin tildes. Cada letra sigue en su sitio: lo que se halla aquí se puede quitar de la frase. */
export function normalizarTexto(texto: string): string {
  return texto.normalize('NFC').toLowerCase().normalize('NFD').replace(/\p{M}/gu, '')
}

export const NUMEROS: Record<string, number> = {
  un: 1,
  una: 1,
  uno: 1,
  dos: 2,
  tres: 3,
  cuatro: 4,
  cinco: 5,
  seis: 6,
  siete: 7,
  ocho: 8,
  nueve: 9,
  diez: 10,
  once: 11,
  doce: 12,
  quince: 15,
  veinte: 20,
  veinticinco: 25,
  treinta: 30,
  cuarenta: 40,
  'cuarenta y cinco': 45,
  cincuenta: 50,
}

export const DIAS: Record<string, number> = {
  domingo: 0,
  lunes: 1,
  martes: 2,
  miercoles: 3,
  jueves: 4,
  viernes: 5,
  sabado: 6,
}

export const MESES: Record<string, number> = {
  enero: 1,
  febrero: 2,
  marzo: 3,
  abril: 4,
  mayo: 5,
  junio: 6,
  julio: 7,
  agosto: 8,
  septiembre: 9,
  setiembre: 9,
  octubre: 10,
  noviembre: 11,
  diciembre: 12,
}

/** Cómo empieza alguna de sus palabras. Vale la primera que se encuentre, por este orden. */
const DE_CADA_AREA: [IdCategoria, string][] = [
  ['fe', 'orar|oracion|biblia|devocional|iglesia|culto|ayun|alabanza|congregacion|predica|discipul|celula'],
  [
    'cuerpo',
    'ejercicio|caminar|correr|gimnasio|gym|agua|medicina|pastilla|medico|doctor|comer|desayun|almorz|cenar|dieta',
  ],
  [
    'trabajo',
    'trabajo|reunion|cliente|oficina|correo|factura|pagar|banco|llamar al|proyecto|entrega|cobrar|comprar|vender',
  ],
  ['familia', 'mama|papa|hij|esposa|esposo|familia|abuel|herman[oa]s? de sangre|nieto|cumpleanos'],
  ['mente', 'leer|estudiar|curso|clase|aprender|libro|repasar'],
  ['descanso', 'dormir|descansar|siesta|acostarme'],
]

export function adivinarCategoria(nombre: string): IdCategoria | undefined {
  const texto = normalizarTexto(nombre)
  return DE_CADA_AREA.find(([, palabras]) => new RegExp(`(?<!\\w)(?:${palabras})`).test(texto))?.[0]
}
