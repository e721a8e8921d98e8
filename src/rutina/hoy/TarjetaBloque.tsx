import { type CSSProperties, useState } from 'react'
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { TrazoCheck } from '../../shell/kit/marcas.tsx'
import { Rodillo } from '../../shell/kit/Rodillo.tsx'
import { minutoDelDia } from '../../shell/minutos.ts'
import { trasPintar } from '../../shell/trasPintar.ts'
import { faseDeItem, finDeItem } from '../fases.ts'
import type { SucesoAgenda } from '../tipos.ts'
import { faltaParaEmpezar, faltaParaTerminar } from './cuentas.ts'

interface Props {
  bloque: SucesoAgenda
  ahora: Date
  /** Sustituye a otra que estaba a la vista. */
  entra: boolean
  /** Recibe dónde estaba el botón: de ahí nace la fiesta. */
  onCumplir: (desde: DOMRect) => void
  onSaltar: () => void
}

/** Lo que toca ahora, con la vela que se gasta con su tiempo; o lo que viene, con ella por encender. */
export function TarjetaBloque({ bloque, ahora, entra, onCumplir, onSaltar }: Props) {
  /** Un sello la tapa hasta que llega el bloque siguiente. */
  const [cumplido, setCumplido] = useState(false)
  const minuto = minutoDelDia(ahora)
  const enCurso = faseDeItem(bloque, minuto, true) === 'ahora'
  const fin = finDeItem(bloque)
  const queda = enCurso ? (fin - minuto) / (fin - bloque.minuto!) : undefined
  const clases = ['turno', !enCurso && 'apagado', entra && 'aparece', cumplido && 'cumplido']

  return (
    <section
      className={clases.filter(Boolean).join(' ')}
      data-area={bloque.categoria}
      style={{ '--queda': queda } as CSSProperties}
    >
      <p className="etiqueta ahora">
        {enCurso ? 'ahora' : 'lo siguiente'} · {bloque.hora}
      </p>
      <h2 className="nombre">{bloque.nombre}</h2>
      <p className="nota">
        {bloque.hora} · {bloque.duracionMin} min · {enCurso && 'quedan '}
        <b className="ahora">{enCurso ? <Quedan bloque={bloque} /> : <Faltan minuto={bloque.minuto!} />}</b>
      </p>
      {bloque.porque && <blockquote>{bloque.porque}</blockquote>}
      <Vela queda={queda} />
      <Boton
        variante="fuerte"
        onClick={({ currentTarget }) => {
          if (cumplido) return
          setCumplido(true)
          trasPintar(() => onCumplir(currentTarget.getBoundingClientRect()))
        }}
      >
        Cumplido
      </Boton>
      <Boton variante="fallo" onClick={onSaltar}>
        Lo salto
      </Boton>
      {cumplido && (
        <p className="sello" role="status">
          <span className="snap-ok">
            <TrazoCheck />
          </span>
          ¡Cumplido!
        </p>
      )}
    </section>
  )
}

function Quedan({ bloque }: { bloque: SucesoAgenda }) {
  return <Rodillo valor={usarSegundo(ahora => faltaParaTerminar(bloque, ahora))} porSegundos />
}

function Faltan({ minuto }: { minuto: number }) {
  return usarSegundo(ahora => faltaParaEmpezar(minuto, ahora))
}
