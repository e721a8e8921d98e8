import { type Capas, usarCapas } from '../../shell/estado/capas.ts'
import { cerrarPuerta } from './cerrarPuerta.ts'
import {
  apuntarCerraduraVista,
  CLAVE_CERRADURA,
  graciaCerradura,
  hayCerradura,
  tocaCerradura,
} from './llave.ts'
import { abrirPuerta } from './puerta.ts'

/** A quien está en una sala se le deja en ella. Minimizada ya no: debajo se ve todo lo demás. */
const enSala = ({ sala }: Partial<Capas>) => sala !== undefined && !sala.minimizada

/** Pide el código a quien vuelve después de un rato. Devuelve cómo dejar de hacerlo. */
export function vigilarPuerta(): () => void {
  let pendiente = false
  let reloj: ReturnType<typeof setTimeout>

  function mirar() {
    if (usarCapas.getState().cerradura || !tocaCerradura()) return
    pendiente = enSala(usarCapas.getState())
    if (!pendiente) cerrarPuerta()
  }
  function alCambiarLaVista() {
    clearTimeout(reloj)
    if (!document.hidden) return mirar()
    // Un código que falta por poner no se da por puesto: bastaría con recargar la página.
    if (!pendiente && !usarCapas.getState().cerradura) apuntarCerraduraVista()
    // Se cierra mientras nadie mira, y al volver no asoma nada.
    reloj = setTimeout(mirar, graciaCerradura() * 60_000 + 1)
  }
  const alGuardarOtra = ({ key }: StorageEvent) => {
    if (key === CLAVE_CERRADURA && !hayCerradura() && usarCapas.getState().cerradura) abrirPuerta()
  }

  document.addEventListener('visibilitychange', alCambiarLaVista)
  addEventListener('storage', alGuardarOtra)
  const soltar = usarCapas.subscribe(capas => pendiente && !enSala(capas) && mirar())
  return () => {
    document.removeEventListener('visibilitychange', alCambiarLaVista)
    removeEventListener('storage', alGuardarOtra)
    soltar()
    clearTimeout(reloj)
  }
}
