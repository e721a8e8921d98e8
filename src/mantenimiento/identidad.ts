import { Capacitor, registerPlugin } from '@capacitor/core'
import { horaDe } from '../shell/minutos.ts'

/** Qué versión de Pradelo corre aquí. Al publicar otra se cambia el nombre, y se cuenta en publico/version.json. */
export const nombreInstalado = '9.09'

/** El paquete de Android para el que se hizo este código. */
export const versionInstalada = 122

/** La compilación escribe aquí cuál es y cuándo se hizo (herramientas/sello.ts). */
const sello: { version?: string; fecha?: string } = JSON.parse(
  document.getElementById('version')?.textContent || '{}',
)

/** El nombre, el «commit» y la huella de lo compilado: «9.09-563fcad-1b2c3d». */
export const versionWeb = sello.version ?? 'local'

/** Cuándo se publicó, en milisegundos; 0 si no se sabe. */
export const fechaWeb = Date.parse(sello.fecha ?? '') || 0

const App = registerPlugin<{ getInfo(): Promise<{ build: string; version: string }> }>('App')
const paquete = async () => (Capacitor.isNativePlatform() ? App.getInfo().catch(() => null) : null)

/** El número del paquete que instaló Android. */
export async function codigoNativo(): Promise<number> {
  const numero = Number((await paquete())?.build)
  return numero > 0 ? numero : versionInstalada
}

/** El nombre de ese paquete, el que sale en los ajustes del teléfono. En el navegador no hay. */
export async function nombreNativo(): Promise<string | null> {
  return (await paquete())?.version || null
}

const MESES = 'ene. feb. mar. abr. may. jun. jul. ago. sept. oct. nov. dic.'.split(' ')

/** «26 oct., 02:22», quizá con el día de la semana delante. */
export function fechaCorta(momento: number, conDia = false): string {
  const fecha = new Date(momento)
  const dia = conDia ? `${fecha.toLocaleDateString('es-VE', { weekday: 'short' })} ` : ''
  return `${dia}${fecha.getDate()} ${MESES[fecha.getMonth()]}, ${horaDe(fecha)}`
}
