/** El tamaño de la letra de la Biblia, en píxeles. */
export const usarLetraBiblia = () => 18

export const interlineadoDe = (_tamano: number) => 1.75
