import { coleccion } from '../../nube/coleccion.ts'
import { ahoraServidor, aprenderLaHora } from '../../nube/reloj.ts'
import { nombreDePersona } from '../../personas/cuenta/nombreBonito.ts'
import { personaDe } from '../../salas/gente.ts'
import { seguirALosDeLaSala } from '../../salas/lista.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { forma, numero } from '../../shell/forma.ts'
import type { Jugador } from '../nucleo/catalogo.ts'

/** Alguien en una sala de juegos. Lo apunta el portero; si no cuenta quién hay, su teléfono. */
export const JUGADOR_EN_SALA = forma({ nombre: nombreDePersona(40), en: numero })
// Sin red, lo que se recuerda no dice quién está.
const marcasDe = (canal: string) =>
  coleccion(JUGADOR_EN_SALA, `frasePalabra/${canal}/jugadores`, { alDia: true })

const CADA_MS = 60_000
/** Quien cerró la página sin despedirse se da por ido. */
const CADUCA_MS = 180_000
const CABEN = 120

export interface EnLaSala extends Jugador {
  /** Su teléfono no contesta: está en un túnel, o ya no está. */
  sinRed?: boolean
}

/** Dice quiénes están en la sala, conmigo. Devuelve cómo irse. */
export function estarEnLaSala(canal: string, yo: Jugador, avisar: (gente: EnLaSala[]) => void): () => void {
  const contar = (gente: PersonaEnSala[], miran: EnLaSala[] = []) =>
    avisar([...gente.map(({ uid, nombre }) => ({ uid, nombre })), ...miran])
  const nada = () => {}
  let meMarque = false
  const dejar = seguirALosDeLaSala(
    canal,
    { avisar: contar, fallar: nada, alNoSaber: nada },
    (canal, avisar) => {
      meMarque = true
      return marcarse(canal, yo, avisar)
    },
  )
  return () => {
    dejar()
    if (meMarque) marcasDe(canal).quitar(yo.uid).catch(nada)
  }
}

/** Cada teléfono dice que está, y mira quién más lo dijo hace poco. */
function marcarse(canal: string, yo: Jugador, avisar: (gente: PersonaEnSala[]) => void) {
  const marcas = marcasDe(canal)
  let todas: PersonaEnSala[] | undefined
  const contar = () => todas && avisar(todas.filter(({ entro }) => ahoraServidor() - entro < CADUCA_MS))
  async function marcar() {
    await aprenderLaHora()
    await marcas.juntar(yo.uid, { nombre: yo.nombre, en: ahoraServidor() })
  }
  const latir = () => {
    marcar().catch(() => {})
    contar()
  }
  const reloj = setInterval(latir, CADA_MS)
  latir()
  const soltar = marcas.seguirLista(
    ({ limit }) => [limit(CABEN)],
    lista => {
      todas = lista.map(({ id, nombre, en }) => personaDe(id, { nombre, entro: en }))
      contar()
    },
  )
  return () => {
    clearInterval(reloj)
    soltar()
  }
}
