import './pasaje.css'
import { useState } from 'react'
import { VERSIONES, versionServida } from '../../bibliaApp/versiones.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { proyectarPasaje } from '../../salas/ficha.ts'
import { seLee } from '../../salas/lectura/quien.ts'
import type { PasajeProyectado } from '../../salas/tipos.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { plegar } from '../aLaVista.ts'
import { abrirHoja } from '../hojas/hojas.ts'
import { Turnos } from '../paneles/Turnos.tsx'
import { citaVecina, proyectarCita } from './proyectar.ts'
import { VersosConNumero } from './VersosConNumero.tsx'

/** El pasaje que se enseña a todos, en el sitio del texto. */
export function PasajeEnLaSala() {
  const pasaje = usarEnSala(({ ficha }) => ficha?.pasaje)
  const leyendo = usarEnSala(seLee)
  const dirijo = usarEnSala(({ derechos }) => derechos.dueno)
  if (!pasaje) return null
  const { ref, texto, quien, desde } = pasaje
  return (
    <>
      {/* Mientras se lee, arriba sigue quién lee. */}
      {!leyendo && (
        <div className="quien-lee del-pasaje">
          <Turnos />
        </div>
      )}
      <div className="cabecera-del-pasaje">
        <div>
          <h1 className="titulo">{ref}</h1>
          <p className="nota">
            {VERSIONES[versionServida('nbv')].nombre}
            {quien && ` · lo proyecta ${quien}`}
          </p>
        </div>
        <button type="button" className="palabra toque" onClick={() => plegar('pasaje')}>
          Ocultar<span className="oculto"> el versículo</span>
        </button>
      </div>
      <div key={desde} className="pagina pasaje">
        <VersosConNumero texto={texto} />
      </div>
      {dirijo && <MandosDelPasaje key={desde} pasaje={pasaje} />}
    </>
  )
}

const MENSAJE_MS = 2500

/** Quien lo proyecta pasa la página para todos. */
function MandosDelPasaje({ pasaje }: { pasaje: PasajeProyectado }) {
  const canal = usarEnSala(({ canal }) => canal)
  const yo = usarEnSala(({ yo }) => yo.nombre)
  const [mensaje, setMensaje] = usarUnRato('', MENSAJE_MS)
  const [ocupado, setOcupado] = useState(false)

  async function hacer(cambio: Promise<void>, siFalla: string) {
    setOcupado(true)
    setMensaje('')
    await cambio.catch(() => setMensaje(siFalla))
    setOcupado(false)
  }
  function pasar(hacia: -1 | 1) {
    const cita = citaVecina(pasaje.ref, hacia)
    if (typeof cita === 'string') setMensaje(cita)
    else if (cita && !ocupado) void hacer(proyectarCita(canal, cita, yo), 'No se pudo. Revisa la conexión.')
  }
  return (
    <div className="mandos-del-pasaje">
      <p className="nota" role="status">
        {mensaje}
      </p>
      <button type="button" className="palabra toque" onClick={() => pasar(-1)}>
        ‹ Anterior
      </button>
      <button type="button" className="palabra toque" onClick={() => pasar(1)}>
        Siguiente ›
      </button>
      <button type="button" className="palabra toque" onClick={() => abrirHoja('proyectar')}>
        Otro
      </button>
      <button
        type="button"
        className="palabra toque"
        onClick={() => hacer(proyectarPasaje(canal, null), 'No se pudo quitar.')}
      >
        Quitar
      </button>
    </div>
  )
}
