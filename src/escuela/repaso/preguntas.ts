import { cargarModulo, moduloDe } from '../contenido/cargar.ts'
import type { PreguntaEscuela } from '../contenido/formas.ts'

export interface PreguntaDelRepaso {
  /** «2.4#1». */
  clave: string
  leccion: string
  pregunta: PreguntaEscuela
}

/** Las de esas claves, en su orden. Falta la que ya no está, y la del módulo que no llegó: si no llega ninguno, falla. */
export async function traerPreguntas(claves: string[]): Promise<PreguntaDelRepaso[]> {
  const modulos = [...new Set(claves.map(moduloDe))].map(n => cargarModulo(String(n)))
  const llegadas = await Promise.allSettled(modulos)
  const lecciones = llegadas.flatMap(carga => (carga.status === 'fulfilled' ? carga.value.lecciones : []))
  const halladas = claves.flatMap(clave => {
    const [leccion, i] = clave.split('#')
    const pregunta = lecciones.find(({ id }) => id === leccion)?.preguntas[Number(i)]
    return pregunta ? [{ clave, leccion, pregunta }] : []
  })
  if (halladas.length === 0) await Promise.all(modulos)
  return halladas
}
