/*
 * Builds the footer of the room from a table of panels handed to Paneles. The footer itself reads
 * only whether it is my turn, to set its class; the panels subscribe to the room state on their
 * own. The three defined here cover the time around the call: a countdown without a moderator, the
 * wait while entering, and the invitation to join while only looking on.
 */
import Phone from 'lucide-react/icons/phone'
import { estaAbierta } from '../../salas/abierta.ts'
import { cambiar, hayModerador, puedeEmpezar, usarEnSala } from '../../salas/enSala/estado.ts'
import { unirme } from '../../salas/enSala/fases.ts'
import { meToca } from '../../salas/lectura/quien.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { salirDeLaSala } from '../capa.ts'
import { MiLugarEnLaFila } from '../comentario/MiLugarEnLaFila.tsx'
import { medirMandos } from '../hojas/HojaSala.tsx'
import { LosMandos, PieDeGrupos } from '../llegaLuego.tsx'
import { type ListaDePaneles, Paneles } from '../Paneles.tsx'
import { Renglon } from '../turnos/Renglon.tsx'
import { AvisosDelPie } from './AvisosDelPie.tsx'
import { MiTurno } from './MiTurno.tsx'
import { NadieMasLee, TarjetaAnfitrion } from './TarjetaAnfitrion.tsx'
import { Tramos } from './Tramos.tsx'

/**
 * Entries hold component references, not elements, so the condition for showing a panel belongs
 * inside that panel, which returns null when it has nothing to say.
 */
const PIE: ListaDePaneles = [
  ['avisos', AvisosDelPie],
  ['sin moderador', SinModerador],
  ['tramos', Tramos],
  ['subgrupos', PieDeGrupos],
  ['renglón', Renglon],
  ['nadie más lee', NadieMasLee],
  ['anfitrión', TarjetaAnfitrion],
  ['mi turno', MiTurno],
  ['la fila', MiLugarEnLaFila],
  ['entrando', Entrando],
  ['unirse', Unirse],
  ['mandos', LosMandos],
]

/** Lo que toca hacer y los mandos: siempre en el mismo sitio, bajo el pulgar. */
export function Pie() {
  const leoYo = usarEnSala(meToca)
  return (
    <footer className={leoYo ? 'pie pie-de-sala leo' : 'pie pie-de-sala'}>
      <Paneles lista={PIE} />
    </footer>
  )
}

function SinModerador() {
  const quedan = usarEnSala(({ sinModerador }) => sinModerador)
  // Compared with undefined and not by truthiness, so that 0 minutes left still shows the warning.
  if (quedan === undefined) return null
  return (
    <p className="nota" role="status">
      No hay ningún moderador en la llamada. Si no entra uno, termina en {quedan} min.
    </p>
  )
}

function Entrando() {
  const entrando = usarEnSala(({ fase }) => fase === 'entrando')
  if (!entrando) return null
  return (
    <div className="entre">
      <Espera>Entrando en la sala…</Espera>
      <button type="button" className="palabra toque" onClick={salirDeLaSala}>
        Cancelar
      </button>
    </div>
  )
}

function Unirse() {
  const mirando = usarEnSala(({ fase }) => fase === 'mirando')
  // An empty list means an empty call only once it has loaded; before that nothing is claimed.
  const vacia = usarEnSala(({ listaCargada, gente }) => listaCargada && gente.length === 0)
  const uniendome = usarEnSala(
    ({ conVoz, listaCargada, listaAlDia }) => conVoz && !listaCargada && listaAlDia,
  )
  // Until the list loads the answer is assumed to be yes, so the button does not start out saying
  // that it waits for a moderator. This value changes only its look and label: the button is
  // disabled by uniendome alone.
  const hayQuienEmpiece = usarEnSala(sala => !sala.listaCargada || puedeEmpezar(sala) || hayModerador(sala))
  // La que se encuentra cerrada por su enlace: en su llamada ya no entraría nadie más.
  const yaTermino = usarEnSala(
    ({ nombre, ficha }) => nombre === undefined && ficha !== null && !estaAbierta(ficha),
  )
  // Must stay below the hooks above, because React needs them called in the same order on each
  // render, whatever the phase.
  if (!mirando) return null
  if (yaTermino) {
    return (
      <>
        <p>Esta reunión ya terminó.</p>
        <Boton ancho onClick={salirDeLaSala}>
          Volver
        </Boton>
      </>
    )
  }
  // In the button label, joining in progress wins over the moderator check, so "Uniéndote…" shows
  // in both cases.
  return (
    <>
      <p className="nota">
        No estás en la llamada: nadie te oye.
        {vacia && ' Ahora no hay nadie en la llamada.'}
      </p>
      {/* Quien esperaba con el chat o el texto abierto ha de ver que ya puede entrar. */}
      <div className="para-unirse" ref={medirMandos}>
        <Boton
          variante={hayQuienEmpiece ? 'fuerte' : 'normal'}
          ancho
          deshabilitado={uniendome}
          onClick={() => cambiar(unirme)}
        >
          {uniendome ? 'Uniéndote…' : hayQuienEmpiece ? 'Unirme a la llamada' : 'Esperando a un moderador'}
          <Phone />
        </Boton>
        <Boton variante="fantasma" ancho onClick={salirDeLaSala}>
          Volver
        </Boton>
      </div>
    </>
  )
}
