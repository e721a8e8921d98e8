import { FalloHttp } from '../http.ts'

/** Lo que el portero no concede: un código para la aplicación y una frase que se le puede leer a la persona. */
export class Negativa extends FalloHttp {
  readonly porque: string
  constructor(estado: number, codigo: string, porque: string) {
    super(estado, codigo)
    this.porque = porque
  }
}

export const SIN_CUENTA = new Negativa(401, 'sin-cuenta', 'Hace falta entrar con tu cuenta.')
