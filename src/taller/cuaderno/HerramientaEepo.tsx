import { type ComponentType, useState } from 'react'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Casilla } from '../../shell/kit/encender.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { VERSOS_TALLER } from '../actividades.ts'
import { CABEN, type Cuaderno } from './cuaderno.ts'
import { Escrito } from './Escrito.tsx'
import {
  CINCO_PREGUNTAS,
  ORACION_DE_EJEMPLO,
  PASOS_EEPO,
  PERSONAS_TALLER,
  PREGUNTAS_PUENTE,
} from './textos.ts'

const PESTANAS = {
  eepo: { texto: 'E.E.P.O.', Parte: LosPasos },
  preguntas: { texto: 'Preguntas', Parte: Preguntas },
  personas: { texto: 'Personas', Parte: Personas },
  papel: { texto: 'Mi papel', Parte: MiPapel },
} satisfies Record<string, { texto: string; Parte: ComponentType<Cuaderno> }>
type Pestana = keyof typeof PESTANAS

const OPCIONES = Object.entries(PESTANAS).map(([valor, { texto }]) => ({ valor: valor as Pestana, texto }))

/** Lo que hace falta para practicar una conversación. */
export function HerramientaEepo(cuaderno: Cuaderno) {
  const [cual, setCual] = useState<Pestana>('eepo')
  const { Parte } = PESTANAS[cual]
  return (
    <>
      <Opciones nombre="Para practicar" reparto="todo" valor={cual} alElegir={setCual} opciones={OPCIONES} />
      <Parte {...cuaderno} />
    </>
  )
}

function LosPasos() {
  return (
    <>
      <ol className="pasos-eepo">
        {PASOS_EEPO.map(({ letra, palabra, texto, verso }) => (
          <li key={palabra}>
            <span aria-hidden="true">{letra}</span>
            <p>
              <b>{palabra}.</b> {texto}
              {verso && <span className="nota">📖 {VERSOS_TALLER[verso][0].fuente}</span>}
            </p>
          </li>
        ))}
      </ol>
      <p className="oracion-del-taller">Oración de ejemplo: «{ORACION_DE_EJEMPLO}»</p>
    </>
  )
}

function Preguntas() {
  return (
    <>
      <Etiqueta como="h2">PARA LLEGAR A LAS BUENAS NUEVAS</Etiqueta>
      <Numeradas lista={PREGUNTAS_PUENTE} />
      <Etiqueta como="h2">LAS CINCO PREGUNTAS SENCILLAS (con cada versículo)</Etiqueta>
      <Numeradas lista={CINCO_PREGUNTAS} />
    </>
  )
}

const Numeradas = ({ lista }: { lista: string[] }) => (
  <ol className="preguntas-del-taller">
    {lista.map((pregunta, i) => (
      <li key={pregunta}>
        {i + 1}. {pregunta}
      </li>
    ))}
  </ol>
)

function Personas() {
  return (
    <ul className="personas-del-taller">
      {PERSONAS_TALLER.map(({ nombre, donde, quien }) => (
        <li key={nombre}>
          <b>Conoce a {nombre}</b>
          <span className="nota">📍 {donde}</span>
          <p>{quien}</p>
        </li>
      ))}
    </ul>
  )
}

const PAPELES = [
  { valor: 'cristiano', texto: '✝️ Cristiano' },
  { valor: 'incredulo', texto: '🙂 No creyente' },
  { valor: 'observador', texto: '👀 Observador' },
] as const

const QUE_HACE = {
  '': 'Elige tu papel en esta ronda.',
  cristiano:
    'Usa el E.E.P.O.: escucha primero, conecta con lo que vive, pide permiso y lleva a los versículos con las cinco preguntas. Sin discutir.',
  incredulo: 'Elige una de las cuatro personas (pestaña «Personas») y respóndele como lo haría ella.',
}

function MiPapel(cuaderno: Cuaderno) {
  const { papel } = cuaderno.mio
  return (
    <>
      <Opciones
        nombre="Mi papel"
        valor={papel}
        alElegir={papel => cuaderno.cambiar({ papel })}
        opciones={PAPELES}
      />
      {papel === 'observador' ? <Observo {...cuaderno} /> : <p className="mt-3">{QUE_HACE[papel]}</p>}
    </>
  )
}

const NOTAS = [
  'Comenzar: lo que debería empezar a hacer',
  'Parar: lo que debe dejar de hacer',
  'Continuar: lo que hizo bien',
]

function Observo({ mio, cambiar }: Cuaderno) {
  return (
    <>
      <Etiqueta como="h2">¿CUMPLIÓ EL E.E.P.O.?</Etiqueta>
      {PASOS_EEPO.map(({ palabra }, i) => (
        <Casilla
          key={palabra}
          checked={mio.eepo[i]}
          onChange={({ currentTarget }) => cambiar({ eepo: mio.eepo.with(i, currentTarget.checked) })}
        >
          {palabra}
        </Casilla>
      ))}
      {NOTAS.map((nota, i) => (
        <Escrito
          key={nota}
          etiqueta={nota}
          valor={mio.notas[i]}
          caben={CABEN.notas}
          alEscribir={texto => cambiar({ notas: mio.notas.with(i, texto) })}
        />
      ))}
    </>
  )
}
