/*
 * Renders one community as a row whose detail line joins up to three facts: when it meets, how the
 * user's request stands, and whether its alarm is set. The last two appear only when there is
 * something to say, each bringing its own separator.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { anclaDe } from '../../shell/comunidades.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { cuandoSeReune, horaSinCortes } from './horarios.ts'
import { PUEDE_VOLVER } from './membresia.ts'
import type { MiSitio } from './miSitio.ts'
import type { PropsComunidad } from './usarLoQueToca.ts'
import { usarSuAlarma } from './usarSuAlarma.ts'

interface Props extends Pick<PropsComunidad, 'comunidad' | 'reunion' | 'sitio' | 'ahora' | 'enSala'> {
  alAbrir: () => void
}

/** Una comunidad en una fila: tocarla la abre. */
export function FilaComunidad({ comunidad, reunion, sitio, ahora, enSala, alAbrir }: Props) {
  const { es, texto } = cuandoSeReune(comunidad, reunion, ahora, enSala)
  const suena = usarSuAlarma(comunidad, ahora)
  const respuesta = queContestaron(sitio)
  return (
    <div id={anclaDe(comunidad.id)}>
      <Fila
        nombre={`${comunidad.signo} ${horaSinCortes(comunidad.nombre)}`}
        detalle={
          <>
            {texto}
            {respuesta && ` · ${respuesta}`}
            {suena && (
              <>
                {' · '}
                <span className="vivo">✓&nbsp;te&nbsp;suena</span>
              </>
            )}
          </>
        }
        tono={es === 'reunidos' ? 'vivo' : undefined}
        acto={<ChevronRight className="flecha" />}
        onClick={alAbrir}
      />
    </div>
  )
}

/**
 * Undefined means the row adds nothing, which covers members and people who never asked.
 */
function queContestaron(sitio?: MiSitio): string | undefined {
  if (sitio?.es === 'quitada') return 'ya no estás en ella'
  // Past this point the user is still waiting for admission, so only the state of the request
  // matters.
  if (sitio?.es !== 'por-admitir') return undefined
  if (sitio.solicitud?.estado === 'pendiente') return 'solicitud enviada'
  // An approved request, or none at all, is left unmentioned here.
  if (sitio.solicitud?.estado !== 'rechazada') return undefined
  // A refusal whose motive is PUEDE_VOLVER is really an invitation to return, so it must not read
  // as a rejection.
  return sitio.solicitud.motivo === PUEDE_VOLVER ? 'puedes volver' : 'solicitud no aprobada'
}
