import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_5: ModuloEscrito = {
  titulo: 'Cuando caes',
  emoji: '🐑',
  versiculoClave: 'Salmos 37:24',
  lecciones: [
    { id: '5.1', titulo: 'Otra vez lo mismo', versiculos: ['Romanos 7:19', 'Proverbios 24:16 ;1'] },
    { id: '5.2', titulo: 'Lo que pesa por callado', versiculos: ['Salmos 32:3', 'Salmos 32:5 .2'] },
    { id: '5.3', titulo: 'Sin la cuenta', versiculos: ['1 Juan 1:9', 'Salmos 103:12'] },
    { id: '5.4', titulo: 'Devolver lo que se pueda', versiculos: ['Lucas 19:5', 'Lucas 19:8'] },
    { id: '5.5', titulo: '¿Nadie te ha condenado?', versiculos: ['Juan 8:10', 'Juan 8:11'] },
  ],
}
