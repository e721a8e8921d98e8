/*
 * Summarises the school in a single button. It gets the day's situation from the same loDeHoy used
 * by the school's own screen, then derives from it the title, the action word, the supporting line
 * and what a tap opens.
 */
import './inicio.css'
import Repeat from 'lucide-react/icons/repeat'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { cargarIndice } from '../contenido/cargar.ts'
import { abrirEscuela } from '../pantalla/vista.ts'
import { usarProgreso } from '../progreso/progreso.ts'
import { deQueVa, type LoDeHoy, loDeHoy, vuelven } from './deHoy.ts'

/** La Escuela en Hoy: un renglón más, que abre lo que toca. */
export function TarjetaEscuela() {
  const indice = usarPregunta(cargarIndice)
  const progreso = usarProgreso()
  const hoy = usarMinuto(claveDeFecha)
  // Nothing is drawn until the index is ready. The check sits below the hooks so that their order
  // stays the same on each render.
  if (indice.fase !== 'lista') return null

  const toca = loDeHoy(indice.valor, progreso, hoy)
  const { leccion, porRepasar, racha } = toca
  const empezo = Object.keys(progreso.hechas).length > 0
  const accion = queSeAbre(toca)
  // The review count is added only beside a lesson; without one, the title and the line below
  // already speak of the review.
  const repasa = leccion !== undefined && porRepasar > 0
  const titulo = leccion?.titulo ?? (porRepasar > 0 ? 'Repaso de hoy' : 'Todo al día')
  const faltaAlguno = indice.valor.modulos.some(({ listo }) => !listo)
  // The keys match what queSeAbre returns, with 'nada' standing in for undefined. "Seguir"
  // replaces "Empezar" once any lesson has been done.
  const palabra = { leccion: empezo ? 'Seguir' : 'Empezar', repaso: 'Repasar', nada: 'Ver' }
  return (
    <button
      type="button"
      className="fila de-escuela toque"
      aria-label={`Escuela de discipulado: ${titulo}`}
      onClick={() => abrirEscuela('hoy', accion)}
    >
      <span className="margen signo" aria-hidden="true">
        {leccion?.imagen ? <img className="estampa" src={leccion.imagen} alt="" loading="lazy" /> : '🎓'}
      </span>
      <span className="cosa">
        <small>{leccion ? `Escuela · Lección ${leccion.id}` : 'Escuela'}</small>
        <b>{titulo}</b>
      </span>
      <span className="acto">{palabra[accion ?? 'nada']}</span>
      <span className="cosa debajo">
        <small>{linea(toca, faltaAlguno)}</small>
        {(racha.n > 0 || repasa) && (
          <small>
            {racha.n > 0 && (
              <>
                <span className="signo">🔥</span> {racha.n} {racha.n === 1 ? 'día seguido' : 'días seguidos'}
              </>
            )}
            {racha.n > 0 && repasa && ' · '}
            {repasa && (
              <>
                <Repeat /> {porRepasar} para repasar
              </>
            )}
          </small>
        )}
      </span>
    </button>
  )
}

/**
 * A new lesson comes first if it still fits today, then pending reviews. With the quota used up
 * and 3 reviews waiting, the tap opens the review although the title still names the next lesson;
 * with 0 waiting, no action is passed.
 */
function queSeAbre({ leccion, cabe, porRepasar }: LoDeHoy) {
  if (leccion && cabe) return 'leccion'
  return porRepasar > 0 ? 'repaso' : undefined
}

/**
 * Follows the title's order, not the action's: a pending lesson decides the line even when it has
 * to wait until tomorrow. faltaAlguno matters only when neither lesson nor review is left.
 */
function linea({ leccion, cabe, porRepasar }: LoDeHoy, faltaAlguno: boolean): string {
  if (leccion) return cabe ? deQueVa(leccion) : 'Hoy ya hiciste 2. La siguiente, mañana.'
  if (porRepasar > 0) return vuelven(porRepasar)
  return faltaAlguno ? 'Muy pronto, el siguiente módulo' : 'Cada lección sigue aquí para volver a ella'
}
