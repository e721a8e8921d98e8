/*
 * Compiles a pattern into a flat list of steps that refer to each other by index. It works in two
 * stages: the reading functions advance `en` over the source and return a `Parte`, and only when
 * the whole pattern has been understood are those parts run to add steps. The separation lets a
 * repeated part be added several times without reading it again. Jumps whose target is not yet
 * known are stored as empty or partial arrays and completed later.
 */
import { ErrorDeRegla } from './valores.ts'

/** Un patrón traducido: pasos que se siguen en orden, salvo que uno mande a otros, por orden de preferencia. */
export type Paso =
  | { tipo: 'letra'; vale: (letra: string) => boolean }
  | { tipo: 'ancla'; vale: (texto: string, en: number) => boolean }
  | { tipo: 'seguir'; en: number[] }
  | { tipo: 'fin' }

type Prueba = (letra: string) => boolean
/** Añade los pasos de una parte del patrón; a la que se repite se la llama varias veces. */
type Parte = () => void

const MAXIMO_DE_PASOS = 5000
const MAXIMO_DE_VECES = 1000
const CLASES: Record<string, RegExp> = { d: /[0-9]/, w: /[0-9A-Za-z_]/, s: /[\t\n\f\r ]/ }
const ESCAPES: Record<string, string> = { t: '\t', n: '\n', r: '\r' }

/** De la sintaxis de RE2, lo que se usa en unas reglas. Lo demás se dice, en vez de encajar de otra manera. */
export function traducirPatron(fuente: string): Paso[] {
  const pasos: Paso[] = []
  let en = 0
  // Read before anything else, so `(?i)` counts only at the very start and holds for the whole
  // pattern.
  const sinMayusculas = leer(/\(\?i\)/y) !== null

  function fallar(motivo: string): never {
    throw new ErrorDeRegla(`el patrón «${fuente}» ${motivo}`)
  }

  // `forma` must be sticky, or it would match further ahead; `en` moves only on a match.
  function leer(forma: RegExp) {
    forma.lastIndex = en
    const encaje = forma.exec(fuente)
    if (encaje) en = forma.lastIndex
    return encaje
  }

  function poner(paso: Paso) {
    // `push` returns the new length, so nested repetitions such as `(a{1000}){1000}` stop at step
    // 5001 instead of filling memory.
    if (pasos.push(paso) > MAXIMO_DE_PASOS) fallar('es demasiado grande')
  }

  function alternativas(): Parte {
    const ramas = [secuencia()]
    while (leer(/\|/y)) ramas.push(secuencia())
    if (ramas.length === 1) return ramas[0]
    // Starting at 0, `a|b` gives: 0 go to 1 or 3, 1 `a`, 2 go to 5, 3 `b`, 4 go to 5. Both arrays
    // are already inside their steps when they are filled.
    return () => {
      const comienzos: number[] = []
      const final: number[] = []
      poner({ tipo: 'seguir', en: comienzos })
      for (const rama of ramas) {
        comienzos.push(pasos.length)
        rama()
        poner({ tipo: 'seguir', en: final })
      }
      final.push(pasos.length)
    }
  }

  function secuencia(): Parte {
    const partes: Parte[] = []
    while (en < fuente.length && !/[|)]/.test(fuente[en])) partes.push(repetida(parte()))
    return () => {
      for (const parte of partes) parte()
    }
  }

  function repetida(parte: Parte): Parte {
    const cuantas = leer(/([*+?])|\{(\d+)(?:(,)(\d*))?\}/y)
    if (!cuantas) return parte
    const [, signo, minimo, coma, maximo] = cuantas
    const desde = Number(minimo ?? (signo === '+' ? 1 : 0))
    // `{2}` gives 2 to 2, `{2,}` 2 to infinity, `{2,4}` 2 to 4, and `?` 0 to 1.
    const hasta = maximo ? Number(maximo) : signo === '?' ? 1 : minimo && !coma ? desde : Infinity
    const pocas = leer(/\?/y) !== null
    if (desde > hasta || (hasta === Infinity ? desde : hasta) > MAXIMO_DE_VECES) fallar('repite demasiado')
    // Compulsory copies go first, then the optional ones, each behind a door that enters or
    // leaves. Starting at 0, `a*` gives: 0 go to 1 or 3, 1 `a`, 2 go to 0.
    return () => {
      for (let i = 0; i < desde; i++) parte()
      const puertas: number[][] = []
      for (let i = desde; i < (hasta === Infinity ? desde + 1 : hasta); i++) {
        const aqui = pasos.length
        puertas.push([aqui + 1])
        poner({ tipo: 'seguir', en: puertas[puertas.length - 1] })
        parte()
        if (hasta === Infinity) poner({ tipo: 'seguir', en: [aqui] })
      }
      // The exit is known only now. It goes second when the repetition is greedy and first when a
      // `?` follows it, because the order is the preference.
      for (const puerta of puertas) puerta.splice(pocas ? 0 : 1, 0, pasos.length)
    }
  }

  function parte(): Parte {
    if (leer(/\((\?:)?/y)) {
      const dentro = alternativas()
      return leer(/\)/y) ? dentro : fallar('no cierra un paréntesis')
    }
    if (leer(/\^/y)) return () => poner({ tipo: 'ancla', vale: (_texto, en) => en === 0 })
    if (leer(/\$/y)) return () => poner({ tipo: 'ancla', vale: (texto, en) => en === texto.length })
    const vale = unaLetra()
    return () => poner({ tipo: 'letra', vale })
  }

  function unaLetra(): Prueba {
    if (leer(/[*+?]/y)) fallar('repite algo que no se puede repetir')
    if (leer(/\./y)) return letra => letra !== '\n'
    if (!leer(/\[/y)) return clase() ?? entre(codigo())
    const negada = leer(/\^/y) !== null
    const pruebas: Prueba[] = []
    // One element is read before looking for the closing bracket, so in `[]a]` the first `]` is a
    // letter of the class.
    do {
      if (en >= fuente.length) fallar('no cierra un corchete')
      if (leer(/\[:/y)) fallar('usa una clase con nombre, que aquí no se admite')
      // A hyphen right before the closing bracket is not a range: `[a-]` accepts `a` and `-`.
      pruebas.push(clase() ?? entre(codigo(), leer(/-(?!\])/y) ? codigo() : undefined))
    } while (!leer(/\]/y))
    return letra => pruebas.some(prueba => prueba(letra)) !== negada
  }

  /** `\d`, `\w`, `\s`, `\p{L}` y, en mayúscula, sus contrarias. */
  function clase(): Prueba | undefined {
    const encaje = leer(/\\(?:([dws])|p\{(\w+)\})/iy)
    if (!encaje) return
    const [escrita, conocida, propiedad] = encaje
    const forma = conocida ? CLASES[conocida.toLowerCase()] : propiedadUnicode(propiedad)
    // The letter after the bar, in lower case, asks to belong; `\D` with `5` gives true against
    // false, so it does not match.
    const afirma = /[dwsp]/.test(escrita[1])
    return letra => forma.test(letra) === afirma
  }

  function propiedadUnicode(nombre: string): RegExp {
    try {
      return new RegExp(`\\p{${nombre}}`, 'u')
    } catch {
      return fallar(`pregunta por «${nombre}», que no es una clase de letras`)
    }
  }

  /** El código de la letra que toca, que puede ir con una barra delante. */
  function codigo(): number {
    const [escrita, letra] = leer(/\\?(.)/suy) ?? fallar('está sin acabar')
    if (escrita === letra) return codigoDe(letra)
    // `\.` stands for the dot and `\t` for a tab, but `\b` fails: a letter or digit without a
    // known escape is not taken literally.
    if (/\w/.test(letra) && !ESCAPES[letra]) fallar(`usa «${escrita}», que aquí no se admite`)
    return codigoDe(ESCAPES[letra] ?? letra)
  }

  function entre(desde: number, hasta = desde): Prueba {
    const dentro = (letra: string) => codigoDe(letra) >= desde && codigoDe(letra) <= hasta
    if (!sinMayusculas) return dentro
    return letra => dentro(letra) || dentro(letra.toLowerCase()) || dentro(letra.toUpperCase())
  }

  const todo = alternativas()
  // Reading stops before the end only at a `)` that no group claimed.
  if (en < fuente.length) fallar('cierra un paréntesis que no abrió')
  todo()
  poner({ tipo: 'fin' })
  return pasos
}

function codigoDe(letra: string): number {
  return letra.codePointAt(0) ?? 0
}
