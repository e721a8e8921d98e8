import { apuntarLeido, esDeHacePoco } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { leerPerfil, type PerfilUsuario, perfilDe } from './perfil.ts'

const VALE_MS = 3 * 86_400_000

/**
 * Un perfil para su nombre y su cara, que cambian poco: vale el que este aparato leyó hace unos días. Son decenas cada vez
 * que se abre una lista.
 */
export async function perfilDeEstosDias(uid: string): Promise<PerfilUsuario | null> {
  const ruta = `usuarios/${uid}`
  if (esDeHacePoco(ruta, VALE_MS)) {
    const { bd, doc, elRecordado } = await nube()
    const datos = await elRecordado(doc(bd, ruta))
    if (datos) return perfilDe(uid, datos)
  }
  // De muchos a la vez se pregunta de una vez.
  const perfil = await leerPerfil(uid)
  apuntarLeido(ruta)
  return perfil
}
