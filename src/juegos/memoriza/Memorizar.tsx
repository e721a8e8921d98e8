/*
 * Offers three exercises over the same list of words: filling gaps, putting pieces in order and
 * reciting from initials. Each keeps its own state and reports success through onLogrado, with the
 * level chosen for the gaps, 2 for the ordering and 3 for the recital. Nothing is saved here; the
 * parent decides what a success is worth and may hear of the same level many times. Changing mode
 * unmounts the current exercise, so its half-done state is lost. The first two share the tiles and
 * the shake for a wrong tap.
 */
import './memoriza.css'
import { useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { aLaVista as traerALaVista } from '../../shell/movimiento/aLaVista.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import {
  barajarConSemilla,
  conIniciales,
  huecosDelNivel,
  normalizarParaMemorizar,
  palabrasDe,
  sinSignos,
} from './palabras.ts'

interface Props {
  texto: string
  /** Se dijo, con un nivel de 1 a 3. */
  onLogrado: (nivel: number) => void
}

const MODOS = [
  { valor: 'completar', texto: '✍️ Completar' },
  { valor: 'ordenar', texto: '🧩 Ordenar' },
  { valor: 'iniciales', texto: '🔤 Iniciales' },
] as const

/** Tres maneras de aprender un versículo. */
export function Memorizar({ texto, onLogrado }: Props) {
  const [modo, setModo] = useState<(typeof MODOS)[number]['valor']>('completar')
  const palabras = palabrasDe(texto)
  return (
    <>
      <Opciones
        nombre="Cómo aprenderlo"
        opciones={MODOS}
        valor={modo}
        alElegir={otro => {
          darTacto()
          setModo(otro)
        }}
      />
      {modo === 'completar' && <CompletarHuecos palabras={palabras} onLogrado={onLogrado} />}
      {modo === 'ordenar' && <OrdenarTrozos palabras={palabras} onLogrado={() => onLogrado(2)} />}
      {modo === 'iniciales' && <RecitarIniciales palabras={palabras} onLogrado={() => onLogrado(3)} />}
    </>
  )
}

function CompletarHuecos({
  palabras,
  onLogrado,
}: {
  /**
   * Split on whitespace with the punctuation still attached, so a position in this array
   * identifies a word throughout the exercise.
   */
  palabras: string[]
  onLogrado: (nivel: number) => void
}) {
  // The level lives outside Huecos, which takes it as its key: a change of level mounts a new one
  // with no gaps filled, instead of carrying over positions from the old level.
  const [nivel, setNivel] = useState(1)
  return (
    <>
      <Huecos
        key={nivel}
        palabras={palabras}
        nivel={nivel}
        onLogrado={() => onLogrado(nivel)}
        onSubir={() => setNivel(nivel + 1)}
      />
      <div className="niveles">
        <span className="nota">completa los huecos</span>
        <Opciones
          nombre="Nivel"
          opciones={[1, 2, 3].map(valor => ({ valor, texto: valor, nombre: `Nivel ${valor}` }))}
          valor={nivel}
          alElegir={setNivel}
        />
      </div>
    </>
  )
}

interface PropsHuecos {
  palabras: string[]
  nivel: number
  onLogrado: () => void
  onSubir: () => void
}

function Huecos({ palabras, nivel, onLogrado, onSubir }: PropsHuecos) {
  // Word positions in ascending order, which is also the order in which they must be filled. Eight
  // words at level 1 give 2 and 6; at level 2, 1, 3, 5 and 7.
  const huecos = [...huecosDelNivel(palabras.length, nivel)]
  // The seed depends just on word count and level, so the shuffle repeated on each render leaves
  // the tiles where they were. Eight words at level 2 use seed 58.
  const botones = barajarConSemilla(huecos, palabras.length * 7 + nivel)
  const [usados, setUsados] = useState<number[]>([])
  const [malo, setMalo] = usarSacudida()
  // The next gap is found by how many are filled. It is undefined once all are, but by then the
  // tiles are no longer drawn and elegir cannot be called.
  const toca = huecos[usados.length]
  const hecho = usados.length === huecos.length

  function elegir(cual: number) {
    // Words are compared, not positions: if the verse has «de» twice, either tile fits the current
    // gap. The comparison also ignores accents, capitals and punctuation.
    if (normalizarParaMemorizar(palabras[cual]) !== normalizarParaMemorizar(palabras[toca]))
      return setMalo(cual)
    // Worked out from the current render's array, which setUsados does not change: with four gaps
    // and three filled, 3 + 1 makes this tap the last.
    const esElUltimo = usados.length + 1 === huecos.length
    // Stores the tile tapped, so that very one disappears, while the text fills gaps by count and
    // shows each gap's own word.
    setUsados([...usados, cual])
    darTacto(esElUltimo ? 'exito' : 'suave')
    if (esElUltimo) onLogrado()
  }

  return (
    <>
      <p className="memoriza">
        {palabras.map((palabra, i) => {
          // Place of this word among the gaps, or -1 if it stays visible. Places below the number
          // of tiles used are already solved.
          const puesto = huecos.indexOf(i)
          const suya = sinSignos(palabra)
          // Keeps the punctuation outside the gap: «¿quién?» is cut around «quién», leaving «¿»
          // before and «?» after, both visible while the word is hidden.
          const [antes, despues] = palabra.split(suya)
          if (puesto < 0) return `${palabra} `
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: cada palabra es su sitio.
            <span key={i}>
              {antes}
              {puesto < usados.length ? (
                <b className="vivo">{suya}</b>
              ) : (
                <b className={i === toca ? 'falta esta' : 'falta'} />
              )}
              {despues}{' '}
            </span>
          )
        })}
      </p>
      {hecho ? (
        <div className="abajo grid gap-3" role="status">
          <p className="titulo">🎉 ¡Muy bien!</p>
          {nivel < 3 ? (
            <Boton variante="fuerte" ancho onClick={onSubir}>
              Sube al nivel {nivel + 1}
            </Boton>
          ) : (
            <p>Ya lo dices entero. Gloria a Dios.</p>
          )}
        </div>
      ) : (
        <Fichas
          fichas={botones
            .filter(cual => !usados.includes(cual))
            .map(cual => ({ cual, texto: sinSignos(palabras[cual]) }))}
          malo={malo}
          onElegir={elegir}
        />
      )}
    </>
  )
}

function OrdenarTrozos({ palabras, onLogrado }: { palabras: string[]; onLogrado: () => void }) {
  // Part of the shuffle seed. It stays the same during a round, so the remaining pieces keep their
  // relative order as placed ones are filtered out.
  const [vuelta, setVuelta] = useState(1)
  const [puestos, setPuestos] = useState(0)
  const [malo, setMalo] = usarSacudida()
  // Groups of three words, the last one shorter if need be: ten words make four pieces, the fourth
  // with a single word. Here cual is the piece's correct position.
  const trozos = Array.from({ length: Math.ceil(palabras.length / 3) }, (_, i) => ({
    cual: i,
    texto: palabras.slice(i * 3, i * 3 + 3).join(' '),
  }))

  function elegir(cual: number) {
    // Pieces are placed from the first onwards, so the number already placed is also the position
    // of the next one.
    if (cual !== puestos) return setMalo(cual)
    const esElUltimo = puestos + 1 === trozos.length
    setPuestos(puestos + 1)
    darTacto(esElUltimo ? 'exito' : 'suave')
    if (esElUltimo) onLogrado()
  }

  return (
    <>
      <p className="memoriza">
        {trozos
          .slice(0, puestos)
          .map(({ texto }) => texto)
          .join(' ') || <span className="nota">Toca los trozos en orden.</span>}
      </p>
      {puestos === trozos.length ? (
        <div className="abajo grid gap-3" role="status">
          <p className="titulo">🎉 ¡Lo ordenaste!</p>
          <Boton
            ancho
            onClick={() => {
              // Another seed for the next round: with four pieces it goes from 53 to 54. Both
              // states have to change, since puestos decides which pieces are back on offer.
              setVuelta(vuelta + 1)
              setPuestos(0)
            }}
          >
            Otra vez
          </Boton>
        </div>
      ) : (
        <Fichas
          fichas={barajarConSemilla(trozos, trozos.length * 13 + vuelta).filter(
            ({ cual }) => cual >= puestos,
          )}
          malo={malo}
          onElegir={elegir}
        />
      )}
    </>
  )
}

function RecitarIniciales({ palabras, onLogrado }: { palabras: string[]; onLogrado: () => void }) {
  const [aLaVista, setALaVista] = useState(false)
  // Counts the times the person says they recited it; nothing checks the recital. It also serves
  // as the key of the congratulation, so each tap mounts it again and runs its ref anew to bring
  // it into view.
  const [veces, setVeces] = useState(0)
  return (
    <>
      <p className="memoriza">{conIniciales(palabras)}</p>
      {aLaVista && <p className="escritura mt-4">{palabras.join(' ')}</p>}
      <div className="abajo grid gap-3">
        <button
          type="button"
          className="palabra toque justify-self-start"
          onClick={() => setALaVista(!aLaVista)}
        >
          {aLaVista ? 'Ocultar' : 'Ver el versículo'}
        </button>
        <div role="status">
          {veces > 0 && (
            <div key={veces} className="asoma">
              <p ref={traerALaVista} className="titulo">
                🎉 ¡Muy bien!
              </p>
              <p>Ya lo dices entero. Gloria a Dios.</p>
            </div>
          )}
        </div>
        <Boton
          variante="fuerte"
          ancho
          onClick={() => {
            darTacto('exito')
            setVeces(veces + 1)
            onLogrado()
          }}
        >
          ✓ Lo dije entero
        </Boton>
      </div>
    </>
  )
}

interface PropsFichas {
  /**
   * Here cual is whatever number the exercise uses to recognise the tile, a word position or a
   * piece position. It must be unique in the list, because it is also the key.
   */
  fichas: { cual: number; texto: string }[]
  malo?: number
  onElegir: (cual: number) => void
}

const Fichas = ({ fichas, malo, onElegir }: PropsFichas) => (
  <div className="fichas abajo">
    {fichas.map(({ cual, texto }) => (
      <button
        key={cual}
        type="button"
        className={cual === malo ? 'toque no' : 'toque'}
        onClick={() => onElegir(cual)}
      >
        {texto}
      </button>
    ))}
  </div>
)

const SACUDIDA_MS = 700

/** La que no era se sacude un momento. */
function usarSacudida() {
  const [malo, setMalo] = useState<number>()
  // Clears the mark only if it still belongs to this tile. With tile 4 missed at 0 ms and tile 7
  // at 500 ms, the timer at 700 ms leaves 7 shaking until its own ends at 1200 ms.
  function sacudir(cual: number) {
    darTacto('aviso')
    setMalo(cual)
    setTimeout(() => setMalo(otro => (otro === cual ? undefined : otro)), SACUDIDA_MS)
  }
  return [malo, sacudir] as const
}
