import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { dictadoDisponible } from './dictado.ts'

/** En Hoy: la alarma se dice, y se crea sola. Donde no se puede dictar, no está. */
export function DictarAlarma({ alAbrir }: { alAbrir?: () => void }) {
  const { valor: sePuede } = usarCarga(dictadoDisponible, [])
  if (sePuede === false) return null
  return (
    <Fila
      nombre="🎙️ Dictar alarma"
      detalle="Habla y se crea sola"
      onClick={() => {
        darTacto('suave')
        alAbrir?.()
        abrirCapa('editor', { dictar: true })
      }}
    />
  )
}
