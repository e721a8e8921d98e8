import { useEffect, useRef } from 'react'
import { type EnSala, puedeAbrir, usarEnSala } from '../../salas/enSala/estado.ts'
import { seLee } from '../../salas/lectura/quien.ts'
import { gruposEnMarcha } from '../../salas/subgrupos/quien.ts'
import { abrirHoja, cerrarHoja, usarHoja } from '../hojas/hojas.ts'
import { yaSeVio } from './vista.ts'

/**
 * La palabra de hoy recibe a quien llega con tiempo: mientras espera a que abran, o si aún no hay nadie. A quien llega con la
 * reunión en marcha no le tapa a los demás, y la tiene en «Más».
 */
export function SaleLaPalabra() {
  const canal = usarEnSala(({ canal }) => canal)
  const hayTiempo = usarEnSala(tieneTiempo)
  const decididas = useRef(new Set<string>())
  useEffect(() => {
    if (hayTiempo === undefined || decididas.current.has(canal)) return
    decididas.current.add(canal)
    if (hayTiempo && !usarHoja.getState().hoja && !yaSeVio(canal)) abrirHoja('palabra')
  }, [hayTiempo, canal])

  // Se aparta sola en cuanto se puede entrar, y cuando empieza la lectura o pasa el turno.
  const espera = usarEnSala(({ fase }) => fase === 'sin-abrir')
  const turno = usarEnSala(sala => seLee(sala) && sala.ficha?.lectura?.desde)
  const antes = useRef({ espera, turno: undefined as typeof turno | undefined })
  useEffect(() => {
    const seAparta = (antes.current.espera && !espera) || (turno && antes.current.turno !== turno)
    antes.current = { espera, turno }
    if (seAparta && usarHoja.getState().hoja === 'palabra') cerrarHoja()
  }, [turno, espera])
  return null
}

/** Falta mientras no se sabe quién hay. */
function tieneTiempo(sala: EnSala): boolean | undefined {
  const { fase, ficha, listaCargada, gente, enSala, yo } = sala
  // Quien la abre tiene antes algo que hacer.
  if (fase === 'sin-abrir') return puedeAbrir(sala) ? undefined : true
  if (!listaCargada) return undefined
  // Con los demás en sus grupos, quien los reúne tiene la sala para él solo, y no por ello tiempo.
  if (gruposEnMarcha(sala)) return false
  return (
    ficha?.tipo === 'devocional' && !seLee(sala) && [...gente, ...enSala].every(({ uid }) => uid === yo.uid)
  )
}
