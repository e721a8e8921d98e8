import { useEffect } from 'react'
import { atenderLlamada, esVieja, usarLlamada } from '../../comunidad/llamada/entrante.ts'
import { PantallaLlamada } from '../../comunidad/llamada/PantallaLlamada.tsx'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { avisarFuera } from '../../rutina/alarmas/sonar.ts'
import { esEnLaQueEstoy, usarCapas } from '../../shell/estado/capas.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { abrirPantallaSala } from '../acciones/salas.ts'
import { alAbrirPuerta } from '../cerradura/puerta.ts'
import { usarEnLlamada } from './enLlamada.ts'

/** La llamada que se enseña ahora. La alarma que suena va antes; y a quien está hablando en una sala no se le saca de ella. */
export function usarLlamadaALaVista() {
  usarMinuto(ahora => ahora.getTime())
  const llamada = usarLlamada(({ llamada }) => llamada)
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const hablando = usarEnLlamada()
  return suena || hablando || !llamada || esVieja(llamada) ? undefined : llamada
}

/** Te llaman desde una sala: suena aquí, y «Entrar» lleva a ella, con código o sin él. */
export function CapaLlamada({ uid }: { uid: string }) {
  const llamada = usarLlamadaALaVista()
  const cerrada = usarCapas(({ cerradura }) => cerradura !== undefined)
  usarYaDentro(uid)

  const clave = llamada?.llamada
  useEffect(() => {
    if (clave)
      avisarFuera({
        titulo: 'Te están llamando',
        cuerpo: 'Los hermanos te esperan en la sala.',
        clave: `llamada-${clave}`,
      })
  }, [clave])

  if (!llamada) return null
  const contestar = () => atenderLlamada(uid)
  return (
    <PantallaLlamada
      key={llamada.llamada}
      llamada={llamada}
      cerrada={cerrada}
      onCerrar={contestar}
      onEntrar={() => {
        contestar()
        alAbrirPuerta(() => abrirPantallaSala(llamada.canal, llamada.nombre, undefined, true))
      }}
    />
  )
}

/** Quien ya está en esa llamada, o en la de uno de sus grupos, ha contestado. */
function usarYaDentro(uid: string) {
  const canal = usarLlamada(({ llamada }) => llamada?.canal)
  const esSuya = usarCapas(capas => canal !== undefined && esEnLaQueEstoy(canal, capas))
  const dentro = usarEnLlamada() && esSuya
  useEffect(() => {
    if (dentro) atenderLlamada(uid)
  }, [dentro, uid])
}
