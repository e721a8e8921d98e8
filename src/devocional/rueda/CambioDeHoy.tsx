import { useState } from 'react'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { type CambioDeComentarista, cambiarComentaristaHoy, type OrdenLectura } from '../orden.ts'
import { deLaRueda } from '../rueda.ts'

interface Props {
  orden: OrdenLectura
  hoy: string
  alCambiar: (cambio?: CambioDeComentarista) => void
  alCerrar: () => void
}

/** Quién comenta hoy en lugar de a quien le toca. Vale al momento, y mañana sigue la rueda. */
export function CambioDeHoy({ orden, hoy, alCambiar, alCerrar }: Props) {
  const yo = usarSesion(({ yo }) => yo)
  const [fallo, setFallo] = useState('')
  const [guardando, setGuardando] = useState(false)
  const cambio = orden.cambio?.fecha === hoy ? orden.cambio : undefined
  const toca = deLaRueda(orden, hoy)

  async function poner(quien?: { id: string; nombre: string }) {
    if (guardando) return
    const nuevo = quien && { fecha: hoy, id: quien.id, nombre: quien.nombre }
    setGuardando(true)
    setFallo('')
    try {
      await cambiarComentaristaHoy(nuevo ?? null)
      alCambiar(nuevo)
      mostrarAviso(
        quien
          ? `Hoy comenta ${nombreBonito(quien.nombre)}. Mañana sigue la rueda.`
          : 'Hoy comenta quien tocaba.',
      )
      alCerrar()
    } catch {
      setFallo('No se pudo guardar. Mira tu conexión.')
    }
    setGuardando(false)
  }

  function ponerme() {
    if (!yo) return setFallo('Entra con tu cuenta para ponerte tú.')
    const mia = orden.lista.find(({ uid }) => uid === yo.uid)
    poner({ id: mia?.id ?? yo.uid, nombre: mia?.nombre || yo.nombre || 'Administrador' })
  }

  return (
    <Hoja nombre="Quién comenta hoy" alCerrar={alCerrar}>
      <h2 className="titulo">
        {cambio ? `Hoy comenta ${nombreBonito(cambio.nombre)}` : '¿Alguien no puede comentar hoy?'}
      </h2>
      {cambio && toca && <p className="nota">Le tocaba a {nombreBonito(toca.nombre)}.</p>}
      {fallo && (
        <p className="perdido" role="alert">
          {fallo}
        </p>
      )}
      <div className="lista corta arriba" aria-busy={guardando}>
        <Fila nombre="🙋 Lo hago yo" onClick={ponerme} />
        {cambio && <Fila nombre="↩️ Volver a la rueda" onClick={() => poner()} />}
        {orden.lista
          .filter(({ id, sinComentario }) => id && !sinComentario)
          .map(entrada => (
            <Fila
              key={entrada.id}
              margen={null}
              nombre={nombreBonito(entrada.nombre)}
              detalle={entrada.id === toca?.id ? 'le toca hoy' : undefined}
              onClick={() => poner(entrada)}
            />
          ))}
      </div>
    </Hoja>
  )
}
