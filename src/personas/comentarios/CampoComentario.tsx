import { type ReactNode, useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { fraseDeFallo } from '../../shell/errores.ts'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'

interface Props {
  /** De quién es y dónde va lo que se escribe: en el mismo teléfono puede entrar otra persona. */
  borrador: string
  nombre?: string
  pista: string
  tope: number
  minimo?: number
  filas?: number
  /** Lo que dice el botón. */
  verbo?: string
  enviar: (texto: string) => Promise<unknown>
  /** Qué decir de cada fallo que se puede arreglar. */
  siNo?: Record<string, string>
  /** Lo que puede ir con el texto, o sin él. */
  adjunto?: { boton: ReactNode; elegido: ReactNode }
}

/** Lo que cada uno dejó a medio escribir, por si se va antes de enviarlo o de saber que no salió. */
const aMedias = new Map<string, string>()

/** Donde se escribe un comentario. Al enviarlo se vacía, y si no sale vuelve. */
export function CampoComentario({
  borrador,
  nombre = 'Tu comentario',
  pista,
  tope,
  minimo = 1,
  filas = 1,
  verbo = 'Enviar',
  enviar,
  siNo = {},
  adjunto,
}: Props) {
  const texto = aMedias.get(borrador) ?? ''
  const [, pintar] = useState({})
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')
  const hayAlgo = texto.trim().length >= minimo || Boolean(adjunto?.elegido)

  function escribir(texto: string) {
    aMedias.set(borrador, texto)
    pintar({})
  }

  async function enviarlo() {
    setEnviando(true)
    setFallo('')
    escribir('')
    try {
      await enviar(texto)
    } catch (fallo) {
      // Lo que haya escrito mientras tanto va detrás.
      escribir([texto, aMedias.get(borrador)].filter(Boolean).join('\n'))
      setFallo(fraseDeFallo(fallo, siNo, 'No se pudo enviar. Revisa tu conexión y vuelve a probar.'))
    }
    setEnviando(false)
  }

  const boton = (
    <button type="submit" className="palabra toque ahora" disabled={enviando || !hayAlgo}>
      {enviando ? '…' : verbo}
    </button>
  )
  return (
    <>
      <form
        onSubmit={evento => {
          evento.preventDefault()
          enviarlo()
        }}
      >
        <div className="con-palabra items-end">
          <AreaTexto
            className="gente field-sizing-content max-h-[8lh]"
            rows={filas}
            maxLength={tope}
            aria-label={nombre}
            placeholder={pista}
            value={texto}
            onInput={({ currentTarget }) => escribir(currentTarget.value)}
          />
          {adjunto?.boton ?? boton}
        </div>
        {adjunto?.elegido}
        {adjunto && (hayAlgo || enviando) && boton}
      </form>
      <AyudaSi texto={texto} />
      {fallo && <Perdido>{fallo}</Perdido>}
    </>
  )
}
