/*
 * Draws the like, comments and share buttons for one video, and opens the comments sheet or the
 * list of likes. Counts come from the social data read by `l`, while the like itself arrives as
 * `gusta`, so a caller can drive the same like from somewhere else, as a double tap does in the
 * layer over the film. The inline version fetches its own like and passes it down. Sharing is left
 * to the caller.
 */
import MessageCircle from 'lucide-react/icons/message-circle'
import Share from 'lucide-react/icons/share'
import { useCallback, useState } from 'react'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { BotonSocial } from '../piezas/BotonSocial.tsx'
import { Corazon } from './Corazon.tsx'
import { type MeGusta, usarMeGusta } from './corazones.ts'
import { usarSocial } from './escuelaSocial.ts'
import { HojaComentarios } from './HojaComentarios.tsx'
import { ListaMeGusta } from './ListaMeGusta.tsx'
import { cifraCorta } from './textos.ts'

export interface PropsSociales {
  /** De qué vídeo: «2.4», una lección; «h3», la historia de un módulo. */
  l: string
  /** El de quien mira. */
  nombre: string
  /** El del vídeo, como se lee en las hojas. */
  titulo: string
  onEnviar: () => void
}

/** Los mismos, en un renglón: no tapan nada. */
export function LineaSocial(props: PropsSociales) {
  return (
    <div className="social-en-linea">
      <BotonesSociales {...props} gusta={usarMeGusta(props.l, props.nombre)} />
    </div>
  )
}

/** Me gusta, comentarios y enviar. Sólo quien lleva Pradelo ve a quiénes les gusta. */
export function BotonesSociales({ l, nombre, titulo, onEnviar, gusta }: PropsSociales & { gusta: MeGusta }) {
  const social = usarSocial(l)
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  // Holds which sheet is open, so the two can't be open together; undefined means neither.
  const [abierta, setAbierta] = useState<'comentarios' | 'gustos'>()
  const { si, latidos } = gusta
  // React takes a new function for a different component and would mount the heart again on each
  // draw. Keeping the function until `latidos` changes leaves the heart alone when only a count or
  // a sheet changes.
  const Latido = useCallback(() => <Corazon latidos={latidos} />, [latidos])
  // Stays undefined until the social data arrives. Meanwhile the owner's button shows a dot and
  // its label leaves out the number.
  const cuantos = social && cifraCorta(gusta.cuantos)
  const total = social && cifraCorta(social.total)

  function abrir(hoja: typeof abierta) {
    darTacto('suave')
    setAbierta(hoja)
  }

  return (
    <>
      <BotonSocial
        icono={Latido}
        aria-label={si ? 'Quitar el me gusta' : 'Me gusta'}
        aria-pressed={si}
        onClick={() => gusta.poner(!si)}
      >
        {!esDueno && cuantos}
      </BotonSocial>
      {esDueno && (
        <button
          type="button"
          className="cuantos-gustos toque"
          aria-label={`Ver quiénes dieron me gusta${cuantos ? ` (${cuantos})` : ''}`}
          onClick={() => abrir('gustos')}
        >
          {cuantos ?? '·'}
        </button>
      )}
      <BotonSocial
        icono={MessageCircle}
        aria-label={`Comentarios${total ? ` (${total})` : ''}`}
        onClick={() => abrir('comentarios')}
      >
        {total}
      </BotonSocial>
      <BotonSocial
        icono={Share}
        aria-label="Compartir"
        onClick={() => {
          darTacto('suave')
          onEnviar()
        }}
      >
        Enviar
      </BotonSocial>
      {abierta === 'comentarios' && (
        <HojaComentarios l={l} nombre={nombre} titulo={titulo} onCerrar={() => setAbierta(undefined)} />
      )}
      {abierta === 'gustos' && <ListaMeGusta l={l} titulo={titulo} onCerrar={() => setAbierta(undefined)} />}
    </>
  )
}
