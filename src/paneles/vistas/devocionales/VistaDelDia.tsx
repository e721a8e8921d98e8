/*
 * Loads the texts of one prepared day and lays them out in sending order, the first one open and
 * the rest folded. The folder address built here is shared by the data, the image and the
 * teachings, each of which makes its own request, so one of them failing does not take down the
 * others. The order depends on the label and on whether the day is due, both worked out by the
 * parent.
 */
import { dondeEstaElPortero } from '../../../nube/portero.ts'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { Espera, Perdido } from '../../../shell/kit/estados.tsx'
import { conMayuscula } from '../../../shell/textos.ts'
import { enCasa } from '../../casa.ts'
import { fechaLargaDelDia } from '../../cifras/formatos.ts'
import { BloqueDelDia, BloquePlegado } from './BloqueDelDia.tsx'
import { traerDeLaCarpeta } from './carpeta.ts'
import { EnsenanzasDelDia } from './EnsenanzasDelDia.tsx'
import { ImagenDelDia } from './ImagenDelDia.tsx'
import type { DatosDelDia, DiaPreparado } from './pedir.ts'

/** En el orden en que se mandan: lo de esta noche, delante. */
const BLOQUES = [
  { id: 'b4', signo: '🔥', titulo: 'Esta noche, con la imagen', sub: 'Bloque 4 · Alerta y recordatorio' },
  { id: 'b1', signo: '📖', titulo: 'A las 5 de la mañana', sub: 'Bloque 1 · El devocional' },
  { id: 'b3', signo: '🤩', titulo: 'Lo que aprendí hoy', sub: 'Bloque 3' },
  { id: 'b2', signo: '🎨', titulo: 'El prompt de la imagen', sub: 'Bloque 2' },
] as const

interface Props {
  dia: DiaPreparado
  etiqueta: string
  /** Es el que hay que mandar ahora. */
  toca: boolean
}

/** Lo que hay de un día, cada texto con su «Compartir». */
export function VistaDelDia({ dia, etiqueta, toca }: Props) {
  // This address is also the load's dependency, so a different link for the day triggers a new
  // read.
  const carpeta = dondeEstaElPortero() + dia.enlace
  const {
    fase,
    valor: datos,
    repetir,
  } = usarCarga(async (): Promise<DatosDelDia> => {
    const respuesta = await traerDeLaCarpeta(`${carpeta}/datos`)
    return respuesta.json()
  }, [carpeta])
  if (fase === 'cargando') return <Espera>Cargando el día</Espera>
  // Covers a failed load and any other end without data; below this point datos is certain to be
  // there.
  if (!datos)
    return (
      <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
        No se pudo traer el día. Mira tu conexión.
      </Perdido>
    )

  // Taken by position, so the first two entries of BLOQUES must go on being the alert and the
  // devotional. Reordering that list without touching this line would put the wrong block in front
  // before dawn.
  const [alerta, deLasCinco, ...otros] = BLOQUES
  // De madrugada la alerta ya se mandó: toca el de las 5.
  const enOrden = toca && etiqueta === 'Hoy' ? [deLasCinco, alerta, ...otros] : BLOQUES
  // Blocks with a missing or empty text drop out before the first is picked, so the open one is
  // the first that can really be sent. If a day has only b1 and b3, b1 opens and b3 is folded; if
  // it has none, primero is undefined and no open block is drawn.
  const [primero, ...resto] = enOrden.flatMap(({ id, ...bloque }) => {
    const texto = datos[id]
    return texto ? [{ ...bloque, texto }] : []
  })
  // Compared with the label to avoid saying the same twice: a distant day reads "Día 290", while
  // tomorrow's reads "Mañana · Día 290".
  const numero = `Día ${dia.dia}`
  return (
    <>
      <section className="mt-5">
        <p className="etiqueta">{etiqueta === numero ? numero : `${etiqueta} · ${numero}`}</p>
        <h2 className="nombre">{dia.tema || datos.tema}</h2>
        <p className="nota mt-2">
          {dia.fecha && `${conMayuscula(fechaLargaDelDia(dia.fecha))} · `}
          {enCasa ? 'ya en la app' : 'revisado contra la RVR1960 · ya en la app'}
        </p>
        {datos.b4 && <ImagenDelDia carpeta={carpeta} dia={dia.dia} alerta={datos.b4} />}
      </section>
      {primero && <BloqueDelDia {...primero} variante={toca ? 'fuerte' : 'normal'} />}
      <div className="lista corta grupo">
        {resto.map(bloque => (
          <BloquePlegado key={bloque.titulo} {...bloque} />
        ))}
        <EnsenanzasDelDia carpeta={carpeta} dia={dia.dia} />
      </div>
    </>
  )
}
