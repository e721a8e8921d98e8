import { usarRelojDelReto } from '../../juegos/reto/usarReto.ts'
import { llevaLaSala } from '../../salas/direccion/quien.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { RETO } from './estado.ts'
import { usarQuienesJuegan } from './usarQuienesJuegan.ts'

/** Mueve su reloj cuando le toca a este teléfono, se vea el reto o no. */
export function LlevaElReto() {
  const yo = usarEnSala(({ yo }) => yo.uid)
  const dirijo = usarEnSala(llevaLaSala)
  const { presentes } = usarQuienesJuegan()
  usarRelojDelReto(RETO, { yo, presentes, dirijo })
  return null
}
