/*
 * Holds the ways of inviting someone to the app: the words each one shows and the action that
 * sends it. Most actions pick a text or a picture at random, add the signature and pass on what
 * the share function returns. The QR code and the video open a layer instead and give undefined.
 * Campaign pictures and phrase banks are imported inside the actions, when one of them needs them.
 */
import AlarmClock from 'lucide-react/icons/alarm-clock'
import BookOpen from 'lucide-react/icons/book-open'
import Clapperboard from 'lucide-react/icons/clapperboard'
import Image from 'lucide-react/icons/image'
import Mail from 'lucide-react/icons/mail'
import QrCode from 'lucide-react/icons/qr-code'
import Sparkles from 'lucide-react/icons/sparkles'
import type { ComponentType } from 'react'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { CITADOS as UNIDAD } from '../../personas/compartidas/citados.ts'
import { compartirFrase } from '../../shell/compartir/compartir.ts'
import { conFirma } from '../../shell/compartir/firma.ts'
import { compartirImagen } from '../../shell/compartir/imagen.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { CITADOS } from './citados.ts'

/** Lo que pasó con lo que se quiso mandar; sin nada que decir, se abrió otra cosa. */
export type Envio = 'compartido' | 'copiado' | 'descarga' | 'fallo' | undefined

/**
 * The list MANERAS holds six of these ids; 'video' belongs to UN_VIDEO, which is kept apart so
 * that the daily turn can be counted without it.
 */
export interface Manera {
  id: 'imagen' | 'invitacion' | 'versiculo' | 'frase' | 'orar' | 'qr' | 'video'
  icono: ComponentType
  titulo: string
  detalle: string
  /** Lo que dice el botón el día que le toca. */
  boton: string
  /**
   * No action here catches errors, so an import that fails rejects the promise instead of giving
   * 'fallo'; whoever calls it must be ready for both.
   */
  enviar: () => Promise<Envio>
}

/**
 * Math.random stays below 1, so the index never reaches the length: with 3 elements and 0.99, 2.97
 * is cut to 2. The list must have at least one element, or the result is undefined in spite of the
 * type.
 */
const alAzar = <T>(lista: readonly T[]): T => lista[Math.floor(Math.random() * lista.length)]

const INVITACIONES = [
  'Hola 💛 Te comparto una app que me está ayudando mucho: Pradelo. Me despierta para orar, me recuerda leer la Biblia y me tiene más ordenado en el día. Es gratis. Me encantaría que la usáramos juntos 🙏',
  'Encontré una app cristiana para la disciplina: alarmas de oración, lectura de la Biblia en voz alta, rachas y hasta alarmas compartidas con hermanos. Pensé en ti 💛',
  'Hermano(a), ¿oramos juntos? En Pradelo podemos poner una alarma compartida y nos suena a los dos a la misma hora. Descárgala y te invito 🙏',
]

/** Sólo donde se puede tener la aplicación del teléfono: en un navegador, cerrado no suena. */
const DESPIERTA = [
  '¿Te cuesta levantarte a orar? A mí me pasaba. Ahora uso Pradelo: alarmas que suenan de verdad, la Biblia completa y devocionales con hermanos. Pruébala, es gratis 🙌',
  'Te invito a algo que me cambió las mañanas: orar con hermanos a las 5 a. m. desde Pradelo. Te suena como una llamada y entras con un toque. ¿Te animas? 🌅',
]
/**
 * Worked out on each call, not once at load. It gives five texts where the phone app can be had
 * and three elsewhere, so any one of them comes up one time in five or one in three.
 */
const invitaciones = () =>
  enTelefono() || configuracion.fichaPlay ? [...INVITACIONES, ...DESPIERTA] : INVITACIONES

/**
 * The first quote for prayer, taken once when the module loads. Its text is read right below, so
 * that list can't be left empty: the module would fail to load.
 */
const [DOS] = CITADOS.orar
const PARA_ORAR = [
  `¿Te unes a orar conmigo cada mañana? 🙏 Con Pradelo nos suena la alarma a la misma hora y vemos quién cumplió. «${DOS.texto}» (${DOS.fuente}).`,
  'Te invito a leer la Biblia conmigo un capítulo al día. Pradelo nos lo recuerda a los dos y nos lleva la racha 📖🔥',
]

/** Una lámina de la campaña que pueda ir en un estado: de esas categorías, si hay. */
async function alguna(categorias: string[]) {
  // Imported here so that loading the list of ways doesn't bring in the campaign panel as well.
  const { leerCatalogo, traerLamina } = await import('../../paneles/campana/sitio.ts')
  const valen = (await leerCatalogo()).piezas.filter(({ redes }) => redes?.estado)
  // An empty list of categories matches nothing, so the choice falls back to every picture valid
  // for a status; that is how 'imagen' asks for any of them. With two categories, a single match
  // in either is enough to leave the rest out.
  const suyas = valen.filter(({ categoria }) => categorias.includes(categoria))
  const pieza = alAzar(suyas.length ? suyas : valen)
  return { pieza, imagen: await traerLamina(pieza.id, 'historia') }
}

/**
 * Both invitations go through here: the categories choose the picture and the text becomes its
 * signed caption. The two are picked separately, so any text may go with any picture of those
 * categories.
 */
const invitar = async (categorias: string[], texto: string): Promise<Envio> =>
  compartirImagen(
    (await alguna(categorias)).imagen,
    'pradelo-invitacion.jpg',
    'Invitar a Pradelo',
    conFirma(texto),
  )

/** Su orden decide cuál se propone cada día. */
export const MANERAS: Manera[] = [
  {
    id: 'imagen',
    icono: Image,
    titulo: 'Una imagen',
    detalle: 'Para tu estado de WhatsApp',
    boton: 'Compartir una imagen',
    // Caption and file name come from the same piece as the picture, so they match it.
    async enviar() {
      const { imagen, pieza } = await alguna([])
      const texto = conFirma(pieza.organico)
      return compartirImagen(imagen, `pradelo-${pieza.id}.jpg`, 'Compartir la imagen', texto)
    },
  },
  {
    id: 'invitacion',
    icono: Mail,
    titulo: 'Una invitación',
    detalle: 'Directa, de tu parte',
    boton: 'Enviar una invitación',
    // The text is drawn on each press, so sending twice may give two different ones.
    enviar: () => invitar(['beneficios', 'comunidad'], alAzar(invitaciones())),
  },
  {
    id: 'versiculo',
    icono: BookOpen,
    titulo: 'Un versículo',
    detalle: 'En imagen, listo para enviar',
    boton: 'Compartir un versículo',
    // Both lists are joined before drawing, so every entry has the same chance whichever list it
    // comes from. The name of the Bible version goes in the picture, next to the reference; the
    // caption carries the reference alone.
    async enviar() {
      const { dibujarVersiculo } = await import('../../shell/compartir/imagen.ts')
      const { texto, fuente } = alAzar([...CITADOS.compartir, ...UNIDAD.unidad])
      const imagen = await dibujarVersiculo(texto, `${fuente} (${VERSIONES.rv1909.nombre})`, { noche: true })
      const pie = conFirma(`Te comparto esta palabra 💛 ${fuente}`)
      return compartirImagen(imagen, 'pradelo-versiculo.jpg', 'Compartir el versículo', pie)
    },
  },
  {
    id: 'frase',
    icono: Sparkles,
    titulo: 'Una frase',
    detalle: 'Para animar a alguien hoy',
    boton: 'Compartir una frase',
    // The banks are joined first, so the longer one comes up more often.
    async enviar() {
      const { FRASES_EMPUJE, FRASES_VICTORIA } = await import('../../rutina/frases/bancos.ts')
      return compartirFrase(alAzar([...FRASES_VICTORIA, ...FRASES_EMPUJE]))
    },
  },
  {
    id: 'orar',
    icono: AlarmClock,
    titulo: 'Invitar a orar',
    detalle: 'A una hora, juntos',
    boton: 'Invitar a alguien a orar',
    enviar: () => invitar(['oracion', 'comunidad'], alAzar(PARA_ORAR)),
  },
  {
    id: 'qr',
    icono: QrCode,
    titulo: 'Código QR',
    detalle: 'O la app sin internet',
    boton: 'Enseñar el código QR',
    // Resolves without waiting for what the person does in the layer.
    async enviar() {
      abrirCapa('compartirApp', true)
      return undefined
    },
  },
]

/** La última, cuando hay alguno. */
export const UN_VIDEO: Manera = {
  id: 'video',
  icono: Clapperboard,
  titulo: 'Un vídeo',
  detalle: 'De la Escuela o un tutorial, listo para tu Estado',
  boton: 'Compartir un vídeo',
  // As with the QR code, what is shared from the layer afterwards is not reported through this
  // promise.
  async enviar() {
    abrirCapa('videos', true)
    return undefined
  },
}
