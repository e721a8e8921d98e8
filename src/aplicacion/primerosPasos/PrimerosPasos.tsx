import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { horaDelDevocional } from '../../comunidad/comunidades/horarios.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Llama } from '../../shell/kit/luz.tsx'
import { aplazarDevocional, aplazarRegistro } from './aplazados.ts'
import { CITADOS } from './citados.ts'
import { hayAlgoDelante } from './hayAlgoDelante.ts'
import { Paso } from './Paso.tsx'
import { PasoDevocional } from './PasoDevocional.tsx'
import { PasoRegistro } from './PasoRegistro.tsx'
import { type PrimerPaso, queFalta } from './queFalta.ts'

export interface PropsPrimerosPasos {
  /** Si la persona sigue sin hacer nada. Con otra función se mira de nuevo qué le falta. */
  sigueEnCalma: () => boolean
  onIrACuenta: () => void
}

/** Invita a quien acaba de llegar, de uno en uno, a lo que le falta para estar con los demás. */
export function PrimerosPasos({ sigueEnCalma, onIrACuenta }: PropsPrimerosPasos) {
  const [paso, setPaso] = useState<PrimerPaso | { paso: 'unido' } | null>(null)
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const cerrar = () => setPaso(null)

  useEffect(() => {
    queFalta().then(
      falta => {
        if (sigueEnCalma() && !hayAlgoDelante()) setPaso(falta)
      },
      // Sin saberlo no se ofrece nada.
      () => {},
    )
  }, [sigueEnCalma])

  // La alarma se lleva la invitación: al contestarla espera el día.
  useEffect(() => {
    if (suena) setPaso(null)
  }, [suena])

  const aLaVista = useRef(paso)
  useLayoutEffect(() => {
    aLaVista.current = paso
  }, [paso])
  /** Lo que contesta la red cuando ya cerró la invitación no le quita de lo que esté haciendo. */
  function siSigueAqui(hacer: () => void) {
    if (aLaVista.current === paso) hacer()
  }

  function irACuenta() {
    cerrar()
    onIrACuenta()
  }

  switch (paso?.paso) {
    case 'registro':
      return (
        <PasoRegistro
          alEntrar={sigue => siSigueAqui(() => (sigue?.paso === 'perfil' ? irACuenta() : setPaso(sigue)))}
          alAplazar={() => {
            aplazarRegistro()
            cerrar()
          }}
        />
      )
    case 'perfil':
      return <PasoPerfil alCompletar={irACuenta} alCerrar={cerrar} />
    case 'devocional':
      return (
        <PasoDevocional
          {...paso}
          alUnirse={() => siSigueAqui(() => setPaso({ paso: 'unido' }))}
          alPedir={() => {
            cerrar()
            mostrarMensaje(
              'Solicitud enviada. El equipo de Pradelo la está revisando: verás la respuesta en Juntos.',
            )
          }}
          alIrACuenta={irACuenta}
          alAplazar={() => {
            aplazarDevocional()
            cerrar()
          }}
        />
      )
    case 'unido':
      return <Unido alCerrar={cerrar} />
    default:
      return null
  }
}

function PasoPerfil({ alCompletar, alCerrar }: { alCompletar: () => void; alCerrar: () => void }) {
  return (
    <Paso
      titulo="Completa tu perfil"
      lema="casi listo"
      alAplazar={alCerrar}
      acto={
        <Boton variante="fuerte" onClick={alCompletar}>
          Completar mi perfil
        </Boton>
      }
    >
      <p className="mt-3">
        Tu nombre como te conocen en el grupo y un usuario. Sin él no puedes entrar a la sala ni leer en el
        devocional.
      </p>
    </Paso>
  )
}

/** La gema de las invitaciones ya está encendida. */
function Unido({ alCerrar }: { alCerrar: () => void }) {
  const [{ texto, fuente }] = CITADOS.unidos
  return (
    <Hoja nombre="¡Ya eres parte!" alCerrar={alCerrar}>
      <Llama className="aparece -ml-4 mb-4 size-24" />
      <h2 className="nombre">¡Ya eres parte!</h2>
      <p className="mt-3">
        Te esperamos a las {horaDelDevocional()} en <b className="font-fuerte">Juntos</b>.{' '}
        <span className="escritura mt-5 block">«{texto}»</span> <span className="nota">({fuente}).</span>
      </p>
      <Boton variante="fuerte" ancho className="mt-6" onClick={alCerrar}>
        Amén 🙌
      </Boton>
    </Hoja>
  )
}
