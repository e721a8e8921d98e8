import type { SalaAbierta } from '../../shell/estado/capas.ts'
import { avisarDeLasManos } from '../direccion/manos.ts'
import { oirLaCampanita } from '../lectura/campanita.ts'
import { recordarLoLeido } from '../lectura/cerrada.ts'
import { pedirLasEnsenanzas } from '../lectura/ensenanzas.ts'
import { preguntarSiLee } from '../lectura/hoyLees.ts'
import { llevarLectura } from '../lectura/solo.ts'
import { llevarTexto } from '../lectura/texto.ts'
import { medirTurnos } from '../turnos/misTurnos.ts'
import { llevarVoz } from '../voz/conexion.ts'
import { llevarMicro } from '../voz/micro.ts'
import { alLlegar, EN_NINGUNA, enSala, estaDentro } from './estado.ts'
import { llevarLlamada } from './llamada.ts'
import { empezar, empezarLuego } from './mientras.ts'
import { llevarPresencia } from './presencia.ts'
import { seguirSala } from './seguimiento.ts'
import { llevarVentanita } from './ventanita.ts'
import { llevarVideo } from './video.ts'
import { vigilarSala } from './vigilantes.ts'

/** Lo que pasa en una sala sin que nadie lo toque. Cada pieza dice cuándo hace lo suyo, y no conoce a las demás. */
const PIEZAS = [
  llevarLlamada,
  seguirSala,
  llevarPresencia,
  llevarVoz,
  llevarVideo,
  llevarMicro,
  llevarTexto,
  llevarLectura,
  preguntarSiLee,
  oirLaCampanita,
  recordarLoLeido,
  pedirLasEnsenanzas,
  vigilarSala,
  avisarDeLasManos,
  medirTurnos,
  llevarVentanita,
  empezarLuego(
    ({ ficha }) => ficha?.tipo === 'subgrupo' || ficha?.subgrupos !== undefined,
    async () => (await import('../subgrupos/llevar.ts')).llevarSubgrupos,
  ),
  empezarLuego(estaDentro, async () => (await import('./estuveHoy.ts')).contarLoQueEstuve),
  empezarLuego(estaDentro, async () => (await import('./conQuien.ts')).recordarConQuien),
  empezarLuego(
    ({ derechos }) => derechos.dueno,
    async () => (await import('../videos/alAmanecer.ts')).abrirConVideo,
  ),
]

/**
 * Entra en una sala: desde entonces `usarEnSala` la cuenta, y la llamada dura hasta que se cuelgue, se pinte lo que se
 * pinte. Devuelve cómo colgar.
 */
export function entrar(sala: SalaAbierta): () => void {
  enSala.setState(alLlegar(sala), true)
  const dejar = empezar(PIEZAS)
  return () => {
    dejar()
    enSala.setState(EN_NINGUNA, true)
  }
}
