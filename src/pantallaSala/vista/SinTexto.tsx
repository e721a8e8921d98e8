import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import type { LecturaViva } from '../tipos.ts'

/** Por qué no se ve lo que se lee. */
export function SinTexto({ lectura: { falloDia, falloOrden, reintentar } }: { lectura: LecturaViva }) {
  const accion = { texto: 'Reintentar', hacer: reintentar }
  if (falloDia === 'permiso' || falloOrden === 'permiso') {
    return (
      <Perdido accion={accion}>
        Para ver el texto y leer por turnos hay que estar en la comunidad: Juntos → Devocionales 5 a. m. →
        «Unirme». Si acabas de unirte, en unos segundos aparece solo.
      </Perdido>
    )
  }
  if (falloDia === 'red') {
    return (
      <Perdido accion={accion}>Sin conexión: el texto de la lectura llega en cuanto vuelva la red.</Perdido>
    )
  }
  return (
    <>
      <Espera>Cargando el texto de la lectura…</Espera>
      <button type="button" className="palabra si-tarda toque" onClick={reintentar}>
        Reintentar
      </button>
    </>
  )
}
