type Objeto = Record<string, unknown>

/** Lo que cambió en una lista: qué entradas se fueron y cuáles llegaron, con su sitio. */
interface CambioDeLista {
  sin: string[]
  con: [sitio: number, entrada: unknown][]
}

/** Ningún campo se llama así: lo que lo lleva es el cambio de una lista. */
const LISTA = '[]'

/** Cómo se cuenta un cambio a quien lo va a escribir. */
interface Manera {
  /** Lo que va donde algo ya no está. */
  quitar: unknown
  /** Lo que va de una lista que cambió; si no se dice, entera. */
  deLista?: (antes: unknown[], ahora: unknown[]) => unknown
}

/** Lo que hay que escribir sobre un objeto para que quede como otro. Nada, si dicen lo mismo. */
export function cambiosEntre(antes: object, ahora: object, manera: Manera): Objeto | undefined {
  const [viejo, nuevo] = [antes as Objeto, ahora as Objeto]
  const cambios: Objeto = {}
  for (const clave in nuevo) {
    const [tenia, tiene] = [viejo[clave], nuevo[clave]]
    if (tiene === tenia || tiene === undefined) continue
    if (esObjeto(tiene) && esObjeto(tenia)) {
      const dentro = cambiosEntre(tenia, tiene, manera)
      if (dentro) cambios[clave] = dentro
    } else if (!dicenLoMismo(tenia, tiene)) {
      const dosListas = Array.isArray(tenia) && Array.isArray(tiene)
      cambios[clave] = dosListas && manera.deLista ? manera.deLista(tenia, tiene) : tiene
    }
  }
  for (const clave in viejo) {
    if (nuevo[clave] === undefined && viejo[clave] !== undefined) cambios[clave] = manera.quitar
  }
  for (const _ in cambios) return cambios
}

/** Sin mirar el orden de los campos, que la base no guarda. */
export function dicenLoMismo(uno: unknown, otro: unknown): boolean {
  if (uno === otro) return true
  if (Array.isArray(uno) && Array.isArray(otro))
    return uno.length === otro.length && uno.every((valor, i) => dicenLoMismo(valor, otro[i]))
  return esObjeto(uno) && esObjeto(otro) && !cambiosEntre(uno, otro, { quitar: null })
}

/**
 * Lo que cambió, como «merge patch» (RFC 7396): `null` en lo que se quitó. También de una lista va sólo lo que cambió:
 * quien ha subrayado miles de versículos no los escribe todos con cada uno. Aplicarlo dos veces es como una.
 */
export function parcheEntre(antes: object, ahora: object): Objeto {
  return cambiosEntre(antes, ahora, { quitar: null, deLista: parcheDeLista }) ?? {}
}

/** Lo que el parche no toca sigue siendo lo mismo, no una copia. */
export function conParche<T extends object>(antes: T, parche: object): T {
  const nuevo = { ...antes } as Objeto
  for (const [clave, valor] of Object.entries(parche)) {
    const anterior = nuevo[clave]
    if (valor === null) delete nuevo[clave]
    else if (!esObjeto(valor)) nuevo[clave] = valor
    else if (LISTA in valor)
      nuevo[clave] = conCambio(Array.isArray(anterior) ? anterior : [], valor[LISTA] as CambioDeLista)
    else nuevo[clave] = conParche(esObjeto(anterior) ? anterior : {}, valor)
  }
  return nuevo as T
}

/** La lista entera, si es corta o si lo que cambió no basta para rehacerla igual. */
function parcheDeLista(antes: unknown[], ahora: unknown[]): unknown {
  if (ahora.length < 20) return ahora
  const [estaban, siguen] = [new Set(antes), new Set(ahora)]
  const cambio: CambioDeLista = { sin: [], con: [] }
  for (const entrada of antes) if (!siguen.has(entrada)) cambio.sin.push(nombreDe(entrada))
  for (const [i, entrada] of ahora.entries()) if (!estaban.has(entrada)) cambio.con.push([i, entrada])
  const rehecha = conCambio(antes, cambio)
  const igual = rehecha.length === ahora.length && rehecha.every((entrada, i) => entrada === ahora[i])
  return igual ? { [LISTA]: cambio } : ahora
}

function conCambio(antes: unknown[], { sin, con }: CambioDeLista): unknown[] {
  const fuera = new Set([...sin, ...con.map(([, entrada]) => nombreDe(entrada))])
  const lista = antes.filter(entrada => !fuera.has(nombreDe(entrada)))
  for (const [sitio, entrada] of con) lista.splice(sitio, 0, entrada)
  return lista
}

/** Lo que distingue a una entrada de las otras de su lista: su id o, si es una marca de la Biblia, su versículo. */
function nombreDe(entrada: unknown): string {
  if (!esObjeto(entrada)) return `${entrada}`
  const { id, cod, cap, v } = entrada
  return `${id ?? `${cod} ${cap}:${v}`}`
}

/** Unos octetos o una fecha también son objetos, pero valen enteros. */
function esObjeto(valor: unknown): valor is Objeto {
  return typeof valor === 'object' && valor !== null && Object.getPrototypeOf(valor) === Object.prototype
}
