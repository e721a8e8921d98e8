/*
 * Looks in the phone's alarm diary for alarms that never arrived or made no sound, and sends them
 * in one report. The moment stored under CLAVE separates what was already told from what is new,
 * and moves forward only after the sending has finished.
 */
import { puedoModerar } from '../../personas/cuenta/moderar.ts'
import { deTexto, type EntradaDiarioAlarma, estadoDespertador } from '../../rutina/alarmas/despertador.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { recortar } from '../../shell/textos.ts'
import { mandarReporte } from '../fallos/automatico.ts'
import { fechaDelFallo, parteDelDespertador } from './parte.ts'

/** El momento de la última que ya se contó. */
const CLAVE = 'pradelo.fallosAvisados'
const DOS_DIAS = 2 * 86_400_000

/** Los teléfonos de quienes moderan cuentan solos las alarmas que no sonaron, sin decir de qué eran. */
export function reportarAlarmasMudas(ahora = Date.now()) {
  return enSilencio(reportar(ahora), 'despertador')
}

async function reportar(ahora: number) {
  const estado = await estadoDespertador()
  if (!estado) return
  // With nothing stored, or something that is not a number, the last two days count; an older mark
  // is also raised to that limit.
  const desde = Math.max(Number(leerLocal(CLAVE)) || 0, ahora - DOS_DIAS)
  const tocaba = ({ prevista, real }: EntradaDiarioAlarma) => prevista || real || 0
  const mudas = deTexto<EntradaDiarioAlarma[]>(estado.diario, []).filter(
    entrada => (entrada.noLlego || entrada.sono === false) && tocaba(entrada) > desde,
  )
  if (mudas.length === 0 || !(await puedoModerar())) return

  const cuantas = mudas.length === 1 ? 'una alarma no sonó' : `${mudas.length} alarmas no sonaron`
  const cuales = mudas.map(entrada => {
    const que = entrada.noLlego ? 'NO LLEGÓ (el sistema no despertó a la app)' : 'MUDA (llegó sin ruido)'
    return `${fechaDelFallo(tocaba(entrada))} ${que}`
  })
  await mandarReporte({
    texto: recortar(`Automático: ${cuantas}. ${cuales.join('; ')}`, 2000),
    parte: recortar(parteDelDespertador(estado, { conNombres: false }), 4000),
    cuando: ahora,
  })
  // Stores the latest alarm told, not the present time. If sending throws, this is skipped and the
  // same alarms stay pending while they are under two days old.
  guardarLocal(CLAVE, `${Math.max(...mudas.map(tocaba))}`)
}
