import type { Celula } from './registros.ts'

/** Lo que hace falta de las salas de voz para la de una célula. */
export interface SalaDeCelula {
  /** Si está abierta, al día; responde cómo dejar de seguirla. */
  seguir(canal: string, avisar: (abierta: boolean) => void): () => void
  /** Falla con «solo-en-la-app» si este aparato no puede hablar. */
  abrir(canal: string, nombre: string, miembros: string[]): Promise<void>
  entrar(canal: string, nombre: string): void
}

export const canalDeCelula = ({ id }: Pick<Celula, 'id'>) => `celula-${id}`
