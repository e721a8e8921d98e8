/*
 * Asks the server how the backup is going and turns the answer into the sentences the card shows.
 * `estadoDelRespaldo` is the shared state, `pedirRespaldo` writes its reply into it, and
 * `leerRespaldo` only derives from what it is given.
 */
import { pedirComoDueno } from '../../../mantenimiento/metricas/panel.ts'
import { pregunta } from '../../../shell/cargar/pregunta.ts'
import { diaSemanaYFecha, numero } from '../../cifras/formatos.ts'
import type { EstadoRespaldo } from './pedir.ts'

/** Cómo va la copia; `null`, a quien no lleva la aplicación. */
export const estadoDelRespaldo = pregunta(
  async () => {
    try {
      return (await pedirComoDueno('/respaldo/estado', {})).d
    } catch (fallo) {
      // Not being the owner is an answer, not a failure; anything else is thrown on, so the card
      // can say it couldn't read.
      if ((fallo as Error).message === 'solo-dueno') return null
      throw fallo
    }
  },
  { dura: 1000 },
)

/** Acaba cuando está pedida. */
export async function pedirRespaldo() {
  // The reply already carries the new state, so the pending request shows without waiting for
  // another read.
  estadoDelRespaldo.poner((await pedirComoDueno('/respaldo/pedir', {})).d)
}

/** Pasado un día sin copia aún puede venir la de hoy. */
const AL_DIA_HORAS = 30

/** Lo que se lee de ella. */
export function leerRespaldo({
  ultimo_ok: ultimo,
  ultimo_intento,
  horas_desde_ultimo_ok: horas,
}: EstadoRespaldo) {
  const en = ultimo && (ultimo.terminado_en ?? ultimo.empezado_en)
  // 0.4 gives «menos de 1 h» and 7.6 gives «8 h». Rounding is only for display: 29.8 reads as 30
  // and still counts as up to date, while an exact 30 doesn't.
  const hace =
    horas === undefined ? '' : `\u00a0· hace\u00a0${horas < 1 ? 'menos de 1' : Math.round(horas)}\u00a0h`
  const nota = ultimo_intento?.nota
  return {
    alDia: horas !== undefined && horas < AL_DIA_HORAS,
    hay: !!ultimo,
    ultimo: ultimo
      ? `Último respaldo bueno: ${en ? diaSemanaYFecha(new Date(en).getTime()) : ''}${hace}`
      : `Todavía no hay ningún respaldo registrado.${hace}`,
    detalle: ultimo && detalleDe(ultimo),
    fallo: ultimo_intento?.ok === false ? `El último intento falló${nota ? `: ${nota}` : ''}.` : undefined,
  }
}

/**
 * Missing or zero figures are dropped. `drive` counts as uploaded if true or a yes-like word in
 * any case; other text is shown as it is, and an empty or false value reads «sin subir».
 */
function detalleDe({ gb, archivos, drive }: NonNullable<EstadoRespaldo['ultimo_ok']>): string {
  const subido = drive === true || /^(ok|s[ií]|true)$/i.test(`${drive}`)
  return [
    Number(gb) > 0 && `${numero(Number(gb), 1)} GB`,
    archivos && `${archivos} archivos`,
    subido ? 'subido a Drive ✓' : `Drive: ${drive || 'sin subir'}`,
  ]
    .filter(Boolean)
    .join(' · ')
}
