import { abrirInicioAutomatico } from './permisos.ts'

/** Lo que cada marca esconde en sus ajustes. Se busca por cómo se llama el teléfono; la primera que encaja, vale. */
const CONSEJOS: [marcas: RegExp, consejo: string][] = [
  [
    /xiaomi|redmi|poco/,
    'Ajustes → Aplicaciones → Pradelo: activa «Inicio automático», y en «Ahorro de batería» ponlo en «Sin restricciones». En Recientes, mantén pulsada la app y ponle el candado.',
  ],
  [
    /samsung/,
    'Ajustes → Batería → Límites de uso en segundo plano: saca a Pradelo de «Aplicaciones en suspensión» y de «Aplicaciones en suspensión profunda». Desactiva también «Poner en suspensión apps no usadas».',
  ],
  [
    /huawei|honor/,
    'Ajustes → Batería → Inicio de aplicaciones: pon Pradelo en «Gestión manual» y activa las tres opciones (inicio automático, inicio secundario y ejecución en segundo plano).',
  ],
  [
    /oppo|realme|oneplus/,
    'Ajustes → Batería → Uso de batería en segundo plano: pon Pradelo en «No optimizar», y activa «Permitir inicio automático».',
  ],
  [
    /vivo|iqoo/,
    'Ajustes → Batería → Consumo elevado en segundo plano: permite Pradelo, y actívalo en «Inicio automático».',
  ],
  [
    /infinix|tecno|itel/,
    'Ajustes → Batería → Protección de batería: saca a Pradelo. En el gestor del teléfono, actívalo en «Inicio automático» y ponle el candado en Recientes.',
  ],
]

export function consejoDeFabricante(fabricante: string): string | null {
  return CONSEJOS.find(([marcas]) => marcas.test(fabricante.toLowerCase()))?.[1] ?? null
}

/** Abre el ajuste de la marca y responde qué hacer en él, o cómo llegar si no se deja abrir. */
export async function abrirElDeLaMarca(fabricante: string): Promise<string> {
  if (await abrirInicioAutomatico()) return 'Busca Pradelo en la lista y actívalo.'
  return consejoDeFabricante(fabricante) ?? 'Busca «inicio automático» en los ajustes y activa Pradelo.'
}
