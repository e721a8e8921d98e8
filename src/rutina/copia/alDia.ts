import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { miUid, recordar } from '../../nube/sesion.ts'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { abrirDesplegable } from '../../shell/kit/abrirDesplegable.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { diasRegistrados } from '../resultados.ts'
import { recogerBandeja } from './bandeja.ts'
import { estrenarCon, traeMas } from './juntar.ts'
import { copiaVista, leerCopia } from './nube.ts'
import { apuntarCuenta, esDeOtraCuenta, respaldarSiToca, traerLoGanado } from './respaldar.ts'
import { estaVacio, type RespaldoRutina, tareasPropias, traeAlgo } from './respaldo.ts'

/** De quién se miró ya la copia desde que se abrió la página. */
let mirada: string | undefined

/** Sola no se guarda más que en la cuenta de quien es: quien entra un día en el teléfono de otro no se lleva su rutina. */
export async function subirCopia() {
  const uid = await miUid()
  if (!uid || esDeOtraCuenta(uid)) return
  const respuesta = await respaldarSiToca(leerDocumento())
  const clave = `pradelo.copia.avisada.${uid}`
  if (respuesta === 'subido') guardarLocal(clave, null)
  if (respuesta === 'la-nube-trae-más') await avisarDeQueNoSeGuarda(clave)
}

/** Una vez, hasta que se arregle: en silencio, la copia se quedaría meses como estaba. */
async function avisarDeQueNoSeGuarda(clave: string) {
  // A quien aquí no tiene nada se le ofrece la copia, y no hay nada que guardar.
  if (estaVacio(leerDocumento()) || document.hidden || enSala()) return
  if (leerLocal(clave) || !recordar(clave, '1')) return
  if (!(await pedirConfirmacion(NO_SE_GUARDA, { si: 'Ir a Mi cuenta', peligro: false }))) return
  abrirDesplegable('cuenta-datos')
  irAPantalla('cuenta')
}

const NO_SE_GUARDA =
  'Lo de este teléfono no se está guardando en tu cuenta.\n\nTu copia en la nube trae más que él, y no la tocamos ' +
  'sin preguntarte. En Mi cuenta puedes traerla, o cambiarla por lo que tienes aquí.'

/** Trae lo ganado en otros aparatos y, a quien aquí no tiene nada, le ofrece su rutina. */
export async function mirarCopia() {
  const uid = await miUid()
  if (!uid) return
  const esLaPrimera = mirada !== uid
  if (esLaPrimera) {
    // Si no se pudo leer, se intenta otra vez en la próxima pantalla.
    const { copia } = await leerCopia(uid)
    mirada = uid
    if (copia && !esDeOtraCuenta(uid)) traerLoGanado(leerDocumento(), copia)
  }
  const copia = copiaVista(uid)?.copia
  const datos = leerDocumento()
  if (!enSala() && copia && traeAlgo(copia) && estaVacio(datos) && traeMas(copia, datos))
    await ofrecer(uid, copia)
  // Después: con una tarea recibida, un teléfono nuevo ya no parecería vacío.
  if (esLaPrimera && !esDeOtraCuenta(uid)) await recogerBandeja(uid)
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

function pregunta(copia: RespaldoRutina): string {
  const alarmas = (copia.rutina ?? []).length + tareasPropias(copia.tareas).length
  const dias = diasRegistrados(copia.registros)
  const historial = dias ? ` y ${dias} ${dias === 1 ? 'día' : 'días'} de historial` : ''
  return `Encontramos tu rutina en la nube: ${alarmas} ${alarmas === 1 ? 'alarma' : 'alarmas'}${historial}. ¿La traemos a este dispositivo?`
}
