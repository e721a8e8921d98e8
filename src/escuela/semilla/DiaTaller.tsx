/*
 * Shows one workshop day in two parts: the reading, and the button that belongs in the footer.
 * Neither keeps state of its own: pressing «Hecho» calls the parent, which passes hecho back as
 * true, and only then does the footer offer the next day.
 */
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { CitaDesplegable } from './CitaDesplegable.tsx'
import { DIAS_TALLER, type DiaDelTaller } from './contenido.ts'

export function DiaTaller({ dia }: { dia: DiaDelTaller }) {
  return (
    <>
      <header className="mt-2">
        <Etiqueta>
          Día {dia.n} de {DIAS_TALLER.length}
        </Etiqueta>
        <h1 className="nombre">{dia.titulo}</h1>
        <p className="nota mt-2">🎬 El vídeo de este día, muy pronto</p>
      </header>
      <div className="texto-del-dia">
        {dia.texto.map(parrafo => (
          <p key={parrafo}>{parrafo}</p>
        ))}
      </div>
      <CitaDesplegable cita={dia.cita} />
      <dl className="para-el-dia">
        <dt className="nota">Para pensar</dt>
        <dd>{dia.pregunta}</dd>
        <dt className="nota">El reto</dt>
        <dd>{dia.reto}</dd>
      </dl>
    </>
  )
}

interface PropsPie {
  dia: DiaDelTaller
  hecho: boolean
  onHecho: () => void
  onSiguiente: (dia: DiaDelTaller) => void
}

export function PieDelDia({ dia, hecho, onHecho, onSiguiente }: PropsPie) {
  // Looks the next day up by number, not by position. From day 7 it searches for 8, finds nothing
  // and leaves undefined.
  const siguiente = DIAS_TALLER.find(({ n }) => n === dia.n + 1)
  // Son dos botones, cada uno con su clave: quien toca dos veces «Hecho» no se salta el final del día.
  if (!hecho) {
    return (
      <Boton key="hecho" variante="fuerte" ancho onClick={onHecho}>
        ✓ Hecho
      </Boton>
    )
  }
  // Comes after the check on hecho, so the last day still has to be marked before the farewell
  // appears.
  if (!siguiente)
    return <p className="text-balance">🌱 ¡Terminaste los 7 días! Ahora, la práctica en vivo.</p>
  return (
    <Boton key="siguiente" variante="fuerte" ancho onClick={() => onSiguiente(siguiente)}>
      Siguiente: día {siguiente.n} ›
    </Boton>
  )
}
