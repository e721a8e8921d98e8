import { usarLector } from '../../bibliaApp/voz/estado.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'

const LecturaEnCurso = aparte(
  async () => (await import('./LecturaEnCurso.tsx')).LecturaEnCurso,
  () => null,
)

/** Los mandos de la lectura que sigue en voz alta fuera de la Biblia. */
export function CapaMiniLector() {
  const hayLectura = usarLector(({ estado }) => estado.activo)
  return hayLectura ? <LecturaEnCurso /> : null
}
