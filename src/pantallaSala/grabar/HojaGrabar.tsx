import { medidaDeGrabacion } from '../../grabaciones/grabacion.ts'
import { Acciones } from '../../grabaciones/telefono/Acciones.tsx'
import { dejarDeGrabar } from '../../salas/direccion/decidir.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { puedoGrabar } from '../../salas/motor/delTelefono.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { LoDecidido } from '../hojas/LoDecidido.tsx'
import { Cuenta } from './Grabadora.tsx'
import { empezarAGrabar, loQueGrabo } from './grabar.ts'

/** Graba el teléfono de quien lleva la reunión. Que se graba lo dice la sala, y a todos. */
export function HojaGrabar() {
  const seGraba = usarEnSala(({ ficha }) => ficha?.grabando === true)
  // Al empezar y al acabar, la sala lo dice después de hacerlo el teléfono.
  const { valor } = usarCarga(() => loQueGrabo(seGraba), [seGraba])
  const { valor: graba = true } = usarCarga(puedoGrabar, [])
  const { desde, hecha } = valor ?? {}
  return (
    <HojaSala nombre="Grabar la reunión">
      <h2 className="titulo">Grabar la reunión</h2>
      <p className="nota">
        Graba todo lo que suena en la sala (tu voz y la de todos) en este teléfono, sólo cuando tú lo
        empiezas. Al terminar, la compartes por WhatsApp a los que no pudieron conectarse. Se para sola al
        salir de la sala.
      </p>
      <LoDecidido />
      {seGraba ? (
        <Boton ancho className="mt-5" onClick={dejarDeGrabar}>
          Parar la grabación {desde && <Cuenta desde={desde} />}
        </Boton>
      ) : (
        <Boton
          ancho
          variante={hecha ? 'normal' : 'fuerte'}
          className="mt-5"
          deshabilitado={!graba && 'Para grabar hace falta la app nueva: toca «Actualizar» cuando te salga.'}
          onClick={empezarAGrabar}
        >
          Empezar a grabar
        </Boton>
      )}
      {hecha && !seGraba && (
        <section className="mt-6">
          <Etiqueta como="h3">grabación lista</Etiqueta>
          <p>{medidaDeGrabacion(hecha)}</p>
          <Acciones grabacion={hecha} recienHecha />
        </section>
      )}
    </HojaSala>
  )
}
