import { coleccion } from '../../nube/coleccion.ts'
import { nube } from '../../nube/nube.ts'
import { conCuenta, miUid } from '../../nube/sesion.ts'
import { nombresDePersonas } from '../../personas/cuenta/nombreBonito.ts'
import { miNombre } from '../../personas/cuenta/perfil.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { type De, forma, numero, texto } from '../../shell/forma.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { recortar } from '../../shell/textos.ts'
import { cancelarRecordatorios, limpiarRecordatorios, programarRecordatorios } from './recordatorios.ts'

/** Lo que un evento sigue a la vista después de empezar. */
const SIGUE_MS = 6 * 3_600_000

/** Algo a lo que se va un día: una vigilia, una salida. */
export const EVENTO = forma({
  titulo: texto(80),
  cuando: numero,
  /** Un sitio o un enlace; puede ir vacío, como el detalle. */
  lugar: texto(120),
  detalle: texto(600),
  /** Quiénes van. */
  van: nombresDePersonas(0),
  creado: numero,
})
export type Evento = De<typeof EVENTO> & { id: string }
const EVENTOS = coleccion(EVENTO, 'eventos')

/** Los que vienen y los que empezaron hace poco, por orden; sin cuenta, ninguno. */
export const proximosEventos = pregunta(
  async (): Promise<Evento[]> => {
    const uid = await miUid()
    if (!uid) {
      limpiarRecordatorios([])
      return []
    }
    // Una lista que falta no es que no haya: sobre ella se quitan recordatorios.
    const eventos = await EVENTOS.lista(
      ({ orderBy, where }) => [where('cuando', '>=', Date.now() - SIGUE_MS), orderBy('cuando')],
      { delServidor: true },
    )
    limpiarRecordatorios(eventos.filter(({ van }) => uid in van))
    return eventos
  },
  { dura: 2000 },
)

export async function crearEvento({
  titulo,
  cuando,
  lugar,
  detalle,
}: Pick<Evento, 'titulo' | 'cuando' | 'lugar' | 'detalle'>) {
  await EVENTOS.anadir({
    titulo: titulo.trim(),
    cuando,
    lugar: lugar.trim(),
    detalle: detalle.trim(),
    van: {},
    creado: Date.now(),
  })
  proximosEventos.olvidar()
}

export async function borrarEvento(id: string) {
  await proximosEventos.mientras(EVENTOS.quitar(id), eventos => eventos.filter(otro => otro.id !== id))
  await cancelarRecordatorios(id)
}

/** Digo que voy, o que ya no. Sólo se toca mi renglón: muchos contestan a la vez. */
export const voy = conCuenta(async (yo, evento: Evento, va: boolean) => {
  const nombre = va ? recortar(await miNombre(yo), 40) : ''
  const conmigo = (van: Evento['van']) => {
    const { [yo]: _, ...otros } = van
    return va ? { ...otros, [yo]: nombre } : otros
  }
  const guardar = async () => {
    const { bd, deleteField, doc, updateDoc } = await nube()
    await updateDoc(doc(bd, 'eventos', evento.id), { [`van.${yo}`]: va ? nombre : deleteField() })
  }
  await proximosEventos.mientras(guardar(), eventos =>
    eventos.map(otro => (otro.id === evento.id ? { ...otro, van: conmigo(otro.van) } : otro)),
  )
  if (va) await programarRecordatorios(evento)
  else await cancelarRecordatorios(evento.id)
})

const REVISADOS = 'pradelo.eventos.revisados'

/** Una vez al día se mira si los recordatorios siguen valiendo. Sin cuenta se quitan, y no se carga nada del servidor. */
export async function revisarRecordatoriosDeEventos() {
  const hoy = new Date().toDateString()
  if (leerLocal(REVISADOS) === hoy) return
  const revisar = async () => {
    await proximosEventos()
    guardarLocal(REVISADOS, hoy)
  }
  await enSilencio(revisar(), 'recordatorios')
}
