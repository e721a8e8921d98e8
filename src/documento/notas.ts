import type { NotaDiario } from './tipos.ts'
import { cambiarDocumento } from './usarDocumento.ts'

/** Las notas del diario, que viven en el documento. */
export function cambiarNotas(cambio: (notas: NotaDiario[]) => NotaDiario[]) {
  cambiarDocumento(datos => ({ ...datos, notas: cambio(datos.notas ?? []) }))
}

export function cambiarNota(id: string, cambios: Partial<NotaDiario>) {
  cambiarNotas(notas => notas.map(nota => (nota.id === id ? { ...nota, ...cambios } : nota)))
}
