import { useEffect } from 'react'
import { FilaAyuda } from '../../shell/ayuda/FilaAyuda.tsx'
import { AlPie } from '../../shell/capas/AlPie.tsx'
import { tenerAyuda } from './contactos.ts'
import './ayuda.css'

/** Se queda a mano mientras se baja por la página: de aquí a una persona con la que hablar hay un toque. */
export function BotonAyuda() {
  // Hoy hay red, y cuando haga falta puede que no.
  useEffect(() => void tenerAyuda(), [])
  return (
    <>
      <div className="en-la-pagina">
        <FilaAyuda />
      </div>
      <AlPie nombre="Ayuda" className="auxilio">
        <FilaAyuda />
      </AlPie>
    </>
  )
}
