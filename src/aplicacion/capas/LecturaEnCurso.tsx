import { MiniLector } from '../../bibliaApp/voz/MiniLector.tsx'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { abrirBiblia } from '../../shell/estado/abrirBiblia.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'

export function LecturaEnCurso() {
  const enLaBiblia = usarNavegacion(({ pantalla }) => pantalla === 'biblia')
  const tapada = usarCapas(({ sala, cerradura }) => Boolean(sala || cerradura))
  const suenaAlarma = usarDisparos(({ fila }) => fila.length > 0)
  return (
    <MiniLector
      oculto={enLaBiblia || tapada || suenaAlarma}
      onAbrir={(cod, cap) => abrirBiblia({ cod, cap })}
    />
  )
}
