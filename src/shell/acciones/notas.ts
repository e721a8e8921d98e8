import { publicarNota } from '../../personas/muro/notas.ts'
import { idAlAzar } from '../../rutina/documento.ts'
import type { NotaDiario } from '../../rutina/tipos.ts'
import { mostrarMensaje } from '../avisos/avisos.ts'
import { fraseDeFallo } from '../errores.ts'
import { cambiarDocumento } from '../estado/documento.ts'
import { claveDeFecha } from '../fechas.ts'

/** Deja un texto en el diario, el primero. */
export function guardarEnElDiario(texto: string) {
  const ahora = new Date()
  const nota: NotaDiario = {
    id: idAlAzar(),
    fecha: claveDeFecha(ahora),
    texto,
    momento: ahora.getTime(),
  }
  cambiarDocumento(datos => ({ ...datos, notas: [nota, ...(datos.notas ?? [])] }))
}

/** Publica una nota que ya está en el diario. Si no se puede, allí sigue. */
export async function publicarNotaDelDiario(nota: NotaDiario) {
  try {
    await publicarNota(nota)
  } catch (fallo) {
    return mostrarMensaje(
      fraseDeFallo(fallo, SIN_PUBLICAR, 'No se pudo publicar. Está guardada en tu diario.'),
    )
  }
  cambiarDocumento(datos => ({
    ...datos,
    notas: datos.notas?.map(otra => (otra.id === nota.id ? { ...otra, publica: true } : otra)),
  }))
  mostrarMensaje('Publicada. Cualquiera puede leerla.')
}

const SIN_PUBLICAR = {
  'sin-cuenta': 'Sin cuenta no se puede publicar. Está guardada en tu diario.',
  'sin-perfil': 'Te falta el perfil. La nota está guardada en tu diario.',
}
