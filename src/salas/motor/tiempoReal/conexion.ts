import { anotarFallo } from '../../../shell/fallos.ts'
import type { VozActiva } from '../contrato.ts'
import { abrirEnlace, type Enlace } from './enlace.ts'
import { type OpcionesDeRecepcion, type Recepcion, recibirPor } from './recepcion.ts'
import { cuidarVoz } from './recuperacion.ts'

export interface OpcionesDeConexion extends Omit<OpcionesDeRecepcion, 'enlace'> {
  pase(): string
  alCambiarDeEstado(estado: number): void
  /** Hay un enlace nuevo, en el que aún no se publica nada. */
  alEstrenar(): void
}

export type Conexion = ReturnType<typeof mantenerConexion>

/** La voz que sube y la que bajan los demás. Cuando su enlace se rompe, pone otro en su lugar. */
export function mantenerConexion({
  pase,
  alCambiarDeEstado,
  alEstrenar,
  ...deRecepcion
}: OpcionesDeConexion) {
  let enlace: Enlace | undefined
  let recepcion: Recepcion | undefined
  let conectando: Promise<void> | undefined
  let cerrada = false

  const cuidado = cuidarVoz({
    avisar: alCambiarDeEstado,
    llevaVoz: () => enlace?.llevaVoz ?? false,
    async rehacer(motivo) {
      await conectar()
      anotarFallo(new Error(`voz rehecha · ${motivo}`), 'sala-red')
    },
  })

  function conectar(): Promise<void> {
    conectando ??= cambiarDeEnlace().finally(() => {
      conectando = undefined
    })
    return conectando
  }

  async function cambiarDeEnlace() {
    const nuevo: Enlace = await abrirEnlace({
      pase,
      alCambiar: cuidado.alCambiar,
      alPerderse(motivo) {
        if (nuevo === enlace) cuidado.romper(motivo)
      },
    })
    if (cerrada) {
      nuevo.cerrar()
      throw new Error('ya-no')
    }
    // El anterior se deja sólo ahora: si no se hubiera llegado al servidor, quizá volvía solo.
    soltar()
    enlace = nuevo
    recepcion = recibirPor({ enlace, ...deRecepcion })
    recepcion.atenderATodos()
    alEstrenar()
  }

  function soltar() {
    recepcion?.cerrar()
    enlace?.cerrar()
    recepcion = undefined
    enlace = undefined
  }

  return {
    conectar,
    /** El de ahora; si se está abriendo otro, ése. */
    async enlaceListo() {
      await conectando
      return enlace
    },
    get enlace() {
      return enlace
    },
    romper: cuidado.romper,
    /** Se vuelve a llegar al servidor, que pudo olvidar el enlace. */
    alVolverLaRed() {
      enlace?.comprobar()
      cuidado.alVolverLaRed()
    },
    atender: (uid: string) => recepcion?.atender(uid),
    atenderATodos: () => recepcion?.atenderATodos(),
    niveles: (): VozActiva[] => recepcion?.niveles() ?? [],
    cerrar() {
      cerrada = true
      cuidado.cerrar()
      soltar()
    },
  }
}
