import Phone from 'lucide-react/icons/phone'
import {
  cambiar,
  esAnfitrion,
  hayModerador,
  miPersona,
  puedeEmpezar,
  usarEnSala,
} from '../../salas/enSala/estado.ts'
import { unirme } from '../../salas/enSala/fases.ts'
import { escuchar, pasarTurno } from '../../salas/lectura/mandos.ts'
import { enCalma, meToca, seLee, siguienteEnLeer, totalDeTrozos } from '../../salas/lectura/quien.ts'
import { microAbierto, microCerrado } from '../../salas/voz/reglasMicro.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { salirDeLaSala } from '../capa.ts'
import { avisoDelMicro } from '../frases.ts'
import { nombreCorto } from '../nombres.ts'
import { type ListaDePaneles, Paneles } from '../Paneles.tsx'
import { AvisosDelPie } from './AvisosDelPie.tsx'
import { Mandos } from './Mandos.tsx'
import { PidenLaPalabra } from './PidenLaPalabra.tsx'
import { TarjetaAnfitrion } from './TarjetaAnfitrion.tsx'
import { irALoQueSeLee } from './Trozos.tsx'

const PIE: ListaDePaneles = [
  ['avisos', AvisosDelPie],
  ['sin moderador', SinModerador],
  ['lo que se lee', Linea],
  ['quien pide la palabra', PidenLaPalabra],
  ['anfitrión', TarjetaAnfitrion],
  ['mi turno', MiTurno],
  ['entrando', Entrando],
  ['unirse', Unirse],
  ['mandos', Mandos],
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
  if (quedan === undefined) return null
  return (
    <p className="nota" role="status">
      No hay ningún moderador en la llamada. Si no entra uno, termina en {quedan} min.
    </p>
  )
}

/** Lo que se lee y a quién le toca después. */
function Linea() {
  const leyendo = usarEnSala(seLee)
  const delMicro = usarEnSala(sala => meToca(sala) && avisoDelMicro(sala))
  const trozo = usarEnSala(({ ficha }) => ficha?.lectura?.trozo ?? 0)
  const ref = usarEnSala(({ dia }) => dia?.trozos[trozo]?.ref)
  const total = usarEnSala(totalDeTrozos)
  const siguiente = usarEnSala(siguienteEnLeer)
  const yo = usarEnSala(({ yo }) => yo.uid)
  const soloEscucho = usarEnSala(sala => miPersona(sala)?.escucha && !esAnfitrion(sala))
  if (!leyendo) return null
  if (delMicro) return <p className="ahora">{delMicro}</p>
  return (
    <div className="entre linea">
      <button type="button" className="toque" onClick={irALoQueSeLee}>
        <span className="oculto">Ir a lo que se lee: </span>
        <span className="que">{soloEscucho ? 'Hoy sólo escuchas' : (ref ?? `trozo ${trozo + 1}`)}</span>
        {siguiente && !soloEscucho && (
          <span>
            · siguiente:{' '}
            <span className={siguiente.uid === yo ? 'ahora' : undefined}>{nombreCorto(siguiente, yo)}</span>
          </span>
        )}
        {trozo + 1 === total && <span>· es el último trozo</span>}
      </button>
      {soloEscucho && (
        <button type="button" className="palabra toque" onClick={() => escuchar(false)}>
          Quiero leer
        </button>
      )}
    </div>
  )
}

function MiTurno() {
  const leoYo = usarEnSala(meToca)
  const cerrado = usarEnSala(microCerrado)
  // Con el micrófono cerrado lo primero es abrirlo: el dorado está en él, y no se pasa el turno sin haber leído.
  const yaLeo = usarEnSala(sala => microAbierto(sala) || !sala.habla)
  const pasando = usarEnSala(({ encargo }) => encargo === 'pasar')
  const espera = usarEnSala(sala => enCalma(sala) || sala.encargo !== undefined)
  if (!leoYo) return null
  if (cerrado) {
    return <p className="perdido">El anfitrión cerró tu micrófono: el turno pasa al siguiente.</p>
  }
  return (
    <Boton
      variante={yaLeo ? 'fuerte' : 'normal'}
      ancho
      className="min-h-mayor"
      deshabilitado={espera}
      onClick={pasarTurno}
    >
      {pasando ? 'Pasando…' : 'Terminé ✓'}
    </Boton>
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
  const vacia = usarEnSala(({ listaCargada, gente }) => listaCargada && gente.length === 0)
  const uniendome = usarEnSala(
    ({ conVoz, listaCargada, listaAlDia }) => conVoz && !listaCargada && listaAlDia,
  )
  const hayQuienEmpiece = usarEnSala(sala => !sala.listaCargada || puedeEmpezar(sala) || hayModerador(sala))
  if (!mirando) return null
  return (
    <>
      <p className="nota">
        No estás en la llamada: nadie te oye.
        {vacia && ' Ahora no hay nadie en la llamada.'}
      </p>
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
    </>
  )
}
