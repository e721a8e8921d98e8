import type { DocumentData, DocumentReference, QueryDocumentSnapshot } from 'firebase/firestore'
import { TODO_EL_DIA } from '../../nube/hacePoco.ts'
import type { Vigencia } from '../../nube/leer.ts'
import { type Nube, nube } from '../../nube/nube.ts'
import { preguntaMia } from '../../nube/preguntaMia.ts'
import { conCuenta, miUid } from '../../nube/sesion.ts'
import { comunidadDe, DEVOCIONAL, esPrivada, type IdComunidad } from '../../shell/comunidades.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { claveDeFecha, claveEnCaracas } from '../../shell/fechas.ts'
import { cifra, cifraSiHay, forma, numero, texto, textoSiHay, textos } from '../../shell/forma.ts'
import { insigniaDeDias } from '../actividad/insignias.ts'
import { publicarActividad } from '../actividad/publicar.ts'
import { nombreBonito, nombreDePersona } from '../cuenta/nombreBonito.ts'
import {
  type Asistencia,
  anotarDia,
  calcularAsistencia,
  DIAS_GUARDADOS,
  HITOS_RACHA,
  hayReunion,
  PROTEGIDOS_GUARDADOS,
} from './reglas.ts'

/** Quien entra en la sala de una comunidad sin ser de ella se anota aparte, entre los oyentes. */
type Lista = 'asistencia' | 'oyentes'

const DE_TODOS = {
  nombre: nombreDePersona(40),
  usuario: texto(20),
  dias: textos(DIAS_GUARDADOS, 10),
  racha: cifra,
  faltas: cifra,
  mejor: cifra,
  ultimo: texto(10),
}
export const OYENTE = forma(DE_TODOS)
export const ASISTENCIA = forma({
  ...DE_TODOS,
  protegidos: textos(PROTEGIDOS_GUARDADOS, 10),
  escudos: numero,
  escudoDia: texto(10),
  rota: cifraSiHay,
  rotaEl: textoSiHay(10),
})

/**
 * Anota que hoy vine a la reunión, y cuenta a los hermanos la racha o la piedra a la que llegué. Dice cómo quedó la
 * racha, y si un escudo la salvó o se ganó otro. Falla con «sin-cuenta» si no hay nadie dentro.
 */
export const marcarAsistencia = conCuenta(
  async (
    uid,
    { nombre, usuario }: { nombre: string; usuario: string },
    comunidad: IdComunidad = DEVOCIONAL.id,
    lista: Lista = 'asistencia',
    ahora: Date = new Date(),
  ) => {
    const hoy = diaDeReunion(comunidad, ahora)
    const semana = diasDe(comunidad)
    const esMiembro = lista === 'asistencia'

    const operaciones = await nube()
    const ficha = fichaDe(operaciones, comunidad, uid, lista)
    const { antes, asistencia, ...novedad } = await operaciones.runTransaction(
      operaciones.bd,
      async transaccion => {
        const antes = leerFicha((await transaccion.get(ficha)).data())
        const anotado = anotarDia(antes, hoy, semana, esMiembro)
        const { faltas } = anotado
        const nueva = { ...anotado.asistencia, nombre: nombreBonito(nombre), usuario, faltas }
        transaccion.set(ficha, (esMiembro ? ASISTENCIA : OYENTE).escribir(nueva))
        return { antes, ...anotado }
      },
    )

    miAsistencia.olvidar()
    const { racha, mejor, escudos, dias, protegidos } = asistencia
    // La sala y Juntos dicen el mismo número desde ya.
    if (esMiembro) {
      const { faltas } = novedad
      miAsistencia.poner({ racha, mejor, escudos, dias, protegidos, faltas, hoy: true }, comunidad, hoy)
    }
    // De la que va por invitación, ni quién va.
    if (esMiembro && !esPrivada(comunidadDe(comunidad))) {
      const fuente = comunidadDe(comunidad).cuentaComo
      if (HITOS_RACHA.includes(racha) && hayReunion(hoy, semana)) {
        publicarActividad('racha', `${fuente}-${racha}-${hoy}`, { valor: racha, fuente })
      }
      const piedra = insigniaDeDias(mejor)
      if (piedra && piedra !== insigniaDeDias(antes.mejor)) {
        publicarActividad('insignia', `${fuente}-${piedra.dias}`, { valor: piedra.dias, fuente })
      }
    }
    return { racha, mejor, escudos, ...novedad }
  },
)

export interface MiAsistencia
  extends Pick<Asistencia, 'racha' | 'mejor' | 'escudos' | 'dias' | 'protegidos'> {
  faltas: number
  /** Hoy ya vine. */
  hoy: boolean
}

/** Cómo van hoy mis reuniones; null sin cuenta o si no he venido a ninguna. */
export async function leerMiAsistencia(
  comunidad: IdComunidad = DEVOCIONAL.id,
  ahora = new Date(),
): Promise<MiAsistencia | null> {
  const uid = await miUid()
  const ficha = uid && (await traerFicha(comunidad, uid))
  if (!ficha || ficha.dias.length === 0) return null
  const { dias, protegidos, escudos } = ficha
  return {
    ...hastaHoy(ficha, comunidad, ahora),
    escudos,
    dias,
    protegidos,
    hoy: dias.includes(diaDeReunion(comunidad, ahora)),
  }
}

/** Los días que estuve en su sala cuando aún no era de la comunidad: también fui. Sólo los apunta quien va, y casi nadie tiene. */
export async function misDiasDeOyente(comunidad: IdComunidad): Promise<string[]> {
  const uid = await miUid()
  const vigencia = { vale: TODO_EL_DIA, aunqueFalte: true }
  return (uid && (await traerFicha(comunidad, uid, 'oyentes', vigencia))?.dias) || []
}

/** Lo mismo, para quien lo tiene a la vista: se pregunta otra vez al venir a una reunión, y cuando cambia el día. */
export const miAsistencia = preguntaMia(
  (_yo, comunidad: IdComunidad, _dia: string) => leerMiAsistencia(comunidad),
  { sinCuenta: null, dura: 60_000 },
)

/** Las de otra persona; null si no ha venido nunca o no se pudo saber. */
export async function leerAsistenciaDe(
  uid: string,
  comunidad: IdComunidad = DEVOCIONAL.id,
  ahora = new Date(),
) {
  const ficha = await traerFicha(comunidad, uid).catch(() => null)
  if (!ficha) return null
  const { dias, ultimo } = ficha
  return {
    ...hastaHoy(ficha, comunidad, ahora),
    ultimo: ultimo || (dias.at(-1) ?? ''),
    /** Cuántas veces vino, de las que se guardan. */
    veces: dias.length,
  }
}

/** Los días que alguien vino al devocional, o que un escudo le guardó; null si no se pudo saber. */
export async function diasDeDevocional(uid: string): Promise<Set<string> | null> {
  return traerFicha(DEVOCIONAL.id, uid).then(
    ficha => new Set(ficha && [...ficha.dias, ...ficha.protegidos]),
    () => null,
  )
}

export interface FilaAsistencia
  extends Pick<Asistencia, 'dias' | 'protegidos' | 'racha' | 'ultimo' | 'rota' | 'rotaEl'> {
  uid: string
  nombre: string
  usuario: string
  faltas: number
}

/** Las de todos, como quedaron el último día que vino cada uno: la racha más larga, primero. */
export async function listarAsistencia(
  comunidad: IdComunidad = DEVOCIONAL.id,
  lista: Lista = 'asistencia',
): Promise<FilaAsistencia[]> {
  const { bd, collection, getDocs } = await nube()
  const { docs } = await getDocs(collection(bd, 'comunidad', comunidad, lista))
  return aFilas(docs).sort(
    (una, otra) => otra.racha - una.racha || una.nombre.localeCompare(otra.nombre, 'es'),
  )
}

/** Unos pocos de los que vinieron por última vez entre esos días; quien menos lleva sin venir, primero. */
export async function losQueFaltan(desde: string, hasta: string, cuantos: number): Promise<FilaAsistencia[]> {
  const { bd, collection, getDocs, limit, orderBy, query, where } = await nube()
  const suyos = query(
    collection(bd, 'comunidad', DEVOCIONAL.id, 'asistencia'),
    where('ultimo', '>=', desde),
    where('ultimo', '<=', hasta),
    orderBy('ultimo', 'desc'),
    limit(cuantos),
  )
  return aFilas((await getDocs(suyos)).docs)
}

const aFilas = (docs: QueryDocumentSnapshot[]): FilaAsistencia[] =>
  docs
    .filter(ficha => !ficha.get('oculta') && !ficha.get('fusionadaEn'))
    .map(ficha => ({ uid: ficha.id, ...leerFicha(ficha.data()) }))

/** Alguien empieza de cero en una comunidad. Sólo se lo deja hacer a quien lleva la aplicación. */
export async function reiniciarAsistencia(comunidad: IdComunidad, uid: string) {
  const operaciones = await nube()
  await operaciones.deleteDoc(fichaDe(operaciones, comunidad, uid))
  if (esPrivada(comunidadDe(comunidad))) return
  await enSilencio(operaciones.deleteDoc(fichaDe(operaciones, comunidad, uid, 'oyentes')), 'asistencia')
}

function hastaHoy(ficha: Asistencia, comunidad: IdComunidad, ahora: Date) {
  const { racha, faltas } = calcularAsistencia(ficha, diaDeReunion(comunidad, ahora), diasDe(comunidad))
  return { racha, faltas, mejor: Math.max(ficha.mejor, racha) }
}

async function traerFicha(
  comunidad: IdComunidad,
  uid: string,
  lista?: Lista,
  vigencia?: Vigencia,
): Promise<Asistencia | null> {
  const operaciones = await nube()
  const datos = (await operaciones.getDoc(fichaDe(operaciones, comunidad, uid, lista), vigencia)).data()
  return datos ? leerFicha(datos) : null
}

function fichaDe(
  { bd, doc }: Pick<Nube, 'bd' | 'doc'>,
  comunidad: IdComunidad,
  uid: string,
  lista: Lista = 'asistencia',
): DocumentReference {
  return doc(bd, 'comunidad', comunidad, lista, uid)
}

function leerFicha(datos?: DocumentData) {
  const ficha = ASISTENCIA.leer(datos)
  return { ...ficha, dias: ficha.dias.sort(), protegidos: ficha.protegidos.sort() }
}

/** La del viernes por la noche empieza en Madrid cuando ya es sábado, y sigue siendo la del viernes. */
export const diaDeReunion = (comunidad: IdComunidad, ahora: Date) =>
  diasDe(comunidad).length > 0 ? claveEnCaracas(ahora) : claveDeFecha(ahora)

export const diasDe = (comunidad: IdComunidad) => comunidadDe(comunidad).dias
