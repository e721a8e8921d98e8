import { createHash, randomUUID } from 'node:crypto'
import { UN_RATO_MS } from '../../../src/comunidad/ayuda/rato.ts'
import { bloqueo } from '../admision.ts'
import { comoMucho } from '../aSuTiempo.ts'
import { type Atiende, conCuenta, soloDueno, type Visita } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { LIMITES } from '../limites.ts'
import { Negativa } from '../negativa.ts'
import { type Aviso, type Cuaderno, YA_HABLARON } from './cuaderno.ts'
import { avisosDeFallos, leerFallos } from './fallos.ts'
import { enteroDe, esReciente, textoDe } from './lectura.ts'
import { type DeDondeSale, leerPanel } from './panel.ts'
import { esDeLoLeido } from './privados.ts'

type DeTodos = '/buzon/registrar' | '/buzon/leer' | '/avisar-dueno'
type DelDueno = '/buzon/enviar' | '/metricas/panel' | '/metricas/buzon'

/** Lo que se le dice a quien avisó de un fallo cuando se decide sobre él. */
const DECIDIDO: Record<string, string | undefined> = {
  nuevo: undefined,
  aprobado: 'Lo hemos visto y vamos a arreglarlo. Gracias por contarlo.',
  resuelto: 'Ya está arreglado. Gracias por contarlo.',
  descartado: 'Lo hemos mirado y por ahora se queda como está. Gracias por contarlo.',
}

/** De cuántas personas que esperan ayuda se avisa por separado; de las demás, en uno que las nombra. */
const ESPERAN = 20

/** Pidió ayuda, y después dijo su edad: se le escribiría donde ya no entra. */
const CUENTA_CERRADA =
  '\n\nDijo que tiene menos de 18, y su cuenta está cerrada: quizá no lea lo que le escribas aquí. Busca hoy a alguien de confianza que le conozca.'

/**
 * Los de quienes piden ayuda: uno por persona, aunque mande cien, y al final los de quien se bloqueó. Si no caben, salen
 * quienes más llevan esperando y quienes acaban de llegar: por muchos que haya, nadie queda sin nombrar.
 */
async function avisosDeQuienEspera(
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer'>,
  uid: string,
): Promise<Aviso[]> {
  const deCadaUno = cuaderno.esperan(uid).map(async ({ de, veces, aviso: { mientras, ...aviso } }) => {
    const [sigue, aparte, esMenor] = await Promise.all([
      !mientras || base.leer(mientras),
      bloqueo(base, uid, aviso.persona?.uid ?? de.slice(de.indexOf(' ') + 1)),
      aviso.persona && base.leer(`menores/${aviso.persona.uid}`),
    ])
    const mas = veces > 1 ? `\n\n… y ${veces - 1} más de la misma persona.` : ''
    const texto = aviso.texto + mas + (esMenor ? CUENTA_CERRADA : '')
    return sigue ? { ...aviso, aparte, tipo: aparte ? 'aviso' : aviso.tipo, texto } : []
  })
  const todos = (await Promise.all(deCadaUno)).flat()
  const suyos = todos.filter(({ aparte }) => !aparte)
  const enOrden = [...suyos, ...todos.filter(({ aparte }) => aparte)]
  const recientes = suyos.length > ESPERAN ? suyos.slice(-ESPERAN / 2) : []
  const delante = [...enOrden.slice(0, ESPERAN - recientes.length), ...recientes]
  const avisos = delante.map(({ aparte: _, ...aviso }) => aviso)
  const detras = enOrden.filter(aviso => !delante.includes(aviso))
  if (detras.length === 0) return avisos

  const nombres = detras.flatMap(({ persona }) => persona?.nombre ?? [])
  const sinNombre = detras.length - nombres.length
  const quienes = [...nombres, ...(sinNombre ? [`sin decir su nombre, ${sinNombre}`] : [])].join(', ')
  const en = Math.max(...detras.map(({ en }) => en))
  const otras = {
    // Cuando llega alguien más vuelve a estar sin leer, y no a cada momento.
    id: `delicadas-${Math.floor(en / UN_RATO_MS)}`,
    tipo: detras.some(({ aparte }) => !aparte) ? 'importante' : 'aviso',
    titulo: `Hay más personas que necesitan compañía: ${detras.length}`,
    texto: `Son: ${quienes}.\n\nSaldrán aquí según atiendas a las primeras. Las peticiones están todas en Juntos, en Oración, arriba del todo.`,
    en,
  }
  return [...avisos, otras]
}

/** El buzón de avisos. `alDia` acaba cuando está avisado todo lo que ya pasó. */
export const peticionesDelBuzon = (
  cuaderno: Cuaderno,
  base: Pick<BaseDelPortero, 'leer' | 'listar' | 'ultimos'>,
  quienEs: (pide: { pase?: unknown }, visita: Visita) => Promise<string>,
  alDia: () => Promise<unknown>,
): Atiende<DeTodos> => ({
  async '/buzon/registrar'(pide, visita) {
    const uid = await quienEs(pide, visita)
    const telefono = {
      marca: textoDe(pide.marca, 40),
      modelo: textoDe(pide.modelo, 60),
      android: textoDe(pide.android, 20),
      version: textoDe(pide.version, 40),
      codigo: enteroDe(pide.codigo, 1_000_000),
    }
    const senas = [textoDe(pide.fcm, 400) || uid || visita.desde, telefono.marca, telefono.modelo]
    const id = createHash('sha256').update(senas.join('|')).digest('base64url')
    cuaderno.deUnaVez(() => {
      cuaderno.apuntarTelefono(id, uid, telefono)
    })
  },

  async '/buzon/leer'(_nada, { persona, esDueno }) {
    const uid = persona?.uid ?? ''
    // Si falta alguien que necesita compañía, se sabrá con la campana.
    await comoMucho(LIMITES.alDiaMs, alDia())
    const lleva = await esDueno()
    const [esperan, fallos, mensajes] = await Promise.all([
      // A quien dejó de llevar la aplicación ya no se le dice quién necesita compañía.
      lleva ? avisosDeQuienEspera(cuaderno, base, uid) : [],
      lleva ? leerFallos(base, cuaderno).then(avisosDeFallos) : [],
      Promise.all(
        cuaderno.avisosPara(uid).map(async ({ mientras, ...mensaje }) => {
          const [leido, sigue] = await Promise.all([
            esDeLoLeido(base, mensaje.id, uid),
            !mientras || base.leer(mientras),
          ])
          return leido || !sigue || (!lleva && mensaje.id.startsWith(YA_HABLARON)) ? [] : mensaje
        }),
      ),
    ])
    // Sin avisos al teléfono, los mensajes se ven al abrir la aplicación: que no se prometa otra cosa.
    const enOrden = [...fallos, ...mensajes.flat()].sort((a, b) => b.en - a.en)
    return { mensajes: [...esperan, ...enOrden], push: false }
  },

  ...conCuenta({
    /** Alguien pidió que le devuelvan sus días: lo sabe quien decide. Quién y qué pide sale de la base. */
    async '/avisar-dueno'({ com, alarma }, { persona, en }) {
      const que = alarma ? `alarma_${textoDe(alarma, 40)}` : textoDe(com, 10)
      const id = `${persona.uid}_${que}`
      const solicitud = /^\w+$/.test(que) ? await base.leer(`solicitudesRacha/${id}`) : undefined
      if (solicitud?.estado !== 'pendiente')
        throw new Negativa(404, 'no-existe', 'Esa solicitud ya no espera.')
      const aviso = {
        id: `racha-${id}-${solicitud.cuando}`,
        tipo: 'aviso',
        titulo: `${textoDe(solicitud.nombre, 40)} pide que le restauren su racha`,
        texto: 'Decides tú, en Juntos → ⚙ → Restaurar rachas.',
        en,
      }
      const moderadores = await base.listar('moderadores')
      cuaderno.deUnaVez(() => {
        for (const { id, datos } of moderadores) if (datos.dueno === true) cuaderno.avisar(aviso, id)
      })
    },
  }),
})

/** Lo que sólo ve y hace quien lleva la aplicación. */
export const peticionesDelDueno = (
  deDondeSale: DeDondeSale,
  alConsultar: () => Promise<unknown>,
): Atiende<DelDueno> => {
  const { cuaderno, base } = deDondeSale
  return soloDueno({
    async '/buzon/enviar'(pide, { en }) {
      const titulo = textoDe(pide.titulo, 80)
      const texto = textoDe(pide.texto, 1500)
      if (!titulo || !texto) throw new Negativa(400, 'vacio', 'Faltan el título o el mensaje.')
      const tipo = pide.importante === true ? 'importante' : 'aviso'
      cuaderno.deUnaVez(() => {
        cuaderno.avisar({ id: randomUUID(), tipo, titulo, texto, en })
      })
      return { push: false }
    },

    async '/metricas/panel'({ dia }) {
      if (dia !== undefined && !esReciente(dia, 60))
        throw new Negativa(400, 'dia-invalido', 'De ese día no hay reporte.')
      await alConsultar()
      return leerPanel(deDondeSale, dia as string | undefined)
    },

    async '/metricas/buzon'(pide, { en }) {
      const id = textoDe(pide.id, 60)
      const estado = textoDe(pide.estado, 20)
      if (!Object.hasOwn(DECIDIDO, estado))
        throw new Negativa(400, 'no-vale', 'Eso no se puede decidir de un aviso.')
      const fallo = (await leerFallos(base, cuaderno)).find(fallo => fallo.id === id)
      if (!fallo) throw new Negativa(404, 'no-existe', 'Ese aviso ya no está.')
      const texto = DECIDIDO[estado]
      cuaderno.deUnaVez(() => {
        cuaderno.apuntarReporte({ ...fallo, estado })
        cuaderno.marcarReporte(id, estado)
        if (!fallo.uid) return
        // Lo que se le dijo antes ya no es verdad. Con otro `id`, lo nuevo está sin leer.
        const aviso = `reporte-${id}`
        cuaderno.retirarAvisos(aviso, fallo.uid)
        if (texto)
          cuaderno.avisar(
            { id: `${aviso}-${estado}`, tipo: 'aviso', titulo: 'Sobre el fallo que contaste', texto, en },
            fallo.uid,
          )
      })
    },
  })
}
