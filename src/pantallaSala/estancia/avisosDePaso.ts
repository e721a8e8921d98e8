import { useEffect, useRef, useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { grabarSala } from '../../salas/ficha.ts'
import { ARRANQUE_DE_LA_APP, estoyGrabando } from '../../salas/motor/motorSala.ts'
import { hayTimbre, sonarTimbre } from '../../shell/sonido/timbre.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import type { SalaViva } from '../tipos.ts'
import { momentoDeCampana } from './campana.ts'
import { ACABO_EL_TIEMPO, SEGUIA_GRABANDO, textoDelEscudo } from './textosDeSala.ts'

/** Avisos que se quitan solos. Cada uno da su texto, vacío casi siempre. */

/** Al entrar, si el protector salvó la racha o se ganó otro. */
export function usarEscudo({ entrada }: SalaViva): string {
  const [texto, decir] = usarTextoDePaso(9000)
  useEffect(() => decir(textoDelEscudo(entrada?.escudo)), [entrada, decir])
  return texto
}

/** Al entrar, si el teléfono seguía grabando desde antes de abrirse la aplicación: se para y se dice. */
export function usarGrabacionOlvidada({ entrada, canal }: SalaViva): string {
  const [texto, decir] = usarTextoDePaso(12_000)
  useEffect(() => {
    if (!entrada) return
    let sigue = true
    const parar = async () => {
      const { grabando, desde = 0 } = await estoyGrabando()
      if (!sigue || !grabando || desde >= ARRANQUE_DE_LA_APP) return
      await grabarSala(canal, false)
      decir(SEGUIA_GRABANDO)
    }
    parar().catch(() => {})
    return () => {
      sigue = false
    }
  }, [entrada, canal, decir])
  return texto
}

const TARDE_MS = 60_000

/** Suena una vez por cada hora a la que se ponga, y no si ya es tarde. */
export function usarCampana({ fase, ficha }: SalaViva): string {
  const [texto, decir] = usarTextoDePaso(25_000)
  const sonada = useRef<number>(undefined)
  const momento = fase === 'dentro' && ficha ? momentoDeCampana(ficha) : undefined
  useEffect(() => {
    if (momento === undefined || momento === sonada.current) return
    const reloj = setTimeout(() => {
      if (ahoraServidor() - momento > TARDE_MS) return
      sonada.current = momento
      tocarCampana()
      decir(ACABO_EL_TIEMPO)
    }, momento - ahoraServidor())
    return () => clearTimeout(reloj)
  }, [momento, decir])
  return texto
}

function tocarCampana() {
  // Una alarma que esté sonando no se calla por esto.
  if (!hayTimbre()) setTimeout(sonarTimbre('campana', 0.3), 2200)
  hacerVibrar([120, 80, 120])
}

function usarTextoDePaso(ms: number) {
  const [texto, decir] = useState('')
  useEffect(() => {
    if (!texto) return
    const reloj = setTimeout(() => decir(''), ms)
    return () => clearTimeout(reloj)
  }, [texto, ms])
  return [texto, decir] as const
}
