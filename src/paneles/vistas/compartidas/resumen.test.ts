/*
 * Checks the counts, the grouping and the chat text of resumen.ts on two alarms made by the same
 * creator. The fixtures go through alarmaDeDoc and personaDeDoc, so the records have the shape the
 * real readers give them.
 */
import { expect, test } from 'vitest'
import { alarmaDeDoc, personaDeDoc } from '../../../personas/compartidas/registros.ts'
import { cuentasDe, grupoDe, textoDeCompartidas } from './resumen.ts'

const HOY = '2027-01-05'
const persona = (uid: string, estado: string, dias = {}) => personaDeDoc(uid, { nombre: uid, estado, dias })
const alarma = (id: string, datos: object) =>
  alarmaDeDoc(id, { creador: 'marta', nombre: 'marta', titulo: id, dias: [], hora: '05:00', ...datos })

/**
 * Covers each group at once: marta and rosa accepted, leo left, and eva is invited but has no
 * record and an empty name. Rosa's completed day is yesterday, so today she only counts as rung.
 */
const ORAR = {
  a: alarma('Orar', { invitados: ['rosa', 'leo', 'eva'], nombres: { eva: '' }, activa: true }),
  personas: [
    persona('marta', 'aceptada', { [HOY]: { cumplido: 1, sono: 1 } }),
    persona('rosa', 'aceptada', { '2027-01-04': { cumplido: 1 }, [HOY]: { sono: 1 } }),
    persona('leo', 'salio', { [HOY]: { cumplido: 1 } }),
  ],
}
const LEER = {
  a: alarma('Leer', { invitados: ['rosa'], activa: false }),
  personas: [persona('rosa', 'aceptada')],
}

test('una persona en dos alarmas es una, y quien no contestó sigue esperando aunque no conste su nombre', () => {
  // Rosa accepted in both alarms but is one person, so dentro is 2. The two completions today are
  // marta's and leo's: his still counts although he left.
  expect(cuentasDe([ORAR, LEER], HOY)).toEqual({
    creadas: 2,
    activas: 1,
    creadores: 1,
    dentro: 2,
    cumplidasHoy: 2,
  })
  const { dentro, fuera, sinResponder } = grupoDe(ORAR)
  expect([dentro, fuera].map(personas => personas.map(({ uid }) => uid))).toEqual([
    ['marta', 'rosa'],
    ['leo'],
  ])
  // The empty name for eva must fall through to the generic one, which is why the code uses || and
  // not ??.
  expect(sinResponder).toEqual([{ uid: 'eva', nombre: 'Hermano' }])
})

test('el mensaje dice quién está dentro de cada una', () => {
  // Emptying the people of the second alarm forces the line for an alarm nobody has accepted. The
  // fixtures write names in lower case and the text expects capitals, so that change happens while
  // the records are read, not in textoDeCompartidas.
  const texto = textoDeCompartidas([ORAR, { ...LEER, personas: [] }], HOY)
  expect(texto).toContain('*Orar* — de Marta · ')
  expect(texto).toContain('\n   Dentro: Marta, Rosa\n')
  expect(texto).toContain('\n   Dentro: nadie aún')
})
