/*
 * Gives the owner a list of the stored devotional days, each with a signed address, and serves a
 * day's texts to whoever opens that address. The listing signs the day number and an expiry with
 * `clave`; the reader opens the seal with the same key and label, and takes the day to load from
 * it. Both sides must therefore receive the same `clave`, or none of the listed addresses would
 * open.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { DIA, type DiaDevocional } from '../../../src/devocional/dia.ts'
import { ensenanzasSinIA } from '../../../src/devocional/ensenanzas/tarjetas.ts'
import { rehacerMensaje } from '../../../src/devocional/pegar/partirDevocional.ts'
import { PLAN } from '../../../src/devocional/plan.ts'
import type { DatosDelDia, EnsenanzasDeUnDia } from '../../../src/paneles/vistas/devocionales/pedir.ts'
import { responderJson } from '../../http.ts'
import { type Atiende, soloDueno } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { firmar, leerFirmado } from '../firma.ts'
import { Negativa } from '../negativa.ts'

/** Por donde se leen los textos de un día. No llevan cuenta: la dirección, firmada, sólo se da al dueño, y dura un día. */
const CARPETA = /^\/devocional\/dia\/([\w.-]+)\/(datos|ensenanzas)$/
const DURA_MS = 86_400_000

interface Sello {
  dia: number
  hasta: number
}

export const peticionesDeDevocionales = (
  base: Pick<BaseDelPortero, 'listar'>,
  clave: Buffer,
): Atiende<'/devocional/mios'> =>
  soloDueno({
    async '/devocional/mios'(_nada, { en }) {
      const dias = await base.listar(`devocionales/${PLAN}/dias`)
      return {
        dias: dias
          .map(({ datos }) => DIA.leer(datos))
          .sort((a, b) => a.dia - b.dia)
          .map(({ dia, fecha, tema }) => {
            // The expiry travels inside the seal, so no record of issued addresses is kept; each
            // listing signs new ones, counted from `en`.
            const sello = firmar(clave, 'devocional', { dia, hasta: en + DURA_MS } satisfies Sello)
            return { dia, tema, enlace: `/devocional/dia/${sello}`, ...(fecha && { fecha }) }
          }),
      }
    },
  })

/**
 * The keys must match the last group of `CARPETA`, because `LEER[que]` is called without checking
 * that it exists.
 */
const LEER: Record<string, (dia: DiaDevocional) => DatosDelDia | EnsenanzasDeUnDia> = {
  datos: dia => ({ tema: dia.tema, b1: rehacerMensaje(dia), ...(dia.aprendi && { b3: dia.aprendi }) }),
  ensenanzas: dia => ({ tarjetas: ensenanzasSinIA(dia) }),
}

export const esDeUnDevocional = (ruta: string) => CARPETA.test(ruta)

/** Lo que cuelga de la dirección de un día. */
export const textosDeDevocionales =
  (base: Pick<BaseDelPortero, 'leer'>, clave: Buffer) =>
  async (_peticion: IncomingMessage, respuesta: ServerResponse, { pathname }: URL) => {
    const [, sello, que] = CARPETA.exec(pathname) ?? []
    // When no seal can be read, `hasta` stays at 0, the comparison below fails and the base is not
    // asked for a day called `undefined`.
    const { dia, hasta = 0 } = leerFirmado<Sello>(clave, 'devocional', sello) ?? {}
    const escrito = hasta > Date.now() && (await base.leer(`devocionales/${PLAN}/dias/${dia}`))
    if (!escrito) throw new Negativa(404, 'no-existe', 'Ese día ya no se puede leer desde aquí.')
    responderJson(respuesta, 200, LEER[que](DIA.leer(escrito)))
  }
