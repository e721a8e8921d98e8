/*
 * Builds the section of one panel view for export: a heading, an emoji and a list of blocks. The
 * view id looks up a builder in a table, and that builder turns the panel data and options into
 * blocks. Views with a screen of their own get a fixed one-line note instead, so the data is
 * ignored for them. The result is plain data with no drawing, so the text message and the PDF can
 * start from the same blocks.
 */
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { fechaLargaDelDia } from '../cifras/formatos.ts'
import { type IdVista, VISTAS_PANEL } from '../cifras/vistas.ts'
import type { BloqueInforme, OpcionesInforme, SeccionInforme } from './bloques.ts'
import { informeBuzon, informePreguntas } from './buzon.ts'
import { informeContenido } from './contenido.ts'
import { informeCrecer } from './crecer.ts'
import { informeDia } from './dia.ts'
import { informeHerramientas } from './herramientas.ts'
import { informeMovimiento } from './movimiento.ts'
import { informePersonas } from './personas.ts'
import { informeProyeccion } from './proyeccion.ts'
import { informeResumen } from './resumen.ts'
import { informeRuta } from './ruta.ts'
import { informeSuscripciones } from './suscripciones.ts'
import { informeVoz } from './voz.ts'

type Informe = (datos: DatosPanel, opciones: OpcionesInforme) => BloqueInforme[]

/** Lo que tiene su propia pantalla en el panel no se cuenta aquí: se dice dónde está. */
const esta = (texto: string) => (): BloqueInforme[] => [{ t: 'nota', texto }]

/**
 * The Record type makes the compiler demand an entry for each IdVista, so a new view cannot be
 * added without deciding here what its report says.
 */
const INFORMES: Record<IdVista, Informe> = {
  devocionales: esta('Los devocionales preparados se ven en el panel, en «📖 Devocionales».'),
  motivos: esta('Los motivos de oración se ven en el panel, en «🙏 Motivos».'),
  biblioteca: esta('Los archivos de Drive se ven en el panel, en «📚 Biblioteca».'),
  llamada: esta('Quién quiere la llamada de las 5 a. m. se ve en el panel, en «🔔 Llamada 5 a. m.».'),
  moderadores: esta('Los moderadores y sus permisos se ven en el panel, en «🛡️ Moderadores».'),
  escuela: esta(
    'Lo denunciado y lo borrado en la Escuela se ve en el panel, en «🎓 Comentarios de la Escuela».',
  ),
  resumen: informeResumen,
  voz: informeVoz,
  dia: informeDia,
  respuestas: esta('Las respuestas propuestas se ven en el panel, en «📨 Por responder».'),
  movimiento: informeMovimiento,
  buzon: informeBuzon,
  ruta: informeRuta,
  contenido: informeContenido,
  herramientas: informeHerramientas,
  suscripciones: informeSuscripciones,
  versiones: esta('Las versiones de cada persona se ven en el panel, en «📲 Versiones».'),
  compartidas: esta('Las alarmas compartidas se ven en el panel, en «⏰ Compartidas».'),
  preguntas: informePreguntas,
  personas: informePersonas,
  crecer: informeCrecer,
  proyeccion: informeProyeccion,
}

/** Lo que se cuenta en una vista del panel, y lo que se lleva quien la exporta. */
export function informeDeVista(
  vista: IdVista,
  datos: DatosPanel,
  opciones: OpcionesInforme = {},
): SeccionInforme {
  // The `!` relies on VISTAS_PANEL listing each IdVista; an id without an entry would throw on
  // this destructuring.
  const { emoji, titulo } = VISTAS_PANEL.find(({ id }) => id === vista)!
  // Holds only the headings that differ from the panel's own title. Without a reporteDia the `dia`
  // entry is empty, and the `??` below falls back to the title from VISTAS_PANEL.
  const titulos: Partial<Record<IdVista, string>> = {
    dia: datos.reporteDia && `Reporte del ${fechaLargaDelDia(datos.reporteDia.dia)}`,
    resumen: 'Resumen de hoy',
    proyeccion: 'Proyección de consumo',
  }
  return {
    id: vista,
    titulo: titulos[vista] ?? titulo,
    emoji,
    bloques: INFORMES[vista](datos, opciones),
  }
}
