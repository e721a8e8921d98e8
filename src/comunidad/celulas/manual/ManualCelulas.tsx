import Share from 'lucide-react/icons/share'
import { useState } from 'react'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../../shell/capas/PaginaConVuelta.tsx'
import { compartirTexto } from '../../../shell/compartir/compartir.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Selector } from '../../../shell/kit/campos.tsx'
import { llevarALaVista } from '../../../shell/movimiento/aLaVista.ts'
import { type PuntoManual, SECCIONES_MANUAL, type SeccionManual, VERSION_MANUAL } from './secciones.ts'
import { textoDelManual, textoDeSeccion } from './texto.ts'

const NOMBRE = 'Manual de las Células Pradelas'
const sitioDe = (id: string) => `manual-${id}`

interface Props {
  onCerrar: () => void
  /** Desde dónde se abrió. */
  volverA?: string
}

/** Los fundamentos y las normas de las células, con su índice al pie y cada parte lista para compartir. */
export function ManualCelulas({ onCerrar, volverA = 'Más' }: Props) {
  const [actual, setActual] = useState('')
  return (
    <PaginaConVuelta
      titulo="Manual de fundamentos y normas"
      nota={`Células Pradelas · Versión ${VERSION_MANUAL}`}
      volverA={volverA}
      pie={
        <Selector
          aria-label="Índice del manual"
          value={actual}
          onChange={({ currentTarget: { value } }) => {
            setActual(value)
            llevarALaVista(document.getElementById(sitioDe(value)), 'start')
          }}
        >
          <option value="" disabled>
            Índice
          </option>
          {SECCIONES_MANUAL.map(({ id, titulo }, puesto) => (
            <option key={id} value={id}>
              {puesto + 1}. {titulo}
            </option>
          ))}
        </Selector>
      }
      alCerrar={onCerrar}
    >
      {SECCIONES_MANUAL.map((seccion, puesto) => (
        <Seccion key={seccion.id} seccion={seccion} puesto={puesto} />
      ))}
      <Boton ancho className="grupo" onClick={() => compartir(textoDelManual(), NOMBRE)}>
        <Share /> Compartir el manual completo
      </Boton>
      <p className="nota arriba">Todo para la gloria de Dios.</p>
    </PaginaConVuelta>
  )
}

function Seccion({ seccion, puesto }: { seccion: SeccionManual; puesto: number }) {
  const { id, titulo, intro, puntos, numerados, cierre } = seccion
  const Lista = numerados ? 'ol' : 'ul'
  return (
    <section className="grupo scroll-mt-7" id={sitioDe(id)}>
      <header className="flex items-start justify-between gap-3">
        <h2 className="titulo">
          {puesto + 1}. {titulo}
        </h2>
        <button
          type="button"
          className="solo toque -mt-2 -mr-3 flex-none text-tenue"
          aria-label="Compartir esta parte"
          aria-description={titulo}
          onClick={() => compartir(`${textoDeSeccion(seccion, puesto)}\n\n— ${NOMBRE}`, titulo)}
        >
          <Share />
        </button>
      </header>
      {intro && <p className="mt-2">{intro}</p>}
      {puntos && (
        <Lista className="mt-4 grid gap-4">
          {puntos.map((punto, i) => (
            <li key={punto.texto} className="grid grid-cols-[1.75rem_minmax(0,1fr)]">
              <span className="text-tenue">{numerados ? `${i + 1}.` : '•'}</span>
              <Punto {...punto} />
            </li>
          ))}
        </Lista>
      )}
      {cierre && <p className="mt-4">{cierre}</p>}
    </section>
  )
}

function Punto({ titulo, texto, porque, citas }: PuntoManual) {
  return (
    <div>
      <p>
        {titulo && <b className="font-medio">{titulo}. </b>}
        {texto}
      </p>
      {porque && <p className="nota mt-1">💡 Por qué: {porque}</p>}
      {citas && <p className="nota mt-1">📖 {citas}</p>}
    </div>
  )
}

async function compartir(texto: string, titulo: string) {
  const hecho = await compartirTexto(texto, titulo)
  if (hecho === 'copiado') mostrarAviso('Copiado: pégalo en un mensaje.')
  if (hecho === 'fallo') mostrarAviso('No se pudo compartir.')
}
