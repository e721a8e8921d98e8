/*
 * Asks someone with an account whether they are an adult and carries out the answer. A yes is
 * noted on the device, sent to the profile and closes the sheet. A no, or an account already
 * marked as a minor's, goes through `despedir`, which swaps the question for the farewell and
 * signs out. `esMenor` decides which of the two sheets shows.
 */
import { useEffect, useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarLista } from '../../shell/capas/usarLista.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { confirmarAqui, subirConfirmacion } from './edad.ts'
import { salir } from './entrar.ts'
import { comprobarQueEsMayor, decirQueSoyMenor, recordarMenorAqui } from './menores.ts'

/** Se hace una sola vez a quien ya tiene perfil y nunca lo dijo. Hay que contestarla. */
export function PreguntaMayorEdad({ uid, onCerrar }: { uid: string; onCerrar: () => void }) {
  const [esMenor, setEsMenor] = useState(false)
  const lista = usarLista()

  function despedir() {
    // The farewell shows before the network answers; if signing out fails, this is set back and
    // the question returns.
    setEsMenor(true)
    recordarMenorAqui()
    // Si no se pudo salir, la cuenta sigue abierta y la pregunta también.
    enSilencio(decirQueSoyMenor(uid), 'menor de edad')
      .then(salir)
      .catch(() => setEsMenor(false))
  }

  // Ya lo contestó en otro teléfono: en éste no se contesta otra cosa.
  // biome-ignore lint/correctness/useExhaustiveDependencies: se mira una vez, al preguntar.
  useEffect(() => {
    // Only the message `cuenta-de-menor` counts as an answer. Other failures, such as a lost
    // connection, are dropped and the question stays up.
    comprobarQueEsMayor(uid).catch(({ message }) => message === 'cuenta-de-menor' && despedir())
  }, [uid])

  if (esMenor) return <Despedida onCerrar={onCerrar} />
  // `alCerrar` does nothing here, so the sheet waits for one of its two buttons, which stay inert
  // until `lista` is true.
  return (
    <Hoja nombre="¿Tienes 18 años o más?" rol="alertdialog" alCerrar={() => {}}>
      <Etiqueta>una pregunta rápida</Etiqueta>
      <h2 className="titulo">¿Tienes 18 años o más?</h2>
      <p className="mt-3">
        Las cuentas de Pradelo conectan a adultos en oración: salas de voz, mensajes y alarmas compartidas.
        Por eso te lo preguntamos una sola vez.
      </p>
      <div className="mt-6 grid gap-2" inert={!lista}>
        <Boton
          variante="fuerte"
          onClick={() => {
            // `confirmarAqui` runs first, so the device keeps the yes even if the upload fails.
            // Where someone already declared being a minor it returns 0, and `subirConfirmacion`
            // then writes nothing.
            enSilencio(subirConfirmacion(uid, confirmarAqui()), 'mayor de edad')
            onCerrar()
          }}
        >
          Sí, tengo 18 años o más
        </Boton>
        <Boton variante="fantasma" onClick={despedir}>
          No, soy menor de edad
        </Boton>
      </div>
    </Hoja>
  )
}

function Despedida({ onCerrar }: { onCerrar: () => void }) {
  return (
    <Hoja nombre="Gracias por tu sinceridad" rol="alertdialog" alCerrar={onCerrar}>
      <h2 className="titulo">Gracias por tu sinceridad 💛</h2>
      <p className="mt-3">
        La cuenta es sólo para mayores de edad, así que la hemos cerrado en este teléfono. Puedes seguir
        usando Pradelo sin cuenta: tus alarmas, la Biblia, los planes y tu diario siguen aquí, igual que
        antes.
      </p>
      <p className="nota mt-3">
        Si tocaste sin querer, o cuando cumplas 18, díselo a quien lleva Pradelo: puede abrírtela otra vez.
      </p>
      <Boton variante="fuerte" ancho className="mt-6" onClick={onCerrar}>
        Entendido
      </Boton>
    </Hoja>
  )
}
