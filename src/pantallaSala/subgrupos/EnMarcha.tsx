/*
 * Shows the split of the room while it lasts: who is in each group, who is still here, and the
 * time left with a button to bring everybody back. EnMarcha reads the running groups once and
 * passes them down, so the three parts describe the same split. Names and presence come from the
 * room store, and the clock from usarSegundoDelServidor.
 */
import './subgrupos.css'
import { type CSSProperties, Fragment } from 'react'
import { enSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { cerrarSubgrupos } from '../../salas/subgrupos/abrir.ts'
import { irAlGrupo } from '../../salas/subgrupos/ir.ts'
import { grupoDe, gruposEnMarcha, nombreDeGrupo } from '../../salas/subgrupos/quien.ts'
import type { SubgruposEnMarcha } from '../../salas/tipos.ts'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { cuentaEnMinutos } from '../../shell/cuentaAtras.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { nombreCorto } from '../nombres.ts'
import { usarSegundoDelServidor } from '../usarSegundoDelServidor.ts'
import { usarNombre } from './nombres.ts'

/** Quién está en cada grupo, cuánto les queda, y cómo reunirlos antes. */
export function EnMarcha() {
  const activos = usarEnSala(gruposEnMarcha)
  if (!activos) return null
  return (
    <div className="pagina reunion comentando en-grupos">
      <LosGrupos activos={activos} />
      <SiguenAqui activos={activos} />
      <LoQueLesQueda activos={activos} />
    </div>
  )
}

interface Props {
  activos: SubgruposEnMarcha
}

function LosGrupos({ activos: { grupos } }: Props) {
  return (
    <ul className="lista corta">
      {grupos.map(grupo => (
        <li key={grupo.canal}>
          <Fila
            margen={grupo.letra}
            nombre={nombreDeGrupo(grupo)}
            detalle={grupo.miembros.map((uid, i) => (
              <Fragment key={uid}>
                {i > 0 && ', '}
                <Nombre uid={uid} />
              </Fragment>
            ))}
            acto="Entrar"
            onClick={() => irAlGrupo(grupo)}
          />
        </li>
      ))}
    </ul>
  )
}

/** Van en un grupo, y aún no se fueron a él, o prefirieron quedarse. */
function SiguenAqui({ activos }: Props) {
  // Somebody who belongs to no group is left out, since nobody expects them to go, and so is the
  // person looking at the screen.
  const nombres = usarEnSala(({ gente, yo }) =>
    gente.filter(({ uid }) => uid !== yo.uid && grupoDe(uid, activos)).map(una => nombreCorto(una, yo.uid)),
  )
  return nombres.length > 0 && <p className="nota">Siguen en esta sala: {nombres.join(', ')}</p>
}

/**
 * A component of its own because usarNombre is a hook: LosGrupos has a varying number of members
 * and could not call it inside its map.
 */
const Nombre = ({ uid }: { uid: string }) => <>{usarNombre(uid)}</>

function LoQueLesQueda({ activos }: Props) {
  const { desde, hasta } = activos
  const mio = usarEnSala(sala => grupoDe(sala.yo.uid, activos))
  // Milliseconds left. Without an end time hasta is 0 and this comes out negative, so both the
  // fraction and the heading test hasta first.
  const queda = hasta - usarSegundoDelServidor()
  // Share of the time still left, kept between 0 and 1. Of 10 minutes with 150 seconds to go,
  // 150,000 / 600,000 gives 0.25; after the end it stays at 0. Without an end time it stays at 1,
  // which also avoids a meaningless division.
  const parte = hasta ? Math.min(1, Math.max(0, queda / (hasta - desde))) : 1
  const { guardando: reuniendo, fallo, guardar } = usarGuardar()

  // The channel is read from the store at the moment of the tap, so this needs no subscription.
  // The groups passed are the ones on screen. While guardando is true the button is disabled, and
  // a failure shows its text above the candle.
  function reunir() {
    darTacto()
    void guardar(
      () => cerrarSubgrupos(enSala.getState().canal, activos),
      'No se pudo cerrar. Mira tu conexión.',
    )
  }
  return (
    <section className="turno" style={{ '--queda': parte } as CSSProperties}>
      <p className="etiqueta ahora">Subgrupos en marcha</p>
      <h2 className="nombre">{hasta ? `Quedan ${cuentaEnMinutos(queda)}` : 'Hasta que los reúnas'}</h2>
      {fallo && <Perdido>{fallo}</Perdido>}
      <Vela queda={parte} />
      {mio && (
        <Boton variante="fuerte" onClick={() => irAlGrupo(mio)}>
          Ir a mi grupo ({mio.letra})
        </Boton>
      )}
      <Boton deshabilitado={reuniendo} onClick={reunir}>
        {reuniendo ? 'Reuniéndolos…' : 'Reunir a todos en la sala principal'}
      </Boton>
    </section>
  )
}
