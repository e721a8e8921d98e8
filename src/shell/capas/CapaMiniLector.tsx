import { usarLector } from '../../bibliaApp/voz/estado.ts'
import { usarCarga } from '../cargar/usarCarga.ts'
import { traerConElTiempo } from '../pantallas/aparte.tsx'

const traer = async () => (await import('./LecturaEnCurso.tsx')).LecturaEnCurso
traerConElTiempo(traer)

/** Los mandos de la lectura que sigue en voz alta fuera de la Biblia. */
export function CapaMiniLector() {
  const hayLectura = usarLector(({ estado }) => estado.activo)
  return hayLectura ? <Llegada /> : null
}

function Llegada() {
  const codigo = usarCarga(traer, [])
  // Su barrera lo vuelve a intentar.
  if (codigo.fase === 'fallo') throw codigo.error
  const { valor: LecturaEnCurso } = codigo
  return LecturaEnCurso ? <LecturaEnCurso /> : null
}
