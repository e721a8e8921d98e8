/*
 * Lets one person decide, request by request, whether lost attendance days are given back. The
 * first pending request, or the one tapped in the list below, is shown whole with a box for a
 * reply. Its decision goes up to `decidir`, which sends it, writes the outcome in the status line,
 * takes the request off the local list and then reads the list again. The number still waiting is
 * also passed on to the session state.
 */
import './cuidar.css'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { listarPendientes, resolver, type SolicitudRacha } from '../../personas/asistencia/restaurar.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { usarPonerPorAtender } from '../../shell/estado/sesion.ts'
import { fechaEnPalabras } from '../../shell/fechas.ts'
import { tiempoRelativo } from '../../shell/hace.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'

/**
 * Phrases for the failure codes that have their own explanation; `decidir` passes a general one
 * about the connection for the rest.
 */
const FALLOS = {
  'sin-asistencia': 'No tiene asistencia en esa comunidad: no hay racha que restaurar.',
  'sin-ficha': 'Ya no está en esa alarma: no hay racha que restaurar.',
  'sin-alarma': 'Esa alarma ya no existe.',
  'sin-dias': 'Ninguno de esos días ha pasado todavía.',
  'ya-no-espera': 'Entretanto cambió su solicitud. Aquí está como quedó.',
}

/** Donde quien lleva la aplicación decide a quién se le devuelven los días que perdió: una persona primero. */
export function Restauraciones({ onCerrar }: { onCerrar: () => void }) {
  const { fase, valor: pendientes = [], repetir, cambiar } = usarCarga(listarPendientes, [])
  // While loading or after a failure `pendientes` can be just the default empty array. Passing
  // undefined then keeps that from being counted as zero requests waiting.
  usarPonerPorAtender('rachas', fase === 'lista' ? pendientes.length : undefined)
  const [elegida, setElegida] = useState<string>()
  const [resultado, setResultado] = useState('')
  // `elegida` is not cleared after a decision. With A, B and C waiting and B decided, B is no
  // longer found and A takes its place.
  const actual = pendientes.find(({ id }) => id === elegida) ?? pendientes[0]

  async function decidir(solicitud: SolicitudRacha, aprobar: boolean, respuesta: string) {
    setResultado('')
    const { id, nombre } = solicitud
    try {
      // `entera` tells a whole streak restored from days merely returned, and only matters when
      // approving.
      const entera = await resolver(solicitud, aprobar, respuesta)
      if (aprobar) darTacto('exito')
      setResultado(
        aprobar
          ? `${entera ? `Racha de ${nombre} restaurada` : `Días devueltos a ${nombre}`} (${deQue(solicitud)}).`
          : `Solicitud de ${nombre} rechazada.`,
      )
      // Removed at once, so the next request appears without waiting for the new reading.
      cambiar(todas => todas.filter(otra => otra.id !== id))
    } catch (error) {
      setResultado(fraseDeFallo(error, FALLOS, 'No se pudo. Mira tu conexión.'))
    }
    // Runs after a failure too: when the request changed in the meantime, the message promises to
    // show how it ended up, and that needs fresh data.
    repetir()
  }

  return (
    <PaginaConVuelta
      titulo="Restaurar rachas"
      nota="Sólo tú las ves y decides."
      volverA="Juntos"
      alCerrar={onCerrar}
    >
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudieron leer las solicitudes.
        </Perdido>
      )}
      <p className="arriba" role="status">
        {resultado}
      </p>
      {fase === 'lista' && !actual && <p>No hay solicitudes esperando.</p>}
      {actual && <Pendiente key={`${actual.id} ${actual.cuando}`} solicitud={actual} decidir={decidir} />}
      {pendientes.length > 1 && (
        <section className="grupo">
          <Etiqueta como="h2">esperan también</Etiqueta>
          <div className="lista [--spacing-margen:60px]">
            {pendientes
              .filter(otra => otra !== actual)
              .map(otra => (
                <Fila
                  key={otra.id}
                  margen={<Cara uid={otra.uid} nombre={otra.nombre} />}
                  nombre={otra.nombre}
                  detalle={`${deQue(otra)} · ${tiempoRelativo(otra.cuando)}`}
                  acto={<ChevronRight className="flecha" />}
                  onClick={() => setElegida(otra.id)}
                />
              ))}
          </div>
        </section>
      )}
    </PaginaConVuelta>
  )
}

interface PropsPendiente {
  solicitud: SolicitudRacha
  /**
   * A failed decision is caught and told by the page, so this promise resolves as well in that
   * case, and `tocar` can go on without a catch of its own.
   */
  decidir: (solicitud: SolicitudRacha, aprobar: boolean, respuesta: string) => Promise<void>
}

function Pendiente({ solicitud, decidir }: PropsPendiente) {
  const { nombre, cuando, dias, motivo } = solicitud
  // The page keys this component by id and `cuando`, so a reply drafted for one request starts
  // empty on the next, and also on the same one sent again at another time.
  const [respuesta, setRespuesta] = useState('')
  // Disables both buttons while the answer travels, so that one request does not get two
  // decisions.
  const [decidiendo, setDecidiendo] = useState(false)
  async function tocar(aprobar: boolean) {
    setDecidiendo(true)
    await decidir(solicitud, aprobar, respuesta)
    // Matters when the decision failed and the same request is still on screen: the buttons must
    // work again.
    setDecidiendo(false)
  }
  return (
    <article aria-label={nombre}>
      <p className="etiqueta ahora">Pide sus días · {tiempoRelativo(cuando)}</p>
      <h2 className="nombre">{nombre}</h2>
      <p className="mt-2">
        {deQue(solicitud)}: {dias.map(fechaEnPalabras).join(' · ')}
      </p>
      <blockquote className="carta gente">«{motivo}»</blockquote>
      <AreaTexto
        rows={2}
        maxLength={300}
        aria-label="Tu respuesta"
        placeholder="Una palabra para el hermano (opcional)"
        value={respuesta}
        onChange={({ currentTarget }) => setRespuesta(currentTarget.value)}
      />
      <Boton
        variante="fuerte"
        ancho
        className="arriba"
        deshabilitado={decidiendo}
        onClick={() => tocar(true)}
      >
        Aprobar
      </Boton>
      <Boton variante="fallo" ancho deshabilitado={decidiendo} onClick={() => tocar(false)}>
        Rechazar
      </Boton>
    </article>
  )
}

/**
 * An alarm takes precedence over the community. An untitled alarm gets a generic name, and an
 * unknown community gives an empty text.
 */
function deQue({ alarma, titulo, com }: SolicitudRacha): string {
  if (alarma) return titulo || 'Alarma compartida'
  return COMUNIDADES.find(({ id }) => id === com)?.nombre ?? ''
}
