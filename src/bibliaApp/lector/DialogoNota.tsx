/*
 * Asks for a note on the chosen verses and hands what was written to the parent. The text lives in
 * two places: borrador, owned by the parent, outlasts the dialog, while escrito lets AyudaSi
 * follow each change.
 */
import { type RefObject, useEffect, useRef, useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import type { Eleccion } from './reglas.ts'

interface Props {
  eleccion: Eleccion
  /** Lo que se lleva escrito. Cerrar sin querer no lo borra: sólo guardarlo o «Cancelar». */
  borrador: RefObject<string>
  alGuardar: (escrito: string) => void
  alCerrar: () => void
}

export function DialogoNota({ eleccion: { texto, fuente }, borrador, alGuardar, alCerrar }: Props) {
  const campo = useRef<HTMLTextAreaElement>(null)
  const [escrito, setEscrito] = useState(borrador.current)
  useEffect(() => campo.current?.focus(), [])

  // Empties the draft before handing it over, so the next note starts blank. Both buttons pass
  // through here; closing the sheet calls alCerrar directly, and the draft stays for the next
  // opening.
  function terminar(hacer: (escrito: string) => void) {
    const escrito = borrador.current
    borrador.current = ''
    hacer(escrito)
  }

  return (
    <Hoja nombre="Nota en tu diario" alCerrar={alCerrar}>
      <Etiqueta>nota en tu diario</Etiqueta>
      <blockquote className="escritura max-h-[30dvh] overflow-y-auto">{texto}</blockquote>
      <p className="nota mt-2">— {fuente}</p>
      <AyudaSi texto={escrito} />
      <AreaTexto
        ref={campo}
        className="arriba"
        rows={4}
        aria-label="Lo que Dios te dice con esto"
        placeholder="Lo que Dios te dice con esto… (opcional)"
        defaultValue={borrador.current}
        onInput={({ currentTarget }) => {
          // Writing to a ref does not cause a render, so the state is set as well.
          borrador.current = currentTarget.value
          setEscrito(currentTarget.value)
        }}
      />
      <Boton variante="fuerte" ancho className="arriba" onClick={() => terminar(alGuardar)}>
        Guardar en el diario
      </Boton>
      <Boton variante="fantasma" ancho onClick={() => terminar(alCerrar)}>
        Cancelar
      </Boton>
    </Hoja>
  )
}
