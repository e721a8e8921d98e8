import { useEffect } from 'react'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { usarAbiertos } from '../../shell/capas/atras.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { abrirCapa, usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { hayAlgoDelante } from '../primerosPasos/hayAlgoDelante.ts'
import { usarHayPregunta } from '../primerosPasos/teDespierto.ts'
import { tocaTutorialAlarma } from '../tutoriales/vistos.ts'

const Tutoriales = aparte<{ abierto: string; onCerrar?: () => void }>(
  async () => (await import('../tutoriales/Tutoriales.tsx')).Tutoriales,
  () => null,
)

const MIRANDO_HOY_MS = 3500

export function abrirTutoriales() {
  abrirCapa('tutorial', 'centro')
}

/** Los grabados; mientras no hay ninguno, los dibujados. */
export function abrirAyuda() {
  abrirCapa('tutorial', configuracion.tutoriales ? 'videos' : 'centro')
}

export function CapaTutoriales() {
  const abierto = usarCapas(({ tutorial }) => tutorial)
  const enHoy = usarNavegacion(({ pantalla }) => pantalla === 'hoy')
  const libre = usarAbiertos(abiertos => abiertos.length === 0)
  const hayPregunta = usarHayPregunta()

  // Quien aún no tiene ninguna alarma suya ve primero su día, y después cómo se crea.
  useEffect(() => {
    if (!enHoy || !libre || hayPregunta || !tocaTutorialAlarma(leerDocumento())) return
    const reloj = setTimeout(() => {
      if (!hayAlgoDelante() && tocaTutorialAlarma(leerDocumento())) abrirCapa('tutorial', 'alarma')
    }, MIRANDO_HOY_MS)
    return () => clearTimeout(reloj)
  }, [enHoy, libre, hayPregunta])

  return abierto ? <Tutoriales abierto={abierto} /> : null
}
