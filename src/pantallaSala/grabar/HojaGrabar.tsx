/*
 * Sheet from which the meeting is recorded, with three looks: the explanation and a start button,
 * a stop button with the clock while the room says it is being recorded, and the finished
 * recording ready to share. The room's flag chooses between them, and each change of that flag
 * asks the phone again for its start time and its latest recording.
 */
import { medidaDeGrabacion } from '../../grabaciones/grabacion.ts'
import { Acciones } from '../../grabaciones/telefono/Acciones.tsx'
import { dejarDeGrabar } from '../../salas/direccion/decidir.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { puedoGrabar } from '../../salas/motor/delTelefono.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { LoDecidido } from '../hojas/LoDecidido.tsx'
import { Cuenta } from './Grabadora.tsx'
import { empezarAGrabar, loQueGrabo } from './grabar.ts'

/** Graba el teléfono de quien lleva la reunión. Que se graba lo dice la sala, y a todos. */
export function HojaGrabar() {
  // Comparing with true turns a missing ficha, or one without the field, into a plain false.
  const seGraba = usarEnSala(({ ficha }) => ficha?.grabando === true)
  // Al empezar y al acabar, la sala lo dice después de hacerlo el teléfono.
  const { valor } = usarCarga(() => loQueGrabo(seGraba), [seGraba])
  // Counts as able until the phone answers, so the start button is not disabled with a request to
  // update while the answer is pending.
  const { valor: graba = true } = usarCarga(puedoGrabar, [])
  const { desde, hecha } = valor ?? {}
  // A previous recording of this meeting is set aside while a new one runs, so the sheet does not
  // say «Grabación lista» during it.
  const lista = !seGraba && hecha
  return (
    <HojaSala nombre="Grabar la reunión">
      <h2 className="titulo">{lista ? 'Grabación lista' : 'Grabar la reunión'}</h2>
      {lista ? (
        <div className="mb-6">
          <p className="nota mb-2">{medidaDeGrabacion(lista)}</p>
          <Acciones grabacion={lista} recienHecha />
        </div>
      ) : (
        <p className="nota mb-5">
          Graba todo lo que suena en la sala (tu voz y la de todos) en este teléfono, sólo cuando tú lo
          empiezas. Al terminar, la compartes por WhatsApp a los que no pudieron conectarse. Se para sola al
          salir de la sala.
        </p>
      )}
      <LoDecidido />
      {seGraba ? (
        <Boton ancho onClick={dejarDeGrabar}>
          Parar la grabación {desde && <Cuenta desde={desde} />}
        </Boton>
      ) : (
        <Boton
          ancho
          variante={lista ? 'fantasma' : 'fuerte'}
          deshabilitado={!graba && 'Para grabar hace falta la app nueva: toca «Actualizar» cuando te salga.'}
          onClick={empezarAGrabar}
        >
          {lista ? 'Grabar otra vez' : 'Empezar a grabar'}
        </Boton>
      )}
    </HojaSala>
  )
}
