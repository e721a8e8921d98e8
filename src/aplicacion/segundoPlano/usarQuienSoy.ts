import { useEffect } from 'react'
import { miUid } from '../../nube/sesion.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { ponerYo, usarSesion } from '../../shell/estado/sesion.ts'

/** Tiene al día quién usa la aplicación. Se mira al abrirla, al volver a ella y al cambiar de pantalla. */
export function usarQuienSoy() {
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)

  // biome-ignore lint/correctness/useExhaustiveDependencies: cambiar de pantalla es motivo para mirar otra vez.
  useEffect(() => {
    let vivo = true
    async function mirar() {
      const uid = await miUid()
      if (uid === (usarSesion.getState().yo?.uid ?? null)) return
      // Si no se pudo leer se mira otra vez en la próxima pantalla: sin usuario nada suyo se publica.
      const perfil = uid ? await leerPerfil(uid) : null
      const nombre = nombreBonito(perfil?.nombre) || 'Hermano'
      if (vivo) ponerYo(uid ? { uid, nombre, usuario: perfil?.usuario } : null)
    }
    const alVolver = () => {
      if (document.visibilityState === 'visible') mirar().catch(() => {})
    }
    alVolver()
    document.addEventListener('visibilitychange', alVolver)
    return () => {
      vivo = false
      document.removeEventListener('visibilitychange', alVolver)
    }
  }, [pantalla])
}
