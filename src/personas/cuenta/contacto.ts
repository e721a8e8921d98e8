import { nube } from '../../nube/nube.ts'
import { recortar } from '../../shell/textos.ts'

/** El WhatsApp de una persona, vacío si no lo puso. Sólo lo leen ella y los hermanos que aceptó: a los demás, falla. */
export async function leerContacto(uid: string): Promise<string> {
  const { bd, doc, getDoc } = await nube()
  const whatsapp = (await getDoc(doc(bd, 'usuarios', uid, 'privado', 'contacto'))).get('whatsapp')
  return typeof whatsapp === 'string' ? whatsapp : ''
}

/** El mismo, para quien sólo quiere saber si puede llamar. */
export async function leerWhatsapp(uid: string): Promise<string | null> {
  return (await leerContacto(uid).catch(() => '')) || null
}

export async function guardarWhatsapp(uid: string, numero: string) {
  const { bd, doc, setDoc } = await nube()
  await setDoc(doc(bd, 'usuarios', uid, 'privado', 'contacto'), { whatsapp: recortar(numero.trim(), 40) })
}
