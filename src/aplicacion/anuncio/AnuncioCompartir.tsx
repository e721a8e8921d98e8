/*
 * Proposes sharing the app, with one suggested way on the main button and the others in a list
 * below. Both go through enviar, which lets one sending run at a time, puts the next proposal off
 * and then either says how it went or closes the sheet. Meanwhile a verse with its reason changes
 * by itself or at a touch. Whether something was shared is kept outside the component, so it
 * outlives the sheet and lengthens the wait when it is closed again.
 */
import { useEffect, useState } from 'react'
import { usarVideosDePradelo } from '../../salas/videos/usarVideosDePradelo.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { usarFuncion } from '../../shell/uso.ts'
import { CITADOS } from './citados.ts'
import { deHoy, posponerAnuncio } from './cuando.ts'
import { type Envio, MANERAS, type Manera, UN_VIDEO } from './maneras.ts'

/** Quien ya compartió algo desde que abrió la aplicación. */
let compartio = false

/** La propuesta de compartir Pradelo con alguien, y con qué. */
export function AnuncioCompartir({ onCerrar }: { onCerrar: () => void }) {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const hayVideos = usarVideosDePradelo(!esDueno).videos.length > 0
  const maneras = hayVideos ? [...MANERAS, UN_VIDEO] : MANERAS
  // Chosen once, on opening. If the videos arrive later, maneras grows and the new one joins the
  // list, but the main button doesn't change under the finger.
  const [propuesta] = useState(() => deHoy(maneras))
  const [enviando, setEnviando] = useState<Manera>()
  const [dicho, setDicho] = usarUnRato('', 2800)

  function cerrar() {
    // Seven days off for whoever has already tried to share since the app was loaded, three for
    // whoever only closes.
    posponerAnuncio(compartio ? 7 : 3)
    onCerrar()
  }

  async function enviar(manera: Manera) {
    // The rows of the list aren't disabled while something is being sent; this is what stops a
    // second tap on them.
    if (enviando) return
    usarFuncion(`anuncio:${manera.id}`)
    compartio = true
    // Noted before waiting for the result, so the seven days stand even if the sheet or the app is
    // closed halfway.
    posponerAnuncio(7)
    setEnviando(manera)
    setDicho('')
    // A rejection becomes one more outcome, so enviando is always released below and the buttons
    // work again.
    const envio = await manera.enviar().catch(() => 'sinRed' as const)
    setEnviando(undefined)
    // With no outcome there is nothing to tell, and the sheet closes. It calls onCerrar directly
    // because the postponement is already written.
    if (envio) setDicho(COMO_FUE[envio])
    else onCerrar()
  }

  return (
    <Hoja nombre="Comparte Pradelo" alCerrar={cerrar}>
      <Etiqueta>un acto de amor</Etiqueta>
      <h2 className="titulo">Comparte Pradelo con alguien hoy</h2>
      <p className="mt-2">
        Una invitación tuya puede ser la alarma que levante a alguien a orar, a leer la Palabra y a no caminar
        solo.
      </p>
      <PorQueCompartir />
      <Boton variante="fuerte" ancho deshabilitado={!!enviando} onClick={() => enviar(propuesta)}>
        {enviando === propuesta ? 'Preparando…' : propuesta.boton}
      </Boton>
      <p className="nota mt-2 min-h-5 text-center" role="status">
        {dicho}
      </p>
      <div className="lista corta">
        {maneras
          .filter(manera => manera !== propuesta)
          .map(manera => (
            <Fila
              key={manera.id}
              breve
              margen={<manera.icono />}
              nombre={manera.titulo}
              detalle={manera.detalle}
              acto={enviando === manera && '…'}
              aria-busy={enviando === manera}
              onClick={() => enviar(manera)}
            />
          ))}
      </div>
      <Boton variante="fantasma" ancho onClick={cerrar}>
        Ahora no
      </Boton>
    </Hoja>
  )
}

/**
 * The type demands a text for each possible outcome: a new one in Envio won't compile until it has
 * its own.
 */
const COMO_FUE: Record<NonNullable<Envio> | 'sinRed', string> = {
  compartido: '¡Gracias por compartir! 🙏',
  copiado: 'Copiada: pégala donde quieras 💛',
  descarga: 'Imagen descargada. El texto también quedó copiado.',
  fallo: 'No se pudo compartir.',
  sinRed: 'No se pudo. Mira tu conexión.',
}

const VERSICULOS = CITADOS.compartir
const CADA_MS = 8000

/** Un versículo y lo que mueve a hacer. Solo, o al tocarlo, viene otro. */
function PorQueCompartir() {
  const [vez, setVez] = useState(() => Math.floor(Math.random() * VERSICULOS.length))
  useEffect(() => {
    if (movimientoReducido()) return
    // Each change of vez clears this timer and starts another, so a verse brought by a touch also
    // gets its full eight seconds. With reduced motion there is no timer and only the touch moves
    // on.
    const reloj = setTimeout(() => setVez(vez + 1), CADA_MS)
    return () => clearTimeout(reloj)
  }, [vez])
  // vez grows without end and the remainder brings it back round: with 14 verses, 13 shows the
  // last and 14 the first again.
  const { texto, fuente, porque } = VERSICULOS[vez % VERSICULOS.length]
  return (
    <button
      type="button"
      className="my-5 block min-h-48 w-full text-left [--text-escritura:1.1875rem] [--text-escritura--line-height:1.45]"
      onClick={() => setVez(vez + 1)}
    >
      <span key={vez} className="asoma block">
        <span className="escritura block">«{principio(texto)}»</span>
        <span className="nota">{fuente}</span>
        <span className="mt-2 block">{porque}</span>
      </span>
      <span className="oculto">Toca para ver otro</span>
    </button>
  )
}

const CABEN = 130

/** Lo que cabe en la hoja, hasta donde se respira: la imagen lo lleva entero. */
function principio(texto: string): string {
  if (texto.length <= CABEN) return texto
  // Looks only at the first 130 characters and tries the cuts in order: the last full stop,
  // semicolon or colon, then the last question or exclamation mark, then the last comma. Thus «a,
  // b; c, d» stays as «a, b», though a comma comes later. Only the question or exclamation mark is
  // kept.
  const [cabe] = /.+(?=[.;:])|.+[?!]|.+(?=,)/.exec(texto.slice(0, CABEN)) ?? [texto]
  return `${cabe}…`
}
