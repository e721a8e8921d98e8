import { miPersona, poner, usarEnSala } from '../../salas/enSala/estado.ts'
import { escuchar } from '../../salas/lectura/mandos.ts'

/** Leer es voluntario, y se pregunta una vez al día, en el renglón que dice qué me toca: no tapa a quien lee. */
export function HoyLees() {
  const escucho = usarEnSala(sala => Boolean(miPersona(sala)?.escucha))
  function contestar(solo: boolean) {
    poner({ preguntaSiLee: undefined })
    if (solo !== escucho) void escuchar(solo)
  }
  return (
    <fieldset className="entre flex-wrap gap-y-0">
      <legend className="oculto">
        ¿Hoy lees en la lectura? Es voluntario, y puedes cambiarlo cuando quieras.
      </legend>
      <b className="whitespace-nowrap" aria-hidden="true">
        ¿Hoy lees?
      </b>
      <button type="button" className="palabra ahora toque" onClick={() => contestar(false)}>
        Sí, hoy leo
      </button>
      <button type="button" className="palabra toque" onClick={() => contestar(true)}>
        Hoy sólo escucho
      </button>
    </fieldset>
  )
}
