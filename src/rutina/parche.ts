type Objeto = Record<string, unknown>

/**
 * Lo que cambió de un objeto a otro, como «merge patch» (RFC 7396): de lo que está dentro, sólo lo que ya no es lo
 * mismo; las listas, enteras; y `null` en lo que se quitó.
 */
export function parcheEntre(antes: object, ahora: object): Objeto {
  const [viejo, nuevo] = [antes as Objeto, ahora as Objeto]
  const parche: Objeto = {}
  for (const clave in nuevo) {
    const valor = nuevo[clave]
    if (valor === viejo[clave]) continue
    parche[clave] =
      esObjeto(valor) && esObjeto(viejo[clave]) ? parcheEntre(viejo[clave], valor) : (valor ?? null)
  }
  for (const clave in viejo) if (!(clave in nuevo)) parche[clave] = null
  return parche
}

/** Lo que el parche no toca sigue siendo lo mismo, no una copia. */
export function conParche<T extends object>(antes: T, parche: object): T {
  const nuevo = { ...antes } as Objeto
  for (const [clave, valor] of Object.entries(parche)) {
    if (valor === null) delete nuevo[clave]
    else nuevo[clave] = esObjeto(valor) ? conParche(esObjeto(nuevo[clave]) ? nuevo[clave] : {}, valor) : valor
  }
  return nuevo as T
}

function esObjeto(valor: unknown): valor is Objeto {
  return typeof valor === 'object' && valor !== null && !Array.isArray(valor)
}
