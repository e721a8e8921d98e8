import { useEffect, useState } from 'react'
import { recordar } from '../../nube/sesion.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { COMUNIDADES, DEVOCIONAL } from '../../shell/comunidades.ts'
import { usarCierres } from '../../shell/estado/cierres.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { leerLocalJson } from '../../shell/local.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { comunidadGuardada } from '../comunidades/configuracion.ts'
import { cuandoSeReune } from '../comunidades/horarios.ts'
import { soyMiembroDe } from '../comunidades/membresia.ts'
import { unirmeConMiPerfil } from '../comunidades/miSitio.ts'
import { reunionDe } from '../comunidades/reuniones.ts'
import { seSupoQueMeQuitaron } from '../comunidades/usarSiMeQuitan.ts'

/** A la que cualquiera puede unirse: es donde se ora los viernes. */
const comunidad = COMUNIDADES.find(({ entrada }) => entrada === 'libre')!
const CLAVE = 'pradelo.invitacion.oracion'
const UNA_SEMANA = 7 * 86_400_000

interface Invitacion {
  /** El último día que se miró si toca invitar, y lo que salió. */
  dia?: string
  mostrar?: boolean
  /** Ya es de la comunidad: no se le invita más. */
  dentro?: boolean
  /** Dijo que ahora no. */
  hasta?: number
}

const apuntar = (cambio: Invitacion) =>
  recordar(CLAVE, JSON.stringify({ ...leerLocalJson<Invitacion>(CLAVE, {}), ...cambio }))

/** Lo que se sabe sin preguntar: así la pantalla no se mueve bajo el dedo más que la primera vez del día. */
function yaSeSabe(): boolean | undefined {
  const { dia, mostrar, dentro, hasta = 0 } = leerLocalJson<Invitacion>(CLAVE, {})
  if (dentro || hasta > Date.now()) return false
  return dia === new Date().toDateString() ? mostrar === true : undefined
}

/** Si a quien viene al devocional y no a orar los viernes toca invitarle hoy. Sin saberlo seguro, no. */
async function tocaInvitar(): Promise<boolean> {
  const [vieneDeMadrugada, yaOra] = await Promise.all([
    soyMiembroDe(DEVOCIONAL.id),
    soyMiembroDe(comunidad.id),
  ])
  if (vieneDeMadrugada === null || yaOra === null) return false
  const mostrar = vieneDeMadrugada && !yaOra
  apuntar({ dia: new Date().toDateString(), mostrar, dentro: yaOra })
  return mostrar
}

/** En Hoy, una vez al día: se invita a orar los viernes a quien ya viene de madrugada. */
export function InvitarOracion() {
  const ahora = usarMinuto(ahora => ahora)
  const cierres = usarCierres()
  const [toca, setToca] = useState(yaSeSabe)
  const [uniendo, setUniendo] = useState(false)
  const [fallo, setFallo] = useState(false)

  const falta = toca === undefined
  useEffect(() => {
    if (falta) tocaInvitar().then(setToca)
  }, [falta])
  if (!toca || seSupoQueMeQuitaron(comunidad.id)) return null

  async function unirme() {
    setUniendo(true)
    setFallo(false)
    try {
      await unirmeConMiPerfil(comunidad.id)
      apuntar({ dentro: true, mostrar: false })
      darTacto('exito')
      mostrarMensaje(`🙏 ¡Bienvenido a ${comunidad.nombre}!`)
      setToca(false)
    } catch {
      setFallo(true)
      setUniendo(false)
    }
  }

  const reunion = reunionDe(comunidad, comunidadGuardada().reuniones, cierres)
  const { texto } = cuandoSeReune(comunidad, reunion, ahora)
  return (
    <section className="corta grupo" aria-label="Te invitamos">
      <Fila
        nombre={`🙏 ${comunidad.nombre}`}
        detalle={`Te invitamos: oramos juntos por los motivos de la semana, ${texto}.`}
      />
      {fallo && (
        <p className="perdido pl-11" role="alert">
          No se pudo. Mira tu conexión, o completa tu perfil en Más → Mi cuenta.
        </p>
      )}
      <div className="flex gap-8 pl-11">
        <button type="button" className="palabra toque" disabled={uniendo} onClick={unirme}>
          {uniendo ? 'Uniéndote…' : 'Unirme'}
        </button>
        <button
          type="button"
          className="palabra toque text-tenue"
          onClick={() => {
            apuntar({ hasta: Date.now() + UNA_SEMANA })
            setToca(false)
          }}
        >
          Ahora no
        </button>
      </div>
    </section>
  )
}
