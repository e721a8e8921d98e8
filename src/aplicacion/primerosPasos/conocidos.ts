import { preguntaMia } from '../../nube/preguntaMia.ts'
import { diaDeReunion, leerAsistenciaDe } from '../../personas/asistencia/asistencia.ts'
import { listarAmigos } from '../../personas/cuenta/amigos.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { sumarDiasAClave } from '../../shell/fechas.ts'

/** Basta con uno: no se pregunta por todos. */
const SE_MIRAN = 6

/** Un hermano mío que se levanta estos días a orar, si deja que se vean sus cifras. */
export const aQuienConozco = preguntaMia(
  async yo => {
    const ayer = sumarDiasAClave(diaDeReunion(DEVOCIONAL.id, new Date()), -1)
    const hermanos = (await listarAmigos(yo)).filter(({ estado }) => estado === 'aceptada')
    const vienen = await Promise.all(
      hermanos.slice(0, SE_MIRAN).map(async ({ uid, nombre }) => {
        const suya = await leerAsistenciaDe(uid)
        return suya && suya.ultimo >= ayer ? { uid, nombre } : null
      }),
    )
    return vienen.find(Boolean) ?? null
  },
  { sinCuenta: null, dura: 15 * 60_000 },
)
