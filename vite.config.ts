import tailwindcss from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'

export default defineConfig({
  plugins: [react(), tailwindcss()],
  publicDir: 'publico',
  build: {
    target: 'es2022',
    rolldownOptions: { input: ['index.html', 'piezas.html'] },
  },
})
