import { useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { cambiarCampana } from '../../salas/comentario/mandos.ts'
import { momentoDeCampana, paraQueSuene } from '../../salas/enSala/campana.ts'
import { enSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { HojaSala } from './HojaSala.tsx'
import { LoDecidido } from './LoDecidido.tsx'

/** Lo que tarda en llegar a los demás. */
const YA_MS = 1500

/** La hora a la que suena, suave, en el teléfono de todos: se acabó el tiempo de comentar. */
export function HojaCampana() {
  const campana = usarEnSala(({ ficha }) => ficha?.campana)
  const suena = usarEnSala(({ ficha }) => ficha && momentoDeCampana(ficha))
  const fin = usarEnSala(({ fin }) => fin ?? '')
  const [escrita, setEscrita] = useState<string>()
  const [falta, setFalta] = useState('')
  const hora = escrita ?? (campana ? horaDe(campana.cuando) : fin)
  const activa = campana?.activa === true

  /** Mientras se escribe pasa por horas que nadie quiso: se pone al acabar, y nunca una que ya pasó. */
  function poner(encendida: boolean) {
    const cuando = momentoDeHoy(hora)
    const pasada = encendida && cuando !== undefined && cuando <= ahoraServidor()
    setFalta(
      cuando === undefined ? 'Pon primero la hora de la campana.' : pasada ? 'Esa hora de hoy ya pasó.' : '',
    )
    if (cuando === undefined || pasada) return
    setEscrita(undefined)
    void cambiarCampana(cuando, encendida)
  }

  function sonarYa() {
    const { ficha } = enSala.getState()
    const cuando = ficha && paraQueSuene(ficha, ahoraServidor() + YA_MS)
    setFalta(cuando ? '' : 'Se acaba de dar más tiempo para comentar: la campana espera a que pase.')
    if (cuando) void cambiarCampana(cuando)
  }

  return (
    <HojaSala nombre="La campana">
      <h2 className="titulo">La campana</h2>
      <p className="nota">
        A esa hora suena suave en el móvil de todos: se acabó el tiempo, a cerrar el comentario.
      </p>
      <label className="micros-abiertos">
        Hora de la campana
        <input
          type="time"
          className="entrada hora-de-campana"
          value={hora}
          onInput={({ currentTarget }) => setEscrita(currentTarget.value)}
          onBlur={() => escrita !== undefined && activa && poner(true)}
        />
      </label>
      <Interruptor encendido={activa} alCambiar={poner}>
        <b>{activa ? 'Encendida' : 'Apagada'}</b>
        <small>{comoEsta(suena)}</small>
      </Interruptor>
      <p className="perdido" role="alert">
        {falta}
      </p>
      <LoDecidido />
      <Boton ancho className="mt-5" onClick={sonarYa}>
        Sonar ahora
      </Boton>
    </HojaSala>
  )
}

/** Con el tiempo que se dé de más a quien comenta. */
function comoEsta(suena?: number | null): string {
  if (!suena) return 'Hoy no suena.'
  return suena > ahoraServidor()
    ? `Sonará a las ${horaDe(suena)} en el móvil de todos los que estén dentro.`
    : `Sonó a las ${horaDe(suena)}. Pon otra hora si hace falta.`
}

function momentoDeHoy(hora: string): number | undefined {
  if (!hora) return undefined
  const [horas, minutos] = hora.split(':').map(Number)
  return new Date(ahoraServidor()).setHours(horas, minutos, 0, 0)
}
