/*
 * Shows the code of a room and two ways to send it: through the phone's share options or as a
 * private message to a friend in the app. The second opens a sheet that loads the accepted
 * friends, shows them at once and sorts them again when their records arrive. Each tap on a friend
 * sends one message, and the result is told in a single status line that the next result replaces.
 */
import './sala.css'
import { useEffect, useState } from 'react'
import { type Amigo, listarAmigos } from '../../personas/cuenta/amigos.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { escribir } from '../../personas/privados/privados.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { COMO_FUE, compartirTexto } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { type JuegoDeSala, textoInvitacion, textoInvitacionApp } from '../nucleo/codigos.ts'
import { recordsDe } from '../nucleo/copia.ts'
import { MEDALLAS } from '../piezas/puestos.ts'

interface Props {
  codigo: string
  /** El que se juega ahora; sin él, al Reto. */
  juego?: JuegoDeSala
  yo: Jugador
}

/** El código de la sala, para traer a más gente. */
export function Invitar({ codigo, juego, yo }: Props) {
  const [porLaApp, setPorLaApp] = useState(false)

  async function porFuera() {
    hacerVibrar(8)
    const como = await compartirTexto(textoInvitacion(yo.nombre, codigo, juego), 'Invitar a jugar', false)
    // Outcomes with no text in COMO_FUE pass in silence.
    if (COMO_FUE[como]) mostrarAviso(COMO_FUE[como])
  }
  return (
    <section className="invita-a-la-sala" aria-label="Código de esta sala">
      <p className="etiqueta">Código de esta sala</p>
      <p className="codigo-de-sala">{codigo}</p>
      <p>
        <button type="button" className="palabra toque" onClick={porFuera}>
          📲 Por WhatsApp
        </button>
        <button
          type="button"
          className="palabra toque"
          onClick={() => {
            hacerVibrar(8)
            setPorLaApp(true)
          }}
        >
          💬 Por la app
        </button>
      </p>
      {porLaApp && <Amigos codigo={codigo} juego={juego} yo={yo} onCerrar={() => setPorLaApp(false)} />}
    </section>
  )
}

/**
 * A missing record and a record of 0 are told apart: the first shows no detail, the second says
 * there is no record yet.
 */
interface Invitable extends Amigo {
  /** Lo mejor que hizo en el Reto; falta mientras no se sabe. */
  record?: number
}

/** Tocar a alguien es invitarlo. Arriba, los que más saben. */
function Amigos({ codigo, juego, yo, onCerrar }: Props & { onCerrar: () => void }) {
  // Undefined while loading and an empty list when there are no friends; the waiting sign and the
  // invitation to use WhatsApp depend on that difference.
  const [amigos, setAmigos] = useState<Invitable[]>()
  const [como, setComo] = useState('')

  useEffect(() => {
    // Turned off on cleanup, so an answer that comes after closing the sheet or changing account
    // does not touch the state.
    let abierta = true
    const ver = (amigos: Invitable[]) => abierta && setAmigos(amigos)
    async function traer() {
      const hermanos = (await listarAmigos(yo.uid)).filter(({ estado }) => estado === 'aceptada')
      // Shown before asking for the records, so a slow second request does not delay inviting.
      ver(hermanos)
      const records = await recordsDe(hermanos.map(({ uid }) => uid))
      // Whoever has no reto record counts as 0, which puts them after those who do.
      ver(porRecord(hermanos.map(amigo => ({ ...amigo, record: records[amigo.uid]?.reto ?? 0 }))))
    }
    // Catches a failure of either request. If it was the records, the friends already shown stay
    // in the list and can still be invited.
    traer().catch(() => abierta && setComo('No se pudo leer tus amigos. Mira tu conexión.'))
    return () => {
      abierta = false
    }
  }, [yo.uid])

  async function invitar(amigo: Amigo) {
    hacerVibrar(10)
    const nombre = primerNombre(amigo.nombre)
    try {
      await escribir(yo, amigo, textoInvitacionApp(codigo, juego))
      // The ✓ at the start is also what the status line looks at to choose its style, so it must
      // stay first.
      setComo(`✓ Invitación enviada a ${nombre}`)
    } catch {
      setComo(`No se pudo invitar a ${nombre}.`)
    }
  }

  return (
    <Hoja nombre="Invitar por la app" alCerrar={onCerrar}>
      <h2 className="etiqueta">💬 INVITAR POR LA APP</h2>
      {!amigos && !como && <Espera />}
      {amigos?.length === 0 && (
        <p className="mt-3">Todavía no tienes amigos en la app. Invita por WhatsApp.</p>
      )}
      <ul className="lista a-quien-invitar">
        {amigos?.map((amigo, puesto) => (
          <li key={amigo.uid}>
            <Fila
              margen={<Cara uid={amigo.uid} nombre={amigo.nombre} foto={amigo.foto} />}
              nombre={`${amigo.record ? `${MEDALLAS[puesto] ?? '🏆'} ` : ''}${amigo.nombre}`}
              detalle={
                amigo.record === undefined
                  ? undefined
                  : amigo.record > 0
                    ? `Récord: ${amigo.record} de 15`
                    : 'Aún sin récord'
              }
              acto="Invitar ›"
              onClick={() => invitar(amigo)}
            />
          </li>
        ))}
      </ul>
      <p className={como.startsWith('✓') ? 'vivo my-4' : 'my-4'} role="status">
        {como}
      </p>
      <Boton ancho onClick={onCerrar}>
        Listo
      </Boton>
    </Hoja>
  )
}

/**
 * Highest record first, and by name in Spanish order when they tie; a missing record counts as 0.
 * Ana with 5, Luis with 9 and Eva with 5 come out as Luis, Ana, Eva. It returns a new array and
 * leaves the one received as it was. The sheet gives out medals by position in this order.
 */
export const porRecord = <A extends { nombre: string; record?: number }>(amigos: A[]): A[] =>
  amigos.toSorted(
    (uno, otro) => (otro.record ?? 0) - (uno.record ?? 0) || uno.nombre.localeCompare(otro.nombre, 'es'),
  )
