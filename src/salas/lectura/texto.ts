import { soyMiembroDe } from '../../comunidad/comunidades/membresia.ts'
import { escucharDia } from '../../devocional/dias.ts'
import { escucharOrden } from '../../devocional/orden.ts'
import { diaDelPlan } from '../../devocional/plan.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { avisarUnRato } from '../enSala/avisos.ts'
import { cambiar, comunidadDe, type EnSala, enSala, estaSiguiendo, poner } from '../enSala/estado.ts'
import { cada, mientras } from '../enSala/mientras.ts'
import { hayLectura } from './quien.ts'

const REINTENTO_MS = 20_000
const REINTENTOS_SIN_PREGUNTAR = 6

/** El día que se lee o, si aún no se lee, el de hoy. La sala por abrir guarda la lectura de la última vez. */
export const numeroDeDia = ({ fase, ficha }: EnSala) =>
  (fase !== 'sin-abrir' && ficha?.lectura?.dia) || diaDelPlan()

/** Lo que se lee y el orden de quienes leen, siempre al día. Si se corta, queda lo último que llegó. */
export function llevarTexto() {
  // También se lee a solas, mientras se espera a que la abran.
  const seSigue = (sala: EnSala) =>
    sala.fase === 'sin-abrir' ? comunidadDe(sala).conLectura : estaSiguiendo(sala) && hayLectura(sala)

  mientras(
    sala => seSigue(sala) && numeroDeDia(sala),
    () => poner({ dia: undefined, deLaCopia: false, faltaDia: undefined }),
  )
  mientras(
    sala => seSigue(sala) && ([numeroDeDia(sala), sala.vezDelTexto] as const),
    ([numero], sigue) => {
      let veniaDeFuera = enSala.getState().faltaDia === 'permiso'
      return escucharDia(
        numero,
        (dia, deLaCopia) => {
          if (!sigue()) return
          poner({ dia, deLaCopia, faltaDia: undefined })
          // Sólo el servidor dice que ya le dejan leerlo.
          if (!veniaDeFuera || deLaCopia) return
          veniaDeFuera = false
          avisarUnRato('admitido', 30_000)
        },
        fallo => sigue() && poner({ faltaDia: porQue(fallo) }),
      )
    },
  )
  mientras(
    sala => seSigue(sala) && [sala.vezDelTexto],
    (_vez, sigue) =>
      escucharOrden(
        orden => sigue() && poner({ orden, faltaOrden: undefined }),
        fallo => sigue() && poner({ faltaOrden: porQue(fallo) }),
      ),
  )

  // A quien acaba de unirse le llega solo, y a quien se quedó sin red también. Insistir no hace miembro a nadie.
  let reintentos = 0
  mientras(
    ({ faltaDia, faltaOrden }) => Boolean(faltaDia ?? faltaOrden),
    (_falta, sigue) =>
      cada(REINTENTO_MS, async () => {
        const insiste = ++reintentos <= REINTENTOS_SIN_PREGUNTAR
        const puedeSer = insiste || (await soyMiembroDe(comunidadDe(enSala.getState()).id)) !== false
        if (puedeSer && sigue()) pedirTexto()
      }),
  )
}

const porQue = (fallo: unknown) => (sinPermiso(fallo) ? 'permiso' : 'red')

/** Vuelve a pedir el texto y el orden, sin olvidar lo que haya. */
export const pedirTexto = () => cambiar(sala => ({ ...sala, vezDelTexto: sala.vezDelTexto + 1 }))
