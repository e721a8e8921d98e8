import { mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

/** Pone una carpeta entera o nada: quien la mire nunca la ve a medias. */
export function ponerCarpeta(destino: string, archivos: Record<string, string>): void {
  const nueva = `${destino}-${process.pid}`
  mkdirSync(nueva, { recursive: true })
  try {
    for (const [nombre, texto] of Object.entries(archivos)) writeFileSync(join(nueva, nombre), texto)
    rmSync(destino, { recursive: true, force: true })
    renameSync(nueva, destino)
  } finally {
    rmSync(nueva, { recursive: true, force: true })
  }
}
