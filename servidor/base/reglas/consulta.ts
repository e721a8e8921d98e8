import { leerCamino, leerValor } from '../lectura.ts'
import type { Consulta, Filtro } from '../protocolo.ts'
import { type Clases, type Dato, deValor, MapaParcial, SinJuicio } from './valores.ts'

/** El de Firestore. */
const MAXIMO_DE_CASOS = 30

/** Un campo y lo que se sabe de él en todos los documentos de un caso. */
type Hecho = [campo: string[], valor: Dato]

/**
 * Lo que una consulta garantiza de los documentos que va a devolver: los valores que pide, y qué contienen sus
 * listas. Con `in` o con «o» son varias consultas a la vez, y las reglas tienen que permitir cada una; por eso
 * es una lista. De los demás filtros, como `<` o `!=`, no se saca nada: la regla que los necesite dirá que no.
 */
export function documentosPrometidos({ where }: Consulta): MapaParcial[] {
  return casosDe(where).map(hechos => new MapaParcial([['data', documentoCon(hechos)]]))
}

function casosDe(filtro?: Filtro): Hecho[][] {
  if (filtro?.compositeFilter) {
    const { op, filters = [] } = filtro.compositeFilter
    const partes = filters.map(casosDe)
    return op === 'OR' ? contar(partes.flat()) : partes.reduce(combinar, [[]])
  }
  // De cómo se llama un documento no se sabe nada de lo que tiene dentro.
  if (!filtro?.fieldFilter || filtro.fieldFilter.field.fieldPath === '__name__') return [[]]
  const { op, field, value } = filtro.fieldFilter
  // Leídos igual que para buscar: así se juzga lo mismo que se encuentra.
  const campo = leerCamino(field.fieldPath)
  const valor = deValor(leerValor(value))
  const cada = (valores: Dato[]) => valores.map((valor): Hecho[] => [[campo, valor]])
  const contiene = (elemento: Dato): Dato => ({ clase: 'contiene', elemento })
  if (op === 'EQUAL') return cada([valor])
  if (op === 'IN') return cada(valor as Dato[])
  if (op === 'ARRAY_CONTAINS') return cada([contiene(valor)])
  if (op === 'ARRAY_CONTAINS_ANY') return cada((valor as Dato[]).map(contiene))
  return [[]]
}

function combinar(unos: Hecho[][], otros: Hecho[][]): Hecho[][] {
  return contar(unos.flatMap(uno => otros.map(otro => [...uno, ...otro])))
}

function contar(casos: Hecho[][]): Hecho[][] {
  if (casos.length > MAXIMO_DE_CASOS) throw new SinJuicio('la consulta es demasiado complicada')
  return casos
}

function documentoCon(hechos: Hecho[]): MapaParcial {
  const documento = new MapaParcial()
  for (const [campo, valor] of hechos) {
    campo
      .slice(0, -1)
      .reduce(mapaDentro, documento)
      .set(campo[campo.length - 1], valor)
  }
  return documento
}

function mapaDentro(mapa: Clases['map'], clave: string): Clases['map'] {
  const dentro = mapa.get(clave)
  if (dentro instanceof MapaParcial) return dentro
  const nuevo = new MapaParcial()
  mapa.set(clave, nuevo)
  return nuevo
}
