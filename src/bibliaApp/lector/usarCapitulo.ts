import { useLayoutEffect, useMemo, useState } from 'react'
import type { Carga } from '../../shell/cargar/carga.ts'
import { cargarLibroCompleto, type LibroCargado } from '../texto/cargar.ts'
import { type IdVersion, usarVersionBiblia } from '../versiones.ts'
import type { Capitulo } from './reglas.ts'

type CargaLibro = Carga<LibroCargado>

const CARGANDO: CargaLibro = { fase: 'cargando' }

/** El libro que se tiene abierto: sus otros capítulos salen al momento, sin esperar a ninguna promesa. */
let abierto: { cod: string; version: IdVersion; carga: CargaLibro } | undefined

const siEsElAbierto = (cod: string, version: IdVersion) =>
  abierto?.cod === cod && abierto.version === version ? abierto.carga : undefined

/** El texto del capítulo en la traducción elegida. */
export function usarCapitulo(cod: string, cap: number) {
  const version = usarVersionBiblia()
  const [vez, setVez] = useState(0)
  const [{ fase, valor: libro }, setCarga] = useState(() => siEsElAbierto(cod, version) ?? CARGANDO)

  // biome-ignore lint/correctness/useExhaustiveDependencies: `vez` sólo está para pedirlo de nuevo.
  useLayoutEffect(() => {
    const yaEsta = siEsElAbierto(cod, version)
    setCarga(yaEsta ?? CARGANDO)
    if (yaEsta) return
    let vivo = true
    cargarLibroCompleto(cod, version).then(
      valor => {
        if (!vivo) return
        abierto = { cod, version, carga: { fase: 'lista', valor } }
        setCarga(abierto.carga)
      },
      error => vivo && setCarga({ fase: 'fallo', error }),
    )
    return () => {
      vivo = false
    }
  }, [cod, version, vez])

  const capitulo = useMemo<Capitulo | undefined>(
    () => libro && { versos: libro.c[cap - 1] ?? [], unidos: libro.r.filter(([este]) => este === cap) },
    [libro, cap],
  )
  return { capitulo, fase, version, repetir: () => setVez(vez => vez + 1) }
}
