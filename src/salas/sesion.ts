import { ahoraServidor, ajustarReloj, medirReloj } from '../nube/reloj.ts'
import { miUid, recordar } from '../nube/sesion.ts'
import { enSilencio } from '../shell/fallos.ts'
import { claveDeFecha } from '../shell/fechas.ts'
import { leerLocal } from '../shell/local.ts'
import { type Entrada, nuevaEntrada } from './entrada.ts'
import { leerSala } from './ficha.ts'
import { cambiarMiFicha } from './gente.ts'
import { llegarA } from './llegada.ts'
import { apuntarme, type MiFicha } from './miFicha.ts'
import { hablarPorElPortero, hayVoz, motorSala, ponerAltavozAlEntrar } from './motor/motorSala.ts'
import { pedirEntrada, pedirPermiso } from './pase.ts'
import type { EntradaSala, FichaSala, PaseDeSala, QuienSoy } from './tipos.ts'

/** La sala en la que se está. Salir y volver a la misma es otra estancia. */
let estancia: { canal: string; miFicha: MiFicha } | null = null

/** La última que se pidió. Sólo se está en una sala: pedir otra, o salir, deja ésta a medias. */
let entrada: Entrada | undefined

/** Con la voz se hace una cosa cada vez: colgar en una sala y entrar en otra no se cruzan. */
let turno: Promise<unknown> = Promise.resolve()
function enTurno<T>(hacer: () => Promise<T>): Promise<T> {
  const hecho = turno.then(hacer)
  turno = hecho.catch(() => {})
  return hecho
}

/**
 * Entra en la voz de una sala y se apunta en su lista. Si `sigueQueriendo` llega a decir que no, o mientras tanto se
 * sale o se entra en otra, deja ésta y ninguna más, y falla con «ya-no».
 */
export async function entrarEnSala(
  canal: string,
  quien: QuienSoy,
  sigueQueriendo = () => true,
): Promise<EntradaSala> {
  if (!hayVoz()) throw new Error('solo-en-la-app')
  entrada?.dejar()
  const esta = nuevaEntrada(canal, sigueQueriendo)
  entrada = esta

  if (!(await esta.siSigue(miUid()))) throw new Error('sin-cuenta')
  const [pase, sala] = await esta.siSigue(Promise.all([pedirEntrada(canal, quien.uid), leerSala(canal)]))
  ajustarReloj(pase.t0, pase.t3, pase.ahora, pase.llegada)
  medirReloj()
  return enTurno(() => abrir(esta, quien, pase, sala))
}

async function abrir(
  { canal, siSigue }: Entrada,
  quien: QuienSoy,
  pase: PaseDeSala,
  sala: FichaSala | null,
): Promise<EntradaSala> {
  // Pudo dejarse mientras esperaba su turno.
  await siSigue(null)
  if (salaNativaQuizas()) await colgar()
  recordarNativa(canal)
  try {
    const [voz, { ficha, escudo }] = await siSigue(Promise.all([abrirVoz(pase, sala), llegarA(sala, quien)]))
    const entro = ahoraServidor()
    const miFicha = apuntarme(canal, quien.uid, {
      ...ficha,
      entro,
      escucha: leerLocal(CLAVE_ESCUCHA) === claveDeFecha(new Date()) || undefined,
      sinMicro: !voz.microfono || undefined,
    })
    estancia = { canal, miFicha }
    await siSigue(miFicha.escrita)
    return {
      entro,
      habla: voz.habla,
      microfono: voz.microfono,
      esAnfitrion: pase.esAnfitrion,
      micLibre: sala?.micLibre === true,
      tipo: sala?.tipo,
      escudo,
    }
  } catch (fallo) {
    await colgar()
    throw fallo
  }
}

async function abrirVoz(permiso: PaseDeSala, sala: FichaSala | null) {
  const { appId, canal, token, cuenta, habla, pase, motor } = permiso
  hablarPorElPortero(motor === 'cf' && Boolean(pase))
  const nombre = sala?.nombre || 'Una sala'
  const voz = await motorSala.entrar({ appId, canal, token, cuenta, habla, nombre, pase })
  // Si no se puede, suena en el auricular: no es motivo para quedarse fuera.
  enSilencio(ponerAltavozAlEntrar(sala?.tipo !== 'llamada'), 'altavoz')
  return voz
}

/** Sale de esa sala, si es en la que se está; sin decir cuál, de la que sea. Nunca falla. */
export async function salirDeSala(canal?: string) {
  if (!canal || entrada?.canal === canal) entrada?.dejar()
  await enTurno(async () => {
    if (!canal || salaNativaQuizas() === canal) await colgar()
  })
}

/** Corta también la voz a medio abrir. Mi ficha se quita aparte: sin red tarda, y quien sale no tiene que esperarlo. */
async function colgar() {
  estancia?.miFicha.retirar()
  estancia = null
  await enSilencio(motorSala.salir(), 'salir de la sala')
  recordarNativa(null)
}

export function enQueSalaEstoy(): string | null {
  return estancia?.canal ?? null
}

/** En el teléfono, la voz de una sala sigue abierta aunque la página se recargue. */
const CLAVE_NATIVA = 'pradelo.sala.nativa'

/** La sala cuya voz está abierta, o pudo quedarse abierta antes de recargar la página. */
export function salaNativaQuizas(): string | null {
  try {
    return enQueSalaEstoy() ?? sessionStorage.getItem(CLAVE_NATIVA)
  } catch {
    return null
  }
}

function recordarNativa(canal: string | null) {
  try {
    if (canal) sessionStorage.setItem(CLAVE_NATIVA, canal)
    else sessionStorage.removeItem(CLAVE_NATIVA)
  } catch {
    // Sin sitio donde apuntarlo, sólo se pierde al recargar.
  }
}

/**
 * Pregunta otra vez si puedo hablar, y pone el micrófono como quiera estar. Si ya no estoy en esa sala, no toca nada y
 * responde que no.
 */
export async function cambiarDePapel(canal: string, quiereMicro = () => false): Promise<boolean> {
  const aqui = estancia
  const permiso = await permisoDeAqui(canal)
  if (!permiso) return false
  const { token, habla, pase } = permiso
  await motorSala.rol({ token, habla, pase })
  // Cambiar de papel tarda, y ya podría ser el micrófono de otra sala.
  if (estancia === aqui) await enSilencio(motorSala.micro({ abierto: habla && quiereMicro() }), 'micro')
  return habla
}

export async function renovarToken(canal: string) {
  const permiso = await permisoDeAqui(canal)
  if (permiso) await motorSala.renovar({ token: permiso.token, pase: permiso.pase })
}

/** Un permiso nuevo para la sala en la que estoy; nada si no es ésa, o si al llegar ya no lo es. */
async function permisoDeAqui(canal: string): Promise<PaseDeSala | undefined> {
  const aqui = estancia
  if (aqui?.canal !== canal) return undefined
  const permiso = await pedirPermiso(canal)
  return estancia === aqui ? permiso : undefined
}

/** El día en que eligió sólo escuchar: vale para todas las salas de ese día. */
const CLAVE_ESCUCHA = 'pradelo.sala.escucha'

export async function soloEscucho(canal: string, escucho: boolean) {
  await cambiarMiFicha(canal, { escucha: escucho })
  recordar(CLAVE_ESCUCHA, escucho ? claveDeFecha(new Date()) : null)
}
