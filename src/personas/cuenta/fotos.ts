import { apuntarLeido, esDeHacePoco } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { leerPerfil, perfilDe } from './perfil.ts'

const VALE_MS = 3 * 86_400_000

/**
 * La foto de perfil de una persona, vacía si no tiene. Se lee una sola vez, la enseñen cuantas pantallas la enseñen, y
 * vale unos días: son decenas de caras cada vez que se abre Juntos.
 */
export const fotoDe = pregunta(traerFoto, { dura: Infinity })

async function traerFoto(uid: string): Promise<string> {
  const ruta = `usuarios/${uid}`
  if (esDeHacePoco(ruta, VALE_MS)) {
    const { bd, doc, elRecordado } = await nube()
    const datos = await elRecordado(doc(bd, ruta))
    if (datos) return perfilDe(uid, datos).foto ?? ''
  }
  // De muchos a la vez se pregunta de una vez.
  const perfil = await leerPerfil(uid)
  apuntarLeido(ruta)
  return perfil?.foto ?? ''
}

/** La misma, para pintarla: `<Cara uid={uid} nombre={nombre} foto={usarFoto(uid)} />`. */
export const usarFoto = (uid: string): string | undefined => usarPregunta(fotoDe, uid).valor
