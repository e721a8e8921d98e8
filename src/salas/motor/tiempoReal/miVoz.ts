import type { Conexion } from './conexion.ts'
import { crearMicrofono, type OpcionesDelMicrofono } from './microfono.ts'

export interface OpcionesDeMiVoz extends OpcionesDelMicrofono {
  conexion: Pick<Conexion, 'conectar' | 'enlace' | 'enlaceListo'>
  /** Se empezó a publicar, o se dejó. */
  alCambiar(): void
  /** Se cortó, y el aparato ya no lo da. */
  alPerderse(): void
}

/** Lo que uno dice en la sala: su micrófono, publicado mientras quiera hablar. */
export function llevarMiVoz({ conexion, alCambiar, alPerderse, ...delMicrofono }: OpcionesDeMiVoz) {
  const microfono = crearMicrofono(delMicrofono)
  let quiereHablar = false

  async function publicar() {
    const pista = await microfono.tomar()
    const enlace = await conexion.enlaceListo()
    if (!pista || !enlace) return
    await enlace.publicar(pista).catch(fallo => {
      // Si entretanto se puso otro enlace, la voz ya va por él.
      if (enlace === conexion.enlace) throw fallo
    })
    if (quiereHablar) enlace.emitir(microfono.abierto)
    else conexion.enlace?.despublicar()
    alCambiar()
  }

  async function hablar() {
    quiereHablar = true
    try {
      await publicar()
    } catch (fallo) {
      // A veces quien reparte la voz no puede con un enlace, y con otro sí.
      if (Object((fallo as Error).cause).estado !== 502) throw fallo
      await conexion.conectar()
      await publicar()
    }
  }

  return {
    hablar,
    callar() {
      quiereHablar = false
      microfono.soltar()
      conexion.enlace?.despublicar()
      alCambiar()
    },
    async abrirMicro(abierto: boolean) {
      microfono.abrir(abierto)
      conexion.enlace?.emitir(abierto)
      if (abierto && quiereHablar && !conexion.enlace?.publicado) await hablar()
    },
    /** En un enlace nuevo, lo que se publicaba en el anterior. */
    alEstrenar() {
      if (quiereHablar) publicar().catch(fallo => fallo.message === 'sin-microfono' && alPerderse())
    },
    nivel: () => (conexion.enlace?.publicado ? microfono.nivel() : undefined),
    /** El micrófono queda libre para otros. */
    cerrar: microfono.soltar,
  }
}
