/*
 * Shows a row for a loved one's birthday, with a button that shares a blessing. It doesn't check
 * the date itself: whoever renders it must pass someone whose birthday is today.
 */
import { compartirTexto } from '../../../shell/compartir/compartir.ts'
import { darTacto } from '../../../shell/movimiento/tacto.ts'
import { FilaDeCumple } from '../FilaDeCumple.tsx'
import { bendicionDe, type CumplePropio } from './propios.ts'

/** Hoy cumple alguien que uno quiere, y la bendición está lista para mandársela. */
export function TarjetaCumplePropio({ c }: { c: CumplePropio }) {
  return (
    <FilaDeCumple margen="🎂" titulo={`Hoy cumple ${c.nombre}`} detalle="Bendícele con una palabra hoy.">
      <button
        type="button"
        className="palabra ahora toque"
        onClick={() => {
          darTacto('exito')
          // The blessing is worked out on the tap, from the id, the name and the current year.
          compartirTexto(bendicionDe(c), `Feliz cumpleaños, ${c.nombre}`)
        }}
      >
        💌 Enviarle una bendición
      </button>
    </FilaDeCumple>
  )
}
