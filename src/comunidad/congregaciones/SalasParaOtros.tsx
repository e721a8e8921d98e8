import { PuertaCongregaciones } from './PuertaCongregaciones.tsx'

export const SalasParaOtros = () => (
  <div className="lista corta grupo">
    <PuertaCongregaciones detalle="Una sala de voz gratis para tu iglesia o tu grupo. Qué es y cómo pedirla." />
  </div>
)
