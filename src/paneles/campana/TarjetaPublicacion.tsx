import Check from 'lucide-react/icons/check'
import { useState } from 'react'
import { copiar } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { enCasa } from '../casa.ts'
import { fechaDePublicacion, nombreDelMedio, type PublicacionRedes } from './calendario.ts'
import { EstadoEnRed, REDES_CAMPANA } from './EstadoEnRed.tsx'
import { LoDecidido } from './LoDecidido.tsx'
import type { DecisionCampana, EstadoDecision } from './pedir.ts'
import { direccionDeMedio } from './sitio.ts'
import { VisorMedios } from './VisorMedios.tsx'

interface Props {
  publicacion: PublicacionRedes
  decision?: DecisionCampana
  /** Ya se leyó lo que se había decidido: antes, decidir lo taparía. */
  seSabe: boolean
  onDecidir: (estado: EstadoDecision, nota: string) => Promise<void>
}

const CABEN = 1000

/** Una publicación, entera, y la pregunta: ¿sale así? */
export function TarjetaPublicacion({ publicacion, decision, seSabe, onDecidir }: Props) {
  const { titulo, pilar, formato, estado, falta, nota, medios, fecha, hora, youtube, texto } = publicacion
  const [viendo, setViendo] = useState<number>()
  const [conTexto, setConTexto] = useState(false)
  const [cambio, setCambio] = useState<string>()
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')
  const [primero] = medios
  const aprobada = decision?.estado === 'aprobada'

  async function decidir(estado: EstadoDecision, nota = '') {
    setFallo('')
    setEnviando(true)
    try {
      await onDecidir(estado, nota)
      setCambio(undefined)
    } catch (error) {
      setFallo((error as Error).message)
    }
    setEnviando(false)
  }

  return (
    <article>
      <div className="publicacion-redes">
        {primero ? (
          <button type="button" className="toque" aria-label={`Ver ${titulo}`} onClick={() => setViendo(0)}>
            <img src={direccionDeMedio(primero.mini)} alt="" width="360" height="640" />
            {primero.tipo === 'video' && <span className="encima">▶</span>}
            {medios.length > 1 && <span className="cuantos">{medios.length} imágenes</span>}
          </button>
        ) : (
          <span className="sin-lamina nota">Por producir</span>
        )}
        <div>
          <h3 className="titulo">{titulo}</h3>
          <p className="nota">
            {pilar} · {formato}
          </p>
          {estado === 'por-producir' && <p className="nota">Por producir: {falta}</p>}
          {nota && <p className="nota">{nota}</p>}
          <p className="nota">
            <LoDecidido decision={decision} />
          </p>
          <p className="nota mt-2 text-texto">
            {enCasa ? 'Para publicar' : 'Se publica'}: {fechaDePublicacion(fecha, hora)} (hora de Venezuela)
          </p>
          <ul className="en-redes nota">
            {REDES_CAMPANA.map(({ id, nombre }) => (
              <EstadoEnRed key={id} red={nombre} estado={decision?.redes?.[id]} />
            ))}
          </ul>
          <button
            type="button"
            className="palabra toque"
            aria-expanded={conTexto}
            onClick={() => setConTexto(!conTexto)}
          >
            {conTexto ? 'Ocultar el texto' : 'Ver el texto'}
          </button>
        </div>
      </div>
      {medios.length > 1 && (
        <div className="tira-medios">
          {medios.map((medio, n) => (
            <button
              key={medio.url}
              type="button"
              className="toque"
              aria-label={`Ver ${nombreDelMedio(medio, n)}`}
              onClick={() => setViendo(n)}
            >
              <img src={direccionDeMedio(medio.mini)} alt="" width="360" height="640" />
              <small>{medio.soloPara ? '▶ YT' : `${medio.tipo === 'video' ? '▶ ' : ''}${n + 1}`}</small>
            </button>
          ))}
        </div>
      )}
      {conTexto && (
        <div className="asoma mt-2">
          {youtube && <p className="mb-2">YouTube: {youtube}</p>}
          <p className="whitespace-pre-line">{texto}</p>
          <button type="button" className="palabra toque" onClick={() => copiar(texto)}>
            Copiar el texto
          </button>
        </div>
      )}
      {cambio === undefined ? (
        <div className="mt-4">
          <Boton
            variante={aprobada ? 'normal' : 'fuerte'}
            ancho
            deshabilitado={enviando || !seSabe}
            onClick={() => decidir(aprobada ? 'pendiente' : 'aprobada')}
          >
            {aprobada ? (
              'Quitar el ✅'
            ) : (
              <>
                <Check className="i" /> Aprobar
              </>
            )}
          </Boton>
          <Boton
            variante="fantasma"
            ancho
            deshabilitado={enviando || !seSabe}
            onClick={() => setCambio(decision?.nota ?? '')}
          >
            Pedir cambio
          </Boton>
        </div>
      ) : (
        <div className="mt-4">
          <AreaTexto
            rows={3}
            autoFocus
            maxLength={CABEN}
            aria-label="Qué cambio"
            placeholder="¿Qué cambio? Por ejemplo: otro versículo, otra hora, este vídeo ya lo publiqué…"
            value={cambio}
            onInput={({ currentTarget }) => setCambio(currentTarget.value.slice(0, CABEN))}
          />
          <Boton
            variante="fuerte"
            ancho
            className="mt-3"
            deshabilitado={enviando || !cambio.trim()}
            onClick={() => decidir('cambiar', cambio)}
          >
            Enviar el cambio
          </Boton>
          <Boton variante="fantasma" ancho onClick={() => setCambio(undefined)}>
            Volver
          </Boton>
        </div>
      )}
      {fallo && (
        <p className="perdido" role="alert">
          {fallo}
        </p>
      )}
      {viendo !== undefined && (
        <VisorMedios medios={medios} inicio={viendo} titulo={titulo} onCerrar={() => setViendo(undefined)} />
      )}
    </article>
  )
}
