import { campanaDeHoy } from '../../comunidad/juntos/devocional.ts'
import { medirReloj } from '../../nube/reloj.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { misPermisos, soyDueno } from '../../personas/cuenta/moderar.ts'
import { seguirMiFicha } from '../../personas/cuenta/seguirMiFicha.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { avisarEvento, sumarConsumo } from '../../shell/uso.ts'
import { abrirSala, grabarSala, leerSala, terminarParaTodos } from '../ficha.ts'
import { estoyGrabando, miMicro } from '../motor/motorSala.ts'
import { entrarEnSala, salirDeSala } from '../sesion.ts'
import { cambiar, type Derechos, enSala, estaDentro, hayQueAbrirla, poner, SIN_DERECHOS } from './estado.ts'
import { empezar, salir, sinTerminar, unirme, yaAbierta } from './fases.ts'
import { mientras } from './mientras.ts'
import { sinAbrir, yaDentro } from './noticias.ts'

/** Llegar, estar en la llamada mientras `llamada` lo diga, y abrir o terminar la reunión cuando se pide. */
export function llevarLlamada() {
  mientras(({ canal }) => canal, llegar)

  // Quien sale de su cuenta, aunque sea en otra pestaña, no sigue oyéndose en la sala con su nombre.
  mientras(
    ({ yo }) => yo.uid,
    uid => {
      const mirar = () => {
        const cuenta = usarCuenta.getState()
        if (cuenta !== undefined && cuenta?.uid !== uid) cambiar(sala => salir(sala, 'sin-cuenta'))
      }
      mirar()
      return usarCuenta.subscribe(mirar)
    },
  )

  mientras(
    ({ llamada }) => llamada,
    (_llamada, sigue) => {
      const { canal } = enSala.getState()
      entrarCallado(sigue).then(
        entrada => sigue() && cambiar(sala => yaDentro(sala, entrada)),
        fallo => sigue() && cambiar(sala => salir(sala, 'no-se-entro', fallo)),
      )
      return () => void salirDeSala(canal)
    },
  )

  mientras(estaDentro, () => {
    const { nombre } = enSala.getState().ficha ?? {}
    avisarEvento('conexion', nombre || 'a una sala')
    const entro = Date.now()
    return () => {
      if (Date.now() - entro < 60_000) sumarConsumo({ vozSalidaTemprana: 1 })
    }
  })

  mientras(
    ({ conVoz, fase, listaCargada }) => conVoz && fase === 'mirando' && listaCargada,
    () => cambiar(unirme),
  )

  mientras(
    ({ abriendo }) => abriendo,
    (_abriendo, sigue) => {
      const { canal, nombre = '', fin } = enSala.getState()
      abrirSala(canal, nombre, 'devocional', campanaDeHoy(fin)).then(
        () => sigue() && cambiar(yaAbierta),
        () => sigue() && cambiar(sinAbrir),
      )
    },
  )

  mientras(
    ({ terminando }) => terminando,
    (_terminando, sigue) => {
      terminar(enSala.getState().canal).then(
        () => sigue() && cambiar(sala => salir({ ...sala, terminando: false }, 'termino')),
        () => sigue() && cambiar(sinTerminar),
      )
    },
  )
}

/** Mira cómo está la sala, y qué puede hacer en ella quien llega. */
function llegar(canal: string, sigue: () => boolean) {
  document.body.dataset.sala = '1'
  // Para cuando se abra la reunión, que se fecha con la hora del servidor.
  medirReloj()
  const mirarDerechos = () => leerDerechos().then(derechos => sigue() && poner({ derechos }))
  const derechos = mirarDerechos()
  // Se dan y se quitan también en plena reunión.
  const dejarMiFicha = seguirMiFicha(enSala.getState().yo.uid, mirarDerechos)
  leerSala(canal).then(
    async ficha => {
      // Una reunión sin abrir se presenta de otra manera a quien la puede abrir.
      if (hayQueAbrirla({ ficha, nombre: enSala.getState().nombre })) await derechos
      if (sigue()) cambiar(sala => empezar(sala, ficha))
    },
    fallo => sigue() && cambiar(sala => salir(sala, 'no-se-miro', fallo)),
  )
  return () => {
    dejarMiFicha()
    delete document.body.dataset.sala
  }
}

async function leerDerechos(): Promise<Derechos> {
  const [dueno, permisos] = await Promise.all([soyDueno().catch(() => false), misPermisos()])
  return { ...SIN_DERECHOS, ...permisos, dueno, modera: permisos !== null }
}

async function entrarCallado(sigue: () => boolean) {
  const { canal, yo } = enSala.getState()
  const inicio = Date.now()
  try {
    const entrada = await entrarEnSala(canal, yo, sigue)
    // Todos entran callados. Si el micrófono no se deja cerrar, más vale no estar.
    await miMicro(false)
    sumarConsumo({ vozUnionOk: 1, vozUnionMs: Math.min(Date.now() - inicio, 600_000) })
    return entrada
  } catch (fallo) {
    if (sigue()) sumarConsumo({ vozUnionFallo: 1 })
    throw fallo
  }
}

async function terminar(canal: string) {
  const { grabando } = await estoyGrabando()
  if (grabando) await enSilencio(grabarSala(canal, false), 'grabación')
  await terminarParaTodos(canal)
}
