import ChevronRight from 'lucide-react/icons/chevron-right'
import HandHeart from 'lucide-react/icons/hand-heart'
import { useEffect, useState } from 'react'
import { AlPie } from '../../shell/capas/AlPie.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { cargarAyuda } from './contactos.ts'
import { HojaAyuda } from './HojaAyuda.tsx'
import './ayuda.css'

/** Se queda a mano mientras se baja por la página: de aquí a una persona con la que hablar hay un toque. */
export function BotonAyuda() {
  const [abierta, setAbierta] = useState(false)
  // Hoy hay red, y cuando haga falta puede que no.
  useEffect(() => void cargarAyuda(), [])
  return (
    <AlPie nombre="Ayuda" className="auxilio">
      <Fila
        className="corta breve"
        margen={<HandHeart />}
        nombre="Necesito ayuda ahora"
        acto={
          <>
            <span className="nota">no estás solo</span> <ChevronRight className="flecha" />
          </>
        }
        onClick={() => setAbierta(true)}
      />
      {abierta && <HojaAyuda onCerrar={() => setAbierta(false)} />}
    </AlPie>
  )
}
