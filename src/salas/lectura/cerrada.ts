import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { enSala, estaSiguiendo, poner } from '../enSala/estado.ts'
import { mientras } from '../enSala/mientras.ts'
import type { LecturaDeSala } from '../tipos.ts'
import { terminada } from './turno.ts'

/** La lectura que hoy se acabó de leer en esta sala, cuando ya la quitaron. */
interface Cerrada {
  dia: number
  /** «Tue Mar 03 2026». */
  fecha: string
}

/** Recuerda lo que se leyó hoy. La que se quitó a medias, quizá por error, no se dio por leída. */
export function recordarLoLeido() {
  const { canal } = enSala.getState()
  const clave = `pradelo.lecturaCerrada.${canal}`
  const guardada = leerLocalJson<Partial<Cerrada> | null>(clave, null)
  if (guardada?.fecha === hoy()) poner({ diaLeido: guardada.dia })

  let ultima: LecturaDeSala | undefined
  mientras(
    sala => estaSiguiendo(sala) && sala.ficha && [sala.ficha.lectura],
    ([lectura]) => {
      if (lectura) {
        poner({ diaLeido: undefined })
        guardarLocal(clave, null)
      } else if (ultima && terminada(ultima)) {
        const cerrada: Cerrada = { dia: ultima.dia, fecha: hoy() }
        poner({ diaLeido: cerrada.dia })
        guardarLocal(clave, JSON.stringify(cerrada))
      }
      ultima = lectura
    },
  )
}

const hoy = () => new Date().toDateString()
