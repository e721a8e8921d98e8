import { type Peticion, peticionDeDoc } from '../../../src/comunidad/peticiones/peticion.ts'
import { permisosDeFicha } from '../../../src/personas/cuenta/permisos.ts'
import { comunidadDe, esPrivada } from '../../../src/shell/comunidades.ts'
import { recortar } from '../../../src/shell/textos.ts'
import type { Datos } from '../../tipos.ts'
import { bloqueo } from '../admision.ts'
import { crearOrden, siSale } from '../aSuTiempo.ts'
import { type Atiende, conCuenta } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import type { Campana } from '../campana.ts'
import { Negativa } from '../negativa.ts'
import { apuntarQuePide, conQuienHablar, heredarAQuienesEsperan } from './ayuda.ts'
import type { Cuaderno } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

type Ruta = '/avisar-peticion' | '/ore' | '/anonimas-detras' | '/respondida'

/**
 * Lo que pasa con las peticiones de oración queda en el buzón de quien le toca saberlo. De las que esperan a alguien se
 * avisa en cuanto están escritas, aunque el teléfono que las mandó se apague; y al atenderlas, el aviso se va.
 */
export function peticionesDeOracion(
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer' | 'listar' | 'existe' | 'seguir' | 'cambiar'>,
  campana: Campana,
) {
  /** De cada petición se avisa según lo último que le pasó. */
  const enOrden = crearOrden()

  const leer = async (id: string): Promise<Peticion | undefined> =>
    ES_ID.test(id) ? leida(id, await base.leer(`peticiones/${id}`)) : undefined
  /** La firmada lo dice ella misma. */
  const autorDe = async ({ id, uid }: Peticion) =>
    uid || textoDe((await base.leer(`peticionesDuenos/${id}`))?.uid, 128)

  async function cuidadores(peticion: Peticion, autor: string): Promise<string[]> {
    const lesToca = (await base.listar('moderadores')).filter(
      ({ id, datos }) => leToca(peticion, datos) && id !== autor,
    )
    const siguen = await Promise.all(lesToca.map(({ id }) => base.existe(id)))
    return lesToca.flatMap(({ id }, puesto) => (siguen[puesto] ? id : []))
  }

  async function necesitaCompania(autor: string, para: string) {
    const comun = await conQuienHablar(base, autor, para)
    return { ...comun, titulo: `${comun.persona.nombre} necesita que le acompañes hoy` }
  }

  /** Con una petición se borra lo que decía. Que quien la firmó necesita compañía lo siguen sabiendo quienes lo sabían. */
  async function cambiarPorBorrada(id: string) {
    const clase = `${DELICADA.clase}-${id}`
    const losQueEsperan = () => cuaderno.losQueEsperan(`${clase}-`)
    const dicen = await Promise.all(
      losQueEsperan().map(async ({ para, aviso: { persona } }) => ({
        para,
        dice: persona && (await necesitaCompania(persona.uid, para)),
      })),
    )
    // Los que se atendieron mientras tanto ya no están.
    for (const { para, aviso } of losQueEsperan()) {
      const dice = dicen.find(uno => uno.para === para)?.dice
      if (dice)
        cuaderno.avisar({ id: `${clase}/borrada-${para}`, ...dice, texto: BORRADA, en: aviso.en }, para)
    }
  }

  /** Deja avisados a quienes tienen que atenderla, si aún hace falta; dice cuántos son. */
  function avisarDe(id: string, mirar = leer): Promise<number> {
    const llego = Date.now()
    return enOrden(id, async () => {
      const peticion = await mirar(id)
      const aviso = peticion && avisoDe(peticion)
      if (!peticion) await cambiarPorBorrada(id)
      for (const otro of [DELICADA, POR_APROBAR])
        if (otro !== aviso) cuaderno.retirarDeTodos(`${otro.clase}-${id}-`)
      if (!aviso) return 0
      const { clase, ...dice } = aviso
      const autor = await autorDe(peticion)
      const [quienes, existe] = await Promise.all([cuidadores(peticion, autor), base.existe(autor)])
      // La hora de una petición la dice un teléfono: quien pusiera la de ayer pasaría delante de quien espera.
      const en = peticion.riesgo ? llego : enteroDe(peticion.cuando, Date.now())
      const necesita = peticion.riesgo && existe
      const avisos = await Promise.all(
        quienes.map(async uid => ({
          id: `${clase}-${id}-${uid}`,
          ...dice,
          // Juntar las anónimas de alguien con las que firmó diría de quién son.
          ...(necesita && !peticion.anonima
            ? await necesitaCompania(autor, uid)
            : { de: `anónima ${autor}` }),
          en,
        })),
      )
      if (necesita) await apuntarQuePide(base, autor, quienes)
      const yaLoTenian = cuaderno.losQueEsperan(`${clase}-${id}-`).map(({ para }) => para)
      // Sin `deUnaVez`: lo que se dice que ya llegó no se pierde con la luz.
      for (const [puesto, uid] of quienes.entries()) cuaderno.avisar(avisos[puesto], uid)
      if (peticion.riesgo) {
        const nuevos = quienes.filter(uid => !yaLoTenian.includes(uid))
        await campana.tocar(nuevos)
      }
      return quienes.length
    })
  }

  /** Lo que ha pasado y aún se está avisando. Si no sale, el teléfono de quien la escribió lo intentará otra vez. */
  const avisando = new Set<Promise<void>>()
  function seEstaAvisando(hacer: () => Promise<unknown>) {
    const aviso = siSale('avisar de una petición', hacer).finally(() => avisando.delete(aviso))
    avisando.add(aviso)
    return aviso
  }
  async function avisarDeLasDelicadas() {
    const todas = await base.listar('peticiones')
    await Promise.all(
      todas.map(({ id, datos }) => datos.riesgo === true && seEstaAvisando(() => avisarDe(id))),
    )
  }
  /** Lo último que le pasó a cada una, mientras no le toca. */
  const porMirar = new Map<string, { datos?: Datos }>()
  /**
   * De lo que se repite basta lo último. Lo que preocupa no se salta porque después se borre, ni al revés. Con lo que decía
   * entonces: quien la borra en seguida necesita compañía igual.
   */
  function pasoAlgo(id: string, datos?: Datos) {
    const espera = porMirar.get(id)
    if (espera && espera.datos?.riesgo === datos?.riesgo && !espera.datos === !datos) {
      espera.datos = datos
      return
    }
    const suyo = { datos }
    porMirar.set(id, suyo)
    seEstaAvisando(() =>
      avisarDe(id, async () => {
        if (porMirar.get(id) === suyo) porMirar.delete(id)
        return leida(id, suyo.datos)
      }),
    )
  }
  // Los avisos que dejó una versión anterior no dicen a quién hablarle.
  seEstaAvisando(avisarDeLasDelicadas)
  const seguidas = [
    base.seguir('peticiones', pasoAlgo),
    // Quien empieza a llevar la aplicación se entera también de quienes ya esperaban.
    base.seguir('moderadores', (uid, datos) => {
      if (datos?.dueno !== true) return
      seEstaAvisando(avisarDeLasDelicadas)
      seEstaAvisando(() => heredarAQuienesEsperan(cuaderno, base, campana, uid))
    }),
  ]

  /** La petición, si quien pregunta es quien la escribió. */
  async function laSuya(id: unknown, uid: string): Promise<Peticion | undefined> {
    const peticion = await leer(textoDe(id, 40))
    if (peticion && (await autorDe(peticion)) !== uid) throw AJENA
    return peticion
  }

  /**
   * De cada persona queda delante una cualquiera: si fuera la primera, por la hora se sabría cuáles de las demás son suyas. Siendo
   * todas de la misma, apartarlas lo diría.
   */
  async function lasQueSobran(
    anonimas: { id: string; autor: string }[],
    quienMira: string,
  ): Promise<string[]> {
    const suyas = Map.groupBy(anonimas, ({ autor }) => autor)
    if (anonimas.length <= CABEN_ANONIMAS || suyas.size === 1) return []
    const deCadaUno = [...suyas].map(async ([autor, las]) => {
      const ids = las.map(({ id }) => id)
      return (await bloqueo(base, quienMira, autor)) ? ids : ids.sort(porSuAzar).slice(1)
    })
    return (await Promise.all(deCadaUno)).flat()
  }

  const peticiones: Atiende<Ruta> = conCuenta({
    async '/avisar-peticion'({ id }, { persona }) {
      const peticion = await laSuya(id, persona.uid)
      if (!peticion || !avisoDe(peticion)) return { avisados: 0, yaNo: true }
      return { avisados: await avisarDe(peticion.id), yaNo: false, push: false }
    },

    async '/ore'(pide, { persona: { uid: yo }, en }) {
      const id = textoDe(pide.id, 40)
      await enOrden(id, async () => {
        const peticion = await leer(id)
        if (!peticion || !(yo in peticion.oraron)) throw AJENA
        const autor = await autorDe(peticion)
        // Se contesta siempre lo mismo: por la respuesta no se sabe de quién es una anónima.
        if (!autor || autor === yo || (await bloqueo(base, autor, yo))) return
        const cuantos = Object.keys(peticion.oraron).filter(uid => uid !== autor).length
        const aviso = {
          id: `oraron-${id}-${cuantos}`,
          tipo: 'aviso',
          titulo: cuantos === 1 ? 'Un hermano oró por ti' : `${cuantos} hermanos oraron por ti`,
          texto: `Por lo que pediste: «${resumen(peticion.texto)}»`,
          en,
        }
        // Se cuenta una vez, y cada vez que ora otro vuelve a estar sin leer.
        cuaderno.deUnaVez(() => {
          cuaderno.retirarAvisos(`oraron-${id}-`, autor)
          cuaderno.avisar(aviso, autor)
        })
      })
      return { push: false }
    },

    /** Cuáles de las anónimas que atiende quien pregunta van detrás: quien manda muchas no tapa a los demás. */
    async '/anonimas-detras'(_nada, { persona: { uid: yo } }) {
      const moderador = await base.leer(`moderadores/${yo}`)
      if (!moderador) return { ids: [] }
      const anonimas = (await base.listar('peticiones'))
        .filter(({ datos }) => datos.anonima === true)
        .map(({ id, datos }) => peticionDeDoc(id, datos))
        .filter(una => avisoDe(una) && leToca(una, moderador))
      const conAutor = await Promise.all(
        anonimas.map(async una => ({ id: una.id, riesgo: una.riesgo, autor: await autorDe(una) })),
      )
      const deOtros = conAutor.filter(({ autor }) => autor !== yo)
      const clases = [deOtros.filter(({ riesgo }) => riesgo), deOtros.filter(({ riesgo }) => !riesgo)]
      return { ids: (await Promise.all(clases.map(clase => lasQueSobran(clase, yo)))).flat() }
    },

    async '/respondida'(pide, { persona: { uid: autor }, en }) {
      const peticion = await laSuya(pide.id, autor)
      if (peticion?.estado !== 'respondida' || peticion.visible !== 'comunidad') return { push: false }
      const { id, nombre, oraron } = peticion
      const texto = `${nombre || 'Un hermano'} lo cuenta, y tú oraste por su petición. Está en Juntos, en Oración, entre las respuestas.`
      const quieren = await Promise.all(
        Object.keys(oraron).map(async uid => {
          const [existe, loBloqueo] = await Promise.all([base.existe(uid), bloqueo(base, uid, autor)])
          return uid !== autor && existe && !loBloqueo ? uid : []
        }),
      )
      cuaderno.deUnaVez(() => {
        for (const uid of quieren.flat())
          cuaderno.avisar(
            { id: `respondida-${id}-${uid}`, tipo: 'aviso', titulo: '¡Dios respondió!', texto, en },
            uid,
          )
      })
      return { push: false }
    },
  })

  return {
    peticiones,
    /** Acaba cuando está avisado todo lo que ya pasó. */
    alDia: () => Promise.all(avisando),
    soltar() {
      for (const soltar of seguidas) soltar()
    },
  }
}

const ES_ID = /^\w+$/
const leida = (id: string, datos?: Datos) => (datos && ES_ID.test(id) ? peticionDeDoc(id, datos) : undefined)

/** Quién la atiende: las delicadas y las de la reunión privada, sólo quien lleva la aplicación. */
function leToca({ riesgo, com }: Peticion, moderador: Datos): boolean {
  const soloDueno = riesgo || esPrivada(comunidadDe(com))
  return moderador.dueno === true || (!soloDueno && permisosDeFicha(moderador)?.peticiones === true)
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
