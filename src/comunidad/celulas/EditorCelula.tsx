/*
 * Edits a draft of a cell, its name, community, members and leader, and sends it to be saved or
 * deletes the stored cell. Each field changes the draft through cambiar, and nothing leaves the
 * screen until the save button is pressed. faltaEn looks at the draft on each render and holds
 * saving back while something is missing. Saving and deleting both go through hacer, which closes
 * the editor on success and leaves it open with a message on failure.
 */
import Star from 'lucide-react/icons/star'
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import type { PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaEditor } from '../../shell/capas/PaginaEditor.tsx'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { COMUNIDADES, type DefinicionComunidad, esPrivada } from '../../shell/comunidades.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { ConEtiqueta, Entrada, Selector } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { sitiosGuardados } from '../comunidades/miSitio.ts'
import { BuscarPersona } from '../cuidar/BuscarPersona.tsx'
import { borrarCelula, type CelulaPorGuardar, guardarCelula } from './celulas.ts'
import { type Celula, MAX_MIEMBROS } from './registros.ts'

/**
 * The empty lider is what lets sumar give the role to the first person added, and what makes
 * faltaEn refuse a cell without one.
 */
const NUEVA: CelulaPorGuardar = {
  nombre: '',
  com: COMUNIDADES[0].id,
  lider: '',
  miembros: [],
  nombres: {},
}
const SIN_CONEXION = 'No se pudo guardar. Revisa la conexión.'
/**
 * Keyed by error code for fraseDeFallo; failures that need their own wording go here.
 */
const FALLOS = { 'ya-no-existe': 'Alguien borró esta célula mientras la cambiabas.' }

interface Props {
  /** La que se cambia; sin ella, una nueva. */
  celula?: Celula
  /** Se guardó, se borró o se dejó. */
  onListo: () => void
}

/** Quiénes forman una célula, y quién la lidera. */
export function EditorCelula({ celula, onListo }: Props) {
  // The cell is copied on mount, so a later change of the prop does not reach the draft. The
  // untouched celula is still needed: guardarCelula receives it next to the draft, and deletion
  // works on it.
  const [datos, setDatos] = useState<CelulaPorGuardar>(celula ?? NUEVA)
  const { guardando, fallo, guardar } = usarGuardar()
  const { nombre, com, lider, miembros, nombres } = datos
  // Merges into the latest draft rather than the one this render saw, so two changes in a row to
  // different fields do not undo each other.
  const cambiar = (cambios: Partial<CelulaPorGuardar>) => setDatos(antes => ({ ...antes, ...cambios }))

  // siNo is the sentence the caller supplies for its own operation, so a failed deletion does not
  // talk about saving.
  const hacer = (pedir: () => Promise<unknown>, siNo: string) =>
    guardar(
      async () => {
        await pedir()
        // Comes after the await on purpose: if pedir rejects, onListo is skipped and the draft
        // survives for another try.
        onListo()
      },
      error => fraseDeFallo(error, FALLOS, siNo),
    )

  // The parameter hides the optional prop and is the stored cell, not the draft: after retyping
  // the name, the question still shows the saved one.
  async function borrar(celula: Celula) {
    const pregunta = `¿Borrar la célula «${celula.nombre}»? Sus hermanos siguen en la comunidad.`
    // Declining ends here without touching the cell or closing the editor.
    if (await pedirConfirmacion(pregunta, { si: 'Borrar' }))
      await hacer(() => borrarCelula(celula), 'No se pudo borrar.')
  }

  // Starting from an empty cell, adding ana gives miembros [ana] and lider ana; adding marta then
  // leaves ana as leader. It checks neither duplicates nor the limit, so whoever calls it must do
  // that first.
  function sumar({ uid, nombre }: PerfilUsuario) {
    cambiar({
      miembros: [...miembros, uid],
      nombres: { ...nombres, [uid]: nombre },
      lider: lider || uid,
    })
  }

  // One value does two jobs: undefined enables saving, and a sentence disables it and tells the
  // person why.
  const falta = faltaEn(datos)
  return (
    <PaginaEditor
      titulo={celula ? 'Cambiar la célula' : 'Nueva célula'}
      guardar="Guardar"
      sePuedeGuardar={!falta}
      falta={falta}
      guardando={guardando}
      fallo={fallo}
      alGuardar={() => hacer(() => guardarCelula(datos, celula), SIN_CONEXION)}
      alBorrar={celula && (() => borrar(celula))}
      alCerrar={onListo}
    >
      <ConEtiqueta etiqueta="Nombre">
        <Entrada
          maxLength={40}
          placeholder="Nombre (p. ej. Célula de los jóvenes)"
          enterKeyHint="done"
          value={nombre}
          onChange={({ currentTarget }) => cambiar({ nombre: currentTarget.value })}
        />
      </ConEtiqueta>
      <div className="arriba">
        <ConEtiqueta etiqueta="Comunidad">
          <Selector
            value={com}
            onChange={({ currentTarget }) => cambiar({ com: currentTarget.value as Celula['com'] })}
          >
            {COMUNIDADES.filter(laConoce).map(({ id, nombre }) => (
              <option key={id} value={id}>
                {nombre}
              </option>
            ))}
          </Selector>
        </ConEtiqueta>
      </div>
      <section className="grupo">
        <Etiqueta como="h2">
          Hermanos ({miembros.length} de {MAX_MIEMBROS}). Toca ⭐ para elegir al líder.
        </Etiqueta>
        <ul className="lista [--spacing-margen:60px]">
          {miembros.map(uid => {
            // Names come from the draft itself, which stores them by uid beside the members, so
            // the list needs no profile lookup.
            const suNombre = nombres[uid] || 'Hermano'
            // The leader is stored apart from miembros and has to be one of them. The star can
            // pick just from these rows, and removing the leader's row empties lider, which blocks
            // saving until another star is tapped.
            const esLider = uid === lider
            return (
              <li key={uid} className="fila">
                <Cara uid={uid} nombre={suNombre} />
                <span className="cosa">
                  <b>{suNombre}</b>
                  {esLider && <small>líder</small>}
                </span>
                <span className="acto">
                  <button
                    type="button"
                    className={`solo toque ${esLider ? 'ahora' : 'text-tenue'}`}
                    aria-label="Elegir líder"
                    aria-description={suNombre}
                    aria-pressed={esLider}
                    onClick={() => cambiar({ lider: uid })}
                  >
                    <Star className={esLider ? 'fill-current' : undefined} />
                  </button>
                  <button
                    type="button"
                    className="solo toque text-tenue"
                    aria-label="Quitar"
                    aria-description={suNombre}
                    onClick={() =>
                      cambiar({
                        miembros: miembros.filter(otro => otro !== uid),
                        lider: esLider ? '' : lider,
                      })
                    }
                  >
                    <X />
                  </button>
                </span>
              </li>
            )
          })}
        </ul>
        <BuscarPersona
          nombre="Buscar un hermano para añadirlo"
          placeholder="Buscar un hermano para añadirlo…"
          acto={(persona, limpiar) =>
            miembros.includes(persona.uid) || miembros.length >= MAX_MIEMBROS ? (
              <span className="acto nota">{miembros.includes(persona.uid) ? '✓ está' : 'no caben más'}</span>
            ) : (
              <button
                type="button"
                className="acto toque ahora"
                aria-description={persona.nombre}
                onClick={() => {
                  // This button is drawn only for someone not yet in the cell and while there is
                  // room, and that condition is what keeps sumar from repeating a uid or exceeding
                  // MAX_MIEMBROS.
                  sumar(persona)
                  limpiar()
                }}
              >
                Añadir
              </button>
            )
          }
        />
      </section>
    </PaginaEditor>
  )
}

/** De la que es por invitación sólo lleva células quien está invitado. */
function laConoce(comunidad: DefinicionComunidad): boolean {
  // What the phone has saved about a community outweighs its definition: a private one with a
  // saved entry is offered unless es is 'oculta', and one without an entry is offered only if it
  // is not private.
  const sitio = sitiosGuardados()[comunidad.id]
  return sitio ? sitio.es !== 'oculta' : !esPrivada(comunidad)
}

/**
 * Gives one reason at a time, in the order of the form. A name made of spaces counts as empty.
 * With a name, one member and lider '', the answer is the sentence about the star.
 */
function faltaEn({ nombre, lider, miembros }: CelulaPorGuardar): string | undefined {
  if (!nombre.trim()) return 'Ponle un nombre.'
  if (miembros.length === 0) return 'Añade al menos un hermano.'
  return lider ? undefined : 'Toca la estrella de quien la va a liderar.'
}
