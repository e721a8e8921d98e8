import type { BloqueRutina } from '../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../documento/usarDocumento.ts'
import { mostrarAviso } from '../shell/avisos/avisos.ts'
import { sellarHistorial } from './resultados.ts'

/** Quita el bloque de la rutina. Se puede deshacer mientras dura el aviso: lo que se apuntó de él sigue ahí. */
export function borrarBloque(id: string) {
  // Lo de ayer puede estar sin cerrar: lo que no se hizo también tocaba.
  cambiarDocumento(datos => sellarHistorial(datos))
  const { rutina } = leerDocumento()
  const sitio = rutina.findIndex(bloque => bloque.id === id)
  cambiarRutina(rutina => rutina.filter(bloque => bloque.id !== id))
  mostrarAviso('Alarma borrada', {
    accion: 'Deshacer',
    hacer: () => cambiarRutina(actual => [...actual.slice(0, sitio), rutina[sitio], ...actual.slice(sitio)]),
  })
}

function cambiarRutina(cambio: (rutina: BloqueRutina[]) => BloqueRutina[]) {
  cambiarDocumento(datos => ({ ...datos, rutina: cambio(datos.rutina) }))
}
