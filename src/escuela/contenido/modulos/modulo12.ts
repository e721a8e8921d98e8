import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_12: ModuloEscrito = {
  titulo: 'Seguir caminando',
  emoji: '🌅',
  versiculoClave: 'Salmos 121:8',
  lecciones: [
    { id: '12.1', titulo: 'Crece mientras duermes', versiculos: ['Marcos 4:27', 'Filipenses 1:6'] },
    { id: '12.2', titulo: 'Días de caminar', versiculos: ['Isaías 40:31', 'Gálatas 6:9'] },
    { id: '12.3', titulo: 'Un lugar preparado', versiculos: ['Juan 14:2', 'Salmos 23:4 :1'] },
    { id: '12.4', titulo: 'La abuela Loida', versiculos: ['2 Timoteo 1:5', 'Marcos 5:19'] },
    { id: '12.5', titulo: '¿Me amas?', versiculos: ['Juan 21:12 .1', 'Juan 21:17 .1'] },
  ],
}
