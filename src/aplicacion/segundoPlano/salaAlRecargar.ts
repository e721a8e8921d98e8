import { comunidadGuardada } from '../../comunidad/comunidades/configuracion.ts'
import { estadoDeReunion, reunionDe } from '../../comunidad/comunidades/reuniones.ts'
import { abrirCapa, type Capas } from '../../shell/estado/capas.ts'

const CLAVE = 'pradelo.sala.abierta'

interface Apuntada {
  sala?: Capas['sala']
  cuando: number
}

/** El teléfono recarga también la página que llevaba rato sin verse. */
const UN_RATO_MS = 3_600_000

/**
 * Recargar la página no echa a nadie de su sala: al irse se apunta cuál es, y al volver se abre otra vez. Sin sala, es que en la
 * suya ya no hay nada.
 */
export function recordarAlRecargar(sala: () => Apuntada['sala']): () => void {
  const apuntar = () => {
    try {
      const apuntada: Apuntada = { sala: sala(), cuando: Date.now() }
      sessionStorage.setItem(CLAVE, JSON.stringify(apuntada))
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
  const { sala, cuando } = recogerSala() ?? {}
  if (sala && cuando && !haTerminado(sala, cuando)) abrirCapa('sala', sala)
}

/** Su reunión acabó mientras tanto. */
function haTerminado({ canal }: { canal: string }, cuando: number): boolean {
  const reunion = reunionDe({ canal }, comunidadGuardada().reuniones)
  const estadoEn = (ms: number) => reunion && estadoDeReunion(reunion, new Date(ms)).estado
  const ahora = Date.now()
  if (estadoEn(ahora) === 'enVivo') return false
  return estadoEn(cuando) === 'enVivo' || ahora - cuando > UN_RATO_MS
}

function recogerSala(): Apuntada | null {
  try {
    const apuntada = sessionStorage.getItem(CLAVE)
    sessionStorage.removeItem(CLAVE)
    return JSON.parse(apuntada ?? 'null')
  } catch {
    return null
  }
}
