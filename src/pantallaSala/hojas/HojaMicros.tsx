/*
 * Lets whoever directs close or allow everybody's microphone and, if they lead the meeting, choose
 * between free microphones and speaking by permission. The components keep no state of their own:
 * they read the room store, send the change through the functions of decidir.ts and redraw from
 * the store.
 */
import { cerrarTodos, permitirATodos, ponerMicrosLibres } from '../../salas/direccion/decidir.ts'
import { llevaLaReunion, losCallados, sinCandado } from '../../salas/direccion/quien.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { HojaSala } from './HojaSala.tsx'
import { LoDecidido } from './LoDecidido.tsx'

/** Quién puede hablar: todos, o a quien se le dé la palabra. Y al terminar, nadie. */
export function HojaMicros() {
  const elige = usarEnSala(llevaLaReunion)
  // Somebody still without a lock. When there is nobody, the close button is disabled and is given
  // the reason as text in place of a plain true.
  const sobran = usarEnSala(sala => sinCandado(sala).length > 0)
  const cerrados = usarEnSala(sala => losCallados(sala).length > 0)
  return (
    <HojaSala nombre="Los micrófonos">
      <h2 className="titulo">Los micrófonos</h2>
      {elige && <LibresOConPermiso />}
      <LoDecidido />
      <div className="mt-5 grid gap-3">
        {cerrados && <Boton onClick={permitirATodos}>Permitir a todos</Boton>}
        <Boton deshabilitado={!sobran && 'Ya están todos cerrados.'} onClick={cerrarTodos}>
          Cerrar todos los micros
        </Boton>
      </div>
      <p className="nota mt-3">
        Los que están ahora no podrán abrirlo, ni leer, hasta que se lo permitas. Tampoco si salen y vuelven.
      </p>
    </HojaSala>
  )
}

function LibresOConPermiso() {
  // Strictly true: a missing ficha or an unset micLibre counts as «con permiso».
  const libres = usarEnSala(({ ficha }) => ficha?.micLibre === true)
  // The number is needed here, not just whether there are some, because quienPuede puts it in the
  // sentence.
  const cerrados = usarEnSala(sala => losCallados(sala).length)
  return (
    <section className="mt-4">
      <Opciones
        nombre="Micrófonos de los demás"
        reparto="todo"
        valor={libres ? 'libres' : 'con-permiso'}
        alElegir={elegido => ponerMicrosLibres(elegido === 'libres')}
        opciones={[
          { valor: 'con-permiso', texto: 'Con permiso' },
          { valor: 'libres', texto: 'Libres' },
        ]}
      />
      <p className="nota mt-3">
        {libres
          ? `${quienPuede(cerrados)} Para la lectura por turnos.`
          : 'Levantan la mano y tú das la palabra. Para comentar sin pisarse.'}
      </p>
    </section>
  )
}

/** A quienes se les cerró no les vale que sean libres. */
function quienPuede(cerrados: number): string {
  // 0 gives the plain sentence, 1 adds «menos 1 que sigue cerrado», and 3 adds «menos 3 que siguen
  // cerrados».
  if (cerrados === 0) return 'Cualquiera puede abrir el suyo.'
  return `Cualquiera puede abrir el suyo, menos ${cerrados === 1 ? '1 que sigue cerrado' : `${cerrados} que siguen cerrados`}.`
}
