import { escucharMiembros } from '../../comunidad/comunidades/membresia.ts'
import type { EntradaOrden } from '../../devocional/orden.ts'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import type { PresenciaDeSala, SalaViva, VozDeSala } from '../tipos.ts'
import { enMarcha, faltaDe } from './lectura.ts'

export type QuienLee = ReturnType<typeof usarQuienLee>

/** A quién se le puede dar el turno, y qué le pasa a quien lo tiene. `hay`: en esta sala se lee por turnos. */
export function usarQuienLee(
  sala: SalaViva,
  { latidos, ahora }: PresenciaDeSala,
  { caidos }: VozDeSala,
  hay: boolean,
) {
  const { ficha, gente, comunidad } = sala
  const dirige = sala.esAnfitrion || sala.derechos.dueno
  const pregunta = hay && dirige && sala.siguiendo
  const miembros = usarEscucha<Set<string>>(
    (avisar, fallar) => (pregunta ? escucharMiembros(comunidad.id, avisar, fallar) : () => {}),
    [pregunta, comunidad.id],
  ).valor

  const presentes = { gente, anfitrion: ficha?.anfitrion, latidos, ahora, caidos, miembros }
  const lectura = ficha?.lectura
  return {
    /** Los teléfonos de quienes dirigen arreglan solos el turno y el orden. */
    dirige,
    /** Quién es de la comunidad; sólo lo saben quienes dirigen. */
    miembros,
    puedeLeer: ({ uid = '' }: EntradaOrden) => faltaDe(uid, presentes) === '',
    // Hasta que llega la lista no se sabe quién falta.
    falta: enMarcha(lectura) && sala.listaCargada ? faltaDe(lectura.lectorUid, presentes) : '',
  }
}
