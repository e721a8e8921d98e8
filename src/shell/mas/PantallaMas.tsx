import { usarDocumento } from '../estado/documento.ts'
import { irAPantalla } from '../estado/navegacion.ts'
import { Fila } from '../kit/Fila.tsx'
import { IconoMenu } from '../kit/iconos.tsx'

export function PantallaMas() {
  const nombre = usarDocumento(({ ajustes }) => ajustes.nombre)
  return (
    <>
      <h1 className="titulo">{nombre ? `Hola, ${nombre}` : 'Más'}</h1>
      <p className="nota">Todo lo que no usas cada día.</p>
      <nav className="lista corta arriba" aria-label="Más">
        <Fila margen={<IconoMenu id="cuenta" />} nombre="Mi cuenta" onClick={() => irAPantalla('cuenta')} />
        <Fila
          margen={<IconoMenu id="porque" />}
          nombre="Mi porqué"
          detalle="Las razones por las que te esfuerzas"
          onClick={() => irAPantalla('porque')}
        />
      </nav>
    </>
  )
}
