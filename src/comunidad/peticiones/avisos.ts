import { insistir } from '../../nube/conexion.ts'
import { avisarAlPortero, pedirAlPortero } from '../../nube/portero.ts'
import { miUid, recordar } from '../../nube/sesion.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { usarDecirselo } from '../ayuda/decirselo.ts'

declare global {
  interface AlPortero {
    '/avisar-peticion': { pide: { id: string }; da: Avisados }
    '/ore': { pide: { id: string }; da: { push: boolean } }
    '/respondida': { pide: { id: string }; da: { push: boolean } }
  }
}

/** Las delicadas de las que aún no consta que alguien se haya enterado. */
const CLAVE = 'pradelo.peticiones.porAvisar'

const porAvisar = () => leerLocalJson<string[]>(CLAVE, [])

/**
 * Avisa de una petición delicada a quien lleva la comunidad. Responde si ya lo tiene en su buzón: sólo entonces se le dice
 * a quien la escribió. Si no, queda apuntado para la próxima vez que se abra la aplicación.
 */
export async function avisarDeDelicada(id: string): Promise<boolean> {
  const yo = await miUid()
  const apuntar = (ids: string[]) => recordar(CLAVE, ids.length ? JSON.stringify(ids) : null, yo)
  apuntar([...new Set([...porAvisar(), id])])

  try {
    // Un portero que no los cuenta responde cuando ya avisó.
    const { avisados = 1, yaNo } = await insistir(plazo =>
      pedirAlPortero('/avisar-peticion', { id }, { plazo }),
    )
    if (avisados || yaNo) apuntar(porAvisar().filter(otra => otra !== id))
    if (avisados > 0) usarDecirselo.setState({ porPeticion: Date.now() })
    return avisados > 0
  } catch {
    return false
  }
}

interface Avisados {
  /** Cuántos lo tienen en su buzón. */
  avisados: number
  /** La borró, o ya la atendieron: no hay de qué avisar. */
  yaNo: boolean
}

/** Al abrir la aplicación. */
export function avisarDeLasQueFaltan() {
  for (const id of porAvisar()) avisarDeDelicada(id).catch(() => {})
}

/** Hay una anónima por aprobar. */
export const avisarDeAnonima = (id: string) => avisarAlPortero('/avisar-peticion', { id })
/** A quien la pidió, que alguien oró. */
export const avisarDeQueOre = (id: string) => avisarAlPortero('/ore', { id })
/** A quienes oraron, que Dios respondió. */
export const avisarDeRespuesta = (id: string) => avisarAlPortero('/respondida', { id })
