/*
 * Supplies the shared pieces of the daily reviews: the page frame with its heading and footer, the
 * state of the closing note, and the field that edits that note. A review calls usarNota at its
 * top, renders its steps inside PaginaDeRepaso and puts NotaDeRepaso in the footer of a closing
 * step. Text and publish choice live in the review, not in the field, so they outlast a change of
 * page and can be read when saving.
 */
import './planes.css'
import X from 'lucide-react/icons/x'
import { type ReactNode, useState } from 'react'
import type { PlanDisciplina } from '../../documento/tipos.ts'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { sobreElTeclado } from '../../shell/capas/teclado.ts'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { BotonDictar } from '../dictado/BotonDictar.tsx'
import { CasillaPublicar } from './CasillaPublicar.tsx'

interface Props {
  plan: PlanDisciplina
  /** Cada uno empieza por arriba. */
  paso?: string
  /** Lo que está siempre donde el pulgar. */
  pie: ReactNode
  children: ReactNode
  onCerrar: () => void
}

/** El marco de los dos repasos. */
export function PaginaDeRepaso({ plan, paso, pie, children, onCerrar }: Props) {
  // paso is the key of the content div: a new value makes React rebuild it, which loses any state
  // held by what is inside. The footer sits outside and is not rebuilt by that key. Without paso
  // the div is kept between renders.
  return (
    <PaginaEncima nombre="repaso del día" alCerrar={onCerrar}>
      <div className="repaso" ref={sobreElTeclado}>
        <div key={paso} className="pagina">
          <header className="cabeza con-equis">
            <h1 className="fila corta">
              <span className="margen signo" aria-hidden="true">
                {apartarSigno(plan.emoji)[0]}
              </span>
              <span className="cosa">
                <b>{plan.nombre}</b>
                <small>repaso del día</small>
              </span>
            </h1>
            <button type="button" className="solo toque" aria-label="Cerrar" onClick={onCerrar}>
              <X />
            </button>
          </header>
          {children}
        </div>
        <footer className="pie">{pie}</footer>
      </div>
    </PaginaEncima>
  )
}

/** Lo que se escribe al acabar un repaso, y si además se publica. */
export function usarNota() {
  // This is a hook despite its name, so callers must run it before any early return.
  const [texto, setTexto] = useState('')
  const [publicar, setPublicar] = useState(false)
  return { texto, setTexto, publicar, setPublicar }
}

interface PropsNota {
  nota: ReturnType<typeof usarNota>
  nombre: string
  ejemplo: string
  /** Qué se hace con lo escrito. */
  children: ReactNode
}

export function NotaDeRepaso({ nota, nombre, ejemplo, children }: PropsNota) {
  const { texto, setTexto, publicar, setPublicar } = nota
  // Spaces and line breaks alone count as no text, though texto keeps them; the reviews trim it on
  // saving.
  const hayTexto = texto.trim() !== ''
  return (
    <div className="nota-de-repaso">
      <AyudaSi texto={texto} />
      <AreaTexto
        className="field-sizing-content"
        rows={1}
        aria-label={nombre}
        placeholder={ejemplo}
        value={texto}
        onChange={({ target }) => setTexto(target.value)}
      />
      <BotonDictar valor={texto} onTexto={setTexto} />
      {hayTexto && <p className="nota mt-2">{children}</p>}
      <CasillaPublicar valor={publicar} onCambiar={setPublicar} hayTexto={hayTexto} />
    </div>
  )
}
