/*
 * Turns what is typed into up to three offers: matching books, a citation to go to and a search of
 * the whole Bible. They are derived from escrito on each render through filtrar, so no result is
 * stored apart. Submitting and the buttons end in alIr or alBuscar, which the parent supplies;
 * this component neither navigates nor searches by itself.
 */
import BookOpen from 'lucide-react/icons/book-open'
import Search from 'lucide-react/icons/search'
import X from 'lucide-react/icons/x'
import { useLayoutEffect, useRef, useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { sobreElTeclado } from '../../shell/capas/teclado.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { filtrar } from './filtro.ts'
import { ListaLibros } from './ListaLibros.tsx'

interface Props {
  /** El capítulo que se está leyendo. */
  cod: string
  cap: number
  /** Se empieza escribiendo. */
  escribir: boolean
  alIr: (cod: string, cap: number, v?: number) => void
  alBuscar: (consulta: string) => void
  onCerrar: () => void
}

/** Libros y capítulos; lo que se escribe los filtra, lleva a una cita o se busca en toda la Biblia. */
export function SelectorLibroCapitulo({ cod, cap, escribir, alIr, alBuscar, onCerrar }: Props) {
  const [escrito, setEscrito] = useState('')
  const { libros, cita, consulta } = filtrar(escrito)
  const pagina = useRef<HTMLDivElement>(null)

  // Lo que ofrece cada letra nueva está arriba.
  useLayoutEffect(() => {
    // Skipped while the field is empty, so that on opening it does not undo the scroll with which
    // the list places the book being read. As a layout effect, it jumps before the new results are
    // painted.
    if (escrito) pagina.current?.scrollTo(0, 0)
  }, [escrito])

  const irALaCita = () => cita && alIr(cita.cod, cita.cap, cita.v)
  // A search may still be offered: with «amor» no book or citation matches, so the notice appears
  // and the search button takes the strong style.
  const nada = libros.length === 0 && !cita
  return (
    <PaginaEncima nombre="Elegir libro y capítulo" escribir={escribir} alCerrar={onCerrar}>
      <div className="flex h-full flex-col" ref={sobreElTeclado}>
        <form
          className="pagina flex flex-none items-center gap-3 pb-3"
          autoComplete="off"
          onSubmit={evento => {
            evento.preventDefault()
            // The citation goes first because consulta is also set whenever there is one: «jn 3
            // 16» opens the verse instead of searching for those words.
            if (cita) irALaCita()
            else if (consulta) alBuscar(consulta)
          }}
        >
          <Search />
          <Entrada
            className="text-ellipsis placeholder:text-[clamp(15px,4.4cqi,1.0625rem)]"
            enterKeyHint="search"
            placeholder="Libro, cita (jn 3 16) o palabras"
            aria-label="Buscar libro, cita o palabras"
            value={escrito}
            onInput={({ currentTarget }) => setEscrito(currentTarget.value)}
          />
          <button type="button" className="solo toque -mr-3" aria-label="Cerrar" onClick={onCerrar}>
            <X />
          </button>
        </form>
        <div className="pagina scroll-pt-[3rem] scroll-pb-4 pt-0 [overflow-anchor:none]" ref={pagina}>
          {nada && <p className="py-3">Ningún libro se llama así.</p>}
          {cita && (
            <Boton variante="fuerte" ancho className="mt-3" onClick={irALaCita}>
              <BookOpen /> Ir a {cita.nombre}
            </Boton>
          )}
          {consulta && (
            <Boton
              variante={nada ? 'fuerte' : 'normal'}
              ancho
              className="my-3 text-balance text-fila"
              onClick={() => alBuscar(consulta)}
            >
              <Search /> Buscar «{consulta}» en toda la Biblia
            </Boton>
          )}
          <ListaLibros libros={libros} cod={cod} cap={cap} alIr={alIr} />
        </div>
      </div>
    </PaginaEncima>
  )
}
