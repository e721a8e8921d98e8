import type { PlanDisciplina, RegistroPlan } from '../../documento/tipos.ts'

/** Lo que se contesta, a falta del momento en que se guarda. */
export type Repaso = Omit<RegistroPlan, 'repasado'>

/** Un plan que se repasa punto por punto. */
export function repasoDePuntos({ debilidades }: PlanDisciplina, puntos: Record<string, boolean>): Repaso {
  return { puntos, ...batalla(debilidades, id => puntos[id] === false) }
}

/** Un plan que se repasa con una sola pregunta. Quien cayó puede no decir dónde. */
export function repasoDeSantidad(
  { puntos, debilidades }: PlanDisciplina,
  caida: { donde: string[]; arrepentido: boolean } | null,
): Repaso {
  const caidas = caida?.donde ?? []
  const noSeSabe = caida !== null && caidas.length === 0
  return {
    puntos: Object.fromEntries(puntos.map(({ id }) => [id, !caidas.includes(id)])),
    caidas,
    restaurado: caida?.arrepentido ?? false,
    ...(caida && { cayo: true }),
    ...(!noSeSabe && batalla(debilidades, id => caidas.includes(id))),
  }
}

function batalla(debilidades: string[], cayo: (punto: string) => boolean) {
  return debilidades.length > 0 ? { vencioSuDebilidad: !debilidades.some(cayo) } : {}
}

/** «Oré por alguien que me hizo daño.» → «oré por alguien que me hizo daño», para decirlo dentro de otra frase. */
export function enFrase(punto: string): string {
  return punto.charAt(0).toLowerCase() + punto.slice(1).replace(/\.$/, '')
}

/** A la hora del repaso, en la página y en el teléfono. Sin planes no dice cuál es. */
export function textoDeRecordar(planes: Pick<PlanDisciplina, 'nombre'>[]) {
  const [plan, ...otros] = planes
  const cual = plan && `«${plan.nombre}»${otros.length > 0 ? ` y ${otros.length} más` : ''}`
  return {
    titulo: 'Es la hora de tu repaso',
    cuerpo: cual ? `¿Cómo te fue hoy con ${cual}?` : '¿Cómo te fue hoy?',
    cual,
  }
}
