import { Capacitor } from '@capacitor/core'
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { codigoNativo } from '../identidad.ts'
import { vieneDePlay } from '../version/instalador.ts'
import { type AvisoBuzon, type Buzon, buscarActualizacion, sinLeer } from './buzon.ts'
import { EscribirATodos } from './EscribirATodos.tsx'
import { GuiaActualizar } from './GuiaActualizar.tsx'
import { TarjetaVersion } from './TarjetaVersion.tsx'

interface Props extends Buzon {
  esDueno: boolean
  onEnviado: () => void
  onCerrar: () => void
}

/** Los avisos, con la versión que se tiene; quien lleva la aplicación escribe aquí a todos. */
export function HojaBuzon({ mensajes, push, esDueno, onEnviado, onCerrar }: Props) {
  // Los que estaban sin leer al abrirla lo siguen pareciendo hasta cerrarla.
  const [nuevos] = useState(() => new Set(sinLeer(mensajes).map(({ id }) => id)))
  const visibles = usarVisibles(mensajes)

  function actualizar() {
    onCerrar()
    buscarActualizacion()
  }

  return (
    <Hoja nombre="Avisos" alCerrar={onCerrar}>
      <header className="flex items-center justify-between">
        <h2 className="titulo">Avisos</h2>
        <button type="button" className="solo toque -mr-3" aria-label="Cerrar los avisos" onClick={onCerrar}>
          <X />
        </button>
      </header>
      {esDueno && <EscribirATodos push={push} onEnviado={onEnviado} />}
      <TarjetaVersion modera={esDueno} onActualizar={actualizar} />
      <section className="grupo grid gap-7">
        {visibles.length === 0 && (
          <p className="nota">
            No tienes mensajes. Aquí te avisaremos de las versiones nuevas y de lo que reportes.
          </p>
        )}
        {visibles.map(aviso => (
          <article key={aviso.id}>
            <h3 className="gente font-medio">{aviso.titulo}</h3>
            <p className="nota">
              {nuevos.has(aviso.id) && <span className="ahora">Sin leer · </span>}
              {cuando(aviso.en)}
            </p>
            <p className="gente mt-2 whitespace-pre-line [overflow-wrap:anywhere]">{aviso.texto}</p>
            {aviso.tipo === 'actualizacion' && <GuiaActualizar onActualizar={actualizar} />}
          </article>
        ))}
      </section>
    </Hoja>
  )
}

/** De una actualización sólo se avisa a quien le falta ese paquete. Al navegador no le falta ninguno. */
function usarVisibles(mensajes: AvisoBuzon[]): AvisoBuzon[] {
  const { valor: puesto } = usarCarga(async () => {
    const enTelefono = Capacitor.isNativePlatform()
    return enTelefono && !(await vieneDePlay()) ? codigoNativo() : Number.POSITIVE_INFINITY
  }, [])
  return mensajes.filter(
    ({ tipo, codigo }) => tipo !== 'actualizacion' || (puesto !== undefined && (!codigo || codigo > puesto)),
  )
}

/** «jue, 31 dic, 8:15 p. m.» */
const cuando = (momento: number) =>
  new Date(momento).toLocaleString('es-VE', {
    weekday: 'short',
    day: 'numeric',
    month: 'short',
    hour: 'numeric',
    minute: '2-digit',
  })
