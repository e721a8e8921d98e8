import { usarMinuto } from '../../shell/estado/reloj.ts'
import { diaDeHoy } from './dias.ts'

/** El día de los juegos. A quien los tiene abiertos le cambia a su hora. */
export const usarDia = () => usarMinuto(ahora => diaDeHoy(ahora.getTime()))
