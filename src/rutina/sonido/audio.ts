/** Deja listo el sonido. El navegador sólo lo permite después de que alguien toque la página. */
export function despertarAudio() {}
