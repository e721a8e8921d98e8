/*
 * Shows the room's challenge as a result sheet, a question sheet or a small pill, and as nothing
 * to somebody who is reading. Reto takes the game from the shared store and decides whether to
 * mount it; ElReto runs the hooks of that game and picks the form. Minimising and closing only
 * write the game's id to usarApartados on this phone, while closing for everybody asks first and
 * then goes through cerrarReto.
 */
import { FinDelReto } from '../../juegos/reto/FinDelReto.tsx'
import { NIVELES_RETO } from '../../juegos/reto/niveles.ts'
import { Pastilla } from '../../juegos/reto/Pastilla.tsx'
import { LoQuePregunta, LoQueSeToca, type PropsDeReto } from '../../juegos/reto/Pregunta.tsx'
import { usarLoQuePasa } from '../../juegos/reto/usarLoQuePasa.ts'
import { cerrarReto, empezarReto } from '../../juegos/reto/usarReto.ts'
import { decirQueNoSePudo, Empezar } from '../../juegos/sala/Empezar.tsx'
import { usarOtraPartida } from '../../juegos/sala/usarOtraPartida.ts'
import { usarPartida } from '../../juegos/sala/usarPartida.ts'
import { llevaLaSala } from '../../salas/direccion/quien.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { meToca } from '../../salas/lectura/quien.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { RETO, usarApartados } from './estado.ts'
import { usarQuienesJuegan } from './usarQuienesJuegan.ts'

/** El Reto de la Palabra entre los de la sala: una hoja, o una pastilla, y la sala sigue detrás. */
export function Reto() {
  const { partida, ...suyo } = usarPartida(RETO)
  const leo = usarEnSala(meToca)
  // Cómo quedó, y lo que ganó, lo ve cuando acabe de leer.
  if (!partida || (leo && partida.fase === 'fin')) return null
  // A new game has another `juego`, so the key mounts ElReto afresh and no component state passes
  // from one game to the next.
  return <ElReto key={partida.juego} partida={partida} {...suyo} />
}

function ElReto({
  partida,
  llego,
  aviso,
  mover,
}: Pick<PropsDeReto, 'partida' | 'llego' | 'aviso' | 'mover'>) {
  const yo = usarEnSala(({ yo }) => yo)
  const canal = usarEnSala(({ canal }) => canal)
  const dirijo = usarEnSala(llevaLaSala)
  // A quien le toca leer no se le tapa su texto.
  const leo = usarEnSala(meToca)
  const minimizado = usarApartados(({ minimizado }) => minimizado)
  const { presentes, nombreDe } = usarQuienesJuegan()
  // Called before the returns below, so it goes on running while the game is a pill or is hidden
  // from a reader.
  usarLoQuePasa(partida, yo, canal)

  const { juego, fase, nivel } = partida
  usarOtraPartida(fase === 'fin' ? undefined : juego)
  const suyo = { partida, llego, aviso, yo: yo.uid, presentes, nombreDe, dirijo, mover }
  // This mark is not read here: usarHayReto compares it with the current game, so a later one with
  // another id still shows.
  const cerrarlo = () => usarApartados.setState({ cerrado: juego })
  const cerrarParaTodos = async () => {
    // Declining sends nothing. A rejected close is handed to decirQueNoSePudo, which keeps it from
    // ending as an unhandled rejection.
    if (await pedirConfirmacion('¿Cerrar el reto para todos?', { si: 'Cerrarlo' }))
      await cerrarReto(RETO, juego).catch(decirQueNoSePudo)
  }

  // Goes before the minimised check, so a game left as a pill opens as a full sheet when it ends.
  if (fase === 'fin') {
    return (
      <HojaSala nombre="Reto de la Palabra" alCerrar={cerrarlo}>
        <FinDelReto {...suyo} />
        {dirijo ? (
          <div className="dos mt-6">
            <Boton variante="fallo" onClick={cerrarParaTodos}>
              Cerrar para todos
            </Boton>
            <Empezar onEmpezar={() => empezarReto(RETO, yo.uid)}>Jugar otra vez</Empezar>
          </div>
        ) : (
          <Boton ancho className="mt-6" onClick={cerrarlo}>
            Cerrar
          </Boton>
        )}
      </HojaSala>
    )
  }
  // A reader gets here only before the end, because Reto has already returned null for the final
  // phase.
  if (leo) return null
  // Compared by id: with game A minimised, a later game B does not match and opens in full.
  if (minimizado === juego) {
    return <Pastilla partida={partida} onAbrir={() => usarApartados.setState({ minimizado: '' })} />
  }
  // Closing this sheet only turns it into the pill, unlike the result sheet, where closing marks
  // the game as no longer wanted.
  return (
    <HojaSala nombre="Reto de la Palabra" alCerrar={() => usarApartados.setState({ minimizado: juego })}>
      <section>
        <p className="reto-en-hoja">
          <span className="etiqueta">🏆 RETO DE LA PALABRA</span>
          <b>
            Nivel {nivel}/{NIVELES_RETO}
          </b>
        </p>
        <LoQuePregunta key={`pregunta ${nivel}`} {...suyo} />
        <LoQueSeToca key={nivel} {...suyo} />
        {dirijo && (
          <button type="button" className="palabra toque" onClick={cerrarParaTodos}>
            Cerrar el reto para todos
          </button>
        )}
      </section>
    </HojaSala>
  )
}
