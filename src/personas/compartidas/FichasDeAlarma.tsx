import './compartidas.css'
import { useEffect, useRef, useState } from 'react'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { usarFoto } from '../cuenta/fotos.ts'
import { usarBloqueados } from '../muro/convivencia.ts'
import { cuantasCaben, type Participante, participantesDe } from './participantes.ts'
import type { AlarmaCompartida } from './registros.ts'
import { usarPersonas } from './usarGente.ts'

interface Props {
  a: AlarmaCompartida
  /** El día que se mira. */
  fecha: string
  graciaMin?: number
}

/** Las caras de quienes aceptaron una alarma, encendidas las de quienes ya cumplieron. Va dentro de la fila que la abre. */
export function FichasDeAlarma({ a, fecha, graciaMin }: Props) {
  const ahora = usarMinuto(ahora => ahora)
  const { valor: personas } = usarPersonas(a.id)
  const [ancho, medir] = usarAncho()
  const bloqueados = usarBloqueados()
  const estan = participantesDe(a, personas ?? [], fecha, ahora, graciaMin).filter(
    ({ esta, uid }) => esta && !bloqueados.includes(uid),
  )
  const { caras, cuenta } = cuantasCaben(estan.length, ancho)
  const cumplieron = estan.filter(({ estado }) => estado === 'cumplio').length
  return (
    <span ref={medir} className="caras quienes">
      {personas &&
        estan
          .slice(0, caras)
          .map(participante => <FichaParticipante key={participante.uid} participante={participante} />)}
      {personas && caras < estan.length && <span className="nota">+{estan.length - caras}</span>}
      {personas && cuenta && (
        <span className="nota">
          <span aria-hidden="true">
            {cumplieron}/{estan.length}
          </span>
          <span className="oculto">
            {cumplieron} de {estan.length} cumplieron
          </span>
        </span>
      )}
    </span>
  )
}

/** Llena, cumplió; en contorno, todavía no. El aro de oro: le está sonando. */
export function FichaParticipante({
  participante: { uid, nombre, estado, marcas },
  lado,
}: {
  participante: Participante
  lado?: number
}) {
  const suena = estado === 'sonando' && marcas.sono !== undefined
  return (
    <Cara
      uid={uid}
      nombre={nombre}
      foto={usarFoto(uid)}
      apagada={estado !== 'cumplio'}
      lee={suena}
      lado={lado}
    />
  )
}

function usarAncho() {
  const sitio = useRef<HTMLSpanElement>(null)
  const [ancho, setAncho] = useState(0)
  useEffect(() => {
    if (!sitio.current || !('ResizeObserver' in globalThis)) return
    const observador = new ResizeObserver(([{ contentRect }]) => setAncho(Math.floor(contentRect.width)))
    observador.observe(sitio.current)
    return () => observador.disconnect()
  }, [])
  return [ancho, sitio] as const
}
