import { cargarLibroCompleto } from './texto/cargar.ts'
import { inicioDe } from './texto/versos.ts'
import { type IdVersion, ponerVersionBiblia, versionBiblia } from './versiones.ts'
import { estadoLector, versionLeida } from './voz/estado.ts'
import { parar, reproducir } from './voz/lector.ts'

export const otraVersion = (version: IdVersion): IdVersion => (version === 'rv1909' ? 'nbv' : 'rv1909')

/** Lo que se esté oyendo sigue por el mismo versículo en la traducción nueva; en pausa, se deja. */
export async function cambiarVersionBiblia(version: IdVersion) {
  if (version === versionBiblia()) return
  ponerVersionBiblia(version)
  const { cod, activo, leyendo } = estadoLector()
  if (!activo) return
  if (!leyendo) return parar()

  const libro = await cargarLibroCompleto(cod, version).catch(() => undefined)
  // Mientras llegaba, la voz siguió, y quien escucha pudo pararla, poner otra cosa o cambiar otra vez.
  const ahora = estadoLector()
  const yaEsta = versionLeida(ahora) === version
  if (version !== versionBiblia() || !ahora.activo || yaEsta) return
  if (!libro || !ahora.leyendo) return parar()
  const unidos = ahora.cod === cod ? libro.r : []
  return reproducir(ahora.cod, ahora.cap, inicioDe(unidos, ahora.cap, ahora.verso), version)
}
