export type TipoActividad =
  'resalto' | 'gusta' | 'insignia' | 'racha' | 'plan' | 'comunidad' | 'devocional' | 'testimonio'

/** Si la persona quiere que sus hermanos vean lo de esa clase. */
export const comparte = (_tipo: TipoActividad) => true

/** Cuenta a los hermanos algo que acaba de hacer, una sola vez por clave. Sin cuenta, o si falla, no hace nada. */
export async function publicarActividad(
  _tipo: TipoActividad,
  _clave: string,
  _campos: Record<string, string | number | undefined>,
) {}

/** Retira lo que había contado de esos versículos subrayados. */
export async function retirarResaltosDe(_cod: string, _cap: number, _versos: readonly number[]) {}

export function publicarAvancePlan(_plan: string, _dia: number, _total: number) {}
