type Objeto = Record<string, unknown>

/** Lo que cambió en una lista: qué entradas se fueron y cuáles llegaron, con su sitio. */
interface CambioDeLista {
  sin: string[]
  con: [sitio: number, entrada: unknown][]
}

/** Ningún campo se llama así: lo que lo lleva es el cambio de una lista. */
const LISTA = '[]'

/**
 * Lo que cambió de un objeto a otro, como «merge patch» (RFC 7396): de lo que está dentro, sólo lo que ya no es lo
 * mismo; y `null` en lo que se quitó. También de una lista va sólo lo que cambió: quien ha subrayado miles de
 * versículos no los escribe todos con cada uno. Aplicarlo dos veces es como una.
 */
export function parcheEntre(antes: object, ahora: object): Objeto {
  const [viejo, nuevo] = [antes as Objeto, ahora as Objeto]
  const parche: Objeto = {}
  for (const clave in nuevo) {
    const valor = nuevo[clave]
    if (valor === viejo[clave]) continue
    const anterior = viejo[clave]
    if (esObjeto(valor) && esObjeto(anterior)) parche[clave] = parcheEntre(anterior, valor)
    else if (Array.isArray(valor) && Array.isArray(anterior)) parche[clave] = parcheDeLista(anterior, valor)
    else parche[clave] = valor ?? null
  }
  for (const clave in viejo) if (!(clave in nuevo)) parche[clave] = null
  return parche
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

function esObjeto(valor: unknown): valor is Objeto {
  return typeof valor === 'object' && valor !== null && !Array.isArray(valor)
}
