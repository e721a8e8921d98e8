import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_11: ModuloEscrito = {
  titulo: 'La persona de al lado',
  emoji: '🤝',
  versiculoClave: 'Miqueas 6:8',
  lecciones: [
    { id: '11.1', titulo: 'Siete días sin hablar', versiculos: ['Job 2:13', 'Romanos 12:15'] },
    { id: '11.2', titulo: 'Un niño en tierra ajena', versiculos: ['Mateo 2:14', 'Levítico 19:34'] },
    { id: '11.3', titulo: 'Alguien que te cae mal', versiculos: ['Mateo 5:44', 'Mateo 5:45 :2'] },
    { id: '11.4', titulo: 'Hablar por quien no puede', versiculos: ['Proverbios 31:8', 'Ester 4:14 .2'] },
    { id: '11.5', titulo: '¿Quién fue el prójimo?', versiculos: ['Lucas 10:34', 'Lucas 10:36'] },
  ],
}
