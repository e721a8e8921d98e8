import type { DocumentData } from 'firebase/firestore'
import { desdeElLunes, fechaEnPalabras, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { type Campo, type De, forma, numero, siNo, texto, textos, unoDe } from '../../shell/forma.ts'
import { recortar } from '../../shell/textos.ts'
import { nombreDePersona, nombresDePersonas } from '../cuenta/nombreBonito.ts'

/** Cuántos caben en una alarma, sin contar a quien la creó. */
export const MAX_INVITADOS = 30
export const MAX_TITULO = 60
export const MAX_NOTA = 200

const esMapa = (valor: unknown): valor is Record<string, unknown> =>
  typeof valor === 'object' && valor !== null && !Array.isArray(valor)

/** Lo que no tenga esa pinta se lee como `siFalta`. */
const textoComo = (largo: number, pinta: RegExp, siFalta: string, lleno: string): Campo<string> => ({
  leer: valor => (typeof valor === 'string' && pinta.test(valor) ? valor : siFalta),
  escribir: valor => recortar(valor, largo),
  lleno,
})

const diasDeLaSemana: Campo<number[]> = {
  leer: valor => (Array.isArray(valor) ? TODOS_LOS_DIAS.filter(dia => valor.includes(dia)) : []),
  escribir: dias => TODOS_LOS_DIAS.filter(dia => dias.includes(dia)),
  lleno: TODOS_LOS_DIAS,
}

/** Una alarma que suena a la misma hora en el teléfono de cada uno de los que la aceptan. */
export const ALARMA_COMPARTIDA = forma({
  creador: texto(128),
  nombre: nombreDePersona(40),
  titulo: texto(MAX_TITULO),
  tipo: textoComo(30, /./, 'propia', '€'.repeat(30)),
  icono: textoComo(16, /./, '⏰', '€'.repeat(16)),
  hora: textoComo(5, /^([01]\d|2[0-3]):[0-5]\d$/, '05:00', '23:59'),
  /** El único día que suena o, si se repite, el primero. */
  fecha: textoComo(10, /^\d{4}-\d\d-\d\d$/, '', '2027-12-31'),
  /** Vacía, suena un solo día. */
  dias: diasDeLaSemana,
  nota: texto(MAX_NOTA),
  invitados: textos(MAX_INVITADOS, 128),
  nombres: nombresDePersonas(MAX_INVITADOS + 1),
  /** En pausa no le suena a nadie. */
  activa: siNo(true),
  creada: numero,
  cambiada: numero,
})
export type AlarmaCompartida = De<typeof ALARMA_COMPARTIDA> & { id: string }

/** Lo que se sabe de una persona y un día: cuándo pasó cada cosa. */
export interface MarcasDelDia {
  cumplido?: number
  saltado?: number
  /** Sonó de verdad en su teléfono. */
  sono?: number
  /** Su teléfono no la dejó sonar: cuándo tocaba. */
  noLlego?: number
  pospuesto?: number
  /** Recuperó el día que había perdido. */
  restaurado?: number
}
export type Marca = Exclude<keyof MarcasDelDia, 'restaurado'>

const marcasDeCadaDia: Campo<Record<string, MarcasDelDia>> = {
  leer: valor =>
    esMapa(valor)
      ? Object.fromEntries(
          Object.entries(valor).map(([dia, marcas]) => [
            dia,
            esMapa(marcas)
              ? Object.fromEntries(Object.entries(marcas).filter(([, en]) => Number.isFinite(en)))
              : {},
          ]),
        )
      : {},
  escribir: valor => valor,
  lleno: {},
}

/** Lo que contestó una persona, y cómo le fue cada día. */
export const PERSONA_ALARMA = forma({
  estado: unoDe('aceptada', 'rechazada', 'salio'),
  /** Por qué no puede, o por qué se salió. */
  motivo: texto(200),
  nombre: nombreDePersona(40),
  respondio: numero,
  /** La de su teléfono: a cada uno le suena a su hora de allí. Falta a quien no abre Pradelo desde que se cuenta. */
  zona: texto(40),
  dias: marcasDeCadaDia,
})
export type PersonaAlarma = De<typeof PERSONA_ALARMA> & { uid: string }
export type EstadoRespuesta = PersonaAlarma['estado']

/** Alguien a quien un participante quiere invitar: lo decide quien creó la alarma. */
export const PROPUESTA_ALARMA = forma({
  nombre: nombreDePersona(40),
  propone: texto(128),
  proponeNombre: nombreDePersona(40),
  cuando: numero,
  estado: unoDe('pendiente', 'aprobada', 'rechazada'),
})
export type PropuestaAlarma = De<typeof PROPUESTA_ALARMA> & { uid: string }

export const COMENTARIO_ALARMA = forma({
  uid: texto(128),
  nombre: nombreDePersona(40),
  texto: texto(500),
  /** Un versículo, si lo lleva: su cita y sus palabras. */
  ref: texto(40),
  versiculo: texto(700),
  cuando: numero,
})
export type ComentarioAlarma = De<typeof COMENTARIO_ALARMA> & { id: string }

export const alarmaDeDoc = (id: string, datos: DocumentData): AlarmaCompartida => ({
  id,
  ...ALARMA_COMPARTIDA.leer(datos),
})
export const personaDeDoc = (uid: string, datos: DocumentData): PersonaAlarma => ({
  uid,
  ...PERSONA_ALARMA.leer(datos),
})
export const propuestaDeDoc = (uid: string, datos: DocumentData): PropuestaAlarma => ({
  uid,
  ...PROPUESTA_ALARMA.leer(datos),
})

/** Sin letras que se confundan al leerlas. */
const LETRAS = 'ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789'

export function nuevoIdAlarma(): string {
  return Array.from(
    crypto.getRandomValues(new Uint8Array(16)),
    octeto => LETRAS[octeto % LETRAS.length],
  ).join('')
}

const CORTOS = ['dom', 'lun', 'mar', 'mié', 'jue', 'vie', 'sáb']

/** «todos los días», «de lunes a viernes», «lun, mié, vie» o «viernes 8 de enero». */
export function diasBonitos({ dias, fecha }: Pick<AlarmaCompartida, 'dias' | 'fecha'>): string {
  if (dias.length === 0) return fecha && fechaEnPalabras(fecha)
  if (dias.length === 7) return 'todos los días'
  if (dias.join('') === '12345') return 'de lunes a viernes'
  return desdeElLunes(dias)
    .map(dia => CORTOS[dia])
    .join(', ')
}

/** «Todos los días a las 05:00» */
export function cuandoBonito(alarma: Pick<AlarmaCompartida, 'dias' | 'fecha' | 'hora'>): string {
  const [primera, ...resto] = `${diasBonitos(alarma)} a las ${alarma.hora}`.trim()
  return primera.toUpperCase() + resto.join('')
}
