import { semanaDe } from '../../shell/fechas.ts'
import type { AnimoSemanal, Celula, Valor } from './registros.ts'

/** Lo que se puede contestar cada semana, en el orden en que se ofrece. */
export const CARAS: { valor: Valor; cara: string; texto: string }[] = [
  { valor: 3, cara: '😊', texto: 'Bien' },
  { valor: 2, cara: '😐', texto: 'Más o menos' },
  { valor: 1, cara: '😔', texto: 'Difícil' },
]
export const caraDe = (valor: Valor) => CARAS.find(cara => cara.valor === valor)!

/** A los tantos días sin entrar, a uno se le echa de menos. */
export const DIAS_SIN_ENTRAR = 10
const DIA_MS = 86_400_000

/** «2026-W01» viene detrás de «2025-W52». */
export function semanaAnterior(semana: string): string {
  const [anio, numero] = semana.split('-W').map(Number)
  // El 4 de enero es siempre de la primera semana.
  return semanaDe(new Date(anio, 0, 4 + (numero - 2) * 7))
}

export interface AlertaCelula {
  uid: string
  nombre: string
  motivo: 'triste' | 'ausente'
  /** Lo que se le dice al líder. */
  detalle: string
}

/** A quién conviene llamar, en el orden en que están en la célula. Del líder no se avisa a nadie. */
export function alertasDe(celula: Celula, animos: AnimoSemanal[], ahora = Date.now()): AlertaCelula[] {
  const deEsta = semanaDe(new Date(ahora))
  return celula.miembros.flatMap(uid => {
    if (uid === celula.lider) return []
    const { historial = [], visto = 0 } = animos.find(animo => animo.uid === uid) ?? {}
    const alerta = (motivo: AlertaCelula['motivo'], detalle: string) => [
      { uid, nombre: celula.nombres[uid] || 'Un hermano', motivo, detalle },
    ]

    const ultima = ultimaDificil(historial)
    if (ultima === deEsta || ultima === semanaAnterior(deEsta))
      return alerta('triste', 'Dos semanas seguidas marcó que está pasando un momento difícil.')

    const dias = Math.floor((ahora - (visto || llegada(celula, uid))) / DIA_MS)
    if (dias < DIAS_SIN_ENTRAR) return []
    return alerta(
      'ausente',
      visto
        ? `Lleva ${dias} días sin entrar a la app.`
        : 'No ha entrado a la app desde que está en la célula.',
    )
  })
}

/** Los mismos, en el orden en que conviene llamarlos: antes quien lo está pasando mal que quien falta. */
export function porUrgencia(celula: Celula, animos: AnimoSemanal[], ahora?: number): AlertaCelula[] {
  const alertas = alertasDe(celula, animos, ahora)
  return [
    ...alertas.filter(({ motivo }) => motivo === 'triste'),
    ...alertas.filter(({ motivo }) => motivo !== 'triste'),
  ]
}

/** La última semana contestada, si ella y la de antes fueron difíciles. */
export function ultimaDificil(historial: AnimoSemanal['historial']): string | undefined {
  const [previa, ultima] = [...historial].sort((una, otra) => (una.s < otra.s ? -1 : 1)).slice(-2)
  const seguidas = ultima && previa.s === semanaAnterior(ultima.s)
  return seguidas && ultima.v === 1 && previa.v === 1 ? ultima.s : undefined
}

const llegada = ({ desde, creada }: Celula, uid: string) => desde[uid] ?? creada

/** Al contestar otra vez la misma semana vale lo último. */
export function conRespuesta(antes: AnimoSemanal, valor: Valor, ahora = new Date()): AnimoSemanal {
  const semana = semanaDe(ahora)
  const otras = antes.historial.filter(({ s }) => s !== semana)
  return { ...antes, semana, valor, historial: [...otras, { s: semana, v: valor }], visto: ahora.getTime() }
}

/** Cuándo entró: «entró hoy», «hace 3 d», «no ha entrado». */
export function entroHace(visto: number, ahora = Date.now()): string {
  if (!visto) return 'no ha entrado'
  const dias = Math.floor((ahora - visto) / DIA_MS)
  return dias < 1 ? 'entró hoy' : `hace ${dias} ${dias === 1 ? 'día' : 'días'}`
}
