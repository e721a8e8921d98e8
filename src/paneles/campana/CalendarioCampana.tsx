import ChevronUp from 'lucide-react/icons/chevron-up'
import { useRef, useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { enCasa } from '../casa.ts'
import { horaDe } from '../cifras/formatos.ts'
import { pedirParaElPanel } from '../pedir.ts'
import {
  type CalendarioRedes,
  contar,
  cuando,
  type Decisiones,
  fechaDePublicacion,
  type PublicacionRedes,
  type SemanaCampana,
} from './calendario.ts'
import { LoDecidido } from './LoDecidido.tsx'
import { LucesSemana } from './LucesSemana.tsx'
import type { EstadoDecision } from './pedir.ts'
import { direccionDeMedio, leerCalendario } from './sitio.ts'
import { TarjetaPublicacion } from './TarjetaPublicacion.tsx'

const leerDecisiones = async (): Promise<Decisiones> =>
  (await pedirParaElPanel('/campana/decisiones', {})).decisiones

/** Qué sale cada día en las redes: una pregunta cada vez. Al decidirla se enciende su luz y sube la siguiente. */
export function CalendarioCampana() {
  const [hoy] = useState(() => claveEnCaracas(new Date()))
  const [hora] = useState(() => horaDe(Date.now()))
  const calendario = usarCarga(() => leerCalendario(hoy), [hoy])
  const decisiones = usarCarga(leerDecisiones, [])
  const [tocada, setTocada] = useState<string>()
  const tarjeta = useRef<HTMLDivElement>(null)
  if (calendario.fase === 'cargando') return <Espera />
  if (calendario.fase === 'fallo') {
    return (
      <Perdido accion={{ texto: 'Reintentar', hacer: calendario.repetir }}>
        No se pudo cargar el calendario. Mira tu conexión.
      </Perdido>
    )
  }

  const { semanas, plan } = calendario.valor
  const todas = semanas.flatMap(({ publicaciones }) => publicaciones)
  const sabidas = decisiones.valor
  const porRevisar = ({ id }: PublicacionRedes) => (sabidas?.[id]?.estado ?? 'pendiente') === 'pendiente'
  const faltan = todas.filter(porRevisar)
  const aTiempo = faltan.find(publicacion => cuando(publicacion) > `${hoy} ${hora}`)
  const primera = todas.find(({ id }) => id === tocada) ?? aTiempo ?? faltan[0]

  function mirar(id: string) {
    setTocada(id)
    tarjeta.current?.scrollIntoView({ block: 'center' })
  }

  async function decidir(id: string, estado: EstadoDecision, nota: string) {
    await pedirParaElPanel('/campana/decidir', { id, estado, nota })
    decisiones.cambiar(antes => ({ ...antes, [id]: { ...antes[id], estado, nota, en: Date.now() } }))
    if (estado !== 'pendiente') setTocada(ahora => (ahora === id ? undefined : ahora))
  }

  return (
    <>
      {decisiones.fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: decisiones.repetir }}>
          No se pudo leer lo que ya aprobaste: {(decisiones.error as Error).message}
        </Perdido>
      )}
      <section className="mt-5">
        <Etiqueta como="h2">Para aprobar</Etiqueta>
        {sabidas && <p>{resumen(todas, sabidas)}</p>}
        {semanas.map(semana => (
          <LucesSemana
            key={semana.id}
            semana={semana}
            decisiones={sabidas}
            elegida={primera?.id}
            alTocar={setTocada}
          />
        ))}
      </section>
      <div ref={tarjeta}>
        {primera && (
          <TarjetaPublicacion
            key={primera.id}
            publicacion={primera}
            decision={sabidas?.[primera.id]}
            seSabe={!!sabidas}
            onDecidir={(estado, nota) => decidir(primera.id, estado, nota)}
          />
        )}
      </div>
      {semanas.map(semana => (
        <Semana key={semana.id} semana={semana} decisiones={sabidas} menos={primera?.id} alTocar={mirar} />
      ))}
      <LoQueViene plan={plan} />
      <p className="nota mt-5">
        Pradelo Vida en Instagram, Facebook, TikTok y YouTube. Dos al día: 10 a. m. y 6 p. m.
        {enCasa
          ? ' Lo que apruebes queda apuntado aquí; publicarlo es cosa tuya.'
          : ', las horas en que más te ve tu público. Lo que apruebes lo programo en Metricool; nada sale sin tu sí.'}
      </p>
    </>
  )
}

function resumen(publicaciones: PublicacionRedes[], decisiones: Decisiones) {
  const { aprobadas, cambios, porRevisar } = contar(publicaciones, decisiones)
  return `${aprobadas} ${aprobadas === 1 ? 'aprobada' : 'aprobadas'} · ${cambios} con cambios · ${porRevisar} por revisar`
}

interface PropsSemana {
  semana: SemanaCampana
  decisiones?: Decisiones
  /** La que ya está arriba, en grande. */
  menos?: string
  alTocar: (id: string) => void
}

const Semana = ({ semana, decisiones, menos, alTocar }: PropsSemana) => (
  <section className="mt-grupo">
    <h2 className="titulo">{semana.titulo}</h2>
    <p className="nota">{semana.tema}</p>
    <div className="lista con-lamina mt-2">
      {semana.publicaciones
        .filter(({ id }) => id !== menos)
        .map(({ id, titulo, fecha, hora, medios }) => (
          <Fila
            key={id}
            margen={medios[0] && <img src={direccionDeMedio(medios[0].mini)} alt="" width="36" height="64" />}
            nombre={titulo}
            detalle={
              <>
                {fechaDePublicacion(fecha, hora)}
                <LoDecidido decision={decisiones?.[id]} />
              </>
            }
            acto={<ChevronUp className="flecha" />}
            onClick={() => alTocar(id)}
          />
        ))}
    </div>
  </section>
)

function LoQueViene({ plan }: Pick<CalendarioRedes, 'plan'>) {
  if (plan.length === 0) return null
  return (
    <Desplegable
      id="campana-plan"
      titulo={enCasa ? 'Lo que viene' : 'Lo que viene, hasta el 31 de diciembre'}
    >
      <p className="nota">
        {enCasa
          ? 'Ideas para cuando quieras hacerlas: de éstas aún no hay nada.'
          : 'Cada semana se detalla pieza por pieza unos días antes, para que apruebes publicaciones reales y no promesas.'}
      </p>
      {plan.map(({ semana, tema, producir }) => (
        <p key={semana} className="mt-4">
          {semana} · {tema}
          <span className="nota block">{producir}</span>
        </p>
      ))}
    </Desplegable>
  )
}
