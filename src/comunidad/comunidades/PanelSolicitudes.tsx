export function PanelSolicitudes() {
  return null
}
