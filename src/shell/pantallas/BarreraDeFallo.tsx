import { Component, type ReactNode, useEffect } from 'react'
import { anotarFallo } from '../fallos.ts'
import { Boton } from '../kit/Boton.tsx'

interface Props {
  /** Dónde ocurrió, para quien lo arregle. */
  lugar: string
  /** Lo que se ve mientras no se pueda pintar. */
  enSuLugar: (reintentar: () => void) => ReactNode
  children: ReactNode
}

/** Lo que falla al pintarse no se lleva consigo lo demás. */
export class BarreraDeFallo extends Component<Props, { roto: boolean }> {
  state = { roto: false }

  static getDerivedStateFromError() {
    return { roto: true }
  }

  componentDidCatch(error: unknown) {
    anotarFallo(error, this.props.lugar)
  }

  render() {
    const { enSuLugar, children } = this.props
    return this.state.roto ? enSuLugar(() => this.setState({ roto: false })) : children
  }
}

export function PantallaProtegida({ children }: { children: ReactNode }) {
  return (
    <BarreraDeFallo
      lugar="pantalla"
      enSuLugar={reintentar => (
        <div role="alert" className="grid gap-4">
          <h1 className="titulo">No se pudo abrir esta pantalla.</h1>
          <p>Revisa la conexión y vuelve a intentarlo.</p>
          <Boton ancho onClick={reintentar}>
            Volver a intentar
          </Boton>
          <Boton variante="fantasma" ancho className="text-balance" onClick={() => location.reload()}>
            Si sigue igual, reiniciar la app
          </Boton>
        </div>
      )}
    >
      {children}
    </BarreraDeFallo>
  )
}

/** Una capa que falla no tapa la pantalla con su fallo: calla y lo vuelve a intentar, porque puede ser la alarma. */
export function CapaProtegida({ nombre, children }: { nombre: string; children: ReactNode }) {
  return (
    <BarreraDeFallo lugar={`capa ${nombre}`} enSuLugar={reintentar => <Reintento hacer={reintentar} />}>
      {children}
    </BarreraDeFallo>
  )
}

const REINTENTO_MS = 5000

function Reintento({ hacer }: { hacer: () => void }) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: un solo intento por fallo.
  useEffect(() => {
    const reloj = setTimeout(hacer, REINTENTO_MS)
    return () => clearTimeout(reloj)
  }, [])
  return null
}
