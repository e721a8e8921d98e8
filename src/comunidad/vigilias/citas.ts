/** Velar de noche: lo que se lee en la vigilia y lo que se manda para invitar a ella. */
export const CITAS = { velar: ['Mateo 26:41', 'Lucas 6:12'] }
