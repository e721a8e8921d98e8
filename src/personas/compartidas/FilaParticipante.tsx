import { fechaEnPalabras } from '../../shell/fechas.ts'
import { relojEn } from '../../shell/zonas.ts'
import { usarNombre } from '../cuenta/nombres.ts'
import { estadisticas, estadoDelDia } from './dias.ts'
import { FichaParticipante } from './FichasDeAlarma.tsx'
import { comoLeFue, type Participante } from './participantes.ts'
import type { AlarmaCompartida } from './registros.ts'

interface Props {
  alarma: AlarmaCompartida
  participante: Participante
  soyYo: boolean
  /** Los últimos que tocó; el de hoy, al final. */
  dias: string[]
  /** El que se mira. */
  dia?: string
  ahora: Date
  /** Abre su perfil. */
  onAbrir: () => void
}

/** Alguien del grupo: cómo le fue el día elegido y, en puntos, los últimos siete. */
export function FilaParticipante({ alarma, participante, soyYo, dias, dia, ahora, onAbrir }: Props) {
  const { esta, racha, persona } = participante
  const nombre = usarNombre(participante.uid, participante.nombre)
  const { mejor, cumplidos, fallos } = estadisticas(alarma, persona, ahora)
  const contenido = (
    <>
      <FichaParticipante participante={participante} />
      <span className="cosa">
        <b>{soyYo ? `${nombre} (tú)` : nombre}</b>
        <small>{dia || !esta ? comoLeFue(participante) : 'la aceptó'}</small>
      </span>
      <span className="acto">
        {esta && racha > 0 && `${racha} ${racha === 1 ? 'seguido' : 'seguidos'}`}
        {esta && cumplidos > 0 && (
          <span className="oculto">
            , lo mejor {mejor}, cumplidos {cumplidos}, fallados {fallos}
          </span>
        )}
      </span>
      {esta && dias.length > 0 && (
        <span className="ultimos-dias" aria-hidden="true">
          {Array.from({ length: 7 - dias.length }, (_, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: son huecos.
            <span key={i} />
          ))}
          {dias.map(dia => (
            <i key={dia} className={punto(alarma, participante, dia, ahora)} title={fechaEnPalabras(dia)} />
          ))}
        </span>
      )}
    </>
  )
  if (soyYo) return <div className="quien">{contenido}</div>
  return (
    <button type="button" className="quien toque" onClick={onAbrir}>
      {contenido}
    </button>
  )
}

/** Lleno, cumplió; en contorno, no; con aro de oro, es la hora. Los de antes de que la aceptara casi no se ven. */
function punto(alarma: AlarmaCompartida, { persona }: Participante, dia: string, ahora: Date) {
  const estado = estadoDelDia(alarma, persona, dia, ahora)
  if (estado === 'cumplio') return 'si'
  const aceptoDespues = persona?.respondio && relojEn(persona.zona, new Date(persona.respondio)).dia > dia
  if (aceptoDespues || estado === 'espera') return 'sin'
  return estado === 'no' || persona?.dias[dia]?.noLlego ? '' : 'ya'
}
