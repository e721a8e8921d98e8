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
 * La reunión de una de sus comunidades que ya le abre la puerta, si no la tiene entre sus alarmas. Y, hasta la noche, a la que vino
 * hoy: también quien entró como invitado, o se puso la alarma después.
 */
export function suReunion(
  ahora: Date,
  rutina: DatosLocales['rutina'],
  cierres: Cierres,
  laAbre = false,
): SucesoAgenda | undefined {
  const sitios = sitiosGuardados()
  const { reuniones } = comunidadGuardada()
  // La puerta que se abre ahora va antes.
  let aLaQueVino: SucesoAgenda | undefined
  for (const { id, canal } of COMUNIDADES) {
    const reunion = reunionDe({ canal }, reuniones, cierres)
    // Quien dirige va a la del devocional aunque este teléfono aún no sepa que es de ella.
    const esSuya = sitios[id]?.es === 'dentro' || (laAbre && id === DEVOCIONAL.id)
    if (!reunion) continue
    const suAlarma = rutina.find(({ sala, activo }) => sala === canal && activo)
    const { estado, minutos } = estadoDeReunion(reunion, ahora)
    const abre = estado === 'enVivo' || (estado === 'hoy' && minutos <= (laAbre ? ABRE_MIN : PUERTA_MIN))
    if (abre && esSuya && !suAlarma && !dijoAhoraNo(canal, ahora)) return comoSuceso(reunion, canal, ahora)
    const vino = !abre && conQuienEstuve(canal, claveDeFecha(ahora)).length > 0
    if (vino && minutoDelDia(ahora) < ANOCHECE) {
      const suceso = comoSuceso(reunion, canal, ahora)
      aLaQueVino = { ...suceso, id: suAlarma?.id ?? suceso.id, registro: { estado: 'cumplido', momento: 0 } }
    }
  }
  return aLaQueVino
}

/** Al pedir entrar en la comunidad dijo que le sonara: será cuando la admitan, y hasta entonces no le suena nada. */
export function esperaAlarma(): boolean {
  const sitio = sitiosGuardados()[DEVOCIONAL.id]
  const pedida = sitio?.es === 'por-admitir' ? sitio.solicitud : null
  return pedida?.estado === 'pendiente' && pedida.alarma === 'si'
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
