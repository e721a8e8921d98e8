/** Corre en la página, tras `ponerTelefono`: un teléfono que graba, y lo grabado es siempre ese archivo. */
export function ponerGrabadora({ base64, segundos }: { base64: string; segundos: number }) {
  interface Una {
    ruta: string
    nombre: string
    fecha: number
    bytes: number
    segundos: number
  }
  const { responde } = (
    globalThis as unknown as { telefono: { responde: Record<string, (datos: never) => unknown> } }
  ).telefono
  // `atob` yields one character per byte, so its length is the file size and the offsets below
  // count bytes.
  const sonido = atob(base64)
  let lista: Una[] = []
  let desde: number | undefined

  Object.assign(responde, {
    'Sala.grabaciones': () => ({ lista, grabando: desde !== undefined, desde }),
    'Sala.grabar'({ activo, nombre }: { activo: boolean; nombre: string }) {
      if (activo) {
        desde = Date.now()
        return { desde }
      }
      // Stopping when nothing is being recorded adds no file.
      if (desde === undefined) return {}
      // Splits the UTC start time: 2026-03-09T06:05 gives a name ending in
      // `_2026-03-09_06-05.aac`, with no colon in it.
      const [, dia, hora, minuto] = /^(.+)T(..):(..)/.exec(new Date(desde).toISOString())!
      const ruta = `/grabaciones/${lista.length}.aac`
      const una = {
        ruta,
        nombre: `${nombre}_${dia}_${hora}-${minuto}.aac`,
        fecha: desde,
        bytes: sonido.length,
        segundos,
      }
      // Newest first, in a new array, so lists already handed out don't change.
      lista = [una, ...lista]
      desde = undefined
      return una
    },
    'Sala.borrarGrabacion'({ ruta }: Una) {
      lista = lista.filter(una => una.ruta !== ruta)
    },
    'Filesystem.readFile': ({
      offset = 0,
      length = sonido.length,
    }: {
      /**
       * Lets the file be read in pieces; an offset at or past the end gives empty data.
       */
      offset?: number
      length?: number
    }) => ({
      data: btoa(sonido.slice(offset, offset + length)),
    }),
  })
}
