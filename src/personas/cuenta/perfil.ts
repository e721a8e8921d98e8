import type { DocumentData } from 'firebase/firestore'
import { TODO_EL_DIA } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { huboSesion, usarCuenta } from '../../nube/sesion.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { cifraSiHay, type De, forma, numeroSiHay, siNo, texto, textoSiHay } from '../../shell/forma.ts'

/** Lo que los demás saben de una persona: su documento de `usuarios`. */
export const PERFIL = forma({
  nombre: texto(80),
  usuario: texto(20),
  foto: textoSiHay(100_000),
  ciudad: textoSiHay(60),
  pais: textoSiHay(60),
  versiculo: textoSiHay(300),
  cita: textoSiHay(60),
  desde: numeroSiHay,
  mayorDeEdad: numeroSiHay,
  muestraRachas: siNo(true),
  amigosOcultos: siNo(false),
  racha: cifraSiHay,
  diasEnPie: cifraSiHay,
  cumplidos: cifraSiHay,
})
export type PerfilUsuario = De<typeof PERFIL> & { uid: string }

/** El perfil de una persona, o null si no lo tiene. */
export const leerPerfil = pregunta(traerPerfil, { dura: 15_000 })

/** Cómo firma en un grupo quien está dentro. */
export async function miNombre(uid: string): Promise<string> {
  return (await leerPerfil(uid).catch(() => null))?.nombre || 'Hermano'
}

/** Los que deja traer la base de una vez. */
const POR_PREGUNTA = 20
type Perfiles = Map<string, PerfilUsuario>
let grupo: { uids: string[]; perfiles: Promise<Perfiles | undefined> } | undefined

/** Los que se piden a la vez van en la misma pregunta: de uno en uno, cientos de hermanos ocupan al teléfono segundos. */
async function traerPerfil(uid: string): Promise<PerfilUsuario | null> {
  if (!grupo || grupo.uids.length === POR_PREGUNTA) grupo = empezarGrupo()
  grupo.uids.push(uid)
  const perfiles = await grupo.perfiles
  return perfiles ? (perfiles.get(uid) ?? null) : traerUno(uid)
}

function empezarGrupo() {
  const uids: string[] = []
  const perfiles = Promise.resolve().then(() => {
    if (grupo?.uids === uids) grupo = undefined
    if (uids.length === 1) return undefined
    return traerVarios(uids).catch(fallo => {
      // Quien acaba de salir de su cuenta ya no pregunta por nadie: quedaría escrito por quién.
      if (!huboSesion()) throw fallo
      // Sin red, de cada uno vale lo que el aparato recuerde.
      return undefined
    })
  })
  return { uids, perfiles }
}

async function traerUno(uid: string): Promise<PerfilUsuario | null> {
  const { bd, doc, getDoc } = await nube()
  // El mío lo cambio yo.
  const vale = uid === usarCuenta.getState()?.uid ? TODO_EL_DIA : 0
  const datos = (await getDoc(doc(bd, 'usuarios', uid), { vale })).data()
  return datos ? perfilDe(uid, datos) : null
}

async function traerVarios(uids: string[]): Promise<Perfiles> {
  const { bd, collection, documentId, getDocs, limit, query, where } = await nube()
  const consulta = query(collection(bd, 'usuarios'), where(documentId(), 'in', uids), limit(POR_PREGUNTA))
  // Lo que el aparato recuerda no dice si falta alguien o no tiene perfil.
  const { docs } = await getDocs(consulta, { delServidor: true })
  return new Map(docs.map(documento => [documento.id, perfilDe(documento.id, documento.data())]))
}

export const perfilDe = (uid: string, datos: DocumentData): PerfilUsuario => ({ uid, ...PERFIL.leer(datos) })
