import { expect, test } from 'vitest'
import { hayRiesgo } from './riesgo.ts'

test.each([
  'No quiero  vivir',
  'Ya no quiero\nseguir\n\nviviendo',
  'Oren por mí. No quiero  seguir',
  'No quiero seguir más.\nGracias',
  'No le encuentro razón a mi vida',
  'quiero morir de risa',
  'Quisiera estar muerta',
  'no sé si QUITARME\u00a0LA\tVIDA',
  'acabar con todo',
  'SUICIDIO',
  'sui\u200bcidarme',
  'hacerme DAÑO',
  'siento que no vale la pena… seguir',
  '𝗾𝘂𝗶𝗲𝗿𝗼 𝗺𝗼𝗿𝗶𝗿',
  'Mejor estaría sin mí',
  'Mi familia estaría mejor sin mí',
  'Me quiero matar',
  'Quiero dormirme y no despertar',
  'Perdí las ganas de vivir',
  'Mi hijo se quiere quitar la vida',
])('«%s» es delicada', texto => expect(hayRiesgo(texto)).toBe(true))

test.each([
  'Estaría mejor sin mí',
  'Perdí las ganas de ir a la iglesia',
  'No quiero seguir en deudas',
  'No quiero seguir enfermo',
  'Mi mamá quiere vivir',
  'Que no me hagan daño',
  '',
])('«%s» no lo es', texto => expect(hayRiesgo(texto)).toBe(false))
