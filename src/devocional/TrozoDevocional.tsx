import { type CSSProperties, type KeyboardEvent, memo, useEffect } from 'react'
import { interlineadoDe, medidaDeLetra, usarLetraBiblia } from '../bibliaApp/aspecto/letra.ts'
import { type PiezaDeTexto, partirCitas } from '../bibliaApp/citas/enlaces.ts'
import { abrirBiblia } from '../shell/estado/abrirBiblia.ts'
import '../bibliaApp/lector/lector.css'
import '../shell/subrayado/marcas.css'
import { contarLecturaBiblica } from '../bibliaApp/lecturaBiblica.ts'
import type { TrozoDeLectura } from './dias.ts'
import { partirPasaje } from './pasaje.ts'
import { usarDobleToque } from './usarDobleToque.ts'

/** Guardar versículos tocándolos dos veces. `capitulo` es 0 en el del pasaje, y uno más en cada siguiente. */
export interface VersosGuardables {
  marcado(capitulo: number, verso: number): boolean
  tocar(capitulo: number, verso: number, texto: string): void
}

interface Props {
  trozo: TrozoDeLectura
  /** La letra la decide quien lo enseña, y no los ajustes de la Biblia. */
  fijo?: boolean
  /** Las citas del texto abren la Biblia. */
  enlaces?: boolean
  /** Es una función para que sea siempre la misma: con un objeto nuevo cada vez se pintaría todo otra vez. */
  versosDe?: (trozo: TrozoDeLectura) => VersosGuardables | undefined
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
      className="inline underline underline-offset-4"
      aria-label={`Abrir ${texto} en la Biblia`}
      onClick={() => abrirBiblia(destino)}
    >
      {texto}
    </button>
  )
}

interface PropsPasaje {
  trozo: TrozoDeLectura
  versos?: VersosGuardables
  medidas: CSSProperties
}

function Pasaje({ trozo, versos, medidas }: PropsPasaje) {
  const renglones = partirPasaje(trozo.texto)
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada pasaje que se enseña es otra lectura.
  useEffect(contarLecturaBiblica, [trozo])

  function guardar(tocado: Element) {
    const { capitulo, verso = 0, texto } = renglones[Number((tocado as HTMLElement).dataset.renglon)]
    versos?.tocar(capitulo, verso, texto)
    // El segundo toque de un ratón deja elegida una palabra.
    getSelection()?.removeAllRanges()
  }
  function alTeclear(evento: KeyboardEvent) {
    const verso = evento.target as Element
    if (evento.key === 'Enter' || evento.key === ' ') guardar(verso)
    else if (evento.key === 'ArrowDown') enfocar(verso.nextElementSibling)
    else if (evento.key === 'ArrowUp') enfocar(verso.previousElementSibling)
    else return
    evento.preventDefault()
  }
  const toques = usarDobleToque(guardar)
  // El tabulador para una vez en cada pasaje; las flechas recorren sus versículos.
  const primero = renglones.findIndex(({ verso }) => verso)

  return (
    <div
      className="capitulo escritura versos touch-manipulation wrap-anywhere"
      style={medidas}
      {...(versos && { ...toques, onKeyDown: alTeclear })}
    >
      {renglones.map(({ capitulo, verso, texto }, i) => {
        if (!verso) return <p key={texto}>{texto}</p>
        const guardado = versos?.marcado(capitulo, verso) ?? false
        return (
          <span
            key={`${capitulo}:${verso}`}
            data-renglon={i}
            data-marca={guardado ? 'oro' : undefined}
            className={versos ? 'verso' : 'verso cursor-auto'}
            {...(versos && comoBoton(verso, texto, guardado))}
            tabIndex={versos && (i === primero ? 0 : -1)}
          >
            <sup>
              {guardado && '⭐ '}
              {verso}&nbsp;
            </sup>
            {texto}
          </span>
        )
      })}
    </div>
  )
}

const enfocar = (verso: Element | null) => (verso as HTMLElement | null)?.focus()

const comoBoton = (verso: number, texto: string, guardado: boolean) => ({
  role: 'button',
  'aria-pressed': guardado,
  // Lleva el texto: de un botón con rótulo no se lee lo de dentro.
  'aria-label': `Versículo ${verso}${guardado ? ', guardado' : ''}. Tocar dos veces para ${guardado ? 'quitarlo' : 'guardarlo'}. ${texto}`,
})
