import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import type { ModeloSala } from '../tipos.ts'
import { PaginaQuieta } from './PaginaQuieta.tsx'

interface Props extends Pick<ModeloSala, 'sala' | 'presencia'> {
  nombre: string
  onSalir: () => void
}

const CABEN = 6

/** La reunión aún no empieza: quien puede la abre, y los demás esperan juntos. */
export function SinAbrir({ sala, presencia, nombre, onSalir }: Props) {
  const { puedeAbrir, abriendo, abrir, error } = sala
  return (
    <PaginaQuieta
      titulo={nombre}
      botones={
        <>
          {puedeAbrir ? (
            <Boton variante="fuerte" deshabilitado={abriendo} onClick={abrir}>
              {abriendo ? 'Abriendo…' : 'Abrir la reunión y entrar'}
            </Boton>
          ) : (
            <Espera>Quédate aquí: en cuanto la abran, te sale el botón para unirte.</Espera>
          )}
          <Boton variante="fantasma" onClick={onSalir}>
            {puedeAbrir ? 'Ahora no' : 'Volver'}
          </Boton>
        </>
      }
    >
      {puedeAbrir ? (
        <>
          <p>Esta reunión todavía no está abierta. Ábrela y los hermanos la verán en «Juntos» al momento.</p>
          <p className="nota">Todos entrarán con el micrófono libre.</p>
        </>
      ) : (
        <p>La llamada todavía no empieza.</p>
      )}
      {presencia.enSala.length > 1 && (
        <div>
          <div className="caras">
            {presencia.enSala.slice(0, CABEN).map(persona => (
              <Cara key={persona.uid} {...persona} />
            ))}
          </div>
          <p className="nota mt-2">{apartarSigno(presencia.resumen)[1]}</p>
        </div>
      )}
      {error && (
        <p className="perdido" role="alert">
          {error}
        </p>
      )}
    </PaginaQuieta>
  )
}
