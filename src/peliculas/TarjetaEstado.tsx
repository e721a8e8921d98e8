/*
 * Offers videos in tabs, lets a person watch and send one, and records it as shared when they say
 * so. The tab picks a list, `sitio` picks the one in front, and the carousel, the main button and
 * the viewer all work on that same list. Sending from the viewer only raises `enviado`, which
 * turns the main button into a confirmation; `apuntarCompartido` waits for that touch. The owner
 * gets proposals and a third tab, the rest a shuffled list.
 */
import { useState } from 'react'
import type { VideoDePradelo } from '../salas/videos/dePradelo.ts'
import { aprobar, usarVideosDePradelo } from '../salas/videos/usarVideosDePradelo.ts'
import { usarUnRato } from '../shell/estado/usarUnRato.ts'
import { Boton } from '../shell/kit/Boton.tsx'
import { Espera, Vacio } from '../shell/kit/estados.tsx'
import { Opciones } from '../shell/kit/Opciones.tsx'
import { Carrusel } from './Carrusel.tsx'
import { alAzar, favoritosDe, hoyCaracas, proponer, publicadoHoy } from './elegir.ts'
import { ponerFavorito, ponerNoPara, usarMemoria } from './memoria.ts'
import { apuntarCompartido } from './publicar.ts'
import { VerVideos } from './VerVideos.tsx'

type Pestana = 'sugeridos' | 'favoritos' | 'todos'

/**
 * Handed to `usarUnRato` with the video just removed, whose notice carries the undo button.
 */
const SE_DESHACE_MS = 7000

/** Un vídeo para verlo y publicarlo en un estado. Al dueño se le propone uno cada día; a los demás, los que él aprobó. */
export function TarjetaEstado({ esDueno }: { esDueno: boolean }) {
  const { fase, videos, aprobados } = usarVideosDePradelo(!esDueno)
  const memoria = usarMemoria()
  const [pestana, setPestana] = useState<Pestana>('sugeridos')
  const [sitio, setSitio] = useState(0)
  /** Ya salió hacia otra aplicación. */
  const [enviado, setEnviado] = useState(false)
  const [quitado, setQuitado] = usarUnRato<VideoDePradelo | undefined>(undefined, SE_DESHACE_MS)
  const [viendo, setViendo] = useState<VideoDePradelo>()

  // These early returns must stay below the hooks, which React needs to run in the same order on
  // each render.
  if (fase === 'cargando') return <Espera>Cargando los vídeos…</Espera>
  if (videos.length === 0) return <Vacio>Muy pronto tendrás aquí vídeos para ver y compartir.</Vacio>

  const hoy = hoyCaracas()
  const favoritos = favoritosDe(videos, memoria)
  const deTodos = videos.filter(({ clave }) => aprobados.includes(clave))
  // The three lists are built on each render and the tab picks one, so a change in memory or
  // approvals shows at once.
  const lista = {
    sugeridos: esDueno ? proponer(videos, memoria, hoy) : alAzar(videos),
    favoritos,
    todos: deTodos,
  }[pestana]
  // Lists shrink when something is removed: place 4 in a list of 3 becomes 2. An empty list gives
  // -1, and `at(-1)` on it is undefined, which leads to the empty message.
  const donde = Math.min(sitio, lista.length - 1)
  const este = lista.at(donde)
  // Having published today matters only to the owner; for the others this stays false.
  const yaHoy = esDueno && publicadoHoy(memoria, hoy)

  // `enviado` speaks of the video in front, so moving to another one drops it; otherwise the
  // button would confirm a video that was never sent.
  function mirarEn(cual: number) {
    setSitio(cual)
    setEnviado(false)
  }
  // The second argument is true only when the owner shares a video that not everyone sees yet.
  function yaLoComparti({ clave }: VideoDePradelo) {
    apuntarCompartido(clave, esDueno && !aprobados.includes(clave))
    setEnviado(false)
  }

  return (
    <>
      <Opciones
        nombre="Qué vídeos ver"
        valor={pestana}
        alElegir={nueva => {
          // The carousel is keyed by tab, so it is remounted with its scroll at the start; the
          // index has to go back to 0 with it.
          setPestana(nueva)
          mirarEn(0)
        }}
        opciones={[
          { valor: 'sugeridos', texto: esDueno ? 'Sugeridos' : 'Para ti' },
          { valor: 'favoritos', texto: conCuantos('Favoritos', favoritos.length) },
          ...(esDueno ? [{ valor: 'todos' as const, texto: conCuantos('Para todos', deTodos.length) }] : []),
        ]}
      />
      {este ? (
        <>
          <p className="nota my-3">{yaHoy && pestana === 'sugeridos' ? YA_HOY : queHacer(esDueno)}</p>
          <Carrusel
            key={pestana}
            nombre={NOMBRES[pestana]}
            videos={lista}
            sitio={donde}
            alMover={mirarEn}
            alAbrir={setViendo}
            conCada={video => (
              <ConEste
                {...{ video, pestana, esDueno }}
                deTodos={aprobados.includes(video.clave)}
                alQuitar={() => {
                  // After a removal the next video takes the same index, and must not inherit the
                  // confirmation of the one that left.
                  setEnviado(false)
                  setQuitado(video)
                }}
              />
            )}
          />
        </>
      ) : (
        <p className="nota my-5">{yaHoy && pestana === 'sugeridos' ? MANANA : SIN_NINGUNO[pestana]}</p>
      )}
      {quitado && (
        <p className="nota" role="status">
          «{quitado.titulo}» ya no se propone.{' '}
          <button
            type="button"
            className="palabra toque"
            onClick={() => {
              // Takes back the mark and hides the notice right away, without waiting for its time
              // to run out.
              ponerNoPara(quitado.clave, false)
              setQuitado(undefined)
            }}
          >
            Deshacer
          </button>
        </p>
      )}
      {este && (
        <>
          <Boton
            variante="fuerte"
            ancho
            className="mt-4"
            onClick={() => (enviado ? yaLoComparti(este) : setViendo(este))}
          >
            {enviado ? 'Ya lo compartí' : esDueno ? 'Ver y publicar en mi Estado' : 'Ver el vídeo'}
          </Boton>
          {enviado ? (
            <Palabra hacer={() => setViendo(este)}>Otra vez</Palabra>
          ) : (
            esDueno && <Palabra hacer={() => yaLoComparti(este)}>Ya lo compartí</Palabra>
          )}
          {(esDueno || enviado) && (
            <p className="nota">El texto queda copiado: pégalo encima del vídeo en tu Estado.</p>
          )}
        </>
      )}
      {viendo && (
        <VerVideos
          videos={lista}
          primero={viendo}
          alMover={video => mirarEn(lista.indexOf(video))}
          alEnviar={() => {
            // Closing comes with the flag, so the person returns from the other application to the
            // card already asking whether it was shared.
            setViendo(undefined)
            setEnviado(true)
          }}
          alPublicar={() => setEnviado(false)}
          alCerrar={() => setViendo(undefined)}
        />
      )}
    </>
  )
}

/**
 * Keyed by the values of `Pestana`, as is `SIN_NINGUNO`: a new tab needs an entry in both.
 */
const NOMBRES = {
  sugeridos: 'Vídeos para ti',
  favoritos: 'Tus vídeos favoritos',
  todos: 'Los que ven todos',
}
const SIN_NINGUNO = {
  sugeridos: 'Hoy no quedan más sugeridos. Mira tus favoritos.',
  favoritos: 'Abre un vídeo y toca «Guardar»: aquí lo tendrás siempre a mano.',
  todos: 'Aún no ven ninguno: abre un vídeo y toca «Que lo vean todos».',
}
const YA_HOY = '✓ Hoy ya compartiste en tu Estado. Si quieres, comparte otro.'
const MANANA = '✓ Hoy ya compartiste en tu Estado. Mañana te propongo otro.'
const queHacer = (esDueno: boolean) =>
  esDueno
    ? 'El vídeo y el texto, listos para tu Estado de WhatsApp. Desliza para elegir otro.'
    : 'Desliza para ver otro. Guárdalo, o publícalo en tu Estado.'

/**
 * A count of 3 gives «Favoritos · 3»; zero leaves the bare name.
 */
const conCuantos = (nombre: string, cuantos: number) => (cuantos > 0 ? `${nombre} · ${cuantos}` : nombre)

const Palabra = ({ hacer, children }: { hacer: () => void; children: string }) => (
  <button type="button" className="palabra toque" onClick={hacer}>
    {children}
  </button>
)

interface PropsConEste {
  video: VideoDePradelo
  pestana: Pestana
  esDueno: boolean
  /** Lo ven todos. */
  deTodos: boolean
  alQuitar: () => void
}

/** Cómo deja de estar en esa lista. */
function ConEste({ video: { clave }, pestana, esDueno, deTodos, alQuitar }: PropsConEste) {
  // Each tab undoes what put the video there: the favourite mark, the approval for everyone or,
  // among the owner's suggestions, the proposal itself. Others can't remove suggestions, so they
  // get nothing there.
  if (pestana === 'favoritos')
    return <Palabra hacer={() => ponerFavorito(clave, false)}>Quitar de favoritos</Palabra>
  if (pestana === 'todos')
    return <Palabra hacer={() => aprobar(clave, false)}>Que ya no lo vean todos</Palabra>
  if (!esDueno) return null
  return (
    <>
      {deTodos && <p className="nota vivo">✓ Lo ven todos</p>}
      <Palabra
        hacer={() => {
          // The mark is stored first; `alQuitar` then only lets the card remember the video, so it
          // can offer to undo it.
          ponerNoPara(clave, true)
          alQuitar()
        }}
      >
        No para mi Estado
      </Palabra>
    </>
  )
}
