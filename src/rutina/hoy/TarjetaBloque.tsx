import { type CSSProperties, useState } from 'react'
import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { TrazoCheck } from '../../shell/kit/marcas.tsx'
import { Rodillo } from '../../shell/kit/Rodillo.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { minutoDelDia } from '../../shell/minutos.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import type { SucesoAgenda } from '../agenda.ts'
import { callaDeNoche } from '../alarmas/porSonar.ts'
import { faseDeItem, finDeItem } from '../fases.ts'
import { faltaParaEmpezar, faltaParaTerminar } from './cuentas.ts'
import { NombreQueSeToca } from './NombreQueSeToca.tsx'
import { yaLoHizo } from './usarCumplir.ts'

interface Props {
  suceso: SucesoAgenda
  ahora: Date
  /** Sustituye a otra que estaba a la vista. */
  entra: boolean
  /** Recibe dónde estaba el botón: de ahí nace la fiesta. */
  onCumplir: (desde: DOMRect) => void
  onSaltar: () => void
  /** Es una reunión y ya se puede entrar: eso es lo que hay que hacer. */
  onEntrar?: () => void
  /** Ya entró: sólo queda volver, y lo demás lo apunta la sala. */
  estaDentro?: boolean
  /** La dirige, y aún no hay nadie: entrar es abrirla. */
  porAbrir?: boolean
  /** No está entre sus alarmas: se entra o se deja. */
  onAhoraNo?: () => void
  /** Para cambiarla, si abajo no está la lista. */
  onAbrir?: () => void
  /** Para oír ya la alarma que trae la aplicación. */
  onProbarAlarma: () => void
}

/** Lo que toca ahora, con la vela que se gasta con su tiempo; o lo que viene, con ella por encender. */
export function TarjetaBloque({ suceso, ahora, entra, onCumplir, onSaltar, onEntrar, ...props }: Props) {
  /** Un sello la tapa hasta que llega el bloque siguiente. */
  const [cumplido, setCumplido] = useState(false)
  const [tapada, setTapada] = useState(false)
  const minuto = minutoDelDia(ahora)
  const enCurso = faseDeItem(suceso, minuto, true) === 'ahora'
  /** La que trae la aplicación no es para cumplirla. */
  const porOir = suceso.id === ID_ALARMA_PRUEBA && !enCurso
  /** El despertador del teléfono la hace sonar también ahí. */
  const enSala = usarCapas(({ sala }) => Boolean(sala)) && !enTelefono()
  const donde = callaDeNoche(suceso) ? 'De noche' : enSala ? 'En una sala' : undefined
  const fin = finDeItem(suceso)
  const queda = enCurso ? (fin - minuto) / (fin - suceso.minuto!) : undefined
  const clases = ['turno', !enCurso && 'apagado', entra && 'aparece', tapada && 'cumplido']

  const hacer = (
    <Boton
      variante={onEntrar ? 'fantasma' : 'fuerte'}
      onClick={async ({ currentTarget }) => {
        if (porOir) return props.onProbarAlarma()
        if (cumplido || (!enCurso && !(await yaLoHizo()))) return
        setCumplido(true)
        // El sello responde al toque; desvanecer lo que tapa no cabe en el mismo fotograma.
        trasPintar(() => setTapada(true))
        onCumplir(currentTarget.getBoundingClientRect())
      }}
    >
      {porOir ? 'Oírla ahora' : 'Cumplido'}
    </Boton>
  )
  const saltar = (
    <Boton variante="fallo" onClick={onSaltar}>
      Lo salto
    </Boton>
  )

  return (
    <section
      className={clases.filter(Boolean).join(' ')}
      data-area={suceso.categoria}
      style={{ '--queda': queda } as CSSProperties}
    >
      <p className="etiqueta ahora">
        {enCurso ? 'ahora' : 'lo siguiente'} · {suceso.hora}
      </p>
      <NombreQueSeToca
        nombre={porOir ? apartarSigno(suceso.nombre)[1] : suceso.nombre}
        onAbrir={props.onAbrir}
      />
      {porOir ? (
        <p className="text-balance">
          {donde ? (
            `${donde} no suena sola: óyela cuando quieras.`
          ) : (
            <>
              Suena <Faltan minuto={suceso.minuto!} dentroDe />, para que la oigas.
            </>
          )}
        </p>
      ) : (
        <p className="nota">
          {suceso.hora} · {suceso.duracionMin} min · {enCurso && 'quedan '}
          <b className="ahora">{enCurso ? <Quedan suceso={suceso} /> : <Faltan minuto={suceso.minuto!} />}</b>
        </p>
      )}
      {suceso.porque && <blockquote>{suceso.porque}</blockquote>}
      <Vela queda={queda} />
      {onEntrar ? (
        <>
          <Boton variante="fuerte" onClick={onEntrar}>
            {props.estaDentro ? 'Volver a la sala' : props.porAbrir ? 'Abrir la reunión' : 'Entrar'}
          </Boton>
          {props.estaDentro ? null : props.onAhoraNo ? (
            <Boton variante="fantasma" onClick={props.onAhoraNo}>
              Ahora no
            </Boton>
          ) : (
            <div className="dos">
              {hacer}
              {saltar}
            </div>
          )}
        </>
      ) : (
        <>
          {hacer}
          {saltar}
        </>
      )}
      {cumplido && (
        <p className="sello">
          <span className="snap-ok">
            <TrazoCheck />
          </span>
          ¡Cumplido!
          <Anuncio>¡Cumplido!</Anuncio>
        </p>
      )}
    </section>
  )
}

function Quedan({ suceso }: { suceso: SucesoAgenda }) {
  return <Rodillo valor={usarSegundo(ahora => faltaParaTerminar(suceso, ahora))} porSegundos />
}

function Faltan({ minuto, dentroDe }: { minuto: number; dentroDe?: boolean }) {
  const falta = usarSegundo(ahora => faltaParaEmpezar(minuto, ahora))
  return dentroDe ? falta.replace('en', 'dentro de').replaceAll(' ', '\u00a0') : falta
}
