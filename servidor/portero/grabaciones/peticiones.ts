import type { IncomingMessage, ServerResponse } from 'node:http'
import { pipeline } from 'node:stream/promises'
import { bytesDeParte, PARTES_MAX, partesDe } from '../../../src/grabaciones/porPartes.ts'
import { COMUNIDADES, type DefinicionComunidad, esPrivada } from '../../../src/shell/comunidades.ts'
import { leerJson, responderJson } from '../../http.ts'
import type { Base, Persona } from '../../tipos.ts'
import { puede } from '../admision.ts'
import { textoDe } from '../cuaderno/lectura.ts'
import { Negativa, SIN_CUENTA } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import type { Archivo } from './archivo.ts'

type Cuerpo = Record<string, unknown>
type Lector = Pick<Base, 'leer' | 'personaDe'>

/** Las reuniones grabadas: las sube quien lleva la sala, y las oyen los de su comunidad. */
export const peticionesDeGrabaciones = (archivo: Archivo, base: Lector) => ({
  async '/grabacion/empezar'(cuerpo: Cuerpo, _llegada: number, { persona }: Visita) {
    const comunidad = comunidadDe(cuerpo.com)
    const yo = llevaSuSala(base, persona, comunidad)
    const { fecha, partes, bytes, segundos } = cuerpo
    if (
      typeof fecha !== 'string' ||
      !/^\d{4}-\d\d-\d\d$/.test(fecha) ||
      !Number.isSafeInteger(bytes) ||
      (bytes as number) < 0 ||
      partes !== partesDe(bytes as number)
    )
      throw new Negativa(400, 'no-vale', 'Eso no es una grabación.')
    if (partes > PARTES_MAX) throw new Negativa(413, 'muy-grande', 'Es demasiado larga.')
    const datos = {
      com: comunidad.id,
      fecha,
      partes,
      bytes: bytes as number,
      segundos: Number.isFinite(segundos) ? (segundos as number) : null,
      titulo: textoDe(cuerpo.titulo, 120),
    }
    return { id: await archivo.empezar(datos, yo) }
  },

  async '/grabacion/terminar'({ id }: Cuerpo, _llegada: number, { persona }: Visita) {
    await archivo.terminar(laQueSubo(archivo, persona, id))
    return {}
  },

  '/grabacion/lista'({ com }: Cuerpo, _llegada: number, { persona }: Visita) {
    const comunidad = comunidadDe(com)
    puedeOir(base, persona, comunidad)
    return { lista: archivo.de(comunidad.id) }
  },

  async '/grabacion/borrar'({ id }: Cuerpo, _llegada: number, { persona }: Visita) {
    const grabacion = buscar(archivo, id)
    llevaSuSala(base, persona, comunidadDe(grabacion.com))
    await archivo.borrar(grabacion.id)
    return {}
  },
})

type Directa = (peticion: IncomingMessage, respuesta: ServerResponse, direccion: URL) => Promise<void>

/** Lo que lleva o trae el sonido mismo, que no pasa por la memoria. */
export const sonidoDeGrabaciones = (archivo: Archivo, base: Lector) =>
  new Map<string, Directa>([
    [
      '/grabacion/parte',
      async (peticion, respuesta, { searchParams }) => {
        const [, token = ''] = /^Bearer (.+)$/.exec(peticion.headers.authorization ?? '') ?? []
        const subida = laQueSubo(archivo, base.personaDe(token), searchParams.get('id'))
        const parte = Number(searchParams.get('n') || Number.NaN)
        if (!enteraEntre(parte, subida.partes)) throw NO_ESTA
        await archivo.recibir(subida, parte, peticion)
        responderJson(respuesta, 200, {})
      },
    ],
    [
      '/grabacion/bajar',
      async (peticion, respuesta) => {
        const { token, id, n } = await leerJson(peticion)
        const persona = typeof token === 'string' ? base.personaDe(token) : undefined
        const grabacion = buscar(archivo, id)
        puedeOir(base, persona, comunidadDe(grabacion.com))
        if (!enteraEntre(n, grabacion.partes)) throw NO_ESTA
        respuesta.writeHead(200, {
          'Content-Type': 'application/octet-stream',
          'Content-Length': bytesDeParte(grabacion.bytes, n),
          'Cache-Control': 'no-store',
        })
        // Quien se va a medias no es un fallo.
        await pipeline(archivo.leer(grabacion, n), respuesta).catch(() => {})
      },
    ],
  ])

const NO_ESTA = new Negativa(404, 'no-existe', 'Esa grabación ya no está.')

const enteraEntre = (n: unknown, cuantas: number): n is number =>
  Number.isInteger(n) && (n as number) >= 0 && (n as number) < cuantas

function comunidadDe(id: unknown): DefinicionComunidad {
  const comunidad = COMUNIDADES.find(comunidad => comunidad.id === id)
  if (!comunidad) throw new Negativa(404, 'no-existe', 'Esa comunidad no existe.')
  return comunidad
}

function buscar(archivo: Archivo, id: unknown) {
  const grabacion = archivo.buscar(String(id))
  if (!grabacion) throw NO_ESTA
  return grabacion
}

/** De otro no se sabe ni que está subiendo algo. */
function laQueSubo(archivo: Archivo, persona: Persona | undefined, id: unknown) {
  if (!persona) throw SIN_CUENTA
  const subida = archivo.subidaDe(String(id), persona.uid)
  if (!subida) throw NO_ESTA
  return subida
}

/** Los de la comunidad, y quien lleva las salas; de la que es por invitación, sólo los invitados. */
function puedeOir(base: Lector, persona: Persona | undefined, comunidad: DefinicionComunidad): string {
  if (!persona) throw SIN_CUENTA
  const { uid } = persona
  const consta = (lista: string) => base.leer(`comunidad/${comunidad.id}/${lista}/${uid}`) !== undefined
  const esSuya = esPrivada(comunidad) ? consta('invitados') : consta('miembros') || puede(base, uid, 'sala')
  if (!esSuya && base.leer(`moderadores/${uid}`)?.dueno !== true)
    throw new Negativa(403, 'de-otros', 'Estas grabaciones son de otra comunidad.')
  return uid
}

function llevaSuSala(base: Lector, persona: Persona | undefined, comunidad: DefinicionComunidad): string {
  const uid = puedeOir(base, persona, comunidad)
  if (!puede(base, uid, 'sala'))
    throw new Negativa(403, 'sin-permiso', 'De las grabaciones se ocupa quien lleva la sala.')
  return uid
}
