import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'

/** Marca «También en el reloj del móvil» lo que se llame así. Responde cuántas cosas faltaban por marcar. */
export function marcarEnReloj(nombres: string[]): number {
  const buscados = nombres.map(nombre => nombre.trim())
  const falta = ({ nombre, hora, enReloj }: { nombre: string; hora: string | null; enReloj?: boolean }) =>
    hora !== null && !enReloj && buscados.includes(nombre.trim())
  const { rutina, tareas } = leerDocumento()
  const cuantas = [...rutina, ...tareas].filter(falta).length
  if (cuantas > 0)
    cambiarDocumento(datos => ({
      ...datos,
      rutina: datos.rutina.map(bloque => (falta(bloque) ? { ...bloque, enReloj: true } : bloque)),
      tareas: datos.tareas.map(tarea => (falta(tarea) ? { ...tarea, enReloj: true } : tarea)),
    }))
  return cuantas
}
