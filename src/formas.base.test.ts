/*
 * Writes one filled document per form to a test database, under its access rules, and reads it
 * back to see that nothing changed on the way. Each row of FORMAS says who writes, where, and
 * which fields must differ from the form's own lleno; conBase first puts in place documents those
 * rows lean on. The parametrised test sends each document with its companions in one transaction
 * and compares the result. The last test searches the sources for form declarations and fails
 * unless the table names exactly those.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { COMENTARIO_PLAN } from './bibliaApp/planesCortos/comentarios.ts'
import { ANIMO, CELULA } from './comunidad/celulas/registros.ts'
import { MENSAJE } from './comunidad/chat/mensaje.ts'
import { INVITADO, MIEMBRO } from './comunidad/comunidades/membresia.ts'
import { SOLICITUD } from './comunidad/comunidades/solicitudes.ts'
import { CUMPLE_NUEVO, CUMPLE_OCULTO } from './comunidad/cumples/datos.ts'
import { DISCIPULADO } from './comunidad/discipulados/discipulados.ts'
import { EVENTO } from './comunidad/eventos/eventos.ts'
import { FAMILIA } from './comunidad/familias/familias.ts'
import { EXCLUSION_LLAMADA5 } from './comunidad/llamada/llamada5.ts'
import { PETICION } from './comunidad/peticiones/peticion.ts'
import { POSTULACION, REVISION } from './comunidad/postulaciones/postulaciones.ts'
import { MARCA_RETO, RETO } from './comunidad/retos/retos.ts'
import { INSCRIPCION_VIGILIA } from './comunidad/vigilias/inscritos.ts'
import { DIA } from './devocional/dia.ts'
import { ORDEN } from './devocional/orden.ts'
import { PARTIDA_DIBUJO } from './juegos/dibujo/partida.ts'
import { INTENTO_DIBUJO, TRAZO_DIBUJO } from './juegos/dibujo/trazos.ts'
import { PARTIDA_FRASE } from './juegos/frase/partida.ts'
import { JUGADOR_SEMANA, LOGROS_JUGADOR, RECORD_JUEGOS } from './juegos/nucleo/copia.ts'
import { semanaDelTorneo } from './juegos/nucleo/dias.ts'
import { INSIGNIAS } from './juegos/nucleo/insignias.ts'
import { PARTIDA_PEREGRINA } from './juegos/peregrina/partida.ts'
import { PARTIDA_RETO } from './juegos/reto/documento.ts'
import { JUGADOR_EN_SALA } from './juegos/sala/gente.ts'
import { VERSION } from './mantenimiento/miembros/versiones.ts'
import { nube } from './nube/nube.ts'
import { conBase, conPerfil } from './nube/pruebas/conBase.ts'
import { COMENTARIO } from './personas/actividad/comentarios.ts'
import { ACTIVIDAD } from './personas/actividad/leer.ts'
import { ASISTENCIA, OYENTE } from './personas/asistencia/asistencia.ts'
import { SOLICITUD_RACHA } from './personas/asistencia/restaurar.ts'
import {
  ALARMA_COMPARTIDA,
  COMENTARIO_ALARMA,
  PERSONA_ALARMA,
  PROPUESTA_ALARMA,
} from './personas/compartidas/registros.ts'
import { AMISTAD } from './personas/cuenta/amigos.ts'
import { CONTACTO } from './personas/cuenta/contacto.ts'
import { MODERADOR } from './personas/cuenta/moderadores.ts'
import { PERFIL } from './personas/cuenta/perfil.ts'
import { conEstos } from './personas/cuenta/permisos.ts'
import { FRASE } from './personas/muro/frases.ts'
import { NOTA } from './personas/muro/notas.ts'
import { CHAT_PRIVADO, MENSAJE_PRIVADO } from './personas/privados/registros.ts'
import { COPIA_DIARIO, MAX_CIFRADO } from './rutina/diario/cifrado/diarioCifrado.ts'
import { CALLADO, GENTE_DE_GRUPO, PERSONA_EN_SALA, SALA } from './salas/formas.ts'
import { VIDEO_DE_VIDEOTECA, VIDEO_GUARDADO } from './salas/videos/listas.ts'
import type { Forma } from './shell/forma.ts'
import { TALLER_SALA } from './taller/documento.ts'

/** Una partida se llama como la hora a la que empezó. */
const A_SU_HORA = { inicio: 1_700_000_000_000, juego: '1700000000000' }

/**
 * The document sent is what escribir makes of forma.lleno with mas laid over it, so mas wins
 * wherever both give a field. The documents in con are keyed by full path and written just as they
 * stand, without passing through a form.
 */
interface Caso {
  forma: Forma<object>
  /**
   * Acts for both the write and the read back; ana when left out. marta is seeded as a moderator
   * with dueno, and eva acts in INTENTO_DIBUJO, where the seeded dibujante is ana.
   */
  quien?: string
  /**
   * Collection and id alternate, so the number of segments is even. Some ids repeat what the row
   * says elsewhere and have to change with it: privados/ana_leo goes with the personas ana and
   * leo.
   */
  ruta: string
  /** Lo que no puede ser cualquier cosa, o no va en la forma. */
  mas?: object
  /** Lo que se escribe a la vez. */
  con?: Record<string, object>
}

/**
 * sinDecir('vidas') gives { vidas: undefined }, which, spread into mas, covers the value lleno had
 * for that field. The final comparison still holds because toEqual treats an undefined property as
 * a missing one.
 */
const sinDecir = (...campos: string[]) => Object.fromEntries(campos.map(campo => [campo, undefined]))
/**
 * Both fields match the default writer, so a row that uses this pair should not name another
 * quien.
 */
const ana = { uid: 'ana', usuario: 'ana' }
/** Su id dice cuándo se crea. */
const CELULA_NUEVA = `${Date.now()}abcdef`
/**
 * Each key has to be the exact name of the form's constant, because the last test compares them.
 * mas gives real values to fields tied to the path, the writer or a seed: r in TRAZO_DIBUJO joins
 * the seeded juego and ronda, 1700000000000 and 1. Length in characters and in bytes can differ:
 * the 80 euro signs of busca take 240 bytes in UTF-8. CELULA_NUEVA is computed once so that the
 * path, linea and the companion message carry the same id; a fresh Date.now() in each place could
 * give different ones.
 */
const FORMAS: Record<string, Caso> = {
  PERFIL: { forma: PERFIL, ruta: 'usuarios/ana', mas: { usuario: 'ana', busca: '€'.repeat(80) } },
  CONTACTO: { forma: CONTACTO, ruta: 'usuarios/ana/privado/contacto' },
  AMISTAD: {
    forma: AMISTAD,
    ruta: 'usuarios/ana/amigos/eva',
    mas: { estado: 'enviada' },
    con: { 'usuarios/eva/amigos/ana': { estado: 'recibida', nombre: '', usuario: 'ana', cuando: 1 } },
  },
  NOTA: { forma: NOTA, ruta: 'notas/n1', mas: ana },
  FRASE: { forma: FRASE, ruta: 'frases/ana.f1', mas: ana },
  ACTIVIDAD: { forma: ACTIVIDAD, ruta: 'actividad/ana_a1', mas: { ...ana, gustan: [] } },
  COMENTARIO: {
    forma: COMENTARIO,
    ruta: 'actividad/eva_a1/comentarios/c1',
    mas: { ...ana, cuando: Date.now() },
  },
  COMENTARIO_PLAN: { forma: COMENTARIO_PLAN, ruta: 'comentariosPlan/paz_1/c/c1', mas: { uid: 'ana' } },
  ALARMA_COMPARTIDA: {
    forma: ALARMA_COMPARTIDA,
    ruta: 'alarmasCompartidas/AAAAaaaa22223333',
    mas: { creador: 'ana' },
  },
  PERSONA_ALARMA: {
    forma: PERSONA_ALARMA,
    ruta: 'alarmasCompartidas/BBBBbbbb22223333/personas/ana',
    mas: { estado: 'aceptada', dias: undefined },
  },
  PROPUESTA_ALARMA: {
    forma: PROPUESTA_ALARMA,
    ruta: 'alarmasCompartidas/BBBBbbbb22223333/propuestas/leo',
    mas: { propone: 'ana', estado: 'pendiente' },
  },
  COMENTARIO_ALARMA: {
    forma: COMENTARIO_ALARMA,
    ruta: 'alarmasCompartidas/BBBBbbbb22223333/comentarios/c1',
    mas: { uid: 'ana' },
  },
  CHAT_PRIVADO: {
    forma: CHAT_PRIVADO,
    ruta: 'privados/ana_leo',
    mas: { personas: ['ana', 'leo'], leido: { ana: 1 } },
  },
  MENSAJE_PRIVADO: {
    forma: MENSAJE_PRIVADO,
    ruta: 'privados/ana_leo/mensajes/m1',
    mas: { uid: 'ana' },
  },
  PETICION: {
    forma: PETICION,
    ruta: 'peticiones/8299999999999abc123',
    mas: {
      ...ana,
      com: 'oracion',
      estado: 'publicada',
      anonima: false,
      riesgo: false,
      testimonio: undefined,
      respondida: undefined,
    },
    con: { 'peticionesDuenos/8299999999999abc123': { uid: 'ana', com: 'oracion', cuando: 1 } },
  },
  MODERADOR: {
    forma: MODERADOR,
    quien: 'marta',
    ruta: 'moderadores/eva',
    mas: { puestoPor: 'marta', permisos: conEstos(() => true) },
  },
  ASISTENCIA: { forma: ASISTENCIA, ruta: 'comunidad/oracion/asistencia/ana' },
  SOLICITUD_RACHA: {
    forma: SOLICITUD_RACHA,
    ruta: 'solicitudesRacha/ana_alarma_AAAAaaaa22223333',
    mas: {
      ...ana,
      com: undefined,
      tipo: 'alarma',
      alarma: 'AAAAaaaa22223333',
      estado: 'pendiente',
      resuelta: undefined,
      respuesta: undefined,
      racha: undefined,
    },
  },
  OYENTE: { forma: OYENTE, ruta: 'comunidad/voz/oyentes/ana' },
  VERSION: { forma: VERSION, quien: 'marta', ruta: 'versiones/marta' },
  MIEMBRO: { forma: MIEMBRO, ruta: 'comunidad/oracion/miembros/ana' },
  ORDEN: { forma: ORDEN, quien: 'marta', ruta: 'comunidad/voz/lectura/orden' },
  DIA: { forma: DIA, quien: 'marta', ruta: 'devocionales/caminemos-2026/dias/60', mas: { dia: 60 } },
  SALA: {
    forma: SALA,
    quien: 'marta',
    ruta: 'salas/vigilia',
    // Lo demás lo pone cada uno después, con la sala ya abierta.
    mas: {
      ...sinDecir('padre', 'miembros', 'hasta', 'subgrupos', 'lectura', 'prorroga', 'pasaje', 'video'),
      ...sinDecir('toque', 'grabando', 'cerrada'),
      anfitrion: 'marta',
      abierta: true,
      tipo: 'devocional',
    },
  },
  PERSONA_EN_SALA: {
    forma: PERSONA_EN_SALA,
    ruta: 'salas/oracion-ayuno/dentro/ana',
    mas: {
      ...sinDecir(
        'manoEn',
        'modera',
        'micro',
        'senal',
        'silenciado',
        'callado',
        'callar',
        'latido',
        'ausente',
      ),
      usuario: 'ana',
      palabra: false,
    },
  },
  CALLADO: { forma: CALLADO, quien: 'marta', ruta: 'salas/callada/callados/ana' },
  GENTE_DE_GRUPO: {
    forma: GENTE_DE_GRUPO,
    quien: 'marta',
    ruta: 'salas/oracion-semanal~a123456/reparto/gente',
  },
  TALLER_SALA: {
    forma: TALLER_SALA,
    quien: 'marta',
    ruta: 'tallerSala/oracion-ayuno',
    mas: { quien: 'marta' },
  },
  MENSAJE: { forma: MENSAJE, ruta: 'chats/oracion/mensajes/m1', mas: { uid: 'ana' } },
  INVITADO: { forma: INVITADO, quien: 'marta', ruta: 'comunidad/semanal/invitados/eva' },
  POSTULACION: {
    forma: POSTULACION,
    ruta: 'postulaciones/ana',
    mas: { compromisos: true, estado: 'pendiente' },
  },
  REVISION: { forma: REVISION, quien: 'marta', ruta: 'postulaciones/eva', mas: { estado: 'entrevista' } },
  CUMPLE_NUEVO: {
    forma: CUMPLE_NUEVO,
    ruta: 'comunidad/voz/cumplesNuevos/luisa',
    mas: { por: 'ana', dia: 31, mes: 12 },
  },
  CUMPLE_OCULTO: { forma: CUMPLE_OCULTO, quien: 'marta', ruta: 'comunidad/voz/cumplesOcultos/luisa' },
  SOLICITUD: {
    forma: SOLICITUD,
    ruta: 'comunidad/voz/solicitudes/ana',
    mas: { usuario: 'ana', estado: 'pendiente', decididaEn: undefined, motivo: undefined },
  },
  CELULA: {
    forma: CELULA,
    quien: 'marta',
    ruta: `celulas/${CELULA_NUEVA}`,
    mas: { linea: CELULA_NUEVA },
    con: {
      [`celulas/${CELULA_NUEVA}/mensajes/${CELULA_NUEVA}`]: {
        cuando: Date.now(),
        cambio: { por: 'marta', lider: CELULA.lleno.lider, entran: CELULA.lleno.miembros, salen: [] },
      },
    },
  },
  ANIMO: { forma: ANIMO, ruta: 'celulas/c1/animo/ana' },
  DISCIPULADO: {
    forma: DISCIPULADO,
    quien: 'marta',
    ruta: `discipulados/${'a'.repeat(128)}_${'b'.repeat(128)}`,
    mas: {
      mentor: 'a'.repeat(128),
      discipulo: 'b'.repeat(128),
      personas: ['a'.repeat(128), 'b'.repeat(128)],
    },
  },
  RETO: { forma: RETO, quien: 'marta', ruta: 'retos/r2', mas: { inicio: '2026-03-01', dias: 60 } },
  MARCA_RETO: { forma: MARCA_RETO, ruta: 'retos/r1/marcas/ana' },
  EXCLUSION_LLAMADA5: {
    forma: EXCLUSION_LLAMADA5,
    quien: 'marta',
    ruta: 'comunidad/voz/sinLlamada/eva',
  },
  INSCRIPCION_VIGILIA: { forma: INSCRIPCION_VIGILIA, ruta: 'vigilias/2026-10-30' },
  EVENTO: { forma: EVENTO, quien: 'marta', ruta: 'eventos/e1' },
  VIDEO_GUARDADO: { forma: VIDEO_GUARDADO, ruta: 'usuarios/ana/verLuego/dQ-aa_bb123' },
  VIDEO_DE_VIDEOTECA: { forma: VIDEO_DE_VIDEOTECA, quien: 'marta', ruta: 'videoteca/dQ-aa_bb123' },
  // Es base64: cada letra ocupa un octeto.
  COPIA_DIARIO: {
    forma: COPIA_DIARIO,
    ruta: 'usuarios/ana/diarioCifrado/copia',
    mas: { cifrado: 'a'.repeat(MAX_CIFRADO) },
  },
  LOGROS_JUGADOR: {
    forma: LOGROS_JUGADOR,
    ruta: 'logrosJuegos/ana',
    mas: {
      mejorRacha: 100_000,
      xp: 10_000_000,
      insignias: Object.fromEntries(INSIGNIAS.map(({ id }) => [id, Date.now()])),
    },
  },
  JUGADOR_SEMANA: {
    forma: JUGADOR_SEMANA,
    ruta: `juegosSemana/${semanaDelTorneo()}/jugadores/ana`,
    mas: { puntos: 15 },
  },
  PARTIDA_PEREGRINA: {
    forma: PARTIDA_PEREGRINA,
    ruta: 'peregrinaSala/juego-k7qx',
    mas: { ...A_SU_HORA, director: 'ana', paso: 0, puntos: 0, lampara: 5 },
  },
  RECORD_JUEGOS: {
    forma: RECORD_JUEGOS,
    ruta: 'recordJuegos/ana',
    mas: { reto: 15, peregrino: 39, peregrina: 1230, santidad: 1, frase: 1, ejercito: 1, dibujo: 1 },
  },
  PARTIDA_FRASE: {
    forma: PARTIDA_FRASE,
    ruta: 'frasePalabra/juego-k7qx',
    mas: { ...A_SU_HORA, director: 'ana', turno: 'ana', fase: 'jugando', ronda: 1, ...sinDecir('vidas') },
  },
  PARTIDA_RETO: {
    forma: PARTIDA_RETO,
    ruta: 'retoPalabra/juego-k7qx',
    mas: { ...A_SU_HORA, director: 'ana', fuera: [], nivel: 1, quien: null, eleccion: null, acierto: null },
  },
  JUGADOR_EN_SALA: { forma: JUGADOR_EN_SALA, ruta: 'frasePalabra/juego-k7qx/jugadores/ana' },
  PARTIDA_DIBUJO: {
    forma: PARTIDA_DIBUJO,
    ruta: 'dibujoSala/juego-k7qx',
    mas: {
      ...A_SU_HORA,
      director: 'ana',
      dibujante: 'ana',
      fase: 'dibuja',
      ronda: 1,
      rondas: 8,
      palabra: 57,
      gano: null,
    },
  },
  TRAZO_DIBUJO: {
    forma: TRAZO_DIBUJO,
    ruta: 'dibujoSala/juego-ana/trazos/t1',
    mas: { r: '1700000000000-1', w: 9 },
  },
  INTENTO_DIBUJO: {
    forma: INTENTO_DIBUJO,
    ruta: 'dibujoSala/juego-ana/intentos/i1',
    quien: 'eva',
    mas: { uid: 'eva' },
  },
  FAMILIA: { forma: FAMILIA, ruta: 'familias/AAAAAAAA', mas: { creador: 'ana', miembros: ['ana'] } },
}

/**
 * Runs once, before the tests below are registered. The seeds are what rows take as already there:
 * celulas/c1 has ana among its members for ANIMO, retos/r1 exists for MARCA_RETO, and
 * postulaciones/eva is pending for REVISION. salas/callada takes its desde from CALLADO.lleno, and
 * the first shared alarm its invitados from ALARMA_COMPARTIDA.lleno, so both keep matching if the
 * filled values change. Renaming a path or a person in FORMAS means looking for its seed here.
 */
const { como } = await conBase({
  ...conPerfil('ana', 'eva', 'marta'),
  'moderadores/marta': { dueno: true },
  'actividad/eva_a1': { uid: 'eva' },
  'salas/callada': { desde: CALLADO.lleno.reunion },
  'comunidad/oracion/miembros/ana': { nombre: 'ana', usuario: 'ana', desde: 1 },
  // A la vez no se invita a tantos.
  'alarmasCompartidas/AAAAaaaa22223333': { creador: 'ana', invitados: ALARMA_COMPARTIDA.lleno.invitados },
  'comunidad/voz/miembros/ana': { nombre: 'ana', usuario: 'ana', desde: 1 },
  'postulaciones/eva': { estado: 'pendiente' },
  'alarmasCompartidas/BBBBbbbb22223333': { creador: 'eva', invitados: ['ana'] },
  'alarmasCompartidas/BBBBbbbb22223333/personas/ana': { estado: 'aceptada' },
  'usuarios/ana/amigos/leo': { estado: 'aceptada' },
  'celulas/c1': { miembros: ['ana'] },
  'retos/r1': { titulo: 'Orar' },
  'dibujoSala/juego-ana': { dibujante: 'ana', fase: 'dibuja', juego: '1700000000000', ronda: 1 },
  'salas/oracion-semanal': { anfitrion: 'marta', abierta: true },
})

// Object.entries hands over [name, row], so %s shows the form's name and each form gets its own
// test. A denied write rejects the transaction, and that rejection is what fails the test.
test.each(Object.entries(FORMAS))(
  'lo más largo de %s lo admiten las reglas',
  async (_, { forma, quien = 'ana', ruta, mas, con }) => {
    // mas goes last: JUGADOR_SEMANA sends 15 in puntos whatever its lleno holds. With the spreads
    // swapped, filler would land in the fields tied to the path or the writer.
    const documento = { ...forma.escribir(forma.lleno), ...mas }
    await como(quien, async () => {
      const { bd, doc, getDoc, runTransaction } = await nube()
      // The document and its companions arrive together or not at all. AMISTAD writes ana's side
      // as enviada and eva's as recibida in one commit; separate writes would leave a moment with
      // only one side.
      await runTransaction(bd, async transaccion => {
        // An undefined con adds nothing, so NOTA makes one write and PETICION two. set replaces
        // the whole document: on a seeded path, such as comunidad/oracion/miembros/ana, earlier
        // fields remain only if documento carries them.
        for (const [sitio, datos] of Object.entries({ [ruta]: documento, ...con }))
          transaccion.set(doc(bd, sitio), datos)
      })
      // Read once the transaction has finished, so the comparison uses what was stored and not the
      // object in hand.
      const leido = forma.leer((await getDoc(doc(bd, ruta))).data())
      // mas is laid over this side too, because it may hold fields the form does not handle. Those
      // fields are therefore equal by construction, and for them the test shows only that the
      // write was accepted. For the others it shows that leer and escribir neither cut nor change
      // a filled value.
      expect({ ...forma.escribir(leido), ...mas }).toEqual(documento)
    })
  },
)

test('toda forma está en la lista', () => {
  // The lookbehind leaves out .test.ts files, so a form declared in a test needs no row; .tsx
  // files do not match either.
  const archivos = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(ruta =>
    /(?<!\.test)\.ts$/.test(ruta),
  )
  // With the m flag, ^ matches at each line start, so a declaration counts only at column zero,
  // exported or not, and written as const NAME = forma(. An indented one, or one with a type
  // annotation before the equals sign, is not found.
  const formas = archivos.flatMap(ruta =>
    [...readFileSync(`src/${ruta}`, 'utf8').matchAll(/^(?:export )?const (\w+) = forma\(/gm)].map(
      ([, nombre]) => nombre,
    ),
  )
  // Sorted on both sides because folder order and table order are unrelated. It fails for a form
  // without a row and for a row whose form is gone. Two forms sharing a name in different files
  // fail as well: the search lists the name twice, while an object holds a key once.
  expect(Object.keys(FORMAS).sort(), 'Cada forma tiene arriba su renglón: dónde se guarda').toEqual(
    formas.sort(),
  )
})
