/*
 * Rings the community from inside the room and reports the outcome. One function serves both the
 * big button, which calls everybody, and the picker, which passes a list of chosen people; the
 * llamando flag disables the button and is handed to the picker while a call is in progress.
 * Somebody outside the call is offered to join first, and sees neither the call button nor the
 * picker.
 */
import { useState } from 'react'
import { InvitarALaSala } from '../../comunidad/comunidades/InvitarALaSala.tsx'
import { cuantosMiembros } from '../../comunidad/comunidades/membresia.ts'
import { InformeDeLlamada } from '../../comunidad/llamada/InformeDeLlamada.tsx'
import { LlamarAAlgunos } from '../../comunidad/llamada/LlamarAAlgunos.tsx'
import { llamarALaComunidad, type ResultadoLlamada } from '../../comunidad/llamada/llamar.ts'
import { cambiar, comunidadDe, enSala, estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { unirme } from '../../salas/enSala/fases.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { HojaSala } from './HojaSala.tsx'

const NADIE =
  'Nadie se ha apuntado todavía a la comunidad. Que entren en ella desde Juntos; entonces sí se les podrá llamar.'

/** Llama a los que faltan, y dice la verdad de cada uno: a quién le sonó y a quién no. */
export function HojaLlamar() {
  const comunidad = usarEnSala(comunidadDe)
  const dentro = usarEnSala(estaDentro)
  const gente = usarEnSala(({ gente }) => gente)
  const yo = usarEnSala(({ yo }) => yo.uid)
  const [llamando, setLlamando] = useState(false)
  const [resultado, setResultado] = useState<ResultadoLlamada>()

  // Without solo the whole community is called. The button wraps this in an arrow function,
  // because otherwise the click event would arrive as solo.
  async function llamar(solo?: string[]) {
    setLlamando(true)
    setResultado(undefined)
    // Read from the store when the call starts, so the channel and name stay the same across the
    // awaits below.
    const { canal, ficha } = enSala.getState()
    // The member count is asked for only when calling everybody: with 0 members nothing is sent
    // and NADIE is the reason shown. An empty room name, as well as a missing one, becomes
    // «Devocional».
    setResultado(
      !solo && (await cuantosMiembros(comunidad.id)) === 0
        ? { enviado: false, porque: NADIE }
        : await llamarALaComunidad(canal, ficha?.nombre || 'Devocional', comunidad.id, solo),
    )
    setLlamando(false)
  }

  return (
    <HojaSala nombre="Llamar a la comunidad">
      <h2 className="titulo">Llamar a la comunidad</h2>
      <p className="nota">
        Le suena a quien tiene Pradelo abierto, o su teléfono apuntado. Si ya le suena una alarma o está en
        otra sala, no.
      </p>
      {dentro ? (
        <Boton variante="fuerte" ancho className="mt-5" deshabilitado={llamando} onClick={() => llamar()}>
          {llamando ? 'Llamando…' : 'Llamar a la comunidad'}
        </Boton>
      ) : (
        // Quien llama recibe a los que vienen.
        <Boton ancho className="mt-5" onClick={() => cambiar(unirme)}>
          Únete antes a la llamada
        </Boton>
      )}
      {resultado && <InformeDeLlamada llamada={resultado} />}
      {dentro && (
        <Desplegable id="llamar-a-algunos" titulo="Llamar sólo a algunos">
          <LlamarAAlgunos
            comunidad={comunidad.id}
            dentro={[yo, ...gente.map(({ uid }) => uid)]}
            llamando={llamando}
            onLlamar={llamar}
          />
        </Desplegable>
      )}
      <div className="lista corta mt-3">
        <InvitarALaSala comunidad={comunidad} />
      </div>
    </HojaSala>
  )
}
