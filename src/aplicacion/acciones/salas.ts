import {
  diasLocales,
  horaDeInicioLocal,
  type Reunion,
  salaDeEnlace,
} from '../../comunidad/comunidades/reuniones.ts'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { miUid } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { guardarBloque } from '../../rutina/bloques/bloques.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { abrirCapa, usarCapas } from '../../shell/estado/capas.ts'
import { TODOS_LOS_DIAS } from '../../shell/fechas.ts'

/** Entra en una sala de oración con la cuenta de quien la abre. */
export async function abrirPantallaSala(canal: string, nombre?: string, fin?: string, conVoz = false) {
  const { sala } = usarCapas.getState()
  // Ya se está en ella: vuelve a verse.
  if (sala?.canal === canal) {
    return abrirCapa('sala', { ...sala, conVoz: sala.conVoz || conVoz, minimizada: false })
  }
  try {
    const uid = await miUid()
    const perfil = uid && (await leerPerfil(uid))
    if (!perfil) return mostrarMensaje('Para entrar en una sala hace falta tu cuenta y tu perfil.')
    const { nombre: suNombre, usuario, foto } = perfil
    const quien = { uid: perfil.uid, nombre: suNombre, usuario, ...(foto && { foto }) }
    abrirCapa('sala', { canal, nombre, fin, conVoz, quien })
  } catch {
    mostrarMensaje('No se pudo entrar en la sala.')
  }
}

/** Hace de una reunión un bloque de la rutina, que sonará como los demás. */
export function ponerReunionEnRutina(reunion: Reunion) {
  const sala = salaDeEnlace(reunion.url)
  if (!sala) return
  const bloque = bloqueDeReunion(reunion, sala)
  if (leerDocumento().rutina.some(({ id }) => id === bloque.id))
    return mostrarMensaje('Ya está en tu rutina.')

  const ahora = new Date()
  cambiarDocumento(datos => ({ ...datos, rutina: guardarBloque(datos.rutina, bloque, ahora) }))
  mostrarMensaje(`Puesta en tu rutina a las ${bloque.hora}. Te sonará como una alarma.`)
}

function bloqueDeReunion(reunion: Reunion, sala: string): BloqueRutina {
  return {
    id: `sala-${sala}`,
    nombre: reunion.nombre,
    hora: horaDeInicioLocal(reunion),
    duracionMin: reunion.duracionMin || 60,
    dias: reunion.dias.length ? diasLocales(reunion) : TODOS_LOS_DIAS,
    categoria: 'fe',
    porque: reunion.descripcion || 'Orar y leer la Palabra con los hermanos.',
    timbre: 'diana',
    avisoPrevioMin: 5,
    activo: true,
    sala,
    enZona: { zona: reunion.zona, hora: reunion.hora, dias: reunion.dias },
  }
}
