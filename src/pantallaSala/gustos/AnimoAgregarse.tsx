/*
 * Invites the user to befriend the people in the call who are not yet friends. The candidates come
 * from crossing those present with friends and blocked people; pressing the button sends the
 * requests one after another, and the panel then gives way to the result. «Ahora no» hides it
 * until another day.
 */
import { useState } from 'react'
import { type Amigo, agregarOAceptar, escucharAmigos } from '../../personas/cuenta/amigos.ts'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { enSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

const CLAVE = 'pradelo.sala.animo'
const hoy = () => new Date().toDateString()

/** A quienes oran juntos y aún no son amigos se les anima a serlo; a quien dice que ahora no, otro día. */
export function AnimoAgregarse() {
  const yo = usarEnSala(({ yo }) => yo.uid)
  const gente = usarEnSala(({ gente }) => gente)
  const esLlamada = usarEnSala(({ ficha }) => ficha?.tipo === 'llamada')
  const bloqueados = usarBloqueados()
  const { valor: amigos } = usarEscucha<Amigo[]>((avisar, fallar) => escucharAmigos(yo, avisar, fallar), [yo])
  // The stored date is read once, on mounting, through the initialiser function.
  const [ahoraNo, setAhoraNo] = useState(() => leerLocal(CLAVE) === hoy())
  /** A cuántos se les está pidiendo y, ya pedido, con cuántos no se pudo. */
  const [pedido, setPedido] = useState<{ cuantos: number; fallaron?: number }>()

  const conocidos = new Set([yo, ...bloqueados, ...(amigos ?? []).map(({ uid }) => uid)])
  // While the friends list is still unknown nobody is offered, otherwise existing friends would
  // appear as strangers.
  const nuevos = amigos ? gente.filter(({ uid }) => !conocidos.has(uid)) : []
  // pedido keeps the panel up when nuevos empties because the requests themselves changed the
  // friends list.
  if (ahoraNo || (nuevos.length === 0 && !pedido)) return null

  async function agregar() {
    // Fixed before sending, since nuevos may shrink along the way.
    const cuantos = nuevos.length
    setPedido({ cuantos })
    let fallaron = 0
    for (const { uid, nombre, usuario, foto } of nuevos) {
      // Each failure is caught on its own, so one does not stop those that follow. With three
      // people and one failure, pedido goes from { cuantos: 3 } to { cuantos: 3, fallaron: 1 }.
      await agregarOAceptar(enSala.getState().yo, { uid, nombre, usuario, foto }).catch(() => {
        fallaron += 1
      })
    }
    setPedido({ cuantos, fallaron })
  }
  // Compared with undefined because 0 is a finished result, the good one.
  if (pedido?.fallaron !== undefined) {
    return (
      <p className="nota mt-4" role="status">
        {pedido.fallaron === 0
          ? '✓ Solicitudes enviadas. Cada uno te acepta cuando la vea.'
          : `No se pudo con ${pedido.fallaron} de ellos: mira tu conexión y vuelve a probar desde el perfil de cada uno.`}
      </p>
    )
  }
  const cuantos = pedido?.cuantos ?? nuevos.length
  return (
    <section className="mt-4">
      <p className="nota">
        Compartes {esLlamada ? 'la llamada' : 'el devocional'} con{' '}
        {cuantos === 1 ? '1 hermano que aún no es tu amigo' : `${cuantos} hermanos que aún no son tus amigos`}
        . Agregarse es acompañarse también entre semana.
      </p>
      <div className="mt-2 flex gap-3">
        <Boton deshabilitado={pedido !== undefined} onClick={agregar}>
          {pedido ? 'Mandando…' : cuantos === 1 ? 'Agregarlo' : 'Agregar a todos'}
        </Boton>
        <Boton
          variante="fantasma"
          onClick={() => {
            // The stored date serves later mounts; the state hides the panel now.
            guardarLocal(CLAVE, hoy())
            setAhoraNo(true)
          }}
        >
          Ahora no
        </Boton>
      </div>
    </section>
  )
}
