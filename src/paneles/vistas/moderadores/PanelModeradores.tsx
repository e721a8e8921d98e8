/*
 * Shows the owner who moderates and lets them change permissions, remove someone or appoint
 * someone new. `usarModeradores` supplies the list and the actions; `Moderadores` passes them to
 * the list and to the appointing form, and holds the uid of the one open row, which both can
 * change. The same content serves as a panel with its own label and as a page with a way back.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import { useState } from 'react'
import { EditorPermisos } from '../../../comunidad/cuidar/EditorPermisos.tsx'
import { type MandosDeModeradores, usarModeradores } from '../../../comunidad/cuidar/usarModeradores.ts'
import { usarFoto } from '../../../personas/cuenta/fotos.ts'
import { type Moderador, nombreDeModerador } from '../../../personas/cuenta/moderadores.ts'
import { cuantos, TODOS_LOS_PERMISOS } from '../../../personas/cuenta/permisos.ts'
import { nombreDelRol } from '../../../personas/cuenta/roles.ts'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../../shell/capas/PaginaConVuelta.tsx'
import { Cara } from '../../../shell/kit/Cara.tsx'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../../shell/kit/estados.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { llevarALaVista } from '../../../shell/movimiento/aLaVista.ts'
import { NombrarModerador } from './NombrarModerador.tsx'

/**
 * The panel shows it as a label above the heading; the page already has it as its title, so it
 * leaves `rotulo` out.
 */
const ROTULO = 'Moderadores y permisos'

export const PanelModeradores = () => <Moderadores rotulo={ROTULO} />

/** Lo mismo, en su página. */
export const PaginaModeradores = ({ onCerrar }: { onCerrar: () => void }) => (
  <PaginaConVuelta titulo={ROTULO} volverA="Juntos" alCerrar={onCerrar}>
    <Moderadores />
  </PaginaConVuelta>
)

/** Quién ayuda a llevar la comunidad, y qué puede hacer cada uno. A quien no la lleva no le enseña nada. */
function Moderadores({ rotulo }: { rotulo?: string }) {
  // `dueno` is the owner's uid, not a flag: it is used for the face and as `yo`. `modera` stays
  // empty until there is a list, and `perdida` tells a failed read from one still on its way.
  const { dueno, modera, perdida, repetir } = usarModeradores()
  // A single uid, so opening one row closes the one that was open.
  const [abierto, setAbierto] = useState<string>()
  // Must stay below the hooks, which have to run in the same order on every render, whether or not
  // this user turns out to be the owner.
  if (!dueno) return null

  return (
    <>
      <section className="mt-5">
        {rotulo && <Etiqueta>{rotulo}</Etiqueta>}
        <h2 className="titulo">Elige quién te ayuda y qué puede hacer cada uno.</h2>
        <p className="nota mt-2">
          Los cambios valen al momento: si le quitas «Llamar» a alguien, su próximo intento ya no suena.
          <br />
          Sólo tú ves esto. Nadie más puede nombrar ni dar permisos.
        </p>
      </section>
      <div className="arriba">
        {perdida && <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudo leer.</Perdido>}
        {!modera && !perdida && <Espera />}
      </div>
      {modera && (
        <>
          <Lista dueno={dueno} {...modera} abierto={abierto} alAbrir={setAbierto} />
          <NombrarModerador
            yo={dueno}
            yaEstan={modera.moderadores.map(({ uid }) => uid)}
            nombrar={modera.nombrar}
            alNombrar={nuevo => {
              // Rows compare their uid with this one, so the new person's editor opens as soon as
              // their row is in the list.
              setAbierto(nuevo.uid)
              mostrarAviso(`${nombreDeModerador(nuevo)} ya lleva el distintivo. Ahora elige qué puede hacer.`)
            }}
          />
        </>
      )}
    </>
  )
}

/**
 * `dar` and `quitar` come from `MandosDeModeradores`; the caller fills them in by spreading
 * `modera`.
 */
interface PropsLista extends MandosDeModeradores {
  dueno: string
  moderadores: Moderador[]
  abierto?: string
  /**
   * Called without a uid, it closes whatever is open.
   */
  alAbrir: (uid?: string) => void
}

/**
 * The scroll on opening hangs from `traerConSuFila`, a function declared outside the component.
 * Being the same one on every render, it runs when the editor appears and again with null when it
 * goes; written inline, it would run on each render and drag the page while permissions are being
 * switched.
 */
function Lista({ dueno, moderadores, abierto, alAbrir, dar, quitar }: PropsLista) {
  // The owner already has the fixed first row, so they are taken out here; otherwise they would
  // appear twice, the second time with an editor for their own permissions. The «nobody yet» note
  // also counts without them.
  const otros = moderadores.filter(moderador => !moderador.dueno)
  return (
    <>
      <ul className="lista arriba [--spacing-margen:60px]">
        <li>
          <Fila
            margen={<SuCara uid={dueno} nombre="Tú" />}
            nombre="Tú"
            detalle="El dueño · todo, siempre"
            acto={
              <span className="signo" aria-hidden="true">
                👑
              </span>
            }
          />
        </li>
        {otros.map(moderador => (
          <li key={moderador.uid}>
            <Ficha
              moderador={moderador}
              abierta={moderador.uid === abierto}
              alTocar={() => alAbrir(moderador.uid === abierto ? undefined : moderador.uid)}
            />
            {moderador.uid === abierto && (
              <div className="asoma pb-5" ref={traerConSuFila}>
                <EditorPermisos
                  moderador={moderador}
                  dar={dar}
                  quitar={quitar}
                  alQuitar={() => {
                    // Lets go of the uid, so the open state doesn't keep pointing at someone who
                    // no longer moderates.
                    alAbrir(undefined)
                    mostrarAviso(`${nombreDeModerador(moderador)} ya no es moderador.`)
                  }}
                />
              </div>
            )}
          </li>
        ))}
      </ul>
      {otros.length === 0 && <p className="arriba">Todavía no has nombrado a nadie. Búscalo abajo.</p>}
    </>
  )
}

/** Quien se acaba de nombrar sale el último, y lo suyo no cabe en lo que se veía. */
const traerConSuFila = (editor: Element | null) => llevarALaVista(editor?.parentElement, 'start')

interface PropsFicha {
  moderador: Moderador
  abierta: boolean
  alTocar: () => void
}

function Ficha({ moderador, abierta, alTocar }: PropsFicha) {
  const { uid, usuario, permisos, rol } = moderador
  const nombre = nombreDeModerador(moderador)
  return (
    <Fila
      margen={<SuCara uid={uid} nombre={nombre} />}
      nombre={nombre}
      detalle={
        <>
          <span className="text-texto">{nombreDelRol(rol)}</span>
          <br />
          {usuario && `@${usuario} · `}
          {cuantosTiene(cuantos(permisos))}
        </>
      }
      acto={<ChevronDown className={abierta ? 'flecha rotate-180' : 'flecha'} />}
      aria-expanded={abierta}
      onClick={alTocar}
    />
  )
}

/**
 * A component rather than a plain call because `usarFoto` is a hook: the list changes length, and
 * hooks can't be called a varying number of times inside one component.
 */
const SuCara = ({ uid, nombre }: { uid: string; nombre: string }) => (
  <Cara uid={uid} nombre={nombre} foto={usarFoto(uid)} lado={44} />
)

function cuantosTiene(tiene: number): string {
  const todos = TODOS_LOS_PERMISOS.length
  if (tiene === 0) return 'sin permisos'
  return tiene === todos ? 'todos los permisos' : `${tiene} de ${todos} permisos`
}
