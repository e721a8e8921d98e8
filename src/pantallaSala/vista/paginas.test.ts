/*
 * Runs the two pure functions behind the room's pages from tables, one fed with moments and the
 * other with finger movements, with no store or rendering involved.
 */
import { expect, test } from 'vitest'
import { alArrastrar, alPasar, type Momento, type Pagina } from './paginas.ts'

test.each<[string, Pagina, Momento | undefined, Momento, string]>([
  ['al abrir la sala se está en el chat', 'chat', undefined, 'nada', 'chat'],
  ['al abrirla leído ya el día, también', 'chat', undefined, 'ya-se-leyo', 'chat'],
  ['lo que se empieza a leer se abre solo', 'chat', 'nada', 'se-lee', 'en grande'],
  ['a quien dirige desde «Control» no', 'sala', 'nada', 'se-lee', 'sala'],
  ['salvo que le toque leer', 'sala', 'se-lee', 'leo-3', 'en grande'],
  ['y cuando acaba su trozo vuelve a lo suyo', 'sala', 'leo-3', 'se-lee', 'sala'],
  ['lo que se enseña a todos se ve desde cualquier página', 'sala', 'nada', 'se-ensena-pasaje', 'en grande'],
  ['quitada la lectura, lo que queda del día está en «Hoy»', 'chat', 'acabo', 'ya-se-leyo', 'hoy'],
])('%s', (_caso, pagina, antes, momento, seVe) => {
  // Only an earlier 'leo-…' moment counts as having been large, so the row from 'leo-3' to
  // 'se-lee' starts large and must drop back to 'sala'.
  const vista = alPasar({ pagina, enGrande: antes?.startsWith('leo') ?? false, momento: antes }, momento)
  expect(vista.enGrande ? 'en grande' : vista.pagina).toBe(seVe)
})

test('lo que se minimizó sigue así mientras no pase otra cosa', () => {
  const minimizada = { pagina: 'chat', enGrande: false, momento: 'se-lee' } as const
  expect(alPasar(minimizada, 'se-lee').enGrande).toBe(false)
})

// 70 px across is enough and 69 is not. The sideways move must also reach 1.5 times the vertical
// one: 90 against 60 just passes, 90 against 61 would need 91.5.
test.each<[string, Pagina, number, number, Pagina]>([
  ['hacia la izquierda, la siguiente', 'chat', -70, 10, 'hoy'],
  ['hacia la derecha, la anterior', 'sala', 90, -60, 'hoy'],
  ['un dedo corto no pasa página', 'chat', -69, 0, 'chat'],
  ['uno que sube, tampoco', 'chat', -90, 61, 'chat'],
  ['después de la última no hay más', 'sala', -200, 0, 'sala'],
  ['ni antes de la primera', 'chat', 200, 0, 'chat'],
])('%s', (_caso, pagina, dx, dy, seVe) => expect(alArrastrar(pagina, dx, dy)).toBe(seVe))
