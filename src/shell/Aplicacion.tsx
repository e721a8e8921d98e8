import type { CSSProperties } from 'react'
import { usarSonidoLogro } from '../rutina/sonido/usarSonidoLogro.ts'
import { usarSellado } from '../rutina/usarSellado.ts'
import { usarApariencia } from './apariencia/usarApariencia.ts'
import { recogerFoco } from './capas/foco.ts'
import { CAPAS } from './capas/tabla.tsx'
import { usarLecturaBiblica } from './compartir/lecturaBiblica.ts'
import { usarNavegacion } from './estado/navegacion.ts'
import { usarVoz } from './estado/usarVoz.ts'
import { apartarBarraAlLeer } from './navegacion/apartarBarra.ts'
import { deslizarEntrePestanas } from './navegacion/deslizar.ts'
import { usarAbrirBiblia } from './navegacion/usarAbrirBiblia.ts'
import { usarBotonAtras } from './navegacion/usarBotonAtras.ts'
import { usarVueltaAHoy } from './navegacion/usarVueltaAHoy.ts'
import { CapaProtegida, PantallaProtegida } from './pantallas/BarreraDeFallo.tsx'
import { PANTALLAS } from './pantallas/tabla.tsx'

export function Aplicacion() {
  usarApariencia()
  usarBotonAtras()
  usarVueltaAHoy()
  usarAbrirBiblia()
  usarLecturaBiblica()
  usarSonidoLogro()
  usarSellado()
  usarVoz()
  const id = usarNavegacion(({ pantalla }) => pantalla)
  const direccion = usarNavegacion(({ direccion }) => direccion)
  const Pantalla = PANTALLAS[id] ?? PANTALLAS.hoy!
  return (
    <div className="pantalla">
      <main
        // La primera no llega de ningún sitio: se ve desde el principio.
        className={direccion === undefined ? 'pagina outline-none' : 'pagina llega outline-none'}
        style={{ '--dir': direccion } as CSSProperties}
        key={id}
        ref={alMontar}
      >
        <PantallaProtegida>
          <Pantalla />
        </PantallaProtegida>
      </main>
      {CAPAS.map(([nombre, Capa]) => (
        <CapaProtegida key={nombre} nombre={nombre}>
          <Capa />
        </CapaProtegida>
      ))}
    </div>
  )
}

function alMontar(pagina: HTMLElement) {
  const esLaPrimera = usarNavegacion.getState().direccion === undefined
  if (!esLaPrimera) recogerFoco(pagina)
  apartarBarraAlLeer(pagina)
  return deslizarEntrePestanas(pagina)
}
