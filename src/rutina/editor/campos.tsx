import './campos.css'
import { type ChangeEvent, useState } from 'react'
import { ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { leerHora } from './leerHora.ts'

/** Mientras se escribe manda lo escrito, aunque todavía no valga; al salir queda lo último que valió. */
function usarEscrito<T>(valor: string, leer: (texto: string) => T | null, alCambiar: (valor: T) => void) {
  const [escrito, setEscrito] = useState<string | null>(null)
  return {
    value: escrito ?? valor,
    onChange({ target }: ChangeEvent<HTMLInputElement>) {
      setEscrito(target.value)
      const leido = leer(target.value)
      if (leido !== null) alCambiar(leido)
    },
    onBlur: () => setEscrito(null),
  }
}

interface PropsHora {
  hora: string
  duracionMin: number
  alCambiar: (cambio: { hora?: string; duracionMin?: number }) => void
}

/** La hora, en grande, y cuánto dura. */
export function CampoTiempo({ hora, duracionMin, alCambiar }: PropsHora) {
  return (
    <div className="tiempo">
      <ConEtiqueta etiqueta="Hora">
        <CampoHora hora={hora} alCambiar={hora => alCambiar({ hora })} />
      </ConEtiqueta>
      <ConEtiqueta etiqueta="Duración (min)">
        <CampoDuracion minutos={duracionMin} alCambiar={duracionMin => alCambiar({ duracionMin })} />
      </ConEtiqueta>
    </div>
  )
}

/**
 * Con el dedo, el reloj del propio teléfono. Con teclado se escribe: el campo de hora del navegador pone AM y PM
 * según su idioma, y no hay modo de pedirle las 24 horas.
 */
export function CampoHora({ hora, alCambiar }: { hora: string; alCambiar: (hora: string) => void }) {
  const campo = usarEscrito(hora, leerHora, alCambiar)
  if (!matchMedia('(pointer: coarse)').matches) {
    return (
      <Entrada {...campo} className="reloj" inputMode="numeric" onFocus={({ target }) => target.select()} />
    )
  }
  return (
    <span className="del-telefono">
      <Entrada {...campo} className="reloj" type="time" required />
      <span className="entrada reloj" aria-hidden="true">
        {hora}
      </span>
    </span>
  )
}

function CampoDuracion({ minutos, alCambiar }: { minutos: number; alCambiar: (minutos: number) => void }) {
  const leer = (texto: string) => Math.max(5, Math.round(Number(texto)))
  return (
    <Entrada
      {...usarEscrito(String(minutos), leer, alCambiar)}
      type="number"
      inputMode="numeric"
      min={5}
      step={5}
    />
  )
}

interface PropsFecha {
  /** Qué fecha es. */
  nombre: string
  fecha: string
  /** Antes de este día no se puede. */
  desde: string
  /** Si es lo elegido entre las opciones que tiene al lado. */
  elegida?: boolean
  alCambiar: (fecha: string) => void
}

/** El calendario del propio teléfono, detrás de una opción que se lee como 05/01/2027 en todos. */
export function CampoFecha({ nombre, fecha, desde, elegida = true, alCambiar }: PropsFecha) {
  const leer = (texto: string) => (texto >= desde ? texto : null)
  return (
    <span className="del-telefono fecha toque" data-elegida={elegida}>
      <input
        {...usarEscrito(fecha, leer, alCambiar)}
        type="date"
        aria-label={nombre}
        min={desde}
        max="9999-12-31"
        required
      />
      <span aria-hidden="true">{fecha.split('-').reverse().join('/')}</span>
    </span>
  )
}
