import { useEffect, useState } from 'react'
import { leerDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { cierresDeEsteArranque } from '../../mantenimiento/fallos/cierres.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { programarAvisoDeRachas, rachasEnJuego } from '../../rutina/telefono/avisoRachas.ts'
import {
  cancelarAvisosPendientes,
  crearCanalSuave,
  pedirPermisoAvisos,
} from '../../rutina/telefono/avisos.ts'
import { ChequeoDespertador } from '../../rutina/telefono/ChequeoDespertador.tsx'
import { hayCodigo } from '../../rutina/telefono/entregar.ts'
import { HojaAlarmasPerdidas } from '../../rutina/telefono/HojaAlarmasPerdidas.tsx'
import { HojaLimpiarReloj } from '../../rutina/telefono/HojaLimpiarReloj.tsx'
import { marcarEnReloj } from '../../rutina/telefono/marcarEnReloj.ts'
import { limpiezaDelRelojHecha } from '../../rutina/telefono/reloj.ts'
import { enCalma } from '../../shell/capas/calma.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { miZona } from '../../shell/zonas.ts'
import { hayAlgoDelante } from '../primerosPasos/hayAlgoDelante.ts'
import { pasarAlTelefono, usarPorContar } from './pasarAlTelefono.ts'
import { crearSincronia } from './sincronia.ts'

/** Lo que sólo hay en un teléfono: le da las alarmas y enseña lo que él cuenta. */
export function Telefono() {
  useEffect(mantenerAlDia, [])
  usarAvisoDeRachas()
  return <LoQueCuenta />
}

const AUSENTE_MS = 5 * 60_000

/** Con cada cambio, y al volver después de un rato, el teléfono recibe lo que ha de sonar. */
export function mantenerAlDia() {
  const sincronia = crearSincronia({ partes, pasar: pasarAlTelefono })
  let soltar = () => {}
  const fin = new AbortController()

  async function empezar() {
    crearCanalSuave()
    // Dice si Android cerró la aplicación por tener demasiadas alarmas.
    await cierresDeEsteArranque()
    await pedirPermisoAvisos()
    await cancelarAvisosPendientes()
    if (fin.signal.aborted) return
    sincronia.pedir({ forzada: true, ya: true })
    const soltarDocumento = usarDocumento.subscribe(() => sincronia.pedir())
    // Quien pide diez minutos más apaga el teléfono y se vuelve a dormir.
    const soltarPospuestas = usarDisparos.subscribe(
      (ahora, antes) => ahora.pospuestas !== antes.pospuestas && sincronia.pedir({ forzada: true, ya: true }),
    )
    soltar = () => {
      soltarDocumento()
      soltarPospuestas()
    }
    const { signal } = fin
    document.addEventListener('visibilitychange', alVolver, { signal })
  }
  function alVolver() {
    if (!document.hidden && !usarCapas.getState().sala)
      sincronia.pedir({ forzada: sincronia.hace() > AUSENTE_MS })
  }

  empezar()
  return () => {
    fin.abort()
    soltar()
    sincronia.parar()
  }
}

/** Una nota del diario no cambia nada en el teléfono; una marca, sí. */
function partes(): unknown[] {
  const { rutina, tareas, registros, planes, planesRegistros, ajustes, biblia } = leerDocumento()
  const { pospuestas } = usarDisparos.getState()
  const hoy = claveDeFecha(new Date())
  const suyo = [rutina, tareas, registros, planes, planesRegistros, ajustes, biblia?.leidos]
  return [...suyo, hoy, miZona(), pospuestas, hayCodigo()]
}

const QUIETO_MS = 2000

function usarAvisoDeRachas() {
  const hoy = usarMinuto(claveDeFecha)
  const registros = usarDocumento(({ registros }) => registros)
  const biblia = usarDocumento(({ biblia }) => biblia)
  const rutina = usarDocumento(({ rutina }) => rutina)
  const tareas = usarDocumento(({ tareas }) => tareas)
  // biome-ignore lint/correctness/useExhaustiveDependencies: lo que cambia sólo dice cuándo hay que rehacerlos.
  useEffect(() => {
    const espera = setTimeout(() => {
      const ahora = new Date()
      programarAvisoDeRachas(rachasEnJuego(leerDocumento(), ahora), ahora)
    }, QUIETO_MS)
    return () => clearTimeout(espera)
  }, [hoy, registros, biblia, rutina, tareas])
}

/** De una en una, y nunca delante de una alarma, de una sala o del código que protege la aplicación. */
function LoQueCuenta() {
  const { perdidas, reloj } = usarPorContar()
  const ocupada = usarCapas(({ sala, editor, cerradura }) => Boolean(sala || editor || cerradura))
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  if (ocupada || suena) return null
  if (perdidas.length > 0)
    return (
      <HojaAlarmasPerdidas
        perdidas={perdidas}
        onSiempreEnReloj={marcarEnReloj}
        onCerrar={() => usarPorContar.setState({ perdidas: [] })}
      />
    )
  if (reloj)
    return (
      <HojaLimpiarReloj
        {...reloj}
        onListo={() => {
          limpiezaDelRelojHecha()
          usarPorContar.setState({ reloj: undefined })
        }}
      />
    )
  return <Chequeo />
}

const CLAVE_CHEQUEO = 'pradelo.avisoDespertador'
const UN_DIA = 86_400_000

function tocaChequeo(): boolean {
  const visto = leerLocal(CLAVE_CHEQUEO)
  return visto !== 'visto' && Date.now() - Number(visto) >= UN_DIA
}

/** A quien ya tiene una rutina se le dice qué le falta al teléfono, cuando descansa en Hoy. */
function Chequeo() {
  const rutina = usarDocumento(({ rutina }) => rutina)
  const toca = rutina.some(({ activo }) => activo) && tocaChequeo()
  const [abierto, setAbierto] = useState(false)
  useEffect(() => {
    if (!toca) return
    const enHoy = () => usarNavegacion.getState().pantalla === 'hoy'
    return enCalma(() => setAbierto(!hayAlgoDelante()), enHoy)
  }, [toca])
  if (!toca || !abierto) return null
  return (
    <ChequeoDespertador
      rutina={rutina}
      onCerrar={algoFalta => {
        guardarLocal(CLAVE_CHEQUEO, algoFalta ? `${Date.now()}` : 'visto')
        setAbierto(false)
      }}
    />
  )
}
