import type { DocumentData } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'

/** Lo que los demás saben de una persona: su documento de `usuarios`. */
export interface PerfilUsuario {
  uid: string
  nombre: string
  usuario: string
  foto?: string
  ciudad?: string
  pais?: string
  versiculo?: string
  cita?: string
  desde?: number
  mayorDeEdad?: number
  muestraRachas: boolean
  amigosOcultos: boolean
  racha?: number
  diasEnPie?: number
  cumplidos?: number
}

/** El perfil de una persona, o null si no lo tiene. */
export const leerPerfil = pregunta(traerPerfil, { dura: 15_000 })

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
    // Sin red, de cada uno vale lo que el aparato recuerde.
    return uids.length > 1 ? traerVarios(uids).catch(() => undefined) : undefined
  })
  return { uids, perfiles }
}

async function traerUno(uid: string): Promise<PerfilUsuario | null> {
  const { bd, doc, getDoc } = await nube()
  const datos = (await getDoc(doc(bd, 'usuarios', uid))).data()
  return datos ? perfilDe(uid, datos) : null
}

async function traerVarios(uids: string[]): Promise<Perfiles> {
  const { bd, collection, documentId, getDocs, limit, query, where } = await nube()
  const consulta = query(collection(bd, 'usuarios'), where(documentId(), 'in', uids), limit(POR_PREGUNTA))
  // Lo que el aparato recuerda no dice si falta alguien o no tiene perfil.
  const { docs } = await getDocs(consulta, { delServidor: true })
  return new Map(docs.map(documento => [documento.id, perfilDe(documento.id, documento.data())]))
}

export function perfilDe(uid: string, datos: DocumentData): PerfilUsuario {
  const texto = (campo: string) => (typeof datos[campo] === 'string' && datos[campo]) || undefined
  const numero = (campo: string) => (typeof datos[campo] === 'number' ? datos[campo] : undefined)
  return {
    uid,
    nombre: texto('nombre') ?? '',
    usuario: texto('usuario') ?? '',
    foto: texto('foto'),
    ciudad: texto('ciudad'),
    pais: texto('pais'),
    versiculo: texto('versiculo'),
    cita: texto('cita'),
    desde: numero('desde'),
    mayorDeEdad: numero('mayorDeEdad'),
    muestraRachas: datos.muestraRachas !== false,
    amigosOcultos: datos.amigosOcultos === true,
    racha: numero('racha'),
    diasEnPie: numero('diasEnPie'),
    cumplidos: numero('cumplidos'),
  }
}
