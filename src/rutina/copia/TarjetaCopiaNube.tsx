import { useEffect, useMemo, useState } from 'react'
import type { DatosLocales } from '../../documento/tipos.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { contarCumplidos } from '../resultados.ts'
import { apuntarCuenta, constaDe, esDeEstaCuenta } from './deQuien.ts'
import { aplicarRespaldo } from './juntar.ts'
import { usarUltimaGuardada } from './nube.ts'
import { loQueTraeDeMas, miRespaldo, respaldarSiToca } from './respaldar.ts'
import { diasConHistoria, type RespaldoRutina } from './respaldo.ts'
import { Resumen, SinCopia, Sustituir, Traer } from './vistasCopiaNube.tsx'

interface Props {
  /** De quién es la copia. */
  uid: string
  datos: DatosLocales
  /** Dice si cupo en el teléfono; si no, todo sigue como estaba. */
  onReemplazar: (datos: DatosLocales) => boolean
}

const NO_CABE = 'No cabe en este teléfono, y todo sigue como estaba. Haz sitio en él y vuelve a probar.'
const QUIZA_DE_OTRO =
  'La rutina de este teléfono puede ser de otra persona. Si la guardas en tu cuenta, sustituye a la que tienes en tu copia.'
const NO_SE_PUDO = 'No se pudo. Mira la conexión y vuelve a probar.'

/** La copia de la rutina en la nube: qué guarda, guardarla ya o traerla a este teléfono. */
export function TarjetaCopiaNube({ uid, datos, onReemplazar }: Props) {
  const lectura = usarCarga(miRespaldo, [])
  const copia = lectura.valor?.copia
  const deMas = useMemo(() => lectura.valor && loQueTraeDeMas(lectura.valor, datos), [lectura.valor, datos])
  const [vista, setVista] = useState<'resumen' | 'traer' | 'sustituir'>('resumen')
  const [guardando, setGuardando] = useState(false)
  const [mensaje, setMensaje] = useState('')

  // La que se guarda sola mientras se mira esta pantalla también se ve.
  const ultima = usarUltimaGuardada(({ cambio }) => cambio)
  const [leida, setLeida] = useState(ultima)
  const { repetir } = lectura
  useEffect(() => {
    if (ultima === leida || guardando) return
    setLeida(ultima)
    repetir()
  }, [ultima, leida, guardando, repetir])

  /** Sólo con `forzar` se pierde lo que la copia tenga de más. */
  async function guardar(forzar: boolean) {
    if (guardando) return
    setGuardando(true)
    setMensaje('')
    const respuesta = await respaldarSiToca(datos, { forzar })
    if (respuesta === 'sin-cuenta') setMensaje('Hace falta haber entrado.')
    else if (respuesta === 'falló') setMensaje(NO_SE_PUDO)
    else {
      await miRespaldo().then(leida => lectura.cambiar(() => leida), lectura.repetir)
      if (respuesta !== 'la-nube-trae-más') setMensaje('Guardada.')
    }
    setGuardando(false)
    setVista('resumen')
  }

  /** Quien la guarda aquí dice que es suya. */
  function guardarLaPrimera() {
    apuntarCuenta(uid)
    guardar(false)
  }

  function traer(copia: RespaldoRutina) {
    setVista('resumen')
    // Los días que ganó otra persona no son de ésta.
    const deAqui =
      constaDe(uid) === false ? { ...datos, historialDias: {}, tocaban: {}, biblia: undefined } : datos
    if (!onReemplazar(aplicarRespaldo(deAqui, copia))) return setMensaje(NO_CABE)
    apuntarCuenta(uid)
    setMensaje('Traída. Tu rutina y tu historial han vuelto.')
  }

  function contenido() {
    if (lectura.fase === 'cargando') return <Espera>Mirando si hay copia…</Espera>
    if (lectura.fase === 'fallo')
      return <Perdido accion={{ texto: 'Reintentar', hacer: lectura.repetir }}>{NO_SE_PUDO}</Perdido>
    if (!copia)
      return <SinCopia sola={constaDe(uid) !== false} guardando={guardando} onGuardar={guardarLaPrimera} />

    const ajena = !esDeEstaCuenta(uid, datos, copia)
    const dejarlo = () => setVista('resumen')
    const irATraer = () => setVista('traer')
    if (vista === 'traer') return <Traer ajena={ajena} onTraer={() => traer(copia)} onDejarlo={dejarlo} />

    const dias = diasConHistoria(copia)
    const comun = { guardando, onTraer: irATraer }
    if (vista === 'sustituir' && deMas)
      return <Sustituir {...comun} deMas={deMas} onGuardar={() => guardar(true)} onDejarlo={dejarlo} />
    async function alGuardar() {
      if (deMas) return setVista('sustituir')
      if (!ajena || (await pedirConfirmacion(QUIZA_DE_OTRO, { si: 'Guardar igual' }))) guardar(true)
    }
    const cuenta = { dias, bloques: contarCumplidos(copia.registros), guardado: copia.guardado }
    return <Resumen {...comun} {...cuenta} ajena={ajena} deMas={deMas?.que} onGuardar={alGuardar} />
  }

  return (
    <Tarjeta>
      <Etiqueta como="h2">tu copia en la nube</Etiqueta>
      <div className="mt-2 grid gap-3">{contenido()}</div>
      <p role="status" className="mt-3 text-acento-tinta empty:hidden">
        {mensaje}
      </p>
      <p className="nota mt-3">
        La copia no lleva el diario, ni lo que escribes cuando te saltas algo, ni en qué áreas caíste. Tampoco
        tus frases guardadas, lo que resaltas en el devocional, los planes cortos ni el cuaderno del taller:
        ésos van en el archivo de «Tus datos».
      </p>
    </Tarjeta>
  )
}
