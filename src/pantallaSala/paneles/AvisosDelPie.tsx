import X from 'lucide-react/icons/x'
import type { ReactNode } from 'react'
import { type Aviso, callar } from '../../salas/enSala/avisos.ts'
import { cambiar, poner, puedeTerminar, usarEnSala } from '../../salas/enSala/estado.ts'
import { finalizar } from '../../salas/enSala/fases.ts'
import { seguirEsperando } from '../../salas/enSala/vigilantes.ts'
import { soyLector } from '../../salas/lectura/quien.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { salirDeLaSala } from '../capa.ts'
import { fraseDe } from '../frases.ts'
import { usarHoja } from '../hojas/hojas.ts'
import { QueNoLoAbra } from '../hojas/Silenciar.tsx'
import { RecordarGrabar } from '../llegaLuego.tsx'

/** Éstos se van solos. */
const DE_PASO: Aviso[] = [
  'admitido',
  'escudo',
  'seguia-grabando',
  'campana',
  'mi-tiempo',
  'te-callaron',
  'suena-video',
  'te-llaman',
  'gusto',
  'desde-el-navegador',
  'decidido',
]

/** Lo que la sala tiene que decir. Flota sobre el pie: lo que se está leyendo no se mueve. */
export function AvisosDelPie() {
  // A quien lee no se le tapa el texto con lo que puede esperar.
  const avisos = usarEnSala(sala =>
    sala.avisos.filter(aviso => aviso === 'campana' || !DE_PASO.includes(aviso) || !soyLector(sala)),
  )
  return (
    <div className="avisos-del-pie">
      <ConOtrosOjos />
      <Solo />
      <RecordarGrabar />
      {avisos.map(aviso => (
        <UnAviso key={aviso} aviso={aviso} />
      ))}
    </div>
  )
}

function ConOtrosOjos() {
  const como = usarEnSala(({ verComo }) => verComo)
  if (!como) return null
  const texto = `👁️ Ves la sala como un ${como} · toca para volver a la tuya`
  return <Cartel texto={texto} alQuitar={() => poner({ verComo: undefined })} />
}

function UnAviso({ aviso }: { aviso: Aviso }) {
  const frase = usarEnSala(sala => fraseDe(aviso, sala))
  // Con una hoja abierta, lo decidido se dice en ella.
  const enHoja = usarHoja(({ hoja }) => hoja !== undefined)
  return (
    <Cartel texto={frase} alQuitar={DE_PASO.includes(aviso) ? undefined : () => callar(aviso)}>
      {aviso === 'decidido' && !enHoja && (
        <span className="entre">
          <QueNoLoAbra />
        </span>
      )}
    </Cartel>
  )
}

interface PropsCartel {
  texto: string
  /** Se quita tocándolo. */
  alQuitar?: () => void
  /** Lo que se puede hacer. */
  children?: ReactNode
}

export function Cartel({ texto, alQuitar, children }: PropsCartel) {
  const [signo, resto] = apartarSigno(texto)
  const contenido = (
    <>
      <span className="signo" aria-hidden="true">
        {signo}
      </span>
      <span>{resto}</span>
      <Anuncio>{resto}</Anuncio>
    </>
  )
  if (!alQuitar) {
    return (
      <div className="asoma">
        {contenido}
        {children}
      </div>
    )
  }
  return (
    <button type="button" className="asoma" onClick={alQuitar}>
      {contenido}
      <span className="oculto">. Quitar</span>
      <X />
    </button>
  )
}

function Solo() {
  const minutos = usarEnSala(({ solo }) => solo)
  const laTermino = usarEnSala(puedeTerminar)
  const terminar = usarDosToques(() => cambiar(finalizar))
  if (minutos === undefined) return null
  const consejo = laTermino ? 'finalízala' : 'sal'
  return (
    <Cartel
      texto={`🕐 Estás solo en la sala desde hace ${minutos} min. Si ya terminó, ${consejo} para que no siga gastando.`}
    >
      <span className="entre">
        {laTermino ? (
          <button type="button" className="palabra peligro toque" onClick={terminar.tocar}>
            {terminar.armado ? '¿Seguro? Toca otra vez' : 'Finalizar la sala'}
          </button>
        ) : (
          <button type="button" className="palabra peligro toque" onClick={salirDeLaSala}>
            Salir
          </button>
        )}
        <button type="button" className="palabra toque" onClick={seguirEsperando}>
          Seguir esperando
        </button>
      </span>
    </Cartel>
  )
}
