import { Fragment, type ReactNode } from 'react'
import type { Ajustes } from '../../documento/tipos.ts'
import { Horizonte } from '../../shell/kit/luz.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { cuandoEmpieza, type Disparo, diaDeAlarma } from '../alarmas/porSonar.ts'
import { type PropsVispera, Vispera } from './Vispera.tsx'

const FraseDelDia = aparte(
  async () => (await import('../frases/FraseDelDia.tsx')).FraseDelDia,
  () => <div className="min-h-28" />,
)

interface Props {
  fecha: string
  ahora: Date
  ajustes: Ajustes
  completo: boolean
  algoHecho: boolean
  /** Hay cosas sin hora que todavía se pueden hacer. */
  quedaSinHora: boolean
  /** Algún plan preguntará, o pregunta ya, cómo fue el día. */
  quedaRepaso?: boolean
  recienCompleto: boolean
  alarma: Disparo | null
  /** Para que suene mañana hay que dejarla velando: va antes que la frase, que así no la tapa. */
  velar: ReactNode
  /** Lo que suena mañana, que manda si hoy quedó algo por hacer. */
  deManana: PropsVispera | null
}

/**
 * De noche, cuando ya no queda nada con hora. Si se cumplió todo, la llama se queda sin cera: ya no se gasta. Si no, manda lo
 * que suena mañana.
 */
export function TarjetaFin({ fecha, ahora, ajustes, completo, recienCompleto, alarma, ...props }: Props) {
  const { algoHecho, quedaSinHora, quedaRepaso } = props
  // «Nada por delante» lo lee también quien no ve salida.
  const sinRepaso = quedaRepaso ? 'Sólo queda tu repaso.' : 'Por hoy no queda nada más.'
  const nada = quedaSinHora ? 'No queda nada con hora.' : sinRepaso
  const titular = completo ? 'Día completo. Sin fisuras.' : nada
  // «Lo que hoy sembraste» no se le dice a quien hoy no pudo.
  const frase = <FraseDelDia banco={algoHecho ? 'repaso' : 'caida'} ajustes={ajustes} fecha={fecha} />
  const { deManana, velar } = props
  if (!completo && deManana) {
    return (
      <>
        <Vispera {...deManana} antes={deManana.antes ?? `Día terminado. ${titular}`} />
        {velar}
        <div className="arriba">{frase}</div>
      </>
    )
  }
  return (
    <>
      <section className={recienCompleto ? 'ganado recien' : 'ganado'}>
        {completo && <Horizonte encendido />}
        <p className={completo ? 'etiqueta vivo' : 'etiqueta'}>
          {completo ? '¡día cumplido! 🎉' : 'día terminado'}
        </p>
        <h2 className="nombre">
          <span className="oculto">{titular}</span>
          <span key={titular} className="escalonado" aria-hidden="true">
            {titular.split(' ').map((palabra, i) => (
              <Fragment key={palabra}>
                {i > 0 && ' '}
                <span>{palabra}</span>
              </Fragment>
            ))}
          </span>
        </h2>
        {alarma && (
          <p className="nota">
            Lo siguiente: {alarma.suceso.nombre} · {diaDeAlarma(cuandoEmpieza(alarma), ahora)} a las{' '}
            {horaDe(cuandoEmpieza(alarma))}
          </p>
        )}
      </section>
      {velar}
      <div className="arriba">{frase}</div>
    </>
  )
}
