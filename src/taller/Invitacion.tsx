/*
 * Shows what the workshop brings and lets it be started. Starting is `irA(0)`, the welcome, and
 * nothing here closes the invitation afterwards: TallerConversaciones puts the activity in its
 * place once `usarTaller` has a workshop. The X only calls `dejarDePedirlo`.
 */
import X from 'lucide-react/icons/x'
import { Boton } from '../shell/kit/Boton.tsx'
import { Fila } from '../shell/kit/Fila.tsx'
import { ACTIVIDADES_TALLER } from './actividades.ts'
import { dejarDePedirlo } from './estado.ts'
import { usarDirigir } from './usarDirigir.tsx'

/** Lo que ve quien puede empezar el taller: qué trae, y que será para todos. */
export function Invitacion() {
  const { irA, fallo } = usarDirigir()
  // The list skips position 0, the welcome, so its rows start at number 1. If starting goes wrong,
  // `fallo` appears just above the button.
  return (
    <>
      <div className="cabecera-del-taller">
        <p className="etiqueta">🎓 TALLER CONVERSACIONES</p>
        <button type="button" className="solo toque" aria-label="Cerrar" onClick={dejarDePedirlo}>
          <X />
        </button>
      </div>
      <div className="pagina taller">
        <h1 className="nombre">Un enfoque sencillo para compartir el Evangelio</h1>
        <ol className="lista corta breve">
          {ACTIVIDADES_TALLER.slice(1).map(({ numero, icono, titulo }) => (
            <li key={numero}>
              <Fila nombre={`${icono} ${numero}. ${titulo}`} />
            </li>
          ))}
        </ol>
      </div>
      <div className="empieza-el-taller">
        <p className="nota">
          Todos los de la sala verán cada actividad en su teléfono. Tú la llevas paso a paso.
        </p>
        {fallo}
        <Boton variante="fuerte" ancho onClick={() => irA(0)}>
          ▶ Empezar el taller
        </Boton>
      </div>
    </>
  )
}
