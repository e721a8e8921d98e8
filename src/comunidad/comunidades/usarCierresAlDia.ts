import { useEffect } from 'react'
import { escuchar } from '../../nube/nube.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarCierres } from '../../shell/estado/cierres.ts'
import { hayLlamada, usarPresentes } from '../../shell/estado/presentes.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { comunidadGuardada } from './configuracion.ts'
import { estadoDeReunion, reunionDe } from './reuniones.ts'

/**
 * A la hora de una reunión, si en su llamada no hay nadie, sabe si es que ya se cerró. A las demás horas lo dice el reloj, y
 * con gente, la gente: no se pregunta.
 */
export function usarCierresAlDia() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  // Con una sala delante esto no se ve.
  const tapado = usarCapas(({ sala }) => sala !== undefined && !sala.minimizada)
  const presentes = usarPresentes()
  const esSuHora = usarMinuto(lasDeAhora)
  const vacias = COMUNIDADES.filter(({ id, canal }) => {
    const enSala = presentes[id]
    return esSuHora.split(' ').includes(canal) && enSala && !hayLlamada(enSala)
  })
  const canales = yo && !tapado ? vacias.map(({ canal }) => canal).join(' ') : ''

  useEffect(() => {
    if (!canales) return
    const soltar = canales.split(' ').map(seguirCierre)
    return () => {
      for (const dejar of soltar) dejar()
      usarCierres.setState({}, true)
    }
  }, [canales])
}

function lasDeAhora(ahora: Date): string {
  const { reuniones } = comunidadGuardada()
  const deAhora = COMUNIDADES.filter(comunidad => {
    const reunion = reunionDe(comunidad, reuniones)
    return reunion && estadoDeReunion(reunion, ahora).estado === 'enVivo'
  })
  return deAhora.map(({ canal }) => canal).join(' ')
}

const seguirCierre = (canal: string) =>
  escuchar(({ bd, doc, onSnapshot }) =>
    onSnapshot(
      doc(bd, 'salas', canal),
      foto => {
        const { [canal]: _, ...otros } = usarCierres.getState()
        const cerrada = foto.get('cerrada')
        usarCierres.setState(typeof cerrada === 'number' ? { ...otros, [canal]: cerrada } : otros, true)
      },
      () => {},
    ),
  )
