/*
 * Draws the room as a poster for a capture program: the name, how many are connected, the passage
 * being read and who is speaking. Each part subscribes to the room state separately, so the
 * passage and the speakers follow it without passing through the parent. While the view is mounted
 * it also keeps this device's microphone closed.
 */
import { useEffect } from 'react'
import { TrozoDevocional } from '../../devocional/TrozoDevocional.tsx'
import { InsigniaRacha } from '../../personas/asistencia/InsigniaRacha.tsx'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { losQueHablan, usarEnSala } from '../../salas/enSala/estado.ts'
import { lectorDe, seLee, totalDeTrozos } from '../../salas/lectura/quien.ts'
import { alternarMicro } from '../../salas/voz/micro.ts'
import { microAbierto } from '../../salas/voz/reglasMicro.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { SITIO_DESCARGA } from '../../shell/compartir/firma.ts'
import { Vela } from '../../shell/kit/luz.tsx'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { CITADOS } from '../citados.ts'
import { nombreDeSala } from '../nombres.ts'
import { cerrarEnVivo } from './estado.ts'

/**
 * Takes the first quotation of the room's list, once, when the module loads.
 */
const [VERSO_DE_LA_SALA] = CITADOS.sala

/** La sala en vertical, hecha para que un programa de directos la capture: se ve de lejos y no lleva ningún mando. */
export function VistaEnVivo() {
  const nombre = usarEnSala(nombreDeSala)
  // Undefined means the list has not loaded, which leaves the line blank instead of announcing 0
  // people.
  const cuantos = usarEnSala(({ gente, listaCargada }) => (listaCargada ? gente.length : undefined))
  const seOyeEsteMicro = usarEnSala(microAbierto)
  // Lo que se diga delante del ordenador que captura saldría en el directo dos veces.
  useEffect(() => {
    // The call is a toggle, so it runs only when the microphone is open. As the effect depends on
    // that state, opening it again from elsewhere closes it again.
    if (seOyeEsteMicro) alternarMicro()
  }, [seOyeEsteMicro])
  return (
    <PaginaEncima nombre="La sala en vivo" className="pantalla-en-vivo" deNoche alCerrar={cerrarEnVivo}>
      <div className="lienzo">
        <div>
          <header>
            <span className="directo">
              <i className="latido" /> EN VIVO
            </span>
            <span className="marca">PRADELO</span>
          </header>
          <h1>{nombre}</h1>
          <p className="segundo">
            {cuantos !== undefined &&
              `${cuantos} ${cuantos === 1 ? 'hermano conectado' : 'hermanos conectados'}`}
          </p>
          <Estrellas />
          <main>
            <LoQueSeLee />
          </main>
          <div className="en-la-raya">
            <Hablan />
            <Vela queda={1} />
          </div>
          <footer>
            <p>
              Únete a orar con nosotros · descarga <b>Pradelo</b>
            </p>
            <p>{SITIO_DESCARGA}</p>
          </footer>
        </div>
      </div>
      <button type="button" className="boton salir-del-directo" onClick={cerrarEnVivo}>
        Salir (Esc)
      </button>
    </PaginaEncima>
  )
}

/** El trozo que se lee o, si no se lee ninguno, el versículo de la sala. */
function LoQueSeLee() {
  // The stored index starts at 0 and the displayed number at 1. A stored 1 prints as 2 of 3, and
  // subtracting one below returns to index 1 of the array.
  const numero = usarEnSala(({ ficha }) => (ficha?.lectura?.trozo ?? 0) + 1)
  const total = usarEnSala(totalDeTrozos)
  const trozo = usarEnSala(sala => (seLee(sala) ? sala.dia?.trozos[numero - 1] : undefined))
  const lector = usarEnSala(lectorDe)
  // Reached when nobody is reading, but also when a reading is under way and the day's text is not
  // available here.
  if (!trozo) {
    const { texto, fuente } = VERSO_DE_LA_SALA
    return (
      <>
        <p className="verso-en-vivo escritura">«{texto}»</p>
        <p className="ref">{fuente}</p>
      </>
    )
  }
  return (
    <>
      <p className="segundo">
        Lee {lector?.nombre || '…'} · {numero} de {total}{' '}
        {lector?.persona?.racha !== undefined && (
          <InsigniaRacha racha={lector.persona.racha} mejor={lector.persona.mejor} />
        )}
      </p>
      <p className="ref">{trozo.ref || `trozo ${numero}`}</p>
      <div className="se-lee">
        <TrozoDevocional trozo={trozo} fijo />
      </div>
    </>
  )
}

/**
 * At most four speakers are drawn, in the order the room state gives them; a fifth is left out.
 */
const CABEN = 4

function Hablan() {
  const hablan = usarEnSala(sala => losQueHablan(sala).slice(0, CABEN))
  return (
    <ul>
      {hablan.map(persona => (
        <li key={persona.uid}>
          <CaraConFoto {...persona} habla />
          <span>🎙️ {primerNombre(persona.nombre)}</span>
        </li>
      ))}
    </ul>
  )
}

/** Dónde está cada una, en centésimas del ancho, y lo que brilla. */
const CIELO = [
  [9, 9, 5],
  [27, 18, 8],
  [44, 6, 5],
  [58, 23, 7],
  [73, 11, 9],
  [91, 17, 6],
  [16, 31, 7],
  [37, 36, 5],
  [66, 39, 6],
  [84, 32, 8],
  [52, 48, 4],
  [93, 49, 5],
  [6, 47, 4],
]

/** Donde no hay letra se ve el cielo. */
function Estrellas() {
  // The viewBox is 100 wide, so the first column works directly as x, and as the key, which
  // requires every x in the table to be distinct. Brightness sets both size and opacity: 9 gives a
  // radius of 0.29 and an opacity of 0.75. The slice setting fills the box from the top and crops
  // the excess.
  return (
    <svg viewBox="0 0 100 60" preserveAspectRatio="xMidYMin slice" className="estrellas" aria-hidden="true">
      {CIELO.map(([x, y, brillo]) => (
        <circle key={x} cx={x} cy={y} r={0.14 + brillo / 60} opacity={brillo / 12} />
      ))}
    </svg>
  )
}
