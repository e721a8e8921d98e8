import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_8: ModuloEscrito = {
  titulo: 'Trabajo y dinero',
  emoji: '🔨',
  versiculoClave: 'Salmos 90:17',
  lecciones: [
    { id: '8.1', titulo: 'Lo que nadie revisa', versiculos: ['Colosenses 3:23', 'Proverbios 11:1'] },
    { id: '8.2', titulo: 'También el burro descansa', versiculos: ['Deuteronomio 5:14 :2', 'Marcos 2:27'] },
    { id: '8.3', titulo: 'La viuda y los vecinos', versiculos: ['2 Reyes 4:2', '2 Reyes 4:3'] },
    { id: '8.4', titulo: 'Un puño lleno', versiculos: ['Proverbios 30:8 .2', 'Eclesiastés 4:6'] },
    { id: '8.5', titulo: '¿Cuántos panes tienes?', versiculos: ['Marcos 6:38', '2 Corintios 9:7'] },
  ],
}
