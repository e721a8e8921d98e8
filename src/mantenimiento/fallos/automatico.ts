import { Capacitor } from '@capacitor/core'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { nube } from '../../nube/nube.ts'
import { alAnotarFallo, type FalloAnotado } from '../../shell/fallos.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { recortar } from '../../shell/textos.ts'
import { sumarConsumo } from '../../shell/uso.ts'
import { versionWeb } from '../identidad.ts'
import { sinPalabras } from './sinPalabras.ts'

/** Un documento de `fallos`: lo lee quien lleva la aplicación. */
export interface ReporteFallo {
  texto: string
  parte: string
  cuando: number
}

const CLAVE = 'pradelo.fallos.auto'
const SIN_MANDAR = 'pradelo.fallos.sinMandar'
const AL_DIA = 5

/** Desde ahora, lo que falla llega a quien lo arregla; también lo que falló sin red, cuando vuelve. */
export function recogerFallos() {
  alAnotarFallo(contarFallo)
  mandarPendientes()
  addEventListener('online', mandarPendientes)
}

/** Lo mismo en el mismo sitio se cuenta una vez al día, y cinco cosas como mucho. */
export function contarFallo({ error, lugar }: FalloAnotado) {
  sumarConsumo({ fallosApp: 1 })
  const fallo = error instanceof Error ? error : new Error(String(error))
  const suyo = leerDocumento()
  const firma = sinPalabras(recortar(`${fallo.name}: ${fallo.message}`, 300), suyo)

  const clave = `${lugar}|${firma}`
  const dia = new Date().toDateString()
  const apuntado = leerLocalJson<{ dia?: string; vistos?: string[] }>(CLAVE, {})
  const vistos = (apuntado.dia === dia && apuntado.vistos) || []
  if (vistos.includes(clave) || vistos.length >= AL_DIA) return
  guardarLocal(CLAVE, JSON.stringify({ dia, vistos: [...vistos, clave] }))

  const { pathname, hash } = location
  mandarReporte({
    texto: recortar(`[automático] ${firma}\n\n${pilaDe(fallo)}`, 2000),
    parte: recortar(
      [
        `Versión web: ${versionWeb}`,
        `Plataforma: ${Capacitor.getPlatform()}`,
        `Dónde: ${lugar}`,
        `Pantalla: ${pathname}${hash}`,
        recortar(`Navegador: ${navigator.userAgent}`, 300),
      ].join('\n'),
      4000,
    ),
    cuando: Date.now(),
  })
}

/** Por dónde pasó el código. Lo que no es un sitio del código es otra vez el mensaje. */
function pilaDe({ stack = '' }: Error): string {
  const pasos = stack.split('\n').filter(linea => /:\d+:\d+\)?$/.test(linea))
  return recortar(pasos.slice(0, 8).join('\n'), 1200)
}

/** Lo escribe en la base; si no se puede, espera en el teléfono a que vuelva la red. */
export async function mandarReporte(reporte: ReporteFallo) {
  try {
    const { bd, addDoc, collection } = await nube()
    await addDoc(collection(bd, 'fallos'), { ...reporte })
  } catch {
    const esperan = leerLocalJson<ReporteFallo[]>(SIN_MANDAR, [])
    guardarLocal(SIN_MANDAR, JSON.stringify([...esperan, reporte].slice(-AL_DIA)))
  }
}

function mandarPendientes() {
  const esperan = leerLocalJson<ReporteFallo[]>(SIN_MANDAR, [])
  guardarLocal(SIN_MANDAR, null)
  for (const reporte of esperan) mandarReporte(reporte)
}
