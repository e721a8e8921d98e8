import { A_SU_HORA, ponerEnRutina } from '../../comunidad/comunidades/enRutina.ts'
import type { Cita } from '../../comunidad/comunidades/proximaCita.ts'
import { faltanPara, type Reunion } from '../../comunidad/comunidades/reuniones.ts'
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

/** Le suena desde la próxima. Si está a punto de empezar una, quien lo pide ya está despierto: la siguiente. */
export function despertarla(reunion: Reunion, { porEmpezar }: Cita, distinto = A_SU_HORA) {
  const faltan = porEmpezar ? faltanPara(reunion, new Date()) : 0
  ponerEnRutina(reunion, distinto, new Date(Date.now() + faltan * 60_000))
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
