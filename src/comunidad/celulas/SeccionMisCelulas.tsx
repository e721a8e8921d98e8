import ChevronRight from 'lucide-react/icons/chevron-right'
import { useEffect, useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { semanaDe } from '../../shell/fechas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { animosDe, apuntarVisto, miAnimo, misCelulas } from './celulas.ts'
import { PaginaCelula } from './PaginaCelula.tsx'
import type { Celula } from './registros.ts'
import { alertasDe } from './reglas.ts'
import type { SalaDeCelula } from './sala.ts'

/** Una fila por cada célula de quien mira; a los demás, nada. */
export function SeccionMisCelulas({ sala }: { sala: SalaDeCelula }) {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const { valor: celulas } = usarPregunta(misCelulas)
  useEffect(() => celulas?.forEach(apuntarVisto), [celulas])
  return yo && celulas?.map(celula => <FilaCelula key={celula.id} {...{ celula, yo, sala }} />)
}

function FilaCelula({ celula, yo, sala }: { celula: Celula; yo: string; sala: SalaDeCelula }) {
  const [abierta, setAbierta] = useState(false)
  const { valor: animo } = usarPregunta(miAnimo, celula.id)
  const { valor: suyos } = usarPregunta(animosDe, celula.lider === yo ? celula.id : undefined)
  const alertas = suyos ? alertasDe(celula, suyos).length : 0
  const llamar = alertas > 1 ? `${alertas} hermanos necesitan una llamada` : 'Un hermano necesita una llamada'
  const falta = animo && animo.semana !== semanaDe() ? '¿Cómo estás esta semana?' : 'Tu célula'
  return (
    <div>
      <Fila
        nombre={`👥 ${celula.nombre}`}
        detalle={alertas > 0 ? llamar : falta}
        acto={<ChevronRight className="flecha" />}
        onClick={() => setAbierta(true)}
      />
      {abierta && <PaginaCelula {...{ celula, yo, sala }} alCerrar={() => setAbierta(false)} />}
    </div>
  )
}
