import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import type { Disparo } from '../alarmas/porSonar.ts'
import { hayCronometro, mostrarCronometro } from './cronometro.ts'

const USADA = 'pradelo.flotante.usado'

const COMO_FUE = {
  ok: 'Listo: la cuenta atrás flota en tu pantalla. Arrástrala a la ✕ para quitarla.',
  permiso: 'Activa «Mostrar sobre otras apps» para Pradelo y vuelve a tocar ⏱.',
  'no-hay': 'No se pudo mostrar el cronómetro.',
  fallo: 'No se pudo mostrar el cronómetro.',
}

/** Lo que falta para la próxima alarma, a la vista también fuera de Pradelo. Sólo donde el teléfono sabe hacerlo. */
export function CuentaFlotante({ alarma: { momento, suceso } }: { alarma: Disparo }) {
  const [usada, setUsada] = useState(() => leerLocal(USADA) === '1')
  if (!hayCronometro()) return null
  return (
    <Fila
      nombre="⏱ Hacer flotar la cuenta atrás"
      detalle="Queda encima de tus otras apps"
      acto={!usada && <span className="ahora">Nuevo</span>}
      onClick={async () => {
        const resultado = await mostrarCronometro(momento, suceso.nombre)
        mostrarAviso(COMO_FUE[resultado])
        if (resultado !== 'ok') return
        guardarLocal(USADA, '1')
        setUsada(true)
      }}
    />
  )
}
