import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { cargarAyuda } from './contactos.ts'
import { EditorAyuda } from './EditorAyuda.tsx'

/** Guardar los sustituye todos: sólo se cambian los que hay ahora. */
async function losDeAhora() {
  const { ayuda, alDia } = await cargarAyuda()
  if (!alDia) throw new Error('sin-conexion')
  return ayuda
}

/** Quien viene a escribir a quién llamar no pasa por la hoja de quien lo necesita, con su botón de emergencias. */
export function PonerTelefonos({ onCerrar }: { onCerrar: () => void }) {
  const { fase, valor = null, repetir } = usarCarga(losDeAhora, [])
  if (fase === 'lista') {
    return (
      <EditorAyuda
        actual={valor}
        onCerrar={onCerrar}
        onListo={() => {
          mostrarAviso('Guardado. Es lo que se ve en «Necesito ayuda ahora».')
          onCerrar()
        }}
      />
    )
  }
  return (
    <PaginaConVuelta titulo="A quién llamar" volverA="Juntos" alCerrar={onCerrar}>
      {fase === 'cargando' ? (
        <Espera />
      ) : (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          Para cambiarlos hay que ver antes los que hay: mira tu conexión.
        </Perdido>
      )}
    </PaginaConVuelta>
  )
}
