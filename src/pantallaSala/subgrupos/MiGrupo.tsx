import './subgrupos.css'
import { useEffect, useRef, useState } from 'react'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { dejarGrupo, irAlGrupo, usarDejados } from '../../salas/subgrupos/ir.ts'
import { grupoDe, gruposEnMarcha, nombreDeGrupo } from '../../salas/subgrupos/quien.ts'
import type { Subgrupo, SubgruposEnMarcha } from '../../salas/tipos.ts'
import { estoySilenciado } from '../../salas/voz/reglasMicro.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { MICRO_CERRADO } from '../frases.ts'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import { usarNombre, usarNombres } from './nombres.ts'

/** Da tiempo a oír a qué grupo se va, y con quién; los últimos se cuentan. */
const SEGUNDOS = 15
const SE_CUENTAN = 5

/** Mientras la sala está partida, a cada uno se le llama a su grupo, una vez. */
export function MiGrupo() {
  const grupos = usarEnSala(gruposEnMarcha)
  const mio = usarEnSala(sala => grupoDe(sala.yo.uid, sala.ficha?.subgrupos))
  const dejado = usarDejados(dejados => mio !== undefined && dejados.includes(mio.canal))
  return grupos && mio && !dejado && <MeLlama key={mio.canal} mio={mio} grupos={grupos} />
}

interface Props {
  mio: Subgrupo
  grupos: SubgruposEnMarcha
}

/** A cada uno se le dice con quién va, y se le lleva. Quien cierra la hoja se queda. */
function MeLlama({ mio, grupos: { desde, hasta } }: Props) {
  // Lo que estuviera mirando taparía la llamada, y la primera ✕ sería la de su grupo.
  useEffect(cerrarHoja, [])
  const companeros = usarEnSala(sala => mio.miembros.filter(uid => uid !== sala.yo.uid))
  const faltan = usarCuentaALaVista(() => irAlGrupo(mio))
  const cerrado = usarEnSala(estoySilenciado)
  const minutos = Math.round((hasta - desde) / 60_000)
  const dura = hasta > 0 && (minutos === 1 ? '1 minuto' : `${minutos} minutos`)
  const nombres = usarNombres(companeros)
  const conQuien = nombres.length > 0 && `con ${nombres.join(', ')}`
  return (
    <HojaSala
      nombre={[`Tu grupo: ${nombreDeGrupo(mio)}`, conQuien, dura].filter(Boolean).join(', ')}
      alCerrar={() => dejarGrupo(mio.canal)}
    >
      <p className="etiqueta">Tu grupo{dura && ` · ${dura}`}</p>
      <h2 className="nombre">{nombreDeGrupo(mio)}</h2>
      {companeros.length > 0 ? (
        <ul className="con-quien-voy" aria-label="Con">
          {companeros.map(uid => (
            <Companero key={uid} uid={uid} />
          ))}
        </ul>
      ) : (
        <p>Tú solo, por ahora.</p>
      )}
      <p className="nota">
        {cerrado ? MICRO_CERRADO : 'Hablan todos: abre tu micrófono cuando quieras.'}{' '}
        {hasta > 0 && 'Al acabar, vuelves solo.'}
      </p>
      <div className="me-voy" ref={faltan.aLaVista}>
        <Boton variante="fuerte" ancho className="mt-5" onClick={() => irAlGrupo(mio)}>
          <span>
            Ir ahora
            {faltan.segundos <= SE_CUENTAN && <span aria-hidden="true"> · {faltan.segundos}</span>}
          </span>
        </Boton>
      </div>
    </HojaSala>
  )
}

function Companero({ uid }: { uid: string }) {
  const nombre = usarNombre(uid)
  return (
    <li>
      <CaraConFoto uid={uid} nombre={nombre} />
      <span>{nombre}</span>
    </li>
  )
}

/** Nadie se encuentra en otra sala sin haber visto que se iba: sólo cuentan los segundos en que se ve. */
function usarCuentaALaVista(alAcabar: () => void) {
  const aLaVista = useRef<HTMLDivElement>(null)
  const [segundos, setSegundos] = useState(SEGUNDOS)
  useEffect(() => {
    const reloj = setInterval(() => {
      if (!document.hidden && aLaVista.current && nadaLoTapa(aLaVista.current))
        setSegundos(quedan => quedan - 1)
    }, 1000)
    return () => clearInterval(reloj)
  }, [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: se va una vez, al llegar a cero.
  useEffect(() => {
    if (segundos === 0) alAcabar()
  }, [segundos])
  return { aLaVista, segundos: Math.max(0, segundos) }
}

/** Delante puede haber una alarma, el código que cierra la aplicación o la ventana flotante. */
function nadaLoTapa(sitio: Element) {
  const { x, y, width, height } = sitio.getBoundingClientRect()
  return sitio.contains(document.elementFromPoint(x + width / 2, y + height / 2))
}
