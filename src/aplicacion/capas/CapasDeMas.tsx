import { useEffect } from 'react'
import { abrirCapa, cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { nombreDePantalla } from '../navegacion/usarTitulo.ts'

const MisCumpleanos = aparte(
  async () => (await import('../../comunidad/cumples/propios/MisCumpleanos.tsx')).MisCumpleanos,
)
const Ayuda = aparte(async () => (await import('../../comunidad/ayuda/HojaAyuda.tsx')).HojaAyuda)
const CompartirApp = aparte(
  async () => (await import('../../shell/compartir/HojaCompartirApp.tsx')).HojaCompartirApp,
)
const Videos = aparte(async () => (await import('../../peliculas/HojaVideos.tsx')).HojaVideos)
const Velando = aparte(async () => (await import('../../rutina/velar/Velando.tsx')).Velando)
const Chat = aparte(async () => (await import('../../comunidad/chat/PaginaDeGrupo.tsx')).PaginaDeGrupo)
const Postulacion = aparte(
  async () => (await import('../../comunidad/postulaciones/Postulacion.tsx')).Postulacion,
)
const Invitacion = aparte(
  async () => (await import('../primerosPasos/Invitacion.tsx')).Invitacion,
  () => null,
)

/**
 * Páginas que se abren desde cualquier sitio, o desde Más; la de quien quiere moderar, también por su enlace:
 * `/moderador` o `/?postular`.
 */
export function CapasDeMas() {
  const cumpleanos = usarCapas(({ cumpleanos }) => cumpleanos)
  const postulacion = usarCapas(({ postulacion }) => postulacion)
  const ayuda = usarCapas(({ ayuda }) => ayuda)
  const compartirApp = usarCapas(({ compartirApp }) => compartirApp)
  const videos = usarCapas(({ videos }) => videos)
  const velando = usarCapas(({ velando }) => velando)
  const chat = usarCapas(({ chat }) => chat)
  const invitacion = usarCapas(({ invitacion }) => invitacion)
  const pantalla = usarNavegacion(({ pantalla }) => nombreDePantalla(pantalla))

  useEffect(() => {
    const { pathname, search } = location
    if (!/^\/moderador\/*$/.test(pathname) && !new URLSearchParams(search).has('postular')) return
    history.replaceState(history.state, '', '/')
    abrirCapa('postulacion', true)
  }, [])

  return (
    <>
      {cumpleanos && <MisCumpleanos onCerrar={() => cerrarCapa('cumpleanos')} />}
      {compartirApp && <CompartirApp volverA={pantalla} onCerrar={() => cerrarCapa('compartirApp')} />}
      {videos && <Videos onCerrar={() => cerrarCapa('videos')} />}
      {velando && <Velando alCerrar={() => cerrarCapa('velando')} />}
      {chat && <Chat com={chat} onCerrar={() => cerrarCapa('chat')} />}
      {postulacion && <Postulacion onCerrar={() => cerrarCapa('postulacion')} />}
      {invitacion && <Invitacion />}
      {ayuda && (
        <Ayuda
          key={`${ayuda === true}`}
          acompanar={ayuda === true ? undefined : ayuda.acompanar}
          onCerrar={() => cerrarCapa('ayuda')}
        />
      )}
    </>
  )
}
