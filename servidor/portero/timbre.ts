import { randomUUID } from 'node:crypto'
import type { EstadoDelMovil } from '../../src/comunidad/llamada/llamar.ts'
import { esDeMadrugada, POR_SU_NOMBRE_MAX, sinLlamada5 } from '../../src/comunidad/llamada/quien.ts'
import { canalValido } from '../../src/salas/canales.ts'
import { COMUNIDADES, DEVOCIONAL } from '../../src/shell/comunidades.ts'
import type { Datos } from '../tipos.ts'
import { bloqueo, impedimento, nombreDe, puede } from './admision.ts'
import { type Atiende, conCuenta } from './atender.ts'
import type { BaseDelPortero } from './base.ts'
import { textoDe } from './cuaderno/lectura.ts'
import { LIMITES } from './limites.ts'
import { Negativa } from './negativa.ts'
import { avisarA, type ServicioDeAvisos, telefonosDe } from './servicioDeAvisos.ts'

type Ruta = '/llamar' | '/llamar/acuses' | '/sono' | '/probar' | '/avisar-video'

/** Lo que contestó el teléfono de alguien al sonar, o al no poder. */
interface Acuse {
  para: string
  tarda: number
  estado: Partial<EstadoDelMovil>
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
 * Llamar a una comunidad. A quien tiene Pradelo abierto le suena ahí mismo: la llamada se escribe en `llamadas/{uid}`, que su
 * página escucha. A quien la tiene cerrada sólo se llega con un servicio de avisos.
 */
export function peticionesDelTimbre(
  base: Pick<BaseDelPortero, 'leer' | 'listar' | 'cambiar' | 'existe'>,
  servicio?: ServicioDeAvisos,
): Atiende<Ruta> {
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
  async function porQueDuerme(uid: string): Promise<'no-quiere' | 'quitada' | undefined> {
    const [miembro, exclusion] = await Promise.all([
      base.leer(`comunidad/${DEVOCIONAL.id}/miembros/${uid}`),
      base.leer(`${EXCLUIDOS}/${uid}`),
    ])
    const llamada5 = textoDe(miembro?.llamada5, 2)
    if (!sinLlamada5({ llamada5, excluido: exclusion !== undefined })) return undefined
    return llamada5 === 'no' ? 'no-quiere' : 'quitada'
  }

  const algunImpedimento = async (uid: string, sitios: string[]) =>
    (await Promise.all(sitios.map(sitio => impedimento(base, uid, sitio)))).find(Boolean)

  return conCuenta({
    async '/llamar'(pide, { persona, en }) {
      if (!(await puede(base, persona.uid, 'llamar')))
        throw new Negativa(403, 'sin-permiso', 'A la comunidad la llama quien tiene permiso para ello.')
      const comunidad = COMUNIDADES.find(({ id }) => id === pide.comunidad)
      const { canal } = pide
      if (!comunidad || !canalValido(canal)) throw new Negativa(404, 'no-existe', 'Esa comunidad no existe.')

      const sitios = [comunidad.canal, canal]
      const propio = await algunImpedimento(persona.uid, sitios)
      if (propio) throw propio

      const solo = Array.isArray(pide.solo) && pide.solo.length > 0 ? new Set(pide.solo) : undefined
      if (solo && solo.size > POR_SU_NOMBRE_MAX)
        throw new Negativa(400, 'demasiados', `Por su nombre se llama como mucho a ${POR_SU_NOMBRE_MAX}.`)

      /** No, si ya está, borró su cuenta, no podría entrar o bloqueó a quien llama; ni si se le dijo que no. */
      const seLlamaA = async (uid: string) => {
        const [ficha, pega, loBloqueo, solicitud] = await Promise.all([
          base.leer(`salas/${canal}/dentro/${uid}`),
          algunImpedimento(uid, sitios),
          bloqueo(base, uid, persona.uid),
          base.leer(`comunidad/${comunidad.id}/solicitudes/${uid}`),
        ])
        const yaEsta = ficha !== undefined && ficha.ausente !== true
        return !yaEsta && !pega && !loBloqueo && solicitud?.estado !== 'rechazada'
      }
      const [miembros, sala, quien] = await Promise.all([
        base.listar(`comunidad/${comunidad.id}/miembros`),
        base.leer(`salas/${canal}`),
        nombreDe(base, persona.uid, ''),
      ])
      const posibles = await Promise.all(
        miembros
          .filter(({ id }) => (!solo || solo.has(id)) && id !== persona.uid)
          .map(async ({ id, datos }) => ({
            uid: id,
            nombre: textoDe(datos.nombre, 80),
            telefonos: telefonosDe(datos),
            seLlama: await seLlamaA(id),
            // Al que se llama por su nombre le suena a cualquier hora.
            duerme: !solo && esDeMadrugada(en) ? await porQueDuerme(id) : undefined,
          })),
      )

      // Desde aquí hasta apuntar a quiénes se llama no se espera a nada: dos que llaman a la vez no los despiertan dos veces.
      const ahora = Date.now()
      const gente = posibles
        .filter(({ seLlama }) => seLlama)
        .map(({ duerme, ...uno }) => ({
          ...uno,
          porQueNo: duerme ?? (haceUnMomento(uno.uid, ahora) ? ('hace-un-momento' as const) : undefined),
        }))
      const llamados = gente.filter(({ porQueNo }) => !porQueNo).map(({ uid }) => uid)
      const llamada = randomUUID()
      olvidarViejas(ahora)
      for (const uid of llamados) ultimas.set(uid, ahora)
      llamadas.set(llamada, { de: persona.uid, en: ahora, para: new Set(llamados), acuses: new Map() })

      const aviso = { llamada, canal, nombre: textoDe(sala?.nombre, 80) || comunidad.nombre, quien }
      // La campana que ya sonaba ahí sigue: quizá alguien pidió ayuda, y esa página aún no lo sabe.
      const conLlamada = (antes?: Datos) => ({ ...antes, ...aviso, en: ahora })
      await base.cambiar(Object.fromEntries(llamados.map(uid => [`llamadas/${uid}`, conLlamada])))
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
    async '/sono'(pide, { persona, en }) {
      const llamada = llamadas.get(textoDe(pide.llamada, 40))
      if (!llamada?.para.has(persona.uid)) return
      const estado = leerEstado(pide.estado)
      const antes = llamada.acuses.get(persona.uid)
      // Lo primero vale, salvo que a otro de sus teléfonos sí le dejen sonar.
      if (!antes || (antes.estado.sono === false && estado.sono !== false))
        llamada.acuses.set(persona.uid, { para: persona.uid, tarda: en - llamada.en, estado, en })
    },

    /** Quiénes han contestado, para quien llamó. */
    async '/llamar/acuses'(pide, { persona }) {
      const id = textoDe(pide.llamada, 40)
      const llamada = llamadas.get(id)
      if (llamada?.de !== persona.uid)
        throw new Negativa(404, 'no-existe', 'De esa llamada ya no se sabe nada.')
      return { acuses: [...llamada.acuses.values()].map(acuse => ({ llamada: id, ...acuse })) }
    },

    /** Un rato después, para que dé tiempo a apagar la pantalla. */
    async '/probar'(_nada, { persona }) {
      if (!servicio)
        throw new Negativa(503, 'sin-servicio', 'Este servidor no puede hacer sonar los teléfonos.')
      const fichas = await Promise.all(
        COMUNIDADES.map(({ id }) => base.leer(`comunidad/${id}/miembros/${persona.uid}`)),
      )
      const suyos = fichas.flatMap(ficha => telefonosDe(ficha ?? {}))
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
    async '/avisar-video'(pide, { persona }) {
      const { canal } = pide
      if (
        !canalValido(canal) ||
        !(await puede(base, persona.uid, canal === DEVOCIONAL.canal ? 'proyectar5' : 'sala'))
      )
        throw new Negativa(403, 'sin-permiso', 'Avisa quien puede proyectar en esta sala.')
      // También por persona: una sala se puede llamar de mil maneras, y los teléfonos son los mismos.
      const ritmos = [`salas/${canal}`, `video/${persona.uid}`]
      const ahora = Date.now()
      if (ritmos.some(ritmo => haceUnMomento(ritmo, ahora)))
        throw new Negativa(429, 'hace-un-momento', 'Ya se les avisó hace un momento.')
      olvidarViejas(ahora)
      for (const ritmo of ritmos) ultimas.set(ritmo, ahora)
      const miembros = await base.listar(`comunidad/${DEVOCIONAL.id}/miembros`)
      const telefonos = await Promise.all(
        miembros.map(async ({ id, datos }) => {
          const [loBloqueo, pega] = await Promise.all([
            bloqueo(base, id, persona.uid),
            impedimento(base, id, canal),
          ])
          return id === persona.uid || loBloqueo || pega ? [] : telefonosDe(datos)
        }),
      )
      const aviso = { que: 'video' as const, canal, titulo: textoDe(pide.titulo, 120) }
      const salidas = await Promise.all(telefonos.flat().map(uno => avisarA([uno], aviso, servicio)))
      return { llegaron: salidas.filter(como => como === 'enviado').length, moviles: salidas.length }
    },
  })
}

/** De quien borró su cuenta no hay que saber que se le dejaba dormir, ni fuera, ni qué se le retiró. */
export async function olvidarExcluidos(base: Pick<BaseDelPortero, 'listar' | 'escribir' | 'existe'>) {
  const listas = [
    EXCLUIDOS,
    'menores',
    'retiradas',
    ...COMUNIDADES.map(({ id }) => `comunidad/${id}/quitados`),
  ]
  const sobran = await Promise.all(
    listas.map(async lista => {
      const fichas = await base.listar(lista)
      const siguen = await Promise.all(fichas.map(({ id }) => base.existe(id)))
      return fichas.filter((_, puesto) => !siguen[puesto]).map(({ id }) => `${lista}/${id}`)
    }),
  )
  if (sobran.flat().length > 0)
    await base.escribir(Object.fromEntries(sobran.flat().map(ruta => [ruta, undefined])))
}

const EXCLUIDOS = `comunidad/${DEVOCIONAL.id}/sinLlamada`

const CANAL_PRUEBA = 'prueba-del-timbre'

/** De lo que cuenta un teléfono, sólo lo que se enseña a quien llamó. */
function leerEstado(valor: unknown): Partial<EstadoDelMovil> {
  const dicho = Object(valor)
  const estado: Partial<EstadoDelMovil> = {}
  for (const nombre of ['sono', 'avisos', 'canal', 'pantalla', 'ahorro', 'bateria'] as const)
    if (typeof dicho[nombre] === 'boolean') estado[nombre] = dicho[nombre]
  for (const nombre of ['noMolestar', 'cajon', 'fabricante'] as const)
    if (dicho[nombre]) estado[nombre] = textoDe(dicho[nombre], 40)
  return estado
}
