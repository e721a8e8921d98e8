import Mic from 'lucide-react/icons/mic'
import MicOff from 'lucide-react/icons/mic-off'
import { useEffect, useState } from 'react'
import { VisorEnsenanzas } from '../../devocional/ensenanzas/VisorEnsenanzas.tsx'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { comentoYo, limiteDeHoy, quienComenta } from '../../salas/comentario/quien.ts'
import { estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { numeroDeDia } from '../../salas/lectura/texto.ts'
import { alternarMicro } from '../../salas/voz/micro.ts'
import { microAbierto } from '../../salas/voz/reglasMicro.ts'
import { cuentaAtras } from '../../shell/cuentaAtras.ts'
import { usarALaVista } from '../aLaVista.ts'
import { usarSegundoDelServidor } from '../usarSegundoDelServidor.ts'
import { cerrarHoja } from './hojas.ts'

/** Lo que vale la pena mandar del día que se leyó, con la llamada a mano. */
export function HojaEnsenanzas() {
  const dia = usarEnSala(sala => sala.diaLeido ?? numeroDeDia(sala))
  const texto = usarEnSala(({ dia }) => dia)
  const habla = usarEnSala(sala => estaDentro(sala) && sala.habla)
  const conLimite = usarEnSala(sala => limiteDeHoy(sala) !== undefined)
  const aLaVista = usarALaVista()
  const [alAbrirla] = useState(aLaVista)
  // Se vuelve a leer, o se enseña algo a todos: nadie se lo pierde por estar mirando esto.
  const hayOtraCosa = aLaVista !== 'sala' && aLaVista !== alAbrirla
  useEffect(() => {
    if (hayOtraCosa) cerrarHoja()
  }, [hayOtraCosa])
  return (
    <VisorEnsenanzas
      dia={dia}
      dev={texto}
      cabecera={conLimite ? <Comentando /> : undefined}
      micro={habla && <Micro />}
      onCerrar={cerrarHoja}
    />
  )
}

/** «María comenta · 9:05» */
function Comentando() {
  const ahora = usarSegundoDelServidor()
  const hasta = usarEnSala(sala => limiteDeHoy(sala)?.hasta ?? 0)
  const comenta = usarEnSala(quienComenta)
  const soyYo = usarEnSala(comentoYo)
  const quien = soyYo ? 'Comentas tú' : comenta ? `${primerNombre(comenta.nombre)} comenta` : 'Comentarios'
  return (
    <>
      {quien} ·{' '}
      <b className="ahora" role="timer">
        {cuentaAtras(Math.max(0, hasta - ahora))}
      </b>
    </>
  )
}

function Micro() {
  const abierto = usarEnSala(microAbierto)
  return (
    <button
      type="button"
      className={abierto ? 'solo toque con-raya encendido' : 'solo toque con-raya'}
      aria-label={abierto ? 'Cerrar mi micrófono' : 'Abrir mi micrófono'}
      onClick={alternarMicro}
    >
      {abierto ? <Mic /> : <MicOff />}
    </button>
  )
}
