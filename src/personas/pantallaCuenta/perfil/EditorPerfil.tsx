/*
 * Edits a profile, or creates the first one, on a page of its own. The form lives in memory from
 * the first render, while the WhatsApp number is loaded apart and kept in separate state. Saving
 * writes the profile first, then the number if it changed, and closes the page only when both have
 * succeeded. Someone without a profile who was heading elsewhere gets a shorter version, with the
 * optional fields folded away.
 */
import { useState } from 'react'
import type { UsuarioSesion } from '../../../nube/sesion.ts'
import { pedirConfirmacion } from '../../../shell/avisos/avisos.ts'
import { PaginaEditor } from '../../../shell/capas/PaginaEditor.tsx'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { ConEtiqueta, Entrada } from '../../../shell/kit/campos.tsx'
import { Desplegable } from '../../../shell/kit/Desplegable.tsx'
import { comoFallo } from '../../cuenta/comoFallo.ts'
import { guardarWhatsapp, leerContacto } from '../../cuenta/contacto.ts'
import { guardarPerfil } from '../../cuenta/guardarPerfil.ts'
import type { PerfilUsuario } from '../../cuenta/perfil.ts'
import { LoDemas, QueSeVe, SuNombre } from './CamposPerfil.tsx'
import { ElegirFoto } from './ElegirFoto.tsx'
import { type Formulario, formularioDe, sePuedeGuardar } from './formularioPerfil.ts'

interface Props {
  cuenta: UsuarioSesion
  /** Sin él, se hace uno nuevo. */
  perfil: PerfilUsuario | null
  /** Quien iba a un sitio y paró a hacerse el perfil sólo tiene que decir cómo se llama. */
  adondeIba?: string
  onCerrar: () => void
}

export function EditorPerfil({ cuenta, perfil, adondeIba, onCerrar }: Props) {
  const { uid } = cuenta
  const deCamino = !perfil && adondeIba !== undefined
  // Computed once and never replaced, so a later change in `perfil` does not overwrite what is
  // being typed, and `dejarlo` has a fixed object to compare with.
  const [inicial] = useState(() => ({
    ...formularioDe(perfil, cuenta),
    // De un país que no vio no se dice que sea el suyo.
    ...(deCamino && { pais: '' }),
  }))
  const [formulario, setFormulario] = useState(inicial)
  // Merges into the latest state rather than the one seen at render, so a photo that finishes late
  // does not undo what was typed meanwhile.
  const cambiar = (cambio: Partial<Formulario>) => setFormulario(actual => ({ ...actual, ...cambio }))
  const contacto = usarCarga(() => leerContacto(uid), [uid])
  /** El número que la persona escribió ahora; mientras no toque el campo, vale el que había. */
  const [whatsapp, setWhatsapp] = useState<string>()
  // Holds back saving while a photo is being prepared; otherwise the profile could be stored
  // without the one just chosen.
  const [preparando, setPreparando] = useState(false)
  const [guardando, setGuardando] = useState(false)
  const [fallo, setFallo] = useState('')

  // On failure the page stays open with the message and the typed values. If it was the number
  // that failed, the profile is already written, and trying again writes it once more.
  async function guardar() {
    setGuardando(true)
    setFallo('')
    try {
      await guardarPerfil({ uid, ...formulario })
      // An untouched number stays `undefined` and is not written, even if it could not be loaded.
      // Retyping the loaded number writes nothing either, but emptying the field does save an
      // empty text.
      if (whatsapp !== undefined && whatsapp !== contacto.valor) await guardarWhatsapp(uid, whatsapp)
      onCerrar()
    } catch (error) {
      setFallo(comoFallo(error))
      setGuardando(false)
    }
  }

  async function dejarlo() {
    // Compares by reference: any call to `cambiar` makes a new object, so typing a letter and
    // deleting it still asks for confirmation.
    const intacto = formulario === inicial && whatsapp === undefined
    if (intacto || (await pedirConfirmacion('¿Dejarlo sin guardar lo que cambiaste?', { si: 'Dejarlo' })))
      onCerrar()
  }

  // Goes in one of two places: in view normally, or inside the fold when the person is on the way
  // elsewhere and started without a photo. `inicial.foto` decides, not the current photo, so
  // choosing one does not move the control out of the fold.
  const suFoto = (
    <ElegirFoto
      uid={uid}
      nombre={formulario.nombre}
      foto={formulario.foto}
      onFoto={foto => cambiar({ foto })}
      preparando={preparando}
      onPreparando={setPreparando}
    />
  )
  const loDemas = (
    <>
      <LoDemas formulario={formulario} onCambiar={cambiar} />
      <div>
        <ConEtiqueta etiqueta="Tu WhatsApp (sólo lo ven tus hermanos)">
          <Entrada
            inputMode="tel"
            autoComplete="tel"
            placeholder="+58 412 000 0000"
            maxLength={40}
            aria-describedby="nota-whatsapp"
            value={whatsapp ?? contacto.valor ?? ''}
            onChange={({ target }) => setWhatsapp(target.value)}
          />
        </ConEtiqueta>
        <p className="nota mt-2" id="nota-whatsapp">
          Para que puedan escribirte cuando haga falta. Puedes pegar el número o el enlace.{' '}
          <b className="font-fuerte">No lo ve quien sólo te busca</b>: sólo los hermanos que ya aceptaste.
        </p>
      </div>
      <QueSeVe formulario={formulario} onCambiar={cambiar} />
    </>
  )

  return (
    <PaginaEditor
      titulo={perfil ? 'tu perfil' : 'completa tu perfil'}
      guardar="Guardar"
      sePuedeGuardar={sePuedeGuardar(formulario) && !preparando}
      guardando={guardando}
      fallo={fallo}
      alGuardar={guardar}
      alCerrar={dejarlo}
      dejarlo={perfil ? 'Dejarlo' : 'Ahora no'}
    >
      <div className="mt-5 grid gap-6">
        {deCamino && <p>Con tu nombre basta. Al guardar te llevo a {adondeIba}.</p>}
        {(!deCamino || inicial.foto) && suFoto}
        <SuNombre formulario={formulario} onCambiar={cambiar} />
        {deCamino ? (
          <Desplegable id="perfil-lo-demas" titulo="Lo demás, cuando quieras">
            <div className="grid gap-6">
              {!inicial.foto && suFoto}
              {loDemas}
            </div>
          </Desplegable>
        ) : (
          loDemas
        )}
      </div>
    </PaginaEditor>
  )
}
