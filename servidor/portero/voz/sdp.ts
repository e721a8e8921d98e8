/** Las descripciones de sesión que se cruzan con el navegador. Sólo hay audio en Opus y un único transporte. */

/** Lo que una punta cuenta de sí para que la otra se conecte. */
export interface Transporte {
  ufrag: string
  clave: string
  huella: string
}

export interface LineaLeida {
  mid: string
  rechazada: boolean
  direccion: string
  /** El número con que esa punta llama a Opus; sin él no lo habla. */
  opus?: number
}

export interface DescripcionLeida {
  transporte?: Transporte
  /** `active` si quiere empezar ella el cifrado. */
  papel?: string
  lineas: LineaLeida[]
}

export function leerSdp(sdp: string): DescripcionLeida {
  const [cabecera = '', ...secciones] = sdp.split(/^(?=m=)/m)
  // El transporte va en la primera línea viva o, para todas, en la cabecera.
  const viva = secciones.find(seccion => !estaRechazada(seccion)) ?? ''
  const comun = (atributo: string) => valor(viva, atributo) ?? valor(cabecera, atributo)
  const ufrag = comun('ice-ufrag')
  const clave = comun('ice-pwd')
  const huella = comun('fingerprint')
  return {
    transporte: ufrag && clave && huella ? { ufrag, clave, huella } : undefined,
    papel: comun('setup'),
    lineas: secciones.map(seccion => {
      const opus = /^a=rtpmap:(\d+) opus\/48000/im.exec(seccion)?.[1]
      return {
        mid: valor(seccion, 'mid') ?? '',
        rechazada: estaRechazada(seccion),
        direccion: /^a=(sendrecv|sendonly|recvonly|inactive)\s*$/m.exec(seccion)?.[1] ?? 'sendrecv',
        opus: opus ? Number(opus) : undefined,
      }
    }),
  }
}

const valor = (texto: string, atributo: string) =>
  new RegExp(`^a=${atributo}:(.*?)\\s*$`, 'm').exec(texto)?.[1]

/** Puerto cero es «esta línea se acabó», salvo en las que viajan sólo por el transporte común. */
const estaRechazada = (seccion: string) => /^m=\S+ 0 /.test(seccion) && !/^a=bundle-only\s*$/m.test(seccion)

export interface LineaEscrita {
  mid: string
  opus: number
  direccion: 'sendonly' | 'recvonly' | 'inactive' | 'rechazada'
  /** La voz que baja por ella. */
  voz?: { ssrc: number; nombre: string }
}

export interface DescripcionEscrita {
  version: number
  transporte: Transporte
  candidatos: string[]
  papel: 'actpass' | 'active' | 'passive'
  lineas: LineaEscrita[]
}

export function escribirSdp({ version, transporte, candidatos, papel, lineas }: DescripcionEscrita): string {
  const vivas = lineas.filter(linea => linea.direccion !== 'rechazada')
  const texto = [
    'v=0',
    `o=- 1 ${version} IN IP4 127.0.0.1`,
    's=-',
    't=0 0',
    `a=group:BUNDLE ${vivas.map(linea => linea.mid).join(' ')}`,
    'a=msid-semantic: WMS *',
    `a=ice-ufrag:${transporte.ufrag}`,
    `a=ice-pwd:${transporte.clave}`,
    `a=fingerprint:${transporte.huella}`,
    `a=setup:${papel}`,
  ]
  for (const linea of lineas) {
    const rechazada = linea.direccion === 'rechazada'
    texto.push(
      `m=audio ${rechazada ? 0 : 9} UDP/TLS/RTP/SAVPF ${linea.opus}`,
      'c=IN IP4 0.0.0.0',
      `a=mid:${linea.mid}`,
      `a=${rechazada ? 'inactive' : linea.direccion}`,
      'a=rtcp-mux',
      `a=rtpmap:${linea.opus} opus/48000/2`,
      `a=fmtp:${linea.opus} minptime=10;useinbandfec=1`,
      // Con la mitad de paquetes que de costumbre caben el doble de personas, por 20 ms de retraso.
      'a=ptime:40',
    )
    if (linea.voz) {
      const { ssrc, nombre } = linea.voz
      texto.push(`a=msid:${nombre} ${nombre}-${ssrc}`, `a=ssrc:${ssrc} cname:${nombre}`)
    }
    if (linea === vivas[0])
      texto.push(...candidatos.map(candidato => `a=candidate:${candidato}`), 'a=end-of-candidates')
  }
  return `${texto.join('\r\n')}\r\n`
}
