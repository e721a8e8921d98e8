import { ponerRegistro } from '../documento/registros.ts'
import type { RegistroDia } from '../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../documento/usarDocumento.ts'
import { mostrarAviso } from '../shell/avisos/avisos.ts'
import { abrirCapa } from '../shell/estado/capas.ts'
import { enSilencio } from '../shell/fallos.ts'
import { claveDeFecha, fechaEnPalabras } from '../shell/fechas.ts'
import { minutoDelDia } from '../shell/minutos.ts'
import { trasPintar } from '../shell/movimiento/trasPintar.ts'
import { sonarCumplido } from '../shell/sonido/efectos.ts'
import { avisarEvento, usarFuncion } from '../shell/uso.ts'
import { agendaDelDia, type SucesoAgenda } from './agenda.ts'
import { deshacerCorte } from './cadena.ts'
import { ponerLogro, quitarLogro } from './logro.ts'
import { sellarHistorial } from './resultados.ts'

type Detalles = Pick<RegistroDia, 'excusa' | 'empezado' | 'entrando'>

/** Apunta lo que pasó ese día con algo de la agenda, y dice la frase que toca. Lo saltado se puede deshacer en ella. */
export function marcarSuceso(
  suceso: SucesoAgenda,
  estado: RegistroDia['estado'],
  fecha: string,
  detalles?: Detalles,
) {
  marcarALaVez([{ suceso, fecha }], estado, detalles)
}

/** Lo mismo con varias cosas que se contestaron de una vez: una frase para todas, y un «Deshacer» que las trae todas. */
export function marcarALaVez(
  cosas: { suceso: SucesoAgenda; fecha: string }[],
  estado: RegistroDia['estado'],
  detalles: Detalles = {},
  alDeshacer?: () => void,
) {
  const [{ suceso, fecha }] = cosas
  const { id, nombre, categoria } = suceso
  const { ajustes } = leerDocumento()
  const cumplido = estado === 'cumplido'
  const registro: RegistroDia = { estado, momento: Date.now(), ...detalles }
  const ahora = new Date()
  cambiarDocumento(datos => {
    const registros = cosas.reduce(
      (queda, { suceso: { id }, fecha }) => ponerRegistro(queda, fecha, id, registro),
      datos.registros,
    )
    // Lo que se marca tarde aún gana su día, y ganado se queda aunque después se borre la tarea.
    const tarde = cosas.some(({ fecha }) => fecha < claveDeFecha(ahora))
    return tarde ? sellarHistorial({ ...datos, registros }, ahora) : { ...datos, registros }
  })
  const deshacer = () => {
    for (const { suceso, fecha } of cosas) deshacerMarca(suceso, fecha)
    alDeshacer?.()
  }
  // La marca no espera a las frases, que llegan después de verse Hoy.
  enSilencio(decirFrase(), 'frases')
  async function decirFrase() {
    const { fraseDelBanco } = await import('./frases/frases.ts')
    const banco = cumplido ? 'victoria' : 'caida'
    const { texto, fuente } = fraseDelBanco(banco, ajustes, `${fecha}|${id}|${estado}`, categoria)
    if (leerDocumento().registros[`${fecha}|${id}`]?.momento !== registro.momento) return
    const todas = cosas.length === 2 ? 'las dos alarmas' : `las ${cosas.length} alarmas`
    const que = cosas.length > 1 ? `Hoy no: ${todas}` : undefined
    abrirCapa('frase', { texto, fuente, gloria: cumplido, ...(!cumplido && { que, deshacer }) })
    if (cumplido) ponerLogro({ id, nombre, texto, fuente, fecha })
  }
  if (cumplido) {
    usarFuncion('accion:cumplido')
    avisarEvento('alarma', 'cumplió una alarma')
    // Preparar las notas le cuesta a un teléfono varios fotogramas.
    trasPintar(() => sonarCumplido(ajustes.volumen))
  }
  for (const { suceso } of cosas) if (suceso.enReloj) enSilencio(soltarDelReloj(suceso.id), 'despertador')
}

async function soltarDelReloj(id: string) {
  const { soltarAvisoFijo } = await import('./alarmas/despertador.ts')
  await soltarAvisoFijo(id)
}

export function deshacerMarca({ id }: SucesoAgenda, fecha: string) {
  const hoy = claveDeFecha(new Date())
  cambiarDocumento(datos => ({
    ...datos,
    registros: ponerRegistro(datos.registros, fecha, id, null),
    tareas: fecha === hoy ? deshacerCorte(datos.tareas, id, hoy) : datos.tareas,
  }))
  quitarLogro(id, fecha)
}

/** Un día por venir, eso no toca: no sonará, y no es nada que se haya dejado de hacer. */
export function quitarDeEseDia(suceso: SucesoAgenda, fecha: string) {
  const registro: RegistroDia = { estado: 'saltado', momento: Date.now() }
  cambiarDocumento(datos => ({
    ...datos,
    registros: ponerRegistro(datos.registros, fecha, suceso.id, registro),
  }))
  mostrarAviso(`«${suceso.nombre}» no sonará el ${fechaEnPalabras(fecha)}.`, {
    accion: 'Deshacer',
    hacer: () => deshacerMarca(suceso, fecha),
  })
}

/** Desde cuándo estar en la sala ya es estar en su reunión, y no haber pasado antes a verla. */
const ANTES_DE_LA_REUNION = 60

/** Quien está en la reunión cumple el bloque que tiene con ella, entre por donde entre. */
export function cumplirReunion(canal: string, ahora = new Date()) {
  const hoy = claveDeFecha(ahora)
  const minuto = minutoDelDia(ahora)
  const suyo = agendaDelDia(leerDocumento(), hoy).find(({ sala }) => sala === canal)
  // Quien había dicho que hoy no, y vino, vino.
  if (
    !suyo ||
    (suyo.registro?.estado === 'cumplido' && !suyo.registro.entrando) ||
    minuto < (suyo.minuto ?? 0) - ANTES_DE_LA_REUNION
  )
    return
  const registro: RegistroDia = { estado: 'cumplido', momento: ahora.getTime(), empezado: true }
  cambiarDocumento(datos => ({ ...datos, registros: ponerRegistro(datos.registros, hoy, suyo.id, registro) }))
}

/** Quien contestó la alarma entrando en la reunión, y la encontró cerrada, no llegó a estar. */
export function noHuboReunion(canal: string, ahora = new Date()) {
  const hoy = claveDeFecha(ahora)
  const suyo = agendaDelDia(leerDocumento(), hoy).find(({ sala }) => sala === canal)
  if (suyo?.registro?.entrando) deshacerMarca(suyo, hoy)
}
