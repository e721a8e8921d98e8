import { useState } from 'react'
import { InvitarALaSala } from '../../comunidad/comunidades/InvitarALaSala.tsx'
import { cuantosMiembros } from '../../comunidad/comunidades/membresia.ts'
import { InformeDeLlamada } from '../../comunidad/timbre/InformeDeLlamada.tsx'
import { llamarALaComunidad, type ResultadoLlamada } from '../../comunidad/timbre/llamar.ts'
import { cambiar, comunidadDe, enSala, estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { unirme } from '../../salas/enSala/fases.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { HojaSala } from './HojaSala.tsx'

const NADIE =
  'Nadie se ha apuntado todavía a la comunidad. Que entren en Juntos y toquen «Unirme»; entonces sí les sonará.'

/** Llama a los que faltan, y dice la verdad de cada uno: a quién le sonó y a quién no. */
export function HojaLlamar() {
  const comunidad = usarEnSala(comunidadDe)
  const dentro = usarEnSala(estaDentro)
  const [llamando, setLlamando] = useState(false)
  const [resultado, setResultado] = useState<ResultadoLlamada>()

  async function llamar() {
    setLlamando(true)
    setResultado(undefined)
    const { canal, ficha } = enSala.getState()
    setResultado(
      (await cuantosMiembros(comunidad.id)) === 0
        ? { enviado: false, porque: NADIE }
        : await llamarALaComunidad(canal, ficha?.nombre || 'Devocional', comunidad.id),
    )
    setLlamando(false)
  }

  return (
    <HojaSala nombre="Llamar a la comunidad">
      <h2 className="titulo">Llamar a la comunidad</h2>
      <p className="nota">Para que suene el móvil de todos los que se apuntaron.</p>
      {dentro ? (
        <Boton variante="fuerte" ancho className="mt-5" deshabilitado={llamando} onClick={llamar}>
          {llamando ? 'Llamando…' : 'Llamar a la comunidad'}
        </Boton>
      ) : (
        // Quien llama recibe a los que vienen.
        <Boton ancho className="mt-5" onClick={() => cambiar(unirme)}>
          Únete antes a la llamada
        </Boton>
      )}
      <div role="status">{resultado && <InformeDeLlamada llamada={resultado} />}</div>
      <div className="lista corta mt-3">
        <InvitarALaSala comunidad={comunidad} />
      </div>
    </HojaSala>
  )
}
