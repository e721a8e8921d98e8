import { enSilencio } from '../../shell/fallos.ts'
import { estadoLector } from './estado.ts'

/** Lo llama lo que va a sonar. La Biblia queda en pausa, y no sigue hasta que se lo piden. */
export function callarLectura() {
  // El lector llega sólo cuando hace falta: quien no escucha la Biblia no lo espera.
  if (estadoLector().leyendo)
    enSilencio(
      import('./lector.ts').then(({ pausar }) => pausar()),
      'voz',
    )
}
