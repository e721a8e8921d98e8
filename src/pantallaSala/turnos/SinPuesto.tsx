/*
 * Tells whoever directs which community members have no place in the reading order, and lets them
 * be linked with one tap. SinPuesto decides whether the notice applies and passes the community
 * on; Faltan loads its members, subtracts those already in the order and draws nothing if none are
 * left.
 */
import { useState } from 'react'
import { listarMiembros } from '../../comunidad/comunidades/membresia.ts'
import { comunidadDe, usarEnSala } from '../../salas/enSala/estado.ts'
import { vincular } from '../../salas/lectura/orden.ts'
import { dirige, hayLectura } from '../../salas/lectura/quien.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'

/**
 * How many names are written out; with 6 missing, four are named and the rest become «y 2 más».
 */
const SE_NOMBRAN = 4

/** A quien dirige: quiénes de la comunidad no están en el orden de lectura, y así nunca les tocaría leer. */
export function SinPuesto() {
  // An empty id stands for "nothing to show", and React draws an empty string as nothing.
  const comunidad = usarEnSala(sala =>
    dirige(sala) && hayLectura(sala) && sala.orden ? comunidadDe(sala).id : '',
  )
  return comunidad && <Faltan comunidad={comunidad} />
}

function Faltan({ comunidad }: { comunidad: IdComunidad }) {
  // Until there is a value the list is empty, so the notice stays hidden.
  const { valor: miembros = [] } = usarPregunta(listarMiembros, comunidad)
  const enElOrden = usarEnSala(({ orden }) => orden?.lista.map(({ uid }) => uid) ?? [])
  const [vinculando, setVinculando] = useState(false)
  // Matched by uid alone: an entry in the order without one does not count as anybody's place.
  const faltan = miembros.filter(({ uid }) => !enElOrden.includes(uid))
  if (faltan.length === 0) return null
  const nombres = faltan.slice(0, SE_NOMBRAN).map(({ nombre }) => nombre)
  const mas = faltan.length - nombres.length
  return (
    <div className="grupo">
      <p>
        {faltan.length === 1 ? '1 miembro' : `${faltan.length} miembros`} de la comunidad sin puesto en el
        orden de lectura: {nombres.join(', ')}
        {mas > 0 && ` y ${mas} más`}. Hasta vincularlos no les toca leer.
      </p>
      <button
        type="button"
        className="palabra ahora toque"
        disabled={vinculando}
        onClick={async () => {
          setVinculando(true)
          // All those missing are sent, not just the ones named above; the button stays disabled
          // meanwhile, so a second tap cannot send them twice.
          await vincular(faltan)
          setVinculando(false)
        }}
      >
        Vincular ahora
      </button>
      <p className="nota">Por nombre; quien no coincida se añade al final como «sólo lee».</p>
    </div>
  )
}
