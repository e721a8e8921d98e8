/*
 * Lists every known birthday by how soon it comes, then the reading-order names that still lack a
 * date, then a way to add somebody else. A single string, ponerA, says which date form is open:
 * undefined for none, a name for that row, the empty string for the person outside the list, so
 * opening one closes the other. The owner also gets remove buttons that need two taps. Taking away
 * a birthday is followed by olvidarLosDeHoy; hiding a name without a date is not, since it had no
 * birthday to show today.
 */
import X from 'lucide-react/icons/x'
import { useMemo, useState } from 'react'
import { usarDuenoDentro } from '../../personas/cuenta/moderar.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { PorTandas } from '../../shell/cargar/PorTandas.tsx'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { type Cumpleanos, diaYMes, enCuanto, porLlegada, sinFecha } from './cumples.ts'
import { escucharOcultos, ocultarSinFecha, quitarCumple } from './datos.ts'
import { PonerFechaCumple } from './PonerFechaCumple.tsx'
import { olvidarLosDeHoy } from './usarCumples.ts'

interface Props {
  /** Con los que añadieron los hermanos. */
  todos: Cumpleanos[]
  /** Los del orden de lectura. */
  nombres: string[]
  onCerrar: () => void
}

/**
 * One shared empty set for the time before the hidden names arrive. A new Set in each render would
 * be a different dependency each time, and the memo for faltan would never hold.
 */
const NADIE = new Set<string>()

/** Todos los cumpleaños de la comunidad, y de quién falta la fecha: la pone quien la sepa. */
export function DialogoCumpleanos({ todos, nombres, onCerrar }: Props) {
  // A string key rather than a Date: two renders on the same day give equal values, so the order
  // below is worked out again only when the day or the list changes.
  const hoy = usarMinuto(claveDeFecha)
  // Decides only whether the remove buttons are drawn; setting a missing date is open to whoever
  // sees the dialog.
  const esDueno = usarDuenoDentro() !== undefined
  const { valor: ocultos = NADIE } = usarEscucha(escucharOcultos, [])
  const enOrden = useMemo(() => porLlegada(todos, fechaDeClave(hoy)), [todos, hoy])
  const faltan = useMemo(() => sinFecha(nombres, todos, ocultos), [nombres, todos, ocultos])
  // The empty string is kept for OtraPersona. It can't clash with a row because usarTodos filters
  // empty names out before they get here; a caller passing its own list must do the same.
  const [ponerA, setPonerA] = useState<string>()

  return (
    <Hoja nombre="Cumpleaños" alCerrar={onCerrar}>
      <h2 className="titulo">Cumpleaños</h2>
      <div className="lista corta arriba">
        <PorTandas lista={enOrden}>
          {({ cumple, faltan }) => (
            <Fila
              key={`${cumple.nombre} ${cumple.dia} ${cumple.mes}`}
              className={faltan === 0 ? 'ahora' : ''}
              margen={<span className="signo">{faltan === 0 ? '🎉' : cumple.emoji || '🎂'}</span>}
              nombre={cumple.nombre}
              detalle={`${diaYMes(cumple)}${loQueFalta(faltan)}`}
              acto={
                esDueno && (
                  <Quitar
                    que={`Quitar el cumpleaños de ${cumple.nombre}`}
                    hacer={() => quitarCumple(cumple).then(olvidarLosDeHoy)}
                  />
                )
              }
            />
          )}
        </PorTandas>
      </div>
      {faltan.length > 0 && (
        <section className="grupo">
          <Etiqueta como="h3">Sin registrar ({faltan.length})</Etiqueta>
          <p className="nota">¿Sabes cuándo cumple? Toca su nombre y ponlo.</p>
          <div className="lista [--spacing-margen:0px]">
            <PorTandas lista={faltan}>
              {nombre =>
                ponerA === nombre ? (
                  <PonerFechaCumple key={nombre} nombre={nombre} onListo={() => setPonerA(undefined)} />
                ) : (
                  <div key={nombre} className="flex items-center">
                    <Fila nombre={nombre} acto="＋ Poner fecha" onClick={() => setPonerA(nombre)} />
                    {esDueno && (
                      <Quitar que={`Quitar a ${nombre} de la lista`} hacer={() => ocultarSinFecha(nombre)} />
                    )}
                  </div>
                )
              }
            </PorTandas>
          </div>
        </section>
      )}
      <OtraPersona
        abierta={ponerA === ''}
        alAbrir={() => setPonerA('')}
        alCerrar={() => setPonerA(undefined)}
      />
    </Hoja>
  )
}

/**
 * The tail of the detail line, with its own separator so that it can be empty. 0 gives today's
 * mark, 30 still gets the text from enCuanto, and 31 gets nothing: the row then shows just the
 * date.
 */
function loQueFalta(dias: number): string {
  if (dias === 0) return ' · ¡hoy!'
  return dias <= 30 ? ` · ${enCuanto(dias)}` : ''
}

const ARMADO_MS = 5000

/** Se toca dos veces: la primera sólo pregunta. */
function Quitar({ que, hacer }: { que: string; hacer: () => Promise<void> }) {
  // The armed state starts off and is held through usarUnRato, with the five seconds above as its
  // time.
  const [armado, setArmado] = usarUnRato(false, ARMADO_MS)
  return (
    <button
      type="button"
      className={armado ? 'palabra toque flex-none perdido' : 'solo toque flex-none text-tenue'}
      aria-label={armado ? `¿${que}?` : que}
      onClick={() => {
        // armado is the value this render was drawn with, so setting it doesn't alter the test
        // below. On the first tap it is false: the button arms and nothing runs. On the second it
        // is true: the button disarms and hacer runs.
        setArmado(!armado)
        // Se va de la lista cuando la base lo cuenta.
        if (armado) void enSilencio(hacer(), 'cumpleaños')
      }}
    >
      {armado && '¿Quitar?'}
      <X />
    </button>
  )
}

/**
 * The dialog owns whether this is open, through ponerA; the typed name and the current step belong
 * to OtraPersona.
 */
interface PropsOtra {
  abierta: boolean
  alAbrir: () => void
  alCerrar: () => void
}

/** Alguien que no está en el orden de lectura. */
function OtraPersona({ abierta, alAbrir, alCerrar }: PropsOtra) {
  // Two steps, name and then date. The component stays mounted while closed, so what was typed
  // survives until a date is saved.
  const [nombre, setNombre] = useState('')
  const [conNombre, setConNombre] = useState(false)
  // Trimmed once and used both for the length check and for the name that is passed on: two
  // letters with spaces around them still count as two, and the button stays disabled with its
  // reason.
  const escrito = nombre.trim()

  // Goes back to the name step but leaves the name alone: after cancelling, opening again shows
  // what was typed.
  function cerrar() {
    setConNombre(false)
    alCerrar()
  }

  if (!abierta) {
    return (
      <Boton variante="fantasma" ancho className="grupo" onClick={alAbrir}>
        ＋ Añadir un cumpleaños
      </Boton>
    )
  }
  return (
    <section className="grupo">
      {conNombre ? (
        <PonerFechaCumple
          nombre={escrito}
          onListo={() => {
            // Only a finished form empties the name, so the next person starts from a blank field.
            setNombre('')
            cerrar()
          }}
        />
      ) : (
        <>
          <ConEtiqueta etiqueta="Nombre y apellido">
            <Entrada
              autoFocus
              placeholder="Ej.: María Pérez"
              autoCapitalize="words"
              autoComplete="off"
              maxLength={60}
              value={nombre}
              onChange={({ currentTarget }) => setNombre(currentTarget.value)}
            />
          </ConEtiqueta>
          <Boton
            ancho
            className="mt-4"
            deshabilitado={escrito.length < 3 && 'Escribe antes su nombre.'}
            onClick={() => setConNombre(true)}
          >
            Siguiente: la fecha
          </Boton>
          <Boton variante="fantasma" ancho onClick={cerrar}>
            Cancelar
          </Boton>
        </>
      )}
    </section>
  )
}
