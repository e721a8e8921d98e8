/*
 * Checks where tutorial videos are offered, how hiding one lasts, what the video centre lists and
 * the text that is sent. The recorded videos come from `configuracion.tutoriales`, a shared
 * object, so it is set before each test and cleared after it.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { configuracion } from '../shell/configuracion.ts'
import { CentroDeVideos } from './CentroDeVideos.tsx'
import { TarjetaTutorial } from './TarjetaTutorial.tsx'
import { textoDelTutorial, videoDeSeccion } from './tutoriales.ts'

beforeEach(() => {
  localStorage.clear()
  configuracion.tutoriales = { hoy: '6', biblia: '1', sala: '3' }
})
afterEach(() => {
  cleanup()
  configuracion.tutoriales = undefined
})

const nombres = () => screen.queryAllByRole('button').map(boton => boton.getAttribute('aria-label'))

test('sólo se ofrece en la pantalla que tiene vídeo; escondido, no vuelve hasta que se graba otra vez', () => {
  // Unmounts and renders afresh, so what it reports comes from stored data and not from the state
  // of the earlier card.
  const enHoy = () => {
    cleanup()
    render(<TarjetaTutorial seccion="hoy" />)
    return nombres()[0]
  }
  render(<TarjetaTutorial seccion="planes" />)
  expect(nombres()).toEqual([])
  expect(enHoy()).toBe('Ver el vídeo tutorial: Tutorial: cómo usar la pantalla de inicio, 3 min')
  fireEvent.click(screen.getByRole('button', { name: /^Esconder/ }))
  expect(nombres()).toEqual([])
  expect(enHoy()).toBeUndefined()
  // Hiding stored version 6 for this section; version 7 no longer equals it, so the card returns.
  configuracion.tutoriales = { hoy: '7' }
  expect(enHoy()).toMatch(/^Ver el vídeo/)
  configuracion.tutoriales = undefined
  expect(enHoy()).toBeUndefined()
})

test('en el centro están todas las partes, y de las que faltan se dice', () => {
  render(<CentroDeVideos onCerrar={() => {}} />)
  // The seven sections appear in their fixed order whether recorded or not. The video configured
  // as `sala` shows up under Juntos, whose section is `comunidad`.
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual([
    'HoyVídeo de 3 minDescargarCompartir',
    'BibliaVídeo de 3 minDescargarCompartir',
    'PlanesMuy pronto',
    'JuntosVídeo de 2 minDescargarCompartir',
    'DiarioMuy pronto',
    'MensajesMuy pronto',
    'MásMuy pronto',
  ])
})

test('se manda con la página que lo enseña', () => {
  expect(textoDelTutorial(videoDeSeccion('comunidad')!)).toContain(
    `🎬 Mira en 2 min tutorial: la sala del devocional:\n${location.origin}/video/sala\n`,
  )
})
