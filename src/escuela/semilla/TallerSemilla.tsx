export function TallerSemilla(_props: { onCerrar: () => void }) {
  return null
}
