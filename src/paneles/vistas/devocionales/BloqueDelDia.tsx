/*
 * Presents one text of the day ready to be sent, either already open or behind a row that unfolds.
 * Both forms hand the block to ParaMandar, which shows the text and does the sharing and copying,
 * so the two differ only in heading and emphasis.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import { useState } from 'react'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { COMO_FUE, compartirTexto, copiar } from '../../../shell/compartir/compartir.ts'
import { usarUnRato } from '../../../shell/estado/usarUnRato.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { entero } from '../../cifras/formatos.ts'
import { TextoLargo } from '../TextoLargo.tsx'

/**
 * How long, in milliseconds, the copy result replaces the button's own label.
 */
const SE_LEE_MS = 2500

interface Bloque {
  signo: string
  titulo: string
  /** Qué bloque es. */
  sub: string
  texto: string
}

/** El oro es de lo que toca mandar ahora. */
type Variante = 'fuerte' | 'normal'

/**
 * The length counts UTF-16 units, so an emoji such as 📖 adds 2 and the figure can be higher than
 * the characters one sees.
 */
const cuantoOcupa = ({ sub, texto }: Bloque) => `${sub} · ${entero(texto.length)} caracteres`

/** Lo primero que se manda, ya abierto. */
export function BloqueDelDia({ variante, ...bloque }: Bloque & { variante: Variante }) {
  return (
    <section className="mt-5">
      <h3 className="cosa">
        <b>{bloque.titulo}</b>
        <small>{cuantoOcupa(bloque)}</small>
      </h3>
      <ParaMandar {...bloque} variante={variante} />
    </section>
  )
}

/**
 * Folding removes ParaMandar from the tree, so opening the block again starts with the text
 * collapsed and the copy label reset.
 */
export function BloquePlegado(bloque: Bloque) {
  const [abierto, setAbierto] = useState(false)
  return (
    <div>
      <Fila
        nombre={`${bloque.signo} ${bloque.titulo}`}
        detalle={cuantoOcupa(bloque)}
        acto={<ChevronDown className={abierto ? 'flecha rotate-180' : 'flecha'} />}
        aria-expanded={abierto}
        onClick={() => setAbierto(!abierto)}
      />
      {abierto && (
        <div className="asoma pb-4">
          <ParaMandar {...bloque} variante="normal" />
        </div>
      )}
    </div>
  )
}

function ParaMandar({ titulo, texto, variante }: Bloque & { variante: Variante }) {
  // Inside this component entero is the "show it all" flag and hides the number formatter of the
  // same name imported above. Formatting a figure here would need another name for one of them.
  const [entero, setEntero] = useState(false)
  const [copiado, decirCopiado] = usarUnRato('', SE_LEE_MS)

  async function compartir() {
    // The sharing result is looked up in a table of messages, and a result with no message raises
    // no notice.
    const dicho = COMO_FUE[await compartirTexto(texto, titulo)]
    if (dicho) mostrarAviso(dicho)
  }

  return (
    <>
      <TextoLargo entero={entero}>{texto}</TextoLargo>
      <Boton ancho variante={variante} className="mt-3" onClick={compartir}>
        Compartir (va con el texto puesto)
      </Boton>
      <div className="dos">
        <Boton
          variante="fantasma"
          onClick={async () => decirCopiado((await copiar(texto)) === 'fallo' ? 'No se pudo' : '✓ Copiado')}
        >
          {copiado || 'Copiar'}
        </Boton>
        <Boton variante="fantasma" aria-expanded={entero} onClick={() => setEntero(!entero)}>
          {entero ? 'Recoger' : 'Ver todo'}
        </Boton>
      </div>
    </>
  )
}
