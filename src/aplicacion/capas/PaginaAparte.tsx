import { type ReactNode, useEffect } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { type Capas, cerrarCapa } from '../../shell/estado/capas.ts'
import { BarreraDeFallo } from '../../shell/pantallas/BarreraDeFallo.tsx'

/** Una capa que tapa la pantalla y cuyo código llega aparte. Lo de fuera sólo se ve mientras llega. */
export function PaginaAparte({ capa, children }: { capa: keyof Capas; children: ReactNode }) {
  return (
    <div className="pantalla fixed inset-0 z-hoja empty:hidden">
      <BarreraDeFallo lugar={`capa ${capa}`} enSuLugar={() => <NoSeAbrio capa={capa} />}>
        {children}
      </BarreraDeFallo>
    </div>
  )
}

/** Abierta y sin nada a la vista, retrasaría las alarmas y aparecería de pronto. */
function NoSeAbrio({ capa }: { capa: keyof Capas }) {
  useEffect(() => {
    cerrarCapa(capa)
    mostrarAviso('No se pudo abrir. Mira tu conexión y vuelve a intentarlo.')
  }, [capa])
  return null
}
