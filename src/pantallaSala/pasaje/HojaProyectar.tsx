import './pasaje.css'
import { type FormEvent, useEffect, useState } from 'react'
import type { Hallazgo } from '../../bibliaApp/buscar/buscar.ts'
import { Hallazgos } from '../../bibliaApp/buscar/Hallazgos.tsx'
import { usarBusqueda } from '../../bibliaApp/buscar/usarBusqueda.ts'
import { type Cita, leerCita, nombreDeCita } from '../../bibliaApp/citas/citas.ts'
import { textoDeCita } from '../../bibliaApp/citas/texto.ts'
import type { TemaBiblico } from '../../bibliaApp/temas/temas.ts'
import { plano } from '../../bibliaApp/texto/versos.ts'
import { usarVersionBiblia } from '../../bibliaApp/versiones.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import { proyectarCita } from './proyectar.ts'
import { Temas } from './Temas.tsx'
import { VersosConNumero } from './VersosConNumero.tsx'

const CABEN = 40
const TEMAS_A_LA_VISTA = 4

/** Busca un pasaje, por su cita, por palabras o por tema, y lo enseña a todos. */
export function HojaProyectar() {
  const [donde, setDonde] = useState<'cita' | 'tema'>('cita')
  const [texto, setTexto] = useState('')
  const [tema, setTema] = useState<TemaBiblico>()
  const temas = usarCarga(async () => (await import('../../bibliaApp/temas/temas.ts')).TEMAS_BIBLIA, [])

  function elegirTema(elegido?: TemaBiblico) {
    setTema(elegido)
    setDonde('tema')
  }
  function elegirCita(cita: string) {
    setTexto(cita)
    setDonde('cita')
  }
  return (
    <HojaSala nombre="Proyectar a todos">
      <h2 className="titulo">Proyectar a todos</h2>
      <Opciones
        nombre="Cómo buscarlo"
        valor={donde}
        alElegir={setDonde}
        opciones={[
          { valor: 'cita', texto: 'Cita o palabras' },
          { valor: 'tema', texto: 'Por tema' },
        ]}
      />
      {donde === 'tema' ? (
        <Temas temas={temas} tema={tema} alElegirTema={elegirTema} alElegirCita={elegirCita} />
      ) : (
        <>
          {tema && (
            <button type="button" className="palabra toque" onClick={() => elegirTema(tema)}>
              ‹ Volver a {tema.e} {tema.n}
            </button>
          )}
          <PorCita texto={texto} alEscribir={setTexto} temas={temas.valor} alElegirTema={elegirTema} />
        </>
      )}
    </HojaSala>
  )
}

interface PropsPorCita {
  texto: string
  alEscribir: (texto: string) => void
  temas?: readonly TemaBiblico[]
  alElegirTema: (tema: TemaBiblico) => void
}

function PorCita({ texto, alEscribir, temas = [], alElegirTema }: PropsPorCita) {
  const canal = usarEnSala(({ canal }) => canal)
  const yo = usarEnSala(({ yo }) => yo.nombre)
  const [pedida, setPedida] = useState({ consulta: '' })
  const [proyectando, setProyectando] = useState(false)
  const [fallo, setFallo] = useState(false)
  const cita = leerCita(texto)
  const vista = usarVista(cita)

  function escribir(nuevo: string) {
    alEscribir(nuevo)
    setPedida({ consulta: '' })
    setFallo(false)
  }
  async function proyectar() {
    if (!cita || !vista) return
    setProyectando(true)
    setFallo(false)
    try {
      await proyectarCita(canal, cita, yo)
      cerrarHoja()
    } catch {
      setFallo(true)
      setProyectando(false)
    }
  }
  function enviar(evento: FormEvent) {
    evento.preventDefault()
    const consulta = texto.trim()
    if (cita) void proyectar()
    else if (consulta.length > 2) setPedida({ consulta })
  }

  const buscado = plano(texto.trim())
  const parecidos = cita || !buscado ? [] : temas.filter(({ n }) => plano(n).includes(buscado))
  return (
    <>
      <form className="con-palabra items-end" onSubmit={enviar}>
        <Entrada
          autoFocus
          aria-label="Cita o palabras"
          placeholder="Jn 3:16-18 · Sal 23 · o unas palabras"
          enterKeyHint="search"
          autoComplete="off"
          value={texto}
          onChange={({ currentTarget }) => escribir(currentTarget.value)}
        />
        {!cita && (
          <button type="submit" className="palabra toque">
            Buscar
          </button>
        )}
      </form>
      {!cita && !pedida.consulta && (
        <p className="nota mt-3">
          Escribe la cita (como «1 Co 13:4-7» o «Salmos 23») y se ve debajo. O unas palabras, y toca «Buscar»
          para hallarlas en toda la Biblia.
        </p>
      )}
      <div className="temas-del-pasaje">
        {parecidos.slice(0, TEMAS_A_LA_VISTA).map(tema => (
          <button key={tema.n} type="button" className="palabra toque" onClick={() => alElegirTema(tema)}>
            {tema.e} {tema.n}
          </button>
        ))}
      </div>
      {cita && vista && (
        <section className="vista-del-pasaje" aria-label={nombreDeCita(cita)}>
          <VersosConNumero texto={vista} />
        </section>
      )}
      {pedida.consulta && (
        <Encontrados
          pedida={pedida}
          alElegir={({ libro, cap, v }) => escribir(`${libro.nombre} ${cap}:${v}`)}
        />
      )}
      <div className="al-pie-de-la-hoja">
        {fallo && (
          <p className="perdido" role="alert">
            No se pudo proyectar. Revisa la conexión.
          </p>
        )}
        <Boton variante="fuerte" ancho deshabilitado={!vista || proyectando} onClick={proyectar}>
          {proyectando
            ? 'Proyectando…'
            : cita && vista
              ? `Proyectar ${nombreDeCita(cita)}`
              : 'Escribe una cita'}
        </Boton>
      </div>
    </>
  )
}

/** Las palabras de la cita que se está escribiendo; ninguna mientras no llegan, ni si no se pueden leer. */
function usarVista(cita?: Cita): string {
  const nombre = cita ? nombreDeCita(cita) : ''
  const [vista, setVista] = useState({ de: '', texto: '' })
  // biome-ignore lint/correctness/useExhaustiveDependencies: la misma cita se lee de nuevo a cada letra, y su nombre dice si cambió.
  useEffect(() => {
    let sigue = true
    if (cita) {
      textoDeCita(cita).then(
        texto => sigue && setVista({ de: nombre, texto }),
        () => {},
      )
    }
    return () => {
      sigue = false
    }
  }, [nombre])
  return vista.de === nombre ? vista.texto : ''
}

interface PropsEncontrados {
  pedida: { consulta: string }
  alElegir: (hallazgo: Hallazgo) => void
}

function Encontrados({ pedida, alElegir }: PropsEncontrados) {
  const { fase, valor } = usarBusqueda(pedida, usarVersionBiblia())
  const { hallazgos = [], parte = fase === 'cargando' ? 0 : undefined } = valor ?? {}
  const frase = plano(pedida.consulta)
  const entera = ({ texto }: Hallazgo) => plano(texto).includes(frase)
  const primeros = hallazgos.slice(0, CABEN)
  return (
    <>
      <p className="nota mt-3" role="status">
        {fase === 'fallo'
          ? 'No se pudo buscar.'
          : parte !== undefined
            ? `Buscando… ${Math.round(parte * 100)} %`
            : hallazgos.length === 0 && 'No se encontró. Prueba con otras palabras o con la cita (Jn 3:16).'}
      </p>
      {/* Delante, los que lo dicen tal cual. */}
      <Hallazgos
        consulta={pedida.consulta}
        hallazgos={[...primeros.filter(entera), ...primeros.filter(uno => !entera(uno))]}
        alAbrir={alElegir}
      />
    </>
  )
}
