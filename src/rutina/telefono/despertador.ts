import { leerFallo } from '../../shell/errores.ts'
import { minutosDeHora } from '../../shell/minutos.ts'
import {
  AlarmaExacta,
  deTexto,
  type EstadoDespertador,
  hayDespertador,
  pedir,
} from '../alarmas/despertador.ts'

/** Lo que se le pide al despertador del teléfono. Nada falla: sin él se responde lo mismo que si no pudiera. */

export interface AlarmaPerdida {
  cuando: Date
  titulo: string
}

/** El aviso que acompaña a lo que suena en el reloj del teléfono. */
export interface AvisoFijo {
  cuando: number
  idSuceso: string
  /** En él dijeron que ya está hecho. */
  hecho: boolean
}

/** Suena de prueba dentro de un rato, también con la aplicación cerrada. Responde cuándo, o nada si no se pudo. */
export async function probarDespertador(segundos = 60): Promise<Date | null> {
  const prueba = await pedir(() => AlarmaExacta.probar({ segundos }))
  return prueba ? new Date(prueba.cuando) : null
}

/** Responde por qué no arrancó, o nada si ya suena. */
export async function sonarYa(): Promise<string | null> {
  if (!hayDespertador()) return 'Esto solo funciona en la app de Android.'
  return AlarmaExacta.sonarYa().then(
    () => null,
    error => leerFallo(error).mensaje,
  )
}

/** Las que no llegaron a sonar. Cada una se cuenta una vez. */
export async function alarmasPerdidas(): Promise<AlarmaPerdida[]> {
  const { perdidas } = (await pedir(() => AlarmaExacta.revisarPerdidas())) ?? {}
  return deTexto<{ cuando: number; titulo: string }[]>(perdidas, []).map(({ cuando, titulo }) => ({
    cuando: new Date(cuando),
    titulo,
  }))
}

export interface CopiaEnReloj {
  hora: string
  nombre: string
  /** Ninguno: suena una vez. */
  dias: number[]
}

/** El reloj del teléfono pierde las que le llegan demasiado seguidas. */
const ENTRE_COPIAS_MS = 350

/** Pone alarmas en el reloj del teléfono, que después sólo puede borrar la persona. Responde cuántas. */
export async function copiarAlReloj(copias: CopiaEnReloj[]): Promise<number> {
  if (!hayDespertador()) return 0
  let puestas = 0
  for (const { hora, nombre, dias } of copias) {
    const minutos = minutosDeHora(hora)
    if (Number.isNaN(minutos)) continue
    const alarma = {
      hora: Math.floor(minutos / 60),
      minuto: minutos % 60,
      titulo: `Pradelo · ${nombre}`,
      dias,
    }
    await AlarmaExacta.copiarAlReloj(alarma).then(
      () => puestas++,
      () => {},
    )
    await new Promise(seguir => setTimeout(seguir, ENTRE_COPIAS_MS))
  }
  return puestas
}

export async function avisosFijos(): Promise<AvisoFijo[]> {
  const { fijos } = (await pedir(() => AlarmaExacta.avisosFijos())) ?? {}
  return Object.values(deTexto<Record<string, AvisoFijo>>(fijos, {}))
}

/** Cuántas tendría que tener puestas en el sistema: las pone de `ventana` en `ventana`. */
export function alarmasEsperadas({ enCola, ventana }: Pick<EstadoDespertador, 'enCola' | 'ventana'>): number {
  return Math.min(enCola, ventana || enCola)
}
