/*
 * Shows what a person's brothers have been doing, with suggestions of others to meet. The wall
 * hook supplies the data and its loading state, and the outer component turns them into a
 * skeleton, an invitation, a retry or the wall itself. Once there is a wall, Gente draws it and
 * links it to the viewer's friendships. A tap on a suggestion or on an author ends in the same
 * profile sheet.
 */
import { type ComponentProps, useState } from 'react'
import { alAcercarse } from '../../shell/cargar/alAcercarse.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { usarSoyMenor } from '../cuenta/menores.ts'
import { EsqueletoActividad } from './EsqueletoActividad.tsx'
import { HojaHermano } from './HojaHermano.tsx'
import { ListaActividad } from './ListaActividad.tsx'
import { PRIMERAS } from './leer.ts'
import { TiraSugerencias } from './TiraSugerencias.tsx'
import type { Muro } from './usarMuroDeHermanos.ts'
import { usarMuroDeHermanos } from './usarMuroDeHermanos.ts'
import { usarVinculos } from './usarVinculos.ts'

interface Props extends Pick<ComponentProps<typeof HojaHermano>, 'enPerfil'> {
  onIrACuenta?: () => void
}

/** Lo que viven los hermanos, y a quiénes más se puede conocer. */
export function MuroDeHermanos({ onIrACuenta, enPerfil }: Props) {
  const menor = usarSoyMenor()
  // Three values of muro steer the view: undefined means nothing to show yet, null means there is
  // no account or profile, and an object is a wall, possibly the saved one. That is why perdido
  // gives a small notice over an existing wall but a retry when muro is undefined. alFinal is tied
  // to an empty div below the list, present only when there are more than PRIMERAS entries.
  const { muro, trayendo, perdido, repetir, alFinal } = usarMuroDeHermanos()
  // Comes after both hooks, so their order stays the same if menor changes between renders.
  if (menor) return null
  return (
    <Tarjeta>
      <header className="flex min-h-7 items-center justify-between gap-3">
        <Etiqueta como="h2">Actividad de tus hermanos</Etiqueta>
        {muro && trayendo && (
          <span className="espera nota" role="status">
            <span className="respira">actualizando…</span>
          </span>
        )}
      </header>
      {muro === null && (
        <Vacio accion={onIrACuenta && { texto: 'Crear mi cuenta', hacer: onIrACuenta }}>
          Crea tu cuenta para ver los versículos que resaltan tus hermanos, sus rachas e insignias, y
          animarles.
        </Vacio>
      )}
      {muro && perdido && <p className="nota">Sin conexión: ves lo último que se cargó.</p>}
      {muro && <Gente muro={muro} enPerfil={enPerfil} />}
      {muro && muro.muro.length > PRIMERAS && <div ref={alAcercarse(alFinal, '0px')} />}
      {muro === undefined && !perdido && <EsqueletoActividad />}
      {muro === undefined && perdido && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo cargar la actividad. Revisa la conexión.
        </Perdido>
      )}
    </Tarjeta>
  )
}

/**
 * Kept as its own component because usarVinculos needs yo.uid, which exists only once the wall
 * does, and a hook cannot be called conditionally.
 */
function Gente({
  muro: { yo, mios, muro, sugerencias },
  enPerfil,
}: { muro: Muro } & Pick<Props, 'enPerfil'>) {
  // The hint to add brothers looks at both mios, which came with the wall, and amigos, from this
  // hook. One 'aceptada' in either is enough to hide it.
  const { amigos, estadoCon, agregar } = usarVinculos(yo.uid)
  // The uid whose sheet is open; undefined means closed.
  const [abierto, setAbierto] = useState<string>()
  // Includes yo, since the viewer's own entries need a photo too. A uid outside both sources gives
  // undefined.
  const fotos = new Map([yo, ...mios].map(({ uid, foto }) => [uid, foto]))
  return (
    <>
      {sugerencias.length > 0 && (
        <TiraSugerencias
          sugerencias={sugerencias}
          estadoCon={estadoCon}
          alAgregar={agregar}
          alAbrir={setAbierto}
        />
      )}
      {muro.length === 0 && (
        <Vacio>
          Aún no hay actividad de tus hermanos. Cuando resalten un versículo, ganen una insignia o avancen en
          un plan, lo verás aquí.{' '}
          {![...mios, ...amigos].some(({ estado }) => estado === 'aceptada') &&
            'Agrega a tus hermanos para empezar.'}
        </Vacio>
      )}
      <ListaActividad
        lista={muro}
        primeras={PRIMERAS}
        verMas="Ver más actividad"
        yo={yo.uid}
        fotoDe={uid => fotos.get(uid)}
        onVerPerfil={setAbierto}
      />
      {abierto && (
        <HojaHermano
          uid={abierto}
          yo={yo.uid}
          estado={estadoCon(abierto)}
          alAgregar={agregar}
          enPerfil={enPerfil}
          onCerrar={() => setAbierto(undefined)}
        />
      )}
    </>
  )
}
