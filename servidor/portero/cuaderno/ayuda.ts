import { UN_RATO_MS } from '../../../src/comunidad/ayuda/rato.ts'
import { ATENDIDA, peticionDeDoc, SIN_ATENDER } from '../../../src/comunidad/peticiones/peticion.ts'
import { nombreBonito } from '../../../src/personas/cuenta/nombreBonito.ts'
import { comunidadDe, esPrivada } from '../../../src/shell/comunidades.ts'
import { tiempoRelativo } from '../../../src/shell/hace.ts'
import { recortar } from '../../../src/shell/textos.ts'
import type { Datos } from '../../tipos.ts'
import { bloqueo, nombreDe } from '../admision.ts'
import { crearOrden, porPartes } from '../aSuTiempo.ts'
import { type Atiende, conCuenta, soloDueno } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import type { Campana } from '../campana.ts'
import { Negativa } from '../negativa.ts'
import { type Aviso, type Cuaderno, PIDE_HABLAR, YA_HABLARON } from './cuaderno.ts'
import { enteroDe, textoDe } from './lectura.ts'

type Ruta = '/quien-lleva' | '/pedir-ayuda' | '/ayuda-atendida' | '/ayuda-sin-atender'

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
  peticiones: string[]
}

/** Lo que apunta que alguien pidió ayuda y a quiénes: con él se escriben aunque no sean hermanos. */
const apunteDe = (uid: string) => `usuarios/${uid}/privado/ayuda`
/** Lo que alguien pide con su nombre ocupa un solo aviso, venga de donde venga, y se atiende de una vez. */
const firmadoPor = (uid: string) => `firmada ${uid}`

/** Desde ahora se pueden escribir, aunque no sean hermanos. */
export const apuntarQuePide = (base: Pick<BaseDelPortero, 'cambiar'>, uid: string, aQuienes: string[]) =>
  base.cambiar({
    [apunteDe(uid)](apunte) {
      const constan = Array.isArray(apunte?.a) ? apunte.a : []
      const yaConstan = aQuienes.length === constan.length && aQuienes.every(uid => constan.includes(uid))
      return yaConstan ? apunte : { cuando: 0, ...apunte, a: aQuienes }
    },
  })

export async function lePidioAyuda(
  base: Pick<BaseDelPortero, 'leer'>,
  quien: string,
  aQuien: string,
): Promise<boolean> {
  const { a } = (await base.leer(apunteDe(quien))) ?? {}
  return Array.isArray(a) && a.includes(aQuien)
}

const yaHablaron = (uid: string) => `${YA_HABLARON}${uid}/`

/** Lo que lleva cada aviso de que alguien, con su nombre, necesita que le hablen. Si borra su cuenta, se va. */
export async function conQuienHablar(
  base: Pick<BaseDelPortero, 'leer'>,
  uid: string,
  para: string,
  suNombre = '',
) {
  const [loBloqueo, nombre] = await Promise.all([
    bloqueo(base, para, uid),
    nombreDe(base, uid, suNombre || 'Alguien'),
  ])
  return {
    de: firmadoPor(uid),
    // A quien lo bloqueó le llega también, sin ponérsele delante de todo.
    tipo: loBloqueo ? 'aviso' : 'importante',
    mientras: apunteDe(uid),
    persona: { uid, nombre },
  }
}

/** Quien empieza a llevar la aplicación se entera también de quienes ya esperaban que alguien les hablara. */
export async function heredarAQuienesEsperan(
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer' | 'cambiar'>,
  campana: Campana,
  nuevo: string,
) {
  const deQuien = ({ aviso }: { aviso: Aviso }) => aviso.persona?.uid ?? ''
  const losQueNoSabe = () => {
    const todos = cuaderno.losQueEsperan(PIDE_HABLAR)
    const sabe = ['', nuevo, ...todos.filter(({ para }) => para === nuevo).map(deQuien)]
    return todos.filter(uno => !sabe.includes(deQuien(uno)))
  }
  const personas = new Map(losQueNoSabe().map(uno => [deQuien(uno), uno.aviso.persona?.nombre]))
  for (const [uid, nombre] of personas) {
    const comun = await conQuienHablar(base, uid, nuevo, nombre)
    await base.cambiar({
      [apunteDe(uid)]: apunte =>
        Array.isArray(apunte?.a) && !apunte.a.includes(nuevo)
          ? { ...apunte, a: [...apunte.a, nuevo] }
          : apunte,
    })
    // Se miran otra vez: a quien se atendió entretanto ya no se le espera.
    for (const { para, aviso } of losQueNoSabe().filter(uno => deQuien(uno) === uid))
      cuaderno.avisar({ ...aviso, ...comun, id: aviso.id.slice(0, -para.length) + nuevo }, nuevo)
  }
  if (personas.size > 0) await campana.tocar([nuevo])
}

/** Quien toca «Decírselo» en «No estás solo» le deja un aviso a quien lleva la aplicación. */
export function peticionesDeAyuda(
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer' | 'listar' | 'existe' | 'escribir' | 'cambiar'>,
  /** Acaba cuando está avisado todo lo que ya les pasó a las peticiones. */
  alDia: () => Promise<unknown>,
  campana: Campana,
): Atiende<Ruta> {
  /** Lo último que cada uno dio por atendido, mientras puede haber sido sin querer. */
  const atendidas = new Map<string, Atendida>()
  /** Lo que pasa con quien pide ayuda, de una en una: ni dos avisos por insistir, ni atendida dos veces. */
  const enOrden = crearOrden()

  /** A quiénes avisa esta persona: a quienes llevan la aplicación, y delante quien la lleva desde hace más. A sí misma, no. */
  async function aQuienes(yo: string) {
    const duenos = (await base.listar('moderadores'))
      .filter(({ id, datos }) => datos.dueno === true && id !== yo)
      .sort((uno, otro) => Number(uno.datos.desde ?? 0) - Number(otro.datos.desde ?? 0))
    const quienes = await Promise.all(
      duenos.map(async ({ id }) =>
        (await base.existe(id)) ? { uid: id, nombre: await nombreDe(base, id, '') } : [],
      ),
    )
    return quienes.flat()
  }

  /** Los demás que lo sabían dejan de verlo en el momento, y se les dice por qué. */
  async function contarQueHablaron(uid: string, quien: string, avisos: Atendida['avisos'], en: number) {
    const demas = new Set(avisos.map(({ para }) => para))
    demas.delete(quien)
    const { persona } = avisos.find(({ aviso }) => aviso.persona)?.aviso ?? {}
    if (demas.size === 0 || !persona) return
    const dice = {
      tipo: 'aviso',
      titulo: `Ya hablaron con ${persona.nombre}`,
      texto: 'Si quieres, escríbele tú también.',
      mientras: apunteDe(uid),
      en,
    }
    cuaderno.retirarDeTodos(yaHablaron(uid))
    for (const para of demas) cuaderno.avisar({ ...dice, id: `${yaHablaron(uid)}${en}-${para}` }, para)
    await campana.tocar([...demas])
  }

  /** Lo que alguien borró entretanto se queda borrado. */
  const con = (cambio: Datos) => (ahora?: Datos) => ahora && { ...ahora, ...cambio }
  const cambiarTodas = (rutas: string[], cambio: Datos) =>
    Object.fromEntries(rutas.map(ruta => [ruta, con(cambio)]))

  return {
    ...conCuenta({
      /** Cómo se llama: se sabe antes de que haga falta. */
      async '/quien-lleva'(_nada, { persona }) {
        return { quien: (await aQuienes(persona.uid))[0] }
      },

      async '/pedir-ayuda'({ hace }, { persona, en }) {
        const { uid: yo } = persona
        const quienes = await aQuienes(yo)
        if (quienes.length === 0) return { quien: undefined, push: false }
        await enOrden(yo, async () => {
          // Lo dicen sus avisos, y no el apunte, que quien pide puede borrar.
          const yaLoTienen = cuaderno
            .losQueEsperan(`${PIDE_HABLAR}${yo}/`)
            .flatMap(({ para, aviso }) => (en - aviso.en < UN_RATO_MS ? para : []))
          const uids = quienes.map(({ uid }) => uid)
          const faltan = uids.filter(uid => !yaLoTienen.includes(uid))
          const suNombre = recortar(nombreBonito(persona.nombre), 40)
          const [apunte, ...comunes] = await Promise.all([
            base.leer(apunteDe(yo)),
            ...faltan.map(uid => conQuienHablar(base, yo, uid, suNombre)),
          ])
          // Antes que los avisos: si falla, quien lo pide otra vez aún los deja, y suena la campana.
          if (faltan.length > 0 || !apunte) await base.escribir({ [apunteDe(yo)]: { a: uids, cuando: en } })
          const espero = enteroDe(hace, UN_ANO_MS)
          const tarde =
            espero > TARDE_MS ? ` (${tiempoRelativo(en - espero, en)}: hasta ahora no tuvo conexión)` : ''
          for (const [puesto, uid] of faltan.entries()) {
            const comun = comunes[puesto]
            const aviso = {
              ...comun,
              id: `${PIDE_HABLAR}${yo}/${en}-${uid}`,
              titulo: `${comun.persona.nombre} necesita hablar contigo`,
              texto: `Tocó «Necesito ayuda ahora»${tarde}. Escríbele o llámale ya, aunque sea una frase.`,
              pidio: en - espero,
              en,
            }
            // Sin `deUnaVez`: lo que se le dice que ya llegó no se pierde con la luz.
            cuaderno.avisar(aviso, uid)
          }
          await campana.tocar(faltan)
        })
        return { quien: quienes[0], push: false }
      },
    }),

    ...soloDueno({
      /**
       * Ya hablaron: se va todo lo que pidió con su nombre hasta el aviso que se tenía delante, también de sus peticiones. Lo
       * que pidiera después sigue esperando.
       */
      async '/ayuda-atendida'(pide, { persona, en }) {
        const uid = textoDe(pide.uid, 128)
        const hasta = enteroDe(pide.en ?? SIEMPRE, SIEMPRE)
        return enOrden(uid, async () => {
          const apunte = /^[^/]+$/.test(uid) ? await base.leer(apunteDe(uid)) : undefined
          if (!apunte) return { peticiones: 0 }
          const avisos = cuaderno.loQuePidio(firmadoPor(uid), hasta)
          const peticiones = new Map<string, Datos>()
          // Sólo éstos: lo que pidió mientras se apuntaba sigue esperando.
          await porPartes(avisos, async parte => {
            const rutas = parte.flatMap(({ aviso }) => {
              const [, peticion] = /^delicada-(\w+)-/.exec(aviso.id) ?? []
              return peticion ? `peticiones/${peticion}` : []
            })
            const leidas = await Promise.all(rutas.map(async ruta => [ruta, await base.leer(ruta)] as const))
            const suyas = leidas.flatMap(([ruta, datos]) => (datos ? ruta : []))
            await base.cambiar(cambiarTodas(suyas, ATENDIDA))
            cuaderno.deUnaVez(() => {
              for (const { aviso } of parte) cuaderno.atendido(aviso.id)
            })
            for (const [ruta, datos] of leidas) if (datos) peticiones.set(ruta, datos)
          })
          await base.cambiar({ [apunteDe(uid)]: con({ cuando: 0 }) })
          await contarQueHablaron(uid, persona.uid, avisos, en)
          const { cuando } = apunte
          atendidas.set(persona.uid, { uid, en, cuando, avisos, peticiones: [...peticiones.keys()] })
          // Las de la reunión privada siguen siendo sólo de quien lleva la aplicación.
          const laLeenOtros = [...peticiones.values()].filter(
            datos => !esPrivada(comunidadDe(peticionDeDoc('', datos).com)),
          )
          return { peticiones: laLeenOtros.length }
        })
      },

      /** Fue sin querer: lo último que dio por atendido vuelve a esperar, como estaba. */
      async '/ayuda-sin-atender'(pide, { persona, en }) {
        await enOrden(textoDe(pide.uid, 128), async () => {
          const ultima = atendidas.get(persona.uid)
          const apunte = ultima && (await base.leer(apunteDe(ultima.uid)))
          if (!ultima || !apunte || ultima.uid !== pide.uid || en - ultima.en > SIN_QUERER_MS)
            throw new Negativa(409, 'tarde', 'Ya no se puede deshacer. Escríbele, y así no se te pasa.')
          atendidas.delete(persona.uid)
          cuaderno.retirarDeTodos(yaHablaron(ultima.uid))
          // Retirar los de antes no ha de llevarse éstos, que recuerdan desde cuándo espera.
          await alDia()
          await porPartes(ultima.avisos, async parte => {
            for (const { para, aviso } of parte) cuaderno.avisar(aviso, para)
          })
          await porPartes(ultima.peticiones, parte => base.cambiar(cambiarTodas(parte, SIN_ATENDER)))
          await base.cambiar({ [apunteDe(ultima.uid)]: con({ cuando: ultima.cuando }) })
          await campana.tocar([...new Set(ultima.avisos.map(({ para }) => para))])
        })
      },
    }),
  }
}
