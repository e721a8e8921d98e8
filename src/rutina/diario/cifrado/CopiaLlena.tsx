import { ocupado } from './estado.ts'

/** Donde se escribe: quien cree que su diario tiene copia no mira cada día si aún cabe. */
export function CopiaLlena() {
  const parte = ocupado()
  if (!parte) return null
  return (
    <p className="nota arriba">
      {parte > 1
        ? 'Tu copia cifrada está llena: lo que escribes ahora queda sólo en este teléfono.'
        : 'A tu copia cifrada le queda poco sitio. Cuando se llene, lo nuevo quedará sólo en este teléfono.'}{' '}
      Para tenerlo también en otro lugar, usa «📦 Tus datos → Exportar».
    </p>
  )
}
