import { Capacitor } from '@capacitor/core'
import { useEffect, useEffectEvent, useState } from 'react'
import { moderaba } from '../../personas/cuenta/moderar.ts'
import { fechaCorta, fechaWeb, nombreInstalado, nombreNativo } from '../identidad.ts'
import { apuntarEstreno, recogerEstreno } from './estreno.ts'
import { instalar, type PasoDeInstalar } from './instalador.ts'
import { ultimaPublicada } from './manifiesto.ts'
import { hayOtraPagina, traerOtraPagina } from './pagina.ts'
import {
  type ActualizacionDisponible,
  aplicarCodigo,
  confirmarArranque,
  hayVersionNueva,
  loPublicado,
  porQueNoSeActualizo,
  puedoRecargarAhora,
} from './versiones.ts'

declare global {
  interface WindowEventMap {
    'pradelo:buscar-actualizacion': Event
  }
}

export type EstadoDeActualizacion = 'quieto' | 'poniendo' | PasoDeInstalar

/** Recién abierta, o al volver después de un rato, nadie tiene aún nada entre manos: el código se cambia solo. */
const RECIEN_ABIERTA_MS = 20_000
const AUSENCIA_MS = 30_000
/** En el navegador, cuando además se iba a volver a Hoy (aplicacion/navegacion/usarVueltaAHoy.ts). */
const AUSENCIA_WEB_MS = 120_000
const MENSAJE_MS = 6000

/** La oferta que se dejó para luego: vuelve si la persona la busca, o al abrir la aplicación otra vez. */
let descartada = ''
const claveDe = (oferta: ActualizacionDisponible) =>
  oferta.tipo === 'apk' ? `apk-${oferta.version.codigo}` : oferta.codigo.version

/** Busca la versión nueva y la pone cuando no estorba; si no, la ofrece. `libre`: nada que recargar interrumpiría. */
export function usarActualizacion(libre: boolean) {
  const [estado, setEstado] = useState<EstadoDeActualizacion>('quieto')
  const [oferta, setOferta] = useState<ActualizacionDisponible | null>(null)
  const [bajado, setBajado] = useState(0)
  const [mensaje, setMensaje] = useState('')
  const [estreno, setEstreno] = useState(recogerEstreno)
  const [modera, setModera] = useState<boolean>()
  const [base, setBase] = useState<string | null>(null)
  const sigueLibre = useEffectEvent(() => libre)

  const nadaSePierde = async () => sigueLibre() && (await puedoRecargarAhora()) && sigueLibre()

  const revisar = useEffectEvent(async (ausencia: number) => {
    if (!Capacitor.isNativePlatform()) {
      // Sólo al volver, y si ya estaba guardada: la que llega después se abre la próxima vez.
      if (ausencia > AUSENCIA_WEB_MS && (await hayOtraPagina()) && (await nadaSePierde())) location.reload()
      else await traerOtraPagina().catch(() => {})
      return
    }
    const buenMomento = performance.now() < RECIEN_ABIERTA_MS || ausencia >= AUSENCIA_MS
    const nueva = await hayVersionNueva()
    if (!nueva) return
    if (nueva.tipo === 'codigo' && buenMomento && (await nadaSePierde())) {
      setOferta(nueva)
      await poner(nueva)
    } else if (claveDe(nueva) !== descartada) setOferta(nueva)
  })

  const buscar = useEffectEvent(async () => {
    setMensaje(BUSCANDO)
    if (!Capacitor.isNativePlatform()) return setMensaje(await buscarPagina(nadaSePierde))
    const nueva = await hayVersionNueva(true)
    setMensaje(nueva ? '' : (porQueNoSeActualizo() ?? alDia()))
    if (nueva) setOferta(nueva)
  })

  useEffect(() => {
    confirmarArranque()
    nombreNativo().then(setBase)
    moderaba().then(setModera, () => setModera(false))
    revisar(0)

    let desde = Number.POSITIVE_INFINITY
    const alCambiar = () => {
      if (!document.hidden) revisar(Date.now() - desde)
      desde = document.hidden ? Date.now() : Number.POSITIVE_INFINITY
    }
    document.addEventListener('visibilitychange', alCambiar)
    addEventListener('pradelo:buscar-actualizacion', buscar)
    return () => {
      document.removeEventListener('visibilitychange', alCambiar)
      removeEventListener('pradelo:buscar-actualizacion', buscar)
    }
  }, [])

  useEffect(() => {
    if (!mensaje || mensaje === BUSCANDO) return
    const reloj = setTimeout(setMensaje, MENSAJE_MS, '')
    return () => clearTimeout(reloj)
  }, [mensaje])

  async function poner({ codigo, bundleId }: Extract<ActualizacionDisponible, { tipo: 'codigo' }>) {
    setEstado('poniendo')
    apuntarEstreno(codigo)
    await aplicarCodigo(bundleId, codigo.version).catch(() => setEstado('fallo'))
  }

  async function actualizar() {
    if (oferta?.tipo === 'codigo') await poner(oferta)
    if (oferta?.tipo !== 'apk') return
    const paso = await instalar(oferta.version.enlace ?? '', pct => {
      setEstado('bajando')
      setBajado(pct)
    })
    setEstado(paso)
  }

  function dejarParaLuego() {
    if (oferta) descartada = claveDe(oferta)
    setOferta(null)
    setEstado('quieto')
  }

  return {
    estado,
    oferta,
    bajado,
    mensaje,
    estreno,
    modera,
    base,
    actualizar,
    dejarParaLuego,
    cerrarEstreno: () => setEstreno(null),
  }
}

const BUSCANDO = '🔎 Buscando la versión nueva…'

function alDia(): string {
  const fecha = fechaWeb ? `, del ${fechaCorta(fechaWeb)}` : ''
  return `✓ Ya tienes la última versión de Pradelo (${nombreInstalado}${fecha}). No hace falta hacer nada.`
}

/** En el navegador, quien la busca la tiene enseguida: basta recargar. Responde lo que se le dice si no se recarga. */
async function buscarPagina(nadaSePierde: () => Promise<boolean>): Promise<string> {
  const [guardada, publicada] = await Promise.all([traerOtraPagina().catch(() => false), ultimaPublicada()])
  if (!publicada) return 'No se pudo preguntar si hay versión nueva (sin conexión).'
  const otra = loPublicado(publicada)
  if (!guardada) {
    const esNueva = Date.parse(otra?.publicado ?? '') > fechaWeb
    if (!esNueva) return alDia()
    // Al recargar se abriría otra vez la que está guardada.
    if (navigator.serviceWorker?.controller)
      return `Hay una versión nueva (la ${otra?.nombre}), pero no se pudo bajar: prueba en un rato.`
  }
  if (!(await nadaSePierde()))
    return 'La versión nueva ya está guardada: se pondrá la próxima vez que abras Pradelo.'
  if (otra) apuntarEstreno(otra)
  location.reload()
  return BUSCANDO
}
