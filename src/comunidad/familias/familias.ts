import type { DocumentData } from 'firebase/firestore'
import { escuchar, nube } from '../../nube/nube.ts'
import { conCuenta, miUid } from '../../nube/sesion.ts'
import { nombresDePersonas } from '../../personas/cuenta/nombreBonito.ts'
import { miNombre } from '../../personas/cuenta/perfil.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { type Campo, type De, forma, numero, texto, textoSiHay, textos } from '../../shell/forma.ts'
import { deCadaUno } from '../../shell/formaDeDentro.ts'
import { recortar } from '../../shell/textos.ts'
import { miZona } from '../../shell/zonas.ts'

export const MAX_FAMILIA = 20
const MAX_QUITADOS = 50
/** Sin las que se confunden al dictarlas. */
export const LETRAS_CODIGO = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'
const LARGO_CODIGO = 8

/** La hora a la que oran juntos, en el reloj de quien la puso. */
export interface OracionFamiliar {
  hora: string
  zona: string
}

const oracionSiHay: Campo<OracionFamiliar | undefined> = {
  leer: valor => {
    const { hora, zona } = Object(valor)
    return /^\d\d:\d\d$/.test(hora) && typeof zona === 'string' ? { hora, zona } : undefined
  },
  escribir: valor => valor,
  lleno: { hora: '23:59', zona: 'z'.repeat(40) },
}

/** Parientes que viven lejos unos de otros. Se entra con el código, que es su id. */
export const FAMILIA = forma({
  nombre: texto(40),
  creador: texto(128),
  miembros: textos(MAX_FAMILIA, 128),
  nombres: nombresDePersonas(MAX_FAMILIA),
  /** Dónde estaba cada uno al entrar. */
  zonas: deCadaUno(textoSiHay(60)),
  oracion: oracionSiHay,
  creada: numero,
  /** A quiénes sacó quien la creó: con el código no vuelven a entrar. */
  quitados: textos(MAX_QUITADOS, 128),
})
export type Familia = De<typeof FAMILIA> & { codigo: string }

const familiaDeDoc = (codigo: string, datos: DocumentData): Familia => {
  const familia = FAMILIA.leer(datos)
  return { ...familia, codigo, nombre: familia.nombre || SIN_NOMBRE }
}
const SIN_NOMBRE = 'Mi familia'

const TODAS = 'familias'

/** Aquellas en las que estoy; ninguna, sin cuenta. */
export const misFamilias = pregunta(
  async (): Promise<Familia[]> => {
    const uid = await miUid()
    if (!uid) return []
    const { bd, collection, getDocs, query, where } = await nube()
    const { docs } = await getDocs(query(collection(bd, TODAS), where('miembros', 'array-contains', uid)))
    return docs.map(documento => familiaDeDoc(documento.id, documento.data()))
  },
  { dura: 2000 },
)

/** La tiene al día mientras se mira: quién entra, y a qué hora oran. Avisa si ya no se está en ella. */
export function seguirFamilia(codigo: string, alQuedarFuera: () => void): () => void {
  return escuchar(({ bd, doc, onSnapshot }) =>
    onSnapshot(
      doc(bd, TODAS, codigo),
      foto => {
        const { carga } = misFamilias.sabida()
        const datos = foto.data()
        if (!datos) alQuedarFuera()
        else if (carga.fase === 'lista')
          misFamilias.poner(
            carga.valor.map(familia => (familia.codigo === codigo ? familiaDeDoc(codigo, datos) : familia)),
          )
      },
      fallo => sinPermiso(fallo) && alQuedarFuera(),
    ),
  )
}

export function codigoDeFamilia(): string {
  const azar = crypto.getRandomValues(new Uint32Array(LARGO_CODIGO))
  return Array.from(azar, numero => LETRAS_CODIGO[numero % LETRAS_CODIGO.length]).join('')
}

/** Lo que alguien escribió, sin guiones ni espacios. */
export const codigoEscrito = (texto: string) => texto.toUpperCase().replace(/[^A-Z0-9]/g, '')
export const esCodigo = (texto: string) => codigoEscrito(texto).length === LARGO_CODIGO

/** Sobre una que ya existiera con ese código no se escribe: lo impiden las reglas. */
export const crearFamilia = conCuenta(async (yo, nombre: string): Promise<Familia> => {
  const { bd, doc, setDoc } = await nube()
  const familia = {
    nombre: nombre.trim() || SIN_NOMBRE,
    creador: yo,
    miembros: [yo],
    nombres: { [yo]: await miNombre(yo) },
    zonas: { [yo]: miZona() },
    creada: Date.now(),
    quitados: [],
  }
  const codigo = codigoDeFamilia()
  await setDoc(doc(bd, TODAS, codigo), FAMILIA.escribir(familia))
  misFamilias.olvidar()
  return { ...familia, codigo }
})

/** Falla con «codigo» si no lo es; si no existe o no cabe nadie más, lo dice la base. */
export const unirmeAFamilia = conCuenta(async (yo, escrito: string) => {
  if (!esCodigo(escrito)) throw new Error('codigo')
  const nombre = recortar(await miNombre(yo), 40)
  const { arrayUnion, bd, doc, updateDoc } = await nube()
  await updateDoc(doc(bd, TODAS, codigoEscrito(escrito)), {
    miembros: arrayUnion(yo),
    [`nombres.${yo}`]: nombre,
    [`zonas.${yo}`]: miZona(),
  })
  misFamilias.olvidar()
})

/**
 * Con el último que sale se va la familia. Cuenta quien entró hace un momento. Si sacaron a alguien se queda vacía y
 * cerrada: con el código haría otra en su sitio, y leería lo que se dijeron.
 */
export async function salirDeFamilia({ codigo }: Pick<Familia, 'codigo'>) {
  const yo = await miUid()
  if (!yo) return
  const { arrayRemove, bd, deleteField, doc, runTransaction } = await nube()
  const documento = doc(bd, TODAS, codigo)
  await runTransaction(bd, async transaccion => {
    const { miembros, quitados } = FAMILIA.leer((await transaccion.get(documento)).data())
    if (miembros.every(uid => uid === yo) && quitados.length === 0) transaccion.delete(documento)
    else
      transaccion.update(documento, {
        miembros: arrayRemove(yo),
        [`nombres.${yo}`]: deleteField(),
        [`zonas.${yo}`]: deleteField(),
      })
  })
  misFamilias.olvidar()
}

/** Sólo quien la creó. Lo siguiente que esa persona lea o escriba en ella se le niega. */
export async function quitarDeFamilia({ codigo }: Pick<Familia, 'codigo'>, uid: string) {
  const { arrayRemove, arrayUnion, bd, deleteField, doc, updateDoc } = await nube()
  const quitando = updateDoc(doc(bd, TODAS, codigo), {
    miembros: arrayRemove(uid),
    [`nombres.${uid}`]: deleteField(),
    [`zonas.${uid}`]: deleteField(),
    quitados: arrayUnion(uid),
  })
  await cambiarUna(codigo, quitando, familia => ({
    ...familia,
    miembros: familia.miembros.filter(otro => otro !== uid),
    quitados: [...familia.quitados, uid],
  }))
}

/** El código vuelve a servirle. */
export async function dejarVolverAFamilia({ codigo }: Pick<Familia, 'codigo'>, uid: string) {
  const { arrayRemove, bd, doc, updateDoc } = await nube()
  const dejando = updateDoc(doc(bd, TODAS, codigo), { quitados: arrayRemove(uid) })
  await cambiarUna(codigo, dejando, familia => ({
    ...familia,
    quitados: familia.quitados.filter(otro => otro !== uid),
  }))
}

const cambiarUna = (codigo: string, guardando: Promise<void>, cambio: (familia: Familia) => Familia) =>
  misFamilias.mientras(guardando, familias =>
    familias.map(familia => (familia.codigo === codigo ? cambio(familia) : familia)),
  )

/** La hora es la de este teléfono; cada uno la ve en la suya. */
export async function ponerOracionFamiliar(
  { codigo }: Pick<Familia, 'codigo'>,
  hora: string,
): Promise<OracionFamiliar> {
  const oracion = { hora, zona: miZona() }
  const { bd, doc, updateDoc } = await nube()
  await cambiarUna(codigo, updateDoc(doc(bd, TODAS, codigo), { oracion }), familia => ({
    ...familia,
    oracion,
  }))
  return oracion
}
