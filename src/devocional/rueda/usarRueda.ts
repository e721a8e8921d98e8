import { useState } from 'react'
import { listarMiembros } from '../../comunidad/comunidades/membresia.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { guardarOrden, leerOrden, type OrdenLectura } from '../orden.ts'
import { type Cambio, sinHuecos } from './editar.ts'

/** El día que se convoca: es con el que la sala sabe quién comenta. */
const hoyEnCaracas = () => claveEnCaracas(new Date())

/** El orden de lectura mientras se edita: lo que se cambia no lo ve nadie hasta guardarlo. */
export function usarRueda() {
  const hoy = hoyEnCaracas()
  const { cambiar: poner, ...carga } = usarCarga(traer, [])
  const [guardando, setGuardando] = useState(false)

  return {
    ...carga,
    hoy,
    guardando,
    cambiar: (cambio: Cambio) =>
      poner(estado => ({ ...estado, orden: cambio(estado.orden, hoy), cambiado: true })),
    /** Quién comenta hoy se guarda por su cuenta, en el momento. */
    alCambiarHoy: (cambio: OrdenLectura['cambio']) =>
      poner(estado => ({ ...estado, orden: { ...estado.orden, cambio } })),
    async guardar() {
      if (!carga.valor) return
      setGuardando(true)
      try {
        await guardarOrden(carga.valor.orden, carga.valor.leido)
        // Con lo que otros cambiaron entretanto: de ahí parte el siguiente cambio.
        const guardado = await abrirOrden()
        poner(estado => ({ ...estado, ...guardado }))
      } finally {
        setGuardando(false)
      }
    },
  }
}

async function traer() {
  const [abierto, miembros] = await Promise.all([abrirOrden(), listarMiembros(DEVOCIONAL.id).catch(() => [])])
  return { ...abierto, miembros }
}

async function abrirOrden() {
  const leido = await leerOrden()
  const hoy = hoyEnCaracas()
  const orden = leido ?? { lista: [], ancla: { fecha: hoy, puesto: 0 } }
  const cambiado = orden.lista.some(({ id }) => !id)
  return { leido, orden: cambiado ? sinHuecos(orden, hoy) : orden, cambiado }
}
