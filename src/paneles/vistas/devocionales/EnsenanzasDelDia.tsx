/*
 * Draws the day's teaching cards as images on the device and offers each one to share with its
 * text. Nothing is fetched until the row is first opened; from then on the images stay in memory
 * while the same folder is shown, even when the row is folded. The object URLs belong to this
 * component, which releases them when the set changes or it goes away.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import { useEffect, useState } from 'react'
import { dibujarEnsenanza } from '../../../devocional/ensenanzas/dibujarEnsenanza.ts'
import { textoParaCompartir } from '../../../devocional/ensenanzas/textoParaCompartir.ts'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { compartirImagen } from '../../../shell/compartir/imagen.ts'
import { Espera, Perdido } from '../../../shell/kit/estados.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { dosCifras } from '../../../shell/minutos.ts'
import { traerDeLaCarpeta } from './carpeta.ts'
import type { EnsenanzasDeUnDia } from './pedir.ts'

/** Las mismas imágenes que mandan los hermanos. Se dibujan al abrirlas, y ahí siguen mientras se mira ese día. */
export function EnsenanzasDelDia({ carpeta, dia }: { carpeta: string; dia: number }) {
  // Three values: undefined means never opened, then true or false for open and folded. The first
  // touch turns undefined into true, and no later touch goes back to undefined.
  const [abiertas, setAbiertas] = useState<boolean>()
  const pedidas = abiertas !== undefined
  // Before the first opening the load resolves to an empty list without touching the network.
  // pedidas changes just once, from false to true, so folding and reopening does not draw again;
  // depending on abiertas instead would redraw on every touch.
  const { fase, valor, repetir } = usarCarga(
    async () => (pedidas ? dibujarTodas(`${carpeta}/ensenanzas`) : []),
    [pedidas, carpeta],
  )
  // The cleanup closes over the list it was created with, so it frees the old URLs and not the new
  // ones. Without it each drawn image would stay in memory until the page is closed.
  useEffect(() => () => valor?.forEach(({ url }) => void URL.revokeObjectURL(url)), [valor])

  return (
    <div>
      <Fila
        nombre="🖼️ Las enseñanzas del día"
        detalle="Bloque 5 · las mismas imágenes que ven los hermanos, para compartir"
        acto={<ChevronDown className={abiertas ? 'flecha rotate-180' : 'flecha'} />}
        aria-expanded={abiertas ?? false}
        onClick={() => setAbiertas(!abiertas)}
      />
      {abiertas && (
        <div className="asoma pb-4">
          {fase === 'cargando' && <Espera>Preparando las imágenes…</Espera>}
          {fase === 'fallo' && (
            <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No salieron.</Perdido>
          )}
          <ul className="grid grid-cols-2 gap-x-4 gap-y-2">
            {valor?.map(({ url, imagen, tarjeta }, i) => (
              <li key={url}>
                <img className="w-full rounded-marca" alt={tarjeta.texto} src={url} />
                <button
                  type="button"
                  className="palabra toque"
                  onClick={() =>
                    compartirImagen(
                      imagen,
                      `dia-${dia}-ensenanza-${dosCifras(i + 1)}.jpg`,
                      'Enseñanza del día',
                      textoParaCompartir(tarjeta),
                    )
                  }
                >
                  Compartir<span className="oculto"> la {i + 1}</span>
                </button>
              </li>
            ))}
          </ul>
        </div>
      )}
    </div>
  )
}

async function dibujarTodas(direccion: string) {
  const { tarjetas }: EnsenanzasDeUnDia = await (await traerDeLaCarpeta(direccion)).json()
  // An empty list is treated as a failure, so the reader gets the message with a retry and not an
  // open row with nothing in it.
  if (tarjetas.length === 0) throw new Error('sin-ensenanzas')
  const dibujadas = []
  // De una en una: un lienzo ocupa varios megas.
  for (const tarjeta of tarjetas) {
    // Waiting inside the loop is what keeps a single drawing going at a time; a Promise.all would
    // start them all together.
    const imagen = await dibujarEnsenanza(tarjeta)
    // Keeps the Blob as well as its URL: the img element needs the URL, while sharing needs the
    // image itself.
    dibujadas.push({ tarjeta, imagen, url: URL.createObjectURL(imagen) })
  }
  return dibujadas
}
