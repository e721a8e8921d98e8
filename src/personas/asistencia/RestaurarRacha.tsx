import { useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { COMUNIDADES, comunidadDe, type IdComunidad } from '../../shell/comunidades.ts'
import { fechaEnPalabras } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { diasFallados } from '../compartidas/dias.ts'
import type { AlarmaCompartida, PersonaAlarma } from '../compartidas/registros.ts'
import {
  type DeQueRacha,
  DIAS_POR_SOLICITUD,
  MOTIVO_MAX,
  MOTIVO_MIN,
  miSolicitud,
  misDiasPerdidos,
  pedirRestaurar,
  type SolicitudRacha,
  vuelveEntera,
} from './restaurar.ts'

const SEMANA_MS = 7 * 86_400_000

/** Donde se piden los días que se perdieron en cada comunidad. Sin ninguno, ni respuesta reciente, no se ve nada. */
export const RestaurarMisRachas = () =>
  COMUNIDADES.map(({ id }) => <RestaurarRachaComunidad key={id} com={id} />)

export function RestaurarRachaComunidad({ com }: { com: IdComunidad }) {
  const perdidos = usarCarga(() => misDiasPerdidos(com).catch(() => []), [com]).valor
  return perdidos ? <Restaurar de={{ com }} nombre={comunidadDe(com).nombre} perdidos={perdidos} /> : null
}

interface PropsAlarma {
  alarma: AlarmaCompartida
  /** Lo que contestó quien mira. */
  persona: PersonaAlarma
}

/** Lo mismo, en una alarma compartida. */
export function RestaurarRachaAlarma({ alarma, persona }: PropsAlarma) {
  const { id, titulo } = alarma
  const restaurados = Object.values(persona.dias).filter(({ restaurado }) => restaurado).length
  // Aprobada la solicitud, los días llegan solos: con ellos se pregunta qué se respondió.
  return (
    <Restaurar
      key={`${id} ${restaurados}`}
      de={{ alarma: id, titulo }}
      nombre={titulo}
      perdidos={diasFallados(alarma, persona)}
    />
  )
}

interface Props {
  de: DeQueRacha
  nombre: string
  perdidos: string[]
}

function Restaurar({ de, nombre, perdidos }: Props) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada racha tiene su tarjeta: `de` dice siempre lo mismo.
  const { valor: solicitud, repetir } = usarCarga(() => miSolicitud(de).catch(() => null), [])
  const [abierto, setAbierto] = useState(false)
  if (solicitud === undefined) return null
  const espera = solicitud?.estado === 'pendiente'
  const reciente = solicitud !== null && (espera || Date.now() - solicitud.cuando < SEMANA_MS)
  if (perdidos.length === 0 && !reciente) return null

  async function enviar(dias: string[], motivo: string) {
    await pedirRestaurar(de, dias, motivo)
    darTacto('exito')
    setAbierto(false)
    repetir()
  }

  return (
    <Tarjeta>
      <Etiqueta como="h2">restaurar tu racha · {nombre}</Etiqueta>
      {reciente && <Respuesta {...solicitud} />}
      {!espera && perdidos.length > 0 && !abierto && (
        <>
          <p className="nota mt-2">
            Si faltaste por un motivo de peso, puedes pedir que te la restauren. Lo revisa el administrador de
            Pradelo y él decide.
          </p>
          <Boton ancho className="mt-3" onClick={() => setAbierto(true)}>
            Pedir que restauren mi racha
          </Boton>
        </>
      )}
      {!espera && abierto && (
        <Formulario perdidos={perdidos} enviar={enviar} alDejarlo={() => setAbierto(false)} />
      )}
    </Tarjeta>
  )
}

function Respuesta(solicitud: SolicitudRacha) {
  const { estado, dias, respuesta } = solicitud
  return (
    <div className="mt-2" role="status">
      {estado === 'pendiente' && (
        <p>
          Tu solicitud está en revisión ({dias.map(fechaEnPalabras).join(', ')}). Te avisamos aquí cuando la
          respondan.
        </p>
      )}
      {estado === 'aprobada' && (
        <p className="vivo">
          {vuelveEntera(solicitud) ? '✓ Tu racha fue restaurada.' : '✓ Te devolvieron los días que pediste.'}
        </p>
      )}
      {estado === 'rechazada' && <p className="text-tenue">Tu última solicitud no fue aprobada.</p>}
      {respuesta && <p className="nota wrap-anywhere">«{respuesta}»</p>}
    </div>
  )
}

interface PropsFormulario {
  perdidos: string[]
  enviar: (dias: string[], motivo: string) => Promise<void>
  alDejarlo: () => void
}

function Formulario({ perdidos, enviar, alDejarlo }: PropsFormulario) {
  const [dias, setDias] = useState(perdidos.length === 1 ? perdidos : [])
  const [motivo, setMotivo] = useState('')
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState(false)
  const { length: escrito } = motivo.trim()
  const faltan = MOTIVO_MIN - escrito
  const falta =
    (dias.length === 0 && 'Elige qué día faltaste.') ||
    (faltan > 0 && `Faltan ${faltan} letras en el motivo.`)

  async function mandar() {
    setEnviando(true)
    setFallo(false)
    // Si sale bien, el formulario ya no está.
    await enviar(dias, motivo).catch(() => {
      setFallo(true)
      setEnviando(false)
    })
  }

  return (
    <div className="mt-3 grid gap-3">
      <p>¿Qué día o días faltaste?</p>
      <Opciones
        nombre="Días que faltaste"
        opciones={perdidos.map(dia => ({ valor: dia, texto: fechaEnPalabras(dia) }))}
        valor={dias}
        alElegir={dia =>
          setDias(
            dias.includes(dia)
              ? dias.filter(otro => otro !== dia)
              : [...dias, dia].slice(-DIAS_POR_SOLICITUD),
          )
        }
      />
      <p>¿Por qué faltaste? Explícalo bien: se decide con lo que escribas.</p>
      <AreaTexto
        rows={4}
        maxLength={MOTIVO_MAX}
        aria-label="Por qué faltaste"
        placeholder="Por ejemplo: estuve hospitalizado esa madrugada…"
        value={motivo}
        onChange={({ currentTarget }) => setMotivo(currentTarget.value)}
      />
      <AyudaSi texto={motivo} />
      <p className={`nota text-right ${faltan > 0 ? '' : 'vivo'}`}>
        {faltan > 0 ? `Faltan ${faltan} letras` : `✓ ${escrito}/${MOTIVO_MAX}`}
      </p>
      {fallo && (
        <p className="perdido" role="alert">
          No se pudo enviar. Mira tu conexión y que tengas tu perfil creado.
        </p>
      )}
      <div className="dos">
        <Boton variante="fantasma" deshabilitado={enviando} onClick={alDejarlo}>
          Cancelar
        </Boton>
        <Boton variante="fuerte" deshabilitado={enviando || falta} onClick={mandar}>
          {enviando ? 'Enviando…' : 'Enviar'}
        </Boton>
      </div>
    </div>
  )
}
