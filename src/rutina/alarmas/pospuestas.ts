import { create } from 'zustand'
import type { DatosLocales, Disparo, SucesoAgenda } from '../../documento/tipos.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { agendaDelDia } from '../agenda.ts'
import { ultimaDeLaCadena } from '../cadena.ts'

const CLAVE = 'pradelo.pospuestas'
const UN_DIA = 86_400_000

/** Una alarma que volverá a sonar. Es un momento y no una hora: así pasa de la medianoche. */
export interface Pospuesta {
  id: string
  tipo: Disparo['tipo']
  /** El día al que pertenece, aunque suene al siguiente. */
  fecha: string
  /** La hora que tenía: si después se cambia por otra más tarde, manda la nueva. */
  minuto: number | null
  momento: number
}

// Sin sitio en el teléfono, la alarma pospuesta suena igual mientras la página siga abierta.
export const usarPospuestas = create<Pospuesta[]>(leerGuardadas)
addEventListener('storage', ({ key }) => {
  if (key === CLAVE) usarPospuestas.setState(leerGuardadas(), true)
})

function leerGuardadas(): Pospuesta[] {
  return leerLocalJson(CLAVE, [])
}

export const leerPospuestas = usarPospuestas.getState

/** Cuenta minutos enteros, como los relojes: pedidos a las 7:00:25, diez minutos son las 7:10:00. */
export function posponerDisparo(
  { suceso: { id, minuto }, tipo, fecha }: Disparo,
  minutos: number,
  ahora: Date,
) {
  const momento = Math.floor(ahora.getTime() / 60_000 + minutos) * 60_000
  const otras = leerPospuestas().filter(
    otra => otra.momento > ahora.getTime() - UN_DIA && !(otra.id === id && otra.fecha === fecha),
  )
  const pospuestas = [...otras, { id, tipo, fecha, minuto, momento }]
  usarPospuestas.setState(pospuestas, true)
  guardarLocal(CLAVE, JSON.stringify(pospuestas))
}

/** Lo que se pospuso, si todavía ha de volver a sonar. */
export function sucesoPospuesto(
  datos: DatosLocales,
  { id, fecha, minuto }: Pospuesta,
): SucesoAgenda | undefined {
  const agenda = agendaDelDia(datos, fecha)
  const buscar = (idBuscado: string) => agenda.find(({ id }) => id === idBuscado)
  // Quien cambió mientras tanto los días en que se repite dejó hoy en manos de la tarea que la sigue.
  const suceso = buscar(id) ?? buscar(ultimaDeLaCadena(datos.tareas, id))
  return suceso && !suceso.registro && !seRetraso(suceso, minuto) ? suceso : undefined
}

/** Ahora es más tarde que cuando sonó: ya volverá a sonar a su hora. */
export function seRetraso({ minuto }: SucesoAgenda, antes: number | null): boolean {
  return minuto !== null && antes !== null && minuto > antes
}
