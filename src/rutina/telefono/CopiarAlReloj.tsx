import { useState } from 'react'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { type CopiaEnReloj, copiarAlReloj } from './despertador.ts'

interface Props {
  copias: CopiaEnReloj[]
  children: string
  /** Lo que se dice según cuántas puso. */
  resultado: (puestas: number) => string
}

/** Pone alarmas en el reloj del teléfono, sin marcar nada en Pradelo. */
export function CopiarAlReloj({ copias, children, resultado }: Props) {
  const [puestas, setPuestas] = useState<number | 'copiando'>()
  const copiando = puestas === 'copiando'
  const dicho = typeof puestas === 'number' && resultado(puestas)

  async function copiar() {
    setPuestas('copiando')
    setPuestas(await copiarAlReloj(copias))
  }

  return (
    <>
      <Boton className="mt-3" deshabilitado={copiando} onClick={copiar}>
        {copiando ? 'Copiando…' : children}
      </Boton>
      {dicho && <p className="nota mt-2">{dicho}</p>}
      <Anuncio>{dicho}</Anuncio>
    </>
  )
}
