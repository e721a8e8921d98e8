import { randomUUID } from 'node:crypto'
import { esDeMadrugada, POR_SU_NOMBRE_MAX, sinLlamada5 } from '../../src/comunidad/llamada/quien.ts'
import { canalValido } from '../../src/salas/canales.ts'
import { COMUNIDADES, DEVOCIONAL } from '../../src/shell/comunidades.ts'
import type { Base, Datos } from '../tipos.ts'
import { bloqueo, impedimento, nombreDe, puede } from './admision.ts'
import { textoDe } from './cuaderno/lectura.ts'
import { LIMITES } from './limites.ts'
import { Negativa, SIN_CUENTA } from './negativa.ts'
import type { Visita } from './portero.ts'
import { avisarA, type ServicioDeAvisos, telefonosDe } from './servicioDeAvisos.ts'

type Cuerpo = Record<string, unknown>

/** Lo que contestó el teléfono de alguien al sonar, o al no poder. */
interface Acuse {
  para: string
  tarda: number
  estado: Datos
  en: number
}
interface Llamada {
  de: string
  en: number
  /** A quiénes se llamó: nadie más contesta por ellos. */
  para: Set<string>
  acuses: Map<string, Acuse>
}

/**
 * Llamar a una comunidad. A quien tiene Pradelo abierta le suena ahí mismo: la llamada se escribe en `llamadas/{uid}`, que su
 * página escucha. A quien la tiene cerrada sólo se llega con un servicio de avisos.
 */
export function peticionesDelTimbre(
  base: Pick<Base, 'leer' | 'listar' | 'escribir' | 'existe'>,
  servicio?: ServicioDeAvisos,
) {
  /** Las de hace un rato. Si el servidor se reinicia se pierde saber a quién le sonó, y no la llamada. */
  const llamadas = new Map<string, Llamada>()
  /** Cuándo se llamó por última vez a cada persona, y cuándo se avisó de un vídeo en cada sala y por cada quien. */
  const ultimas = new Map<string, number>()
  const probando = new Set<string>()

  const haceUnMomento = (aQuien: string, ahora: number) =>
    Math.abs(ahora - (ultimas.get(aQuien) ?? Number.NEGATIVE_INFINITY)) < LIMITES.entreLlamadasMs

  function olvidarViejas(ahora: number) {
    for (const uid of ultimas.keys()) if (!haceUnMomento(uid, ahora)) ultimas.delete(uid)
    for (const [id, { en }] of llamadas)
      if (ahora - en > LIMITES.llamadaMs || llamadas.size >= LIMITES.llamadas) llamadas.delete(id)
  }

  /** Por qué no se le despierta de madrugada. Lo que dijo en la comunidad de las cinco vale para todas. */
  function porQueDuerme(uid: string): 'no-quiere' | 'quitada' | undefined {
    const { llamada5 } = base.leer(`comunidad/${DEVOCIONAL.id}/miembros/${uid}`) ?? {}
    const excluido = base.leer(`${EXCLUIDOS}/${uid}`) !== undefined
    if (!sinLlamada5({ llamada5: textoDe(llamada5, 2), excluido })) return undefined
    return llamada5 === 'no' ? 'no-quiere' : 'quitada'
  }

  return {
    async '/llamar'(cuerpo: Cuerpo, en: number, { persona }: Visita) {
      if (!persona) throw SIN_CUENTA
      if (!puede(base, persona.uid, 'llamar'))
        throw new Negativa(403, 'sin-permiso', 'A la comunidad la llama quien tiene permiso para ello.')
      const comunidad = COMUNIDADES.find(({ id }) => id === cuerpo.comunidad)
      const { canal } = cuerpo
      if (!comunidad || !canalValido(canal)) throw new Negativa(404, 'no-existe', 'Esa comunidad no existe.')

      const sitios = [comunidad.canal, canal]
      const propio = sitios.map(sitio => impedimento(base, persona.uid, sitio)).find(Boolean)
      if (propio) throw propio

      const yaEsta = (uid: string) => {
        const ficha = base.leer(`salas/${canal}/dentro/${uid}`)
        return ficha !== undefined && ficha.ausente !== true
      }
      const solo = Array.isArray(cuerpo.solo) && cuerpo.solo.length > 0 ? new Set(cuerpo.solo) : undefined
      if (solo && solo.size > POR_SU_NOMBRE_MAX)
        throw new Negativa(400, 'demasiados', `Por su nombre se llama como mucho a ${POR_SU_NOMBRE_MAX}.`)

      const porQueNo = (uid: string) => {
        // Al que se llama por su nombre le suena a cualquier hora.
        const duerme = !solo && esDeMadrugada(en) ? porQueDuerme(uid) : undefined
        return duerme ?? (haceUnMomento(uid, en) ? 'hace-un-momento' : undefined)
      }
      const gente = base
        .listar(`comunidad/${comunidad.id}/miembros`)
        .filter(({ id }) => (!solo || solo.has(id)) && id !== persona.uid && !yaEsta(id))
        // Quien borró su cuenta, no podría entrar o bloqueó a quien llama, no está; ni a quien se le dijo que no.
        .filter(
          ({ id }) => !sitios.some(sitio => impedimento(base, id, sitio)) && !bloqueo(base, id, persona.uid),
        )
        .filter(({ id }) => base.leer(`comunidad/${comunidad.id}/solicitudes/${id}`)?.estado !== 'rechazada')
        .map(({ id, datos }) => ({
          uid: id,
          nombre: textoDe(datos.nombre, 80),
          telefonos: telefonosDe(datos),
          porQueNo: porQueNo(id),
        }))
      const llamados = gente.filter(({ porQueNo }) => !porQueNo).map(({ uid }) => uid)

      const llamada = randomUUID()
      const aviso = {
        llamada,
        canal,
        nombre: textoDe(base.leer(`salas/${canal}`)?.nombre, 80) || comunidad.nombre,
        quien: nombreDe(base, persona.uid, ''),
      }
      olvidarViejas(en)
      for (const uid of llamados) ultimas.set(uid, en)
      llamadas.set(llamada, { de: persona.uid, en, para: new Set(llamados), acuses: new Map() })
      base.escribir(Object.fromEntries(llamados.map(uid => [`llamadas/${uid}`, { ...aviso, en }])))

      const resultados = await Promise.all(
        gente.map(async ({ uid, nombre, telefonos, porQueNo }) => ({
          uid,
          nombre,
          estado: porQueNo ?? (await avisarA(telefonos, { que: 'llamada', ...aviso }, servicio)),
        })),
      )
      return { llamada, resultados, vuelta: true, tema: false }
    },

    /** Un teléfono, o una página abierta, dice si sonó. */
    '/sono'(cuerpo: Cuerpo, en: number, { persona }: Visita) {
      const llamada = llamadas.get(textoDe(cuerpo.llamada, 40))
      if (!persona || !llamada?.para.has(persona.uid)) return {}
      const estado = leerEstado(cuerpo.estado)
      const antes = llamada.acuses.get(persona.uid)
      // Lo primero vale, salvo que a otro de sus teléfonos sí le dejen sonar.
      if (!antes || (antes.estado.sono === false && estado.sono !== false))
        llamada.acuses.set(persona.uid, { para: persona.uid, tarda: en - llamada.en, estado, en })
      return {}
    },

    /** Quiénes han contestado, para quien llamó. */
    '/llamar/acuses'(cuerpo: Cuerpo, _llegada: number, { persona }: Visita) {
      const id = textoDe(cuerpo.llamada, 40)
      const llamada = llamadas.get(id)
      if (!persona || llamada?.de !== persona.uid)
        throw new Negativa(404, 'no-existe', 'De esa llamada ya no se sabe nada.')
      return { acuses: [...llamada.acuses.values()].map(acuse => ({ llamada: id, ...acuse })) }
    },

    /** Un rato después, para que dé tiempo a apagar la pantalla. */
    '/probar'(_cuerpo: Cuerpo, _llegada: number, { persona }: Visita) {
      if (!persona) throw SIN_CUENTA
      if (!servicio)
        throw new Negativa(503, 'sin-servicio', 'Este servidor no puede hacer sonar los teléfonos.')
      const suyos = COMUNIDADES.flatMap(({ id }) =>
        telefonosDe(base.leer(`comunidad/${id}/miembros/${persona.uid}`) ?? {}),
      )
      if (suyos.length === 0)
        throw new Negativa(409, 'sin-token', 'Tu teléfono no está apuntado: ábrela en él y prueba otra vez.')
      // Con una basta: cada una hace sonar el teléfono.
      if (probando.has(persona.uid)) return { segundos: LIMITES.pruebaMs / 1000 }
      probando.add(persona.uid)
      const prueba = { llamada: '', canal: CANAL_PRUEBA, nombre: 'Prueba del timbre', quien: '' }
      const reloj = setTimeout(() => {
        probando.delete(persona.uid)
        void avisarA([...new Set(suyos)], { que: 'llamada', ...prueba }, servicio)
      }, LIMITES.pruebaMs)
      reloj.unref()
      return { segundos: LIMITES.pruebaMs / 1000 }
    },

    /** Quien proyecta un vídeo en la sala de madrugada lo dice a los teléfonos, sin hacer ruido. */
    async '/avisar-video'(cuerpo: Cuerpo, en: number, { persona }: Visita) {
      if (!persona) throw SIN_CUENTA
      const { canal } = cuerpo
      if (
        !canalValido(canal) ||
        !puede(base, persona.uid, canal === DEVOCIONAL.canal ? 'proyectar5' : 'sala')
      )
        throw new Negativa(403, 'sin-permiso', 'Avisa quien puede proyectar en esta sala.')
      // También por persona: una sala se puede llamar de mil maneras, y los teléfonos son los mismos.
      const ritmos = [`salas/${canal}`, `video/${persona.uid}`]
      if (ritmos.some(ritmo => haceUnMomento(ritmo, en)))
        throw new Negativa(429, 'hace-un-momento', 'Ya se les avisó hace un momento.')
      olvidarViejas(en)
      for (const ritmo of ritmos) ultimas.set(ritmo, en)
      const telefonos = base
        .listar(`comunidad/${DEVOCIONAL.id}/miembros`)
        .filter(
          ({ id }) => id !== persona.uid && !bloqueo(base, id, persona.uid) && !impedimento(base, id, canal),
        )
        .flatMap(({ datos }) => telefonosDe(datos))
      const aviso = { que: 'video' as const, canal, titulo: textoDe(cuerpo.titulo, 120) }
      const salidas = await Promise.all(telefonos.map(telefono => avisarA([telefono], aviso, servicio)))
      return { llegaron: salidas.filter(como => como === 'enviado').length, moviles: telefonos.length }
    },
  }
}

/**
 * Les dice a las páginas que tienen abiertas que hay algo nuevo en su buzón. Sin `canal` no es una llamada, y la que les estén
 * haciendo sigue.
 */
export function tocarCampana(base: Pick<Base, 'leer' | 'escribir'>, aQuienes: string[], en: number) {
  const sitios = aQuienes.map(uid => `llamadas/${uid}`)
  if (sitios.length > 0)
    base.escribir(Object.fromEntries(sitios.map(sitio => [sitio, { ...base.leer(sitio), campana: en }])))
}

/** A quien borró su cuenta no hay que dejarlo dormir, ni fuera. */
export function olvidarExcluidos(base: Pick<Base, 'listar' | 'escribir' | 'existe'>) {
  const listas = [EXCLUIDOS, ...COMUNIDADES.map(({ id }) => `comunidad/${id}/quitados`)]
  const sobran = listas.flatMap(lista =>
    base.listar(lista).flatMap(({ id }) => (base.existe(id) ? [] : `${lista}/${id}`)),
  )
  if (sobran.length > 0) base.escribir(Object.fromEntries(sobran.map(ruta => [ruta, undefined])))
}

const EXCLUIDOS = `comunidad/${DEVOCIONAL.id}/sinLlamada`

const CANAL_PRUEBA = 'prueba-del-timbre'

/** De lo que cuenta un teléfono, sólo lo que se enseña a quien llamó. */
function leerEstado(valor: unknown): Datos {
  const estado: Datos = {}
  for (const nombre of ['sono', 'avisos', 'canal', 'pantalla', 'ahorro', 'bateria'])
    if (typeof Object(valor)[nombre] === 'boolean') estado[nombre] = Object(valor)[nombre]
  for (const nombre of ['noMolestar', 'cajon', 'fabricante'])
    if (Object(valor)[nombre]) estado[nombre] = textoDe(Object(valor)[nombre], 40)
  return estado
}
