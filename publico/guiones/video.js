// Quien llega por el enlace de un vídeo viene a ver ése: los demás quedan debajo.
const pedido = document.querySelector(`[data-pagina="${CSS.escape(location.pathname)}"]`)
if (pedido) document.querySelector('h1').after(pedido)
