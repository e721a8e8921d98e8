/*
 * Answers the requests about recordings, deciding who may do what and leaving the storage to the
 * `Archivo`. Starting, finishing, listing and deleting go through `conCuenta`, which hands over
 * the `persona`; the sound goes through handlers that take the raw request and response and find
 * the person by a token. An upload gets its id from `empezar`, receives its parts one request at a
 * time and ends with `terminar`; from then on it can be listed and downloaded part by part.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { pipeline } from 'node:stream/promises'
import { bytesDeParte, PARTES_MAX, partesDe } from '../../../src/grabaciones/porPartes.ts'
import { COMUNIDADES, type DefinicionComunidad, esPrivada } from '../../../src/shell/comunidades.ts'
import { leerJson, responderJson } from '../../http.ts'
import type { Persona } from '../../tipos.ts'
import { puede } from '../admision.ts'
import { type Atiende, conCuenta } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { textoDe } from '../cuaderno/lectura.ts'
import { Negativa, SIN_CUENTA } from '../negativa.ts'
import type { Archivo } from './archivo.ts'

type Ruta = '/grabacion/empezar' | '/grabacion/terminar' | '/grabacion/lista' | '/grabacion/borrar'
type Lector = Pick<BaseDelPortero, 'leer' | 'personaDe'>

/** Las reuniones grabadas: las sube quien lleva la sala, y las oyen los de su comunidad. */
export const peticionesDeGrabaciones = (archivo: Archivo, base: Lector): Atiende<Ruta> =>
  conCuenta({
    async '/grabacion/empezar'(pide, { persona }) {
      const comunidad = comunidadDe(pide.com)
      await llevaSuSala(base, persona, comunidad)
      const { fecha, partes, bytes, segundos } = pide
      // The number of parts must be the one that follows from the size, because `terminar` judges
      // whether the upload is complete by that number.
      if (
        typeof fecha !== 'string' ||
        !/^\d{4}-\d\d-\d\d$/.test(fecha) ||
        !Number.isSafeInteger(bytes) ||
        (bytes as number) < 0 ||
        partes !== partesDe(bytes as number)
      )
        throw new Negativa(400, 'no-vale', 'Eso no es una grabación.')
      if (partes > PARTES_MAX) throw new Negativa(413, 'muy-grande', 'Es demasiado larga.')
      // Copied field by field, so nothing else in the request reaches the stored `ficha`.
      const datos = {
        com: comunidad.id,
        fecha,
        partes,
        bytes: bytes as number,
        segundos: Number.isFinite(segundos) ? (segundos as number) : null,
        titulo: textoDe(pide.titulo, 120),
      }
      return { id: await archivo.empezar(datos, persona.uid) }
    },

    async '/grabacion/terminar'({ id }, { persona }) {
      await archivo.terminar(laQueSubo(archivo, persona, id))
    },

    async '/grabacion/lista'({ com }, { persona }) {
      const comunidad = comunidadDe(com)
      await puedeOir(base, persona, comunidad)
      return { lista: archivo.de(comunidad.id) }
    },

    async '/grabacion/borrar'({ id }, { persona }) {
      // The community comes from the stored recording, not from the request, so the permission
      // checked is the one for what gets deleted.
      const grabacion = buscar(archivo, id)
      await llevaSuSala(base, persona, comunidadDe(grabacion.com))
      await archivo.borrar(grabacion.id)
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
        const subida = laQueSubo(archivo, await conToken(base, token), searchParams.get('id'))
        // A missing `n` gives null, and `Number(null)` is 0: without the NaN it would pass for
        // part 0. The text '0' is truthy, so the real part 0 gets through.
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
        const persona = await conToken(base, token)
        const grabacion = buscar(archivo, id)
        await puedeOir(base, persona, comunidadDe(grabacion.com))
        if (!enteraEntre(n, grabacion.partes)) throw NO_ESTA
        // The status can't change once this is sent, so the checks go before it. For a recording
        // of TROZO + 3 bytes, part 1 announces 3.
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

/**
 * Shared by an unknown recording, a part out of range and someone else's upload, so the answer
 * doesn't tell them apart.
 */
const NO_ESTA = new Negativa(404, 'no-existe', 'Esa grabación ya no está.')

const enteraEntre = (n: unknown, cuantas: number): n is number =>
  Number.isInteger(n) && (n as number) >= 0 && (n as number) < cuantas

/**
 * Later paths in the base use the `id` of the community found here, not the text that came in the
 * request.
 */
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

async function conToken(base: Lector, token: unknown): Promise<Persona> {
  const persona = typeof token === 'string' ? await base.personaDe(token) : undefined
  if (!persona) throw SIN_CUENTA
  return persona
}

/** De otro no se sabe ni que está subiendo algo. */
function laQueSubo(archivo: Archivo, { uid }: Persona, id: unknown) {
  const subida = archivo.subidaDe(String(id), uid)
  if (!subida) throw NO_ESTA
  return subida
}

/** Los de la comunidad, y quien lleva las salas; de la que es por invitación, sólo los invitados. */
async function puedeOir(base: Lector, { uid }: Persona, comunidad: DefinicionComunidad) {
  const consta = async (lista: string) =>
    (await base.leer(`comunidad/${comunidad.id}/${lista}/${uid}`)) !== undefined
  // Where entry is by invitation, neither membership nor `sala` counts, so someone still among the
  // members without an invitation stays out.
  const esSuya = esPrivada(comunidad)
    ? await consta('invitados')
    : (await consta('miembros')) || (await puede(base, uid, 'sala'))
  // The owner gets in regardless of lists; this is read last, so those already admitted save the
  // query.
  if (!esSuya && (await base.leer(`moderadores/${uid}`))?.dueno !== true)
    throw new Negativa(403, 'de-otros', 'Estas grabaciones son de otra comunidad.')
}

async function llevaSuSala(base: Lector, persona: Persona, comunidad: DefinicionComunidad) {
  // Hearing is checked first: in a community by invitation, `sala` alone isn't enough to upload or
  // delete.
  await puedeOir(base, persona, comunidad)
  if (!(await puede(base, persona.uid, 'sala')))
    throw new Negativa(403, 'sin-permiso', 'De las grabaciones se ocupa quien lleva la sala.')
}
