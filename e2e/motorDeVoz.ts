/** El lado del navegador de una llamada, para pruebas: cruza los mismos mensajes que la aplicación, sin reintentos. */

interface Remota {
  sesion: string
  mid?: string
  medidor?: AnalyserNode
}

export async function entrarEnLaVoz(canal: string, token: string) {
  const pase = await pedir('/', { canal, token })
  const { sesion, sello, pista } = await pedir('/rtc/sesion', pase)
  const credencial = { pase: pase.pase, sello }
  const conexion = new RTCPeerConnection({ bundlePolicy: 'max-bundle' })
  const contexto = new AudioContext()
  const remotas = new Map<string, Remota>()
  let micro: { pista: MediaStreamTrack; linea: RTCRtpTransceiver } | undefined

  // Ofertas y respuestas, de una en una.
  let cola: Promise<unknown> = Promise.resolve()
  const enCola = (paso: () => Promise<void>) => {
    const turno = cola.then(paso)
    cola = turno.catch(() => {})
    return turno
  }

  conexion.ontrack = ({ track, transceiver }) => {
    const remota = [...remotas.values()].find(({ mid }) => mid === transceiver.mid)
    if (!remota) return
    const flujo = new MediaStream([track])
    // Chromium no decodifica una pista mientras no suene en algún elemento.
    const altavoz = new Audio()
    altavoz.srcObject = flujo
    altavoz.play()
    remota.medidor = contexto.createAnalyser()
    contexto.createMediaStreamSource(flujo).connect(remota.medidor)
  }

  const enchufe = new WebSocket(
    `${location.origin.replace('http', 'ws')}/sala/reacciones?canal=${encodeURIComponent(canal)}`,
    ['pradelo-reacciones', token],
  )
  enchufe.onmessage = ({ data }) => {
    const mensaje = JSON.parse(data)
    if (mensaje.vs) for (const { uid, v } of mensaje.vs) alAnunciar(uid, v)
    else if ('v' in mensaje) alAnunciar(mensaje.uid, mensaje.v)
  }
  await new Promise(abierto => enchufe.addEventListener('open', abierto))
  anunciar(null)

  function anunciar(t: string | null) {
    enchufe.send(JSON.stringify({ v: { s: sesion, t } }))
  }

  function alAnunciar(uid: string, v: { s: string; t: string | null } | null) {
    if (v?.t) traer(uid, v.s, v.t)
    else soltar(uid)
  }

  function traer(uid: string, sessionId: string, trackName: string) {
    if (remotas.get(uid)?.sesion === sessionId) return
    soltar(uid)
    const remota: Remota = { sesion: sessionId }
    remotas.set(uid, remota)
    enCola(async () => {
      const pistas = [{ location: 'remote', sessionId, trackName }]
      const { tracks, sessionDescription } = await pedir('/rtc/pistas', { ...credencial, pistas })
      remota.mid = tracks[0].mid
      await conexion.setRemoteDescription(sessionDescription)
      await conexion.setLocalDescription()
      await pedir('/rtc/renegociar', { ...credencial, sdp: conexion.localDescription })
    })
  }

  function soltar(uid: string) {
    const mid = remotas.get(uid)?.mid
    remotas.delete(uid)
    if (mid) pedir('/rtc/cerrar', { sello, mids: [mid] })
  }

  return {
    async hablar() {
      const flujo = await navigator.mediaDevices.getUserMedia({ audio: true })
      const [suya] = flujo.getAudioTracks()
      const linea = conexion.addTransceiver(suya, { direction: 'sendonly' })
      micro = { pista: suya, linea }
      await enCola(async () => {
        await conexion.setLocalDescription()
        const { sessionDescription } = await pedir('/rtc/pistas', {
          ...credencial,
          sdp: conexion.localDescription,
          pistas: [{ location: 'local', mid: linea.mid, trackName: pista }],
        })
        await conexion.setRemoteDescription(sessionDescription)
      })
      anunciar(pista)
    },

    async callar() {
      if (!micro) return
      const { pista: suya, linea } = micro
      micro = undefined
      suya.stop()
      await pedir('/rtc/cerrar', { sello, mids: [linea.mid] })
      linea.stop()
      anunciar(null)
    },

    salir() {
      enchufe.close(1000, 'adiós')
      conexion.close()
    },

    /** A quién se oye en este instante: ha de sonar, no basta con que lleguen paquetes. */
    oye() {
      const muestra = new Uint8Array(512)
      const suena = ({ medidor }: Remota) => {
        medidor?.getByteTimeDomainData(muestra)
        return medidor !== undefined && muestra.some(valor => Math.abs(valor - 128) > 8)
      }
      return [...remotas].filter(([, remota]) => suena(remota)).map(([uid]) => uid)
    },

    /** De quién tiene voz abierta, suene o no. */
    remotas: () => [...remotas.keys()],
  }
}

async function pedir(ruta: string, cuerpo: object) {
  const respuesta = await fetch(ruta, { method: 'POST', body: JSON.stringify(cuerpo) })
  const dicho = await respuesta.json()
  if (!respuesta.ok) throw new Error(`${ruta}: ${dicho.error}`)
  return dicho
}
