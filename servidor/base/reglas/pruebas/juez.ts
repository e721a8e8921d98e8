import type { Datos } from '../../../tipos.ts'
import { leerReglas } from '../reglas.ts'
import { aCampos, aConsulta, type Intento } from './intentos.ts'
import { juezDeGoogle } from './juezDeGoogle.ts'

/** Pregunta si alguien (sin nadie, quien no tiene cuenta) puede hacer algo en un mundo de documentos. */
export type Juez = (quien: string | undefined, intento: Intento) => boolean | Promise<boolean>

export type Mundo = Record<string, Datos>

/** Juzga nuestro servidor; con `EMULADOR=127.0.0.1:8080`, el emulador de Google, y tiene que decir lo mismo. */
export function crearJuez(texto: string, mundo: Mundo): Juez {
  const { EMULADOR } = process.env
  return EMULADOR ? juezDeGoogle(EMULADOR, texto, mundo) : juezPropio(texto, mundo)
}

function juezPropio(texto: string, mundo: Mundo): Juez {
  const reglas = leerReglas(texto)
  const momento = Date.now() * 1000
  const antes = new Map(Object.entries(mundo).map(([ruta, datos]) => [ruta, aCampos(datos)]))
  const leer = (ruta: string) => antes.get(ruta)

  return (quien, intento) => {
    const comun = { credencial: quien === undefined ? null : { sub: quien }, momento, leer }
    if ('lee' in intento)
      return reglas.permite({ ...comun, operacion: 'get', ruta: intento.lee, antes: leer(intento.lee) })
    if ('busca' in intento)
      return reglas.permite({
        ...comun,
        operacion: 'list',
        ruta: intento.busca,
        consulta: aConsulta(intento),
      })

    const despues = new Map(antes)
    for (const { ruta, datos, parcial } of intento) {
      if (!datos) despues.delete(ruta)
      else despues.set(ruta, aCampos({ ...(parcial && mundo[ruta]), ...datos }, momento))
    }
    const consultados = new Set<string>()
    return intento.every(({ ruta, datos }) =>
      reglas.permite({
        ...comun,
        operacion: datos ? (antes.has(ruta) ? 'update' : 'create') : 'delete',
        ruta,
        antes: leer(ruta),
        despues: despues.get(ruta),
        leer: (otra, alFinal) => (alFinal ? despues : antes).get(otra),
        consultados,
      }),
    )
  }
}
