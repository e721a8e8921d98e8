import type { DocumentData } from 'firebase/firestore'
import { canalValido } from './canales.ts'
import type {
  CampanaDeSala,
  FichaSala,
  LecturaDeSala,
  PasajeProyectado,
  ProrrogaDeComentario,
  Subgrupo,
  SubgruposEnMarcha,
  VideoDeSala,
} from './tipos.ts'

/** El documento de una sala lo escriben muchos teléfonos: lo que viene con otra forma es como si no estuviera. */
export function leerFicha(canal: string, datos: DocumentData = {}): FichaSala {
  const { tipo, padre, miembros } = datos
  return {
    canal,
    nombre: texto(datos.nombre),
    anfitrion: texto(datos.anfitrion),
    abierta: datos.abierta === true,
    desde: numero(datos.desde),
    tipo: tipo === 'subgrupo' || tipo === 'llamada' ? tipo : 'devocional',
    micLibre: datos.micLibre === true,
    campana: conForma<CampanaDeSala>(datos.campana, { cuando: esNumero, activa: esSiONo }),
    padre: canalValido(padre) ? padre : undefined,
    miembros: Array.isArray(miembros) ? miembros.filter(esTexto) : undefined,
    hasta: typeof datos.hasta === 'number' ? datos.hasta : undefined,
    subgrupos: leerSubgrupos(datos.subgrupos),
    lectura: conForma<LecturaDeSala>(datos.lectura, {
      plan: esTexto,
      dia: esEntero,
      trozo: esEntero,
      total: siHay(esEntero),
      puesto: esEntero,
      lector: esTexto,
      lectorUid: esTexto,
      desde: esNumero,
    }),
    prorroga: conForma<ProrrogaDeComentario>(datos.prorroga, {
      lectura: esNumero,
      minutos: esNumero,
      desde: siHay(esNumero),
    }),
    pasaje: conForma<PasajeProyectado>(datos.pasaje, {
      ref: esTexto,
      texto: esTexto,
      desde: esNumero,
      quien: esTexto,
    }),
    video: conForma<VideoDeSala>(datos.video, {
      id: esTexto,
      estado: esTexto,
      pos: esNumero,
      en: esNumero,
      dur: siHay(esNumero),
      mp4: siHay(esTexto),
      titulo: siHay(esTexto),
      aviso: siHay(esSiONo),
    }),
    toque: conForma<{ para: string; en: number }>(datos.toque, { para: esTexto, en: esNumero }),
    grabando: datos.grabando === true,
  }
}

function leerSubgrupos(valor: unknown): SubgruposEnMarcha | undefined {
  const datos = Object(valor)
  const grupos = [datos.grupos ?? []]
    .flat()
    .filter((grupo?: Partial<Subgrupo>) => canalValido(grupo?.canal) && Array.isArray(grupo.miembros))
  if (grupos.length === 0) return undefined
  return { desde: numero(datos.desde), hasta: numero(datos.hasta), grupos, nombres: Object(datos.nombres) }
}

type Vale = (valor: unknown) => boolean

/** El valor, si vale cada uno de sus campos. */
function conForma<T>(valor: unknown, forma: Record<keyof T, Vale>): T | undefined {
  const datos = Object(valor)
  return Object.entries<Vale>(forma).every(([campo, vale]) => vale(datos[campo])) ? datos : undefined
}

const esTexto = (valor: unknown) => typeof valor === 'string'
const esNumero = Number.isFinite
const esEntero = Number.isInteger
const esSiONo = (valor: unknown) => typeof valor === 'boolean'
const siHay =
  (vale: Vale): Vale =>
  valor =>
    valor === undefined || vale(valor)

const texto = (valor: unknown) => (esTexto(valor) ? valor : '')
const numero = (valor: unknown) => (typeof valor === 'number' ? valor : 0)
