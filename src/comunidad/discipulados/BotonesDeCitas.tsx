import { leerCita } from '../../bibliaApp/citas/citas.ts'
import { abrirBiblia } from '../../shell/estado/abrirBiblia.ts'

/** Unas citas que se abren en la Biblia. */
export function BotonesDeCitas({ citas }: { citas: readonly string[] }) {
  function abrir(escrita: string) {
    const cita = leerCita(escrita)
    if (cita) abrirBiblia({ cod: cita.libro.cod, cap: cita.cap, v: cita.versos[0] })
  }
  return (
    <p className="flex flex-wrap gap-x-5">
      {citas.map(cita => (
        <button key={cita} type="button" className="palabra toque" onClick={() => abrir(cita)}>
          <span className="signo text-[1.25em]" aria-hidden="true">
            📖
          </span>
          {cita}
        </button>
      ))}
    </p>
  )
}
