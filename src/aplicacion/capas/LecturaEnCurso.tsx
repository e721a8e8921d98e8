import { MiniLector } from '../../bibliaApp/voz/MiniLector.tsx'
import { usarDisparos } from '../../rutina/alarmas/usarDisparos.ts'
import { abrirBiblia } from '../../shell/estado/abrirBiblia.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'

export function LecturaEnCurso() {
  const enLaBiblia = usarNavegacion(({ pantalla }) => pantalla === 'biblia')
  const tapada = usarCapas(({ sala, cerradura }) => Boolean(sala || cerradura))
  const suenaAlarma = usarDisparos(({ disparo }) => Boolean(disparo))
  return (
    <MiniLector
      oculto={enLaBiblia || tapada || suenaAlarma}
      onAbrir={(cod, cap) => abrirBiblia({ cod, cap })}
    />
  )
}
