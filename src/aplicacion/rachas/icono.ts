import { Capacitor, registerPlugin } from '@capacitor/core'
import { hoyDelGrupo } from '../../devocional/plan.ts'
import { type DatosRachaDevocional, datosRachaDevocional, rachaDevocional } from '../../devocional/racha.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { rachaDePlan } from '../../rutina/planes/estado.ts'
import { rachaDeBiblia, rachaDeTareas } from '../../rutina/rachas.ts'
import { enSilencio } from '../../shell/fallos.ts'

/** El icono de Pradelo en el teléfono, con su número, y el recuadro que se pone en la pantalla de inicio. */
const IconoCara = registerPlugin<{
  poner(cara: RachaWidget & { cara: 'normal'; activo: false; numeroEnIcono: boolean }): Promise<void>
  programar(cambios: { pasos: [] }): Promise<void>
  anclarWidget(): Promise<{ ok: boolean }>
  widgetsPuestos(): Promise<{ cuantos: number }>
}>('IconoCara')

export interface RachaWidget {
  racha: number
  etiqueta: string
}

/** Las rachas que se pueden elegir para el icono, con el id que guarda `rachaDelWidget`. */
export function fuentesDeRacha({ planes }: DatosLocales): { id: string; nombre: string }[] {
  return [
    { id: 'biblia', nombre: 'Días leyendo la Biblia' },
    { id: 'devocional', nombre: 'Días con el devocional' },
    { id: 'disciplina', nombre: 'Días cumpliendo tu rutina' },
    ...planes
      .filter(({ activo }) => activo)
      .map(({ id, nombre }) => ({ id: `plan:${id}`, nombre: `Plan: ${nombre}` })),
  ]
}

/** Cuál enseña el icono. Si era la de un plan que se borró, la de la Biblia. */
export function rachaElegida({ ajustes, planes }: DatosLocales): string {
  const { rachaDelWidget = 'biblia' } = ajustes
  const sigue =
    !rachaDelWidget.startsWith('plan:') || planes.some(({ id }) => rachaDelWidget === `plan:${id}`)
  return sigue ? rachaDelWidget : 'biblia'
}

export function rachaParaElWidget(
  datos: DatosLocales,
  ahora: Date,
  devocional?: DatosRachaDevocional,
): RachaWidget {
  const elegida = rachaElegida(datos)
  const con = (racha: number, deQue: string) => ({
    racha,
    etiqueta: `${racha === 1 ? 'día' : 'días'} ${deQue}`,
  })
  const plan = datos.planes.find(({ id }) => elegida === `plan:${id}`)
  if (plan) return con(rachaDePlan(plan, datos, ahora), `· ${plan.nombre}`)
  if (elegida === 'disciplina') return con(rachaDeTareas(datos, ahora), 'de disciplina')
  if (elegida === 'devocional')
    return con(devocional ? rachaDevocional(devocional, hoyDelGrupo(ahora)) : 0, 'de devocional')
  return con(rachaDeBiblia(datos, ahora), 'con la Biblia')
}

/** La elegida, como está ahora. Sin red no se sabe cuánto lleva la del devocional, que no es cero: falla. */
export async function rachaDelIcono(datos: DatosLocales, ahora: Date): Promise<RachaWidget> {
  const elDevocional = datos.ajustes.rachaDelWidget === 'devocional'
  return rachaParaElWidget(
    datos,
    ahora,
    elDevocional ? await datosRachaDevocional(hoyDelGrupo(ahora)) : undefined,
  )
}

/** Pone en el icono y en la pantalla de inicio la racha elegida. */
export async function ponerWidget(datos: DatosLocales, ahora = new Date()) {
  if (!Capacitor.isNativePlatform()) return
  const poner = async () => {
    await IconoCara.poner({
      cara: 'normal',
      ...(await rachaDelIcono(datos, ahora)),
      activo: false,
      numeroEnIcono: datos.ajustes.numeroEnIcono !== false,
    })
    await IconoCara.programar({ pasos: [] })
  }
  await enSilencio(poner(), 'icono')
}

/** «manual»: el teléfono no deja ponerlo desde aquí, y hay que explicar cómo. */
export async function pedirWidget(): Promise<'pedido' | 'manual'> {
  if (!Capacitor.isNativePlatform()) return 'manual'
  return IconoCara.anclarWidget().then(
    ({ ok }) => (ok ? 'pedido' : 'manual'),
    () => 'manual',
  )
}

/** Nada, si no se puede saber. */
export async function contarWidgets(): Promise<number | null> {
  if (!Capacitor.isNativePlatform()) return null
  return IconoCara.widgetsPuestos().then(
    ({ cuantos }) => cuantos,
    () => null,
  )
}
