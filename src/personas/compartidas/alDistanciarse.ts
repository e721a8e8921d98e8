import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { responder } from './alarmas.ts'
import { usarMisAlarmas } from './misAlarmas.ts'
import type { AlarmaCompartida } from './registros.ts'
import { miEstado } from './respuestas.ts'

interface Cambio {
  /** Las que sonaban en este aparato y ya no, porque se bloqueó a quien las creó. */
  callan: AlarmaCompartida[]
  /** Las que suenan otra vez, porque se dejó de bloquear. */
  vuelven: AlarmaCompartida[]
}

/** Quien contaba con una alarma para levantarse, o ya no la quiere, lo sabe en el acto. */
export function contarElCambio({ callan, vuelven }: Cambio) {
  if (callan.length > 0)
    mostrarAviso(
      callan.length === 1
        ? `La alarma compartida de las ${callan[0].hora} ya no te suena: la creó alguien a quien bloqueaste.`
        : `${callan.length} alarmas compartidas ya no te suenan: las creó alguien a quien bloqueaste.`,
      { ms: 8000 },
    )
  if (vuelven.length > 0)
    mostrarAviso(
      vuelven.length === 1
        ? `Vuelve a sonarte la alarma compartida de las ${vuelven[0].hora}.`
        : `Vuelven a sonarte ${vuelven.length} alarmas compartidas.`,
      { accion: 'Que no suene', hacer: () => void salirDe(vuelven) },
    )
}

/** Al acabar una amistad se pregunta una vez si siguen sonando las alarmas que creó esa persona. */
export async function preguntarPorSusAlarmas(uid: string, nombre: string) {
  const { uid: yo, alarmas = [], respuestas } = usarMisAlarmas.getState()
  const suyas = alarmas.filter(
    alarma => alarma.creador === uid && alarma.activa && miEstado(alarma, yo, respuestas) === 'aceptada',
  )
  if (suyas.length === 0) return
  const [cuales, suenan, siguen] =
    suyas.length === 1 ? ['la alarma', 'suena', 'sigue'] : ['las alarmas', 'suenan', 'siguen']
  const horas = suyas.map(({ hora }) => hora).join(', ')
  const pregunta = `¿Salirte también de ${cuales} que creó ${nombre}?`
  const detalle = `Te ${suenan} a las ${horas}. Si tocas «Cancelar», te ${siguen} sonando.`
  if (await pedirConfirmacion(`${pregunta}\n\n${detalle}`, { si: 'Salirme' })) await salirDe(suyas)
}

/** Quien las creó verá que se salió. */
async function salirDe(alarmas: AlarmaCompartida[]) {
  const { yo } = usarSesion.getState()
  if (!yo) return
  try {
    for (const { id } of alarmas) await responder(id, yo, 'salio')
  } catch {
    mostrarAviso('No se pudo: sigue sonando. Revisa la conexión y prueba en Alarmas compartidas.')
  }
}
