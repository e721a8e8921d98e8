import { elegirFecha, type Formulario } from '../editor/formulario.ts'
import { interpretarAlarma } from './interpretar.ts'

/** El editor con lo que se entendió de la frase, y eso mismo dicho en corto. Si no se entendió nada, es el nombre. */
export function aplicarDictado(
  formulario: Formulario,
  frase: string,
  ahora = new Date(),
): {
  formulario: Formulario
  entendido?: string
  /** No hace falta mirarla antes de guardarla. */
  completa?: boolean
} {
  const { nombre, hora, fecha, repeticion, dias, diaDelMes, categoria, enDuda, resumen } = interpretarAlarma(
    frase,
    ahora,
  )
  if (!repeticion) return { formulario: { ...formulario, nombre: frase.trim() } }
  const enSuDia = fecha ? elegirFecha(formulario, fecha) : formulario
  return {
    formulario: {
      ...enSuDia,
      nombre,
      ...(hora && { conHora: true, hora }),
      repite: repeticion,
      dias: dias ?? enSuDia.dias,
      diaDelMes,
      conFin: false,
      categoria: categoria ?? enSuDia.categoria,
    },
    entendido: [`«${nombre}»`, ...resumen].join(', '),
    completa: hora !== undefined && !enDuda,
  }
}
