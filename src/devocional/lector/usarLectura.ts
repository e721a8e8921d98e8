import { useMemo, useState } from 'react'
import {
  diaDeUnAnio,
  diasCompletos,
  leidasDe,
  marcarDiaCompleto,
  marcarLeida,
} from '../../documento/devocionalLeido.ts'
import { publicarActividad } from '../../personas/actividad/publicar.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { leerDia } from '../dias.ts'
import { leerDiaGuardado } from '../diasGuardados.ts'
import { DIAS_DEL_PLAN } from '../plan.ts'
import { seccionesDe } from '../secciones.ts'

/** El texto de un día y lo que se ha leído de él. Lo que guarda el teléfono se lee sin esperar a la red. */
export function usarLectura(dia: number, anio: number) {
  const { fase, valor, error, cambiar, repetir } = usarTexto(dia)
  const [vez, setVez] = useState(0)
  const clave = diaDeUnAnio(dia, anio)
  const secciones = useMemo(() => (valor ? seccionesDe(valor) : []), [valor])
  // biome-ignore lint/correctness/useExhaustiveDependencies: `vez` dice que se leyó algo más.
  const leidas = useMemo(() => leidasDe(clave), [clave, vez])
  // biome-ignore lint/correctness/useExhaustiveDependencies: lo mismo.
  const completos = useMemo(diasCompletos, [vez])

  function marcar(seccion: string) {
    marcarLeida(clave, seccion)
    const ya = leidasDe(clave)
    if (secciones.every(({ id }) => ya.has(id))) {
      marcarDiaCompleto(clave)
      const tema = valor?.tema && { texto: valor.tema }
      const avance = { ref: `Día ${dia}`, ...tema, valor: dia, total: DIAS_DEL_PLAN }
      publicarActividad('devocional', `dia-${clave}`, avance)
    }
    setVez(vez => vez + 1)
  }

  return {
    /** Falta mientras llega y si no se pudo traer; null si nadie lo ha puesto. */
    texto: valor,
    fallo: fase === 'fallo' ? (sinPermiso(error) ? ('permiso' as const) : ('red' as const)) : undefined,
    repetir,
    poner: cambiar,
    secciones,
    leidas,
    estaCompleto: (dia: number) => completos.has(diaDeUnAnio(dia, anio)),
    marcar,
  }
}

function usarTexto(dia: number) {
  const carga = usarCarga(() => leerDia(dia, { fresco: true }), [dia])
  const copia = useMemo(() => leerDiaGuardado(dia)?.dev, [dia])
  return { error: undefined, ...carga, valor: carga.fase === 'cargando' ? copia : carga.valor }
}
