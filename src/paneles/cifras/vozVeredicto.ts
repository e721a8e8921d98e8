/*
 * Reduces the voice projection to a tone, a headline and a detail. The cases are tried in order
 * and the first match wins, from the house mode through the urgent wallet warnings to the quiet
 * ending, so moving one changes what is shown. proyeccionVoz calls it last and merges the result
 * into its own.
 */
import { sumarDiasAClave } from '../../shell/fechas.ts'
import type { Tono } from '../informe/bloques.ts'
import { diaCorto, dolares, entero, nombreDelMes } from './formatos.ts'

/**
 * A null `monedero` means the balance is unknown, which is not the same as 0.
 */
interface DeLaVoz {
  hoy: string
  mes: string
  usadoMes: number
  ritmo: number
  previstoMes: number
  yaSinGratis: boolean
  finGratis: string | null
  monedero: number | null
  finMonedero: string | null
  diasMonedero: number | null
  recargaFinMes: number
}

interface Veredicto {
  tono: Tono
  frase: string
  detalle: string
}

/** Lo que hay que saber de la voz, en una frase. */
export function veredictoDeVoz(voz: DeLaVoz, enCasa: boolean): Veredicto {
  const { hoy, mes, usadoMes, ritmo, previstoMes, monedero, finMonedero } = voz
  // Goes first because the minutes may pass 10,000 here too, and the cases below would then talk
  // of money.
  if (enCasa) {
    const alRitmo = ritmo > 0 ? `Al ritmo de ahora serán unos ${entero(previstoMes)}. ` : ''
    return {
      tono: 'bien',
      frase: `${entero(usadoMes)} ${Math.round(usadoMes) === 1 ? 'minuto' : 'minutos'} en ${nombreDelMes(mes)}`,
      detalle: `${alRitmo}La voz va por este servidor y no cuesta nada.`,
    }
  }

  const cuando = (dia: string) => {
    if (dia === hoy) return 'hoy'
    return dia === sumarDiasAClave(hoy, 1) ? 'mañana' : `el ${diaCorto(dia)}`
  }
  const recarga = dolares(Math.max(voz.recargaFinMes, 1))
  // An empty wallet matters only once the free minutes are gone.
  if (monedero !== null && monedero <= 0 && voz.yaSinGratis)
    return {
      tono: 'mal',
      frase: 'Monedero vacío: la voz puede cortarse',
      detalle: `Recarga ya en la consola de Agora. Para llegar a fin de mes hacen falta unos ${recarga}.`,
    }
  // diasMonedero is null exactly when finMonedero is, which makes the `!` hold.
  if (finMonedero && voz.diasMonedero! <= 3)
    return {
      tono: 'mal',
      frase: `El monedero se acaba ${cuando(finMonedero)}`,
      detalle: `Recarga ${recarga} para llegar a fin de mes.`,
    }
  if (voz.yaSinGratis) {
    if (monedero === null)
      return {
        tono: 'cuidado',
        frase: 'Se acabaron los minutos gratis',
        detalle: 'Falta la lectura de la consola.',
      }
    return {
      tono: 'cuidado',
      frase: `Gastando del monedero: quedan ${dolares(monedero)}`,
      detalle: `Al ritmo de ahora alcanza hasta ${finMonedero ? cuando(finMonedero) : 'fin de mes'}.`,
    }
  }
  // Set only if the free minutes run out this month. With the wallet ending on 2026-10-31 and the
  // month 2026-10, the prefix matches and the tone is 'cuidado'.
  if (voz.finGratis) {
    const alcanza = finMonedero ? `hasta ${cuando(finMonedero)}` : 'de sobra hasta fin de mes'
    return {
      tono: finMonedero?.startsWith(mes) ? 'cuidado' : 'bien',
      frase: `Gratis hasta ${cuando(voz.finGratis)}`,
      detalle:
        monedero === null
          ? 'Después se paga del monedero.'
          : `Después, el monedero de ${dolares(monedero)} alcanza ${alcanza}.`,
    }
  }
  return {
    tono: 'bien',
    frase: 'Este mes cabe en lo gratis',
    detalle:
      ritmo > 0
        ? `Al ritmo de ahora se usarán unos ${entero(previstoMes)} de los 10.000 minutos gratis.`
        : 'Todavía no hay consumo medido.',
  }
}
