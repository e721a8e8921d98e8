/*
 * Draws the screen shown before a journey: who travels, what each one gives, and the choice
 * between the short and the full route. It keeps no state: the chosen route lives in the caller,
 * and taps go back through the callbacks. The cast is worked out from those present in the room,
 * and that same cast decides the scene at the top, the cards per character and the list of
 * travellers.
 */
import Play from 'lucide-react/icons/play'
import { type CSSProperties, useMemo } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { Quien } from './Dibujito.tsx'
import { alSalir } from './escenas.ts'
import { PERSONAJES, type Personaje, VIRTUDES } from './estaciones.ts'
import { cartasPorPersonaje } from './loPuesto.ts'
import { MarcoDelViaje } from './MarcoDelViaje.tsx'
import { repartirPersonajes } from './partida.ts'
import type { Sala } from './sala.ts'

interface Props {
  /**
   * Absent when playing alone; then neither the count of people nor the invitation is drawn.
   */
  sala?: Sala
  /**
   * Held by the caller because it needs the value when it builds the game. The solo game starts
   * with false, the room with true.
   */
  corto: boolean
  onCorto: (corto: boolean) => void
  onEmpezar: () => void
  onComoSeJuega: () => void
  onSalir: () => void
}

/**
 * The details are fixed texts, not worked out from the routes, so a change in the routes must be
 * copied here by hand.
 */
const CAMINOS = [
  { corto: true, nombre: 'Corto', detalle: '6 pruebas · 15 min' },
  { corto: false, nombre: 'Completo', detalle: '11 pruebas · 30 min' },
]

/** Quiénes van, qué da cada uno y por qué camino. */
export function Inicio({ sala, corto, onCorto, onEmpezar, onComoSeJuega, onSalir }: Props) {
  // The list can be empty even in a room, which is why the note below counts at least one person.
  // With five present it says 5 and adds that the first four play.
  const presentes = sala?.presentes ?? []
  // With nobody to deal to, a list of one entry is dealt, so the screen shows the cast of a single
  // player. Each pair keeps its character and drops who plays it.
  const van = repartirPersonajes(presentes.length > 0 ? presentes : ['']).map(([personaje]) => personaje)
  // van is a new array on each render, while this text stays equal as long as the cast does. As
  // the dependency of useMemo it keeps escena the same function, which MarcoDelViaje asks for: its
  // pinta changes whenever escena does.
  const quienes = van.join(' ')
  const escena = useMemo(() => alSalir(quienes.split(' ') as Personaje[]), [quienes])
  return (
    <MarcoDelViaje
      escena={escena}
      className="por-salir"
      onSalir={onSalir}
      pie={
        <>
          <p className="etiqueta">EL CAMINO</p>
          <div className="que-camino">
            {CAMINOS.map(camino => (
              <button
                key={camino.nombre}
                type="button"
                aria-pressed={camino.corto === corto}
                onClick={() => onCorto(camino.corto)}
              >
                <b>{camino.nombre}</b>
                <small>{camino.detalle}</small>
              </button>
            ))}
          </div>
          <Boton
            variante="fuerte"
            ancho
            onClick={() => {
              hacerVibrar(10)
              onEmpezar()
            }}
          >
            <Play className="fill-current" />
            Emprender el camino
          </Boton>
        </>
      }
    >
      <h1 className="nombre">La peregrina</h1>
      <p className="mt-2.5 text-pretty">
        El viaje de Gracia, Samuel, la pequeña Sara y su vecina Misericordia, con su guía Natán, hasta la
        Ciudad Celestial, inspirado en la segunda parte de <i>El progreso del peregrino</i>. Aquí no se gana a
        nadie: <strong className="font-fuerte">se llega juntos</strong>.
      </p>
      <ol className="en-tres">
        <li>
          <span className="signo">🎯</span>
          Mira lo que pide la prueba
        </li>
        <li>
          <span className="signo">✨</span>
          Toca las cartas que brillan (hasta {cartasPorPersonaje(van.length)} cada uno)
        </li>
        <li>
          <span className="signo">✅</span>
          Ponlo a prueba
        </li>
      </ol>
      <button type="button" className="palabra ahora toque" onClick={onComoSeJuega}>
        ❓ ¿Cómo se juega?
      </button>
      <ul className="en-tres" style={{ '--columnas': van.length === 3 ? 3 : 2 } as CSSProperties}>
        {van.map(personaje => {
          // doble is a key of VIRTUDES: the virtue whose icon Prueba marks with ×2 beside this
          // character.
          const { nombre, doble, don } = PERSONAJES[personaje]
          return (
            <li key={personaje}>
              <Quien quien={personaje} />
              <b>{nombre}</b>
              <small>
                <span style={{ color: VIRTUDES[doble].color }}>{VIRTUDES[doble].icono}</span> {don}
              </small>
            </li>
          )
        })}
      </ul>
      {sala && (
        <p className="nota mt-3">
          👥 {Math.max(1, presentes.length)} en la sala
          {presentes.length > 4 && ' · juegan los 4 primeros'}
          {presentes.length <= 1 && ' · si estás solo, llevas a los tres'}
        </p>
      )}
      {sala?.invitar}
    </MarcoDelViaje>
  )
}
