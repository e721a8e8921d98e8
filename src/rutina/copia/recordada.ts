import type { Nube } from '../../nube/nube.ts'
import { pedirAlCajon } from '../../shell/cajon.ts'
import { apretar, soltar } from './apretar.ts'
import { type CopiaGuardada, escribir } from './cabida.ts'

/** La copia como este aparato la vio o la dejó. Mientras nadie la cambie, no hace falta bajarla otra vez. */
interface Recordada {
  uid: string
  cambio: string
  aLaVista: Uint8Array
  apretado?: Uint8Array
}

const CAJON = 'pradelo.copia'
const ENTRADA = 'vista'

/** Sin sitio, se baja la próxima vez. */
export async function recordarCopia(uid: string, cambio: string, { apretado, ...resto }: CopiaGuardada) {
  const aLaVista = await apretar(await escribir(resto))
  const recordada: Recordada = { uid, cambio, aLaVista, apretado: apretado?.toUint8Array() }
  await pedirAlCajon(CAJON, 'readwrite', cajon => cajon.put(recordada, ENTRADA)).catch(() => {})
}

/** Nada, si la que hay en la nube es otra, o si ésta no se puede leer. */
export async function copiaRecordada(
  uid: string,
  cambio: string,
  { Bytes }: Pick<Nube, 'Bytes'>,
): Promise<CopiaGuardada | undefined> {
  try {
    const recordada = await pedirAlCajon<Recordada | undefined>(CAJON, 'readonly', cajon =>
      cajon.get(ENTRADA),
    )
    if (recordada?.uid !== uid || recordada.cambio !== cambio) return undefined
    const { aLaVista, apretado } = recordada
    const aparte = apretado && { apretado: Bytes.fromUint8Array(apretado) }
    return { ...JSON.parse(await soltar(aLaVista)), ...aparte }
  } catch {
    return undefined
  }
}

export async function olvidarCopia() {
  await pedirAlCajon(CAJON, 'readwrite', cajon => cajon.delete(ENTRADA))
}
