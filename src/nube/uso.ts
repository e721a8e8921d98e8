/** Documentos leídos, escritos y borrados, y escuchas abiertas, desde que se cargó la página. */
export const uso = { lecturas: 0, escrituras: 0, borrados: 0, escuchas: 0 }
