import { useEffect, useRef, useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import type { Eleccion } from './reglas.ts'

interface Props {
  eleccion: Eleccion
  alGuardar: (escrito: string) => void
  alCerrar: () => void
}

export function DialogoNota({ eleccion: { texto, fuente }, alGuardar, alCerrar }: Props) {
  const [escrito, setEscrito] = useState('')
  const campo = useRef<HTMLTextAreaElement>(null)
  useEffect(() => campo.current?.focus(), [])

  return (
    <Hoja nombre="Nota en tu diario" alCerrar={alCerrar}>
      <Etiqueta>nota en tu diario</Etiqueta>
      <blockquote className="escritura max-h-[30dvh] overflow-y-auto">{texto}</blockquote>
      <p className="nota mt-2">— {fuente}</p>
      <AreaTexto
        ref={campo}
        className="arriba"
        rows={4}
        aria-label="Lo que Dios te dice con esto"
        placeholder="Lo que Dios te dice con esto… (opcional)"
        value={escrito}
        onChange={({ target }) => setEscrito(target.value)}
      />
      <Boton variante="fuerte" ancho className="arriba" onClick={() => alGuardar(escrito)}>
        Guardar en el diario
      </Boton>
      <Boton variante="fantasma" ancho onClick={alCerrar}>
        Cancelar
      </Boton>
    </Hoja>
  )
}
