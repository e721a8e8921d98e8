import { Capacitor } from '@capacitor/core'
import { nube } from '../../nube/nube.ts'
import { miUid, recordar } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { leerLocal } from '../../shell/local.ts'
import { miTelefono } from '../buzon/telefono.ts'
import { codigoNativo, nombreInstalado } from '../identidad.ts'
import { vieneDePlay } from '../version/instalador.ts'
import { VERSION } from './versiones.ts'

const CLAVE = 'pradelo.version.apuntada'

/** Dice con qué versión va esta persona: una vez al día, y siempre que algo cambia. */
export async function apuntarMiVersion() {
  const uid = await miUid()
  if (!uid) return
  const [nativo, origen, telefono] = await Promise.all([codigoNativo(), deDonde(), comoEsElTelefono()])
  const huella = [uid, nombreInstalado, nativo, telefono, origen, new Date().toDateString()].join('|')
  if (leerLocal(CLAVE) === huella) return

  const perfil = await leerPerfil(uid).catch(() => undefined)
  // Sin perfil aún no es nadie para los demás: se dirá en cuanto lo tenga.
  if (perfil === null) return
  const { bd, doc, setDoc } = await nube()
  const version = VERSION.escribir({
    persona: perfil?.nombre ?? '',
    version: nombreInstalado,
    nativo,
    cuando: Date.now(),
    telefono,
    origen,
  })
  await setDoc(doc(bd, 'versiones', uid), version)
  recordar(CLAVE, huella, uid)
}

async function deDonde() {
  if (!Capacitor.isNativePlatform()) return 'web'
  return (await vieneDePlay()) ? 'play' : 'apk'
}

/** «Samsung SM-A515F · Android 14» */
async function comoEsElTelefono(): Promise<string> {
  const { marca, modelo, android } = await miTelefono()
  const partes = [`${marca} ${modelo}`.trim(), android && `Android ${android}`]
  return partes.filter(Boolean).join(' · ')
}
