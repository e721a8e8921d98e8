import { type Da, dondeEstaElPortero, type Pide } from '../../nube/portero.ts'
import { guardarHastaSalir, huboSesion, tokenDeSesion } from '../../nube/sesion.ts'
import { SE_PIDIO_PERMISO } from '../../rutina/telefono/permisos.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { devolverUso, siPasaAlgoRaro, type TipoDeEvento, tomarUso, type Uso } from '../../shell/uso.ts'
import { leerPermisos, type PermisosTelefono } from './permisos.ts'

declare global {
  interface AlPortero {
    /** El pase vale en lugar del token hasta que acaba el día. */
    '/metricas/consumo': {
      pide: Partial<Uso> & { pase?: string; token?: string; dia?: string; permisos?: PermisosTelefono }
      da: { pase?: string }
    }
    /** Así lo contaba una versión anterior: cada cosa cuando pasaba. */
    '/metricas/evento': { pide: { tipo: TipoDeEvento; nombre: string; detalle: string } }
  }
}

/** Lo que usó y aún no se ha contado, y con qué pase se cuenta hoy. */
const PENDIENTE = 'pradelo.metricas.pendiente'
const USO_DE_HOY = 'pradelo.metricas.hoy'
const HORA_MS = 3_600_000
/** Lo que contar el uso le cuesta a un teléfono en un día. Lo que no cabe espera al siguiente. */
const BYTES_AL_DIA = 1500

interface Hoy {
  dia: string
  bytes: number
  /** Cuándo salió el último informe. */
  en: number
  /** Lo da el portero con el primer informe del día, y pesa diez veces menos que el token de la sesión. */
  pase?: string
}

function leerHoy(): Hoy {
  const dia = claveEnCaracas(new Date())
  const guardado = leerLocalJson<Partial<Hoy>>(USO_DE_HOY, {})
  return { dia, bytes: 0, en: 0, ...(guardado.dia === dia && guardado) }
}

/** El día en que se empezó a contar lo que está por mandar. */
let desde = claveEnCaracas(new Date())

/** Con lo que hoy se prueba ante el portero de quién es lo que se cuenta, si ya lo dio. */
export const paseDeHoy = () => leerHoy().pase

/** Desde ahora, el portero sabe quién vino cada día y qué se usó. */
export function empezarInformes() {
  const llegar = () => {
    recoger()
    setTimeout(() => leerHoy().pase || informar(), 3000)
  }
  const irse = () => {
    // Sin esperar a nada: la página puede estar cerrándose.
    const hoy = leerHoy()
    if (hoy.pase && Date.now() - hoy.en > HORA_MS) mandar(hoy, { pase: hoy.pase })
    else guardar()
  }
  llegar()
  // Lo que pasa seguido va en un solo informe.
  let pronto: ReturnType<typeof setTimeout>
  siPasaAlgoRaro(() => {
    clearTimeout(pronto)
    pronto = setTimeout(informar, 3000)
  })
  addEventListener(SE_PIDIO_PERMISO, permisosCambiados)
  document.addEventListener('visibilitychange', () => (document.hidden ? irse() : llegar()))
}

/**
 * Puede haber cambiado lo que el teléfono deja hacer a la aplicación. Los ajustes tapan la página: hasta que la persona
 * vuelve no se sabe qué hizo en ellos.
 */
export function permisosCambiados() {
  setTimeout(() => {
    if (document.hidden) document.addEventListener('visibilitychange', permisosCambiados, { once: true })
    else informar()
  }, 1500)
}

/** Cuenta que alguien está aquí, y lo que se usó desde la última vez. Sin cuenta sólo van los contadores del aparato. */
export async function informar() {
  // Antes de tomar lo contado: lo que se cuente mientras llegan también saldrá, y una sola vez.
  const permisos = (await leerPermisos()) ?? undefined
  const hoy = leerHoy()
  const token = hoy.pase ? '' : await tokenDeSesion().catch(() => '')
  // Tiene cuenta y ahora no se puede probar: lo suyo espera.
  if (!hoy.pase && !token && huboSesion()) return
  await mandar(hoy, { pase: hoy.pase, token: token || undefined, permisos })
}

async function mandar(hoy: Hoy, quien: { pase?: string; token?: string; permisos?: PermisosTelefono }) {
  const { campos, usos, eventos } = tomarUso()
  const dia = desde === hoy.dia ? undefined : desde
  desde = hoy.dia
  const conCuenta = !!(quien.pase || quien.token)
  const escribir = () => {
    const pide: Pide<'/metricas/consumo'> = { ...quien, dia, campos, ...(conCuenta && { usos, eventos }) }
    return JSON.stringify(pide)
  }
  const caben = () => hoy.bytes + escribir().length <= BYTES_AL_DIA
  // El primero sale siempre: dice quién vino. Si hubo mucho que contar, se queda con lo último.
  while (!hoy.bytes && !caben() && eventos.length) eventos.shift()

  const cuerpo = escribir()
  const nadaQueDecir =
    !quien.token && !quien.permisos && !algoHay(conCuenta ? { campos, usos, eventos } : { campos })
  if (nadaQueDecir) return
  try {
    if (hoy.bytes && !caben()) throw new Error('mañana')
    const respuesta = await fetch(`${dondeEstaElPortero()}/metricas/consumo`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: cuerpo,
      keepalive: true,
    })
    // Ya no vale: la próxima vez se enseña el token.
    if (respuesta.status === 401) apuntar({ ...hoy, pase: undefined })
    if (!respuesta.ok) throw new Error(`portero-${respuesta.status}`)
    const { pase }: Da<'/metricas/consumo'> = await respuesta.json()
    apuntar({ ...hoy, pase, bytes: hoy.bytes + cuerpo.length, en: Date.now() })
  } catch {
    devolverUso({ campos, usos, eventos })
    if (dia) desde = dia
    if (document.hidden) guardar()
  }
}

const apuntar = (hoy: Hoy) => guardarHastaSalir(USO_DE_HOY, JSON.stringify(hoy))

const algoHay = (uso: Partial<Uso>) => Object.values(uso).some(cosas => Object.keys(cosas).length > 0)

/** Con la página escondida, lo que está por mandar espera en el teléfono: puede que ésta ya no vuelva. */
function guardar() {
  recoger()
  const uso = tomarUso()
  if (algoHay(uso)) guardarHastaSalir(PENDIENTE, JSON.stringify({ desde, ...uso }))
}

function recoger() {
  const { desde: antes, ...uso } = leerLocalJson<Partial<Uso> & { desde?: string }>(PENDIENTE, {})
  guardarHastaSalir(PENDIENTE, null)
  if (antes) desde = antes
  devolverUso({ usos: {}, campos: {}, eventos: [], ...uso })
}
