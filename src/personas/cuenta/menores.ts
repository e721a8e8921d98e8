import { create } from 'zustand'
import { nube } from '../../nube/nube.ts'
import { escribirConLlave } from '../../nube/publico.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { COMUNIDADES, DEVOCIONAL } from '../../shell/comunidades.ts'
import { guardarLocal, leerLocal, leerLocalJson } from '../../shell/local.ts'

/**
 * Quien dijo que tiene menos de 18. Lo recuerda su cuenta, donde lo miran las reglas y el portero, hasta que lo corrija
 * quien lleva la aplicación; y este aparato, para quien no tiene, hasta que toca preguntárselo otra vez.
 */
const CLAVE = 'pradelo.primeros.menor'
const SE_RECUERDA_MS = 30 * 86_400_000

export const usarMenorAqui = create(() => {
  const hasta = Number(leerLocal(CLAVE))
  // Antes se apuntaba sin fecha.
  return { hasta: hasta === 1 ? apuntar() : hasta }
})

function apuntar(): number {
  const hasta = Date.now() + SE_RECUERDA_MS
  guardarLocal(CLAVE, `${hasta}`)
  return hasta
}

export const recordarMenorAqui = () => usarMenorAqui.setState({ hasta: apuntar() })

/** Cuándo se le pregunta otra vez en este aparato; 0 si aquí nadie lo dijo. */
export function menorAquiHasta(): number {
  const { hasta } = usarMenorAqui.getState()
  return hasta > Date.now() ? hasta : 0
}

/** Quien entró en su cuenta no es quien lo dijo: en un teléfono de la familia puede ser su madre. */
export function usarSoyMenor(): boolean {
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  return usarMenorAqui(({ hasta }) => hasta > Date.now()) && sinCuenta
}

const POR_DECIR = 'pradelo.menores.porDecir'
const OTRA_VEZ_MS = 30_000

interface PorDecir {
  uid: string
  en: number
  /** Lo que renovaba su sesión: se guarda sólo hasta que su cuenta lo sepa. */
  llave?: string
}

/**
 * Queda en su cuenta, que deja de pedir, de estar donde se reúnen y de enseñar su teléfono. Sin esperar a que ella conteste:
 * quien lo dijo sale en seguida, y su cuenta se entera en cuanto se pueda.
 */
export async function decirQueSoyMenor(uid: string) {
  const { auth } = await nube()
  const dicho: PorDecir = { uid, en: Date.now(), llave: auth.currentUser?.refreshToken }
  guardarLocal(POR_DECIR, JSON.stringify(dicho))
  void decirLoApuntado(dicho)
}

/** Lo intenta hasta que su cuenta lo sabe, también después de cerrar Pradelo y volver. */
export async function decirLoApuntado(dicho = leerLocalJson<PorDecir | null>(POR_DECIR, null)) {
  if (!dicho?.llave) return
  const { uid, en, llave } = dicho
  try {
    await escribirConLlave(llave, { [`menores/${uid}`]: { en } }, loQueDeja(uid))
  } catch (fallo) {
    // Si ya no vale, borró la cuenta: no hay a quién decírselo.
    if ((fallo as Error).message !== 'llave-vieja')
      return void setTimeout(() => decirLoApuntado(dicho), OTRA_VEZ_MS)
  }
  guardarLocal(POR_DECIR, null)
}

const loQueDeja = (uid: string) => [
  `comunidad/${DEVOCIONAL.id}/solicitudes/${uid}`,
  `postulaciones/${uid}`,
  // Ya no va a poder quitarlo él.
  `usuarios/${uid}/privado/contacto`,
  ...COMUNIDADES.flatMap(({ id, canal }) => [
    `comunidad/${id}/miembros/${uid}`,
    `salas/${canal}/dentro/${uid}`,
  ]),
]

/** Falla si esa cuenta es de un menor, o si aquí lo dijo alguien y ella nunca dijo lo contrario. */
export async function comprobarQueEsMayor(uid: string, leer = leerDeLaBase) {
  if (await leer(`menores/${uid}`)) throw new Error('cuenta-de-menor')
  if (menorAquiHasta() && !(await leer(`usuarios/${uid}`))?.mayorDeEdad) throw new Error('menor-aqui')
}

async function leerDeLaBase(ruta: string): Promise<Record<string, unknown> | undefined> {
  const { bd, doc, getDoc } = await nube()
  return (await getDoc(doc(bd, ruta))).data()
}

/** Los que lo dijeron, el último delante. Sólo contesta a quien lleva la aplicación. */
export async function listarMenores(): Promise<{ uid: string; en: number }[]> {
  const { bd, collection, getDocs } = await nube()
  const { docs } = await getDocs(collection(bd, 'menores'))
  return docs
    .map(dicho => ({ uid: dicho.id, en: Number(dicho.get('en')) || 0 }))
    .sort((uno, otro) => otro.en - uno.en)
}

/** Tocó sin querer, o ya los cumplió: lo apunta quien lleva la aplicación. */
export async function corregirEdad(uid: string) {
  const { bd, doc, runTransaction } = await nube()
  const perfil = doc(bd, 'usuarios', uid)
  await runTransaction(bd, async transaccion => {
    const tienePerfil = (await transaccion.get(perfil)).exists()
    transaccion.delete(doc(bd, 'menores', uid))
    if (tienePerfil) transaccion.update(perfil, { mayorDeEdad: Date.now() })
  })
}
