/** Lo que se le escribe a alguien de quien se quiere saber. */
export function saludoPara(nombre: string): string {
  const [primero] = (nombre.trim() || 'hermano').split(' ')
  return `¡Hola, ${primero}! 🙏 Pasaba a saludarte y a decirte que estoy orando por ti. ¿Cómo estás? 💛`
}
