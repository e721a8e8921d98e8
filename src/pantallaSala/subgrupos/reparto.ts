/** Cómo se parte una sala: de 2 a 5 grupos, mejor de 2 a 5 personas. */
const GRUPOS_MIN = 2
const POR_GRUPO_MIN = 2
const POR_GRUPO_MAX = 5
const LETRAS = ['A', 'B', 'C', 'D', 'E']

export const PERSONAS_MIN = GRUPOS_MIN * POR_GRUPO_MIN
/** Con más no hay forma de que ninguno pase de cinco. */
export const PERSONAS_MAX = LETRAS.length * POR_GRUPO_MAX

/** En cuántos se parte esa gente para que nadie esté ni solo ni en un grupo grande; ninguno si no llegan. */
export function gruposParejos(personas: number): number | undefined {
  if (personas < PERSONAS_MIN) return undefined
  return Math.min(LETRAS.length, Math.max(GRUPOS_MIN, Math.ceil(personas / POR_GRUPO_MAX)))
}

/** En cuántos se puede partir. */
export const opcionesDeGrupos = (personas: number): number[] =>
  LETRAS.map((_, i) => i + 1).filter(k => k >= GRUPOS_MIN && k * POR_GRUPO_MIN <= personas)

/** Las letras en uso: las que se pidieron, mientras la gente dé para tantas. */
export function letrasDe(personas: number, pedidos?: number): string[] {
  const vale = pedidos !== undefined && opcionesDeGrupos(personas).includes(pedidos)
  return LETRAS.slice(0, vale ? pedidos : (gruposParejos(personas) ?? GRUPOS_MIN))
}

/** En qué letra está cada uno. */
export type Sitios = Readonly<Record<string, string>>

export function repartirAlAzar(
  uids: readonly string[],
  letras: readonly string[],
  azar = Math.random,
): Sitios {
  const mezclados = [...uids]
  for (let m = mezclados.length - 1; m > 0; m--) {
    const otro = Math.floor(azar() * (m + 1))
    const suyo = mezclados[m]
    mezclados[m] = mezclados[otro]
    mezclados[otro] = suyo
  }
  return Object.fromEntries(mezclados.map((uid, i) => [uid, letras[i % letras.length]]))
}

/** Los grupos como están puestos, vacíos también. Ni quien se fue ni una letra que ya no se usa cuentan. */
export const gruposDe = (uids: readonly string[], letras: readonly string[], sitios: Sitios) =>
  letras.map(letra => ({ letra, miembros: uids.filter(uid => sitios[uid] === letra) }))

export type Grupo = ReturnType<typeof gruposDe>[number]

export const conGente = (grupos: Grupo[]) => grupos.filter(({ miembros }) => miembros.length > 0)

/** Lo que conviene mirar antes de mandarlos. */
export function avisosDeGrupos(grupos: Grupo[]): string[] {
  const deCadaUno = grupos.flatMap(({ letra, miembros: { length: cuantos } }) => {
    if (cuantos === 1) return [`El grupo ${letra} tiene una sola persona.`]
    return cuantos > POR_GRUPO_MAX ? [`El grupo ${letra} tiene ${cuantos}: pasa de ${POR_GRUPO_MAX}.`] : []
  })
  return conGente(grupos).length < GRUPOS_MIN
    ? ['Hace falta gente en al menos 2 grupos.', ...deCadaUno]
    : deCadaUno
}

const MINUTOS_MAX = 60

/** Los minutos escritos a mano, si ya valen. */
export function minutosDe(escrito: string): number | undefined {
  const minutos = escrito.trim() === '' ? NaN : Math.round(Number(escrito))
  return minutos >= 1 && minutos <= MINUTOS_MAX ? minutos : undefined
}

/** Al dejar de escribir, lo más cercano que valga; vacío si no era un número. */
export function minutosPosibles(escrito: string): string {
  const minutos = Math.round(Number(escrito))
  return escrito.trim() === '' || Number.isNaN(minutos)
    ? ''
    : `${Math.min(MINUTOS_MAX, Math.max(1, minutos))}`
}
