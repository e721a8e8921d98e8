import { callarme, miMicro } from '../../salas/motor/motorSala.ts'
import { cambiarDePapel } from '../../salas/sesion.ts'
import { fraseDeFallo, leerFallo } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { SE_CORTO, textoSinMicrofono } from '../estancia/textosDeSala.ts'
import type { SalaViva } from '../tipos.ts'
import { meTocaLeer, type Orden } from './reglasMicro.ts'

const OTRO_INTENTO_MS = 10_000

/**
 * Lleva mi micrófono mientras dura una estancia en la llamada, que empieza con él cerrado. Abrir y cerrar va al momento.
 * Cambiar de papel pregunta al portero, que puede tardar: va de uno en uno, y vale la respuesta a lo último.
 */
export function llevarMicro(leerSala: () => SalaViva, pintar: (abierto: boolean) => void) {
  const { canal } = leerSala()
  let estoy = true
  let abierto = false
  let veces = 0
  let cola: Promise<unknown> = Promise.resolve()
  let otroIntento: ReturnType<typeof setTimeout> | undefined
  let sinPapel = ''

  /** A quien contesta después de salir no le queda sala que tocar. */
  const sala = () => (estoy ? leerSala() : undefined)

  function enCola(tarea: () => Promise<void>) {
    const turno = cola.then(() => (estoy ? tarea() : undefined))
    cola = turno.catch(() => {})
    return turno
  }

  function anotar(nuevo: boolean) {
    abierto = nuevo
    if (estoy) pintar(nuevo)
  }

  /** De varios toques seguidos, sólo importa si falla el último. */
  async function mover(nuevo: boolean) {
    const vez = ++veces
    anotar(nuevo)
    await miMicro(nuevo).catch(fallo => {
      if (estoy && vez === veces) throw fallo
    })
  }

  async function abrir() {
    try {
      await mover(true)
    } catch {
      sala()?.decirError('No se pudo abrir el micrófono. Vuelve a tocarlo.')
      // El motor pudo quedarse con el encargo, y abrirlo más tarde.
      await cerrar()
    }
  }

  async function cerrar() {
    try {
      await mover(false)
    } catch (fallo) {
      if (leerFallo(fallo).mensaje.includes('no-estas-dentro')) return
      await callarComoSea()
    }
  }

  /** Un micrófono que se ve cerrado no puede seguir abierto: antes, de oyente, y si tampoco se puede, fuera. */
  async function callarComoSea() {
    try {
      await serOyente()
      sala()?.decirError('No se pudo cerrar el micrófono: te pasé a oyente para que no se te oiga.')
    } catch {
      sala()?.quedarFuera(SE_CORTO)
    }
  }

  /** La pantalla lo sabe ya. El motor, cuando conteste lo que se esté preguntando, que aún puede dar la voz. */
  function serOyente() {
    const anotarlo = () => {
      anotar(false)
      sala()?.ponerHabla(false)
    }
    anotarlo()
    return enCola(() => {
      anotarlo()
      return callarme()
    })
  }

  async function pedirPapel() {
    const habla = await cambiarDePapel(canal, () => abierto)
    if (!estoy) return
    leerSala().ponerHabla(habla)
    if (!habla) anotar(false)
    // Con la voz se puede estrenar micrófono, y nadie dice si no se dejó cerrar.
    else if (!abierto) void cerrar()
  }

  /** A quien se le corta la red justo al darle la voz la tiene en cuanto vuelve. */
  async function insistirEnElPapel() {
    clearTimeout(otroIntento)
    try {
      await enCola(pedirPapel)
      if (sinPapel) sala()?.callarError(sinPapel)
    } catch (fallo) {
      decirSinPapel(fallo)
    }
  }

  function decirSinPapel(fallo: unknown) {
    const actual = sala()
    if (!actual) return
    sinPapel = fraseDeFallo(
      fallo,
      { 'sin-microfono': textoSinMicrofono() },
      meTocaLeer(actual)
        ? 'No se pudo darte el micrófono para leer. Sal y vuelve a entrar.'
        : 'No se pudo cambiar tu turno. Sal y vuelve a entrar.',
    )
    actual.decirError(sinPapel)
    if (sinPapel === textoSinMicrofono()) actual.ponerSinMicrofono(true)
    else otroIntento = setTimeout(insistirEnElPapel, OTRO_INTENTO_MS)
  }

  const hacer: Record<Orden, () => Promise<void>> = {
    cerrar,
    'ser-oyente': () => enSilencio(serOyente(), 'micro'),
    'pedir-papel': insistirEnElPapel,
    'repasar-papel': () => enSilencio(enCola(pedirPapel), 'micro'),
  }

  return {
    cumplir(ordenes: Orden[]) {
      for (const orden of ordenes) void hacer[orden]()
    },
    alternar() {
      const { miPersona, habla, decirError } = leerSala()
      if (miPersona?.silenciado) {
        decirError('El anfitrión cerró tu micrófono. Levanta la mano si quieres hablar.')
      } else if (abierto) void cerrar()
      else if (habla) void abrir()
    },
    /** El aparato lo quitó: ya no está abierto, aunque se viera así. */
    perder() {
      void cerrar()
      leerSala().ponerSinMicrofono(true)
    },
    soltar() {
      anotar(false)
      clearTimeout(otroIntento)
      estoy = false
    },
  }
}
