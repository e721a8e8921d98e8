/*
 * Checks how the state of the room moves from phase to phase when the person acts (fases.ts) or
 * news arrives (noticias.ts). Those functions take one state and return the next, so a case chains
 * a few calls from llegar, mirando or dentro and compares the result, without going through the
 * store. The tables work out their states while the module loads, so the clock and the helpers
 * they use have to be set above them. Expected objects name just the fields that matter to the
 * case.
 */
import { expect, test, vi } from 'vitest'
import type { EntradaSala, FichaSala, PersonaEnSala } from '../tipos.ts'
import { alLlegar, type EnSala, meQuitaron } from './estado.ts'
import * as fases from './fases.ts'
import { darmePorSacado, llegoFicha, llegoGente, sinAbrir, yaDentro } from './noticias.ts'

const HORA = 3_600_000
// La reunión se abre ahora, y a la gente se la ve entrar después.
vi.setSystemTime(0)

/**
 * With the clock at 0, desde is 0 by default, below the entro of 5 that people get; the case of a
 * reopened meeting passes a desde of 6 instead.
 */
const ficha = (cambios: Partial<FichaSala> = {}): FichaSala => ({
  canal: 'madrugada',
  nombre: 'Devocional',
  anfitrion: 'ana',
  abierta: true,
  desde: Date.now(),
  tipo: 'devocional',
  micLibre: true,
  ...cambios,
})
const persona = (uid: string, entro = 5, mas: Partial<PersonaEnSala> = {}): PersonaEnSala => ({
  uid,
  nombre: uid,
  usuario: uid,
  entro,
  mano: false,
  palabra: false,
  ...mas,
})
const entrada: EntradaSala = { habla: true, esAnfitrion: false, micLibre: true, microfono: true, entro: 5 }
const moderadora = persona('mar', 5, { modera: 'mod' })

type Permiso = 'sala' | 'terminar'
/**
 * Without a nombre a closed room is watched rather than waited for, so the cases about opening
 * pass 'D'. Permissions are switched on over the derechos that alLlegar gives.
 */
const llegar = (nombre?: string, ...permisos: Permiso[]): EnSala => {
  const estado = alLlegar({
    canal: 'madrugada',
    nombre,
    quien: { uid: 'luz', nombre: 'Luz', usuario: 'luz' },
  })
  const derechos = Object.fromEntries(permisos.map(permiso => [permiso, true]))
  return { ...estado, derechos: { ...estado.derechos, ...derechos } }
}
/**
 * conVoz is not set, so empezar goes to mirando. The list that follows sets listaCargada, and its
 * moderator is what lets unirme go in.
 */
const mirando = (gente = [moderadora], deFicha = {}) =>
  llegoGente(fases.empezar(llegar('Devocional'), ficha(deFicha)), gente)
/**
 * The order is that of an entry: empezar, yaDentro with entro 5, then a list where luz also has 5.
 * That match sets enLista, without which a later list lacking luz would not count as a removal.
 */
const dentro = (deFicha = {}, estado = llegar()) =>
  llegoGente(yaDentro(fases.empezar(conVoz(estado), ficha(deFicha)), entrada), [moderadora, persona('luz')])

const conVoz = (estado: EnSala) => ({ ...estado, conVoz: true })
const cerrada = ficha({ abierta: false })
/**
 * Still marked abierta, but four hours old, which is enough for empezar to leave the room in
 * sin-abrir.
 */
const deAyer = ficha({ desde: Date.now() - 4 * HORA })

// sinAbrir adds no-se-abrio and passes the known ficha through llegoFicha again. With ana as
// anfitrion that ends in mirar, which empties the avisos; with luz, the warning plus being the
// host means the opening did work, so it ends in entrar.
test.each<[string, EnSala, Partial<EnSala>]>([
  ['sin ficha se espera a que la abran', fases.empezar(conVoz(llegar('D')), null), { fase: 'sin-abrir' }],
  ['cerrada, también', fases.empezar(conVoz(llegar('D')), cerrada), { fase: 'sin-abrir' }],
  ['abierta hace cuatro horas, también', fases.empezar(conVoz(llegar('D')), deAyer), { fase: 'sin-abrir' }],
  ['quien no la abriría la mira aunque esté cerrada', fases.empezar(llegar(), cerrada), { fase: 'mirando' }],
  ['con voz se entra en la llamada', fases.empezar(conVoz(llegar('D')), ficha()), { fase: 'entrando' }],
  [
    'en cuanto la abren, se mira',
    llegoFicha(fases.empezar(conVoz(llegar('D')), null), ficha()),
    { fase: 'mirando' },
  ],
  [
    'quien la está abriendo no pasa por mirarla',
    llegoFicha(fases.abrir(fases.empezar(conVoz(llegar('D', 'sala')), null)), ficha()),
    { fase: 'sin-abrir', abriendo: true },
  ],
  [
    'si no se pudo abrir, se dice',
    sinAbrir(fases.abrir(fases.empezar(conVoz(llegar('D', 'sala')), null))),
    { fase: 'sin-abrir', abriendo: false, avisos: ['no-se-abrio'] },
  ],
  [
    'si otro la abrió mientras fallaba, se mira',
    sinAbrir(llegoFicha(fases.abrir(fases.empezar(conVoz(llegar('D', 'sala')), null)), ficha())),
    { fase: 'mirando', avisos: [] },
  ],
  [
    'si es la mía, y sólo se perdió la respuesta, se entra',
    sinAbrir(llegoFicha(fases.abrir(fases.empezar(llegar('D', 'sala'), null)), ficha({ anfitrion: 'luz' }))),
    { fase: 'entrando', abriendo: false },
  ],
  ['sin permiso no se abre', fases.abrir(fases.empezar(conVoz(llegar('D')), null)), { abriendo: false }],
])('al llegar: %s', (_caso, queda, esperado) => expect(queda).toMatchObject(esperado))

// unirme asks in order: must it be opened, can the person start it or is a moderator in, is the
// list loaded. A loaded list with just eva gives falta-moderador; an unloaded one sets conVoz, so
// that joining can be tried again once the list comes.
test.each<[string, EnSala, Partial<EnSala>]>([
  ['con un moderador dentro se entra', fases.unirme(mirando()), { fase: 'entrando' }],
  [
    'sin ninguno se espera',
    fases.unirme(mirando([persona('eva')])),
    { fase: 'mirando', avisos: ['falta-moderador'] },
  ],
  [
    'y en cuanto entra uno, se dice que ya se puede',
    llegoGente(fases.unirme(mirando([persona('eva')])), [moderadora]),
    { fase: 'mirando', avisos: ['ya-hay-moderador'] },
  ],
  [
    'mientras no se sabe quién hay, no se entra en una llamada vacía',
    fases.unirme(fases.empezar(llegar('Devocional'), ficha())),
    { fase: 'mirando', conVoz: true },
  ],
  ['quien la abrió puede empezar', fases.unirme(mirando([], { anfitrion: 'luz' })), { fase: 'entrando' }],
  [
    'la que terminó mientras se miraba hay que abrirla',
    fases.unirme(llegoFicha(mirando(), cerrada)),
    { fase: 'sin-abrir' },
  ],
  ['dentro ya no se entra otra vez', fases.unirme(dentro()), { fase: 'dentro' }],
])('al unirse: %s', (_caso, queda, esperado) => expect(queda).toMatchObject(esperado))

const sinMi = [moderadora]
/**
 * The same uid with entro 6, against the 5 in entrada, means a later entry from another screen.
 */
const conOtraMia = [moderadora, persona('luz', 6)]

// Going missing from the list drops llamada and habla at once but leaves the phase at dentro;
// darmePorSacado picks the reason afterwards. A closed ficha gives termino, even for the host; a
// desde of 6 above the entro of 5 means it was reopened, so it enters again; otherwise it is
// te-sacaron. A list with entro 6 can still correct that last reason, because salir keeps entrada.
test.each<[string, EnSala, Partial<EnSala>]>([
  ['se cierra', llegoFicha(dentro(), cerrada), { fase: 'fuera', salida: 'termino' }],
  [
    'se cierra, y quien la abrió sigue',
    llegoFicha(dentro({ anfitrion: 'luz' }), ficha({ anfitrion: 'luz', abierta: false })),
    { fase: 'dentro' },
  ],
  [
    'se cierra un grupo, que tiene su propia vuelta',
    llegoFicha(dentro({ tipo: 'subgrupo' }), ficha({ tipo: 'subgrupo', abierta: false })),
    { fase: 'dentro' },
  ],
  ['se cierra para quien mira', llegoFicha(mirando(), cerrada), { fase: 'mirando', avisos: ['termino'] }],
  ['la abren otra vez', llegoFicha(llegoFicha(mirando(), cerrada), ficha()), { fase: 'mirando', avisos: [] }],
  [
    'la cierra uno mismo',
    llegoFicha(fases.finalizar(dentro({}, llegar('D', 'terminar'))), cerrada),
    { fase: 'dentro', terminando: true },
  ],
  [
    'me borran: la voz se deja ya',
    llegoGente(dentro(), sinMi),
    { fase: 'dentro', llamada: undefined, habla: false },
  ],
  [
    'y no vuelvo a salir',
    darmePorSacado(llegoGente(dentro(), sinMi)),
    { fase: 'fuera', salida: 'te-sacaron' },
  ],
  [
    'y es que se cerró, aunque la abriera yo',
    darmePorSacado(
      llegoFicha(
        llegoGente(dentro({ anfitrion: 'luz' }), sinMi),
        ficha({ anfitrion: 'luz', abierta: false }),
      ),
    ),
    { fase: 'fuera', salida: 'termino' },
  ],
  [
    'y es que la abrieron otra vez con gente dentro: se vuelve solo',
    darmePorSacado(llegoFicha(llegoGente(dentro(), sinMi), ficha({ desde: 6 }))),
    { fase: 'entrando', avisos: [] },
  ],
  [
    'y es que entré desde otra pantalla',
    llegoGente(llegoGente(dentro(), sinMi), conOtraMia),
    { fase: 'fuera', salida: 'otra-pantalla' },
  ],
  [
    'y era otra pantalla, que tardó en entrar',
    llegoGente(darmePorSacado(llegoGente(dentro(), sinMi)), conOtraMia),
    { fase: 'fuera', salida: 'otra-pantalla' },
  ],
  [
    'entré desde otra pantalla, sin hueco',
    llegoGente(dentro(), conOtraMia),
    { fase: 'fuera', salida: 'otra-pantalla' },
  ],
])('en la sala: %s', (_caso, queda, esperado) => expect(queda).toMatchObject(esperado))

test('al volver a entrar, una lista atrasada con mi ficha de antes no dice que esté en otra pantalla ni que falte', () => {
  const deVuelta = fases.volverAEntrar(fases.cortarse(dentro()))
  // The old 5 is neither equal to the new 8 nor above it, so enLista stays false and the next list
  // without luz is not taken as a removal.
  const otraVez = yaDentro(llegoGente(deVuelta, [moderadora, persona('luz')]), { ...entrada, entro: 8 })
  expect(llegoGente(otraVez, sinMi)).toMatchObject({ fase: 'dentro', llamada: otraVez.llamada })
})

test('a quien ya salía en la lista al acabar de entrar también se le puede quitar', () => {
  // The list with luz comes before yaDentro, which has to look for luz itself: an identical list
  // later would return early and leave enLista unset.
  const conMigo = llegoGente(fases.unirme(mirando()), [moderadora, persona('luz')])
  expect(meQuitaron(llegoGente(yaDentro(conMigo, entrada), sinMi))).toBe(true)
})

test('una lista igual no cambia nada, y otro orden sí', () => {
  const estado = dentro()
  // toBe asks for the very same object. Lists are compared as JSON text, where order counts, so
  // the swapped one below is taken as new.
  expect(llegoGente(estado, [moderadora, persona('luz')])).toBe(estado)
  expect(llegoGente(estado, [persona('luz'), moderadora]).gente[0].uid).toBe('luz')
})

test('lo que el motor contesta tarde no da voz a quien mira', () => {
  // quedarMirando has already left dentro, the one phase in which ponerHabla changes anything.
  expect(fases.ponerHabla(fases.quedarMirando(dentro()), true).habla).toBe(false)
})
