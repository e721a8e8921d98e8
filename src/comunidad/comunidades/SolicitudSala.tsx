export function SolicitudSala(_: { onCerrar: () => void; onEnviada: () => void; onIrACuenta?: () => void }) {
  return null
}
