import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_3: ModuloEscrito = {
  titulo: 'Hablar con Dios',
  emoji: '🙏',
  versiculoClave: 'Salmos 145:18',
  lecciones: [
    { id: '3.1', titulo: 'Una sola frase', versiculos: ['Lucas 18:13', 'Mateo 6:8 ;2'] },
    { id: '3.2', titulo: 'El padre que corre', versiculos: ['Mateo 6:9 :2', 'Lucas 15:20 .2'] },
    { id: '3.3', titulo: 'Un rato y un rincón', versiculos: ['Marcos 1:35', 'Mateo 6:6 ;1'] },
    { id: '3.4', titulo: 'Cuando no salen palabras', versiculos: ['Romanos 8:26', '1 Samuel 1:13'] },
    { id: '3.5', titulo: '¿Qué quieres que te haga?', versiculos: ['Marcos 10:51', 'Mateo 6:11'] },
  ],
}
