import {
  avisosPendientes,
  CON_GEMA,
  cancelarAvisos,
  crearCanal,
  esAppNativa,
  programarAvisos,
} from '../../rutina/telefono/avisos.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { cuandoBonito } from './cuando.ts'

/** Lo que el teléfono recuerda de los eventos a los que se va, aunque Pradelo esté cerrada. */

const HORA_MS = 3_600_000
const PRIMERO = 881_000
const ULTIMO = 889_999
/** Para lo que falta menos ya no da tiempo. */
const PRONTO_MS = 60_000

interface Recordado {
  id: string
  titulo: string
  cuando: number
  lugar: string
}

/** El del día antes y el de una hora antes: salen del id del evento, y así se encuentran otra vez. */
export function idsDeRecordatorio(evento: string): [number, number] {
  let suma = 0
  for (let i = 0; i < evento.length; i++) suma = (suma * 31 + evento.charCodeAt(i)) >>> 0
  const primero = PRIMERO + (suma % 4499) * 2
  return [primero, primero + 1]
}

/** Cuándo avisará este teléfono de algo a lo que se va; vacío, si no avisará. */
export function cuandoSeRecuerda(cuando: number, ahora: number): string {
  const faltan = cuando - ahora - PRONTO_MS
  if (!esAppNativa() || faltan <= HORA_MS) return ''
  return faltan > 24 * HORA_MS
    ? 'Te avisaremos un día antes y una hora antes.'
    : 'Te avisaremos una hora antes.'
}

export async function programarRecordatorios({ id, titulo, cuando, lugar }: Recordado) {
  if (!esAppNativa()) return
  const [delDiaAntes, deLaHoraAntes] = idsDeRecordatorio(id)
  const avisos = [
    { id: delDiaAntes, title: `📅 Mañana: ${titulo}`, en: cuando - 24 * HORA_MS },
    { id: deLaHoraAntes, title: `📅 En una hora: ${titulo}`, en: cuando - HORA_MS },
  ].filter(({ en }) => en > Date.now() + PRONTO_MS)
  const programar = async () => {
    await crearCanal({
      id: 'eventos',
      name: 'Eventos de la comunidad',
      description: 'Un día y una hora antes de los eventos a los que vas',
      importance: 4,
    })
    await programarAvisos(
      avisos.map(({ id, title, en }) => ({
        id,
        title,
        channelId: 'eventos',
        body: [cuandoBonito(cuando), lugar].filter(Boolean).join(' · '),
        schedule: { at: new Date(en), allowWhileIdle: true },
        ...CON_GEMA,
      })),
    )
  }
  if (avisos.length > 0) await enSilencio(programar(), 'recordatorios')
}

export async function cancelarRecordatorios(evento: string) {
  if (esAppNativa()) await enSilencio(cancelarAvisos(...idsDeRecordatorio(evento)), 'recordatorios')
}

/** Quita los de todo lo que no sean estos eventos: se borraron, pasaron, o ya no se va. */
export async function limpiarRecordatorios(voyA: Pick<Recordado, 'id'>[]) {
  if (!esAppNativa()) return
  const limpiar = async () => {
    const valen = voyA.flatMap(({ id }) => idsDeRecordatorio(id))
    const sobran = (await avisosPendientes()).filter(
      id => id >= PRIMERO && id <= ULTIMO && !valen.includes(id),
    )
    if (sobran.length > 0) await cancelarAvisos(...sobran)
  }
  await enSilencio(limpiar(), 'recordatorios')
}
