import { type EntradaOrden, leerOrden } from '../../devocional/orden.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { recortar } from '../../shell/textos.ts'
import { avisar, type FalloDeLectura, intentar } from '../enSala/avisos.ts'
import { cambiar, conmigo, type Encargo, type EnSala, enSala, poner } from '../enSala/estado.ts'
import { moverLectura, ponerLectura, ponerMicLibre, ponerVideo, quitarLectura } from '../ficha.ts'
import { darLaPalabra } from '../gente.ts'
import { soloEscucho } from '../sesion.ts'
import { puedeLeerEn } from './quien.ts'
import {
  conOtroLector,
  conTotal,
  devuelta,
  empezada,
  enMarcha,
  esElUltimo,
  paraEste,
  pasada,
  quienSigue,
  type Turno,
} from './turno.ts'

/** Lo que se puede hacer con la lectura. Si otro la movió antes, vale lo suyo y no se dice nada. */

/** Hasta que se sepa cómo fue, los mandos esperan. */
async function encargar(encargo: Encargo, fallo: FalloDeLectura, hacer: () => Promise<unknown>) {
  if (enSala.getState().encargo) return
  poner({ encargo })
  await intentar(fallo, hacer())
  poner({ encargo: undefined })
}

async function mover(turno: Turno | null | undefined) {
  const { canal, ficha, dia } = enSala.getState()
  return ficha?.lectura && turno ? moverLectura(canal, ficha.lectura, conLoQueLee(turno, dia)) : false
}

/** El trozo cambió, o su texto: lo que se lee también. */
function conLoQueLee({ lee: _, ...turno }: Turno, dia: EnSala['dia']): Turno {
  const ref = dia?.dia === turno.dia && dia.trozos[turno.trozo]?.ref
  return ref ? { ...turno, lee: recortar(ref, 100) } : turno
}

/** Quien lee terminó, o quien dirige pasa el turno. */
export const pasarTurno = () => void encargar('pasar', 'turno-sin-pasar', pasar)

async function pasar() {
  const sala = enSala.getState()
  const lectura = sala.ficha?.lectura
  if (!enMarcha(lectura)) return
  if (esElUltimo(lectura)) return mover(pasada(lectura, null))

  const orden = sala.orden ?? (await leerOrden().catch(() => null))
  const sigue = orden && quienSigue(lectura, orden.lista, puedeLeerEn(sala))
  const movida = await mover(pasada(lectura, sigue)).catch(fallo => {
    // Sin permiso para nombrar a nadie se pasa igual, y lo nombra el teléfono de quien dirige.
    if (sigue && sinPermiso(fallo)) return mover(pasada(lectura, null))
    throw fallo
  })
  if (movida && !orden) avisar('turno-sin-orden')
}

export function empezarLectura() {
  const sala = enSala.getState()
  const { canal, dia, orden, gente, yo, ficha } = sala
  if (!dia || sala.encargo) return
  darTacto()
  for (const { uid, palabra } of gente) {
    if (palabra && uid !== yo.uid) enSilencio(darLaPalabra(canal, uid, false), 'palabra')
  }
  if (ficha?.video) enSilencio(ponerVideo(canal, null), 'vídeo')
  const primero = conLoQueLee(empezada(dia, orden?.lista ?? [], puedeLeerEn(sala)), dia)
  void encargar('empezar', 'lectura-sin-empezar', () => ponerLectura(canal, primero))
}

/** El trozo anterior, y quien lo leyó. */
export function volverAtras() {
  const sala = enSala.getState()
  const lectura = sala.ficha?.lectura
  if (!lectura?.trozo) return
  darTacto()
  const anterior = devuelta(lectura, sala.orden?.lista ?? [], puedeLeerEn(sala))
  void encargar('mover', 'lectura-sin-mover', () => mover(anterior))
}

/** El mismo trozo, para el siguiente que pueda. */
function paraOtro(): Turno | null | undefined {
  const sala = enSala.getState()
  const lectura = sala.ficha?.lectura
  return lectura && conOtroLector(lectura, sala.orden?.lista ?? [], puedeLeerEn(sala))
}

/** Da el turno a quien se elija. */
export function queLea(elegida: EntradaOrden) {
  const { ficha, orden } = enSala.getState()
  if (!ficha?.lectura || !orden) return
  const turno = paraEste(ficha.lectura, orden.lista, elegida)
  void encargar('mover', 'lectura-sin-mover', () => mover(turno))
}

/** Da el turno al siguiente que pueda, sin que nadie lo pida. Dice si se pudo. */
export const pasarSolo = () => intentar('turno-sin-pasar-solo', mover(paraOtro()))

/** El día se corrigió, y tiene otros trozos que los que contaba la lectura. */
export function ajustarTotal() {
  const { ficha, dia } = enSala.getState()
  const lectura = ficha?.lectura
  if (lectura && dia)
    void encargar('mover', 'lectura-sin-mover', () => mover(conTotal(lectura, dia.trozos.length)))
}

export const terminarLectura = () =>
  void encargar('quitar', 'lectura-sin-quitar', () => quitarLectura(enSala.getState().canal))

export const soltarMicros = () =>
  void intentar('micros-sin-soltar', ponerMicLibre(enSala.getState().canal, true))

/** Hoy sólo escucho, o vuelvo a leer. */
export async function escuchar(solo: boolean) {
  const { canal } = enSala.getState()
  const decirlo = (escucha: boolean) => cambiar(sala => conmigo(sala, { escucha: escucha || undefined }))
  decirlo(solo)
  if (!(await intentar('escucha-sin-cambiar', soloEscucho(canal, solo)))) decirlo(!solo)
}
