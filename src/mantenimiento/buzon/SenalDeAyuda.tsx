import HeartHandshake from 'lucide-react/icons/heart-handshake'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { usarQuienesEsperan, verAviso } from './usarBuzon.ts'

/** Alguien pide ayuda y quien la atiende está en una sala: se ve, y no tapa lo que se lee. `quieta`: va dentro de otro botón. */
export function SenalDeAyuda({ quieta }: { quieta?: boolean }) {
  // A quien se bloqueó no se le pone delante.
  const primero = usarQuienesEsperan().find(({ tipo }) => tipo === 'importante')
  if (quieta) return primero && <HeartHandshake className="ahora" role="img" aria-label={primero.titulo} />
  return (
    <>
      <Anuncio>{primero?.titulo}</Anuncio>
      {primero && (
        <button
          type="button"
          className="solo toque ahora"
          aria-label={primero.titulo}
          onClick={() => verAviso(primero)}
        >
          <HeartHandshake />
        </button>
      )}
    </>
  )
}
