import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { agregarOAceptar, type EstadoAmistad, listarAmigos, type Persona } from '../cuenta/amigos.ts'
import { leerPerfil } from '../cuenta/perfil.ts'

/** Qué hay entre esta persona y las demás, contando lo que acaba de pedir o de aceptar. */
export function usarVinculos(yo: string) {
  const { fase, valor: amigos = [] } = usarPregunta(listarAmigos, yo)
  const estadoCon = (uid: string) => amigos.find(amigo => amigo.uid === uid)?.estado

  /** Le pide ser hermanos, o acepta si él ya lo había pedido. */
  async function agregar({ uid, nombre, usuario, foto }: Persona) {
    const otro = { uid, nombre, usuario, foto }
    const estado: EstadoAmistad = estadoCon(uid) === 'recibida' ? 'aceptada' : 'enviada'
    const pedir = async () =>
      agregarOAceptar((await leerPerfil(yo)) ?? { uid: yo, nombre: '', usuario: '' }, otro)
    await listarAmigos
      .mientras(pedir(), amigos => [...amigos.filter(amigo => amigo.uid !== uid), { ...otro, estado }], yo)
      .catch(() => mostrarAviso('No se pudo mandar la solicitud.'))
  }

  return { fase, amigos, estadoCon, agregar }
}
