/*
 * Draws report rows, folded by Lista when there are many; a row with uid opens that person through
 * abrirPersona. Filas settles margin and folding for the whole list, and UnaFila where each value
 * goes.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { apartarSigno } from '../../../shell/kit/signo.ts'
import type { FilaInforme } from '../../informe/bloques.ts'
import { abrirPersona } from '../sitio.ts'
import { Lista } from './Lista.tsx'
import { COLOR_TONO, Marca } from './Marca.tsx'

/** Con más letras, lo que vale una fila va bajo su nombre. */
const CABE_AL_LADO = 10
/**
 * One row with uid makes the list gente. Lista allows two extra: 9 people are all shown, 10 become
 * 7 and «y 3 más».
 */
const CABEN = { gente: 7, cosas: 15 }

export function Filas({ items }: { items: FilaInforme[] }) {
  if (items.length === 0) return <p>Todavía no hay nada aquí.</p>
  // A single tone or sign keeps the margin for every row, so the names line up.
  const conMargen = items.some(({ nombre, tono }) => tono || apartarSigno(nombre)[0])
  return (
    <Lista
      items={items}
      caben={items.some(({ uid }) => uid) ? CABEN.gente : CABEN.cosas}
      className={conMargen ? '' : 'sin-margen'}
    >
      {(item, i) => <UnaFila key={`${item.nombre} ${i}`} {...item} />}
    </Lista>
  )
}

function UnaFila({ nombre, valor, nota, tono, uid }: FilaInforme) {
  // «37,7 mil» has 8 characters and stays beside the name. An empty valor leaves that place to the
  // arrow, if there is a uid.
  const alLado = valor.length <= CABE_AL_LADO
  const color = tono && COLOR_TONO[tono]
  const [signo, sinSigno] = apartarSigno(nombre)
  return (
    <Fila
      margen={tono ? <Marca tono={tono} /> : <Signo signo={signo} />}
      nombre={tono ? nombre : sinSigno}
      detalle={
        (nota || !alLado) && (
          <>
            {!alLado && <span className={`block ${color ?? ''}`}>{valor}</span>}
            {nota}
          </>
        )
      }
      acto={
        alLado && valor ? <span className={color}>{valor}</span> : uid && <ChevronRight className="flecha" />
      }
      onClick={uid ? () => abrirPersona(uid) : undefined}
    />
  )
}

/** El redondo verde de quien entra es una luz, como en toda la aplicación. */
export function Signo({ signo }: { signo: string }) {
  if (signo === '🟢') return <i className="luz-verde" />
  return (
    <span className="signo" aria-hidden="true">
      {signo}
    </span>
  )
}
