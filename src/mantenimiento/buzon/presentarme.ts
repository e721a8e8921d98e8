import { miTokenDeAvisos } from '../../comunidad/llamada/telefono.ts'
import { pedirAlPortero } from '../../nube/portero.ts'
import { guardarHastaSalir, miUid } from '../../nube/sesion.ts'
import { crearCanal, esAppNativa } from '../../rutina/telefono/avisos.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { codigoNativo, versionWeb } from '../identidad.ts'
import { paseDeHoy } from '../metricas/informe.ts'
import { type DatosTelefono, miTelefono } from './telefono.ts'

declare global {
  interface AlPortero {
    '/buzon/registrar': {
      pide: DatosTelefono & { fcm: string; codigo: number; version: string; pase?: string }
    }
  }
}

const CLAVE = 'pradelo.buzon.presentado'
const VIGENCIA_MS = 20 * 3_600_000

/** Por donde llegan a este teléfono los avisos que no pueden esperar. */
export async function crearCanalImportante() {
  if (!esAppNativa()) return
  await crearCanal({
    id: 'avisos-importantes',
    name: 'Avisos importantes',
    description: 'Convocatorias y versiones nuevas de Pradelo. Salen flotando para que no se pierdan.',
    importance: 5,
    vibration: true,
  })
}

/** Dice al portero qué teléfono es éste y qué versión lleva: una vez al día, y siempre que algo de eso cambia. */
export async function presentarme() {
  const [fcm, codigo, uid, telefono] = await Promise.all([
    miTokenDeAvisos(),
    // En un navegador no hay paquete.
    esAppNativa() ? codigoNativo() : 0,
    miUid(),
    miTelefono(),
  ])
  const huella = [fcm.slice(-12), codigo, versionWeb, uid].join('|')
  const antes = leerLocalJson<{ huella?: string; en?: number }>(CLAVE, {})
  if (antes.huella === huella && Date.now() - (antes.en ?? 0) < VIGENCIA_MS) return
  const pase = paseDeHoy()
  await pedirAlPortero(
    '/buzon/registrar',
    { fcm, codigo, version: versionWeb, ...telefono, pase },
    { credencial: pase ? 'pase' : 'cuenta-si-hay' },
  )
  guardarHastaSalir(CLAVE, JSON.stringify({ huella, en: Date.now() }))
}
