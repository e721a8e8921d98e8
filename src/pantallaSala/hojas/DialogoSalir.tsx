import { cambiar, puedeTerminar, usarEnSala } from '../../salas/enSala/estado.ts'
import { finalizar } from '../../salas/enSala/fases.ts'
import { terminarLectura } from '../../salas/lectura/mandos.ts'
import { puedeQuitarLectura, seLee } from '../../salas/lectura/quien.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { salirDeLaSala } from '../capa.ts'
import { cerrarHoja } from './hojas.ts'
import { usarDosToques } from './usarDosToques.ts'

/** Quien puede terminar algo para todos elige qué deja: la sala él solo, la lectura o la reunión entera. */
export function DialogoSalir() {
  const quitaLaLectura = usarEnSala(sala => seLee(sala) && puedeQuitarLectura(sala))
  const terminaLaReunion = usarEnSala(puedeTerminar)
  const quitarLectura = usarDosToques(() => {
    terminarLectura()
    cerrarHoja()
  })
  const terminar = usarDosToques(() => cambiar(finalizar))
  return (
    <Hoja nombre="Salir de la sala" alCerrar={cerrarHoja}>
      <h2 className="titulo">¿Qué quieres hacer?</h2>
      <div className="mt-5 grid gap-3">
        <Boton onClick={salirDeLaSala}>
          <span>
            Salir yo <span className="nota">· la sala sigue para los demás</span>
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
    </Hoja>
  )
}
