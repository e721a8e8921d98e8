import { ponerRegistro } from '../documento/registros.ts'
import type { RegistroDia, SucesoAgenda } from '../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../documento/usarDocumento.ts'
import { abrirCapa } from '../shell/estado/capas.ts'
import { claveDeFecha } from '../shell/fechas.ts'
import { trasPintar } from '../shell/movimiento/trasPintar.ts'
import { sonarCumplido } from '../shell/sonido/efectos.ts'
import { avisarEvento, usarFuncion } from '../shell/uso.ts'
import { soltarAvisoFijo } from './alarmas/despertador.ts'
import { deshacerCorte } from './cadena.ts'
import { fraseDelBanco } from './frases/frases.ts'
import { ponerLogro, quitarLogro } from './logro.ts'
import { sellarHistorial } from './resultados.ts'

/** Apunta lo que pasó ese día con algo de la agenda, y dice la frase que toca. */
export function marcarSuceso(
  suceso: SucesoAgenda,
  estado: RegistroDia['estado'],
  fecha: string,
  detalles: Pick<RegistroDia, 'excusa' | 'empezado'> = {},
) {
  const { id, nombre, categoria } = suceso
  const { ajustes } = leerDocumento()
  const cumplido = estado === 'cumplido'
  const banco = cumplido ? 'victoria' : 'caida'
  const { texto, fuente } = fraseDelBanco(banco, ajustes, `${fecha}|${id}|${estado}`, categoria)

  const registro: RegistroDia = { estado, momento: Date.now(), ...detalles }
  const ahora = new Date()
  cambiarDocumento(datos => {
    const marcado = { ...datos, registros: ponerRegistro(datos.registros, fecha, id, registro) }
    // Lo que se marca tarde aún gana su día, y ganado se queda aunque después se borre la tarea.
    return fecha < claveDeFecha(ahora) ? sellarHistorial(marcado, ahora) : marcado
  })
  abrirCapa('frase', { texto, fuente, gloria: cumplido })
  if (cumplido) {
    ponerLogro({ id, nombre, texto, fuente, fecha })
    usarFuncion('accion:cumplido')
    avisarEvento('alarma', 'cumplió una alarma')
    // Preparar las notas le cuesta a un teléfono varios fotogramas.
    trasPintar(() => sonarCumplido(ajustes.volumen))
  }
  if (suceso.enReloj) soltarAvisoFijo(id)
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
