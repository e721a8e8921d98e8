import { create } from 'zustand'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { reportarAlarmasMudas } from '../../mantenimiento/despertador/mudas.ts'
import { apuntarCola } from '../../personas/compartidas/enElTelefono.ts'
import { agendaDelDia, estaContestado } from '../../rutina/agenda.ts'
import { soltarAvisoFijo } from '../../rutina/alarmas/despertador.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { tomarLoPospuesto } from '../../rutina/alarmas/sonar.ts'
import { marcarSuceso } from '../../rutina/marcar.ts'
import { programarRepasos } from '../../rutina/telefono/avisoRepasos.ts'
import { type AlarmaPerdida, alarmasPerdidas, avisosFijos } from '../../rutina/telefono/despertador.ts'
import { hayCodigo, paraElTelefono, programarDespertador } from '../../rutina/telefono/entregar.ts'
import {
  type Copia,
  copiarRutinaAlReloj,
  porBorrarDelReloj,
  tocaLimpiezaDelReloj,
} from '../../rutina/telefono/reloj.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { publicarHitosDePlanes } from '../rachas/hitosDePlanes.ts'
import { ponerWidget } from '../rachas/icono.ts'

interface PorContar {
  /** Las alarmas que el teléfono no hizo sonar. */
  perdidas: AlarmaPerdida[]
  /** Lo que hay que borrar a mano en su reloj. */
  reloj?: { borrar: Copia[]; viejas: boolean }
}

/** Lo que el teléfono dijo y la persona aún no ha visto. */
export const usarPorContar = create<PorContar>(() => ({ perdidas: [] }))

/** Le da al teléfono la rutina de ahora y recoge lo que pasó en él. Falla si no tomó las alarmas. */
export async function pasarAlTelefono() {
  // Lo primero: quien acaba de repasar su día cierra la aplicación, y ya no hay que recordárselo.
  await programarRepasos(leerDocumento(), !hayCodigo())
  // Cada una llega una sola vez: las que nadie ha leído siguen ahí.
  const perdidas = await alarmasPerdidas()
  if (perdidas.length > 0) usarPorContar.setState(antes => ({ perdidas: [...antes.perdidas, ...perdidas] }))

  await copiarRutinaAlReloj(leerDocumento())
  const reloj = { borrar: porBorrarDelReloj(), viejas: tocaLimpiezaDelReloj() }
  usarPorContar.setState({ reloj: reloj.borrar.length > 0 || reloj.viejas ? reloj : undefined })

  await recogerAvisosFijos()
  await tomarLoPospuesto()
  const [datos, { pospuestas }] = [leerDocumento(), usarDisparos.getState()]
  apuntarCola(paraElTelefono(datos, pospuestas, new Date()))
  const { programadas, error } = await programarDespertador(datos, pospuestas)
  const rechazadas = error !== null && programadas === 0
  contarCambio(rechazadas)
  await ponerWidget(leerDocumento())
  publicarHitosDePlanes(leerDocumento())
  reportarAlarmasMudas()
  if (rechazadas) throw new Error(error)
}

/** Quien dijo «hecho» en la notificación ya lo tiene apuntado; lo que se borró o se contestó aquí deja de avisar. */
async function recogerAvisosFijos() {
  for (const { cuando, idSuceso, hecho } of await avisosFijos()) {
    const fecha = claveDeFecha(new Date(cuando))
    const suceso = agendaDelDia(leerDocumento(), fecha).find(({ id }) => id === idSuceso)
    const pendiente = suceso && !estaContestado(suceso)
    if (pendiente && !hecho) continue
    if (pendiente) marcarSuceso(suceso, 'cumplido', fecha)
    await soltarAvisoFijo(idSuceso)
  }
}

let avisado = false

/** Que el teléfono no tenga las alarmas se dice una vez, y también que ya las tiene. */
function contarCambio(rechazadas: boolean) {
  if (rechazadas === avisado) return
  avisado = rechazadas
  if (rechazadas)
    mostrarAviso(
      'Tu móvil no guardó las alarmas. Lo sigo intentando: hasta entonces sólo suenan con Pradelo abierto.',
      { ms: 15_000 },
    )
  else mostrarAviso('Tu móvil ya tiene tus alarmas.')
}
