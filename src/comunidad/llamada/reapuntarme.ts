import { nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import { COMUNIDADES, DEVOCIONAL } from '../../shell/comunidades.ts'
import { enSilencio } from '../../shell/fallos.ts'
import {
  armarDatosDeTimbre,
  constaEn,
  decirVersion,
  dejarDeSonar,
  empezarASonar,
  hayTimbre,
  miTokenDeAvisos,
  timbre,
} from './telefono.ts'

/**
 * Pone al día cómo se llama a este teléfono en cada comunidad, y si ha de sonar. Si falla, se intenta otra vez al volver:
 * lo que el aparato recuerda no decide nada.
 */
export async function reapuntarmeSiEstoyDentro() {
  if (hayTimbre()) await enSilencio(reapuntarme(), 'timbre')
}

async function reapuntarme() {
  const uid = await miUid()
  if (!uid) return
  const { bd, doc, getDoc, runTransaction } = await nube()
  const token = await miTokenDeAvisos()
  await Promise.all(
    COMUNIDADES.map(async ({ id, suena }) => {
      const sitio = doc(bd, 'comunidad', id, 'miembros', uid)
      const ficha = await getDoc(sitio)
      if (ficha.metadata.fromCache) return
      if (suena) {
        const meToca = ficha.exists() && ficha.get('llamada5') !== 'no' && !(await meQuitaronLaLlamada5())
        await (meToca ? empezarASonar() : dejarDeSonar()).catch(() => {})
      }
      if (!ficha.exists() || !token || constaEn(ficha.data(), token)) return
      await runTransaction(bd, async transaccion => {
        const ahora = (await transaccion.get(sitio)).data()
        if (ahora) transaccion.update(sitio, { ...armarDatosDeTimbre(token, ahora.moviles) })
      })
    }),
  )
}

/** Quien lleva la comunidad me quitó la llamada de madrugada. */
export async function meQuitaronLaLlamada5(): Promise<boolean> {
  try {
    const uid = await miUid()
    if (!uid) return false
    const { bd, doc, getDoc } = await nube()
    return (await getDoc(doc(bd, 'comunidad', DEVOCIONAL.id, 'sinLlamada', uid))).exists()
  } catch {
    return false
  }
}

const UNA_HORA = 3_600_000

/** Mientras la aplicación está abierta, este teléfono sigue localizable. Devuelve cómo dejarlo. */
export function vigilarMiToken(version: string): () => void {
  if (!hayTimbre()) return () => {}
  decirVersion(version)
  let ultima = 0
  const refrescar = () => {
    ultima = Date.now()
    reapuntarmeSiEstoyDentro()
  }
  const alVolver = () => !document.hidden && Date.now() - ultima >= UNA_HORA && refrescar()
  refrescar()
  document.addEventListener('visibilitychange', alVolver)
  const oyente = timbre.addListener('tokenNuevo', refrescar)
  return () => {
    document.removeEventListener('visibilitychange', alVolver)
    enSilencio(
      oyente.then(suyo => suyo.remove()),
      'timbre',
    )
  }
}
