/*
 * Draws one note of the wall and what can be done with it. The note keeps no state about being
 * open or on its way: both come from its parent, and alAbrir asks it for the change. Opciones
 * offers a different set to the author and to everyone else, and a moderator's removal goes
 * through a second tap. The actions receive the whole note.
 */
import Ellipsis from 'lucide-react/icons/ellipsis'
import EyeOff from 'lucide-react/icons/eye-off'
import Flag from 'lucide-react/icons/flag'
import Trash from 'lucide-react/icons/trash'
import type { ReactNode } from 'react'
import { tiempoRelativo } from '../../shell/hace.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { TextoDeGente } from '../actividad/TextoDeGente.tsx'
import { usarFoto } from '../cuenta/fotos.ts'
import type { NotaMuro } from './notas.ts'

interface Props {
  nota: NotaMuro
  esMia: boolean
  /** Puede retirar las de los demás. */
  modera: boolean
  /**
   * An action on this note has not finished: the options button gives way to a waiting message.
   */
  enCamino: boolean
  /** Se ve lo que se puede hacer con ella. */
  abierta: boolean
  /**
   * Asks to open with true or close with false; nothing changes unless the parent updates
   * `abierta`.
   */
  alAbrir: (abrir: boolean) => void
  retirar: (nota: NotaMuro) => void
  denunciar: (nota: NotaMuro) => void
  dejarDeVer: (nota: NotaMuro) => void
}

export function NotaDelMuro(props: Props) {
  const { nota, enCamino, abierta, alAbrir } = props
  const { uid, nombre, usuario, texto, momento } = nota
  // usarFoto is a hook called within the markup, so it must run on every render and cannot move
  // inside a condition.
  return (
    <article className="py-3 [--spacing-margen:60px]">
      <Fila
        margen={<Cara uid={uid} nombre={nombre} foto={usarFoto(uid)} />}
        nombre={nombre}
        detalle={`@${usuario} · ${tiempoRelativo(momento)}`}
        acto={
          !enCamino && (
            <button
              type="button"
              className="solo toque -mr-3 text-tenue"
              aria-label="Opciones de esta nota"
              aria-description={nombre}
              aria-expanded={abierta}
              onClick={() => alAbrir(!abierta)}
            >
              <Ellipsis />
            </button>
          )
        }
      />
      <div className="ml-margen">
        <p className="gente">
          <TextoDeGente texto={texto} />
        </p>
        {enCamino && (
          <p className="flex min-h-toque items-center text-tenue" role="status">
            un momento…
          </p>
        )}
        {abierta && <Opciones {...props} />}
      </div>
    </article>
  )
}

/**
 * Mounted only while the note is open.
 */
function Opciones({ nota, esMia, modera, alAbrir, retirar, denunciar, dejarDeVer }: Props) {
  // Builds one button of the list, for actions that need a single tap.
  const opcion = (icono: ReactNode, texto: string, hacer: (nota: NotaMuro) => void) => (
    <button
      type="button"
      className="palabra toque w-full gap-3"
      onClick={() => {
        // Closing does not follow from enCamino, so without this the options would stay below the
        // waiting message and could be tapped again.
        alAbrir(false)
        hacer(nota)
      }}
    >
      {icono}
      <span className="min-w-0 wrap-anywhere">{texto}</span>
    </button>
  )
  const clase = 'asoma scroll-mb-5 border-l-2 border-acento-tinta pl-4'
  // One's own note can only be taken down, with one tap. It is checked before `modera`, so a
  // moderator gets no second removal button on their own.
  if (esMia) {
    return (
      <div ref={aLaVista} className={clase}>
        {opcion(<Trash />, 'Retirar la mía', retirar)}
      </div>
    )
  }
  // Reporting and hiding are for everyone; removal sits between them only for those who moderate.
  return (
    <div ref={aLaVista} className={clase}>
      <p className="nota mb-1">
        Si esto no debería estar aquí, dilo. Lo mira una persona y lo retira si hace falta.
      </p>
      {opcion(<Flag />, 'Denunciar esta nota', denunciar)}
      {modera && <RetirarLaDeOtro nota={nota} alAbrir={alAbrir} retirar={retirar} />}
      {opcion(<EyeOff />, `No ver nada de ${nota.nombre}`, dejarDeVer)}
    </div>
  )
}

/** Con las mismas palabras ya no vuelve: pide un segundo toque. */
function RetirarLaDeOtro({ nota, alAbrir, retirar }: Pick<Props, 'nota' | 'alAbrir' | 'retirar'>) {
  // This hook is the reason for a separate component: in Opciones it would come after an early
  // return, or run where no such button exists. The function passed waits for the second tap, and
  // the options stay open until then so the question can be read.
  const { armado, tocar } = usarDosToques(() => {
    alAbrir(false)
    retirar(nota)
  })
  // The text changes with the first tap, and that is the only sign that another is needed.
  return (
    <button type="button" className="palabra toque w-full gap-3" onClick={tocar}>
      <Trash />
      {armado ? '¿Retirarla? Toca otra vez' : 'Retirar del muro (moderación)'}
    </button>
  )
}
