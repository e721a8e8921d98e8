/** Un mensaje breve al pie de la pantalla, quizá con un botón («Deshacer»). */
export interface AvisoBreve {
  id: number
  texto: string
  accion?: string
  hacer?: () => void
  ms: number
  /** Se va poco a poco, también al tocarlo, y no pasa a la pantalla siguiente. */
  dePaso?: boolean
}

export interface PeticionConfirmacion {
  id: number
  texto: string
  si: string
  /** Confirmar pierde algo. */
  peligro: boolean
  responder: (si: boolean) => void
}

declare global {
  interface WindowEventMap {
    'pradelo:aviso': CustomEvent<AvisoBreve>
    'pradelo:confirmar': CustomEvent<PeticionConfirmacion>
  }
}

let ultimoId = 0

export function mostrarAviso(
  texto: string,
  { accion, hacer, ms = accion ? 15_000 : 3500 }: { accion?: string; hacer?: () => void; ms?: number } = {},
) {
  enviar({ texto, accion, hacer, ms })
}

/** Lo que la aplicación cuenta de lo que acaba de hacer: se deja leer con calma. */
export function mostrarMensaje(texto: string, ms = 4980) {
  enviar({ texto, ms, dePaso: true })
}

function enviar(aviso: Omit<AvisoBreve, 'id'>) {
  dispatchEvent(new CustomEvent('pradelo:aviso', { detail: { id: ++ultimoId, ...aviso } }))
}

/** True sólo si la persona confirma. */
export function pedirConfirmacion(
  texto: string,
  { si = 'Sí', peligro = true }: { si?: string; peligro?: boolean } = {},
): Promise<boolean> {
  return new Promise(responder => {
    const detail: PeticionConfirmacion = { id: ++ultimoId, texto, si, peligro, responder }
    dispatchEvent(new CustomEvent('pradelo:confirmar', { detail }))
  })
}
