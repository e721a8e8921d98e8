import './retos.css'
import { useState } from 'react'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { porQueDiaVa } from './RetosDeLaComunidad.tsx'
import {
  borrarReto,
  conMisDias,
  cuantosVan,
  diaDelReto,
  leerMarcas,
  marcarDiaDeReto,
  type Reto,
} from './retos.ts'

interface Props {
  reto: Reto
  /** Puede crear retos, y borrarlos. */
  crea: boolean
  ahora: Date
  alCerrar: () => void
}

/** Un reto: de qué se trata, cómo voy, y marcar el día de hoy. */
export function HojaReto({ reto, crea, ahora, alCerrar }: Props) {
  const { id, titulo, detalle } = reto
  const dia = diaDelReto(reto, ahora)
  const { fase, valor: marcas, repetir } = usarPregunta(leerMarcas, id, String(dia))

  async function borrar() {
    if (!(await pedirConfirmacion(`¿Borrar el reto «${titulo}»?`, { si: 'Borrar' }))) return
    await borrarReto(id).catch(() => mostrarAviso('No se pudo borrar.'))
  }

  return (
    <Hoja nombre={titulo} alCerrar={alCerrar}>
      <h2 className="titulo wrap-anywhere">{titulo}</h2>
      <p className="ahora mt-1">{porQueDiaVa(reto, ahora)}</p>
      {detalle && <p className="mt-3 whitespace-pre-line wrap-anywhere">{detalle}</p>}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo saber cómo vas. Mira tu conexión.
        </Perdido>
      )}
      {marcas && (
        <>
          <MiAvance reto={reto} dia={dia} mias={marcas.mias} />
          <QueToca reto={reto} dia={dia} mias={marcas.mias} />
          <p className="nota arriba">{cuantosVan(marcas, dia >= 1 && dia <= reto.dias)}</p>
        </>
      )}
      {crea && (
        <button type="button" className="palabra toque nota" onClick={borrar}>
          Borrar el reto
        </button>
      )}
    </Hoja>
  )
}

interface PropsMias {
  reto: Reto
  /** El de hoy. */
  dia: number
  /** Los que cumplí; sin ellos, no estoy dentro. */
  mias?: number[]
}

function MiAvance({ reto, dia, mias }: PropsMias) {
  if (!mias) return null
  const dias = Array.from({ length: reto.dias }, (_, i) => i + 1)
  return (
    <p
      className="dias-del-reto"
      role="img"
      aria-label={`Tu avance: ${mias.length} de ${reto.dias} días cumplidos`}
    >
      {dias.map(uno => (
        <i
          key={uno}
          className={mias.includes(uno) ? 'si' : uno === dia ? 'hoy' : uno < dia ? 'no' : undefined}
        />
      ))}
    </p>
  )
}

function QueToca({ reto, dia, mias }: PropsMias) {
  const [guardando, setGuardando] = useState(false)
  const enMarcha = dia >= 1 && dia <= reto.dias
  const cumplido = mias?.includes(dia)

  async function marcar(marcar = true) {
    setGuardando(true)
    if (marcar) darTacto('exito')
    const guardar = marcarDiaDeReto(reto, mias && enMarcha ? dia : undefined, marcar)
    await leerMarcas
      .mientras(guardar, (antes, dias) => (dias ? conMisDias(antes, dias, dia) : antes), reto.id, String(dia))
      .catch(() => mostrarAviso('No se pudo. Revisa la conexión.'))
    setGuardando(false)
  }

  if (!mias)
    return (
      <Boton
        variante="fuerte"
        ancho
        className="arriba"
        deshabilitado={guardando || (dia > reto.dias && 'Ya terminó.')}
        onClick={() => marcar()}
      >
        🙌 Me uno al reto
      </Boton>
    )
  if (dia > reto.dias)
    return (
      <p className="arriba">
        Cumpliste {mias.length} de {reto.dias} días. ¡Gloria a Dios!
      </p>
    )
  if (!enMarcha) return <p className="arriba">Estás dentro. Empieza pronto.</p>
  if (!cumplido)
    return (
      <Boton variante="fuerte" ancho className="arriba" deshabilitado={guardando} onClick={() => marcar()}>
        Marcar el día de hoy
      </Boton>
    )
  return (
    <p className="arriba flex items-center justify-between">
      <span className="vivo">✓ Hoy cumplí</span>
      <button
        type="button"
        className="palabra toque nota"
        aria-busy={guardando}
        onClick={() => marcar(false)}
      >
        Desmarcar
      </button>
    </p>
  )
}
