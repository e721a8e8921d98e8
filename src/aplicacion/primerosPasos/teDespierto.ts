import { create } from 'zustand'
import { ID_ALARMA_PRUEBA, sinNadaSuyo, tareaDePrueba } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { callaDeNoche } from '../../rutina/alarmas/porSonar.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { minutosDeHora } from '../../shell/minutos.ts'

/**
 * Lo primero que dice Pradelo: mañana oran juntos, ¿te despierto? Hoy es esa pregunta hasta que se contesta, y mientras
 * tanto no se abre nada encima.
 */
interface Pregunta {
  /** «puesta»: ya tiene su alarma, y se le ofrece oírla. «sin-hora»: hoy no se supo cuándo se juntan. */
  paso: 'por-contestar' | 'puesta' | 'contestada' | 'sin-hora'
  /** Es menor de edad: ora a la misma hora, sin cuenta y sin sala. */
  menor: boolean
}

const CLAVE = 'pradelo.primeros.te-despierto'
const CLAVE_MENOR = 'pradelo.primeros.menor'

/** A quien lo dijo no se le invita a crear una cuenta. */
export const dijoQueEsMenor = () => leerLocal(CLAVE_MENOR) !== null

export const usarTeDespierto = create<Pregunta>(() => ({
  paso: leerLocal(CLAVE) ? 'contestada' : 'por-contestar',
  menor: dijoQueEsMenor(),
}))

/** Quien ya puso algo suyo, aquí o en otro teléfono, no tiene que contestar. */
const sePregunta = ({ paso }: Pregunta, datos: DatosLocales) =>
  paso === 'puesta' || (paso === 'por-contestar' && sinNadaSuyo(datos))

export const hayPregunta = () => sePregunta(usarTeDespierto.getState(), leerDocumento())

export function usarHayPregunta(): boolean {
  const pregunta = usarTeDespierto()
  return usarDocumento(datos => sePregunta(pregunta, datos))
}

export function contestar(paso: Pregunta['paso'] = 'contestada') {
  guardarLocal(CLAVE, '1')
  usarTeDespierto.setState({ paso })
}

/** Sigue por su cuenta: dentro de un rato oirá la de prueba, salvo que sea de noche. */
export function ahoraNo(ahora = new Date()) {
  const prueba = tareaDePrueba(ahora)
  const calla = callaDeNoche({ id: prueba.id, minuto: minutosDeHora(prueba.hora!) })
  sinPrueba()
  if (!calla) cambiarDocumento(datos => ({ ...datos, tareas: [...datos.tareas, prueba] }))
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
  guardarLocal(CLAVE, null)
  guardarLocal(CLAVE_MENOR, '1')
  usarTeDespierto.setState({ paso: 'por-contestar', menor: true })
}
