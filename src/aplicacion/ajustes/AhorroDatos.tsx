/*
 * Lets the person turn on data saving and store the last week of devotionals for reading offline.
 * The switch shows what usarAhorro returns and hands changes straight to ponerAhorro, with no
 * state kept here. The save button runs guardar, which moves through two local states: guardando
 * disables the button while work is under way, and mensaje holds the outcome.
 */
import { Capacitor } from '@capacitor/core'
import { useState } from 'react'
import { ponerAhorro, usarAhorro } from '../../shell/ahorro.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { InterruptorAjuste } from './InterruptorAjuste.tsx'

export function AhorroDatos() {
  const [mensaje, setMensaje] = useState('')
  const [guardando, setGuardando] = useState(false)
  const enTelefono = Capacitor.isNativePlatform()

  // The devotional code is imported only when the button is pressed. Both a failed import and a
  // failed guardarSemana land in the last handler, so guardando is released either way. A result
  // of 7 announces 7 saved days, while 0 counts as not saved.
  async function guardar() {
    setGuardando(true)
    setMensaje(
      await import('../../devocional/dias.ts')
        .then(({ guardarSemana }) => guardarSemana())
        .then(
          dias =>
            dias > 0
              ? `✓ Guardados ${dias} días. Ya puedes leerlos sin conexión.`
              : 'No se pudo: hace falta internet y ser de la comunidad.',
          () => 'No se pudo. Prueba con wifi.',
        ),
    )
    setGuardando(false)
  }

  return (
    <>
      <InterruptorAjuste
        titulo="Gastar menos datos"
        detalle={`El video de «Ver juntos» no se carga solo: lo abres tú si quieres. La voz de la sala y todo lo demás sigue igual.${
          enTelefono ? '' : ' La Biblia se guarda libro a libro, según los abres.'
        }`}
        valor={usarAhorro()}
        onCambiar={ponerAhorro}
      />
      <p className="arriba">Leer sin conexión</p>
      <p className="nota">
        Guarda en tu teléfono los devocionales de los últimos 7 días. Si se va la luz o el internet, los lees
        igual.{enTelefono && ' La Biblia ya viene dentro de la app.'}
      </p>
      <Boton ancho className="mt-4" deshabilitado={guardando} onClick={guardar}>
        {guardando ? 'Guardando…' : 'Guardar la última semana'}
      </Boton>
      <p role="status" className="nota mt-3 empty:hidden">
        {mensaje}
      </p>
    </>
  )
}
