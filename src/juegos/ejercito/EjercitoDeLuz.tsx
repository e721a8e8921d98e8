import './ejercito.css'
import Play from 'lucide-react/icons/play'
import { useCallback, useEffect, useState } from 'react'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { compartirTexto } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { apolion } from '../dibujos/bandos.ts'
import { figura, type Pincel } from '../dibujos/gestos.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import { subirRecord } from '../nucleo/copia.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { type Batalla, empezarBatalla, puntosDeNivel } from './batalla.ts'
import { CITADOS } from './citados.ts'
import { type DesafioEjercito, deQuien } from './desafio.ts'
import { guardarRecordEjercito, leerBolsa, recordEjercito, sumarGemas } from './guardado.ts'
import { Horizonte } from './Horizonte.tsx'
import { Jugando, TITULO } from './Jugando.tsx'
import { Mejoras } from './Mejoras.tsx'
import { generarNivel } from './nivel.ts'
import { derrota, diaDe, pintarBatalla, prepararEjercito } from './pintarBatalla.ts'
import { pintarTropa } from './pintarTropa.ts'
import { textoParaRetar } from './retar.ts'

interface Props extends PropsDeJuego {
  /** El camino de otra persona, con el que se llegó por su enlace. */
  reto?: DesafioEjercito
  /** Un solo nivel, la prueba de otro juego: al acabarlo sigue él. */
  nivelUnico?: boolean
  onTerminar?: (gano: boolean, puntos: number) => void
}

/** Los niveles que se juegan seguidos, hasta perder uno. */
interface Partida {
  fase: 'juego' | 'nivel' | 'fin'
  semilla: number
  /** Los puntos de los niveles acabados. */
  total: number
  /** El último nivel: cómo empieza y, acabado, cómo quedó. */
  batalla: Batalla
}

const semillaNueva = () => 1 + Math.floor(Math.random() * 2_000_000_000)

/** El ejército corre solo: se le lleva por las puertas que suman, hasta Apolión. */
export function EjercitoDeLuz({ yo, reto, nivelUnico, onTerminar, onSalir }: Props) {
  const [partida, setPartida] = useState<Partida>()
  const [bolsa, setBolsa] = useState(leerBolsa)
  const conEscudo = bolsa.mejoras.escudo > 0
  useEffect(() => prepararEjercito(conEscudo), [conEscudo])
  // Quien lo deja tras pasar un nivel conserva lo que hizo.
  const dejarla = () => partida && terminarPartida(partida)
  usarAtras(partida?.fase === 'nivel', dejarla)

  function jugar(nivel: number, antes: { semilla: number; total: number }) {
    hacerVibrar(10)
    const batalla = empezarBatalla(generarNivel(nivel, antes.semilla, bolsa.mejoras))
    setPartida({ ...antes, fase: 'juego', batalla })
  }

  function terminarNivel(antes: Partida, batalla: Batalla) {
    const gano = batalla.fase === 'ganado'
    const puntos = puntosDeNivel(batalla)
    setBolsa(sumarGemas(batalla.luz + (gano ? 3 + batalla.nivel : 0)))
    if (gano) celebrarDia()
    if (nivelUnico && onTerminar) return onTerminar(gano, puntos)
    const despues = { ...antes, batalla, total: antes.total + puntos }
    if (gano) return setPartida({ ...despues, fase: 'nivel' })
    hacerVibrar([60, 40, 60])
    terminarPartida(despues)
  }

  function terminarPartida(acabada: Partida) {
    const { total, batalla } = acabada
    guardarRecordEjercito(total)
    if (yo) void subirRecord(yo, 'ejercito', total)
    alTerminar({ juego: 'ejercito', puntos: total, nivel: batalla.nivel, semana: Math.ceil(total / 20) }, yo)
    setPartida({ ...acabada, fase: 'fin' })
  }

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
            Tu récord: {recordEjercito()} puntos · 💎 {bolsa.gemas} gemas
          </p>
          <Mejoras bolsa={bolsa} alComprar={setBolsa} />
        </div>
      </MarcoDibujado>
    )
  }

  const { fase, semilla, total, batalla } = partida
  if (fase === 'juego') {
    return (
      <Jugando
        key={batalla.nivel}
        empieza={batalla}
        total={total}
        reto={reto}
        alAcabar={acabada => terminarNivel(partida, acabada)}
        onSalir={onSalir}
      />
    )
  }

  const { nivel, maxN } = batalla
  if (fase === 'nivel') {
    const { texto, fuente } = CITADOS.armadura[(nivel - 1) % CITADOS.armadura.length]
    return (
      <MarcoDibujado
        titulo={TITULO}
        onSalir={dejarla}
        lamina={<ComoQuedo batalla={batalla} />}
        pie={
          <Boton variante="fuerte" ancho onClick={() => jugar(nivel + 1, { semilla, total })}>
            Nivel {nivel + 1}
            <Play className="fill-current" />
          </Boton>
        }
      >
        <div className="abajo llega-del-campo">
          <h1 className="nombre">¡Nivel {nivel} superado!</h1>
          <p className="mt-2">
            +{puntosDeNivel(batalla)} puntos · Total {total} · {maxN} evangelistas
          </p>
          <blockquote className="versiculo largo">
            <p>«{texto}»</p>
            <cite>
              📖 {fuente} · {VERSIONES.rv1909.corto}
            </cite>
          </blockquote>
          <Mejoras bolsa={bolsa} alComprar={setBolsa} />
        </div>
      </MarcoDibujado>
    )
  }

  return (
    <MarcoDibujado
      titulo={TITULO}
      onSalir={onSalir}
      lamina={<ComoQuedo batalla={batalla} />}
      pie={
        <div className="grid gap-2.5">
          <Boton
            ancho
            onClick={() => {
              hacerVibrar(10)
              void compartirTexto(textoParaRetar({ semilla, total, nivel, maxN }, yo?.nombre))
            }}
          >
            📲 Retar a otros en este camino
          </Boton>
          <Boton variante="fuerte" ancho onClick={() => setPartida(undefined)}>
            Otra vez
          </Boton>
          <Boton variante="fantasma" ancho onClick={onSalir}>
            Salir
          </Boton>
        </div>
      }
    >
      <div className="abajo llega-del-campo final final-de-batalla">
        <p className="puntuacion">
          <span className="signo" aria-hidden="true">
            🏆
          </span>
          {total} <small>{total === 1 ? 'punto' : 'puntos'}</small>
        </p>
        <p className="mt-2 text-balance">
          Llegaste al nivel {nivel} · juntaste {maxN} evangelistas · Tu récord:{' '}
          {Math.max(recordEjercito(), total)}
        </p>
        {reto && <FrenteAlReto reto={reto} total={total} />}
        <p className="escritura mt-3">
          <i>
            «{CITADOS.toda[0].texto.split(',')[0]}…» — {CITADOS.toda[0].fuente}
          </i>
        </p>
      </div>
    </MarcoDibujado>
  )
}

function FrenteAlReto({ reto, total }: { reto: DesafioEjercito; total: number }) {
  const faltaron = reto.meta - total + 1
  return faltaron <= 0 ? (
    <p className="paso bien">🎉 ¡Superaste a {deQuien(reto)}!</p>
  ) : (
    <p className="paso">
      {faltaron === 1 ? 'Te faltó 1 punto' : `Te faltaron ${faltaron}`} para superar a {deQuien(reto)}
    </p>
  )
}

const pintarApolion = (c: Pincel, ancho: number, alto: number) =>
  figura(c, c => apolion(c, { vida: 0 }), ancho / 2, alto, alto / 1.12)

/** Todo acaba en el campo: el sol sale sobre el ejército, o Apolión sigue en medio. */
function ComoQuedo({ batalla }: { batalla: Batalla }) {
  const pinta = useCallback(
    (c: Pincel, ancho: number, alto: number) =>
      batalla.fase === 'ganado'
        ? pintarBatalla(c, ancho, alto, { ...batalla, x: 0, disparos: [] }, { lejos: 31 })
        : pintarBatalla(c, ancho, alto, derrota(batalla), { dia: diaDe(batalla) }),
    [batalla],
  )
  return (
    <div className="como-quedo" aria-hidden="true">
      <div>
        <Horizonte dia={diaDe(batalla)} />
        <Lienzo pinta={pinta} />
        {batalla.fase === 'ganado' && <Lienzo className="apolion-vencido" pinta={pintarApolion} />}
      </div>
    </div>
  )
}
