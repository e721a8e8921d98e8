/** Lo que se le pide al modelo. */

interface Parte {
  /**
   * Counts from 1, as the model reads it: «parte 1 de 3».
   */
  cual: number
  de: number
  reunion: string
  /**
   * May be empty; the line that names them is then false and the filter drops it, leaving no blank
   * line in the prompt.
   */
  hermanos: string[]
}

export const pedirTranscripcion = ({ cual, de, reunion, hermanos }: Parte) =>
  [
    `Transcribe en español este audio (parte ${cual} de ${de}) de la reunión «${reunion}», una reunión cristiana de oración y de lectura de la Biblia en voz alta.`,
    'Escribe lo que se dice, en párrafos. Cuando cambie quien habla y se sepa su nombre porque se dice, ponlo delante («Ana: …»).',
    hermanos.length > 0 && `Algunos de los que suelen estar: ${hermanos.join(', ')}.`,
    'No inventes nada: donde no se entienda, pon […]. Deja fuera los silencios y los ruidos.',
  ]
    .filter(Boolean)
    .join('\n')

/**
 * {nombre} and {fecha} carry no dollar sign, so they reach the model literally; it fills them from
 * the «Reunión: … Fecha: …» line that resumirGrabacion puts before the transcript. Turning them
 * into interpolations would break the template.
 */
export const COMO_RESUMIR = `Eres un hermano que resume una reunión cristiana, con cariño y con exactitud, para quienes no pudieron estar.
Escribe en español, para WhatsApp (negrita con *asteriscos*), breve: como mucho 1200 caracteres.
No inventes nada que no esté en la transcripción. Si una sección no tiene nada, quítala.
Sigue este formato, con una línea en blanco entre secciones:

🙏 *Resumen · {nombre} · {fecha}*

📖 *Lectura:* (qué se leyó, en una línea)

✨ *Lo principal:*
• (3 a 5 ideas)

💬 *Comentarios que edificaron:*
• *Nombre:* idea (2 a 4; sólo nombres que se oyen en el audio)

🙌 *Motivos de oración:* (si los hubo)

«versículo clave si se citó» (cita)`
