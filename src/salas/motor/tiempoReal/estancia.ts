import { mantenerPantalla } from '../../../shell/pantalla.ts'
import { enchufarse } from '../../enchufe.ts'
import type { EstadoDeSesion, VozActiva } from '../contrato.ts'
import type { Avisar } from './avisos.ts'
import { mantenerConexion } from './conexion.ts'
import { empezarMedidas } from './medidas.ts'
import { llevarMiVoz } from './miVoz.ts'
import { esperaParaRenovar } from './pase.ts'
import { abrirSonido } from './sonido.ts'
import { seguirVoces } from './voces.ts'

/** Lo propio se repite cada tanto, por si alguien no lo oyó. */
const REPETIR_MS = 20_000
const SONIDO_BLOQUEADO = -1001
export const MICRO_PERDIDO = -1002

export interface DatosDeEstancia {
  canal: string
  cuenta: string
  nombre: string
  pase: string
  /** Sólo se quiere oír a éstos; con null, a todos. */
  soloA: string[] | null
}

export interface AvisosDeEstancia {
  avisar: Avisar
  alCambiarDeSesion(estado: EstadoDeSesion): void
}

export type Estancia = ReturnType<typeof empezarEstancia>

/** Lo que dura estar en una sala. Todo lo que se abre aquí acaba al salir, y nada llega a la sala siguiente. */
export function empezarEstancia(datos: DatosDeEstancia, { alCambiarDeSesion, ...avisos }: AvisosDeEstancia) {
  const { canal, cuenta, nombre } = datos
  let { pase, soloA } = datos
  let caducidad: ReturnType<typeof setTimeout> | undefined
  const fin = new AbortController()
  const avisar: Avisar = (evento, dicho) => {
    if (!fin.signal.aborted) avisos.avisar(evento, dicho)
  }

  const sonido = abrirSonido(() => avisar('problema', { codigo: SONIDO_BLOQUEADO }))
  const voces = seguirVoces(cuenta, {
    alAnunciar: uid => conexion.atender(uid),
    alEntrar: uid => avisar('alguienEntro', { cuenta: uid, uid }),
    alSalir: uid => avisar('alguienSalio', { cuenta: uid, uid, motivo: 0 }),
  })
  const conexion = mantenerConexion({
    pase: () => pase,
    sonido,
    voces,
    interesa: uid => !soloA || soloA.includes(uid),
    alCambiarDeEstado: estado => avisar('estadoDeRed', { estado, motivo: 0 }),
    alEstrenar() {
      contarme()
      miVoz.alEstrenar()
    },
  })
  const miVoz = llevarMiVoz({
    conexion,
    medir: sonido.medir,
    alCortarse: () => conexion.romper('el sistema cortó el micrófono'),
    alPerderse: () => avisar('problema', { codigo: MICRO_PERDIDO }),
    alCambiar: contarme,
  })
  const enchufe = enchufarse(canal, {
    alAbrir() {
      voces.pasarLista()
      anunciarme()
      conexion.alVolverLaRed()
    },
    alOir: voces.oir,
  })

  function anunciarme() {
    const { enlace } = conexion
    if (enlace) enchufe.decir({ v: { s: enlace.sesion, t: enlace.publicado } })
  }

  /** A los demás, y a quien mantiene despierta la aplicación. */
  function contarme() {
    if (fin.signal.aborted) return
    anunciarme()
    alCambiarDeSesion({ activo: true, nombre, conMicrofono: !!conexion.enlace?.publicado })
  }

  function niveles(): VozActiva[] {
    const mio = miVoz.nivel()
    return [...(mio === undefined ? [] : [{ yo: true, volumen: mio, cuenta }]), ...conexion.niveles()]
  }

  function renovar(otro: string) {
    pase = otro
    clearTimeout(caducidad)
    const espera = esperaParaRenovar(pase)
    if (espera !== undefined) caducidad = setTimeout(() => avisar('tokenPorCaducar', {}), espera)
  }

  renovar(pase)
  const repeticion = setInterval(anunciarme, REPETIR_MS)
  const dejarDeMedir = empezarMedidas({
    avisar,
    niveles,
    reanudar: sonido.reanudar,
    estadisticas: () => conexion.enlace?.estadisticas(),
  })
  mantenerPantalla(fin.signal)

  return {
    async entrar(habla: boolean) {
      const conectada = conexion.conectar()
      // El micrófono se pide a la vez, y a los demás se les oye sin esperarlo.
      const publicada = habla ? miVoz.hablar().then(() => true, hayMicrofono) : true
      await conectada
      const microfono = await publicada
      avisar('entrado', { canal, uid: cuenta })
      return { habla: habla && microfono, microfono }
    },
    renovar,
    miVoz,
    get publica() {
      return !!conexion.enlace?.publicado
    },
    oirSoloA(cuentas: string[] | null) {
      soloA = cuentas
      conexion.atenderATodos()
    },
    ponerVolumen: sonido.ponerVolumen,

    salir() {
      fin.abort()
      clearTimeout(caducidad)
      clearInterval(repeticion)
      dejarDeMedir()
      enchufe.cerrar()
      voces.cerrar()
      miVoz.cerrar()
      conexion.cerrar()
      sonido.cerrar()
      alCambiarDeSesion({ activo: false, nombre, conMicrofono: false })
    },
  }
}

/** Si no se pudo publicar por otra cosa, se publica al rehacer la conexión o al abrir el micrófono. */
const hayMicrofono = (fallo: Error) => fallo.message !== 'sin-microfono'
