/*
 * Answers whether someone may make an attempt, by evaluating the rules over documents held in
 * memory or by handing the question to the emulator. The rules and the starting documents are
 * prepared once per judge, and questions never change them. A batch is first applied to a copy,
 * and then each of its writes is judged against both states.
 */
import { leerReglas } from '../reglas.ts'
import { aCampos, aConsulta, type Escritura, type Intento } from './intentos.ts'
import { juezDeGoogle } from './juezDeGoogle.ts'

/** Dice si se permite algo a alguien; '' es quien no tiene cuenta. */
export type Juez = (quien: string, intento: Intento) => boolean | Promise<boolean>

/**
 * Quien juzga con unas reglas en un mundo de pocos documentos: nuestro servidor o, con
 * `EMULADOR=127.0.0.1:8080`, el emulador de Google, que tiene que decir lo mismo.
 */
export function crearJuez(reglas: string, mundo: Escritura[], pasosDeMenos?: number): Juez {
  const { EMULADOR } = process.env
  return EMULADOR ? juezDeGoogle(EMULADOR, reglas, mundo) : juezPropio(reglas, mundo, pasosDeMenos)
}

function juezPropio(texto: string, mundo: Escritura[], pasosDeMenos?: number): Juez {
  const reglas = leerReglas(texto, pasosDeMenos)
  // Milliseconds become microseconds. It is fixed here, so every question to this judge has the
  // same time.
  const momento = Date.now() * 1000
  // The unconverted data is kept too, because a partial write is merged before conversion.
  const datosDe = new Map(mundo.map(({ ruta, datos }) => [ruta, datos]))
  const antes = new Map(mundo.map(({ ruta, datos }) => [ruta, aCampos(datos)]))
  const leer = (ruta: string) => antes.get(ruta)

  return (quien, intento) => {
    const comun = { credencial: quien ? { sub: quien } : null, momento, leer }
    if ('lee' in intento)
      return reglas.permite({ ...comun, operacion: 'get', ruta: intento.lee, antes: leer(intento.lee) })
    if ('busca' in intento) {
      const consulta = aConsulta(intento)
      return reglas.permite({ ...comun, operacion: 'list', ruta: intento.busca, consulta })
    }

    // The whole batch is applied before judging, so the rule for the first write can already see
    // the last one.
    const despues = new Map(antes)
    for (const { ruta, datos, parcial } of intento) {
      if (datos) despues.set(ruta, aCampos({ ...(parcial && datosDe.get(ruta)), ...datos }, momento))
      else despues.delete(ruta)
    }
    // Shared by the whole batch, so the documents consulted add up across its writes.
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
