import { BotonCumpleanos } from '../../comunidad/cumples/BotonCumpleanos.tsx'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { LlamadaACompartir } from '../comentario/LlamadaACompartir.tsx'
import { enLaMadrugada, usarCumplenHoy } from '../cumple/cumplenHoy.ts'
import { LoDeHoy, ParaMi } from '../hojas/HojaMas.tsx'
import { Cumple } from '../llegaLuego.tsx'
import { MotivosDeHoy } from '../paneles/MotivosDeHoy.tsx'

/** Lo que se lee hoy y lo que queda de ello, y a quién felicitar. */
export function PaginaHoy() {
  const dia = usarEnSala(({ dia }) => dia)
  return (
    <div className="pagina">
      {dia && (
        <div>
          <h1 className="titulo">{dia.tema || 'La lectura de hoy'}</h1>
          <p className="nota">{[`Día ${dia.dia}`, ...dia.capitulos].join(' · ')}</p>
        </div>
      )}
      <Cumple />
      <LlamadaACompartir />
      <MotivosDeHoy />
      <ParaMi />
      <LoDeHoy />
      <ProximoCumple />
    </div>
  )
}

/** El día en que cumple alguien, lo que toca es felicitarlo. */
function ProximoCumple() {
  const seSaben = usarEnSala(enLaMadrugada)
  const deHoy = usarCumplenHoy()
  return seSaben && deHoy.length === 0 && <BotonCumpleanos />
}
