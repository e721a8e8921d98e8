/** La alarma que suena, delante de todo. */
export function CapaTimbre() {
  return null
}
