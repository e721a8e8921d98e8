import { usarCarga } from '../shell/cargar/usarCarga.ts'
import { Espera, Perdido } from '../shell/kit/estados.tsx'
import './lector.css'
import { porCodigo } from './libros.ts'
import { cargarLibroCompleto } from './texto/cargar.ts'
import { hastaDe, trozos, type Unidos } from './texto/versos.ts'
import { AVISO_NBV, usarVersionBiblia, VERSIONES } from './versiones.ts'

const COD = 'PSA'
const CAP = 23

export function PantallaBiblia() {
  const version = usarVersionBiblia()
  const libro = usarCarga(() => cargarLibroCompleto(COD, version), [version])
  return (
    <>
      <header className="mb-7">
        <p className="nota">ANTIGUO TESTAMENTO</p>
        <h1 className="nombre">{porCodigo(COD)?.nombre}</h1>
        <p className="nota">Capítulo {CAP}</p>
      </header>
      {libro.fase === 'cargando' && <Espera>Abriendo…</Espera>}
      {libro.fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: libro.repetir }}>No se pudo abrir este libro.</Perdido>
      )}
      {libro.fase === 'lista' && (
        <>
          <Capitulo versos={libro.valor.c[CAP - 1]} unidos={libro.valor.r} />
          <footer className="nota mt-7 grid gap-2">
            <p>{VERSIONES[version].nombre}</p>
            {version === 'nbv' && AVISO_NBV.map(linea => <p key={linea}>{linea}</p>)}
          </footer>
        </>
      )}
    </>
  )
}

function Capitulo({ versos, unidos }: { versos: readonly string[]; unidos: readonly Unidos[] }) {
  return (
    <p className="capitulo escritura">
      {versos.map((texto, i) => {
        const verso = i + 1
        const hasta = hastaDe(unidos, CAP, verso)
        if (!texto) return null
        return (
          <span key={verso} className="verso">
            {/* El primero lleva la inicial grande en lugar de su número. */}
            {verso > 1 && <sup>{hasta > verso ? `${verso}-${hasta}` : verso}</sup>}
            <ConAñadidos texto={texto} />{' '}
          </span>
        )
      })}
    </p>
  )
}

function ConAñadidos({ texto }: { texto: string }) {
  // biome-ignore lint/suspicious/noArrayIndexKey: los trozos de un versículo no cambian de sitio.
  return trozos(texto).map(({ texto, añadido }, i) => (añadido ? <i key={i}>{texto}</i> : texto))
}
