import { TODO_EL_DIA } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { conCuenta, miUid, usarCuenta } from '../../nube/sesion.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { recortar } from '../../shell/textos.ts'

/** Avisa de una nota que no debería estar. La mira una persona: `PanelDenuncias`. */
export const denunciarNota = conCuenta(async (de, nota: string, motivo: string) => {
  const { addDoc, bd, collection, serverTimestamp } = await nube()
  await addDoc(collection(bd, 'denuncias'), {
    nota,
    de,
    motivo: recortar(motivo, 200),
    cuando: serverTimestamp(),
  })
})

/** A quiénes no quiere ver cada persona. */
const bloqueadosDe = pregunta(traerBloqueados, { dura: 60_000 })

async function traerBloqueados(uid: string): Promise<string[]> {
  const { bd, collection, getDocs } = await nube()
  const { docs } = await getDocs(collection(bd, 'usuarios', uid, 'bloqueados'), {
    vale: TODO_EL_DIA,
    aunqueFalte: true,
    como: `usuarios/${uid}/bloqueados`,
  })
  return docs.map(({ id }) => id)
}

/** A quiénes no quiere ver quien mira: lo suyo se va de toda la pantalla en cuanto los bloquea. */
export const usarBloqueados = (): string[] => usarBloqueadosSiSeSabe() ?? NINGUNO

/** Lo mismo, sin suponer nada: falta mientras no se sabe. */
export function usarBloqueadosSiSeSabe(): string[] | undefined {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  return usarPregunta(bloqueadosDe, yo).valor
}
const NINGUNO: string[] = []

/** Deja de ver lo que alguien escribe. A él no se le dice. */
export const bloquear = conCuenta(async (yo, otro: string) => {
  const { bd, doc, setDoc } = await nube()
  const guardando = setDoc(doc(bd, 'usuarios', yo, 'bloqueados', otro), { cuando: Date.now() })
  await bloqueadosDe.mientras(guardando, uids => [...uids.filter(uid => uid !== otro), otro], yo)
})

export const desbloquear = conCuenta(async (yo, otro: string) => {
  const { bd, deleteDoc, doc } = await nube()
  const quitando = deleteDoc(doc(bd, 'usuarios', yo, 'bloqueados', otro))
  await bloqueadosDe.mientras(quitando, uids => uids.filter(uid => uid !== otro), yo)
})

/** A quiénes no quiere ver. Si no se puede saber, a nadie. */
export async function leerBloqueados(): Promise<Set<string>> {
  try {
    const uid = await miUid()
    return new Set(uid ? await bloqueadosDe(uid) : [])
  } catch {
    return new Set()
  }
}
