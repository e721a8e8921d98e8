import { listarGrabaciones } from '../salas/motor/motorSala.ts'
import { guardarLocal, leerLocalJson } from '../shell/local.ts'
import type { Grabacion } from './grabacion.ts'

/**
 * De quién es lo que grabó este teléfono. Quien entre luego en él con otra cuenta no lo encuentra; su dueño, al volver, sí.
 */
const CLAVE = 'pradelo.grabaciones.de'
const CUANTAS = 100
const CASI_A_LA_VEZ_MS = 60_000

type Apunte = [empezo: number, uid: string]
const apuntes = () => leerLocalJson<Apunte[]>(CLAVE, [])

export const apuntarMia = (empezo: number, uid: string) =>
  guardarLocal(CLAVE, JSON.stringify([[empezo, uid], ...apuntes()].slice(0, CUANTAS)))

/** Las de antes de apuntarlas son de quien las vea. */
function esDe(uid: string) {
  const sabidas = apuntes()
  return ({ fecha }: Grabacion) => {
    const apunte = sabidas.find(([empezo]) => Math.abs(empezo - fecha) < CASI_A_LA_VEZ_MS)
    return !apunte || apunte[1] === uid
  }
}

/** En un navegador no hay ninguna. */
export async function misGrabaciones(uid: string) {
  const { lista, ...resto } = await listarGrabaciones()
  return { ...resto, lista: lista.filter(esDe(uid)) }
}
