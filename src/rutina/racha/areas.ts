/** Cómo se llama la racha de cada área, cuándo suma y dónde se cumple. */
export const AREAS_DE_RACHA = {
  biblia: {
    titulo: 'Racha de la Biblia',
    descripcion: 'Suma cada día que lees o escuchas un capítulo, o marcas la lectura de tu plan.',
    destino: 'la Biblia, para leer tu capítulo',
  },
}

export type AreaDeRacha = keyof typeof AREAS_DE_RACHA
