/** Quién lee y quién comenta, en orden: `comunidad/voz/lectura/orden`. */
export interface OrdenLectura {
  lista: EntradaOrden[]
  /** A quién le toca comentar un día, y de ahí se cuentan los demás. */
  ancla: { fecha: string; puesto: number }
  /** Quién comenta ese día en lugar de a quien le toca. */
  cambio?: { fecha: string; id: string; nombre: string }
  actualizado?: number
}

export interface EntradaOrden {
  id: string
  nombre: string
  uid?: string
  /** Lee, pero no comenta. */
  sinComentario?: true
}

export declare function leerOrden(): Promise<OrdenLectura | null>
export declare function escucharOrden(
  avisar: (orden: OrdenLectura | null) => void,
  fallar?: (error: unknown) => void,
): () => void
/** `leido` es el orden del que partió el cambio: lo que otros hayan añadido desde entonces se conserva. */
export declare function guardarOrden(orden: OrdenLectura, leido: OrdenLectura | null): Promise<void>
export declare function comentaristaDe(
  orden: OrdenLectura,
  fecha: string,
): Pick<EntradaOrden, 'id' | 'nombre' | 'uid'> | null
export declare function siguienteLector(
  lista: EntradaOrden[],
  puesto: number,
  vale: (entrada: EntradaOrden) => boolean,
): { puesto: number; lector: EntradaOrden } | null
export declare function anteriorLector(
  lista: EntradaOrden[],
  puesto: number,
  vale: (entrada: EntradaOrden) => boolean,
): { puesto: number; lector: EntradaOrden } | null
export declare function puestoVivo(lista: EntradaOrden[], lectura: { lector: string; puesto: number }): number
export declare function incorporarPresentes(
  lista: EntradaOrden[],
  presentes: { uid: string; nombre: string }[],
): { lista: EntradaOrden[]; cambio: boolean }
