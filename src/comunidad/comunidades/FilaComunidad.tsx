import ChevronRight from 'lucide-react/icons/chevron-right'
import { anclaDe } from '../../shell/comunidades.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { cuandoSeReune, horaSinCortes } from './horarios.ts'
import { ERES_PARTE, type MiSitio } from './miSitio.ts'
import { type PropsComunidad, usarLoQueToca } from './usarLoQueToca.ts'

/** Una comunidad en una fila: tocarla la abre, y lo que se hace de una vez está a la derecha. */
export function FilaComunidad({ alAbrir, ...props }: PropsComunidad & { alAbrir: () => void }) {
  const { comunidad, reunion, sitio, ahora, enSala } = props
  const toca = usarLoQueToca(props)
  const { enVivo, cuando } = cuandoSeReune(comunidad, reunion, ahora, enSala)
  const comoEstoy = queSoy(sitio)
  const deUnaVez = sitio?.es === 'fuera' || sitio?.es === 'dentro' ? toca : undefined
  return (
    // Si no caben los dos, el botón baja: el nombre no se parte.
    <div className="flex flex-wrap items-center justify-end" id={anclaDe(comunidad.id)}>
      <Fila
        className="w-auto flex-[1_1_14rem]"
        nombre={`${comunidad.signo} ${horaSinCortes(comunidad.nombre)}`}
        detalle={comoEstoy ? `${cuando}\u00a0· ${comoEstoy}` : cuando}
        tono={enVivo ? 'vivo' : undefined}
        acto={!deUnaVez && <ChevronRight className="flecha" />}
        onClick={alAbrir}
      />
      {deUnaVez && (
        <button
          type="button"
          className="palabra toque ml-3 flex-none"
          aria-description={comunidad.nombre}
          disabled={deUnaVez.ocupado}
          onClick={deUnaVez.hacer}
        >
          {deUnaVez.texto}
        </button>
      )}
    </div>
  )
}

function queSoy(sitio?: MiSitio): string | undefined {
  if (sitio?.es === 'dentro') return ERES_PARTE
  if (sitio?.es !== 'por-admitir') return undefined
  if (sitio.solicitud?.estado === 'pendiente') return 'solicitud enviada'
  return sitio.solicitud?.estado === 'rechazada' ? 'solicitud no aprobada' : undefined
}
