import { comunidadGuardada } from '../../../comunidad/comunidades/configuracion.ts'
import { sitiosGuardados } from '../../../comunidad/comunidades/miSitio.ts'
import {
  estadoDeReunion,
  horaDeInicioLocal,
  type Reunion,
  reunionDe,
} from '../../../comunidad/comunidades/reuniones.ts'
import type { DatosLocales } from '../../../documento/tipos.ts'
import { permisosDeHoy } from '../../../personas/cuenta/moderar.ts'
import type { SucesoAgenda } from '../../../rutina/agenda.ts'
import { ABRE_MIN, ANOCHECE, PUERTA_MIN } from '../../../rutina/hoy/momento.ts'
import { COMUNIDADES, DEVOCIONAL } from '../../../shell/comunidades.ts'
import type { Cierres } from '../../../shell/estado/cierres.ts'
import { conQuienEstuve } from '../../../shell/estado/conQuien.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { guardarLocal, leerLocal } from '../../../shell/local.ts'
import { minutoDelDia, minutosDeHora } from '../../../shell/minutos.ts'

/** Con lo que ya se sabe hoy: no se pregunta otra vez. */
export const abreReuniones = async () => (await permisosDeHoy())?.sala === true

/** El día y la sala a la que dijo «Ahora no». */
const AHORA_NO = 'pradelo.hoy.ahora-no'

/**
 * La reunión de una de sus comunidades, si no la tiene entre sus alarmas: la que ya le abre la puerta o, hasta la noche, a la que
 * vino hoy.
 */
export function suReunion(
  ahora: Date,
  rutina: DatosLocales['rutina'],
  cierres: Cierres,
  laAbre = false,
): SucesoAgenda | undefined {
  const sitios = sitiosGuardados()
  const { reuniones } = comunidadGuardada()
  const leSuena = (canal: string) => rutina.some(({ sala, activo }) => sala === canal && activo)
  for (const { id, canal } of COMUNIDADES) {
    const reunion = reunionDe({ canal }, reuniones, cierres)
    // Quien dirige va a la del devocional aunque este teléfono aún no sepa que es de ella.
    const esSuya = sitios[id]?.es === 'dentro' || (laAbre && id === DEVOCIONAL.id)
    if (!reunion || !esSuya || leSuena(canal)) continue
    const { estado, minutos } = estadoDeReunion(reunion, ahora)
    const abre = estado === 'enVivo' || (estado === 'hoy' && minutos <= (laAbre ? ABRE_MIN : PUERTA_MIN))
    if (abre && !dijoAhoraNo(canal, ahora)) return comoSuceso(reunion, canal, ahora)
    const vino = !abre && conQuienEstuve(canal, claveDeFecha(ahora)).length > 0
    if (vino && minutoDelDia(ahora) < ANOCHECE)
      return { ...comoSuceso(reunion, canal, ahora), registro: { estado: 'cumplido', momento: 0 } }
  }
}

export const dijoAhoraNo = (canal: string, ahora: Date) => leerLocal(AHORA_NO) === deHoy(canal, ahora)

export const ahoraNoEntro = (canal: string, ahora: Date) => guardarLocal(AHORA_NO, deHoy(canal, ahora))

const deHoy = (canal: string, ahora: Date) => `${claveDeFecha(ahora)}|${canal}`

function comoSuceso(reunion: Reunion, sala: string, ahora: Date): SucesoAgenda {
  const hora = horaDeInicioLocal(reunion, ahora)
  return {
    id: `reunion-${sala}`,
    origen: 'rutina',
    nombre: reunion.nombre,
    hora,
    minuto: minutosDeHora(hora),
    duracionMin: reunion.duracionMin,
    categoria: 'fe',
    timbre: 'ninguno',
    avisoPrevioMin: 0,
    porque: '',
    registro: null,
    sala,
  }
}
