/*
 * Lists the marked verses by book in Bible order, with the text of each, and lets the reader open
 * or remove one. The screen limits how many rows are drawn and raises that limit when the end of
 * the list comes near. Each book then loads its own text, so a slow or failed book leaves the
 * others alone. The marks belong to the parent: opening and removing are passed up through
 * callbacks.
 */
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import type { MarcaBiblia } from '../../documento/tipos.ts'
import { alAcercarse } from '../../shell/cargar/alAcercarse.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Vacio } from '../../shell/kit/estados.tsx'
import { Subpantalla } from '../../shell/pantallas/Subpantalla.tsx'
import { referencia } from '../citas/citas.ts'
import type { Libro } from '../libros.ts'
import { cargarLibroCompleto } from '../texto/cargar.ts'
import { inicioDe, sinCorchetes } from '../texto/versos.ts'
import { usarVersionBiblia } from '../versiones.ts'
import '../../shell/subrayado/marcas.css'
import { marcasPorLibro } from './marcas.ts'

interface Props {
  marcas: readonly MarcaBiblia[]
  alAbrir: (marca: MarcaBiblia) => void
  alQuitar: (marca: MarcaBiblia) => void
  alVolver: () => void
}

const TANDA = 60

export function MisVersiculos({ marcas, alVolver, ...alTocar }: Props) {
  // Con miles a la vez, abrir la lista o quitar una detendría el dedo más de un segundo: llegan según se baja.
  const [caben, setCaben] = useState(TANDA)
  // Room left in this render, spent book by book. With a limit of 60 and books of 50 and 30 marks,
  // the first shows 50, the second 10, and later books nothing. The map must run before the JSX
  // below, which reads what remains: 0 means there may be more, so the marker that asks for
  // another batch is drawn.
  let sitio = caben
  const libros = marcasPorLibro(marcas).map(({ libro, suyas }) => {
    const vistas = suyas.slice(0, sitio)
    sitio -= vistas.length
    return vistas.length > 0 && <DeUnLibro key={libro.cod} libro={libro} marcas={vistas} {...alTocar} />
  })
  return (
    <Subpantalla volverA="La Biblia" onVolver={alVolver}>
      <h1 className="titulo">Mis versículos</h1>
      <div className="arriba">
        {marcas.length === 0 && (
          <Vacio>Aún no has marcado ninguno. Al leer, toca un versículo y pulsa «Subrayar».</Vacio>
        )}
        <ul className="guardados lista corta">{libros}</ul>
        {sitio === 0 && <div key={caben} ref={alAcercarse(() => setCaben(caben + TANDA))} />}
      </div>
    </Subpantalla>
  )
}

/** Cada libro pone sus textos cuando llega, sin esperar a los demás. */
function DeUnLibro({
  libro,
  marcas,
  alAbrir,
  alQuitar,
}: { libro: Libro; marcas: MarcaBiblia[] } & Pick<Props, 'alAbrir' | 'alQuitar'>) {
  const version = usarVersionBiblia()
  const { valor } = usarCarga(() => cargarLibroCompleto(libro.cod, version), [libro, version])
  return marcas.map(marca => {
    const { cap, v, momento, color } = marca
    const cita = referencia(libro, cap, [v])
    // Dots stand in while there is no text; a loaded book that lacks the verse gives an empty
    // string instead. A verse joined to earlier ones is read from the first of its group: if 6 and
    // 7 are joined, a mark on 7 reads index 5.
    const texto = valor ? (valor.c[cap - 1]?.[inicioDe(valor.r, cap, v) - 1] ?? '') : '…'
    // The moment is part of the key, so two marks on the same verse made at different times still
    // get different keys.
    return (
      <li key={`${cap}:${v} ${momento}`}>
        <button type="button" className="fila toque" onClick={() => alAbrir(marca)}>
          <span className="margen" data-marca={color}>
            <span className="punto" />
          </span>
          <span className="cosa">
            <b>{cita}</b>
            <span className="escritura">{sinCorchetes(texto)}</span>
          </span>
        </button>
        <button
          type="button"
          className="solo toque"
          aria-label={`Quitar la marca de ${cita}`}
          onClick={({ currentTarget }) => {
            // Focus moves before the mark is removed, while the row still has its neighbours in
            // the list.
            pasarElFoco(currentTarget)
            alQuitar(marca)
          }}
        >
          <X />
        </button>
      </li>
    )
  })
}

/** La fila se va con su botón: quien usa el teclado sigue en la de al lado. */
function pasarElFoco(boton: HTMLElement) {
  const fila = boton.closest('li')
  // The next row is preferred and the previous one serves for the last. Rows of different books
  // are siblings in one list, so focus can cross from book to book; with a single row left nothing
  // is focused.
  const vecina = fila?.nextElementSibling ?? fila?.previousElementSibling
  vecina?.querySelector<HTMLElement>('.solo')?.focus({ preventScroll: true })
}
