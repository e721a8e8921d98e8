import type { Base, Datos } from '../servidor/tipos.ts'
import { diaDelPlan, PLAN } from '../src/devocional/plan.ts'
import type { DatosLocales } from '../src/documento/tipos.ts'
import { cincoAnos } from '../src/rutina/pruebas/cincoAnos.ts'
import { claveDeFecha, sumarDiasAClave } from '../src/shell/fechas.ts'

/** La persona con la que se mide: lleva un año, y tiene treinta hermanos que oran y publican. */
export const YO = { uid: 'ejemplo-samuel', nombre: 'Samuel Rojas', usuario: 'samuelr' }
const HERMANOS = Array.from({ length: 30 }, (_, i) => ({
  uid: `hermano-${String(i).padStart(22, '0')}`,
  nombre: `Hermano Número ${i}`,
  usuario: `hermano${i}`,
}))

const HORA = 3_600_000
const DIA = 24 * HORA
const PALABRAS = 'Gracias, Señor, por esta mañana y por los que hoy oraron conmigo. '

/** Lo que pesa una foto de perfil de las que recorta la aplicación; dentro no hay nada que ver. */
export const fotoDe = (i: number) => `data:image/jpeg;base64,/9j/wAARCADAAMAD${String(i % 10).repeat(9000)}`
const par = (una: string, otra: string) => [una, otra].sort().join('_')

/** Su documento, como lo guarda su teléfono. Las alarmas callan, que taparían lo que se mira. */
export function suDocumento(ahora: Date): DatosLocales {
  const hoy = claveDeFecha(ahora)
  const desde = sumarDiasAClave(hoy, -365)
  const { registros, historialDias, tareas, rutina, biblia, ...resto } = cincoAnos(hoy)
  const deEsteAno = <T>(mapa: Record<string, T> = {}) =>
    Object.fromEntries(Object.entries(mapa).filter(([clave]) => clave >= desde))
  return {
    ...resto,
    registros: deEsteAno(registros),
    historialDias: deEsteAno(historialDias),
    tareas: tareas
      .filter(({ fecha, repiteHasta }) => repiteHasta || fecha >= desde)
      // También lo que sólo vibra tapa la pantalla a su hora, y la prueba corre a cualquiera.
      .map(tarea => ({ ...tarea, hora: null })),
    rutina: rutina.map(bloque => ({ ...bloque, activo: false })),
    biblia: { marcas: [], leidos: biblia?.leidos.slice(-365) ?? [] },
  }
}

/** Lo que ese año dejó en la base, con la forma en que lo escribe la aplicación. */
export function ponerUnAno(base: Base) {
  const ahora = Date.now()
  const hoy = claveDeFecha(new Date(ahora))
  const cambios: Record<string, Datos | undefined> = {
    // A la reunión por invitación van muy pocos.
    [`comunidad/semanal/miembros/${YO.uid}`]: undefined,
    [`comunidad/semanal/invitados/${YO.uid}`]: undefined,
  }
  for (const [i, { uid, nombre, usuario }] of HERMANOS.entries()) {
    base.crearPersona({ uid, nombre, correo: `${usuario}@ejemplo.pradelo` })
    const cuando = ahora - (365 - i) * DIA
    const foto = fotoDe(i)
    Object.assign(cambios, {
      [`usuarios/${uid}`]: {
        nombre,
        usuario,
        foto,
        busca: nombre.toLowerCase(),
        desde: cuando,
        mayorDeEdad: cuando,
        muestraRachas: true,
      },
      [`handles/${usuario}`]: { uid },
      [`usuarios/${YO.uid}/amigos/${uid}`]: { nombre, usuario, foto, estado: 'aceptada', cuando },
      [`usuarios/${uid}/amigos/${YO.uid}`]: {
        nombre: YO.nombre,
        usuario: YO.usuario,
        estado: 'aceptada',
        cuando,
      },
      [`comunidad/voz/miembros/${uid}`]: { nombre, usuario, desde: cuando, llamada5: 'si' },
      [`comunidad/oracion/miembros/${uid}`]: { nombre, usuario, desde: cuando },
      [`comunidad/voz/asistencia/${uid}`]: { nombre, usuario, ...asistencia(hoy, 60 + i) },
      [`privados/${par(YO.uid, uid)}`]: {
        personas: [YO.uid, uid].sort(),
        nombres: { [YO.uid]: YO.nombre, [uid]: nombre },
        ultimo: { uid, texto: PALABRAS, cuando: ahora - i * DIA },
        cuando: ahora - i * DIA,
        leido: { [YO.uid]: ahora, [uid]: ahora },
      },
    })
    for (let n = 0; n < 60; n++)
      cambios[`privados/${par(YO.uid, uid)}/mensajes/m${n}`] = {
        ...(n % 2 ? { uid, nombre } : { uid: YO.uid, nombre: YO.nombre }),
        texto: PALABRAS,
        cuando: ahora - i * DIA - n * HORA,
      }
    for (let n = 0; n < 12; n++) Object.assign(cambios, loPublicadoPor(i, ahora - n * DIA - i * 60_000))
  }
  const uids = [YO, ...HERMANOS].slice(0, 9).map(({ uid }) => uid)
  const nombres = Object.fromEntries([YO, ...HERMANOS].slice(0, 9).map(({ uid, nombre }) => [uid, nombre]))
  cambios[`comunidad/voz/asistencia/${YO.uid}`] = {
    nombre: YO.nombre,
    usuario: YO.usuario,
    ...asistencia(hoy, 300),
  }
  for (let n = 0; n < 600; n++) Object.assign(cambios, dichoEnElChat(n, ahora - n * 0.5 * HORA))
  cambios['ayuda/contactos'] = {
    guardia: { nombre: 'Marta', telefono: '+15550100100' },
    lineas: [],
    actualizado: ahora - 100 * DIA,
  }
  cambios['celulas/c1'] = {
    nombre: 'Los del alba',
    com: 'voz',
    lider: uids[1],
    miembros: uids,
    nombres,
    desde: {},
    creada: ahora - 200 * DIA,
  }
  cambios['familias/FAMILIA2'] = {
    nombre: 'Los Rojas',
    creador: YO.uid,
    miembros: uids.slice(0, 5),
    nombres,
    zonas: {},
    creada: ahora - 200 * DIA,
  }
  for (let n = 0; n < 12; n++)
    cambios[`retos/r${n}`] = {
      titulo: 'Veintiún días de oración',
      detalle: '',
      inicio: sumarDiasAClave(hoy, -10 - 30 * n),
      dias: 21,
      creado: ahora - (11 + 30 * n) * DIA,
    }
  for (const uid of uids)
    cambios[`retos/r0/marcas/${uid}`] = { nombre: nombres[uid], dias: [1, 2, 3, 4, 5], cuando: ahora - DIA }
  cambios['eventos/e1'] = {
    titulo: 'Vigilia',
    cuando: ahora + 5 * DIA,
    lugar: 'En la sala',
    detalle: '',
    van: nombres,
    creado: ahora - DIA,
  }
  for (const [id, { uid, nombre, usuario }] of HERMANOS.entries()) {
    for (let n = 0; n < 3; n++) {
      const cuando = ahora - (id + 30 * n) * 6 * HORA
      const peticion = `${9_999_999_999_999 - cuando}abc12${n}`
      cambios[`peticionesDuenos/${peticion}`] = { uid, com: 'voz', cuando }
      cambios[`peticiones/${peticion}`] = {
        uid,
        nombre,
        usuario,
        com: n % 2 ? 'oracion' : 'voz',
        texto: PALABRAS,
        anonima: false,
        visible: 'comunidad',
        estado: 'publicada',
        riesgo: false,
        cuando,
        oraron: Object.fromEntries(uids.map(uid => [uid, cuando + HORA])),
      }
    }
  }
  // Quien cerró la página sin despedirse sigue apuntado.
  cambios['comunidad/voz/presencia/sala'] = Object.fromEntries(
    HERMANOS.map(({ uid, nombre }) => [uid, { n: nombre, t: ahora - 20 * DIA, l: true }]),
  )
  const rutas = Object.entries(cambios)
  for (let n = 0; n < rutas.length; n += 400) base.escribir(Object.fromEntries(rutas.slice(n, n + 400)))
}

/** Lo que cuentan los hermanos en un rato del día, y lo que se dice en el chat de su comunidad. */
export function pasaUnRato(base: Base, vez: number, ahora = Date.now()) {
  // Alguien pega el devocional de ese día.
  const dia = diaDelPlan(new Date(ahora))
  const devocional = base.leer(`devocionales/${PLAN}/dias/${dia - 1}`)
  const elDeHoy = `devocionales/${PLAN}/dias/${dia}`
  if (devocional && !base.leer(elDeHoy)) base.escribir({ [elDeHoy]: { ...devocional, dia } })
  for (let i = 0; i < 3; i++) {
    base.escribir(loPublicadoPor((vez * 3 + i) % HERMANOS.length, ahora - i * 60_000))
    base.escribir(dichoEnElChat(10_000 + vez * 3 + i, ahora - i * 60_000))
  }
}

function loPublicadoPor(i: number, cuando: number): Record<string, Datos> {
  const { uid, nombre, usuario } = HERMANOS[i]
  const firma = { uid, nombre, usuario }
  return {
    [`actividad/${uid}_resalto-${cuando}`]: {
      ...firma,
      tipo: 'resalto',
      cuando,
      gustan: HERMANOS.slice(0, 4).map(({ uid }) => uid),
      comentarios: 1,
      ref: 'Hebreos 10:24',
      texto: PALABRAS,
      color: 'oro',
      fuente: 'biblia',
    },
    [`notas/${uid.slice(-4)}-${cuando}`]: { ...firma, texto: PALABRAS.repeat(3), momento: cuando },
  }
}

function dichoEnElChat(n: number, cuando: number): Record<string, Datos> {
  const { uid, nombre } = HERMANOS[n % HERMANOS.length]
  return {
    [`chats/voz/mensajes/m${n}`]: { uid, nombre, cuando, texto: PALABRAS, reacciones: { [YO.uid]: '🙏' } },
  }
}

function asistencia(hoy: string, racha: number): Datos {
  const dias = Array.from({ length: Math.min(racha, 120) }, (_, n) => sumarDiasAClave(hoy, -n)).reverse()
  return { dias, racha, faltas: 0, mejor: racha, ultimo: hoy, protegidos: [], escudos: 2, escudoDia: hoy }
}
