import { incorporarPresentes } from '../../devocional/incorporarPresentes.ts'
import { guardarOrden, type OrdenLectura } from '../../devocional/orden.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { enSala, estaDentro } from '../enSala/estado.ts'
import { mientras } from '../enSala/mientras.ts'

const TRAS_FALLAR_MS = 120_000

/**
 * A quien llega se le da su sitio en el orden de lectura; si aún no hay orden, empieza con quienes están. Lo hacen los
 * teléfonos de quienes dirigen, que son los que saben quién es de la comunidad.
 */
export function llevarOrden() {
  const { canal } = enSala.getState()
  let ocupado = false
  /** Sobre éste ya se guardó otro: hasta que llegue, no se guarda más. */
  let sustituido: OrdenLectura | null | undefined

  async function ponerAlDia() {
    const sala = enSala.getState()
    const { orden, gente, ficha, miembros } = sala
    if (ocupado || sala.canal !== canal || !estaDentro(sala)) return
    if (orden === undefined || orden === sustituido || !miembros) return

    const deAntes = orden ?? { lista: [], ancla: { fecha: claveDeFecha(new Date()), puesto: 0 } }
    const deCasa = gente.filter(({ uid }) => miembros.has(uid) || uid === ficha?.anfitrion)
    const { lista, cambio } = incorporarPresentes(deAntes.lista, deCasa)
    if (!cambio) return
    ocupado = true
    try {
      await guardarOrden({ ...deAntes, lista }, orden)
      sustituido = orden
    } catch {
      await new Promise(seguir => setTimeout(seguir, TRAS_FALLAR_MS))
    }
    ocupado = false
    await ponerAlDia()
  }

  mientras(
    ({ fase, orden, gente, miembros }) => [fase, orden, gente, miembros],
    () => void ponerAlDia(),
  )
}
