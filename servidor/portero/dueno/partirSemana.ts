import type { DiaDeMotivos } from '../../../src/paneles/vistas/motivos/pedir.ts'
import {
  claveDeFecha,
  diasEntre,
  fechaDeClave,
  NOMBRES_DIAS,
  NOMBRES_MESES,
} from '../../../src/shell/fechas.ts'
import { recortar, sinTildes } from '../../../src/shell/textos.ts'

/** «[7:12 a. m., 5/10/2026] Hna. Marta: », que pone el teléfono al copiar varios mensajes. */
const CABECERA = /^[\u200e\u200f]?\[(?=[^\]]*\d:\d\d)(?=[^\]]*\d\/\d)[^\]]+\] [^:\n]+: ?/

const MESES = [...NOMBRES_MESES, 'setiembre']
/**
 * «(Lunes 5 de Octubre)» o «Motivos de oración para el lunes 5 de octubre», ya en minúsculas y sin tildes. Ocupa el renglón: «la
 * vigilia del viernes 8 de enero» es un motivo.
 */
const DIA = new RegExp(
  [
    '^\\W*(?:motivos\\W+(?:de\\W+oracion\\W+)?(?:(?:para|del?|el|dia)\\W+)*)?',
    `(?:${NOMBRES_DIAS.map(sinTildes).join('|')})\\W*(\\d{1,2})\\W+(?:de\\W+)?(${MESES.join('|')})`,
    '(?:\\W+(?:del?\\W+)?\\d{4})?\\W*$',
  ].join(''),
)

/** Los mensajes de una semana, cada uno con su día; del mismo día vale el último. `hoy` dice de qué año son. */
export function partirSemana(pegado: string, hoy: string): DiaDeMotivos[] {
  const texto = pegado.replace(/\r\n?/g, '\n')
  const dias = new Map<string, DiaDeMotivos>()
  let abierto: DiaDeMotivos | undefined
  for (const trozo of partirMensajes(texto) ?? partirParrafos(texto)) {
    const dia = leerDia(trozo, hoy)
    // Lo que no dice su día es del mensaje de antes.
    if (dia) abierto = { ...dia, texto: trozo }
    else if (abierto) abierto = { ...abierto, texto: `${abierto.texto}\n${trozo}` }
    if (abierto) dias.set(abierto.fecha, { ...abierto, texto: abierto.texto.replace(/^\s*\n|\s+$/g, '') })
  }
  return [...dias.values()].sort((a, b) => a.fecha.localeCompare(b.fecha))
}

/** Nada, si se copiaron de uno en uno: entonces no llevan cabecera. */
function partirMensajes(texto: string): string[] | undefined {
  const mensajes: string[] = []
  let conCabecera = false
  for (const renglon of texto.split('\n')) {
    const resto = renglon.replace(CABECERA, '')
    if (resto !== renglon) conCabecera = true
    if (resto !== renglon || mensajes.length === 0) mensajes.push(resto)
    else mensajes[mensajes.length - 1] += `\n${renglon}`
  }
  return conCabecera ? mensajes : undefined
}

/** Con los renglones en blanco que los separan, para volver a juntarlos como estaban. */
const partirParrafos = (texto: string) => texto.split(/(?<=\n[^\S\n]*)\n(?=[^\S\n]*\S)/)

function leerDia(mensaje: string, hoy: string): Pick<DiaDeMotivos, 'fecha' | 'titulo'> | undefined {
  for (const renglon of mensaje.split('\n')) {
    const limpio = renglon.replaceAll('*', '').trim()
    const [, numero, mes] = DIA.exec(sinTildes(limpio)) ?? []
    const fecha = mes && laMasCercana(Number(numero), MESES.indexOf(mes), hoy)
    if (fecha) return { fecha, titulo: recortar(limpio, 80) }
  }
}

/** De los años en que existe ese día, el que cae más cerca de hoy. */
function laMasCercana(numero: number, mes: number, hoy: string): string | undefined {
  const elMes = mes === NOMBRES_MESES.length ? NOMBRES_MESES.indexOf('septiembre') : mes
  const anio = fechaDeClave(hoy).getFullYear()
  const lejos = (clave: string) => Math.abs(diasEntre(hoy, clave))
  return [anio - 1, anio, anio + 1]
    .map(anio => new Date(anio, elMes, numero))
    .filter(fecha => fecha.getMonth() === elMes)
    .map(claveDeFecha)
    .sort((a, b) => lejos(a) - lejos(b))[0]
}
