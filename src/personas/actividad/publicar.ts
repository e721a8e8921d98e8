import type { PrivacidadActividad } from '../../documento/tipos.ts'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { nube } from '../../nube/nube.ts'
import { conHora } from '../../nube/reloj.ts'
import { miUid, recordar } from '../../nube/sesion.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { avisarBiblia } from '../../shell/uso.ts'
import { miFirma } from '../cuenta/firma.ts'
import { ACTIVIDAD, type EntradaActividad, olvidarActividad } from './leer.ts'

/** Lo que se cuenta a los hermanos, y con qué permiso de los ajustes. */
const GRUPO_DE_ACTIVIDAD = {
  resalto: 'versiculos',
  gusta: 'versiculos',
  insignia: 'logros',
  racha: 'logros',
  plan: 'avances',
  comunidad: 'avances',
  devocional: 'avances',
  testimonio: 'avances',
} satisfies Record<string, keyof PrivacidadActividad>

export type TipoActividad = keyof typeof GRUPO_DE_ACTIVIDAD

export function seComparte(tipo: TipoActividad, privacidad: PrivacidadActividad = {}): boolean {
  return !privacidad.privada && privacidad[GRUPO_DE_ACTIVIDAD[tipo]] !== false
}

/** Si la persona quiere que sus hermanos vean lo de esa clase. */
export function comparte(tipo: TipoActividad): boolean {
  return seComparte(tipo, leerDocumento().ajustes.actividad)
}

/**
 * Lo que se cuenta y lo que se retira va en el orden en que se hizo, y en nombre de quien lo hizo: quien subraya y se
 * arrepiente enseguida no deja nada contado. Sin cuenta, o si falla, no se hace nada.
 */
function enOrden(hacer: (uid: string) => Promise<unknown>): Promise<void> {
  const quien = miUid().catch(() => null)
  const hecho = cola.then(async () => {
    const uid = await quien
    if (!uid || uid !== (await miUid())) return
    await hacer(uid)
    olvidarActividad()
  })
  cola = enSilencio(hecho, 'actividad')
  return cola
}
let cola = Promise.resolve()

type Campos = Partial<Pick<EntradaActividad, 'ref' | 'texto' | 'color' | 'fuente' | 'valor' | 'total'>>

/** Cuenta a los hermanos algo que acaba de hacer, una sola vez por clave. */
export async function publicarActividad(tipo: TipoActividad, clave: string, campos: Campos) {
  if (!comparte(tipo)) return
  return enOrden(async uid => {
    const publicada = `${uid}:${tipo}-${clave}`
    if (leerPublicadas().includes(publicada)) return
    const firma = await miFirma()
    const { bd, doc, setDoc } = await nube()
    // Mientras llegaba el perfil pudo dejar de compartirlo.
    if (!comparte(tipo)) return

    await conHora(cuando => {
      const entrada = ACTIVIDAD.escribir({ ...campos, ...firma, tipo, cuando })
      return setDoc(doc(bd, 'actividad', idDe(uid, tipo, clave)), { ...entrada, gustan: [] })
    }).catch(rechazada)
    guardarPublicadas([...leerPublicadas(), publicada])
  })
}

/** Lo que la base no admite, como lo que ya contó otro teléfono, no se vuelve a intentar. */
function rechazada(error: { code?: string }) {
  if (!error.code?.includes('permission')) throw error
}

/** Retira algo que había contado, que así se puede contar de nuevo. */
export function retirarActividad(tipo: TipoActividad, clave: string) {
  return enOrden(async uid => {
    olvidar(publicada => publicada === `${uid}:${tipo}-${clave}`)
    const { bd, deleteDoc, doc } = await nube()
    await deleteDoc(doc(bd, 'actividad', idDe(uid, tipo, clave)))
  })
}

/** Retira lo que había contado de esos versículos subrayados. */
export function retirarResaltosDe(cod: string, cap: number, versos: readonly number[]) {
  return enOrden(async uid => {
    const capitulo = `resalto-${cod}-${cap}-`
    const esDeEsos = (clave: string, dueno: string) =>
      clave.startsWith(dueno + capitulo) && nombraAlguno(clave.slice((dueno + capitulo).length), versos)
    olvidar(publicada => esDeEsos(publicada, `${uid}:`))

    const { bd, collection, deleteDoc, documentId, getDocs, query, where } = await nube()
    const principio = `${uid}_${capitulo}`
    const delCapitulo = await getDocs(
      query(
        collection(bd, 'actividad'),
        where(documentId(), '>=', principio),
        where(documentId(), '<', `${principio}~`),
      ),
    )
    const sobran = delCapitulo.docs.filter(({ id }) => esDeEsos(id, `${uid}_`))
    await Promise.all(sobran.map(({ ref }) => deleteDoc(ref)))
  })
}

/** Si el final de la clave de un resalto, «16_17», nombra alguno de esos versículos. */
export function nombraAlguno(final: string, versos: readonly number[]): boolean {
  return final.split('_').some(verso => versos.includes(Number(verso)))
}

export function publicarAvancePlan(plan: string, dia: number, total: number) {
  avisarBiblia('plan')
  if (seCuentaElDia(dia, total)) publicarActividad('plan', `${plan}-${dia}`, { ref: plan, valor: dia, total })
}

/** De un plan se cuenta el primer día, cada semana y el final. */
function seCuentaElDia(dia: number, total: number): boolean {
  return dia === 1 || (dia > 0 && (dia % 7 === 0 || dia >= total))
}

function idDe(uid: string, tipo: TipoActividad, clave: string) {
  return `${uid}_${limpiarClaveActividad(`${tipo}-${clave}`)}`
}

/** «Génesis 1» → «Genesis-1» */
function limpiarClaveActividad(clave: string): string {
  return clave
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[^\w-]+/g, '-')
    .slice(0, 80)
}

/** Lo último que este aparato ya contó. */
const CLAVE = 'pradelo.actividad.publicados'
const RECORDADAS = 400

function leerPublicadas(): string[] {
  const lista = leerLocalJson<string[]>(CLAVE, [])
  return Array.isArray(lista) ? lista : []
}

function guardarPublicadas(lista: string[]) {
  recordar(CLAVE, JSON.stringify(lista.slice(-RECORDADAS)))
}

function olvidar(esEsa: (publicada: string) => boolean) {
  guardarPublicadas(leerPublicadas().filter(publicada => !esEsa(publicada)))
}
