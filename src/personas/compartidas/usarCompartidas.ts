import { useEffect, useRef } from 'react'
import { cambiarDocumento, leerDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { hayDespertador } from '../../rutina/alarmas/despertador.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarSonido } from '../../shell/sonido/audio.ts'
import { miZona } from '../../shell/zonas.ts'
import { usarBloqueadosSiSeSabe } from '../muro/convivencia.ts'
import { escucharMisAlarmas, misRespuestas } from './alarmas.ts'
import { contarElCambio, usarSiSeDistancian } from './alDistanciarse.ts'
import { alSincronizar, contarLoMio, guardarPuestas, leerPuestas, revisarSonidos } from './enElTelefono.ts'
import { apuntarDia, decirMiZona } from './marcas.ts'
import { idDeTarea, idTarea, SIN_ALARMAS, usarMisAlarmas } from './misAlarmas.ts'
import { aceptadasDe, queSeSiguen } from './respuestas.ts'

/** Mientras hay alguien en su cuenta: sus alarmas compartidas suenan aquí, y los demás saben cómo le fue. */
export function usarCompartidas() {
  const uid = usarCuenta(cuenta => cuenta?.uid)
  usarListaAlDia(uid)
  usarContarComoFue(uid)
  usarSiSeDistancian(uid)
}

function usarListaAlDia(uid?: string) {
  const bloqueados = usarBloqueadosSiSeSabe()
  useEffect(() => usarMisAlarmas.setState({ bloqueados: bloqueados ?? [] }), [bloqueados])

  useEffect(() => {
    if (!uid) return
    usarMisAlarmas.setState({ uid })
    const soltar = escucharMisAlarmas(
      uid,
      (alarmas, alDia) => usarMisAlarmas.setState({ alarmas, alDia, fallo: undefined }),
      fallo => usarMisAlarmas.setState(({ alarmas }) => (alarmas ? {} : { fallo })),
    )
    return () => {
      soltar()
      usarMisAlarmas.setState(({ bloqueados, abrir }) => ({ ...SIN_ALARMAS, bloqueados, abrir }), true)
    }
  }, [uid])

  const ids = usarMisAlarmas(mias => {
    const puestas = leerDocumento().tareas.map(({ id }) => id)
    return queSeSiguen(mias, puestas).join(' ')
  })
  useEffect(() => {
    if (!uid || !ids) return
    return misRespuestas(uid, ids.split(' '), (id, mia) =>
      usarMisAlarmas.setState(({ respuestas }) => ({ respuestas: { ...respuestas, [id]: mia } })),
    )
  }, [uid, ids])

  const { alarmas, alDia, respuestas } = usarMisAlarmas()
  /** De quiénes no se ponía ninguna la última vez. */
  const callados = useRef<string[]>([])
  useEffect(() => {
    // Lo que el aparato recuerda puede no ser todo: con ello no se quita ninguna. Y sin saber a quién se bloqueó no se
    // pone ninguna, que podría ser suya.
    if (!uid) callados.current = []
    if (!uid || !alarmas || !alDia || !bloqueados) return
    const queridas = alarmas.filter(({ creador }) => !bloqueados.includes(creador))
    const puestas = () =>
      alarmas.filter(({ id }) => leerDocumento().tareas.some(tarea => tarea.id === idTarea(id)))
    const antes = puestas()
    const [datos, memoria] = alSincronizar(
      leerDocumento(),
      leerPuestas(),
      queridas,
      uid,
      respuestas,
      Date.now(),
    )
    cambiarDocumento(() => datos)
    guardarPuestas(memoria)
    contarElCambio({
      callan: antes.filter(({ creador }) => bloqueados.includes(creador)),
      vuelven: puestas().filter(
        alarma => callados.current.includes(alarma.creador) && !antes.includes(alarma),
      ),
    })
    callados.current = bloqueados
  }, [uid, alarmas, alDia, respuestas, bloqueados])
}

function usarContarComoFue(uid?: string) {
  const registros = usarDocumento(({ registros }) => registros)
  const minuto = usarMinuto(ahora => ahora)
  const aceptadas = usarMisAlarmas(mias =>
    aceptadasDe(mias)
      .map(({ id }) => id)
      .join(' '),
  )
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada minuto se vuelve a intentar lo que no salió.
  useEffect(() => {
    if (uid && aceptadas) contarLoMio(uid, registros, aceptadas.split(' '))
  }, [uid, registros, aceptadas, minuto])

  const zona = usarMinuto(miZona)
  useEffect(() => {
    if (uid && aceptadas) decirMiZona(uid, aceptadas, zona)
  }, [uid, aceptadas, zona])

  const pospuestas = usarDisparos(({ pospuestas }) => pospuestas)
  useEffect(() => {
    for (const { id, fecha, pedida } of pospuestas) contarUna(uid, id, fecha, 'pospuesto', pedida)
  }, [uid, pospuestas])

  // En el navegador suena la página, y sólo ella sabe si se oye.
  const suena = usarDisparos(({ fila: [disparo] }) => disparo)
  const seOye = usarSonido(({ seOye }) => seOye)
  useEffect(() => {
    if (suena?.tipo === 'inicio' && seOye && !hayDespertador())
      contarUna(uid, suena.suceso.id, suena.fecha, 'sono', suena.desde)
  }, [uid, suena, seOye])

  useEffect(() => {
    if (!uid) return
    const revisar = () => !document.hidden && void revisarSonidos(uid).catch(() => {})
    revisar()
    document.addEventListener('visibilitychange', revisar)
    return () => document.removeEventListener('visibilitychange', revisar)
  }, [uid])
}

function contarUna(
  uid: string | undefined,
  tarea: string,
  fecha: string,
  marca: 'sono' | 'pospuesto',
  cuando?: number,
) {
  const alarma = idDeTarea(tarea)
  if (uid && alarma && cuando) apuntarDia(alarma, uid, fecha, marca, cuando).catch(() => {})
}
