import { escuchar, nube } from '../../nube/nube.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { huella } from '../../shell/huella.ts'
import { elegirBendicion } from './bendiciones/elegir.ts'
import { claveCumple } from './cumples.ts'

/**
 * Lo que ya se le envió a alguien por su cumpleaños, para no repetírselo: `felicitaciones/{persona}-{año}`. Cada año es
 * un documento nuevo.
 */
export interface Felicitacion {
  /** Los números de las bendiciones enviadas. */
  usados: number[]
  /** La última que le envió cada uno. */
  porQuien: Record<string, number>
}

/** Con qué clave consta alguien: la de su cuenta, si en el orden de lectura la tiene. */
export const clavePersona = (nombre: string, cuenta = ''): string =>
  /^[a-z0-9]{6,64}$/i.test(cuenta) ? cuenta : claveCumple(nombre) || 'sin-nombre'

export function leerFelicitacion(datos: Record<string, unknown> = {}): Felicitacion {
  const { usados, porQuien } = datos
  return {
    usados: Array.isArray(usados) ? usados.filter(esNumeroDeBendicion) : [],
    porQuien: Object.fromEntries(
      Object.entries(Object(porQuien)).filter((una): una is [string, number] => esNumeroDeBendicion(una[1])),
    ),
  }
}

const esNumeroDeBendicion = (valor: unknown): valor is number =>
  Number.isInteger(valor) && (valor as number) >= 0

/** Undefined, si no se pudo saber. */
export function escucharFelicitacion(
  id: string,
  avisar: (felicitacion: Felicitacion | undefined) => void,
): () => void {
  const sinSaber = () => avisar(undefined)
  return escuchar(
    ({ bd, doc, onSnapshot }) =>
      onSnapshot(
        doc(bd, 'felicitaciones', id),
        documento => avisar(leerFelicitacion(documento.data())),
        sinSaber,
      ),
    sinSaber,
  )
}

/** La que `yo` le enviaría: la que ya le envié o una libre, empezando cada uno por un sitio distinto. */
export function bendicionElegida(
  { usados, porQuien }: Felicitacion,
  yo: string,
  persona: string,
  anio: number,
): number {
  return porQuien[yo] ?? elegirBendicion(usados, huella(`${yo}|${persona}|${anio}`) >>> 0)
}

/**
 * Apunta que se la envío, y dice cuál: si alguien se adelantó con esa misma, es la siguiente libre. Dos hermanos que la
 * mandan a la vez no le mandan lo mismo.
 */
export const apartarBendicion = conCuenta(async (yo, id: string, numero: number): Promise<number> => {
  const { arrayUnion, bd, doc, runTransaction } = await nube()
  const documento = doc(bd, 'felicitaciones', id)
  return runTransaction(bd, async transaccion => {
    const { usados, porQuien } = leerFelicitacion((await transaccion.get(documento)).data())
    const estaLibre = porQuien[yo] === numero || !usados.includes(numero)
    const apartada = estaLibre ? numero : elegirBendicion(usados, numero + 1)
    const cambio = { usados: arrayUnion(apartada), porQuien: { [yo]: apartada } }
    transaccion.set(documento, cambio, { merge: true })
    return apartada
  })
})
