import { create } from 'zustand'

/** Si se está hablando en una sala, para quien no tiene por qué cargar todo lo de las salas. */
export const usarEnLlamada = create(() => false as boolean)
