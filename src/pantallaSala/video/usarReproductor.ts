import { useEffect, useRef, useState } from 'react'
import { llevaElVideo } from '../../salas/direccion/quien.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { cargarYoutube } from './cargarYoutube.ts'
import { reproductorMp4 } from './reproductorMp4.ts'
import { seguirLaSala, type Vista } from './seguirLaSala.ts'

interface Opciones {
  /** Apagado no se trae nada. */
  encendido: boolean
  /** De 0 a 100. */
  volumen: number
}

/** El reproductor del vídeo de la sala, en `sitio`. Es uno por vídeo, y otro si quien lo ve empieza a dirigirlo. */
export function usarReproductor({ id, mp4 }: VideoDeSala, { encendido, volumen }: Opciones) {
  const dirijo = usarEnSala(llevaElVideo)
  const caja = useRef<HTMLDivElement>(null)
  const sitio = useRef<HTMLDivElement>(null)
  const mando = useRef<ReturnType<typeof seguirLaSala>>(undefined)
  const elegido = useRef(volumen)
  const [vista, setVista] = useState<Vista>({})
  const [intento, setIntento] = useState(0)

  useEffect(() => {
    elegido.current = volumen
    mando.current?.ponerVolumen(volumen)
  }, [volumen])

  // Lo que deja de verse calla en el momento, y lo que vuelve alcanza a los demás.
  useEffect(() => {
    const vista = new IntersectionObserver(() => mando.current?.mirar())
    vista.observe(caja.current!)
    return () => vista.disconnect()
  }, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: quien empieza a dirigir, o lo intenta otra vez, estrena otro.
  useEffect(() => {
    if (!encendido) return
    let sigue = true
    const decir = (nueva: Vista) => sigue && setVista(antes => ({ ...antes, ...nueva }))
    const api = mp4
      ? Promise.resolve(reproductorMp4(new URL(mp4, configuracion.sitio).href))
      : cargarYoutube()
    api.then(
      api => {
        if (!sigue) return
        const hueco = document.createElement('div')
        sitio.current!.replaceChildren(hueco)
        mando.current = seguirLaSala(api, {
          caja: caja.current!,
          sitio: hueco,
          volumen: () => elegido.current,
          decir,
        })
      },
      () => decir({ fallo: 'No se pudo cargar YouTube. Mira tu conexión y vuelve a probar.' }),
    )
    return () => {
      sigue = false
      mando.current?.soltar()
      mando.current = undefined
      setVista({})
    }
  }, [id, mp4, dirijo, encendido, intento])

  return {
    caja,
    sitio,
    vista,
    dirijo,
    /** Dice si hacía falta. */
    empezar: () => mando.current?.empezar() ?? false,
    reintentar: () => setIntento(vez => vez + 1),
  }
}
