import { estadoDespertador } from '../../rutina/alarmas/despertador.ts'

export interface DatosTelefono {
  marca: string
  modelo: string
  android: string
}

/** Qué teléfono es éste; vacío lo que no se sabe. En la aplicación lo dice Android; en el navegador, cómo se presenta. */
export async function miTelefono(): Promise<DatosTelefono> {
  const estado = (await estadoDespertador().catch(() => null)) as Record<string, unknown> | null
  if (!estado) return telefonoDelNavegador()
  const { fabricante = '', modelo = '', android = '' } = estado
  return { marca: `${fabricante}`, modelo: `${modelo}`, android: `${android}` }
}

export function telefonoDelNavegador(agente = navigator.userAgent): DatosTelefono {
  const [, android, modelo] = /Android (\d+)[^;]*; ([^;)]+?)(?: Build|\))/.exec(agente) ?? []
  if (modelo) return { marca: '', modelo: modelo.trim(), android }
  return {
    marca: /iPhone|iPad/.test(agente) ? 'Apple' : '',
    modelo: agente.includes('iPhone') ? 'iPhone' : '',
    android: '',
  }
}
