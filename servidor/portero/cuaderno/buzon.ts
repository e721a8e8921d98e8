import { createHash, randomUUID } from 'node:crypto'
import { UN_RATO_MS } from '../../../src/comunidad/ayuda/rato.ts'
import type { Base } from '../../tipos.ts'
import { bloqueo } from '../admision.ts'
import { Negativa } from '../negativa.ts'
import type { Visita } from '../portero.ts'
import type { Aviso, Cuaderno } from './cuaderno.ts'
import { avisosDeFallos, leerFallos } from './fallos.ts'
import { enteroDe, textoDe } from './lectura.ts'
import { leerPanel } from './panel.ts'
import { esDeLoLeido } from './privados.ts'

type Cuerpo = Record<string, unknown>

/** Lo que se le dice a quien avisó de un fallo cuando se decide sobre él. */
const DECIDIDO: Record<string, string | undefined> = {
  nuevo: undefined,
  aprobado: 'Lo hemos visto y vamos a arreglarlo. Gracias por contarlo.',
  resuelto: 'Ya está arreglado. Gracias por contarlo.',
  descartado: 'Lo hemos mirado y por ahora se queda como está. Gracias por contarlo.',
}

/** De cuántas personas que esperan ayuda se avisa por separado; de las demás, en uno que las nombra. */
const ESPERAN = 20

/**
 * Los de quienes piden ayuda: uno por persona, aunque mande cien, y al final los de quien se bloqueó. Si no caben, salen
 * quienes más llevan esperando y quienes acaban de llegar: por muchos que haya, nadie queda sin nombrar.
 */
function avisosDeQuienEspera(cuaderno: Cuaderno, base: Pick<Base, 'leer'>, uid: string): Aviso[] {
  const todos = cuaderno
    .esperan(uid)
    .filter(({ aviso }) => !aviso.mientras || base.leer(aviso.mientras))
    .map(({ de, veces, aviso: { mientras: _, ...aviso } }) => {
      const aparte = bloqueo(base, uid, aviso.persona?.uid ?? de.slice(de.indexOf(' ') + 1))
      const mas = veces > 1 ? `\n\n… y ${veces - 1} más de la misma persona.` : ''
      return { ...aviso, aparte, tipo: aparte ? 'aviso' : aviso.tipo, texto: aviso.texto + mas }
    })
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

/** El buzón de avisos, y lo que sólo ve quien lleva la aplicación. */
export function peticionesDelBuzon(
  cuaderno: Cuaderno,
  base: Pick<Base, 'leer' | 'listar' | 'ultimos'>,
  quienEs: (cuerpo: Cuerpo, visita: Visita) => string,
  alConsultar: () => void,
) {
  const esDueno = ({ persona }: Visita) =>
    persona !== undefined && base.leer(`moderadores/${persona.uid}`)?.dueno === true

  function soloDueno(visita: Visita) {
    if (!esDueno(visita))
      throw new Negativa(403, 'solo-dueno', 'Sólo puede hacerlo quien lleva la aplicación.')
  }

  return {
    '/buzon/registrar'(cuerpo: Cuerpo, _llegada: number, visita: Visita) {
      const uid = quienEs(cuerpo, visita)
      const telefono = {
        marca: textoDe(cuerpo.marca, 40),
        modelo: textoDe(cuerpo.modelo, 60),
        android: textoDe(cuerpo.android, 20),
        version: textoDe(cuerpo.version, 40),
        codigo: enteroDe(cuerpo.codigo, 1_000_000),
      }
      const senas = [textoDe(cuerpo.fcm, 400) || uid || visita.desde, telefono.marca, telefono.modelo]
      const id = createHash('sha256').update(senas.join('|')).digest('base64url')
      cuaderno.apuntarTelefono(id, uid, telefono)
      return {}
    },

    '/buzon/leer'(_cuerpo: Cuerpo, _llegada: number, visita: Visita) {
      const uid = visita.persona?.uid ?? ''
      const mensajes = cuaderno
        .avisosPara(uid)
        .filter(({ id, mientras }) => !esDeLoLeido(base, id, uid) && (!mientras || base.leer(mientras)))
        .map(({ mientras: _, ...mensaje }) => mensaje)
      const fallos = esDueno(visita) ? avisosDeFallos(leerFallos(base, cuaderno)) : []
      // Sin avisos al teléfono, los mensajes se ven al abrir la aplicación: que no se prometa otra cosa.
      const alDia = [...fallos, ...mensajes].sort((a, b) => b.en - a.en)
      return { mensajes: [...avisosDeQuienEspera(cuaderno, base, uid), ...alDia], push: false }
    },

    /** Alguien pidió que le devuelvan sus días: lo sabe quien decide. Quién y qué pide sale de la base. */
    '/avisar-dueno'({ com, alarma }: Cuerpo, en: number, { persona }: Visita) {
      const que = alarma ? `alarma_${textoDe(alarma, 40)}` : textoDe(com, 10)
      const id = `${persona?.uid}_${que}`
      const solicitud = /^\w+$/.test(que) ? base.leer(`solicitudesRacha/${id}`) : undefined
      if (!persona || solicitud?.estado !== 'pendiente')
        throw new Negativa(404, 'no-existe', 'Esa solicitud ya no espera.')
      const aviso = {
        id: `racha-${id}-${solicitud.cuando}`,
        tipo: 'aviso',
        titulo: `${textoDe(solicitud.nombre, 40)} pide que le restauren su racha`,
        texto: 'Decides tú, en Juntos → ⚙ → Restaurar rachas.',
        en,
      }
      for (const { id, datos } of base.listar('moderadores'))
        if (datos.dueno === true) cuaderno.avisar(aviso, id)
      return {}
    },

    '/buzon/enviar'(cuerpo: Cuerpo, en: number, visita: Visita) {
      soloDueno(visita)
      const titulo = textoDe(cuerpo.titulo, 80)
      const texto = textoDe(cuerpo.texto, 1500)
      if (!titulo || !texto) throw new Negativa(400, 'vacio', 'Faltan el título o el mensaje.')
      const tipo = cuerpo.importante === true ? 'importante' : 'aviso'
      cuaderno.avisar({ id: randomUUID(), tipo, titulo, texto, en })
      return { push: false }
    },

    '/metricas/panel'({ dia }: Cuerpo, _llegada: number, visita: Visita) {
      soloDueno(visita)
      alConsultar()
      return leerPanel(cuaderno, base, textoDe(dia, 10))
    },

    '/metricas/buzon'(cuerpo: Cuerpo, en: number, visita: Visita) {
      soloDueno(visita)
      const id = textoDe(cuerpo.id, 60)
      const estado = textoDe(cuerpo.estado, 20)
      const fallo = leerFallos(base, cuaderno).find(fallo => fallo.id === id)
      if (!fallo || !Object.hasOwn(DECIDIDO, estado))
        throw new Negativa(404, 'no-existe', 'Ese aviso ya no está.')
      cuaderno.apuntarReporte({ ...fallo, estado })
      cuaderno.marcarReporte(id, estado)
      const texto = DECIDIDO[estado]
      if (texto && fallo.uid)
        cuaderno.avisar(
          { id: `reporte-${id}`, tipo: 'aviso', titulo: 'Sobre el fallo que contaste', texto, en },
          fallo.uid,
        )
      return {}
    },
  }
}
