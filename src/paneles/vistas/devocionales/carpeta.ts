const ESPERA_MS = 15_000

/** Algo de la carpeta de un día. */
export async function traerDeLaCarpeta(direccion: string): Promise<Response> {
  const respuesta = await fetch(direccion, { signal: AbortSignal.timeout(ESPERA_MS) })
  if (!respuesta.ok) throw new Error(`portero-${respuesta.status}`)
  return respuesta
}
