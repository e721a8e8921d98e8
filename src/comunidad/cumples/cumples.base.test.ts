/*
 * Exercises birthdays, greetings and the directory against the database that conBase prepares,
 * with como running each call as a given user. The tests look at what ends up stored and also at
 * who is refused, so they cover the access rules along with the functions. Data is sown directly
 * when a case needs a state that the functions would not produce by themselves.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { cumplenEl } from './cumples.ts'
import { guardarDirectorio, ponerCumple, quitarCumple, telefonoEnDirectorio, traerNuevosDe } from './datos.ts'
import { apartarBendicion } from './felicitacion.ts'

const CUMPLES = 'comunidad/voz/lectura/cumpleanos'
const miembro = { nombre: '', usuario: '', desde: 1 }
/**
 * The roles the tests rely on: ana and eva are members, marta moderates, and leo has a profile but
 * no membership.
 */
const { como, leer, sembrar } = await conBase({
  ...conPerfil('ana', 'eva', 'marta', 'leo'),
  'moderadores/marta': { dueno: true },
  'comunidad/voz/miembros/ana': miembro,
  'comunidad/voz/miembros/eva': miembro,
})

test('dos hermanos que la felicitan a la vez no le mandan lo mismo, y cada uno sigue con la suya', async () => {
  const felicitar = (quien: string, numero: number) =>
    como(quien, () => apartarBendicion('luisa-2026', numero))
  const enviadas = await Promise.all([felicitar('ana', 7), felicitar('eva', 7)])
  // Both ask for 7, and which one gets it depends on who arrives first, so the numbers are
  // compared sorted. toSorted returns a copy, which keeps enviadas[0] as ana's for the checks that
  // follow.
  expect(enviadas.toSorted()).toEqual([7, 8])
  expect(await felicitar('ana', enviadas[0])).toBe(enviadas[0])
  expect(await leer('felicitaciones/luisa-2026')).toEqual({
    usados: expect.arrayContaining([7, 8]),
    porQuien: { ana: enviadas[0], eva: enviadas[1] },
  })
})

test('al quitar un cumpleaños queda lo demás, también lo que otro escribió entretanto', async () => {
  const luisa = { nombre: 'Luisa', dia: 9, mes: 3 }
  // Deliberately irregular, with its day as text, no month and an extra field: removing someone
  // else must leave it as it was.
  const otra = { nombre: 'Escrita a mano', dia: '3', color: 'azul' }
  await sembrar({ [CUMPLES]: { lista: [luisa, otra, { ...luisa, emoji: '🌷' }], actualizado: 1 } })
  await como('ana', () => ponerCumple(' Tomás Gil', 4, 5))

  await como('marta', () => quitarCumple(luisa))
  // Both entries for Luisa go, also the one with an emoji, as name, day and month are the same.
  expect(await leer(CUMPLES)).toMatchObject({ lista: [otra] })
  expect(await leer('comunidad/voz/cumplesNuevos/tomas-gil')).toMatchObject({ dia: 4, por: 'ana' })
  await como('marta', () => quitarCumple({ nombre: ' Tomás Gil', dia: 4, mes: 5 }))
  expect(await leer('comunidad/voz/cumplesNuevos/tomas-gil')).toBeFalsy()
})

test('el que añadió un hermano se felicita ese día, y de los demás no se trae ninguno', async () => {
  await como('ana', () => ponerCumple('Rut', 28, 2))
  await como('ana', () => ponerCumple('Noé', 29, 2))
  await como('ana', () => ponerCumple('Iris', 28, 3))
  const losDel = async (anio: number, dia: number) => {
    // Months count from 0 in Date, so 1 is February.
    const fecha = new Date(anio, 1, dia)
    const nuevos = await como('eva', () => traerNuevosDe(fecha))
    return cumplenEl(nuevos, fecha).map(({ nombre }) => nombre)
  }
  // 2027 has no 29 February, so Noé is celebrated on the 28th along with Rut. In 2028, a leap
  // year, each has their own day.
  expect((await losDel(2027, 28)).sort()).toEqual(['Noé', 'Rut'])
  expect([await losDel(2028, 28), await losDel(2028, 29)]).toEqual([['Rut'], ['Noé']])
})

test('quien cumple corrige el día que otro dijo de ella, y entonces vale el suyo', async () => {
  const solicitud = (nombre: string, estado: string) => ({ nombre, estado })
  // Two accounts claim the same name, but only eva's request is approved. That is why luz is
  // refused below and eva may replace what ana wrote.
  await sembrar({
    'comunidad/voz/solicitudes/eva': solicitud('Eva Ríos', 'aprobada'),
    'comunidad/voz/solicitudes/luz': solicitud('Eva Ríos', 'pendiente'),
    'comunidad/voz/miembros/luz': miembro,
  })
  await como('ana', () => ponerCumple('Eva Ríos', 1, 1))
  await expect(como('luz', () => ponerCumple('Eva Ríos', 2, 1))).rejects.toThrow()
  await como('eva', () => ponerCumple('Eva Ríos', 3, 1))
  // Once eva has set her own day, not even ana, who wrote it first, can change it back.
  await expect(como('ana', () => ponerCumple('Eva Ríos', 1, 1))).rejects.toThrow()
  expect(await leer('comunidad/voz/cumplesNuevos/eva-rios')).toMatchObject({ dia: 3, por: 'eva' })
  // De otra persona, no.
  await como('ana', () => ponerCumple('Iván', 1, 1))
  await expect(como('eva', () => ponerCumple('Iván', 2, 1))).rejects.toThrow()
})

test('cada uno pone diez; después aún los corrige, y quien modera pone más', async () => {
  // Fills someone's quota directly: ten records signed by that person.
  const lleva = (quien: string) =>
    Object.fromEntries(
      Array.from({ length: 10 }, (_, n) => [
        `comunidad/voz/cumplesNuevos/${quien}-${n}`,
        { nombre: `${quien} ${n}`, dia: 1, mes: 1, por: quien, en: 1 },
      ]),
    )
  await sembrar({ ...lleva('noe'), ...lleva('marta'), 'comunidad/voz/miembros/noe': miembro })
  await expect(como('noe', () => ponerCumple('Otro', 1, 1))).rejects.toThrow('no-caben')
  // Accepted with the quota full because it lands on the existing record noe-3 and adds no
  // eleventh.
  await como('noe', () => ponerCumple('Noe 3', 5, 1))
  await como('marta', () => ponerCumple('Otro', 1, 1))
})

test('el directorio lo pone quien lleva la comunidad, y lo leen los suyos', async () => {
  const gente = [{ nombre: 'Eva Montoya', ciudad: 'Medellín', telefono: '+573001234567' }]
  // Being a member is enough to read the directory but not to write it; leo, who is not one,
  // cannot even read it.
  await expect(como('ana', () => guardarDirectorio(gente))).rejects.toThrow()
  await como('marta', () => guardarDirectorio(gente))
  expect(await como('ana', () => telefonoEnDirectorio('Eva Montoya'))).toBe('+573001234567')
  await expect(como('leo', () => telefonoEnDirectorio('Eva Montoya'))).rejects.toThrow()
})
