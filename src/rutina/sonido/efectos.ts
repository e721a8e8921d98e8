export function sonarCumplido(_volumen = 0.4) {}

/** La campanilla del día ganado; callada hasta que la persona la enciende en los ajustes. */
export function sonarLogro(_volumen = 0.7) {}

export function activarSonidoLogro(_encendido: boolean) {}
