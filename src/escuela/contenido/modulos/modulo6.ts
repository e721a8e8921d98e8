import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_6: ModuloEscrito = {
  titulo: 'Dudas y miedos',
  emoji: '🌙',
  versiculoClave: 'Salmos 56:3',
  lecciones: [
    { id: '6.1', titulo: 'Creo, ayúdame', versiculos: ['Marcos 9:24', 'Lucas 17:5'] },
    { id: '6.2', titulo: 'Tomás siguió ahí', versiculos: ['Juan 20:25 .2', 'Juan 20:26 .1'] },
    { id: '6.3', titulo: 'No sé qué hacer', versiculos: ['2 Crónicas 20:12 :2-', 'Proverbios 15:22'] },
    { id: '6.4', titulo: 'Si te desearon un mal', versiculos: ['Proverbios 26:2', 'Romanos 8:39'] },
    { id: '6.5', titulo: 'A las tres de la mañana', versiculos: ['Salmos 4:8', 'Mateo 6:34'] },
    { id: '6.6', titulo: '¿Por qué dudaste?', versiculos: ['Mateo 14:30', 'Mateo 14:31'] },
  ],
}
