/*
 * Offers one button that starts the challenge or goes back to one already in play. Both cases run
 * the same steps and only the label follows usarSeJuega: the set-aside marks are cleared, the
 * start call is awaited, and then the sheet is closed.
 */
import { usarTutorial } from '../../juegos/pantalla/usarTutorial.tsx'
import { empezarReto } from '../../juegos/reto/usarReto.ts'
import { Empezar } from '../../juegos/sala/Empezar.tsx'
import { InvitaAlReto } from '../../juegos/sala/InvitaAlReto.tsx'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import { RETO, usarApartados, usarSeJuega } from './estado.ts'

/** Quien lleva la sala empieza el reto, o vuelve al que dejó minimizado. */
export function HojaReto() {
  const yo = usarEnSala(({ yo }) => yo.uid)
  const seJuega = usarSeJuega()
  const [tutorial, explicar] = usarTutorial('reto')
  async function abrir() {
    // Both marks go before the start call, so a game this phone had minimised or closed can be
    // seen again. If empezarReto rejects, cerrarHoja is not reached.
    usarApartados.setState({ minimizado: '', cerrado: '' })
    await empezarReto(RETO, yo)
    cerrarHoja()
  }
  return (
    <HojaSala nombre="Reto de la Palabra">
      <section>
        <InvitaAlReto>
          <Empezar onEmpezar={abrir}>{seJuega ? '🏆 Volver al reto' : '🏆 Empezar el reto'}</Empezar>
        </InvitaAlReto>
        <button type="button" className="palabra toque" onClick={explicar}>
          ¿Cómo se juega?
        </button>
      </section>
      {tutorial}
    </HojaSala>
  )
}
