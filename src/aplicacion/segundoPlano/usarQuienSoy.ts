import { useEffect } from 'react'
import { alCambiarDeCuenta, miUid, usarCuenta } from '../../nube/sesion.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { usarPregunta, vaciarPreguntas } from '../../shell/cargar/pregunta.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { enSilencio } from '../../shell/fallos.ts'

/** Tiene al día quién usa la aplicación: lo dicen su cuenta y su perfil. */
export function usarQuienSoy() {
  const cuenta = usarCuenta()
  const uid = cuenta?.uid
  const { fase, valor: perfil } = usarPregunta(leerPerfil, uid)
  const seSabe = cuenta === null || fase === 'lista'
  const nombre = nombreBonito(perfil?.nombre) || 'Hermano'
  const usuario = perfil?.usuario

  useEffect(() => alCambiarDeCuenta(vaciarPreguntas), [])

  useEffect(() => {
    usarSesion.setState({ yo: uid && seSabe ? { uid, nombre, usuario } : null })
  }, [uid, seSabe, nombre, usuario])

  // Sin red no llega ni quién es. Se vuelve a preguntar al volver a la aplicación y al cambiar de pantalla.
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)
  // biome-ignore lint/correctness/useExhaustiveDependencies: cambiar de pantalla es motivo para mirar otra vez.
  useEffect(() => {
    if (seSabe) return
    const preguntar = async () => {
      const uid = document.hidden ? null : await miUid()
      if (uid) await leerPerfil(uid)
    }
    const intentar = () => void enSilencio(preguntar(), 'quién soy')
    intentar()
    document.addEventListener('visibilitychange', intentar)
    return () => document.removeEventListener('visibilitychange', intentar)
  }, [seSabe, pantalla])
}
