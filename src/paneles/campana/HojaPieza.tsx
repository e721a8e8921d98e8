import Check from 'lucide-react/icons/check'
import X from 'lucide-react/icons/x'
import { type ReactNode, useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { copiar } from '../../shell/compartir/compartir.ts'
import { conFirma } from '../../shell/compartir/firma.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { type PiezaCampana, type RedDePieza, textoDePieza } from './catalogo.ts'
import { laminaDe, traerLamina } from './sitio.ts'

const FORMATOS = [
  { valor: 'historia', texto: 'Estado / Story' },
  { valor: 'feed', texto: 'Feed' },
] as const

const DONDE: [RedDePieza, string][] = [
  ['estado', 'Estados'],
  ['instagram', 'Instagram'],
  ['facebook', 'Facebook'],
  ['tiktok', 'TikTok'],
  ['anuncio', 'Anuncio pagado'],
]

/** Una lámina y un botón. El texto viaja copiado; lo demás se lee si hace falta. */
export function HojaPieza({ pieza, onCerrar }: { pieza: PiezaCampana; onCerrar: () => void }) {
  const { id, titulo, redes, organico, hashtags, pagado } = pieza
  const [formato, setFormato] = useState<(typeof FORMATOS)[number]['valor']>('historia')
  const [ocupada, setOcupada] = useState(false)
  const [dicho, decir] = usarUnRato('', 4000)
  const texto = conFirma(textoDePieza(pieza))

  async function compartir() {
    setOcupada(true)
    decir(await mandar(id, formato, texto))
    setOcupada(false)
  }
  const copiarlo = async (que: string, copiado: string) =>
    decir((await copiar(que)) === 'copiado' ? copiado : 'No se pudo copiar')

  return (
    <PaginaEncima nombre={titulo} alCerrar={onCerrar}>
      <div className="pagina">
        <header className="flex items-center justify-between gap-3">
          <Opciones nombre="Formato" opciones={FORMATOS} valor={formato} alElegir={setFormato} />
          <button type="button" className="solo toque -mr-3" aria-label="Cerrar" onClick={onCerrar}>
            <X />
          </button>
        </header>
        <img
          key={formato}
          className="lamina-grande"
          src={laminaDe(id, formato)}
          alt={titulo}
          width="1080"
          height={formato === 'historia' ? 1920 : 1350}
        />
        <Boton
          variante="fuerte"
          ancho
          className="mt-5 text-balance"
          deshabilitado={ocupada}
          onClick={compartir}
        >
          {ocupada ? 'Preparando…' : 'Compartir imagen (estado, grupo, Instagram…)'}
        </Boton>
        <p className="nota mt-2 min-h-5" role="status">
          {dicho}
        </p>
        <ul className="donde-vale">
          {DONDE.map(([red, nombre]) => (
            <li key={red} className={redes[red] ? '' : 'text-tenue'}>
              {redes[red] ? <Check className="i text-logro" /> : <X className="i" />}
              {nombre}
              {!redes[red] && <span className="oculto">: no</span>}
            </li>
          ))}
        </ul>
        <p className="nota mt-2">{redes.porQue}</p>
        <Texto titulo="Texto para publicar" alCopiar={() => copiarlo(texto, 'Texto copiado')}>
          <p className="whitespace-pre-line">{organico}</p>
          <p className="nota mt-2">{hashtags}</p>
        </Texto>
        {pagado && (
          <Texto
            titulo={redes.anuncio ? 'Para anuncio pagado' : 'Anuncio: con una imagen de «Lo que hace la app»'}
            alCopiar={() => copiarlo(`${pagado.titular}\n${pagado.texto}`, 'Anuncio copiado')}
          >
            <p className="font-medio">{pagado.titular}</p>
            <p>{pagado.texto}</p>
          </Texto>
        )}
      </div>
    </PaginaEncima>
  )
}

/** Devuelve lo que hay que decir después. */
async function mandar(id: string, formato: 'historia' | 'feed', texto: string): Promise<string> {
  const copiado = await copiar(texto)
  const imagen = await traerLamina(id, formato).catch(() => undefined)
  if (!imagen) return 'No se pudo bajar la imagen. Mira tu conexión.'
  const { compartirImagen } = await import('../../shell/compartir/imagen.ts')
  const fue = await compartirImagen(imagen, `pradelo-${id}.jpg`, 'Compartir imagen', texto)
  if (fue === 'fallo') return 'No se pudo compartir la imagen'
  return copiado === 'copiado' ? 'El texto está copiado: pégalo al publicar' : 'No se pudo copiar el texto'
}

interface PropsTexto {
  titulo: string
  alCopiar: () => void
  children: ReactNode
}

const Texto = ({ titulo, alCopiar, children }: PropsTexto) => (
  <section className="mt-grupo">
    <div className="flex items-center justify-between gap-3">
      <Etiqueta como="h3">{titulo}</Etiqueta>
      <button type="button" className="palabra toque" onClick={alCopiar}>
        Copiar
      </button>
    </div>
    {children}
  </section>
)
