import { Boton } from '../../shell/kit/Boton.tsx'
import { suHora } from '../alarmas/porSonar.ts'
import type { PropsAlarma } from './PantallaAlarma.tsx'

/** Lo que se puede contestar a cada alarma, con lo que toca hacer en dorado. */
export function Respuestas({ disparo, ajustes: { posponerMin }, ...al }: PropsAlarma) {
  const { suceso, tipo, esPrueba, soloParar } = disparo
  const posponer = () => al.onPosponer(posponerMin)

  if (esPrueba) {
    return (
      <Boton variante="fuerte" ancho onClick={al.onCerrar}>
        Funciona. Cerrar
      </Boton>
    )
  }
  if (soloParar) {
    return (
      <>
        <Boton variante="fuerte" ancho onClick={al.onCerrar}>
          Parar la alarma
        </Boton>
        <p>Esta tarea ya no está pendiente hoy: se borró, se cambió o ya la marcaste.</p>
      </>
    )
  }
  if (tipo === 'previo') {
    const llegaAntes = suHora(disparo) - Date.now() <= posponerMin * 60_000
    return (
      <>
        <Boton variante="fuerte" ancho onClick={al.onCerrar}>
          Entendido, me preparo
        </Boton>
        <Boton ancho onClick={posponer}>
          Recuérdamelo {llegaAntes ? 'a su hora' : `en ${posponerMin} min`}
        </Boton>
      </>
    )
  }

  const entrar = suceso.sala && al.onEntrarEnSala
  const compartir = suceso.compartir && al.onCompartir
  const empezarEsLoPrimero = !entrar && !compartir
  return (
    <>
      {entrar && (
        <Boton variante="fuerte" ancho onClick={entrar}>
          Entrar al devocional
        </Boton>
      )}
      {compartir && (
        <Boton variante={entrar ? 'normal' : 'fuerte'} ancho onClick={compartir}>
          📖 Abrir para compartir
        </Boton>
      )}
      {empezarEsLoPrimero && (
        <Boton variante="fuerte" ancho onClick={al.onCumplir}>
          Empiezo ahora
        </Boton>
      )}
      <div className="otras">
        {!empezarEsLoPrimero && (
          <button type="button" className="palabra toque" onClick={al.onCumplir}>
            Empiezo ahora
          </button>
        )}
        <button type="button" className="palabra toque" onClick={posponer}>
          {posponerMin} minutos más
        </button>
        <button type="button" className="palabra toque peligro" onClick={al.onSaltar}>
          Hoy no puedo
        </button>
      </div>
    </>
  )
}
