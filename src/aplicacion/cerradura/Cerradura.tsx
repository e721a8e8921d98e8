import { Capacitor } from '@capacitor/core'
import { useEffect, useState } from 'react'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { usarLlamadaALaVista } from '../capas/CapaLlamada.tsx'
import { tocaCerradura } from './llave.ts'
import { PantallaCerradura } from './PantallaCerradura.tsx'
import { abrirPuerta } from './puerta.ts'

/** En un navegador no hay nada que desinstalar. */
const PIE = Capacitor.isNativePlatform()
  ? 'Si lo olvidas, se borra desinstalando la app — y con ella todo lo que has escrito. Elige uno que no se te vaya.'
  : 'Si lo olvidas, se borra con los datos que el navegador guarda de esta página — y con ellos todo lo que has escrito. Elige uno que no se te vaya.'

/** Al abrir la aplicación está cerrada para todo el que tiene código, y aquí se ve si hace falta ponerlo. */
export function Cerradura() {
  const [toca] = useState(tocaCerradura)
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const llaman = usarLlamadaALaVista() !== undefined
  useEffect(() => {
    if (!toca) abrirPuerta()
  }, [toca])
  // La alarma que suena, o quien llama, va delante: el código espera.
  if (!toca || suena || llaman) return null
  return <PantallaCerradura onAbrir={abrirPuerta} pie={PIE} />
}
