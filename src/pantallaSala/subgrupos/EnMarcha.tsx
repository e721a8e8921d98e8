import './subgrupos.css'
import { type CSSProperties, useState } from 'react'
import { enSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { cerrarSubgrupos } from '../../salas/subgrupos/abrir.ts'
import { irAlGrupo } from '../../salas/subgrupos/ir.ts'
import { grupoDe, gruposEnMarcha, nombreDeGrupo } from '../../salas/subgrupos/quien.ts'
import type { SubgruposEnMarcha } from '../../salas/tipos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { usarSegundoDelServidor } from '../comentario/usarSegundoDelServidor.ts'
import { nombresDe } from './nombres.ts'
import { minutosYSegundos } from './reparto.ts'

/** Quién está en cada grupo, cuánto les queda, y cómo reunirlos antes. */
export function EnMarcha() {
  const activos = usarEnSala(gruposEnMarcha)
  return activos && <Grupos activos={activos} />
}

function Grupos({ activos }: { activos: SubgruposEnMarcha }) {
  const { desde, hasta, grupos } = activos
  const mio = usarEnSala(sala => grupoDe(sala.yo.uid, activos))
  const queda = hasta - usarSegundoDelServidor()
  const nombres = usarEnSala(sala => grupos.map(({ miembros }) => nombresDe(miembros, sala).join(', ')))
  const [reuniendo, setReuniendo] = useState(false)
  const [fallo, setFallo] = useState(false)
  const parte = hasta ? Math.min(1, Math.max(0, queda / (hasta - desde))) : 1

  async function reunir() {
    darTacto()
    setReuniendo(true)
    setFallo(false)
    await cerrarSubgrupos(enSala.getState().canal, activos).catch(() => setFallo(true))
    setReuniendo(false)
  }
  return (
    <div className="pagina reunion comentando en-grupos">
      <ul className="lista corta">
        {grupos.map((grupo, i) => (
          <li key={grupo.canal}>
            <Fila
              margen={grupo.letra}
              nombre={nombreDeGrupo(grupo)}
              detalle={nombres[i]}
              acto="Entrar"
              onClick={() => irAlGrupo(grupo)}
            />
          </li>
        ))}
      </ul>
      <section className="turno" style={{ '--queda': parte } as CSSProperties}>
        <p className="etiqueta ahora">Subgrupos en marcha</p>
        <h2 className="nombre" role="timer" aria-live="off">
          {hasta ? `Quedan ${minutosYSegundos(queda)}` : 'Hasta que los reúnas'}
        </h2>
        {fallo && <Perdido>No se pudo cerrar. Mira tu conexión.</Perdido>}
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
    </div>
  )
}
