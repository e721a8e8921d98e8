import type { CSSProperties } from 'react'
import { interlineadoDe, medidaDeLetra, usarLetraBiblia } from '../../bibliaApp/aspecto/letra.ts'
import { lineasDe } from '../../bibliaApp/citas/texto.ts'

/** Un pasaje con la letra de la Biblia, y el número de cada versículo pequeño delante. */
export function VersosConNumero({ texto }: { texto: string }) {
  const tamano = usarLetraBiblia()
  const letra = { fontSize: medidaDeLetra(tamano), lineHeight: interlineadoDe(tamano) } as CSSProperties
  return (
    <div className="escritura versos-del-pasaje" style={letra}>
      {lineasDe(texto).map(({ v, t }) => (
        <p key={v + t}>
          {v && <sup>{v}</sup>} {t}
        </p>
      ))}
    </div>
  )
}
