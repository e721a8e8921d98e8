import { useEffect } from 'react'
import { claveDeFecha } from '../shell/fechas.ts'
import { cambiarBiblia } from './cambiarBiblia.ts'

const LEYO_BIBLIA = 'pradelo:leyo-biblia'
const DIAS_GUARDADOS = 800

let ultimoAviso = ''

/** Lo dice cualquier sitio donde se lee la Biblia; cuenta una vez al día. */
export function contarLecturaBiblica() {
  const hoy = claveDeFecha(new Date())
  if (hoy === ultimoAviso) return
  ultimoAviso = hoy
  dispatchEvent(new Event(LEYO_BIBLIA))
}

/** Apunta en el documento los días en que se leyó. */
export function usarLecturaBiblica() {
  useEffect(() => {
    addEventListener(LEYO_BIBLIA, apuntarLectura)
    return () => removeEventListener(LEYO_BIBLIA, apuntarLectura)
  }, [])
}

function apuntarLectura() {
  const hoy = claveDeFecha(new Date())
  cambiarBiblia(biblia =>
    biblia.leidos.includes(hoy)
      ? biblia
      : { ...biblia, leidos: [...biblia.leidos, hoy].slice(-DIAS_GUARDADOS) },
  )
}
