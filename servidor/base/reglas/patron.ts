import { type Paso, traducirPatron } from './patronEnPasos.ts'
import { ErrorDeRegla } from './valores.ts'

/**
 * Expresiones regulares con la sintaxis de las reglas (RE2). Las de JavaScript no sirven: con algunas, un texto
 * preparado tendría al servidor pensando durante horas. Aquí el patrón se traduce a pasos, y ningún paso se
 * prueba dos veces en el mismo sitio del texto.
 */
export interface Patron {
  /** Si el texto entero encaja. */
  encaja(texto: string): boolean
  /** Dónde empieza y dónde acaba cada encaje dentro del texto. */
  encajes(texto: string): [comienzo: number, fin: number][]
}

const MAXIMO_DE_PRUEBAS = 500_000
const MAXIMO_GUARDADOS = 500
const guardados = new Map<string, Patron>()

export function patronDe(fuente: string): Patron {
  let patron = guardados.get(fuente)
  if (!patron) {
    // Casi todos están escritos en las reglas; si alguna los saca de los datos, que no se acumulen.
    if (guardados.size >= MAXIMO_GUARDADOS) guardados.clear()
    const pasos = traducirPatron(fuente)
    patron = {
      encaja: texto => crearBusqueda(pasos, texto, true)(0) !== undefined,
      encajes: texto => buscarTodos(pasos, texto),
    }
    guardados.set(fuente, patron)
  }
  return patron
}

function buscarTodos(pasos: Paso[], texto: string): [number, number][] {
  const buscar = crearBusqueda(pasos, texto, false)
  const encajes: [number, number][] = []
  for (let desde = 0; desde <= texto.length; ) {
    const fin = buscar(desde)
    if (fin !== undefined) encajes.push([desde, fin])
    desde = Math.max(desde + 1, fin ?? 0)
  }
  return encajes
}

/** Prueba el patrón desde un punto y da dónde acaba; lo que ya falló no se repite en la búsqueda siguiente. */
function crearBusqueda(pasos: Paso[], texto: string, entero: boolean) {
  const probados = new Set<number>()
  let pruebas = 0

  return (desde: number): number | undefined => {
    const pendientes: [paso: number, en: number][] = [[0, desde]]
    for (let este = pendientes.pop(); este; este = pendientes.pop()) {
      const [aqui, en] = este
      const prueba = aqui * (texto.length + 1) + en
      if (probados.has(prueba)) continue
      probados.add(prueba)
      if (++pruebas > MAXIMO_DE_PRUEBAS) throw new ErrorDeRegla('el texto es demasiado largo para el patrón')

      const paso = pasos[aqui]
      if (paso.tipo === 'letra') {
        const letra = texto.slice(en, en + ((texto.codePointAt(en) ?? 0) > 0xffff ? 2 : 1))
        if (letra && paso.vale(letra)) pendientes.push([aqui + 1, en + letra.length])
      } else if (paso.tipo === 'seguir') {
        for (const otro of paso.en.toReversed()) pendientes.push([otro, en])
      } else if (paso.tipo === 'ancla') {
        if (paso.vale(texto, en)) pendientes.push([aqui + 1, en])
      } else if (!entero || en === texto.length) {
        probados.clear()
        return en
      }
    }
  }
}
