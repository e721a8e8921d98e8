import Phone from 'lucide-react/icons/phone'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { hayModerador } from '../estancia/estado.ts'
import { nombreCorto } from '../estancia/nombres.ts'
import { meToca } from '../lectura/turnos.ts'
import type { ModeloSala } from '../tipos.ts'
import { AvisosDelPie } from './AvisosDelPie.tsx'
import { Mandos } from './Mandos.tsx'
import { TarjetaAnfitrion } from './TarjetaAnfitrion.tsx'
import { irALoQueSeLee } from './Trozos.tsx'

interface Props {
  modelo: ModeloSala
  alVerVolumen: () => void
  alSalir: () => void
  onSalir: () => void
}

/** Lo que toca hacer y los mandos: siempre en el mismo sitio, bajo el pulgar. */
export function Pie({ modelo, alVerVolumen, alSalir, onSalir }: Props) {
  const { sala, lectura, avisos } = modelo
  return (
    <footer className="pie pie-de-sala">
      <AvisosDelPie {...modelo} onSalir={onSalir} />
      {avisos.sinModerador !== undefined && (
        <p className="nota" role="status">
          No hay ningún moderador en la llamada. Si no entra uno, termina en {avisos.sinModerador} min.
        </p>
      )}
      {lectura.enMarcha && <Linea {...modelo} />}
      {lectura.hay && <TarjetaAnfitrion lectura={lectura} />}
      {meToca(modelo) && <MiTurno {...modelo} />}
      {sala.fase === 'entrando' && (
        <div className="entre">
          <Espera>Entrando en la sala…</Espera>
          <button type="button" className="palabra toque" onClick={onSalir}>
            Cancelar
          </button>
        </div>
      )}
      {sala.fase === 'mirando' && <Unirse {...modelo} onSalir={onSalir} />}
      {sala.fase === 'dentro' && <Mandos {...modelo} alVerVolumen={alVerVolumen} alSalir={alSalir} />}
    </footer>
  )
}

/** Lo que se lee y a quién le toca después. */
function Linea(modelo: ModeloSala) {
  const { sala, micro, lectura } = modelo
  const { lectura: va, trozo, siguiente, total } = lectura
  if (!va) return null
  if (micro.aviso && meToca(modelo)) return <p className="ahora">{apartarSigno(micro.aviso)[1]}</p>
  const soloEscucho = sala.miPersona?.escucha && !sala.esAnfitrion
  const soyElSiguiente = siguiente?.uid === sala.yo.uid
  return (
    <div className="entre linea">
      <button type="button" className="toque" onClick={irALoQueSeLee}>
        <span className="oculto">Ir a lo que se lee: </span>
        <span className="que">
          {soloEscucho ? 'Hoy sólo escuchas' : (trozo?.ref ?? `trozo ${va.trozo + 1}`)}
        </span>
        {siguiente && !soloEscucho && (
          <span>
            · siguiente:{' '}
            <span className={soyElSiguiente ? 'ahora' : undefined}>
              {nombreCorto(siguiente, sala.yo.uid)}
            </span>
          </span>
        )}
        {va.trozo + 1 === total && <span>· es el último trozo</span>}
      </button>
      {soloEscucho && (
        <button type="button" className="palabra toque" onClick={() => lectura.escuchar(false)}>
          Quiero leer
        </button>
      )}
    </div>
  )
}

function MiTurno({ sala, micro, lectura: { encargo, calma, pasar } }: ModeloSala) {
  if (micro.cerrado) {
    return <p className="perdido">El anfitrión cerró tu micrófono: el turno pasa al siguiente.</p>
  }
  // Con el micrófono cerrado lo primero es abrirlo: el dorado está en él, y no se pasa el turno sin haber leído.
  const yaLee = micro.abierto || !sala.habla
  return (
    <Boton
      variante={yaLee ? 'fuerte' : 'normal'}
      ancho
      className="min-h-mayor"
      deshabilitado={Boolean(encargo) || calma}
      onClick={pasar}
    >
      {encargo === 'pasar' ? 'Pasando…' : 'Terminé ✓'}
    </Boton>
  )
}

function Unirse({ sala, onSalir }: ModeloSala & { onSalir: () => void }) {
  const { listaCargada, gente } = sala
  const hayQuienEmpiece = !listaCargada || sala.puedeEmpezar || hayModerador(sala)
  return (
    <>
      <p className="nota">
        No estás en la llamada: nadie te oye.
        {listaCargada && gente.length === 0 && ' Ahora no hay nadie en la llamada.'}
      </p>
      <Boton variante={hayQuienEmpiece ? 'fuerte' : 'normal'} ancho onClick={sala.unirme}>
        {hayQuienEmpiece ? 'Unirme a la llamada' : 'Esperando a un moderador'}
        <Phone />
      </Boton>
      <Boton variante="fantasma" ancho onClick={onSalir}>
        Volver
      </Boton>
    </>
  )
}
