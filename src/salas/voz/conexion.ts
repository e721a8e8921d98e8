import { nube } from '../../nube/nube.ts'
import { anotarFallo } from '../../shell/fallos.ts'
import { avisar, callar } from '../enSala/avisos.ts'
import { cambiar, enSala, entroDe, esAnfitrion, estaDentro, poner } from '../enSala/estado.ts'
import { cortarse } from '../enSala/fases.ts'
import { mientras, tras } from '../enSala/mientras.ts'
import {
  alCaducarElToken,
  alCambiarLaCalidad,
  alCambiarLaRed,
  verLlegadasYSalidas,
  verQuienHabla,
} from '../motor/motorSala.ts'
import { renovarToken } from '../sesion.ts'
import { microAbierto } from './reglasMicro.ts'
import { anotarMedida, apuntadorDeSenal, esMala, media } from './senal.ts'

const OTRO_INTENTO_MS = 10_000
const CONECTADA = 3
const RECONECTA = 4
const SE_RINDIO = 5
const SIN_PASO = 6
const SE_OYE = 15
/** Entre frase y frase nadie deja de hablar. */
const PAUSA_MS = 2000

/** Lo que cuenta el motor mientras se está en la llamada: quién habla, a quién se le cortó, y qué tal va lo mío. */
export function llevarVoz() {
  mientras(estaDentro, seguirLaRed)
  mientras(estaDentro, renovarElPermiso)
  mientras(estaDentro, oirQuienHabla)
  mientras(estaDentro, medirLaSenal)
  mientras(sala => estaDentro(sala) && esAnfitrion(sala), seguirACadaUno)

  mientras(
    // Sólo quiénes: con cada cosa que cambiara en la lista, la pausa empezaría de nuevo, y quien calló seguiría encendido.
    ({ oidos, gente }) => gente.map(({ uid }) => uid).filter(uid => oidos.includes(uid)),
    hablan => {
      if (hablan.length === 0) return tras(PAUSA_MS, () => poner({ hablan }))
      poner({ hablan })
    },
  )
}

function seguirLaRed() {
  let cortada = false
  return alCambiarLaRed((estado, motivo) => {
    if (estado === RECONECTA) {
      cortada = true
      // A quien nunca tuvo voz no se le dice que vuelve.
      if (!enSala.getState().avisos.includes('voz-sin-paso')) avisar('reconectando')
    }
    if (estado === CONECTADA) {
      callar('reconectando', 'voz-sin-paso')
      if (cortada) despertarLaBase()
      cortada = false
    }
    if (estado === SIN_PASO) {
      callar('reconectando')
      avisar('voz-sin-paso')
    }
    if (estado === SE_RINDIO) {
      anotarFallo(new Error(`la voz se rindió · red=${estado} motivo=${motivo}`), 'sala-red')
      cambiar(cortarse)
    }
  })
}

/** Si ha vuelto la voz, hay red; la base sola puede tardar un minuto en probar, y hasta entonces no se ve pasar el turno. */
function despertarLaBase() {
  nube().then(
    ({ bd, llamarYa }) => llamarYa(bd),
    () => {},
  )
}

function renovarElPermiso(_dentro: true, sigue: () => boolean) {
  let reloj: ReturnType<typeof setTimeout>
  // Quien pasa por un túnel justo entonces no tiene que volver a entrar al salir de él.
  async function renovar() {
    try {
      await renovarToken(enSala.getState().canal)
      if (sigue()) callar('sin-permiso')
    } catch {
      if (!sigue()) return
      avisar('sin-permiso')
      reloj = setTimeout(renovar, OTRO_INTENTO_MS)
    }
  }
  return [alCaducarElToken(renovar), () => clearTimeout(reloj)]
}

const oidosEn = new Map<string, number>()

/** Cuándo se oyó por última vez a alguien, en el reloj de este aparato. */
export const oidoEn = (uid: string) => oidosEn.get(uid) ?? 0

/** El motor lo cuenta tres veces por segundo: sólo se anota si cambia. */
function oirQuienHabla() {
  const yo = enSala.getState().yo.uid
  const soltar = verQuienHabla(quienes => {
    const oidos = quienes
      .filter(({ volumen }) => volumen > SE_OYE)
      .map(voz => (voz.yo ? yo : voz.cuenta))
      .sort()
    for (const uid of oidos) oidosEn.set(uid, Date.now())
    if (oidos.join() !== enSala.getState().oidos.join()) poner({ oidos })
  })
  return [soltar, () => poner({ oidos: [] })]
}

/** Si mi conexión va mal: lo que subo, mientras hablo; lo que me llega, mientras escucho. */
function medirLaSenal() {
  const apuntador = apuntadorDeSenal(enSala.getState().canal)
  let subidas: number[] = []
  let bajadas: number[] = []
  const soltar = alCambiarLaCalidad((subida, bajada) => {
    const hablo = microAbierto(enSala.getState())
    subidas = anotarMedida(subidas, subida)
    bajadas = anotarMedida(bajadas, bajada)
    const cuentan = hablo ? subidas : bajadas
    const senalMala = cuentan.length > 0 ? esMala(media(cuentan)) : enSala.getState().senalMala
    if (senalMala !== enSala.getState().senalMala) poner({ senalMala })
    if (hablo && subidas.length > 1) apuntador.ofrecer(Math.round(media(subidas)))
  })
  return [soltar, apuntador.soltar, () => poner({ senalMala: false })]
}

/** A quién se le corta la voz, aunque siga en la lista. Quien dirige le da el turno a otro. */
function seguirACadaUno() {
  const soltar = verLlegadasYSalidas({
    alSalir(uid) {
      const { cortados, gente } = enSala.getState()
      poner({ cortados: new Map(cortados).set(uid, entroDe(uid, gente) ?? -1) })
    },
    alEntrar(uid) {
      const cortados = new Map(enSala.getState().cortados)
      if (cortados.delete(uid)) poner({ cortados })
    },
  })
  return [soltar, () => poner({ cortados: new Map() })]
}
