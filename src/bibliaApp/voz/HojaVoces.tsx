/*
 * Lets the listener hear the voices and pick one. HojaVoces loads the list and, once it holds
 * something, gives the same array to the explanatory note and to the rows. A row's sample button
 * plays at the speed received from the caller, while the rest of the row changes the voice; the
 * tick then follows the shared reader store, not local state.
 */
import './voz.css'
import Check from 'lucide-react/icons/check'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { type VozLectora, voces } from './catalogo.ts'
import { usarLector } from './estado.ts'
import { cambiarVoz, instalarVoces, muestra } from './lector.ts'
import { enTelefono } from './motor.ts'
import { BotonOir, SignoOir } from './piezas.tsx'
import { disponibilidadDeVoz, regionDeVoz, tituloDeVoz } from './textos.ts'

interface Props {
  /** A la que se oyen las muestras. */
  vel: number
  alCerrar: () => void
}

/** Elegir quién lee, después de oírlo. */
export function HojaVoces({ vel, alCerrar }: Props) {
  // voces turns a failure of the engine into an empty list, so that case ends in the message about
  // having no voices.
  const lista = usarCarga(voces, [])
  return (
    <Hoja nombre="La voz que lee" alCerrar={alCerrar}>
      <h2 className="titulo">La voz que lee</h2>
      {lista.fase === 'cargando' && <Espera>Buscando voces…</Espera>}
      {lista.fase !== 'cargando' && !lista.valor?.length && (
        <p>Tu teléfono no tiene voces en español.{enTelefono && ' Descárgalas abajo.'}</p>
      )}
      {lista.valor && lista.valor.length > 0 && (
        <>
          <QueVocesHay lista={lista.valor} />
          <Voces lista={lista.valor} vel={vel} />
        </>
      )}
      {enTelefono && (
        <Boton ancho className="mt-4" onClick={instalarVoces}>
          Descargar más voces para escuchar sin internet
        </Boton>
      )}
    </Hoja>
  )
}

function QueVocesHay({ lista }: { lista: readonly VozLectora[] }) {
  // The gender is guessed from the name and may be undefined, so the note speaks of men and women
  // only when both were recognised.
  const hay = (genero: VozLectora['genero']) => lista.some(voz => voz.genero === genero)
  // The list comes sorted with the Latin voices first, so a Latin first entry and a non-Latin last
  // one prove that both kinds are present. lista[0] needs the non-empty list that HojaVoces
  // guarantees.
  return (
    <p className="nota mb-3">
      Son las voces de tu teléfono. Toca <SignoOir /> para oírla y elige la que te guste
      {hay('hombre') && hay('mujer') && ': hay de hombre y de mujer'}.
      {lista[0].latina && !lista.at(-1)?.latina && ' Las latinas van primero.'}
    </p>
  )
}

function Voces({ lista, vel }: { lista: readonly VozLectora[]; vel: number }) {
  // An empty name stands for the phone's own voice; then no row is ticked unless a voice has that
  // name.
  const elegida = usarLector(({ estado }) => estado.voz)
  return (
    <ul className="lista voces">
      {lista.map((voz, i) => (
        <li key={voz.nombre}>
          <BotonOir suena={false} nombre="Oír esta voz" onClick={() => muestra(voz.nombre, vel)} />
          <button
            type="button"
            className="toque"
            aria-pressed={voz.nombre === elegida}
            onClick={() => cambiarVoz(voz.nombre)}
          >
            <span className="cosa">
              <b>{tituloDeVoz(voz, i + 1)}</b>
              <small>
                {regionDeVoz(voz.idioma)} · {disponibilidadDeVoz(voz)}
              </small>
            </span>
            {voz.nombre === elegida && <Check />}
          </button>
        </li>
      ))}
    </ul>
  )
}
