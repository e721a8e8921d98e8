import { idAlAzar, MOTIVO_POR_ESCRIBIR } from '../documento/documento.ts'
import type { MotivoPorque } from '../documento/tipos.ts'

/** Mientras haya motivos, uno y sólo uno es el principal. */

/** El texto del principal. */
export function motivoPrincipal(motivos: MotivoPorque[]): string | undefined {
  return (motivos.find(({ ancla }) => ancla) ?? motivos[0])?.texto
}

/** El mismo, si ya lo escribió: en plena alarma no se le recuerda que le falta. */
export function motivoEscrito(motivos: MotivoPorque[]): string | undefined {
  const texto = motivoPrincipal(motivos)
  return texto === MOTIVO_POR_ESCRIBIR ? undefined : texto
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
