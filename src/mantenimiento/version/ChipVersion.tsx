/*
 * Shows a button with the running version and, a moment after mounting, whether there is another.
 * mirar asks once per mount, and its answer picks the colour, the text and what a tap does: a new
 * version fires the search event, anything else opens HojaTuApp. The glow of a version just put on
 * ends at finDelBrillo, which lives outside the component and so survives a remount.
 */
import { Capacitor } from '@capacitor/core'
import { useEffect, useState } from 'react'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { fechaCorta, fechaWeb, nombreInstalado } from '../identidad.ts'
import { versionRecienEstrenada } from './estreno.ts'
import { HojaTuApp } from './HojaTuApp.tsx'
import { hayVersionNueva, porQueNoSeActualizo, versionActual } from './versiones.ts'

/** Primero se pinta Hoy. */
const HASTA_MIRAR_MS = 1200
const BRILLO_MS = 10_000

/** Hasta cuándo brilla la versión recién estrenada, aunque mientras tanto se cambie de pantalla. */
let finDelBrillo = 0

type Mirado = { estado: 'al-dia' | 'oculto' } | { estado: 'nueva'; nombre: string }

async function mirar(): Promise<Mirado> {
  if (!Capacitor.isNativePlatform()) {
    const { nueva, seSabe } = await versionActual()
    if (nueva) return { estado: 'nueva', nombre: nueva }
    return { estado: seSabe ? 'al-dia' : 'oculto' }
  }
  const oferta = await hayVersionNueva(true)
  // No offer can also mean that something stood in the way; «Actualizada» would then be a false
  // claim, so the state is oculto.
  if (!oferta) return { estado: porQueNoSeActualizo() ? 'oculto' : 'al-dia' }
  return { estado: 'nueva', nombre: (oferta.tipo === 'apk' ? oferta.version : oferta.codigo).nombre ?? '' }
}

/** Arriba en Hoy: qué versión corre, y si ya hay otra. Hasta que se sabe sólo guarda el sitio. */
export function ChipVersion() {
  const [mirado, setMirado] = useState<Mirado>()
  const [brilla, setBrilla] = useState(false)
  const [abierta, setAbierta] = useState(false)

  useEffect(() => {
    let vivo = true
    const reloj = setTimeout(async () => {
      const mirado = await mirar().catch((): Mirado => ({ estado: 'oculto' }))
      // clearTimeout can't stop a mirar already under way, so its late answer is dropped here.
      if (!vivo) return
      setMirado(mirado)
      if (mirado.estado !== 'al-dia') return
      // Asking marks the version as seen, so the answer is true just once per version. It comes
      // after the al-dia check so that the glow isn't spent while another text shows.
      if (versionRecienEstrenada()) {
        finDelBrillo = Date.now() + BRILLO_MS
        hacerVibrar([10, 40, 10])
      }
      // After leaving and coming back 4 seconds into the glow, the 1.2-second wait leaves at most
      // 4.8 of its 10 seconds.
      setBrilla(finDelBrillo > Date.now())
    }, HASTA_MIRAR_MS)
    return () => {
      vivo = false
      clearTimeout(reloj)
    }
  }, [])

  useEffect(() => {
    if (!brilla) return
    // The last argument reaches setBrilla, so it is called with false.
    const reloj = setTimeout(setBrilla, finDelBrillo - Date.now(), false)
    return () => clearTimeout(reloj)
  }, [brilla])

  function tocar() {
    if (mirado?.estado === 'nueva') return void dispatchEvent(new Event('pradelo:buscar-actualizacion'))
    if (mirado?.estado === 'al-dia') {
      // Without this zero, the next mount would glow again for whatever time was left.
      finDelBrillo = 0
      setBrilla(false)
      hacerVibrar(8)
    }
    setAbierta(true)
  }

  if (!mirado) return <div className="version" />
  const { color, texto, alTocar } = comoSeDice(mirado, brilla)
  const late = brilla || mirado.estado === 'nueva'
  return (
    <>
      <button type="button" className="version toque" onClick={tocar}>
        <span className={`size-2 flex-none rounded-todo ${color} ${late ? 'respira' : ''}`} />
        {texto}
        <span className="oculto">. Toca para {alTocar}</span>
      </button>
      {abierta && <HojaTuApp onCerrar={() => setAbierta(false)} />}
    </>
  )
}

function comoSeDice(mirado: Mirado, brilla: boolean) {
  const fecha = fechaWeb ? fechaCorta(fechaWeb) : ''
  const conFecha = fecha && ` · ${fecha}`
  if (mirado.estado === 'nueva') {
    const { nombre } = mirado
    return {
      color: 'bg-acento-tinta',
      texto: `Actualiza${nombre && ` a la ${nombre}`} ⬆️`,
      alTocar: 'actualizar',
    }
  }
  if (mirado.estado === 'oculto')
    return {
      color: 'bg-trazo',
      texto: `Pradelo (${nombreInstalado})${conFecha}`,
      alTocar: 'ver tu versión y el historial',
    }
  return {
    color: 'bg-logro',
    texto: `Actualizada (${nombreInstalado})${conFecha} ✓${brilla ? ' · Toca y mira lo nuevo ✨' : ''}`,
    alTocar: 'ver lo nuevo y el historial',
  }
}
