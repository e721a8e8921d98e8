import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_2: ModuloEscrito = {
  titulo: 'Jesús, de cerca',
  emoji: '👣',
  versiculoClave: 'Marcos 10:45',
  lecciones: [
    { id: '2.1', titulo: 'Él también se cansó', versiculos: ['Juan 4:6 .2', 'Hebreos 2:18'] },
    { id: '2.2', titulo: 'Lo tocó primero', versiculos: ['Marcos 1:41', 'Mateo 9:12 :2'] },
    { id: '2.3', titulo: 'Perdónalos', versiculos: ['Lucas 23:34 .1', 'Romanos 5:8'] },
    { id: '2.4', titulo: 'No les creyeron', versiculos: ['Lucas 24:6 :1', 'Lucas 24:11'] },
    { id: '2.5', titulo: '¿Quién dices que soy?', versiculos: ['Mateo 16:15', 'Juan 14:9 ;1'] },
  ],
}
