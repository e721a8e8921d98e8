/*
 * Offers the two ways of leaving: signing out, or deleting the account after a confirmation sheet.
 * The card only decides whether the sheet is open; the sheet runs the deletion through the
 * onBorrar it is handed and keeps its own progress and error. While a deletion runs the sheet
 * refuses to close, and a failure unlocks it so the person can retry or leave.
 */
import { useState } from 'react'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
import { usarDuenoDentro } from '../cuenta/moderar.ts'
import type { PerfilUsuario } from '../cuenta/perfil.ts'
import { BotonSalir } from './BotonSalir.tsx'

interface Props {
  perfil: PerfilUsuario
  /** Borra la cuenta, y lo que haya de ella en cada parte. */
  onBorrar: (uid: string, usuario: string) => Promise<void>
}

/** Irse: por ahora, o para siempre. */
export function TarjetaCerrar(props: Props) {
  // The sheet is mounted only while this is true, so each opening starts with no deletion in
  // progress and no old error.
  const [borrar, setBorrar] = useState(false)

  return (
    <>
      <BotonSalir className="mt-2" />
      <p className="nota mt-2">
        Tu diario, tus alarmas y tus rachas se quedan en este teléfono: los verá quien lo use después.
      </p>
      <Boton variante="fallo" ancho onClick={() => setBorrar(true)}>
        Borrar mi cuenta
      </Boton>
      {borrar && <HojaBorrar {...props} alDejarlo={() => setBorrar(false)} />}
    </>
  )
}

function HojaBorrar({ perfil, onBorrar, alDejarlo }: Props & { alDejarlo: () => void }) {
  const [borrando, setBorrando] = useState(false)
  // The empty string stands for no failure, and the error block is drawn only when there is text.
  const [fallo, setFallo] = useState('')
  // Anything other than undefined counts as being the owner and adds the warning about the
  // delicate requests.
  const esDueno = usarDuenoDentro() !== undefined

  async function borrarla() {
    // The confirm button gets aria-busy rather than deshabilitado, so this check is what drops a
    // repeated click.
    if (borrando) return
    setBorrando(true)
    setFallo('')
    try {
      await onBorrar(perfil.uid, perfil.usuario)
      // On success borrando is left true, so the deletion cannot be asked for a second time from
      // this sheet.
      mostrarMensaje('Tu cuenta está borrada.')
    } catch (error) {
      setFallo(comoFallo(error))
      setBorrando(false)
    }
  }

  return (
    // Lo que ya se está borrando no se deja a medias.
    <Hoja nombre="Borrar mi cuenta" rol="alertdialog" alCerrar={() => borrando || alDejarlo()}>
      <h2 className="titulo">Borrar mi cuenta</h2>
      <p className="mt-3">
        Se borra tu perfil, tu nombre de usuario, tus amistades, tu WhatsApp y todo lo que hayas publicado en
        el muro. No se puede deshacer.
      </p>
      <p className="mt-3">
        <b className="font-fuerte">Lo que hay en este teléfono se queda</b>: tu diario, tus alarmas y tus
        rachas. También lo que publicaste, sólo que ya no en el muro.
      </p>
      <p className="mt-3">
        <b className="font-fuerte">Las copias de la nube se borran</b>: la de tu rutina y, si la activaste, la
        cifrada de tu diario. Si guardan algo que aquí te falta, tráelo antes.
      </p>
      {esDueno && (
        <p className="mt-3">
          Eres quien lleva Pradelo: nadie leerá las peticiones delicadas hasta que en el servidor se nombre a
          otra persona.
        </p>
      )}
      {fallo && (
        <div className="mt-3">
          <Perdido>{fallo}</Perdido>
        </div>
      )}
      <div className="dos mt-5">
        <Boton deshabilitado={borrando} onClick={alDejarlo}>
          Dejarlo
        </Boton>
        <Boton variante="borra" aria-busy={borrando} onClick={borrarla}>
          {borrando ? 'Borrando…' : 'Sí, bórrala'}
        </Boton>
      </div>
    </Hoja>
  )
}
