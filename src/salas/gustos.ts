import { escuchar, nube } from '../nube/nube.ts'

/** A quién le gustó lo que dijo alguien mientras la sala estaba abierta. Al abrirla otra vez se borran. */
export interface Gusto {
  de: string
  a: string
  cuando: number
}

/** `sesion` es el momento en que se abrió la sala: uno por persona en cada reunión. */
export async function ponerGusto(canal: string, sesion: number, de: string, a: string, poner: boolean) {
  if (!de || !a || de === a) return
  const { bd, deleteDoc, doc, setDoc } = await nube()
  const gusto = doc(bd, 'salas', canal, 'gustos', `${de}_${a}`)
  await (poner ? setDoc(gusto, { de, a, cuando: Date.now(), sesion }) : deleteDoc(gusto))
}

export function escucharGustos(canal: string, sesion: number, avisar: (gustos: Gusto[]) => void): () => void {
  const ninguno = () => avisar([])
  return escuchar(
    ({ bd, collection, onSnapshot }) =>
      onSnapshot(
        collection(bd, 'salas', canal, 'gustos'),
        ({ docs }) => avisar(docs.flatMap(foto => leer(foto.data(), sesion) ?? [])),
        ninguno,
      ),
    ninguno,
  )
}

function leer({ de, a, cuando, sesion }: Record<string, unknown>, deEsta: number): Gusto | undefined {
  if (sesion !== deEsta || typeof de !== 'string' || typeof a !== 'string') return undefined
  return { de, a, cuando: typeof cuando === 'number' ? cuando : 0 }
}
