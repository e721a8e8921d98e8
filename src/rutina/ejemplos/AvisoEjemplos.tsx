import { useState } from 'react'
import { bloquesDeEjemplo, tieneAlarmaPropia } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { cambiarDocumento } from '../../documento/usarDocumento.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

const CLAVE = 'pradelo.ejemplos.decidido'
/** Uno o dos pueden ser de alguien que los quiso así. */
const BASTANTES = 3

interface Props {
  datos: DatosLocales
  /** A qué hora suena hoy la alarma de prueba, si aún ha de sonar. */
  prueba?: string
  onVerTutorial: () => void
  onCrear: () => void
}

/** Las alarmas que puso la aplicación no son de nadie, y quien no tiene ninguna suya aún no sabe cómo se hace. */
export function AvisoEjemplos({ datos, prueba, onVerTutorial, onCrear }: Props) {
  const [decidido, setDecidido] = useState(() => leerLocal(CLAVE) === '1')
  const ejemplos = bloquesDeEjemplo(datos.rutina)

  function decidir() {
    guardarLocal(CLAVE, '1')
    setDecidido(true)
  }

  async function quitar() {
    const texto = `¿Quitar las ${ejemplos.length} alarmas de ejemplo? Las que tú creaste no se tocan.`
    if (!(await pedirConfirmacion(texto, { si: 'Quitarlas' }))) return
    const ids = ejemplos.map(({ id }) => id)
    cambiarDocumento(datos => ({ ...datos, rutina: datos.rutina.filter(({ id }) => !ids.includes(id)) }))
    decidir()
  }

  if (ejemplos.length >= BASTANTES && !decidido) {
    const primeras = ejemplos.slice(0, 3).map(({ nombre, hora }) => `${nombre} ${hora}`)
    return (
      <Aviso
        titulo={`⏰ ${ejemplos.length} alarmas de ejemplo que no creaste tú`}
        detalle={`Venían con la app al instalarla (${primeras.join(', ')}…). Si no las usas, quítalas y crea las tuyas.`}
        acciones={{ Quitarlas: quitar, 'Me las quedo': decidir }}
      />
    )
  }
  if (tieneAlarmaPropia(datos)) return null
  return (
    <Aviso
      titulo="⏰ Todavía no tienes ninguna alarma tuya"
      detalle={
        prueba
          ? `Te dejamos una de prueba hoy a las ${prueba}, para que oigas cómo suena. Crear la tuya es un minuto:`
          : 'Crear una es un minuto: una tarea con hora suena como alarma.'
      }
      acciones={{ '▶ Ver cómo se hace': onVerTutorial, '+ Crear una': onCrear }}
    />
  )
}

interface PropsAviso {
  titulo: string
  detalle: string
  acciones: Record<string, () => void>
}

function Aviso({ titulo, detalle, acciones }: PropsAviso) {
  return (
    <section className="grupo corta">
      <Fila nombre={titulo} detalle={detalle} />
      <div className="ml-margen flex flex-wrap gap-x-6">
        {Object.entries(acciones).map(([texto, hacer]) => (
          <button key={texto} type="button" className="palabra toque" onClick={hacer}>
            {texto}
          </button>
        ))}
      </div>
    </section>
  )
}
