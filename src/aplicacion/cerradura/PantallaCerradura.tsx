import './cerradura.css'
import Delete from 'lucide-react/icons/delete'
import Fingerprint from 'lucide-react/icons/fingerprint-pattern'
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { retenerFoco } from '../../shell/capas/foco.ts'
import { Portal } from '../../shell/capas/Portal.tsx'
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { comprobarCodigo, DIGITOS_CODIGO, segundosDeEspera, textoDeEspera } from './codigo.ts'
import { comprobarHuella, huellaActivada, huellaDisponible } from './huella.ts'

interface Props {
  onAbrir: () => void
  titulo?: string
  pie?: string
}

const ERROR_MS = 550

/** Lo único que se ve de la aplicación hasta que alguien pone el código o la huella. */
export function PantallaCerradura({ onAbrir, titulo = 'Tu código', pie }: Props) {
  const [digitos, setDigitos] = useState('')
  const [mal, setMal] = useState(false)
  const [fallos, setFallos] = useState(0)
  const espera = usarSegundo(() => segundosDeEspera())
  const conHuella = usarHuella(onAbrir)
  const abrir = useEffectEvent(onAbrir)

  useEffect(() => {
    if (digitos.length < DIGITOS_CODIGO) return
    let reloj: ReturnType<typeof setTimeout> | undefined
    let sigue = true
    comprobarCodigo(digitos).then(esEse => {
      if (!sigue) return
      if (esEse) return abrir()
      setMal(true)
      setFallos(cuantos => cuantos + 1)
      reloj = setTimeout(() => {
        setMal(false)
        setDigitos('')
      }, ERROR_MS)
    })
    return () => {
      sigue = false
      clearTimeout(reloj)
    }
  }, [digitos])

  function poner(digito: string) {
    if (!mal && espera === 0) setDigitos(puestos => (puestos + digito).slice(0, DIGITOS_CODIGO))
  }
  function borrar() {
    if (!mal) setDigitos(puestos => puestos.slice(0, -1))
  }
  const alTeclear = useEffectEvent((evento: KeyboardEvent) => {
    if (/^\d$/.test(evento.key)) poner(evento.key)
    else if (evento.key === 'Backspace') borrar()
    // Detrás puede haber algo abierto, y Escape lo cerraría sin que se viera.
    else if (evento.key === 'Escape') evento.preventDefault()
  })
  useEffect(() => {
    addEventListener('keydown', alTeclear, { capture: true })
    return () => removeEventListener('keydown', alTeclear, { capture: true })
  }, [])

  return (
    <Portal>
      <section
        className="pantalla cerradura outline-none"
        role="dialog"
        aria-modal="true"
        aria-label={titulo}
        tabIndex={-1}
        ref={retenerFoco}
      >
        <h1 className="titulo">{titulo}</h1>
        <p
          className={mal ? 'cifras-puestas mal' : 'cifras-puestas'}
          role="img"
          aria-label={`${digitos.length} de ${DIGITOS_CODIGO}`}
        >
          {Array.from({ length: DIGITOS_CODIGO }, (_, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: los puntos no cambian de sitio.
            <i key={i} className={i < digitos.length ? 'puesto' : undefined} />
          ))}
        </p>
        <p className="nota" role="status">
          {queSeDice({ mal, espera, fallos })}
        </p>
        <div className="teclas">
          {[...'123456789'].map(digito => (
            <TeclaCodigo key={digito} onClick={() => poner(digito)}>
              {digito}
            </TeclaCodigo>
          ))}
          {conHuella ? (
            <TeclaCodigo etiqueta="Usar la huella" onClick={conHuella}>
              <Fingerprint />
            </TeclaCodigo>
          ) : (
            <span />
          )}
          <TeclaCodigo onClick={() => poner('0')}>0</TeclaCodigo>
          <TeclaCodigo etiqueta="Borrar el último número" onClick={borrar}>
            <Delete />
          </TeclaCodigo>
        </div>
        {pie && <p className="nota">{pie}</p>}
      </section>
    </Portal>
  )
}

function queSeDice({ mal, espera, fallos }: { mal: boolean; espera: number; fallos: number }): string {
  if (mal) return 'Ese no es.'
  if (espera > 0) return textoDeEspera(espera)
  return fallos >= 3 ? 'Tómate un segundo.' : ''
}

interface PropsTecla {
  children: ReactNode
  etiqueta?: string
  onClick: () => void
}

function TeclaCodigo({ children, etiqueta, onClick }: PropsTecla) {
  return (
    <button type="button" className="toque" aria-label={etiqueta} onClick={onClick}>
      {children}
    </button>
  )
}

/** La pide al aparecer. Devuelve cómo pedirla otra vez, si este teléfono la tiene. */
function usarHuella(onAbrir: () => void): (() => void) | undefined {
  const [hay, setHay] = useState(false)
  const aqui = useRef(true)
  const pedir = useEffectEvent(async () => {
    if ((await comprobarHuella()) && aqui.current) onAbrir()
  })
  useEffect(() => {
    aqui.current = true
    if (huellaActivada()) {
      huellaDisponible().then(disponible => {
        if (!disponible || !aqui.current) return
        setHay(true)
        pedir()
      })
    }
    return () => {
      aqui.current = false
    }
  }, [])
  return hay ? pedir : undefined
}
