/*
 * Shows the active reading at the foot of other screens, with controls to pause, resume, stop or
 * open its chapter. Everything it displays comes from the shared reader store, so it needs no
 * chapter from its parent, only whether to stay hidden.
 */
import './voz.css'
import X from 'lucide-react/icons/x'
import { AlPie } from '../../shell/capas/AlPie.tsx'
import { nombreDeCapitulo, porCodigo } from '../libros.ts'
import { usarLector } from './estado.ts'
import { parar, pausar, seguir } from './lector.ts'
import { Avance, BotonOir } from './piezas.tsx'
import { reloj, segundosPara } from './ritmo.ts'
import { parteLeida } from './usarLectura.ts'
import { usarOcultanMiniLector } from './usarOcultarMiniLector.ts'
import { usarPedir } from './usarPedir.ts'

interface Props {
  oculto: boolean
  onAbrir: (cod: string, cap: number) => void
}

/** Lo que suena, a mano desde cualquier pantalla. */
export function MiniLector({ oculto, onAbrir }: Props) {
  const estado = usarLector(({ estado }) => estado)
  const { pedir, fallo } = usarPedir()
  // A chapter player on screen, which calls usarOcultarMiniLector, makes this one redundant.
  const sobra = usarOcultanMiniLector(({ cuantas }) => cuantas > 0)
  // This exit comes after the hooks, which React needs to run in the same order on every render.
  if (!estado.activo || oculto || sobra) return null

  const { cod, cap, verso, leyendo } = estado
  // If the code matches no book, the title falls back to code and chapter, as in 'JOH 3'.
  const libro = porCodigo(cod)
  // An estimate from the characters left and the speed, not a measured time.
  const quedan = reloj(segundosPara(estado.caracteresQuedan, estado.velocidad))
  return (
    <AlPie nombre="La Biblia, en voz alta" className="lectura mini asoma">
      <BotonOir
        suena={leyendo}
        nombre={leyendo ? 'Pausar la Biblia' : 'Seguir escuchando la Biblia'}
        onClick={() => pedir(leyendo ? pausar : seguir)}
      />
      <button type="button" className="cosa toque" onClick={() => onAbrir(cod, cap)}>
        <span className="oculto">Abrir el capítulo que suena: </span>
        <b>
          {libro ? nombreDeCapitulo(libro, cap) : `${cod} ${cap}`}
          {verso > 0 && ` · v. ${verso}`}
        </b>
        {fallo ? (
          <small className="perdido">{fallo}</small>
        ) : (
          // Cambia a cada segundo, y un lector de pantalla lo diría cada vez.
          <small aria-hidden="true">
            {leyendo ? 'sonando' : 'en pausa'} · quedan {quedan}
          </small>
        )}
      </button>
      <button type="button" className="solo toque" aria-label="Parar la Biblia" onClick={parar}>
        <X />
      </button>
      <Avance parte={parteLeida(estado)} />
    </AlPie>
  )
}
