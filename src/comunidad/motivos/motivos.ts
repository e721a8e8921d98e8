import { escuchar, nube } from '../../nube/nube.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { recortar } from '../../shell/textos.ts'

/** Por qué se ora en la reunión de ese día. Falla si no se pudo preguntar: no saberlos no es que no haya. */
export function escucharMotivos(
  com: IdComunidad,
  fecha: string,
  avisar: (motivos: string[]) => void,
  fallar: (error: unknown) => void,
): () => void {
  return escuchar(
    ({ bd, doc, onSnapshot }) =>
      onSnapshot(
        doc(bd, 'comunidad', com, 'motivos', fecha),
        dia => avisar(leerMotivos(dia.get('lista'))),
        fallar,
      ),
    fallar,
  )
}

export function leerMotivos(lista: unknown): string[] {
  if (!Array.isArray(lista)) return []
  return lista
    .map(uno => (typeof uno?.texto === 'string' ? uno.texto : ''))
    .filter(texto => texto.trim())
    .map(texto => recortar(texto, 300))
}

export async function guardarMotivos(com: IdComunidad, fecha: string, motivos: string[]) {
  const { bd, doc, escribirAhora } = await nube()
  const dia = doc(bd, 'comunidad', com, 'motivos', fecha)
  const lista = motivos.map(texto => ({ texto: recortar(texto, 300) }))
  await escribirAhora(dia, transaccion => transaccion.set(dia, { lista, actualizado: Date.now() }))
}

/** Uno por línea, sin el número, la raya o el punto con que se suele empezar cada una. */
export function separarMotivos(escrito: string): string[] {
  return escrito
    .split('\n')
    .map(linea => linea.replace(/^\s*(\d+\s*[.)-]|[-•*])\s*/, '').trim())
    .filter(Boolean)
}
