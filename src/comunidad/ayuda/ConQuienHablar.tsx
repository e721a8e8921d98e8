import BellRing from 'lucide-react/icons/bell-ring'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { type ReactNode, useEffect, useState } from 'react'
import { hayRed } from '../../nube/conexion.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { comoSeLlama, decirselo, esReciente, type Quien, usarDecirselo } from './decirselo.ts'
import { LlamarAEmergencias, usarEmergencias } from './LlamarAEmergencias.tsx'

const ChatConHermano = aparte(
  async () => (await import('../../personas/privados/ChatConHermano.tsx')).ChatConHermano,
)

/** Sin cuenta no hay a quién avisar, y quien lleva la aplicación no se avisa a sí misma. */
function usarPuedoDecirselo(): boolean {
  const conCuenta = usarCuenta(cuenta => cuenta !== null)
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  return conCuenta && !esDueno
}

/** Cómo va el aviso. El que llegó hace rato ya no cuenta: se puede pedir otra vez. */
function usarComoVa() {
  const puedo = usarPuedoDecirselo()
  const { quien, recado, avisando } = usarDecirselo()
  const reciente = usarMinuto(() => recado !== undefined && esReciente(recado))
  const llego = reciente ? recado?.llego : undefined
  const falta = recado !== undefined && !recado.llego && !avisando
  return { puedo, quien, avisando, llego, falta, red: usarRed() }
}

function usarRed(): boolean {
  const [red, setRed] = useState(hayRed)
  useEffect(() => {
    const mirar = () => setRed(hayRed())
    const cambios = ['online', 'offline']
    for (const cambio of cambios) addEventListener(cambio, mirar)
    return () => {
      for (const cambio of cambios) removeEventListener(cambio, mirar)
    }
  }, [])
  return red
}

/** Cuando nadie ha dejado teléfonos a los que llamar: quien lleva la comunidad, y emergencias. Debajo va `children`. */
export function ConQuienHablar({ children }: { children: ReactNode }) {
  const { puedo, quien, avisando, llego, falta, red } = usarComoVa()
  const decir = quien?.nombre ? `Decírselo a ${comoSeLlama(quien)}` : 'Decírselo'

  if (puedo && llego) {
    return (
      <>
        <YaLoTiene {...llego} />
        {children}
      </>
    )
  }
  // Sin red el aviso no sale: lo primero es llamar.
  if (!puedo || falta || !(red || avisando)) {
    return (
      <>
        <LlamaAhora falta={puedo && falta}>
          {puedo && <Boton onClick={decirselo}>{falta ? 'Avisar otra vez' : decir}</Boton>}
        </LlamaAhora>
        {children}
      </>
    )
  }
  return (
    <>
      <section className="turno guardia" data-area="fe">
        <h2 className="nombre wrap-anywhere">{quien?.nombre || comoSeLlama()}</h2>
        <p className="nota">
          {quien?.nombre && <span className="block">Lleva tu comunidad.</span>}
          Le llega un aviso ahora mismo.
        </p>
        <Vela queda={1} />
        <Boton variante="fuerte" deshabilitado={avisando} onClick={decirselo}>
          {avisando ? 'Avisando…' : decir}
        </Boton>
        <LlamarAEmergencias />
      </section>
      {children}
      <SiHayPeligro />
    </>
  )
}

export const SiHayPeligro = () => (
  <p className="nota arriba">Si estás en peligro, llama a los servicios de emergencia de tu país.</p>
)

function YaLoTiene({ en, quien }: { en: number; quien: Quien }) {
  const frase = `${comoSeLlama(quien)} ya tiene tu aviso`
  return (
    <section className="turno guardia" data-area="fe">
      <p className="etiqueta vivo">✓ Enviado a las {horaDe(en)}</p>
      <h2 className="nombre wrap-anywhere">{frase}</h2>
      <p className="mb-5">
        Te contesta en cuanto lo vea.
        <span className="block">Si no puede esperar, llama.</span>
      </p>
      <Anuncio>{frase}</Anuncio>
      <Vela queda={1} />
      <LlamarAEmergencias />
      <EscribirleAlgoMas quien={quien} />
    </section>
  )
}

function EscribirleAlgoMas({ quien }: { quien: Quien }) {
  const yo = usarSesion(({ yo }) => yo)
  const [abierto, setAbierto] = useState(false)
  if (!yo) return null
  return (
    <>
      <Boton variante="fallo" onClick={() => setAbierto(true)}>
        Escribirle algo más
      </Boton>
      {abierto && (
        <ChatConHermano
          yo={yo}
          otro={{ uid: quien.uid, nombre: quien.nombre || 'Quien lleva tu comunidad' }}
          onCerrar={() => setAbierto(false)}
        />
      )}
    </>
  )
}

/** Lo primero es la llamada; debajo, lo demás que se pueda hacer. `falta`: un aviso que no ha llegado. */
function LlamaAhora({ falta, children }: { falta: boolean; children: ReactNode }) {
  const { pais } = usarEmergencias()
  return (
    <section className="turno guardia" data-area="fe">
      <h2 className="nombre">{falta ? 'Llama ahora' : 'Habla con alguien ahora'}</h2>
      {falta ? (
        <>
          <p className="perdido" role="alert">
            Tu aviso aún no le ha llegado a nadie.
          </p>
          <p className="nota">Saldrá cuando haya conexión y tengas Pradelo abierto.</p>
        </>
      ) : (
        <p className="nota">
          {pais ? `Emergencias de ${pais}.` : 'Emergencias.'}
          <span className="block">De día y de noche.</span>
        </p>
      )}
      <Vela queda={1} />
      <LlamarAEmergencias fuerte />
      {children}
    </section>
  )
}

/** Cuando ya hay a quién llamar, decírselo a quien lleva la comunidad es una fila más. */
export function FilaDecirselo() {
  const { puedo, quien, avisando, llego, falta, red } = usarComoVa()
  if (!puedo) return null
  const nombre = comoSeLlama(llego?.quien ?? quien)
  if (llego) {
    return (
      <Fila
        margen={<BellRing />}
        nombre={`${nombre} ya tiene tu aviso`}
        detalle={`✓ Enviado a las ${horaDe(llego.en)}`}
        tono="vivo"
      />
    )
  }
  function detalle() {
    if (avisando) return 'Avisando…'
    if (falta) return 'Aún no le ha llegado: llama. Toca para avisar otra vez'
    return red ? 'Le llega un aviso ahora mismo' : 'Le llegará cuando haya conexión: llama'
  }
  return (
    <Fila
      margen={<BellRing />}
      nombre={quien?.nombre ? `Decírselo a ${nombre}` : 'Decírselo a quien lleva tu comunidad'}
      detalle={detalle()}
      tono={falta ? 'perdido' : undefined}
      acto={<ChevronRight className="flecha" />}
      onClick={decirselo}
    />
  )
}
