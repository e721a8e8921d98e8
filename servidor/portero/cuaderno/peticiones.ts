import { type Peticion, peticionDeDoc } from '../../../src/comunidad/peticiones/peticion.ts'
import { permisosDeFicha } from '../../../src/personas/cuenta/permisos.ts'
import { comunidadDe, esPrivada } from '../../../src/shell/comunidades.ts'
import { recortar } from '../../../src/shell/textos.ts'
import type { Base } from '../../tipos.ts'
import { bloqueo } from '../admision.ts'
import { Negativa } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import { tocarCampana } from '../timbre.ts'
import { apuntarQuePide, conQuienHablar } from './ayuda.ts'
import type { Cuaderno } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

type Cuerpo = Record<string, unknown>

/**
 * Lo que pasa con las peticiones de oración queda en el buzón de quien le toca saberlo. De las que esperan a alguien se
 * avisa en cuanto están escritas, aunque el teléfono que las mandó se apague; y al atenderlas, el aviso se va.
 */
export function peticionesDeOracion(
  cuaderno: Cuaderno,
  base: Pick<Base, 'leer' | 'listar' | 'existe' | 'seguir' | 'escribir'>,
) {
  function leer(id: string): Peticion | undefined {
    const datos = /^\w+$/.test(id) ? base.leer(`peticiones/${id}`) : undefined
    return datos && peticionDeDoc(id, datos)
  }
  const autorDe = ({ id }: Peticion) => textoDe(base.leer(`peticionesDuenos/${id}`)?.uid, 128)

  /** Quienes la atienden: las delicadas y las de la reunión privada, sólo quien lleva la aplicación. */
  const cuidadores = (peticion: Peticion) =>
    base.listar('moderadores').flatMap(({ id, datos }) => {
      const soloDueno = peticion.riesgo || esPrivada(comunidadDe(peticion.com))
      const leToca = datos.dueno === true || (!soloDueno && permisosDeFicha(datos)?.peticiones)
      return leToca && id !== autorDe(peticion) && base.existe(id) ? id : []
    })

  function necesitaCompania(autor: string, para: string) {
    const comun = conQuienHablar(base, autor, para)
    return { ...comun, titulo: `${comun.persona.nombre} necesita que le acompañes hoy` }
  }

  /** Con una petición se borra lo que decía. Que quien la firmó necesita compañía lo siguen sabiendo quienes lo sabían. */
  function siguenSabiendo(id: string) {
    for (const { para, aviso } of cuaderno.losQueEsperan(`${DELICADA.clase}-${id}-`)) {
      const { en, persona } = aviso
      if (persona)
        cuaderno.avisar(
          {
            id: `${DELICADA.clase}-${id}/borrada-${para}`,
            ...necesitaCompania(persona.uid, para),
            texto: BORRADA,
            en,
          },
          para,
        )
    }
  }

  /** Deja avisados a quienes tienen que atenderla, si aún hace falta; dice cuántos son. */
  function avisarDe(id: string): number {
    const peticion = leer(id)
    const aviso = peticion && avisoDe(peticion)
    if (!peticion) siguenSabiendo(id)
    for (const otro of [DELICADA, POR_APROBAR])
      if (otro !== aviso) cuaderno.retirarDeTodos(`${otro.clase}-${id}-`)
    if (!aviso) return 0
    const { clase, ...dice } = aviso
    const quienes = cuidadores(peticion)
    const autor = autorDe(peticion)
    // La hora de una petición la dice un teléfono: quien pusiera la de ayer pasaría delante de quien espera.
    const en = peticion.riesgo ? Date.now() : enteroDe(peticion.cuando, Date.now())
    const necesita = peticion.riesgo && base.existe(autor)
    if (necesita) apuntarQuePide(base, autor, quienes)
    const yaLoTenian = cuaderno.losQueEsperan(`${clase}-${id}-`).map(({ para }) => para)
    for (const uid of quienes) {
      // Juntar las anónimas de alguien con las que firmó diría de quién son.
      const deQuien =
        necesita && !peticion.anonima ? necesitaCompania(autor, uid) : { de: `anónima ${autor}` }
      cuaderno.avisar({ id: `${clase}-${id}-${uid}`, ...dice, ...deQuien, en }, uid)
    }
    if (peticion.riesgo) {
      const nuevos = quienes.filter(uid => !yaLoTenian.includes(uid))
      tocarCampana(base, nuevos, en)
    }
    return quienes.length
  }

  function alCambiar(id: string) {
    try {
      avisarDe(id)
    } catch (error) {
      // El teléfono de quien la escribió lo intentará otra vez.
      console.error('No se pudo avisar de una petición:', error)
    }
  }
  function avisarDeLasDelicadas() {
    for (const { id, datos } of base.listar('peticiones')) if (datos.riesgo === true) alCambiar(id)
  }
  // Los avisos que dejó una versión anterior no dicen a quién hablarle.
  avisarDeLasDelicadas()
  const seguidas = [
    base.seguir('peticiones', alCambiar),
    // Quien empieza a llevar la aplicación se entera también de quienes ya esperaban.
    base.seguir('moderadores', uid => {
      if (base.leer(`moderadores/${uid}`)?.dueno === true) avisarDeLasDelicadas()
    }),
  ]

  /** La petición, si quien pregunta es quien la escribió. */
  function laSuya(cuerpo: Cuerpo, { persona }: Visita): Peticion | undefined {
    const peticion = leer(textoDe(cuerpo.id, 40))
    if (!persona || (peticion && autorDe(peticion) !== persona.uid)) throw AJENA
    return peticion
  }

  /**
   * De cada persona queda delante una cualquiera: si fuera la primera, por la hora se sabría cuáles de las demás son suyas. Siendo
   * todas de la misma, apartarlas lo diría.
   */
  function lasQueSobran(anonimas: Peticion[], quienMira: string): string[] {
    const suyas = new Map<string, string[]>()
    for (const una of anonimas) suyas.set(autorDe(una), [...(suyas.get(autorDe(una)) ?? []), una.id])
    if (anonimas.length <= CABEN_ANONIMAS || suyas.size === 1) return []
    return [...suyas].flatMap(([autor, ids]) =>
      bloqueo(base, quienMira, autor) ? ids : ids.sort(porSuAzar).slice(1),
    )
  }

  return {
    soltar: () => {
      for (const soltar of seguidas) soltar()
    },
    peticiones: {
      '/avisar-peticion'(cuerpo: Cuerpo, _llegada: number, visita: Visita) {
        const peticion = laSuya(cuerpo, visita)
        if (!peticion || !avisoDe(peticion)) return { avisados: 0, yaNo: true }
        return { avisados: avisarDe(peticion.id), push: false }
      },

      '/ore'(cuerpo: Cuerpo, en: number, { persona }: Visita) {
        const peticion = leer(textoDe(cuerpo.id, 40))
        if (!persona || !peticion || !(persona.uid in peticion.oraron)) throw AJENA
        const autor = autorDe(peticion)
        // Se contesta siempre lo mismo: por la respuesta no se sabe de quién es una anónima.
        if (!autor || autor === persona.uid || bloqueo(base, autor, persona.uid)) return { push: false }
        const cuantos = Object.keys(peticion.oraron).filter(uid => uid !== autor).length
        const titulo = cuantos === 1 ? 'Un hermano oró por ti' : `${cuantos} hermanos oraron por ti`
        // Se cuenta una vez, y cada vez que ora otro vuelve a estar sin leer.
        cuaderno.retirarAvisos(`oraron-${peticion.id}-`, autor)
        cuaderno.avisar(
          {
            id: `oraron-${peticion.id}-${cuantos}`,
            tipo: 'aviso',
            titulo,
            texto: `Por lo que pediste: «${resumen(peticion.texto)}»`,
            en,
          },
          autor,
        )
        return { push: false }
      },

      /** Cuáles de las anónimas que atiende quien pregunta van detrás: quien manda muchas no tapa a los demás. */
      '/anonimas-detras'(_cuerpo: Cuerpo, _llegada: number, { persona }: Visita) {
        const yo = persona?.uid ?? ''
        const anonimas = base.leer(`moderadores/${yo}`)
          ? base
              .listar('peticiones')
              .filter(({ datos }) => datos.anonima === true)
              .map(({ id, datos }) => peticionDeDoc(id, datos))
              .filter(una => avisoDe(una) && cuidadores(una).includes(yo))
          : []
        const clases = [anonimas.filter(({ riesgo }) => riesgo), anonimas.filter(({ riesgo }) => !riesgo)]
        return { ids: clases.flatMap(clase => lasQueSobran(clase, yo)) }
      },

      '/respondida'(cuerpo: Cuerpo, en: number, visita: Visita) {
        const peticion = laSuya(cuerpo, visita)
        if (peticion?.estado !== 'respondida' || peticion.visible !== 'comunidad') return {}
        const { id, nombre, oraron } = peticion
        const texto = `${nombre || 'Un hermano'} lo cuenta, y tú oraste por su petición. Está en Juntos, en Oración, entre las respuestas.`
        for (const uid of Object.keys(oraron)) {
          const autor = visita.persona?.uid ?? ''
          if (uid === autor || !base.existe(uid) || bloqueo(base, uid, autor)) continue
          cuaderno.avisar(
            { id: `respondida-${id}-${uid}`, tipo: 'aviso', titulo: '¡Dios respondió!', texto, en },
            uid,
          )
        }
        return { push: false }
      },
    },
  }
}

/** Con pocas no hace falta apartar ninguna. */
const CABEN_ANONIMAS = 10
/** Un id es el momento en que se pidió y unas letras al azar (`nuevoId`). */
const porSuAzar = (uno: string, otro: string) => (uno.slice(13) < otro.slice(13) ? -1 : 1)

const AJENA = new Negativa(403, 'no-es-tuya', 'Esa petición ya no está, o no es tuya.')

/** Lo que escribió no sale de la petición: un aviso se lee por encima del hombro. */
const DELICADA = {
  // Los de esta clase esperan hasta que alguien los atienda (`cuaderno.esperan`).
  clase: 'delicada',
  tipo: 'importante',
  titulo: 'Alguien necesita que le acompañes hoy',
  texto:
    'En una petición de oración hay palabras que preocupan. Está en Juntos, en Oración, arriba del todo.',
}
/** Quizá la borró porque alguien mira su teléfono, o la borró ese alguien. */
const BORRADA =
  'Pidió oración con palabras que preocupan, y después la petición se borró desde su cuenta. Háblale hoy. Si le escribes, no cuentes lo que pidió: puede leerlo otra persona.'
const POR_APROBAR = {
  clase: 'peticion',
  tipo: 'aviso',
  titulo: 'Una petición anónima espera tu visto bueno',
  texto: 'Hasta que la apruebes no la ve la comunidad. Está en Juntos, en Oración.',
}
/** Nada, si ya no espera a nadie. */
const avisoDe = ({ riesgo, estado }: Peticion) =>
  riesgo ? DELICADA : estado === 'pendiente' ? POR_APROBAR : undefined

const resumen = (texto: string) => {
  const principio = recortar(texto, 80).trim()
  return principio.length < texto.length ? `${principio}…` : principio
}
