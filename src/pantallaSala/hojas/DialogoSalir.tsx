import {
  cambiar,
  type EnSala,
  enSala,
  hayModerador,
  puedeTerminar,
  usarEnSala,
} from '../../salas/enSala/estado.ts'
import { finalizar } from '../../salas/enSala/fases.ts'
import { pasarSolo, terminarLectura } from '../../salas/lectura/mandos.ts'
import { puedeQuitarLectura, seLee, soyLector } from '../../salas/lectura/quien.ts'
import { gruposEnMarcha } from '../../salas/subgrupos/quien.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { salirDeLaSala } from '../capa.ts'
import { HojaSala } from './HojaSala.tsx'
import { cerrarHoja } from './hojas.ts'

/** Sin moderador una llamada dura poco; la lectura, mientras tanto, sigue sola. */
const quedaQuienModere = ({ gente, yo }: EnSala) =>
  hayModerador({ gente: gente.filter(({ uid }) => uid !== yo.uid) })

/** Si me toca leer, el turno no se va conmigo. */
function salirYo() {
  const sala = enSala.getState()
  if (soyLector(sala)) void pasarSolo()
  salirDeLaSala()
}

/** Quien puede terminar algo para todos elige qué deja: la sala él solo, la lectura o la reunión entera. */
export function DialogoSalir() {
  const quitaLaLectura = usarEnSala(sala => seLee(sala) && puedeQuitarLectura(sala))
  const terminaLaReunion = usarEnSala(puedeTerminar)
  // Los grupos acaban solos.
  const laDejoSola = usarEnSala(sala => !quedaQuienModere(sala) && !gruposEnMarcha(sala))
  const quitarLectura = usarDosToques(() => {
    terminarLectura()
    cerrarHoja()
  })
  const terminar = usarDosToques(() => cambiar(finalizar))
  return (
    <HojaSala nombre="Salir de la sala">
      <h2 className="titulo">¿Qué quieres hacer?</h2>
      <div className="mt-5 grid gap-3">
        <Boton onClick={salirYo}>
          <span>
            Salir yo{' '}
            <span className="nota">
              {laDejoSola
                ? '· sin nadie que modere, la llamada acabará pronto'
                : '· la sala sigue para los demás'}
            </span>
          </span>
        </Boton>
        {quitaLaLectura && (
          <Boton variante={quitarLectura.armado ? 'borra' : 'normal'} onClick={quitarLectura.tocar}>
            {quitarLectura.armado ? '¿Terminar la lectura? Toca otra vez' : 'Terminar la lectura'}
          </Boton>
        )}
        {terminaLaReunion && (
          <Boton
            variante={terminar.armado ? 'borra' : 'normal'}
            className={terminar.armado ? '' : 'peligro'}
            onClick={terminar.tocar}
          >
            {terminar.armado ? '¿Finalizar para todos? Toca otra vez' : 'Finalizar para todos'}
          </Boton>
        )}
        <Boton variante="fantasma" onClick={cerrarHoja}>
          Cancelar
        </Boton>
      </div>
    </HojaSala>
  )
}
