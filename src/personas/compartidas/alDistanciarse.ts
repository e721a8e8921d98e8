import { useEffect } from 'react'
import { recordar } from '../../nube/sesion.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { escucharAmistad } from '../cuenta/amigos.ts'
import { leerPerfil } from '../cuenta/perfil.ts'
import { responder } from './alarmas.ts'
import { type MisAlarmas, usarMisAlarmas } from './misAlarmas.ts'
import type { AlarmaCompartida } from './registros.ts'
import { aceptadasDe } from './respuestas.ts'

interface Cambio {
  /** Las que sonaban en este aparato y ya no, porque se bloqueó a quien las creó. */
  callan: AlarmaCompartida[]
  /** Las que suenan otra vez, porque se dejó de bloquear. */
  vuelven: AlarmaCompartida[]
}

/** Quien contaba con una alarma para levantarse, o ya no la quiere, lo sabe en el acto. */
export function contarElCambio({ callan, vuelven }: Cambio) {
  if (callan.length > 0)
    mostrarAviso(
      callan.length === 1
        ? `La alarma compartida de las ${callan[0].hora} ya no te suena: la creó alguien a quien bloqueaste.`
        : `${callan.length} alarmas compartidas ya no te suenan: las creó alguien a quien bloqueaste.`,
      { ms: 8000 },
    )
  if (vuelven.length > 0)
    mostrarAviso(
      vuelven.length === 1
        ? `Vuelve a sonarte la alarma compartida de las ${vuelven[0].hora}.`
        : `Vuelven a sonarte ${vuelven.length} alarmas compartidas.`,
      { accion: 'Que no suene', hacer: () => void salirDe(vuelven) },
    )
}

/** De quienes crearon lo que aquí suena, los que eran hermanos la última vez que se supo. */
const CLAVE = 'pradelo.compartidas.hermanos'
const eranHermanos = () => leerLocalJson<string[]>(CLAVE, [])
const preguntando = new Set<string>()

/**
 * Al acabar una amistad, la acabe quien la acabe, se pregunta una vez si siguen sonando las alarmas que creó esa persona:
 * todavía las puede cambiar.
 */
export function usarSiSeDistancian(uid?: string) {
  const creadores = usarMisAlarmas(mias =>
    [...new Set(deOtros(mias).map(({ creador }) => creador))].join(' '),
  )
  // A quien se está despertando no se le pregunta nada más.
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  useEffect(() => {
    if (!uid || !creadores || suena) return
    const escuchas = creadores.split(' ').map(otro =>
      escucharAmistad(uid, otro, async son => {
        const resto = () => eranHermanos().filter(uno => uno !== otro)
        if (son) recordar(CLAVE, JSON.stringify([...resto(), otro]), uid)
        else if (eranHermanos().includes(otro) && !preguntando.has(otro)) {
          preguntando.add(otro)
          await preguntarPorSusAlarmas(otro)
          preguntando.delete(otro)
          recordar(CLAVE, JSON.stringify(resto()), uid)
        }
      }),
    )
    return () => {
      for (const soltar of escuchas) soltar()
    }
  }, [uid, creadores, suena])
}

const deOtros = (mias: MisAlarmas) =>
  aceptadasDe(mias).filter(({ creador, activa }) => activa && creador !== mias.uid)

async function preguntarPorSusAlarmas(uid: string) {
  const perfil = await leerPerfil(uid).catch(() => null)
  const suyas = deOtros(usarMisAlarmas.getState()).filter(({ creador }) => creador === uid)
  if (suyas.length === 0) return
  const nombre = perfil?.nombre || suyas[0].nombre
  const [cuales, suenan, cambiarlas, siguen] =
    suyas.length === 1
      ? ['la alarma', 'suena', 'cambiarla', 'sigue']
      : ['las alarmas', 'suenan', 'cambiarlas', 'siguen']
  const horas = suyas.map(({ hora }) => hora).join(', ')
  const pregunta = `¿Salirte de ${cuales} que creó ${nombre}?`
  const detalle = `Ya no son hermanos en Pradelo. Te ${suenan} a las ${horas}, y todavía puede ${cambiarlas}. Si tocas «Cancelar», te ${siguen} sonando.`
  if (await pedirConfirmacion(`${pregunta}\n\n${detalle}`, { si: 'Salirme' })) await salirDe(suyas)
}

/** Quien las creó verá que se salió. */
async function salirDe(alarmas: AlarmaCompartida[]) {
  const { yo } = usarSesion.getState()
  if (!yo) return
  try {
    for (const { id } of alarmas) await responder(id, yo, 'salio')
    // Se pone en el sitio de lo que aún dijera que vuelven a sonar.
    const horas = alarmas.map(({ hora }) => hora).join(', ')
    mostrarAviso(alarmas.length === 1 ? `Ya no te suena la de las ${horas}.` : `Ya no te suenan: ${horas}.`)
  } catch {
    mostrarAviso('No se pudo: sigue sonando. Mira tu conexión y prueba en Alarmas compartidas.')
  }
}
