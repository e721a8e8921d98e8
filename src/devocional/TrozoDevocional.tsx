import {
  type CSSProperties,
  Fragment,
  type KeyboardEvent,
  type MouseEvent,
  memo,
  useEffect,
  useState,
} from 'react'
import { interlineadoDe, medidaDeLetra, usarLetraBiblia } from '../bibliaApp/aspecto/letra.ts'
import { type PiezaDeTexto, partirCitas } from '../bibliaApp/citas/enlaces.ts'
import { abrirBiblia } from '../shell/estado/abrirBiblia.ts'
import { COLORES_SUBRAYADO, type IdSubrayado } from '../shell/subrayado/colores.ts'
import '../bibliaApp/lector/lector.css'
import '../shell/subrayado/marcas.css'
import { contarLecturaBiblica } from '../bibliaApp/lecturaBiblica.ts'
import type { TrozoDeLectura } from './dias.ts'
import { partirPasaje } from './pasaje.ts'
import { usarDobleToque } from './usarDobleToque.ts'

/** Guardar versículos tocándolos dos veces, o una y «Guardar». `capitulo` es 0 en el del pasaje, y uno más en cada siguiente. */
export interface VersosGuardables {
  marcado(capitulo: number, verso: number): boolean
  tocar(capitulo: number, verso: number, texto: string): void
}

/** Elegir un versículo con un toque, y ver los que tienen color en la Biblia. */
export interface VersosElegibles {
  color(capitulo: number, verso: number): IdSubrayado | undefined
  elegido(capitulo: number, verso: number): boolean
  elegir(capitulo: number, verso: number, texto: string): void
}

interface Props {
  trozo: TrozoDeLectura
  /** La letra la decide quien lo enseña, y no los ajustes de la Biblia. */
  fijo?: boolean
  /** Las citas del texto abren la Biblia. */
  enlaces?: boolean
  /** Es una función para que sea siempre la misma: con un objeto nuevo cada vez se pintaría todo otra vez. */
  versosDe?: (trozo: TrozoDeLectura) => VersosGuardables | VersosElegibles | undefined
}

/** Un trozo de la lectura del día. Una sala enseña hasta doscientos: los que no cambian no se vuelven a pintar. */
export const TrozoDevocional = memo(function TrozoDevocional({ trozo, fijo, enlaces, versosDe }: Props) {
  const letra = usarLetraBiblia()
  const medidas = fijo
    ? { fontSize: 'inherit', lineHeight: 'inherit' }
    : { fontSize: medidaDeLetra(letra), lineHeight: interlineadoDe(letra) }

  if (trozo.tipo === 'pasaje') return <Pasaje trozo={trozo} versos={versosDe?.(trozo)} medidas={medidas} />
  const texto = trozo.texto.replace(/^\s*\d{1,2}[.)](?!\d)\s*/, '')
  return (
    <p className="gente whitespace-pre-line wrap-anywhere" style={medidas}>
      {enlaces ? partirCitas(texto).map(abrible) : texto}
    </p>
  )
})

function abrible({ texto, destino }: PiezaDeTexto, i: number) {
  if (!destino) return texto
  return (
    <button
      key={i}
      type="button"
      className="-my-3 inline underline underline-offset-4"
      aria-label={`Abrir ${texto} en la Biblia`}
      onClick={() => abrirBiblia(destino)}
    >
      {texto}
    </button>
  )
}

interface PropsPasaje {
  trozo: TrozoDeLectura
  versos?: VersosGuardables | VersosElegibles
  medidas: CSSProperties
}

function Pasaje({ trozo, versos, medidas }: PropsPasaje) {
  const renglones = partirPasaje(trozo.texto)
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada pasaje que se enseña es otra lectura.
  useEffect(contarLecturaBiblica, [trozo])
  // El tabulador para una vez en cada pasaje; las flechas recorren sus versículos.
  const [enfocado, setEnfocado] = useState(-1)
  const parada = renglones[enfocado]?.verso ? enfocado : renglones.findIndex(({ verso }) => verso)
  /** El que se tocó una sola vez: debajo sale cómo guardarlo, para quien no puede tocar dos seguidas. */
  const [tocado, setTocado] = useState<number>()

  const elegibles = versos && 'elegir' in versos ? versos : undefined
  const guardables = versos && 'tocar' in versos ? versos : undefined

  function guardar(renglon: number) {
    const { capitulo, verso = 0, texto } = renglones[renglon]
    elegibles?.elegir(capitulo, verso, texto)
    guardables?.tocar(capitulo, verso, texto)
    setTocado(undefined)
    // El segundo toque de un ratón deja elegida una palabra.
    getSelection()?.removeAllRanges()
  }
  function alTeclear(evento: KeyboardEvent) {
    const verso = (evento.target as Element).closest('.verso')
    if (!verso) return
    if (evento.key === 'Enter' || evento.key === ' ') guardar(renglonDe(verso))
    else if (evento.key === 'ArrowDown') enfocar(verso, 1)
    else if (evento.key === 'ArrowUp') enfocar(verso, -1)
    else return
    evento.preventDefault()
  }
  function enfocar(verso: Element, paso: 1 | -1) {
    const todos = [...verso.parentElement!.querySelectorAll<HTMLElement>('.verso')]
    const vecino = todos[todos.indexOf(verso as HTMLElement) + paso]
    if (!vecino) return
    setEnfocado(renglonDe(vecino))
    vecino.focus()
  }
  const dobleToque = usarDobleToque(
    verso => guardar(renglonDe(verso)),
    verso => setTocado(renglonDe(verso)),
  )
  function alPulsar({ target }: MouseEvent) {
    const verso = (target as Element).closest('.verso')
    // Quien arrastra para seleccionar texto no está eligiendo el versículo.
    if (verso && (getSelection()?.isCollapsed ?? true)) guardar(renglonDe(verso))
  }
  const toques = elegibles ? { onClick: alPulsar } : dobleToque

  return (
    <div
      className="capitulo escritura versos touch-manipulation wrap-anywhere"
      style={medidas}
      {...(versos && { ...toques, onKeyDown: alTeclear })}
    >
      {renglones.map(({ capitulo, verso, texto }, i) => {
        if (!verso) return <p key={texto}>{texto}</p>
        const guardado = guardables?.marcado(capitulo, verso) ?? false
        const elegido = elegibles?.elegido(capitulo, verso) ?? false
        const color = guardado ? 'oro' : elegibles?.color(capitulo, verso)
        // Los demás se oyen como texto seguido, sin «botón» en cada versículo.
        const boton = versos && i === parada
        return (
          <Fragment key={`${capitulo}:${verso}`}>
            {/* biome-ignore lint/a11y/useAriaPropsSupportedByRole: sin papel de botón tampoco va `aria-pressed`. */}
            <span
              data-renglon={i}
              data-marca={color}
              className={`verso ${versos ? '' : 'cursor-auto'} ${elegido ? 'elegido' : ''}`}
              role={boton ? 'button' : undefined}
              aria-pressed={boton ? guardado || elegido : undefined}
              tabIndex={versos && (boton ? 0 : -1)}
            >
              <sup>
                {guardado && <span aria-hidden="true">⭐ </span>}
                {verso}&nbsp;
              </sup>
              {texto}
              {guardado && <span className="oculto"> (guardado)</span>}
              {color && !guardado && (
                <span className="oculto">
                  {' '}
                  (subrayado en {COLORES_SUBRAYADO[color].nombre.toLowerCase()})
                </span>
              )}
            </span>
            {i === tocado && (
              <button type="button" className="guardar-verso palabra toque" onClick={() => guardar(i)}>
                {guardado ? 'Quitar' : 'Guardar'}
              </button>
            )}
          </Fragment>
        )
      })}
    </div>
  )
}

const renglonDe = (verso: Element) => Number((verso as HTMLElement).dataset.renglon)
