/** Lo que cualquier motor de voz sabe hacer, sea el del teléfono o uno de la página. */

export interface DatosDeEntrada {
  appId: string
  canal: string
  token: string
  /** Cómo se llama esta voz ante las demás: el uid de la persona. */
  cuenta: string
  habla: boolean
  /** El de la sala, tal como se enseña. */
  nombre: string
  pase?: string
}

/** Las operaciones que atiende el motor que lleva la voz de la sala. */
export interface MotorDeSesion {
  /** Si había otra sesión, sale antes de ella. */
  entrar(datos: DatosDeEntrada): Promise<{ habla: boolean; microfono: boolean }>
  /** Sin sesión no hace nada. */
  salir(): Promise<void>
  micro(datos: { abierto: boolean }): Promise<void>
  rol(datos: { token?: string; habla: boolean; pase?: string }): Promise<void>
  renovar(datos: { token: string; pase?: string }): Promise<void>
  modoTransmision(datos: { activo: boolean }): Promise<object>
  addListener<E extends keyof EventosDeVoz>(
    evento: E,
    avisar: (dicho: EventosDeVoz[E]) => void,
  ): Escucha | Promise<Escucha>
}

export interface Escucha {
  remove(): void | Promise<void>
}

/** Todo lo del motor del teléfono; a los de la página les falta lo que sólo el teléfono puede. */
export interface MotorDeVoz extends MotorDeSesion {
  disponible(): Promise<{ hay: boolean; microfono: boolean }>
  altavoz(datos: { puesto: boolean }): Promise<void>
  flotante(datos: EstadoDeVentanita): Promise<void>
  cerrarVentanita(): Promise<void>
  volumenMultimedia(datos: { nivel?: number }): Promise<{ nivel: number; max: number }>
  volumenSala(datos: { paso: 1 | -1 }): Promise<void>
  /** Al empezar responde desde cuándo graba; al parar, la grabación. */
  grabar(datos: { activo: boolean; nombre: string }): Promise<Partial<Grabacion> & { desde?: number }>
  grabaciones(): Promise<{ lista: Grabacion[]; grabando: boolean; desde?: number }>
  compartirGrabacion(datos: { ruta: string; texto: string }): Promise<void>
  borrarGrabacion(datos: { ruta: string }): Promise<void>
  mantenerViva(datos: EstadoDeSesion): Promise<void>
}

/** Lo que la ventana flotante del teléfono enseña de mí. */
export type EstadoDeVentanita =
  { activo: false } | { activo: true; habla: boolean; micro: boolean; mano: boolean; silenciado: boolean }

/** Para que el teléfono no duerma la página que lleva la voz. */
export interface EstadoDeSesion {
  activo: boolean
  nombre: string
  conMicrofono: boolean
}

export interface VozActiva {
  yo: boolean
  /** De 0 a 255; de 15 para arriba se le oye. */
  volumen: number
  cuenta: string
}

export interface Grabacion {
  ruta: string
  nombre: string
  fecha: number
  bytes: number
  segundos?: number
}

export interface EventosDeVoz {
  hablando: { quienes: VozActiva[]; total: number }
  /** De 1, la mejor, a 6; 0 si no se sabe. */
  calidad: { subida: number; bajada: number }
  /** 1 cerrada, 2 conectando, 3 conectada, 4 reconectando, 5 se rindió. */
  estadoDeRed: { estado: number; motivo: number }
  alguienEntro: { uid: number | string; cuenta?: string }
  /** De quién era un número que entró sin decirlo; sólo en el teléfono. */
  seSupoQuienEs: { uid: number | string; cuenta: string }
  /** Con motivo 2 no se fue: ahora sólo escucha. */
  alguienSalio: { uid: number | string; cuenta?: string; motivo: number }
  tokenPorCaducar: object
  entrado: { canal: string; uid: number | string }
  /** -1001: el navegador no deja sonar hasta que se toque la página. -1002: el aparato quitó el micrófono. */
  problema: { codigo: number }
  flotante: { accion: 'micro' | 'mano' | 'salir' }
  ventanita: { activa: boolean }
  grabacionLista: Partial<Grabacion>
}
