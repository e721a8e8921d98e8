import { useEffect, useRef } from 'react'
import { enSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { seLee } from '../../salas/lectura/quien.ts'
import { abrirHoja, cerrarHoja, usarHoja } from '../hojas/hojas.ts'
import { yaSeVio } from './vista.ts'

/**
 * A quien llega a la reunión lo recibe la palabra de hoy, salvo que ya se esté leyendo. Cuando empieza la lectura, o pasa el
 * turno, se aparta sola.
 */
export function SaleLaPalabra() {
  const canal = usarEnSala(({ ficha }) => ficha?.tipo === 'devocional' && ficha.canal)
  const decidido = useRef('')
  useEffect(() => {
    if (!canal || decidido.current === canal) return
    decidido.current = canal
    if (!seLee(enSala.getState()) && !usarHoja.getState().hoja && !yaSeVio(canal)) abrirHoja('palabra')
  }, [canal])

  const turno = usarEnSala(sala => seLee(sala) && sala.ficha?.lectura?.desde)
  useEffect(() => {
    if (turno && usarHoja.getState().hoja === 'palabra') cerrarHoja()
  }, [turno])
  return null
}
