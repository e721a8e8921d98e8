import { pedirAlPortero } from '../../nube/portero.ts'
import { guardarHastaSalir, huboSesion } from '../../nube/sesion.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { recortar } from '../../shell/textos.ts'
import { type DiaDevocional, leerDia } from '../dias.ts'
import { CUANTAS, completar, ensenanzasSinIA, type TarjetaEnsenanza } from './tarjetas.ts'

declare global {
  interface AlPortero {
    '/ensenanzas': { pide: { dia: number }; da: DelPortero }
  }
}

export interface EnsenanzasDelDia {
  tarjetas: TarjetaEnsenanza[]
  /** Alguna la preparó el servidor. */
  ia: boolean
}

interface DelPortero {
  tarjetas: TarjetaEnsenanza[]
  subido?: number
}

const GUARDADAS = 'brisel.ensenanzas'
const ESPERA_MS = 12_000
const PLAZO_MS = 90_000
const OLVIDO_MS = 120_000

/**
 * Lo que hoy vale la pena mandar a alguien: lo que prepare el servidor y, si tarda o no puede, lo que se saca del texto
 * del día. No falla: como mucho viene vacío. Con `soloCalentar` sólo se le pide al servidor, para que luego no se espere.
 */
export async function pedirEnsenanzas(
  dia: number,
  dev?: DiaDevocional | null,
  { soloCalentar = false } = {},
): Promise<EnsenanzasDelDia> {
  const texto = dev?.dia === dia ? dev : undefined
  const guardadas = texto?.subido && leerGuardadas(dia, texto.subido)
  if (guardadas) return guardadas

  const pedidas = pedirAlServidor(dia)
  if (soloCalentar) {
    const { tarjetas } = await pedidas
    return { tarjetas, ia: tarjetas.length > 0 }
  }

  const espera = new Promise<DelPortero>(listo => setTimeout(listo, ESPERA_MS, { tarjetas: [] }))
  const { tarjetas: suyas, subido = texto?.subido } = await Promise.race([pedidas, espera])
  const deDonde = texto ?? (suyas.length < CUANTAS ? await leerSiSePuede(dia) : null)
  const tarjetas = completar(suyas, deDonde ? ensenanzasSinIA(deDonde) : [])
  const ia = suyas.length > 0
  if (tarjetas.length > 0 && subido)
    guardarHastaSalir(GUARDADAS, JSON.stringify({ dia, subido, tarjetas, ia }))
  return { tarjetas, ia }
}

/** El texto es de los miembros: sin cuenta no hay a quién pedírselo. */
const leerSiSePuede = async (dia: number) => (huboSesion() ? leerDia(dia).catch(() => null) : null)

/** Sólo las del servidor, y del mismo texto: las demás se hacen en un momento. */
function leerGuardadas(dia: number, subido: number): EnsenanzasDelDia | undefined {
  const guardadas = leerLocalJson<Record<string, unknown>>(GUARDADAS, {})
  if (guardadas.dia !== dia || guardadas.subido !== subido || guardadas.ia !== true) return
  const tarjetas = leerTarjetas(guardadas.tarjetas)
  return tarjetas.length > 0 ? { tarjetas, ia: true } : undefined
}

const pedidos = new Map<number, Promise<DelPortero>>()

/** Quienes piden el mismo día comparten la respuesta. Si vino vacía, al rato se vuelve a preguntar. */
function pedirAlServidor(dia: number): Promise<DelPortero> {
  const anterior = pedidos.get(dia)
  if (anterior) return anterior
  const este = preguntar(dia)
  pedidos.set(dia, este)
  void este.then(({ tarjetas }) => {
    if (tarjetas.length === 0) setTimeout(() => pedidos.delete(dia), OLVIDO_MS)
  })
  return este
}

async function preguntar(dia: number): Promise<DelPortero> {
  try {
    const { tarjetas, subido } = await pedirAlPortero(
      '/ensenanzas',
      { dia },
      { credencial: 'cuenta-si-hay', plazo: PLAZO_MS },
    )
    return { tarjetas: leerTarjetas(tarjetas), ...(typeof subido === 'number' && subido && { subido }) }
  } catch {
    return { tarjetas: [] }
  }
}

function leerTarjetas(lista: unknown): TarjetaEnsenanza[] {
  if (!Array.isArray(lista)) return []
  return lista.flatMap(una => {
    const texto = recortado(una?.texto, 600)
    if (!texto || !['versiculo', 'ensenanza', 'frase'].includes(una.tipo)) return []
    const [titulo, ref] = [recortado(una.titulo, 80), recortado(una.ref, 80)]
    return [{ tipo: una.tipo, texto, ...(titulo && { titulo }), ...(ref && { ref }) }]
  })
}

const recortado = (valor: unknown, largo: number) =>
  typeof valor === 'string' ? recortar(valor.trim(), largo) : ''
