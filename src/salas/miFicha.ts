import { nube } from '../nube/nube.ts'
import { sinPermiso } from '../shell/errores.ts'
import { PERSONA_EN_SALA, type PersonaEnSala } from './formas.ts'
import { fichaDe, SIN_LATIDO_MS } from './gente.ts'

/** Mi sitio en la lista de una sala, mientras dure esta estancia. */
export interface MiFicha {
  /** Falla si no consta que la ficha llegara; aún puede llegar después. */
  escrita: Promise<void>
  retirar: () => void
}

/**
 * Me apunta en la lista. La misma cuenta puede estar en otra pestaña, con su propia ficha en el mismo sitio: `entro`
 * dice de cuál es la que hay.
 */
export function apuntarme(canal: string, uid: string, datos: Omit<PersonaEnSala, 'uid'>): MiFicha {
  const escrita = escribir(canal, uid, datos)
  return { escrita, retirar: () => void retirar(canal, uid, datos.entro, escrita) }
}

async function escribir(canal: string, uid: string, datos: Omit<PersonaEnSala, 'uid'>) {
  const operaciones = await nube()
  const ficha = fichaDe(operaciones, canal, uid)
  // Nunca queda pendiente en el aparato: aparecería en la lista al volver la red, con la persona ya en otra cosa.
  await operaciones.escribirAhora(ficha, transaccion =>
    transaccion.set(ficha, PERSONA_EN_SALA.escribir(datos)),
  )
}

/**
 * Insiste hasta que la ficha ya no esté ni pueda aparecer: sin red no se deja quitar, y una que no se confirmó a tiempo
 * puede llegar todavía. Pasado el rato en que a cualquiera se le da por desconectado, desiste.
 */
async function retirar(canal: string, uid: string, entro: number, escrita: Promise<void>) {
  const seSabe = await escrita.then(() => true, sinPermiso)
  for (let espera = 5000; espera < SIN_LATIDO_MS; espera *= 2) {
    const hecho = await quitarFicha(canal, uid, entro).then(habia => habia || seSabe, sinPermiso)
    if (hecho) return
    await new Promise(seguir => setTimeout(seguir, espera))
  }
}

/** Quita la ficha de esa estancia, y ninguna otra. Dice si en su sitio había alguna. */
async function quitarFicha(canal: string, uid: string, entro: number): Promise<boolean> {
  const operaciones = await nube()
  const ficha = fichaDe(operaciones, canal, uid)
  return operaciones.runTransaction(operaciones.bd, async transaccion => {
    const hay = (await transaccion.get(ficha)).data()
    if (hay?.entro === entro) transaccion.delete(ficha)
    return hay !== undefined
  })
}

/** Quita la que quedara de otra vez, o de otra pestaña, que así sabe que ya no está. La devuelve si la había. */
export async function quitarLaDeAntes(canal: string, uid: string) {
  const operaciones = await nube()
  const antes = (await operaciones.getDoc(fichaDe(operaciones, canal, uid))).data()
  if (antes) await quitarFicha(canal, uid, antes.entro)
  return antes
}
