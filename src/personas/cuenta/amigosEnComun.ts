import { type Nube, nube } from '../../nube/nube.ts'
import { sinPermiso } from '../../shell/errores.ts'
import type { Amigo } from './amigos.ts'

/** Por cuántas personas se puede preguntar a la vez. */
const POR_PREGUNTA = 30

/**
 * Los de mi lista que también son hermanos suyos. De quien oculta la suya hay que mirar cada amistad por separado: sin
 * `aFondo` sólo se hace cuando son pocas.
 */
export async function amigosEnComun(uid: string, mios: Amigo[], aFondo = true): Promise<Amigo[]> {
  const aceptados = mios.filter(({ estado }) => estado === 'aceptada')
  const comunes = await cualesEnComun(
    uid,
    aceptados.map(({ uid }) => uid),
    aFondo,
  )
  return aceptados.filter(({ uid }) => comunes.includes(uid))
}

/** Lo mismo, sólo con los uid. */
export async function cualesEnComun(uid: string, mios: string[], aFondo = true): Promise<string[]> {
  const posibles = mios.filter(mio => mio !== uid)
  if (posibles.length === 0) return []
  const operaciones = await nube()

  async function preguntar(cuales: typeof cualesEnsena) {
    const comunes: string[] = []
    for (let i = 0; i < posibles.length; i += POR_PREGUNTA)
      comunes.push(...(await cuales(operaciones, uid, posibles.slice(i, i + POR_PREGUNTA))))
    return comunes
  }
  return preguntar(cualesEnsena).catch(fallo => {
    if (!sinPermiso(fallo)) throw fallo
    return aFondo || posibles.length <= POR_PREGUNTA ? preguntar(cualesOculta) : []
  })
}

async function cualesEnsena({ bd, ...nube }: Nube, uid: string, otros: string[]): Promise<string[]> {
  const { collection, documentId, getDocs, query, where } = nube
  const consulta = query(
    collection(bd, 'usuarios', uid, 'amigos'),
    where('estado', '==', 'aceptada'),
    where(documentId(), 'in', otros),
  )
  return (await getDocs(consulta)).docs.map(({ id }) => id)
}

/** Lo que no hay se niega igual que lo que no se enseña. */
async function cualesOculta({ bd, doc, getDoc }: Nube, uid: string, otros: string[]): Promise<string[]> {
  const tiene = await Promise.all(
    otros.map(otro =>
      getDoc(doc(bd, 'usuarios', uid, 'amigos', otro)).then(
        vinculo => vinculo.get('estado') === 'aceptada',
        () => false,
      ),
    ),
  )
  return otros.filter((_, i) => tiene[i])
}
