import { UN_RATO_MS } from '../../../src/comunidad/ayuda/rato.ts'
import { ATENDIDA, peticionDeDoc, SIN_ATENDER } from '../../../src/comunidad/peticiones/peticion.ts'
import { nombreBonito } from '../../../src/personas/cuenta/nombreBonito.ts'
import { comunidadDe, esPrivada } from '../../../src/shell/comunidades.ts'
import { tiempoRelativo } from '../../../src/shell/hace.ts'
import { recortar } from '../../../src/shell/textos.ts'
import type { Base, Datos } from '../../tipos.ts'
import { bloqueo, nombreDe } from '../admision.ts'
import { Negativa } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import { tocarCampana } from '../timbre.ts'
import { type Aviso, type Cuaderno, PIDE_HABLAR } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

type Cuerpo = Record<string, unknown>

const MINUTO_MS = 60_000
/** Lo que puede tardar en llegar sin que haya que decirlo. */
const TARDE_MS = 5 * MINUTO_MS
const UN_ANO_MS = 365 * 24 * 60 * MINUTO_MS
const SIEMPRE = Number.MAX_SAFE_INTEGER
/** Más de lo que «Deshacer» está a la vista. */
const SIN_QUERER_MS = 2 * MINUTO_MS

interface Atendida {
  uid: string
  en: number
  /** Cuándo lo pidió, como constaba en su apunte. */
  cuando: unknown
  avisos: { para: string; aviso: Aviso }[]
  peticiones: Set<string>
}

/** Lo que apunta que alguien pidió ayuda y a quiénes: con él se escriben aunque no sean hermanos. */
const apunteDe = (uid: string) => `usuarios/${uid}/privado/ayuda`
/** Lo que alguien pide con su nombre ocupa un solo aviso, venga de donde venga, y se atiende de una vez. */
const firmadoPor = (uid: string) => `firmada ${uid}`

/** Desde ahora se pueden escribir, aunque no sean hermanos. */
export function apuntarQuePide(base: Pick<Base, 'leer' | 'escribir'>, uid: string, aQuienes: string[]) {
  const apunte = base.leer(apunteDe(uid))
  const constan = Array.isArray(apunte?.a) ? apunte.a : []
  if (aQuienes.length !== constan.length || aQuienes.some(uid => !constan.includes(uid)))
    base.escribir({ [apunteDe(uid)]: { cuando: 0, ...apunte, a: aQuienes } })
}

export function lePidioAyuda(base: Pick<Base, 'leer'>, quien: string, aQuien: string): boolean {
  const { a } = base.leer(apunteDe(quien)) ?? {}
  return Array.isArray(a) && a.includes(aQuien)
}

/** Lo que lleva cada aviso de que alguien, con su nombre, necesita que le hablen. Si borra su cuenta, se va. */
export const conQuienHablar = (base: Pick<Base, 'leer'>, uid: string, para: string, suNombre = '') => ({
  de: firmadoPor(uid),
  // A quien lo bloqueó le llega también, sin ponérsele delante de todo.
  tipo: bloqueo(base, para, uid) ? 'aviso' : 'importante',
  mientras: apunteDe(uid),
  persona: { uid, nombre: nombreDe(base, uid, suNombre || 'Alguien') },
})

/** Quien toca «Decírselo» en «No estás solo» le deja un aviso a quien lleva la aplicación. */
export function peticionesDeAyuda(
  cuaderno: Cuaderno,
  base: Pick<Base, 'leer' | 'listar' | 'existe' | 'escribir'>,
) {
  /** Lo último que cada uno dio por atendido, mientras puede haber sido sin querer. */
  const atendidas = new Map<string, Atendida>()

  /** Quienes llevan la aplicación; delante, quien la lleva desde hace más. */
  const quienesLlevan = () =>
    base
      .listar('moderadores')
      .filter(({ id, datos }) => datos.dueno === true && base.existe(id))
      .sort((uno, otro) => Number(uno.datos.desde ?? 0) - Number(otro.datos.desde ?? 0))
      .map(({ id }) => ({ uid: id, nombre: nombreDe(base, id, '') }))

  /** A quiénes avisa esta persona: a sí misma, no. */
  function aQuienes({ persona }: Visita) {
    if (!persona) throw new Negativa(403, 'sin-cuenta', 'Para avisar hace falta una cuenta.')
    return { persona, quienes: quienesLlevan().filter(({ uid }) => uid !== persona.uid) }
  }

  function soloQuienLleva({ persona }: Visita): string {
    if (!persona || !quienesLlevan().some(({ uid }) => uid === persona.uid))
      throw new Negativa(403, 'solo-dueno', 'Sólo puede hacerlo quien lleva la aplicación.')
    return persona.uid
  }

  const cambiar = (rutas: Iterable<string>, cambio: Datos, ademas: Record<string, Datos>) =>
    base.escribir({
      ...Object.fromEntries([...rutas].map(ruta => [ruta, { ...base.leer(ruta), ...cambio }])),
      ...ademas,
    })

  return {
    /** Cómo se llama: se sabe antes de que haga falta. */
    '/quien-lleva'(_cuerpo: Cuerpo, _llegada: number, visita: Visita) {
      return { quien: aQuienes(visita).quienes[0] }
    },

    '/pedir-ayuda'({ hace }: Cuerpo, en: number, visita: Visita) {
      const { persona, quienes } = aQuienes(visita)
      const { uid: yo } = persona
      if (quienes.length === 0) return { push: false }
      // Lo dicen sus avisos, y no el apunte, que quien pide puede borrar.
      const yaAvisa = cuaderno
        .losQueEsperan(`${PIDE_HABLAR}${yo}/`)
        .some(({ aviso }) => en - aviso.en < UN_RATO_MS)
      if (!yaAvisa) {
        const suNombre = recortar(nombreBonito(persona.nombre), 40)
        const espero = enteroDe(hace, UN_ANO_MS)
        const tarde =
          espero > TARDE_MS ? ` (${tiempoRelativo(en - espero, en)}: hasta ahora no tuvo conexión)` : ''
        for (const { uid } of quienes) {
          const comun = conQuienHablar(base, yo, uid, suNombre)
          const aviso = {
            ...comun,
            id: `${PIDE_HABLAR}${yo}/${en}-${uid}`,
            titulo: `${comun.persona.nombre} necesita hablar contigo`,
            texto: `Tocó «Necesito ayuda ahora»${tarde}. Escríbele o llámale ya, aunque sea una frase.`,
            en,
          }
          cuaderno.avisar(aviso, uid)
        }
      }
      if (!yaAvisa || !base.leer(apunteDe(yo)))
        base.escribir({ [apunteDe(yo)]: { a: quienes.map(({ uid }) => uid), cuando: en } })
      if (!yaAvisa)
        tocarCampana(
          base,
          quienes.map(({ uid }) => uid),
          en,
        )
      return { quien: quienes[0], push: false }
    },

    /**
     * Ya hablaron: se va todo lo que pidió con su nombre hasta el aviso que se tenía delante, también de sus peticiones. Lo
     * que pidiera después sigue esperando.
     */
    '/ayuda-atendida'(cuerpo: Cuerpo, llegada: number, visita: Visita) {
      const yo = soloQuienLleva(visita)
      const uid = textoDe(cuerpo.uid, 128)
      const apunte = /^[^/]+$/.test(uid) ? base.leer(apunteDe(uid)) : undefined
      if (!apunte) return {}
      const hasta = enteroDe(cuerpo.en ?? SIEMPRE, SIEMPRE)
      const avisos = cuaderno.loQuePidio(firmadoPor(uid), hasta)
      const peticiones = new Set(
        avisos.flatMap(({ aviso }) => {
          const [, peticion] = /^delicada-(\w+)-/.exec(aviso.id) ?? []
          return peticion && base.leer(`peticiones/${peticion}`) ? `peticiones/${peticion}` : []
        }),
      )
      cambiar(peticiones, ATENDIDA, { [apunteDe(uid)]: { ...apunte, cuando: 0 } })
      cuaderno.atendido(firmadoPor(uid), hasta)
      atendidas.set(yo, { uid, en: llegada, cuando: apunte.cuando, avisos, peticiones })
      // Las de la reunión privada siguen siendo sólo de quien lleva la aplicación.
      const laLeenOtros = [...peticiones].filter(
        ruta => !esPrivada(comunidadDe(peticionDeDoc('', base.leer(ruta)).com)),
      )
      return { peticiones: laLeenOtros.length }
    },

    /** Fue sin querer: lo último que dio por atendido vuelve a esperar, como estaba. */
    '/ayuda-sin-atender'(cuerpo: Cuerpo, llegada: number, visita: Visita) {
      const yo = soloQuienLleva(visita)
      const ultima = atendidas.get(yo)
      const apunte = ultima && base.leer(apunteDe(ultima.uid))
      if (!ultima || !apunte || ultima.uid !== cuerpo.uid || llegada - ultima.en > SIN_QUERER_MS)
        throw new Negativa(409, 'tarde', 'Ya no se puede deshacer. Escríbele, y así no se te pasa.')
      atendidas.delete(yo)
      for (const { para, aviso } of ultima.avisos) cuaderno.avisar(aviso, para)
      const siguen = [...ultima.peticiones].filter(ruta => base.leer(ruta))
      cambiar(siguen, SIN_ATENDER, { [apunteDe(ultima.uid)]: { ...apunte, cuando: ultima.cuando } })
      tocarCampana(base, [...new Set(ultima.avisos.map(({ para }) => para))], llegada)
      return {}
    },
  }
}
