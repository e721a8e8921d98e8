/*
 * Shows how many verses were saved today, as a button that opens their sheet. With none saved, it
 * shows a hint instead, only on a passage and while no local mark says the hint was seen.
 */
import { BotonVersosDeHoy } from '../../devocional/versos/BotonVersosDeHoy.tsx'
import { usarVersosDeHoy } from '../../devocional/versosDeHoy.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { numeroDeDia } from '../../salas/lectura/texto.ts'
import { leerLocal } from '../../shell/local.ts'
import { abrirHoja } from '../hojas/hojas.ts'
import { PISTA_VISTA } from '../paneles/usarVersos.ts'

/** Cuántos versículos llevo guardados hoy; a quien nunca guardó ninguno, cómo se hace. */
export function Guardados() {
  const guardados = usarVersosDeHoy(usarEnSala(numeroDeDia)).lista.length
  // Before any reading starts, the day's first section decides.
  const hayVersos = usarEnSala(({ dia, ficha }) => dia?.trozos[ficha?.lectura?.trozo ?? 0]?.tipo === 'pasaje')
  if (guardados > 0) {
    return <BotonVersosDeHoy n={guardados} className="a-la-derecha" onAbrir={() => abrirHoja('versos')} />
  }
  return (
    hayVersos && !leerLocal(PISTA_VISTA) && <span className="a-la-derecha">⭐ Toca 2 veces para guardar</span>
  )
}
