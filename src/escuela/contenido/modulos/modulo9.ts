import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_9: ModuloEscrito = {
  titulo: 'La gente de tu casa',
  emoji: '🏠',
  versiculoClave: 'Romanos 12:18',
  lecciones: [
    { id: '9.1', titulo: 'El que no llamaron', versiculos: ['1 Samuel 16:11 .2', '1 Samuel 16:7 ;3'] },
    { id: '9.2', titulo: 'El enojo a la puerta', versiculos: ['Génesis 4:7 :1', 'Efesios 4:26'] },
    { id: '9.3', titulo: 'Quien te quiere espera', versiculos: ['Génesis 29:20', '1 Corintios 13:4-5'] },
    { id: '9.4', titulo: 'José y sus hermanos', versiculos: ['Génesis 50:19', 'Génesis 50:20'] },
    { id: '9.5', titulo: 'Perdonar y dormir lejos', versiculos: ['1 Samuel 26:21 .1', '1 Samuel 26:25 .2'] },
    { id: '9.6', titulo: '¿Dónde está tu hermano?', versiculos: ['Génesis 4:9', 'Génesis 33:4'] },
  ],
}
