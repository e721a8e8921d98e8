import ChevronRight from 'lucide-react/icons/chevron-right'
import { Rodillo } from '../../../shell/kit/Rodillo.tsx'
import { apartarSigno } from '../../../shell/kit/signo.ts'
import type { Bloque, CifraInforme, IrAVista } from '../../informe/bloques.ts'
import { irAVista, usarSitio } from '../sitio.ts'
import { hayQueDibujar, MiniSerie } from './MiniSerie.tsx'

/** Las que llevan a algún sitio son filas; las que sólo se leen van en columnas. */
export function Cifras({ items }: Bloque<'cifras'>) {
  const llevan = items.filter(item => item.ir !== undefined) as (CifraInforme & { ir: IrAVista })[]
  const seLeen = items.filter(({ ir }) => !ir)
  return (
    <>
      {llevan.length > 0 && (
        <div className="cuentas">
          {llevan.map(item => (
            <Cuenta key={item.etiqueta} {...item} />
          ))}
        </div>
      )}
      {seLeen.length > 0 && (
        <dl className={`cifras-panel ${seLeen.length % 3 ? 'a-dos' : ''}`}>
          {seLeen.map(({ valor, etiqueta, nota }) => (
            <div key={etiqueta}>
              <dt className="nota">
                {etiqueta}
                {nota && <small className="block">{nota}</small>}
              </dt>
              <dd>
                <Cantidad valor={valor} />
              </dd>
            </div>
          ))}
        </dl>
      )}
    </>
  )
}

function Cuenta({ valor, etiqueta, nota, serie = [], ir }: CifraInforme & { ir: IrAVista }) {
  const aqui = usarSitio(({ vista }) => vista === ir.vista)
  const [, texto] = apartarSigno(etiqueta)
  // Dentro de su propia parte no lleva a otra: elige de qué se habla debajo. Tocar la elegida vuelve a todo.
  const como = aqui
    ? { 'aria-pressed': ir.filtro === 'todo' }
    : { 'aria-label': `Ver ${texto} en detalle: ${valor}${nota ? `, ${nota}` : ''}` }
  return (
    <button type="button" className="cuenta-panel toque" {...como} onClick={() => irAVista(ir)}>
      <b>
        <Cantidad valor={valor} />
      </b>
      <span className="cosa">
        <span>{texto}</span>
        {nota && <small>{nota}</small>}
      </span>
      {hayQueDibujar(serie) ? <MiniSerie serie={serie} /> : <ChevronRight className="text-tenue" />}
    </button>
  )
}

/** «37,7 mil»: la cifra manda, y rueda cuando cambia. */
export function Cantidad({ valor }: { valor: string }) {
  const [cifra, ...resto] = valor.split(' ')
  return (
    <>
      <Rodillo valor={cifra} />
      {resto.length > 0 && <small> {resto.join(' ')}</small>}
    </>
  )
}
