/*
 * Takes what APARTE gathers through a full round trip: each feature saves something, it is
 * exported as file text, storage is wiped and the file is restored under another uid. A second
 * test restores malformed values and expects empty but well-formed results.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { marcarDiaPlanCorto } from '../../bibliaApp/planesCortos/planes.ts'
import { guardarResaltes } from '../../devocional/resaltes.ts'
import { marcarLeida } from '../../documento/devocionalLeido.ts'
import { datosIniciales } from '../../documento/documento.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { leerArchivoDeDatos, textoDeArchivo } from '../../rutina/datos/misDatos.ts'
import { alternarFavorita } from '../../shell/compartir/favoritas.ts'
import { guardarTallerMio, leerTallerMio } from '../../taller/cuaderno/cuaderno.ts'
import { APARTE } from './aparte.ts'

vi.mock('../../salas/enSala/estado.ts', () => ({ usarEnSala: vi.fn() }))
afterEach(() => localStorage.clear())

test('lo que se guarda fuera del documento vuelve en otro teléfono y con otra cuenta', async () => {
  usarCuenta.setState({ uid: 'ana' }, true)
  alternarFavorita('Bástate mi gracia.')
  marcarLeida(2_027_004, '*')
  guardarResaltes({ '4.2': 'oro' })
  marcarDiaPlanCorto('paz', 1)
  guardarTallerMio('ana', { ...leerTallerMio('ana'), llevo: 'Escuchar más.' })
  const llevado = APARTE.leer()
  const texto = textoDeArchivo(datosIniciales(), APARTE)

  // Without this wipe, values left from before could satisfy the comparison even if poner wrote
  // nothing.
  localStorage.clear()
  usarCuenta.setState({ uid: 'otra' }, true)
  const leido = await leerArchivoDeDatos(new File([texto], 'datos.json'))
  // The extra data travels beside the document, not inside it, so it must not leak into datos.
  expect(leido?.datos).not.toHaveProperty('aparte')
  APARTE.poner(leido!.aparte!)
  expect(APARTE.leer()).toEqual(llevado)
  expect(leerTallerMio('otra').llevo).toBe('Escuchar más.')
})

test('lo que no se entiende de un archivo no rompe nada', () => {
  // Each entry is wrong in its own way; paz keeps its key but gets an empty record.
  const roto = {
    frases: [null, {}],
    devocionales: 'x',
    resaltes: [1],
    planesCortos: { paz: null },
    taller: 3,
  }
  APARTE.poner(roto)
  expect(APARTE.leer()).toEqual({
    frases: [],
    devocionales: {},
    resaltes: {},
    planesCortos: { paz: { inicio: '', leidos: [] } },
    taller: undefined,
  })
})
