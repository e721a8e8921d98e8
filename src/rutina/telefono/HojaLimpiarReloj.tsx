import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { diasEnPalabras } from '../agenda.ts'
import { ListaDeHoras } from './ListaDeHoras.tsx'
import type { Copia } from './reloj.ts'

interface Props {
  /** Las alarmas que sobran en el reloj del teléfono. */
  borrar: Copia[]
  /** También están las que las primeras versiones ponían cada día. */
  viejas: boolean
  onListo: () => void
}

/** Pradelo no puede borrar alarmas del reloj del teléfono: dice cuáles, y lo hace la persona. */
export function HojaLimpiarReloj({ borrar, viejas, onListo }: Props) {
  const una = borrar.length === 1
  const titulo = viejas
    ? 'Ahora es una sola alarma'
    : una
      ? 'Borra esta alarma del reloj'
      : 'Borra estas alarmas del reloj'
  return (
    <Hoja nombre={titulo} alCerrar={onListo}>
      <p className="etiqueta">tu reloj del móvil</p>
      <h2 className="titulo">{titulo}</h2>
      {viejas ? (
        <>
          <p className="mt-3">
            Antes Pradelo ponía en la app Reloj de tu móvil una alarma nueva cada día. Ya no: cada
            recordatorio tiene <b className="font-medio">una sola alarma</b>, que se repite los mismos días
            que en Pradelo.
          </p>
          <section className="grupo">
            <Etiqueta como="h3">para dejarlo limpio</Etiqueta>
            <ol className="list-decimal pl-6">
              <li>Abre la app Reloj de tu móvil.</li>
              <li>
                Mantén pulsada una de las que dicen <b className="font-medio">«Una vez»</b> y «Pradelo».
              </li>
              <li>Marca las «Una vez» de Pradelo que están apagadas y bórralas.</li>
            </ol>
            <p className="nota mt-3">
              Deja la que dice los días (por ejemplo «Todos los días» o «lun, mar, mié…»): ésa es la buena.
            </p>
          </section>
        </>
      ) : (
        <p className="mt-3">
          Cambiaste o quitaste {una ? 'este recordatorio' : 'estos recordatorios'}, y el reloj del móvil no
          deja que Pradelo borre sus alarmas. Bórralas tú en la app Reloj para que no suenen de más.
        </p>
      )}
      {borrar.length > 0 && (
        <section className={viejas ? 'grupo' : 'mt-3'}>
          {viejas && <Etiqueta como="h3">y estas tampoco hacen falta</Etiqueta>}
          <ListaDeHoras
            horas={borrar.map(({ hora, nombre, dias }) => ({
              id: `${hora} ${dias}`,
              hora,
              nombre: `Pradelo · ${nombre}`,
              detalle: diasEnPalabras(dias),
            }))}
          />
        </section>
      )}
      <Boton variante="fuerte" ancho className="mt-5" onClick={onListo}>
        Ya las borré
      </Boton>
    </Hoja>
  )
}
