import { abrirCapa } from '../../shell/estado/capas.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { enRelojPorDefecto } from '../editor/enReloj.ts'
import { formularioNuevo } from '../editor/formulario.ts'
import { CarruselIdeas } from './CarruselIdeas.tsx'
import { conIdea } from './orden.ts'

/** En Hoy, plegadas: la que se toca abre el editor ya relleno. */
export function IdeasDeHoy({ alElegir }: { alElegir?: () => void }) {
  return (
    <Desplegable id="ideas-de-hoy" titulo="💡 ideas para tus alarmas">
      <CarruselIdeas
        compacta
        onUsar={idea => {
          const ahora = new Date()
          alElegir?.()
          const nuevo = formularioNuevo(claveDeFecha(ahora), enRelojPorDefecto(), ahora)
          abrirCapa('editor', { escrito: conIdea(nuevo, idea, ahora) })
        }}
      />
    </Desplegable>
  )
}
