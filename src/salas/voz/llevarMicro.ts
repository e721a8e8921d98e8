import { leerFallo } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { avisar, avisarUnRato, callar } from '../enSala/avisos.ts'
import { cambiar, enSala, poner } from '../enSala/estado.ts'
import { cortarse, ponerHabla } from '../enSala/fases.ts'
import { callarme, miMicro } from '../motor/motorSala.ts'
import { cambiarDePapel } from '../sesion.ts'
import { acabanDeCallarme, callaElVideo, estoySilenciado, type Orden } from './reglasMicro.ts'

const OTRO_INTENTO_MS = 10_000
const AVISO_MS = 6000

/**
 * Lleva mi micrófono mientras dura una estancia en la llamada, que empieza con él cerrado. Abrir y cerrar va al momento.
 * Cambiar de papel pregunta al portero, que puede tardar: va de uno en uno, y vale la respuesta a lo último.
 */
export function llevarMiMicro() {
  const { canal } = enSala.getState()
  let estoy = true
  let abierto = false
  let veces = 0
  let cola: Promise<unknown> = Promise.resolve()
  let otroIntento: ReturnType<typeof setTimeout> | undefined

  function enCola(tarea: () => Promise<void>) {
    const turno = cola.then(() => (estoy ? tarea() : undefined))
    cola = turno.catch(() => {})
    return turno
  }

  function anotar(nuevo: boolean) {
    abierto = nuevo
    if (estoy) poner({ quiereMicro: nuevo })
  }

  /** A quien contesta después de salir no le queda sala que tocar. */
  const siEstoy = (hacer: () => void) => estoy && hacer()

  /** De varios toques seguidos, sólo importa si falla el último. */
  async function mover(nuevo: boolean) {
    const vez = ++veces
    anotar(nuevo)
    await miMicro(nuevo).catch(fallo => {
      if (estoy && vez === veces) throw fallo
    })
  }

  async function abrir() {
    callar('micro-sin-abrir')
    try {
      await mover(true)
    } catch {
      siEstoy(() => avisar('micro-sin-abrir'))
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
      siEstoy(() => avisar('micro-sin-cerrar'))
    } catch {
      siEstoy(() => cambiar(cortarse))
    }
  }

  /** La pantalla lo sabe ya. El motor, cuando conteste lo que se esté preguntando, que aún puede dar la voz. */
  function serOyente() {
    const anotarlo = () => {
      anotar(false)
      siEstoy(() => cambiar(sala => ponerHabla(sala, false)))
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
    cambiar(sala => ponerHabla(sala, habla))
    if (!habla) anotar(false)
    // Con la voz se puede estrenar micrófono, y nadie dice si no se dejó cerrar.
    else if (!abierto) void cerrar()
  }

  /** A quien se le corta la red justo al darle la voz la tiene en cuanto vuelve. */
  async function insistirEnElPapel() {
    clearTimeout(otroIntento)
    try {
      await enCola(pedirPapel)
      siEstoy(() => callar('papel-sin-cambiar'))
    } catch (fallo) {
      if (!estoy) return
      if (leerFallo(fallo).mensaje.includes('sin-microfono')) return avisar('sin-microfono')
      avisar('papel-sin-cambiar')
      otroIntento = setTimeout(insistirEnElPapel, OTRO_INTENTO_MS)
    }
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
      const sala = enSala.getState()
      if (estoySilenciado(sala)) avisar('silenciado')
      else if (callaElVideo(sala)) avisarUnRato('suena-video', AVISO_MS)
      else if (abierto) void cerrar()
      else if (sala.habla && !acabanDeCallarme(sala)) void abrir()
    },
    /** El aparato lo quitó: ya no está abierto, aunque se viera así. */
    perder() {
      void cerrar()
      avisar('sin-microfono')
    },
    soltar() {
      anotar(false)
      clearTimeout(otroIntento)
      estoy = false
    },
  }
}
