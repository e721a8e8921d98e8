/*
 * Shows the moderator sign-up page, whose body is picked by one chain of conditions. The account
 * gives a uid, the uid drives the load of the earlier application and draft, and the form gets
 * that loaded value. The order of the chain matters: no account comes first, then a failure of
 * either load, then waiting, then the thanks after sending, and last the stored state.
 */
import { type ReactNode, useState } from 'react'
import { BotonEntrar } from '../../personas/cuenta/BotonEntrar.tsx'
import { usarMiCuenta } from '../../personas/cuenta/usarMiCuenta.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { FormularioPostulacion } from './FormularioPostulacion.tsx'
import { traerPostulacion } from './rellenar.ts'

/** Donde alguien se ofrece a guiar una célula de lectura. */
export function Postulacion({ onCerrar }: { onCerrar: () => void }) {
  // The rest object keeps the account's own `repetir` apart from the one of the load below, so the
  // retry button repeats whichever of the two failed.
  const { cuenta, fallo, ...otraVez } = usarMiCuenta()
  const yo = cuenta?.uid
  // Until there is a uid the loader gives a falsy value, and the render shows the wait instead of
  // an empty form.
  const { fase, valor, repetir } = usarCarga(async () => yo && traerPostulacion(yo), [yo])
  const [enviada, setEnviada] = useState(false)
  // Pending, rejected and absent applications match no message further down, so all three end in
  // the form.
  const estado = valor ? valor.anterior?.estado : undefined

  return (
    <PaginaConVuelta
      titulo="Registro de moderadores"
      nota={
        <>
          Tus datos son <b className="font-fuerte">privados</b>: solo los ve la dirección de Pradelo. Son para
          saber quién es quién y darte tu célula.
        </>
      }
      volverA="Pradelo"
      alCerrar={onCerrar}
    >
      {cuenta === null ? (
        <EntrarPrimero />
      ) : fallo || fase === 'fallo' ? (
        <Perdido accion={{ texto: 'Reintentar', hacer: fallo ? otraVez.repetir : repetir }}>
          No se pudo saber si ya te habías postulado. Mira tu conexión.
        </Perdido>
      ) : !valor ? (
        <Espera />
      ) : enviada ? (
        <Mensaje titulo="¡Postulación enviada!">
          <p>La dirección de Pradelo la revisa y te avisa. Gracias por decirle «sí» a Dios.</p>
          <Boton variante="fuerte" ancho className="arriba" onClick={onCerrar}>
            Listo
          </Boton>
        </Mensaje>
      ) : estado === 'entrevista' ? (
        <Mensaje titulo="Tu postulación pasó a entrevista">
          <p>Pronto te escriben para conversar contigo y con tu pastor. ¡Gracias por tu disposición!</p>
        </Mensaje>
      ) : estado === 'aprobada' ? (
        <Mensaje titulo="Tu postulación está aprobada">
          <p>¡Bienvenido al equipo de moderadores! Pronto recibes tu célula.</p>
        </Mensaje>
      ) : (
        <FormularioPostulacion {...valor} alEnviar={() => setEnviada(true)} alCambiar={repetir} />
      )}
    </PaginaConVuelta>
  )
}

function Mensaje({ titulo, children }: { titulo: string; children: ReactNode }) {
  return (
    <section className="grupo" role="status">
      <h2 className="nombre mb-2">{titulo}</h2>
      {children}
    </section>
  )
}

const EntrarPrimero = () => (
  <section className="grupo">
    <h2 className="nombre mb-2">Primero, entra con tu cuenta</h2>
    <p className="mb-5">
      Usa tu cuenta de Google: la misma de la Play Store de tu teléfono. Así tu registro queda a tu nombre.
    </p>
    <BotonEntrar />
  </section>
)
