/** La fiesta del día completo. Nace del rectángulo dado o, sin él, del centro. */
export function celebrarDia(_origen?: DOMRect) {}

/** La de una cosa cumplida, más pequeña. */
export function celebrarBloque(_origen?: DOMRect) {}
