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
    campana: conForma<CampanaDeSala>(datos.campana, { cuando: 'number', activa: 'boolean' }),
    padre: canalValido(padre) ? padre : undefined,
    miembros: Array.isArray(miembros) ? miembros.filter(esTexto) : undefined,
    hasta: typeof datos.hasta === 'number' ? datos.hasta : undefined,
    subgrupos: leerSubgrupos(datos.subgrupos),
    lectura: conForma<LecturaDeSala>(datos.lectura, {
      plan: 'string',
      dia: 'number',
      trozo: 'number',
      total: 'number?',
      puesto: 'number',
      lector: 'string',
      lectorUid: 'string',
      desde: 'number',
    }),
    prorroga: conForma<ProrrogaDeComentario>(datos.prorroga, {
      lectura: 'number',
      minutos: 'number',
      desde: 'number?',
    }),
    pasaje: conForma<PasajeProyectado>(datos.pasaje, {
      ref: 'string',
      texto: 'string',
      desde: 'number',
      quien: 'string',
    }),
    video: conForma<VideoDeSala>(datos.video, {
      id: 'string',
      estado: 'string',
      pos: 'number',
      en: 'number',
      dur: 'number?',
      mp4: 'string?',
      titulo: 'string?',
      aviso: 'boolean?',
    }),
    toque: conForma<{ para: string; en: number }>(datos.toque, { para: 'string', en: 'number' }),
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

type Clase = 'string' | 'number' | 'boolean'

/** El valor, si cada campo es de su clase; los que llevan «?» pueden faltar. */
function conForma<T>(valor: unknown, forma: Record<keyof T, Clase | `${Clase}?`>): T | undefined {
  const datos = Object(valor)
  const encaja = ([campo, clase]: [string, string]) =>
    datos[campo] === undefined ? clase.endsWith('?') : clase.startsWith(typeof datos[campo])
  return Object.entries<string>(forma).every(encaja) ? datos : undefined
}

const esTexto = (valor: unknown) => typeof valor === 'string'
const texto = (valor: unknown) => (typeof valor === 'string' ? valor : '')
const numero = (valor: unknown) => (typeof valor === 'number' ? valor : 0)
