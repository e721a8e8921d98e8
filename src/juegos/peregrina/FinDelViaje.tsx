/*
 * Closes the journey: a summary of points, stars and stations walked, and a footer to share,
 * replay or leave. Both parts read the same finished match, and the star total is computed in one
 * helper so that the screen and the shared message agree.
 */
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { COMO_FUE, compartirTexto } from '../../shell/compartir/compartir.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { Estrella } from '../piezas/luces.tsx'
import { CITADOS } from './citados.ts'
import { Lugar } from './Dibujito.tsx'
import { ESTACIONES, PERSONAJES } from './estaciones.ts'
import type { PartidaPeregrina } from './partida.ts'
import { Ganadas } from './Sendero.tsx'
import { seguidos } from './sala.ts'

const todas = ({ estrellas }: PartidaPeregrina) => estrellas.reduce((suma, ganadas) => suma + ganadas, 0)

/** Llegaron. `conCuenta` es que el récord se guarda en su perfil. */
export function FinDelViaje({ partida, conCuenta }: { partida: PartidaPeregrina; conCuenta: boolean }) {
  // `camino` holds station indices and `estrellas` runs parallel to it by step, not by station.
  // The list of what was walked leaves out the last stop, the arrival itself, and a step with no
  // stars recorded shows 1.
  const { grupo, puntos, camino, estrellas } = partida
  // A character may stand for two people: a name such as "Ana y Luis" becomes two entries, so the
  // joined sentence doesn't repeat the "y" in the middle.
  const nombres = grupo.flatMap(personaje => PERSONAJES[personaje].nombre.split(' y '))
  return (
    <div className="abajo">
      <h1 className="nombre" role="status">
        ✨ ¡Llegaron a la Ciudad Celestial!
      </h1>
      <p className="mt-2 text-balance">Con {seguidos(nombres)}, juntos hasta el final.</p>
      <p className="puntos-del-viaje">{puntos}</p>
      <p className="nota">
        puntos · {todas(partida)} <Estrella />
        {conCuenta && ' · récord en tu perfil'}
      </p>
      <ol className="lo-andado">
        {camino.slice(0, -1).map((indice, paso) => (
          <li key={indice}>
            <span className="oculto">{ESTACIONES[indice].nombre}</span>
            <Lugar id={ESTACIONES[indice].id} />
            <Ganadas cuantas={estrellas[paso] ?? 1} />
          </li>
        ))}
      </ol>
    </div>
  )
}

interface PropsPie {
  partida: PartidaPeregrina
  /**
   * Only changes the wording of the shared message, from "Llegué" to "Llegamos juntos".
   */
  juntos: boolean
  onOtraVez: () => void
  onSalir: () => void
}

export const PieDelFin = ({ partida, juntos, onOtraVez, onSalir }: PropsPie) => (
  <div className="al-llegar">
    <Boton ancho onClick={() => compartirLlegada(partida, juntos)}>
      📲 Compartir e invitar al camino
    </Boton>
    <div className="dos-botones">
      <Boton variante="fuerte" onClick={onOtraVez}>
        ↻ Otra vez
      </Boton>
      <Boton variante="fantasma" onClick={onSalir}>
        Salir
      </Boton>
    </div>
  </div>
)

async function compartirLlegada(partida: PartidaPeregrina, juntos: boolean) {
  hacerVibrar(10)
  // Takes the first quotation for the city, so that list must not be empty or the destructuring
  // throws.
  const [{ texto, fuente }] = CITADOS.ciudad
  const quien = juntos ? 'Llegamos juntos' : 'Llegué'
  const como = await compartirTexto(
    [
      `👣 ${quien} a la Ciudad Celestial en *La peregrina* de Pradelo: ${partida.puntos} puntos y ${todas(partida)} ⭐.`,
      `«${texto}» (${fuente})`,
      `¿Vienes en el camino? ${configuracion.sitio}/app?jugar=peregrina`,
    ].join('\n\n'),
  )
  // Copying leaves nothing visible on screen, so this is the one outcome that gets a notice here.
  if (como === 'copiado') mostrarAviso(COMO_FUE.copiado)
}
