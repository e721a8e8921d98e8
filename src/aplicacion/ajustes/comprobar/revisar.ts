/*
 * Turns one measurement into a list of checks and sums that list up in a line, without reading the
 * clock or the browser itself. The next alarm comes first; then the path splits, with the phone
 * adding only what is wrong and the browser page adding its sound, permission and installation
 * whether right or wrong. resumirRevision expects the list made from the same Medido, since it
 * counts the failures in one and names the alarm from the other.
 */
import type { EstadoDespertador } from '../../../rutina/alarmas/despertador.ts'
import { type Disparo, diaDeAlarma } from '../../../rutina/alarmas/porSonar.ts'
import { comprobaciones } from '../../../rutina/telefono/estado.ts'
import { enHorasYMinutos } from '../../../shell/cuentaAtras.ts'
import { apartarSigno } from '../../../shell/kit/signo.ts'
import { horaDe } from '../../../shell/minutos.ts'

/**
 * 'no-soportado' joins the browser's three values, and PERMISOS must have a text for each of the
 * four.
 */
export type Permiso = NotificationPermission | 'no-soportado'

/** Lo que se acaba de medir. Lo que aún no se sabe no está. */
export interface Medido {
  ahora: Date
  /** Lo primero que sonará. */
  proxima: Disparo | null
  volumen: number
  /** Lo que dice el despertador del teléfono, que suena con la aplicación cerrada. */
  telefono?: EstadoDespertador | null
  /** En un navegador suena la propia página. */
  pagina?: {
    permiso: Permiso
    instalada: boolean
    /**
     * Undefined means not known yet: no sound row is added, so it doesn't count as a failure.
     */
    seOye?: boolean
  }
}

export interface Comprobacion {
  /**
   * FilaComprobacion looks at it to offer a button; a check with nothing to offer can go without.
   */
  id?: 'proxima' | 'silencio' | 'sonido' | 'permiso' | 'instalada'
  bien: boolean
  titulo: string
  detalle: string
}

export function revisar({ ahora, proxima, volumen, telefono, pagina }: Medido): Comprobacion[] {
  const lista: Comprobacion[] = [
    {
      id: 'proxima',
      bien: proxima !== null,
      titulo: proxima ? 'Hay un aviso programado' : 'Ningún aviso programado',
      detalle: proxima
        ? `${queYCuando(proxima, ahora)}${cuantoFalta(proxima.momento - ahora.getTime())}`
        : 'Hoy ya no queda ninguno. Añade una tarea con hora desde la pantalla Hoy.',
    },
  ]
  // Lo que está bien ya lo cuenta la tarjeta del despertador, que está debajo.
  if (telefono) lista.push(...loQueLaCalla(telefono), ...comprobaciones(telefono).filter(({ bien }) => !bien))
  // Strictly null, the phone that gave no answer. Undefined is still being asked, and must not
  // raise this warning while it loads.
  if (!pagina && telefono === null)
    lista.push({
      bien: false,
      titulo: 'El despertador del móvil no contesta',
      detalle: 'Mientras siga así, las alarmas sólo suenan con Pradelo abierto.',
    })
  // From here on everything concerns a page that has to sound by itself, so the phone's list ends
  // here.
  if (!pagina) return lista
  const { permiso, instalada, seOye } = pagina
  // Volume goes before seOye: at zero nothing is heard even if the page is allowed to sound.
  // Either way there is at most one 'sonido' row.
  if (volumen === 0)
    lista.push({ id: 'sonido', bien: false, titulo: 'Se oye', detalle: 'No: el volumen está a cero.' })
  else if (seOye !== undefined)
    lista.push({
      id: 'sonido',
      bien: seOye,
      titulo: 'Se oye',
      detalle: seOye ? 'Esta página puede sonar.' : 'Todavía no: toca la pantalla y podrá.',
    })
  // A denied permission is undone in different places: in a tab the text points to the browser's
  // permissions for the page, and once installed PERMISOS sends to the system settings.
  lista.push(
    {
      id: 'permiso',
      bien: permiso === 'granted',
      titulo: 'Permiso de notificaciones',
      detalle:
        permiso === 'denied' && !instalada
          ? 'Bloqueado. Actívalo en los permisos que el navegador da a esta página.'
          : PERMISOS[permiso],
    },
    {
      id: 'instalada',
      bien: instalada,
      titulo: 'App instalada',
      detalle: instalada
        ? 'Abierta desde el icono.'
        : 'Estás en el navegador. Instalada se abre de un toque, también sin conexión.',
    },
  )
  return lista
}

/** Con todos los permisos dados, tampoco sonaría. */
function loQueLaCalla({ filtroNoMolestar, inicioAutomatico }: EstadoDespertador): Comprobacion[] {
  // The two conditions are independent, so this gives zero, one or two rows. Any value other than
  // the two literals compared adds nothing.
  const lista: Comprobacion[] = []
  if (filtroNoMolestar === 'SILENCIO TOTAL')
    lista.push({
      id: 'silencio',
      bien: false,
      titulo: 'No molestar deja pasar las alarmas',
      detalle: 'No. Está en silencio total, y no puede sonar ninguna. Cámbialo antes de dormir.',
    })
  if (inicioAutomatico === 'NO')
    lista.push({
      bien: false,
      titulo: 'Puede arrancar de madrugada',
      detalle:
        'No. A tu móvil le falta el «inicio automático» de Pradelo. Actívalo abajo, en «alarma y avisos».',
    })
  return lista
}

const PERMISOS: Record<Permiso, string> = {
  granted: 'Concedido.',
  denied: 'Bloqueado. Actívalo en los ajustes del sistema para esta app.',
  default: 'Sin conceder: la alarma sonará, pero no te avisará fuera de esta página.',
  'no-soportado': 'Este navegador no las admite.',
}

/** «Todo en orden» no basta en un navegador: ahí nada suena con la página cerrada. */
export function resumirRevision(lista: Comprobacion[], { proxima, ahora, pagina }: Medido): string {
  const faltan = lista.filter(({ bien }) => !bien).length
  if (faltan === 1) return 'Una cosa por revisar'
  // A null proxima already counts as one failure in revisar, so the second test mainly assures the
  // type for the line below.
  if (faltan > 1 || !proxima) return `${faltan} cosas por revisar`
  // A page in a plain tab fails 'instalada', so it gets «Una cosa por revisar» even with all the
  // rest right. The words about the screen are therefore for the installed page.
  return `✓ Todo en orden · ${queYCuando(proxima, ahora)}${pagina ? ', con la pantalla encendida' : ''}`
}

/** «Orar» a las 05:00, con el día si no es hoy. */
function queYCuando({ suceso, momento }: Disparo, ahora: Date): string {
  const cuando = new Date(momento)
  const dia = diaDeAlarma(cuando, ahora)
  return `«${apartarSigno(suceso.nombre)[1]}» ${dia === 'hoy' ? '' : `${dia} `}a las ${horaDe(cuando)}`
}

function cuantoFalta(ms: number): string {
  // Rounded down: 59 seconds give 0 and read «ahora mismo», 90 seconds give 1. From 1440 minutes
  // on nothing is added, as queYCuando already names the day when it isn't today.
  const minutos = Math.floor(ms / 60_000)
  if (minutos >= 24 * 60) return ''
  return minutos === 0 ? ' · ahora mismo' : ` · dentro de ${enHorasYMinutos(minutos)}`
}
