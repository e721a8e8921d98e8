import tailwindcss from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { leerAviso } from './herramientas/biblia/aviso.ts'

export default defineConfig({
  // Así sabe la página si hay segunda traducción, sin preguntarlo.
  define: { AVISO_DEL_TEXTO_NBV: JSON.stringify(leerAviso('publico/biblia-nbv')) },
  plugins: [react(), tailwindcss()],
  publicDir: 'publico',
  build: {
    target: 'es2022',
    rolldownOptions: { input: ['index.html', 'piezas.html'] },
  },
})
