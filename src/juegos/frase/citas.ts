/**
 * Holds the references the game draws its hidden phrases from, grouped into three levels of
 * difficulty. Each level is one long string that deNivel cuts into entries tagged with that level,
 * and the three results are spread one after another into a single array. A phrase's position
 * therefore depends on everything written before it: the first block fills 0 to 33, the second 34
 * to 70 and the third 71 to 97.
 */
type Nivel = 1 | 2 | 3

/**
 * The cut needs a space, a middle dot and then whitespace, which may be a line break plus
 * indentation, so the lists can wrap freely. The full stop in «Génesis 1:1 .1» is another
 * character, so that mark stays inside its entry. A separator left at the end of a list would add
 * an entry with an empty reference.
 */
const deNivel = (nivel: Nivel, citas: string) => citas.split(/ ·\s+/).map(cita => ({ cita, nivel }))

/**
 * Las frases escondidas. Los teléfonos las llaman por su posición: ninguna se borra ni cambia de sitio, y las nuevas van al
 * final de todas. Sus palabras las copia `herramientas/biblia/citas.ts`.
 */
export const CITAS = {
  frases: [
    ...deNivel(
      1,
      `Génesis 1:1 .1 · Éxodo 14:14 .1 · Números 6:24 :1 · Job 19:25 ,1 · Salmos 23:4 ,1 · Salmos 34:8 :1 ·
      Salmos 46:10 :1 · Salmos 51:10 ;1 · Salmos 118:24 :1 · Salmos 119:105 .2 · Salmos 121:1 .2 ·
      Proverbios 3:5 ,1 · Isaías 9:6 ;1 · Isaías 41:10 ;1 · Mateo 5:13 :1 · Mateo 5:14 :1 · Mateo 6:11 .1 ·
      Mateo 11:30 .1 · Mateo 28:20 ,2 · Lucas 1:37 .1 · Lucas 2:14 ,1 · Juan 1:1 ,1 · Juan 3:16 ,1 · Juan 6:35 :2 ·
      Juan 8:12 :2 · Juan 8:32 .1 · Juan 10:11 :1 · Juan 11:25 :2 · Juan 14:6 :2 · Juan 15:5 :1 · Romanos 6:23 :1 ·
      Filipenses 4:13 .1 · Hebreos 13:8 .1 · 1 Juan 4:8 ;1`,
    ),
    ...deNivel(
      2,
      `Éxodo 20:3 .1 · Éxodo 20:12 ,1 · Josué 1:9 :1 · Rut 1:16 .2 · Salmos 23:2 :1 · Salmos 37:5 ;1 ·
      Salmos 55:22 ;1 · Salmos 91:1 ,1 · Salmos 126:5 .1 · Salmos 150:6 .1 · Proverbios 1:7 :1 ·
      Proverbios 4:23 ;1 · Proverbios 15:1 :1 · Proverbios 17:17 ;1 · Proverbios 18:10 :1 · Proverbios 22:6 :1 ·
      Eclesiastés 3:1 ,1 · Isaías 40:31 ;1 · Isaías 53:5 ,1 · Isaías 55:6 ,1 · Mateo 5:8 :1 · Mateo 5:9 :1 ·
      Mateo 6:33 ,1 · Mateo 11:28 ,1 · Juan 1:14 ,1 · Juan 10:30 .1 · Juan 13:34 :1 · Juan 14:2 :1 · Juan 14:27 :1 ·
      Romanos 1:16 :1 · 1 Corintios 13:4 ;1 · 1 Corintios 13:8 :1 · Efesios 2:8 ;1 · Efesios 6:11 ,1 ·
      Filipenses 4:4 :1 · Santiago 4:8 .1 · Apocalipsis 3:20 :1`,
    ),
    ...deNivel(
      3,
      `Deuteronomio 6:5 ,1 · Lamentaciones 3:23 ;1 · Oseas 6:6 ;1 · Malaquías 3:6 ;1 · Mateo 28:6 .2 ·
      Marcos 4:39 .2 · Lucas 15:24 ;1 · Juan 15:13 ,1 · Juan 19:30 .2 · Romanos 12:12 ;1 · Romanos 12:21 ;1 ·
      1 Corintios 16:14 .1 · 2 Corintios 5:17 :1 · 2 Corintios 9:7 :1 · Gálatas 2:20 ,1 · Gálatas 6:2 ;1 ·
      Efesios 4:26 ;2 · Filipenses 1:21 .1 · Filipenses 4:6 ;1 · Colosenses 3:2 ,1 · 1 Tesalonicenses 5:18 ;1 ·
      1 Timoteo 4:12 ;1 · 2 Timoteo 4:7 ,1 · Santiago 1:22 ,1 · 1 Pedro 5:7 ,1 · 1 Juan 4:19 .1 ·
      Apocalipsis 21:4 ;1`,
    ),
  ],
}
