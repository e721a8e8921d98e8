/*
 * Takes a person into a prayer room and puts meetings in the routine, telling them how it went in
 * a message. Entering needs the account first and then its profile, and the room layer opens only
 * once both are there.
 */
import { ponerEnRutina } from '../../comunidad/comunidades/enRutina.ts'
import { type Reunion, salaDeEnlace } from '../../comunidad/comunidades/reuniones.ts'
import { hayTimbre } from '../../comunidad/llamada/telefono.ts'
import { miUid } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { callarTodo } from '../../rutina/alarmas/sonar.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { abrirCapa, esEnLaQueEstoy, usarCapas } from '../../shell/estado/capas.ts'

/** Entra en una sala de oración con la cuenta de quien la abre. */
export async function abrirPantallaSala(canal: string, nombre?: string, fin?: string, conVoz = false) {
  const capas = usarCapas.getState()
  const { sala } = capas
  // Ya se está en ella: vuelve a verse.
  if (sala && esEnLaQueEstoy(canal, capas)) {
    // Voice is only ever added: coming back without asking for it does not take it from a room
    // that had it.
    return abrirCapa('sala', { ...sala, conVoz: sala.conVoz || conVoz, minimizada: false })
  }
  try {
    const uid = await miUid()
    const perfil = uid && (await leerPerfil(uid))
    if (!perfil) return mostrarMensaje('Para entrar en una sala hace falta tu cuenta y tu perfil.')
    const { nombre: suNombre, usuario, foto } = perfil
    const quien = { uid: perfil.uid, nombre: suNombre, usuario, ...(foto && { foto }) }
    // Nothing is silenced until the profile is known, so a failed entry leaves the alarms as they
    // were.
    callarTodo()
    abrirCapa('sala', { canal, nombre, fin, conVoz, quien })
  } catch {
    mostrarMensaje('No se pudo entrar en la sala.')
  }
}

/** Pone una reunión en la rutina, y dice cuándo sonará. */
export function ponerReunionEnRutina(reunion: Reunion) {
  // A meeting whose link names no room is left out without a message.
  if (!salaDeEnlace(reunion.url)) return
  const hora = ponerEnRutina(reunion)
  if (!hora) return mostrarMensaje('Ya está en tu rutina.')
  mostrarMensaje(`Te sonará a las ${hora}${hayTimbre() ? '' : ', con Pradelo abierto'}.`)
}
