import { Capacitor, registerPlugin } from '@capacitor/core'
import { guardarLocal } from '../../shell/local.ts'
import { recortar } from '../../shell/textos.ts'
import { sumarConsumo } from '../../shell/uso.ts'
import { versionWeb } from '../identidad.ts'
import { mandarReporte, type ReporteFallo } from './automatico.ts'

/** Una vez que Android cerró la aplicación. */
interface Cierre {
  /** El número con que Android dice por qué. */
  codigo: number
  motivo: string
  proceso: string
  importancia: string
  descripcion: string
  /** Qué hacía, si se colgó. */
  traza?: string
  cuando: number
  pssKb: number
  rssKb: number
}

export interface InformeCierres {
  lista: Cierre[]
  modelo: string
  android: number
  pocaRam: boolean
  webview: string
  memoria: string
}

const Cierres = registerPlugin<{ nuevos(): Promise<InformeCierres> }>('Cierres')

/** La cerró la persona, o se actualizó. */
const SIN_MAS = [1, 8, 10, 11, 12, 15, 16]
/** Android necesitaba sitio. */
const POR_SITIO = [3, 13, 14]
/** Se rompió o se colgó. */
const ROTA = [4, 5, 6]
const COMO_MUCHO = 5

let deEsteArranque: Promise<InformeCierres | null> | undefined

/** Los cierres que aún no se habían contado. El teléfono los da una sola vez: todos los que preguntan comparten la respuesta. */
export function cierresDeEsteArranque(): Promise<InformeCierres | null> {
  deEsteArranque ??= preguntar().catch(() => null)
  return deEsteArranque
}

async function preguntar() {
  if (!Capacitor.isNativePlatform() || !Capacitor.isPluginAvailable('Cierres')) return null
  const informe = await Cierres.nuevos()
  const muchasAlarmas = informe.lista.some(({ descripcion, traza }) =>
    /concurrent alarms/i.test(`${descripcion} ${traza}`),
  )
  // Con él, el despertador pone menos alarmas durante un tiempo.
  if (muchasAlarmas) guardarLocal('pradelo.alarmas.freno', `${Date.now()}`)
  return informe
}

const enSegundoPlano = ({ codigo, proceso, importancia }: Cierre) =>
  /sandboxed_process|:/.test(proceso) ||
  (POR_SITIO.includes(codigo) && ['en segundo plano', 'servicio'].includes(importancia))

/** Cuenta los cierres de este arranque, y manda los que alguien tendría que mirar. */
export async function mandarCierres() {
  const informe = await cierresDeEsteArranque()
  if (!informe) return
  const lista = informe.lista.filter(({ codigo }) => !SIN_MAS.includes(codigo))
  const raros = lista.filter(cierre => !enSegundoPlano(cierre))
  sumarConsumo({
    cierresFondo: lista.length - raros.length,
    fallosApp: raros.filter(({ codigo }) => ROTA.includes(codigo)).length,
  })
  for (const cierre of raros.slice(0, COMO_MUCHO)) await mandarReporte(reporteDe(cierre, informe))
}

function reporteDe(cierre: Cierre, informe: InformeCierres): ReporteFallo {
  const { motivo, importancia, descripcion, proceso, traza, pssKb, rssKb } = cierre
  const { modelo, android, pocaRam, webview, memoria } = informe
  const dos = '2-digit'
  const hora = new Date(cierre.cuando).toLocaleString('es-VE', {
    day: dos,
    month: dos,
    hour: dos,
    minute: dos,
  })
  const mb = (kb: number) => `${Math.round(kb / 1024)} MB`
  const lineas = [
    `Teléfono: ${modelo} · Android API ${android}${pocaRam ? ' · Android lo marca de poca RAM' : ''}`,
    `Versión web: ${versionWeb}${webview && ` · ${webview}`}`,
    memoria && `Al abrir la app, ${memoria}`,
    `Proceso: ${proceso} · memoria ${mb(pssKb)} (PSS), ${mb(rssKb)} (RSS)`,
    traza && `\nVolcado al colgarse (cabecera, hilo principal, WebView y Agora):\n${traza}`,
  ]
  return {
    texto: recortar(
      [`[automático] Android: ${motivo}`, hora, importancia, descripcion].filter(Boolean).join(' · '),
      2000,
    ),
    parte: recortar(lineas.filter(Boolean).join('\n'), 4000),
    cuando: Date.now(),
  }
}
