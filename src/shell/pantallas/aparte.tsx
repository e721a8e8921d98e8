import type { ComponentType } from 'react'
import { usarAtras } from '../capas/atras.ts'
import { usarCarga } from '../cargar/usarCarga.ts'
import { Anuncio } from '../kit/Anuncio.tsx'
import { Gema } from '../kit/luz.tsx'
import { recargarUnaVez } from './version.ts'

const pendientes: (() => Promise<unknown>)[] = []

/**
 * Una pantalla cuyo código llega aparte: con el teléfono ocioso o, si se abre antes, al abrirla. Si falla se puede
 * volver a pedir: `lazy` recuerda el fallo para siempre. `Espera` es lo que se ve hasta entonces.
 */
export function aparte<Props extends object>(
  importar: () => Promise<ComponentType<Props>>,
  Espera: ComponentType<{ onCerrar?: () => void }> = Llegando,
): ComponentType<Props> {
  let Pantalla: ComponentType<Props> | undefined
  const traer = async () => {
    if (Pantalla) return
    const [llegada] = await Promise.all([importar(), import('../aspecto/utilidades.css')])
    Pantalla = llegada
  }
  const traerOPonerseAlDia = () =>
    traer().catch(async error => {
      // Si la página se va a recargar, se sigue esperando hasta entonces.
      if (await recargarUnaVez()) await new Promise(() => {})
      throw error
    })
  pendientes.push(traer)
  return function Aparte(props: Props) {
    const codigo = usarCarga(traerOPonerseAlDia, [])
    if (Pantalla) return <Pantalla {...props} />
    // La barrera de la pantalla lo cuenta, y al reintentar se pide otra vez.
    if (codigo.fase === 'fallo') throw codigo.error
    return <Espera {...('onCerrar' in props && { onCerrar: props.onCerrar as () => void })} />
  }
}

function Llegando({ onCerrar }: { onCerrar?: () => void }) {
  // Quien se cansa de esperar lo que abrió vuelve a donde estaba.
  usarAtras(onCerrar !== undefined, () => onCerrar?.())
  return (
    <div className="espera min-h-[40dvh] justify-center">
      <Gema pequena className="respira" />
      <Anuncio>Cargando…</Anuncio>
    </div>
  )
}

/**
 * Trae de una en una las pantallas que faltan, para que al tocarlas se abran al momento y también sin red. Con algunas llegan otras
 * que traer: las hojas de una sala, con la sala.
 */
export async function traerPantallas() {
  for (let traer = pendientes.shift(); traer; traer = pendientes.shift()) {
    await new Promise(seguir => (self.requestIdleCallback ?? setTimeout)(seguir))
    await traer().catch(() => {})
  }
}
