import { FalloHttp } from '../http.ts'

/** Lo que el portero no concede: un código para la aplicación y una frase que se le puede leer a la persona. */
export class Negativa extends FalloHttp {
  readonly porque: string
  /** Lo que también se contesta: cómo está lo que no se cambió. */
  readonly datos: object
  constructor(estado: number, codigo: string, porque: string, datos = {}) {
    super(estado, codigo)
    this.porque = porque
    this.datos = datos
  }
}

export const SIN_CUENTA = new Negativa(401, 'sin-cuenta', 'Hace falta entrar con tu cuenta.')
