/** Quién depende de cada documento, para avisarle si cambia. */
export function crearDependencias<Quien>() {
  const dependientes = new Map<string, Set<Quien>>()
  const rutasDe = new Map<Quien, Set<string>>()

  return {
    anotar(quien: Quien, ruta: string) {
      dependientes.set(ruta, (dependientes.get(ruta) ?? new Set()).add(quien))
      rutasDe.set(quien, (rutasDe.get(quien) ?? new Set()).add(ruta))
    },

    olvidar(quien: Quien) {
      for (const ruta of rutasDe.get(quien) ?? []) {
        const otros = dependientes.get(ruta)
        otros?.delete(quien)
        if (!otros?.size) dependientes.delete(ruta)
      }
      rutasDe.delete(quien)
    },

    de(rutas: Iterable<string>): Set<Quien> {
      const todos = new Set<Quien>()
      for (const ruta of rutas) for (const quien of dependientes.get(ruta) ?? []) todos.add(quien)
      return todos
    },
  }
}
