import { idAlAzar } from './documento.ts'
import type { MotivoPorque } from './tipos.ts'

/** Mientras haya motivos, uno y sólo uno es el principal. */

/** El texto del principal. */
export function motivoPrincipal(motivos: MotivoPorque[]): string | undefined {
  return (motivos.find(({ ancla }) => ancla) ?? motivos[0])?.texto
}

export function hacerPrincipal(motivos: MotivoPorque[], id: string): MotivoPorque[] {
  return motivos.map(motivo => ({ ...motivo, ancla: motivo.id === id }))
}

export function borrarMotivo(motivos: MotivoPorque[], id: string): MotivoPorque[] {
  const quedan = motivos.filter(motivo => motivo.id !== id)
  return quedan.length === 0 || quedan.some(({ ancla }) => ancla)
    ? quedan
    : hacerPrincipal(quedan, quedan[0].id)
}

export function anadirMotivo(motivos: MotivoPorque[], texto: string): MotivoPorque[] {
  return [...motivos, { id: idAlAzar(), texto: texto.trim(), ancla: motivos.length === 0 }]
}
