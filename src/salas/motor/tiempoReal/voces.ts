/** La voz que alguien anuncia: en qué sesión y con qué nombre; sin nombre, está en la sala pero no publica. */
export interface Anuncio {
  s: string
  t: string | null
}

const GRACIA_MS = 8000

export interface AvisosDeVoces {
  /** Anunció otra voz, repitió la misma o se fue. */
  alAnunciar(uid: string): void
  alEntrar(uid: string): void
  alSalir(uid: string): void
}

export type Voces = ReturnType<typeof seguirVoces>

/** Quién está en la sala y con qué voz, según lo que cada uno anuncia de sí. */
export function seguirVoces(yo: string, avisos: AvisosDeVoces) {
  const anuncios = new Map<string, Anuncio>()
  const salidas = new Map<string, ReturnType<typeof setTimeout>>()

  function anunciar(uid: string, voz: Anuncio) {
    clearTimeout(salidas.get(uid))
    salidas.delete(uid)
    const estaba = anuncios.has(uid)
    anuncios.set(uid, voz)
    if (!estaba) avisos.alEntrar(uid)
    avisos.alAnunciar(uid)
  }

  /** Quien pierde la red vuelve en seguida: sólo se fue si no dice nada en un rato. */
  function despedir(uid: string) {
    clearTimeout(salidas.get(uid))
    const salir = () => {
      salidas.delete(uid)
      anuncios.delete(uid)
      avisos.alAnunciar(uid)
      avisos.alSalir(uid)
    }
    salidas.set(uid, setTimeout(salir, GRACIA_MS))
  }

  function oirUna(uid: unknown, voz: unknown, terminada?: unknown) {
    if (typeof uid !== 'string' || !uid || uid === yo) return
    const { s, t } = Object(voz)
    if (typeof s === 'string') anunciar(uid, { s, t: typeof t === 'string' ? t : null })
    // La sesión que termina puede ser una que ya había cambiado por otra.
    else if (voz === null && anuncios.has(uid) && (!terminada || anuncios.get(uid)?.s === terminada))
      despedir(uid)
  }

  return {
    /** Un mensaje del enchufe; los que no son de voz no le dicen nada. */
    oir(mensaje: unknown) {
      const { vs, uid, v, s } = Object(mensaje)
      if (Array.isArray(vs)) for (const una of vs) oirUna(una?.uid, una?.v)
      else oirUna(uid, v, s)
    },
    /** Tras un rato sin oír al servidor: quien siga en la sala lo dirá otra vez; los demás se fueron. */
    pasarLista() {
      for (const uid of anuncios.keys()) despedir(uid)
    },
    de: (uid: string) => anuncios.get(uid),
    todas: () => [...anuncios.keys()],
    cerrar() {
      for (const salida of salidas.values()) clearTimeout(salida)
    },
  }
}
