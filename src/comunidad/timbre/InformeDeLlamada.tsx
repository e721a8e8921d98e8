import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import type { ResultadoLlamada } from './llamar.ts'
import { comoFue, QUE_PASO, resumenDeLlamada } from './resultados.ts'

const ICONOS: Record<string, string> = {
  sono: '✓',
  frenado: '!',
  esperando: '…',
  'app-vieja': '↑',
  'sin-confirmar': '·',
}
export const iconoDelResultado = (como: string) => ICONOS[como] ?? '✕'

const CLASES: Record<string, string> = {
  sono: 'text-logro',
  frenado: 'text-acento',
  'app-vieja': 'text-acento',
  esperando: 'text-tenue',
  'sin-confirmar': 'text-tenue',
}
export const claseDelResultado = (como: string) => CLASES[como] ?? 'text-fallo'

/** Cómo fue una llamada: lo que hay que saber y, debajo, qué pasó con cada uno. */
export function InformeDeLlamada({ llamada }: { llamada: ResultadoLlamada }) {
  const ahora = usarMinuto(ahora => ahora.getTime())
  if (!llamada.enviado) return <p className="mt-4">{llamada.porque}</p>
  if (!llamada.resultados) return <p className="mt-4">Llamada enviada a la comunidad.</p>
  const gente = llamada.resultados.map(uno => ({ ...uno, como: comoFue(uno, llamada, ahora) }))
  return (
    <>
      <p className="mt-4">{resumenDeLlamada(gente.map(({ como }) => como))}</p>
      <ul className="lista corta mt-2">
        {gente.map(({ uid, nombre, como }) => (
          <li key={uid}>
            <Fila
              margen={<span className={claseDelResultado(como)}>{iconoDelResultado(como)}</span>}
              nombre={nombre}
              detalle={QUE_PASO[como]}
            />
          </li>
        ))}
      </ul>
    </>
  )
}
