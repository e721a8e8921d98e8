/*
 * Lets whoever runs the room divide its people into small groups and send them off. The plan lives
 * in a store outside the components, so closing the sheet does not lose it. HojaSubgrupos settles
 * who is to be divided, Repartir the number of groups and the places, Tiempo the minutes, and
 * Enviar turns the places into groups and opens them. Edits travel up through planear, which
 * writes them over the current plan, and come back down as props.
 */
import './subgrupos.css'
import { type ReactNode, useMemo } from 'react'
import { create } from 'zustand'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { abrirSubgrupos } from '../../salas/subgrupos/abrir.ts'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Casilla } from '../../shell/kit/encender.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import {
  avisosDeGrupos,
  conGente,
  gruposDe,
  gruposParejos,
  letrasDe,
  minutosDe,
  minutosPosibles,
  opcionesDeGrupos,
  PERSONAS_MAX,
  PERSONAS_MIN,
  repartirAlAzar,
  type Sitios,
} from './reparto.ts'

interface Plan {
  /** La reunión para la que se piensa: en otra se empieza de nuevo. */
  reunion: string
  /** Quien reparte va también en un grupo. */
  conmigo: boolean
  /**
   * How many groups were asked for. Left undefined until somebody chooses, and then letrasDe
   * settles the number from the people alone.
   */
  pedidos?: number
  /** Mientras nadie los toque, al azar. */
  sitios?: Sitios
  /**
   * The last usable value. Text that gives no number leaves it untouched, so there is a duration
   * to send even with the field half written.
   */
  minutos: number
  /** Los minutos que se escribieron, si no son de los que se ofrecen. */
  aMedida: string
}

const NUEVO: Plan = { reunion: '', conmigo: false, minutos: 10, aMedida: '' }
const MINUTOS = [5, 10, 15, 20, 30]

/** Lo repartido espera aunque la hoja se cierre: quien dirige tiene más que atender. */
const usarPlan = create(() => NUEVO)

/** Quien reunió a la gente la reparte en grupos pequeños, y los manda. */
export function HojaSubgrupos() {
  const reunion = usarEnSala(({ canal, ficha }) => `${canal} ${ficha?.desde}`)
  const guardado = usarPlan()
  const plan = guardado.reunion === reunion ? guardado : NUEVO
  // reunion goes last, so every edit is stamped with the current meeting whatever cambios
  // contains.
  const planear = (cambios: Partial<Plan>) => usarPlan.setState({ ...plan, ...cambios, reunion })

  const gente = usarEnSala(({ gente }) => gente)
  const yo = usarEnSala(({ yo }) => yo.uid)
  const aRepartir = plan.conmigo ? gente : gente.filter(({ uid }) => uid !== yo)
  // Counts only those to be divided. With four people including oneself, leaving the box unticked
  // gives three, below the four the texts ask for; ticking it gives four and the division can go
  // on.
  const faltan = aRepartir.length < PERSONAS_MIN
  // Built here because it has two places: the branch with too few people, where it appears only if
  // including oneself would be enough, and Repartir, which receives it as children.
  const incluirme = (
    <Casilla
      checked={plan.conmigo}
      onChange={({ currentTarget }) => planear({ conmigo: currentTarget.checked })}
    >
      Incluirme en un grupo{faltan && ' (sin ti son menos de 4)'}
    </Casilla>
  )
  return (
    <HojaSala nombre="Subgrupos">
      <h2 className="titulo">Subgrupos{!faltan && ` · ${aRepartir.length} personas`}</h2>
      {faltan ? (
        <>
          <p className="nota mt-3">
            Parte la sala en grupos pequeños para una actividad: de 2 a 5 grupos, de 2 a 5 personas. Cada
            grupo habla en su propio canal y todos vuelven aquí al acabar.
          </p>
          {gente.length >= PERSONAS_MIN && incluirme}
          <Boton ancho className="mt-5" deshabilitado>
            Hacen falta al menos 4 personas
          </Boton>
        </>
      ) : (
        <Repartir
          plan={plan}
          planear={planear}
          personas={aRepartir.map(({ uid, nombre }) => ({ uid, nombre: uid === yo ? 'Tú' : nombre }))}
        >
          {incluirme}
        </Repartir>
      )}
    </HojaSala>
  )
}

interface Props {
  plan: Plan
  planear: (cambios: Partial<Plan>) => void
  personas: { uid: string; nombre: string }[]
  children: ReactNode
}

function Repartir({ plan, planear, personas, children }: Props) {
  // A new array on every render. That is why the shuffle below depends on the joined ids and not
  // on the array: the same people in the same order give the same text, and typing the minutes
  // does not move anybody to another group.
  const uids = personas.map(({ uid }) => uid)
  // One letter per group. The selector shows the length of this list and not plan.pedidos, so it
  // has a value before anybody chooses.
  const letras = letrasDe(uids.length, plan.pedidos)
  const parejos = gruposParejos(uids.length)
  // biome-ignore lint/correctness/useExhaustiveDependencies: se mezclan otra vez si cambia la gente o el número de grupos.
  const mezclados = useMemo(() => repartirAlAzar(uids, letras), [uids.join(), letras.length])
  // Only a missing value falls back to the shuffle. Vaciar stores an empty object, which is not
  // missing, so everybody stays without a group until placed.
  const sitios = plan.sitios ?? mezclados
  // The first touch saves the whole shuffle on screen with one change in it, and from then on the
  // saved places are used instead of a new shuffle. Choosing the letter a person already has takes
  // them out: A on A leaves an empty place, while B on A moves them to B.
  const ponerEn = (uid: string, letra: string) =>
    planear({ sitios: { ...sitios, [uid]: sitios[uid] === letra ? '' : letra } })
  return (
    <>
      <h3 className="etiqueta mt-3">¿Cuántos grupos?</h3>
      <Opciones
        nombre="¿Cuántos grupos?"
        valor={letras.length}
        alElegir={pedidos => planear({ pedidos })}
        opciones={opcionesDeGrupos(uids.length).map(valor => ({ valor, texto: `${valor}` }))}
      />
      <p className="nota">
        {uids.length > PERSONAS_MAX
          ? 'Con más de 25 personas, cinco grupos no bastan para que ninguno pase de 5.'
          : `Con ${uids.length} personas, lo parejo son ${parejos} grupos.`}
      </p>
      <Tiempo plan={plan} planear={planear} />
      <div className="micros-abiertos">
        <button
          type="button"
          className="palabra toque"
          onClick={() => planear({ sitios: repartirAlAzar(uids, letras) })}
        >
          🎲 Al azar
        </button>
        <button type="button" className="palabra toque" onClick={() => planear({ sitios: {} })}>
          Vaciar
        </button>
      </div>
      <p className="nota">O a mano: toca la letra de cada uno.</p>
      <ul className="a-que-grupo">
        {personas.map(({ uid, nombre }) => (
          <li key={uid}>
            <span>{nombre}</span>
            <Opciones
              nombre={nombre}
              valor={sitios[uid] ?? ''}
              alElegir={letra => ponerEn(uid, letra)}
              opciones={letras.map(valor => ({ valor, texto: valor, nombre: `${nombre} al grupo ${valor}` }))}
            />
          </li>
        ))}
      </ul>
      {children}
      <Enviar plan={plan} sitios={sitios} personas={personas} letras={letras} />
    </>
  )
}

function Tiempo({ plan, planear }: Pick<Props, 'plan' | 'planear'>) {
  // With 12 minutes no offered option matches, so the field itself is highlighted. Typing 15
  // matches one of them, and the highlight goes to the list instead.
  const deLosQueHay = MINUTOS.includes(plan.minutos)
  return (
    <>
      <div className="micros-abiertos">
        <h3 className="etiqueta">¿Cuánto tiempo?</h3>
        <p className="minutos-a-medida">
          <Entrada
            className={deLosQueHay ? '' : 'con-foco'}
            inputMode="numeric"
            aria-label="Minutos a medida"
            placeholder="…"
            value={plan.aMedida}
            onInput={({ currentTarget: { value } }) =>
              planear({ aMedida: value, minutos: minutosDe(value) ?? plan.minutos })
            }
            onBlur={() => {
              // While typing, the text is kept exactly as written, so a half-finished number is
              // not changed under the cursor. The adjustment waits until the field is left, and
              // the minutes are then worked out again from the adjusted text; if it gives no
              // number, the earlier minutes stand.
              const aMedida = minutosPosibles(plan.aMedida)
              planear({ aMedida, minutos: minutosDe(aMedida) ?? plan.minutos })
            }}
          />{' '}
          min
        </p>
      </div>
      <Opciones
        nombre="¿Cuánto tiempo?"
        reparto="todo"
        valor={plan.minutos}
        alElegir={minutos => planear({ minutos, aMedida: '' })}
        opciones={MINUTOS.map(valor => ({ valor, texto: `${valor} min` }))}
      />
      <p className="nota">Al acabar el tiempo, todos vuelven solos a la sala principal.</p>
    </>
  )
}

interface PropsEnviar extends Pick<Props, 'plan' | 'personas'> {
  sitios: Sitios
  letras: string[]
}

/**
 * Shows the outcome of the places and sends it. The button is disabled while sending, and with
 * fewer than two occupied groups it receives the reason as text instead of a plain true.
 */
function Enviar({ plan, sitios, personas, letras }: PropsEnviar) {
  const canal = usarEnSala(({ canal }) => canal)
  const campana = usarEnSala(({ ficha }) => ficha?.campana)
  const gente = usarEnSala(({ gente }) => gente)
  const { guardando: enviando, fallo, guardar } = usarGuardar()
  // Worked out on every render from people, letters and places, so the counts on screen and the
  // groups sent come from the same value.
  const grupos = gruposDe(
    personas.map(({ uid }) => uid),
    letras,
    sitios,
  )
  // Only groups with somebody in them are sent. The count line still goes through grupos, so an
  // empty one can be seen there as a zero.
  const conAlguien = conGente(grupos)
  const puestos = conAlguien.flatMap(({ miembros }) => miembros).length
  // With nine people, four in A and three in B, puestos is 7 and two stay in the main room. It
  // informs and does not stop the sending.
  const seQuedan = personas.length - puestos

  function enviar() {
    darTacto()
    // The sheet closes inside the guarded function and after the await, so if opening the groups
    // fails it stays there with the places as they were, ready for another try.
    void guardar(async () => {
      // Taken from gente and not from personas, where one's own entry has been replaced by 'Tú'
      // and would travel under that name to the others.
      const nombres = Object.fromEntries(gente.map(({ uid, nombre }) => [uid, nombre]))
      await abrirSubgrupos(canal, conAlguien, plan.minutos, nombres, campana)
      usarPlan.setState(NUEVO)
      cerrarHoja()
    }, 'No se pudieron abrir los grupos. Mira tu conexión.')
  }
  return (
    <div className="al-pie-de-la-hoja manda-a-los-grupos">
      {puestos > 0 && (
        <p role="status">
          {grupos.map(({ letra, miembros }) => `${letra}: ${miembros.length}`).join(' · ')}
          {seQuedan > 0 && ` · se quedan aquí: ${seQuedan}`}
          {avisosDeGrupos(grupos).map(aviso => (
            <span key={aviso} className="perdido">
              {aviso}
            </span>
          ))}
        </p>
      )}
      {fallo && <Perdido>{fallo}</Perdido>}
      <Boton
        variante="fuerte"
        ancho
        deshabilitado={enviando || (conAlguien.length < 2 && 'Pon gente en al menos 2 grupos.')}
        onClick={enviar}
      >
        {enviando ? 'Enviando…' : `Enviar a los grupos · ${plan.minutos} min`}
      </Boton>
    </div>
  )
}
