import { useEffect, useState } from 'react'
import { Portal } from '../capas/Portal.tsx'
import { usarCapas } from '../estado/capas.ts'
import type { AvisoBreve } from './avisos.ts'

/**
 * Justo encima de la barra de pestañas, cuyo alto publica la raíz con 26 px de aire; sin barra, al pie. Con una
 * pregunta abierta sube arriba, para no taparla.
 */
const SITIO =
  'bottom-[max(var(--alto-barra,118px)-10px,env(safe-area-inset-bottom,0px)+16px)] ' +
  'in-[body:has([role=alertdialog])]:top-[calc(env(safe-area-inset-top,0px)+16px)] ' +
  'in-[body:has([role=alertdialog])]:bottom-auto'

/** Enseña el último aviso. El que llega con la aplicación bloqueada espera a que se abra. */
export function CapaAvisos() {
  const [ultimo, setUltimo] = useState<AvisoBreve | null>(null)
  const bloqueada = usarCapas(capas => capas.cerradura)
  const aviso = bloqueada ? null : ultimo

  useEffect(() => {
    const recibir = ({ detail }: CustomEvent<AvisoBreve>) => setUltimo(detail)
    addEventListener('pradelo:aviso', recibir)
    return () => removeEventListener('pradelo:aviso', recibir)
  }, [])

  useEffect(() => {
    if (!aviso) return
    const reloj = setTimeout(setUltimo, aviso.ms, null)
    return () => clearTimeout(reloj)
  }, [aviso])

  return (
    <Portal>
      <div role="status" className={`pointer-events-none fixed inset-x-4 z-aviso ${SITIO}`}>
        {aviso && (
          <div key={aviso.id} className="aviso brindis-entra pointer-events-auto mx-auto max-w-[36rem]">
            <span className="py-2">{aviso.texto}</span>
            {aviso.accion && aviso.hacer && (
              <button
                type="button"
                className="toque shrink-0"
                onClick={() => {
                  setUltimo(null)
                  aviso.hacer?.()
                }}
              >
                {aviso.accion}
              </button>
            )}
          </div>
        )}
      </div>
    </Portal>
  )
}
