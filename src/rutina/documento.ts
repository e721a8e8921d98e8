export function idAlAzar(): string {
  return Math.random().toString(36).slice(2, 10)
}
