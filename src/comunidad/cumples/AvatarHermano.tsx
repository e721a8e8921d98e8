import { fotoDe } from '../../personas/cuenta/fotos.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Cara } from '../../shell/kit/Cara.tsx'

/** La cara de alguien de quien quizá sólo se sabe el nombre; con cuenta, la foto de su perfil. */
export function AvatarHermano({ nombre, cuenta, lado }: { nombre: string; cuenta?: string; lado?: number }) {
  const foto = usarPregunta(fotoDe, cuenta || undefined).valor
  return <Cara uid={cuenta || nombre} nombre={nombre} foto={foto} lado={lado} />
}
