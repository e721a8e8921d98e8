import { Capacitor } from '@capacitor/core'
import type { DatosLocales } from '../../documento/tipos.ts'
import { nube } from '../../nube/nube.ts'
import { avisarAlPortero } from '../../nube/portero.ts'
import { huboSesion } from '../../nube/sesion.ts'
import { recortar } from '../../shell/textos.ts'
import { telefonoDelNavegador } from '../buzon/telefono.ts'
import { leerParteDelDespertador } from '../despertador/parte.ts'
import { nombreInstalado, versionInstalada, versionWeb } from '../identidad.ts'

declare global {
  interface AlPortero {
    '/metricas/reporte': {
      pide: { id: string; texto: string; aparato: string; version: string; capturas: number }
    }
  }
}

export const MAX_CAPTURAS = 3

/**
 * Lo que alguien cuenta de un fallo, con las capturas que preparó `encoger`. Acaba cuando todo está guardado; si no se
 * pudo, falla.
 */
export async function avisarDeUnFallo(texto: string, capturas: string[], datos: DatosLocales) {
  const { bd, addDoc, collection, doc, setDoc } = await nube()
  const contado = texto.trim()
  const reporte = await addDoc(collection(bd, 'fallos'), {
    texto: recortar(contado, 2000),
    parte: recortar(parteTecnico(datos) + (await delDespertador()), 4000),
    cuando: Date.now(),
  })
  const enviadas = capturas.slice(0, MAX_CAPTURAS)
  avisarReporte({ id: reporte.id, texto: contado, capturas: enviadas.length })
  for (const [puesto, imagen] of enviadas.entries())
    await setDoc(doc(bd, 'fallos', reporte.id, 'capturas', `${puesto}`), { imagen }, { merge: true })
}

/** Lo que el teléfono sabe de sus alarmas, sin decir de qué son. */
async function delDespertador(): Promise<string> {
  const parte = await leerParteDelDespertador({ conNombres: false }).catch(() => null)
  return parte ? `\n\n— parte del despertador —\n${recortar(parte, 2500)}` : ''
}

/** Le dice al portero de quién es un reporte, para que se le pueda contestar. */
function avisarReporte({ id, texto, capturas }: { id: string; texto: string; capturas: number }) {
  const { modelo, android } = telefonoDelNavegador()
  const aparato = android ? `${modelo} · Android ${android}` : modelo || 'Navegador'
  const datos = { id, capturas, aparato, texto: recortar(texto, 600), version: versionWeb }
  avisarAlPortero('/metricas/reporte', datos, 'cuenta-si-hay')
}

/** Cuánto hay de cada cosa, y nunca qué dice. */
export function parteTecnico({ planes, rutina, tareas, notas }: DatosLocales): string {
  const cuantos = (lista?: unknown[]) => lista?.length ?? 0
  return [
    `Pradelo ${nombreInstalado} (código ${versionInstalada})`,
    `Plataforma: ${Capacitor.getPlatform()}`,
    `Navegador: ${navigator.userAgent}`,
    `Idioma: ${navigator.language}`,
    `Huso: ${Intl.DateTimeFormat().resolvedOptions().timeZone}`,
    `Cuenta en este móvil: ${huboSesion() ? 'sí' : 'no'}`,
    `Tiene: ${cuantos(planes)} plan(es), ${cuantos(rutina)} bloque(s), ${cuantos(tareas)} tarea(s), ${cuantos(notas)} nota(s)`,
  ].join('\n')
}
