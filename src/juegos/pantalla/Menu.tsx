/*
 * Draws the games menu and turns each tap into a mode for the parent, which does the actual
 * switching through onModo. Progress comes from usarLogros and the day from usarDia, so the menu
 * renders again when something is won or the day turns. It paints in two steps: the header, the
 * lobby and the daily challenge first, then the long list, the tournament and the badges.
 */
import './menu.css'
import Play from 'lucide-react/icons/play'
import { usarYaPintada } from '../../shell/movimiento/usarYaPintada.ts'
import { partidaConecta } from '../conecta/partida.ts'
import { partidaDelDia } from '../dia/partida.ts'
import { TarjetaMemoriza } from '../memoriza/TarjetaMemoriza.tsx'
import type { Jugador } from '../nucleo/catalogo.ts'
import { nivelDe } from '../nucleo/niveles.ts'
import type { JuegoAbierto } from '../nucleo/retos.ts'
import { usarDia } from '../nucleo/usarDia.ts'
import { usarLogros } from '../nucleo/usarLogros.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { recordReto } from '../reto/record.ts'
import { FilaDeJuego, Palabra } from './FilaDeJuego.tsx'
import type { Modo } from './modos.ts'
import { TarjetaInsignias } from './TarjetaInsignias.tsx'
import { TarjetaRetoDelDia } from './TarjetaRetoDelDia.tsx'
import { TarjetaTorneo } from './TarjetaTorneo.tsx'
import { type ModoDeJuego, Vestibulo } from './Vestibulo.tsx'

interface Props {
  /**
   * Null when playing without an account. The menu still works: the daily challenge card is told
   * so by conCuenta, while the lobby and the tournament card receive the null itself.
   */
  yo: Jugador | null
  /**
   * Games and the shared room go through this same callback: 'sala' is a mode like the others,
   * reached from the lobby's play button and from both «Con otros» buttons.
   */
  onModo: (modo: Modo) => void
  onCerrar: () => void
}

/**
 * A short selection for the lobby; the other games are reached from the rows further down. The id
 * is a mode and not a game name, which is why the Reto appears as 'solo' here and in
 * MODO_DE_JUEGO.
 */
const MODOS_JUEGOS: ModoDeJuego<Modo>[] = [
  { id: 'solo', icono: '🏆', nombre: 'Reto', detalle: 'Preguntas · 15 niveles' },
  { id: 'frase', icono: '🔤', nombre: 'La frase', detalle: 'Letra a letra' },
  { id: 'memoriza', icono: '🧠', nombre: 'Memoriza', detalle: 'Versículo de la semana' },
  { id: 'peregrina', icono: '👣', nombre: 'Peregrina', detalle: 'En equipo · 6 u 11 pruebas' },
  { id: 'ejercito', icono: '⚔️', nombre: 'Ejército', detalle: 'De luz · defiende la ciudad' },
]

/** A qué modo lleva el reto de cada juego. */
const MODO_DE_JUEGO: Record<JuegoAbierto, Modo> = {
  reto: 'solo',
  frase: 'frase',
  ejercito: 'ejercito',
  dia: 'dia',
  conecta: 'conecta',
  quiensoy: 'quiensoy',
  arca: 'arca',
  david: 'david',
  peregrino: 'peregrino',
  peregrina: 'peregrina',
}

/** Desde aquí ya se sabe qué es cada juego: quedan los nombres. */
const SABE_DESDE = 5

/** A qué jugar, en un vistazo. */
export function Menu({ yo, onModo, onCerrar }: Props) {
  // Read again on each reward, victory or arrival from the cloud, so the level and the badges
  // below change without reopening the menu.
  const logros = usarLogros()
  // Lo que no cabe en la primera vista no retrasa lo que sí.
  const yaPintado = usarYaPintada()
  // Zero stands for no record yet: the row then receives false in pasa, and FilaDeJuego leaves
  // that line out instead of showing a record of 0 points.
  const record = recordReto()
  // Level 5 begins at 30 × 4² = 480 points: with 479 the class is plain menu-juegos, and with 480
  // it gains sabe. The explanations are still rendered either way, so hiding them is left to the
  // styles.
  const sabe = nivelDe(logros.xp).nivel >= SABE_DESDE
  // One value serves the two daily games, both for the number in their titles and for looking up
  // their saved result, so a title can never show one day and its tick another.
  const dia = usarDia()
  // When finished, the row swaps its explanation for the done message but keeps its onClick,
  // because the result can still be opened and shared. Before that, false in pasa shows the
  // explanation alone.
  const versoHecho = partidaDelDia(dia).fin
  const conectaHecho = partidaConecta(dia).fin
  // The part behind yaPintado mounts in a later render, so anything added there is absent from the
  // first paint. What must be visible at once belongs above it.
  return (
    <MarcoDeJuego
      titulo="🎮 JUEGOS DE LA PALABRA"
      volverA="Volver"
      alVolver={onCerrar}
      className={sabe ? 'menu-juegos sabe' : 'menu-juegos'}
    >
      <Vestibulo
        yo={yo}
        logros={logros}
        modos={MODOS_JUEGOS}
        onModo={onModo}
        onJugar={() => onModo('sala')}
      />
      <TarjetaRetoDelDia
        logros={logros}
        conCuenta={yo !== null}
        onJugar={juego => onModo(MODO_DE_JUEGO[juego])}
      />
      {yaPintado && (
        <>
          <TarjetaMemoriza onJugar={() => onModo('memoriza')} />
          <ul className="lista corta grupo juegos">
            <FilaDeJuego
              nombre="🏆 Reto de la Palabra"
              explica="15 preguntas de la Biblia, de la más fácil a la más difícil. 10 segundos cada una, o 15 si hay un versículo."
              pasa={record !== 0 && `Tu récord: ${record} puntos`}
            >
              <Palabra onClick={() => onModo('solo')}>
                <Play className="fill-current" />
                Jugar solo
              </Palabra>
              <Palabra onClick={() => onModo('sala')}>👥 Con otros</Palabra>
            </FilaDeJuego>
            <FilaDeJuego
              nombre="🗺️ El camino del peregrino"
              explica="13 estaciones, de la Ciudad de Destrucción a la Ciudad Celestial. Cada una, un juego y un versículo."
              onClick={() => onModo('peregrino')}
            />
            <FilaDeJuego
              nombre="👣 La peregrina · juntos"
              explica="Gracia, Misericordia y Natán van a la Ciudad Celestial, y se llega juntos. Aquí juegas a solas; con tu grupo, toca «JUGAR», arriba."
              onClick={() => onModo('peregrina')}
            />
            <FilaDeJuego
              nombre={`📅 Versículo del día #${dia}`}
              explica="¿En qué libro está? El mismo para todos, cada día uno nuevo."
              hecho={versoHecho}
              pasa={versoHecho && '✓ Ya jugaste hoy. Mira tu resultado y compártelo.'}
              onClick={() => onModo('dia')}
            />
            <FilaDeJuego
              nombre={`🧩 Conecta #${dia}`}
              explica="16 palabras de la Biblia, 4 grupos de 4. Uno nuevo cada día."
              hecho={conectaHecho}
              pasa={conectaHecho && '✓ Ya jugaste hoy. Comparte tu resultado.'}
              onClick={() => onModo('conecta')}
            />
            <FilaDeJuego
              nombre="⚔️ Ejército de luz"
              explica="Suma evangelistas en las puertas, deshaz las sombras con corazones de luz y vence a Apolión. Reta a otros en el mismo camino."
            >
              <Palabra onClick={() => onModo('ejercito')}>
                <Play className="fill-current" />
                ¡A la batalla!
              </Palabra>
            </FilaDeJuego>
            <FilaDeJuego
              nombre="🔤 La frase escondida"
              explica="Adivina la frase de la Biblia letra a letra. Con otros, por turnos: cada letra da puntos, y decirla entera da más."
            >
              <Palabra onClick={() => onModo('frase')}>
                <Play className="fill-current" />
                Jugar solo
              </Palabra>
              <Palabra onClick={() => onModo('sala')}>👥 Con otros</Palabra>
            </FilaDeJuego>
            <FilaDeJuego
              nombre="🎭 ¿Quién soy?"
              explica="Para jugar en grupo: el teléfono en la frente y los demás dan pistas. Personajes, lugares, objetos e historias."
              onClick={() => onModo('quiensoy')}
            />
            <FilaDeJuego
              nombre="🧒 Para los niños"
              explica="Juegos sencillos, con un dedo y su versículo al ganar."
            >
              <Palabra onClick={() => onModo('arca')}>🚢 El arca de Noé</Palabra>
              <Palabra onClick={() => onModo('david')}>🎯 David y Goliat</Palabra>
            </FilaDeJuego>
          </ul>
          <TarjetaTorneo yo={yo} />
          <TarjetaInsignias ganadas={logros.insignias} />
        </>
      )}
    </MarcoDeJuego>
  )
}
