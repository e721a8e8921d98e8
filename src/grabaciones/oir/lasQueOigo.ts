import { pregunta } from '../../shell/cargar/pregunta.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { listarEnLaNube } from '../enLaNube.ts'
import { guardadas } from '../guardadas.ts'
import type { GrabacionEnLaNube } from '../porPartes.ts'

export interface LasQueOigo {
  lista: GrabacionEnLaNube[]
  /** De alguna comunidad no se supo: de ella, sólo las que guarda el teléfono. */
  sinRed: boolean
  /** No soy de ninguna comunidad: puede haberlas, y no son para mí. */
  deFuera: boolean
}

/** Las de todas mis comunidades, la última reunión delante. De cuáles puede oírlas cada uno lo sabe el portero. */
export const lasQueOigo = pregunta(
  async (): Promise<LasQueOigo> => {
    let sinRed = false
    let ajenas = 0
    const listas = await Promise.all(
      COMUNIDADES.map(async ({ id }) => {
        try {
          return await listarEnLaNube(id)
        } catch (fallo) {
          // Si contestó que no, es que no es de las mías.
          if (Object(Object(fallo).cause).estado === 403) {
            ajenas += 1
            return []
          }
          sinRed = true
          return (await guardadas()).filter(({ com }) => com === id)
        }
      }),
    )
    return { lista: listas.flat().sort(porReunion), sinRed, deFuera: ajenas === COMUNIDADES.length }
  },
  { dura: 5 * 60_000 },
)

const porReunion = (una: GrabacionEnLaNube, otra: GrabacionEnLaNube) =>
  otra.fecha.localeCompare(una.fecha) || otra.cuando - una.cuando
