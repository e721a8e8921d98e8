import type { BloqueRutina } from '../../documento/tipos.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { hayDespertador } from '../alarmas/despertador.ts'
import { CopiarAlReloj } from './CopiarAlReloj.tsx'
import { ListaDeHoras } from './ListaDeHoras.tsx'
import { deMadrugada } from './madrugada.ts'

/** Una red para lo de antes de las siete que aún no está en el reloj del teléfono. */
export function RespaldoEnReloj({ rutina }: { rutina: BloqueRutina[] }) {
  const bloques = deMadrugada(rutina).filter(({ enReloj }) => !enReloj)
  if (!hayDespertador() || bloques.length === 0) return null
  return (
    <section className="arriba">
      <Etiqueta como="h3">respaldo en el reloj del móvil</Etiqueta>
      <p>
        Tu móvil puede congelar las apps de madrugada, y contra eso no hay permiso que valga.{' '}
        <b className="font-medio">El reloj del propio teléfono no lo congela nadie, porque es del sistema.</b>
      </p>
      <p className="mt-3">
        Esto copia al reloj{' '}
        <b className="font-medio">{bloques.length === 1 ? 'tu alarma' : `tus ${bloques.length} alarmas`}</b>{' '}
        de antes de las 7, como red por si la nuestra falla.
      </p>
      <ListaDeHoras horas={bloques} />
      <CopiarAlReloj
        copias={bloques}
        resultado={puestas =>
          puestas
            ? `Copiadas ${puestas}. Míralas en la app Reloj de tu móvil.`
            : 'No se pudo. Ponlas a mano en el reloj del móvil.'
        }
      >
        Copiar al reloj del móvil
      </CopiarAlReloj>
      <p className="nota mt-3">
        <b className="font-medio">Van a sonar las dos</b>, la nuestra y la del reloj. Es feo, y es a
        propósito: más vale un pitido de más que un silencio a las tres. Cuando la nuestra lleve semanas sin
        fallarte, borra estas desde la app Reloj.
      </p>
    </section>
  )
}
