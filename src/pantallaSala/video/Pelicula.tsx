import X from 'lucide-react/icons/x'
import { usarAhorro } from '../../shell/ahorro.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import type { usarReproductor } from './usarReproductor.ts'

interface Props extends ReturnType<typeof usarReproductor> {
  /** Otra cosa llena la sala. */
  tapada: boolean
  /** Está apagado en este teléfono, y se puede encender. */
  alEncender?: () => void
  /** Se ve en toda la pantalla. */
  alSalir?: () => void
}

/** El vídeo, con lo que haya que decir o tocar encima de él. */
export function Pelicula({
  caja,
  sitio,
  vista,
  dirijo,
  empezar,
  reintentar,
  tapada,
  alEncender,
  alSalir,
}: Props) {
  return (
    <div className={tapada ? 'pelicula tapada' : 'pelicula'} ref={caja}>
      <div className="reproductor" ref={sitio} />
      {!dirijo && !alEncender && <Escudo alTocar={empezar} />}
      {alEncender ? (
        <Apagado alEncender={alEncender} />
      ) : vista.fallo ? (
        <div className="sobre-el-video">
          <Perdido accion={{ texto: 'Reintentar', hacer: reintentar }}>{vista.fallo}</Perdido>
        </div>
      ) : (
        vista.faltaUnToque && (
          <div className="sobre-el-video">
            <Boton variante="fuerte" onClick={empezar}>
              Ver con los demás
            </Boton>
          </div>
        )
      )}
      {alSalir && (
        <button
          type="button"
          className="solo toque deja-lo-grande"
          aria-label="Salir de la pantalla completa"
          onClick={alSalir}
        >
          <X />
        </button>
      )}
    </div>
  )
}

const SE_DICE_MS = 2500

/** Quien no dirige no lo puede parar ni mover: lo que toca es esto, y no el reproductor. */
function Escudo({ alTocar }: { alTocar: () => boolean }) {
  const [toque, setToque] = usarUnRato(0, SE_DICE_MS)
  return (
    <button
      type="button"
      className="escudo"
      aria-label="El video lo maneja quien dirige"
      onClick={() => !alTocar() && setToque(vez => vez + 1)}
    >
      <span role="status">
        {toque > 0 && <span>Lo pone en marcha y lo pausa quien dirige. Tú sólo míralo 🙂</span>}
      </span>
    </button>
  )
}

function Apagado({ alEncender }: { alEncender: () => void }) {
  const ahorro = usarAhorro()
  return (
    <div className="sobre-el-video">
      <p>
        {ahorro
          ? 'Tienes el ahorro de datos puesto: el video no se carga solo. La voz de la sala sigue igual.'
          : 'Video apagado sólo en tu teléfono, para ahorrar datos. Los demás lo siguen viendo.'}
      </p>
      <Boton onClick={alEncender}>Volver a verlo con todos</Boton>
    </div>
  )
}
