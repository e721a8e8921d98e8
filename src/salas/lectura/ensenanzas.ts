import { esAnfitrion, estaDentro } from '../enSala/estado.ts'
import { mientras } from '../enSala/mientras.ts'
import { seLee } from './quien.ts'

/** Mientras se lee, quien reúne a todos le pide al servidor las enseñanzas del día: al acabar ya están hechas. */
export function pedirLasEnsenanzas() {
  mientras(
    sala => estaDentro(sala) && esAnfitrion(sala) && seLee(sala) && sala.ficha?.lectura?.dia,
    dia =>
      void import('../../devocional/ensenanzas/pedirEnsenanzas.ts').then(
        ({ pedirEnsenanzas }) => pedirEnsenanzas(dia, null, { soloCalentar: true }),
        () => {},
      ),
  )
}
