import { sinConexion } from '../../nube/conexion.ts'
import { pedirDeNuevo } from '../../nube/hacePoco.ts'
import { pedirAlPortero } from '../../nube/portero.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { puedoModerar, soyDueno } from '../../personas/cuenta/moderar.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { COMUNIDADES, esPrivada, type IdComunidad } from '../../shell/comunidades.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { soyMiembroDe } from '../comunidades/membresia.ts'
import type { Peticion } from './peticion.ts'
import { listarPeticiones, misPeticiones } from './peticiones.ts'

declare global {
  interface AlPortero {
    '/anonimas-detras': { da: { ids: string[] } }
  }
}

interface Todas {
  /** Aprueba las anónimas. */
  modera: boolean
  /** En las que puede pedir oración, y de las que ve las peticiones. */
  comunidades: IdComunidad[]
  deTodos: Peticion[]
  mias: Peticion[]
  /** Las anónimas que van detrás de las demás, para quien las atiende. */
  detras: string[]
}

const lasPeticiones = pregunta(traer, { dura: 60_000 })

/** `_yo` es sólo por quién se recuerda. */
async function traer(_yo: string): Promise<Todas> {
  const [modera, esDueno, ...dentro] = await Promise.all([
    puedoModerar('peticiones'),
    soyDueno().catch(() => false),
    ...COMUNIDADES.map(({ id }) => soyMiembroDe(id)),
  ])
  // A quien no se le pudo preguntar no se le dice que no es de ninguna.
  if (!dentro.includes(true) && dentro.includes(null)) throw sinConexion()
  const suyas = COMUNIDADES.filter(
    (comunidad, puesto) => dentro[puesto] || esDueno || (modera && !esPrivada(comunidad)),
  )
  const [mias, detras, ...listas] = await Promise.all([
    misPeticiones(),
    modera ? anonimasDetras() : [],
    ...suyas.map(comunidad =>
      listarPeticiones(comunidad.id, modera && (!esPrivada(comunidad) || esDueno)).catch(noEsPara),
    ),
  ])
  return {
    modera,
    comunidades: suyas.map(({ id }) => id),
    deTodos: listas.flat().sort((una, otra) => otra.cuando - una.cuando),
    mias,
    detras,
  }
}

/** De quién es cada una sólo lo sabe el portero; sin él salen todas seguidas. */
const anonimasDetras = () =>
  pedirAlPortero('/anonimas-detras', {}, { plazo: 5000 }).then(
    ({ ids }) => ids ?? [],
    () => [],
  )

/** De la que acaba de salirse no hay nada que ver. */
function noEsPara(fallo: unknown): Peticion[] {
  if (sinPermiso(fallo)) return []
  throw fallo
}

/** Lo que tiene que atender quien modera: delante, quien puede estar en peligro, y antes quien más lleva esperando. */
export function lasQueEsperan({ modera, deTodos }: Pick<Todas, 'modera' | 'deTodos'>): Peticion[] {
  const enOrden = deTodos.toSorted((una, otra) => una.cuando - otra.cuando)
  const delicadas = enOrden.filter(({ riesgo }) => riesgo)
  const porAprobar = enOrden.filter(({ riesgo, estado }) => !riesgo && estado === 'pendiente')
  return modera ? [...delicadas, ...porAprobar] : []
}

/** Las mismas sin que nadie llene la lista: de cada persona un sitio, al final los de quien se bloqueó, y aparte las que sobran. */
export function porTurno(esperan: Peticion[], detras: string[], bloqueados: string[]) {
  const aparte = ([{ uid }]: Peticion[]) => uid !== undefined && bloqueados.includes(uid)
  const sitios = porPersona(esperan.filter(({ id }) => !detras.includes(id)))
  return {
    sitios: [...sitios.filter(suyas => !aparte(suyas)), ...sitios.filter(aparte)],
    sobran: esperan.filter(({ id }) => detras.includes(id)),
  }
}

/** Las de cada persona juntas. De las anónimas no se dice cuáles son de la misma. */
export function porPersona(peticiones: Peticion[]): Peticion[][] {
  const grupos = new Map<string, Peticion[]>()
  for (const peticion of peticiones) {
    const quien = peticion.uid ?? peticion.id
    grupos.set(quien, [...(grupos.get(quien) ?? []), peticion])
  }
  return [...grupos.values()]
}

/** Las peticiones de las comunidades de quien mira, y las suyas. */
export function usarPeticiones() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  const { valor, fase, perdida, trayendo, repetir } = usarPregunta(lasPeticiones, yo)

  function cambiar(cambio: (todas: Todas) => Todas) {
    const { carga } = lasPeticiones.sabida(yo!)
    if (carga.fase === 'lista') lasPeticiones.poner(cambio(carga.valor), yo!)
  }
  const enLasDos = (cambio: (lista: Peticion[]) => Peticion[]) =>
    cambiar(todas => ({ ...todas, deTodos: cambio(todas.deTodos), mias: cambio(todas.mias) }))

  return {
    yo,
    sinCuenta,
    valor,
    cargando: fase === 'cargando' || trayendo,
    perdida: fase === 'fallo' || perdida,
    actualizar() {
      pedirDeNuevo()
      repetir()
    },
    /** La que se acaba de pedir. */
    poner: (nueva: Peticion) =>
      cambiar(todas => ({
        ...todas,
        mias: [nueva, ...todas.mias],
        deTodos:
          nueva.estado === 'publicada' && nueva.visible === 'comunidad'
            ? [nueva, ...todas.deTodos]
            : todas.deTodos,
      })),
    /** Al aprobarla cambia también de id. */
    sustituir: (antes: string, nueva: Peticion) =>
      enLasDos(lista => lista.map(una => (una.id === antes ? nueva : una))),
    quitar: (id: string) => enLasDos(lista => lista.filter(una => una.id !== id)),
  }
}
