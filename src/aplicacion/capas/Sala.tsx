import { PantallaSala } from '../../pantallaSala/PantallaSala.tsx'
import { llamarMientrasHayaSala } from './llamada.ts'

llamarMientrasHayaSala()

export const Sala = PantallaSala
