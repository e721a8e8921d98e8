import { useEffect, useState } from 'react'
import { CATEGORIAS, type IdCategoria } from '../../shell/categorias.ts'
import { desdeElLunes, LETRAS_DIAS, NOMBRES_DIAS } from '../../shell/fechas.ts'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { sonarTimbre } from '../../shell/sonido/timbre.ts'
import { type IdTimbre, TIMBRES, timbreDeAqui } from '../../shell/sonido/timbres.ts'

const AREAS = CATEGORIAS.map(({ id, nombre }) => ({ valor: id, texto: nombre, area: id }))
const TONOS = TIMBRES.filter(({ id }) => timbreDeAqui(id) === id).map(({ id, nombre }) => ({
  valor: id,
  texto: nombre,
}))
const DIAS = desdeElLunes().map(dia => ({ valor: dia, texto: LETRAS_DIAS[dia], nombre: NOMBRES_DIAS[dia] }))

interface PropsArea {
  area: IdCategoria
  alElegir: (area: IdCategoria) => void
}

export function ElegirArea({ area, alElegir }: PropsArea) {
  return <Opciones nombre="Área" reparto="tres" opciones={AREAS} valor={area} alElegir={alElegir} />
}

interface PropsDias {
  dias: number[]
  alTocar: (dia: number) => void
}

export function ElegirDias({ dias, alTocar }: PropsDias) {
  return <Opciones nombre="Días" reparto="semana" opciones={DIAS} valor={dias} alElegir={alTocar} />
}

interface PropsTimbre {
  timbre: IdTimbre
  /** Con qué volumen se prueba. */
  volumen: number
  alElegir: (timbre: IdTimbre) => void
}

/** Al elegir un timbre se oye un momento. */
export function ElegirTimbre({ timbre, volumen, alElegir }: PropsTimbre) {
  const [prueba, setPrueba] = useState<{ timbre: IdTimbre } | null>(null)

  useEffect(() => {
    if (!prueba) return
    const parar = sonarTimbre(prueba.timbre, volumen)
    const reloj = setTimeout(setPrueba, 2600, null)
    return () => {
      clearTimeout(reloj)
      parar()
    }
  }, [prueba, volumen])

  return (
    <Opciones
      nombre="Timbre"
      reparto="todo"
      opciones={TONOS}
      valor={timbreDeAqui(timbre)}
      alElegir={elegido => {
        alElegir(elegido)
        setPrueba({ timbre: elegido })
      }}
    />
  )
}
