/*
 * Decides what the tutorial layer shows and what closing it entails. Choosing a lesson in the
 * centre opens the same layer again with that id.
 */
import { CentroDeVideos } from '../../peliculas/CentroDeVideos.tsx'
import { abrirCapa, cerrarCapa } from '../../shell/estado/capas.ts'
import { volverAHoy } from '../../shell/estado/navegacion.ts'
import { CentroDeTutoriales } from './CentroDeTutoriales.tsx'
import { VisorTutorial } from './VisorTutorial.tsx'
import { apuntarTutorialAlarmaSolo } from './vistos.ts'

/** `abierto` es uno de ellos; «centro», donde se elige, o «videos», donde están los grabados. */
export function Tutoriales({ abierto }: { abierto: string }) {
  function cerrar() {
    // Marked on any way out, even halfway through, so it does not open by itself again. Having
    // seen it is noted separately, by the viewer.
    if (abierto === 'alarma') apuntarTutorialAlarmaSolo()
    cerrarCapa('tutorial')
  }
  if (abierto === 'centro')
    return <CentroDeTutoriales onAbrir={id => abrirCapa('tutorial', id)} onCerrar={cerrar} />
  if (abierto === 'videos') return <CentroDeVideos onCerrar={cerrar} />
  return (
    <VisorTutorial
      id={abierto}
      onCerrar={cerrar}
      onCrearTarea={() => {
        // Going through cerrar leaves the alarm mark here too.
        cerrar()
        volverAHoy()
        abrirCapa('editor', {})
      }}
    />
  )
}
