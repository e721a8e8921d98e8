import Ellipsis from 'lucide-react/icons/ellipsis'
import Mic from 'lucide-react/icons/mic'
import MicOff from 'lucide-react/icons/mic-off'
import { useEffect, useState } from 'react'
import { esAnfitrion, miPersona, usarEnSala } from '../../salas/enSala/estado.ts'
import { escuchar, pasarTurno } from '../../salas/lectura/mandos.ts'
import { enCalma, meToca, puedenLeer } from '../../salas/lectura/quien.ts'
import { alternarMicro } from '../../salas/voz/micro.ts'
import { microAbierto, microCerrado } from '../../salas/voz/reglasMicro.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { medirMandos } from '../hojas/HojaSala.tsx'
import { alternarHoja } from '../hojas/hojas.ts'

/**
 * Lo que tarda en valer un toque en el sitio dorado cuando cambia lo que hace: quien pulsa dos veces no ha leído lo nuevo. Abrir el
 * micrófono lo esperan todos, y se deshace.
 */
const ABRIR_MS = 600
const ACABAR_MS = 1500

/** Mi turno tiene un solo sitio dorado: primero abre el micrófono y después pasa el turno. */
export function MiTurno() {
  const leoYo = usarEnSala(meToca)
  const cerrado = usarEnSala(microCerrado)
  if (!leoYo) return null
  if (cerrado) return <p className="perdido">El anfitrión cerró tu micrófono: el turno pasa al siguiente.</p>
  return <SitioDorado />
}

function SitioDorado() {
  const turno = usarEnSala(({ ficha }) => ficha?.lectura?.desde)
  const abierto = usarEnSala(microAbierto)
  // A quien no puede abrirlo no se le deja sin pasar el turno.
  const sinMicro = usarEnSala(
    sala => !sala.habla || miPersona(sala)?.sinMicro || sala.avisos.includes('micro-sin-abrir'),
  )
  const escucho = usarEnSala(sala => miPersona(sala)?.escucha)
  const hayOtro = usarEnSala(sala => puedenLeer(sala).length > 0)
  const dirijo = usarEnSala(esAnfitrion)
  const pasando = usarEnSala(({ encargo }) => encargo === 'pasar')
  const espera = usarEnSala(sala => enCalma(sala) || sala.encargo !== undefined)
  // Quien ya lo abrió puede cerrarlo, por una tos, sin volver a empezar.
  const [leido, setLeido] = useState<number>()
  useEffect(() => {
    if (abierto) setLeido(turno)
  }, [abierto, turno])
  const acaba = abierto || sinMicro || leido === turno
  const asentado = usarAsentado(acaba, turno)
  if (escucho) {
    return (
      <div className="entre">
        <span>Hoy sólo escuchas{hayOtro && ': lee otro hermano'}</span>
        <button type="button" className="palabra toque" onClick={() => escuchar(false)}>
          Quiero leer
        </button>
      </div>
    )
  }
  if (!acaba) {
    return (
      <>
        {!dirijo && (
          <div className="entre">
            <span className="nota">Leer es voluntario</span>
            <button type="button" className="palabra toque" onClick={() => escuchar(true)}>
              Hoy sólo escucho
            </button>
          </div>
        )}
        <div className="mi-turno" ref={medirMandos}>
          <Boton
            variante="fuerte"
            ancho
            className="min-h-mayor"
            deshabilitado={!asentado}
            onClick={alternarMicro}
          >
            <Mic /> Abrir mi micro
          </Boton>
          <Mas />
        </div>
      </>
    )
  }
  return (
    <div className="mi-turno" ref={medirMandos}>
      {!sinMicro && (
        <button
          type="button"
          className={abierto ? 'disco encendido toque' : 'disco toque'}
          aria-label={abierto ? 'Cerrar mi micrófono' : 'Abrir mi micrófono'}
          onClick={alternarMicro}
        >
          {abierto ? <Mic /> : <MicOff />}
        </button>
      )}
      <Boton
        variante="fuerte"
        ancho
        className="min-h-mayor"
        deshabilitado={espera || !asentado}
        onClick={pasarTurno}
      >
        {pasando ? 'Pasando…' : 'Terminé ✓'}
      </Boton>
      <Mas />
    </div>
  )
}

const Mas = () => (
  <button
    type="button"
    className="solo toque"
    aria-label="Más en la sala"
    onClick={() => alternarHoja('mas')}
  >
    <Ellipsis />
  </button>
)

/** Si el sitio dorado lleva ya un momento siendo para eso. */
export function usarAsentado(acaba: boolean, turno?: number): boolean {
  const que = `${turno} ${acaba}`
  const [visto, setVisto] = useState<string>()
  useEffect(() => {
    const reloj = setTimeout(setVisto, acaba ? ACABAR_MS : ABRIR_MS, que)
    return () => clearTimeout(reloj)
  }, [que, acaba])
  return visto === que
}
