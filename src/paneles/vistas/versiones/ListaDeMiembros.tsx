/*
 * Lists the members with the version each one uses, filtered by state and by name. The choice of
 * filter, the search and the open row live in ListaDeMiembros, and salen is worked out from them
 * on each render. Each row is drawn by FilaMiembro, which is a plain line for whoever is up to
 * date or unjudged, and a line that unfolds, with a button to write to them, for the rest.
 */
import { useState } from 'react'
import { escribirleParaActualizar } from '../../../mantenimiento/miembros/escribirle.ts'
import { paqueteDe, type VersionDeMiembro } from '../../../mantenimiento/miembros/versiones.ts'
import type { VersionVigente } from '../../../mantenimiento/version/vigente.ts'
import { PorTandas } from '../../../shell/cargar/PorTandas.tsx'
import { Entrada } from '../../../shell/kit/campos.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { Opciones } from '../../../shell/kit/Opciones.tsx'
import { sinTildes } from '../../../shell/textos.ts'
import { haceCuantoAbrio } from '../../cifras/hace.ts'
import { Marca } from '../../pantalla/bloques/Marca.tsx'
import { atrasado, ESTADOS_APP, type Miembro } from './estados.ts'

/**
 * Typed as a Record over the origins, so adding one to VersionDeMiembro fails to compile until it
 * has a label here.
 */
const ORIGENES: Record<VersionDeMiembro['origen'], string> = {
  play: '▶ Play',
  apk: 'APK directo',
  web: 'web / iPhone',
}

const CUALES = {
  atrasados: { texto: 'Por actualizar', entra: atrasado },
  'al-dia': { texto: 'Al día', entra: (miembro: Miembro) => !atrasado(miembro) },
  todos: { texto: 'Todos', entra: () => true },
}
type Cuales = keyof typeof CUALES

interface Props {
  /**
   * The whole list, unfiltered: the counts in the options are taken from it and so don't change
   * with the search.
   */
  gente: Miembro[]
  /** Sin ella no se sabe a quién le falta: salen todos, sin juzgar a nadie. */
  vigente: VersionVigente | null
}

export function ListaDeMiembros({ gente, vigente }: Props) {
  const [elegidos, setElegidos] = useState<Cuales>('atrasados')
  const [busca, setBusca] = useState('')
  // Holds the uid of the open row, or '' for none. Being a single value, opening one row closes
  // the previous one.
  const [abierto, setAbierto] = useState('')
  // Without a current version the choice is set aside, not erased, and it applies again if one
  // arrives.
  const cuales = vigente ? elegidos : 'todos'
  // Accents are removed here and from the names, so either spelling finds the person. An empty
  // search lets everyone through, because each string includes ''.
  const buscado = sinTildes(busca.trim())
  const salen = gente.filter(CUALES[cuales].entra).filter(({ nombre }) => sinTildes(nombre).includes(buscado))
  // Used when the list is empty with no search typed; with one, the message about the name is
  // shown instead.
  const nadie = cuales === 'atrasados' ? 'Todos al día 🙌' : 'Nadie todavía.'
  // The key given to PorTandas joins the filter and the search, so changing either mounts it again
  // and the batches start over for the new list. Opening a row doesn't alter the key and so keeps
  // the batches already shown.
  return (
    <section className="grupo">
      {vigente && (
        <div className="dias-panel">
          <Opciones
            nombre="A quiénes se ve"
            opciones={Object.entries(CUALES).map(([valor, { texto, entra }]) => ({
              valor: valor as Cuales,
              texto: `${texto} (${gente.filter(entra).length})`,
            }))}
            valor={cuales}
            alElegir={setElegidos}
          />
        </div>
      )}
      <Entrada
        type="search"
        placeholder="Buscar un nombre…"
        aria-label="Buscar un nombre"
        value={busca}
        onInput={evento => setBusca(evento.currentTarget.value)}
      />
      {salen.length === 0 && <p className="mt-4">{buscado ? 'Nadie con ese nombre.' : nadie}</p>}
      <ul className="lista corta mt-2">
        <PorTandas key={`${cuales} ${buscado}`} lista={salen} final="li">
          {miembro => (
            <li key={miembro.suya.uid}>
              <FilaMiembro
                {...miembro}
                vigente={vigente}
                abierta={miembro.suya.uid === abierto}
                alTocar={() => setAbierto(miembro.suya.uid === abierto ? '' : miembro.suya.uid)}
              />
            </li>
          )}
        </PorTandas>
      </ul>
      <p className="nota mt-3">
        Cada teléfono avisa de su versión al abrir la app. Quien no sale aquí no la ha abierto con su cuenta.
      </p>
    </section>
  )
}

interface PropsFila extends Miembro {
  /**
   * It may be null, but then the row must arrive without a late estado; see the use of vigente!
   * further down.
   */
  vigente: VersionVigente | null
  abierta: boolean
  alTocar: () => void
}

function FilaMiembro({ suya, nombre, estado, vigente, abierta, alTocar }: PropsFila) {
  const { uid, version, cuando, telefono, origen } = suya
  const paquete = paqueteDe(suya)
  // Pieces that come out empty are removed before joining, so there are no doubled separators.
  const detalle = [
    version || '¿?',
    paquete ? `APK ${paquete}` : 'sin APK',
    haceCuantoAbrio(cuando),
    ORIGENES[origen],
  ]
    .filter(Boolean)
    .join(' · ')
  // A member without an estado gets a neutral mark, since there was nothing to compare with.
  const marca = <Marca tono={estado ? ESTADOS_APP[estado].tono : 'neutro'} />
  // Past this return, estado is known to be one of the late ones, which is also what lets it index
  // ESTADOS_APP below.
  if (!estado || estado === 'al-dia')
    return (
      <Fila
        margen={marca}
        nombre={nombre}
        detalle={
          <>
            {detalle}
            {telefono && (
              <>
                <br />
                {telefono}
              </>
            )}
          </>
        }
      />
    )

  const { texto, consejo } = ESTADOS_APP[estado]
  // The keys are the labels on screen, in this order. The ! on vigente relies on the caller giving
  // a late estado only when there is a current version; otherwise reading version here would
  // throw.
  const datos = {
    App: `${version || '¿?'} · la última es ${vigente!.version}`,
    APK: paquete ? `${paquete}${vigente!.apk ? ` · el último es ${vigente!.apk}` : ''}` : 'sin APK',
    Teléfono: telefono || 'aún no lo dice (lo dirá al abrir la app nueva)',
    'Abrió la app': haceCuantoAbrio(cuando) || '—',
  }
  // Unfolding and writing are two sibling buttons, as one button can't contain another, and so a
  // tap on one doesn't trigger the other.
  return (
    <>
      <div className="fila">
        <span className="margen">{marca}</span>
        <button type="button" className="cosa toque" aria-expanded={abierta} onClick={alTocar}>
          <b>{nombre}</b>
          <small>{detalle}</small>
        </button>
        <button
          type="button"
          className="palabra toque ml-3"
          aria-label={`Escribirle a ${nombre} por WhatsApp`}
          onClick={() => escribirleParaActualizar(uid, nombre, suya, vigente)}
        >
          Escribir
        </button>
      </div>
      {abierta && (
        <div className="asoma pb-4 pl-[2.75rem]">
          <p className="font-medio">{texto}</p>
          <dl className="nota mt-2 grid grid-cols-[auto_1fr] gap-x-4 gap-y-1">
            {Object.entries(datos).map(([que, dato]) => (
              <div key={que} className="contents">
                <dt>{que}</dt>
                <dd className="text-texto">{dato}</dd>
              </div>
            ))}
          </dl>
          <p className="mt-2">{consejo}</p>
        </div>
      )}
    </>
  )
}
