import { useEffect, useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { CABEN, type Cuaderno } from './cuaderno.ts'
import { Escrito } from './Escrito.tsx'

const PARTES = [
  { nombre: 'Inicio · mi vida sin Cristo', seg: 20 },
  { nombre: 'Desarrollo · cómo llegué a Cristo', seg: 60 },
  { nombre: 'Final · mi nueva vida en Cristo', seg: 40 },
]

/** El testimonio en tres partes, y un reloj que las va marcando mientras se dice en voz alta. */
export function PracticaTestimonio({ mio, cambiar }: Cuaderno) {
  const { parte, quedan, alternar } = usarPractica()
  return (
    <>
      <Etiqueta como="h2">✍️ MI TESTIMONIO (sólo lo ves tú)</Etiqueta>
      {PARTES.map(({ nombre, seg }, i) => (
        <div
          key={nombre}
          ref={i === parte ? aLaVista : undefined}
          className={i === parte ? 'parte-del-testimonio ahora-esta' : 'parte-del-testimonio'}
        >
          <Escrito
            etiqueta={
              <>
                {nombre} <span>{i === parte ? quedan : seg} s</span>
              </>
            }
            valor={mio.testimonio[i]}
            caben={CABEN.testimonio}
            alEscribir={texto => cambiar({ testimonio: mio.testimonio.with(i, texto) })}
          />
        </div>
      ))}
      <Boton ancho onClick={alternar}>
        {parte === undefined ? '🎤 Practicar con el reloj (2 min)' : '⏹ Parar la práctica'}
      </Boton>
    </>
  )
}

/** El momento en que se está diciendo una parte; ninguno, tras la última. */
const practicar = (parte: number) =>
  PARTES[parte] && { parte, ahora: Date.now(), hasta: Date.now() + PARTES[parte].seg * 1000 }

/** Qué parte toca decir y cuántos segundos le quedan. */
function usarPractica() {
  const [practica, setPractica] = useState<ReturnType<typeof practicar>>()
  useEffect(() => {
    if (!practica) return
    const reloj = setTimeout(() => {
      const ahora = Date.now()
      if (ahora < practica.hasta) return setPractica({ ...practica, ahora })
      sonarEfecto('tic')
      setPractica(practicar(practica.parte + 1))
    }, 250)
    return () => clearTimeout(reloj)
  }, [practica])

  return {
    parte: practica?.parte,
    quedan: practica ? Math.ceil((practica.hasta - practica.ahora) / 1000) : 0,
    alternar() {
      darTacto()
      setPractica(practica ? undefined : practicar(0))
    },
  }
}
