/*
 * Measures this process's heap and the disk that holds a folder, each as an amount used and a
 * ceiling in the same unit.
 */
import { statfs } from 'node:fs/promises'
import { getHeapStatistics } from 'node:v8'

export interface Aguante {
  clave: string
  nombre: string
  /** Qué pasa si se acaba. */
  area: string
  usado: number
  tope: number
}

/** Lo que se está gastando de esta máquina. */
export async function medirMaquina(carpeta: string): Promise<Aguante[]> {
  const { used_heap_size, heap_size_limit } = getHeapStatistics()
  const mb = (octetos: number) => Math.round(octetos / 1e6)
  return [
    ...(await medirDisco(carpeta)),
    {
      clave: 'memoria',
      nombre: 'Memoria (MB)',
      area: 'Si se llena, el servidor se para',
      usado: mb(used_heap_size),
      tope: mb(heap_size_limit),
    },
  ]
}

async function medirDisco(carpeta: string): Promise<Aguante[]> {
  // If the disk can't be measured, its entry is missing and memory is still reported.
  const disco = await statfs(carpeta).catch(() => undefined)
  if (!disco) return []
  const { blocks, bfree, bavail, bsize } = disco
  // Keeps one decimal: 12,340,000,000 bytes become 123 and then 12.3.
  const gb = (bloques: number) => Math.round((bloques * bsize) / 1e8) / 10
  // bfree includes blocks reserved for the system and bavail doesn't, so tope leaves the reserved
  // ones out.
  const usados = blocks - bfree
  return [
    {
      clave: 'disco',
      nombre: 'Disco (GB)',
      area: 'Si se llena, no se guarda nada nuevo',
      usado: gb(usados),
      tope: gb(usados + bavail),
    },
  ]
}
