/*
 * Shows the list of files as folders that open, with a search, two rows of filters and a box for
 * older versions. The list is asked for once through a shared question, and filtering happens here
 * in memory, without going back to the server. Any change to the filter works the folders out
 * again with `porCarpetas`. The rows of an open folder ask for their thumbnails as they come near
 * the screen, and those that arrive are kept in the panel and handed back down to the rows.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import { useState } from 'react'
import { alAcercarse } from '../../../shell/cargar/alAcercarse.ts'
import { PorTandas } from '../../../shell/cargar/PorTandas.tsx'
import { pregunta, usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { abrirEnlace } from '../../../shell/compartir/abrirEnlace.ts'
import { configuracion } from '../../../shell/configuracion.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { Entrada } from '../../../shell/kit/campos.tsx'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Casilla } from '../../../shell/kit/encender.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { Opciones } from '../../../shell/kit/Opciones.tsx'
import { cuantos, diaCorto, diaYHora } from '../../cifras/formatos.ts'
import { pedirParaElPanel } from '../../pedir.ts'
import { Llegada } from '../Llegada.tsx'
import { type Filtro, porCarpetas, SIGNOS, tamanoDeArchivo } from './archivos.ts'
import { usarMiniaturas } from './miniaturas.ts'
import type { ArchivoBiblioteca } from './pedir.ts'

/**
 * Made outside the component, so all renders hand the same question to `usarPregunta`. If it
 * fails, the error already carries a message fit to be read, which `Llegada` shows.
 */
const laBiblioteca = pregunta(() => pedirParaElPanel('/biblioteca/lista', {}), { dura: 60_000 })

/**
 * `valor` is compared whole with the `marca` of the file, so it must be spelled exactly as the
 * server sends it; the emoji belongs to `texto` alone. The empty one turns this filter off.
 */
const MARCAS = [
  { valor: '', texto: 'Todas' },
  { valor: 'Pradelo Vida', texto: '✝ Pradelo Vida' },
  { valor: 'Pradelo Host', texto: '🏠 Pradelo Host' },
  { valor: 'Herramientas', texto: '🧰 Herramientas' },
]
/**
 * There is no button for `paquete` or `otro`: `porCarpetas` counts both as documents, so they come
 * out under that one.
 */
const TIPOS: { valor: Filtro['tipo']; texto: string }[] = [
  { valor: '', texto: 'Todo' },
  { valor: 'video', texto: '🎬 Vídeos' },
  { valor: 'imagen', texto: '🖼 Imágenes' },
  { valor: 'apk', texto: '📲 APK' },
  { valor: 'audio', texto: '🎧 Audios' },
  { valor: 'documento', texto: '📄 Documentos' },
]

/** Todo lo que se ha hecho para Pradelo, que está en un disco en la nube. */
export function PanelBiblioteca() {
  const biblioteca = usarPregunta(laBiblioteca)
  const [filtro, setFiltro] = useState<Filtro>({ tipo: '', marca: '', busca: '', anteriores: false })
  // Names of the folders opened by hand; none at first. They stay here when the filter changes, so
  // a folder that drops out and comes back is still open.
  const [abiertas, setAbiertas] = useState<string[]>([])
  // Kept in the panel and not in the row: closing a folder removes its rows, and on opening it
  // again the thumbnails are already here.
  const { minis, pedirMini } = usarMiniaturas()
  // Merges the change into the latest filter, so touching one control leaves the others as they
  // were.
  const filtrar = (cambio: Partial<Filtro>) => setFiltro(filtro => ({ ...filtro, ...cambio }))
  const { valor } = biblioteca
  // This early return has to stay below the hooks, which must run in the same order on all
  // renders.
  if (!valor)
    return (
      <div className="mt-5">
        <Llegada de={biblioteca} />
      </div>
    )

  const { archivos, actualizado } = valor
  // Counted over the whole list and not over what the filter lets through, so the number stays
  // still while someone types.
  const vigentes = archivos.filter(({ anterior }) => !anterior).length
  const carpetas = porCarpetas(archivos, filtro)
  // Trimmed just as `porCarpetas` does: a few spaces alone are not a search and must not open all
  // the folders.
  const buscando = filtro.busca.trim() !== ''
  return (
    <>
      <section className="mt-5">
        <Etiqueta>Biblioteca</Etiqueta>
        {configuracion.biblioteca && (
          <h2 className="titulo">Todo lo que está en «{configuracion.biblioteca.carpeta}» (Google Drive)</h2>
        )}
        <p className="nota mt-2">
          {cuantos(vigentes, 'archivo vigente', 'archivos vigentes')}
          {actualizado && ` · actualizado ${diaYHora(actualizado)}`}. Toca uno para abrirlo en Drive.
        </p>
        <Entrada
          type="search"
          className="arriba"
          aria-label="Buscar por nombre o carpeta"
          placeholder="Buscar por nombre o carpeta"
          value={filtro.busca}
          onChange={({ currentTarget }) => filtrar({ busca: currentTarget.value })}
        />
        <Opciones
          nombre="De qué es"
          opciones={MARCAS}
          valor={filtro.marca}
          alElegir={marca => filtrar({ marca })}
        />
        <Opciones
          nombre="Qué archivos"
          opciones={TIPOS}
          valor={filtro.tipo}
          alElegir={tipo => filtrar({ tipo })}
        />
        <Casilla
          checked={filtro.anteriores}
          onChange={({ currentTarget }) => filtrar({ anteriores: currentTarget.checked })}
        >
          Ver también las versiones anteriores
        </Casilla>
      </section>
      {carpetas.length === 0 && <p className="arriba">No hay nada con ese filtro.</p>}
      <div className="lista corta arriba">
        {carpetas.map(({ carpeta, archivos }) => {
          const tocada = abiertas.includes(carpeta)
          // A search opens the folders it finds, so that the matches are in sight. A tap meanwhile
          // still changes `abiertas`, and that shows once the search is cleared.
          const abierta = buscando || tocada
          return (
            <section key={carpeta}>
              <Fila
                nombre={`${abierta ? '📂' : '📁'} ${carpeta}`}
                detalle={`${cuantos(archivos.length, 'archivo')} · lo último del ${fechaDe(archivos[0])}`}
                acto={<ChevronDown className={abierta ? 'flecha rotate-180' : 'flecha'} />}
                aria-expanded={abierta}
                onClick={() =>
                  setAbiertas(tocada ? abiertas.filter(otra => otra !== carpeta) : [...abiertas, carpeta])
                }
              />
              {abierta && (
                <ul className="asoma pb-4 [--spacing-margen:60px]">
                  <PorTandas lista={archivos} final="li">
                    {archivo => (
                      <FilaArchivo
                        key={archivo.id}
                        archivo={archivo}
                        mini={minis[archivo.id]}
                        pedirMini={pedirMini}
                      />
                    )}
                  </PorTandas>
                </ul>
              )}
            </section>
          )
        })}
      </div>
    </>
  )
}

interface PropsFila {
  archivo: ArchivoBiblioteca
  /**
   * Goes straight into the `src` of the image. Until it arrives, the row shows the sign of its
   * type.
   */
  mini?: string
  /**
   * May be called again with the same id: what was already asked for is not asked twice, unless it
   * failed.
   */
  pedirMini: (id: string) => void
}

/**
 * The `ref` that asks for the thumbnail is there only while the file can have one and it has not
 * arrived. Once it has, the `ref` goes away and nothing more is asked.
 */
function FilaArchivo({ archivo, mini, pedirMini }: PropsFila) {
  const { id, nombre, tipo, tam, sub } = archivo
  // Without a configured disk there is nowhere to go, so the row loses both its «Abrir» and its
  // tap. The id is encoded to keep it within its own piece of the path.
  const disco = configuracion.biblioteca?.disco
  return (
    <li ref={archivo.mini && !mini ? alAcercarse(() => pedirMini(id), '200px') : undefined}>
      <Fila
        margen={
          mini ? (
            <img className="size-11 rounded-marca object-cover" alt="" src={mini} />
          ) : (
            <span className="signo" aria-hidden="true">
              {SIGNOS[tipo]}
            </span>
          )
        }
        nombre={nombre}
        detalle={[fechaDe(archivo), tamanoDeArchivo(tam), sub].filter(Boolean).join(' · ')}
        acto={disco && 'Abrir'}
        onClick={disco ? () => abrirEnlace(`${disco}/file/d/${encodeURIComponent(id)}/view`) : undefined}
      />
    </li>
  )
}

/** «5 oct 2026» */
function fechaDe({ fecha }: ArchivoBiblioteca): string {
  // Day and year come from the same key, so they cannot disagree around New Year: from
  // `2026-10-05`, the first four characters give 2026.
  const clave = claveDeFecha(new Date(fecha))
  return `${diaCorto(clave)} ${clave.slice(0, 4)}`
}
