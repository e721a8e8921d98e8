declare global {
  interface AlPortero {
    '/biblioteca/lista': { solo: 'dueno'; da: ListaBiblioteca }
    /** Treinta como mucho. Contesta la dirección de cada miniatura. */
    '/biblioteca/miniaturas': {
      solo: 'dueno'
      pide: { ids: string[] }
      da: { minis: Record<string, string> }
    }
  }
}

interface ListaBiblioteca {
  archivos: ArchivoBiblioteca[]
  actualizado?: number
}

export interface ArchivoBiblioteca {
  id: string
  nombre: string
  carpeta: string
  sub?: string
  tipo: 'video' | 'imagen' | 'apk' | 'audio' | 'documento' | 'paquete' | 'otro'
  fecha: number
  /** En octetos. */
  tam?: number
  marca: string
  /** Hay otra versión más nueva. */
  anterior?: boolean
  /** Se puede pedir su miniatura. */
  mini?: boolean
}
