import type { BloqueRutina } from '../../documento/tipos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { type EstadoDespertador, estadoDespertador } from '../alarmas/despertador.ts'
import { CopiarAlReloj } from './CopiarAlReloj.tsx'
import { ListaDeHoras } from './ListaDeHoras.tsx'
import { deMadrugada } from './madrugada.ts'
import {
  abrirAjustesDeLaApp,
  pedirAccesoNoMolestar,
  pedirExencionBateria,
  pedirPantallaCompleta,
  pedirPermisoExactas,
} from './permisos.ts'
import { usarVueltas } from './usarVueltas.ts'

interface Props {
  rutina: BloqueRutina[]
  onCerrar: (algoFalta: boolean) => void
}

/** Lo que le falta a este teléfono para que la alarma suene siempre. */
export function ChequeoDespertador({ rutina, onCerrar }: Props) {
  const vueltas = usarVueltas()
  // biome-ignore lint/correctness/useExhaustiveDependencies: los permisos se dan fuera, y al volver se ven dados.
  const { valor: estado } = usarCarga(estadoDespertador, [vueltas])
  const faltan = estado ? loQueFalta(estado) : []
  // Sin saberlo no se puede dar por bueno.
  const cerrar = () => onCerrar(!estado || faltan.length > 0)
  const tempranas = deMadrugada(rutina)
  return (
    <Hoja nombre="Para que la alarma suene siempre" alCerrar={cerrar}>
      <p className="etiqueta">para que la alarma suene siempre</p>
      {!estado ? (
        <Espera>Mirando qué le falta a tu móvil…</Espera>
      ) : (
        <>
          <Permisos faltan={faltan} />
          <Volumen {...estado} />
          <section className="grupo">
            <Etiqueta como="h3">si cierras las apps deslizándolas</Etiqueta>
            <p>
              Quitar una app de la pantalla de recientes no la cierra:{' '}
              <b className="font-medio">la fuerza a detenerse</b>, y Android deja de entregarle alarmas hasta
              que la vuelves a abrir.
            </p>
            <p className="mt-3">
              Si es lo que sueles hacer, déjala fija: en la pantalla de recientes, mantén pulsada la tarjeta
              de Pradelo y toca el candado. Si no cierras apps así, no tienes que hacer nada.
            </p>
          </section>
          {tempranas.length > 0 && <Red bloques={tempranas} />}
          <Boton variante={faltan.length ? 'fantasma' : 'fuerte'} ancho className="mt-5" onClick={cerrar}>
            {faltan.length ? 'Lo haré ahora' : 'Entendido'}
          </Boton>
          <p className="nota mt-3">Todo esto vuelve a estar en Ajustes cuando lo necesites.</p>
        </>
      )}
    </Hoja>
  )
}

interface Falta {
  titulo: string
  porque: string
  boton: string
  hacer: () => unknown
}

export function loQueFalta(estado: EstadoDespertador): Falta[] {
  const posibles: [falta: boolean, Falta][] = [
    [
      !estado.exentaDeBateria,
      {
        titulo: 'Sacar Pradelo del ahorro de batería',
        porque:
          'Es lo que más alarmas mata. El móvil congela la app de madrugada y el sistema se traga sus alarmas: suenan las de la mañana y no la de las cinco.',
        boton: 'Sacarla del ahorro de batería',
        hacer: pedirExencionBateria,
      },
    ],
    [
      !estado.puedeExactas,
      {
        titulo: 'Permitir alarmas a la hora exacta',
        porque:
          'Sin esto Android puede retrasarlas lo que le parezca, y un despertador que suena cuando quiere no es un despertador.',
        boton: 'Permitir alarmas exactas',
        hacer: pedirPermisoExactas,
      },
    ],
    [
      !estado.puedePantallaCompleta,
      {
        titulo: 'Dejar que encienda la pantalla',
        porque:
          'Sin esto la alarma suena pero no enciende el móvil: queda una notificación en la bandeja y hay que darse cuenta.',
        boton: 'Permitir pantalla completa',
        hacer: pedirPantallaCompleta,
      },
    ],
    [
      !estado.accesoNoMolestar,
      {
        titulo: 'Dar acceso a No molestar',
        porque:
          'Sin esto, si una noche dejas el móvil en No molestar, la alarma se queda muda y no hay nada que la salve.',
        boton: 'Dar acceso a No molestar',
        hacer: pedirAccesoNoMolestar,
      },
    ],
    [
      estado.restringidaEnSegundoPlano,
      {
        titulo: 'Quitar la restricción de segundo plano',
        porque:
          'Está marcada «restringir actividad en segundo plano». Con eso puesta, el sistema no despierta a la app para nada.',
        boton: 'Abrir los ajustes de la app',
        hacer: abrirAjustesDeLaApp,
      },
    ],
  ]
  return posibles.filter(([falta]) => falta).map(([, falta]) => falta)
}

function Permisos({ faltan }: { faltan: Falta[] }) {
  if (faltan.length === 0)
    return (
      <>
        <h2 className="titulo">Tu móvil está bien puesto</h2>
        <p className="mt-3">
          Los permisos que hacen falta están todos concedidos. Quedan dos cosas que no son permisos y conviene
          que sepas.
        </p>
      </>
    )
  return (
    <>
      <h2 className="titulo">
        {faltan.length === 1 ? 'Falta un permiso' : `Faltan ${faltan.length} permisos`}
      </h2>
      <p className="mt-3">
        {faltan.length === 1
          ? 'Sin él, tu móvil puede tragarse las alarmas sin avisar. Se arregla con un toque.'
          : 'Sin ellos, tu móvil puede tragarse las alarmas sin avisar. Cada uno se arregla con un toque.'}
      </p>
      {faltan.map(({ titulo, porque, boton, hacer }, i) => (
        <section key={titulo} className="grupo">
          <Etiqueta como="h3">{titulo}</Etiqueta>
          <p>{porque}</p>
          {/* El primero es lo que toca hacer; concedido, lo será el siguiente. */}
          <Boton variante={i === 0 ? 'fuerte' : 'normal'} ancho className="mt-3" onClick={hacer}>
            {boton}
          </Boton>
        </section>
      ))}
    </>
  )
}

function Volumen({ volumenAlarma, volumenAlarmaMaximo }: EstadoDespertador) {
  if (volumenAlarma >= volumenAlarmaMaximo * 0.6) return null
  return (
    <section className="grupo">
      <Etiqueta como="h3">y el volumen</Etiqueta>
      <p>
        El volumen de alarma de tu móvil está en{' '}
        <b className="font-medio">
          {volumenAlarma} de {volumenAlarmaMaximo}
        </b>
        . A las cinco de la mañana eso puede no despertarte. Súbelo desde los botones del lado, con una alarma
        sonando.
      </p>
    </section>
  )
}

function Red({ bloques }: { bloques: BloqueRutina[] }) {
  return (
    <section className="grupo">
      <Etiqueta como="h3">la red que no depende de nosotros</Etiqueta>
      <p>
        El reloj de tu móvil es del sistema y no lo congela ninguna capa del fabricante. Podemos copiar ahí{' '}
        {bloques.length === 1 ? 'tu alarma' : `tus ${bloques.length} alarmas`} de antes de las 7, como red por
        si la nuestra falla.
      </p>
      <ListaDeHoras horas={bloques} />
      <CopiarAlReloj
        copias={bloques}
        resultado={puestas =>
          puestas
            ? `Copiadas ${puestas}. Míralas en la app Reloj de tu móvil.`
            : 'No se pudo. Puedes ponerlas a mano en la app Reloj.'
        }
      >
        Copiar al reloj del móvil
      </CopiarAlReloj>
      <p className="nota mt-3">
        Sonarán las dos. Es feo, y es a propósito: más vale un pitido de más que un silencio a las cinco.
      </p>
    </section>
  )
}
