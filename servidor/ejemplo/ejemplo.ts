import { readFileSync } from 'node:fs'
import { LIBROS } from '../../src/bibliaApp/libros.ts'
import { modernizar } from '../../src/bibliaApp/texto/modernizar.ts'
import { sinCorchetes } from '../../src/bibliaApp/texto/versos.ts'
import { diaDelPlan, hoyDelGrupo, PLAN } from '../../src/devocional/plan.ts'
import { COMUNIDADES } from '../../src/shell/comunidades.ts'
import { claveDeFecha, sumarDiasAClave } from '../../src/shell/fechas.ts'
import { sinTildes } from '../../src/shell/textos.ts'
import type { Base, Datos } from '../tipos.ts'

const PERSONAS = [
  {
    uid: 'ejemplo-marta',
    nombre: 'Marta Rivas',
    usuario: 'marta.rivas',
    ciudad: 'Mérida',
    pais: 'Venezuela',
  },
  { uid: 'ejemplo-samuel', nombre: 'Samuel Rojas', usuario: 'samuelr', ciudad: 'Bogotá', pais: 'Colombia' },
  { uid: 'ejemplo-rosa', nombre: 'Rosa Méndez', usuario: 'rosa.mendez', ciudad: 'Lima', pais: 'Perú' },
]
/** Lo que cuentan: cuántas horas hace, quién y qué. */
const VIVENCIAS = [
  [1, 0, 'plan', { ref: 'La Biblia en un año', valor: 84, total: 365 }],
  [3, 1, 'resalto', { ref: 'Hebreos 10:24', color: 'oro', fuente: 'biblia' }],
  [9, 2, 'insignia', { valor: 50, fuente: 'devocional' }],
  [26, 0, 'comunidad', { ref: 'Oración y ayuno' }],
  [30, 2, 'racha', { valor: 60, fuente: 'devocional' }],
] as const
const NOTAS = [
  [2, 2, 'Hoy me costó levantarme, pero llegué a las 5. Gracias a los que me esperaron.'],
  [20, 0, 'Oren por mi mamá, que mañana tiene cita con el médico.'],
  [50, 1, 'Terminé los Salmos. Nunca los había leído seguidos.'],
] as const
/** A cuántos devocionales seguidos fue cada uno, hasta hoy. */
const RACHAS = [12, 8, 60]
/** En cuántos días cumple cada uno. */
const CUMPLEN = [40, 3, 200]
const VERSOS_POR_TURNO = 5

/** Lo de ejemplo, desde que se enciende el servidor: la gente, una vez, y cada día su devocional. Devuelve cómo dejarlo. */
export function ponerEjemplo(base: Base): () => void {
  if (base.listar('usuarios').length === 0) sembrarEjemplo(base)
  function ponerElDeHoy() {
    try {
      ponerDevocionalDeHoy(base)
    } catch (error) {
      // Con el disco lleno, por ejemplo. Por un devocional no se cae todo; en una hora se intenta otra vez.
      console.error('No se pudo poner el devocional de hoy:', error)
    }
  }
  ponerElDeHoy()
  const cadaHora = setInterval(ponerElDeHoy, 3_600_000)
  return () => clearInterval(cadaHora)
}

/** Llena una base recién nacida con gente, comunidades y rueda de lectura, para probarlo todo en seguida. */
function sembrarEjemplo(base: Base, ahora = new Date()) {
  const desde = ahora.getTime()
  const hoy = claveDeFecha(ahora)
  const cambios: Record<string, Datos> = {}
  for (const [i, persona] of PERSONAS.entries()) {
    const { uid, nombre, usuario } = persona
    base.crearPersona({ uid, nombre, correo: `${usuario}@ejemplo.pradelo` })
    Object.assign(cambios, loDe(persona, desde))
    cambios[`comunidad/voz/asistencia/${uid}`] = { nombre, usuario, ...asistenciaDe(RACHAS[i], hoy) }
  }
  Object.assign(cambios, loPublicado(desde))
  cambios['comunidad/voz/lectura/orden'] = {
    lista: PERSONAS.map(({ uid, nombre }) => ({ id: uid, nombre, uid })),
    ancla: { fecha: hoy, puesto: 0 },
    actualizado: desde,
  }
  cambios['comunidad/voz/lectura/cumpleanos'] = {
    lista: PERSONAS.map(({ nombre }, i) => {
      const [, mes, dia] = sumarDiasAClave(hoy, CUMPLEN[i]).split('-').map(Number)
      return { nombre, dia, mes }
    }),
    actualizado: desde,
  }
  // Son números que no tiene nadie.
  cambios['comunidad/voz/lectura/directorio'] = {
    lista: PERSONAS.map(({ nombre, ciudad }, i) => ({ nombre, ciudad, telefono: `+1555010010${i}` })),
    actualizado: desde,
  }
  base.escribir(cambios)
}

type Persona = (typeof PERSONAS)[number]

/** Su perfil, sus comunidades y sus hermanos, que son los demás. */
function loDe({ uid, ...perfil }: Persona, desde: number): Record<string, Datos> {
  const { nombre, usuario } = perfil
  const hermanos = PERSONAS.filter(otra => otra.uid !== uid)
  const extra = { busca: sinTildes(nombre), desde, mayorDeEdad: desde, muestraRachas: true }
  return {
    [`usuarios/${uid}`]: { ...perfil, ...extra },
    [`handles/${usuario}`]: { uid },
    [`comunidad/semanal/invitados/${uid}`]: { nombre, usuario, en: desde },
    ...Object.fromEntries([
      ...COMUNIDADES.map(({ id: comunidad, suena }) => [
        `comunidad/${comunidad}/miembros/${uid}`,
        { nombre, usuario, desde, ...(suena && { llamada5: 'si' }) },
      ]),
      ...hermanos.map(({ uid: otro, nombre, usuario }) => [
        `usuarios/${uid}/amigos/${otro}`,
        { nombre, usuario, estado: 'aceptada', cuando: desde },
      ]),
    ]),
  }
}

function asistenciaDe(racha: number, hoy: string): Datos {
  return {
    dias: Array.from({ length: racha }, (_, dia) => sumarDiasAClave(hoy, dia + 1 - racha)),
    racha,
    faltas: 0,
    mejor: racha,
    ultimo: hoy,
    protegidos: [],
    escudos: Math.min(2, Math.floor(racha / 7)),
    escudoDia: '',
  }
}

/** Lo que se lee en Juntos: la actividad de los hermanos y las notas del muro. */
function loPublicado(ahora: number): Record<string, Datos> {
  const cambios: Record<string, Datos> = {}
  const hace = (horas: number) => ahora - horas * 3_600_000
  const firma = ({ uid, nombre, usuario }: Persona) => ({ uid, nombre, usuario })
  for (const [horas, quien, tipo, campos] of VIVENCIAS) {
    cambios[`actividad/${PERSONAS[quien].uid}_${tipo}-ejemplo`] = {
      ...firma(PERSONAS[quien]),
      tipo,
      cuando: hace(horas),
      gustan: [],
      ...campos,
      ...(tipo === 'resalto' && { texto: leerVersos('HEB', 10)[23] }),
    }
  }
  for (const [horas, quien, texto] of NOTAS) {
    cambios[`notas/ejemplo-${horas}`] = { ...firma(PERSONAS[quien]), texto, momento: hace(horas) }
  }
  return cambios
}

/** Un salmo para el devocional de hoy, si nadie ha puesto otro. */
function ponerDevocionalDeHoy(base: Base, ahora = new Date()) {
  const hoy = hoyDelGrupo(ahora)
  const dia = diaDelPlan(hoy)
  const ruta = `devocionales/${PLAN}/dias/${dia}`
  if (base.leer(ruta)) return

  const salmos = LIBROS.find(libro => libro.cod === 'PSA')!
  const cap = ((dia - 1) % salmos.capitulos) + 1
  const versos = leerVersos('PSA', cap).map((texto, i) => `${i + 1} ${texto}`)
  const trozos = []
  for (let i = 0; i < versos.length; i += VERSOS_POR_TURNO) {
    const turno = versos.slice(i, i + VERSOS_POR_TURNO)
    const hasta = i + turno.length
    const ref = `${salmos.nombre} ${cap}:${i + 1}${hasta > i + 1 ? `-${hasta}` : ''}`
    trozos.push({ tipo: 'pasaje', ref, texto: turno.join('\n') })
  }
  const capitulo = `${salmos.nombre} ${cap}`
  base.escribir({
    [ruta]: {
      dia,
      fecha: claveDeFecha(hoy),
      tema: capitulo,
      capitulos: [capitulo],
      trozos,
      subido: ahora.getTime(),
    },
  })
}

/** Los de un capítulo, como se leen en la aplicación. */
function leerVersos(cod: string, cap: number): string[] {
  const { c } = JSON.parse(readFileSync(`publico/biblia/${cod}.json`, 'utf8')) as { c: string[][] }
  return c[cap - 1].map((texto, i) => sinCorchetes(modernizar(texto, { cod, cap, verso: i + 1 })))
}
