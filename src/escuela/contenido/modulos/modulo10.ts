import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_10: ModuloEscrito = {
  titulo: 'Una mesa larga',
  emoji: '🍞',
  versiculoClave: 'Gálatas 6:2',
  lecciones: [
    { id: '10.1', titulo: 'Brazos prestados', versiculos: ['Éxodo 17:12 :2', '1 Corintios 12:21'] },
    { id: '10.2', titulo: 'Entrar en el agua', versiculos: ['Hechos 8:36', 'Romanos 6:4 ;2'] },
    { id: '10.3', titulo: 'Esperarse para comer', versiculos: ['1 Corintios 11:24', '1 Corintios 11:33'] },
    { id: '10.4', titulo: 'Cuando la iglesia te hirió', versiculos: ['Ezequiel 34:4 ;2', 'Ezequiel 34:11'] },
    { id: '10.5', titulo: '¿Entienden lo que hice?', versiculos: ['Juan 13:12', 'Juan 13:14'] },
  ],
}
