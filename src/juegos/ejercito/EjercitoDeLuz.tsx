/*
 * Takes the player from a cover through the levels to a result, keeping score and gems on the way.
 * The screen depends on partida: undefined is the cover, then fase alternates between juego and
 * nivel while levels are won, and ends in fin. jugar starts a level, terminarNivel settles it and
 * terminarPartida closes the run. Points add up in total, which belongs to the run, while bolsa
 * outlives it. With nivelUnico and onTerminar, the finished level is handed to the host instead.
 */
import './ejercito.css'
import Play from 'lucide-react/icons/play'
import { useEffect, useState } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import { subirRecord } from '../nucleo/copia.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { type Batalla, empezarBatalla, puntosDeNivel } from './batalla.ts'
import type { DesafioEjercito } from './desafio.ts'
import { prepararEjercito } from './estampas.ts'
import { cuantasGemas, guardarRecordEjercito, leerBolsa, recordEjercito, sumarGemas } from './guardado.ts'
import { Jugando } from './Jugando.tsx'
import { Mejoras } from './Mejoras.tsx'
import { NivelPasado } from './NivelPasado.tsx'
import { generarNivel } from './nivel.ts'
import { PartidaAcabada } from './PartidaAcabada.tsx'
import { type Partida, TITULO } from './partida.ts'
import { pintarTropa } from './pintarTropa.ts'

interface Props extends PropsDeJuego {
  /** El camino de otra persona, con el que se llegó por su enlace. */
  reto?: DesafioEjercito
  /** Un solo nivel, la prueba de otro juego: al acabarlo sigue él. */
  nivelUnico?: boolean
  onTerminar?: (gano: boolean, puntos: number) => void
}

/**
 * Goes from 1 to 2,000,000,000. It must not give 0, because a challenge link with reto=0 is not
 * accepted as a challenge.
 */
const semillaNueva = () => 1 + Math.floor(Math.random() * 2_000_000_000)

/** El ejército corre solo: se le lleva por las puertas que suman, hasta Apolión. */
export function EjercitoDeLuz({ yo, reto, nivelUnico, onTerminar, onSalir }: Props) {
  const [partida, setPartida] = useState<Partida>()
  const [bolsa, setBolsa] = useState(leerBolsa)
  // Reduced to a boolean so that the effect runs again when the first shield is bought, not with
  // each further grade.
  const conEscudo = bolsa.mejoras.escudo > 0
  useEffect(() => prepararEjercito(conEscudo), [conEscudo])
  // Quien lo deja tras pasar un nivel conserva lo que hizo.
  const dejarla = () => partida && terminarPartida(partida)
  // Going back is taken over only between levels, where there are finished points to record.
  usarAtras(partida?.fase === 'nivel', dejarla)

  function jugar(nivel: number, { semilla, total }: Pick<Partida, 'semilla' | 'total'>) {
    hacerVibrar(10)
    // The seed stays the same for the whole run and only the level number changes, so a challenge
    // repeats the same road. Upgrades are read here, so a purchase counts from the next level
    // started.
    const batalla = empezarBatalla(generarNivel(nivel, semilla, bolsa.mejoras))
    setPartida({ fase: 'juego', semilla, total, batalla })
  }

  function terminarNivel(antes: Partida, batalla: Batalla) {
    const gano = batalla.fase === 'ganado'
    const puntos = puntosDeNivel(batalla)
    // Gems are added before any return below, so a lost level or a single-level trial keeps them
    // too. Winning level 1 with luz 3 gives 3 + 3 + 1 = 7; losing with luz 2 gives 2.
    setBolsa(sumarGemas(batalla.luz + (gano ? 3 + batalla.nivel : 0)))
    if (gano) celebrarDia()
    // A single level ends here: no total, record or victory is registered, and partida stays as it
    // was while the host takes over.
    if (nivelUnico && onTerminar) return onTerminar(gano, puntos)
    // total takes in this level's points before the phase is chosen, so a lost level also counts
    // towards the result.
    const despues = { ...antes, batalla, total: antes.total + puntos }
    if (gano) return setPartida({ ...despues, fase: 'nivel' })
    hacerVibrar([60, 40, 60])
    terminarPartida(despues)
  }

  // Reached by losing or by leaving between levels. Both register the total and go to the result
  // screen, so leaving there does not call onSalir yet. For a total of 104, semana is 6, since 5.2
  // is rounded up.
  function terminarPartida(acabada: Partida) {
    const { total, batalla } = acabada
    guardarRecordEjercito(total)
    if (yo) void subirRecord(yo, 'ejercito', total)
    alTerminar({ juego: 'ejercito', puntos: total, nivel: batalla.nivel, semana: Math.ceil(total / 20) }, yo)
    setPartida({ ...acabada, fase: 'fin' })
  }

  const mejoras = <Mejoras bolsa={bolsa} alComprar={setBolsa} />
  if (!partida) {
    return (
      <MarcoDibujado
        titulo={TITULO}
        onSalir={onSalir}
        lamina={<Lienzo className="tropa" pinta={pintarTropa} aria-hidden />}
        pie={
          <Boton
            variante="fuerte"
            ancho
            onClick={() => jugar(1, { semilla: reto?.semilla ?? semillaNueva(), total: 0 })}
          >
            <Play className="fill-current" />
            ¡A la batalla!
          </Boton>
        }
      >
        <div className="abajo">
          <h1 className="nombre">{nivelUnico ? 'Apolión te cierra el paso' : 'Junta tu ejército de luz'}</h1>
          <p className="mt-2 text-pretty">
            Desliza para elegir las puertas que suman evangelistas. Tu ejército dispara corazones de luz que
            deshacen las sombras. Al final, enfrenta a Apolión.
          </p>
          {reto && (
            <p className="desafio">
              🎯 {reto.de || 'Un hermano'} hizo {reto.meta} puntos en este camino. ¿Lo superas?
            </p>
          )}
          <p className="nota mt-2.5">
            Tu récord: {recordEjercito()} puntos · {cuantasGemas(bolsa)}
          </p>
          {mejoras}
        </div>
      </MarcoDibujado>
    )
  }

  if (partida.fase === 'juego') {
    return (
      <Jugando
        key={partida.batalla.nivel}
        partida={partida}
        reto={reto}
        alAcabar={acabada => terminarNivel(partida, acabada)}
        onSalir={onSalir}
      />
    )
  }
  if (partida.fase === 'nivel') {
    // partida supplies the seed and the accumulated total, so the next level continues the same
    // run.
    const seguir = () => jugar(partida.batalla.nivel + 1, partida)
    return (
      <NivelPasado partida={partida} onSeguir={seguir} onSalir={dejarla}>
        {mejoras}
      </NivelPasado>
    )
  }
  return (
    <PartidaAcabada
      partida={partida}
      reto={reto}
      nombre={yo?.nombre}
      onOtraVez={() => setPartida(undefined)}
      onSalir={onSalir}
    />
  )
}
