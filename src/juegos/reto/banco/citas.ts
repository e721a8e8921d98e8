/**
 * Los versículos del reto y del acertijo de cada día; los de dificultad 1 son los más conocidos. Las preguntas se llaman
 * por la posición de su versículo: ninguno se borra ni cambia de sitio, y los nuevos van al final de todos.
 *
 * Las palabras las copia de nuestra Biblia `herramientas/biblia/reto.ts`. El corte, que explica `citas.ts` a su lado, quita
 * el título de los salmos.
 */
export const VERSOS: [dificultad: 1 | 2 | 3, citas: string][] = [
  [
    1,
    `GEN 1:1, JOS 1:9, PSA 23:1 .2-, PSA 46:1 .2-, PSA 51:10, PSA 118:24, PSA 119:105 .2-, PSA 121:1 .2-,
    PSA 150:6, PRO 3:5, PRO 22:6, ECC 3:1, ISA 40:31, ISA 53:5, JER 29:11, MAT 5:8, MAT 5:9, MAT 5:14,
    MAT 11:28, MAT 28:20, MAR 16:15, LUK 1:37, LUK 2:11, JOH 1:1, JOH 3:16, JOH 8:32, JOH 10:11, JOH 11:25,
    JOH 11:35, JOH 14:6, JOH 15:5, ACT 16:31, ROM 3:23, ROM 6:23, ROM 8:28, ROM 8:31, 1CO 13:4, 1CO 13:13,
    2CO 5:17, GAL 5:22, EPH 2:8, PHI 4:4, PHI 4:13, 1TH 5:17, 2TI 1:7, HEB 11:1, HEB 13:8, JAM 1:5, 1PE 5:7,
    1JO 4:8, REV 3:20`,
  ],
  [
    2,
    `EXO 14:14, NUM 6:24, JOB 1:21, JOB 19:25, PSA 19:1 .2-, PSA 27:1 .2-, PSA 27:14, PSA 32:8, PSA 34:8,
    PSA 34:18, PSA 37:5, PSA 46:10, PSA 55:22, PSA 90:12, PSA 100:4, PSA 103:1 .2-, PSA 103:12, PSA 119:11,
    PSA 126:5, PSA 133:1 .2-, PSA 139:14, PRO 4:23, PRO 10:12, PRO 15:1, PRO 16:3, PRO 16:9, PRO 17:17,
    PRO 18:10, PRO 27:17, PRO 31:30, ISA 26:3, ISA 55:6, LAM 3:22, MAT 5:16, MAT 18:20, JOH 6:35, MAR 9:23,
    LUK 15:10, JOH 1:14, JOH 4:24, JOH 13:35, JOH 14:27, JOH 15:13, JOH 17:17, JOH 20:29, ACT 4:12, ROM 1:16,
    ROM 5:1, ROM 5:8, ROM 8:1, ROM 10:17, 1CO 10:31, 1CO 16:14, 2CO 9:7, GAL 6:7, GAL 6:9, EPH 4:32, EPH 6:17,
    PHI 1:21, PHI 4:19, COL 3:2, 2TI 3:16, 2TI 4:7, JAM 1:22, REV 2:10 .3-`,
  ],
  [
    3,
    `GEN 1:27, GEN 28:17, NUM 6:26, DEU 31:8, DEU 33:27, JDG 5:31, RUT 2:12, 1SA 2:2, PSA 42:1 .2-, 1SA 12:24,
    2KI 6:16, 2CH 15:7, JOB 23:10, JOB 28:28, PSA 36:9, PSA 63:1 .2-, PSA 85:10, PSA 116:15, PSA 138:8,
    PRO 3:3, PRO 12:25, PRO 15:33, PRO 28:13, ISA 32:17, ISA 64:8, DAN 12:3, HOS 6:6, AMO 3:3, AMO 5:24,
    MIC 7:7, NAH 1:7, HAB 3:18, ZEP 3:5, MAL 4:2, LUK 9:62, ROM 12:12, ROM 14:17, GAL 6:2, TIT 2:11, EPH 4:26,
    PHI 2:3, COL 3:15, 2TH 3:13, 1TI 2:5, 1TI 4:12, PHM 1:7, HEB 4:16, HEB 10:23, JAM 3:18, 2PE 3:8, 1JO 3:18,
    1JO 4:4, 1JO 5:4, 2JO 1:6, 3JO 1:4, JUD 1:21, REV 5:12, REV 22:17`,
  ],
]
