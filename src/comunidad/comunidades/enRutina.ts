import type { BloqueRutina } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { guardarBloque } from '../../rutina/bloques/bloques.ts'
import type { DefinicionComunidad } from '../../shell/comunidades.ts'
import { TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { cargarComunidad } from './configuracion.ts'
import { diasLocales, horaDeInicioLocal, type Reunion, reunionDe, salaDeEnlace } from './reuniones.ts'

/**
 * Hace de una reunión un bloque de la rutina, que sonará como los demás. Dice a qué hora; nada, si ya estaba. `distinto`:
 * lo que en éste no es como siempre. Sólo suenan las que empiecen después de `desde`.
 */
export function ponerEnRutina(
  reunion: Reunion,
  distinto: Partial<BloqueRutina> = {},
  desde = new Date(),
): string | undefined {
  const sala = salaDeEnlace(reunion.url)
  if (!sala) return
  const bloque = { ...bloqueDeReunion(reunion, sala), ...distinto }
  const antes = leerDocumento().rutina.find(({ id }) => id === bloque.id)
  // Quien sólo oraba a su hora, y ya puede entrar en la sala, la encuentra en su alarma.
  if (antes && (antes.sala || !bloque.sala)) return
  cambiarDocumento(datos => ({ ...datos, rutina: guardarBloque(datos.rutina, bloque, desde) }))
  return bloque.hora
}

/** A quien se le dijo «te despierto a las 05:00» le suena a las 05:00, y una sola vez. */
export const A_SU_HORA: Partial<BloqueRutina> = { avisoPrevioMin: 0 }

/** La misma hora, para quien no puede entrar en la sala. */
export const DESDE_CASA: Partial<BloqueRutina> = {
  ...A_SU_HORA,
  sala: undefined,
  nombre: 'Leer la Biblia y orar',
  porque: '',
}

/** Lo mismo, con la reunión de esa comunidad. */
export async function ponerLaSuyaEnRutina(comunidad: DefinicionComunidad) {
  const reunion = reunionDe(comunidad, (await cargarComunidad()).reuniones)
  if (reunion) ponerEnRutina(reunion)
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
