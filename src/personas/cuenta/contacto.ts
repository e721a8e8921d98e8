import { nube } from '../../nube/nube.ts'
import { forma, texto } from '../../shell/forma.ts'
import { leerPerfil } from './perfil.ts'
import { conPrefijo } from './prefijo.ts'

export const CONTACTO = forma({ whatsapp: texto(40) })

/** El WhatsApp de una persona, vacío si no lo puso. Sólo lo leen ella y los hermanos que aceptó: a los demás, falla. */
export async function leerContacto(uid: string): Promise<string> {
  const { bd, doc, getDoc } = await nube()
  return CONTACTO.leer((await getDoc(doc(bd, 'usuarios', uid, 'privado', 'contacto'))).data()).whatsapp
}

/** El mismo, para llamarle: escrito como en su país, lleva delante el prefijo. */
export async function leerWhatsapp(uid: string): Promise<string | null> {
  const escrito = await leerContacto(uid).catch(() => '')
  return escrito ? conPrefijo(escrito, (await leerPerfil(uid).catch(() => null))?.pais) : null
}

/** Busca a alguien por su nombre en las listas que se llevan más arriba. */
let buscarEnListas = async (_nombre: string): Promise<string | undefined> => undefined
export function buscarTelefonosEn(buscar: typeof buscarEnListas) {
  buscarEnListas = buscar
}

/** Con qué llamar a una persona: lo que puso ella o, si no se deja ver, lo que se sabe de quien se llama así. */
export async function telefonoDe(uid: string, nombre: string): Promise<string> {
  return (await leerWhatsapp(uid)) || (await buscarEnListas(nombre).catch(() => '')) || ''
}

export async function guardarWhatsapp(uid: string, numero: string) {
  const { bd, doc, setDoc } = await nube()
  await setDoc(
    doc(bd, 'usuarios', uid, 'privado', 'contacto'),
    CONTACTO.escribir({ whatsapp: numero.trim() }),
  )
}
