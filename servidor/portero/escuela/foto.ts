import type { IncomingMessage, ServerResponse } from 'node:http'
import { fotoDeFiar } from '../../../src/shell/kit/jpeg.ts'
import type { BaseDelPortero } from '../base.ts'
import { descubrir, esconder } from '../firma.ts'
import { Negativa } from '../negativa.ts'

/**
 * Por donde una página trae la foto del perfil de alguien. No lleva cuenta: la dirección sólo se da a quien tiene una, y no
 * dice de quién es.
 */
export const FOTO = '/escuela-social/foto'

export const direccionDeFoto = (clave: Buffer, uid: string) => `${FOTO}?de=${esconder(clave, 'foto', uid)}`

export const fotosDeGente =
  (base: Pick<BaseDelPortero, 'leer'>, clave: Buffer) =>
  async (_peticion: IncomingMessage, respuesta: ServerResponse, { searchParams }: URL) => {
    const uid = descubrir(clave, 'foto', searchParams.get('de') ?? '')
    const foto = uid && fotoDeFiar((await base.leer(`usuarios/${uid}`))?.foto)
    if (!foto) throw new Negativa(404, 'no-existe', 'Esa foto ya no está.')
    const cabeceras = { 'Cache-Control': 'private, max-age=3600', 'X-Content-Type-Options': 'nosniff' }
    if (foto.startsWith('data:'))
      respuesta
        .writeHead(200, { ...cabeceras, 'Content-Type': 'image/jpeg' })
        .end(Buffer.from(foto.slice(foto.indexOf(',') + 1), 'base64'))
    else respuesta.writeHead(302, { ...cabeceras, Location: foto }).end()
  }
