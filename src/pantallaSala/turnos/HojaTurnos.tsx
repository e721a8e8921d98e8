/*
 * Draws the sheet with today's reading order: a heading about one's own turn, a summary, the list
 * of people and, when there is an order, a button to share it. The heading, summary and rows are
 * computed from the same room state on each render, so they agree with one another. Sharing takes
 * a different path: it reads the state again at the moment of the tap and builds its text from
 * that.
 */
import Share from 'lucide-react/icons/share'
import { useState } from 'react'
import { quienComenta } from '../../salas/comentario/quien.ts'
import { enSala, entroDe, esAnfitrion, miPersona, usarEnSala } from '../../salas/enSala/estado.ts'
import { escuchar } from '../../salas/lectura/mandos.ts'
import { miTurno } from '../../salas/turnos/misTurnos.ts'
import { COMO_FUE, compartirTexto } from '../../shell/compartir/compartir.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { filasDeTurnos } from './filas.ts'
import { cuantoFalta, miLugar, ordenParaCompartir, resumenDeTurnos } from './frases.ts'
import { SinPuesto } from './SinPuesto.tsx'

/** Quién lee cada parte y a qué hora, poco más o menos. */
export function HojaTurnos() {
  // The whole state is taken, not a slice, because miTurno, miLugar, resumenDeTurnos and
  // filasDeTurnos each receive it entire.
  const sala = usarEnSala(sala => sala)
  // With faltan at 0 one is reading now; above 0 with a turno there is an hour to show; otherwise
  // the heading falls back to miLugar. empiezaEn is in seconds and sala.ahora in milliseconds, so
  // a turn 300 s away is shown as ahora + 300000.
  const { faltan, turno } = miTurno(sala)
  return (
    <HojaSala nombre="Orden de lectura">
      {sala.orden && <Compartir />}
      <h2 className="titulo">
        {faltan === 0
          ? '¡Te toca leer ahora!'
          : turno
            ? `Te toca a las ${horaDe(sala.ahora + turno.empiezaEn * 1000)}`
            : miLugar(sala).texto}
      </h2>
      {faltan > 0 && turno && (
        <p className="nota">en {cuantoFalta(turno.empiezaEn)}, según el ritmo de cada lector</p>
      )}
      <p className="nota">{resumenDeTurnos(sala)}</p>
      {miPersona(sala)?.escucha && !esAnfitrion(sala) && (
        <button type="button" className="palabra ahora toque" onClick={() => escuchar(false)}>
          Cambié de opinión: hoy sí leo
        </button>
      )}
      <ol className="lista orden-de-hoy" ref={verAQuienLee}>
        {filasDeTurnos(sala).map(({ uid, nombre, hora, detalle, cuando }, i) => (
          <li
            key={uid || `${i} ${nombre}`}
            className={`fila ${cuando} ${uid === sala.yo.uid ? 'mio' : ''}`}
            aria-current={cuando === 'lee' || undefined}
          >
            <span className="margen">{hora || '—'}</span>
            <span className="cosa">
              <b>{uid === sala.yo.uid ? `${nombre}, tú` : nombre}</b>
              <small>{detalle}</small>
            </span>
            <Cara
              uid={uid}
              nombre={nombre}
              lee={cuando === 'lee'}
              habla={sala.hablan.includes(uid)}
              apagada={detalle === 'no conectado'}
            />
          </li>
        ))}
      </ol>
      <SinPuesto />
    </HojaSala>
  )
}

/** Al abrirse se ve por dónde va, también si la lista es larga. */
function verAQuienLee(lista: HTMLElement | null) {
  // As a ref declared outside the component it keeps its identity, so React calls it on mounting
  // and not on each render, which would drag the list back while someone scrolls. React passes
  // null on unmounting, hence the first ?.; the second covers a list where nobody is reading.
  lista?.querySelector('[aria-current]')?.scrollIntoView({ block: 'center' })
}

/**
 * Only the wording for a copied list changes; the other outcomes keep the shared messages.
 */
const COMO_FUE_LA_LISTA = { ...COMO_FUE, copiado: 'Copiada: pégala en el grupo.' }

function Compartir() {
  const [como, setComo] = useState('')
  async function compartir() {
    // Read at the tap without subscribing, which is why orden is checked again even though the
    // button is only drawn when there is one.
    const sala = enSala.getState()
    const { orden, gente } = sala
    if (!orden) return
    // Entries in the order may have no uid, so it defaults to an empty one. The comparison is with
    // undefined because any other value from entroDe, even 0, counts as being inside.
    const estaDentro = (uid = '') => entroDe(uid, gente) !== undefined
    const texto = ordenParaCompartir(orden.lista, estaDentro, quienComenta(sala)?.nombre)
    setComo(COMO_FUE_LA_LISTA[await compartirTexto(texto, 'Compartir el orden de lectura')])
  }
  return (
    <>
      <button
        type="button"
        className="solo toque comparte-orden"
        aria-label="Compartir la lista en el grupo"
        onClick={compartir}
      >
        <Share />
      </button>
      <p className="nota" role="status">
        {como}
      </p>
    </>
  )
}
