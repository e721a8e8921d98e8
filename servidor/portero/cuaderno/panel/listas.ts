/*
 * Reads four hand-written JSON lists from the data folder and shapes each with its own form. The
 * forms are built once from small shared fields, and leerListas runs the four reads at the same
 * time. A list that isn't there comes back undefined; one that can't be read or parsed does too,
 * but its name goes into ilegibles, so the two cases can be told apart.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type {
  Contenido,
  DatosPanel,
  Herramientas,
  ListaDelDueno,
  Ruta,
  Suscripciones,
} from '../../../../src/mantenimiento/metricas/datosPanel.ts'
import { claveDeFecha, fechaDeClave } from '../../../../src/shell/fechas.ts'
import {
  type Campo,
  type Forma,
  forma,
  numero,
  numeroSiHay,
  texto,
  textoSiHay,
  textos,
  unoDe,
} from '../../../../src/shell/forma.ts'
import { oNinguno, registro, registroSiHay, registros } from '../../../../src/shell/formaDeDentro.ts'

/** Las escribe a mano quien lleva la aplicación: lo que falte o no sea de su clase se lee vacío. */

const breve = texto(200)
const largo = texto(2000)
/** Un día que existe, escrito `2027-01-05`. */
const diaSiHay: Campo<string | undefined> = {
  ...textoSiHay(10),
  // Goes to a date and back and keeps the value only if it returns unchanged: 2027-02-30 is no
  // real day, so it is read as undefined.
  leer: valor => (valor && claveDeFecha(fechaDeClave(`${valor}`)) === valor ? valor : undefined),
}
/**
 * What diaSiHay rejects becomes an empty string here, so the field is still text.
 */
const dia: Campo<string> = { ...texto(10), leer: valor => diaSiHay.leer(valor) ?? '' }
const muchos = 1000
const conPapel = registros(muchos, forma({ nombre: breve, papel: largo }))
/**
 * Looks at the record once read, where a missing text is already empty and so counts as not having
 * it.
 */
const siTiene = (campo: string) => (leido: object) => Boolean((leido as Record<string, unknown>)[campo])

const RUTA: Forma<Ruta> = forma({
  items: registros(
    muchos,
    forma({
      titulo: breve,
      categoria: breve,
      estado: unoDe('pendiente', 'en-curso', 'hecho', 'descartado'),
      pedido: dia,
      hecho: diaSiHay,
      falta: textoSiHay(2000),
      detalle: largo,
    }),
  ),
})

/**
 * Inside semana1, dia is free text, not a checked date like the dia of piezas.
 */
const CONTENIDO: Forma<Contenido> = forma({
  piezas: registros(
    muchos,
    forma({
      dia,
      tipo: unoDe('video', 'animo', 'devocional'),
      estado: unoDe('idea', 'guion', 'produccion', 'publicado'),
      titulo: breve,
      nota: largo,
    }),
  ),
  meses: registros(muchos, forma({ mes: texto(7), serie: breve, centro: largo })),
  matriz: registroSiHay(
    forma({ nombre: breve, objetivo: largo, que: largo, desde: breve, productos: conPapel }),
    siTiene('nombre'),
  ),
  serie: registroSiHay(
    forma({
      titulo: breve,
      aprobada: dia,
      formato: largo,
      audios: largo,
      familia: conPapel,
      donde: largo,
      temas: registros(muchos, forma({ n: numero, tema: breve, estado: breve, hoy: largo })),
      semana1: registros(muchos, forma({ dia: breve, titulo: breve, final: largo })),
    }),
    siTiene('titulo'),
  ),
  costes: registro(
    forma({
      revisado: dia,
      escenarios: registros(muchos, forma({ nombre: breve, usdMes: numero, da: largo })),
      planB: textos(muchos, 2000),
      vigilar: largo,
    }),
  ),
})

/**
 * coste and precio are free text, unlike usdMes in the costs above, so they can't be added up.
 */
const HERRAMIENTAS: Forma<Herramientas> = forma({
  lema: largo,
  revisado: dia,
  niveles: registros(
    muchos,
    forma({
      id: breve,
      nombre: breve,
      coste: breve,
      items: registros(muchos, forma({ nombre: breve, estado: breve, precio: breve, para: largo })),
    }),
  ),
  vigilar: textos(muchos, 2000),
})

const SUSCRIPCIONES: Forma<Suscripciones> = forma({
  revisado: dia,
  items: registros(
    muchos,
    forma({
      nombre: breve,
      para: largo,
      usd: oNinguno(numeroSiHay),
      ciclo: breve,
      proxima: diaSiHay,
      pago: breve,
      cuenta: breve,
      uso: largo,
      decidir: largo,
      estado: breve,
    }),
  ),
  porConfirmar: textos(muchos, 2000),
})

type Listas = Pick<DatosPanel, ListaDelDueno | 'ilegibles'>

/** Cada una está en `panel/<nombre>.json`, en la carpeta de datos. La que no está, falta. */
export async function leerListas(carpeta: string): Promise<Listas> {
  const ilegibles: ListaDelDueno[] = []
  async function leer<T>(nombre: ListaDelDueno, suya: Forma<T>): Promise<T | undefined> {
    const archivo = join(carpeta, 'panel', `${nombre}.json`)
    try {
      // Object turns a file holding just null into an empty object, so the form still has
      // something to read fields from.
      return suya.leer(Object(JSON.parse(await readFile(archivo, 'utf8'))))
    } catch (error) {
      // A missing file is a normal case; any other failure is logged and noted.
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return
      console.error(`No se entiende ${archivo}:`, error)
      ilegibles.push(nombre)
    }
  }
  // leer catches its own failures, so one broken file doesn't lose the other three.
  const [ruta, contenido, herramientas, suscripciones] = await Promise.all([
    leer('ruta', RUTA),
    leer('contenido', CONTENIDO),
    leer('herramientas', HERRAMIENTAS),
    leer('suscripciones', SUSCRIPCIONES),
  ])
  // With nothing unreadable the key is absent, not an empty list.
  return { ruta, contenido, herramientas, suscripciones, ...(ilegibles.length > 0 && { ilegibles }) }
}
