import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { ActoConPersona } from '../../personas/pantallaCuenta/hermanos/ActoConPersona.tsx'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { BuscarPersona } from '../cuidar/BuscarPersona.tsx'
import { borrarDiscipulado, type Discipulado, emparejar, todosLosDiscipulados } from './discipulados.ts'

interface Elegido {
  uid: string
  nombre: string
}

/** Donde se empareja a un hermano maduro con uno nuevo. */
export function AdminDiscipulado({ onCerrar }: { onCerrar: () => void }) {
  const { fase, valor: parejas, repetir } = usarPregunta(todosLosDiscipulados)
  const [mentor, setMentor] = useState<Elegido>()
  const [discipulo, setDiscipulo] = useState<Elegido>()
  const [emparejando, setEmparejando] = useState(false)

  async function unir(mentor: Elegido, discipulo: Elegido) {
    setEmparejando(true)
    try {
      await emparejar(mentor, discipulo)
      setMentor(undefined)
      setDiscipulo(undefined)
      mostrarAviso('✓ Emparejados. Ya lo ven los dos en Juntos.')
    } catch {
      mostrarAviso('No se pudo. Revisa la conexión.')
    }
    setEmparejando(false)
  }

  async function deshacer({ id }: Discipulado) {
    if (!(await pedirConfirmacion('¿Deshacer esta pareja?', { si: 'Deshacer' }))) return
    await borrarDiscipulado(id).catch(() => mostrarAviso('No se pudo. Revisa la conexión.'))
  }

  const falta =
    !mentor || !discipulo
      ? 'Elige a los dos.'
      : mentor.uid === discipulo.uid && 'Tienen que ser dos personas distintas.'
  return (
    <PaginaConVuelta
      titulo="Mentores y discípulos"
      nota="Empareja a un hermano maduro con uno nuevo. Tendrán su racha en pareja, la ruta de 8 semanas «Primeros pasos» y un chat sólo de los dos."
      volverA="Juntos"
      alCerrar={onCerrar}
    >
      <ElegirHermano etiqueta="Mentor" elegido={mentor} onElegir={setMentor} />
      <ElegirHermano etiqueta="Discípulo" elegido={discipulo} onElegir={setDiscipulo} />
      <Boton
        variante="fuerte"
        ancho
        className="arriba"
        deshabilitado={emparejando || falta}
        onClick={() => mentor && discipulo && unir(mentor, discipulo)}
      >
        🤝 Emparejar
      </Boton>
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudo cargar.</Perdido>
      )}
      {parejas && parejas.length > 0 && (
        <section className="grupo">
          <Etiqueta como="h2">caminan juntos</Etiqueta>
          <ul className="lista [--spacing-margen:0px]">
            {parejas.map(pareja => {
              const nombre = (uid: string) => pareja.nombres[uid] || '?'
              return (
                <li key={pareja.id} className="fila [content-visibility:auto]">
                  <span />
                  <span className="cosa">
                    <b>
                      {nombre(pareja.mentor)} → {nombre(pareja.discipulo)}
                    </b>
                    <small>{pareja.pasos.length}/8</small>
                  </span>
                  <ActoConPersona nombre={nombre(pareja.discipulo)} hacer={() => deshacer(pareja)}>
                    Deshacer
                  </ActoConPersona>
                </li>
              )
            })}
          </ul>
        </section>
      )}
    </PaginaConVuelta>
  )
}

interface PropsElegir {
  etiqueta: string
  elegido?: Elegido
  onElegir: (quien?: Elegido) => void
}

function ElegirHermano({ etiqueta, elegido, onElegir }: PropsElegir) {
  if (elegido)
    return (
      <p className="arriba flex min-h-toque items-center justify-between">
        <span>
          {etiqueta}: <b className="font-medio">{elegido.nombre}</b>
        </span>
        <button type="button" className="solo toque" aria-label="Cambiar" onClick={() => onElegir()}>
          <X />
        </button>
      </p>
    )
  return (
    <BuscarPersona
      nombre={etiqueta}
      placeholder={`${etiqueta}: busca su nombre…`}
      acto={persona => (
        <button
          type="button"
          className="acto toque ahora"
          aria-description={persona.nombre}
          onClick={() => onElegir(persona)}
        >
          Elegir
        </button>
      )}
    />
  )
}
