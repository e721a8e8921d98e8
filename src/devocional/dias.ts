import type { DocumentSnapshot } from 'firebase/firestore'
import { escuchar, type Nube, nube } from '../nube/nube.ts'
import { sinPermiso } from '../shell/errores.ts'
import { DIA, type DiaDevocional } from './dia.ts'
import { guardarDiaLeido, leerDiaGuardado } from './diasGuardados.ts'
import { diaDelPlan, PLAN } from './plan.ts'

export type { DiaDevocional, TipoDeTrozo, TrozoDeLectura } from './dia.ts'

/** Lo que el teléfono guardó hace menos se lee sin preguntar. */
const VIGENCIA_MS = 12 * 3_600_000

/** Null si nadie lo ha puesto. Sin red vale lo que haya en el teléfono; a quien ya no tiene permiso, no. */
export async function leerDia(dia: number, { fresco = false } = {}): Promise<DiaDevocional | null> {
  const copia = leerDiaGuardado(dia)
  if (copia && !fresco && Date.now() - copia.guardado < VIGENCIA_MS) return copia.dev
  try {
    const operaciones = await nube()
    return recibir(dia, await operaciones.getDoc(documentoDe(operaciones, dia)))
  } catch (fallo) {
    if (copia && !sinPermiso(fallo)) return copia.dev
    throw fallo
  }
}

/**
 * Primero da lo que guarda el teléfono, si lo tiene, y luego el día como va quedando; null si nadie lo ha puesto.
 * `deLaCopia`: el servidor aún no lo ha confirmado.
 */
export function escucharDia(
  dia: number,
  avisar: (dia: DiaDevocional | null, deLaCopia: boolean) => void,
  fallar?: (error: unknown) => void,
): () => void {
  let suelto = false
  let ultimo = leerDiaGuardado(dia)?.dev ?? null
  if (ultimo) queueMicrotask(() => !suelto && avisar(ultimo, true))

  const soltar = escuchar(
    operaciones =>
      operaciones.onSnapshot(
        documentoDe(operaciones, dia),
        foto => {
          const deLaCopia = foto.metadata.fromCache
          const leido = recibir(dia, foto)
          if (!leido && deLaCopia) return
          // El mismo texto es el mismo objeto: quien lo enseña no vuelve a pintar doscientos trozos.
          if (JSON.stringify(leido) !== JSON.stringify(ultimo)) ultimo = leido
          avisar(ultimo, deLaCopia)
        },
        fallar,
        { includeMetadataChanges: true },
      ),
    fallar,
  )
  return () => {
    suelto = true
    soltar()
  }
}

/** Pone un día, o lo sustituye entero por otro texto. */
export async function guardarDia(dia: DiaDevocional) {
  const completo = DIA.escribir({ ...dia, subido: Date.now() })
  const operaciones = await nube()
  await operaciones.setDoc(documentoDe(operaciones, dia.dia), completo)
  guardarDiaLeido(DIA.leer(completo))
}

/** Deja en el teléfono los últimos días del plan, para leerlos sin red. Devuelve cuántos había. */
export async function guardarSemana(cuantos = 7): Promise<number> {
  const hoy = diaDelPlan()
  let hallados = 0
  for (let dia = hoy; dia > hoy - cuantos && dia >= 1; dia--) {
    if (await leerDia(dia).catch(() => null)) hallados++
  }
  return hallados
}

const documentoDe = ({ bd, doc }: Nube, dia: number) => doc(bd, 'devocionales', PLAN, 'dias', String(dia))

function recibir(dia: number, foto: DocumentSnapshot): DiaDevocional | null {
  if (!foto.exists()) return null
  const datos = DIA.leer(foto.data())
  // De un trozo dañado no hay nada que leer.
  const leido = { ...datos, dia, trozos: datos.trozos.filter(({ ref, texto }) => ref || texto) }
  // Lo que la base recuerda puede ser viejo: guardarlo ahora lo haría pasar por recién leído.
  if (!foto.metadata.fromCache) guardarDiaLeido(leido)
  return leido
}
