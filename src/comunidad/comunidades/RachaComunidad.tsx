import { BotonRachaGrande } from '../../rutina/racha/BotonRachaGrande.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { rachaRecordada, traerRacha } from './rachas.ts'

const Restaurar = aparte(
  async () => (await import('../../personas/asistencia/RestaurarRacha.tsx')).RestaurarRachaComunidad,
  () => null,
)

/** Las reuniones seguidas a las que vino quien es de esta comunidad. Quien aún no ha venido no la ve. */
export function RachaComunidad({ id }: { id: IdComunidad }) {
  const { valor = rachaRecordada(id) } = usarCarga(() => traerRacha(id), [id])
  if (!valor) return null
  const { racha, ...asistencia } = valor
  return (
    <BotonRachaGrande id={id} n={racha} {...asistencia} alIr={() => irACumplir(id)}>
      <Restaurar com={id} />
    </BotonRachaGrande>
  )
}
