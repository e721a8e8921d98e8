import { useEffect, useRef } from 'react'
import { enSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { seLee } from '../../salas/lectura/quien.ts'
import { abrirHoja, usarHoja } from '../hojas/hojas.ts'
import { yaSeVio } from './vista.ts'

/** Al llegar a la reunión la recibe la palabra de hoy. A quien llega con la lectura empezada, no: ya la verá otro rato. */
export function SaleLaPalabra() {
  const canal = usarEnSala(({ ficha }) => ficha?.tipo === 'devocional' && ficha.canal)
  const decidido = useRef('')
  useEffect(() => {
    if (!canal || decidido.current === canal) return
    decidido.current = canal
    if (!seLee(enSala.getState()) && !usarHoja.getState().hoja && !yaSeVio(canal)) abrirHoja('palabra')
  }, [canal])
  return null
}
