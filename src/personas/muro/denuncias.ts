import { borrarDocumentos } from '../../nube/borrar.ts'
import { nube } from '../../nube/nube.ts'
import { leerNota, type NotaMuro } from './notas.ts'

/** Una nota del muro que alguien denunció, para quien tiene que mirarla. */
export interface NotaDenunciada {
  nota: NotaMuro
  /** Cuántos avisaron. */
  veces: number
  /** Sus avisos, que se borran al resolverla. */
  avisos: string[]
}

const MAXIMO = 100

/** La que más avisos tiene, primero. De lo que ya no está en el muro no queda nada que mirar. */
export async function listarDenunciadas(): Promise<NotaDenunciada[]> {
  const { bd, collection, getDocs, limit, orderBy, query } = await nube()
  const { docs } = await getDocs(query(collection(bd, 'denuncias'), orderBy('cuando', 'desc'), limit(MAXIMO)))
  const ids = new Set(docs.map(denuncia => String(denuncia.get('nota'))))
  const denunciadas = await Promise.all(
    [...ids].map(async id => {
      const nota = await leerNota(id)
      const suyas = docs.filter(denuncia => denuncia.get('nota') === id)
      return (
        nota && {
          nota,
          veces: new Set(suyas.map(una => una.get('de'))).size,
          avisos: suyas.map(({ id }) => id),
        }
      )
    }),
  )
  const quedan = denunciadas.filter(una => una !== null)
  const avisos = new Set(quedan.flatMap(({ avisos }) => avisos))
  const deNada = docs.filter(({ id }) => !avisos.has(id))
  // Los de lo que ya no está, si son muchos, no dejarían ver los demás.
  if (docs.length === MAXIMO && deNada.length > 0) {
    await borrarDocumentos(deNada.map(({ ref }) => ref))
    return listarDenunciadas()
  }
  return quedan.sort((una, otra) => otra.veces - una.veces)
}

/** Ya la miró una persona, se retirara o no. */
export async function resolverDenuncia({ avisos }: NotaDenunciada) {
  const { bd, doc } = await nube()
  await borrarDocumentos(avisos.map(id => doc(bd, 'denuncias', id)))
}
