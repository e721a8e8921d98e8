import { paqueteDe, queLeFalta, type VersionDeMiembro } from '../../../mantenimiento/miembros/versiones.ts'
import { compararVersiones, type VersionVigente } from '../../../mantenimiento/version/vigente.ts'
import { nombreBonito } from '../../../personas/cuenta/nombreBonito.ts'
import type { Tono } from '../../informe/bloques.ts'

interface EstadoApp {
  texto: string
  /** En una lista de nombres. */
  corto: string
  tono: Tono
  consejo?: string
}

/** De lo que menos cuesta arreglar a lo que más. */
export const ESTADOS_APP = {
  'al-dia': { texto: 'Al día', corto: 'al día', tono: 'bien' },
  codigo: {
    texto: 'Tocar «Actualizar»',
    corto: 'abrir y actualizar',
    tono: 'cuidado',
    consejo: 'Sólo tiene que abrir Pradelo: se actualiza solo o con un toque en «Actualizar».',
  },
  apk: {
    texto: 'Falta el APK nuevo',
    corto: 'instalar el APK nuevo',
    tono: 'cuidado',
    consejo: 'Tiene que instalar el APK nuevo encima (no pierde nada): el aviso le sale al abrir la app.',
  },
  reinstalar: {
    texto: 'Reinstalar',
    corto: 'reinstalar',
    tono: 'mal',
    consejo: 'Su APK ya no recibe mejoras: tiene que descargar Pradelo otra vez e instalarlo encima.',
  },
} satisfies Record<string, EstadoApp>
type IdEstadoApp = keyof typeof ESTADOS_APP
export const ORDEN_ESTADOS = Object.keys(ESTADOS_APP) as IdEstadoApp[]

/** Qué le falta para estar al día; sin valor, si no se sabe cuál es la última. */
export function estadoDeVersion(
  suya: VersionDeMiembro,
  vigente: VersionVigente | null,
): IdEstadoApp | undefined {
  const falta = queLeFalta(suya, vigente)
  if (falta === 'no-se') return undefined
  if (falta === 'instalar') return 'reinstalar'
  if (falta === 'actualizar') return 'codigo'
  const paquete = paqueteDe(suya)
  return paquete > 0 && paquete < vigente!.apk ? 'apk' : 'al-dia'
}

export interface Miembro {
  suya: VersionDeMiembro
  nombre: string
  estado?: IdEstadoApp
}

/** A quien más le falta, primero; de ellos, quien la abrió hace menos. */
export const miembrosDe = (todas: VersionDeMiembro[], vigente: VersionVigente | null): Miembro[] =>
  todas
    .map(suya => ({
      suya,
      nombre: nombreBonito(suya.persona) || 'Sin nombre',
      estado: estadoDeVersion(suya, vigente),
    }))
    .sort((uno, otro) => puesto(otro) - puesto(uno) || otro.suya.cuando - uno.suya.cuando)

const puesto = ({ estado }: Miembro) => (estado ? ORDEN_ESTADOS.indexOf(estado) : 0)

export const atrasado = ({ estado }: Miembro) => estado !== undefined && estado !== 'al-dia'

/** Cuántos llevan cada una, de la más nueva a la más vieja. */
export function porVersion(todas: VersionDeMiembro[]): [version: string, cuantos: number][] {
  const cuentas = new Map<string, number>()
  for (const { version } of todas) cuentas.set(version, (cuentas.get(version) ?? 0) + 1)
  return [...cuentas].sort(([una], [otra]) => compararVersiones(otra, una))
}

/** Lo que se pega en el chat del grupo. */
export const mensajeParaElGrupo = (faltan: Miembro[], version: string, enlace: string) =>
  [
    `*📲 Actualicemos Pradelo a la ${version}* 🙏`,
    '',
    ...faltan.map(({ nombre, estado }) => `• ${nombre} — ${ESTADOS_APP[estado!].corto}`),
    '',
    `Abre la app y toca «Actualizar» cuando te salga el aviso. Si te pide instalar, descárgala aquí e instálala encima (no pierdes nada): ${enlace}`,
    '',
    '¿Dudas? Pregúntale al asistente: está en Más.',
  ].join('\n')
