import { nube } from '../../nube/nube.ts'
import { recordar } from '../../nube/sesion.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { leerLocal, leerLocalJson } from '../../shell/local.ts'
import { DIAS_QUE_CUENTAN } from './dias.ts'
import type { Marca } from './registros.ts'

const CLAVE_APUNTADO = 'pradelo.compartidas.apuntado'

/** Las marcas que ya se contaron desde este aparato: «alarma|día|marca». Null si aún no se contó ninguna. */
export function leerApuntado(): string[] | null {
  const lista = leerLocalJson<string[] | null>(CLAVE_APUNTADO, null)
  return Array.isArray(lista) ? lista : null
}
export const guardarApuntado = (lista: string[]) =>
  recordar(CLAVE_APUNTADO, JSON.stringify(lista.slice(-400)))

const OPUESTA = { cumplido: 'saltado', saltado: 'cumplido', sono: 'noLlego' } as const

/**
 * Cuenta a los demás qué pasó un día con una alarma. Que sonó, que no llegó o que se pospuso se dice una vez; lo que
 * se contesta, cada vez. Si falla no queda apuntado, y se puede volver a intentar.
 */
export async function apuntarDia(id: string, uid: string, fecha: string, marca: Marca, cuando = Date.now()) {
  const clave = `${id}|${fecha}|${marca}`
  const seDiceSiempre = marca === 'cumplido' || marca === 'saltado'
  if (!seDiceSiempre && leerApuntado()?.includes(clave)) return
  const { deleteField } = await nube()
  const opuesta = marca in OPUESTA ? OPUESTA[marca as keyof typeof OPUESTA] : undefined
  await escribirDia(id, uid, fecha, {
    [`dias.${fecha}.${marca}`]: cuando,
    ...(opuesta && { [`dias.${fecha}.${opuesta}`]: deleteField() }),
  })
  const yaNo = [clave, `${id}|${fecha}|${opuesta}`]
  guardarApuntado([...(leerApuntado() ?? []).filter(otra => !yaNo.includes(otra)), clave])
}

/** Ya no dice que cumplió ni que la saltó. */
export async function quitarDia(id: string, uid: string, fecha: string) {
  const { deleteField } = await nube()
  await escribirDia(id, uid, fecha, {
    [`dias.${fecha}.cumplido`]: deleteField(),
    [`dias.${fecha}.saltado`]: deleteField(),
  })
  const suyas = [`${id}|${fecha}|cumplido`, `${id}|${fecha}|saltado`]
  guardarApuntado((leerApuntado() ?? []).filter(clave => !suyas.includes(clave)))
}

const CLAVE_ZONA = 'pradelo.compartidas.zona'

/** Quien viaja lo cuenta al abrir Pradelo: si no, los demás leerían que no cumplió antes de que le suene. */
export async function decirMiZona(uid: string, alarmas: string, zona: string) {
  const dicho = `${zona} ${alarmas}`
  if (leerLocal(CLAVE_ZONA) === dicho) return
  const decir = async () => {
    const { bd, doc, updateDoc } = await nube()
    for (const id of alarmas.split(' '))
      await updateDoc(doc(bd, 'alarmasCompartidas', id, 'personas', uid), { zona }).catch(siYaNoEsta)
    recordar(CLAVE_ZONA, dicho, uid)
  }
  await enSilencio(decir(), 'compartidas')
}

/** Ya no está en el grupo: no hay a quién contárselo. */
function siYaNoEsta(fallo: { code?: string }) {
  if (!sinPermiso(fallo) && fallo?.code !== 'not-found') throw fallo
}

/** Cada día nuevo se lleva uno que ya no cuenta: así lo que se lee de cada persona no crece con los años. */
async function escribirDia(id: string, uid: string, fecha: string, cambios: Record<string, unknown>) {
  const { bd, deleteField, doc, getDoc, updateDoc } = await nube()
  const mia = doc(bd, 'alarmasCompartidas', id, 'personas', uid)
  const limite = sumarDiasAClave(claveDeFecha(new Date()), -DIAS_QUE_CUENTAN)
  const dias = Object.keys((await getDoc(mia)).get('dias') ?? {})
  const viejo = dias.sort().find(dia => dia < limite && dia !== fecha)
  await updateDoc(mia, {
    ...cambios,
    toca: viejo ? [fecha, viejo] : [fecha],
    ...(viejo && { [`dias.${viejo}`]: deleteField() }),
  }).catch(siYaNoEsta)
}
