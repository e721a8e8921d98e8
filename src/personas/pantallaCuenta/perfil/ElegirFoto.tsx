/*
 * Lets the person choose, change or remove a photo. The chosen file goes through `recortarFoto`
 * and the result is handed up as a string, where an empty one means no photo. The parent owns both
 * the photo and `preparando`; only the error message is kept here.
 */
import { type ChangeEvent, useState } from 'react'
import { Cara } from '../../../shell/kit/Cara.tsx'
import { recortarFoto } from './recortarFoto.ts'

interface Props {
  uid: string
  nombre: string
  foto: string
  onFoto: (foto: string) => void
  preparando: boolean
  onPreparando: (preparando: boolean) => void
}

export function ElegirFoto({ uid, nombre, foto, onFoto, preparando, onPreparando }: Props) {
  const [fallo, setFallo] = useState('')

  async function alElegir({ target }: ChangeEvent<HTMLInputElement>) {
    // Taken before the field is cleared, because clearing it also empties `files`.
    const archivo = target.files?.[0]
    // Vacío, deja elegir otra vez la misma.
    target.value = ''
    // Closing the picker without choosing leaves the photo and any earlier message as they were.
    if (!archivo) return
    setFallo('')
    onPreparando(true)
    try {
      onFoto(await recortarFoto(archivo))
    } catch {
      setFallo('No se pudo usar esa imagen. Prueba con otra.')
    } finally {
      // Runs after success and failure alike, or the field would stay disabled. A failed image
      // never reaches `onFoto`, so the previous photo remains.
      onPreparando(false)
    }
  }

  const texto = preparando ? 'Preparando…' : foto ? 'Cambiar la foto' : 'Poner una foto'
  return (
    <div className="grid grid-cols-[80px_minmax(0,1fr)] items-center gap-x-5">
      <Cara uid={uid} nombre={nombre} foto={foto} lado={80} />
      <div>
        <div className="flex flex-wrap gap-x-6">
          <label className="palabra toque min-h-toque cursor-pointer outline-offset-2 outline-foco has-focus-visible:outline-3">
            {texto}
            <input
              type="file"
              accept="image/*"
              className="oculto"
              disabled={preparando}
              onChange={alElegir}
            />
          </label>
          {foto && !preparando && (
            <button type="button" className="palabra toque text-tenue" onClick={() => onFoto('')}>
              quitar
            </button>
          )}
        </div>
        {fallo && (
          <p className="perdido" role="alert">
            {fallo}
          </p>
        )}
        <p className="nota">Se guarda pequeña, dentro de tu perfil. La ven los hermanos que te busquen.</p>
      </div>
    </div>
  )
}
