/*
 * Shows a night page that holds the screen on while an alarm is pending, and asks to be closed
 * once the one that wakes has been answered. Stored data, the clock and the postponed alarms give
 * the next alarm, while the ringing queue is read separately. A ref remembers that something rang;
 * weighed against the next alarm, it decides between keeping watch and calling `alCerrar`. A local
 * hook requests the screen, reports the result and can ask again.
 */
import './velando.css'
import { useEffect, useRef, useState } from 'react'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { enHorasYMinutos } from '../../shell/cuentaAtras.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { horaDe } from '../../shell/minutos.ts'
import { mantenerPantalla } from '../../shell/pantalla.ts'
import { usarSonido } from '../../shell/sonido/audio.ts'
import { usarDisparos } from '../alarmas/memoria.ts'
import { cuandoEmpieza, diaDeAlarma, proximaAlarma } from '../alarmas/porSonar.ts'
import { quedaLaNoche, yaSeVelo } from './velar.ts'

/**
 * La noche, en un navegador: si la pantalla se apaga, el teléfono duerme también a la página, y la alarma no suena. Aquí no se
 * apaga hasta que alguien conteste.
 */
export function Velando({ alCerrar }: { alCerrar: () => void }) {
  const datos = usarDocumento(datos => datos)
  const ahora = usarMinuto(ahora => ahora)
  const pospuestas = usarDisparos(({ pospuestas }) => pospuestas)
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const seOye = usarSonido(({ seOye }) => seOye)
  const { encendida, probar } = usarPantallaEncendida()
  const alarma = proximaAlarma(datos, ahora, pospuestas)

  // A ref and not state: it is written and read within the same render, so `acabo` sees the new
  // value at once.
  const sono = useRef(false)
  // Stays true after the queue empties; that is how an answered alarm differs from one that has
  // not rung yet.
  sono.current ||= suena
  // Contestó entrando en una reunión: está despierta, y esto la taparía.
  const enSala = usarCapas(({ sala }) => Boolean(sala))
  // Taken fresh on each render, since `ahora` comes from the minute clock and may lag behind a
  // render caused by answering.
  const aEstaHora = new Date()
  // Must run before `acabo` is worked out. Answering at 22:30 with the next alarm at 05:00 clears
  // the mark; otherwise those six and a half hours, being over the one-hour margin of yaSeVelo,
  // would close the page. After midnight quedaLaNoche is false, so the morning alarm keeps its
  // mark.
  if (!suena && !enSala && quedaLaNoche(alarma, aEstaHora)) sono.current = false
  // Entering a room ends the watch even with the alarm still ringing. Otherwise it must be
  // answered with nothing due within the hour: at 05:00, one postponed to 05:10 keeps the page
  // open.
  const acabo = (sono.current && enSala) || yaSeVelo(sono.current, suena, alarma, aEstaHora)
  // biome-ignore lint/correctness/useExhaustiveDependencies: se cierra una vez.
  useEffect(() => {
    if (acabo) alCerrar()
  }, [acabo])

  const cuando = alarma && cuandoEmpieza(alarma)
  return (
    <PaginaEncima nombre="Velando" className="velando asoma" deNoche alCerrar={alCerrar}>
      <div className="pagina">
        <p className="hora">{horaDe(ahora)}</p>
        {alarma && cuando ? (
          <section className="turno apagado">
            <p className="etiqueta ahora">
              {diaDeAlarma(cuando, ahora)} · {horaDe(cuando)}
            </p>
            <h1 className="nombre">{apartarSigno(alarma.suceso.nombre)[1]}</h1>
            <p>Suena dentro de {enHorasYMinutos(Math.ceil((cuando.getTime() - ahora.getTime()) / 60_000))}</p>
            <Vela />
          </section>
        ) : (
          <h1 className="titulo">No queda ninguna alarma por sonar.</h1>
        )}
        <div className="grupo">
          {encendida === false ? (
            <Perdido accion={{ texto: 'Probar otra vez', hacer: probar }}>
              Este aparato no deja la pantalla encendida. Cuando se apague, la alarma puede no sonar
              {cuando ? `: pon las ${horaDe(cuando)} en el Reloj del teléfono.` : '.'}
            </Perdido>
          ) : seOye === false ? (
            <Perdido>Toca la pantalla: hasta entonces no puede sonar.</Perdido>
          ) : (
            <p>Déjalo cargando, con esta página delante.</p>
          )}
        </div>
        {cuando && encendida !== false && (
          <p className="nota arriba">
            Pon las {horaDe(cuando)} también en el Reloj del teléfono. Si Pradelo se cierra, te despierta él.
          </p>
        )}
      </div>
      <footer className="pie">
        <button type="button" className="palabra toque" onClick={alCerrar}>
          Dejar de velar
        </button>
      </footer>
    </PaginaEncima>
  )
}

/** Sin `encendida`, aún no se sabe. */
function usarPantallaEncendida() {
  const [encendida, setEncendida] = useState<boolean>()
  const [intento, setIntento] = useState(0)
  // biome-ignore lint/correctness/useExhaustiveDependencies: `intento` sólo está para repetir el efecto.
  useEffect(() => {
    const fin = new AbortController()
    mantenerPantalla(fin.signal, setEncendida)
    return () => fin.abort()
  }, [intento])
  // A new number reruns the effect: its cleanup aborts the earlier request before another begins.
  return { encendida, probar: () => setIntento(intento + 1) }
}
