import type { Tarea } from '../../documento/tipos.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { dentroDeCuanto } from '../proximaVez.ts'

/** Debajo de la hora, para comprobarla de un vistazo: lo que falta para que suene. */
export function CuandoSuena({ tarea }: { tarea: Tarea }) {
  const falta = usarMinuto(ahora => dentroDeCuanto(tarea, ahora))
  return (
    <p className="mt-3" role="status">
      {falta ? (
        <>
          Suena <b className="ahora">{falta}</b>
        </>
      ) : (
        'Así no suena: esa hora ya pasó.'
      )}
    </p>
  )
}
