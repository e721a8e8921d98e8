import { create } from 'zustand'
import { idAlAzar } from '../../documento/documento.ts'
import { cambiosEntre } from '../../documento/parche.ts'
import { sinConexion } from '../../nube/conexion.ts'
import { type Nube, nube } from '../../nube/nube.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { type CopiaGuardada, deLoGuardado, paraGuardar } from './cabida.ts'
import { copiaRecordada, recordarCopia } from './recordada.ts'
import type { RespaldoRutina } from './respaldo.ts'

/** La copia como esta página la vio o la dejó. Guardarla encima de ésta sólo envía lo que cambia. */
export interface CopiaVista {
  uid: string
  /** Null si no hay ninguna. */
  copia: RespaldoRutina | null
  guardada?: CopiaGuardada
  /** El id de la última escritura, que está en su propio documento: mirarlo no obliga a bajar la copia. */
  cambio?: string
}

let vista: CopiaVista | undefined

/** Cambia cuando este aparato guarda otra: quien la enseña vuelve a leerla. */
export const usarUltimaGuardada = create<{ cambio?: string }>(() => ({}))

export const copiaVista = (uid: string) => (vista?.uid === uid ? vista : undefined)

/** La copia que hay ahora en la nube. Falla si no se pudo saber. */
export async function leerCopia(uid: string): Promise<CopiaVista> {
  const operaciones = await nube()
  // Primero el id: si alguien la cambia entre medias, se descubre al guardar.
  const cambio: string | undefined = (await leer(operaciones, uid, 'cambio'))?.id
  const conocida = cambio && (await copiaRecordada(uid, cambio, operaciones))
  const guardada: CopiaGuardada | undefined = conocida || (await leer(operaciones, uid, 'rutina'))
  vista = { uid, copia: guardada ? await deLoGuardado(guardada) : null, guardada, cambio }
  if (!conocida) recordar(vista)
  return vista
}

function recordar({ uid, guardada, cambio }: CopiaVista) {
  if (guardada && cambio) void enSilencio(recordarCopia(uid, cambio, guardada), 'copia')
}

/**
 * Pone esta copia en el sitio de la que se vio. Responde null, sin tocar nada, si otro aparato la cambió desde
 * entonces. Una escritura corriente que no llegara a tiempo saldría días después, encima de lo que hubiera: una
 * transacción, no.
 */
export async function guardarCopia(antes: CopiaVista, copia: RespaldoRutina): Promise<CopiaVista | null> {
  const { uid } = antes
  const operaciones = await nube()
  const { bd, deleteField, runTransaction } = operaciones
  const guardada = await paraGuardar(copia, operaciones)
  const { apretado } = antes.guardada ?? {}
  if (apretado && guardada.apretado?.isEqual(apretado)) guardada.apretado = apretado
  const cambios = antes.guardada
    ? cambiosEntre(antes.guardada, guardada, { quitar: deleteField() })
    : guardada
  // La hora a la que se guarda, sola, no es un cambio: se guardaría cada vez que se abre la página.
  if (!cambios || Object.keys(cambios).every(campo => campo === 'guardado')) return antes

  // Hasta que conteste, no se sabe cuál de las dos hay.
  vista = undefined
  const cambio = idAlAzar()
  const hecho = await runTransaction(bd, async transaccion => {
    const ultimo = await transaccion.get(enRespaldo(operaciones, uid, 'cambio'))
    if (ultimo.data()?.id !== antes.cambio) return false
    transaccion.set(enRespaldo(operaciones, uid, 'rutina'), cambios, { merge: antes.guardada !== undefined })
    transaccion.set(enRespaldo(operaciones, uid, 'cambio'), { id: cambio })
    return true
  })
  if (!hecho) return null
  vista = { uid, copia, guardada, cambio }
  recordar(vista)
  usarUltimaGuardada.setState({ cambio })
  return vista
}

async function leer(operaciones: Nube, uid: string, cual: string) {
  const foto = await operaciones.getDoc(enRespaldo(operaciones, uid, cual))
  // Lo que este aparato recordaba de la copia puede ser de hace días.
  if (foto.metadata.fromCache) throw sinConexion()
  return foto.data()
}

const enRespaldo = ({ bd, doc }: Nube, uid: string, cual: string) =>
  doc(bd, 'usuarios', uid, 'respaldo', cual)
