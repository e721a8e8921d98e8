import type { Consulta, Filtro } from '../protocolo.ts'
import {
  type Clases,
  type Dato,
  deValor,
  ErrorDeRegla,
  huella,
  MapaParcial,
  ordenar,
  SinJuicio,
} from './valores.ts'

const MAXIMO_DE_CASOS = 100

/** Un filtro sencillo, que cumplen todos los documentos de un caso. */
interface Hecho {
  campo: string
  op: string
  valor: Dato
}

/**
 * Lo que una consulta garantiza de los documentos que va a devolver. Con `in` o con «o» son varias consultas a
 * la vez, y las reglas tienen que permitir cada una; por eso es una lista.
 */
export function documentosPrometidos({ where }: Consulta): MapaParcial[] {
  const casos = casosDe(where)
  // Un «o» de nada no promete nada, y sin nada que juzgar parecería permitido.
  if (!casos.length) throw new SinJuicio('la consulta no busca nada')
  return casos.map(hechos => new MapaParcial([['data', documentoCon(hechos)]]))
}

function casosDe(filtro?: Filtro): Hecho[][] {
  if (filtro?.compositeFilter) {
    const { op, filters = [] } = filtro.compositeFilter
    const partes = filters.map(casosDe)
    return op === 'OR' ? partes.flat() : partes.reduce(combinar, [[]])
  }
  if (filtro?.unaryFilter) {
    const { op, field } = filtro.unaryFilter
    const valor = op.endsWith('NULL') ? null : Number.NaN
    return [[{ campo: field.fieldPath, op: op.startsWith('IS_NOT') ? 'NOT_EQUAL' : 'EQUAL', valor }]]
  }
  if (!filtro?.fieldFilter) return [[]]
  const { op, field, value } = filtro.fieldFilter
  const valor = deValor(value)
  const cada = (op: string) => (valor as Dato[]).map(valor => ({ campo: field.fieldPath, op, valor }))
  if (op === 'IN') return cada('EQUAL').map(hecho => [hecho])
  if (op === 'ARRAY_CONTAINS_ANY') return cada('ARRAY_CONTAINS').map(hecho => [hecho])
  if (op === 'NOT_IN') return [cada('NOT_EQUAL')]
  return [[{ campo: field.fieldPath, op, valor }]]
}

function combinar(unos: Hecho[][], otros: Hecho[][]): Hecho[][] {
  if (unos.length * otros.length > MAXIMO_DE_CASOS) throw new SinJuicio('la consulta es demasiado complicada')
  return unos.flatMap(uno => otros.map(otro => [...uno, ...otro]))
}

function documentoCon(hechos: Hecho[]): MapaParcial {
  const documento = new MapaParcial()
  for (const [campo, suyos] of Map.groupBy(hechos, hecho => hecho.campo)) {
    const claves = campo.split('.')
    const dentro = claves.slice(0, -1).reduce(mapaDentro, documento)
    const igual = suyos.find(({ op }) => op === 'EQUAL')
    dentro.set(claves[claves.length - 1], igual ? igual.valor : acotar(suyos))
  }
  return documento
}

function mapaDentro(mapa: MapaParcial, clave: string): MapaParcial {
  const dentro = mapa.get(clave)
  if (dentro instanceof MapaParcial) return dentro
  const nuevo = new MapaParcial()
  mapa.set(clave, nuevo)
  return nuevo
}

function acotar(hechos: Hecho[]): Clases['constraint'] {
  return {
    clase: 'constraint',
    comparar(signo, otro) {
      const posibles = hechos.reduce(
        (quedan, hecho) => quedan.filter(orden => cabe(orden, hecho, otro)),
        ['<', '=', '>'],
      )
      const cumplen = posibles.filter(orden => signo.includes(orden))
      if (cumplen.length && cumplen.length < posibles.length)
        throw new ErrorDeRegla('la consulta no lo garantiza')
      return cumplen.length > 0
    },
    contieneAlguno(elementos) {
      const buscadas = new Set(elementos.map(huella))
      if (hechos.some(({ op, valor }) => op === 'ARRAY_CONTAINS' && buscadas.has(huella(valor)))) return true
      throw new ErrorDeRegla('la consulta no lo garantiza')
    },
  }
}

/** Si, cumpliéndose un hecho, lo acotado aún puede ser menor (`<`), igual (`=`) o mayor (`>`) que otro valor. */
function cabe(orden: string, { op, valor }: Hecho, otro: Dato): boolean {
  // Ninguno de estos filtros encuentra un nulo.
  if (otro === null) return orden !== '='
  if (op === 'ARRAY_CONTAINS') return true
  if (op === 'NOT_EQUAL') return orden !== '=' || huella(valor) !== huella(otro)
  const haciaArriba = op.startsWith('GREATER')
  const limite = haciaArriba ? ordenar(valor, otro) : ordenar(otro, valor)
  if (orden === '=') return limite < 0 || (limite === 0 && op.endsWith('EQUAL'))
  return limite < 0 || orden === (haciaArriba ? '>' : '<')
}
