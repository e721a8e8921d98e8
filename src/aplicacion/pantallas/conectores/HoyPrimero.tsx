/*
 * Chooses between the opening question and the full Hoy screen. They are separate components, so
 * the work of Hoy and its many hooks does not start while the question is on view.
 */
import { CabeceraHoy } from '../../../rutina/hoy/CabeceraHoy.tsx'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { usarSesion } from '../../../shell/estado/sesion.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { aparte } from '../../../shell/pantallas/aparte.tsx'
import { usarHayPregunta } from '../../primerosPasos/teDespierto.ts'
import { Hoy } from './Hoy.tsx'

/**
 * Shares its module with TeDespierto, so the link in the header and the question below come in one
 * load.
 */
const YaTengoCuenta = aparte(
  async () => (await import('../../primerosPasos/TeDespierto.tsx')).YaTengoCuenta,
  () => null,
)
const TeDespierto = aparte(
  async () => (await import('../../primerosPasos/TeDespierto.tsx')).TeDespierto,
  () => null,
)

/** Hoy, o la única pregunta que se le hace a quien aún no ha puesto nada. */
export function HoyPrimero() {
  const hayPregunta = usarHayPregunta()
  return hayPregunta ? <Pregunta /> : <Hoy />
}

/**
 * Keeps the same header as Hoy with the real date, and puts the account link inside it.
 */
function Pregunta() {
  const ahora = usarMinuto(ahora => ahora)
  const nombre = usarSesion(({ yo }) => yo?.nombre)
  return (
    <>
      <CabeceraHoy fecha={claveDeFecha(ahora)} ahora={ahora} nombre={nombre}>
        <YaTengoCuenta />
      </CabeceraHoy>
      <TeDespierto />
    </>
  )
}
