/*
 * Draws the community's links inside one collapsible block, split into chat groups and other
 * networks. The summary counts both kinds, and each row hands its address to onAbrir, so the
 * parent decides how a link is opened.
 */
import ArrowUpRight from 'lucide-react/icons/arrow-up-right'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import type { EnlaceComunidad } from '../comunidades/configuracion.ts'

/**
 * The keys are matched against the tipo of a link; a tipo not listed here gets the globe icon in
 * Lista.
 */
const ICONOS_ENLACE: Record<string, string> = {
  whatsapp: '💬',
  telegram: '✈',
  instagram: '📷',
  tiktok: '🎵',
  youtube: '▶',
  facebook: '👥',
}
/** Los demás son redes. */
const TIPOS_GRUPO = ['whatsapp', 'telegram']

interface Props {
  enlaces: EnlaceComunidad[]
  onAbrir: (url: string) => void
}

export function GruposYRedes({ enlaces, onAbrir }: Props) {
  // Both filters test the same list with opposite signs, so each link lands in exactly one half,
  // and an unknown tipo counts as a network.
  const grupos = enlaces.filter(({ tipo }) => TIPOS_GRUPO.includes(tipo))
  const redes = enlaces.filter(({ tipo }) => !TIPOS_GRUPO.includes(tipo))
  // A kind without links yields false, which is filtered out before joining. One group and three
  // networks read «1 grupo · 3 redes»; without networks it is just «1 grupo».
  const resumen = [
    grupos.length > 0 && `${grupos.length} ${grupos.length === 1 ? 'grupo' : 'grupos'}`,
    redes.length > 0 && `${redes.length} ${redes.length === 1 ? 'red' : 'redes'}`,
  ]
  return (
    <div className="grupo">
      <Desplegable id="grupos-y-redes" titulo="grupos y redes" resumen={resumen.filter(Boolean).join(' · ')}>
        <Lista titulo="grupos donde te esperan" enlaces={grupos} onAbrir={onAbrir} />
        <Lista titulo="Pradelo por ahí fuera" enlaces={redes} onAbrir={onAbrir} />
      </Desplegable>
    </div>
  )
}

/**
 * Draws nothing for an empty half, so no heading is left without rows.
 */
function Lista({ titulo, enlaces, onAbrir }: Props & { titulo: string }) {
  if (enlaces.length === 0) return null
  return (
    <section className="mb-6">
      <Etiqueta como="h3">{titulo}</Etiqueta>
      <div className="lista corta">
        {enlaces.map(({ id, tipo, nombre, descripcion, url }) => (
          <Fila
            key={id}
            nombre={`${ICONOS_ENLACE[tipo] ?? '🌐'} ${nombre}`}
            detalle={descripcion}
            acto={<ArrowUpRight className="flecha" />}
            onClick={() => onAbrir(url)}
          />
        ))}
      </div>
    </section>
  )
}
