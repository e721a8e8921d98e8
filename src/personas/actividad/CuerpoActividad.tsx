/*
 * Draws what goes under the sentence of an activity entry, choosing by its type: a quotation, a
 * stone, a streak, plan progress or a text. Entries with nothing to add yield null. `esCita` is
 * exported so that others can decide by the same rule.
 */
import Sparkles from 'lucide-react/icons/sparkles'
import { colorDeSubrayado } from '../../shell/subrayado/colores.ts'
import '../../shell/subrayado/marcas.css'
import { Progreso } from '../../shell/kit/avance.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { insigniaDeDias } from './insignias.ts'
import type { EntradaActividad } from './leer.ts'
import { Piedra } from './Piedra.tsx'
import { TextoDeGente } from './TextoDeGente.tsx'

/** Si lo que se cuenta es un texto de la Biblia, que se puede compartir. */
export function esCita({ tipo, texto }: EntradaActividad): boolean {
  // The type alone is not enough: a like or highlight that came without text has nothing to quote.
  return (tipo === 'resalto' || tipo === 'gusta') && Boolean(texto)
}

/** Lo que se enseña debajo de la frase, según lo que se cuente. */
export function CuerpoActividad({ entrada }: { entrada: EntradaActividad }) {
  // Defaults keep the sums below from meeting undefined; `total` has none, since its absence means
  // a plan without an end.
  const { tipo, texto = '', color, fuente, valor = 0, total } = entrada
  if (esCita(entrada)) {
    return (
      <figure>
        <blockquote
          className="escritura border-(--area) border-l-3 pl-4"
          data-marca={colorDeSubrayado(color)}
        >
          <TextoDeGente texto={texto} />
        </blockquote>
        {fuente === 'devocional' && <figcaption className="nota mt-1">Del devocional</figcaption>}
      </figure>
    )
  }
  if (tipo === 'insignia') return <PiedraGanada dias={valor} />
  if (tipo === 'racha') {
    return (
      <p className="nombre ahora flex items-center gap-2">
        <Velita encendida /> {valor}
      </p>
    )
  }
  // A missing or zero total skips the bar and avoids dividing by zero. Day 31 of 30 would give
  // 1.03, so the part is capped at 1, though the note still reads «Día 31 de 30».
  if (tipo === 'plan' && total) {
    return (
      <div className="grid gap-2">
        <Progreso parte={Math.min(1, valor / total)} nombre="Lo que lleva del plan" />
        <p className="nota">
          Día {valor} de {total}
        </p>
      </div>
    )
  }
  if (tipo === 'devocional' && texto) {
    return (
      <p className="ahora flex gap-2 wrap-anywhere">
        <Sparkles /> {texto}
      </p>
    )
  }
  if (tipo === 'testimonio' && texto) {
    return (
      <p className="gente">
        <TextoDeGente texto={texto} />
      </p>
    )
  }
  return null
}

function PiedraGanada({ dias }: { dias: number }) {
  // The stone is the one reached, so 75 days show the 50-day stone and its caption says 50. Below
  // the first stone there is none and nothing is drawn.
  const insignia = insigniaDeDias(dias)
  if (!insignia) return null
  return (
    <figure className="grid w-20 justify-items-center gap-1 py-1">
      <Piedra piedra={insignia} className="size-20" />
      <figcaption className="font-medio">{insignia.dias}</figcaption>
    </figure>
  )
}
