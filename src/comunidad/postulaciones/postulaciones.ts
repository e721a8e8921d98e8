import { TODO_EL_DIA } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { conCuenta, miUid } from '../../nube/sesion.ts'
import { type De, forma, numero, numeroSiHay, siNo, texto, textoSiHay, unoDe } from '../../shell/forma.ts'
import { avisarEvento } from '../../shell/uso.ts'
import { sumarASalaDeModeradores } from './salaDeModeradores.ts'

/** Cuánto cabe en cada cosa que escribe quien se ofrece a guiar una célula. */
export const LIMITES = {
  nombre: 40,
  apellido: 40,
  telefono: 20,
  /** El de su cuenta de la tienda de aplicaciones. */
  correoPlay: 80,
  iglesia: 80,
  denominacion: 60,
  iglesiaDireccion: 160,
  pastorNombre: 40,
  pastorApellido: 40,
  pastorTelefono: 20,
  pais: 40,
  ciudad: 60,
  direccion: 160,
  /** «mixta» o «mujeres» */
  celula: 10,
  /** «05:00» */
  horario: 5,
  /** Desde qué año sigue a Cristo. */
  desdeAnio: 4,
  testimonio: 600,
  sirveEn: 160,
  porQue: 400,
  refNombre: 60,
  refTelefono: 20,
}
export type CampoEscrito = keyof typeof LIMITES
const porCampo = <T>(valorDe: (campo: CampoEscrito) => T) =>
  Object.fromEntries(Object.keys(LIMITES).map(campo => [campo, valorDe(campo as CampoEscrito)])) as Record<
    CampoEscrito,
    T
  >

/** Lo que manda esa persona: `postulaciones/{uid}`. Mandarla otra vez sustituye la anterior. */
export const POSTULACION = forma({
  ...porCampo(campo => texto(LIMITES[campo])),
  soyPastor: siNo(false),
  bautizado: siNo(false),
  compromisos: siNo(false),
  usuario: texto(20),
  en: numero,
  estado: unoDe('pendiente', 'entrevista', 'aprobada', 'rechazada'),
})
/** Lo que va apuntando quien la revisa. */
export const REVISION = forma({
  pastorVerificado: siNo(false),
  pastorVerificadoEn: numeroSiHay,
  entrevistaEn: numeroSiHay,
  decididaEn: numeroSiHay,
  /** Por qué no: lo lee quien se postuló. */
  nota: textoSiHay(200),
  revisadaEn: numeroSiHay,
})
export type Postulacion = De<typeof POSTULACION> & De<typeof REVISION> & { uid: string }
export type EstadoPostulacion = Postulacion['estado']

/** Lo que se rellena en el formulario. */
export type Formulario = Record<CampoEscrito, string> & { soyPastor: boolean; bautizado: boolean }

export const HORAS_DE_CELULA = ['05:00', '06:00', '19:00', '20:00', '21:00']

export const FORMULARIO_VACIO: Formulario = {
  ...porCampo(() => ''),
  celula: 'mixta',
  horario: '05:00',
  soyPastor: false,
  bautizado: false,
}

/** Lo escrito en una postulación anterior, para seguir desde ahí. */
export const formularioDe = (anterior: Postulacion): Formulario => ({
  ...porCampo(campo => anterior[campo]),
  soyPastor: anterior.soyPastor,
  bautizado: anterior.bautizado,
})

export const COMPROMISOS = [
  'Sigo la base de fe de Pradelo: creo en la Biblia como Palabra de Dios y en un solo Dios, Padre, Hijo y Espíritu Santo. Las células son interdenominacionales y centradas en Cristo.',
  'Jamás trato ni permito en mi célula temas denominacionales ni doctrinas polémicas: solo doctrina bíblica general y fundamental. Si pasa, sé que la dirección me enviará una advertencia.',
  'Guío el devocional de mi célula con la misma lectura de todos, cada día a la hora acordada.',
  'Asisto a la reunión semanal breve de moderadores con la dirección de Pradelo, para revisar cómo va mi célula.',
  // Cuando haya un vídeo para ellos: «Veo el vídeo tutorial para moderadores y uso las herramientas de la sala con cuidado.»
  'Cuido con amor y respeto a cada hermano, y guardo en privado lo que se comparte en la célula.',
  'Autorizo que se hable con mi pastor y con mi referencia para confirmar que todo está bien.',
]

/** Sin espacios, con una sola arroba y, detrás, un punto seguido de dos letras o más. */
export const correoValido = (correo: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/.test(correo.trim())

const TODAS = 'postulaciones'

const deDocumento = (uid: string, datos: Record<string, unknown>): Postulacion => ({
  ...POSTULACION.leer(datos),
  ...REVISION.leer(datos),
  uid,
})

/** La mía, o null si no la hay. Falla si no se pudo saber: tomarla por ninguna invitaría a mandar otra encima. */
export async function miPostulacion(): Promise<Postulacion | null> {
  const uid = await miUid()
  if (!uid) return null
  const { bd, doc, getDoc } = await nube()
  const datos = (await getDoc(doc(bd, TODAS, uid))).data()
  return datos ? deDocumento(uid, datos) : null
}

/**
 * Manda la mía. Falla con «sin-cuenta», «faltan-datos», «falta-pastor» o, si ya hay otra que no se puede pisar,
 * «ya-aprobada» o «en-entrevista».
 */
export const enviarPostulacion = conCuenta(async (yo, escrito: Formulario, usuario: string) => {
  const { soyPastor, bautizado } = escrito
  const datos = porCampo(campo => escrito[campo].trim())
  if (soyPastor) Object.assign(datos, { pastorNombre: '', pastorApellido: '', pastorTelefono: '' })
  if (!datos.nombre || !datos.apellido || !datos.telefono || !correoValido(datos.correoPlay))
    throw new Error('faltan-datos')
  if (!soyPastor && (!datos.pastorNombre || !datos.pastorTelefono)) throw new Error('falta-pastor')

  const { bd, doc, runTransaction } = await nube()
  const documento = doc(bd, TODAS, yo)
  await runTransaction(bd, async transaccion => {
    const estado = (await transaccion.get(documento)).data()?.estado
    if (estado === 'aprobada') throw new Error('ya-aprobada')
    if (estado === 'entrevista') throw new Error('en-entrevista')
    const postulacion = POSTULACION.escribir({
      ...datos,
      correoPlay: datos.correoPlay.toLowerCase(),
      soyPastor,
      bautizado,
      compromisos: true,
      usuario,
      en: Date.now(),
      estado: 'pendiente',
    })
    transaccion.set(documento, postulacion)
  })
  const { nombre, apellido, ciudad, pais, celula } = datos
  const deDonde = ciudad || pais || 'sin ciudad'
  avisarEvento('union', `se postula como moderador: ${nombre} ${apellido} (${deDonde}; célula ${celula})`)
})

// ---- Quien lleva la aplicación la revisa

/** La última que llegó, delante. Sólo contesta a quien lleva la aplicación. */
export async function listarPostulaciones(): Promise<Postulacion[]> {
  const { bd, collection, getDocs, orderBy, query } = await nube()
  const { docs } = await getDocs(query(collection(bd, TODAS), orderBy('en', 'desc')))
  return docs.map(documento => deDocumento(documento.id, documento.data()))
}

export interface PasoDeRuta {
  paso: string
  hecho: boolean
  cuando?: number
}

/** Por dónde va. */
export const rutaDe = (postulacion: Postulacion): PasoDeRuta[] => {
  const { en, soyPastor, pastorVerificado, pastorVerificadoEn, entrevistaEn, estado, decididaEn } =
    postulacion
  const aprobada = estado === 'aprobada'
  return [
    { paso: 'Registro recibido', hecho: true, cuando: en },
    {
      paso: soyPastor ? 'Es pastor: sin referencia aparte' : 'Pastor verificado',
      hecho: soyPastor || pastorVerificado,
      cuando: pastorVerificadoEn,
    },
    { paso: 'Entrevista hecha', hecho: entrevistaEn !== undefined, cuando: entrevistaEn },
    { paso: 'Aprobado', hecho: aprobada, cuando: aprobada ? decididaEn : undefined },
  ]
}

export const listaParaAprobar = ({ soyPastor, pastorVerificado, entrevistaEn }: Postulacion): boolean =>
  (soyPastor || pastorVerificado) && entrevistaEn !== undefined

const DIA = 86_400_000
const UN_ANIO = 365 * DIA
/** Se avisa quince días antes, y hasta que se haga. */
const AVISO_REVISION = 15 * DIA

/** Cada año se vuelve a hablar con quien modera y con su pastor; null si no está aprobada. */
export function proximaRevision({ estado, revisadaEn, decididaEn }: Postulacion): number | null {
  const desde = revisadaEn ?? decididaEn
  return estado === 'aprobada' && desde !== undefined ? desde + UN_ANIO : null
}

export const revisionesPendientes = (postulaciones: Postulacion[], ahora = Date.now()): Postulacion[] =>
  postulaciones.filter(una => (proximaRevision(una) ?? Infinity) <= ahora + AVISO_REVISION)

/** Las que esperan algo de quien lleva la aplicación. */
export const porRevisar = (todas: Postulacion[]): Postulacion[] => [
  ...todas.filter(({ estado }) => estado === 'pendiente' || estado === 'entrevista'),
  ...revisionesPendientes(todas),
]

/** Cuántas son. A quiénes les toca la revisión del año se mira una vez al día. */
export async function postulacionesQueEsperan(): Promise<number> {
  const { bd, collection, getCountFromServer, getDocs, query, where } = await nube()
  const con = (...estados: EstadoPostulacion[]) =>
    query(collection(bd, TODAS), where('estado', 'in', estados))
  const [sinDecidir, aprobadas] = await Promise.all([
    getCountFromServer(con('pendiente', 'entrevista')),
    getDocs(con('aprobada'), { vale: TODO_EL_DIA, aunqueFalte: true, como: `${TODAS}?aprobadas` }),
  ])
  const anuales = revisionesPendientes(aprobadas.docs.map(una => deDocumento(una.id, una.data())))
  return sinDecidir.data().count + anuales.length
}

/**
 * Apunta un paso sobre lo que hay guardado. Falla con «ya-es-otra» si mientras tanto la mandó otra vez: lo que se
 * comprobó era de la anterior.
 */
async function apuntar(
  { uid, en }: Postulacion,
  pasoDe: (guardada: Postulacion) => Partial<De<typeof REVISION>> & { estado?: EstadoPostulacion },
) {
  const { bd, deleteField, doc, runTransaction } = await nube()
  const documento = doc(bd, TODAS, uid)
  await runTransaction(bd, async transaccion => {
    const datos = (await transaccion.get(documento)).data()
    if (datos?.en !== en) throw new Error('ya-es-otra')
    const paso = pasoDe(deDocumento(uid, datos!))
    const cambios = Object.entries(paso).map(([campo, valor]) => [campo, valor ?? deleteField()])
    transaccion.update(documento, Object.fromEntries(cambios))
  })
}

export const marcarPastorVerificado = (postulacion: Postulacion, si: boolean) =>
  apuntar(postulacion, () => ({ pastorVerificado: si, pastorVerificadoEn: si ? Date.now() : undefined }))

export const marcarEntrevista = (postulacion: Postulacion) =>
  apuntar(postulacion, ({ estado }) => ({
    entrevistaEn: Date.now(),
    estado: estado === 'pendiente' ? 'entrevista' : estado,
  }))

export const revisionAnualHecha = (postulacion: Postulacion) =>
  apuntar(postulacion, () => ({ revisadaEn: Date.now() }))

/** Falla con «faltan-pasos». Al aprobar entra en la sala de moderadores: si eso falla, la decisión ya quedó guardada. */
export async function decidirPostulacion(
  postulacion: Postulacion,
  estado: 'aprobada' | 'rechazada',
  nota = '',
) {
  await apuntar(postulacion, guardada => {
    if (estado === 'aprobada' && !listaParaAprobar(guardada)) throw new Error('faltan-pasos')
    return { estado, decididaEn: Date.now(), nota: textoSiHay(200).escribir(nota) as string | undefined }
  })
  if (estado === 'aprobada') await sumarASalaDeModeradores(postulacion)
}
