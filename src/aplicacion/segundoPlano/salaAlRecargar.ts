import { abrirCapa, type Capas } from '../../shell/estado/capas.ts'

const CLAVE = 'pradelo.sala.abierta'

/** Recargar la página no echa a nadie de su sala: al irse se apunta cuál es, y al volver se abre otra vez. */
export function recordarAlRecargar(sala: () => Capas['sala']): () => void {
  const apuntar = () => {
    try {
      sessionStorage.setItem(CLAVE, JSON.stringify(sala()))
    } catch {
      // Sin sitio donde apuntarla, se vuelve a entrar a mano.
    }
  }
  addEventListener('pagehide', apuntar)
  return () => {
    removeEventListener('pagehide', apuntar)
    recogerSala()
  }
}

export function volverALaSala() {
  const sala = recogerSala()
  if (sala) abrirCapa('sala', sala)
}

function recogerSala(): Capas['sala'] | null {
  try {
    const apuntada = sessionStorage.getItem(CLAVE)
    sessionStorage.removeItem(CLAVE)
    return JSON.parse(apuntada ?? 'null')
  } catch {
    return null
  }
}
