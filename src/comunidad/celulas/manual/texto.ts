import { type PuntoManual, SECCIONES_MANUAL, type SeccionManual, VERSION_MANUAL } from './secciones.ts'

/** Una sección para mandarla por mensaje, donde los asteriscos ponen la letra gruesa. `puesto` se cuenta desde 0. */
export function textoDeSeccion(
  { titulo, intro, puntos = [], numerados, cierre }: SeccionManual,
  puesto: number,
): string {
  const renglon = ({ titulo, texto, citas }: PuntoManual, i: number) =>
    [numerados ? `${i + 1}.` : '•', titulo && `*${titulo}.*`, texto, citas && `(${citas})`]
      .filter(Boolean)
      .join(' ')
  return [`📘 *${puesto + 1}. ${titulo}*`, intro, ...puntos.map(renglon), cierre].filter(Boolean).join('\n')
}

export const textoDelManual = () =>
  [
    `📘 *Manual de las Células Pradelas* (versión ${VERSION_MANUAL})`,
    ...SECCIONES_MANUAL.map(textoDeSeccion),
  ].join('\n\n')
