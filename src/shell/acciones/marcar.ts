import { deshacerCorte } from '../../rutina/cadena.ts'
import { soltarAvisoFijo } from '../../rutina/despertador.ts'
import { fraseDelBanco } from '../../rutina/frases/frases.ts'
import { ponerLogro, quitarLogro } from '../../rutina/logro.ts'
import { ponerRegistro } from '../../rutina/registros.ts'
import { sellarHistorial } from '../../rutina/resultados.ts'
import { sonarCumplido } from '../../rutina/sonido/efectos.ts'
import type { RegistroDia, SucesoAgenda } from '../../rutina/tipos.ts'
import { abrirCapa } from '../estado/capas.ts'
import { cambiarDocumento, leerDocumento } from '../estado/documento.ts'
import { claveDeFecha } from '../fechas.ts'
import { trasPintar } from '../movimiento/trasPintar.ts'

/** Apunta lo que pasó ese día con algo de la agenda, y dice la frase que toca. */
export function marcarSuceso(
  suceso: SucesoAgenda,
  estado: 'cumplido' | 'saltado',
  fecha: string,
  excusa?: string,
) {
  const { id, nombre, categoria } = suceso
  const { ajustes } = leerDocumento()
  const cumplido = estado === 'cumplido'
  const banco = cumplido ? 'victoria' : 'caida'
  const { texto, fuente } = fraseDelBanco(banco, ajustes, `${fecha}|${id}|${estado}`, categoria)

  const registro: RegistroDia = { estado, momento: Date.now(), ...(excusa && { excusa }) }
  const ahora = new Date()
  cambiarDocumento(datos => {
    const marcado = { ...datos, registros: ponerRegistro(datos.registros, fecha, id, registro) }
    // Lo que se marca tarde aún gana su día, y ganado se queda aunque después se borre la tarea.
    return fecha < claveDeFecha(ahora) ? sellarHistorial(marcado, ahora) : marcado
  })
  abrirCapa('frase', { texto, fuente, gloria: cumplido })
  if (cumplido) {
    ponerLogro({ id, nombre, texto, fuente, fecha })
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
