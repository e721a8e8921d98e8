import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_4: ModuloEscrito = {
  titulo: 'Cuando duele',
  emoji: '🕯️',
  versiculoClave: 'Salmos 34:18',
  lecciones: [
    { id: '4.1', titulo: 'Pan y sueño', versiculos: ['1 Reyes 19:5', '1 Reyes 19:7'] },
    { id: '4.2', titulo: 'Jesús lloró', versiculos: ['Juan 11:35', 'Salmos 56:8 :2-'] },
    { id: '4.3', titulo: 'Reclamarle a Dios', versiculos: ['Salmos 13:1 .2-', 'Salmos 88:18'] },
    { id: '4.4', titulo: '¿Qué hice para merecer esto?', versiculos: ['Juan 9:3', 'Job 42:7 :2-'] },
    { id: '4.5', titulo: 'Tres veces', versiculos: ['2 Corintios 12:8', '2 Corintios 12:9 .1'] },
    { id: '4.6', titulo: '¿Por qué lloras?', versiculos: ['Juan 20:15', 'Apocalipsis 21:4'] },
  ],
}
