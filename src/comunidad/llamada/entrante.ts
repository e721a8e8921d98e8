import { create } from 'zustand'
import { escuchar, nube } from '../../nube/nube.ts'
import { avisarAlPortero } from '../../nube/portero.ts'
import { ahoraServidor, medirReloj } from '../../nube/reloj.ts'
import { recordar } from '../../nube/sesion.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { type De, numero, texto } from '../../shell/forma.ts'
import { parte } from '../../shell/formaDeDentro.ts'
import { leerLocal } from '../../shell/local.ts'
import type { EstadoDelMovil } from './llamar.ts'
import { hayTimbre, timbre } from './telefono.ts'

declare global {
  interface AlPortero {
    '/sono': { pide: { llamada: string; estado: Partial<EstadoDelMovil> } }
  }
}

/** La llamada que me están haciendo, y lo que se contesta. */

const LLAMADA = parte({
  /** Con qué nombre la conoce el portero. */
  llamada: texto(40),
  canal: texto(64),
  nombre: texto(80),
  /** Quién llama. */
  quien: texto(80),
  en: numero,
})
/** En el mismo sitio, y sin llamar a nadie: cuándo llegó algo a su buzón que no puede esperar. */
const CAMPANA = parte({ campana: numero })
export interface LlamadaEntrante extends De<typeof LLAMADA> {
  /** La hizo sonar el teléfono, no esta página. */
  enElTelefono?: {
    /** Si no, el sistema frenó el timbre, y sonó como una alarma. */
    sono: boolean
    /** Sonó mientras se veía la aplicación. */
    conLaAppDelante: boolean
  }
}

/** La llamada con la que el portero prueba el timbre de un teléfono. */
export const CANAL_PRUEBA = 'prueba-del-timbre'

/** Lo que suena; después sólo se ve que llamaron. */
export const SUENA_MS = 60_000
/** Más vieja, ya no llama a nadie. */
const VIEJA_MS = 10 * 60_000

const ATENDIDA = 'pradelo.llamada.atendida'

export const usarLlamada = create<{ llamada?: LlamadaEntrante; campana?: number }>(() => ({}))

/** Cuánto hace que llamaron, con el reloj de todos. */
export const haceDe = ({ en }: Pick<LlamadaEntrante, 'en'>) => Math.max(0, ahoraServidor() - en)
export const esVieja = (llamada: Pick<LlamadaEntrante, 'en'>) => haceDe(llamada) >= VIEJA_MS

let vez = 0

async function recibir(llamada?: LlamadaEntrante) {
  const esta = ++vez
  // Con el reloj del teléfono mal puesto, una de anoche despertaría a alguien ahora, o una de ahora a nadie.
  if (llamada) await medirReloj()
  if (esta !== vez) return
  const vale = llamada?.canal && !esVieja(llamada) && leerLocal(ATENDIDA) !== claveDe(llamada)
  usarLlamada.setState({ llamada: vale ? llamada : undefined })
}

/** Sigue las que me hacen mientras la aplicación está abierta. Al contestar una en otro sitio, deja de sonar aquí. */
export function escucharLlamadas(uid: string): () => void {
  const soltar = escuchar(({ bd, doc, onSnapshot }) =>
    onSnapshot(
      doc(bd, 'llamadas', uid),
      foto => {
        // Lo que este aparato recuerda puede estar contestado.
        if (foto.metadata.fromCache) return
        const { campana } = CAMPANA.leer(foto.data() ?? {})
        const suena = campana > 0 && campana !== usarLlamada.getState().campana
        if (suena) usarLlamada.setState({ campana })
        const llamada = foto.exists() ? LLAMADA.leer(foto.data()) : undefined
        // Un toque de campana no calla la llamada que suena en el teléfono.
        if (!suena || llamada?.canal) recibir(llamada)
      },
      () => {},
      { includeMetadataChanges: true },
    ),
  )
  const soltarTelefono = escucharAlTelefono()
  return () => {
    soltar()
    soltarTelefono()
    vez++
    usarLlamada.setState({ llamada: undefined, campana: undefined })
  }
}

/** La que sonó en el teléfono con la aplicación cerrada espera ahí a que se conteste. */
function escucharAlTelefono(): () => void {
  if (!hayTimbre()) return () => {}
  const mirar = async (recienLlegada: boolean) => {
    if (document.hidden) return
    const { hay, canal, nombre, quien, cuando, sono } = await timbre.llamadaPendiente()
    if (!hay || !canal) return
    const pendiente = LLAMADA.leer({ canal, nombre: nombre || 'Devocional', quien, en: cuando })
    if (esVieja(pendiente)) await timbre.atendida()
    else {
      const { llamada } = usarLlamada.getState()
      const yaEstaba = llamada?.en === pendiente.en && llamada.enElTelefono?.conLaAppDelante
      const conLaAppDelante = recienLlegada || yaEstaba === true
      await recibir({ ...pendiente, enElTelefono: { sono: sono === true, conLaAppDelante } })
    }
  }
  const alVolver = () => void enSilencio(mirar(false), 'timbre')
  alVolver()
  document.addEventListener('visibilitychange', alVolver)
  const oyente = timbre.addListener('llamada', () => void enSilencio(mirar(true), 'timbre'))
  return () => {
    document.removeEventListener('visibilitychange', alVolver)
    enSilencio(
      oyente.then(suyo => suyo.remove()),
      'timbre',
    )
  }
}

/** Ya se contestó, de una manera o de otra: no vuelve a sonar, aquí ni en otro aparato. */
export function atenderLlamada(uid: string) {
  const { llamada } = usarLlamada.getState()
  if (!llamada) return
  usarLlamada.setState({ llamada: undefined })
  recordar(ATENDIDA, claveDe(llamada))
  if (hayTimbre()) enSilencio(timbre.atendida(), 'timbre')
  if (llamada.llamada) enSilencio(borrarla(uid, llamada), 'timbre')
}

async function borrarla(uid: string, { llamada }: LlamadaEntrante) {
  const { bd, doc, runTransaction } = await nube()
  const sitio = doc(bd, 'llamadas', uid)
  await runTransaction(bd, async transaccion => {
    // Pueden haber llamado otra vez entretanto.
    if ((await transaccion.get(sitio)).get('llamada') === llamada) transaccion.delete(sitio)
  })
}

/** Le dice a quien llama si aquí se oye. */
export function contarSiSono({ llamada, enElTelefono }: LlamadaEntrante, sono: boolean) {
  if (llamada && !enElTelefono) avisarAlPortero('/sono', { llamada, estado: { sono } })
}

const claveDe = ({ llamada, canal, en }: LlamadaEntrante) => llamada || `${canal}|${en}`
