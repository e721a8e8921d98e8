import { A_SU_HORA, callarPorHoy, ponerEnRutina } from '../../comunidad/comunidades/enRutina.ts'
import type { Cita } from '../../comunidad/comunidades/proximaCita.ts'
import type { Reunion } from '../../comunidad/comunidades/reuniones.ts'
import { ID_ALARMA_PRUEBA, tareaDePrueba } from '../../documento/documento.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { recordarMenorAqui } from '../../personas/cuenta/menores.ts'
import { callaDeNoche } from '../../rutina/alarmas/porSonar.ts'
import { guardarLocal } from '../../shell/local.ts'
import { minutosDeHora } from '../../shell/minutos.ts'
import { CLAVE_CONTESTADA, usarTeDespierto } from './teDespierto.ts'

export function contestar(paso: 'puesta' | 'contestada' = 'contestada') {
  guardarLocal(CLAVE_CONTESTADA, '1')
  usarTeDespierto.setState({ paso })
}

/** Le suena esa reunión desde la próxima: la que está a punto de empezar no hace falta que despierte a quien lo pide. */
export function despertarla(reunion: Reunion, { porEmpezar }: Cita, distinto = A_SU_HORA) {
  ponerEnRutina(reunion, distinto)
  if (porEmpezar) callarPorHoy(reunion)
  sinPrueba()
  contestar('puesta')
}

/** Sigue por su cuenta: dentro de un rato oirá la de prueba, salvo que sea de noche. */
export function ahoraNo() {
  const prueba = tareaDePrueba()
  sinPrueba()
  if (!callaDeNoche({ id: prueba.id, minuto: minutosDeHora(prueba.hora!) }))
    cambiarDocumento(datos => ({ ...datos, tareas: [...datos.tareas, prueba] }))
  contestar()
}

/** Con la pregunta delante no suena la de prueba; después se ofrece oírla ahí mismo. */
export function sinPrueba() {
  if (leerDocumento().tareas.some(({ id }) => id === ID_ALARMA_PRUEBA))
    cambiarDocumento(datos => ({
      ...datos,
      tareas: datos.tareas.filter(({ id }) => id !== ID_ALARMA_PRUEBA),
    }))
}

/** Ni cuenta ni sala: se le pregunta otra vez, por una alarma a la misma hora. */
export function soyMenor() {
  guardarLocal(CLAVE_CONTESTADA, null)
  recordarMenorAqui()
  usarTeDespierto.setState({ paso: 'por-contestar' })
}
