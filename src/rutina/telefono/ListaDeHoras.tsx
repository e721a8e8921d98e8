import { Fila } from '../../shell/kit/Fila.tsx'

interface Hora {
  id: string | number
  hora: string
  nombre: string
  detalle?: string
}

export function ListaDeHoras({ horas }: { horas: Hora[] }) {
  return (
    <div className="lista">
      {horas.map(({ id, hora, nombre, detalle }) => (
        <Fila key={id} margen={hora} nombre={nombre} detalle={detalle} />
      ))}
    </div>
  )
}
