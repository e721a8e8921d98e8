/*
 * Holds the catalogue of settings as plain data: two that stay in view at the top and seven
 * sections with the rest, each setting joined to the component that paints it and the words that
 * find it. hayDespertador is asked while the module loads, both for two of the summaries and for
 * the filter that turns TODAS into SECCIONES, so the answer holds until the page loads again.
 * buscar.ts builds its index from PRIMEROS and SECCIONES, also once, so what the filter drops
 * can't be found by searching either. PRIMEROS doesn't go through that filter.
 */
import type { ComponentType } from 'react'
import { TarjetaParte } from '../../mantenimiento/despertador/TarjetaParte.tsx'
import { hayDespertador } from '../../rutina/alarmas/despertador.ts'
import { TarjetaDespertador } from '../../rutina/telefono/TarjetaDespertador.tsx'
import { TusDatos } from '../pantallas/conectores/TusDatos.tsx'
import { AcercaDe } from './AcercaDe.tsx'
import { AhorroDatos } from './AhorroDatos.tsx'
import { AvisosYAlarma } from './AvisosYAlarma.tsx'
import { Frases, LetraApp, LetraLectura, Movimiento, Tema } from './aspecto.tsx'
import { CodigoDeSeguridad } from './CodigoDeSeguridad.tsx'
import { ComprobarAlarma } from './comprobar/ComprobarAlarma.tsx'
import { IconoConRacha } from './IconoConRacha.tsx'
import { MensajesPorInternet } from './MensajesPorInternet.tsx'
import { EnElReloj, Nombre, TuActividad } from './personal.tsx'
import { Version } from './Version.tsx'

/** Cada cosa que se ajusta: la pinta la pantalla y la encuentra el buscador. */
export interface Ajuste {
  /**
   * Names the setting and not its section. A search hit carries the whole Ajuste together with the
   * id of the section, so the two ids travel apart; keep this one unique across the catalogue.
   */
  id: string
  /** El nombre que lleva encima, si no lo dice ella misma. */
  etiqueta?: string
  /**
   * It is painted without props, so each component has to fetch its own state, as Nombre does with
   * usarAjustes.
   */
  Contenido: ComponentType
  /** Con qué nombre sale al buscar, y las palabras, sin tildes, con que también se encuentra. */
  busca: [titulo: string, claves: string][]
  /**
   * True for what makes sense only where hayDespertador() holds. Left out, the setting is shown
   * everywhere. It takes effect through the filter on SECCIONES, so on an entry of PRIMEROS it
   * would change nothing here.
   */
  enTelefono?: boolean
}

/**
 * The order of the sections, and of the settings within each, is also the order of the search
 * results, because buscarAjustes filters its index without sorting. Those of PRIMEROS come before
 * them all.
 */
export interface Seccion {
  /**
   * This is what a search hit gives as seccion to say which one to open, so renaming it affects
   * whoever uses that value.
   */
  id: string
  titulo: string
  /**
   * Written by hand, not drawn from ajustes: adding or removing a setting means looking at this
   * text too.
   */
  resumen: string
  ajustes: Ajuste[]
}

/** Lo que está a la vista, encima de las secciones. */
export const PRIMEROS: Ajuste[] = [
  {
    id: 'comprobar',
    Contenido: ComprobarAlarma,
    busca: [['Comprobar la alarma', 'probar alarma suena no sono permiso notificaciones']],
  },
  {
    id: 'version',
    Contenido: Version,
    busca: [['Versión y actualizar', 'version actualizar actualizacion nueva descargar apk']],
  },
]

/**
 * The whole catalogue, before knowing where it runs. Each pair in busca becomes a result of its
 * own: 'codigo' has two, so the code and the fingerprint appear separately but lead to the same
 * setting. An empty busca gives no result: 'copia' is reached through the pair of 'nombre', which
 * lies in the same section and mentions the copy. Title and keys are searched together, and every
 * typed word must appear in them: «sonó alarma» becomes «sono» and «alarma», and finds
 * 'comprobar'.
 */
const TODAS: Seccion[] = [
  {
    id: 'ajustes-alarma',
    titulo: '⏰ alarma y avisos',
    resumen: hayDespertador()
      ? 'Permisos, volumen, posponer y el reloj del móvil'
      : 'Volumen, posponer y margen',
    ajustes: [
      {
        id: 'despertador',
        enTelefono: true,
        Contenido: TarjetaDespertador,
        busca: [
          ['Permisos del despertador', 'permisos bateria despertador xiaomi pantalla bloqueada exactas'],
        ],
      },
      {
        id: 'parte',
        enTelefono: true,
        Contenido: TarjetaParte,
        busca: [['Parte del despertador', 'parte informe fallos alarmas perdidas movil']],
      },
      {
        id: 'avisos',
        Contenido: AvisosYAlarma,
        busca: [['Volumen, posponer y margen', 'volumen sonido posponer minutos margen gracia avisos']],
      },
      {
        id: 'reloj',
        enTelefono: true,
        Contenido: EnElReloj,
        busca: [['Respaldo en el reloj del móvil', 'reloj sistema respaldo madrugada copiar alarmas']],
      },
    ],
  },
  {
    id: 'ajustes-aspecto',
    titulo: '🎨 aspecto',
    resumen: `Tema, letra, frases${hayDespertador() ? ', movimiento y tu racha en el inicio' : ' y movimiento'}`,
    ajustes: [
      {
        id: 'letra-app',
        etiqueta: 'letra de toda la app',
        Contenido: LetraApp,
        busca: [
          [
            'Letra de toda la app (más grande)',
            'letra grande pequena toda app botones textos leer vista mayores',
          ],
        ],
      },
      {
        id: 'letra-lectura',
        etiqueta: 'letra de lectura',
        Contenido: LetraLectura,
        busca: [['Tamaño de la letra', 'letra tamano grande pequena leer vista biblia devocional lectura']],
      },
      {
        id: 'frases',
        etiqueta: 'frases de ánimo',
        Contenido: Frases,
        busca: [['Frases de ánimo', 'frases animo mensajes propias motivacion']],
      },
      {
        id: 'tema',
        Contenido: Tema,
        busca: [
          ['Tema: claro, oscuro, automático', 'tema colores oscuro claro noche automatico fondo vista'],
        ],
      },
      {
        id: 'movimiento',
        etiqueta: 'movimiento',
        Contenido: Movimiento,
        busca: [['Animaciones y campanilla', 'movimiento animaciones campanilla sonido cristal']],
      },
      {
        id: 'icono',
        etiqueta: 'tu racha en la pantalla de inicio',
        enTelefono: true,
        Contenido: IconoConRacha,
        busca: [
          ['Tu racha en la pantalla de inicio', 'icono cara carita widget racha pantalla inicio desaparece'],
        ],
      },
    ],
  },
  {
    id: 'ajustes-datos',
    titulo: '📶 datos y sin conexión',
    resumen: 'Gastar menos datos y leer sin internet',
    ajustes: [
      {
        id: 'ahorro',
        Contenido: AhorroDatos,
        busca: [
          [
            '📶 Ahorro de datos y sin conexión',
            'datos ahorro megas internet sin conexion apagon luz descargar guardar semana',
          ],
        ],
      },
    ],
  },
  {
    id: 'ajustes-actividad',
    titulo: '👥 tu actividad',
    resumen: 'Qué ven tus hermanos en el muro y en tu perfil',
    ajustes: [
      {
        id: 'actividad',
        Contenido: TuActividad,
        busca: [
          [
            '👥 Tu actividad y privacidad',
            'actividad privada privacidad muro hermanos resaltados me gusta insignias compartir ocultar',
          ],
        ],
      },
    ],
  },
  {
    id: 'ajustes-seguridad',
    titulo: '🔒 seguridad y datos',
    resumen: 'Código, huella, copia de tus datos',
    ajustes: [
      {
        id: 'codigo',
        etiqueta: 'código de seguridad',
        Contenido: CodigoDeSeguridad,
        busca: [
          ['Código de seguridad (clave)', 'codigo clave contrasena pin seguridad bloqueo cerradura'],
          ['🫆 Abrir con la huella', 'huella dactilar dedo biometria seguridad desbloquear'],
        ],
      },
      {
        id: 'nombre',
        etiqueta: 'tus datos',
        Contenido: Nombre,
        busca: [['Tus datos: copia, importar, nombre', 'datos copia exportar importar respaldo nombre']],
      },
      { id: 'copia', Contenido: TusDatos, busca: [] },
    ],
  },
  {
    id: 'ajustes-avanzado',
    titulo: '🧪 avanzado',
    resumen: 'Generar mensajes por internet',
    ajustes: [
      {
        id: 'openrouter',
        etiqueta: 'generar mensajes por internet',
        Contenido: MensajesPorInternet,
        busca: [
          ['Mensajes por internet (OpenRouter)', 'openrouter clave modelo internet mensajes ia inteligencia'],
        ],
      },
    ],
  },
  {
    id: 'ajustes-acerca',
    titulo: 'ℹ️ acerca de Pradelo',
    resumen: 'Qué es, de dónde nace y a quién es la gloria',
    ajustes: [
      {
        id: 'acerca',
        Contenido: AcercaDe,
        busca: [['ℹ️ Acerca de Pradelo', 'acerca informacion quien creo fundador historia gloria version']],
      },
    ],
  },
]

/** Lo que vale aquí: lo del teléfono sólo está en un teléfono. */
const aqui = ({ enTelefono }: Ajuste) => !enTelefono || hayDespertador()

/**
 * In a browser 'ajustes-alarma' goes from four settings to one, 'avisos', and 'ajustes-aspecto'
 * from six to five. Sections themselves are never dropped: one made only of phone settings would
 * stay with an empty list, so each needs at least one that works everywhere. The spread makes new
 * section objects and leaves TODAS as it was.
 */
export const SECCIONES = TODAS.map(seccion => ({ ...seccion, ajustes: seccion.ajustes.filter(aqui) }))
