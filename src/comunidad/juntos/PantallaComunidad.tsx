/*
 * Draws the community screen: a header, optional doors to other screens, a section picker and the
 * content of the chosen section. It starts from the configuration saved on the phone and replaces
 * it when the load finishes. The chosen section lives in a shared store, so code outside this
 * screen can change it too. Session counts feed the badges in the picker, and moderation rights
 * decide whether its last section is offered.
 */
import Ellipsis from 'lucide-react/icons/ellipsis'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { pedirDeNuevo } from '../../nube/hacePoco.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { soyDueno, usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { seguirMiFicha } from '../../personas/cuenta/seguirMiFicha.ts'
import { refrescarPreguntas } from '../../shell/cargar/pregunta.ts'
import { SinPrisa } from '../../shell/cargar/SinPrisa.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { porDecidir, usarSesion } from '../../shell/estado/sesion.ts'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { BotonAyuda } from '../ayuda/BotonAyuda.tsx'
import { cargarComunidad, comunidadGuardada } from '../comunidades/configuracion.ts'
import { MasDeJuntos } from './MasDeJuntos.tsx'
import { type PropsReuniones, SeccionReuniones } from './SeccionReuniones.tsx'
import { elegirSeccion, SECCIONES, type SeccionJuntos, usarSeccionElegida } from './seccion.ts'
import { type PropsTarjeta, TARJETAS } from './tarjetas.ts'
import './juntos.css'

/** Otra pantalla que también es cosa de varios. */
export interface Puerta {
  /**
   * Used as both the key and the accessible name of the button, so two doors must not share it.
   */
  nombre: string
  /** Lo que cabe al lado de las demás. */
  texto: string
  dibujo: ReactNode
  alAbrir: () => void
}

/**
 * The three omitted props are filled in by the screen itself: the configuration and the searching
 * flag from its state, and the children from the cards and enReuniones.
 */
interface Props extends Omit<PropsReuniones, 'comunidad' | 'buscando' | 'children'>, PropsTarjeta {
  puertas?: Puerta[]
  /** Lo que otros ponen entre las reuniones. */
  enReuniones?: ReactNode
  /** Lo que otros ponen en la sección de quien modera. */
  alModerar?: ReactNode
  /** Lo que otros ponen entre los hermanos. */
  enHermanos?: ReactNode
}

/** Lo que se hace con otros. Se ve al momento, con lo que guarda el teléfono, y también sin cuenta. */
export function PantallaComunidad(todo: Props) {
  // What stays in props goes on to SeccionReuniones, so the contents meant for particular sections
  // are taken out here.
  const { puertas = [], enReuniones, alModerar, enHermanos, ...props } = todo
  // Passing the function itself makes React call it once, at the first render.
  const [comunidad, setComunidad] = useState(comunidadGuardada)
  // Starts as true because the first load is launched on mount; otherwise the empty notice would
  // claim for a moment that nothing is published.
  const [buscando, setBuscando] = useState(true)
  const [masAbierto, setMasAbierto] = useState(false)
  const elegida = usarSeccionElegida(({ elegida }) => elegida)
  const cabeza = useRef<HTMLHeadingElement>(null)
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  // Until soyDueno answers, the session's flag stands in. An answer of false does replace it,
  // since ?? only skips null and undefined.
  const dirige = usarCarga(soyDueno, []).valor ?? esDueno
  // The hook has to stay on the left: after the || it would be skipped whenever dirige is true,
  // and React needs the same hooks on each render.
  const modera = usarPuedoModerar() || dirige
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const porAtender = usarSesion(({ porAtender }) => porAtender)
  const solicitudes = usarSesion(({ solicitudes }) => solicitudes)

  useEffect(() => {
    cargarComunidad().then(comunidad => {
      setComunidad(comunidad)
      setBuscando(false)
    })
  }, [])

  useEffect(() => {
    // What seguirMiFicha returns becomes the effect's cleanup, run when the account changes or the
    // screen goes away. Without an account nothing is followed.
    if (yo) return seguirMiFicha(yo)
  }, [yo])

  // One count per section, under the same keys as valor in SECCIONES. A new section needs its
  // entry here, or its badge would get undefined.
  const esperan = {
    reuniones: 0,
    hermanos: solicitudes,
    oracion: porAtender.peticiones,
    moderar: porDecidir(porAtender),
  }
  // The moderation section is removed before the search below, so it cannot be opened without the
  // right, even if it is the stored choice.
  const secciones = SECCIONES.filter(({ valor }) => valor !== 'moderar' || modera).map(una =>
    conLosQueEsperan(una, esperan[una.valor]),
  )
  // A stored section that is not on offer shows as the meetings while the store keeps it, so it
  // comes back if the right to moderate does.
  const seccion = secciones.find(({ valor }) => valor === elegida)?.valor ?? 'reuniones'

  function elegir(seccion: SeccionJuntos) {
    elegirSeccion(seccion)
    // The scroll belongs to the surrounding .pagina, found from the heading. Where there is no
    // such ancestor, nothing is scrolled.
    cabeza.current?.closest('.pagina')?.scrollTo(0, 0)
  }

  // The search asked for by hand, run after the sheet has closed. Unlike the load on mount it
  // passes true to cargarComunidad, and the header button keeps pulsing until that resolves.
  async function buscar() {
    setBuscando(true)
    pedirDeNuevo()
    refrescarPreguntas()
    setComunidad(await cargarComunidad(true))
    setBuscando(false)
  }

  const { onIrACuenta, onEntrarEnSala, enPerfil, salaDeCelula } = props
  // Cards get just these four props; the remaining ones belong to the meetings section.
  const tarjetas = TARJETAS[seccion].map((Tarjeta, puesto) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: la lista es siempre la misma.
    <Tarjeta key={puesto} {...{ onIrACuenta, onEntrarEnSala, enPerfil, salaDeCelula }} />
  ))

  // In the moderation section the closing note hides as soon as its sibling .peer contains a
  // button, so a card with something to attend to must draw one. The note has to come after that
  // sibling for the style to apply.
  return (
    <>
      <header className="-my-2 flex items-center justify-between">
        <h1 className="titulo" ref={cabeza}>
          Comunidad
        </h1>
        <button
          type="button"
          className="solo toque"
          aria-label="Buscar novedades, salirme de una comunidad"
          aria-busy={buscando}
          onClick={() => setMasAbierto(true)}
        >
          <Ellipsis className={buscando ? 'respira' : undefined} />
        </button>
      </header>
      {puertas.length > 0 && (
        <nav className="puertas" aria-label="Más cosas de varios">
          {puertas.map(({ nombre, texto, dibujo, alAbrir }) => (
            <button
              key={nombre}
              type="button"
              className="palabra toque"
              aria-label={nombre}
              onClick={alAbrir}
            >
              {dibujo} {texto}
            </button>
          ))}
        </nav>
      )}
      <div className="secciones">
        <Opciones
          nombre="Secciones de Juntos"
          opciones={secciones}
          valor={seccion}
          alElegir={elegir}
          reparto="todo"
        />
      </div>
      {seccion !== 'moderar' && <BotonAyuda />}
      {seccion === 'reuniones' && (
        <SeccionReuniones {...props} comunidad={comunidad} buscando={buscando}>
          {enReuniones}
          {tarjetas}
        </SeccionReuniones>
      )}
      {(seccion === 'hermanos' || seccion === 'oracion') && tarjetas}
      {seccion === 'hermanos' && <SinPrisa>{enHermanos}</SinPrisa>}
      {seccion === 'moderar' && (
        <>
          {/* Cada tarjeta sabe a quién se enseña. */}
          <div className="peer">
            {tarjetas}
            {alModerar}
          </div>
          <p className="nota peer-has-[button]:hidden">Ahora no hay nada que te toque atender aquí.</p>
        </>
      )}
      {masAbierto && (
        <MasDeJuntos
          bienvenida={comunidad.bienvenida}
          alBuscar={buscar}
          alCerrar={() => setMasAbierto(false)}
        />
      )}
    </>
  )
}

/** Al lado del nombre de la sección, cuántos esperan en ella una respuesta. */
function conLosQueEsperan(seccion: (typeof SECCIONES)[number], cuantos: number) {
  // With nobody waiting the section goes back untouched, with no badge showing zero. Otherwise
  // texto becomes markup, so nombre carries the plain wording: «Hermanos» with 2 waiting, and no
  // nombre of its own, gives «Hermanos: 2 por atender».
  if (cuantos === 0) return seccion
  const { valor, texto } = seccion
  return {
    valor,
    texto: (
      <>
        {texto} <Insignia>{cuantos}</Insignia>
      </>
    ),
    nombre: `${'nombre' in seccion ? seccion.nombre : texto}: ${cuantos} por atender`,
  }
}
