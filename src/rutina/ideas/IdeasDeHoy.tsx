import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { abrirConIdea } from './abrirConIdea.ts'
import { CarruselIdeas } from './CarruselIdeas.tsx'

/** En Hoy, plegadas: la que se toca abre el editor ya relleno. */
export function IdeasDeHoy({ alElegir }: { alElegir?: () => void }) {
  return (
    <Desplegable id="ideas-de-hoy" titulo="💡 ideas para tus alarmas">
      <CarruselIdeas
        compacta
        onUsar={idea => {
          alElegir?.()
          abrirConIdea(idea)
        }}
      />
    </Desplegable>
  )
}
