import type { Tarea } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { miUid, recordar } from '../../nube/sesion.ts'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { abrirDesplegable } from '../../shell/kit/abrirDesplegable.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { recogerBandeja } from './bandeja.ts'
import { apuntarCuenta, esDeEstaCuenta } from './deQuien.ts'
import { estrenarCon, traeMas } from './juntar.ts'
import { copiaVista, leerCopia } from './nube.ts'
import { respaldarSiToca, traerLoGanado } from './respaldar.ts'
import { diasConHistoria, estaVacio, type RespaldoRutina, tareasPropias, traeAlgo } from './respaldo.ts'

/** De quién se miró ya la copia desde que se abrió la página. */
let mirada: string | undefined

export async function subirCopia() {
  const uid = await miUid()
  if (!uid) return
  const respuesta = await respaldarSiToca(leerDocumento())
  const clave = `pradelo.copia.avisada.${uid}`
  if (respuesta === 'subido') {
    guardarLocal(clave, null)
    hechas.delete(clave)
  }
  if (respuesta === 'la-nube-trae-más' || respuesta === 'quizá-de-otro')
    await avisarDeQueNoSeGuarda(clave, POR_QUE[respuesta])
}

/** Las preguntas hechas desde que se abrió la página. */
const hechas = new Set<string>()

/** Una vez, hasta que se arregle: en silencio, la copia se quedaría meses como estaba. */
async function avisarDeQueNoSeGuarda(clave: string, porQue: string) {
  // A quien aquí no tiene nada se le ofrece la copia, y no hay nada que guardar.
  if (estaVacio(leerDocumento()) || document.hidden || enSala()) return
  if (leerLocal(clave) || hechas.has(clave)) return
  hechas.add(clave)
  const texto = `Lo de este teléfono no se está guardando en tu cuenta.\n\n${porQue}`
  const ir = await pedirConfirmacion(texto, { si: 'Ir a Mi cuenta', peligro: false })
  // Quien cerró la página sin contestar quizá no la leyó.
  recordar(clave, '1')
  if (!ir) return
  abrirDesplegable('cuenta-datos')
  irAPantalla('cuenta')
}

const POR_QUE = {
  'la-nube-trae-más':
    'Tu copia en la nube trae más que él, y no la tocamos sin preguntarte. En Mi cuenta puedes traerla, o cambiarla ' +
    'por lo que tienes aquí.',
  'quizá-de-otro':
    'Puede que sea de otra persona: si es así, déjalo como está. Si es tuyo, en Mi cuenta puedes guardarlo, o traer en ' +
    'su lugar la copia que ya tengas.',
}

/** Trae lo ganado en otros aparatos y, a quien aquí no tiene nada, le ofrece su rutina. */
export async function mirarCopia() {
  const uid = await miUid()
  if (!uid) return
  const esLaPrimera = mirada !== uid
  if (esLaPrimera) {
    // Si no se pudo leer, se intenta otra vez en la próxima pantalla.
    const { copia } = await leerCopia(uid)
    mirada = uid
    if (copia && esDeEstaCuenta(uid, leerDocumento(), copia)) traerLoGanado(leerDocumento(), copia)
  }
  const copia = copiaVista(uid)?.copia ?? null
  const datos = leerDocumento()
  if (!enSala() && copia && traeAlgo(copia) && estaVacio(datos) && traeMas(copia, datos))
    await ofrecer(uid, copia)
  // Después: con una tarea recibida, un teléfono nuevo ya no parecería vacío.
  if (esLaPrimera && esDeEstaCuenta(uid, leerDocumento(), copia)) await recogerBandeja(uid)
}

/** A quien está en una sala no se le tapa lo que lee: se le pregunta más tarde. */
function enSala(): boolean {
  const { sala } = usarCapas.getState()
  return sala !== undefined && !sala.minimizada
}

/** Una sola vez en cada aparato: quien dijo que no la tiene siempre en Mi cuenta. */
async function ofrecer(uid: string, copia: RespaldoRutina) {
  const clave = `pradelo.copia.ofrecida.${uid}`
  if (leerLocal(clave) || !recordar(clave, '1')) return
  if (!(await pedirConfirmacion(pregunta(copia), { si: 'Sí, traerla', peligro: false }))) return
  if (!estaVacio(leerDocumento())) {
    mostrarAviso('Ya tienes cosas en este dispositivo: tráela desde Más → Mi cuenta si quieres sustituirlas.')
    return
  }
  apuntarCuenta(uid)
  cambiarDocumento(datos => (estaVacio(datos) ? estrenarCon(copia, datos) : datos))
  mostrarAviso('Listo: tu rutina y tus rachas han vuelto.')
}

function pregunta({ rutina = [], planes = [], ...copia }: RespaldoRutina): string {
  const alarmas = rutina.length + tareasPropias(copia.tareas).filter(quedaPorSonar).length
  const cosas = alarmas
    ? cuantos(alarmas, 'alarma')
    : planes.length
      ? cuantos(planes.length, 'plan', 'es')
      : ''
  const dias = diasConHistoria(copia)
  const historial = dias ? `${cuantos(dias, 'día')} de historial` : ''
  const trae = [cosas, historial].filter(Boolean).join(' y ')
  return `Encontramos tu rutina en la nube${trae && `: ${trae}`}. ¿La traemos a este dispositivo?`
}

const cuantos = (n: number, que: string, mas = 's') => `${n} ${que}${n === 1 ? '' : mas}`

/** De las tareas de un solo día, las de años pasados no son alarmas de nadie. */
const quedaPorSonar = ({ fecha, repiteHasta = fecha }: Tarea) =>
  repiteHasta === 'siempre' || repiteHasta >= claveDeFecha(new Date())
