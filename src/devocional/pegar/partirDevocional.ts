import { leerReferencia } from '../../bibliaApp/citas/citas.ts'
import type { DiaDevocional, TipoDeTrozo, TrozoDeLectura } from '../dias.ts'
import { NOMBRE_PLAN } from '../plan.ts'

/** Lo que se entiende del mensaje que cada día se manda al grupo. */
export interface DevocionalPegado {
  /** El que dice el texto; null si no lo dice. */
  dia: number | null
  /** Cuántos días trae: con más de uno no se sabe cuál se quiere. */
  cabeceras: number
  tema: string
  capitulos: string[]
  trozos: TrozoDeLectura[]
  aprendi?: string
}

/** «LEYENDO TODA LA BIBLIA EN UN AÑO: DÍA 4 DE 365», con el nombre del plan o sin él. */
const CABECERA = new RegExp(
  `(?:${NOMBRE_PLAN}|LEYENDO TODA LA BIBLIA EN UN A[ÑN]O)\\s*:\\s*D[ÍI]A\\s+(\\d{1,3})\\s+DE\\s+365`,
  'gi',
)
const ALERTA = /ALERTA\s+D[ÍI]A\s+(\d{1,3})/i
const APRENDI = /lo que aprend[ií] hoy/i
/** El mensaje va en cuatro bloques: el devocional es el primero. */
const OTRO_BLOQUE = /BLOQUE\s*[234](?!\d)/i
const TRAS_APRENDI = /BLOQUE\s*[24](?!\d)|ALERTA\s+D[ÍI]A/i
const HASTA_EL_TEMA = /^.*?TEMA\s*:\s*/i
const RENGLON_DEL_TEMA = /^(?:✨\s*)?(?:EL\s+)?TEMA\s*:/i

const encabezado = (tipo: TipoDeTrozo, titulo: string, emoji: string, palabras: string) => ({
  tipo,
  titulo,
  es: new RegExp(`^(?:${emoji}\\u{FE0F}?[\\u{1F3FB}-\\u{1F3FF}]?\\s*)?${palabras}`, 'iu'),
})
const ENCABEZADOS_DEVOCIONAL = [
  encabezado('reflexion', 'Reflexión', '💬', 'REFLEXI[ÓO]N'),
  encabezado('preguntas', 'Para reflexionar hoy', '✍', 'PARA REFLEXIONAR HOY'),
  encabezado('oracion', 'Oración del día', '🙏', 'ORACI[ÓO]N DEL D[ÍI]A'),
  encabezado('recordatorio', 'Recordatorio de lectura', '📢', 'RECORDATORIO DE LECTURA'),
  encabezado('comparte', 'Comparte este mensaje', '🔥', '¡?COMPARTE ESTE (?:MENSAJE|RETO)'),
  encabezado('clave', 'Versículos clave', '🛡', 'VERS[ÍI]CULOS CLAVE'),
]

const MAYUSCULA = '[A-ZÁÉÍÓÚÜÑ][a-záéíóúüñ]+'
const LIBRO = `(?:[123] )?${MAYUSCULA}(?: (?:de|del|las|los|${MAYUSCULA}))*`
const VERSOS = '(\\d{1,3})(?:\\s*-\\s*(\\d{1,3}))?'
/** «1 Corintios 13:1-7:» */
const PASAJE = new RegExp(`^(${LIBRO}\\s+\\d{1,3}):${VERSOS}\\s*:?$`)
/** «Salmos 5», el capítulo entero. */
const CAPITULO = new RegExp(`^(${LIBRO}\\s+\\d{1,3})\\s*:?$`)
/** «6-14:», lo que sigue del mismo capítulo. */
const MAS_DEL_CAPITULO = new RegExp(`^${VERSOS}\\s*:$`)
const VERSO = /^\s*(\d{1,3})\s+\S/
const PUNTO = /^\s*\d{1,2}[.)](?!\d)/

/** Parte el mensaje en lo que lee cada uno en su turno. Nunca falla: lo que no reconoce, no está. */
export function partirDevocional(pegado: string): DevocionalPegado {
  const renglones = limpiar(pegado).split('\n')
  const fin = finDelPrimerBloque(renglones)
  const bloque = renglones.slice(0, fin)
  const entero = bloque.join('\n')
  const cabeceras = [...entero.matchAll(CABECERA)]
  const [, dia] = cabeceras[0] ?? ALERTA.exec(entero) ?? []
  const aprendi = loQueAprendi(renglones.slice(fin))

  const { partes, anunciados } = leerPartes(bloque)
  const trozos = partes.flatMap(enTurnos)
  const leidos = trozos.filter(({ tipo }) => tipo === 'pasaje').map(({ ref }) => capituloDe(ref))
  return {
    dia: dia ? Number(dia) : null,
    cabeceras: cabeceras.length,
    tema: temaDe(bloque),
    capitulos: [...anunciados, ...new Set(leidos.filter(capitulo => !anunciados.includes(capitulo)))],
    trozos,
    ...(aprendi && { aprendi }),
  }
}

/** Lo contrario: el mensaje del que salió un día ya puesto, para corregirlo. */
export function rehacerMensaje({ dia, tema, capitulos, trozos }: DiaDevocional): string {
  const leidos = trozos.filter(({ tipo }) => tipo === 'pasaje').map(({ ref }) => capituloDe(ref))
  const partes = trozos.map(({ tipo, ref, texto }) => {
    const [, titulo, turno] = /^(.*?)(?: · (\d+))?$/s.exec(ref)!
    if (Number(turno) > 1) return tipo === 'oracion' ? `\n${texto}` : texto
    return `\n${titulo}${tipo === 'pasaje' ? ':' : ''}\n${texto}`
  })
  return [
    `LEYENDO TODA LA BIBLIA EN UN AÑO: DÍA ${dia} DE 365`,
    tema && `\nEL TEMA: ${tema}`,
    ...capitulos.filter(capitulo => !leidos.includes(capitulo)).map(capitulo => `\n${capitulo}`),
    ...partes,
  ]
    .filter(Boolean)
    .join('\n')
}

/** Sin las negritas del chat, ni los espacios que sólo estorban. */
const limpiar = (texto: string) =>
  texto
    .replace(/\r\n?/g, '\n')
    .replaceAll('*', '')
    .replaceAll('\u00a0', ' ')
    .split('\n')
    .map(renglon => renglon.replace(/[ \t]+$/, ''))
    .join('\n')

function finDelPrimerBloque(renglones: string[]): number {
  const primero = renglones.findIndex(renglon => renglon.trim())
  const fin = renglones.findIndex(
    (renglon, i) => i > primero && [OTRO_BLOQUE, APRENDI, ALERTA].some(marca => marca.test(renglon)),
  )
  return fin < 0 ? renglones.length : fin
}

function loQueAprendi(resto: string[]): string {
  const empieza = resto.findIndex(renglon => APRENDI.test(renglon))
  if (empieza < 0) return ''
  const [primero, ...demas] = resto.slice(empieza)
  const acaba = demas.findIndex(renglon => TRAS_APRENDI.test(renglon))
  const suyos = acaba < 0 ? demas : demas.slice(0, acaba)
  return [primero.slice(primero.search(APRENDI)), ...suyos].join('\n').trim()
}

function temaDe(bloque: string[]): string {
  const renglon = bloque.find(renglon => HASTA_EL_TEMA.test(renglon)) ?? ''
  return renglon.replace(HASTA_EL_TEMA, '').replaceAll('✨', '').trim()
}

interface Parte {
  tipo: TipoDeTrozo
  titulo: string
  texto: string
}

/** Las secciones y los pasajes, enteros, y los capítulos que se anuncian sin sus versículos. */
function leerPartes(bloque: string[]) {
  const partes: Parte[] = []
  const anunciados: string[] = []
  let abierta: { tipo: TipoDeTrozo; titulo: string; renglones: string[] } | undefined
  let capitulo: string | undefined

  function abrir(tipo?: TipoDeTrozo, titulo = '') {
    const texto = abierta?.renglones.join('\n').trim()
    if (abierta && texto) partes.push({ tipo: abierta.tipo, titulo: abierta.titulo, texto })
    abierta = tipo && { tipo, titulo, renglones: [] }
  }
  const abrirPasaje = (desde: string, hasta?: string) => abrir('pasaje', `${capitulo}:${rango(desde, hasta)}`)

  for (const [i, renglon] of bloque.entries()) {
    const dicho = renglon.trim()
    if (!dicho || /^-{3,}$/.test(dicho)) {
      abierta?.renglones.push('')
      continue
    }
    if (dicho.search(CABECERA) >= 0 || ALERTA.test(dicho) || RENGLON_DEL_TEMA.test(dicho)) continue

    const seccion = ENCABEZADOS_DEVOCIONAL.find(({ es }) => es.test(dicho))
    if (seccion) {
      abrir(seccion.tipo, seccion.titulo)
      continue
    }
    const siguenVersos = () => VERSO.test(bloque.slice(i + 1).find(otro => otro.trim()) ?? '')
    const pasaje = PASAJE.exec(dicho)
    if (pasaje) {
      capitulo = pasaje[1].replace(/\s+/g, ' ')
      if (siguenVersos()) {
        abrirPasaje(pasaje[2], pasaje[3])
      } else {
        abrir()
        anunciados.push(capitulo)
      }
      continue
    }
    const [, entero] = CAPITULO.exec(dicho) ?? []
    // En mitad de una reflexión puede ser sólo lo que se recuerda leer.
    const entrePasajes = !abierta || abierta.tipo === 'pasaje'
    if (entero && leerReferencia(entero) && (entrePasajes || siguenVersos())) {
      capitulo = entero.replace(/\s+/g, ' ')
      abrir(siguenVersos() ? 'pasaje' : undefined, capitulo)
      if (!abierta) anunciados.push(capitulo)
      continue
    }
    const sigue = capitulo && MAS_DEL_CAPITULO.exec(dicho)
    if (sigue && siguenVersos()) {
      abrirPasaje(sigue[1], sigue[2])
      continue
    }
    // Tras los pasajes, los puntos numerados son la reflexión aunque nadie le ponga título.
    if (entrePasajes && PUNTO.test(renglon)) abrir('reflexion', 'Reflexión')
    abierta?.renglones.push(renglon)
  }
  abrir()
  return { partes, anunciados }
}

/** Una parte larga la leen entre varios: un punto, o un párrafo de la oración, cada uno. */
function enTurnos({ tipo, titulo, texto }: Parte): TrozoDeLectura[] {
  const numerados = (textos: string[]) =>
    textos.map((texto, i) => ({ tipo, ref: `${titulo} · ${i + 1}`, texto }))

  if (tipo === 'reflexion' || tipo === 'preguntas') return numerados(porPuntos(texto))
  if (tipo === 'oracion') {
    const parrafos = sinVacios(texto.split(/\n\s*\n/))
    if (parrafos.length > 1) return numerados(parrafos)
  }
  if (tipo === 'pasaje') {
    const versos = texto.split('\n').flatMap(renglon => VERSO.exec(renglon)?.[1] ?? [])
    const ref = versos.length ? `${capituloDe(titulo)}:${rango(versos[0], versos.at(-1))}` : titulo
    return [{ tipo, ref, texto }]
  }
  return [{ tipo, ref: titulo, texto }]
}

function porPuntos(texto: string): string[] {
  const puntos: string[][] = [[]]
  for (const renglon of texto.split('\n')) {
    if (PUNTO.test(renglon)) puntos.push([])
    puntos.at(-1)!.push(renglon)
  }
  return sinVacios(puntos.map(punto => punto.join('\n')))
}

const sinVacios = (textos: string[]) => textos.map(texto => texto.trim()).filter(Boolean)
const rango = (desde: string, hasta = desde) => (hasta === desde ? desde : `${desde}-${hasta}`)
const capituloDe = (ref: string) => ref.replace(/:\d.*/s, '')
