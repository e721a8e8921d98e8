import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { bendicionPorNumero, elegirBendicion, textoFelicitacion } from './bendiciones/elegir.ts'
import type { Cumpleanos } from './cumples.ts'
import {
  apartarBendicion,
  bendicionElegida,
  clavePersona,
  escucharFelicitacion,
  type Felicitacion,
} from './felicitacion.ts'

/** Lo que se espera al servidor antes de mandarla: más, y el navegador ya no dejaría abrir el chat. */
const ESPERA_MS = 1500
const NADA_ENVIADO: Felicitacion = { usados: [], porQuien: {} }

/** Lo que se le va a enviar a quien cumple años, sin repetir lo que otros ya le enviaron. */
export function usarFelicitacion({ nombre }: Cumpleanos, cuenta: string | undefined) {
  const yo = usarCuenta(cuenta => cuenta?.uid) ?? ''
  const anio = usarMinuto(ahora => ahora.getFullYear())
  const persona = clavePersona(nombre, cuenta)
  const id = `${persona}-${anio}`
  const seSigue = yo !== '' && cuenta !== undefined
  const { valor: enviadas = NADA_ENVIADO } = usarEscucha<Felicitacion | undefined>(
    avisar => (seSigue ? escucharFelicitacion(id, avisar) : () => {}),
    [id, seSigue],
  )
  const [mia, setMia] = useState<{ id: string; numero: number }>()

  const { usados, porQuien } = enviadas
  const elegida = mia?.id === id ? mia.numero : bendicionElegida(enviadas, yo, persona, anio)
  const esDeOtro = porQuien[yo] !== elegida && usados.includes(elegida)
  const numero = esDeOtro ? elegirBendicion(usados, elegida + 1) : elegida

  return {
    vista: bendicionPorNumero(numero),
    otra() {
      darTacto()
      setMia({ id, numero: elegirBendicion(usados, numero + 1, undefined, numero) })
    },
    /** Responde el texto que se manda. */
    async enviar(): Promise<string> {
      // Sin respuesta se felicita igual: lo que importa es que le llegue.
      const apartada = seSigue ? apartarBendicion(id, numero).catch(() => numero) : numero
      const tarde = new Promise<number>(seguir => setTimeout(seguir, ESPERA_MS, numero))
      const enviada = await Promise.race([apartada, tarde])
      setMia(undefined)
      return textoFelicitacion(nombre, enviada)
    },
  }
}
