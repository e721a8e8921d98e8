import { recordar } from '../nube/sesion.ts'
import { guardarLocal, leerLocalJson } from '../shell/local.ts'
import type { DiaDevocional } from './dias.ts'
import { diaDelPlan, PLAN } from './plan.ts'

/** Los días del plan que guarda este teléfono, para leerlos sin red. */
interface DiaGuardado {
  dev: DiaDevocional
  guardado: number
}

const PREFIJO = 'pradelo.devocional.'
/** Las que no nombran el plan son de una versión antigua: ya nadie las lee. */
const CLAVES = new RegExp(`^${PREFIJO}(${PLAN}\\.)?(\\d+)$`)
/** Los que se guardan además de los cercanos a hoy. */
const OTROS = 10

const claveDe = (dia: number) => `${PREFIJO}${PLAN}.${dia}`

export const leerDiaGuardado = (dia: number) => leerLocalJson<DiaGuardado | null>(claveDe(dia), null)

export function guardarDiaLeido(dev: DiaDevocional) {
  const texto = JSON.stringify({ dev, guardado: Date.now() })
  const guardar = () => recordar(claveDe(dev.dia), texto)
  if (guardar()) return podar(dev.dia, OTROS)
  podar(dev.dia, 0)
  guardar()
}

/** Deja ese día, los cercanos a hoy y, de los otros, los últimos que se guardaron. */
function podar(salvo: number, cuantos: number) {
  const hoy = diaDelPlan()
  const otros = clavesGuardadas().filter(({ dia }) => dia !== salvo && Math.abs(dia - hoy) > 2)
  if (otros.length <= cuantos) return
  const sobran = otros
    .map(({ clave, dia }) => ({ clave, guardado: leerDiaGuardado(dia)?.guardado ?? 0 }))
    .sort((uno, otro) => otro.guardado - uno.guardado)
    .slice(cuantos)
  for (const { clave } of sobran) guardarLocal(clave, null)
}

function clavesGuardadas(): { clave: string; dia: number }[] {
  try {
    return Object.keys(localStorage).flatMap(clave => {
      const [, plan, dia] = CLAVES.exec(clave) ?? []
      return dia ? [{ clave, dia: plan ? Number(dia) : -1 }] : []
    })
  } catch {
    return []
  }
}
