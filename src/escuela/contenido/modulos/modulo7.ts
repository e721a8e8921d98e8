import type { ModuloEscrito } from '../escrito.ts'

export const MODULO_7: ModuloEscrito = {
  titulo: 'Abrir la Biblia',
  emoji: '📖',
  versiculoClave: 'Salmos 119:105 .2',
  lecciones: [
    { id: '7.1', titulo: 'Pedir que te expliquen', versiculos: ['Hechos 8:30', 'Hechos 8:31'] },
    { id: '7.2', titulo: 'El versículo de antes', versiculos: ['Jeremías 29:11', 'Jeremías 29:10'] },
    { id: '7.3', titulo: 'Una sola historia', versiculos: ['Génesis 12:3 :2', 'Lucas 24:27'] },
    { id: '7.4', titulo: 'Páginas que cuestan', versiculos: ['2 Pedro 3:16 ,2', 'Deuteronomio 29:29 :1'] },
    { id: '7.5', titulo: '¿Cómo lees?', versiculos: ['Lucas 10:26', 'Santiago 1:22'] },
  ],
}
