import type { BloqueRutina } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { guardarBloque } from '../../rutina/bloques/bloques.ts'
import type { DefinicionComunidad } from '../../shell/comunidades.ts'
import { TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { cargarComunidad } from './configuracion.ts'
import { diasLocales, horaDeInicioLocal, type Reunion, reunionDe, salaDeEnlace } from './reuniones.ts'

/**
 * Hace de una reunión un bloque de la rutina, que sonará como los demás. Dice a qué hora; nada, si ya estaba. `sinSala`:
 * suena a la misma hora, para quien no puede entrar en ella.
 */
export function ponerEnRutina(reunion: Reunion, { sinSala = false } = {}): string | undefined {
  const sala = salaDeEnlace(reunion.url)
  if (!sala) return
  const { sala: _, ...aSolas } = bloqueDeReunion(reunion, sala)
  const bloque = sinSala ? { ...aSolas, nombre: 'Leer la Biblia y orar', porque: '' } : { ...aSolas, sala }
  const antes = leerDocumento().rutina.find(({ id }) => id === bloque.id)
  if (antes && (antes.sala || sinSala)) return
  const ahora = new Date()
  cambiarDocumento(datos => ({ ...datos, rutina: guardarBloque(datos.rutina, bloque, ahora) }))
  return bloque.hora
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
