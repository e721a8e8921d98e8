import { nube } from '../../nube/nube.ts'
import { preguntaMia } from '../../nube/preguntaMia.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { type De, forma, numero, texto } from '../../shell/forma.ts'
import { recortar } from '../../shell/textos.ts'
import { listarMiembros, MIEMBRO } from '../comunidades/membresia.ts'
import { reapuntarmeSiEstoyDentro } from './reapuntarme.ts'

/** Si a cada uno de la comunidad de madrugada le suena la llamada de las 5: lo elige él, y quien puede llamar se la puede quitar. */

export const MOTIVO5_MAX = 300

/** Existe mientras se la quitaron, aunque salga de la comunidad y vuelva. */
export const EXCLUSION_LLAMADA5 = forma({ nombre: texto(40), en: numero })
export type ExclusionLlamada5 = De<typeof EXCLUSION_LLAMADA5>

const MIEMBROS = ['comunidad', DEVOCIONAL.id, 'miembros'] as const
const EXCLUIDOS = ['comunidad', DEVOCIONAL.id, 'sinLlamada'] as const

export interface RespuestaLlamada5 {
  respondida: boolean
  valor?: 'si' | 'no'
  motivo?: string
}

/** La mía. Null si no soy de la comunidad, y también si no lo dice el servidor: sobre algo dudoso no se pregunta. */
export const miLlamada5 = preguntaMia(
  async (yo): Promise<RespuestaLlamada5 | null> => {
    try {
      const { bd, doc, getDoc } = await nube()
      const ficha = await getDoc(doc(bd, ...MIEMBROS, yo))
      if (ficha.metadata.fromCache || !ficha.exists()) return null
      const { llamada5, motivo5 } = MIEMBRO.leer(ficha.data())
      const valor = siONo(llamada5)
      return { respondida: valor !== undefined, valor, motivo: motivo5 }
    } catch {
      return null
    }
  },
  { sinCuenta: null, dura: 30_000 },
)

/** El motivo es de quien quiera darlo. Falla con «sin-cuenta», o si no soy de la comunidad. */
export const guardarMiLlamada5 = conCuenta(async (uid, valor: 'si' | 'no', motivo?: string) => {
  const dicho = (valor === 'no' && recortar(motivo?.trim() ?? '', MOTIVO5_MAX)) || undefined
  const { bd, deleteField, doc, escribirAhora } = await nube()
  const ficha = doc(bd, ...MIEMBROS, uid)
  const cambio = { llamada5: valor, motivo5: dicho ?? deleteField(), llamada5En: Date.now() }
  // Ahora o no: un «no» que llega mañana despierta a quien creyó haberlo dicho.
  await escribirAhora(ficha, transaccion => transaccion.update(ficha, cambio))
  miLlamada5.poner({ respondida: true, valor, motivo: dicho })
  listarMiembros.olvidar(DEVOCIONAL.id)
  reapuntarmeSiEstoyDentro()
})

export interface MiembroLlamada5 extends Pick<De<typeof MIEMBRO>, 'nombre' | 'usuario'> {
  uid: string
  llamada5?: 'si' | 'no'
  motivo5?: string
  llamada5En?: number
  excluido: boolean
}

/** Todos los de la comunidad, por orden alfabético. Sólo contesta a quien la lleva. */
export async function listarLlamada5(): Promise<MiembroLlamada5[]> {
  const { bd, collection, getDocs } = await nube()
  const [miembros, excluidos] = await Promise.all([
    listarMiembros(DEVOCIONAL.id),
    getDocs(collection(bd, ...EXCLUIDOS)).then(
      ({ docs }) => new Set(docs.map(({ id }) => id)),
      () => new Set<string>(),
    ),
  ])
  return miembros.map(({ uid, nombre, usuario, llamada5, motivo5, llamada5En }) => ({
    ...{ uid, nombre, usuario, motivo5, llamada5En },
    llamada5: siONo(llamada5),
    excluido: excluidos.has(uid),
  }))
}

/** Se la quita, o se la devuelve. */
export async function quitarLlamada5(uid: string, nombre: string, quitar: boolean) {
  const { bd, doc, escribirAhora } = await nube()
  const exclusion = doc(bd, ...EXCLUIDOS, uid)
  const datos = EXCLUSION_LLAMADA5.escribir({ nombre: nombreBonito(nombre), en: Date.now() })
  await escribirAhora(exclusion, transaccion =>
    quitar ? transaccion.set(exclusion, datos) : transaccion.delete(exclusion),
  )
}

const siONo = (valor: unknown) => (valor === 'si' || valor === 'no' ? valor : undefined)
