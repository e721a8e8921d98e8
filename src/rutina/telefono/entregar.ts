import { create } from 'zustand'
import type { DatosLocales, Disparo } from '../../documento/tipos.ts'
import { leerFallo } from '../../shell/errores.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import { leerLocal } from '../../shell/local.ts'
import { AlarmaExacta, type AlarmaNativa, hayDespertador } from '../alarmas/despertador.ts'
import { type Pospuesta, porSonar, textoDeAlarma } from '../alarmas/porSonar.ts'
import { programarOfertas } from './cronometro.ts'
import { frenoDeAlarmas } from './freno.ts'
import { tieneCopiaEnReloj } from './reloj.ts'

const DIAS = 14
const COMO_MUCHO = 150
const COMO_MUCHO_CON_FRENO = 80

/** Cómo fue la última vez que el teléfono recibió las alarmas. */
export interface Entrega {
  programadas: number
  /** Por qué no las tomó, o no todas. */
  error: string | null
}

/** Nada, hasta que se le entregan. */
export const usarEntrega = create<Partial<Entrega>>(() => ({}))

/**
 * Lo que el teléfono hará sonar por su cuenta: dos semanas, lo pospuesto también. Lo que sólo vibra se queda en la
 * aplicación, salvo que esté en su reloj: ahí deja un aviso.
 */
export function paraElTelefono(datos: DatosLocales, pospuestas: Pospuesta[], ahora: Date): Disparo[] {
  const fin = fechaDeClave(sumarDiasAClave(claveDeFecha(ahora), DIAS)).getTime() - 1
  return porSonar(datos, pospuestas, ahora.getTime(), fin)
    .filter(({ tipo, suceso }) => tipo === 'previo' || suceso.timbre !== 'ninguno' || suceso.enReloj)
    .slice(0, frenoDeAlarmas(ahora.getTime()) ? COMO_MUCHO_CON_FRENO : COMO_MUCHO)
}

/** Cambia las alarmas que tenía el teléfono por las de ahora. Lo que no tome lo hace sonar la aplicación, si está abierta. */
export async function programarDespertador(
  datos: DatosLocales,
  pospuestas: Pospuesta[],
  ahora = new Date(),
): Promise<Entrega> {
  if (!hayDespertador()) return { programadas: 0, error: null }
  const disparos = paraElTelefono(datos, pospuestas, ahora)
  programarOfertas(disparos)
  const entrega = await AlarmaExacta.programar({
    alarmas: disparos.map(comoAlarmaNativa),
    posponerMin: datos.ajustes.posponerMin ?? 10,
  }).then(
    ({ programadas, confirmadas }) =>
      confirmadas < programadas
        ? {
            programadas: confirmadas,
            error: `Android solo guardó ${confirmadas} de ${programadas} alarmas.`,
          }
        : { programadas, error: null },
    fallo => ({ programadas: 0, error: leerFallo(fallo).mensaje || 'El teléfono no dijo por qué.' }),
  )
  usarEntrega.setState(entrega)
  return entrega
}

/** Quien protege la aplicación con un código no quiere su porqué en la pantalla bloqueada del teléfono. */
export const hayCodigo = () => leerLocal('brisel.cerradura') !== null

function comoAlarmaNativa(disparo: Disparo): AlarmaNativa {
  const { momento, suceso, tipo } = disparo
  const textos = textoDeAlarma(hayCodigo() ? { tipo, suceso: { ...suceso, porque: '' } } : disparo)
  const alarma = { cuando: momento, ...textos, idSuceso: suceso.id }
  const enElReloj = tipo === 'inicio' && suceso.enReloj && tieneCopiaEnReloj(suceso.id, new Date(momento))
  return enElReloj ? { ...alarma, modo: 'fijo' } : alarma
}
