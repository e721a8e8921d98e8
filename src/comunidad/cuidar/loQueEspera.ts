import { soyDueno } from '../../personas/cuenta/moderar.ts'
import { COMUNIDADES, esPrivada } from '../../shell/comunidades.ts'
import { animosDe, todasLasCelulas } from '../celulas/celulas.ts'
import { type AlertaCelula, alertasDe } from '../celulas/reglas.ts'
import { listarPeticiones } from '../peticiones/peticiones.ts'

export interface LoQueEspera {
  delicadas: number
  /** Peticiones sin publicar hasta que alguien las lea. */
  porAprobar: number
  celulas: (AlertaCelula & { celula: string })[]
}

/** Lo que pide a quien cuida de la gente, además de quién falta. Lo que no se pueda leer, no está: lo demás sigue. */
export async function loQueEspera(): Promise<LoQueEspera> {
  const [peticiones, celulas] = await Promise.all([traerPeticiones(), traerAlertas()])
  return {
    delicadas: peticiones.filter(({ riesgo }) => riesgo).length,
    porAprobar: peticiones.filter(({ estado }) => estado === 'pendiente').length,
    celulas,
  }
}

async function traerPeticiones() {
  const dueno = await soyDueno().catch(() => false)
  const suyas = COMUNIDADES.filter(comunidad => dueno || !esPrivada(comunidad))
  return (await Promise.all(suyas.map(({ id }) => listarPeticiones(id, true).catch(() => [])))).flat()
}

async function traerAlertas() {
  const celulas = await todasLasCelulas().catch(() => [])
  const alertas = await Promise.all(
    celulas.map(async celula =>
      alertasDe(celula, await animosDe(celula.id).catch(() => [])).map(alerta => ({
        ...alerta,
        celula: celula.nombre,
      })),
    ),
  )
  return alertas.flat()
}
