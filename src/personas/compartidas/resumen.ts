import { claveDeFecha, fechaEnPalabras } from '../../shell/fechas.ts'
import { cuantosCumplieron, type Participante } from './participantes.ts'
import { type AlarmaCompartida, cuandoBonito } from './registros.ts'

/** Cómo fue un día, para mandarlo al grupo por otro lado. */
export function resumenDelDia(
  alarma: AlarmaCompartida,
  participantes: Participante[],
  fecha: string,
  ahora = new Date(),
): string {
  const hoy = claveDeFecha(ahora)
  const lineas = participantes
    .filter(({ esta }) => esta)
    .map(({ nombre, estado, marcas: { cumplido, saltado, sono } }) => {
      const signo = cumplido ? '✅' : saltado ? '⏭' : fecha < hoy && estado === 'no' ? '❌' : '⏳'
      return `${signo} ${nombre}${sono ? ' · 🔔 le sonó' : ''}`
    })
  return [
    `*${alarma.icono} ${alarma.titulo}* — ${cuandoBonito(alarma)}`,
    `_${fechaEnPalabras(fecha)}_`,
    '',
    ...lineas,
    '',
    `${cuantosCumplieron(alarma, participantes, false)}. ¡Ánimo, hermanos! 🙏`,
  ].join('\n')
}
