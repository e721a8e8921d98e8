/*
 * Holds account deletion to two promises. The first test reads firestore.rules and requires each
 * path found there to be either covered by loDe or listed in SE_QUEDA with a reason, so a new path
 * fails until someone decides whose it is. The second fills a test database with ana's data and
 * with documents she shares, runs borrarCuenta as her, and checks that her own documents are gone
 * while the shared ones lose only her part.
 */
import { readFileSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { listarAmigos } from '../../personas/cuenta/amigos.ts'
import { respaldarSiToca } from '../../rutina/copia/respaldar.ts'
import { borrarCuenta, loDe } from './borrarCuenta.ts'

// Here confirming identity writes a backup instead of asking anything, which is why the last check
// also looks for usuarios/ana/respaldo/rutina although it is not among the seeded documents.
vi.mock('../../personas/cuenta/entrar.ts', () => ({
  // La copia de la rutina se sube sola cada poco: también justo ahora.
  confirmarQuienSoy: () => respaldarSiToca(datosIniciales()),
  olvidarEsteAparato: async () => {},
}))

/** Lo que las reglas admiten y no se borra con ninguna cuenta. */
const SE_QUEDA = {
  'usuarios/{uid}': 'lo último que se borra, con el nombre',
  'handles/{usuario}': 'a la vez que el perfil',
  'actividad/{id}/comentarios/{comentario}': 'los suyos son también de quien los recibió',
  'alarmasCompartidas/{id}': 'con `dejarCompartidas`, como lo que cuelga de ella',
  'alarmasCompartidas/{id}/personas/{uid}': 'con `dejarCompartidas`',
  'alarmasCompartidas/{id}/propuestas/{uid}': 'con `dejarCompartidas`',
  'alarmasCompartidas/{id}/comentarios/{comentario}': 'los suyos son también del grupo',
  'comentariosPlan/{hilo}/c/{comentario}': 'lo que se dijo es también de quienes lo leyeron',
  'chats/{com}/mensajes/{id}': 'lo que se dijo es también de la comunidad',
  'chats/{com}/fijado/actual': 'de todos',
  'celulas/{celula}/mensajes/{id}': 'son también de la célula',
  'discipulados/{par}/mensajes/{id}': 'son también del otro',
  'familias/{familia}/mensajes/{id}': 'son también de la familia',
  'comunidad/{com}/motivos/{fecha}': 'de todos',
  'privados/{par}': 'con `dejarPrivados`: al otro le queda lo suyo',
  'privados/{par}/mensajes/{id}': 'con `dejarPrivados`',
  'peticiones/{id}': 'con `retirarMisPeticiones`, también las anónimas',
  'peticionesDuenos/{id}': 'con su petición',
  'ayuda/contactos': 'de todos',
  'celulas/{id}': 'con `dejarGrupos`, como los demás grupos',
  'celulas/{id}/animo/{uid}': 'con `dejarGrupos`',
  'discipulados/{id}': 'con `dejarGrupos`',
  'retos/{id}': 'de todos',
  'retos/{id}/marcas/{uid}': 'con `dejarGrupos`',
  'eventos/{id}': 'de todos: se quita de ahí con `dejarGrupos`',
  'vigilias/{fecha}': 'de todos: se quita de ahí con `dejarGrupos`',
  'comunidad/voz/sinLlamada/{uid}': 'lo quita el portero cuando esa cuenta ya no está',
  'menores/{uid}': 'lo quita el portero cuando esa cuenta ya no está',
  'retiradas/{uid}': 'lo quita el portero cuando esa cuenta ya no está',
  'comunidad/{com}/quitados/{uid}': 'lo quita el portero cuando esa cuenta ya no está',
  'familias/{codigo}': 'con `dejarGrupos`',
  'denuncias/{id}': 'las mira una persona, fuera de la aplicación',
  'fallos/{id}': 'los lee quien los arregla',
  'fallos/{id}/capturas/{n}': 'con su fallo',
  'probadores/{id}': 'se apuntan sin cuenta',
  'moderadores/{uid}': 'las lleva quien lleva la aplicación',
  'comunidad/{com}/presencia/sala': 'de todos: se quita de ahí con `quitarmeDeLaSala`',
  'comunidad/voz/lectura/orden': 'de todos',
  'comunidad/voz/lectura/cumpleanos': 'de todos: lo quita quien la lleva',
  'comunidad/voz/lectura/directorio': 'de todos: lo quita quien la lleva',
  'comunidad/voz/cumplesNuevos/{clave}': 'es el cumpleaños de otro',
  'comunidad/voz/cumplesOcultos/{clave}': 'de todos',
  'felicitaciones/{id}': 'sólo un número, para no repetirlo',
  'devocionales/caminemos-2026/dias/{n}': 'de todos',
  'salas/{canal}': 'de todos',
  'videoteca/{id}': 'de todos los que dirigen',
  'peregrinaSala/{canal}': 'de todos los que jugaron, y sin nombres',
  'salas/{canal}/expulsados/{uid}': 'quien vuelva con otra cuenta no es el mismo',
  'salas/{canal}/callados/{uid}': 'se borran al abrir la sala otra vez',
  'tallerSala/{canal}': 'de todos: se borra al terminar el taller',
  'frasePalabra/{canal}': 'de todos los que jugaron, y sin nombres',
  'frasePalabra/{canal}/jugadores/{uid}':
    'cada uno se quita al salir; de la última sala, también con su cuenta',
  'retoPalabra/{canal}': 'de todos los que jugaron, y sin nombres',
  'dibujoSala/{canal}': 'de todos los que jugaron, y sin nombres',
  'dibujoSala/{canal}/trazos/{trazo}': 'sin nombre',
  'dibujoSala/{canal}/intentos/{intento}': 'cada teléfono quita los suyos al acabar el dibujo',
  'salas/{canal}/gustos/{gusto}': 'se borran al abrir la sala otra vez',
  'salas/{canal}/reparto/gente': 'de todos los de ese grupo, y sin nombres',
}

test('de cada sitio donde se puede escribir se sabe si es de alguien', () => {
  // Acts as a stack of the enclosing match blocks, so nested rules can be turned into full paths.
  const padres: string[] = []
  const rutas = readFileSync('firestore.rules', 'utf8')
    .split('\n')
    .flatMap(linea => {
      // Only lines indented with spaces and ending in an opening brace match; for the rest ruta is
      // undefined and the line is skipped.
      const [, sangria, ruta] = /^( +)match \/(.+) \{$/.exec(linea) ?? []
      if (!ruta || ruta.startsWith('databases')) return []
      // Depth comes from two-space indentation: four spaces give level 0 and six give level 1.
      // Reformatting the rules file with another indentation would break the paths.
      const nivel = sangria.length / 2 - 2
      // Drops this level and whatever was deeper before adding the new segment. After
      // salas/{canal} and gustos/{gusto}, a level 1 reparto/gente replaces the second and yields
      // salas/{canal}/reparto/gente.
      padres.splice(nivel, padres.length, ruta)
      return padres.join('/')
    })
  const sitios = loDe('ana').map(ruta => ruta.split('/'))
  const esDeAlguien = (ruta: string) =>
    sitios.some(sitio => {
      // An odd number of segments names a collection and counts one more for its document: notas
      // has one, so it covers notas/{id} but nothing deeper. Wildcards in the rule accept any
      // segment; literal ones must be equal.
      const tramos = ruta.split('/')
      // De una colección basta con decir su nombre.
      return (
        tramos.length === sitio.length + (sitio.length % 2) &&
        sitio.every((tramo, i) => tramos[i] === tramo || tramos[i].startsWith('{'))
      )
    })
  const comoSeHace =
    'Un sitio nuevo de la base: si es de una persona va en el `loDe` de su carpeta, y se borra con su cuenta; si no, en SE_QUEDA'
  // The equality works both ways: an unclassified path fails, and so does an entry in SE_QUEDA
  // that has left the rules or that loDe already covers.
  expect(rutas.filter(ruta => !esDeAlguien(ruta)).sort(), comoSeHace).toEqual(Object.keys(SE_QUEDA).sort())
})

test('de quien borra su cuenta no queda nada, aunque su copia estuviera por subirse', async () => {
  const amistad = { estado: 'aceptada', nombre: '', usuario: '', cuando: 1 }
  // Only documents that must vanish completely belong in here, because its keys become the list
  // checked afterwards. Those that must survive without ana are seeded separately below.
  const suyo = {
    'usuarios/ana/privado/contacto': { whatsapp: '0412' },
    'usuarios/ana/bloqueados/cain': { cuando: 1 },
    'usuarios/ana/amigos/eva': amistad,
    'notas/n1': { uid: 'ana', texto: 'Gracias', momento: 1 },
    'actividad/ana_plan': { uid: 'ana', comentarios: 1, cuando: 1 },
    'actividad/ana_plan/comentarios/c1': { uid: 'eva', texto: 'Amén', cuando: 1 },
    'comunidad/oracion/miembros/ana': { nombre: 'ana' },
  }
  // The alarm ana created has to go whole, with eva's answer under it; the one eva created stays,
  // without ana among its guests or names.
  const alarma = { creador: 'ana', invitados: ['eva'], nombres: { ana: 'Ana', eva: 'Eva' } }
  const ajena = { creador: 'eva', invitados: ['ana', 'leo'], nombres: { ana: 'Ana', eva: 'Eva' } }
  // SUYAAAAA has ana as its only member, so it must disappear when she leaves, unlike DELASDOS,
  // where eva remains.
  Object.assign(suyo, {
    'alarmasCompartidas/deAna': alarma,
    'alarmasCompartidas/deAna/personas/eva': { estado: 'aceptada' },
    'alarmasCompartidas/deEva/personas/ana': { estado: 'aceptada' },
    'celulas/c1/animo/ana': { semana: '2026-W10', valor: 1 },
    'discipulados/d1': { mentor: 'eva', discipulo: 'ana', personas: ['eva', 'ana'] },
    'retos/r1/marcas/ana': { nombre: 'Ana', dias: [1] },
    'familias/SUYAAAAA': { miembros: ['ana'] },
  })
  // Names and zones are keyed by the same uids as the members, so grupo('eva') is exactly what
  // DELASDOS should look like once ana has left.
  const grupo = (...miembros: string[]) => ({
    miembros,
    nombres: Object.fromEntries(miembros.map(uid => [uid, uid])),
    zonas: Object.fromEntries(miembros.map(uid => [uid, 'UTC'])),
  })
  // The anonymous petition carries no uid; only the owner document with the same id ties it to
  // ana, and both have to go.
  Object.assign(suyo, {
    'peticiones/p1': { com: 'oracion', anonima: true, texto: 'Por mi casa', oraron: {} },
    'peticionesDuenos/p1': { uid: 'ana' },
  })
  const { como, leer } = await conBase({
    ...conPerfil('ana', 'eva'),
    'alarmasCompartidas/deEva': ajena,
    'celulas/c1': { ...grupo('ana', 'eva'), lider: 'ana' },
    'familias/DELASDOS': grupo('eva', 'ana'),
    'retos/r1': { titulo: 'Orar' },
    'eventos/e1': { van: { ana: 'Ana', eva: 'Eva' } },
    ...suyo,
    'usuarios/eva/amigos/ana': amistad,
    'notas/n2': { uid: 'eva', texto: 'Amén', momento: 1 },
  })
  // Returns the paths that still exist, in the order given, so the result can be compared directly
  // with a list.
  const quedan = async (...rutas: string[]) => {
    const hay = await Promise.all(rutas.map(leer))
    return rutas.filter((_, i) => hay[i])
  }
  const todo = [...Object.keys(suyo), 'usuarios/ana', 'handles/ana']
  // Proves that everything was there before deleting; otherwise a mistyped seed path would pass as
  // deleted.
  expect(await quedan(...todo)).toEqual(todo)

  await como('ana', () => borrarCuenta('ana', 'ana'))
  // Eva's note is the control: it shares a collection with ana's and must be the only path left.
  expect(await quedan(...todo, 'usuarios/ana/respaldo/rutina', 'notas/n2')).toEqual(['notas/n2'])
  // The friendship was stored on both sides, so eva's copy must go too.
  expect(await como('eva', () => listarAmigos('eva'))).toEqual([])
  expect(await leer('alarmasCompartidas/deEva')).toEqual({
    ...ajena,
    invitados: ['leo'],
    nombres: { eva: 'Eva' },
  })
  // Ana led this cell, so besides losing her as a member it ends up with an empty leader. The
  // match is partial and leaves zonas unchecked, while the family below is compared whole.
  expect(await leer('celulas/c1')).toMatchObject({ miembros: ['eva'], nombres: { eva: 'eva' }, lider: '' })
  expect(await leer('familias/DELASDOS')).toEqual(grupo('eva'))
  expect(await leer('eventos/e1')).toEqual({ van: { eva: 'Eva' } })
})
