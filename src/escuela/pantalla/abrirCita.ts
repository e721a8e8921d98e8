import { leerCita } from '../../bibliaApp/citas/citas.ts'
import { abrirBiblia } from '../../shell/estado/abrirBiblia.ts'

/** Abre la Biblia en ese versículo. Al volver, la Escuela está donde se dejó. */
export function abrirCita(escrita: string) {
  const cita = leerCita(escrita)
  if (cita) abrirBiblia({ cod: cita.libro.cod, cap: cita.cap, v: cita.versos[0] })
}
