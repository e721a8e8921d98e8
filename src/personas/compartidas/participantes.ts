import { horaDe } from '../../shell/minutos.ts'
import { horaEnZona } from '../../shell/zonas.ts'
import { type EstadoDiaAlarma, estadisticas, estadoDelDia } from './dias.ts'
import type { AlarmaCompartida, MarcasDelDia, PersonaAlarma } from './registros.ts'

/** Alguien del grupo un día. */
export interface Participante {
  uid: string
  nombre: string
  /** Falta a quien no contestó. */
  persona?: PersonaAlarma
  /** La tiene aceptada. */
  esta: boolean
  estado: EstadoDiaAlarma
  marcas: MarcasDelDia
  /** Los días seguidos que lleva. */
  racha: number
}

const ORDEN_FICHAS: EstadoDiaAlarma[] = ['cumplio', 'sonando', 'pospuso', 'espera', 'no']
/** A quien su teléfono no dejó sonar no le está sonando. */
const puesto = ({ estado, marcas }: Participante) =>
  ORDEN_FICHAS.indexOf(estado === 'sonando' && marcas.noLlego ? 'no' : estado)
const letras = new Intl.Collator('es')

/** Todos los del grupo: primero quienes la aceptaron, y de ellos los que ya cumplieron. */
export function participantesDe(
  alarma: AlarmaCompartida,
  personas: PersonaAlarma[],
  fecha: string,
  ahora: Date,
  graciaMin?: number,
): Participante[] {
  return [alarma.creador, ...alarma.invitados]
    .map((uid): Participante => {
      const persona = personas.find(persona => persona.uid === uid)
      return {
        uid,
        persona,
        nombre: alarma.nombres[uid] || persona?.nombre || 'Hermano',
        esta: uid === alarma.creador || persona?.estado === 'aceptada',
        estado: estadoDelDia(alarma, persona, fecha, ahora, graciaMin),
        marcas: persona?.dias[fecha] ?? {},
        racha: estadisticas(alarma, persona, ahora, graciaMin).racha,
      }
    })
    .sort(
      (uno, otro) =>
        Number(otro.esta) - Number(uno.esta) ||
        puesto(uno) - puesto(otro) ||
        otro.racha - uno.racha ||
        letras.compare(uno.nombre, otro.nombre),
    )
}

const MAX_FICHAS = 5
const ANCHO = { ficha: 42, mas: 46, cuenta: 40 }

/** Cuántas caras se ven en ese ancho, y si cabe también la cuenta. Sin medir, el ancho es 0. */
export function cuantasCaben(participantes: number, ancho: number): { caras: number; cuenta: boolean } {
  const ocupan = (caras: number) => caras * ANCHO.ficha + (caras < participantes ? ANCHO.mas : 0)
  let caras = Math.min(MAX_FICHAS, participantes)
  while (ancho && caras > 1 && ocupan(caras) > ancho) caras--
  return { caras, cuenta: participantes > 1 && (!ancho || ocupan(caras) + ANCHO.cuenta <= ancho) }
}

/** Cómo le fue ese día a alguien del grupo, con su hora de allí. Que le suena sólo se dice si su teléfono lo contó. */
export function comoLeFue({ persona, esta, estado, marcas }: Participante): string {
  if (!persona && !esta) return 'sin responder'
  if (!esta) {
    const que = persona?.estado === 'salio' ? 'se salió' : 'no puede'
    return persona?.motivo ? `${que}: «${persona.motivo}»` : que
  }
  const { cumplido, saltado, pospuesto, noLlego, sono, restaurado } = marcas
  const suHora = (momento: number) => horaEnZona(momento, persona?.zona ?? '') || horaDe(momento)
  if (cumplido) return restaurado ? 'recuperó el día' : `cumplió a las ${suHora(cumplido)}`
  if (saltado) return 'la saltó'
  if (estado === 'espera') return 'aún no es la hora'
  if (pospuesto) return `la pospuso a las ${suHora(pospuesto)}`
  if (noLlego) return 'su teléfono no la dejó sonar'
  const acabo = estado === 'no'
  if (sono) return acabo ? `le sonó a las ${suHora(sono)} y no la cumplió` : 'le está sonando'
  if (acabo) return 'no la cumplió · sin dato de su teléfono'
  return 'pendiente · sin dato de su teléfono'
}

/** «3 de 5 la aceptaron» */
export function cuantosAceptaron(participantes: Participante[]): string {
  const estan = participantes.filter(({ esta }) => esta).length
  return `${estan} de ${participantes.length} la ${estan === 1 ? 'aceptó' : 'aceptaron'}`
}

/** «2 de 5 ya se levantaron», de madrugada; a otras horas, «la cumplieron». */
export function cuantosCumplieron(
  { hora }: Pick<AlarmaCompartida, 'hora'>,
  participantes: Participante[],
  esHoy: boolean,
): string {
  const estan = participantes.filter(({ esta }) => esta)
  const cumplieron = estan.filter(({ marcas }) => marcas.cumplido).length
  const madruga = hora >= '03:00' && hora < '09:00'
  const [uno, varios] = madruga ? ['se levantó', 'se levantaron'] : ['la cumplió', 'la cumplieron']
  return `${cumplieron} de ${estan.length} ${esHoy ? 'ya ' : ''}${cumplieron === 1 ? uno : varios}`
}
