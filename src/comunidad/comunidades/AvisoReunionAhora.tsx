/*
 * Offers at most one gathering as a tappable row: one under way now, or one about to start in a
 * community the user belongs to. Each render walks COMUNIDADES, drops those the user can already
 * reach another way, and picks a single notice from what is left, live ones first. The tap then
 * enters the room through onEntrar for a member, or goes to irACumplir with the community's id for
 * anyone else. The current time arrives as a prop, so the countdown moves when the parent passes a
 * new one.
 */
import Phone from 'lucide-react/icons/phone'
import { useEffect, useState } from 'react'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { esEnLaQueEstoy, usarCapas } from '../../shell/estado/capas.ts'
import { usarCierres } from '../../shell/estado/cierres.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { usarPresentes } from '../../shell/estado/presentes.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { cargarComunidad, comunidadGuardada } from './configuracion.ts'
import { cuandoSeReune, enMinutos, horaSinCortes } from './horarios.ts'
import { sitiosGuardados } from './miSitio.ts'
import { faltanPara, horaDeFinLocal, reunionDe } from './reuniones.ts'

interface Props {
  ahora: Date
  /** La sala de la que ya se habla. */
  salvo?: string
  onEntrar: (canal: string, nombre: string, fin: string, conVoz: boolean) => void
}

/**
 * In minutes and inclusive: a meeting 60 minutes away is announced, one 61 minutes away is not.
 */
const PRONTO_MIN = 60

/** Para quien no está en Juntos: con quién puede orar ya, o dentro de un rato. Si no hay nada, no ocupa. */
export function AvisoReunionAhora({ ahora, salvo, onEntrar }: Props) {
  const presentes = usarPresentes()
  const cierres = usarCierres()
  // Lo que ya suena como alarma está entre las cosas del día.
  const rutina = usarDocumento(({ rutina }) => rutina)
  // The first render uses the stored copy so there is something to show at once; the effect
  // replaces it when the load resolves.
  const [{ reuniones }, setComunidad] = useState(comunidadGuardada)
  useEffect(() => void cargarComunidad().then(setComunidad), [])
  const sitios = sitiosGuardados()
  const capas = usarCapas()

  const avisos = COMUNIDADES.flatMap(comunidad => {
    const reunion = reunionDe(comunidad, reuniones, cierres)
    // En la que ya se está, a ella se vuelve por su barra.
    if (!reunion || comunidad.canal === salvo || esEnLaQueEstoy(comunidad.canal, capas)) return []
    const { es, texto } = cuandoSeReune(comunidad, reunion, ahora, presentes[comunidad.id])
    const faltan = faltanPara(reunion, ahora)
    const esParte = sitios[comunidad.id]?.es === 'dentro'
    const suena = rutina.some(({ sala, activo }) => sala === comunidad.canal && activo)
    // A live meeting passes for everyone, member or not. One that has not begun needs membership,
    // no active alarm for that room and at most PRONTO_MIN to go: a member without an alarm sees
    // it at 45 minutes, but not once the alarm is active.
    if (es !== 'reunidos' && (!esParte || suena || faltan > PRONTO_MIN)) return []
    return [
      { comunidad, reunion, es, esParte, texto: es === 'luego' ? `empieza ${enMinutos(faltan)}` : texto },
    ]
  })
  // The list keeps the order of COMUNIDADES, so without a live meeting the first entry wins.
  const aviso = avisos.find(({ es }) => es === 'reunidos') ?? avisos[0]
  if (!aviso) return null

  const { comunidad, reunion, es, esParte, texto } = aviso
  // Besides the styling, this goes to onEntrar as conVoz: voice is asked for only when people are
  // already gathered.
  const reunidos = es === 'reunidos'
  return (
    <Fila
      className="corta"
      nombre={`${comunidad.signo} ${horaSinCortes(comunidad.nombre)}`}
      detalle={reunidos ? 'Están reunidos ahora' : `${texto[0].toUpperCase()}${texto.slice(1)}`}
      tono={reunidos ? 'vivo' : undefined}
      acto={
        <span className={reunidos ? 'vivo inline-flex items-center gap-2' : undefined}>
          {esParte ? 'Entrar' : 'Ver'} {reunidos && <Phone />}
        </span>
      }
      onClick={() =>
        esParte
          ? onEntrar(comunidad.canal, reunion.nombre, horaDeFinLocal(reunion, ahora), reunidos)
          : irACumplir(comunidad.id)
      }
    />
  )
}
