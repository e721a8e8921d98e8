import { useState } from 'react'
import type { Carga } from '../../shell/cargar/carga.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { type CatalogoCampana, type PiezaCampana, piezasDeHoy, type RedDePieza } from './catalogo.ts'
import { HojaPieza } from './HojaPieza.tsx'
import { laminaDe } from './sitio.ts'

const REDES: { valor: RedDePieza | 'todas'; texto: string }[] = [
  { valor: 'todas', texto: 'Todas las redes' },
  { valor: 'estado', texto: 'Estados de WhatsApp' },
  { valor: 'instagram', texto: 'Instagram' },
  { valor: 'facebook', texto: 'Facebook' },
  { valor: 'tiktok', texto: 'TikTok' },
  { valor: 'anuncio', texto: 'Anuncio pagado' },
]

/** Las dos que tocan hoy, en grande; debajo, el catálogo. */
export function Laminas({ fase, valor, repetir }: Carga<CatalogoCampana> & { repetir: () => void }) {
  const hoy = usarMinuto(claveDeFecha)
  const [categoria, setCategoria] = useState('todas')
  const [red, setRed] = useState<RedDePieza | 'todas'>('todas')
  const [abierta, setAbierta] = useState<PiezaCampana>()
  if (fase === 'cargando') return <Espera>Cargando la campaña…</Espera>
  if (fase === 'fallo') {
    return (
      <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
        No se pudo cargar la campaña. Mira tu conexión.
      </Perdido>
    )
  }

  const { piezas, categorias } = valor
  const { manana, noche } = piezasDeHoy(piezas, hoy)
  const caben = piezas.filter(
    pieza =>
      (categoria === 'todas' || pieza.categoria === categoria) && (red === 'todas' || pieza.redes[red]),
  )
  return (
    <>
      <section className="mt-5">
        <Etiqueta como="h2">Hoy toca compartir</Etiqueta>
        <div className="laminas de-hoy">
          {manana && <DeHoy momento="Mañana" pieza={manana} alAbrir={setAbierta} />}
          {noche && <DeHoy momento="Noche" pieza={noche} alAbrir={setAbierta} />}
        </div>
        <p className="nota mt-5">
          Compártela en tu estado y pídele a los hermanos que hagan lo mismo: una imagen en el estado de 20
          hermanos llega a cientos de personas que ya los conocen.
        </p>
      </section>
      <section className="mt-grupo">
        <p className="nota mb-2">
          {piezas.length} imágenes listas para compartir. Tócalas: se copia su texto y se abre el menú para
          mandarla a tu estado, a un grupo o a Instagram.
        </p>
        <div className="se-deslizan">
          <Opciones
            nombre="Categoría"
            opciones={[
              { valor: 'todas', texto: 'Todas' },
              ...categorias.map(({ id, nombre }) => ({ valor: id, texto: nombre })),
            ]}
            valor={categoria}
            alElegir={setCategoria}
          />
          <Opciones nombre="Red" opciones={REDES} valor={red} alElegir={setRed} />
        </div>
        {red === 'anuncio' && (
          <p className="nota my-2">
            Para anuncio pagado sólo valen las que no preguntan por la fe ni la vida de quien las ve: Meta y
            TikTok rechazan las demás.
          </p>
        )}
        {caben.length === 0 && <p className="nota my-5">Ninguna imagen con ese filtro.</p>}
        <div className="laminas">
          {caben.map(pieza => (
            <button key={pieza.id} type="button" className="toque" onClick={() => setAbierta(pieza)}>
              <img
                src={laminaDe(pieza.id, 'mini')}
                alt={pieza.titulo}
                width="360"
                height="640"
                loading="lazy"
              />
              {!pieza.redes.anuncio && <small className="text-tenue">Sólo gratis</small>}
            </button>
          ))}
        </div>
      </section>
      {abierta && <HojaPieza pieza={abierta} onCerrar={() => setAbierta(undefined)} />}
    </>
  )
}

interface PropsDeHoy {
  momento: string
  pieza: PiezaCampana
  alAbrir: (pieza: PiezaCampana) => void
}

const DeHoy = ({ momento, pieza, alAbrir }: PropsDeHoy) => (
  <button type="button" className="toque" onClick={() => alAbrir(pieza)}>
    <img src={laminaDe(pieza.id, 'mini')} alt="" width="360" height="640" />
    <small>
      <span className="text-tenue">{momento}</span>
      <span className="line-clamp-2">{pieza.titulo}</span>
    </small>
  </button>
)
