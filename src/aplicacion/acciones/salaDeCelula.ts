import type { SalaDeCelula } from '../../comunidad/celulas/sala.ts'
import { estaAbierta } from '../../salas/abierta.ts'
import { abrirSala, verSala } from '../../salas/ficha.ts'
import { abrirPantallaSala } from './salas.ts'

/** La sala de voz de una célula, que la abre su líder para los suyos. */
export const salaDeCelula: SalaDeCelula = {
  seguir: (canal, avisar) =>
    verSala(
      canal,
      ficha => avisar(estaAbierta(ficha)),
      () => avisar(false),
    ),
  abrir: (canal, nombre, miembros) => abrirSala(canal, nombre, 'llamada', undefined, miembros),
  entrar: abrirPantallaSala,
}
