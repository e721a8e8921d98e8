import { usarSoyMenor } from '../cuenta/menores.ts'
import './compartidas.css'
import Plus from 'lucide-react/icons/plus'
import { useEffect, useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { Subpantalla } from '../../shell/pantallas/Subpantalla.tsx'
import type { Versiculo } from './AnimoDelGrupo.tsx'
import type { Alguien } from './alarmas.ts'
import { CarruselUnidad } from './CarruselUnidad.tsx'
import { DetalleCompartida } from './DetalleCompartida.tsx'
import { HojaAlarmaCompartida } from './HojaAlarmaCompartida.tsx'
import { InvitacionCompartida } from './InvitacionCompartida.tsx'
import { usarMisAlarmas } from './misAlarmas.ts'
import { invitacionesDe, miEstado } from './respuestas.ts'
import { TarjetaCompartida } from './TarjetaCompartida.tsx'

interface Props {
  /** Null, si no entró en su cuenta; nada, mientras no se sabe. */
  yo?: Alguien | null
  buscarCita: (cita: string) => Promise<Versiculo | null>
  onIrACuenta: () => void
  onVolver: () => void
}

/** Las alarmas que suenan a la vez a varios hermanos: las que esperan respuesta, las que están en marcha y las demás. */
export function PantallaCompartidas({ yo, buscarCita, onIrACuenta, onVolver }: Props) {
  const menor = usarSoyMenor()
  const { alarmas, respuestas, abrir } = usarMisAlarmas()
  const [abierta, setAbierta] = useState(abrir)
  useEffect(() => {
    if (!abrir) return
    setAbierta(abrir)
    usarMisAlarmas.setState({ abrir: undefined })
  }, [abrir])

  const alarma = alarmas?.find(({ id }) => id === abierta)
  if (yo && alarma) {
    return (
      <DetalleCompartida
        key={alarma.id}
        a={alarma}
        yo={yo}
        miEstado={miEstado(alarma, yo.uid, respuestas)}
        buscarCita={buscarCita}
        onCerrar={() => setAbierta(undefined)}
      />
    )
  }
  return (
    <Subpantalla onVolver={onVolver}>
      {yo === null && (
        <>
          <h1 className="titulo">Alarmas compartidas</h1>
          {menor ? (
            <Vacio>Compartir alarmas es para mayores de 18. Las tuyas suenan igual.</Vacio>
          ) : (
            <Vacio accion={{ texto: 'Ir a mi cuenta', hacer: onIrACuenta }}>
              Para compartir alarmas con tus hermanos necesitas entrar con tu cuenta. Así sabemos a quién
              invitar y quién te invita.
            </Vacio>
          )}
        </>
      )}
      {yo === undefined && <Espera />}
      {yo && <Lista yo={yo} onAbrir={setAbierta} />}
    </Subpantalla>
  )
}

function Lista({ yo, onAbrir }: { yo: Alguien; onAbrir: (id: string) => void }) {
  const mias = usarMisAlarmas()
  const [creando, setCreando] = useState(false)
  const { alarmas, bloqueados, fallo, respuestas } = mias
  const [invitacion, ...otras] = invitacionesDe(mias)
  const con = (...estados: (string | null | undefined)[]) =>
    alarmas?.filter(
      alarma =>
        estados.includes(miEstado(alarma, yo.uid, respuestas)) && !bloqueados.includes(alarma.creador),
    ) ?? []
  const enMarcha = con('aceptada')
  const ajenas = con('rechazada', 'salio')
  const seSabe = alarmas?.every(
    alarma => bloqueados.includes(alarma.creador) || miEstado(alarma, yo.uid, respuestas) !== undefined,
  )
  const vacia = seSabe && enMarcha.length === 0
  const filas = (lista: typeof enMarcha, ajena = false) => (
    <ul className="lista">
      {lista.map(a => (
        <li key={a.id}>
          <TarjetaCompartida a={a} yo={yo.uid} ajena={ajena} onAbrir={() => onAbrir(a.id)} />
        </li>
      ))}
    </ul>
  )

  return (
    <>
      {invitacion ? (
        <>
          <InvitacionCompartida key={invitacion.id} a={invitacion} yo={yo} />
          {otras.length > 0 && (
            <p className="nota">
              {otras.length === 1
                ? 'Después, otra invitación.'
                : `Después, otras ${otras.length} invitaciones.`}
            </p>
          )}
          <div className="grupo">
            <Etiqueta como="h2">tus alarmas compartidas</Etiqueta>
          </div>
        </>
      ) : (
        <h1 className="titulo">Alarmas compartidas</h1>
      )}
      {!seSabe && !fallo && <Espera />}
      {!alarmas && fallo !== undefined && (
        <Perdido>No se pudo saber cuáles tienes. Las que aceptaste siguen sonando en este teléfono.</Perdido>
      )}
      {vacia && (
        <p className="nota">
          Una alarma que suena a la vez en el teléfono de tus hermanos: para orar, ir a la iglesia, una
          llamada… Cada uno decide si la acepta, y todos ven quién la cumplió.
        </p>
      )}
      {filas(enMarcha)}
      <Boton
        ancho
        className="arriba"
        variante={vacia && !invitacion ? 'fuerte' : 'normal'}
        onClick={() => setCreando(true)}
      >
        <Plus /> Crear una alarma compartida
      </Boton>
      {ajenas.length > 0 && (
        <section className="grupo">
          <Etiqueta como="h2">las que no aceptaste</Etiqueta>
          {filas(ajenas, true)}
        </section>
      )}
      <CarruselUnidad />
      {creando && (
        <HojaAlarmaCompartida
          yo={yo}
          onCerrar={() => setCreando(false)}
          onHecho={id => {
            setCreando(false)
            onAbrir(id)
          }}
        />
      )}
    </>
  )
}
