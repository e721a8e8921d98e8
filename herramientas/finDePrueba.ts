import { afterAll } from 'vitest'

// Cada archivo de pruebas acaba como una página que se cierra: lo que el documento dejó para luego se guarda ya, y no
// cuando su navegador de mentira ha desaparecido.
afterAll(() => void globalThis.dispatchEvent?.(new Event('pagehide')))
