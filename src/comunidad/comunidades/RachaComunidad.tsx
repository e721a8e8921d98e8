import { useEffect } from 'react'
import { diaDeReunion, miAsistencia } from '../../personas/asistencia/asistencia.ts'
import { BotonRachaGrande } from '../../rutina/racha/BotonRachaGrande.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { rachaRecordada, recordarRacha } from './rachas.ts'

const Restaurar = aparte(
  async () => (await import('../../personas/asistencia/RestaurarRacha.tsx')).RestaurarRachaComunidad,
  () => null,
)

interface Props {
  id: IdComunidad
  /** La de hoy está en marcha, o por llegar. */
  aunSePuede: boolean
}

/** Las reuniones seguidas a las que vino quien es de esta comunidad. Quien aún no ha venido no la ve. */
export function RachaComunidad({ id, aunSePuede }: Props) {
  const dia = usarMinuto(ahora => diaDeReunion(id, ahora))
  const { fase, trayendo, valor: sabida } = usarPregunta(miAsistencia, id, dia)
  useEffect(() => {
    if (sabida !== undefined) void recordarRacha(id, sabida)
  }, [id, sabida])
  const valor = sabida === undefined ? rachaRecordada(id) : sabida
  if (!valor) return null
  const { racha, ...asistencia } = valor
  return (
    <BotonRachaGrande
      id={id}
      n={racha}
      {...asistencia}
      // Con lo de la última vez no se sabe si hoy ya vino.
      aunSePuede={aunSePuede && fase === 'lista' && !trayendo}
      alIr={() => irACumplir(id)}
    >
      <Restaurar com={id} />
    </BotonRachaGrande>
  )
}
