/*
 * Shows the streak at the devotional: the current and best counts, the protectors in hand, the
 * badge reached, the next one and the whole grid of badges. One attendance reading feeds it all,
 * and the badge helpers derive the stones from it. Earned badges follow the best streak rather
 * than the current one, so breaking a streak does not take any away.
 */
import Shield from 'lucide-react/icons/shield'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { insigniaDeDias, PIEDRAS_INSIGNIA, proximaInsignia } from '../actividad/insignias.ts'
import { Piedra } from '../actividad/Piedra.tsx'
import { leerMiAsistencia } from '../asistencia/asistencia.ts'
import { InsigniaRacha } from '../asistencia/InsigniaRacha.tsx'
import { Cifra } from './Cifra.tsx'

/** La racha de quien va a la reunión de las 5. Quien no ha ido nunca no la ve. */
export function TarjetaRachaDevocional() {
  const asistencia = usarCarga(() => leerMiAsistencia(), []).valor
  // Without a value there is no card at all, whatever the cause: this card has no waiting or error
  // state of its own.
  if (!asistencia) return null
  const { racha, mejor, escudos } = asistencia
  // With a best of 30 and a current streak of 2, the large figure says 2 while each stone of 30
  // days or fewer is still painted as earned.
  const piedra = insigniaDeDias(mejor)
  // This needs both counts, and faltan may come back as zero or less; the text then names the next
  // badge without saying how many days are missing.
  const proxima = proximaInsignia(mejor, racha)
  return (
    <Tarjeta>
      <Etiqueta como="h2">tu racha en el devocional</Etiqueta>
      <dl className="mt-2 flex justify-between gap-4">
        <Cifra valor={racha} etiqueta={racha === 1 ? 'día seguido ahora' : 'días seguidos ahora'} acento />
        <Cifra valor={mejor} etiqueta="tu mejor racha" />
      </dl>
      <Escudos cuantos={escudos} />
      {piedra && (
        <p className="mt-3 flex flex-wrap items-center gap-x-3">
          <InsigniaRacha racha={racha} mejor={mejor} grande />
          <span>
            Insignia de <b className="font-medio">{piedra.piedra}</b> · {piedra.dias} días
          </span>
        </p>
      )}
      {proxima && (
        <p className="nota mt-2">
          La siguiente, <b className="font-medio text-texto">{proxima.insignia.piedra}</b>, a los{' '}
          {proxima.insignia.dias} días seguidos
          {proxima.faltan > 0 && `: te faltan ${proxima.faltan}`}.
        </p>
      )}
      <ol className="-mx-2.5 mt-4 grid grid-cols-6 gap-y-3" aria-label="Las doce insignias">
        {PIEDRAS_INSIGNIA.map(una => (
          <li
            key={una.dias}
            title={`${una.piedra} · ${una.dias} días`}
            className={`grid justify-items-center gap-1 text-nota ${una.dias <= mejor ? '' : 'text-tenue'}`}
          >
            <Piedra piedra={una.dias <= mejor ? una : undefined} className="size-10" />
            {una.dias}
            <span className="oculto">{una.dias <= mejor ? 'días, ganada' : 'días, sin ganar'}</span>
          </li>
        ))}
      </ol>
    </Tarjeta>
  )
}

/**
 * Math.max keeps at least one shield on screen: with 0 protectors a single unfilled one
 * illustrates how they are earned, and with 2 there are two filled ones, the second overlapping
 * the first.
 */
function Escudos({ cuantos }: { cuantos: number }) {
  // Both detail sentences end with this, which is why it starts in lower case and carries the full
  // stop.
  const usoSolo = 'se usa solo y tu racha sigue.'
  return (
    <Fila
      className="corta mt-3"
      margen={
        <span className="flex">
          {Array.from({ length: Math.max(1, cuantos) }, (_, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: los escudos son iguales.
            <Shield key={i} className={cuantos ? 'fill-fondo text-acento-tinta not-first:-ml-2' : ''} />
          ))}
        </span>
      }
      nombre={
        cuantos === 0
          ? 'Protector de racha:'
          : cuantos === 1
            ? 'Tienes 1 protector de racha.'
            : `Tienes ${cuantos} protectores de racha.`
      }
      detalle={
        cuantos
          ? `Si un día faltas (por un apagón, por enfermedad), ${usoSolo}`
          : `cada 7 días seguidos ganas uno (guardas hasta 2). Si un día faltas, ${usoSolo}`
      }
    />
  )
}
