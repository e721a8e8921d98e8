import { incorporarPresentes } from '../../devocional/incorporarPresentes.ts'
import { guardarOrden, type OrdenLectura } from '../../devocional/orden.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { intentar } from '../enSala/avisos.ts'
import { type EnSala, enSala, estaDentro } from '../enSala/estado.ts'
import { mientras } from '../enSala/mientras.ts'
import { dirige, esDeCasa } from './quien.ts'

const TRAS_FALLAR_MS = 120_000
/** Quienes llegan a la vez entran juntos: todos escuchan este documento. */
const ENTRE_CAMBIOS_MS = 3000

/**
 * A quien llega se le da su sitio en el orden de lectura; si aún no hay orden, empieza con quienes están. Lo hacen los
 * teléfonos de quienes dirigen.
 */
export function llevarOrden() {
  const { canal } = enSala.getState()
  let ocupado = false
  /** Sobre éste ya se guardó otro: hasta que llegue, no se guarda más. */
  let sustituido: OrdenLectura | null | undefined

  async function ponerAlDia() {
    const sala = enSala.getState()
    const { orden, gente } = sala
    if (ocupado || sala.canal !== canal || !estaDentro(sala) || !sabeQuienEsDeCasa(sala)) return
    if (orden === undefined || orden === sustituido) return

    const deAntes = orden ?? { lista: [], ancla: { fecha: claveEnCaracas(new Date()), puesto: 0 } }
    const deCasa = gente.filter(persona => esDeCasa(persona, sala))
    const { lista, cambio } = incorporarPresentes(deAntes.lista, deCasa)
    if (!cambio) return
    ocupado = true
    let espera = ENTRE_CAMBIOS_MS
    try {
      await guardarOrden({ ...deAntes, lista }, orden)
      sustituido = orden
    } catch {
      espera = TRAS_FALLAR_MS
    }
    await new Promise(seguir => setTimeout(seguir, espera))
    ocupado = false
    await ponerAlDia()
  }

  mientras(
    ({ fase, ficha, orden, gente, miembros }) => [fase, ficha?.anfitrion, orden, gente, miembros],
    () => void ponerAlDia(),
  )
}

/** Da sitio en el orden a esas personas, estén o no en la sala. */
export function vincular(personas: { uid: string; nombre: string }[]) {
  const { orden } = enSala.getState()
  if (!orden) return
  const { lista, cambio } = incorporarPresentes(orden.lista, personas)
  return cambio && intentar('orden-sin-vincular', guardarOrden({ ...orden, lista }, orden))
}

/** Sin el anfitrión, lo hace también quien cuida de los miembros. */
const loLlevo = (sala: EnSala) =>
  dirige(sala) || (sala.derechos.miembros && !sala.gente.some(({ uid }) => uid === sala.ficha?.anfitrion))

const sabeQuienEsDeCasa = (sala: EnSala) =>
  loLlevo(sala) && (sala.loCuenta === 'portero' || sala.miembros !== undefined)
