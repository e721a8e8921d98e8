import { soyMiembroDe } from '../../comunidad/comunidades/membresia.ts'
import { miSolicitudSala, type SolicitudDeEntrada } from '../../comunidad/comunidades/solicitudes.ts'
import { miUid } from '../../nube/sesion.ts'
import { confirmadoAqui, confirmarAqui } from '../../personas/cuenta/edad.ts'
import { menorAquiHasta } from '../../personas/cuenta/menores.ts'
import { leerPerfil, type PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { devocionalAplazado, registroAplazado } from './aplazados.ts'

/** Lo primero que le falta a una persona para estar con los demás. */
export type PrimerPaso =
  | { paso: 'registro' }
  | { paso: 'perfil' }
  | { paso: 'devocional'; perfil: PerfilUsuario; alarma?: SolicitudDeEntrada['alarma'] }

/** Nada, si está todo o si ya dijo que ahora no. Falla cuando no se puede saber. */
export async function queFalta(): Promise<PrimerPaso | null> {
  const uid = await miUid()
  if (!uid) return registroAplazado() || menorAquiHasta() ? null : { paso: 'registro' }
  const perfil = await leerPerfil(uid)
  if (!perfil) return { paso: 'perfil' }
  if (!confirmadoAqui()) {
    // Antes de invitarle a nada tiene que decirla: se la pregunta `PreguntarEdad`.
    if (!perfil.mayorDeEdad) return null
    confirmarAqui(perfil.mayorDeEdad)
  }
  return faltaUnirse(perfil)
}

/** A quien espera respuesta, o la tuvo mala, se lo dice su comunidad: aquí sólo se ofrece lo que puede hacer ya. */
export async function faltaUnirse(perfil: PerfilUsuario): Promise<PrimerPaso | null> {
  if (devocionalAplazado() || (await soyMiembroDe(DEVOCIONAL.id)) !== false) return null
  const solicitud = await miSolicitudSala()
  if (solicitud && solicitud.estado !== 'aprobada') return null
  return { paso: 'devocional', perfil, alarma: solicitud?.alarma }
}
