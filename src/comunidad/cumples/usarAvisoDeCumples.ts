import { useEffect } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { CON_GEMA, crearCanal, esAppNativa, programarAvisos } from '../../rutina/telefono/avisos.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import type { Cumpleanos } from './cumples.ts'
import { usarCumplesDeHoy } from './usarCumples.ts'

const AVISO = 880001

/** El día que alguien de la comunidad cumple años, el teléfono lo dice una vez. */
export function usarAvisoDeCumples() {
  const deHoy = usarCumplesDeHoy()
  useEffect(() => {
    if (deHoy.length === 0) return
    const clave = `brisel.cumple.avisado.${new Date().toDateString()}`
    // Si no se puede apuntar que ya se dijo, se diría cada vez.
    if (leerLocal(clave) || !guardarLocal(clave, '1')) return
    if (esAppNativa()) void enSilencio(avisar(deHoy), 'cumpleaños')
  }, [deHoy])
}

async function avisar(deHoy: Cumpleanos[]) {
  await crearCanal({
    id: 'cumpleanos',
    name: 'Cumpleaños del grupo',
    description: 'El día del cumpleaños de un hermano',
    importance: 4,
  })
  await programarAvisos([
    {
      id: AVISO,
      channelId: 'cumpleanos',
      title: `🎂 Hoy cumple ${juntarNombres(deHoy)}`,
      body: 'Escríbele una bendición. Ábrelo en Pradelo y toca «Felicitar».',
      schedule: { at: new Date(Date.now() + 1500), allowWhileIdle: true },
      ...CON_GEMA,
    },
  ])
}

/** «Ana, Luis y Eva» */
export function juntarNombres(cumples: Cumpleanos[]): string {
  const nombres = cumples.map(({ nombre }) => primerNombre(nombre))
  return nombres.length > 1 ? `${nombres.slice(0, -1).join(', ')} y ${nombres.at(-1)}` : nombres.join()
}
