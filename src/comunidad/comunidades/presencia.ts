import type { DocumentData } from 'firebase/firestore'
import { escuchar, type Nube, nube } from '../../nube/nube.ts'
import { ahoraServidor } from '../../nube/reloj.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import type { Presente } from '../../shell/estado/presentes.ts'

export type { Presente }

/** Cada cuánto dice una sala abierta que su persona sigue en ella, y cada cuánto mira quién más está. */
export const AVISO_PRESENCIA_MS = 5 * 60_000
export const LEER_PRESENCIA_MS = 3 * 60_000
/** Un aviso y un rato: quien cerró la página sin despedirse deja de contar. */
const VIGENCIA_MS = 6 * 60_000

/** Un documento por comunidad, con una entrada por persona: `n`, su nombre; `t`, cuándo avisó; `l`, si está en la llamada. */
const presenciaDe = ({ bd, doc }: Pick<Nube, 'bd' | 'doc'>, comunidad: IdComunidad) =>
  doc(bd, 'comunidad', comunidad, 'presencia', 'sala')

export async function marcarEnSala(
  comunidad: IdComunidad,
  uid: string,
  nombre: string,
  enLlamada = false,
  ahora = ahoraServidor(),
) {
  const operaciones = await nube()
  // Tal cual está en su perfil: con otro no se admite.
  const entrada = { n: nombre, t: Math.round(ahora), l: enLlamada }
  await operaciones.setDoc(presenciaDe(operaciones, comunidad), { [uid]: entrada }, { merge: true })
}

export async function quitarmeDeLaSala(comunidad: IdComunidad, uid: string) {
  const operaciones = await nube()
  await operaciones.updateDoc(presenciaDe(operaciones, comunidad), { [uid]: operaciones.deleteField() })
}

/** Quiénes están, y la última señal de vida de todos los que alguna vez estuvieron. */
export async function leerPresencia(
  comunidad: IdComunidad,
  ahora = ahoraServidor(),
): Promise<{ enSala: Presente[]; latidos: Map<string, number> }> {
  const operaciones = await nube()
  const entradas = entradasDe((await operaciones.getDoc(presenciaDe(operaciones, comunidad))).data())
  return { enSala: presentesEn(entradas, ahora), latidos: new Map(entradas.map(({ uid, t }) => [uid, t])) }
}

/** Avisa en cuanto alguien llega o se va. Quien se fue sin despedirse deja de contar con el tiempo: `presentesEn` lo sabe. */
export function escucharPresencia(
  comunidad: IdComunidad,
  avisar: (entradas: EntradaDePresencia[]) => void,
): () => void {
  return escuchar(operaciones =>
    operaciones.onSnapshot(
      presenciaDe(operaciones, comunidad),
      foto => avisar(entradasDe(foto.data())),
      // A la reunión por invitación no se asoma quien no está invitado.
      () => {},
    ),
  )
}

export interface EntradaDePresencia extends Presente {
  t: number
}

export function presentesEn(entradas: EntradaDePresencia[], ahora = ahoraServidor()): Presente[] {
  return (
    entradas
      // Tampoco quien dice que estará mañana.
      .filter(({ t }) => Math.abs(ahora - t) < VIGENCIA_MS)
      .map(({ uid, nombre, enLlamada }) => ({ uid, nombre, enLlamada }))
  )
}

function entradasDe(datos: DocumentData = {}): EntradaDePresencia[] {
  return Object.entries<DocumentData>(datos)
    .filter(([, entrada]) => typeof entrada?.t === 'number')
    .map(([uid, { n, t, l }]) => ({ uid, t, nombre: String(n || 'Alguien'), enLlamada: l === true }))
}
