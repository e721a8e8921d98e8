import { LIMITES } from '../limites.ts'
import { type Documento, type Documentos, pesoDe } from './documentos.ts'
import { aInstante } from './instantes.ts'
import {
  esObjeto,
  leerCamino,
  leerCampos,
  leerInstante,
  leerLista,
  leerRutaDeDocumento,
  leerValor,
  mal,
  type Objeto,
} from './lectura.ts'
import { type Campos, Fallo, type Valor } from './protocolo.ts'
import type { Operacion } from './reglas/tipos.ts'
import { seguir } from './turno.ts'
import { buscarCampo, compararValores, esNumero, huella, incrementar } from './valores.ts'

interface Escritura {
  ruta: string
  condicion: { existe?: boolean; cambiado?: string }
  /** Sin él, sólo se comprueba la condición. Lo que hay ahora lo pide si lo necesita. */
  cambio?: (traer: () => Campos | undefined) => Campos | undefined
  transformaciones: number
  /** Lo que se le cuenta de sus transformaciones a quien escribe. */
  resultados: Valor[]
}

export interface Lote {
  /** Lo que de verdad cambia: los campos nuevos, o undefined si el documento se borra. */
  cambios: Map<string, Campos | undefined>
  respuesta: { commitTime: string; writeResults: object[] }
}

/** Decide si se puede; si no, falla. `despues` falta cuando se borra, y `leer` ve el lote ya aplicado. */
export type Juez = (
  operacion: Operacion,
  ruta: string,
  versiones: { antes?: Campos; despues?: Campos },
  leer: (ruta: string) => Campos | undefined,
) => void

/**
 * Calcula cómo queda todo tras un lote de escrituras, sin tocar nada. Cada documento se juzga una vez, como
 * estaba y como quedará, y antes de mirar las condiciones: quien no puede escribir no averigua si existe.
 */
export function prepararLote(
  escrituras: unknown,
  raiz: string,
  { momento, hora }: { momento: number; hora: number },
  { leer, campos }: Documentos,
  juzgar: Juez,
): Lote {
  const lote = new Map<string, Campos | undefined>()
  const fallidas = new Map<string, Operacion>()
  const ver = (ruta: string) => (lote.has(ruta) ? lote.get(ruta) : campos(ruta))
  let fallo: Fallo | undefined
  let peso = 0
  let transformaciones = 0

  const hechas = leerLista(escrituras, LIMITES.escriturasPorLote).map(algo => {
    seguir()
    const escritura = leerEscritura(algo, raiz, hora)
    transformaciones += escritura.transformaciones
    if (transformaciones > LIMITES.transformaciones) mal(`Hay más de ${LIMITES.transformaciones} cálculos.`)
    const { ruta, condicion, cambio } = escritura
    const guardado = leer(ruta)
    const hay = lote.has(ruta) ? lote.get(ruta) !== undefined : guardado !== undefined
    const incumplida = comprobar(condicion, ruta, hay, guardado)
    if (incumplida) fallidas.set(ruta, condicion.existe === false ? 'create' : 'update')
    fallo ??= incumplida
    if (cambio) lote.set(ruta, cambio(traer))
    else juzgar('get', ruta, { antes: ver(ruta) }, ver)
    return escritura

    function traer() {
      if (lote.has(ruta)) return lote.get(ruta)
      peso += guardado ? pesoDe(guardado) : 0
      if (peso > LIMITES.lote) mal('Los documentos que cambian son demasiado grandes.')
      // Una copia: el cambio la toca, y lo guardado no es suyo hasta el final.
      return structuredClone(campos(ruta))
    }
  })

  for (const [ruta, despues] of lote) {
    seguir()
    const antes = campos(ruta)
    const operacion = despues ? (fallidas.get(ruta) ?? (antes ? 'update' : 'create')) : 'delete'
    juzgar(operacion, ruta, { antes, despues }, ver)
  }
  if (fallo) throw fallo

  const cambios = new Map(
    [...lote].filter(([ruta, despues]) => {
      seguir()
      return !esIgual(campos(ruta), despues)
    }),
  )
  const writeResults = hechas.map(({ ruta, resultados }) => ({
    ...(ver(ruta) && {
      updateTime: aInstante(cambios.has(ruta) ? momento : (leer(ruta)?.cambiado ?? momento)),
    }),
    ...(resultados.length && { transformResults: resultados }),
  }))
  return { cambios, respuesta: { commitTime: aInstante(momento), writeResults } }
}

function esIgual(antes: Campos | undefined, despues: Campos | undefined): boolean {
  const texto = JSON.stringify(despues)
  if (texto?.length > LIMITES.documento) mal('El documento es demasiado grande.')
  return JSON.stringify(antes) === texto
}

function comprobar(
  { existe, cambiado }: Escritura['condicion'],
  ruta: string,
  hay: boolean,
  guardado?: Documento,
): Fallo | undefined {
  if (existe === true && !hay) return new Fallo('NOT_FOUND', `No existe ${ruta}.`)
  if (existe === false && hay) return new Fallo('ALREADY_EXISTS', `Ya existe ${ruta}.`)
  if (cambiado && (!guardado || aInstante(guardado.cambiado) !== cambiado))
    return new Fallo('FAILED_PRECONDITION', `${ruta} ha cambiado desde que se leyó.`)
}

function leerEscritura(algo: unknown, raiz: string, hora: number): Escritura {
  if (!esObjeto(algo)) return mal('Una escritura no vale.')
  const { update, updateMask, updateTransforms, currentDocument } = algo
  const { exists, updateTime } = esObjeto(currentDocument) ? currentDocument : {}
  const condicion = {
    existe: typeof exists === 'boolean' ? exists : undefined,
    cambiado: updateTime === undefined ? undefined : leerInstante(updateTime),
  }
  const resultados: Valor[] = []
  const comun = { condicion, resultados, transformaciones: 0 }
  if (algo.verify) return { ...comun, ruta: leerRutaDeDocumento(algo.verify, raiz) }
  if (algo.delete) return { ...comun, ruta: leerRutaDeDocumento(algo.delete, raiz), cambio: () => undefined }

  if (!esObjeto(update)) return mal('Una escritura no vale.')
  const ruta = leerRutaDeDocumento(update.name, raiz)
  const campos = leerCampos(update.fields)
  const mascara = esObjeto(updateMask) ? leerLista(updateMask.fieldPaths).map(leerCamino) : undefined
  const transformaciones = leerLista(updateTransforms, LIMITES.transformaciones).map(leerTransformacion)
  return {
    ...comun,
    ruta,
    transformaciones: transformaciones.length,
    cambio(traer) {
      const borrador = mascara ? (traer() ?? {}) : campos
      for (const camino of mascara ?? []) ponerCampo(borrador, camino, buscarCampo(campos, camino))
      for (const { camino, transformar } of transformaciones) {
        seguir()
        const valor = transformar(buscarCampo(borrador, camino), hora)
        ponerCampo(borrador, camino, valor)
        resultados.push('arrayValue' in valor ? { nullValue: null } : valor)
      }
      return borrador
    },
  }
}

/** Sin valor, lo quita. Los nombres reservados no llegan hasta aquí. */
function ponerCampo(campos: Campos, camino: string[], valor?: Valor) {
  let dentro = campos
  for (const clave of camino.slice(0, -1)) {
    let mapa = Object.hasOwn(dentro, clave) ? dentro[clave] : undefined
    if (!mapa || !('mapValue' in mapa)) {
      if (!valor) return
      mapa = { mapValue: {} }
      dentro[clave] = mapa
    }
    mapa.mapValue.fields ??= {}
    dentro = mapa.mapValue.fields
  }
  const ultima = camino[camino.length - 1]
  if (valor) dentro[ultima] = valor
  else delete dentro[ultima]
}

type Transformar = (actual: Valor | undefined, hora: number) => Valor

function leerTransformacion(algo: unknown): { camino: string[]; transformar: Transformar } {
  if (!esObjeto(algo)) return mal('Una transformación no vale.')
  return { camino: leerCamino(algo.fieldPath), transformar: leerTransformar(algo) }
}

function leerTransformar(algo: Objeto): Transformar {
  if (algo.setToServerValue === 'REQUEST_TIME') return (_, hora) => ({ timestampValue: aInstante(hora) })

  const lista = algo.appendMissingElements ?? algo.removeAllFromArray
  if (lista) {
    const valor = leerValor({ arrayValue: lista })
    const valores = ('arrayValue' in valor && valor.arrayValue.values) || []
    return actual => {
      const actuales = (actual && 'arrayValue' in actual && actual.arrayValue.values) || []
      return {
        arrayValue: { values: algo.removeAllFromArray ? sin(actuales, valores) : con(actuales, valores) },
      }
    }
  }

  const numero = leerValor(algo.increment ?? algo.minimum ?? algo.maximum)
  if (!esNumero(numero)) return mal('Sólo se calcula con números.')
  return actual => {
    if (!esNumero(actual)) return numero
    if (algo.increment) return incrementar(actual, numero)
    const orden = compararValores(actual, numero)
    return (algo.minimum ? orden <= 0 : orden >= 0) ? actual : numero
  }
}

function sin(valores: Valor[], quitados: Valor[]): Valor[] {
  const huellas = new Set(quitados.map(huella))
  return valores.filter(valor => !huellas.has(huella(valor)))
}

function con(valores: Valor[], nuevos: Valor[]): Valor[] {
  const vistas = new Set(valores.map(huella))
  const faltan = nuevos.filter(valor => !vistas.has(huella(valor)) && vistas.add(huella(valor)))
  return [...valores, ...faltan]
}
