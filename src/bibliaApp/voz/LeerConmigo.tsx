/*
 * Shows one verse at a time with its neighbours, in step with the voice. LeerConmigo prepares the
 * verses and decides whether there is anything to show; Lectura starts the reading when it opens
 * and turns taps into orders for the reader. While the reading belongs to this chapter, the verse
 * comes from the shared store; otherwise it comes from the last verse tapped here. Orders go
 * through pedir, whose failure text replaces the hint at the foot.
 */
import './voz.css'
import ChevronLeft from 'lucide-react/icons/chevron-left'
import SkipBack from 'lucide-react/icons/skip-back'
import SkipForward from 'lucide-react/icons/skip-forward'
import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { medidaDeLetra, usarLetraBiblia } from '../aspecto/letra.ts'
import { sinCorchetes } from '../texto/versos.ts'
import type { IdVersion } from '../versiones.ts'
import { versionLeida } from './estado.ts'
import { irAVerso, pausar, reproducir, seguir } from './lector.ts'
import { Avance, BotonOir, SignoOir } from './piezas.tsx'
import { usarLectura } from './usarLectura.ts'
import { usarPedir } from './usarPedir.ts'
import { usarSePuedeOir } from './usarSePuedeOir.ts'
import { VersoQueSuena } from './VersoQueSuena.tsx'

interface PropsLeerConmigo {
  cod: string
  cap: number
  /** El del capítulo. */
  nombre: string
  /**
   * Position i holds verse i + 1; an entry may be empty.
   */
  versos: readonly string[]
  version: IdVersion
  onCerrar: () => void
}

interface Verso {
  numero: number
  texto: string
}

/** Un versículo cada vez, grande, mientras la voz lo lee. */
export function LeerConmigo({ versos, ...props }: PropsLeerConmigo) {
  const sePuedeOir = usarSePuedeOir()
  // Numbers are given before the empty ones are dropped, so they still match the Bible: ['a', '',
  // 'b'] leaves verses 1 and 3, not 1 and 2.
  const conTexto = versos
    .map((texto, i) => ({ numero: i + 1, texto: sinCorchetes(texto).trim() }))
    .filter(({ texto }) => texto)
  // Lectura reads actual.numero without checking, so it must not be mounted with an empty list.
  return conTexto.length > 0 && sePuedeOir ? <Lectura {...props} versos={conTexto} /> : null
}

type PropsLectura = Omit<PropsLeerConmigo, 'versos'> & { versos: readonly Verso[] }

function Lectura({ cod, cap, nombre, versos, version, onCerrar }: PropsLectura) {
  const { estado, suya, suena } = usarLectura(cod, cap)
  // Also updated while the voice leads, so the page has a verse to fall back on when the reading
  // ends or moves to another chapter.
  const [elegido, setElegido] = useState(0)
  const { pedir, fallo } = usarPedir()
  const letra = medidaDeLetra(usarLetraBiblia())

  const numero = suya ? estado.verso : elegido
  // Takes the first verse at or after the number. With verses 1 and 3, number 2 gives index 1, and
  // 0, the chapter title, gives index 0. A number beyond the last gives -1, which Math.max turns
  // into 0.
  const puesto = Math.max(
    0,
    versos.findIndex(verso => verso.numero >= numero),
  )
  // At either end the neighbour is undefined, and that is what disables its button and hides its
  // text.
  const { [puesto - 1]: anterior, [puesto]: actual, [puesto + 1]: siguiente } = versos

  const leerDesde = (verso: number) => pedir(() => reproducir(cod, cap, verso, version))
  // An effect event sees the current values without becoming a dependency, so opening starts the
  // chapter from its title once, and leaves alone a reading of this chapter already under way.
  const alAbrir = useEffectEvent(() => !suya && leerDesde(0))
  // void drops the result, since an effect may return only a cleanup function or nothing.
  useEffect(() => void alAbrir(), [])

  function ir({ numero }: Verso) {
    darTacto()
    setElegido(numero)
    if (suya) pedir(() => irAVerso(numero))
    else leerDesde(numero)
  }

  function tocar() {
    darTacto()
    if (suena) pedir(pausar)
    else if (suya) pedir(seguir)
    else leerDesde(actual.numero)
  }

  // The key remounts VersoQueSuena at each verse, because it places itself in view only on
  // mounting. Its suena also requires the same translation: letter positions counted in one text
  // would split the other in the wrong place.
  return (
    <PaginaEncima nombre="Leer conmigo" className="conmigo asoma" deNoche alCerrar={onCerrar}>
      <header>
        <button type="button" className="palabra toque" onClick={onCerrar}>
          <ChevronLeft />
          {nombre}
        </button>
        <span className="nota">
          versículo {actual.numero} de {versos.at(-1)?.numero}
        </span>
        <Avance parte={(puesto + 1) / versos.length} />
      </header>
      <div className="pagina escritura" style={{ '--letra': letra } as CSSProperties}>
        {anterior && <Vecino verso={anterior} alIr={ir} />}
        <VersoQueSuena
          key={`${cap}:${actual.numero}`}
          {...actual}
          suena={suena && versionLeida(estado) === version}
        />
        {siguiente && <Vecino verso={siguiente} alIr={ir} />}
      </div>
      <footer className="pie">
        <div>
          <button
            type="button"
            className="solo toque"
            aria-label="Versículo anterior"
            disabled={!anterior}
            onClick={() => ir(anterior)}
          >
            <SkipBack />
          </button>
          <BotonOir
            suena={suena}
            nombre={suena ? 'Pausar' : 'Escuchar'}
            className={suena ? '' : 'fuerte'}
            onClick={tocar}
          />
          <button
            type="button"
            className="solo toque"
            aria-label="Versículo siguiente"
            disabled={!siguiente}
            onClick={() => ir(siguiente)}
          >
            <SkipForward />
          </button>
        </div>
        {fallo ? (
          <p className="nota perdido" role="alert">
            {fallo}
          </p>
        ) : (
          <p className="nota">
            {suena ? (
              'Escucha y lee al mismo tiempo'
            ) : (
              <>
                Toca <SignoOir /> para que te lea, o pasa de versículo
              </>
            )}
          </p>
        )}
      </footer>
    </PaginaEncima>
  )
}

/** El de antes o el de después. Con el teclado se llega a ellos por los mandos. */
function Vecino({ verso, alIr }: { verso: Verso; alIr: (verso: Verso) => void }) {
  return (
    <button type="button" className="vecino" tabIndex={-1} onClick={() => alIr(verso)}>
      {verso.texto}
    </button>
  )
}
