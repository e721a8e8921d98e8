import { LIMITES } from '../limites.ts'
import { campoDe, coleccionDe, type Documento, type Documentos } from './documentos.ts'
import { esObjeto, leerCamino, leerLista, leerRuta, leerValor, mal, revisarId } from './lectura.ts'
import { type Consulta, Fallo, type Filtro, type OperadorDeCampo, type Valor } from './protocolo.ts'
import { seguir } from './turno.ts'
import {
  claseDe,
  compararRutas,
  compararValores,
  decimal,
  esComparable,
  esNumero,
  type Numero,
  numeroDe,
  sumar,
} from './valores.ts'

/** Una consulta ya revisada y lista para aplicarse a cualquier documento. */
export interface Busqueda {
  coleccion: string
  /** Si busca un solo documento, cuál. */
  ruta?: string
  /** Como llegó, para quien la juzga. */
  consulta?: Consulta
  /** Si el documento está en el resultado, sin contar el límite. */
  coincide(documento: Documento): boolean
  comparar(a: Documento, b: Documento): number
  salto: number
  limite: number
}

type Prueba = (documento: Documento) => boolean

/** Un campo de los documentos, y cómo se leen los valores con que se compara. */
interface Campo {
  de(documento: Documento): Valor | undefined
  operando(algo: unknown): Valor
}

export function prepararBusqueda(padre: string, algo: unknown, raiz: string): Busqueda {
  const texto = JSON.stringify(algo)
  const filtros = texto?.match(/"op":/g)?.length ?? 0
  if (!esObjeto(algo) || texto.length > LIMITES.consulta || filtros > LIMITES.filtros)
    return mal('La consulta no vale.')
  const consulta = algo as unknown as Consulta
  const [desde, sobra] = leerLista(consulta.from) as Consulta['from']
  if (!esObjeto(desde) || sobra) mal('Una consulta es de una colección.')
  if (desde.allDescendants)
    throw new Fallo('PERMISSION_DENIED', 'Ninguna regla deja buscar en todas las que se llaman igual.')
  revisarId(desde.collectionId)

  const ordenes = leerLista(consulta.orderBy) as NonNullable<Consulta['orderBy']>
  const claves = ordenes.map(orden => ({
    ...leerCampo(orden, raiz),
    sentido: orden.direction === 'DESCENDING' ? -1 : 1,
  }))
  const sentidoFinal = claves.at(-1)?.sentido ?? 1

  /** Dónde cae un documento respecto a un cursor, que puede nombrar sólo las primeras claves. */
  function frenteA(cursor: NonNullable<Consulta['startAt']>) {
    const valores = leerLista(cursor.values, claves.length).map((valor, i) => claves[i].operando(valor))
    return (documento: Documento) => {
      for (const [i, valor] of valores.entries()) {
        const orden = compararValores(claves[i].de(documento) as Valor, valor)
        if (orden) return orden * claves[i].sentido
      }
      return 0
    }
  }

  // Quien no tiene un campo por el que se ordena no sale, y los cursores cuentan con ello.
  const pruebas: Prueba[] = claves.map(clave => documento => clave.de(documento) !== undefined)
  const { where, startAt, endAt } = consulta
  if (where) pruebas.push(filtrar(where, raiz))
  if (startAt) {
    const posicion = frenteA(startAt)
    pruebas.push(documento => posicion(documento) >= (startAt.before ? 0 : 1))
  }
  if (endAt) {
    const posicion = frenteA(endAt)
    pruebas.push(documento => posicion(documento) < (endAt.before ? 0 : 1))
  }

  return {
    consulta,
    coleccion: padre ? `${padre}/${desde.collectionId}` : desde.collectionId,
    coincide: documento => pruebas.every(prueba => prueba(documento)),
    comparar(a, b) {
      seguir()
      for (const clave of claves) {
        const orden = compararValores(clave.de(a) as Valor, clave.de(b) as Valor)
        if (orden) return orden * clave.sentido
      }
      return compararRutas(a.ruta, b.ruta) * sentidoFinal
    },
    salto: leerCuenta(consulta.offset ?? 0),
    limite: leerCuenta(esObjeto(consulta.limit) ? consulta.limit.value : consulta.limit),
  }
}

function leerCuenta(numero: unknown = Number.POSITIVE_INFINITY): number {
  if (typeof numero !== 'number' || !(numero >= 0)) mal('Un límite no vale.')
  return numero
}

function leerCampo(algo: unknown, raiz: string): Campo {
  const nombre = esObjeto(algo) && esObjeto(algo.field) ? algo.field.fieldPath : undefined
  if (nombre !== '__name__') {
    const camino = leerCamino(nombre)
    return { de: documento => campoDe(documento, camino), operando: leerValor }
  }
  const sinRaiz = (valor: Valor): Valor => {
    if ('arrayValue' in valor) return { arrayValue: { values: valor.arrayValue.values?.map(sinRaiz) } }
    if (!('referenceValue' in valor)) return mal('Un documento se busca por su nombre.')
    return { referenceValue: leerRuta(valor.referenceValue, raiz) }
  }
  return {
    de: documento => ({ referenceValue: documento.ruta }),
    operando: algo => sinRaiz(leerValor(algo)),
  }
}

function filtrar(filtro: Filtro, raiz: string, nivel = 0): Prueba {
  const { compositeFilter, unaryFilter, fieldFilter } = filtro
  if (Object.keys(filtro).length > 1) mal('Un filtro es de una sola clase.')
  if (compositeFilter) {
    if (nivel > LIMITES.niveles) mal(`Hay más de ${LIMITES.niveles} niveles.`)
    const filtros = leerLista(compositeFilter.filters) as Filtro[]
    const pruebas = filtros.map(filtro => filtrar(filtro, raiz, nivel + 1))
    return compositeFilter.op === 'OR'
      ? documento => pruebas.some(prueba => prueba(documento))
      : documento => pruebas.every(prueba => prueba(documento))
  }
  if (unaryFilter) {
    const campo = leerCampo(unaryFilter, raiz)
    const prueba = Object.hasOwn(UNARIOS, unaryFilter.op)
      ? UNARIOS[unaryFilter.op]
      : mal('Un operador no vale.')
    return documento => {
      const valor = campo.de(documento)
      return valor !== undefined && prueba(valor)
    }
  }
  if (!fieldFilter) return mal('Un filtro no vale.')
  const campo = leerCampo(fieldFilter, raiz)
  const prueba = comparador(fieldFilter.op, campo.operando(fieldFilter.value))
  return documento => {
    const valor = campo.de(documento)
    return valor !== undefined && prueba(valor)
  }
}

const esNulo = (valor: Valor) => 'nullValue' in valor
const esNaN = (valor: Valor) => !esNulo(valor) && !esComparable(valor)

const UNARIOS = {
  IS_NULL: esNulo,
  IS_NOT_NULL: (valor: Valor) => !esNulo(valor),
  IS_NAN: esNaN,
  IS_NOT_NAN: (valor: Valor) => esComparable(valor),
}

function comparador(operador: OperadorDeCampo, operando: Valor): (valor: Valor) => boolean {
  const igual = (a: Valor, b: Valor) => esComparable(a) && compararValores(a, b) === 0
  const tramo = (cumple: (orden: number) => boolean) => (valor: Valor) =>
    esComparable(valor) &&
    esComparable(operando) &&
    claseDe(valor) === claseDe(operando) &&
    cumple(compararValores(valor, operando))
  const deLista = (valor: Valor) => ('arrayValue' in valor && valor.arrayValue.values) || []

  switch (operador) {
    case 'EQUAL':
      return valor => igual(valor, operando)
    case 'NOT_EQUAL':
      return valor => !esNulo(valor) && !esNulo(operando) && !igual(valor, operando)
    case 'LESS_THAN':
      return tramo(orden => orden < 0)
    case 'LESS_THAN_OR_EQUAL':
      return tramo(orden => orden <= 0)
    case 'GREATER_THAN':
      return tramo(orden => orden > 0)
    case 'GREATER_THAN_OR_EQUAL':
      return tramo(orden => orden >= 0)
    case 'ARRAY_CONTAINS':
      return valor => deLista(valor).some(dentro => igual(dentro, operando))
  }

  const opciones = deLista(operando)
  if (!opciones.length || opciones.length > LIMITES.valoresPorFiltro)
    mal(`Se compara con entre uno y ${LIMITES.valoresPorFiltro} valores.`)
  const esOpcion = (valor: Valor) => opciones.some(opcion => igual(valor, opcion))
  switch (operador) {
    case 'IN':
      return esOpcion
    case 'NOT_IN':
      return valor => !esNulo(valor) && !opciones.some(esNulo) && !esOpcion(valor)
    case 'ARRAY_CONTAINS_ANY':
      return valor => deLista(valor).some(esOpcion)
  }
  return mal('Un operador no vale.')
}

/** Un documento suelto, como consulta que sólo lo encuentra a él. */
export function prepararDocumento(ruta: string): Busqueda {
  return {
    coleccion: coleccionDe(ruta),
    ruta,
    coincide: documento => documento.ruta === ruta,
    comparar: () => 0,
    salto: 0,
    limite: Number.POSITIVE_INFINITY,
  }
}

/** Todos los que coinciden, sin orden ni límite. */
export function encontrar(busqueda: Busqueda, documentos: Documentos): Documento[] {
  const { coleccion, ruta } = busqueda
  if (ruta) {
    const documento = documentos.leer(ruta)
    return documento ? [documento] : []
  }
  return [...documentos.deColeccion(coleccion)].filter(documento => {
    seguir()
    return busqueda.coincide(documento)
  })
}

export const tieneLimite = ({ salto, limite }: Busqueda) => salto > 0 || limite < Number.POSITIVE_INFINITY

export function recortar({ salto, limite }: Busqueda, enOrden: Documento[]): Documento[] {
  return enOrden.slice(salto, salto + limite)
}

export function buscar(busqueda: Busqueda, documentos: Documentos): Documento[] {
  return recortar(busqueda, encontrar(busqueda, documentos).sort(busqueda.comparar))
}

interface Agregado {
  alias: string
  count?: object
  sum?: { field: { fieldPath: string } }
  avg?: { field: { fieldPath: string } }
}

/** Cuenta, suma y media de los documentos que tienen todos los campos que se suman. */
export function resumir(algo: unknown, documentos: Documento[]): Record<string, Valor> {
  const agregados = leerLista(algo).map(agregado => {
    if (!esObjeto(agregado)) return mal('Un resumen no vale.')
    const { alias, count, sum, avg } = agregado as unknown as Agregado
    const campo = sum ?? avg
    if (!count && !campo) mal('Un resumen cuenta, suma o promedia.')
    return { alias, camino: campo && leerCamino(campo.field?.fieldPath), resumen: sum ? sumar : promediar }
  })
  const completos = documentos.filter(documento =>
    agregados.every(({ camino }) => !camino || campoDe(documento, camino)),
  )
  return Object.fromEntries(
    agregados.map(({ alias, camino, resumen }) => {
      if (!camino) return [alias, { integerValue: String(completos.length) }]
      return [alias, resumen(completos.map(documento => campoDe(documento, camino)).filter(esNumero))]
    }),
  )
}

function promediar(numeros: Numero[]): Valor {
  if (!numeros.length) return { nullValue: null }
  return decimal(numeros.reduce((suma, numero) => suma + numeroDe(numero), 0) / numeros.length)
}
