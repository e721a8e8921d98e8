import { nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import {
  type AvisoLocal,
  avisosPendientes,
  CON_GEMA,
  cancelarAvisos,
  crearCanal,
  esAppNativa,
  programarAvisos,
} from '../../rutina/telefono/avisos.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { horaEnZona, miZona, momentoEnZona } from '../../shell/zonas.ts'
import { soyMiembroDe } from '../comunidades/membresia.ts'
import { avisoDelDia, type CitaVigilia, diasDeRecordatorio, proximasVigilias, VIGILIA } from './calendario.ts'

/** Lo que el teléfono recuerda de las vigilias, aunque Pradelo esté cerrada: a los de la comunidad y a quien se inscribió. */

const BASE_AVISOS_VIGILIA = 890_000
const ULTIMO = 890_099
const DE_LA_HORA_ANTES = 19
const HORA_MS = 3_600_000
/** Para lo que falta menos ya no da tiempo. */
const PRONTO_MS = 60_000
const CLAVE_VIGILIAS_PROGRAMADAS = 'pradelo.vigilias.programadas'

/** Dos vigilias seguidas nunca comparten número. */
const idDe = ({ n }: CitaVigilia, cual: number) => BASE_AVISOS_VIGILIA + (n % 5) * 20 + cual

interface Recordatorio {
  id: number
  title: string
  body: string
  en: number
}

/** Cada mañana de esa semana, y una hora antes: en el reloj de quien lo recibe, que a nadie despierta de noche. */
export function recordatoriosDe(vigilia: CitaVigilia, zona: string): Recordatorio[] {
  const diarios = diasDeRecordatorio(vigilia).map((dia, puesto) => {
    const { titulo, cuerpo } = avisoDelDia(vigilia, dia, zona)
    const en = momentoEnZona(VIGILIA.horaRecordatorio, zona, mediodiaEn(dia, zona))
    return { id: idDe(vigilia, 2 * puesto), title: titulo, body: cuerpo, en }
  })
  const deLaHoraAntes = {
    id: idDe(vigilia, DE_LA_HORA_ANTES),
    title: '🔥 La vigilia empieza en una hora',
    body: `A las ${horaDicha(vigilia.inicio, zona)}, en la sala de Oración y ayuno.`,
    en: vigilia.inicio - HORA_MS,
  }
  // Donde es de mañana, ese día a las nueve ya habría empezado.
  return [...diarios.filter(({ en }) => en < deLaHoraAntes.en), deLaHoraAntes]
}

/** El momento en que allí es mediodía ese día: Greenwich y Auckland pueden estar en días distintos. */
const mediodiaEn = (dia: string, zona: string) => {
  const mediodia = Date.parse(`${dia}T12:00Z`)
  const desfase = Date.parse(`${new Date(mediodia).toLocaleString('sv', { timeZone: zona })}Z`) - mediodia
  return new Date(mediodia - desfase)
}

const horaDicha = (momento: number, zona: string) =>
  horaEnZona(momento, zona) === VIGILIA.hora ? '9:00 p. m.' : horaEnZona(momento, zona)

/** Una vez al día, o siempre que cambie a qué voy. Si no se puede, se intenta la próxima vez. */
export async function programarRecordatoriosDeVigilia(forzar = false) {
  const hoy = claveDeFecha(new Date())
  if (!esAppNativa() || (!forzar && leerLocal(CLAVE_VIGILIAS_PROGRAMADAS) === hoy)) return
  await enSilencio(programar(hoy), 'recordatorios')
}

async function programar(hoy: string) {
  const uid = await miUid()
  if (!uid) return
  const { bd, doc, getDoc } = await nube()
  const vigilias = proximasVigilias(Date.now(), 2)
  const [esParte, ...apuntado] = await Promise.all([
    soyMiembroDe(VIGILIA.com),
    ...vigilias.map(({ id }) =>
      getDoc(doc(bd, 'vigilias', id)).then(
        ficha => uid in Object(ficha.get('van')),
        () => false,
      ),
    ),
  ])
  const avisos = vigilias
    .filter((_, i) => esParte || apuntado[i])
    .flatMap(vigilia => recordatoriosDe(vigilia, miZona()))
    .filter(({ en }) => en > Date.now() + PRONTO_MS)
    .map(
      ({ en, ...aviso }): AvisoLocal => ({
        ...aviso,
        channelId: 'eventos',
        schedule: { at: new Date(en), allowWhileIdle: true },
        ...CON_GEMA,
      }),
    )
  await crearCanal({
    id: 'eventos',
    name: 'Eventos de la comunidad',
    description: 'Un día y una hora antes de los eventos a los que vas',
    importance: 4,
  })
  const sobran = (await avisosPendientes()).filter(
    id => id >= BASE_AVISOS_VIGILIA && id <= ULTIMO && !avisos.some(aviso => aviso.id === id),
  )
  if (sobran.length > 0) await cancelarAvisos(...sobran)
  await programarAvisos(avisos)
  guardarLocal(CLAVE_VIGILIAS_PROGRAMADAS, hoy)
}
