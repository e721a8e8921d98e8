import { useEffect, useState } from 'react'
import { Hoja } from '../capas/Hoja.tsx'
import { usarCapas } from '../estado/capas.ts'
import { Boton } from '../kit/Boton.tsx'
import type { PeticionConfirmacion } from './avisos.ts'

/** Hace una pregunta cada vez. La que llega con la aplicación bloqueada espera a que se abra. */
export function CapaConfirmacion() {
  const [peticion, setPeticion] = useState<PeticionConfirmacion | null>(null)
  const bloqueada = usarCapas(capas => capas.cerradura)

  useEffect(() => {
    let ultima: PeticionConfirmacion | undefined
    const recibir = ({ detail }: CustomEvent<PeticionConfirmacion>) => {
      // La que sigue abierta queda en «no»; a la ya contestada no le cambia nada.
      ultima?.responder(false)
      ultima = detail
      setPeticion(detail)
    }
    addEventListener('pradelo:confirmar', recibir)
    return () => removeEventListener('pradelo:confirmar', recibir)
  }, [])

  if (!peticion || bloqueada) return null
  const responder = (si: boolean) => {
    peticion.responder(si)
    setPeticion(null)
  }
  const [pregunta, ...detalles] = peticion.texto.split('\n\n')
  return (
    <Hoja key={peticion.id} nombre={peticion.texto} rol="alertdialog" alCerrar={() => responder(false)}>
      <h2 className="titulo">{pregunta}</h2>
      {detalles.map(detalle => (
        <p key={detalle} className="mt-3">
          {detalle}
        </p>
      ))}
      <div className="dos mt-5">
        <Boton onClick={() => responder(false)}>Cancelar</Boton>
        <Boton variante={peticion.peligro ? 'borra' : 'fuerte'} onClick={() => responder(true)}>
          {peticion.si}
        </Boton>
      </div>
    </Hoja>
  )
}
