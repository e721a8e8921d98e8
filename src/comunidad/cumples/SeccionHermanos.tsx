/*
 * Draws the community section: a directory that can be searched and a calendar of birthdays, one
 * at a time inside a fold, with the card of whoever is tapped beside it. The section reads both
 * lists and today's date once and passes them down, so the two views work from the same data. A
 * tap in either view sends the person's raw name back up through alElegir; that name is then the
 * key for finding their account and their turn to comment, and is what the card receives. Names
 * are prettified only for display.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { type ComponentType, useMemo, useState } from 'react'
import { nombreBonito, primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { PorTandas } from '../../shell/cargar/PorTandas.tsx'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave, NOMBRES_MESES } from '../../shell/fechas.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Vacio } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { sinTildes } from '../../shell/textos.ts'
import { AvatarHermano } from './AvatarHermano.tsx'
import { AnadirCumpleanos } from './BotonCumpleanos.tsx'
import { type Lector, usarCuentaDeNombre } from './cuentas.ts'
import {
  type Cumpleanos,
  cumplenEl,
  diaYMes,
  type EntradaDirectorio,
  enCuanto,
  porFecha,
  proximos,
} from './cumples.ts'
import { FichaHermano } from './FichaHermano.tsx'
import { GuardarContactos } from './GuardarContactos.tsx'
import { usarCumpleanos, usarDirectorio } from './usarCumples.ts'

interface Props {
  lectores?: Lector[]
  /** El próximo día que a alguien le toca comentar, si le toca. */
  cuandoComenta: (nombre: string) => string | undefined
  /** Lo que otros ponen en la ficha de quien tiene cuenta. */
  enPerfil?: ComponentType<{ uid: string; nombre: string }>
}

/**
 * The literal types kept by "as const" are what the view state below is typed from, so a new view
 * added here also has to be handled where Lista is chosen.
 */
const VISTAS = [
  { valor: 'directorio', texto: 'Directorio' },
  { valor: 'cumples', texto: 'Cumpleaños' },
] as const

/** Los teléfonos y los cumpleaños de la comunidad de madrugada, para los suyos. */
export function SeccionHermanos({ lectores, cuandoComenta, enPerfil }: Props) {
  const cumples = usarCumpleanos()
  const directorio = usarDirectorio()
  // Held as a key and not as a Date because the memo below depends on it: a Date built anew on
  // each render would never compare equal, and the summary would be recomputed every time.
  const hoy = usarMinuto(claveDeFecha)
  const cuentaDe = usarCuentaDeNombre(lectores)
  // What was picked, which may differ from what is shown: with an empty directory vista is forced
  // to 'cumples', and this choice applies again once there are entries.
  const [elegida, setVista] = useState<(typeof VISTAS)[number]['valor']>('directorio')
  const [elegido, setElegido] = useState<string>()
  // Either part may be missing: cuantos gives false for an empty directory and quienCumple gives
  // '' when nobody is near. The filter drops both, so no separator is left hanging. Twelve entries
  // and no birthdays give «12 hermanos».
  const resumen = useMemo(
    () => [cuantos(directorio.length), quienCumple(cumples, fechaDeClave(hoy))].filter(Boolean).join(' · '),
    [cumples, directorio, hoy],
  )
  // Has to stay below the hooks: React needs the same ones called in the same order on each
  // render, also while both lists are empty.
  if (cumples.length === 0 && directorio.length === 0) return null

  // Donde nadie ha puesto los teléfonos, no hay qué elegir.
  const vista = directorio.length === 0 ? 'cumples' : elegida
  // Both views take PropsLista, so one element serves for either. As they are different
  // components, changing view unmounts the old one, and the text typed in the directory search is
  // lost.
  const Lista = vista === 'directorio' ? Directorio : Cumples
  return (
    <>
      <Desplegable id="hermanos" titulo="hermanos de las 5 a. m." resumen={resumen}>
        {directorio.length > 0 && (
          <Opciones nombre="Qué se ve" opciones={VISTAS} valor={vista} alElegir={setVista} reparto="todo" />
        )}
        <p className="nota mt-3">Toca a un hermano para ver su ficha.</p>
        <Lista
          cumples={cumples}
          directorio={directorio}
          hoy={fechaDeClave(hoy)}
          cuentaDe={cuentaDe}
          alElegir={setElegido}
        />
        {vista === 'cumples' && <AnadirCumpleanos lectores={lectores} />}
      </Desplegable>
      {elegido && (
        <FichaHermano
          nombre={elegido}
          cuenta={cuentaDe(elegido)}
          cumples={cumples}
          directorio={directorio}
          comenta={cuandoComenta(elegido)}
          enPerfil={enPerfil}
          alCerrar={() => setElegido(undefined)}
        />
      )}
    </>
  )
}

const cuantos = (total: number) => total > 0 && (total === 1 ? '1 hermano' : `${total} hermanos`)

/** «🎂 Ana, mañana» */
function quienCumple(cumples: Cumpleanos[], hoy: Date): string {
  // Someone whose day is today goes first, with 0 days left; otherwise the first of proximos is
  // taken. Only one name is given, even if several share the day.
  const [deHoy] = cumplenEl(cumples, hoy)
  const primero = deHoy ? { cumple: deHoy, faltan: 0 } : proximos(cumples, hoy)[0]
  return primero ? `🎂 ${primerNombre(primero.cumple.nombre)}, ${enCuanto(primero.faltan)}` : ''
}

interface PropsLista {
  cumples: Cumpleanos[]
  directorio: EntradaDirectorio[]
  hoy: Date
  cuentaDe: (nombre: string) => string | undefined
  alElegir: (nombre: string) => void
}

function Directorio({ directorio, cuentaDe, alElegir }: PropsLista) {
  const [texto, setTexto] = useState('')
  // The searchable text is prepared once per directory and not on each keystroke. Name and city
  // form one string, so a search can run from the end of the surname into the city.
  const conTexto = useMemo(
    () => directorio.map(uno => ({ ...uno, todo: sinTildes(`${uno.nombre} ${uno.ciudad}`) })),
    [directorio],
  )
  // Goes through the same sinTildes as the stored text, so both sides are compared in the same
  // form. If it comes out empty everyone is listed, since any string includes ''.
  const buscado = sinTildes(texto.trim())
  const hallados = conTexto.filter(({ todo }) => todo.includes(buscado))
  return (
    <>
      <Entrada
        className="mt-2"
        aria-label="Buscar en el directorio"
        placeholder="Buscar por nombre o ciudad…"
        autoComplete="off"
        enterKeyHint="search"
        value={texto}
        onChange={({ currentTarget }) => setTexto(currentTarget.value)}
      />
      {hallados.length === 0 && <Vacio>Nadie con «{texto}».</Vacio>}
      <div className="lista [--spacing-margen:60px]">
        <PorTandas lista={hallados}>
          {({ nombre, ciudad, telefono }) => (
            <Fila
              key={`${nombre} ${telefono}`}
              margen={<AvatarHermano nombre={nombre} cuenta={cuentaDe(nombre)} />}
              nombre={nombreBonito(nombre)}
              detalle={ciudad}
              acto={<ChevronRight className="flecha" />}
              onClick={() => alElegir(nombre)}
            />
          )}
        </PorTandas>
      </div>
      <GuardarContactos directorio={directorio} />
    </>
  )
}

function Cumples({ cumples, hoy, cuentaDe, alElegir }: PropsLista) {
  // Below, these get a 🎉 placed before the spread of c, so an emoji of their own replaces it.
  const deHoy = cumplenEl(cumples, hoy)
  const siguientes = proximos(cumples, hoy)
  // The order matters: conSuMes puts in a heading wherever the month differs from the previous
  // entry's, so an unsorted list would repeat headings and their keys. Months 3, 3, 5 become
  // heading, two people, heading, one person.
  const delAnio = useMemo(() => conSuMes(porFecha(cumples)), [cumples])
  const fila = (c: Cumpleanos, detalle: string) => (
    <Fila
      key={`${c.mes} ${c.dia} ${c.nombre}`}
      margen={<AvatarHermano nombre={c.nombre} cuenta={cuentaDe(c.nombre)} />}
      nombre={`${nombreBonito(c.nombre)} ${c.emoji ?? ''}`}
      detalle={detalle}
      acto={<ChevronRight className="flecha" />}
      onClick={() => alElegir(c.nombre)}
    />
  )
  return (
    <div className="[--spacing-margen:60px]">
      {deHoy.length > 0 && (
        <section className="mt-6">
          <Etiqueta como="h3">hoy</Etiqueta>
          <div className="lista">{deHoy.map(c => fila({ emoji: '🎉', ...c }, diaYMes(c)))}</div>
        </section>
      )}
      {siguientes.length > 0 && (
        <section className="mt-6">
          <Etiqueta como="h3">próximos 30 días</Etiqueta>
          <div className="lista">
            <PorTandas lista={siguientes}>
              {({ cumple, faltan }) => fila(cumple, `${diaYMes(cumple)} · ${enCuanto(faltan)}`)}
            </PorTandas>
          </div>
        </section>
      )}
      <section className="mt-6">
        <Etiqueta como="h3">todo el año</Etiqueta>
        <PorTandas lista={delAnio}>
          {c =>
            typeof c === 'string' ? (
              <h4 key={c} className="mt-4 font-medio first-letter:uppercase">
                {c}
              </h4>
            ) : (
              fila(c, diaYMes(c))
            )
          }
        </PorTandas>
      </section>
    </div>
  )
}

/** Delante de los de cada mes, su nombre. */
const conSuMes = (cumples: Cumpleanos[]): (string | Cumpleanos)[] =>
  cumples.flatMap((c, i) => (c.mes === cumples[i - 1]?.mes ? c : [NOMBRES_MESES[c.mes - 1], c]))
