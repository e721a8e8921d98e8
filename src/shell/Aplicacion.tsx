import { Suspense } from 'react'
import { usarApariencia } from './apariencia/usarApariencia.ts'
import { CapaAvisos } from './avisos/CapaAvisos.tsx'
import { CapaConfirmacion } from './avisos/CapaConfirmacion.tsx'
import { usarNavegacion } from './estado/navegacion.ts'
import { Espera } from './kit/estados.tsx'
import { BarraPestanas } from './navegacion/BarraPestanas.tsx'
import { PANTALLAS } from './pantallas/tabla.tsx'

export function Aplicacion() {
  usarApariencia()
  const id = usarNavegacion(({ pantalla }) => pantalla)
  const Pantalla = PANTALLAS[id] ?? PANTALLAS.hoy!
  return (
    <>
      <div className="pantalla">
        <main className="pagina" key={id}>
          <Suspense fallback={<Espera />}>
            <Pantalla />
          </Suspense>
        </main>
        <BarraPestanas />
      </div>
      <CapaAvisos />
      <CapaConfirmacion />
    </>
  )
}
