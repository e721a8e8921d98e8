/*
 * Gives Hoy the meeting to offer and the answers around it, loading the rules in `suReunion.ts` on
 * demand. Until they arrive the event is undefined and the yes-or-no answers are false, so callers
 * need no separate loading state. Knowing that the person may open meetings changes the door
 * margin and lets `porAbrir` say yes.
 */
import { useState } from 'react'
import type { DatosLocales } from '../../../documento/tipos.ts'
import type { SucesoAgenda } from '../../../rutina/agenda.ts'
import { ABRE_MIN, PUERTA_MIN } from '../../../rutina/hoy/momento.ts'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { COMUNIDADES } from '../../../shell/comunidades.ts'
import { usarCierres } from '../../../shell/estado/cierres.ts'
import { hayLlamada, usarPresentes } from '../../../shell/estado/presentes.ts'
import { usarSesion } from '../../../shell/estado/sesion.ts'

const traerReglas = () => import('./suReunion.ts')

/** La reunión que la espera sin ser una de sus alarmas (`suReunion.ts`), y si le toca abrirla; se sabe después de verse Hoy. */
export function usarSuReunion(ahora: Date, rutina: DatosLocales['rutina']) {
  const { valor: reglas } = usarCarga(traerReglas, [])
  const yo = usarSesion(({ yo }) => yo?.uid)
  // Depends on the account, so it is asked again when that changes; without one it resolves to
  // false and no permission is looked up.
  const { valor: laAbre } = usarCarga(
    async () => yo !== undefined && (await traerReglas()).abreReuniones(),
    [yo],
  )
  const cierres = usarCierres()
  const presentes = usarPresentes()
  // Only the setter is used: `ahoraNoEntro` writes to local storage, which renders nothing by
  // itself, and this state makes the event be worked out again.
  const [, setDejada] = useState('')
  return {
    suceso: reglas?.suReunion(ahora, rutina, cierres, laAbre),
    esperaAlarma: reglas?.esperaAlarma() === true,
    puertaMin: laAbre ? ABRE_MIN : PUERTA_MIN,
    /** Mientras no se sabe quién hay, no se dice. */
    porAbrir(sala?: string) {
      const comunidad = COMUNIDADES.find(({ canal }) => canal === sala)
      const enSala = comunidad && presentes[comunidad.id]
      return laAbre === true && enSala !== undefined && !hayLlamada(enSala)
    },
    yaDijoQueNo: (sala: string) => reglas?.dijoAhoraNo(sala, ahora) === true,
    onAhoraNo({ sala = '' }: Pick<SucesoAgenda, 'sala'>) {
      reglas?.ahoraNoEntro(sala, ahora)
      setDejada(sala)
    },
  }
}
